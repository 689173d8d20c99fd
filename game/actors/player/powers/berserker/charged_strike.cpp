#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

#include <utility>

namespace {

// Every few seconds, the hero's next hit deals much more damage and stuns its target and the enemies around it, except
// heavy ones, such as elites and bosses.
class ChargedStrike : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit&) override {
        if (now() < _ready)
            return 1;
        _ready = cooldown_end("every"_id);
        _shock_due = true;
        return mult();
    }
    void on_hit(const HeroHit& hit) override {
        if (!std::exchange(_shock_due, false))
            return;
        Vec2 at = hit.target->global_position();
        FxArt::ground_smash(at, val("radius"_id) * 0.8, false);
        Sfx::play("enemy_slam"_id, -6, 0.08);
        for (Actor* enemy : Combat::in_circle(at, val("radius"_id)))
            if (!enemy->dead && !enemy->heavy())
                enemy->stun(val("stun"_id));
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() >= _ready)
            list.push_back({.letter = "蓄", .color = {0.5, 0.2, 0.08}});
    }

private:
    double _ready = 0;
    bool _shock_due = false;  // true between `hit_factor()` and `on_hit()` of the strong hit
};

}  // namespace

std::unique_ptr<Power> make_charged_strike(Player* hero, Id id) { return std::make_unique<ChargedStrike>(hero, id); }
