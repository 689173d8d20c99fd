#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/shadow_copy.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/shadow_fx.h"

namespace {

// A shadow of the hero that fights at his side for a while.
class Shadow : public ShadowCopy {
public:
    Shadow() : ShadowCopy({0.32, 0.2, 0.55, 0.85}) {}
    double time = 0, mult = 0;  // lifetime, s; damage, as a factor on the hero's average weapon hit

protected:
    Vec2 _live(double delta) override {
        if (_clock >= time) {
            sink();
            return {};
        }
        _rest -= delta;
        Vec2 here = global_position();
        Actor* enemy = Combat::nearest(here, SIGHT);
        if (!enemy || enemy->dead || !Combat::awake(enemy)) {
            Vec2 beside = player->global_position() + Vec2(-player->facing * 20, 6);
            return here.distance_to(beside) > 8 ? dir_to(beside) * SPEED : Vec2();
        }
        Vec2 there = enemy->global_position();
        if (distance_to(enemy) > REACH + enemy->radius - 4)
            return dir_to(there) * SPEED;
        set_facing(there.x - here.x);
        if (_rest <= 0)
            _strike(here.direction_to(there));
        return {};
    }

private:
    static constexpr double SIGHT = 224, REACH = 41.6;  // px within which it finds enemies, and attacks them
    static constexpr double HALF_ANGLE = 0.9;           // rad to each side, in which a swing hits
    static constexpr double SWING = 0.6, SPEED = 160;   // s from swing to swing; px/s
    void _strike(Vec2 dir) {
        double r = REACH + 10;
        _rest = SWING;
        _swing(0.02);
        FxLib::slash(global_position() - Vec2(0, 12), dir, r, 6);
        Sfx::play("shadow_claw"_id, -10, 0.1);
        for (Actor* enemy : Combat::in_cone(global_position(), dir, r, HALF_ANGLE))
            if (Combat::awake(enemy)) {
                player->effect_damage(enemy, player->weapon_avg() * mult, "fx:shadow_self"_id);
                FxArt::spark_hit(enemy->center(), "magic"_id, dir, 3);
            }
    }
    double _rest = 0.2;  // s until the next swing
};

// When a berserker uses a skill, a `Shadow` sometimes appears.
class ShadowSelf : public Power {
public:
    using Power::Power;
    void on_skill(Skill* skill) override {
        if (hero->dead || hero->cdef->id != "berserker"_id || dynamic_cast<const Spell*>(skill))
            return;
        // A shadow that isn't in the tree has stayed behind in another land, and no longer counts.
        std::erase_if(_shadows, [](auto& shadow) { return !shadow || !shadow->in_tree(); });
        if (_shadows.size() >= size_t(val("most"_id)) || now() < _ready || !Random::shared().chance(val("chance"_id)))
            return;
        _ready = time_after(val("rest"_id));
        auto* shadow = new Shadow;
        shadow->player = hero;
        shadow->time = val("time"_id);
        shadow->mult = val("mult"_id);
        shadow->set_position(Combat::nearest_walkable(hero->global_position() + Vec2(-hero->facing * 18, 6)));
        _shadows.push_back(hero->parent()->add_child(shadow));
        Combat::damage_text(hero->center() - Vec2(0, 18), "影子", ShadowFx::VIOLET);
        Sfx::play("shadow_rise"_id, -8, 0.1);
    }

private:
    double _ready = 0;
    std::vector<Ref<Shadow>> _shadows;
};

}  // namespace

std::unique_ptr<Power> make_shadow_self(Player* hero, Id id) { return std::make_unique<ShadowSelf>(hero, id); }
