#pragma once
#include "engine/canvas/node2d.h"

#include <memory>

class Actor;

// A circle that bursts after a warning and hits everybody inside once. The blasts of one volley
// share `once`, so that each friend is hit by one of them only.
class DelayedBlast : public Node2D {
public:
    using Struck = std::shared_ptr<RefSet<Actor>>;

    double radius = 44, delay = 0.7;        // px, s
    double damage_ratio = 0.1;
    int level = 1;
    Id style = "blast";                     // "blast", "spike", "geyser", "fire"
    Id elem;
    Ref<Actor> source;                      // who threw it, or left it as he fell
    Struck once = std::make_shared<RefSet<Actor>>();
    Id base_elem() const { return style == "fire"_id ? "fire"_id : elem; }

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _burst();
    double _age = 0;
};
