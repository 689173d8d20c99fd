#include "game/actors/echo_strike.h"

#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/sfx.h"
#include "game/core/stat_block.h"
#include "game/fx/fx_art.h"

namespace {
constexpr double COOLDOWN = 10, WEAK_COOLDOWN = 15, DELAY = 0.5;  // s
constexpr double SHARE = 0.3;  // damage of the repeated hit, as a share of the first hit's
}  // namespace

void EchoStrike::tick(double delta) { count_down(_wait, delta); }

void EchoStrike::on_hit(Actor* wearer, const StatBlock& gear, Actor* target, double amount, Deal deal) {
    if (_wait > 0 || amount <= 0 || target->dead || !gear.has("echo_strike"_id))
        return;
    bool full = gear.effect_level("echo_strike"_id) >= StatBlock::FULL;
    _wait = (full ? COOLDOWN : WEAK_COOLDOWN) / gear.k_of("echo_strike"_id);
    FxArt::spark_hit(target->center(), "cold"_id, {0, -1});
    wearer->after(DELAY, [wearer, amount, deal = std::move(deal), target = Ref<Actor>(target)] {
        // The target isn't in the tree if the hero has travelled meanwhile.
        if (wearer->dead || !target || target->dead || !target->in_tree())
            return;
        Sfx::play("hit_light"_id);
        FxArt::spark_hit(target->center(), "cold"_id, {0, -1});
        FxArt::flash(target->center(), "cold"_id, 30);
        Combat::damage_text(target->center() - Vec2(0, 18), "回响", {0.75, 0.82, 1});
        deal(target, amount * SHARE);
    });
}
