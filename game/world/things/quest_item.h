#pragma once
#include "engine/canvas/node2d.h"

#include <string>

class SoftGlow;

// A quest item that floats above the ground until the hero walks up to it, or that flies to him. If there are several
// items of a kind, a mark on the node (`set_mark`) tells which one it is: "relic", "page", "letter", "chain", "part" or
// "region".
class QuestItem : public Node2D {
public:
    static constexpr Color COLOR{1.0, 0.5, 1.0};
    static constexpr double PICK = 30;                       // px from the item within which the hero picks it up
    static constexpr double FLY_DELAY = 0.5;                 // s from its appearance until the item begins to fly
    static constexpr double FLY_ACCEL = 900, FLY_MAX = 520;  // px/s², px/s

    explicit QuestItem(Id kind);
    const Id kind;       // an id of `QuestDefs::ITEMS`
    Ref<Node2D> fly_to;  // the hero to whom the item flies; null: it stays on the ground
    std::string title() const;
    bool flying() const { return fly_to && _age >= FLY_DELAY; }

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _lift() const;  // offset of the floating item, px; negative: above its position
    Texture _icon;
    SoftGlow* _glow;
    double _age = 0, _speed = 0;
};
