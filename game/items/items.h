#pragma once
#include "engine/canvas/texture.h"
#include "engine/values/random.h"
#include "engine/values/value.h"
#include "game/items/item.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

// A bonus in the item tables. Its base value is rolled between `min` and `max`, or is always `value`, or is `k` times
// Items::stat_curve() at the item's level. If it has a unit, the result is multiplied by Progression::unit().
struct Mod {
    Id stat;
    double min = 0, max = 0;
    double value = 0;
    double k = 0;
    bool curve = false;  // true: the value follows from `k`
    Id unit;             // "hit", "life", "armor" or empty
};

// An affix: one or more bonuses that an item can roll together. Affixes of the same kind and different strength form a
// group, in which each has a tier. An item only rolls the two highest tiers of a group that are possible for it.
struct Affix {
    Id id;
    std::string name;
    bool prefix = false;
    Id group;  // `Item::rolls` has at most one affix of a group
    int tier = 0;
    int alvl = 0;                // lowest level of items that can have it
    int weight = 0;              // chance to be rolled, relative to other affixes
    std::vector<Id> tags_allow;  // a base can have it if it has one of these tags
    std::vector<Id> classes;     // the classes whose items can have it; empty: all classes
    bool curve = true;           // false: its values don't count for Items::stat_curve()
    std::vector<Mod> mods;
    Id skill;  // the skill that it improves, if any
};

// Options for Items::make(). Optional values that aren't set are rolled.
struct MakeOptions {
    Id unique_id;  // only for quality 3
    Id set_piece;  // only for quality 4
    std::optional<Id> style_set;
    std::optional<std::vector<Id>> orange_sets;
    std::optional<std::vector<SetEnergy>> set_energy;
    std::optional<int> energy_each;  // the energy for each set for which the item counts
};

// The items and materials of the current hero, and the chest that all heroes share. Items::state() reads them from the
// saved records at first use, and Items::write_back() stores them before the hero is saved. Change them in place, then
// call SaveManager::mark_dirty().
struct InventoryState {
    Equipment equipped;
    Equipment merc;  // worn by the mercenary
    std::array<ItemList, 3> bags;
    MaterialList materials;       // sorted by id
    std::vector<ItemList> stash;  // the pages of the chest
    MaterialList stash_mats;      // materials in the chest
    ItemList buyback;             // items sold to the merchant, the latest first; not saved

    // Saved data that this version of the game doesn't know, because a later version wrote it. The player doesn't see
    // it, but it is saved again.
    struct Later {
        Dict worn, merc;  // slot -> item
        std::array<List, 3> bags;
        std::vector<List> stash;
        Dict materials, stash_mats;
        Dict inventory, chest;  // unknown keys in the records of the inventory and of the chest
    } later;
};

// The texts about a stat.
struct StatInfo {
    std::string name;
    std::string format;     // text of a bonus, with %d for its value
    Id unit;                // see `Mod::unit`
    bool resource = false;  // true: 怒气 in `name` and `format` is replaced by the resource of the hero's class
};
struct DamageRange {
    double min = 0, max = 0;
};
struct EnergyRange {
    int low = 0, high = 0;
};
// The text of an affix before and after it was rolled anew.
struct BeforeAfter {
    std::string before, after;
};
// A group of affixes, and the chance that an enchantment gives one of them, 0 to 1.
struct EnchantChance {
    std::string text;
    double chance = 0;
};
// What the alchemist needs, besides gold and three equal runes, to make the next higher rune.
struct RuneRecipe {
    Id target;            // the higher rune; empty if there is none
    int gem_grade = 0;    // grade of the gem that is needed; 0: no gem
    bool legend = false;  // true: a legendary essence is needed
};
// A unique or a set piece, and its base. For a unique, `set_piece` is empty, and the other way round.
struct SpecialPick {
    Id base;  // empty if nothing could be chosen
    Id unique_id;
    Id set_piece;
};
// A special effect that an item or set gives, from data/items/effects.json.
struct GearEffect {
    Id id;
    int level = 2;  // 1: weak; 2: full strength
};

// The rules of items: the tables under data/items/, rolling new items, their bonuses and texts, the hero's belongings,
// and crafting. The records that come from tables are shared, so don't change them.
class Items {
public:
    // --- names and numbers

    static const std::vector<std::string> QUALITY_NAMES;         // for each value of `Item::q`
    static const std::vector<Id> SLOTS;                          // the slots in which a hero can wear items
    static const std::string& slot_name(Id slot);                // for players; the id itself if the slot is unknown
    static const std::vector<std::pair<Id, StatInfo>>& stats();  // without the bonuses to single skills
    // The ids and names of the materials that have to do with the keys to the echo regions.
    static const std::vector<std::pair<Id, std::string>>& key_mats();
    static constexpr const char* ICON_DIR = "assets/icons/items/";

    static constexpr int BACKPACK_SIZE = 120;  // number of items for which each bag has room
    static constexpr int BAG_COUNT = 3;
    static constexpr int STASH_PAGE = 100;  // number of items for which a page of the chest has room
    static constexpr int STASH_START_PAGES = 2;
    static constexpr DamageRange FIST_SPELL{1, 3};  // spell damage without a weapon
    // A bonus in percent that an item can get from its base.
    struct BaseBonus {
        Id key, stat;  // the key in the base's record that has the value, and the stat that it raises
        const char* name;
    };
    static const std::vector<BaseBonus> BASE_BONUSES;
    // The hero level that an item requires is its item level minus REQ_SLACK. Some uniques, set pieces and runewords
    // require more, but no item requires more than REQ_CAP.
    static constexpr int REQ_SLACK = 2;
    static constexpr int REQ_CAP = 65;
    static constexpr int WEAR_ABOVE = 0;   // a hero can wear items whose required level is up to this much above his
    static constexpr int KEY_TIER = 5;     // affixes of this tier and above are rolled only in echo regions
    static constexpr int ENERGY_MAX = 30;  // a set gets at most this energy from all worn items together
    // The ranges from which the energy that one item gives to a set is rolled.
    static constexpr EnergyRange ENERGY_OWN{2, 3};     // a set piece, to its own set
    static constexpr EnergyRange ENERGY_SECOND{2, 3};  // a set piece, to its second set (`Item::style_set`)
    static constexpr EnergyRange ENERGY_ORANGE{4, 6};  // a unique, to each of its sets (`Item::orange_sets`)
    static constexpr int SUB_MIN = 1, SUB_MAX = 2;     // number of affixes in `Item::sub_rolls`
    static constexpr double ORANGE_SET_ODDS[3] = {0.7, 0.25, 0.05};  // chances that a unique counts for 1, 2 or 3 sets
    static constexpr double STYLE_CHANCE = 0.5;                      // chance that a set piece counts for a second set
    // Above this item level, values of uniques and set pieces can be higher than in their tables, see special_boost().
    static constexpr int STORY_MAX_ILVL = 34;

    // --- tables

    static const Value& table(Id name);         // null if the file can't be read
    static bool tables_ok();                    // if false, a hero's items must be neither loaded nor saved
    static const Dict& by_id(Id table, Id id);  // the record with this id; empty if there is none
    static const Dict& base(Id id) { return by_id("bases"_id, id); }
    static const Dict& unique(Id id) { return by_id("uniques"_id, id); }
    static const Dict& set(Id id) { return by_id("sets"_id, id); }
    // The record of a set piece, with three more keys: "set_id", "set_name" and "sets", the sets for which it counts.
    static const Dict& set_piece(Id id);
    static const std::vector<Affix>& affixes();
    static const Affix& affix(Id id);                 // an `Affix` without an id if there is none
    static Mod mod(const Dict& entry);                // converts a record such as {"stat": "block", "min": 2, "max": 4}
    static std::vector<Mod> mods(const Dict& entry);  // converts the list "mods" of a record
    static Dict material_def(Id id);                  // the record of a material; empty if there is none
    static Id material_kind(Id id);                   // `MaterialStack::kind`

    // These return an empty texture if there is no image.
    static Texture icon(const Item& item);
    static Texture icon(const MaterialStack& material);
    static Texture icon_named(const std::string& name);

    // --- who can wear what

    static Id slot_of(const Item& item) { return item.slot; }
    static bool fits(const Item& item, Id slot);
    static bool usable_by(const Item& item, Id who);  // `who` is a class, or "merc" for the mercenary
    static Id equip_slot(const Item& item, Id cls);   // `Item::slot`; "offhand" for a demon hunter's second weapon
    static bool level_ok(const Item& item, int hero_level) { return item.req <= hero_level + WEAR_ABOVE; }

    // --- creating an item. If `cls` is empty, it is the class of the current hero.

    static ItemRef make(Id base_id, int quality, int ilvl, Random& rng, const MakeOptions& options = {});
    static std::vector<int> roll_values(const Affix& affix, int ilvl, Random& rng);
    // Whether the affix can be rolled for that class at this item level, in the current region. Of a group, only the
    // best possible tier and the one below it can.
    static bool affix_rollable(const Affix& affix, int ilvl, Id cls = {});
    static bool affix_suits(const Affix& affix, Id cls = {});      // whether the class can use the affix
    static bool affix_fits(const Affix& affix, const Dict& base);  // whether the base's tags allow the affix
    // The current hero's class if the base is made for it, otherwise a class for which it is made, if any. Most affixes
    // are rolled for this class.
    static Id item_class(const Dict& base);
    // Armour of a new item. `t` is the position within the range that can be rolled, from 0 to 1.
    static double armor_value(const Dict& base, int ilvl, double t = 0.5);
    static void roll_affixes(Item& item, int quality, Random& rng);
    static void roll_sub(Item& item, Random& rng);          // sets `Item::sub_rolls`
    static void roll_style(Item& item, Random& rng);        // sets `Item::style_set`
    static void roll_orange_sets(Item& item, Random& rng);  // sets `Item::orange_sets`
    static void roll_energy(Item& item, Random& rng);       // sets `Item::set_energy`
    // Many bases come in three grades, whose ids end in _1, _2 and _3. Returns the id of the highest grade that the
    // item level allows, or `base_id` if this base has no grades.
    static Id grid_base(Id base_id, int ilvl);

    // --- choosing what drops

    // Returns 1 for a weapon of this class, 2 for a weapon of other classes or a shield that this class can't hold, and
    // 0 for everything else. Orbs and skulls count as weapons.
    static int weapon_group(const Dict& base, Id cls);
    // Chooses a base for a new item; bases for higher levels are usually more likely. With `white`, only bases that can
    // be plain items are chosen. Returns an empty id if none fits.
    static Id pick_base(int ilvl, Random& rng, Id slot = {}, bool white = false);
    // The uniques (quality 3) or set pieces (quality 4) that can drop at that item level, without exclusive ones.
    static std::vector<SpecialPick> special_pool(int quality, int ilvl, Id slot = {});
    // Chooses one of special_pool(), if possible none of those in `avoid`.
    static SpecialPick pick_special(int quality, int ilvl, Random& rng, Id slot = {},
                                    const std::vector<Id>& avoid = {});

    // --- sets

    static std::vector<Id> orange_set_pool();                   // the sets for which uniques can count
    static std::vector<Id> style_sets();                        // the sets that can be the second set of a set piece
    static std::vector<Id> sets_of(const Item& item);           // the sets for which this item counts
    static EnergyRange energy_range(const Item& item, Id set);  // the energy that a roll can give the item for this set
    static int energy_in(const Item& item, Id set);             // the energy that this item gives to the set
    static int set_energy_on(Id set, const Equipment& worn);    // the set's energy from these items, up to ENERGY_MAX
    static int set_energy(Id set);                              // the same for the items that the current hero wears
    static int set_tier(Id set, int energy);                 // number of the set's bonuses that this energy activates
    static int set_size(Id set);                             // energy that activates all bonuses of the set
    static int set_count_on(Id set, const Equipment& worn);  // number of items in `worn` that count for the set
    static int set_count(Id set);                            // the same for the items that the current hero wears

    // --- runewords: the right runes in the right order make a plain item much better

    static const Dict& runeword_of(const Item& item);          // the item's runeword; empty if it has none
    static std::vector<Dict> runewords_for(const Item& item);  // the runewords that its free sockets still allow
    static std::string runeword_where(const Dict& runeword);   // kind of its items: "weapon", "shield" or "armor"
    static std::vector<std::string> runeword_lines(const Dict& runeword, int ilvl);
    static std::string runeword_recipe(const Dict& runeword);

    // --- stats and descriptions

    static void refresh(Item& item);  // computes the fields of `Item` from `slot` on; call it after each change
    static std::vector<StatMod> mods_of(const Item& item);
    // The record of this unique or set piece; empty for other items.
    static const Dict& special_of(const Item& item);
    // The item level to which the values of a unique or set piece are raised; 0 if they aren't raised.
    static int special_boost(const Item& item);
    // The highest value of a stat that one affix can give at that item level, before it is multiplied by its unit.
    // Leaves out affixes from KEY_TIER on, and those whose `Affix::curve` is false. Below the level of the stat's first
    // affix, it is the value of that affix.
    static double stat_curve(Id stat, int level);
    // Converts a value of a unique or set piece from item level `from` to item level `to`. Not all stats grow.
    static double special_scaled(Id stat, double raw, int from, int to);
    static double unique_power(Id stat);                        // factor on the rolled values of a unique
    static double fixed_value(Id unit, double raw, int level);  // multiplies `raw` by its unit, if any
    static double fixed_value(const Dict& mod, double raw, int level) {
        return fixed_value(mod.id("unit"_id), raw, level);
    }
    // Converts a bonus that was written for level `from` to level `to`. Only stats with a unit change.
    static double scaled(Id stat, double value, int from, int to);
    static DamageRange weapon_damage(const Dict& base, int ilvl);
    static DamageRange spell_damage(const Dict& base, int ilvl);
    static int damage_level(const Item& item);  // the item level from which a weapon's damage is computed
    static double item_armor(const Item& item);
    static StatInfo stat_info(Id stat);
    static std::string stat_text(Id stat, double value);
    static std::string roll_text(const AffixRoll& roll);
    static Id headline(const Item& item);  // id of the `StatBlock::Row` that is shown first when the item is compared

    // --- special effects of gear

    static Id effect_class(Id effect);                 // the only class that can use the effect; empty: all classes can
    static const std::string& effect_text(Id effect);  // the id itself if it has no text
    // The effect's text. If `owner` isn't empty, the name of that class follows, because only it can use the effect.
    static std::string effect_line(Id effect, Id owner);
    static const std::vector<std::pair<Id, std::string>>& effect_texts();
    // Name of the first unique, set or runeword in the tables that has the effect.
    static std::string effect_owner(Id effect);
    // Name of the worn unique, set or runeword that has the effect. If there is none, the same as effect_owner().
    static std::string worn_effect_owner(Id effect);
    static std::vector<GearEffect> bonus_effects(const Dict& set_bonus);

    // --- uniques and sets for certain classes. An empty id or list means all classes.

    static Id unique_class(const Dict& unique);
    static Id set_class(Id set);
    static std::vector<Id> set_classes(Id set);
    static bool set_ok(Id set, Id cls);  // whether the class can use the set
    static bool class_ok(Id owner, Id cls) { return owner.empty() || owner == cls; }
    static std::string classes_name(const std::vector<Id>& classes);

    // --- what the hero owns

    static InventoryState& state();
    static void reset();                         // forgets state() without saving it
    static void write_back();                    // stores state() in the records of the hero and the profile
    static Dict starter_inventory(Id cls = {});  // saved form of a new hero's inventory
    static Dict to_save(const Item& item);
    static ItemRef from_save(const Dict& saved);  // null if this version of the game doesn't know the item
    static ItemList& bag(int index);
    static ItemList bag_items();  // the items in all bags
    static int bag_room();        // number of items for which the bags have room
    static bool bag_full() { return bag_room() == 0; }
    // Puts the item into the bag with the index `preferred`, or into another if that is full. Returns false if all are.
    static bool bag_add(const ItemRef& item, int preferred = 0);
    static int bag_of(const ItemRef& item);  // index of the bag that contains the item; -1: none
    static bool bag_has(const ItemRef& item) { return bag_of(item) >= 0; }
    static void bag_erase(const ItemRef& item);
    static MaterialStack material(Id id, int count);
    static int material_count(Id id);
    // Adds to `list`, or without it to the hero's materials. A negative amount removes some.
    static void add_material(Id id, int amount);
    static void add_material(Id id, int amount, MaterialList& list);
    static void sort_items(ItemList& list);
    // Of each unique, set piece and runeword that is worn or lies in the bags or the chest, locks a copy with the
    // highest item level, unless such a copy is already locked. Returns the number of newly locked items.
    static int lock_best_copies();
    // Two uniques, set pieces or runewords are copies of each other if this text is the same. Empty for other items.
    static std::string copy_key(const Item& item);
    // Adds the unique, set piece or runeword to the player's codex if it isn't listed there yet.
    static void record_found(const Item& item);

    // --- crafting

    static Random& rng();
    static int max_sockets(const Item& item);
    // Puts one of the hero's runes or gems into a free socket. Returns false if there is no free socket or no such
    // stone.
    static bool socket(Item& item, Id material);
    static int drill(Item& item, Random& rng);  // gives it a random number of empty sockets; returns that number
    // Rolls all affixes anew. Returns the lines of `Item::affixes` before and after.
    static std::pair<std::vector<std::string>, std::vector<std::string>> reforge(Item& item, Random& rng);
    // To enchant a magic or rare item is to replace one of its affixes; `index` is its index in `Item::rolls`. Uniques
    // and set pieces have a single enchantment besides their fixed bonuses: its index is -1, and enchant_slot()
    // replaces it.
    static bool can_enchant(const Item& item, int index);  // whether enchant_pool() contains any affix
    static BeforeAfter enchant(Item& item, int index, Random& rng);
    static BeforeAfter enchant_slot(Item& item, Random& rng);
    static std::vector<const Affix*> enchant_pool(const Item& item, int index);  // the affixes that can be rolled
    static std::vector<EnchantChance> enchant_preview(const Item& item, int index);
    static int enchant_cost(const Item& item, int base_cost);
    static RuneRecipe rune_recipe(Id rune);
    static Id gem_next(Id gem);                  // the gem of the next higher grade; empty if there is none
    static Id salvage_result(const Item& item);  // the essence that the hero gets for the item
    // Removes the items from the bags. The hero gets `times` essences for each.
    static void salvage(const ItemList& items, int times = 1);
    static int sell_price(const Item& item);
    // The item level that an upgrade would give to a unique or set piece; 0 if the item can't be upgraded now.
    static int upgrade_target(const Item& item, int hero_level);
    static void upgrade_special(Item& item, int to);  // `to` is the result of upgrade_target()

private:
    static std::string _name(const Item& item, const Dict& base, const Dict& special, const Dict& runeword);
    static std::vector<const Affix*> _affixes_on(const Item& item, Id cls);  // the affixes that the item can roll
    static const Affix* _pick_affix(const std::vector<const Affix*>& pool, Random& rng);
};
