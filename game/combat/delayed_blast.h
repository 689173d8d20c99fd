#pragma once
#include "engine/canvas/node2d.h"

#include <memory>

class Actor;

// A circle that shows a warning, explodes after `delay` seconds and hits those on the hero's side in it.
class DelayedBlast : public Node2D {
public:
    using Struck = std::shared_ptr<RefSet<Actor>>;

    double radius = 44, delay = 0.7;  // px, s
    double damage_ratio = 0.1;        // `EnemyHit::ratio` of the hit
    int level = 1;                    // of the attacker
    Id style = "blast";               // "blast", "spike", "geyser", or "fire", which leaves a burning pool
    Id elem;                          // of the damage; the style "fire" always has "fire"
    Ref<Actor> source;                // the monster that caused it
    // Who has been hit. Several blasts can share this set, so that together they hit each actor only once.
    Struck once = std::make_shared<RefSet<Actor>>();
    Id base_elem() const { return style == "fire"_id ? "fire"_id : elem; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _burst();
    double _age = 0;
};
