#include "game/ui/screens/stat_panel.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"

#include <cmath>

namespace {

constexpr const char* COST = StatBlock::COST;

struct StatCell {
    std::string key, label;
    std::string format = "%d%%";
};
using Rows = std::vector<StatCell>;  // three per row

const Rows RESISTANCES = {{"火焰抗性", "火抗", "%d"}, {"冰冷抗性", "冰抗", "%d"}, {"闪电抗性", "电抗", "%d"}};

// clang-format off
const Rows BERSERKER = {
    {"伤害（每秒）", "伤害", "%d"}, {"攻击速度", "攻速"},          {"护甲", "护甲", "%d"},
    {"生命", "生命", "%d"},         {"格挡率", "格挡"},            {"生命偷取", "吸血"},
    {"暴击率", "暴击"},             {"暴击伤害", "暴伤"},          {"生命回复", "回血", "%d"},
    {"冷却缩减", "冷却", "-%d%%"},  {"移动速度", "移速"},          {"寻宝", "寻宝"},
    RESISTANCES[0],                 RESISTANCES[1],                RESISTANCES[2],
    {"毒素抗性", "毒抗", "%d"},     {COST, "耗怒", "-%d%%"},
};
const Rows MAGE = {
    {"法术伤害", "法伤", "%d"},     {"法术增强", "法增"},          {"施法速度", "施法"},
    {"生命", "生命", "%d"},         {"护甲", "护甲", "%d"},        {"格挡率", "格挡"},
    {"暴击率", "暴击"},             {"暴击伤害", "暴伤"},          {"生命偷取", "吸血"},
    {"法力回复%", "回蓝"},          {COST, "耗蓝", "-%d%%"},       {"冷却缩减", "冷却", "-%d%%"},
    RESISTANCES[0],                 RESISTANCES[1],                RESISTANCES[2],
    {"毒素抗性", "毒抗", "%d"},     {"移动速度", "移速"},          {"寻宝", "寻宝"},
};
const Rows RANGER = {
    {"伤害（每秒）", "伤害", "%d"}, {"攻击速度", "攻速"},          {"闪避", "闪避"},
    {"生命", "生命", "%d"},         {"护甲", "护甲", "%d"},        {"生命偷取", "吸血"},
    {"暴击率", "暴击"},             {"暴击伤害", "暴伤"},          {"生命回复", "回血", "%d"},
    {"法力回复%", "回蓝"},          {COST, "耗蓝", "-%d%%"},       {"冷却缩减", "冷却", "-%d%%"},
    RESISTANCES[0],                 RESISTANCES[1],                RESISTANCES[2],
    {"毒素抗性", "毒抗", "%d"},     {"移动速度", "移速"},          {"寻宝", "寻宝"},
};
// clang-format on
const Rows NECRO = [] {
    Rows rows = MAGE;
    rows[16] = {"召唤物伤害%", "召伤"};
    rows[17] = {"召唤物生命%", "召血"};
    return rows;
}();

const Rows& rows_of(Id cls) {
    return cls == "mage"_id                          ? MAGE
           : cls == "necro"_id                       ? NECRO
           : cls == "ranger"_id || cls == "demon"_id ? RANGER
                                                     : BERSERKER;
}

double value_of(const StatBlock::Table& table, const std::string& key) {
    for (auto& [name, value] : table)
        if (name == key)
            return value;
    return 0;
}

}  // namespace

StatPanel::StatPanel() { filter = PASS; }

void StatPanel::show_stats(const StatBlock& stats, const StatBlock::Table* change) {
    StatBlock::Table values = stats.display();
    std::vector<Cell> cells;
    for (const StatCell& row : rows_of(stats.cls)) {
        double value = value_of(values, row.key);
        int shown = int(std::lround(row.key == COST ? -value : value));
        std::string format = shown == 0 && row.format[0] == '-' ? row.format.substr(1) : row.format;
        Cell cell{row.label + " " + text::format(format, {shown}), "", UiKit::TEXT};
        if (row.key.ends_with("抗性") && value >= StatBlock::RES_CAP)
            cell.text += "满";
        if (double d = change ? value_of(*change, row.key) : 0; std::fabs(d) >= 0.5) {
            bool better = (d > 0) != (row.key == COST);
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

double StatPanel::_least_height(double) { return std::ceil(double(_cells.size()) / COLUMNS) * LINE; }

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
