#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/status_entry.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// The hero's hits have a small chance to raise his damage for a while. After that, the effect rests for some time.
class WarGod : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return now() < _until; }
    double damage_factor() const override { return now() < _until ? mult() : 1; }
    void on_hit(const HeroHit&) override {
        if (!worn || now() < _ready || !Random::shared().chance(val("chance"_id) * strength()))
            return;
        _until = time_after(val("time"_id) * strength());
        _ready = _until + val("rest"_id);
        hero->anim->flash(0.2, GOLD);
        FxArt::proc(hero, "fire"_id, true);
        GameFeel::flash(GOLD);
        hero->show_text("战神附体", GOLD, 12);
        Sfx::play("warcry"_id, -4, 0.05);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _until)
            list.push_back({.left = seconds_until(_until), .letter = "神", .color = {0.55, 0.38, 0.08}});
    }

private:
    double _until = 0, _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_war_god(Player* hero, Id id) { return std::make_unique<WarGod>(hero, id); }
