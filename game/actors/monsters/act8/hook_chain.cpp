#include "game/actors/monsters/act8/hook_chain.h"

#include "game/actors/monsters/act8/chain_line.h"
#include "game/actors/monsters/monster.h"

void HookChain::_frame(double delta) {
    if (!anchor)
        return queue_free();
    if (life >= 0) {
        life -= delta;
        if (life < 0)
            return queue_free();
    }
    set_position(anchor->hand_pos());
    queue_redraw();
}

void HookChain::_draw(Canvas& canvas) { draw_chain(canvas, {}, dir * (length * reach), true); }
