#pragma once
#include "engine/canvas/node2d.h"

#include <string>

class SoftGlow;

// A thing from the story that lies on the ground, bobbing in its light, until the hero walks up to
// it or it flies to him. Marks tell which one it is: "relic", "page", "letter", "chain", "part",
// "region".
class QuestItem : public Node2D {
public:
    static constexpr Color COLOR{1.0, 0.5, 1.0};
    static constexpr double PICK = 30;              // px, to the hero
    static constexpr double FLY_DELAY = 0.5;        // s
    static constexpr double FLY_ACCEL = 900, FLY_MAX = 520;      // px/s², px/s

    explicit QuestItem(Id kind);
    const Id kind;                                  // of QuestDefs::ITEMS, or "relic"
    Ref<Node2D> fly_to;
    std::string title() const;
    bool flying() const { return fly_to && _age >= FLY_DELAY; }

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _lift() const;                           // px, less than 0: up
    Texture _icon;
    SoftGlow* _glow;
    double _age = 0, _speed = 0;
};
