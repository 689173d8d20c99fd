#include "game/actors/monsters/bosses/hall_boss.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/combat/fire_stripes.h"
#include "game/combat/flood_ring.h"
#include "game/combat/whisper_wave.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/cold/ice_lake.h"
#include "game/world/level.h"
#include "tools/bot/bot.h"
#include "tools/played.h"

#include <algorithm>

// How the automatic player fights: which enemies he notices, how he dodges, and when he drinks.

namespace {

constexpr double STUBBORN = 30;  // s without progress, after which he no longer dodges
// s. After TIRED without a kill he alternates between waiting for his enemies and chasing them.
constexpr double TIRED = 10, WAIT = 2.5, CHASE = 4;
constexpr double MINDS = 250;                 // px: he ignores enemies farther away
constexpr double MARGIN = 9;                  // px: half the width of his body
constexpr double RIM = 0.85;                  // share of a boss arena's radius that he uses
constexpr double TOO_NEAR = 0.7;              // share of his preferred distance; if an enemy is closer, he retreats
constexpr double SIP = 0.7, LATE_SIP = 0.25;  // share of his life below which he drinks
constexpr int LESSONS = 3;                    // deaths in the same land after which a clumsy player becomes careful

bool inside(const FxTelegraph* mark, Vec2 at) {
    Vec2 way = at - mark->global_position();
    double far = way.length();
    if (mark->shape == FxTelegraph::CIRCLE)
        return far < mark->radius + MARGIN;
    if (mark->shape == FxTelegraph::CONE)
        return far < mark->radius + MARGIN &&
               std::fabs(wrap_angle(way.angle() - mark->dir_angle)) < mark->half_angle + MARGIN / std::max(far, 1.0);
    Vec2 along = Vec2::from_angle(mark->dir_angle);
    double ahead = way.dot(along);
    return ahead > -MARGIN && ahead < mark->radius + MARGIN &&
           std::fabs(way.dot(along.orthogonal())) < mark->width / 2 + MARGIN;
}

template <class Attack>
void find(Node* node, std::vector<const Attack*>& found) {
    if (auto* attack = dynamic_cast<Attack*>(node))
        return found.push_back(attack);
    for (Node* child : node->children())
        if (!child->is_freeing())
            find(child, found);
}

template <class Attack>
std::vector<const Attack*> all() {
    std::vector<const Attack*> found;
    for (Node2D* layer : {Combat::fx_ground.get(), Combat::fx_air.get()})
        if (layer)
            find(layer, found);
    return found;
}

}  // namespace

std::vector<Monster*> Bot::_enemies() const {
    std::vector<Monster*> enemies;
    Vec2 here = _hero->position();
    Rect seen = _world->view->world_rect();
    for (Actor* enemy : Combat::enemies()) {
        auto* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || monster->dead || !monster->targetable() || !Combat::awake(monster) ||
            monster->kind == "training_dummy"_id || monster->statue)
            continue;
        Vec2 at = monster->position();
        if (seen.has(at) && at.distance_to(here) < MINDS && !_ignored.has(monster) &&
            Combat::line_clear(here, at, false))
            enemies.push_back(monster);
    }
    std::ranges::stable_sort(enemies, {},
                             [here](Monster* enemy) { return enemy->position().distance_squared_to(here); });
    return enemies;
}

void Bot::_look_out() {
    _marks = all<FxTelegraph>();
    _stripes = all<FireStripes>();
    _whispers = all<WhisperWave>();
}

// A clumsy player stays in red areas and drinks late, until a land has killed him so often that he
// follows the advice of the death screen.
bool Bot::_careless() const {
    auto falls = _deaths_in.find(_region);
    return clumsy && (falls == _deaths_in.end() || falls->second < LESSONS);
}

bool Bot::_safe(Vec2 at) const {
    return std::ranges::none_of(_marks, [at](const FxTelegraph* mark) { return inside(mark, at); }) &&
           std::ranges::none_of(_stripes, [at](const FireStripes* fire) { return fire->glows_at(at, MARGIN); });
}

bool Bot::_inside_arena(Vec2 at) const {
    constexpr double DOOR = 20, ARM = 40;  // px
    if (auto* boss = dynamic_cast<const HallBoss*>(_boss.get()); boss && !boss->dead) {
        Rect dry = boss->hall();
        for (Node* child : Combat::fx_ground->children())
            if (auto* water = dynamic_cast<const FloodRing*>(child);
                water && water->safe_rect().grow(std::max(_class->range, ARM)).has(boss->position()))
                dry = water->safe_rect();  // if it is too far out, he has to step into the water
        return dry.grow(-DOOR).has(at);
    }
    if (dynamic_cast<const StageBoss*>(_boss.get()))
        return true;  // the whole stage belongs to the boss
    return !_boss || _boss->dead || RegionDefs::is_curse(_region) ||
           at.distance_to(_boss->arena_center) < _boss->arena_radius * RIM;
}

// The nearest position that no attack will reach, on a way that doesn't cross the body of the boss.
// During a boss fight he avoids cracks in the ice, because he will stay there for a while.
Vec2 Bot::_safe_spot(Vec2 soon) const {
    Vec2 here = _hero->position() + soon;
    auto good = [this](Vec2 at) { return _safe(at) && !(_boss && IceLake::current && IceLake::current->chills(at)); };
    if (_careless() || _errand().finite() || good(here) || (!_boss && _clock - _progress_t > STUBBORN))
        return NOWHERE;
    for (double far = 16; far <= 160; far += 16)
        for (int i = 0; i < 12; i++)
            if (Vec2 at = here + Vec2::from_angle(i * TAU / 12) * far;
                good(at) && Combat::line_clear(here, at, true) && !_runs_into_boss(here, at))
                return at;
    return NOWHERE;
}

Vec2 Bot::_dodge_direction() const {
    Vec2 soon = _upcoming_move(), out = _safe_spot(soon);
    return out.finite() ? (_hero->position() + soon).direction_to(out) : Vec2();
}

// Whether he would walk into an attack that is about to land. He then waits.
bool Bot::_waits_for_attack(Vec2 way) {
    constexpr double STEPS[] = {10, 20, 30};  // px
    _look_out();
    Vec2 here = _hero->position();
    return !_careless() && _clock - _progress_t < STUBBORN && _safe(here) &&
           std::ranges::any_of(STEPS, [&](double far) { return !_safe(here + way * far); });
}

Vec2 Bot::_retreat_direction(const std::vector<Monster*>& enemies) const {
    Vec2 here = _hero->position(), away;
    for (Monster* one : enemies)
        away += (here - one->position()).normalized() / std::max(one->position().distance_to(here) / 40, 0.5);
    for (double turn : {0.0, 0.7, -0.7, 1.4, -1.4})
        if (Vec2 dir = away.normalized().rotated(turn);
            _safe(here + dir * 20) && _inside_arena(here + dir * 40) && Combat::line_clear(here, here + dir * 40, true))
            return dir;
    return {};
}

// A gunner's red line follows the hero until just before the shot, so he steps sideways out of it.
Vec2 Bot::_out_of_aim(const std::vector<Monster*>& enemies) const {
    constexpr double STEPS = 45;  // px
    Vec2 here = _hero->position();
    for (const Monster* enemy : enemies)
        if (enemy->kind == "pirate_gunner"_id && enemy->state == "aim"_id && enemy->state_t > reaction && !_careless())
            for (int side : {1, -1})
                if (Vec2 dir = enemy->position().direction_to(here).orthogonal() * side;
                    Combat::line_clear(here, here + dir * STEPS, true) && _safe(here + dir * STEPS))
                    return dir;
    return {};
}

Bot::Decision Bot::_decide(const std::vector<Monster*>& enemies) {
    Decision decision{.due = _clock + reaction};
    Vec2 here = _hero->position();
    Monster* enemy = enemies.front();
    double reach = Hud::auto_range(_hero->basic, _hero) + enemy->radius, far = enemy->position().distance_to(here);
    bool great =
        std::ranges::any_of(enemies, [](Monster* one) { return one->elite || one->champion || one->is_boss(); });
    if (_class->range > 0 && !enemy->is_boss() &&
        _clock - _fight_t > TIRED)  // something is probably blocking his shots
        reach = std::max(reach / 2, _class->range * TOO_NEAR + 10);

    // The game aims a bow at the nearest enemy, even behind a wall. If that happens, he walks up to
    // an enemy that he can hit.
    const Actor* aimed = _class->range > 0 ? Combat::auto_target(here, reach) : nullptr;
    bool astray = aimed && !Combat::line_clear(here, aimed->position(), false);

    double health = _hero->life / _hero->max_life / _healable_share;
    decision.drink = health < (_careless() ? LATE_SIP : SIP) && Shop::potions() > 0 && _hero->potion_cd <= 0;
    decision.strike = far < reach + 12 ? 0 : -1;
    bool waits = !great && _clock - _fight_t > TIRED && std::fmod(_clock, WAIT + CHASE) < WAIT;

    _choose_skills(decision, enemies);
    Vec2 soon = _upcoming_move(), then = here + soon;
    if (enemy->is_boss() && then.distance_to(enemy->position()) > reach - 4 &&
        !_safe(then + then.direction_to(enemy->position()) * 20))
        decision.strike = -1;  // an attack from too far away would make the hero walk up to the boss
    if (Vec2 errand = _errand(soon); errand.finite()) {
        bool away = (errand - here - soon).length() > 30;  // the hero stands still while he attacks
        if (away || (_class->range == 0 && step_would_kill(_world)))
            decision.strike = -1, decision.skill = 0;
        if (away)
            _jump(decision, errand);
        decision.stick = _steer(errand, soon);
        return decision;
    }
    if (Vec2 out = _safe_spot(soon); out.finite()) {
        decision.stick = (here + soon).direction_to(out);
        decision.strike = -1;
        decision.skill = 0;
        decision.hurries = true;
    } else if (Vec2 aside = _out_of_aim(enemies); aside != Vec2()) {
        decision.stick = aside;
        decision.strike = -1;
    } else if (!_inside_arena(here)) {
        decision.stick = _towards(_boss->arena_center);
    } else if ((health < 0.3 && !decision.drink && !enemy->is_boss()) || (far < _class->range * TOO_NEAR && !astray)) {
        decision.stick = _retreat_direction(enemies);  // until the next potion is ready, or to his preferred distance
    } else if (astray || (far > reach - 4 && !waits)) {
        Vec2 there = enemy->position() + enemy->velocity * reaction;  // where the enemy will be
        std::vector<Vec2> path = Combat::line_clear(here, there, true)
                                     ? std::vector<Vec2>{there}
                                     : Land::here().grid->find_path(here, enemy->position());
        for (Vec2 point : path)
            if (point.distance_to(here) > 10) {
                if (_safe(here + here.direction_to(point) * 20))
                    decision.stick = here.direction_to(point);
                break;
            }
    }
    if (!_careless())
        _heed_whispers(decision);
    return decision;
}

// The whisper wave doesn't affect a hero who is moving when it passes.
void Bot::_heed_whispers(Decision& decision) const {
    constexpr double COMES = 90, GATHERS = 0.7;  // px; s after which the wave is about to start
    Vec2 here = _hero->position();
    if (_boss && _boss->state == "whisper"_id && _boss->state_t > GATHERS && _boss->distance_to(_hero) < COMES) {
        decision.stick = _boss->position().direction_to(here);
        decision.strike = -1;
        decision.skill = 0;
        decision.hurries = true;
    }
    for (const WhisperWave* whisper : _whispers) {
        Vec2 from = whisper->global_position(), on = from.direction_to(here);
        double left = from.distance_to(here) - whisper->radius();
        if (left <= 0 || left >= COMES)
            continue;
        if (decision.stick == Vec2())
            decision.stick = Combat::line_clear(here, here + on * COMES, true) ? on : -on;
        decision.strike = -1;
        decision.skill = 0;
        decision.hurries = true;
    }
}

bool Bot::_fight() {
    _look_out();
    std::vector<Monster*> enemies = _enemies();
    _boss = _world->level->boss;  // even when he has lost sight of it: the boss recovers while he is outside its arena
    if (_boss && (!_boss->aware || _boss->dead))
        _boss = nullptr;
    if (enemies.empty())
        _fight_t = _clock;
    auto [must, strikes] = rule ? rule() : Order(NOWHERE);
    bool left = !_inside_arena(_hero->position()) && !_errand().finite();
    if (enemies.empty() && !must.finite() && !left && !_safe_spot().finite())
        return false;
    for (Monster* enemy : enemies)
        if (enemy->is_boss()) {
            _boss = dynamic_cast<Boss*>(enemy);
            if (_world->level->boss != enemy)  // a part or a copy of the boss
                continue;
            BotTally::Duel& duel = tally.with(enemy->kind, _strength());
            duel.time += std::min(_clock - _duel_t, 0.5);
            _duel_t = _clock;
            if (enemy->life < duel.life)
                _progress_t = _clock;
            duel.life = enemy->life;
        }
    if (!enemies.empty())
        _decisions.push_back(_decide(enemies));
    else
        _decisions.push_back(
            {.due = _clock + reaction, .stick = left ? _towards(_boss->arena_center) : _dodge_direction()});
    if (must.finite()) {
        _progress_t = _clock;  // waiting is all he can do
        Decision decision = _decisions.back();
        _decisions.pop_back();
        Vec2 ahead = _upcoming_move(), soon = _hero->position() + ahead;  // where he will be by then
        decision.stick = _steer(must, ahead);
        double reach = _class->casts() ? 400 : 60;  // beyond that distance, attacking would make him walk
        bool near = std::ranges::any_of(
            enemies, [&](Monster* enemy) { return !enemy->invulnerable && enemy->dist_to(_hero) < reach; });
        if (!strikes || !near || soon.distance_to(must) > 40)  // attacking would keep him from walking to `must`
            decision.strike = -1, decision.skill = 0;
        if (!strikes)
            _jump(decision, must);
        _decisions.push_back(decision);
    }
    Decision now{.stick = _knob, .strike = _striking};
    while (!_decisions.empty() && _decisions.front().due <= _clock) {
        Decision next = _decisions.front();
        next.drink |= now.drink;
        if (!next.skill && !next.hurries)
            next.skill = now.skill, next.aim = now.aim;
        now = next;
        _decisions.pop_front();
    }
    _act(now);
    _pass(STEP);
    return true;
}

// Where the special rules of the land send him: away from the flood, or out of the storm.
Vec2 Bot::_errand(Vec2 soon) const {
    Vec2 dry = tide_errand(_world);
    return dry.finite() ? dry : cold_errand(_world, soon);
}
