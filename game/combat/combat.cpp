#include "game/combat/combat.h"

#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/core/settings.h"
#include "game/fx/on_body/fx_number.h"
#include "game/ground/breakable.h"
#include "game/ground/map_grid.h"

namespace {
struct RecentNumber {
    int64_t t;  // ms
    Vec2 at;
};
std::vector<RecentNumber> recent_numbers;

struct Element {
    Id id;
    std::string name;
    Color color;
};
const Element& element(Id id) {
    // clang-format off
    static const std::vector<Element> ELEMENTS = {
        {"fire",   "火焰", {1.0, 0.55, 0.2}},
        {"cold",   "冰冷", {0.55, 0.85, 1.0}},
        {"light",  "闪电", {1.0, 0.95, 0.4}},
        {"poison", "毒素", {0.55, 0.95, 0.3}},
    };
    // clang-format on
    static const Element PHYSICAL;
    for (const Element& element : ELEMENTS)
        if (element.id == id)
            return element;
    return PHYSICAL;
}

bool touches_cone(Vec2 origin, Vec2 dir, double r, double half_angle, Vec2 at, double radius) {
    double distance = origin.distance_to(at);
    if (distance > r + radius)
        return false;
    return distance <= radius + 4 || std::fabs(dir.angle_to(at - origin)) <= half_angle;
}

// Returns the object whose edge is nearest to `pos`, or null if none is within `max_dist`. If several are equally near,
// it returns the last of them.
template <class T, class Radius>
T* nearest_of(const std::vector<T*>& all, Vec2 pos, double max_dist, Radius radius) {
    T* best = nullptr;
    double least = max_dist;
    for (T* one : all) {
        double distance = pos.distance_to(one->global_position()) - radius(one);
        if (distance <= least) {
            least = distance;
            best = one;
        }
    }
    return best;
}
double reach_of(const Actor* actor) { return actor->radius; }
double reach_of_breakable(const Breakable* breakable) { return breakable->radius; }

CorpseBody* corpse(Node2D* body) { return dynamic_cast<CorpseBody*>(body); }

void drop_old_corpses() {
    std::erase_if(Combat::corpses, [](auto& record) { return tree().game_time() - record->t > Combat::CORPSE_TIME; });
}
}  // namespace

const std::string& Combat::elem_name(Id elem) { return element(elem).name; }
Color Combat::elem_color(Id elem) { return element(elem).color; }

std::vector<Actor*> Combat::enemies() {
    std::vector<Actor*> result;
    for (Node* node : tree().group_ref("enemies"_id)) {
        Actor* actor = static_cast<Actor*>(node);
        if (!actor->is_freeing() && actor->targetable())
            result.push_back(actor);
    }
    return result;
}

bool Combat::awake(const Node* actor) { return actor && actor->in_tree() && !actor->is_disabled(); }

void Combat::start_truce(double seconds) { _truce_until = tree().game_time() + seconds; }
bool Combat::in_truce() { return tree().game_time() < _truce_until; }

std::vector<Actor*> Combat::friends() {
    std::vector<Actor*> result;
    if (player && !player->dead)
        result.push_back(player);
    for (const Ref<Actor>& ally : allies)
        if (ally && !ally->dead && !ally->is_freeing())
            result.push_back(ally);
    return result;
}

std::vector<Actor*> Combat::everybody() {
    std::vector<Actor*> all = friends();
    for (Actor* enemy : enemies())
        all.push_back(enemy);
    return all;
}

std::vector<Actor*> Combat::everybody_in_circle(Vec2 center, double r) {
    std::vector<Actor*> all = everybody();
    std::erase_if(all, [&](Actor* body) { return center.distance_to(body->global_position()) >= r + body->radius; });
    return all;
}

std::vector<Actor*> Combat::in_circle(Vec2 center, double r) {
    std::vector<Actor*> result = enemies();
    std::erase_if(result, [&](Actor* a) { return center.distance_to(a->global_position()) > r + a->radius; });
    return result;
}

std::vector<Actor*> Combat::in_cone(Vec2 origin, Vec2 dir, double r, double half_angle) {
    std::vector<Actor*> result = enemies();
    std::erase_if(result,
                  [&](Actor* a) { return !touches_cone(origin, dir, r, half_angle, a->global_position(), a->radius); });
    return result;
}

Actor* Combat::nearest(Vec2 pos, double max_dist) { return nearest_of(enemies(), pos, max_dist, reach_of); }

Actor* Combat::auto_target(Vec2 pos, double max_dist) {
    std::vector<Actor*> targets = enemies();
    std::erase_if(targets, [](Actor* actor) { return actor->invulnerable; });
    Actor* best = nullptr;
    if (Settings::aims_at_elites_first()) {
        std::vector<Actor*> elites = targets;
        std::erase_if(elites, [](Actor* actor) { return !actor->is_elite_or_boss(); });
        best = nearest_of(elites, pos, max_dist, reach_of);
    }
    if (!best)
        best = nearest_of(targets, pos, max_dist, reach_of);
    return best ? best : nearest(pos, max_dist);
}

static MapGrid* map() { return Land::here().grid.get(); }

bool Combat::is_walkable(Vec2 p) { return !map() || map()->walkable_at(p); }
Vec2 Combat::clamp_walkable(Vec2 from, Vec2 to) { return map() ? map()->clamp_walk(from, to) : to; }
Vec2 Combat::nearest_walkable(Vec2 p) { return map() ? map()->nearest_walkable(p) : p; }
bool Combat::blocks_shot(Vec2 p) { return map() && map()->opaque(MapGrid::cell_of(p)); }
bool Combat::line_clear(Vec2 from, Vec2 to, bool walk) { return !map() || map()->line_clear(from, to, walk); }

void Combat::push_out(Actor* actor, Vec2 middle, double r) {
    Vec2 way = actor->global_position() - middle;
    double least = r + actor->radius;
    if (way.length() >= least || actor->is_airborne())
        return;
    way = way.length() < 0.5 ? Vec2(0, 1) : way.normalized();
    // An actor that walks straight at the obstacle would get stuck there. So a part of the speed with which it presses
    // against the obstacle moves it around.
    constexpr double SLIP = 0.7;  // share of that speed
    Vec2 walks = actor->velocity;
    if (double presses = -walks.dot(way); presses > 0)
        way = way.rotated((way.angle_to(walks) < 0 ? -SLIP : SLIP) * presses * Tree::TICK / least);
    actor->set_position(clamp_walkable(actor->position(), middle + way * least));
}

std::vector<Breakable*> Combat::breakables_touching(Vec2 center, double r) {
    std::vector<Breakable*> result;
    if (!map())
        return result;
    for (Breakable* breakable : map()->breakables_near(center, r))
        if (!breakable->done && center.distance_to(breakable->global_position()) <= r + breakable->radius)
            result.push_back(breakable);
    return result;
}

int Combat::smash_circle(Vec2 center, double r) {
    std::vector<Breakable*> touched = breakables_touching(center, r);
    for (Breakable* breakable : touched)
        breakable->hit(center.direction_to(breakable->global_position()));
    return int(touched.size());
}

int Combat::smash_cone(Vec2 origin, Vec2 dir, double r, double half_angle) {
    int count = 0;
    for (Breakable* breakable : breakables_touching(origin, r))
        if (touches_cone(origin, dir, r, half_angle, breakable->global_position(), breakable->radius)) {
            breakable->hit(dir);
            count++;
        }
    return count;
}

Breakable* Combat::nearest_breakable(Vec2 pos, double max_dist) {
    return nearest_of(breakables_touching(pos, max_dist), pos, max_dist, reach_of_breakable);
}

static Actor* arena_boss() {
    for (Actor* enemy : tree().group<Actor>("enemies"_id))
        if (enemy->is_arena_boss())
            return enemy;
    return nullptr;
}

bool Combat::hurt_friend(Actor* victim, EnemyHit hit) {
    if (!victim || victim->dead)
        return false;
    // While the hero fights a boss, hits of unknown origin (pools, blasts, traps) count as hits by a boss.
    if (Land::here().boss_fight && hit.sender_kind == EnemyHit::UNKNOWN)
        hit.sender_kind = EnemyHit::BOSS;
    if (hit.attacker)
        hit.sender = hit.attacker;
    else if (!hit.sender && Land::here().boss_fight && hit.sender_kind == EnemyHit::BOSS)
        hit.sender = arena_boss();
    hit.pierce = hit.pierce || hit.ratio >= PIERCE_RATIO;
    hit.ratio *= Land::here().mob_dmg;
    if (victim->evades(hit))
        return false;
    victim->hurt(hit);
    return true;
}

void Combat::on_friend_hit(Actor* attacker, Actor* target, double dealt) {
    if (dealt <= 0 || !attacker || attacker->dead)
        return;
    if (double share = target->attacker_heal_share(); share > 0)
        attacker->heal(dealt * share);
    attacker->on_hit(target, dealt);
}

void Combat::damage_number(Vec2 pos, double amount, bool crit, Color color) {
    if (!fx_air || !Settings::shows_damage(crit))
        return;
    Random& random = Random::shared();
    Vec2 at = pos + Vec2(random.range(-8, 8), random.range(-3, 1));
    int64_t now = Clock::ms();
    std::erase_if(recent_numbers, [&](auto& number) { return now - number.t > 250; });
    int beside = 0;
    for (const RecentNumber& number : recent_numbers)
        beside += std::fabs(number.at.x - at.x) < 22 && std::fabs(number.at.y - at.y) < 10;
    at.y -= float(11 * beside);
    recent_numbers.push_back({now, at});
    constexpr double MOST = 999'999'999;  // keeps the text short
    FxNumber::show(at, std::to_string(int64_t(std::clamp(std::round(amount), 1.0, MOST))), crit, color);
}

void Combat::damage_text(Vec2 pos, const std::string& text, Color color) {
    if (fx_air)
        FxNumber::show(pos, text, false, color);
}

void Combat::add_corpse(CorpseRecord corpse) {
    drop_old_corpses();
    corpse.t = tree().game_time();
    corpses.push_back(std::make_shared<CorpseRecord>(corpse));
}

std::vector<std::shared_ptr<CorpseRecord>> Combat::fresh_corpses(Vec2 pos, double r) {
    drop_old_corpses();
    std::vector<std::shared_ptr<CorpseRecord>> result;
    for (auto& record : corpses)
        if (!record->searched && pos.distance_to(record->pos) <= r)
            result.push_back(record);
    return result;
}

void Combat::add_remains(Node2D* body) {
    std::erase_if(remains, [](auto& ref) { return !ref || !corpse(ref)->has_corpse(); });
    remains.push_back(body);
    while (int(remains.size()) > MAX_CORPSES) {
        Ref<Node2D> oldest = remains.front();
        remains.erase(remains.begin());
        if (oldest)
            corpse(oldest)->consume_corpse();
    }
}

std::vector<Node2D*> Combat::corpses_near(Vec2 pos, double r) {
    std::vector<Node2D*> result;
    for (auto& ref : remains)
        if (ref && corpse(ref)->has_corpse() && pos.distance_to(ref->global_position()) <= r)
            result.push_back(ref);
    std::stable_sort(result.begin(), result.end(), [&](Node2D* a, Node2D* b) {
        return pos.distance_squared_to(a->global_position()) < pos.distance_squared_to(b->global_position());
    });
    return result;
}

double Combat::corpse_life(const Node2D* body) {
    auto* corpse = dynamic_cast<const CorpseBody*>(body);
    return corpse ? corpse->corpse_life() : 0;
}

void Combat::clear_level() {
    corpses.clear();
    remains.clear();
    recent_numbers.clear();
    _truce_until = 0;
}
