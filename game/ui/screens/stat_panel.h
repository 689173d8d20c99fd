#pragma once
#include "game/core/stat_block.h"
#include "game/ui/ui_kit.h"

// Shows the stats that matter to the hero's class, three in a row. While an item is compared, also shows by how much
// it would change each stat.
class StatPanel : public Control {
public:
    StatPanel();
    void show_stats(const StatBlock& stats, const StatBlock::Table* change = nullptr);

protected:
    void _draw(Canvas& canvas) override;
    double _content_height(double width) override;

private:
    static constexpr int COLUMNS = 3;
    static constexpr double LINE = 12.5, SIZE = 9.5;  // height of a line and font size, px
    struct Cell {
        std::string text, change;
        Color color;  // of `change`
        bool operator==(const Cell&) const = default;
    };
    std::vector<Cell> _cells;
};
