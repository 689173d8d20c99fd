#pragma once
#include "engine/controls/control.h"
#include "game/bodies/status_entry.h"

#include <string>
#include <vector>

class Actor;

// Name and life of the boss one fights, and what works on it; each mark darkens like a clock while
// it runs out.
class BossBar : public Control {
public:
    static constexpr double W = 240, H = 8;        // px
    static constexpr double ICON = 16, ICON_GAP = 3, ICON_Y = 28;

    BossBar();
    std::string boss_name;
    double icons_from = 0;                         // px: to the left of it stand the hero's own
    Ref<Actor> boss;
    void set_width(double width);

    static std::vector<Vec2> sweep(Rect square, double share);      // that share of it, clockwise from twelve

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Span {                                  // of one status
        Id key;
        double total, last;                        // s
    };
    void _frame(double delta) override;
    void _draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list);
    double _total(const StatusEntry& entry, std::vector<Span>& now) const;
    std::vector<Span> _spans;
};
