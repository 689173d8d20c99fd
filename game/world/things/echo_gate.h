#pragma once
#include "engine/canvas/node2d.h"

#include <string>
#include <vector>

// One of the five doors behind the gate of echoes. Each leads to an echo: regions at whose end the hero fights a
// stronger copy of a boss of the first four acts.
struct EchoDoor {
    Id id;
    std::string name;
    Id first;  // the first region behind the door
    Id boss;
    // Ids of materials: the fragments that, with an essence, make the door's key; the key itself; and the heart that
    // the boss leaves behind. The last door has no fragments and no heart: its key is forged from the other hearts.
    Id frag, key, heart;
    Color color;
    explicit operator bool() const { return bool(id); }
};

// The gate of echoes in the town of act 4 ("wangmen"). This class draws the gate, and contains the rules for its doors
// and keys.
class EchoGate : public Node2D {
public:
    static constexpr double W = 34, H = 44;  // px
    static constexpr Color MIST{0.55, 0.45, 0.85};
    static constexpr int FRAGS_PER_KEY = 3;
    // Forging a key also costs one piece of this material, except for the key of the last door.
    inline static const Id KEY_ESSENCE = "ess_legend";
    static const std::vector<EchoDoor> DOORS;
    static const EchoDoor& door(Id id);  // an empty `EchoDoor` if there is none
    static const EchoDoor& door_of_boss(Id boss);
    static bool shown();            // true if the gate stands in the town: once act 4's last main quest is done
    static bool unlocked(Id door);  // true if the current hero has unlocked this door
    static void unlock(Id door);    // doesn't save the hero: the caller must do that
    static bool can_forge(const EchoDoor& door);  // true if the hero has the materials for the door's key
    static void forge(const EchoDoor& door);      // makes the door's key; call it only if `can_forge` is true

    EchoGate();
    Rect rect() const { return {position() - Vec2(W / 2, H), {W, H + 4}}; }
    Vec2 stand() const { return position() + Vec2(0, 14); }

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    double _clock = 0;
};
