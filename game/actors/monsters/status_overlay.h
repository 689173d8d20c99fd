#pragma once
#include "engine/canvas/node2d.h"
#include "game/bodies/status_entry.h"

class Monster;

// Draws what belongs in front of a monster's body: its life bar, and its status effects, such as ice or flames.
class StatusOverlay : public Node2D {
public:
    explicit StatusOverlay(Monster* monster);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Monster* _monster;  // its parent
};
