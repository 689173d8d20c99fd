#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/status_entry.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// A kill raises the hero's attack speed for a while.
class SpiritFrenzy : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _left > 0; }
    double attack_speed_factor() const override { return _left > 0 ? val("speed"_id) : 1; }
    void on_kill(Actor*) override {
        if (!worn)
            return;
        if (_left <= 0) {
            Vec2 at = hero->global_position();
            hero->anim->flash(0.15, PALE);
            FxArt::ring(at, "cold"_id, 64);
            FxArt::flash(at, "cold"_id, 60);
            hero->show_text("英魂", PALE);
            Sfx::play("warcry"_id, -8);
        }
        _left = val("time"_id);
    }
    void on_hit(const HeroHit& hit) override {
        if (hit.spell || _left <= 0 || _ghost_wait > 0)
            return;
        _ghost_wait = GHOST_EVERY;
        leave_afterimage(PALE);
    }
    void tick(double delta) override {
        _left = std::max(_left - delta, 0.0);
        _ghost_wait -= delta;
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_left > 0)
            list.push_back({.left = _left, .letter = "魂", .color = {0.16, 0.38, 0.45}});
    }

private:
    static constexpr double GHOST_EVERY = 0.12;  // s between two afterimages
    static constexpr Color PALE{0.5, 0.95, 1};
    double _left = 0, _ghost_wait = 0;  // s: until the effect ends, and until the next afterimage
};

}  // namespace

std::unique_ptr<Power> make_spirit_frenzy(Player* hero, Id id) { return std::make_unique<SpiritFrenzy>(hero, id); }
