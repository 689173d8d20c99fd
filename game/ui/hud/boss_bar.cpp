#include "game/ui/hud/boss_bar.h"

#include "game/actors/monsters/monster.h"
#include "game/fx/prim_draw.h"
#include "game/ui/hud/monster_labels.h"
#include "game/ui/ui_kit.h"

namespace {
constexpr Color LIFE{0.72, 0.1, 0.08}, LIFE_EDGE{1, 0.4, 0.3, 0.6};
// Colours of the life bar while nothing can hurt the boss.
constexpr Color UNHARMED{0.36, 0.4, 0.48}, UNHARMED_EDGE{0.75, 0.82, 0.95, 0.6};
constexpr Color SWEEP{0.02, 0.01, 0.01, 0.66}, ICON_EDGE{1.0, 0.55, 0.25};
// s; if the remaining time of a status effect rises by more than this, the effect has been renewed.
constexpr double RENEWED = 0.05;
constexpr double BAR_Y = 15;
}  // namespace

BossBar::BossBar() {
    filter = IGNORE;
    set_width(W);
}

void BossBar::set_width(double width) {
    set_size({width, 46});
    queue_redraw();
}

void BossBar::_frame(double) {
    if (visible())
        queue_redraw();
}

void BossBar::_draw(Canvas& canvas) {
    double width = size().x;
    std::string high = MonsterLabels::high_text(boss), name = boss_name + high;
    double plate = std::round(Font::width(name, 12) + 28);
    UiKit::nine_cached("plate", 6).draw(canvas, {std::round((width - plate) / 2), -3, plate, 16});
    canvas.text({0, 11}, width, Align::CENTER, name, 12,
                high.empty() ? Color(0.95, 0.8, 0.55) : MonsterLabels::COL_HIGH, 1, Color(BLACK, 0.85));

    Rect bar{0, BAR_Y, width, H};
    double ratio = boss ? std::clamp(boss->life / boss->max_life, 0.0, 1.0) : 1;
    canvas.rect(bar.grow(1), Color(BLACK, 0.75));
    canvas.rect(bar, {0.16, 0.08, 0.07, 0.9});
    bool unharmed = boss && !boss->dead && (boss->invulnerable || !boss->targetable());
    canvas.rect({0, BAR_Y, width * ratio, H}, unharmed ? UNHARMED : LIFE);
    canvas.rect({0, BAR_Y, width * ratio, 2}, unharmed ? UNHARMED_EDGE : LIFE_EDGE);
    UiKit::frame_box().draw(canvas, bar.grow(2));

    auto* monster = dynamic_cast<Monster*>(boss.get());
    _draw_statuses(canvas, monster && !monster->dead ? monster->status_list() : std::vector<StatusEntry>());
}

// Returns the full duration of a status effect: the remaining time when it began or was renewed.
double BossBar::_full_duration(const StatusEntry& entry, std::vector<Span>& now) const {
    auto known = std::find_if(_spans.begin(), _spans.end(), [&](auto& span) { return span.key == entry.key; });
    bool begins = known == _spans.end() || entry.left > known->last + RENEWED;
    now.push_back({entry.key, begins ? std::max(entry.left, 0.01) : known->total, entry.left});
    return now.back().total;
}

void BossBar::_draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list) {
    std::vector<Span> now;
    double row = list.size() * (ICON + ICON_GAP) - ICON_GAP,
           x = std::round(std::max((size().x - row) / 2, icons_min_x));
    for (const StatusEntry& entry : list) {
        Rect icon{x, ICON_Y, ICON, ICON};
        canvas.rect(icon.grow(1), Color(BLACK, 0.8));
        if (entry.icon) {
            canvas.texture(entry.icon, icon);
        } else {
            canvas.rect(icon, Color(entry.color, 0.95));
            canvas.text({x, ICON_Y + 12.5}, ICON, Align::CENTER, entry.letter, 11, WHITE, 1, Color(BLACK, 0.85));
        }
        double gone = std::clamp(1 - entry.left / _full_duration(entry, now), 0.0, 1.0);
        if (gone > 0.001)
            PrimDraw::fill(canvas, sweep(icon, gone), SWEEP);
        canvas.frame(icon, ICON_EDGE);
        if (entry.count > 1)
            canvas.text({x, ICON_Y + ICON + 3}, 18, Align::RIGHT, std::to_string(entry.count), 9, {1, 0.85, 0.5}, 1,
                        Color(BLACK, 0.85));
        x += ICON + ICON_GAP;
    }
    _spans = std::move(now);
}

std::vector<Vec2> BossBar::sweep(Rect square, double share) {
    share = std::clamp(share, 0.0, 1.0);
    Vec2 c = square.center(), half = square.size * 0.5;
    std::vector<Vec2> shape{c, c - Vec2(0, half.y)};
    constexpr Vec2 CORNERS[] = {{1, -1}, {1, 1}, {-1, 1}, {-1, -1}};
    for (int i = 0; i < 4; i++)
        if (share > 0.125 + 0.25 * i)
            shape.push_back(c + half * CORNERS[i]);
    Vec2 dir{std::sin(TAU * share), -std::cos(TAU * share)}, away = dir.abs();
    shape.push_back(c + dir * std::min(half.x / std::max(away.x, 1e-4f), half.y / std::max(away.y, 1e-4f)));
    return shape;
}
