#pragma once
#include "engine/canvas/node2d.h"

#include <string>
#include <vector>

// One of the five doors behind the gate, each to the echo of a boss who was beaten.
struct EchoDoor {
    Id id;
    std::string name;
    Id first;                                       // the region it leads to
    Id boss;
    Id frag, key, heart;                            // materials; the last door has no fragment and no heart
    Color color;
    explicit operator bool() const { return bool(id); }
};

// The gate with the broken locks, in the town before the great door.
class EchoGate : public Node2D {
public:
    static constexpr double W = 34, H = 44;         // px
    static constexpr Color MIST{0.55, 0.45, 0.85};
    static constexpr int FRAGS_PER_KEY = 3;
    inline static const Id KEY_ESSENCE = "ess_legend";       // each forged key costs one too
    static const std::vector<EchoDoor> DOORS;
    static const EchoDoor& door(Id id);             // an empty one when there is none
    static const EchoDoor& door_of_boss(Id boss);
    static bool shown();                            // the story is over
    static bool unlocked(Id door);                  // by the current hero
    static void unlock(Id door);                    // in memory: the caller saves
    static bool can_forge(const EchoDoor& door);    // its key, of what the bosses left
    static void forge(const EchoDoor& door);        // when he can

    EchoGate();
    Rect rect() const { return {position() - Vec2(W / 2, H), {W, H + 4}}; }
    Vec2 stand() const { return position() + Vec2(0, 14); }

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
