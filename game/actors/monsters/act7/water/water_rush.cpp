#include "game/actors/monsters/act7/water/water_rush.h"

#include "game/core/game_feel.h"
#include "game/fx/chance.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"

// Shares of the whole time at which the water stops boiling and begins to run, and at which the streams fade
// into the whirl.
static constexpr double RUN = 1.0 / 3, WHIRL = 2.2 / 3;

void WaterRush::_enter() {
    for (int i = 0; i < STREAMS; i++)
        _streams.push_back({_rim((i + chance::from(-0.3, 0.3)) / STREAMS), chance::angle()});
}

// Returns a point of the field's rim, relative to this node. `share` runs clockwise from the upper left corner, 0 to 1.
Vec2 WaterRush::_rim(double share) const {
    double w = _field.size.x, h = _field.size.y, way = (share - std::floor(share)) * 2 * (w + h);
    Vec2 at = way < w           ? Vec2(way, 0)
              : way < w + h     ? Vec2(w, way - w)
              : way < 2 * w + h ? Vec2(2 * w + h - way, h)
                                : Vec2(0, 2 * (w + h) - way);
    return _field.position + at - position();
}

Vec2 WaterRush::_point(const Stream& s, double u) const {
    double wave = 0.6 * std::sin(16 * u - 5 * _clock + s.phase) + 0.4 * std::sin(5 * u + 2 * s.phase);
    return (s.start * (1 - u) + s.start.normalized().orthogonal() * (wave * 22 * (1 - u))).round();
}

void WaterRush::_frame(double delta) {
    _clock += delta;
    double k = _clock / seconds;
    if (k >= 1)
        return queue_free();
    for (Boil& boil : _boils)
        boil.age += delta;
    std::erase_if(_boils, [](const Boil& boil) { return boil.age >= 0.8; });
    _rumble -= delta;
    if (!outward && _rumble <= 0) {
        _rumble = 0.15;
        GameFeel::shake(0.05 + 0.25 * k);
        GameFeel::vignette(WaterFx::MID, 0.1 + 0.3 * k);
    }
    if ((_drops -= delta) <= 0) {
        _drops = outward ? 0.06 : 0.04;
        _gather(k);
    }
    queue_redraw();
}

void WaterRush::_gather(double k) {
    auto splash = [&](Vec2 at, int count, double power) { WaterFx::splash(position() + at, count, 6, power); };
    if (outward) {
        for (const Stream& stream : _streams)
            if (k <= 0.7 && chance::of(0.35))
                splash(_point(stream, (1 - k) * (1 - k)), 1, 0.8);
    } else if (k < RUN) {
        for (int i = 0; i < 3; i++) {
            Vec2 at = i ? on_ground(chance::angle()) * chance::from(96, 288) : _rim(chance::from(0, 1));
            splash(at, 5, 0.6 + 1.5 * k);
            if (chance::coin())
                _boils.push_back({at});
        }
    } else if (k < WHIRL) {
        double u = std::pow(std::clamp((k - RUN) / 0.4, 0.0, 1.0), 1.6);
        for (const Stream& stream : _streams)
            if (chance::coin())
                splash(_point(stream, u), 2, 0.8);
    } else {
        splash(on_ground(chance::angle()) * lerp(56, 18, (k - WHIRL) / (1 - WHIRL)), 4, 0.7);
    }
}

// Draws a stream as if something swam just below the surface: a swell, foam in front of it, and a wake that widens.
void WaterRush::_draw_stream(Canvas& canvas, const Stream& stream, double from, double to, double alpha) const {
    static constexpr Vec2 FLAT{1, 0.6};
    from = std::max(from, 0.0);
    int dots = std::max(int(std::abs(to - from) * stream.start.length() / 3), 2);
    Vec2 head = _point(stream, to), before = head;
    for (int i = 0; i <= dots; i++) {  // from the head of the stream to its tail
        double share = 1 - double(i) / dots;
        Vec2 at = _point(stream, lerp(from, to, share)), side = (before - at).normalized().orthogonal();
        before = at;
        PrimDraw::disc(canvas, at, lerp(1, 7, share * share), Color(WaterFx::DEEP, 0.5 * alpha), FLAT, 10);
        for (int hand : {-1, 1})
            if (i > 0 && (i + hand + int(_clock * 18)) % 5 != 0)
                canvas.rect({(at + side * (hand * (5 + 16 * (1 - share)))).round(),
                             {share > 0.5 ? 3 : 2, share > 0.75 ? 2 : 1}},
                            Color(share > 0.6   ? WaterFx::FOAM
                                  : share > 0.3 ? WaterFx::LIGHT
                                                : WaterFx::MID,
                                  alpha));
    }
    double way = (head - _point(stream, lerp(to, from, 0.1))).angle();
    PrimDraw::disc(canvas, head, 7, Color(WaterFx::MID, alpha), FLAT, 14);
    PrimDraw::arc(canvas, head, 8, way - 1.5, way + 1.5, 9, Color(WaterFx::FOAM, alpha), 3, FLAT);
}

void WaterRush::_draw(Canvas& canvas) {
    double k = _clock / seconds;
    for (const Boil& boil : _boils)
        PrimDraw::arc(canvas, boil.at, std::round(lerp(4, 26, boil.age / 0.8)), 0, TAU, 25,
                      Color(WaterFx::FOAM, 0.6 * (1 - boil.age / 0.8)), 1, {1, 0.45});
    if (outward) {
        double head = (1 - k) * (1 - k);  // position of the streams, see `_point`: back from the middle to the edge
        for (const Stream& stream : _streams)
            _draw_stream(canvas, stream, std::min(1.0, head + 0.35), head, 1 - k);
        return;
    }
    if (k > RUN) {
        double u = std::pow(std::clamp((k - RUN) / 0.4, 0.0, 1.0), 1.6);
        for (const Stream& stream : _streams)
            _draw_stream(canvas, stream, u - 0.3, u, k < WHIRL ? 1 : lerp(1, 0.3, (k - WHIRL) / (1 - WHIRL)));
    }
    if (k > 2 * RUN) {
        double way = (k - 2 * RUN) / RUN, r = lerp(110, 34, way), turn = _clock * lerp(4, 12, way);
        PrimDraw::disc(canvas, {}, r, Color(WaterFx::DEEP, 0.4 * way), {1, 0.5});
        for (int arm = 0; arm < 4; arm++)
            for (int i = 0; i < 14; i++) {
                Vec2 at = on_ground(turn + arm * TAU / 4 - i * 0.1, 0.5) * (r * (1 - i * 0.05));
                PrimDraw::disc(canvas, at.round(), 6 - i * 0.35,
                               i < 3   ? WaterFx::FOAM
                               : i < 8 ? WaterFx::LIGHT
                                       : WaterFx::MID,
                               {1, 0.55}, 10);
            }
    }
}
