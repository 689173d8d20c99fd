#include "game/actors/monsters/act7/king/king_ward.h"

#include "game/combat/bone_storm.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/prim_draw.h"

static constexpr Vec2 MIDDLE{0, -54}, HALF{34, 58};  // px; `HALF`: half the width and half the height of the ward

// Each crack runs inward from the rim, in a zigzag.
void KingWard::_enter() {
    DemonFx::glow(this, 60, 0.32, 0.12, MIDDLE, BoneStorm::SOUL);
    for (int i = 0; i < 2 * need; i++) {
        double a = -PI / 2 + 2.39 * i + 0.35;
        Vec2 at = Vec2::from_angle(a) * HALF, inward = -at.normalized();
        std::vector<Vec2> line{(MIDDLE + at).round()};
        for (int k = 0; k < 5; k++) {
            at += inward.rotated((k % 2 ? -0.8 : 0.8) * (0.6 + 0.1 * k)) * (12 - k);
            line.push_back((MIDDLE + at).round());
        }
        _lines.push_back(line);
    }
}

void KingWard::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void KingWard::_draw(Canvas& canvas) {
    double beat = 0.5 + 0.5 * std::sin(5 * _clock);
    Vec2 tall(1, HALF.y / HALF.x);
    PrimDraw::disc(canvas, MIDDLE, HALF.x, Color(BoneStorm::SOUL, 0.1), tall);
    PrimDraw::arc(canvas, MIDDLE, HALF.x, 0, TAU, 49, Color(BoneStorm::SOUL_HI, 0.4 + 0.25 * beat), 2, tall);
    for (int i = 0; i < std::min(2 * cracks, int(_lines.size())); i++)
        PrimDraw::line(canvas, _lines[size_t(i)], Color(BoneStorm::SOUL_HI, 0.95), 1);
}
