#pragma once
#include "game/ground/ground.h"
#include "game/world/lands/ship/ship_part.h"

// Planks that break under the hero and under monsters, except bosses. On the gun deck the hero falls through them to
// the deck below, while monsters usually die. In the hold there is deep water under the planks, which can kill the
// hero, too.
class RottenPlanks : public GroundNode<ShipPart> {
public:
    void live(double delta, Player* hero) override;
    bool deadly(Vec2 at) const override;

protected:
    void _set_up() override;

private:
    struct Plank {
        Cell cell;
        Ref<Sprite> sprite;
        bool deadly, broken = false;  // `deadly`: it kills the hero
    };
    int _plank_at(Vec2 point) const;  // index of the unbroken plank at this point; -1: none
    // Index of the unbroken plank under a body; -1: none, or the body is in the air.
    int _plank_under(const Actor* body) const;
    void _break_planks(int plank, Actor* body);  // breaks this plank and those around it, and drops the body
    void _fall(Player* hero);
    std::vector<Plank> _planks;
    double _checks_in = 0;  // s until the next check of monsters
};
