#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/combat/combat.h"
#include "game/combat/war_banner.h"
#include "game/core/sfx.h"

namespace {

// A hit can plant a banner where the hero stands, at most once in a certain time. Near the banner, he deals more damage
// and gains more rage.
class Banner : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _banner && _banner->left > 0; }
    double damage_factor() const override { return _is_near_banner() ? val("mult"_id) : 1; }
    double resource_gain_factor() const override { return _is_near_banner() ? val("rage"_id) : 1; }
    void on_hit(const HeroHit&) override {
        if (!worn || now() < _next || Land::here().town)
            return;
        _next = time_after(val("every"_id));
        auto* banner = new WarBanner;
        banner->radius = val("radius"_id);
        banner->left = val("time"_id);
        _banner = Combat::add_ground(banner, hero->global_position());
        Sfx::play("warcry"_id, -8, 0.05);
        hero->say("战旗", GOLD, 0);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_is_near_banner())
            list.push_back({.left = _banner->left, .letter = "旗", .color = {0.5, 0.36, 0.1}});
    }

private:
    bool _is_near_banner() const { return outlasts_gear() && _banner->distance_to(hero) <= _banner->radius; }
    double _next = 0;
    Ref<WarBanner> _banner;
};

}  // namespace

std::unique_ptr<Power> make_war_banner(Player* hero, Id id) { return std::make_unique<Banner>(hero, id); }
