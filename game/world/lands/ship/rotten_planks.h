#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/ship/ship_part.h"

// Planks that break under the hero and under monsters. On the gun deck the hero falls through them to the deck
// below, and monsters die. In the hold there is deadly water under them.
class RottenPlanks : public GroundNode<ShipPart> {
public:
    void live(double delta, Player* hero) override;
    bool deadly(Vec2 at) const override;

protected:
    void _set_up() override;

private:
    struct Plank {
        Cell cell;
        Ref<Sprite> look;
        bool deadly, broken = false;
    };
    int _at(Vec2 point) const;            // index of the rotten plank at that point; -1: none
    int _under(const Actor* body) const;  // index of the plank under a body; -1: none, or the body is in the air
    void _give_way(int plank, Actor* body);
    void _fall(Player* hero);
    std::vector<Plank> _planks;
    double _look_in = 0;  // s
};
