#pragma once
#include "engine/canvas/node2d.h"

class Monster;

// One mark on a bar of statuses: a letter (or an icon), its colour, and how long it lasts.
struct StatusEntry {
    Id key;
    double left = 0;                        // s; 0: no timer
    std::string short_;                     // one character
    Color color;
    Texture icon;                           // instead of the character
    int count = 0;                          // shown above 1
    bool perm = false;
};

// What hangs over a monster's head: its life, and signs of what ails it.
class StatusOverlay : public Node2D {
public:
    explicit StatusOverlay(Monster* monster);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override { queue_redraw(); }
    Monster* _monster;                      // its parent
};
