#include "game/world/lands/stages/war_portals.h"

#include "engine/canvas/sprite.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/prim_draw.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/level.h"

using chance::from;

static constexpr Color SHINE = FxBoss::SPECTRAL[1], BRIGHT = FxBoss::SPECTRAL[0];
// s. LOCK: after a passage, no gate works for this time; FADE: time in which a gate's ring gets brighter or darker;
// EVERY: time between two motes.
static constexpr double LOCK = 0.15, FADE = 0.3, EVERY = 0.12;
// px. NEAR: the image of a gate's ring is nearer to the gate than this; GATE_SEEN: gates nearer to the hero than this
// show motes; GLOW: radius of a gate's glow; LIT: radius of its light.
static constexpr double NEAR = 48, GATE_SEEN = 520, GLOW = 34, LIT = 72;
static constexpr double FLAT = 0.48;

bool WarPortals::keeps_clear(Vec2 at) const {
    return std::ranges::any_of(_gates, [at](const Gate& gate) { return gate.at.distance_to(at) < ROOM; });
}

std::vector<Vec2> WarPortals::open() const {
    std::vector<Vec2> open;
    for (int i = 0; i < int(_gates.size()); i++)
        if (i != _closed)
            open.push_back(_gates[size_t(i)].at);
    return open;
}

void WarPortals::build(Level& level) {
    struct Row {
        Id spot;
        Vec2 inward;
    };
    static const std::vector<Row> GATES = {
        {"portal_n", {0, 1}}, {"portal_s", {0, -1}}, {"portal_w", {1, 0}}, {"portal_e", {-1, 0}}};
    _level = &level;
    Node* decos = level.stage->find("Decos");
    for (const Row& row : GATES) {
        Vec2 at = level.stage->spot(row.spot);
        if (!at.finite())
            continue;
        auto* glow = new SoftGlow;
        glow->color = SHINE;
        glow->radius = GLOW;
        glow->squash = 0.5;
        glow->flicker = 0.1;
        glow->set_position(at);
        Gate gate{at, row.inward, add_child(glow), LightSource::attach(this, SHINE, LIT, 0.8, 0.08, at)};
        for (Node* node : decos ? decos->children() : std::vector<Node*>())
            if (auto* ring = dynamic_cast<Sprite*>(node);
                ring && ring->name == "portal"_id && (ring->position() + ring->rect().center()).distance_to(at) < NEAR)
                gate.ring = ring;
        _gates.push_back(gate);
    }
}

void WarPortals::live(double delta, Player* hero) {
    _clock += delta;
    _lock = std::max(_lock - delta, 0.0);
    _glimmer(delta, hero->position());
    if (_lock > 0 || !hero->on_foot() || _gates.size() < 2)
        return;
    for (int i = 0; i < int(_gates.size()); i++)
        if (i != _closed && ((hero->position() - _gates[size_t(i)].at) / STEP).length_squared() <= 1)
            return _pass(hero, i);
}

static void flare(Vec2 at) {
    parts::ring(at, FxBoss::SPECTRAL,
                {.to = 40, .width = 5, .frames = 6, .fps = 18, .fill = 0.3, .echo = true, .squash = 0.5});
    auto* sparks = parts::particles(at, {.drag = 2, .additive = true, .air = true});
    for (int i = FxLib::n(26); i > 0; i--)
        sparks->emit(on_ground(chance::angle()) * from(4, 16), {from(-10, 10), -from(50, 170)}, from(0.3, 0.7),
                     i % 3 ? SHINE : BRIGHT, FxBoss::SPECTRAL[3], i % 3 ? 1 : 2);
}

void WarPortals::_pass(Player* hero, int from) {
    int to = Random::shared().whole(0, int(_gates.size()) - 2);
    if (to >= from)
        to++;
    const Gate& gate = _gates[size_t(to)];
    flare(hero->position());
    hero->set_position(_level->grid->nearest_walkable(gate.at + gate.inward * OUT));
    hero->velocity = {};
    hero->stop_knock();
    hero->clear_path();
    flare(gate.at);
    flare(hero->position());
    FxLib::glow(hero->position(), 30, SHINE, true);
    Sfx::play("teleport"_id);
    GameFeel::kick(gate.inward, 4);
    hops++;
    _lock = LOCK;
    _shut(to);
}

// Closes a gate, and opens the one that was closed before.
void WarPortals::_shut(int gate) {
    auto turn = [this](Gate& gate, bool open) {
        gate.glow->set_visible(open);
        gate.light->set_visible(open);
        if (gate.ring)
            gate.ring->tween("ring"_id).value(open ? 0.25 : 1.0, open ? 1.0 : 0.25, FADE,
                                              [ring = gate.ring.get()](double a) { ring->modulate.a = float(a); });
        parts::ring(gate.at, FxBoss::SPECTRAL,
                    {.from = open ? 4.0 : 36, .to = open ? 36.0 : 4, .width = 3, .frames = 5, .squash = 0.5});
    };
    if (_closed >= 0)
        turn(_gates[size_t(_closed)], true);
    _closed = gate;
    turn(_gates[size_t(gate)], false);
}

void WarPortals::_glimmer(double delta, Vec2 hero) {
    queue_redraw();
    if ((_mote -= delta) > 0)
        return;
    _mote = EVERY;
    for (int i = 0; i < int(_gates.size()); i++)
        if (Vec2 at = _gates[size_t(i)].at; i != _closed && at.distance_to(hero) < GATE_SEEN && FxAtmos::n(1) > 0)
            FxAtmos::make(at, true).add(FxAtmos::DOT, on_ground(chance::angle()) * from(2, 17), {}, from(0.8, 1.5),
                                        chance::of(0.3) ? 2 : 1, 1, FxBoss::SPECTRAL, 0, 0, from(14, 34), 0, 0.5, 1);
}

// Draws three broken rings over each open gate. Neighbouring rings turn in opposite directions.
void WarPortals::_draw(Canvas& canvas) {
    struct Ring {
        double radius, speed, alpha;  // px; rad/s; 0 to 1
    };
    constexpr Ring RINGS[] = {{17, 1.2, 0.75}, {12, -2, 0.65}, {7, 2.8, 0.55}};
    double breath = 0.75 + 0.25 * std::sin(2.4 * _clock);
    for (int i = 0; i < int(_gates.size()); i++)
        for (const Ring& ring : RINGS)
            for (int part = 0; part < 3 && i != _closed; part++) {
                double turn = _clock * ring.speed + part * TAU / 3;
                PrimDraw::arc(canvas, _gates[size_t(i)].at, ring.radius, turn, turn + 1.5, 10,
                              Color(part ? SHINE : BRIGHT, ring.alpha * breath), 2, {1, FLAT});
            }
}
