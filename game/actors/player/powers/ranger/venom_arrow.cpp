#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/ailment.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"

namespace {
constexpr Color GREEN{0.55, 0.95, 0.3};

// The poison of `VenomArrow` in the body of an enemy. It damages the enemy twice a second.
class Venom : public Ailment {
public:
    explicit Venom(Player* hero) : _hero(hero) { name = "RangerVenom"; }
    int stacks = 0;
    double left = 0;  // s until it ends
    double per = 0;   // damage per second of each stack
    StatusEntry status() const override {
        return {.key = "venom", .left = left, .letter = "毒", .color = {0.22, 0.45, 0.1}, .count = stacks};
    }

private:
    static constexpr double TICK = 0.5;
    void _frame(double delta) override {
        auto* enemy = dynamic_cast<Actor*>(parent());
        left -= delta;
        if (!enemy || enemy->dead || !_hero)
            return queue_free();
        if ((_next -= delta) <= 0) {
            _next = TICK;
            _hero->effect_damage(enemy, per * stacks * TICK, "fx:venom_arrow"_id);
            FxAtmos::motes(enemy->global_position(), 8, 2 + 2 * stacks, "toxic"_id);
            FxLib::glow(enemy->center(), 8 + 2 * stacks, GREEN);
        }
        if (left <= 0)
            queue_free();
    }
    Ref<Player> _hero;
    double _next = TICK;
};

// When an arrow hits an enemy, there is a chance that it is poisoned and slowed.
class VenomArrow : public Power {
public:
    using Power::Power;
    void on_arrow_hit(Actor* enemy) override {
        if (enemy->dead || !Random::shared().chance(val("chance"_id) * strength()))
            return;
        auto* venom = enemy->find<Venom>("RangerVenom"_id);
        if (!venom)
            venom = enemy->add_child(new Venom(hero));
        venom->stacks = std::min(venom->stacks + 1, int(val("most"_id)));
        venom->left = val("time"_id);
        venom->per = hero->weapon_avg() * val("dps"_id) * strength();
        enemy->apply_slow(val("slow"_id), val("time"_id));
        FxAtmos::motes(enemy->global_position(), 8, 4, "toxic"_id);
        FxArt::spark_hit(enemy->center(), "toxic"_id, {0, -1});
        FxLib::glow(enemy->center(), 10, GREEN);
    }
};

}  // namespace

std::unique_ptr<Power> make_venom_arrow(Player* hero, Id id) { return std::make_unique<VenomArrow>(hero, id); }
