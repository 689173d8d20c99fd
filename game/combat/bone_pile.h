#pragma once
#include "game/combat/combat.h"

// A heap of bones that the necromancer's corpse skills can use like a dead monster.
class BonePile : public Node2D, public CorpseBody {
public:
    static constexpr double LIFE = 30;  // s until it disappears, if not `lasting`

    double life = 30;      // the life from which corpse skills compute their damage
    bool lasting = false;  // true: it stays until it is used up

    bool has_corpse() const override { return _left > 0 && !is_freeing(); }
    void consume_corpse() override;
    double corpse_life() const override { return life; }

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    std::vector<Vec2> _bits;
    double _left = LIFE;  // s
};
