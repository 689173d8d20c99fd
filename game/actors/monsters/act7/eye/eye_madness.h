#pragma once
#include "engine/canvas/view.h"

class Player;

// Who has looked into the eye sees the world in waves: the whole screen is drawn out of true as long as
// his madness lasts. There is never more than one.
class EyeMadness : public Layer {
public:
    static constexpr double AMP = 4;        // px, the strongest shift
    static inline Ref<EyeMadness> current;

    // `full` is the time left at which it is at its strongest, s.
    static void start(Player* player, double full);

protected:
    void _enter() override { current = this; }
    void _exit() override;

private:
    class Waves;
    EyeMadness(Player* player, double full);
    void _frame(double delta) override;
    Ref<Player> _player;
    double _full, _clock = 0;               // s
    Waves* _waves;
};
