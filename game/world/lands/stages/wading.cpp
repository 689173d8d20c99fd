#include "game/world/lands/stages/wading.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/prim_draw.h"
#include "game/ground/breakable.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/stages/rafts.h"

using chance::from;

static constexpr double RIPPLE_LIFE = 1.1;  // s that a ring on the water lasts
static constexpr size_t MOST_RINGS = 300;
static constexpr double ALOFT = 2;               // px above the ground from which a body is in the air
static constexpr double STEPS = 10, RUNS = 170;  // px/s from which a body walks; runs
static constexpr Vec2 RINGS_SEEN{362, 222};      // px around the hero within which rings are drawn

Wading::Wading(Node2D* actors, Rafts* rafts) : _actors(actors), _rafts(rafts) {}

Wading::Wading(Node2D* actors, MapGrid* pools) : _actors(actors), _pools(pools) {}

double Wading::above(const Actor* actor) { return -double(actor->visual->position().y) - actor->bob->position().y; }

void Wading::_exit() {
    Node2D::_exit();
    _dry(Combat::player);
    for (const Ref<Actor>& ally : Combat::allies)
        _dry(ally);
}

void Wading::_dry(Actor* actor) {
    if (actor && actor->body) {
        actor->body->set_input("wade"_id, 0);
        actor->shadow->set_position({});
    }
}

Wading::Wader& Wading::_known(Actor* actor) {
    auto found = std::ranges::find_if(_waders, [actor](const Wader& wader) { return wader.who == actor; });
    return found != _waders.end()
               ? *found
               : _waders.emplace_back(Wader{.who = actor, .at = actor->position(), .next_ring = from(0, 1.3)});
}

void Wading::_frame(double delta) {
    for (Ring& ring : _rings)
        ring.age += delta;
    std::erase_if(_rings, [](const Ring& ring) { return ring.age >= RIPPLE_LIFE; });
    std::erase_if(_waders, [this](const Wader& wader) {
        if (!wader.who || !wader.who->in_tree())
            return true;
        bool ashore = _pools && !_pools->is_shallow_water(wader.who->position());
        if (ashore)
            _dry(wader.who);
        return ashore;
    });
    for (Node* node : _actors ? _actors->children() : std::vector<Node*>())
        if (auto* actor = dynamic_cast<Actor*>(node); actor && !actor->dead && actor->body &&
                                                      actor->visual->visible() && actor->visible() &&
                                                      (!_pools || _pools->is_shallow_water(actor->position())))
            _wade(_known(actor), delta);
    queue_redraw();
}

void Wading::_wade(Wader& wader, double delta) {
    Actor* actor = wader.who;
    Vec2 here = actor->position();
    double high = above(actor), speed = here.distance_to(std::exchange(wader.at, here)) / std::max(delta, 0.001);
    bool rides = level > 0 && _rafts && _rafts->under(here), aloft = high > ALOFT,
         landed = std::exchange(wader.aloft, aloft) && !aloft;
    // Share of the body that is under calm water: a map's pools are deeper than the basin.
    const double legs = _pools ? 0.2 : 0.1;
    double depth = std::clamp(std::round(legs * actor->body_height), 2.0, 50 * legs) +
                   level * std::max(0.5 * actor->body_height, 8.0);
    actor->body->set_input("wade"_id, rides ? 0 : std::max(depth - high, 0.0));
    actor->shadow->set_position({0, rides ? 0 : -std::round(depth)});  // the shadow lies on the water's surface
    if (Vec2 away = Combat::player ? (here - Combat::player->position()).abs() : Vec2();
        rides || aloft || away.x > RINGS_SEEN.x || away.y > RINGS_SEEN.y)
        return;
    double size = actor->radius + 3;
    if (landed) {
        _ring(here, 1.6 * size);
        WaterFx::splash(here, 14, size, 0.5);
    }
    if ((wader.next_ring -= delta) <= 0) {
        wader.next_ring = (speed > STEPS ? 0.32 : 1.3) * from(0.85, 1.15);
        _ring(here, size * (1 + 0.6 * level));
    }
    wader.next_spray -= delta;
    if (wader.next_spray <= 0 && speed > RUNS) {
        wader.next_spray = 0.1;
        WaterFx::splash(here, 4, 0.6 * size, 0.3);
    }
}

void Wading::_ring(Vec2 at, double size) {
    if (_rings.size() < MOST_RINGS)
        _rings.push_back({at, size});
}

void Wading::_draw(Canvas& canvas) {
    constexpr Vec2 FLAT{1, 0.45};
    if (_pools && Combat::player)
        for (Breakable* thing : _pools->breakables_near(Combat::player->position(), RINGS_SEEN.x))
            if (_pools->is_shallow_water(thing->position()))
                PrimDraw::arc(canvas, thing->position().round(), thing->radius + 5, 0, TAU, 21,
                              Color(WaterFx::LIGHT, 0.5), 1, FLAT);
    for (const Ring& ring : _rings) {
        double f = ring.age / RIPPLE_LIFE, r = std::round(ring.size * (0.5 + 1.1 * f)), a = 0.45 * (1 - f);
        PrimDraw::arc(canvas, ring.at.round(), r, 0, TAU, 21, Color(WaterFx::FOAM, a), 1, FLAT);
        if (f < 0.5)
            PrimDraw::arc(canvas, ring.at.round(), r - 2, 0, TAU, 21, Color(WaterFx::DEEP, 0.6 * a), 1, FLAT);
    }
}
