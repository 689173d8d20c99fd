#include "tools/ship/ship.h"

#include <cstring>

namespace {

constexpr int MANY = 99;

// Which marks must exist, in which zone, and how many of them.
struct Rule {
    char mark;
    const char* zone;
    int least, most;
    const char* what;
};
const Rule RULES[] = {
    {'@', "海蚀洞", 1, 1, "the hero's boat"},
    {'R', "海蚀洞", 1, 1, "the rope that holds the gangway"},
    {'B', "海蚀洞", 1, 1, "the start of the escape"},
    {'s', "海蚀洞", 3, MANY, "skeletons on the way out"},
    {'P', "海蚀洞", 5, MANY, "the reef that breaks"},
    {'G', "海蚀洞", 1, 1, "the captain's soul"},
    {'Q', "海蚀洞", 4, MANY, "soul lanterns"},
    {'W', "上甲板", 1, 1, "the capstan"},
    {'K', "上甲板", 1, 1, "the cage"},
    {'D', "上甲板", 1, 1, "the captain's door"},
    {'N', "炮甲板", 3, MANY, "guns that fire"},
    {'n', "炮甲板", 1, 1, "the gun before the boarded hatch"},
    {'F', "炮甲板", 1, 1, "the keg for it"},
    {'r', "炮甲板", 1, MANY, "planks through which one falls"},
    {'v', "船员舱", 1, 1, "where one lands"},
    {'p', "船员舱", 3, 3, "pages of the log"},
    {'k', "船员舱", 1, 1, "the cook's pot"},
    {'C', "货舱", 1, 1, "the temple's chest"},
    {'$', "货舱", 1, 1, "the coin under water"},
    {'x', "货舱", 1, MANY, "planks over deep water"},
    {'T', "货舱", 1, MANY, "cargo that falls"},
    {'M', "货舱", 1, MANY, "chests that bite"},
    {'U', "底舱", 1, 1, "the pump"},
};

struct Ladder {
    char mark;
    const char *upper, *lower;
};
const Ladder LADDERS[] = {
    {'1', "海蚀洞", "上甲板"}, {'2', "上甲板", "炮甲板"}, {'3', "炮甲板", "船员舱"},
    {'5', "船员舱", "底舱"},   {'6', "炮甲板", "货舱"},
};
constexpr const char* ELSEWHERE = "Lgdmwe12356";  // marks that several zones have, or that have rules of their own

}  // namespace

void check_marks(Ship& ship) {
    const CurseMap& map = *ship.map;
    Cells dressed;  // marks on which a prop stands
    for (const MapMarker& marker : map.grid->markers)
        if (marker.type == "Prop")
            dressed.insert(marker.cell);
    for (const auto& [mark, cells] : map.marks) {
        const char* name = "";
        for (const Rule& rule : RULES)
            if (rule.mark == mark)
                name = rule.zone;
        for (Cell cell : cells) {
            ship.expect(*name || std::strchr(ELSEWHERE, mark) || dressed.contains(cell), cell,
                        std::string("unknown mark '") + mark + "'; tools/ship/marks.cpp lists the marks");
            ship.expect(!*name || ship.in(cell, name), cell, std::string("'") + mark + "' must be in the zone " + name);
        }
    }
    for (const Rule& rule : RULES) {
        int count = int(map.all(rule.mark).size());
        ship.expect(count >= rule.least && count <= rule.most, map.first(rule.mark),
                    std::string("'") + rule.mark + "' (" + rule.what + ") occurs " + std::to_string(count) +
                        " times, but must occur " + std::to_string(rule.least) + " to " + std::to_string(rule.most) +
                        " times");
    }
    for (const Ladder& ladder : LADDERS) {
        const std::vector<Cell>& ends = map.all(ladder.mark);
        bool well = ends.size() == 2;
        if (well) {
            auto [upper, lower] = std::minmax(ends[0], ends[1]);
            well = ship.in(upper, ladder.upper) && ship.in(lower, ladder.lower) && upper.y < lower.y;
        }
        ship.expect(well, map.first(ladder.mark),
                    std::string("ladder ") + ladder.mark + " must lead from " + ladder.upper + " down to " +
                        ladder.lower);
        // Decks lie above one another, so both ends of a ladder must be in the same column.
        ship.expect(!well || ladder.mark == '1' || ends[0].x == ends[1].x, map.first(ladder.mark),
                    std::string("both ends of ladder ") + ladder.mark + " must be in the same column");
    }
}
