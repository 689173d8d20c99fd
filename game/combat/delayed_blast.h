#pragma once
#include "engine/canvas/node2d.h"

#include <memory>

class Actor;

// A circle that explodes after a warning and hits everybody on the hero's side in it. Blasts of one
// volley share `once`, so that together they hit each body only once.
class DelayedBlast : public Node2D {
public:
    using Struck = std::shared_ptr<RefSet<Actor>>;

    double radius = 44, delay = 0.7;  // px, s
    double damage_ratio = 0.1;        // see `EnemyHit::ratio`
    int level = 1;                    // of the attacker
    Id style = "blast";               // "blast", "spike", "geyser", "fire"
    Id elem;
    Ref<Actor> source;                                // the monster that threw it, or caused it by dying
    Struck once = std::make_shared<RefSet<Actor>>();  // bodies that were hit already
    Id base_elem() const { return style == "fire"_id ? "fire"_id : elem; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _burst();
    double _age = 0;
};
