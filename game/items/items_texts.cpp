#include "engine/values/text.h"
#include "game/core/stat_block.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/artifact.h"
#include "game/items/item_tables.h"

#include <cmath>

namespace {

const StatInfo* find_stat(Id stat) {
    static const std::unordered_map<Id, const StatInfo*> index = [] {
        std::unordered_map<Id, const StatInfo*> result;
        for (auto& [id, info] : Items::stats())
            result[id] = &info;
        return result;
    }();
    auto found = index.find(stat);
    return found == index.end() ? nullptr : found->second;
}

}  // namespace

const std::vector<std::pair<Id, StatInfo>>& Items::stats() {
    // clang-format off
    static const std::vector<std::pair<Id, StatInfo>> STATS = {
        {"phys_flat",       {"物理伤害", "+%d 物理伤害", "hit"}},
        {"phys_pct",        {"增强伤害", "+%d%% 增强伤害"}},
        {"fire_dmg",        {"火焰伤害", "+%d 火焰伤害", "hit"}},
        {"cold_dmg",        {"冰冷伤害", "+%d 冰冷伤害", "hit"}},
        {"light_dmg",       {"闪电伤害", "+%d 闪电伤害", "hit"}},
        {"poison_dmg",      {"毒素伤害", "+%d 毒素伤害（3 秒）", "hit"}},
        {"armor_flat",      {"护甲", "+%d 护甲", "armor"}},
        {"armor_pct",       {"增强防御", "+%d%% 增强防御"}},
        {"life_max",        {"生命", "+%d 生命", "life"}},
        {"resource_max",    {"怒气上限", "+%d 怒气上限", {}, true}},
        {"all_skills",      {"全部技能", "所有技能效果 +%d 级"}},
        {"atk_speed",       {"攻击速度", "+%d%% 攻击速度"}},
        {"crit_chance",     {"暴击率", "+%d%% 暴击率"}},
        {"crit_dmg",        {"暴击伤害", "+%d%% 暴击伤害"}},
        {"life_steal",      {"生命偷取", "%d%% 生命偷取"}},
        {"resource_on_hit", {"击中获得怒气", "击中获得 %d 怒气", {}, true}},
        {"life_regen",      {"生命回复", "+%d 生命回复", "life"}},
        {"resource_regen",  {"怒气回复", "+%d 怒气回复", {}, true}},
        {"cost_reduction",  {"怒气消耗", "技能怒气消耗 -%d%%", {}, true}},
        {"res_fire",        {"火焰抗性", "+%d%% 火焰抗性"}},
        {"res_cold",        {"冰冷抗性", "+%d%% 冰冷抗性"}},
        {"res_light",       {"闪电抗性", "+%d%% 闪电抗性"}},
        {"res_poison",      {"毒素抗性", "+%d%% 毒素抗性"}},
        {"res_all",         {"全抗性", "+%d%% 全抗性"}},
        {"block",           {"格挡率", "+%d%% 格挡率"}},
        {"move_speed",      {"移动速度", "+%d%% 移动速度"}},
        {"magic_find",      {"寻宝", "+%d%% 寻宝"}},
        {"gold_find",       {"金币获取", "+%d%% 金币获取"}},
        {"extra_drop",      {"额外掉落", "击杀时 %d%% 几率额外掉落"}},
        {"cooldown",        {"冷却缩减", "冷却缩减 %d%%"}},
        {"skill_area",      {"技能范围", "技能范围 +%d%%"}},
        {"spell_dmg",       {"法术增强", "+%d%% 法术增强"}},
        {"spell_flat",      {"法术伤害", "+%d 法术伤害", "hit"}},
        {"proj_dmg",        {"投射伤害", "+%d%% 投射技能伤害"}},
        {"extra_proj",      {"多射一发", "投射技能多射 %d 发"}},
        {"proj_pierce",     {"穿透", "投射技能多穿透 %d 个敌人"}},
        {"area_dmg",        {"范围伤害", "+%d%% 范围技能伤害"}},
        {"duration",        {"持续时间", "+%d%% 持续、地面、召唤技能的时间"}},
        {"dot_dmg",         {"持续伤害", "+%d%% 持续、地面、召唤技能的伤害"}},
        {"cast_speed",      {"施法速度", "+%d%% 施法速度"}},
        {"burn_dmg",        {"燃烧伤害", "+%d%% 燃烧伤害"}},
        {"freeze_chance",   {"冻住几率", "+%d%% 冻住几率"}},
        {"shock_jumps",     {"感电导电", "感电的敌人多导 %d 个"}},
        {"regen_pct",       {"法力回复", "+%d%% 法力回复"}},
        {"minion_life",     {"召唤物生命", "+%d%% 召唤物生命"}},
        {"minion_dmg",      {"召唤物伤害", "+%d%% 召唤物伤害"}},
        {"minion_speed",    {"召唤物攻击速度", "+%d%% 召唤物攻击速度"}},
        {"minion_leech",    {"召唤物吸血", "召唤物打中回 %d%% 伤害的生命"}},
        {"minion_count",    {"召唤数量", "骷髅战士、骷髅弓手上限各 +%d"}},
        {"curse_area",      {"诅咒范围", "+%d%% 诅咒范围"}},
        {"curse_time",      {"诅咒时间", "+%d%% 诅咒时间"}},
        {"shout_time",      {"战吼时间", "+%d%% 战吼时间"}},
        {"dodge",           {"闪避", "+%d%% 闪避"}},
        {"blink_recharge",  {"虚空步充能", "虚空步充得快 %d%%"}},
        {"immolate_dmg",    {"献祭伤害", "+%d%% 献祭、火路伤害"}},
        {"scar_dmg",        {"残痕伤害", "+%d%% 残痕伤害"}},
        {"scatter_dmg",     {"散射伤害", "+%d%% 散射伤害"}},
        {"hard_charge",     {"硬箭蓄力", "硬箭蓄满快 %d%%"}},
        {"trap_slow",       {"法阵减速", "陷阱法阵减速 +%d%%"}},
        {"precise_dmg",     {"精准射击伤害", "+%d%% 精准射击伤害"}},
    };
    // clang-format on
    return STATS;
}

StatInfo Items::stat_info(Id stat) {
    if (const StatInfo* known = find_stat(stat)) {
        StatInfo info = *known;
        if (info.resource) {
            const std::string& own = ClassDefs::resource_name();
            info.name = text::replace(info.name, "怒气", own);
            info.format = text::replace(info.format, "怒气", own);
        }
        return info;
    }
    if (stat.text().starts_with("skill_")) {
        Id skill = stat.text().substr(6);
        if (SkillDefs::exists(skill)) {
            std::string name = SkillDefs::display_name(skill);
            return {name, name + "效果 +%d 级"};
        }
    }
    return {stat.text(), stat.text() + " %d"};
}

std::string Items::stat_text(Id stat, double value) {
    const StatInfo* known = find_stat(stat);
    double whole = std::round(value);
    return known && !known->resource ? text::format(known->format, {whole})
                                     : text::format(stat_info(stat).format, {whole});
}

std::string Items::roll_text(const AffixRoll& roll) {
    const std::vector<Mod>& mods = affix(roll.id).mods;
    std::vector<std::string> parts;
    for (size_t i = 0; i < mods.size() && i < roll.values.size(); i++)
        parts.push_back(stat_text(mods[i].stat, roll.values[i]));
    return text::join(parts, "，");
}

Id Items::headline(const Item& item) {
    bool casts = ClassDefs::casts();
    if (casts && item.slot == "weapon"_id)
        return "spell"_id;
    if (casts && base(item.base_id).list("tags"_id).has("caster"_id))
        return "spell_dmg"_id;
    for (Id slot : {"weapon"_id, "gloves"_id, "ring"_id, "amulet"_id})
        if (item.slot == slot)
            return casts ? "spell_dmg"_id : "dps"_id;
    return "armor"_id;
}

std::string Items::_name(const Item& item, const Dict& base, const Dict& special, const Dict& runeword) {
    if (item.artifact)
        return Artifact::NAME;
    std::string kind = base.text("name"_id, "?");
    if (!runeword.empty())
        return text::format("%s（%s）", {runeword.text("name"_id), kind});
    if (!special.empty())
        return special.text("name"_id);
    if (item.q == 1) {
        std::string before, after;
        for (const AffixRoll& roll : item.rolls) {
            const Affix& rolled = affix(roll.id);
            (rolled.prefix ? before : after) = rolled.name;
        }
        return before + kind + after;
    }
    if (item.q == 2) {
        Dict names = table("rare_names"_id).dict();
        List first = names.list("first"_id), second = names.dict("second"_id).list(base.id("slot"_id));
        int seed = item.name_seed, count = std::max(first.size(), 1);
        return first.get(seed % count).text() +
               (second.empty() ? "之物" : second.get(seed / count % second.size()).text());
    }
    return kind;
}

// --- runewords

std::string Items::runeword_where(const Dict& runeword) {
    Id first = runeword.list("tags"_id).get(0).id();
    if (first == "shield"_id)
        return "shield";
    return first == "helm"_id || first == "armor"_id ? "armor" : "weapon";
}

std::vector<std::string> Items::runeword_lines(const Dict& runeword, int ilvl) {
    std::vector<StatMod> sums;
    auto add = [&](const Dict& entry) {
        if (entry.empty())
            return;
        Id stat = entry.id("stat"_id);
        double value = fixed_value(entry, entry.num("value"_id), ilvl);
        for (StatMod& sum : sums)
            if (sum.stat == stat) {
                sum.value += value;
                return;
            }
        sums.push_back({stat, value});
    };
    for (const Value& own : runeword.list("mods"_id))
        add(own.dict());
    Id where = runeword_where(runeword);
    for (const Value& rune : runeword.list("runes"_id))
        add(material_def(rune.id()).dict(where));
    std::vector<std::string> lines;
    Id cls = ClassDefs::id_of();
    for (const StatMod& sum : sums)
        lines.push_back(
            stat_text(sum.stat, sum.value) +
            (StatBlock::uses(cls, sum.stat) ? "" : text::format("（%s用不上）", {ClassDefs::display_name(cls)})));
    if (Id effect = runeword.id("effect"_id))
        lines.push_back(effect_line(effect, effect_class(effect)));
    return lines;
}

std::string Items::runeword_recipe(const Dict& runeword) {
    std::vector<std::string> names;
    for (const Value& rune : runeword.list("runes"_id))
        names.push_back(by_id("runes"_id, rune.id()).text("name"_id, rune.text()));
    return text::join(names, " + ");
}
