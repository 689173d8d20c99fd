#pragma once
#include "game/world/lands/ship/ship_part.h"

// Planks that carry nobody. On the gun deck one falls through them to the deck below; in the hold there
// is only black water under them.
class RottenPlanks : public ShipPart {
public:
    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    struct Plank {
        Cell cell;
        Ref<Sprite> look;
        bool deadly, broken = false;
    };
    int _under(const Actor* body) const;                   // -1: he stands on sound wood
    void _give_way(int plank, Actor* body);
    void _fall(Player* hero);
    std::vector<Plank> _planks;
    double _look_in = 0;                                   // s
};
