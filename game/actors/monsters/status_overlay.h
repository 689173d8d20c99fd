#pragma once
#include "engine/canvas/node2d.h"
#include "game/bodies/status_entry.h"

class Monster;

// Draws a monster's life bar above its body, and the effects of its statuses, such as ice or flames.
class StatusOverlay : public Node2D {
public:
    explicit StatusOverlay(Monster* monster);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    Monster* _monster;  // its parent
};
