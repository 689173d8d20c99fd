#include "game/actors/monsters/act7/warlock/warlock_beam.h"

// clang-format off
static constexpr FxRay::Hues HUES[] = {
    {{0.45, 0.1, 0.75, 0.22}, {0.72, 0.32, 1, 0.6},    {0.98, 0.9, 1},    {0.35, 0.05, 0.55}},
    {{0.15, 0.8, 0.25, 0.22}, {0.4, 1, 0.45, 0.6},     {0.92, 1, 0.9},    {0.05, 0.4, 0.12}},
};
// clang-format on

WarlockBeam::WarlockBeam(Kind kind) : FxRay(HUES[kind], 0.7) {}

void WarlockBeam::_draw(Canvas& canvas) {
    FxRay::_draw(canvas);
    if (progress < 0)
        return;
    canvas.set_blend(Blend::NORMAL);
    canvas.ring(progress_at, progress_r, _shown(Color(_hues.dark, 0.8)), 3, 24);
    canvas.set_blend(Blend::ADD);
    bool blinks = progress > 0.7 && int(_clock * 8) % 2;
    double share = std::min(progress, 1.0);
    if (share > 0)
        canvas.arc(progress_at, progress_r, -PI / 2, -PI / 2 + TAU * share, std::max(int(24 * share), 3),
                   _shown(blinks ? _hues.core : _hues.middle.with_alpha(1)), 3);
}
