#pragma once
#include "game/ui/drag_scroll.h"
#include "game/ui/ui_kit.h"

class NumberPad;

// A panel on which the player distributes points among the boss powers. The hero earns the points by defeating certain
// bosses in the abyss. While the "+" or "-" button is held, the points change repeatedly, faster and faster.
class BossPowerPanel : public Control {
public:
    static std::string rules_text();    // how points are earned, and the hero's current state
    static std::string variety_text();  // explains that fighting the same boss again and again gives fewer points
    Signal<> changed;

protected:
    void _enter() override;

private:
    static constexpr double HOLD_DELAY = 0.35;  // time until a held button begins to repeat, s
    // While a button is held: points per second at first, the highest rate, and the time in which the rate doubles,
    // s.
    static constexpr double RATE = 8, RATE_TOP = 300, RATE_DOUBLES = 0.8;
    // Shortest time between two click sounds, and between two updates of the texts below the rows, s.
    static constexpr double CLICK_GAP = 0.08, UPDATE_GAP = 0.15;

    struct PowerRow {
        Id kind;
        Label *name, *stats;
        Button *less, *more, *most, *type;
    };
    struct Hold {
        Id kind;  // empty: no button is held
        int step = 0;
        Ref<Button> button;
        double time = 0;          // s since the button was pressed
        double points = 0;        // points to add; a fraction of a point is kept for the next frame
        double until_click = 0;   // s until the next click sound
        double until_update = 0;  // s until the texts below the rows are updated
        bool repeated = false;
    };

    void _frame(double delta) override;
    void _add_row(Column* list, Id kind);
    void _refresh();
    void _show_rows();
    void _show_texts();
    void _add_points(Id kind, int points, bool click);
    void _enter_points(Id kind);
    void _reset();
    void _end_hold();

    Label *_total = nullptr, *_free = nullptr;
    std::vector<PowerRow> _rows;
    Column* _texts = nullptr;
    Ref<NumberPad> _pad;
    Hold _hold;
    bool _repeated = false;  // holding the button has already changed points, so its release must not change one more
};
