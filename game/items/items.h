#pragma once
#include "engine/canvas/picture.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

// A bonus as the item tables write it: a range to roll, a fixed value, or a share `k` of what
// affixes give at the item's level. With a unit ("hit", "life", "armor") the numbers are
// hundredths of what that unit is worth at the level.
struct Mod {
    Id stat;
    double min = 0, max = 0;
    double value = 0;
    double k = 0;
    bool curve = false;                   // it has a k
    Id unit;
};

// A bonus that magic and rare items roll. Only the two highest tiers of a group that a level
// reaches are rolled.
struct Affix {
    Id id;
    std::string name;
    bool prefix = false;
    Id group;                             // an item has at most one of a group
    int tier = 0;
    int alvl = 0;                         // lowest item level
    int weight = 0;
    std::vector<Id> tags_allow;           // kinds of base it can stand on
    std::vector<Id> classes;              // empty: all
    bool curve = true;                    // uniques and sets grow along its numbers
    std::vector<Mod> mods;
    Id skill;                             // the skill that it raises, if any
};

// What a new item may be told instead of rolling it.
struct MakeOptions {
    Id unique_id;                         // with quality 3
    Id set_piece;                         // with quality 4
    std::optional<Id> style_set;
    std::optional<std::vector<Id>> orange_sets;
    std::optional<std::vector<SetEnergy>> set_energy;
    std::optional<int> energy_each;       // for every set the item counts for
};

// Everything the hero owns, alive. It is built from the saved records on first use and written
// back before every save; change it in place, then SaveManager::mark_dirty().
struct InventoryState {
    Equipment equipped;
    Equipment merc;                       // the mercenary's
    std::array<ItemList, 3> bags;
    MaterialList materials;               // sorted by id
    std::vector<ItemList> stash;          // pages, shared by all heroes
    MaterialList stash_mats;
    ItemList buyback;                     // the latest sold first; never saved

    // What only a later version of the game can read, as it was saved. Nobody sees or counts it, and it goes back
    // to where it lay.
    struct Later {
        Dict worn, merc;                  // by slot
        std::array<List, 3> bags;
        std::vector<List> stash;
        Dict materials, stash_mats;
        Dict inventory, chest;            // and whatever else is kept there
    } later;
};

struct StatInfo {
    std::string name;
    std::string format;                   // with one %d
    Id unit;                              // "hit", "life", "armor": it grows with the level
    bool resource = false;                // named after the hero's own resource
};
struct DamageRange {
    double min = 0, max = 0;
};
struct EnergyRange {
    int low = 0, high = 0;
};
struct BeforeAfter {
    std::string before, after;
};
struct EnchantChance {
    std::string text;
    double chance = 0;
};
struct RuneRecipe {
    Id target;                            // empty: there is no higher rune
    int gem_grade = 0;                    // a gem of this grade is needed too, 0 none
    bool legend = false;                  // and a legendary essence
};
struct SpecialPick {
    Id base;                              // empty: nothing fits
    Id unique_id;
    Id set_piece;
};
struct GearEffect {
    Id id;
    int level = 2;                        // 1 weak, 2 full
};

// The rules of items: what exists (the tables under data/items/), how one is rolled, what it is
// worth to its wearer and how it reads, what the hero owns, and what a smith can do to it.
// Entries of tables are shared: read them, never change them.
class Items {
public:
    // --- words and numbers
    static const std::vector<std::string> QUALITY_NAMES;      // 普通 魔法 稀有 暗金 套装
    static const std::vector<Id> SLOTS;                       // the ten slots, in the order in which lists show them
    static const std::string& slot_name(Id slot);             // 头盔; the id itself when unknown
    static const std::vector<std::pair<Id, StatInfo>>& stats();           // every stat key, in order
    static const std::vector<std::pair<Id, std::string>>& key_mats();     // keys of the echo doors: id, name
    static constexpr const char* ICON_DIR = "assets/icons/items/";

    static constexpr int BACKPACK_SIZE = 120;
    static constexpr int BAG_COUNT = 3;
    static constexpr int STASH_PAGE = 100;
    static constexpr int STASH_START_PAGES = 2;
    static constexpr DamageRange FIST_SPELL{1, 3};
    struct BaseGift {                                 // percents that a kind of thing gives by itself
        Id key, stat;                                 // in its record; what it raises
        const char* name;
    };
    static const std::vector<BaseGift> BASE_GIVES;
    static constexpr int REQ_SLACK = 2;                       // an item asks for its level less this
    static constexpr int REQ_CAP = 65;
    static constexpr int WEAR_ABOVE = 0;
    static constexpr int KEY_TIER = 5;                        // affixes from this tier roll only in echoes
    static constexpr int ENERGY_MAX = 30;                     // of one set, on one body
    static constexpr EnergyRange ENERGY_OWN{2, 3};
    static constexpr EnergyRange ENERGY_SECOND{2, 3};
    static constexpr EnergyRange ENERGY_ORANGE{4, 6};
    static constexpr int SUB_MIN = 1, SUB_MAX = 2;
    static constexpr double ORANGE_SET_ODDS[3] = {0.7, 0.25, 0.05};
    static constexpr double STYLE_CHANCE = 0.5;
    static constexpr int STORY_MAX_ILVL = 34;                 // above it uniques and set pieces grow with their level

    // --- tables
    static const Value& table(Id name);                       // none when the file can't be read
    static bool tables_ok();                                  // false: don't load or save a hero's items
    static const Dict& by_id(Id table, Id id);                // empty when there is none
    static const Dict& base(Id id) { return by_id("bases"_id, id); }
    static const Dict& unique(Id id) { return by_id("uniques"_id, id); }
    static const Dict& set(Id id) { return by_id("sets"_id, id); }
    static const Dict& set_piece(Id id);                      // with "set_id", "set_name" and "sets"
    static const std::vector<Affix>& affixes();
    static const Affix& affix(Id id);                         // an empty one when there is none
    static Mod mod(const Dict& entry);                        // {"stat", "min", "max", ...} as a struct
    static std::vector<Mod> mods(const Dict& entry);          // its "mods"
    static Dict material_def(Id id);                          // with "id" and "name"; empty when unknown
    static Id material_kind(Id id);

    // Draws nothing when there is no picture.
    static Texture icon(const Item& item);
    static Texture icon(const MaterialStack& material);
    static Texture icon_named(const std::string& name);

    // --- who may wear what
    static Id slot_of(const Item& item) { return item.slot; }
    static bool fits(const Item& item, Id slot);
    static bool usable_by(const Item& item, Id who);          // a class, or "merc"
    static Id equip_slot(const Item& item, Id cls);
    static bool level_ok(const Item& item, int hero_level) { return item.req <= hero_level + WEAR_ABOVE; }

    // --- making one
    static ItemRef make(Id base_id, int quality, int ilvl, Random& rng, const MakeOptions& options = {});
    static std::vector<int> roll_values(const Affix& affix, int ilvl, Random& rng);
    static bool affix_rollable(const Affix& affix, int ilvl, Id cls = {});      // no class: the current hero's
    static bool affix_suits(const Affix& affix, Id cls = {});                   // names no other class's skill
    static bool affix_fits(const Affix& affix, const Dict& base);               // by the base's tags
    static Id item_class(const Dict& base);
    static double armor_value(const Dict& base, int ilvl, double t = 0.5);
    static void roll_affixes(Item& item, int quality, Random& rng);
    static void roll_sub(Item& item, Random& rng);
    static void roll_style(Item& item, Random& rng);
    static void roll_orange_sets(Item& item, Random& rng);
    static void roll_energy(Item& item, Random& rng);
    static Id grid_base(Id base_id, int ilvl);                // the grade of its family for that level

    // --- what to drop
    // 0 no weapon, 1 a weapon of the class's own kinds, 2 another's.
    static int weapon_group(const Dict& base, Id cls);
    // Likelier the higher; `white` leaves out bases that never come plain. Empty when none fits.
    static Id pick_base(int ilvl, Random& rng, Id slot = {}, bool white = false);
    // Uniques (3) or set pieces (4) that may drop anywhere at that level.
    static std::vector<SpecialPick> special_pool(int quality, int ilvl, Id slot = {});
    static SpecialPick pick_special(int quality, int ilvl, Random& rng, Id slot = {}, const std::vector<Id>& avoid = {});

    // --- sets
    static std::vector<Id> orange_set_pool();                 // sets that a unique may count for
    static std::vector<Id> style_sets();
    static std::vector<Id> sets_of(const Item& item);
    static EnergyRange energy_range(const Item& item, Id set);
    static int energy_in(const Item& item, Id set);
    static int set_energy_on(Id set, const Equipment& worn);
    static int set_energy(Id set);                            // on the current hero
    static int set_tier(Id set, int energy);                  // how many bonuses it reaches
    static int set_size(Id set);
    static int set_count_on(Id set, const Equipment& worn);
    static int set_count(Id set);

    // --- runewords
    static const Dict& runeword_of(const Item& item);         // empty when it is none
    static std::vector<Dict> runewords_for(const Item& item); // what it can still become
    static std::string runeword_where(const Dict& runeword);  // "weapon", "shield", "armor"
    static std::vector<std::string> runeword_lines(const Dict& runeword, int ilvl);
    static std::string runeword_recipe(const Dict& runeword);

    // --- what it is worth and how it reads
    static void refresh(Item& item);
    static std::vector<StatMod> mods_of(const Item& item);
    static const Dict& special_of(const Item& item);          // its unique or set piece entry, or empty
    static int special_boost(const Item& item);
    static double stat_curve(Id stat, int level);
    static double special_scaled(Id stat, double raw, int from, int to);
    static double unique_power(Id stat);                      // factor on what a unique's entry says of it
    static double fixed_value(Id unit, double raw, int level);
    static double fixed_value(const Dict& mod, double raw, int level) { return fixed_value(mod.id("unit"_id), raw, level); }
    static double scaled(Id stat, double value, int from, int to);
    static DamageRange weapon_damage(const Dict& base, int ilvl);
    static DamageRange spell_damage(const Dict& base, int ilvl);
    static int strike_level(const Item& item);                // the item level at which a weapon hits
    static double item_armor(const Item& item);
    static StatInfo stat_info(Id stat);
    static std::string stat_text(Id stat, double value);
    static std::string roll_text(const AffixRoll& roll);
    static std::string headline(const Item& item);            // the figure by which lists compare it

    // --- special effects of gear
    static Id effect_class(Id effect);                        // empty: everybody's
    static const std::string& effect_text(Id effect);         // the id itself when it has no text
    static std::string effect_line(Id effect, Id owner);      // its text, and which class alone it serves
    static const std::vector<std::pair<Id, std::string>>& effect_texts();
    static std::string effect_owner(Id effect);               // the item that grants it; the first of several
    static std::string worn_effect_owner(Id effect);          // the one that the hero wears, if he does
    static std::vector<GearEffect> bonus_effects(const Dict& set_bonus);
    static Id unique_class(const Dict& unique);
    static Id set_class(Id set);
    static std::vector<Id> set_classes(Id set);
    static bool set_ok(Id set, Id cls);
    static bool class_ok(Id owner, Id cls) { return owner.empty() || owner == cls; }
    static std::string classes_name(const std::vector<Id>& classes);

    // --- what the hero owns
    static InventoryState& state();
    static void reset();
    static void write_back();
    static Dict starter_inventory(Id cls = {});
    static Dict to_save(const Item& item);
    static ItemRef from_save(const Dict& saved);              // none when nobody here knows such a thing
    static ItemList& bag(int index);
    static ItemList bag_items();
    static int bag_room();
    static bool bag_full() { return bag_room() == 0; }
    static bool bag_add(const ItemRef& item, int preferred = 0);      // false when all are full
    static int bag_of(const ItemRef& item);                           // -1 in none
    static bool bag_has(const ItemRef& item) { return bag_of(item) >= 0; }
    static void bag_erase(const ItemRef& item);
    static MaterialStack material(Id id, int count);
    static int material_count(Id id);
    static void add_material(Id id, int amount);                      // to the hero's; less than 0 spends
    static void add_material(Id id, int amount, MaterialList& list);
    static void sort_items(ItemList& list);
    static int lock_best_copies();
    static std::string copy_key(const Item& item);
    static void record_found(const Item& item);                       // in the codex, when it is the first of its kind

    // --- the smith's work
    static Random& rng();
    static int max_sockets(const Item& item);
    static bool socket(Item& item, Id material);
    static int drill(Item& item, Random& rng);
    static std::pair<std::vector<std::string>, std::vector<std::string>> reforge(Item& item, Random& rng);
    static bool can_enchant(const Item& item, int index);             // ask before taking the price
    static BeforeAfter enchant(Item& item, int index, Random& rng);
    static BeforeAfter enchant_slot(Item& item, Random& rng);         // of a unique or set piece
    static std::vector<const Affix*> enchant_pool(const Item& item, int index);   // index -1: the enchant slot
    static std::vector<EnchantChance> enchant_preview(const Item& item, int index);
    static int enchant_cost(const Item& item, int base_cost);
    static RuneRecipe rune_recipe(Id rune);
    static Id gem_next(Id gem);
    static Id salvage_result(const Item& item);
    static void salvage(const ItemList& items, int times = 1);        // out of the bags, for so many essences each
    static int sell_price(const Item& item);
    static int upgrade_target(const Item& item, int hero_level);
    static void upgrade_special(Item& item, int to);

private:
    static std::string _name(const Item& item, const Dict& base, const Dict& special, const Dict& runeword);
    static std::vector<const Affix*> _affixes_on(const Item& item, Id cls);      // all that it may roll now
    static const Affix* _pick_affix(const std::vector<const Affix*>& pool, Random& rng);
};
