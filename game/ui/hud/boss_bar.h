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
    double icons_min_x = 0;  // px; the icons begin here or farther right, clear of the hero's status icons
    Ref<Actor> boss;
    void set_width(double width);

    // Returns the outline of a sector of the square: the part `share` (0 to 1), clockwise from the top.
    static std::vector<Vec2> sweep(Rect square, double share);

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Span {
        Id key;        // the status effect
        double total;  // its full duration, s
        double last;   // its remaining time in the last frame, s
    };
    void _frame(double delta) override;
    void _draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list);
    double _full_duration(const StatusEntry& entry, std::vector<Span>& now) const;
    std::vector<Span> _spans;
};
