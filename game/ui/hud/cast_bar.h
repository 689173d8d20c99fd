#pragma once
#include "engine/canvas/view.h"
#include "engine/controls/control.h"

class Player;

// The progress bar above the hero while he opens a town portal.
class CastBar : public Control {
public:
    static constexpr double W = 40, H = 5;  // px
    CastBar();
    Ref<Player> player;
    Ref<View> world_viewport;
    double progress = 0;  // 0 to 1

protected:
    void _draw(Canvas& canvas) override;
};
