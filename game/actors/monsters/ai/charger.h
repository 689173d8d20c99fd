#pragma once
#include "game/actors/monsters/monster.h"

// Circles its target, then runs at it in a straight line that the ground shows beforehand. Who
// lets it run into a wall finds it stunned. After a charge it bites once or twice and backs off.
class Charger : public Monster {
public:
    void begin_warn(Vec2 direction);        // a charge at once, whatever its turn or cooldown
    void send(Vec2 direction, double tiles, double warn);       // likewise, past something so far away

protected:
    void _setup() override;
    Vec2 _think(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _reset_ai() override;

private:
    static constexpr int STAGGER_MS = 700;              // between two charges of a kind
    static constexpr double LONGEST = 4;                // s, for one that something holds
    Vec2 _run(Actor* target);
    Vec2 _bite(Actor* target);
    Vec2 _choose(double delta, Actor* target);
    void _begin_charge();
    void _end_charge();
    void _drop_fire();

    double _cd = 0, _bite_cd = 0;           // s
    int _bites = 0;
    Vec2 _dir, _from;                       // of the charge
    Vec2 _trail_at;                         // the last fire it dropped
    bool _hit = false;
    int _side = 1;                          // which way it circles
};
