#include "game/world/lands/cold/campfire.h"

#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"

Campfire::Campfire(Kind kind) : kind(kind), _clock(Random::shared().range(0, 10)) {
    constexpr const char* NAMES[] = {"brazier", "kiln", "spring"};  // in the order of `Kind`
    std::string picture = std::string("assets/tiles/shared/act6_") + NAMES[kind];
    _cold = Texture::load(picture + (kind == SPRING ? ".png" : "_cold.png"));
    _burning = kind == SPRING ? _cold : Texture::load(picture + "_lit.png");
    if (kind == KILN)
        takers_left = KILN_TAKERS;
    if (kind == SPRING)
        lit = owned = true;
}

void Campfire::_ready() {
    if (kind == SPRING)
        _light = LightSource::attach(this, {0.55, 0.8, 0.9}, 60, 0.5, 0.1, {0, -2});
}

double Campfire::warm_r() const {
    constexpr double RADIUS[] = {96, 3 * 96, 0.55 * 96};  // in the order of `Kind`
    return RADIUS[kind];
}

bool Campfire::warms(Vec2 point) const { return lit && doused <= 0 && global_position().distance_to(point) < warm_r(); }

// Returns true if the fire lights that point. Only the inner 80 % of its light count, because the edge is dark.
bool Campfire::shines_on(Vec2 point) const {
    Vec2 way = point - global_position();
    return lit && kind != SPRING && doused <= 0 && Vec2(way.x, way.y / Lighting::SQUASH).length() < 0.8 * _light_r();
}

bool Campfire::kindle(double delta, bool beside) {
    beside = beside && doused <= 0;
    _progress = std::clamp(_progress + (beside ? delta / LIGHTING : -delta), 0.0, 1.0);
    if (_progress < 1)
        return false;
    light_up();
    return true;
}

// The fire takers of a kiln come in waves of up to three, those of other fires one by one.
bool Campfire::needs_taker(double delta) {
    if (owned || takers_left <= 0)
        return false;
    _next_taker_in -= delta;
    if (_next_taker_in > 0)
        return false;
    takers_left--;
    _next_taker_in = 4;
    if (kind == KILN)
        _next_taker_in = (KILN_TAKERS - takers_left) % 3 == 0 ? 7 : 0.8;
    return true;
}

bool Campfire::just_won() {
    if (owned || takers_left > 0 || std::ranges::any_of(enemies.all(), [](Monster* enemy) { return !enemy->dead; }))
        return false;
    return owned = true;
}

void Campfire::light_up() {
    lit = true;
    _progress = 1;
    times_lit++;
    _go_dark();
    _light = LightSource::attach(this, FIRE, _light_r(), 1, 0.15, {0, kind == KILN ? -12 : -20});
    _light->always_drawn = true;
    _glow = add_child(new SoftGlow);
    _glow->behind_parent = true;
    _glow->color = EMBERS;
    _glow->radius = 0.6 * _light_r();
    _glow->squash = Lighting::SQUASH;
    _glow->flicker = 0.08;
    FxLib::glow(global_position() - Vec2(0, 22), 40, FIRE);
    FxLib::sparks(global_position() - Vec2(0, 24), {0, -1}, 16, 0.9);
}

void Campfire::_go_dark() {
    if (_light)
        _light->queue_free();
    if (_glow)
        _glow->queue_free();
}

void Campfire::extinguish() {
    lit = false;
    _progress = 0;
    _go_dark();
    FxLib::dust_ring(global_position() - Vec2(0, 16), 8, 6, 30);
}

void Campfire::douse(double seconds) {
    if (kind == SPRING)
        return;
    if (doused <= 0 && lit)
        FxLib::dust(global_position() - Vec2(0, 16), 6, 6, {0, -0.5});
    doused = std::max(doused, seconds);
}

void Campfire::_frame(double delta) {
    _clock += delta;
    doused = std::max(doused - delta, 0.0);
    queue_redraw();
    if (!lit || kind == SPRING)
        return;
    if (_light)
        _light->energy += ((doused > 0 ? 0.2 : 1.0) - _light->energy) * std::min(4 * delta, 1.0);
    if (_glow && _light)
        _glow->strength = GLOWS * _light->energy;
    Random& chance = Random::shared();
    Vec2 flame = global_position() + Vec2(chance.range(-1, 1) * (kind == KILN ? 10 : 6), kind == KILN ? -22 : -24);
    if (doused > 0 && chance.chance(4 * delta))
        FxLib::dust(flame, 1, 2, {0, -0.5});
    else if (doused <= 0 && chance.chance((kind == KILN ? 8 : 3) * delta))
        FxLib::sparks(flame, {0, -1}, 1, 0.4, {30, 70});
}

// --- drawing

void Campfire::_draw(Canvas& canvas) {
    if (kind == SPRING)
        _draw_steam(canvas);
    else
        _draw_fire(canvas);
}

void Campfire::_draw_steam(Canvas& canvas) const {
    canvas.texture(_cold, (_cold.size() / -2).round());
    for (int i = 0; i < 6; i++) {
        double risen = std::fmod(0.35 * _clock + i / 6.0, 1), size = risen < 0.6 ? 2 : 3;
        Vec2 at(3 * std::sin(1.3 * _clock + 2.1 * i) + (i - 2.5) * 3, -2 - 26 * risen);
        canvas.rect({at.floor(), {size, size}}, {0.9, 0.95, 1.0, 0.35 * (1 - risen)});
    }
}

void Campfire::_draw_fire(Canvas& canvas) const {
    bool burns = lit && doused <= 0;
    const Texture& picture = burns ? _burning : _cold;
    double beat = 0.5 + 0.5 * std::sin(2 * _clock);
    if (burns && owned) {  // marks a fire that the hero has won
        canvas.set_transform({0, 4}, 0, {1, 0.42});
        canvas.ring({}, (kind == KILN ? 30 : 20) + 2 * beat, {1.0, 0.7, 0.35, 0.35 + 0.3 * beat});
        canvas.set_transform(Vec2());
    }
    canvas.texture(picture, Vec2(-picture.width() / 2.0, 6 - picture.height()).round());
    if (lit && doused > 0)
        for (Vec2 ember : {Vec2(-2, -14), Vec2(0, -15), Vec2(2, -14), Vec2(-1, -13), Vec2(1, -13)})
            canvas.rect({ember + Vec2(0, kind == KILN ? 6 : 0), {1, 1}},
                        {0.75, 0.2, 0.08, 0.5 + 0.4 * (0.5 + 0.5 * std::sin(5 * _clock))});
    if (!lit && _progress > 0)
        canvas.arc({0, 4}, 14, -PI / 2, -PI / 2 + TAU * _progress, 20, {1.0, 0.7, 0.35, 0.9}, 2);
}
