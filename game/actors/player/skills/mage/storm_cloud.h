#pragma once
#include "engine/canvas/node2d.h"

#include <functional>
#include <vector>

class Actor;
class FxSheet;
class Skill;

// The cloud of the skill "thunderstorm". It follows the hero, and its lightning hits random enemies around him.
class StormCloud : public Node2D {
public:
    // The skill that created the cloud. Its values "interval" (s between two bolts) and "range" (tiles) also apply to
    // the cloud. The cloud disappears when the skill is gone.
    Ref<Skill> skill;
    std::function<void(Actor* enemy)> strike;  // damages the enemy that the lightning hits
    double left = 20;                          // s until the cloud disappears

protected:
    void _ready() override;

private:
    static constexpr double HEIGHT = 46, SKY = 120;  // px above the ground: the cloud, the start of the lightning
    static constexpr double FAR = 320;               // px: if the hero is farther away, the cloud jumps to him
    static constexpr double LIT = 0.12;              // s for which the cloud is bright after a bolt
    void _frame(double delta) override;
    void _add_cloud(Vec2 at, bool mirrored);
    void _thunder(Actor* enemy);
    double _next = 0.6, _lit = 0;          // s: until the next bolt, and for which the cloud is still bright
    std::vector<FxSheet*> _dark, _bright;  // child nodes that show the cloud: normal, and lit by a bolt
};
