#pragma once
#include "engine/canvas/node2d.h"
#include "game/bodies/status_entry.h"

class Monster;

// What hangs over a monster's head: its life, and signs of what ails it.
class StatusOverlay : public Node2D {
public:
    explicit StatusOverlay(Monster* monster);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Monster* _monster;                      // its parent
};
