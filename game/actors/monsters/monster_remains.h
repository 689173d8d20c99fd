#pragma once
#include "engine/canvas/node2d.h"

#include <vector>

class Monster;

// What stays of a monster on the ground while its corpse can still be used: bits in the colours of
// its body. The monster counts the time and takes them away.
class MonsterRemains : public Node2D {
public:
    static MonsterRemains* of(Monster* monster);        // laid where it died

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
