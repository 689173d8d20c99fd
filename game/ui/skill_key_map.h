#pragma once
#include "engine/controls/control.h"

// Where the buttons of a fight stand, with the one that holds the selected skill lit.
class SkillKeyMap : public Control {
public:
    SkillKeyMap() {
        filter = IGNORE;
        least = {104, 74};
        fit_v = CENTER;
    }
    int lit = -1;

protected:
    void _draw(Canvas& canvas) override;
};
