#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Monster;

// The remains of a dead monster: small pieces in the colours of its body. They lie on the ground as long as skills can
// use its corpse. `Monster` adds and removes them.
class MonsterRemains : public Node2D {
public:
    static MonsterRemains* of(Monster* monster);  // adds the remains at the monster's position

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Bit {
        Rect area;
        Color color;
    };
    void _frame(double delta) override;
    void _scatter();

    Ref<Monster> _monster;
    std::vector<Bit> _bits;
};
