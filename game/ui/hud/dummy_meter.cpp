#include "game/ui/hud/dummy_meter.h"

#include "engine/values/text.h"
#include "game/combat/combat.h"

namespace {
constexpr Color COL_HEAD{0.95, 0.82, 0.55}, COL_TEXT{0.92, 0.9, 0.86}, COL_DIM{0.7, 0.68, 0.64};
constexpr Color COL_BAR{0.78, 0.3, 0.2}, COL_BAR_BG{1, 1, 1, 0.08}, METER_EDGE{0.75, 0.6, 0.35, 0.5};
constexpr double NAME_W = 74, BAR_W = 56, FONT = 10;
const char* const OTHERS = "其他";
}  // namespace

DummyMeter::DummyMeter() {
    filter = IGNORE;
    hide();
}

std::string DummyMeter::num(double value) {
    if (value < 1e4)
        return text::format("%d", {std::round(value)});
    return value < 1e8 ? text::format("%.1f万", {value / 1e4}) : text::format("%.2f亿", {value / 1e8});
}

void DummyMeter::_frame(double delta) {
    _wait -= delta;
    if (_wait <= 0) {
        _wait = EVERY;
        _update();
    }
}

void DummyMeter::_update() {
    const TrainingDummy* dummy = TrainingDummy::current;
    const Actor* hero = Combat::player;
    set_visible(dummy && hero && dummy->total > 0 && !hero->dead &&
                hero->global_position().distance_to(dummy->global_position()) <= NEAR);
    if (!visible())
        return;
    _rows = dummy->breakdown();
    if (_rows.size() > MAX_ROWS) {  // the last row sums up the remaining shares
        std::vector<DamageShareRow> first;
        DamageShareRow rest{OTHERS};
        for (DamageShareRow& row : _rows)
            if (row.name != OTHERS && first.size() + 1 < MAX_ROWS)
                first.push_back(std::move(row));
            else
                rest.dmg += row.dmg;
        rest.pct = rest.dmg / std::max(dummy->total, 0.001);
        first.push_back(rest);
        _rows = std::move(first);
    }
    _idle = !dummy->is_measuring();
    _head = text::format("木桩 · %.1f 秒 · 每秒 %s", {dummy->seconds(), num(dummy->dps())});
    set_size({width, HEAD + ROW * (_rows.size() + _idle) + 4});
    queue_redraw();
}

void DummyMeter::_draw(Canvas& canvas) {
    Rect all{Vec2(), size()};
    Color edge(BLACK, 0.8);
    canvas.rect(all, Color(BLACK, 0.55));
    canvas.frame(all, METER_EDGE);
    canvas.text({6, 12}, _head, FONT, COL_HEAD, 1, edge);
    double y = HEAD;
    for (const DamageShareRow& row : _rows) {
        canvas.text({6, y + 9}, Font::fit(row.name, FONT, NAME_W - 4), FONT, COL_TEXT, 1, edge);
        canvas.rect({6 + NAME_W, y + 3, BAR_W, 6}, COL_BAR_BG);
        canvas.rect({6 + NAME_W, y + 3, std::round(BAR_W * std::clamp(row.pct, 0.0, 1.0)), 6}, COL_BAR);
        canvas.text({10 + NAME_W + BAR_W, y + 9}, text::format("%d%%", {std::round(row.pct * 100)}), FONT, COL_TEXT, 1,
                    edge);
        canvas.text({0, y + 9}, size().x - 6, Align::RIGHT, num(row.dmg), FONT, COL_DIM, 1, edge);
        y += ROW;
    }
    if (_idle)
        canvas.text({6, y + 9}, "停手了 · 再打就重新算", FONT, COL_DIM, 1, edge);
}
