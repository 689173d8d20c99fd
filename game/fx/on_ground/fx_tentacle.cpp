#include "game/fx/on_ground/fx_tentacle.h"

#include "engine/canvas/sprite.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"

void FxTentacle::_ready() {
    constexpr double FALL = 0.08, REST = 0.22, VANISH = 0.25;  // how long the tentacle falls, lies and disappears, s
    constexpr double FALL_ANGLE = 1.1;                         // rad
    auto* arm = add_child(new Sprite("assets/placeholder/monsters/eye_tentacle.png"));
    arm->centered = false;
    arm->offset = {-9, -48};  // the foot of the tentacle is at the node's position
    arm->set_scale(Vec2(side, 0));
    FxArt::cracks(global_position(), "stone"_id, 16, 4);
    FxLib::dust_ring(global_position(), 8, 10, 60);
    Sfx::play("tentacle_rise"_id, -8, 0.1);
    tween()
        .to(
            rise_time, [this, arm](double t) { arm->set_scale(Vec2(side, t)); }, Ease::OUT_BACK)
        .wait(std::max(hit_time - rise_time - FALL, 0.0))
        .to(FALL, [this, arm](double t) { arm->set_rotation(side * FALL_ANGLE * t); })
        .call([this] {
            Sfx::play("tentacle_slap"_id, -6, 0.1);
            if (on_slap)
                on_slap();
        })
        .wait(REST)
        .to(VANISH, [this, arm](double t) { arm->set_scale(Vec2(side, 1 - t)); })
        .call([this] { queue_free(); });
}
