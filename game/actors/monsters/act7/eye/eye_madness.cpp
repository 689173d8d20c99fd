#include "game/actors/monsters/act7/eye/eye_madness.h"

#include "engine/controls/control.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"

namespace {

// Returns a material for the whole screen. With `parts`, it also moves red, green and blue apart. That variant reads
// the screen three times for each pixel, so it is only used for short moments.
Material::Shared madness_material(bool parts) {
    static const std::string START = R"(
uniform float amp;              // amplitude of the larger wave, px
uniform float strength;
uniform float px;               // width of a pixel of the game, as a share of the screen's width
uniform float rows;             // number of strips on the screen, each three pixels high
uniform vec2 turns;             // phases of the two waves, in periods
float wave(float turn) {        // approximates a sine with the period 1
    float x = fract(turn) * 2.0 - 1.0;
    return 4.0 * x * (abs(x) - 1.0);
}
void fragment(inout vec4 color) {
    // Shifts each strip sideways.
    float row = floor(screen_uv.y * rows), shift = wave(row * 0.0334 + turns.x) + 0.6 * wave(row * 0.0091 + turns.y);
    vec2 at = vec2(screen_uv.x + px * floor(shift * amp + 0.5), screen_uv.y);
    vec3 seen = )",
                             END = R"(;
    vec2 d = screen_uv * 2.0 - 1.0;
    float rim = 0.75 * strength * min(0.5 * dot(d, d), 1.0);
    vec3 light = mix(vec3(1.0), vec3(1.05, 0.85, 1.15), 0.5 * strength);
    color = vec4(seen * (light * (1.0 - rim)) + vec3(0.22, 0.04, 0.3) * light * rim, 1.0);
}
)";
    auto make = [](const char* name, const char* seen) {
        return Material::make({.name = name, .source = START + seen + END, .reads_whole_screen = true});
    };
    static const auto* whole = new Material::Shared(make("eye_madness", "texture(screen, at).rgb"));
    static const auto* parted = new Material::Shared(make("eye_madness_parted", R"(vec3(
        texture(screen, at + vec2(2.0 * px, 0.0)).r, texture(screen, at).g,
        texture(screen, at - vec2(2.0 * px, 0.0)).b))"));
    return parts ? *parted : *whole;
}

const bool early[] = {Material::early([] { return madness_material(false); }),
                      Material::early([] { return madness_material(true); })};

}  // namespace

class EyeMadness::Waves : public Control {
public:
    Waves() {
        fill_parent();
        filter = IGNORE;
        material = madness_material(false);
    }

protected:
    void _draw(Canvas& canvas) override { canvas.rect({{}, size()}, WHITE); }
};

void EyeMadness::start(Player* player, double full) {
    full = std::max(full, 0.1);
    if (current)
        current->_full = full;
    else if (player && player->in_tree())
        tree().root()->add_child(new EyeMadness(player, full));
}

EyeMadness::EyeMadness(Player* player, double full)
    : Layer(5),
      _player(player),
      _full(full),
      _waves(add_child(new Waves)) {}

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
    double amp = AMP * std::clamp(1.4 * left / _full, 0.25, 1.0) * std::min(_clock / 0.3, 1.0);
    _waves->material = madness_material(int(_clock * 6) % 5 == 0);
    _waves->material->set("amp"_id, amp);
    _waves->material->set("strength"_id, amp / AMP);
    _waves->material->set("px"_id, 1 / _waves->size().x);
    _waves->material->set("rows"_id, _waves->size().y / 3);
    _waves->material->set("turns"_id, Vec2(5 * _clock / TAU, -2.3 * _clock / TAU));
}
