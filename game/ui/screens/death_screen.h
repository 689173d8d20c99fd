#pragma once
#include "game/ui/screens/overlay.h"

#include <functional>

// Shown when the hero dies: the gold he loses, a tip, and the buttons to revive.
class DeathScreen : public Overlay {
public:
    static constexpr const char* DRINK = "药水的冷却很短，别等到快死了才喝";
    double gold_lost = 0;
    std::string cause, tip;        // cause of death; advice, chosen at random if this is empty
    bool can_revive_here = false;  // the hero can revive where he died, for a rewarded video
    int revives_left = 0;
    // Why no video offers to revive the hero where he died; text of the button to revive elsewhere.
    std::string revive_note, revive_text;
    std::function<double()> revive_wait;  // returns in how many seconds the place where the hero died is safe again
    std::string wait_text = "等退潮";     // shown on the button for the video during this time
    Signal<> revive_pressed, revive_here_pressed;

protected:
    void _build() override;

private:
    void _frame(double delta) override;
    double _wait() const { return revive_wait ? revive_wait() : 0; }
    Button* _here = nullptr;
};
