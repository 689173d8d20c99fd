#include "game/actors/player/gifts/shadow_gifts.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_afterimage.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/soft_glow.h"
#include "game/world/map/map_grid.h"

namespace {
constexpr double SELF_CHANCE = 0.12, SELF_TIME = 6;
constexpr size_t SELF_MAX = 2;
constexpr int SELF_GAP = 1000, RIPOSTE_GAP = 300;           // ms
constexpr double SELF_RANGE = 224, SELF_REACH = 41.6, SELF_HALF = 0.9, SELF_SWING = 0.6, SELF_DMG = 0.8, SELF_SPEED = 160;
constexpr double DODGE_CHANCE = 0.15, RIPOSTE_CHANCE = 0.25;
constexpr double RISE = 0.3;                                // s
constexpr Color VIOLET{0.62, 0.42, 1};

// A copy of the hero that fights for a while. It is no body: nothing can strike it.
class ShadowSelf : public Node2D {
public:
    Ref<Player> player;

protected:
    void _ready() override {
        _sprite = add_child(new Sprite(player->body->texture));
        _sprite->offset = player->body->offset;
        _sprite->centered = player->body->centered;
        _sprite->flip_h = player->facing < 0;
        _sprite->modulate = {0.32, 0.2, 0.55, 0.85};
        _sprite->set_scale({1, 0});
        tween("size"_id).to(RISE, [this](double t) { _sprite->set_scale({1, t}); }, Ease::OUT_BACK);
        auto* glow = add_child(new SoftGlow);
        glow->color = VIOLET;
        glow->radius = 14;
        glow->squash = 0.5;
        glow->strength = 0.4;
        FxLib::void_puff(global_position(), 6);
    }
    void _frame(double delta) override {
        if (_gone)
            return;
        _age += delta;
        if (!player || player->dead || _age >= SELF_TIME)
            return _sink();
        if ((_smoke -= delta) <= 0) {
            _smoke = 0.22;
            FxLib::void_puff(global_position() - Vec2(0, 6), 1);
        }
        if (_age < RISE)
            return;
        _swing -= delta;
        Vec2 here = global_position();
        Actor* enemy = Combat::nearest(here, SELF_RANGE);
        if (!enemy || enemy->dead || !Combat::awake(enemy)) {
            Vec2 spot = player->global_position() + Vec2(-player->facing * 20, 6);
            if (here.distance_to(spot) > 8)
                _step(here.direction_to(spot) * std::min(SELF_SPEED * delta, here.distance_to(spot)));
            return;
        }
        Vec2 dir = here.direction_to(enemy->global_position());
        if (std::abs(enemy->global_position().x - here.x) > 1)
            _sprite->flip_h = dir.x < 0;
        if (here.distance_to(enemy->global_position()) > SELF_REACH + enemy->radius - 4)
            _step(dir * (SELF_SPEED * delta));
        else if (_swing <= 0)
            _strike(dir);
    }

private:
    void _step(Vec2 by) {
        Vec2 to = global_position() + by;
        set_global_position(Combat::map ? Combat::map->nearest_walkable(to) : to);
    }
    void _strike(Vec2 dir) {
        _swing = SELF_SWING;
        double r = SELF_REACH + 10;
        FxLib::slash(global_position() - Vec2(0, 12), dir, r, 6);
        Sfx::play("shadow_claw"_id, -10, 0.1);
        double amount = (player->weapon.dmg.x + player->weapon.dmg.y) / 2 * SELF_DMG;
        for (Actor* enemy : Combat::in_cone(global_position(), dir, r, SELF_HALF))
            if (Combat::awake(enemy)) {
                player->effect_damage(enemy, amount, "fx:shadow_self");
                FxArt::spark_hit(enemy->center(), "magic"_id, dir, 3);
            }
    }
    void _sink() {
        _gone = true;
        FxLib::void_puff(global_position(), 6);
        tween("size"_id).to(RISE, [this](double t) { _sprite->set_scale({1, 1 - t}); }).call([this] { queue_free(); });
    }
    Sprite* _sprite = nullptr;
    double _age = 0, _swing = 0.2, _smoke = 0;
    bool _gone = false;
};

int64_t self_at = 0, riposte_at = 0;
std::vector<Ref<ShadowSelf>> selves;
}  // namespace

void ShadowGifts::reset() {
    self_at = riposte_at = 0;
    selves.clear();
}

bool ShadowGifts::on_attack(Player* hero, const Skill* skill) {
    if (hero->dead || ClassDefs::id_of() != "berserker"_id || dynamic_cast<const Spell*>(skill))
        return false;
    std::erase_if(selves, [](auto& shadow) { return !shadow || shadow->is_freeing(); });
    if (selves.size() >= SELF_MAX || Clock::ms() < self_at || !Random::shared().chance(SELF_CHANCE))
        return false;
    self_at = Clock::ms() + SELF_GAP;
    auto* shadow = new ShadowSelf;
    shadow->player = hero;
    Vec2 at = hero->global_position() + Vec2(-hero->facing * 18, 6);
    selves.push_back(Combat::add_air(shadow, Combat::map ? Combat::map->nearest_walkable(at) : at));
    Combat::damage_text(hero->center() - Vec2(0, 18), "影子", VIOLET);
    Sfx::play("shadow_rise"_id, -8, 0.1);
    return true;
}

bool ShadowGifts::dodge(Player* hero, Vec2 from) {
    if (ClassDefs::id_of() != "berserker"_id || !Random::shared().chance(DODGE_CHANCE))
        return false;
    Vec2 side = hero->global_position().direction_to(from);
    Combat::damage_text(hero->center() - Vec2(0, 16), "闪避", VIOLET);
    if (FxAfterimage* ghost = FxAfterimage::snapshot(hero, VIOLET))
        ghost->set_position(ghost->position() + (side == Vec2() ? -hero->facing_dir() : side) * 10);
    hero->anim->flash(0.08);
    Sfx::play("whirl_whoosh"_id, -10, 0.15);
    return true;
}

bool ShadowGifts::riposte(Player* hero, Vec2 from) {
    Id cls = ClassDefs::id_of();
    if ((cls != "mage"_id && cls != "necro"_id) || Clock::ms() < riposte_at || !Random::shared().chance(RIPOSTE_CHANCE))
        return false;
    auto* spell = dynamic_cast<Spell*>(hero->basic);
    if (!spell)
        return false;
    Vec2 dir = from - hero->global_position();
    if (dir.length() < 1) {
        Actor* near = Combat::nearest(hero->global_position(), 256);
        dir = near ? near->global_position() - hero->global_position() : hero->facing_dir();
    }
    riposte_at = Clock::ms() + RIPOSTE_GAP;
    {
        HitContext context("fx:shadow_riposte");
        spell->release(dir.normalized());
    }
    FxArt::cast(hero, spell->fx_elem());
    FxAfterimage::snapshot(hero, VIOLET);
    return true;
}
