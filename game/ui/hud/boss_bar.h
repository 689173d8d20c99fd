#pragma once
#include "engine/controls/control.h"
#include "game/bodies/status_entry.h"

#include <string>
#include <vector>

class Actor;

// Shows the boss's name, its life and its status effects. The icon of a status effect darkens
// clockwise as its time runs out.
class BossBar : public Control {
public:
    static constexpr double W = 240, H = 8;  // px
    static constexpr double ICON = 16, ICON_GAP = 3, ICON_Y = 28;

    BossBar();
    std::string boss_name;
    double icons_min_x = 0;  // px; the icon row begins here or farther right: the hero's own icons are to the left
    Ref<Actor> boss;
    void set_width(double width);

    // Outline of the part `share` (0 to 1) of a square, clockwise from the top.
    static std::vector<Vec2> sweep(Rect square, double share);

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Span {  // duration of a status effect
        Id key;
        double total, last;  // s
    };
    void _frame(double delta) override;
    void _draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list);
    double _full_duration(const StatusEntry& entry, std::vector<Span>& now) const;
    std::vector<Span> _spans;
};
