#pragma once
#include "game/ui/screens/overlay.h"

#include <functional>

// Shown when the hero dies: the gold he loses, a tip, and the buttons to revive.
class DeathScreen : public Overlay {
public:
    static constexpr const char* POTION_TIP = "药水的冷却很短，别等到快死了才喝";
    double gold_lost = 0;
    // The cause of death, and a piece of advice, which is chosen at random if `tip` is empty.
    std::string cause, tip;
    bool can_revive_here = false;  // the hero can revive where he died, usually after a video
    int revives_left = 0;
    std::string revive_note;              // tells why no video can revive the hero where he died; may be empty
    std::string revive_text;              // text of the button to revive elsewhere; empty: "revive in the town"
    std::function<double()> revive_wait;  // returns in how many seconds the place where the hero died is safe again
    std::string wait_text = "等退潮";     // shown on the button for the video until that place is safe
    Signal<> revive_pressed, revive_here_pressed;

protected:
    void _build() override;

private:
    void _frame(double delta) override;
    double _wait() const { return revive_wait ? revive_wait() : 0; }
    Button* _revive_here_button = nullptr;
};
