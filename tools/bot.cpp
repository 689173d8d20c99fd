#include "tools/bot.h"

#include "engine/app/driver.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/class_defs.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/fx/fx_telegraph.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/level.h"
#include "tools/played.h"

#include <algorithm>

namespace {

constexpr double STEP = 0.1;                             // s between two looks
constexpr double STUBBORN = 30, FED_UP = 60, STUCK = 150;          // s without getting on: he steps aside no more; he leaves those here alone; he is stuck
constexpr double TIRED = 10, WAIT = 2.5, CHASE = 4;      // s: who catches nobody lets them come, now and then
constexpr double MINDS = 250;                            // px: enemies farther away are left alone
constexpr double RIM = 0.85;                             // of a boss's ground: that far out he goes
constexpr double TOO_NEAR = 0.7;                         // of the distance that he likes: nearer, and he walks back
constexpr double SIP = 0.7, LATE_SIP = 0.25;             // of his life: below it he drinks
constexpr int STICK = 0, STRIKE = 1, OTHER = 2;          // fingers

bool inside(const FxTelegraph* mark, Vec2 at) {
    constexpr double MARGIN = 9;                         // px: he is no point
    Vec2 way = at - mark->global_position();
    double far = way.length();
    if (mark->shape == FxTelegraph::CIRCLE)
        return far < mark->radius + MARGIN;
    if (mark->shape == FxTelegraph::CONE)
        return far < mark->radius + MARGIN && std::fabs(wrap_angle(way.angle() - mark->dir_angle)) < mark->half_angle + MARGIN / std::max(far, 1.0);
    Vec2 along = Vec2::from_angle(mark->dir_angle);
    double ahead = way.dot(along);
    return ahead > -MARGIN && ahead < mark->radius + MARGIN && std::fabs(way.dot(along.orthogonal())) < mark->width / 2 + MARGIN;
}

void find_marks(Node* node, std::vector<const FxTelegraph*>& found) {
    for (Node* child : node->children()) {
        if (child->is_freeing())
            continue;
        if (auto* mark = dynamic_cast<FxTelegraph*>(child))
            found.push_back(mark);
        else
            find_marks(child, found);
    }
}

std::vector<const FxTelegraph*> marks() {
    std::vector<const FxTelegraph*> found;
    for (Node2D* layer : {Combat::fx_ground.get(), Combat::fx_air.get()})
        if (layer)
            find_marks(layer, found);
    return found;
}

}  // namespace

// --- time

bool Bot::play(double seconds, const std::function<bool()>& done) {
    int drawn = Driver::draw_every;
    Driver::draw_every = 0;
    double end = _clock + seconds;
    _progress_t = _clock;
    trouble.clear();
    bool finished = false;
    while (_clock < end && trouble.empty() && !(finished = done())) {
        double before = _clock;
        _step();
        if (_clock == before)                            // he only thought
            _pass(STEP);
    }
    _hands_off();
    Driver::draw_every = drawn;
    return finished;
}

void Bot::_pass(double seconds) {
    Driver::wait(seconds);
    _clock += seconds;
}

void Bot::_step() {
    _world = played_world();
    if (!_world || !_world->level || !_world->player) {
        trouble = "he isn't in the land";
        return;
    }
    _hero = _world->player;
    _class = &BotClass::of(_hero->cdef->id);
    _count();
    if (Control* popup = _world->popup()) {
        _hands_off();
        return _answer(popup);
    }
    if (_hero->dead || !_world->hud->visible) {
        _hands_off();
        return _pass(0.5);
    }
    if (_fight())
        return;
    _wishes.clear();
    _strike(-1);
    if (_prepare())
        return;
    if (RegionDefs::is_town(_world->level->region) && !_world->in_intro_fight() ? _town() : _land())
        return;
    _stick({});
    _pass(STEP);
}

void Bot::_say(const std::string& what) const {
    if (!loud)
        return;
    std::printf("%5.1f min  %s, Lv %d: %s\n", _clock / 60, _region.c_str(), _hero ? _hero->level : 0, what.c_str());
    std::fflush(stdout);
}

BotTally::Strength Bot::_strength() const {
    const StatBlock& stats = *_hero->stats;
    int level = _hero->level;
    double hit = ((stats.dmg_min + stats.dmg_max) / 2 + stats.elem) / Progression::ref_hit(level);
    double rate = stats.dps() / Progression::ref_hit(level) / Progression::WHITE_RATE;
    if (_class->casts())
        hit = rate = (stats.spell_min + stats.spell_max) / 2 * (1 + stats.mstat("spell_dmg"_id) / 100) / Progression::spell_base(level);
    return {hit, rate, stats.life / Progression::ref_life(level), stats.armor / Progression::ref_armor(level)};
}

void Bot::_count() {
    const Dict& hero = SaveManager::get().current;
    Id region = _world->level->region;
    int kills = hero.dict("stats"_id).whole("kills"_id);
    BotTally::Stay& stay = tally.at(region, _hero->level);
    tally.level = _hero->level;
    tally.gold = hero.whole("gold");
    if (!_region) {                                      // he has lived before
        _kills = kills;
        _potions = _hero->potions;
        _counted_t = _clock;
    }
    if (region != _region) {
        _region = region;
        _arrived_t = _clock;
        if (!RegionDefs::is_town(region))
            _hunt = region;
        stay.visits++;
        _talked.clear();
        _ignored.clear();
        _path.clear();
        _tries = 0;
        _side = NOWHERE;
        if (!RegionDefs::is_town(region) && _land_seen != _world->level) {        // not when he only comes back
            _land_seen = _world->level;
            _lingered = 0;
        }
        _progress_t = _clock;
        BotTally::Strength now = _strength();
        _say(text::format("arrives with %d potions and %d gold; hit %.2f, per second %.2f, life %.2f, armour %.2f of the reference",
                          {_hero->potions, hero.whole("gold"), now.hit, now.rate, now.life, now.armour}));
        const StatBlock& stats = *_hero->stats;
        _say(text::format("his blows: +%d %%, %.2f of the reference by elements, %.2f a second, +%d %% speed, %d %% crits that hit %.2f times as hard",
                          {int(stats.sum.num("phys_pct"_id)), stats.elem / Progression::ref_hit(_hero->level), stats.base_aps,
                           int(stats.sum.num("atk_speed"_id)), int(stats.crit * 100), stats.crit_mult}));
    }
    if (RegionDefs::is_town(region) && !_hero->dead && _clock - _arrived_t > 1)        // where everybody heals
        _whole = std::max(_hero->life / _hero->max_life, 0.1);
    stay.time += _clock - _counted_t;
    _counted_t = _clock;
    stay.kills += std::max(kills - _kills, 0);
    if (kills != _kills)
        _fight_t = _clock;
    if (_hero->potions < _potions)
        stay.potions += _potions - _hero->potions;
    if (_hero->dead && !_dead) {
        stay.deaths++;
        tally.died(region, _hero->death_cause);
        for (BotTally::Duel& duel : tally.duels)
            duel.deaths += _boss && duel.boss == _boss->kind;
        _say("dies: " + _hero->death_cause + (_boss && !_boss->dead ? ", in " + _boss->trail() : ""));
    }
    _kills = kills;
    _potions = _hero->potions;
    _dead = _hero->dead;

    Cell block = MapGrid::block_of(MapGrid::cell_of(_hero->position()));
    if (kills != _progress_kills || block != _progress_cell) {
        _progress_kills = kills;
        _progress_cell = block;
        _progress_t = _clock;
    }
    if (_clock - _progress_t > FED_UP)
        for (Monster* foe : _foes())
            if (!foe->is_boss())
                _ignored.add(foe);
    if (_clock - _progress_t > STUCK)
        trouble = text::format("doesn't get on any more: in %s at %d %d, %s", {region.text(), int(_hero->position().x), int(_hero->position().y), _world->hud->bars->quest_text});
}

// --- fights

std::vector<Monster*> Bot::_foes() const {
    std::vector<Monster*> foes;
    Vec2 here = _hero->position();
    Rect seen = _world->view->world_rect();
    for (Actor* enemy : Combat::enemies()) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || monster->dead || !monster->targetable() || !Combat::awake(monster) || monster->kind == "training_dummy"_id || monster->statue)
            continue;
        Vec2 at = monster->position();
        if (seen.has(at) && at.distance_to(here) < MINDS && !_ignored.has(monster) && Combat::map && Combat::map->line_clear(here, at, false))
            foes.push_back(monster);
    }
    std::ranges::stable_sort(foes, {}, [here](Monster* foe) { return foe->position().distance_squared_to(here); });
    return foes;
}

bool Bot::_safe(Vec2 at) const {
    return std::ranges::none_of(_marks, [at](const FxTelegraph* mark) { return inside(mark, at); });
}

bool Bot::_inside(Vec2 at) const {
    return !_boss || _boss->dead || RegionDefs::is_curse(_region) || at.distance_to(_boss->arena_center) < _boss->arena_radius * RIM;
}

// The nearest place that no blow will reach.
Vec2 Bot::_way_out() const {
    Vec2 here = _hero->position();
    if (clumsy || cold_errand(_world).finite() || _safe(here) || _clock - _progress_t > STUBBORN)
        return NOWHERE;
    for (double far = 16; far <= 160; far += 16)
        for (int i = 0; i < 12; i++)
            if (Vec2 at = here + Vec2::from_angle(i * TAU / 12) * far; _safe(at) && Combat::map->line_clear(here, at, true))
                return at;
    return NOWHERE;
}

Vec2 Bot::_way_back(const std::vector<Monster*>& foes) const {
    Vec2 here = _hero->position(), away;
    for (Monster* one : foes)
        away += (here - one->position()).normalized() / std::max(one->position().distance_to(here) / 40, 0.5);
    for (double turn : {0.0, 0.7, -0.7, 1.4, -1.4})
        if (Vec2 dir = away.normalized().rotated(turn);
            _safe(here + dir * 20) && _inside(here + dir * 40) && Combat::map->line_clear(here, here + dir * 40, true))
            return dir;
    return {};
}

Bot::Wish Bot::_fight_wish(const std::vector<Monster*>& foes) {
    Wish wish{.due = _clock + reaction};
    Vec2 here = _hero->position();
    Monster* foe = foes.front();
    double reach = Hud::auto_range(_hero->basic, _hero) + foe->radius, far = foe->position().distance_to(here);
    bool great = std::ranges::any_of(foes, [](Monster* one) { return one->elite || one->champion || one->is_boss(); });

    double health = _hero->life / _hero->max_life / _whole;
    wish.drink = health < (clumsy ? LATE_SIP : SIP) && _hero->potions > 0 && _hero->potion_cd <= 0;
    wish.strike = far < reach + 12 ? 0 : -1;
    bool waits = !great && _clock - _fight_t > TIRED && std::fmod(_clock, WAIT + CHASE) < WAIT;

    _choose_skills(wish, foes);
    Vec2 soon = _soon();
    if (Vec2 errand = _errand(soon); errand.finite()) {
        if ((errand - here - soon).length() > 30) {      // whoever strikes stands
            wish.strike = -1, wish.skill = 0;
            _jump(wish, errand);
        }
        wish.stick = _steer(errand, soon);
        return wish;
    }
    if (Vec2 out = _way_out(); out.finite()) {
        wish.stick = here.direction_to(out);
        wish.strike = -1;
    } else if (!_inside(here)) {
        wish.stick = _towards(_boss->arena_center);
    } else if ((health < 0.3 && !wish.drink && !foe->is_boss()) || far < _class->range * TOO_NEAR) {
        wish.stick = _way_back(foes);                                  // until the next potion, or into his own distance
    } else if (far > reach - 4 && !waits) {
        Vec2 there = foe->position() + foe->velocity * reaction;       // where it will be
        std::vector<Vec2> path = Combat::map->line_clear(here, there, true) ? std::vector<Vec2>{there} : Combat::map->find_path(here, foe->position());
        for (Vec2 point : path)
            if (point.distance_to(here) > 10) {
                if (_safe(here + here.direction_to(point) * 20))
                    wish.stick = here.direction_to(point);
                break;
            }
    }
    return wish;
}

bool Bot::_fight() {
    _marks = marks();
    std::vector<Monster*> foes = _foes();
    _boss = nullptr;
    if (foes.empty())
        _fight_t = _clock;
    auto [must, strikes] = rule ? rule() : Order(NOWHERE);
    if (foes.empty() && !must.finite() && !_way_out().finite())
        return false;
    for (Monster* foe : foes)
        if (foe->is_boss()) {
            _boss = dynamic_cast<Boss*>(foe);
            if (_world->level->boss != foe)              // a part or a shade of him
                continue;
            BotTally::Duel& duel = tally.with(foe->kind, _strength());
            duel.time += std::min(_clock - _duel_t, 0.5);
            _duel_t = _clock;
            if (foe->life < duel.life)
                _progress_t = _clock;
            duel.life = foe->life;
        }
    if (!foes.empty())
        _wishes.push_back(_fight_wish(foes));
    else
        _wishes.push_back({.due = _clock + reaction, .stick = _hero->position().direction_to(_way_out())});
    if (must.finite()) {
        _progress_t = _clock;                            // to wait is all one can do
        Wish wish = _wishes.back();
        _wishes.pop_back();
        Vec2 ahead = _soon(), soon = _hero->position() + ahead;          // where he will be by then
        wish.stick = _steer(must, ahead);
        double reach = _class->casts() ? 400 : 60;       // whoever strikes at more than that walks there
        bool near = std::ranges::any_of(foes, [&](Monster* foe) { return !foe->invulnerable && foe->dist_to(_hero) < reach; });
        if (!strikes || !near || soon.distance_to(must) > 40)          // first he goes there
            wish.strike = -1, wish.skill = 0;
        if (!strikes)
            _jump(wish, must);
        _wishes.push_back(wish);
    }
    Wish now{.stick = _knob, .strike = _striking};
    while (!_wishes.empty() && _wishes.front().due <= _clock) {
        Wish next = _wishes.front();
        next.drink |= now.drink;
        if (!next.skill)
            next.skill = now.skill, next.aim = now.aim;
        now = next;
        _wishes.pop_front();
    }
    _act(now);
    _pass(STEP);
    return true;
}

// Where the land itself sends him: out of the sea's way, or out of the storm.
Vec2 Bot::_errand(Vec2 soon) const {
    Vec2 dry = tide_errand(_world);
    return dry.finite() ? dry : cold_errand(_world, soon);
}

Vec2 Bot::_soon() const {
    double speed = std::max<double>(_hero->velocity.length(), Player::BASE_SPEED), now = _clock;
    Vec2 way, stick = _knob;
    for (const Wish& wish : _wishes) {
        way += stick.normalized() * (speed * (wish.due - now));
        now = wish.due;
        stick = wish.stick;
    }
    return way + stick.normalized() * (speed * (_clock + reaction - now));
}

// He walks or he doesn't: there is no slow step.
Vec2 Bot::_steer(Vec2 to, Vec2 soon) {
    constexpr double THERE = 9, NEAR = 180;              // px
    Vec2 at = _hero->position() + soon, way = to - at;
    if (way.length() < THERE)
        return {};
    return way.length() < NEAR && Combat::map->line_clear(at, to, true) ? way.normalized() : _towards(to, soon);
}

// --- hands

void Bot::_act(const Wish& wish) {
    _stick(wish.stick);
    if (wish.drink)
        _tap_button(_world->hud->potion_btn);
    if (wish.skill)
        _tap_button(_world->hud->slot_btn(wish.skill), wish.aim);
    _strike(wish.strike);
}

void Bot::_stick(Vec2 to) {
    VirtualJoystick* stick = _world->hud->joystick;
    if (tide_bars(_hero->position(), to))
        to = {};
    _knob = to;
    if (to == Vec2())
        return _hold(STICK, {}, false);
    // A name on the ground may lie over it, or a closing screen take the touch: then he tries beside it.
    for (Vec2 beside : {Vec2(), Vec2(0, 1), Vec2(-1, 0), Vec2(1, 0), Vec2(0, -1)})
        if (!stick->active || !_down.contains(STICK)) {
            _hold(STICK, {}, false);
            _hold(STICK, stick->home + beside * stick->base_radius, true);
        }
    Driver::drag(stick->home + to * stick->base_radius, 0, STICK);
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

void Bot::_strike(int slot) {
    if (slot != _striking) {
        _hold(STRIKE, {}, false);
        _striking = slot;
        _strike_t = _clock;
    }
    _hold(STRIKE, slot < 0 ? Vec2() : _world->hud->slot_btn(slot)->center_global(), slot >= 0);
}

void Bot::_hands_off() {
    _strike(-1);
    for (int finger : {STICK, OTHER})
        _hold(finger, {}, false);
    _wishes.clear();
    _knob = {};
}

void Bot::_tap_button(const VirtualButton* button, Vec2 aim) {
    Driver::press(button->center_global(), OTHER);
    _pass(0.05);
    if (aim != Vec2()) {
        Driver::drag(button->center_global() + aim * Hud::AIM_DRAG_MAX, 0.1, OTHER);
        _clock += 0.1;
    }
    Driver::release(OTHER);
    _clock += 2 * Tree::TICK;
}

bool Bot::_tap(const std::string& text) {
    std::string error;
    int drawn = Driver::draw_every;
    Driver::draw_every = 1;                              // one reads what was drawn
    _pass(0.05);
    bool well = Driver::tap(text, error);
    Driver::draw_every = drawn;
    _pass(0.2);
    return well;
}

// --- walking

Vec2 Bot::_towards(Vec2 goal, Vec2 soon) {
    constexpr size_t SEES = 4;                           // cells ahead
    Vec2 here = _hero->position() + soon;
    if (goal.distance_to(_goal) > 24 || _clock >= _plan_t || _path.empty()) {
        _goal = goal;
        _plan_t = _clock + 0.6;
        _path = Combat::map->find_path(here, goal);
    }
    for (size_t i = std::min(_path.size(), SEES); i-- > 1;)          // the farthest to which he gets straight on
        if (Combat::map->line_clear(here, _path[i], true)) {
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
    Vec2 way = _towards(goal);
    if (way == Vec2()) {
        if (_hero->position().distance_to(goal) < 3 * MapGrid::TILE)
            return true;
        constexpr double RIDE = 8;                       // s: no way on foot leads there, so a boat does
        Vec2 shore = Combat::map->nearest_walkable(goal);
        std::vector<Vec2> path = Combat::map->find_path(_hero->position(), shore);
        if (!Combat::map->walkable_at(shore) || RegionDefs::is_curse(_region) || shore.distance_to(_hero->position()) < 3 * MapGrid::TILE || (!path.empty() && path.back().distance_to(shore) < 2 * MapGrid::TILE))
            return true;                                 // it lies in the water
        _hands_off();
        _pass(RIDE);
        _hero->set_position(shore);
        return false;
    }
    _stick(way);
    _pass(STEP);
    return false;
}
