#pragma once
#include "game/ui/screens/overlay.h"

#include <functional>

// Shown when the hero dies: the gold he loses, a tip, and the buttons to revive.
class DeathScreen : public Overlay {
public:
    // Tip about potions.
    static constexpr const char* DRINK = "药水的冷却很短，别等到快死了才喝";
    double gold_lost = 0;
    std::string cause, tip;        // `tip`: advice for this death; empty: a random one
    bool can_revive_here = false;  // the hero can revive where he died, for a rewarded video
    int revives_left = 0;
    // Why the hero can't revive where he died; text of the button to revive elsewhere.
    std::string revive_note, revive_text;
    std::function<double()> revive_wait;  // s until it is safe to revive here
    std::string wait_text = "等退潮";
    Signal<> revive_pressed, revive_here_pressed;

protected:
    void _build() override;

private:
    void _frame(double delta) override;
    double _wait() const { return revive_wait ? revive_wait() : 0; }
    Button* _here = nullptr;
};
