#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/status_entry.h"
#include "game/combat/combat.h"
#include "game/combat/projectile.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_bolt.h"
#include "game/fx/fx_lib.h"
#include "game/fx/prim_draw.h"

namespace {
constexpr double STORM_CHANCE = 0.1, STORM_GAP = 0.5, STORM_R = 48, STORM_MULT = 3, STORM_SHOCK = 1.5;
constexpr double VENOM_CHANCE = 0.25, VENOM_TIME = 4, VENOM_DPS = 0.3, VENOM_SLOW = 0.3;
constexpr int VENOM_STACKS = 3;
constexpr double CAGE_CHANCE = 0.08, CAGE_GAP = 2, CAGE_R = 64, CAGE_TIME = 1.5, CAGE_PULL = 0.85, CAGE_BOSS_SLOW = 0.5;
constexpr double BLADE_CHANCE = 0.2, BLADE_MULT = 0.8, BLADE_RANGE = 7, BLADE_KNOCK = 26;
constexpr Color WIND_COLOR{0.85, 1, 1}, VENOM_COLOR{0.55, 0.95, 0.3};

// Poison of the arrows in an enemy.
class Venom : public Node {
public:
    explicit Venom(RangerKit* kit) : _kit(kit) { name = "RangerVenom"; }
    int stacks = 0;
    double left = VENOM_TIME;               // s
    double per = 0;                         // damage a second, each stack

private:
    static constexpr double TICK = 0.5;
    void _frame(double delta) override {
        auto* enemy = dynamic_cast<Actor*>(parent());
        left -= delta;
        if (!enemy || enemy->dead || !_kit)
            return queue_free();
        if ((_next -= delta) <= 0) {
            _next = TICK;
            _kit->p->effect_damage(enemy, per * stacks * TICK, "fx:venom_arrow");
            FxAtmos::motes(enemy->global_position(), 8, 2 + 2 * stacks, "toxic"_id);
            FxLib::glow(enemy->center(), 8 + 2 * stacks, VENOM_COLOR);
        }
        if (left <= 0)
            queue_free();
    }
    Ref<RangerKit> _kit;
    double _next = TICK;
};

// The whirl that holds them; nothing but a picture.
class GaleCage : public Node2D {
private:
    void _frame(double delta) override {
        _clock += delta;
        if (_clock >= CAGE_TIME)
            return queue_free();
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        constexpr Vec2 FLAT{1, 0.5};
        double a = std::min(_clock / 0.12, 1.0) * std::clamp((CAGE_TIME - _clock) / 0.3, 0.0, 1.0);
        double r = CAGE_R * (1 - 0.45 * std::min(_clock / 0.3, 1.0));
        PrimDraw::disc(canvas, {}, r, WIND_COLOR.with_alpha(0.12 * a), FLAT);
        for (int i = 0; i < 5; i++) {
            double from = 7 * _clock + TAU * i / 5;
            PrimDraw::arc(canvas, {}, r, from, from + 1, 10, WIND_COLOR.with_alpha(0.8 * a), 2, FLAT);
            PrimDraw::arc(canvas, {}, r + 2, from, from + 1, 10, WHITE.with_alpha(0.5 * a), 1, FLAT);
            PrimDraw::arc(canvas, {}, r * 0.6, -from, -from + 1, 8, WIND_COLOR.with_alpha(0.4 * a), 1, FLAT);
        }
        for (int i = 0; i < 3; i++) {
            Vec2 at = Vec2::from_angle(5 * _clock + TAU * i / 3) * (r * 0.7) * FLAT;
            PrimDraw::seg(canvas, at, at - Vec2(0, 14 + 6 * std::sin(9 * _clock + i)), WIND_COLOR.with_alpha(0.5 * a), 1);
        }
    }
    double _clock = 0;
};
}  // namespace

void RangerKit::_hit_procs(Actor* enemy) {
    if (!enemy)
        return;
    Random& random = Random::shared();
    double now = p->game_time();
    if (now >= _storm_at && p->has_effect("storm_call"_id) && random.chance(STORM_CHANCE * p->effect_k("storm_call"_id))) {
        _storm_at = now + STORM_GAP;
        _storm(enemy->global_position());
    }
    if (!enemy->dead && p->has_effect("venom_arrow"_id) && random.chance(VENOM_CHANCE * p->effect_k("venom_arrow"_id)))
        _venom(enemy);
    if (!enemy->dead && now >= _cage_at && p->has_effect("gale_cage"_id) && random.chance(CAGE_CHANCE * p->effect_k("gale_cage"_id))) {
        _cage_at = now + CAGE_GAP;
        _cage(enemy->global_position());
    }
}

void RangerKit::_storm(Vec2 at) {
    FxBolt::link(at - Vec2(0, 140), {}, at - Vec2(0, 10), 0.22);
    FxArt::zaps(at, "light"_id, 4, 14);
    FxArt::flash(at, "light"_id, 56);
    FxArt::ring(at, "light"_id, STORM_R);
    FxArt::cracks(at, "light"_id, 24);
    GameFeel::shake(0.08);
    Sfx::play(Sfx::has("spark_crack"_id) ? "spark_crack"_id : "chain_lightning"_id, -2, 0.12);
    for (Actor* enemy : Combat::in_circle(at, STORM_R)) {
        if (!Combat::awake(enemy))
            continue;
        p->effect_damage(enemy, weapon_avg() * STORM_MULT, "fx:storm_call");
        if (Monster* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead)
            monster->shock(STORM_SHOCK);
    }
}

void RangerKit::_venom(Actor* enemy) {
    auto* venom = enemy->find<Venom>("RangerVenom"_id);
    if (!venom)
        venom = enemy->add_child(new Venom(this));
    venom->stacks = std::min(venom->stacks + 1, VENOM_STACKS);
    venom->left = VENOM_TIME;
    venom->per = weapon_avg() * VENOM_DPS * p->effect_k("venom_arrow"_id);
    enemy->apply_slow(VENOM_SLOW, VENOM_TIME);
    FxAtmos::motes(enemy->global_position(), 8, 4, "toxic"_id);
    FxArt::spark_hit(enemy->center(), "toxic"_id, {0, -1});
    FxLib::glow(enemy->center(), 10, VENOM_COLOR);
}

void RangerKit::marks_on(const Monster* monster, std::vector<StatusEntry>& list) const {
    if (const auto* venom = monster->find<Venom>("RangerVenom"_id))
        list.push_back({.key = "venom", .left = venom->left, .short_ = "毒", .color = {0.22, 0.45, 0.1}, .count = venom->stacks});
}

void RangerKit::_cage(Vec2 at) {
    Combat::add_ground(new GaleCage, at);
    FxAtmos::swirl(at, CAGE_R * 0.8, 18, "cold"_id);
    Sfx::play("whirl_whoosh"_id);
    for (Actor* enemy : Combat::in_circle(at, CAGE_R)) {
        Monster* monster = dynamic_cast<Monster*>(enemy);
        if (!monster || !Combat::awake(monster))
            continue;
        if (monster->is_boss()) {
            monster->apply_slow(CAGE_BOSS_SLOW, CAGE_TIME);
            continue;
        }
        Vec2 in = at - monster->global_position();
        if (in.length() > 4 && !monster->heavy())
            monster->yank(in, in.length() * CAGE_PULL);
        monster->imprison(CAGE_TIME);
    }
}

void RangerKit::wind_blade(Vec2 dir) {
    if (!p->has_effect("wind_blade"_id) || !Random::shared().chance(BLADE_CHANCE * p->effect_k("wind_blade"_id)))
        return;
    double mult = BLADE_MULT * p->effect_k("wind_blade"_id);
    auto strike = [hero = Ref<Player>(p), mult, dir](Actor* enemy, Vec2) {
        if (!hero || hero->dead)
            return;
        hero->deal_damage(enemy, mult, BLADE_KNOCK, dir);
        FxArt::spark_hit(enemy->center(), "cold"_id, dir, 5);
    };
    arrow(dir, BLADE_RANGE, strike, "wind"_id, 2.2, true, 0.9)->modulate = {0.8, 1, 1, 0.9};
    FxAtmos::streaks(p->global_position() - Vec2(0, 14), 10, "cold"_id, {180, 300}, dir.angle(), 0.3);
    Sfx::play("whirl_whoosh"_id, -2);
}
