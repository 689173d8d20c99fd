#include "game/actors/player/gifts/shadow_gifts.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/combat/shadow_copy.h"
#include "game/core/sfx.h"
#include "game/fx/fx_afterimage.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/shadow_fx.h"

static constexpr Color VIOLET = ShadowFx::VIOLET;

namespace {
constexpr double SELF_CHANCE = 0.12, SELF_TIME = 6;
constexpr size_t SELF_MAX = 2;
constexpr int SELF_GAP = 1000, RIPOSTE_GAP = 300;           // ms
constexpr double SELF_RANGE = 224, SELF_REACH = 41.6, SELF_HALF = 0.9, SELF_SWING = 0.6, SELF_DMG = 0.8, SELF_SPEED = 160;
constexpr double DODGE_CHANCE = 0.15, RIPOSTE_CHANCE = 0.25;

// It fights beside him for a while.
class ShadowSelf : public ShadowCopy {
public:
    ShadowSelf() : ShadowCopy({0.32, 0.2, 0.55, 0.85}) {}

protected:
    Vec2 _live(double delta) override {
        if (_clock >= SELF_TIME) {
            sink();
            return {};
        }
        _rest -= delta;
        Vec2 here = global_position();
        Actor* enemy = Combat::nearest(here, SELF_RANGE);
        if (!enemy || enemy->dead || !Combat::awake(enemy)) {
            Vec2 beside = player->global_position() + Vec2(-player->facing * 20, 6);
            return here.distance_to(beside) > 8 ? dir_to(beside) * SELF_SPEED : Vec2();
        }
        Vec2 there = enemy->global_position();
        if (distance_to(enemy) > SELF_REACH + enemy->radius - 4)
            return dir_to(there) * SELF_SPEED;
        set_facing(there.x - here.x);
        if (_rest <= 0)
            _strike(here.direction_to(there));
        return {};
    }

private:
    void _strike(Vec2 dir) {
        double r = SELF_REACH + 10;
        _rest = SELF_SWING;
        _swing(0.02);
        FxLib::slash(global_position() - Vec2(0, 12), dir, r, 6);
        Sfx::play("shadow_claw"_id, -10, 0.1);
        double amount = (player->weapon.dmg.x + player->weapon.dmg.y) / 2 * SELF_DMG;
        for (Actor* enemy : Combat::in_cone(global_position(), dir, r, SELF_HALF))
            if (Combat::awake(enemy)) {
                player->effect_damage(enemy, amount, "fx:shadow_self");
                FxArt::spark_hit(enemy->center(), "magic"_id, dir, 3);
            }
    }
    double _rest = 0.2;                     // s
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
    shadow->set_position(Combat::nearest_walkable(at));
    selves.push_back(hero->parent()->add_child(shadow));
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
