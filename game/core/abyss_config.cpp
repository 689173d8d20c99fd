#include "game/core/abyss_config.h"

#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/core/abyss_rules.h"
#include "game/items/items.h"

#include <algorithm>
#include <cmath>

const std::string AbyssConfig::PATH = "data/abyss.txt";
std::vector<std::string> AbyssConfig::problems;

// clang-format off
const std::vector<Id> AbyssConfig::POWER_STATS = {
    "phys_pct",     "spell_dmg", "minion_dmg",  "proj_dmg",     "area_dmg",    "dot_dmg",    "burn_dmg",
    "crit_dmg",     "crit_chance", "atk_speed", "cast_speed",   "minion_speed", "life_pct",  "minion_life",
    "armor_pct",    "block",     "res_all",     "res_fire",     "res_cold",    "res_light",  "res_poison",
    "life_steal",   "minion_leech", "regen_pct", "cost_reduction", "cooldown", "duration",   "freeze_chance",
    "curse_area",   "curse_time", "shout_time", "move_speed",   "magic_find",  "gold_find",  "extra_drop",
};
// clang-format on

namespace {

constexpr double MULT_CAP = 1e15;

// clang-format off
const AbyssRules DEFAULTS = {
    .levels = {{0, 45}, {15, 70}},
    .life = {.steps = {{16, 20, 9}, {21, 25, 7}, {26, 30, 5}, {31, 40, 4}, {41, 60, 3}}},
    .dmg = {.steps = {{16, 20, 14}, {21, 25, 11}, {26, 30, 9}, {31, 40, 7}, {41, 60, 6}}},
    .powers = {
        {"night_lord",        "永夜之力", {{"phys_pct", 0.03},        {"spell_dmg", 0.03},     {"minion_dmg", 0.03}}},
        {"tide_lord",         "潮汐之力", {{"life_pct", 0.02},        {"minion_life", 0.03},   {"regen_pct", 0.02}}},
        {"vasily",            "风雪之力", {{"move_speed", 0.005},     {"armor_pct", 0.03},     {"cooldown", 0.003}}},
        {"fire_demon",        "火焰之力", {{"burn_dmg", 0.03},        {"area_dmg", 0.03},      {"res_fire", 0.01}}},
        {"water_lord",        "流水之力", {{"cost_reduction", 0.005}, {"duration", 0.02},      {"block", 0.005}}},
        {"ancient_berserker", "狂战之力", {{"atk_speed", 0.005},      {"crit_dmg", 0.03},      {"shout_time", 0.02}}},
        {"evil_warlock",      "邪术之力", {{"cast_speed", 0.005},     {"curse_area", 0.02},    {"curse_time", 0.02}}},
        {"ice_demon",         "寒冰之力", {{"freeze_chance", 0.005},  {"proj_dmg", 0.03},      {"res_cold", 0.01}}},
        {"plague_mage",       "瘟疫之力", {{"dot_dmg", 0.03},         {"res_poison", 0.01},    {"minion_leech", 0.002}}},
        {"fallen_king",       "王者之力", {{"life_steal", 0.002},     {"res_all", 0.005},      {"magic_find", 0.05}}},
        {"elder_eye",         "古神之力", {{"crit_chance", 0.005},    {"minion_speed", 0.005}, {"res_light", 0.01}}},
        {"shadow_demon",      "暗影之力", {{"move_speed", 0.005},     {"cooldown", 0.003},     {"life_steal", 0.002}}},
        {"brood_mother",      "母胎之力", {{"life_pct", 0.02},        {"minion_life", 0.03},   {"dot_dmg", 0.03}}},
    },
    .farm = {{1, {7, 11}}, {2, {5, 7}}, {3, {3, 5}}, {4, {2, 3}}, {5, {1, 2}}},
    .record = {7, 11},
    .chances = 5,
    .variety_n = 9,
    .variety = {100, 50, 30, 20, 10},
};
// clang-format on

struct Loaded {
    bool done = false;
    AbyssRules rules;
    std::vector<double> life, dmg;  // results of mult() by layer, calculated down to the deepest layer asked for
};
Loaded& loaded() {
    static Loaded loaded;
    return loaded;
}

const AbyssRules& rules() {
    Loaded& now = loaded();
    if (now.done)
        return now.rules;
    now = {true, DEFAULTS, {1}, {1}};
    std::string content;
    if (files::read(AbyssConfig::PATH, content))
        now.rules.read(content);
    else if (files::exists(AbyssConfig::PATH))
        AbyssRules::problem("abyss.txt 打不开，全用默认值");
    return now.rules;
}

}  // namespace

void AbyssConfig::reload() {
    loaded() = {};
    problems.clear();
}

void AbyssConfig::use_text(const std::string& text) {
    reload();
    rules();
    AbyssRules& own = loaded().rules;
    own.life = DEFAULTS.life;
    own.dmg = DEFAULTS.dmg;
    own.read(text);
}

int AbyssConfig::level(int layer) {
    const std::map<int, int>& levels = rules().levels;
    auto above = levels.lower_bound(layer);
    if (above == levels.begin())
        return above->second;
    auto below = std::prev(above);
    if (above == levels.end())
        return below->second;
    double t = double(layer - below->first) / (above->first - below->first);
    return int(std::round(below->second + double(above->second - below->second) * t));
}

double AbyssConfig::step(int layer, Id curve) {
    const AbyssRules::Curve& growth = curve == "dmg"_id ? rules().dmg : rules().life;
    if (layer <= 0 || growth.steps.empty())
        return 0;
    const AbyssRules::Step* last = &growth.steps[0];
    for (const AbyssRules::Step& step : growth.steps) {
        if (layer >= step.from && layer <= step.to)
            return step.percent;
        if (step.to > last->to)
            last = &step;
    }
    if (layer <= last->to)
        return 0;
    return last->percent + growth.grow * std::ceil(double(layer - last->to) / std::max(growth.band, 1));
}

double AbyssConfig::mult(int layer, Id curve) {
    rules();
    std::vector<double>& known = curve == "dmg"_id ? loaded().dmg : loaded().life;
    layer = std::clamp(layer, 0, 100'000);
    while (int(known.size()) <= layer)
        known.push_back(std::min(known.back() * (1 + step(int(known.size()), curve) / 100), MULT_CAP));
    return known[size_t(layer)];
}

std::vector<Id> AbyssConfig::power_kinds() {
    std::vector<Id> kinds;
    for (const BossPower& power : rules().powers)
        kinds.push_back(power.kind);
    return kinds;
}

const AbyssConfig::BossPower& AbyssConfig::power_of(Id kind) {
    static const BossPower NONE;
    for (const BossPower& power : rules().powers)
        if (power.kind == kind)
            return power;
    return NONE;
}

std::string AbyssConfig::stat_name(Id stat) { return stat == "life_pct"_id ? "生命" : Items::stat_info(stat).name; }

std::string AbyssConfig::stat_line(Id stat, double value) {
    std::string number = text::format("%.3f", {value});
    number.erase(number.find_last_not_of('0') + 1);
    if (number.ends_with('.'))
        number.pop_back();
    return stat_name(stat) + (stat == "cost_reduction"_id ? " -" : " +") + number + "%";
}

AbyssConfig::Range AbyssConfig::record_range() { return rules().record; }
AbyssConfig::Range AbyssConfig::farm_range(int gap) {
    auto found = rules().farm.find(gap);
    return found == rules().farm.end() ? Range{} : found->second;
}
int AbyssConfig::farm_gaps() { return rules().farm.empty() ? 0 : rules().farm.rbegin()->first; }
int AbyssConfig::chances() { return rules().chances; }
int AbyssConfig::variety_n() { return rules().variety_n; }
double AbyssConfig::variety_mult(int times) {
    const std::vector<double>& table = rules().variety;
    if (table.empty())
        return 1;
    return std::clamp(table[size_t(std::clamp(times, 0, int(table.size()) - 1))] / 100, 0.0, 1.0);
}
std::vector<double> AbyssConfig::variety_table() { return rules().variety; }

std::string AbyssConfig::pts(double points) {
    std::string number = text::format("%.1f", {points});
    return number.ends_with(".0") ? number.substr(0, number.size() - 2) : number;
}

int AbyssConfig::roll(Range range) { return range.high > 0 ? Random::shared().whole(range.low, range.high) : 0; }
