#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/core/progression.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// Makes a corpse explode. The more life the monster had, the more damage the explosion deals, up to a limit.
class CorpseExplosion : public Spell {
public:
    static constexpr double RANGE = 6 * TILE;   // px
    static constexpr double PICK = 2.5 * TILE;  // px around the end of the drag, in which a corpse is searched
    // The damage depends on the dead monster's life, which counts up to this many times that of an ordinary monster.
    static constexpr double LIFE_CAP = 2;
    // The pool of poison that stays with the gear effect "corpse_pool": its duration in s, and the damage of each hit
    // and the radius as shares of the explosion's.
    static constexpr double POOL_TIME = 3, POOL_TICK = 0.08, POOL_SIZE = 0.8;
    static constexpr double WIDE = 1.25;  // factor on the radius with the gear effect "harvest_wide"

    using Spell::Spell;
    bool affordable() override {
        return Spell::affordable() && !Combat::corpses_near(player->global_position(), RANGE).empty();
    }
    AimShape aim_shape(SkillAim aim) const override {
        Node2D* body = _pick(aim);
        return body ? shape_ring(body->global_position(), _radius()) : point_shape(aim, RANGE, _radius());
    }

    void release(SkillAim aim) override {
        if (Node2D* body = _pick(aim))
            return explode(body, 1);
        Combat::damage_text(player->global_position() - Vec2(0, player->body_height + 8), "没有尸体", {0.8, 0.9, 0.75});
    }

    void explode(Node2D* body, double mult) override {
        Vec2 at = body->global_position();
        double life = Combat::corpse_life(body), r = _radius();
        if (auto* monster = dynamic_cast<Monster*>(body))
            life = std::min(life, Progression::monster_life(monster->level) * LIFE_CAP);
        double amount = life * val("pct"_id) / 100 * (1 + player->mstat("area_dmg"_id) / 100) * mult;
        dynamic_cast<CorpseBody*>(body)->consume_corpse();
        FxArt::corpse_burst(at, r);
        Sfx::play("corpse_explode"_id, 0, 0.1);
        FxSpell::feel(mult < 1 ? 1 : 2, {}, fx_elem());
        std::vector<Actor*> targets = Combat::in_circle(at, r);
        Combat::smash_circle(at, r);
        for (Actor* enemy : targets)
            player->spell_hit(enemy, amount, elem, tags, this, 10, true);
        if (player->has_effect("corpse_pool"_id))
            _leave_pool(at, r * POOL_SIZE, amount * POOL_TICK);
    }

private:
    double _radius() const { return radius_px() * (player->has_effect("harvest_wide"_id) ? WIDE : 1); }

    // Returns the corpse at the end of the drag. Without a drag or such a corpse, returns the nearest one whose
    // explosion would hit an enemy, or simply the nearest if there is none. Null if there is no corpse in range.
    Node2D* _pick(SkillAim aim) const {
        Vec2 here = player->global_position();
        std::vector<Node2D*> near;
        if (drag_dir(aim) != Vec2())
            near = Combat::corpses_near(here + *aim * RANGE, PICK);
        if (!near.empty())
            return near.front();
        near = Combat::corpses_near(here, RANGE);
        for (Node2D* body : near)
            if (!Combat::in_circle(body->global_position(), _radius()).empty())
                return body;
        return near.empty() ? nullptr : near.front();
    }

    void _leave_pool(Vec2 at, double r, double damage) {
        auto* pool = new BurningGround;
        pool->art = "toxic"_id;
        pool->poison = true;
        pool->radius = r;
        pool->duration = POOL_TIME;
        pool->deal = [hero = Ref<Player>(player), damage, src = src](Actor* enemy) {
            if (hero)
                hero->dot_hit(enemy, damage, "spirit"_id, src);
        };
        Combat::add_ground(pool, at);
    }
};

}  // namespace

std::unique_ptr<Skill> make_corpse_explosion(Player* player, Id id) {
    return std::make_unique<CorpseExplosion>(player, id);
}
