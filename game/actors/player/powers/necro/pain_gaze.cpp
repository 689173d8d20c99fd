#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/eye_colors.h"

namespace {

// A ray that starts at an eye above the hero, turns by a certain angle and damages each enemy that it touches, once.
class Gaze : public Node2D {
public:
    Ref<Player> player;
    double mult = 1;    // damage of each hit, as a factor on the hero's average spell damage
    double center = 0;  // direction of the ray after half of its time, rad
    int sweep = 1;      // 1: clockwise, -1: the other way

protected:
    void _ready() override { _ray = Combat::add_air(new FxRay(eye_colors::GAZE, 0.8), {}); }
    void _exit() override {
        if (_ray)
            _ray->close();
    }
    void _frame(double delta) override {
        _age += delta;
        if (!player || player->dead || !_ray || _age >= TIME)
            return queue_free();
        Vec2 here = player->global_position(), dir = Vec2::from_angle(center + sweep * ARC * (_age / TIME - 0.5));
        _ray->from = here - Vec2(0, 18) + dir * 10;
        _ray->to = here + dir * LENGTH;
        for (Actor* enemy : Combat::enemies()) {
            Vec2 to = enemy->global_position() - here;
            double along = to.dot(dir);
            if (along < 0 || along > LENGTH + enemy->radius || std::abs(to.cross(dir)) > HALF_WIDTH + enemy->radius ||
                !_struck.add(enemy))
                continue;
            player->spell_hit(enemy, player->spell_avg() * mult, {}, {"范围"});
        }
    }

private:
    static constexpr double TIME = 0.7, ARC = 1.2;         // s that it lasts; rad by which it turns
    static constexpr double LENGTH = 224, HALF_WIDTH = 8;  // px
    Ref<FxRay> _ray;
    RefSet<Actor> _struck;
    double _age = 0;
};

// After a certain number of bone spells, an eye opens above the hero and sends out a `Gaze`.
class PainGaze : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (SkillDefs::throws_bones(spell->id) && count_up_to(_casts, val("casts"_id)) && _open_eye())
            _casts = 0;
    }

private:
    bool _open_eye() {
        Actor* enemy = Combat::nearest(hero->global_position(), val("range"_id));
        if (!enemy || enemy->dead || !Combat::awake(enemy))
            return false;
        auto* gaze = new Gaze;
        gaze->player = hero;
        gaze->mult = val("mult"_id);
        gaze->center = hero->global_position().direction_to(enemy->global_position()).angle();
        gaze->sweep = Random::shared().chance(0.5) ? 1 : -1;
        Combat::add_air(gaze, hero->global_position());
        FxArt::proc(hero, "magic"_id);
        Sfx::play("eye_gaze"_id, -8, 0.1);
        return true;
    }
    int _casts = 0;
};

}  // namespace

std::unique_ptr<Power> make_pain_gaze(Player* hero, Id id) { return std::make_unique<PainGaze>(hero, id); }
