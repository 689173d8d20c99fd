#pragma once
#include "game/actors/monsters/bosses/hall_boss.h"

// Boss of act 2: an old king who raises his dead guards again and again. At half of his life he raises many of them at
// once, and water floods his hall.
class BoneKing : public HallBoss {
public:
    int phase = 1;  // 2 from half of his life on, when the flood begins

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    bool _is_unstoppable() const override { return state == "names"_id; }
    bool _soreness_fades_slowly() const override { return phase == 2; }
    double _pace(Id) const override { return phase == 2 ? 1.4 : 1; }

private:
    static constexpr Color SOUL{0.5, 0.9, 0.95};
    static constexpr double NAMES = 2.5;  // s for which nothing can hurt him when phase 2 begins

    void _chant();
    void _call_guards();
    void _raise_guard(Vec2 at, int cap);
};
