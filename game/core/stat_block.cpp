#include "game/core/stat_block.h"

#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "game/quests/quests.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <unordered_map>

namespace {

const Dict FISTS = {{"dmg_min", 1}, {"dmg_max", 3}, {"atk_speed", 1}, {"crit", 0.05}};
constexpr double BASE_CRIT_MULT = 1.5;
constexpr double RES_FLOOR = -100;
constexpr double MERC_RES = 20;
constexpr double BLOCK_CAP = 50, CDR_CAP = 50;
constexpr double MIN_COST_MULT = 0.2;
constexpr double DUAL_SPEED = 15;
const std::vector<Id> ELEMENTS = {"fire", "cold", "light", "poison"};

// clang-format off
// Stats from which a mercenary profits.
const std::vector<Id> MERC_STATS = {
    "life_max",   "life_pct",    "phys_flat", "phys_pct",   "fire_dmg",  "cold_dmg", "light_dmg", "poison_dmg",
    "atk_speed",  "crit_chance", "crit_dmg",  "armor_flat", "armor_pct", "block",    "res_all",   "res_fire",
    "res_cold",   "res_light",   "res_poison", "life_regen", "life_steal", "spell_flat",
};
// clang-format on
const std::vector<Id> MERC_EFFECTS = {"elem_ward", "echo_strike"};

// Stats from which only some classes profit. Other stats are useful to all classes, except for those of a single skill.
struct StatClasses {
    std::vector<Id> stats, classes;
};
const std::vector<StatClasses> STAT_CLASSES = {
    {{"phys_flat", "phys_pct", "fire_dmg", "cold_dmg", "light_dmg", "poison_dmg"}, {"berserker", "demon", "ranger"}},
    {{"atk_speed"}, {"berserker", "mage", "demon", "ranger"}},
    {{"spell_dmg", "spell_flat", "proj_dmg", "extra_proj", "proj_pierce", "area_dmg", "cast_speed"}, {"mage", "necro"}},
    {{"freeze_chance", "shock_jumps"}, {"mage", "necro"}},  // a necromancer's raised mages use them
    {{"duration"}, {"mage"}},
    {{"burn_dmg", "dot_dmg"}, {"mage", "necro", "demon"}},
    {{"minion_life", "minion_dmg", "minion_speed", "minion_leech", "minion_count", "curse_area", "curse_time"},
     {"necro"}},
    {{"dodge", "blink_recharge", "immolate_dmg", "scar_dmg"}, {"demon"}},
    {{"scatter_dmg", "hard_charge", "trap_slow", "precise_dmg"}, {"ranger"}},
    {{"shout_time"}, {"berserker"}},
    {{"regen_pct"}, {"mage", "necro", "demon", "ranger"}},
};

// clang-format off
const std::vector<StatBlock::Row> ROWS = {
    {"dps",          "伤害（每秒）"},
    {"armor",        "护甲"},
    {"life",         "生命"},
    {"block",        "格挡率"},
    {"res_fire",     "火焰抗性"},
    {"res_cold",     "冰冷抗性"},
    {"res_light",    "闪电抗性"},
    {"res_poison",   "毒素抗性"},
    {"atk_speed",    "攻击速度"},
    {"crit",         "暴击率"},
    {"move_speed",   "移动速度"},
    {"magic_find",   "寻宝"},
    {"crit_dmg",     "暴击伤害"},
    {"life_steal",   "生命偷取"},
    {"life_regen",   "生命回复"},
    {"cooldown",     "冷却缩减"},
    {"spell",        "法术伤害"},
    {"spell_dmg",    "法术增强"},
    {"cast_speed",   "施法速度"},
    {"regen_pct",    "法力回复", true},
    {"cost",         "技能消耗", true, true},
    {"all_skills",   "全部技能"},
    {"dodge",        "闪避"},
    {"minion_dmg",   "召唤物伤害", true},
    {"minion_life",  "召唤物生命", true},
    {"minion_count", "召唤数量"},
};
// clang-format on

bool is_in(const std::vector<Id>& list, Id id) { return std::find(list.begin(), list.end(), id) != list.end(); }

void add(Dict& to, Id key, double value) { to[key] = to.num(key) + value; }

// Returns the tier from the id of a base item, such as 2 for "sword_2". Limits it to 1 to 3.
int art_tier(Id base_id) {
    const std::string& id = base_id.text();
    const char *from = id.data() + id.rfind('_') + 1, *end = id.data() + id.size();
    int tier = 1;
    auto [stop, fault] = std::from_chars(from, end, tier);
    return fault == std::errc() && stop == end ? std::clamp(tier, 1, 3) : 1;
}

Dict with_damage(const Dict& base, int ilvl) {
    Dict weapon = base.deep_copy();
    DamageRange damage = Items::weapon_damage(base, ilvl), spell = Items::spell_damage(base, ilvl);
    if (damage.max > 0) {
        weapon["dmg_min"_id] = damage.min;
        weapon["dmg_max"_id] = damage.max;
    }
    weapon["spell_min"_id] = spell.min;
    weapon["spell_max"_id] = spell.max;
    return weapon;
}

Id shield_art_of(Id base_id) {
    for (auto [start, art] : {std::pair("tower", "tower_shield"), {"orb", "orb"}, {"skull", "skull"}})
        if (base_id.text().starts_with(start))
            return art;
    return "shield"_id;
}

// Computes a `StatBlock`.
class Maker {
public:
    StatBlock make(const Equipment& equipped, int level, bool merc) {
        _stats.level = level;
        _stats.cls = merc ? "merc"_id : ClassDefs::id_of();
        for (const auto& [slot, item] : equipped)
            _add_item(slot, *item);
        for (const Value& set : Items::table("sets"_id).list())
            _add_set(set.dict());
        if (!merc)
            _add_hero_bonuses();
        _compute_fields(merc);
        return std::move(_stats);
    }

private:
    struct WornSet {
        double energy = 0;
        int boost = -1;
    };
    StatBlock _stats;
    double _base_armor = 0;
    std::unordered_map<Id, WornSet> _sets;

    double _total(Id key) const { return _stats.sum.num(key); }

    void _add_item(Id slot, const Item& item) {
        const Dict& base = Items::base(item.base_id);
        for (const StatMod& mod : item.mods)
            if (mod.stat != "armor_pct"_id)  // already in the armour of the item itself
                add(_stats.sum, mod.stat, mod.value);
        if (!item.unique_id.empty()) {
            const Dict& unique = Items::unique(item.unique_id);
            Id effect = unique.id("effect"_id);
            if (!effect.empty() && Items::class_ok(Items::unique_class(unique), _stats.cls))
                _stats.effects[effect] = StatBlock::FULL;
        }
        Id word_effect = Items::runeword_of(item).id("effect"_id);
        if (!word_effect.empty() && Items::class_ok(Items::effect_class(word_effect), _stats.cls))
            _stats.effects[word_effect] = StatBlock::FULL;
        for (Id set : Items::sets_of(item)) {
            WornSet& worn = _sets[set];
            int boost = Items::special_boost(item);
            worn.energy += Items::energy_in(item, set);
            worn.boost = worn.boost < 0 ? boost : std::min(worn.boost, boost);
        }
        _base_armor += Items::item_armor(item);
        // The base bonuses of a second weapon don't count, and an artifact has bonuses that follow from its own level.
        bool second = slot == "offhand"_id && base.id("slot"_id) == "weapon"_id;
        for (const Items::BaseBonus& bonus : Items::BASE_BONUSES)
            if (base.has(bonus.key) && !second && !item.artifact)
                add(_stats.sum, bonus.stat, base.num(bonus.key));

        if (slot == "weapon"_id) {
            _stats.weapon = with_damage(base, Items::damage_level(item));
            _stats.weapon_art = base.id("weapon_art"_id, "sword"_id);
            _stats.two_hand = item.two_hand;
            _stats.weapon_tier = art_tier(item.base_id);
        } else if (second) {
            _stats.dual = true;
            _stats.off_weapon = with_damage(base, item.ilvl);
            _stats.off_art = base.id("weapon_art"_id, "sword"_id);
            _stats.off_tier = art_tier(item.base_id);
        } else if (slot == "offhand"_id) {
            _stats.has_shield = true;
            _stats.shield_art = shield_art_of(item.base_id);
            _stats.block += base.num("block"_id) * 100;
            _stats.shield_tier = art_tier(item.base_id);
        }
    }

    void _add_set(const Dict& set) {
        Id id = set.id("id"_id);
        auto found = _sets.find(id);
        int energy = found == _sets.end() ? 0 : int(std::min<double>(found->second.energy, Items::ENERGY_MAX));
        if (energy <= 0)
            return;
        _stats.set_energy[id] = energy;
        if (!Items::set_ok(id, _stats.cls))
            return;
        int set_level = set.list("pieces"_id).get(0).dict().whole("req_level"_id, 1);
        int boost = std::max(found->second.boost, 0);
        double power = 1;
        std::vector<Id> own_effects;
        for (const Value& entry : set.list("bonuses"_id)) {
            Dict bonus = entry.dict();
            if (bonus.whole("energy"_id, 999) > energy)
                continue;
            power = std::max(power, bonus.num("power"_id, 1));
            for (const Value& written : bonus.list("mods"_id))
                _add_set_mod(written.dict(), set_level, boost);
            for (const GearEffect& effect : Items::bonus_effects(bonus)) {
                _stats.effects[effect.id] = std::max(_stats.effects.whole(effect.id), effect.level);
                own_effects.push_back(effect.id);
            }
        }
        if (power > 1)
            for (Id effect : own_effects)
                _stats.effect_k[effect] = std::max(_stats.effect_k.num(effect, 1), power);
    }

    void _add_set_mod(const Dict& mod, int set_level, int boost) {
        Id stat = mod.id("stat"_id);
        bool unit = mod.has("unit"_id);
        if (mod.has("k"_id)) {
            double value = Items::stat_curve(stat, _stats.level) * mod.num("k"_id);
            add(_stats.sum, stat, unit ? Items::fixed_value(mod, value, _stats.level) : std::round(value));
            return;
        }
        double value = Items::special_scaled(stat, mod.num("value"_id), set_level, boost);
        add(_stats.sum, stat,
            unit ? Items::fixed_value(mod, value, _stats.level)
                 : Items::scaled(stat, std::round(value), set_level, _stats.level));
    }

    // Adds what a mercenary doesn't have: additional skill levels, and bonuses from quests, boss powers and passive skills.
    void _add_hero_bonuses() {
        for (const Dict::Entry& entry : Quests::perm_mods())
            add(_stats.sum, entry.key, Items::scaled(entry.key, entry.value.num(), Quests::PERM_LEVEL, _stats.level));
        for (const Dict::Entry& entry : SaveManager::get().power_mods())
            add(_stats.sum, entry.key, entry.value.num());
        for (Id skill : SkillDefs::all_ids())
            _stats.skill_bonus[skill] = Value(_total("skill_" + skill.text()) + _total("all_skills"_id)).whole();
        Id kind = _stats.weapon.empty() ? Id() : SkillDefs::weapon_kind(_stats.weapon_art);
        Dict passive =
            SkillDefs::passive_mods([&](Id skill) { return SkillDefs::level_of(skill, _stats.skill_bonus); }, kind);
        for (const Dict::Entry& entry : passive)
            add(_stats.sum, entry.key, entry.value.num());
    }

    void _compute_fields(bool merc) {
        if (_stats.dual)
            add(_stats.sum, "atk_speed"_id, DUAL_SPEED);
        const Dict& hand = _stats.weapon.empty() ? FISTS : _stats.weapon;
        double flat = _total("phys_flat"_id), percent = 1 + _total("phys_pct"_id) / 100;
        _stats.dmg_min = (hand.num("dmg_min"_id) + flat) * percent;
        _stats.dmg_max = (hand.num("dmg_max"_id) + flat) * percent;
        _stats.spell_min = std::max(1.0, hand.num("spell_min"_id, Items::FIST_SPELL.min) + _total("spell_flat"_id));
        _stats.spell_max = std::max(1.0, hand.num("spell_max"_id, Items::FIST_SPELL.max) + _total("spell_flat"_id));
        // Only a third of the poison damage counts.
        _stats.elem =
            _total("fire_dmg"_id) + _total("cold_dmg"_id) + _total("light_dmg"_id) + _total("poison_dmg"_id) / 3;
        _stats.base_aps = hand.num("atk_speed"_id, 1);
        _stats.atk_speed = 1 + _total("atk_speed"_id) / 100;
        _stats.crit = hand.num("crit"_id, 0.05) + _total("crit_chance"_id) / 100;
        if (_stats.dual) {
            _stats.off_dmg_min = (_stats.off_weapon.num("dmg_min"_id, 1) + flat) * percent;
            _stats.off_dmg_max = (_stats.off_weapon.num("dmg_max"_id, 1) + flat) * percent;
            _stats.off_crit = _stats.off_weapon.num("crit"_id, 0.05) + _total("crit_chance"_id) / 100;
        }
        _stats.crit_mult = BASE_CRIT_MULT + _total("crit_dmg"_id) / 100;
        _stats.armor = (_base_armor + _total("armor_flat"_id)) * (1 + _total("armor_pct"_id) / 100);
        _stats.life =
            (Progression::player_base_life(_stats.level) + _total("life_max"_id)) * (1 + _total("life_pct"_id) / 100);
        _stats.block = std::min(_stats.block + _total("block"_id), BLOCK_CAP);

        _stats.res_penalty = merc ? 0 : Tiers::res_penalty(Tiers::now());
        double all = _total("res_all"_id) + (merc ? MERC_RES : 0) + _stats.res_penalty;
        for (Id element : ELEMENTS) {
            double raw = _total("res_" + element.text()) + all;
            _stats.res[element] = std::clamp(raw, RES_FLOOR, StatBlock::RES_CAP);
            _stats.res_over[element] = std::max(raw - StatBlock::RES_CAP, 0.0);
        }
        _stats.move_speed = _total("move_speed"_id);
        _stats.magic_find = _total("magic_find"_id);
        _stats.gold_find = _total("gold_find"_id);
        _stats.life_steal = _total("life_steal"_id);
        _stats.life_regen = _total("life_regen"_id);
        _stats.resource_max = _total("resource_max"_id);
        _stats.resource_on_hit = _total("resource_on_hit"_id);
        _stats.resource_regen = _total("resource_regen"_id);
        _stats.extra_drop = _total("extra_drop"_id);
        _stats.skill_area = _total("skill_area"_id);
        _stats.cost_mult = std::max(1 - _total("cost_reduction"_id) / 100, MIN_COST_MULT);
        _stats.cdr = std::min(_total("cooldown"_id), CDR_CAP);
    }
};

}  // namespace

StatBlock StatBlock::compute(const Equipment& equipped, int level, bool merc) {
    return Maker().make(equipped, level, merc);
}

bool StatBlock::uses(Id cls, Id stat) {
    for (const StatClasses& row : STAT_CLASSES)
        if (is_in(row.stats, stat))
            return is_in(row.classes, cls);
    const std::string& name = stat.text();
    return !name.starts_with("skill_") || stat == "skill_area"_id || SkillDefs::owns(name.substr(6), cls);
}

bool StatBlock::merc_uses(Id bonus) { return is_in(MERC_STATS, bonus) || is_in(MERC_EFFECTS, bonus); }

bool StatBlock::merc_uses(const Dict& set_bonus) {
    std::vector<GearEffect> effects = Items::bonus_effects(set_bonus);
    if (!effects.empty())
        return std::any_of(effects.begin(), effects.end(),
                           [](const GearEffect& effect) { return is_in(MERC_EFFECTS, effect.id); });
    for (const Value& mod : set_bonus.list("mods"_id))
        if (is_in(MERC_STATS, mod.dict().id("stat"_id)))
            return true;
    return false;
}

double StatBlock::dps() const {
    double hit = (dmg_min + dmg_max) / 2, chance = crit;
    if (dual) {
        hit = (hit + (off_dmg_min + off_dmg_max) / 2) / 2;
        chance = (crit + off_crit) / 2;
    }
    return (hit + elem) * base_aps * final_atk_speed() * (1 + chance * (crit_mult - 1));
}

double StatBlock::final_atk_speed() const { return cls == "merc"_id ? atk_speed : std::min(atk_speed, ATK_SPEED_CAP); }

double StatBlock::final_life() const {
    return has("glass_cannon"_id) ? Items::by_id("effects"_id, "glass_cannon"_id).num("life"_id) : life;
}

double StatBlock::final_armor() const { return cls != "merc"_id && has("bare_chest"_id) ? 0 : armor; }

const StatBlock::Row& StatBlock::row(Id id) {
    static const Row UNKNOWN;
    auto found = std::ranges::find(ROWS, id, &Row::id);
    return found == ROWS.end() ? UNKNOWN : *found;
}

StatBlock::Table StatBlock::display() const {
    auto dodge_of = [&](Id skill) {
        int learned = SkillDefs::level_of(skill, skill_bonus);
        return learned > 0 ? SkillDefs::value(skill, "dodge"_id, learned) : 0;
    };
    Table table = {
        {"dps", dps()},
        {"armor", final_armor()},
        {"life", final_life()},
        {"block", block},
        {"res_fire", res.num("fire"_id)},
        {"res_cold", res.num("cold"_id)},
        {"res_light", res.num("light"_id)},
        {"res_poison", res.num("poison"_id)},
        {"atk_speed", (final_atk_speed() - 1) * 100},
        {"crit", crit * 100},
        {"move_speed", move_speed},
        {"magic_find", magic_find},
        {"crit_dmg", crit_mult * 100},
        {"life_steal", life_steal},
        {"life_regen", life_regen},
        {"cooldown", cdr},
    };
    // Class -> rows that are hidden, because they aren't useful to it.
    static const std::unordered_map<Id, std::vector<Id>> MEANINGLESS = {
        {"merc", {"move_speed", "magic_find", "cooldown"}},
        {"mage", {"dps"}},
        {"necro", {"dps", "atk_speed"}},
    };
    if (auto hidden = MEANINGLESS.find(cls); hidden != MEANINGLESS.end())
        std::erase_if(table, [&](auto& row) { return std::ranges::count(hidden->second, row.first) > 0; });
    if (cls == "merc"_id)
        return table;
    auto more = [&](Table rows) { table.insert(table.end(), rows.begin(), rows.end()); };
    if (ClassDefs::casts(cls))
        more({{"spell", (spell_min + spell_max) / 2},
              {"spell_dmg", mstat("spell_dmg"_id)},
              {"cast_speed", has("speed_overflow"_id) ? mstat("cast_speed"_id)
                                                      : std::min(mstat("cast_speed"_id), (CAST_SPEED_CAP - 1) * 100)},
              {"regen_pct", mstat("regen_pct"_id)}});
    more({{"cost", -(1 - cost_mult) * 100}, {"all_skills", sum.num("all_skills"_id)}});
    if (cls == "ranger"_id)
        more({{"dodge", dodge_of("slip"_id)}, {"regen_pct", mstat("regen_pct"_id)}});
    if (cls == "demon"_id)
        more({{"dodge", std::min(dodge_of("evasion"_id) + mstat("dodge"_id), DODGE_CAP)},
              {"regen_pct", mstat("regen_pct"_id)}});
    if (cls == "necro"_id)
        more({{"minion_dmg", mstat("minion_dmg"_id)},
              {"minion_life", mstat("minion_life"_id)},
              {"minion_count", mstat("minion_count"_id)}});
    return table;
}

// Both blocks must be of the same class, so that their tables have the same rows.
StatBlock::Table StatBlock::diff(const StatBlock& now, const StatBlock& before) {
    Table changed, old = before.display();
    for (const auto& [row, value] : now.display())
        for (const auto& [old_row, old_value] : old)
            if (row == old_row && std::abs(value - old_value) >= 0.5) {
                changed.push_back({row, value - old_value});
                break;
            }
    return changed;
}
