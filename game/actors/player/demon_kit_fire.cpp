#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/ailment.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/links/fx_bolt.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/fx/with_hero.h"

namespace {
constexpr double TICK = 0.5;  // s between two hits by the same fire
constexpr double FORM_AREA = 1.5;
constexpr double IMMOLATE_SAVE[3] = {0, 0.25, 0.5};
constexpr double IMMOLATE_POWER = 2;
constexpr double HEAL_PER = 0.005;
constexpr int HEAL_MAX_N = 5, SOUL_MAX = 10;
constexpr double SOUL_PER = 0.06, SOUL_KEEP = 3;
constexpr double FEL_CHANCE = 0.15, FEL_TIME = 3, FEL_DPS = 0.5, FEL_JUMP = 96;
constexpr double TRAIL_TIME = 2.5, TRAIL_W = 14, TRAIL_PLUS = 2;

// The ring of flames around the hero while his immolation aura is on.
class ImmolateFx : public Node2D {
public:
    explicit ImmolateFx(DemonKit* kit) : _kit(kit) {}

private:
    static constexpr int COUNT = 9;
    void _ready() override {
        for (int i = 0; i < COUNT; i++)
            _flames[i] = FxArt::flame(this, {}, "toxic"_id);
    }
    void _frame(double delta) override {
        if (!_kit || !_kit->immolate_on)
            return queue_free();
        set_global_position(_kit->hero->global_position());
        double r = _kit->immolate_radius() * 0.92;
        _spin += 0.9 * delta;
        for (int i = 0; i < COUNT; i++) {
            double a = _spin + TAU * i / COUNT;
            _flames[i]->set_position((Vec2(std::cos(a), 0.5 * std::sin(a)) * r - Vec2(0, 11)).round());
            _flames[i]->z = std::sin(a) > 0 ? 1 : 0;
        }
        if ((_mote -= delta) <= 0) {
            _mote = 0.3;
            FxAtmos::motes(global_position(), r * 0.87, 4, "toxic"_id);
        }
    }
    Ref<DemonKit> _kit;
    FxSheet* _flames[COUNT] = {};
    double _spin = 0, _mote = 0;
};

// Fel fire, which burns an enemy. When that enemy dies, the fire jumps to the nearest one within FEL_JUMP px that isn't
// on fel fire yet.
class FelFire : public Ailment {
public:
    explicit FelFire(DemonKit* kit) : _kit(kit) { name = "FelFire"; }
    double left = FEL_TIME;  // s until it goes out
    StatusEntry status() const override {
        return {.key = "felfire", .left = left, .letter = "邪", .color = {0.2, 0.5, 0.1}};
    }

private:
    void _ready() override {
        if (auto* enemy = dynamic_cast<Actor*>(parent()))
            enemy->died.connect(this, &FelFire::_jump);
    }
    void _frame(double delta) override {
        auto* enemy = dynamic_cast<Actor*>(parent());
        if (!enemy || !_kit)
            return queue_free();
        left -= delta;
        if ((_next -= delta) <= 0) {
            _next = TICK;
            _kit->hero->dot_hit(enemy, _kit->fel_amount(TICK), "fire"_id, "fx:fel_spread"_id);
            FxAtmos::motes(enemy->global_position(), 8, 4, "toxic"_id);
            FxLib::glow(enemy->center(), 10, DemonKit::FEL_COLOR);
        }
        if (left <= 0)
            queue_free();
    }
    void _jump(Actor* from) {
        queue_free();
        if (!_kit)
            return;
        Actor* next = nullptr;
        for (Actor* enemy : Combat::in_circle(from->global_position(), FEL_JUMP))
            if (double away = enemy->distance_to(from); enemy != from && away < FEL_JUMP && Combat::awake(enemy) &&
                                                        !enemy->find("FelFire"_id) &&
                                                        (!next || away < next->distance_to(from)))
                next = enemy;
        if (next) {
            FxBolt::link(from->global_position() - Vec2(0, 12), {}, next, 0.2, "toxic"_id);
            _kit->fel_fire(next);
        }
    }
    Ref<DemonKit> _kit;
    double _next = TICK;
};

// A burning strip of ground that damages the enemies on it.
class FireTrail : public Node2D {
public:
    FireTrail(DemonKit* kit, Vec2 a, Vec2 b) : _kit(kit), _a(a), _b(b) {
        double more = kit->hero->has_effect("trail_plus"_id) ? TRAIL_PLUS : 1;
        _left = TRAIL_TIME * more;
        _width = TRAIL_W * more;
    }

private:
    void _ready() override {
        int n = std::clamp(int(_a.distance_to(_b) / 16), 1, 12);
        for (int i = 0; i <= n; i++)
            FxArt::flame(this, (_b - _a) * (double(i) / n), "toxic"_id);
    }
    void _frame(double delta) override {
        _left -= delta;
        if (_left <= 0 || !_kit)
            return queue_free();
        modulate.a = float(std::min(_left / 0.6, 1.0));
        if ((_next -= delta) > 0)
            return;
        _next += TICK;
        if (_kit->hero->dead)
            return;
        double amount = _kit->burn_amount(TICK);
        for (Actor* enemy : DemonKit::in_lane(_a, _b, _width))
            if (Combat::awake(enemy))
                _kit->hero->dot_hit(enemy, amount, "fire"_id, "sk:immolation"_id);
    }
    Ref<DemonKit> _kit;
    Vec2 _a, _b;
    double _left, _width, _next = 0;
};
}  // namespace

void DemonKit::set_immolate(bool on) {
    if (on == immolate_on)
        return;
    immolate_on = on;
    _pulse_in = 0;
    Sfx::play(on ? "brazier_ignite"_id : "fire_extinguish"_id, -4, 0.1);
    if (!on) {
        if (_flames)
            _flames->queue_free();
        return;
    }
    FxArt::flash(hero->global_position(), "toxic"_id, 56);
    if (!_flames || _flames->is_freeing())
        _flames = with_hero(Combat::add_air(new ImmolateFx(this), hero->global_position()));
}

double DemonKit::immolate_radius() const {
    const Skill* skill = hero->skill("immolation"_id);
    return skill ? skill->radius_px("radius"_id) * (form_on() ? FORM_AREA : 1) : 0;
}

void DemonKit::_tick_aura(double delta) {
    const Skill* skill = hero->skill("immolation"_id);
    if (!skill || skill->level() <= 0 || hero->dead)  // level 0: for example, he took off the gear that gave it
        return set_immolate(false);
    double factor = 1 - pv("fel_fire"_id, "save"_id) / 100;
    factor *= 1 - IMMOLATE_SAVE[std::clamp(hero->effect_level("immolate_save"_id), 0, 2)];
    double cost = hero->mana_points(skill->val("cost"_id)) * hero->cost_mult() * factor * delta;
    if (!hero->has_resource(cost)) {
        set_immolate(false);
        Combat::damage_text(hero->center() - Vec2(0, 18), "法力烧光了", {0.6, 0.75, 1});
        return;
    }
    hero->lose_resource(cost);
    if ((_pulse_in -= delta) > 0)
        return;
    _pulse_in += TICK;
    _burn_around();
}

void DemonKit::_burn_around() {
    int burned = 0;
    double amount = burn_amount(TICK);
    for (Actor* enemy : Combat::in_circle(hero->global_position(), immolate_radius())) {
        if (!Combat::awake(enemy))
            continue;
        hero->dot_hit(enemy, amount, "fire"_id, "sk:immolation"_id);
        burned++;
        if (!enemy->dead && hero->has_effect("fel_spread"_id) &&
            Random::shared().chance(FEL_CHANCE * hero->effect_k("fel_spread"_id)))
            fel_fire(enemy);
    }
    if (burned == 0)
        return;
    if (hero->has_effect("soul_burn"_id)) {
        _soul_stacks = std::min(_soul_left() > 0 ? _soul_stacks + 1 : 1, SOUL_MAX);
        _soul_time = tree().game_time();
    }
    if (hero->has_effect("immolate_heal"_id))
        hero->heal(hero->max_life * HEAL_PER * hero->effect_k("immolate_heal"_id) * std::min(burned, HEAL_MAX_N));
}

double DemonKit::_fire_bonus() const { return (hero->mstat("burn_dmg"_id) + hero->mstat("dot_dmg"_id)) / 100; }

double DemonKit::burn_amount(double seconds) const {
    const Skill* skill = hero->skill("immolation"_id);
    if (!skill || !hero->weapon.id)
        return 0;
    double fel = 1 + (pv("fel_fire"_id, "dmg"_id) + hero->mstat("immolate_dmg"_id)) / 100 + _fire_bonus();
    double gear = hero->power_raw() * _soul_mult();
    if (hero->has_effect("immolate_power"_id))
        gear *= 1 + (IMMOLATE_POWER - 1) * hero->effect_k("immolate_power"_id);
    return hero->hand_avg() * skill->val("dmg"_id) / 100 * seconds * fel * SetFx::soften(gear) * form_mult();
}

double DemonKit::_soul_left() const {
    return _soul_stacks > 0 && hero->has_effect("soul_burn"_id)
               ? std::max(SOUL_KEEP - (tree().game_time() - _soul_time), 0.0)
               : 0;
}

double DemonKit::_soul_mult() const {
    return _soul_left() > 0 ? 1 + SOUL_PER * _soul_stacks * hero->effect_k("soul_burn"_id) : 1;
}

// --- fel fire and trails

double DemonKit::fel_amount(double seconds) const {
    return hero->hand_avg() * FEL_DPS * seconds * (1 + _fire_bonus()) * SetFx::soften(hero->power_raw()) * form_mult() *
           hero->effect_k("fel_spread"_id);
}

void DemonKit::fel_fire(Actor* target) {
    auto* fire = target->find<FelFire>("FelFire"_id);
    if (!fire) {
        fire = target->add_child(new FelFire(this));
        FxArt::flash(target->center(), "toxic"_id, 26);
    }
    fire->left = FEL_TIME;
}

void DemonKit::fire_trail(Vec2 a, Vec2 b) { Combat::add_ground(new FireTrail(this, a, b), a); }
