#pragma once
#include "engine/controls/control.h"
#include "game/bodies/status_entry.h"

#include <string>
#include <vector>

class Actor;
class Minion;
class Player;

// The hero's bars, what works on him, his companions, and the lines that say what to do next.
class StatusBars : public Control {
public:
    static constexpr double BAR_W = 132;           // px
    static constexpr double BUFF_Y = 32, QUEST_Y = 62, MERC_X = 222;
    static constexpr double PET_ICON = 16, PET_SEG = 3;
    static constexpr double BOSS_DROP = 50;        // the companions make room for a boss's bar and its marks
    static const std::vector<Id> PET_ORDER;        // kinds of minions, as they are shown

    StatusBars();
    Ref<Player> player;
    Ref<Actor> merc;
    std::string quest_text;                        // up to three lines
    bool quest_hidden = false;
    double quest_x = 0, quest_width = 480;         // px, right of its button, and up to the map
    std::vector<StatusEntry> buffs;                // those that the world grants
    double companion_y = 0;                        // px
    bool brief = false;                            // without what the big map covers

    int quest_line_at(Vec2 screen) const;          // -1: none there
    std::vector<Rect> taken() const;               // where words in the middle of the screen must not be; from top to bottom
    double statuses_end() const { return position().x + _statuses_end; }       // px of the screen
    double below(double x) const;                  // px of the screen: where the companions and statuses that reach x end; 0: none does

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _draw_statuses(Canvas& canvas, const std::vector<StatusEntry>& list);
    void _draw_companions(Canvas& canvas);
    double _draw_group(Canvas& canvas, double x, const std::vector<Minion*>& group);
    struct QuestRow {
        std::string text;
        double size;                               // of the font
        int line;                                  // of quest_text
        Rect area;                                 // in its own space
    };
    std::vector<QuestRow> _quest_rows() const;
    double _companions_end = 0;                    // px, as last drawn
    double _statuses_end = 0, _row_rests = 0;      // px that words leave to them, and s until it may be less
    double _seen_life = 1;                         // share of his life that the eye has followed
    double _quiet = 1;                             // 0: he fights, and has eyes for what is to be done now alone
};
