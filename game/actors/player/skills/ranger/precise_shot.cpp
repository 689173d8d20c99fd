#include "game/actors/player/player.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/skills/ranger/rg_attack.h"
#include "game/combat/projectile.h"
#include "game/fx/fx_art.h"

namespace {

// An arrow at one enemy. The longer the hero keeps shooting, the faster he shoots, up to a limit. Hits on enemies that
// stand in one of his traps are always critical.
class PreciseShot : public RangerAttack {
public:
    using RangerAttack::RangerAttack;
    bool aims_by_drag() const override { return true; }
    std::string refusal_text() override { return shoots() ? "" : NO_BOW; }
    double move_mult() const override {
        return val("move"_id) / std::max(player->ranger ? player->ranger->move_mult() : 1, 1.0);
    }
    double price() const override { return player->mana_points(val("cost"_id)); }
    bool affordable() override { return RangerAttack::affordable() && shoots(); }

protected:
    double _range() const override { return val("range"_id); }

    void _shoot() override {
        RangerKit* kit = player->ranger;
        double mult = kit->calm_shot() * (1 + player->mstat("precise_dmg"_id) / 100);
        kit->ramp_add(val("ramp"_id) / 100, val("max"_id), val("keep"_id));
        Vec2 bow = player->center() + _dir * 9;
        FxArt::flash(bow, "gold"_id, 40, 0.9, 0.25);
        FxArt::flare(bow, "gold"_id, 24);
        FxArt::bits(bow, "gold"_id, "spark"_id, 5, {90, 200}, {0.1, 0.22}, 0, 0.8, _dir.angle());
        kit->shoot_sound(-2);
        Projectile* arrow = kit->arrow(
            _dir, _range(),
            [hero = Ref<Player>(player), mult, dir = _dir](Actor* enemy, Vec2) {
                if (!hero)
                    return;
                RangerKit* kit = hero->ranger;
                bool trapped = kit->in_trap(enemy);
                kit->hit(enemy, mult, 6, dir, trapped, kit->pv("eagle_eye"_id, "crit"_id) / 100);
                if (trapped) {
                    kit->rune_pillar(enemy);
                    kit->trap_burst(enemy);
                }
                FxArt::flare(enemy->center(), "gold"_id, 20);
                FxArt::flash(enemy->center(), "gold"_id, 44, 0.8, 0.25);
                FxArt::spark_hit(enemy->center(), "gold"_id, dir, 8);
                kit->hit_sound();
            },
            "gold"_id, 1, false, 1.3);
        arrow->big = true;
    }
};

}  // namespace

std::unique_ptr<Skill> make_precise_shot(Player* player, Id id) { return std::make_unique<PreciseShot>(player, id); }
