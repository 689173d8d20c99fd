#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/ship/ship_part.h"

// Planks that carry nobody. On the gun deck one falls through them to the deck below; in the hold there
// is only black water under them.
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
    int _at(Vec2 point) const;                             // -1: sound wood
    int _under(const Actor* body) const;                   // -1 also for who is in the air
    void _give_way(int plank, Actor* body);
    void _fall(Player* hero);
    std::vector<Plank> _planks;
    double _look_in = 0;                                   // s
};
