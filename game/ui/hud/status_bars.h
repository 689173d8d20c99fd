#pragma once
#include "engine/controls/control.h"
#include "game/bodies/status_entry.h"

#include <string>
#include <vector>

class Actor;
class Minion;
class Player;

// The panel in the upper left corner: the hero's bars and status effects, his companions, and the quest tracker.
class StatusBars : public Control {
public:
    static constexpr double BAR_W = 132;  // px
    static constexpr double BUFF_Y = 32, QUEST_Y = 62, MERC_X = 222;
    static constexpr double PET_ICON = 16, PET_SEG = 3;
    // The companions move down by this many px to make room for a boss's life bar and status icons.
    static constexpr double BOSS_DROP = 50;
    static const std::vector<Id> PET_ORDER;  // kinds of minions in the order in which they are shown

    StatusBars();
    Ref<Player> player;
    Ref<Actor> merc;
    std::string quest_text;  // text of the quest tracker, up to three lines
    bool quest_hidden = false;
    double quest_x = 0, quest_width = 480;  // px; left end and largest width of the quest tracker
    std::vector<StatusEntry> buffs;         // blessings, shown after the hero's own effects
    double companion_y = 0;                 // vertical offset of the companions, px
    bool brief = false;                     // hides companions and quest tracker, which would cover the big map

    int quest_line_at(Vec2 screen) const;  // line of the quest tracker at this position; -1: none
    // Areas of the companions, the status icons and the lines of the quest tracker, px, screen coordinates.
    std::vector<Rect> covered_areas() const;
    // Right end of the room that is reserved for the status icons.
    double statuses_end() const { return position().x + _statuses_end; }  // px, screen
    // Returns the lower end (px, screen coordinates) of the companions and status icons that reach as far right as `x`,
    // or 0 if none do.
    double lower_end(double x) const;

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list);
    void _draw_companions(Canvas& canvas);
    double _draw_group(Canvas& canvas, double x, const std::vector<Minion*>& group);
    struct QuestRow {
        std::string text;
        double size;  // font size
        int line;     // line number in `quest_text`
        Rect area;    // relative to this control
    };
    std::vector<QuestRow> _quest_rows() const;
    double _companions_end = 0;  // right end of the companions, px, as drawn last
    double _statuses_end = 0;    // width reserved for the status icons, px
    double _keep_width = 0;      // time until `_statuses_end` may shrink, s
    double _red_life = 1;        // share of life up to which the life bar is red; it follows regained life slowly
    double _out_of_fight = 1;    // 0 during a fight, 1 otherwise, and between them while the quest tracker fades
};
