#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/defs/class_defs.h"
#include "game/items/item_tables.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double UNIQUE_POWER = 1.5;   // factor on many rolled values of uniques, see growth_of()
constexpr double TWO_HAND_MULT = 1.2;  // factor on the damage of two-handed weapons
constexpr double CASTER_PHYS = 0.25;   // factor on the physical damage of weapons with the tag "caster"
constexpr double MELEE_SPELL = 0.15;   // factor on the spell damage of other weapons
constexpr double ARMOR_PER_LEVEL = 9;

// How the value of a unique or set piece grows with its level: in proportion to Items::stat_curve(), the same but not
// above the curve itself, or not at all.
enum Growth { WHOLE, CAPPED, NONE };

struct Grows {
    Growth growth;
    bool stronger_on_uniques;
};
Grows growth_of(Id stat) {
    static const std::unordered_map<Id, Grows> TABLE = [] {
        std::unordered_map<Id, Grows> table;
        for (Id full : {"phys_pct",  "phys_flat",  "fire_dmg",    "cold_dmg", "light_dmg",  "poison_dmg",
                        "atk_speed", "cast_speed", "crit_chance", "crit_dmg", "spell_dmg",  "proj_dmg",
                        "area_dmg",  "dot_dmg",    "burn_dmg",    "life_max", "life_regen", "armor_flat",
                        "armor_pct", "res_all",    "res_fire",    "res_cold", "res_light",  "res_poison"})
            table[full] = {WHOLE, true};
        for (Id full : {"block", "minion_dmg", "minion_life", "minion_speed"})
            table[full] = {WHOLE, false};
        for (Id never : {"all_skills", "extra_proj", "proj_pierce", "shock_jumps", "minion_count", "minion_leech"})
            table[never] = {NONE, false};
        return table;
    }();
    auto found = TABLE.find(stat);
    if (found != TABLE.end())
        return found->second;
    return {stat.text().starts_with("skill_") ? NONE : CAPPED, false};
}

bool tagged(const Dict& base, Id tag) { return base.list("tags"_id).has(tag); }

double tier_mult(const Dict& base) {
    Id tier = base.id("tier"_id);
    if (tier == "exceptional"_id)
        return 1.1;
    return tier == "elite"_id ? 1.2 : 1;
}

DamageRange spread(const Dict& base, double average) {
    double low = base.num("dmg_min"_id), high = base.num("dmg_max"_id), middle = (low + high) / 2;
    if (middle <= 0)
        return {1, 1};
    return {std::max(1.0, std::round(average * low / middle)), std::max(1.0, std::round(average * high / middle))};
}

}  // namespace

// --- values at a level

double Items::fixed_value(Id unit, double raw, int level) {
    return unit ? std::max(1.0, std::round(raw * Progression::unit(unit, level))) : raw;
}

double Items::scaled(Id stat, double value, int from, int to) {
    static const std::unordered_map<Id, Id> units = [] {
        std::unordered_map<Id, Id> result;
        for (auto& [id, info] : stats())
            if (info.unit)
                result[id] = info.unit;
        return result;
    }();
    auto found = units.find(stat);
    if (found == units.end() || from <= 0)
        return value;
    return value * Progression::unit(found->second, to) / Progression::unit(found->second, from);
}

double Items::stat_curve(Id stat, int level) {
    auto& curves = ItemTables::get().curves;
    auto found = curves.find(stat);
    if (found == curves.end())
        return 0;
    int first = found->second.front().alvl;
    for (const ItemTables::CurvePoint& point : found->second)
        first = std::min(first, point.alvl);
    double best = 0;
    for (const ItemTables::CurvePoint& point : found->second)
        if (point.alvl <= std::max(level, first))
            best = std::max(best, point.max);
    return best;
}

double Items::special_scaled(Id stat, double raw, int from, int to) {
    Growth growth = growth_of(stat).growth;
    if (to <= from || growth == NONE)
        return raw;
    double before = stat_curve(stat, from), after = stat_curve(stat, to);
    if (before <= 0 || after <= before)
        return raw;
    double value = raw * after / before;
    return growth == WHOLE ? value : std::min(value, std::max(raw, after));
}

double Items::unique_power(Id stat) { return growth_of(stat).stronger_on_uniques ? UNIQUE_POWER : 1; }

const Dict& Items::special_of(const Item& item) {
    return item.unique_id ? unique(item.unique_id) : set_piece(item.set_piece);
}

int Items::special_boost(const Item& item) {
    const Dict& special = special_of(item);
    if (special.empty() || special.flag("grid"_id))
        return 0;
    int up = std::max(item.scale_lvl, item.ilvl > STORY_MAX_ILVL ? item.ilvl : 0);
    return up > special.whole("req_level"_id, 1) ? up : 0;
}

std::vector<StatMod> Items::mods_of(const Item& item) {
    std::vector<StatMod> result;
    auto add_rolls = [&](const std::vector<AffixRoll>& rolls) {
        for (const AffixRoll& roll : rolls) {
            const std::vector<Mod>& mods = affix(roll.id).mods;
            for (size_t i = 0; i < mods.size() && i < roll.values.size(); i++)
                result.push_back({mods[i].stat, double(roll.values[i])});
        }
    };
    add_rolls(item.rolls);

    if (const Dict& special = special_of(item); !special.empty()) {
        int own_level = special.whole("req_level"_id, 1), up = special_boost(item);
        std::vector<Mod> mods = Items::mods(special);
        for (size_t i = 0; i < mods.size(); i++) {
            const Mod& mod = mods[i];
            double value;
            if (mod.curve) {
                value = stat_curve(mod.stat, item.ilvl) * mod.k;
                if (!mod.unit)
                    value = std::max(1.0, std::round(value));
            } else {
                double rolled = i < item.special_rolls.size() ? item.special_rolls[i] : (mod.min + mod.max) / 2;
                value = up > 0 ? special_scaled(mod.stat, rolled, own_level, up) : rolled;
                if (item.unique_id)
                    value *= unique_power(mod.stat);
                if (value != rolled && !mod.unit)
                    value = std::round(value);
            }
            result.push_back({mod.stat, fixed_value(mod.unit, value, item.ilvl)});
        }
    }
    add_rolls(item.sub_rolls);

    if (const Dict& runeword = runeword_of(item); !runeword.empty())
        for (const Mod& mod : Items::mods(runeword))
            result.push_back({mod.stat, fixed_value(mod.unit, mod.value, item.ilvl)});

    if (!item.socket_ids.empty()) {
        Id slot = base(item.base_id).id("slot"_id);
        // What a rune or gem gives depends on the kind of item.
        Id kind = "armor"_id;
        if (slot == "weapon"_id)
            kind = "weapon"_id;
        else if (slot == "offhand"_id)
            kind = "shield"_id;
        bool jewel = slot == "ring"_id || slot == "amulet"_id;
        for (Id id : item.socket_ids)
            if (id) {
                Dict stone = material_def(id);
                if (Dict bonus = stone.dict(jewel && stone.has("jewelry"_id) ? "jewelry"_id : kind); !bonus.empty())
                    result.push_back({bonus.id("stat"_id), fixed_value(bonus, bonus.num("value"_id), item.ilvl)});
            }
    }
    return result;
}

// --- weapons and armour

// clang-format off
const std::vector<Items::BaseBonus> Items::BASE_BONUSES = {
    {"spell", "spell_dmg", "法术增强"},      {"phys", "phys_pct", "增强伤害"},          {"life", "life_pct", "生命"},
    {"scatter", "scatter_dmg", "游侠散射伤害"}, {"precise", "precise_dmg", "游侠精准射击伤害"},
};
// clang-format on

DamageRange Items::weapon_damage(const Dict& base, int ilvl) {
    if (!base.has("dmg_min"_id))
        return {};
    double average = Progression::white_avg(ilvl) * Progression::WHITE_RATE /
                     std::max(base.num("atk_speed"_id, 1), 0.1) * tier_mult(base);
    if (tagged(base, "two_hand"_id))
        average *= TWO_HAND_MULT;
    if (tagged(base, "caster"_id))
        average *= CASTER_PHYS;
    return spread(base, average);
}

DamageRange Items::spell_damage(const Dict& base, int ilvl) {
    if (!base.has("dmg_min"_id))
        return {};
    double average = Progression::spell_base(ilvl) * tier_mult(base);
    if (tagged(base, "two_hand"_id))
        average *= TWO_HAND_MULT;
    if (!tagged(base, "caster"_id))
        average *= MELEE_SPELL;
    return spread(base, average);
}

// At some item levels, a weapon has less damage than one level below, because better affixes make up for it. A hero can
// keep an older weapon then, but he can't take off the artifact. So the artifact has the damage of the best level up to
// its own.
int Items::damage_level(const Item& item) {
    int best = item.ilvl;
    for (int level = item.ilvl - 1; item.artifact && level > 0; level--)
        if (Progression::white_avg(level) > Progression::white_avg(best))
            best = level;
    return best;
}

double Items::armor_value(const Dict& base, int ilvl, double t) {
    if (!base.has("armor_min"_id))
        return 0;
    static const std::unordered_map<Id, double> SHARES = {{"armor", 0.35}, {"offhand", 0.2}, {"helm", 0.15}};
    auto share = SHARES.find(base.id("slot"_id));
    auto& means = ItemTables::get().mean_armor;
    auto mean = means.find(base.text("slot"_id) + " " + base.text("tier"_id, "normal"));
    double own = (base.num("armor_min"_id) + base.num("armor_max"_id)) / 2;
    double variant = mean == means.end() || mean->second <= 0 ? 1 : own / mean->second;
    return ARMOR_PER_LEVEL * std::max(ilvl, 1) * (share == SHARES.end() ? 0.1 : share->second) * variant *
           tier_mult(base) * (0.9 + 0.2 * t);
}

double Items::item_armor(const Item& item) {
    double percent = 0;
    for (const StatMod& mod : item.mods)
        if (mod.stat == "armor_pct"_id)
            percent += mod.value;
    return item.armor_roll * (1 + percent / 100);
}

// --- computed fields

void Items::refresh(Item& item) {
    const Dict& base = Items::base(item.base_id);
    const Dict& special = special_of(item);
    const Dict& runeword = runeword_of(item);
    item.slot = base.id("slot"_id);
    item.base = base.text("name"_id, "?");
    item.two_hand = tagged(base, "two_hand"_id);
    item.icon = base.id("icon"_id);
    item.mods = mods_of(item);

    item.base_stats.clear();
    auto line = [&](std::string_view pattern, std::initializer_list<Value> values) {
        item.base_stats.push_back(text::format(pattern, values));
    };
    if (base.has("dmg_min"_id)) {
        auto range = [&](const std::string& name, DamageRange damage) {
            damage.min < damage.max ? line(name + " %d～%d", {damage.min, damage.max})
                                    : line(name + " %d", {damage.max});
        };
        int level = damage_level(item);
        range("伤害", weapon_damage(base, level));
        range("法术伤害", spell_damage(base, level));
        if (base.has("atk_speed"_id))
            line("攻速 %.2f", {base.num("atk_speed"_id)});
    }
    if (base.has("armor_min"_id))
        line("护甲 %d", {std::round(item_armor(item))});
    if (base.has("block"_id))
        line("格挡 %d%%", {std::round(base.num("block"_id) * 100)});
    // True if the demon hunter would wear this weapon in his second hand, where these bonuses don't count.
    bool second = ClassDefs::id_of() == "demon"_id && item.slot == "weapon"_id && !item.two_hand;
    for (const BaseBonus& bonus : BASE_BONUSES)
        if (base.has(bonus.key) && !item.artifact)
            line(std::string(bonus.name) + " +%d%%" + (second ? "（副手不算）" : ""), {base.whole(bonus.key)});

    item.affixes.clear();
    for (const StatMod& mod : item.mods)
        item.affixes.push_back(stat_text(mod.stat, mod.value));
    if (item.q >= 3 && !item.rolls.empty() && !item.affixes.empty())
        item.affixes[0] = "附魔：" + item.affixes[0];

    int req = std::max(1, item.ilvl - REQ_SLACK);
    if (Id effect = special.id("effect"_id))
        item.affixes.push_back(effect_line(effect, item.unique_id ? unique_class(special) : effect_class(effect)));
    req = std::max({req, special.whole("req_level"_id), runeword.whole("req_level"_id)});
    if (Id effect = runeword.id("effect"_id))
        item.affixes.push_back(effect_line(effect, effect_class(effect)));
    item.req = std::min(req, REQ_CAP);

    item.sockets = int(item.socket_ids.size());
    item.socketed.clear();
    for (Id id : item.socket_ids)
        if (id)
            item.socketed.push_back(material_def(id).text("name"_id, "?"));

    item.name = _name(item, base, special, runeword);
    std::vector<std::string> sets;
    for (Id id : sets_of(item))
        sets.push_back(set(id).text("name"_id, id.text()));
    if (!sets.empty())
        item.name += "(" + text::join(sets, "/") + ")";
    item.name += text::format("(%d)", {item.ilvl});
}

// --- upgrading a unique or set piece to the hero's level

int Items::upgrade_target(const Item& item, int hero_level) {
    int to = std::min(hero_level + REQ_SLACK, Progression::MAX_LEVEL);
    return item.q >= 3 && to > item.ilvl ? to : 0;
}

void Items::upgrade_special(Item& item, int to) {
    const Dict& special = special_of(item);
    const Dict& old_base = base(item.base_id);
    Id new_id = special.flag("grid"_id) ? grid_base(special.id("base"_id), to) : item.base_id;
    const Dict& new_base = base(new_id);
    // Good armour stays good: the new value is at the same position within the range that can be rolled.
    if (new_base.has("armor_min"_id)) {
        double low = armor_value(old_base, item.ilvl, 0), high = armor_value(old_base, item.ilvl, 1);
        double t = std::clamp((item.armor_roll - low) / std::max(high - low, 0.001), 0.0, 1.0);
        item.armor_roll = int(std::round(armor_value(new_base, to, t)));
    }
    item.base_id = new_id;
    for (std::vector<AffixRoll>* rolls : {&item.rolls, &item.sub_rolls})
        for (AffixRoll& roll : *rolls) {
            const std::vector<Mod>& mods = affix(roll.id).mods;
            for (size_t i = 0; i < mods.size() && i < roll.values.size(); i++)
                if (Id unit = mods[i].unit) {
                    double ratio = Progression::unit(unit, to) / Progression::unit(unit, item.ilvl);
                    roll.values[i] = std::max(1, int(std::round(roll.values[i] * ratio)));
                }
        }
    item.ilvl = item.scale_lvl = to;
    refresh(item);
}
