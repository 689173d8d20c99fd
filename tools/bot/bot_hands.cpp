#include "engine/app/driver.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/boss.h"
#include "game/combat/combat.h"
#include "game/ground/ground.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/lands/coast/ferry.h"
#include "game/world/level.h"
#include "tools/bot/bot.h"
#include "tools/played.h"

#include <algorithm>

// The simulated fingers of the automatic player (the stick, the buttons, taps on texts), and how he
// walks with them.

namespace {

constexpr int STICK = 0, STRIKE = 1, OTHER = 2;  // fingers

// Whether he can walk there in a straight line, including the width of his body.
bool free_way(Vec2 from, Vec2 to) {
    constexpr double SHOULDER = 8;  // px
    Vec2 aside = from.direction_to(to).orthogonal() * SHOULDER;
    return Combat::line_clear(from, to, true) && Combat::line_clear(from + aside, to + aside, true) &&
           Combat::line_clear(from - aside, to - aside, true);
}

}  // namespace

// On ice this includes the distance that he will slide.
Vec2 Bot::_upcoming_move() const {
    double speed = std::max<double>(_hero->velocity.length(), Player::BASE_SPEED), now = _clock,
           grip = Ground::here().grip(_hero->position());
    Vec2 way, stick = _knob, slides = _hero->velocity;
    auto goes_on = [&](double until) {
        Vec2 wanted = stick.normalized() * speed;
        double keeps = grip > 0 ? std::exp(-grip * (until - now)) : 0;
        way += wanted * (until - now);
        if (grip > 0)
            way += (slides - wanted) * ((1 - keeps) / grip);
        slides = wanted + (slides - wanted) * keeps;
        now = until;
    };
    for (const Decision& decision : _decisions) {
        goes_on(decision.due);
        stick = decision.stick;
    }
    goes_on(_clock + reaction);
    if (grip > 0)
        way += slides / grip;
    // Otherwise he stands in front of an obstacle.
    return free_way(_hero->position(), _hero->position() + way) ? way : Vec2();
}

bool Bot::_runs_into_boss(Vec2 from, Vec2 to) const {
    if (!_boss || !_boss->layer)  // he can walk through the boss
        return false;
    Vec2 way = to - from, off = _boss->position() - from;
    double share = std::clamp<double>(off.dot(way) / std::max<double>(way.length_squared(), 1), 0, 1);
    return share > 0 && share < 1 && off.distance_to(way * share) < _boss->radius + _hero->radius;
}

// Returns the stick direction towards `to`, always at full speed because there is no slow walk.
// Walks around a boss in the way on the shorter side.
Vec2 Bot::_steer(Vec2 to, Vec2 soon) {
    constexpr double THERE = 9, NEAR = 180;  // px
    Vec2 at = _hero->position() + soon, way = to - at;
    if (way.length() < THERE)
        return {};
    if (_runs_into_boss(at, to)) {
        Vec2 from = _boss->position().direction_to(at), side = from.orthogonal();
        return (from * 0.3 + (side.dot(way) < 0 ? -side : side)).normalized();
    }
    Vec2 round = way.length() < NEAR && free_way(at, to) ? Vec2() : _towards(to, soon);
    return round == Vec2() ? way.normalized() : round;  // also for the last steps beside a wall
}

void Bot::_act(const Decision& decision) {
    _stick(decision.stick);
    if (decision.drink)
        _tap_button(_world->hud->potion_btn);
    if (decision.skill)
        _tap_button(_world->hud->slot_btn(decision.skill), decision.aim);
    _strike(decision.strike);
}

void Bot::_stick(Vec2 to) {
    VirtualJoystick* stick = _world->hud->joystick;
    if (tide_blocks(_hero->position(), to))
        to = {};
    to = past_ladders(_hero->position(), to);
    _knob = to;
    if (to == Vec2())
        return _hold(STICK, {}, false);
    // A label on the ground may cover the stick, or a closing screen may take the touch. Then he
    // tries the pixels beside it.
    for (Vec2 beside : {Vec2(), Vec2(0, 1), Vec2(-1, 0), Vec2(1, 0), Vec2(0, -1)})
        if (!stick->active || !_down.contains(STICK)) {
            _hold(STICK, {}, false);
            _hold(STICK, stick->home + beside * stick->base_radius, true);
        }
    Driver::drag(stick->home + to * (_control_sign() * stick->base_radius), 0, STICK);
    _clock += Tree::TICK;
}

void Bot::_hold(int finger, Vec2 at, bool down) {
    if (down == _down.contains(finger))
        return;
    if (down) {
        Driver::press(at, finger);
        _down.insert(finger);
    } else {
        Driver::release(finger);
        _down.erase(finger);
    }
    _clock += Tree::TICK;
}

double Bot::_control_sign() const { return _hero->madness_left > 0 ? -1 : 1; }

// A mad hero attacks away from his enemies by himself, so his attacks have to be aimed by dragging.
void Bot::_strike(int slot) {
    bool mad = slot >= 0 && _control_sign() < 0;
    if (slot != _striking || mad != _strikes_mad) {
        _hold(STRIKE, {}, false);
        _striking = slot;
        _strikes_mad = mad;
        _strike_t = _clock;
    }
    Vec2 button = slot < 0 ? Vec2() : _world->hud->slot_btn(slot)->center_global();
    _hold(STRIKE, button, slot >= 0);
    if (mad)
        if (const Actor* enemy = Combat::auto_target(_hero->position(), Player::LOCK_RANGE)) {
            Driver::drag(button - _hero->position().direction_to(enemy->position()) * Hud::AIM_DRAG_MAX, 0, STRIKE);
            _clock += Tree::TICK;
        }
}

void Bot::_release_all() {
    _strike(-1);
    for (int finger : {STICK, OTHER})
        _hold(finger, {}, false);
    _decisions.clear();
    _knob = {};
}

void Bot::_tap_button(const VirtualButton* button, Vec2 aim) {
    Driver::press(button->center_global(), OTHER);
    _pass(0.05);
    if (aim != Vec2()) {
        Driver::drag(button->center_global() + aim * (_control_sign() * Hud::AIM_DRAG_MAX), 0.1, OTHER);
        _clock += 0.1;
    }
    Driver::release(OTHER);
    _clock += 2 * Tree::TICK;
}

bool Bot::_tap(const std::string& text) {
    std::string error;
    int drawn = Driver::draw_every;
    Driver::draw_every = 1;  // texts can only be read in a frame that was drawn
    _pass(0.05);
    bool well = Driver::tap(text, error);
    Driver::draw_every = drawn;
    _pass(0.2);
    return well;
}

Vec2 Bot::_towards(Vec2 goal, Vec2 soon) {
    constexpr size_t SEES = 4;  // cells ahead
    Vec2 here = _hero->position() + soon;
    if (goal.distance_to(_goal) > 24 || _clock >= _plan_t || _path.empty()) {
        _goal = goal;
        _plan_t = _clock + 0.6;
        _path = Land::here().grid->find_path(here, goal);
    }
    // The farthest point of the path that he can reach in a straight line.
    for (size_t i = std::min(_path.size(), SEES); i-- > 1;)
        if (free_way(here, _path[i])) {
            _path.erase(_path.begin(), _path.begin() + long(i));
            break;
        }
    while (!_path.empty() && _path.front().distance_to(here) < 12)
        _path.erase(_path.begin());
    return _path.empty() ? Vec2() : here.direction_to(_path.front());
}

bool Bot::_walk(Vec2 goal, double near) {
    if (_hero->position().distance_to(goal) <= near) {
        _stick({});
        return true;
    }
    Vec2 way = _boat ? _to_boat() : _towards(goal);
    if (way == Vec2() && !_boat) {
        if (_hero->position().distance_to(goal) < 3 * MapGrid::TILE)
            return true;
        Vec2 shore = Combat::nearest_walkable(goal);
        std::vector<Vec2> path = Land::here().grid->find_path(_hero->position(), shore);
        if (!Land::here().grid->walkable_at(shore) || RegionDefs::is_curse(_region) ||
            shore.distance_to(_hero->position()) < 3 * MapGrid::TILE)
            return true;  // the target is in the water
        if (!path.empty() && path.back().distance_to(shore) < 2 * MapGrid::TILE)
            way = _towards(shore);  // as close as possible
        else
            _boat = _ferry(goal);  // he can't walk there
    }
    _stick(_waits_for_attack(way) ? Vec2() : way);
    _pass(STEP);
    return false;
}

Ferry* Bot::_ferry(Vec2 goal) const {
    constexpr double CANAL = 200;  // px: a boat on the other side of a canal is visible from here
    Ferry* best = nullptr;
    auto lands_here = [&](const Ferry* boat) {
        std::vector<Vec2> path =
            Land::here().grid->find_path(_hero->position(), Combat::nearest_walkable(boat->position()));
        return (path.empty() ? _hero->position() : path.back()).distance_to(boat->position()) < CANAL;
    };
    auto detour = [&](const Ferry* boat) {  // the boat that brought him would only take him back
        return boat->position().distance_to(_hero->position()) + boat->position().distance_to(goal) +
               (_last_boat == boat ? 1e5 : 0);
    };
    for (Node* node : _world->level->actors->children())
        if (auto* boat = dynamic_cast<Ferry*>(node); boat && (!best || detour(boat) < detour(best)) && lands_here(boat))
            best = boat;
    return best;
}

// A boat takes the hero along when he walks up to it.
Vec2 Bot::_to_boat() {
    Vec2 here = _hero->position(), pier = Combat::nearest_walkable(_boat->position());
    if (_hero->riding)
        return {};
    if (!_boat->takes_hero()) {      // only after he has moved away from where it set him down
        constexpr double AWAY = 90;  // px
        if (!_ashore.finite())
            _ashore = here;
        for (int i = 0; i < 8; i++)
            if (Vec2 there = _ashore + Vec2::from_angle(i * TAU / 8) * AWAY; free_way(_ashore, there))
                return _towards(there);
    }
    _ashore = NOWHERE;
    return here.distance_to(pier) > MapGrid::TILE / 2 ? _towards(pier) : here.direction_to(_boat->position());
}
