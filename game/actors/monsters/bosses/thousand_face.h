#pragma once
#include "game/actors/monsters/boss.h"

class FaceDecoy;

// A boss who fights with claws and lightning, and places copies of himself (`FaceDecoy`) in the arena. If the real boss
// is hit while he has copies, they disappear, and he is helpless for a while.
class ThousandFace : public Boss {
protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _on_damaged(double damage, const Hit& hit) override;
    bool _is_unstoppable() const override { return state == "split"_id || state == "roar"_id; }
    bool _soreness_fades_slowly() const override { return _times_found < 2; }

private:
    static constexpr Color VIOLET{0.65, 0.45, 1.0};
    static constexpr double SWING_HALF = 0.87, FAN = 0.3;
    static constexpr double SPLIT = 0.7, ROAR = 0.8;  // s until the copies appear; s until the watchers appear

    void _throw_bolts(Actor* target);
    void _split();
    void _call_watchers();
    bool _remove_decoys();  // removes his copies; returns true if there were any

    bool _watchers_called = false;  // he has called watchers, at half of his life
    int _times_found = 0;           // how often in this fight the real boss was hit while he had copies
    RefSet<FaceDecoy> _decoys;
};
