#include "game/actors/monsters/act7/king/bone_lee.h"

#include "game/bodies/actor.h"
#include "game/combat/bone_storm.h"
#include "game/combat/combat.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/on_ground/lee.h"
#include "game/world/lands/stages/bone_palace.h"

void BoneLee::_frame(double delta) {
    _clock += delta;
    queue_redraw();
    if (!_storm)
        queue_free();
}

void BoneLee::_draw(Canvas& canvas) {
    Actor* hero = Combat::player;
    if (!hero || !BonePalace::current)
        return;
    double beat = 0.5 + 0.5 * std::sin(10 * _clock), room = hero->radius + BoneStorm::HIT_R;
    Vec2 here = hero->global_position() - global_position();
    for (Rect heap : BonePalace::current->piles()) {
        Vec2 way = heap.center() - global_position();
        double far = std::max<double>(way.length(), 1), from = 0, to = 0;
        for (Vec2 corner :
             {heap.position, heap.position + Vec2(heap.size.x, 0), heap.end(), heap.position + Vec2(0, heap.size.y)}) {
            double side = way.angle_to(corner - global_position());
            from = std::min(from, side);
            to = std::max(to, side);
        }
        Lee lee{way.angle() + (from + to) / 2, (to - from) / 2 - std::atan2(room, far), far};
        if (lee.half <= 0)
            continue;
        bool reached = here.length() > far && std::fabs(wrap_angle(here.angle() - lee.angle)) <= lee.half;
        lee.draw(canvas, reached ? FxTelegraph::REACHED : Color(FxTelegraph::REFUGE, 0.5 + 0.5 * beat));
    }
}
