#include "engine/values/random.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/combat/meteor_strike.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

#include <numeric>

namespace {

// A large rock falls on the target point, and then five more around it. Each further hit on the same enemy has a
// smaller damage factor than the one before.
class Meteor : public Spell {
public:
    static constexpr double RANGE = 6 * TILE;  // px
    // When the rocks land, in seconds after the cast: the first, the second, and the mean gap between the later ones.
    static constexpr double DELAY = 1.2, EXTRA_FIRST = 1.45, EXTRA_GAP = 0.28;
    static constexpr int EXTRA = 5;  // rocks after the first one
    // They land within SCATTER px of the target point, vertically within FLAT times that distance. Gear can increase
    // both.
    static constexpr double SCATTER = 3 * TILE, FLAT = 0.75;
    // Damage factor from one hit on an enemy to the next, and the most that the factors of all hits can add up to.
    static constexpr double REPEAT = 0.7, REPEAT_CAP = 3;
    static constexpr double STUN = 0.6, HEAVY_STUN = 0.15;  // s; HEAVY_STUN for heavy enemies, such as bosses
    // Factors on the size and the duration of the fire on the ground, with the gear effect "meteor_big_fire".
    static constexpr double BIG_FIRE = 1.4, LONG_FIRE = 1.6;

    Meteor(Player* player, Id id) : Spell(player, id) { cast_big = hit_heavy = true; }
    AimShape aim_shape(SkillAim aim) const override { return point_shape(aim, RANGE, radius_px()); }

    void release(SkillAim aim) override {
        Vec2 at = aim_point(aim, RANGE);
        FxArt::sigil(at, "fire"_id, radius_px(), 1.3);
        Sfx::play("meteor_fall"_id, -3, 0.05);
        auto counts = std::make_shared<std::vector<HitCount>>();
        _fall(at, DELAY, counts);
        Random& random = Random::shared();
        std::vector<int> sectors(EXTRA);
        std::iota(sectors.begin(), sectors.end(), 0);
        random.shuffle(sectors);
        for (int i = 0; i < EXTRA; i++) {
            Vec2 off = Vec2::from_angle(TAU * (sectors[size_t(i)] + random.range(0.1, 0.9)) / EXTRA) *
                       (random.range(0.35, 1) * SCATTER * player->area_mult());
            _fall(Combat::clamp_walkable(at, at + Vec2(off.x, off.y * FLAT)),
                  EXTRA_FIRST + EXTRA_GAP * i + random.range(-0.08, 0.08), counts);
        }
    }

private:
    struct HitCount {  // counts the hits of one cast on one enemy
        Ref<Actor> enemy;
        int times = 0;
        double factors = 0;  // sum of their damage factors
    };
    using HitCounts = std::shared_ptr<std::vector<HitCount>>;

    void _fall(Vec2 at, double delay, HitCounts counts) {
        auto* rock = new MeteorStrike;
        rock->delay = delay;
        rock->radius = radius_px();
        rock->on_land = [self = Ref<Meteor>(this), counts](Vec2 where, double r) {
            if (self)
                self->_land(where, r, *counts);
        };
        Combat::add_ground(rock, at);
    }

    void _land(Vec2 at, double r, std::vector<HitCount>& counts) {
        for (Actor* enemy : Combat::in_circle(at, r)) {
            auto entry = std::find_if(counts.begin(), counts.end(), [&](HitCount& e) { return e.enemy == enemy; });
            if (entry == counts.end())
                entry = counts.insert(counts.end(), {.enemy = enemy});
            double mult = std::min(std::pow(REPEAT, entry->times++), std::max(REPEAT_CAP - entry->factors, 0.0));
            entry->factors += mult;
            if (mult > 0)
                hit(enemy, dmg() * mult, at.distance_to(enemy->global_position()) > 1 ? 14 : 0);
            player->ignite(enemy, 1);
            if (!enemy->dead)
                enemy->stun(enemy->heavy() ? HEAVY_STUN : STUN);
        }
        _leave_fire(at, 0.8 * r);
    }

    void _leave_fire(Vec2 at, double r) {
        bool more = player->has_effect("meteor_big_fire"_id);
        auto* fire = new BurningGround;
        fire->art = "fire"_id;
        fire->radius = r * (more ? BIG_FIRE : 1);
        fire->duration = val("time"_id) * (more ? LONG_FIRE : 1);
        auto ticks = std::make_shared<std::vector<HitCount>>();
        fire->deal = [self = Ref<Meteor>(this), ticks](Actor* enemy) {
            if (!self)
                return;
            static const Tags GROUND = {"地面", "持续"};
            Player* hero = self->player;
            hero->spell_hit(enemy, hero->spell_base() * self->val("fire"_id) / 100 * BurningGround::TICK, "fire"_id,
                            GROUND, self);
            auto entry = std::find_if(ticks->begin(), ticks->end(), [&](HitCount& e) { return e.enemy == enemy; });
            if (entry == ticks->end())
                entry = ticks->insert(ticks->end(), {.enemy = enemy});
            if (entry->times++ % 2 == 0)
                hero->ignite(enemy, 1);
        };
        Combat::add_ground(fire, at);
    }
};

}  // namespace

std::unique_ptr<Skill> make_meteor(Player* player, Id id) { return std::make_unique<Meteor>(player, id); }
