#pragma once
#include "engine/controls/control.h"

// A small map of the skill buttons. It highlights the button that holds the selected skill.
class SkillKeyMap : public Control {
public:
    SkillKeyMap() {
        filter = IGNORE;
        min_size = {104, 74};
        fit_v = CENTER;
    }
    int lit = -1;

protected:
    void _draw(Canvas& canvas) override;
};
