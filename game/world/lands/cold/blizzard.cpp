#include "game/world/lands/cold/blizzard.h"

#include "engine/tree/clock.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/combat/true_damage.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/cold/ice_lake.h"
#include "game/world/lands/cold/snowfall.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

namespace {

constexpr double DIAGONAL = 0.7071;
constexpr Vec2 WINDS[] = {{1, 0},
                          {-1, 0},
                          {0, 1},
                          {0, -1},
                          {DIAGONAL, DIAGONAL},
                          {-DIAGONAL, DIAGONAL},
                          {DIAGONAL, -DIAGONAL},
                          {-DIAGONAL, -DIAGONAL}};
constexpr int TUTORIAL_AT = 2;           // index in the route of the block where the tutorial's storm begins
constexpr double TUTORIAL_PILLAR = 128;  // px from the hero: a pillar must stand so near when that storm begins
constexpr double SEEN = 384;             // px from the hero within which shelters are drawn
constexpr Color ICE{0.75, 0.9, 1.0};
const Id FROZEN = "snowstorm";

}  // namespace

void Blizzard::settle(Level& level, Random&) {
    const Dict& record = RegionDefs::get_def(level.region);
    _level = &level;
    _drift = Texture::load("assets/tiles/shared/act6_lee.png");
    off = record.flag("storm_off");
    pace = record.num("storm_k", 1);
    _again = record.num("storm_again");
    _has_tutorial = record.flag("frost_tutorial");
    _random.reseed(hash_of({level.grid->seed, "storm"}));
    _place_pillars(record);
}

// Ends a storm that was under way when the hero left the level, because he may come back in the open. That storm isn't
// counted, so that he doesn't miss the first one, which can be the tutorial.
void Blizzard::_enter() {
    SolePart::_enter();
    if (_state == CALM)
        return;
    _storms--;
    rest(WARN);
}

bool Blizzard::reaches(Vec2 point) const {
    return std::ranges::none_of(pillars,
                                [&](const Ref<IcePillar>& pillar) { return pillar && pillar->shelters(point, _wind); });
}

Vec2 Blizzard::shelter_near(Vec2 point) const {
    Vec2 best = NOWHERE;
    for (IcePillar* pillar : pillars)
        if (pillar && !pillar->broken)
            for (double along : {0.2, 0.5, 0.8}) {
                IcePillar::Lee lee = pillar->lee(_wind);
                Vec2 spot = lee.near.lerp(lee.far, along);
                if (_level->grid->walkable_at(spot) &&
                    (!best.finite() || spot.distance_to(point) < best.distance_to(point)))
                    best = spot;
            }
    return best;
}

bool Blizzard::deadly(Vec2 at) const {
    constexpr double SOON = 1.5;  // s before a gust from which open ground counts as deadly
    bool blows = _state == GUST || (_state == WARNING && _left < SOON);
    return (blows && reaches(at) &&
            std::ranges::none_of(Frost::current->fires,
                                 [at](const Ref<Campfire>& fire) { return fire && fire->warms(at); })) ||
           SolePart::deadly(at);
}

// --- the storm's phases

void Blizzard::live(double delta, Player* hero) {
    if (off || _waits_for_tutorial(hero->position()))
        return;
    _left -= delta;
    if (_state != CALM && _harms(hero, delta)) {
        _hurt(hero);
        if (hero->dead)
            return;
    }
    if (_left <= 0) {
        if (_state == CALM)
            _warn(hero->position(), false);
        else if (_state == WARNING)
            _blow();
        else {
            _calm();
            if (_again > 0 && _random.chance(_again))
                _warn(hero->position(), true);
        }
    }
    _show();
}

// Continues a storm while the hero is dead, until it is over. `live` isn't called then.
void Blizzard::run(double delta) {
    Player* hero = host->player;
    if (off || _state == CALM || !hero || !hero->dead)
        return;
    _left -= delta;
    if (_left <= 0) {
        _left = _state == WARNING ? BLOW : PERIOD * pace;
        _state = _state == WARNING ? GUST : CALM;
    }
    _show();
}

void Blizzard::rest(double seconds) {
    _state = CALM;
    _left = seconds;
    _show();
}

// On the first mountain, the first storm waits until the hero has come some way. Returns true while it waits.
bool Blizzard::_waits_for_tutorial(Vec2 hero) {
    if (!_has_tutorial || _storms > 0)
        return false;
    const std::vector<Cell>& route = _level->grid->route;
    auto block = std::ranges::find(route, MapGrid::block_of(MapGrid::cell_of(hero)));
    if (block == route.end() || block - route.begin() < TUTORIAL_AT)
        return true;
    _left = 0;
    return false;
}

void Blizzard::_warn(Vec2 hero, bool again) {
    bool tutorial = _has_tutorial && _storms == 0;
    if (tutorial && std::ranges::none_of(pillars, [hero](const Ref<IcePillar>& pillar) {
            return pillar && pillar->position().distance_to(hero) <= TUTORIAL_PILLAR;
        }))
        if (IcePillar* pillar = add_pillar(MapGrid::cell_of(hero) + Cell{2, 0}, 3))
            FxLib::dust_ring(pillar->position(), 12);
    _state = WARNING;
    _spared = GRACE;
    _left = tutorial ? FIRST_WARN : WARN;
    Vec2 before = _wind;
    do
        _wind = WINDS[_random.whole(0, 7)];
    while (again && _wind.dot(before) > 0.5);
    _storms++;
    CrashTrail::note(text::format("暴风雪预警（第 %d 阵）", {_storms}));
    Sfx::play("frost_nova", -10);
    const char* warning = "暴风雪要来了！";
    if (again)
        warning = "风转向了！又一阵要来了，换一根冰柱躲！";
    else if (_storms <= 2)
        warning = "暴风雪要来了！躲到冰柱背风的一面（地上亮的那块）";
    Frost::current->say(warning, 3, ICE);
}

void Blizzard::_blow() {
    _state = GUST;
    _left = BLOW;
    CrashTrail::note("起风");
    Sfx::play("freeze", -6);
    GameFeel::shake(0.2);
}

void Blizzard::_calm() {
    _state = CALM;
    _left = PERIOD * pace;
    CrashTrail::note("风停");
}

// --- effects on the hero

// Returns true when the storm harms the hero. Without a shelter this happens almost at once. If he has stepped out of
// a shelter, he has a moment to get back, and longer if he was thrown or dragged out, or slid out over ice. While a
// leap or a dash carries him, this time doesn't run.
bool Blizzard::_harms(Player* hero, double delta) {
    bool open = !Frost::current->by_fire() && !hero->invulnerable && reaches(hero->position()),
         held = hero->stagger_left > 0 || hero->knock_speed() > 0;
    if (!open)
        _spared = held || (IceLake::current && IceLake::current->has(hero->position())) ? THROWN_OUT : STEPPED_OUT;
    else if (!held && hero->on_foot() && _state == GUST)
        _spared -= delta;
    if (open && _state == GUST)
        Frost::current->snow->cold = 1;
    return open && _spared <= 0;
}

void Blizzard::_hurt(Player* hero) {
    if (!_has_tutorial || _storms > 1)
        return _freeze(hero);
    if (std::exchange(_has_hurt, true))
        return;
    TrueDamage::hit(hero, 0.5, FROZEN, hero->position());
    FxLib::glow(hero->position() - Vec2(0, 12), 24, ICE);
    Frost::current->say("没躲好！这一次只冻掉一半血 · 下次躲到冰柱背风那面（地上亮的那块）", 3.6, ICE);
}

// Lets the hero freeze to death.
void Blizzard::_freeze(Player* hero) {
    CrashTrail::note("被风雪冻死");
    hero->set_death_cause(FROZEN);
    FxLib::glow(hero->position() - Vec2(0, 12), 30, ICE);
    FxLib::dust_ring(hero->position(), 14);
    Sfx::play("ice_lance", -2);
    hero->life = 0;
    hero->die();
}

// --- display

StatusLine Blizzard::line() const {
    int seconds = int(std::ceil(_state == CALM ? _left + WARN : _left));  // s until the next gust; unused during one
    if (off || (_state == CALM && (_left >= 10 || (_has_tutorial && _storms == 0))))
        return {};
    if (_state == GUST)
        return {"起风了！躲好"};
    if (_state == WARNING)
        return {text::format("暴风雪 %d 秒", {seconds}), ICE};
    return {text::format("下一阵暴风雪 %d 秒", {seconds}), {0.7, 0.8, 0.9}};
}

std::string Blizzard::trail() const {
    static constexpr const char* NAMES[] = {"calm", "warn", "gust"};
    return text::format(" 风 %s %.1f 光圈 %d%%", {NAMES[_state], _left, int(std::round(Frost::current->warmth * 100))});
}

void Blizzard::_show() {
    if (_state == CALM && _lee <= 0)  // the calm is shown already
        return;
    constexpr Snowfall::Wind WIND[] = {Snowfall::CALM, Snowfall::RISING, Snowfall::STORM};  // in the order of `State`
    Snowfall& snow = *Frost::current->snow;
    snow.wind = WIND[_state];
    snow.toward = _wind;
    snow.rising = std::clamp(1 - _left / WARN, 0.0, 1.0);
    _lee = _state == GUST ? 0.4 : 0;
    if (_state == WARNING)
        _lee = 0.22 + 0.18 * (0.5 + 0.5 * std::sin(Clock::ms() * 0.008));
    if (_has_tutorial && _storms == 1)
        _lee = std::min(_lee * 1.8, 0.85);
    for (IcePillar* pillar : pillars)
        if (pillar)
            pillar->light_lee(_wind, std::min(_lee, 0.25));  // so that shelters are visible in the dark
    queue_redraw();
}

// Draws the shelters behind the pillars near the hero: the ground is bright, and wind rushes past on both sides.
void Blizzard::_draw(Canvas& canvas) {
    Player* hero = host->player;
    if (_lee <= 0 || !hero)
        return;
    const double size = _drift.height(), speed = _state == GUST ? 2.6 : 1.3;
    const bool slant = _wind.x != 0 && _wind.y != 0;
    const Rect look({slant ? size : 0, 0}, {size, size});
    // True if the image must be turned by a quarter, so that its bright side stays at the top or on the left.
    const bool tipped = slant ? _wind.y < 0 : _wind.x == 0;
    const Vec2 turned(_wind.x < 0 ? -size : size, _wind.y < 0 ? -size : size), side = _wind.orthogonal();
    for (IcePillar* pillar : pillars) {
        if (!pillar || pillar->broken || pillar->distance_to(hero) > SEEN)
            continue;
        canvas.region(_drift, Rect((pillar->position() - Vec2(size / 2, size / 2)).round(), turned), look,
                      Color(WHITE, std::min(0.4 + 1.5 * _lee, 1.0)), tipped);
        IcePillar::Lee lee = pillar->lee(_wind);
        for (int i = 0; i < 6; i++) {
            double way = std::fmod(Clock::ms() * 0.001 * speed + 0.37 * i + pillar->cell.x * 0.21, 1.0),
                   out = i % 2 ? 1 : -1;
            Vec2 at = lee.near.lerp(lee.far, 1.3 * way - 0.15) +
                      side * (out * (std::lerp(lee.near_half, lee.far_half, way) + 4 + 3 * (i / 2)));
            canvas.line(at.round(), (at - _wind * 12).round(), {0.9, 0.97, 1.0, 0.9 * std::sin(way * PI)});
        }
    }
}
