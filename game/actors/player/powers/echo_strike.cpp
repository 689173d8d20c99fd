#include "game/actors/echo_strike.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// Some of the hero's hits are repeated a moment later. `EchoStrike` decides which ones and when; the mercenary, who can
// have this effect as well, also uses it.
class Echo : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        _echo.on_hit(
            hero, *hero->stats, hit.target, hit.spell ? hit.dealt : hit.amount,
            [hero = hero](Actor* again, double amount) { hero->effect_damage(again, amount, "fx:echo_strike"_id); });
    }
    void tick(double delta) override { _echo.tick(delta); }
    void on_revive() override { _echo.reset(); }

private:
    EchoStrike _echo;
};

}  // namespace

std::unique_ptr<Power> make_echo_strike(Player* hero, Id id) { return std::make_unique<Echo>(hero, id); }
