#include "game/world/lands/stages/rafts.h"

#include "game/combat/combat.h"
#include "game/fx/chance.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/prim_draw.h"
#include "game/world/lands/stages/boss_stage.h"

using chance::from;

// Where the rafts are at first, as shares of the size of `BossStage::playable`.
static constexpr Vec2 HOMES[] = {{0.17, 0.3}, {0.47, 0.2}, {0.8, 0.28}, {0.22, 0.76}, {0.58, 0.8}, {0.86, 0.7}};
static constexpr Vec2 DECK{76, 44}, MIDDLE{39, 23};  // px: size of the deck; its middle in the texture
// px beside the deck that still count as on it.
static constexpr double ON = 3;
// px: distance that rafts keep from the shore.
static constexpr double SHORE = 8;
// px: two rafts nearer to each other than this push each other apart; px/s²: acceleration of each raft by the push.
static constexpr double APART = 96, PUSH = 60;
static constexpr double RING_LIFE = 1.2;  // s that a ring on the water lasts

static Rect deck(Vec2 at) { return {at - DECK / 2, DECK}; }

Rafts::Rafts(BossStage* stage) : _stage(stage) {
    for (const char* look : {"raft.png", "raft_b.png", "raft_c.png", "raft_d.png", "raft_e.png"})
        _looks.push_back(Texture::load(stage->folder + look));
    for (Vec2 home : HOMES) {
        Vec2 at = _settle(stage->point(home));
        _rafts.push_back({.at = at,
                          .goal = at,
                          .look = _rafts.size() < _looks.size() ? _rafts.size() : 0,
                          .flip = _rafts.size() % 2 == 1,
                          .phase = chance::angle()});
    }
}

bool Rafts::_fits(Vec2 at) const {
    Rect all = deck(at).grow(2);
    for (Vec2 corner :
         {all.position, all.position + Vec2(all.size.x, 0), all.end(), all.position + Vec2(0, all.size.y)})
        if (_stage->shore.depth(corner) < SHORE)
            return false;
    return true;
}

Vec2 Rafts::_settle(Vec2 at) const {
    constexpr int TRIES = 20;
    constexpr double STEP = 12;  // px by which each try moves the raft towards the middle
    for (int i = 0; i < TRIES && !_fits(at); i++)
        at += at.direction_to(_stage->playable.center()) * STEP;
    return at;
}

Vec2 Rafts::_somewhere(Vec2 near) const {
    Rect field = _stage->playable;
    for (int i = 0; i < 10; i++)
        if (Vec2 at = (near + chance::direction() * from(96, 224)).clamp(field.position, field.end()); _fits(at))
            return at;
    return near;
}

void Rafts::choose_goals() {
    for (Raft& raft : _rafts)
        raft.goal_left = 0;
}

void Rafts::stop() {
    for (Raft& raft : _rafts)
        raft.velocity = {};
}

void Rafts::drift(double delta, double strength) {
    std::vector<Actor*> riders = Combat::friends();
    for (Raft& raft : _rafts) {
        raft.goal_left -= delta;
        if (raft.goal_left <= 0 || raft.at.distance_to(raft.goal) < 16) {
            raft.goal_left = from(2.5, 4.5);
            raft.goal = _somewhere(raft.at);
        }
        raft.velocity =
            raft.velocity.lerp(raft.at.direction_to(raft.goal) * (speed * strength), std::min(0.9 * delta, 1.0));
        for (const Raft& other : _rafts)
            if (double gap = other.at.distance_to(raft.at); &other != &raft && gap < APART)
                raft.velocity += (gap < 0.1 ? Vec2(1, 0) : other.at.direction_to(raft.at)) * (PUSH * delta);
        Vec2 step = raft.velocity * delta;
        if (!_fits(raft.at + step)) {
            raft.velocity *= -0.4;
            raft.goal = _somewhere(_stage->playable.center());
            raft.goal_left = from(2, 3);
            continue;
        }
        for (Actor* rider : riders)
            if (deck(raft.at).grow(ON).has(rider->position()))
                rider->set_position(rider->position() + step);
        raft.at += step;
    }
}

bool Rafts::under(Vec2 point) const {
    return std::ranges::any_of(_rafts, [point](const Raft& raft) { return deck(raft.at).grow(ON).has(point); });
}

Vec2 Rafts::nearest(Vec2 to) const {
    return std::ranges::min_element(_rafts, {}, [to](const Raft& raft) { return raft.at.distance_to(to); })->at;
}

// --- drawing

void Rafts::_frame(double delta) {
    _clock += delta;
    for (Ring& ring : _rings)
        ring.age += delta;
    std::erase_if(_rings, [](const Ring& ring) { return ring.age >= RING_LIFE; });
    if (level > 0)
        for (Raft& raft : _rafts) {
            raft.next_ring -= delta;
            if (raft.next_ring > 0)
                continue;
            raft.next_ring = from(0.5, 0.8);
            _rings.push_back({raft.at});
        }
    queue_redraw();
}

void Rafts::_draw(Canvas& canvas) {
    for (const Ring& ring : _rings) {
        double f = ring.age / RING_LIFE;
        PrimDraw::arc(canvas, ring.at.round(), std::round(30 + 18 * f), 0, TAU, 33, Color(WaterFx::FOAM, 0.5 * (1 - f)),
                      1, {1, 0.55});
    }
    const Actor* hero = Combat::player;
    double beat = 0.5 + 0.5 * std::sin(_clock * (rim_glow == PULSES_FAST ? 12 : 8));
    for (const Raft& raft : _rafts) {
        Vec2 at = raft.at.round() + Vec2(0, std::round(std::sin(2.2 * _clock + raft.phase) * level));
        PrimDraw::disc(canvas, at + Vec2(0, 6), 40, Color(WaterFx::DEEP, 0.55), {1, 0.6});
        canvas.set_transform(at, 0, {raft.flip ? -1 : 1, 1});
        canvas.texture(_looks[raft.look], -MIDDLE);
        canvas.set_transform(Vec2());
        if (rim_glow == NO_GLOW)
            continue;
        bool safe = hero && !hero->dead && deck(raft.at).grow(ON).has(hero->position());
        canvas.frame(deck(at).grow(1), safe ? FxTelegraph::REACHED : Color(FxTelegraph::REFUGE, 0.55 + 0.45 * beat), 2);
    }
}
