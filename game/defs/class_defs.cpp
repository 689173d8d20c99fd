#include "game/defs/class_defs.h"

#include "game/defs/quest_defs.h"

#include <algorithm>

const Id ClassDefs::DEFAULT = "berserker";

namespace {

const ClassRecord::Resource RAGE = {.name = "怒气",
                                    .color = {0.95, 0.5, 0.12},
                                    .base = 100,
                                    .per_level = 0,
                                    .decay = 10,
                                    .decay_delay = 8,
                                    .pct = false,
                                    .start = 0};

ClassRecord::Resource mana(Color color, double regen) { return {.name = "法力", .color = color, .regen = regen}; }

const Color BLUE{0.25, 0.45, 1};

}  // namespace

const std::vector<ClassRecord> ClassDefs::LIST = {
    {.id = "berserker",
     .name = "狂战士",
     .tag = "近战 · 怒气",
     .resource = RAGE,
     .weapons = {"sword", "axe", "mace"},
     .starter = {{"weapon", "sword_1"}, {"offhand", "buckler_1"}},
     .first_names = "霜雪寒裂断铁狼北朔苍",
     .last_names = "牙鬃吼斧爪岩魂风刃骨",
     .poses = {{"windup", {-12, -10}, {-1, 0}},
               {"strike", {3, 1}, {1, 1}},
               {"crouch", {2, 3}, {0, 3}},
               {"roar", {-3, 1}},
               {"hurt", {0, -5}, {-1, 0}},
               {"throw", {5, -7}, {1, 0}},
               {"pull", {-5, -1}, {-1, 0}},
               {"raise", {-11, -17}, {0, -1}},
               {"chop", {3, 5}, {1, 2}},
               {"howl", {1, -15}, {0, -1}},
               {"shout", {3, -2}, {0, 2}},
               {"stoop", {1, 6}, {2, 3}},
               {"backhand", {-12, -1}, {5, -1}}}},
    {.id = "mage",
     .name = "元素法师",
     .tag = "远程 · 法力",
     .resource = mana(BLUE, 0.09),
     .weapons = {"staff", "wand", "orb"},
     .starter = {{"weapon", "wand_1"}, {"offhand", "orb_1"}},
     .first_names = "星青灰墨白云霁玄烛岚",
     .last_names = "落砚烬羽塔渊焰霜弦笺",
     .poses = {{"hurt", {0, -5}, {-1, 0}},
               {"raise", {2, -15}, {0, -1}},
               {"cast", {4, -3}, {1, 0}},
               {"channel", {4, -2}, {1, 0}}},
     .casts = true,
     .spell_mult = 1.3,
     .walk = WalkStyle{.lean = 0, .sway = 0, .feet = 1, .hat_px = 1, .feet_rows = 2, .hat_row = 26}},
    {.id = "necro",
     .name = "死灵法师",
     .tag = "召唤 · 法力",
     .resource = mana(BLUE, 0.1),
     .weapons = {"wand", "skull"},
     .starter = {{"weapon", "wand_1"}, {"offhand", "skull_1"}},
     .first_names = "夜骨寂墓残幽冥枯暮孤",
     .last_names = "巡语灯青烛渡碑鸦守眠",
     .poses = {{"hurt", {0, -5}, {-1, 0}},
               {"raise", {2, -15}, {0, -1}},
               {"cast", {4, -3}, {1, 0}},
               {"summon", {2, 5}, {1, 2}}},
     .casts = true},
    {.id = "demon",
     .name = "恶魔猎手",
     .tag = "近战 · 闪现",
     .resource = mana({0.35, 0.85, 0.3}, 0.03),
     .first_names = "影烬夜厄孽裂无残绝幽",
     .last_names = "刃瞳痕牙角焰锋罪息魇",
     .poses = {{"windup", {-12, -10}, {-1, 0}},
               {"strike", {3, 1}, {1, 1}},
               {"hurt", {0, -5}, {-1, 0}},
               {"raise", {2, -15}, {0, -1}},
               {"dash", {-12, -1}, {2, 2}}}},
    {.id = "ranger",
     .name = "游侠",
     .tag = "远程 · 弓",
     .resource = mana({0.3, 0.65, 0.95}, 0.03),
     .weapons = {"bow"},
     .both_hands = true,
     .starter = {{"weapon", "bow_1"}},
     .first_names = "青岚霜林疏晚清云溪苇",
     .last_names = "羽弦雁影叶鸢汀雀棠芷",
     .poses = {{"windup", {2, -7}},
               {"strike", {2, -7}},
               {"hurt", {0, -5}, {-1, 0}},
               {"raise", {2, -15}, {0, -1}},
               {"dash", {-12, -1}, {2, 2}}}},
};

const std::vector<Id>& ClassDefs::ids() {
    static const std::vector<Id> ids = [] {
        std::vector<Id> result;
        for (const ClassRecord& row : LIST)
            result.push_back(row.id);
        return result;
    }();
    return ids;
}
bool ClassDefs::has(Id cls) { return std::find(ids().begin(), ids().end(), cls) != ids().end(); }
Id ClassDefs::id_of(const Dict& hero) {
    Id cls = hero.id("class"_id);
    return has(cls) ? cls : DEFAULT;
}

const ClassRecord& ClassDefs::def(Id cls) {
    Id wanted = has(cls) ? cls : id_of();
    return *std::find_if(LIST.begin(), LIST.end(), [&](const ClassRecord& row) { return row.id == wanted; });
}

std::string ClassRecord::blurb() const { return QuestDefs::HEROES().dict(id).text("blurb"); }
std::string ClassRecord::story() const { return QuestDefs::HEROES().dict(id).text("story"); }
std::string ClassRecord::skills_hint() const { return QuestDefs::HEROES().dict(id).text("skills_hint"); }
std::vector<ClassRecord::Line> ClassRecord::intro() const {
    std::vector<Line> lines;
    for (const Value& line : QuestDefs::HEROES().dict(id).list("intro"))
        lines.push_back({line.list().get(0).text(), line.list().get(1).text()});
    return lines;
}
