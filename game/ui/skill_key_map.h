#pragma once
#include "engine/controls/control.h"

// A small picture that shows the default arrangement of the attack button and the skill buttons. One of them can be
// highlighted.
class SkillKeyMap : public Control {
public:
    SkillKeyMap() {
        filter = IGNORE;
        min_size = {104, 74};
        fit_v = CENTER;
    }
    int lit = -1;  // the highlighted button: 0 attack, 1 to 5 skills; -1: none

protected:
    void _draw(Canvas& canvas) override;
};
