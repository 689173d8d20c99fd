#include "game/ui/screens/stat_panel.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"

#include <cmath>

namespace {

struct StatCell {
    Id row;
    std::string label;
    std::string format = "%d%%";
};
using Rows = std::vector<StatCell>;  // three per row

const Rows RESISTANCES = {{"res_fire", "火抗", "%d"}, {"res_cold", "冰抗", "%d"}, {"res_light", "电抗", "%d"}};

// clang-format off
const Rows BERSERKER = {
    {"dps", "伤害", "%d"},          {"atk_speed", "攻速"},          {"armor", "护甲", "%d"},
    {"life", "生命", "%d"},         {"block", "格挡"},              {"life_steal", "吸血"},
    {"crit", "暴击"},               {"crit_dmg", "暴伤"},           {"life_regen", "回血", "%d"},
    {"cooldown", "冷却", "-%d%%"},  {"move_speed", "移速"},         {"magic_find", "寻宝"},
    RESISTANCES[0],                 RESISTANCES[1],                 RESISTANCES[2],
    {"res_poison", "毒抗", "%d"},   {"cost", "耗怒", "-%d%%"},
};
const Rows MAGE = {
    {"spell", "法伤", "%d"},        {"spell_dmg", "法增"},          {"cast_speed", "施法"},
    {"life", "生命", "%d"},         {"armor", "护甲", "%d"},        {"block", "格挡"},
    {"crit", "暴击"},               {"crit_dmg", "暴伤"},           {"life_steal", "吸血"},
    {"regen_pct", "回蓝"},          {"cost", "耗蓝", "-%d%%"},      {"cooldown", "冷却", "-%d%%"},
    RESISTANCES[0],                 RESISTANCES[1],                 RESISTANCES[2],
    {"res_poison", "毒抗", "%d"},   {"move_speed", "移速"},         {"magic_find", "寻宝"},
};
const Rows RANGER = {
    {"dps", "伤害", "%d"},          {"atk_speed", "攻速"},          {"dodge", "闪避"},
    {"life", "生命", "%d"},         {"armor", "护甲", "%d"},        {"life_steal", "吸血"},
    {"crit", "暴击"},               {"crit_dmg", "暴伤"},           {"life_regen", "回血", "%d"},
    {"regen_pct", "回蓝"},          {"cost", "耗蓝", "-%d%%"},      {"cooldown", "冷却", "-%d%%"},
    RESISTANCES[0],                 RESISTANCES[1],                 RESISTANCES[2],
    {"res_poison", "毒抗", "%d"},   {"move_speed", "移速"},         {"magic_find", "寻宝"},
};
// clang-format on
const Rows NECRO = [] {
    Rows rows = MAGE;
    rows[16] = {"minion_dmg", "召伤"};
    rows[17] = {"minion_life", "召血"};
    return rows;
}();

const Rows& rows_of(Id cls) {
    if (cls == "mage"_id)
        return MAGE;
    if (cls == "necro"_id)
        return NECRO;
    return cls == "ranger"_id || cls == "demon"_id ? RANGER : BERSERKER;
}

double value_of(const StatBlock::Table& table, Id row) {
    for (auto& [id, value] : table)
        if (id == row)
            return value;
    return 0;
}

}  // namespace

StatPanel::StatPanel() { filter = PASS; }

void StatPanel::show_stats(const StatBlock& stats, const StatBlock::Table* change) {
    StatBlock::Table values = stats.display();
    std::vector<Cell> cells;
    for (const StatCell& stat : rows_of(stats.cls)) {
        double value = value_of(values, stat.row);
        bool lower_is_better = StatBlock::row(stat.row).lower_is_better;
        int shown = int(std::lround(lower_is_better ? -value : value));
        std::string format = shown == 0 && stat.format[0] == '-' ? stat.format.substr(1) : stat.format;
        Cell cell{stat.label + " " + text::format(format, {shown}), "", UiKit::TEXT};
        if (stat.row.text().starts_with("res_") && value >= StatBlock::RES_CAP)
            cell.text += "满";
        if (double d = change ? value_of(*change, stat.row) : 0; std::fabs(d) >= 0.5) {
            bool better = (d > 0) != lower_is_better;
            cell.change = (better ? "↑" : "↓") + std::to_string(std::lround(std::fabs(d)));
            cell.color = better ? UiKit::UP : UiKit::DOWN;
        }
        cells.push_back(std::move(cell));
    }
    if (cells == _cells)
        return;
    if (cells.size() != _cells.size())
        queue_layout();
    _cells = std::move(cells);
    queue_redraw();
}

double StatPanel::_content_height(double) { return std::ceil(double(_cells.size()) / COLUMNS) * LINE; }

void StatPanel::_draw(Canvas& canvas) {
    double width = size().x / COLUMNS;
    for (size_t i = 0; i < _cells.size(); i++) {
        const Cell& cell = _cells[i];
        Vec2 at(float(width * double(i % COLUMNS)), float(LINE * double(i / COLUMNS) + Font::ascent(SIZE)));
        double whole = Font::width(cell.text + cell.change, SIZE);
        double fitted = SIZE * std::min(1.0, (width - 2) / whole);
        canvas.text(at, cell.text, fitted, UiKit::TEXT);
        if (!cell.change.empty())
            canvas.text(at + Vec2(Font::width(cell.text, fitted), 0), cell.change, fitted, cell.color);
    }
}
