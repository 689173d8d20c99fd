#include "game/actors/monsters/act7/eye_madness.h"

#include "engine/controls/control.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"

namespace {

constexpr int ROW = 3;                  // px, the height of the strips that slip past each other
constexpr double MOST = 8;              // px, more than any strip moves

Material::Shared madness_material() {
    static const auto* material = new Material::Shared(Material::make({
        .name = "eye_madness",
        .source = R"(
void fragment(inout vec4 color) {
    vec2 px = vec2(1.0 / wide, 0.0);
    float shift = floor(tint.r + 0.5) - 8.0;
    vec3 seen = texture(screen, screen_uv + px * shift).rgb;
    if (split > 0.0) {
        seen.r = texture(screen, screen_uv + px * (shift + split)).r;
        seen.b = texture(screen, screen_uv + px * (shift - split)).b;
    }
    vec2 d = screen_uv * 2.0 - 1.0;
    seen = mix(seen, vec3(0.22, 0.04, 0.3), 0.75 * clamp(0.5 * dot(d, d), 0.0, 1.0) * strength);
    color = vec4(seen * mix(vec3(1.0), vec3(1.05, 0.85, 1.15), 0.5 * strength), 1.0);
}
)",
        .per_item = {"strength", "split", "wide"},
        .reads_whole_screen = true,
    }));
    return *material;
}

}  // namespace

// Covers the screen. How far a strip moves travels in its colour: the screen has too many pixels to find
// it out for each.
class EyeMadness::Waves : public Control {
public:
    double amp = 0, clock = 0;          // px, s

    Waves() {
        fill_parent();
        filter = IGNORE;
        material = madness_material();
    }

protected:
    void _draw(Canvas& canvas) override {
        for (int row = 0; row * ROW < size().y; row++) {
            double shift = std::sin(0.21 * row + 5 * clock) * amp + std::sin(0.057 * row - 2.3 * clock) * 0.6 * amp;
            canvas.rect({0, row * ROW, size().x, ROW}, Color(std::round(shift) + MOST, 0, 0));
        }
    }
};

void EyeMadness::start(Player* player, double full) {
    full = std::max(full, 0.1);
    if (current)
        current->_full = full;
    else if (player && player->in_tree())
        tree().root()->add_child(new EyeMadness(player, full));
}

EyeMadness::EyeMadness(Player* player, double full) : Layer(5), _player(player), _full(full), _waves(add_child(new Waves)) {}

void EyeMadness::_exit() {
    if (current.get() == this)
        current = nullptr;
}

void EyeMadness::_frame(double delta) {
    _clock += delta;
    double left = _player && !_player->dead ? _player->madness_left : 0;
    if (left <= 0) {
        current = nullptr;
        return queue_free();
    }
    _waves->clock = _clock;
    _waves->amp = AMP * std::clamp(1.4 * left / _full, 0.25, 1.0) * std::min(_clock / 0.3, 1.0);
    _waves->set_input("strength"_id, _waves->amp / AMP);
    _waves->set_input("split"_id, int(_clock * 6) % 5 == 0 ? 2 : 0);
    _waves->set_input("wide"_id, _waves->size().x);
    _waves->queue_redraw();
}
