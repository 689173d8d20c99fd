#include "game/fx/in_air/fx_flame.h"

#include "engine/canvas/layer.h"
#include "game/fx/chance.h"
#include "game/fx/fx_spell.h"

void FxFlame::_ready() { material = Material::blend_only(Blend::ADD); }

void FxFlame::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    queue_redraw();
}

void FxFlame::_draw(Canvas& canvas) {
    struct Layer {
        double reach, half;
        int color;
        double alpha;
    };
    static constexpr Layer LAYERS[] = {{1, 1, 2, 0.55}, {0.8, 0.7, 1, 0.7}, {0.5, 0.4, 0, 0.75}};
    for (const Layer& layer : LAYERS) {
        double r = reach * layer.reach * (0.6 + 0.4 * std::min(3 * _clock / life, 1.0)), h = half * layer.half;
        Vec2 outline[11];
        for (int i = 0; i < 10; i++)
            outline[i + 1] =
                Vec2::from_angle(dir.angle() - h + 2 * h * i / 9) * (r * (i % 2 ? chance::from(0.75, 1.05) : 1));
        canvas.polygon(outline, Color(FxSpell::pal("fire"_id)[layer.color], layer.alpha));
    }
}
