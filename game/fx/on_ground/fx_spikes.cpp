#include "game/fx/on_ground/fx_spikes.h"

#include "game/fx/chance.h"

namespace {
struct Stone {
    Color mid, lit, shaded;
};
constexpr Stone ROCK{{0.5, 0.43, 0.37}, {0.72, 0.64, 0.54}, {0.26, 0.22, 0.19}};
constexpr Stone BONE{{0.55, 0.66, 0.64}, {0.8, 0.9, 0.86}, {0.24, 0.32, 0.32}};
constexpr Stone ICE{{0.5, 0.78, 1}, {0.88, 0.98, 1}, {0.22, 0.42, 0.7}};
constexpr Color TIP{1, 0.95, 0.8};
}  // namespace

void FxSpikes::add(Vec2 at, double height, double width, double delay) {
    spikes.push_back({at.round(), std::round(height), std::round(width), delay, chance::from(-0.25, 0.25)});
}

void FxSpikes::_frame(double delta) {
    if (delta <= 0)
        return;
    _clock += delta;
    double last = 0;
    for (const Spike& spike : spikes)
        last = std::max(last, spike.delay);
    if (_clock > last + RISE + HOLD + SINK)
        return queue_free();
    queue_redraw();
}

void FxSpikes::_draw(Canvas& canvas) {
    const Stone& rock_or_bone = bone ? BONE : ROCK;
    const Stone& stone = ice ? ICE : rock_or_bone;
    std::vector<Spike> sorted = spikes;
    std::stable_sort(sorted.begin(), sorted.end(), [](const Spike& a, const Spike& b) { return a.at.y < b.at.y; });
    for (const Spike& spike : sorted) {
        double t = _clock - spike.delay;
        if (t < 0)
            continue;
        double k = 1;  // share of its height that is above the ground
        if (t < RISE)
            k = t / RISE * 1.15;
        else if (t >= RISE + HOLD)
            k = 1 - (t - RISE - HOLD) / SINK;
        if (k <= 0)
            continue;
        double h = std::round(spike.height * k), w = spike.width;
        Vec2 tip = spike.at + Vec2(std::round(spike.lean * h), -h);
        auto face = [&](double from, double to, Color color) {
            Vec2 corners[] = {spike.at + Vec2(from, 0), tip, spike.at + Vec2(to, 0)};
            canvas.polygon(corners, color);
        };
        face(-w, w, stone.mid);
        face(-w, -1, stone.lit);
        face(1, w, stone.shaded);
        if (t < RISE + 0.06)
            canvas.rect({tip - Vec2(1, 0), {2, 2}}, TIP);
        canvas.rect({spike.at + Vec2(-w - 1, -1), Vec2(2 * w + 2, 2)}, stone.shaded);
    }
}
