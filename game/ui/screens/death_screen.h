#pragma once
#include "game/ui/screens/overlay.h"

#include <functional>

// The hero fell: what it cost, and the ways back.
class DeathScreen : public Overlay {
public:
    static constexpr const char* DRINK = "药水的冷却很短，别等到快死了才喝";
    double gold_lost = 0;
    std::string cause, tip;                          // tip: what would have helped; empty: any
    bool can_revive_here = false;                    // by watching a video
    int revives_left = 0;
    std::string revive_note, revive_text;
    std::function<double()> revive_wait;             // s until the spot is safe
    std::string wait_text = "等退潮";
    Signal<> revive_pressed, revive_here_pressed;

protected:
    void _build() override;

private:
    void _frame(double delta) override;
    double _wait() const { return revive_wait ? revive_wait() : 0; }
    Button* _here = nullptr;
};
