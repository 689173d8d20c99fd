#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

// A bonus in the item tables: a range to roll, a fixed value, or a share `k` of what affixes give at the item's
// level. With a unit ("hit", "life" or "armor"), the numbers are percentages of that unit at the item's level.
struct Mod {
    Id stat;
    double min = 0, max = 0;
    double value = 0;
    double k = 0;
    bool curve = false;  // uses `k`
    Id unit;
};

// A bonus that magic and rare items can roll. Of each group, only the two highest tiers that the item's level
// allows are rolled.
struct Affix {
    Id id;
    std::string name;
    bool prefix = false;
    Id group;  // an item has at most one affix of a group
    int tier = 0;
    int alvl = 0;  // lowest item level
    int weight = 0;
    std::vector<Id> tags_allow;  // tags of the base items that can have it
    std::vector<Id> classes;     // empty: all
    bool curve = true;           // its values belong to the curves along which uniques and sets grow
    std::vector<Mod> mods;
    Id skill;  // the skill that it improves, if any
};

// Properties of a new item that are given instead of rolled.
struct MakeOptions {
    Id unique_id;  // with quality 3
    Id set_piece;  // with quality 4
    std::optional<Id> style_set;
    std::optional<std::vector<Id>> orange_sets;
    std::optional<std::vector<SetEnergy>> set_energy;
    std::optional<int> energy_each;  // for every set for which the item counts
};

// Everything that the hero owns. It is built from the saved records on first use and written back before
// every save. Change it in place, then call SaveManager::mark_dirty().
struct InventoryState {
    Equipment equipped;
    Equipment merc;  // worn by the mercenary
    std::array<ItemList, 3> bags;
    MaterialList materials;       // sorted by id
    std::vector<ItemList> stash;  // pages, shared by all heroes
    MaterialList stash_mats;
    ItemList buyback;  // the item sold last comes first; never saved

    // Data that only a later version of the game can read. It isn't shown, but kept and saved again unchanged, in the
    // same bag or slot.
    struct Later {
        Dict worn, merc;  // by slot
        std::array<List, 3> bags;
        std::vector<List> stash;
        Dict materials, stash_mats;
        Dict inventory, chest;  // other keys of the inventory and of the chest
    } later;
};

struct StatInfo {
    std::string name;
    std::string format;     // contains one %d
    Id unit;                // "hit", "life" or "armor" if the value grows with the level
    bool resource = false;  // its texts name the resource of the hero's class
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
// How three equal runes become the next higher one.
struct RuneRecipe {
    Id target;            // empty: there is no higher rune
    int gem_grade = 0;    // the recipe also needs a gem of this grade; 0: no gem
    bool legend = false;  // the recipe also needs a legendary essence
};
// A unique or set piece that was chosen to drop, and its base.
struct SpecialPick {
    Id base;  // empty: nothing fits
    Id unique_id;
    Id set_piece;
};
struct GearEffect {
    Id id;
    int level = 2;  // 1 weak, 2 full
};

// The rules of items: what exists (the tables under data/items/), how an item is rolled, what it gives to its
// wearer, how it is described, what the hero owns, and how items are improved. Entries of tables are shared,
// so don't change them.
class Items {
public:
    // --- words and numbers
    static const std::vector<std::string> QUALITY_NAMES;               // 普通 魔法 稀有 暗金 套装
    static const std::vector<Id> SLOTS;                                // in the order in which lists show them
    static const std::string& slot_name(Id slot);                      // 头盔; the id itself if it is unknown
    static const std::vector<std::pair<Id, StatInfo>>& stats();        // the stats that have a text of their own
    static const std::vector<std::pair<Id, std::string>>& key_mats();  // keys of the echo doors: id, name
    static constexpr const char* ICON_DIR = "assets/icons/items/";

    static constexpr int BACKPACK_SIZE = 120;
    static constexpr int BAG_COUNT = 3;
    static constexpr int STASH_PAGE = 100;
    static constexpr int STASH_START_PAGES = 2;
    static constexpr DamageRange FIST_SPELL{1, 3};
    struct BaseGift {  // a percent bonus that every item of a base has
        Id key, stat;  // key in the base's record, and the stat that it raises
        const char* name;
    };
    static const std::vector<BaseGift> BASE_GIVES;
    static constexpr int REQ_SLACK = 2;  // required hero level = item level - REQ_SLACK
    static constexpr int REQ_CAP = 65;
    static constexpr int WEAR_ABOVE = 0;  // levels that a hero may lack to wear an item
    // Affixes of this tier and above roll only in echo regions.
    static constexpr int KEY_TIER = 5;
    static constexpr int ENERGY_MAX = 30;              // highest energy of a set that counts on a hero
    static constexpr EnergyRange ENERGY_OWN{2, 3};     // of a set piece, for the set that it belongs to
    static constexpr EnergyRange ENERGY_SECOND{2, 3};  // of a set piece, for its second set (`Item::style_set`)
    static constexpr EnergyRange ENERGY_ORANGE{4, 6};  // of a unique, for each set for which it counts
    static constexpr int SUB_MIN = 1, SUB_MAX = 2;     // extra affixes of a set piece (`Item::sub_rolls`)
    static constexpr double ORANGE_SET_ODDS[3] = {0.7, 0.25, 0.05};  // that a unique counts for 1, 2 or 3 sets
    static constexpr double STYLE_CHANCE = 0.5;                      // that a set piece counts for a second set
    static constexpr int STORY_MAX_ILVL = 34;  // above it, uniques and set pieces grow with their level

    // --- tables
    static const Value& table(Id name);         // null if the file can't be read
    static bool tables_ok();                    // false: a hero's items must be neither loaded nor saved
    static const Dict& by_id(Id table, Id id);  // empty if there is no such entry
    static const Dict& base(Id id) { return by_id("bases"_id, id); }
    static const Dict& unique(Id id) { return by_id("uniques"_id, id); }
    static const Dict& set(Id id) { return by_id("sets"_id, id); }
    static const Dict& set_piece(Id id);  // with "set_id", "set_name" and "sets"
    static const std::vector<Affix>& affixes();
    static const Affix& affix(Id id);                 // an empty one if it is unknown
    static Mod mod(const Dict& entry);                // converts {"stat", "min", "max", ...}
    static std::vector<Mod> mods(const Dict& entry);  // converts the entry's "mods"
    static Dict material_def(Id id);                  // with "id" and "name"; empty when unknown
    static Id material_kind(Id id);

    // These return an empty texture if there is no image.
    static Texture icon(const Item& item);
    static Texture icon(const MaterialStack& material);
    static Texture icon_named(const std::string& name);

    // --- who can wear what
    static Id slot_of(const Item& item) { return item.slot; }
    static bool fits(const Item& item, Id slot);
    static bool usable_by(const Item& item, Id who);  // a class, or "merc"
    static Id equip_slot(const Item& item, Id cls);   // where a hero of that class wears it
    static bool level_ok(const Item& item, int hero_level) { return item.req <= hero_level + WEAR_ABOVE; }

    // --- creating an item
    static ItemRef make(Id base_id, int quality, int ilvl, Random& rng, const MakeOptions& options = {});
    static std::vector<int> roll_values(const Affix& affix, int ilvl, Random& rng);
    static bool affix_rollable(const Affix& affix, int ilvl, Id cls = {});  // no class: the current hero's
    static bool affix_suits(const Affix& affix, Id cls = {});               // whether the class can use it
    static bool affix_fits(const Affix& affix, const Dict& base);           // whether the base's tags allow it
    static Id item_class(const Dict& base);  // a class that can use it, the current hero's if possible
    static double armor_value(const Dict& base, int ilvl, double t = 0.5);  // t: 0 the lowest roll, 1 the highest
    static void roll_affixes(Item& item, int quality, Random& rng);
    static void roll_sub(Item& item, Random& rng);          // `Item::sub_rolls`
    static void roll_style(Item& item, Random& rng);        // `Item::style_set`
    static void roll_orange_sets(Item& item, Random& rng);  // `Item::orange_sets`
    static void roll_energy(Item& item, Random& rng);       // `Item::set_energy`
    // Bases come in up to three grades, with ids that end in _1, _2 and _3. Returns the highest for that item level.
    static Id grid_base(Id base_id, int ilvl);

    // --- choosing what drops
    // 0: no weapon, 1: a weapon of the class, 2: a weapon of another class, or a shield that the class can't hold.
    static int weapon_group(const Dict& base, Id cls);
    // Prefers higher bases. `white` leaves out bases that never come as plain items. Empty if none fits.
    static Id pick_base(int ilvl, Random& rng, Id slot = {}, bool white = false);
    // Uniques (quality 3) or set pieces (4) that can drop anywhere at that level.
    static std::vector<SpecialPick> special_pool(int quality, int ilvl, Id slot = {});
    static SpecialPick pick_special(int quality, int ilvl, Random& rng, Id slot = {},
                                    const std::vector<Id>& avoid = {});

    // --- sets
    static std::vector<Id> orange_set_pool();          // sets to which a unique (orange) item can belong
    static std::vector<Id> style_sets();               // sets that can be a set piece's second set
    static std::vector<Id> sets_of(const Item& item);  // sets for which the item counts
    static EnergyRange energy_range(const Item& item, Id set);
    static int energy_in(const Item& item, Id set);
    static int set_energy_on(Id set, const Equipment& worn);
    static int set_energy(Id set);                           // on the current hero
    static int set_tier(Id set, int energy);                 // number of bonuses reached
    static int set_size(Id set);                             // energy needed for the last bonus
    static int set_count_on(Id set, const Equipment& worn);  // number of worn items that count for the set
    static int set_count(Id set);

    // --- runewords
    static const Dict& runeword_of(const Item& item);          // empty if the sockets form none
    static std::vector<Dict> runewords_for(const Item& item);  // those that the item can still become
    static std::string runeword_where(const Dict& runeword);   // "weapon", "shield", "armor"
    static std::vector<std::string> runeword_lines(const Dict& runeword, int ilvl);
    static std::string runeword_recipe(const Dict& runeword);

    // --- stats and descriptions
    static void refresh(Item& item);  // computes the second half of the item's fields
    static std::vector<StatMod> mods_of(const Item& item);
    static const Dict& special_of(const Item& item);  // the entry of its unique or set piece; may be empty
    // Level to which the values of a unique or set piece have grown; 0: they are as in the tables.
    static int special_boost(const Item& item);
    static double stat_curve(Id stat, int level);  // the highest value that affixes give at that item level
    // Converts a value of a unique or set piece from item level `from` to the higher level `to`.
    static double special_scaled(Id stat, double raw, int from, int to);
    static double unique_power(Id stat);                        // factor on a unique's values of that stat
    static double fixed_value(Id unit, double raw, int level);  // converts a value in units, see `Mod`
    static double fixed_value(const Dict& mod, double raw, int level) {
        return fixed_value(mod.id("unit"_id), raw, level);
    }
    static double scaled(Id stat, double value, int from, int to);  // a bonus given at level `from`, as it is at `to`
    static DamageRange weapon_damage(const Dict& base, int ilvl);
    static DamageRange spell_damage(const Dict& base, int ilvl);
    static int strike_level(const Item& item);  // the item level that counts for a weapon's damage
    static double item_armor(const Item& item);
    static StatInfo stat_info(Id stat);
    static std::string stat_text(Id stat, double value);
    static std::string roll_text(const AffixRoll& roll);
    static Id headline(const Item& item);  // row of `StatBlock` that tells most about the item

    // --- special effects of gear
    static Id effect_class(Id effect);                 // empty: all classes
    static const std::string& effect_text(Id effect);  // the id itself if it has no text
    // The effect's text, followed by the name of `owner`, the only class that can use it, if there is one.
    static std::string effect_line(Id effect, Id owner);
    static const std::vector<std::pair<Id, std::string>>& effect_texts();
    static std::string effect_owner(Id effect);       // name of the item that grants it; the first of several
    static std::string worn_effect_owner(Id effect);  // like effect_owner(), but prefers an item that is worn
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
    static ItemRef from_save(const Dict& saved);  // null if this version doesn't know the item
    static ItemList& bag(int index);
    static ItemList bag_items();
    static int bag_room();
    static bool bag_full() { return bag_room() == 0; }
    static bool bag_add(const ItemRef& item, int preferred = 0);  // false if all bags are full
    static int bag_of(const ItemRef& item);                       // -1: in none
    static bool bag_has(const ItemRef& item) { return bag_of(item) >= 0; }
    static void bag_erase(const ItemRef& item);
    static MaterialStack material(Id id, int count);
    static int material_count(Id id);
    // Adds to the hero's materials; a negative amount removes some.
    static void add_material(Id id, int amount);
    static void add_material(Id id, int amount, MaterialList& list);
    static void sort_items(ItemList& list);
    // Of equal uniques, set pieces and runewords, locks the one with the highest item level. Returns the number locked.
    static int lock_best_copies();
    static std::string copy_key(const Item& item);  // the same for equal items; "" for other items
    // Adds a unique, set piece or runeword to the codex if it is the first of its kind.
    static void record_found(const Item& item);

    // --- crafting
    static Random& rng();
    static int max_sockets(const Item& item);
    static bool socket(Item& item, Id material);  // puts one of the hero's runes or gems into it
    static int drill(Item& item, Random& rng);    // gives it empty sockets; returns their number
    // Rolls all affixes anew; returns the lines before and after.
    static std::pair<std::vector<std::string>, std::vector<std::string>> reforge(Item& item, Random& rng);
    static bool can_enchant(const Item& item, int index);  // check this before taking the price
    static BeforeAfter enchant(Item& item, int index, Random& rng);
    static BeforeAfter enchant_slot(Item& item, Random& rng);  // of a unique or set piece
    // Index -1: the enchantment of a unique or set piece.
    static std::vector<const Affix*> enchant_pool(const Item& item, int index);
    static std::vector<EnchantChance> enchant_preview(const Item& item, int index);
    static int enchant_cost(const Item& item, int base_cost);
    static RuneRecipe rune_recipe(Id rune);
    static Id gem_next(Id gem);
    static Id salvage_result(const Item& item);  // the essence that it becomes
    // Removes the items from the bags and gives `times` essences for each.
    static void salvage(const ItemList& items, int times = 1);
    static int sell_price(const Item& item);
    static int upgrade_target(const Item& item, int hero_level);  // item level after an upgrade; 0: not possible
    static void upgrade_special(Item& item, int to);

private:
    static std::string _name(const Item& item, const Dict& base, const Dict& special, const Dict& runeword);
    static std::vector<const Affix*> _affixes_on(const Item& item, Id cls);  // all affixes that the item can roll now
    static const Affix* _pick_affix(const std::vector<const Affix*>& pool, Random& rng);
};
