#pragma once
#include "engine/canvas/layer.h"

class Player;

// A screen effect: while the hero is mad, the image of the game moves in waves. There is at most one such effect.
class EyeMadness : public Layer {
public:
    static constexpr double AMP = 4;  // px, amplitude of the larger of two waves
    static inline Ref<EyeMadness> current;

    // `full`: value of the hero's `madness_left` (s) at which the effect has its full strength. It gets weaker as
    // `madness_left` falls.
    static void start(Player* player, double full);

protected:
    void _enter() override { current = this; }
    void _exit() override;

private:
    class Waves;
    EyeMadness(Player* player, double full);
    void _frame(double delta) override;
    Ref<Player> _player;
    double _full, _clock = 0;  // s; `_full`: see `start`; `_clock`: time since the effect began
    Waves* _waves;
};
