#include "game/world/lands/ship/soul_lanterns.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "game/actors/monsters/act8/captain_soul.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/lantern_flame.h"
#include "game/world/lands/ship/ship_lanterns.h"
#include "game/world/level.h"

namespace {
// px: radius of the lit circle; factor for it in fog; radius of the drawn light, as a multiple of the circle's.
constexpr double RADIUS = 2.8 * ShipPart::TILE, IN_FOG = 0.65, LIGHT_SHARE = 1.3;
// s from a call of `blow` until the lantern goes out; s that the hero needs to light a lantern again.
constexpr double BLOW = 1.2, RELIGHT = 1.5;
constexpr Color PALE{0.85, 1, 0.92}, GREEN{0.6, 1.0, 0.75}, GOLD{1, 0.85, 0.4};
}  // namespace

void SoulLanterns::_set_up() {
    for (Cell cell : _ship->map->all('Q')) {
        Sprite* post = _put('Q', cell);
        _lanterns.push_back({new LanternFlame(post, PALE, GREEN, RADIUS * LIGHT_SHARE)});
        _points.push_back(MapGrid::center(cell));
    }
    _ship->phase_begun.connect(this, [this](ShipCurse::Phase phase) {
        if (phase == ShipCurse::SOUL)
            _begin();
    });
}

void SoulLanterns::_begin() {
    if (host->playing(_level))
        _say("逃出来了……海面泛起了绿光", 3);
    ShipLanterns* lanterns = ShipLanterns::current;
    lanterns->revive_position = lanterns->beach();
    _light_all();
    if (Monster* soul = _ship->add_boss("captain_soul"_id, _spot('G'), true))
        soul->died.once(this, [this](Actor*) { _soul_died(); });
}

void SoulLanterns::_soul_died() {
    set_fog(false);
    _ship->deeds.forget();
    _say("灵魂散成光点沉回海里，雾散了", 3);
    _ship->start_phase(ShipCurse::OVER);
    queue_redraw();
}

void SoulLanterns::_light_all() {
    for (Lantern& lantern : _lanterns) {
        lantern.flame->light(true);
        lantern.flame->set_opacity(1);
        lantern.blown = lantern.relit = 0;
    }
}

// --- called by the captain's soul

double SoulLanterns::_radius() const { return RADIUS * (_fog ? IN_FOG : 1); }

bool SoulLanterns::in_light(Vec2 point) const {
    for (size_t i = 0; i < _lanterns.size(); i++)
        if (_lanterns[i].flame->lit() && _points[i].distance_to(point) < _radius())
            return true;
    return false;
}

int SoulLanterns::blow(Vec2 from) {
    int nearest = -1;
    for (size_t i = 0; i < _lanterns.size(); i++)
        if (_lanterns[i].flame->lit() && _lanterns[i].blown <= 0 &&
            (nearest < 0 || _points[i].distance_to(from) < _points[size_t(nearest)].distance_to(from)))
            nearest = int(i);
    if (nearest < 0)
        return -1;
    _lanterns[size_t(nearest)].blown = BLOW;
    Sfx::play("soul_wail"_id, -4);
    return nearest;
}

void SoulLanterns::set_fog(bool on) {
    if (on && !_fog)
        _say("海雾起来了，灯笼照得更小了", 2.4);
    _fog = on;
    for (Lantern& lantern : _lanterns)
        lantern.flame->set_radius(_radius() * LIGHT_SHARE);
}

// --- during the fight

void SoulLanterns::live(double delta, Player*) {
    if (_ship->phase != ShipCurse::SOUL)
        return;
    queue_redraw();
    for (size_t i = 0; i < _lanterns.size(); i++) {
        Lantern& lantern = _lanterns[i];
        if (lantern.blown > 0) {
            lantern.blown -= delta;
            lantern.flame->set_opacity(lantern.blown > 0 ? 0.6 + 0.4 * std::fabs(std::sin(double(Clock::ms()) * 0.03))
                                                         : 1);
            if (lantern.blown <= 0)
                lantern.flame->put_out();
        } else if (!lantern.flame->lit()) {
            lantern.relit = _hero_near(_points[i]) ? lantern.relit + delta : 0;
            if (lantern.relit < RELIGHT)
                continue;
            lantern.relit = 0;
            lantern.flame->light();
        }
    }
}

void SoulLanterns::revived(bool at_spot) {
    if (!at_spot || _ship->phase != ShipCurse::SOUL)
        return;
    _light_all();
    if (auto* soul = dynamic_cast<CaptainSoul*>(_level->boss.get()))
        soul->start_over();
}

void SoulLanterns::_draw(Canvas& canvas) {
    if (_ship->phase != ShipCurse::SOUL)
        return;
    for (size_t i = 0; i < _lanterns.size(); i++) {
        if (_lanterns[i].flame->lit()) {
            canvas.set_transform(_points[i]);  // not flattened like other circles on the ground: it shows the range
            canvas.circle({}, _radius(), Color(GREEN, 0.07), 48);
            canvas.ring({}, _radius(), Color(GREEN, 0.35), 1, 48);
        } else if (_lanterns[i].relit > 0) {
            canvas.set_transform(_points[i]);
            canvas.arc({}, 18, -PI / 2, -PI / 2 + TAU * _lanterns[i].relit / RELIGHT, 24, GOLD, 2);
        }
    }
}
