#include "game/fx/fx_spell.h"

#include "game/core/game_feel.h"
#include "game/core/tuning.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"

using chance::from;

static constexpr ColorRamp MAGIC{{1, 0.92, 1}, {0.86, 0.55, 1}, {0.5, 0.25, 0.8}, {0.25, 0.1, 0.4}};

// clang-format off
const ElemTable<ColorRamp> FxSpell::PAL(MAGIC, {
    {"fire",   {{1, 0.96, 0.7}, {1, 0.6, 0.15}, {0.85, 0.25, 0.05}, {0.4, 0.1, 0.03}}},
    {"cold",   {{0.95, 1, 1}, {0.6, 0.88, 1}, {0.3, 0.55, 0.85}, {0.15, 0.28, 0.5}}},
    {"light",  {{0.98, 0.96, 1}, {0.72, 0.58, 1}, {0.42, 0.28, 0.86}, {0.18, 0.1, 0.4}}},
    {"magic",  MAGIC},
    {"bone",   {{1, 1, 0.94}, {0.86, 0.9, 0.78}, {0.55, 0.62, 0.5}, {0.3, 0.33, 0.28}}},
    {"spirit", {{0.95, 1, 0.95}, {0.55, 0.95, 0.7}, {0.2, 0.55, 0.38}, {0.08, 0.25, 0.16}}},
    {"blood",  {{1, 0.8, 0.7}, {0.9, 0.2, 0.15}, {0.55, 0.06, 0.06}, {0.25, 0.02, 0.03}}},
    {"toxic",  {{0.92, 1, 0.85}, {0.45, 1, 0.3}, {0.2, 0.6, 0.15}, {0.06, 0.25, 0.06}}},
    {"wind",   {{0.96, 1, 1}, {0.75, 0.95, 0.95}, {0.45, 0.75, 0.8}, {0.2, 0.4, 0.45}}},
    {"gold",   {{1, 1, 0.88}, {1, 0.85, 0.4}, {0.7, 0.5, 0.15}, {0.35, 0.22, 0.05}}},
});

const ElemTable<Color> FxSpell::NUMBER(CLEAR, {
    {"fire",   {1, 0.6, 0.25}},
    {"cold",   {0.6, 0.9, 1}},
    {"light",  {0.82, 0.68, 1}},
    {"magic",  {0.92, 0.66, 1}},
    {"bone",   {0.92, 0.94, 0.84}},
    {"spirit", {0.6, 1, 0.75}},
    {"blood",  {1, 0.45, 0.4}},
    {"toxic",  {0.62, 1, 0.45}},
});
// clang-format on

void FxSpell::feel(int tier, Vec2 dir, Id elem) {
    int stop = Tuning::i("hit_stop_frames"_id);
    if (tier == 0) {
        GameFeel::hit_stop(std::max(stop - 1, 1));
        if (dir != Vec2())
            GameFeel::kick(dir, 1.5);
        return;
    }
    bool big = tier != 1;
    GameFeel::hit_stop(stop + (big ? 3 : 2));
    GameFeel::kick(dir == Vec2() ? Vec2(0, 1) : dir, big ? 6 : 4);
    GameFeel::shake(big ? 0.7 : 0.4);
    GameFeel::flash(elem ? pal(elem)[big ? 0 : 1] : WHITE, big ? 0.2 : 0.07);
}

void FxSpell::trail(FxParticles* particles, Vec2 at, Vec2 dir, Id elem) {
    const ColorRamp& c = pal(elem);
    Vec2 back = dir * -from(10, 40);
    if (elem == "fire"_id)
        particles->emit(at + Vec2(from(-2, 2), from(-2, 2)), back + Vec2(0, from(-30, -10)), from(0.2, 0.4),
                        chance::of(0.3) ? c[0] : c[1], c[3], chance::of(0.3) ? 2 : 1);
    else if (elem == "bone"_id)
        particles->emit(at, back * 0.5, from(0.15, 0.3), c[1], c[2]);
    else
        particles->emit(at + Vec2(from(-1.5, 1.5), from(-1.5, 1.5)), back * 0.6, from(0.18, 0.35),
                        chance::of(0.4) ? c[0] : c[1], c[2]);
}
