#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;
class FxSheet;
class Skill;

// A thundercloud that follows the hero and strikes random enemies around him.
class StormCloud : public Node2D {
public:
    // The skill that made it, with the values "interval" (s) and "range" (tiles). The
    // cloud disappears when the skill is gone.
    Ref<Skill> skill;
    std::function<void(Actor* enemy)> strike;
    double left = 20;  // s

protected:
    void _ready() override;

private:
    static constexpr double HEIGHT = 46, SKY = 120;  // px
    static constexpr double FAR = 320;               // px from the hero: beyond it the cloud jumps to him
    static constexpr double LIT = 0.12;              // s
    void _frame(double delta) override;
    void _add_cloud(Vec2 at, bool mirrored);
    void _thunder(Actor* enemy);
    double _next = 0.6, _lit = 0;
    std::vector<FxSheet*> _dark, _bright;  // its child nodes
};
