#pragma once
#include "game/ui/drag_scroll.h"
#include "game/ui/ui_kit.h"

class NumberPad;

// Where the points taken from the bosses of the abyss are put into their powers, over the screen
// that opened it. A button held down goes on by itself, ever faster.
class BossPowerPanel : public Control {
public:
    static std::string rules_text();                 // how points are earned, and how this hero stands
    static std::string variety_text();
    Signal<> changed;

protected:
    void _enter() override;

private:
    static constexpr double HOLD_DELAY = 0.35;       // s
    static constexpr double RATE = 8, RATE_TOP = 300, RATE_DOUBLES = 0.8;      // points a second; s
    static constexpr double CLICK_GAP = 0.08, BELOW_GAP = 0.15;                // s

    struct PowerRow {
        Id kind;
        Label *name, *stats;
        Button *less, *more, *most, *type;
    };
    struct Hold {
        Id kind;                                     // none: nothing is held
        int step = 0;
        Ref<Button> button;
        double time = 0, due = 0, click = 0, below = 0;
        bool repeated = false;
    };

    void _frame(double delta) override;
    void _add_row(Column* list, Id kind);
    void _refresh();
    void _show_rows();
    void _show_below();
    void _step(Id kind, int points, bool click);
    void _type(Id kind);
    void _reset();
    void _end_hold();

    Label *_total = nullptr, *_free = nullptr;
    std::vector<PowerRow> _rows;
    Column* _below = nullptr;
    Ref<NumberPad> _pad;
    Hold _hold;
    bool _repeated = false;                          // the press under way has done its work already
};
