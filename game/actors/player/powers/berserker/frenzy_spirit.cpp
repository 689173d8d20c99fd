#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/fx/fx_art.h"

namespace {

// When the hero has all stacks of frenzy, a spirit appears for a while. It repeats his weapon hits for part of the
// damage.
class FrenzySpirit : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return now() < _until; }
    void on_frenzy_full() override {
        if (!worn || now() < _until)
            return;
        _until = time_after(val("time"_id) * strength());
        leave_afterimage(PALE);
        FxArt::ring(hero->global_position(), "cold"_id, 51.2);
        hero->show_text("英灵", PALE, 12);
    }
    void on_hit(const HeroHit& hit) override {
        if (hit.spell || hit.dealt <= 0 || now() >= _until)
            return;
        hero->later(DELAY, [this, dealt = hit.dealt, target = Ref<Actor>(hit.target)] {
            if (!target || target->dead)
                return;
            Vec2 dir = hero->global_position().direction_to(target->global_position());
            leave_afterimage(PALE, dir * -10);
            FxArt::spark_hit(target->center(), "cold"_id, dir, 3);
            hero->effect_damage(target, dealt * val("share"_id), "fx:frenzy_spirit"_id);
        });
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _until)
            list.push_back({.left = seconds_until(_until), .letter = "灵", .color = {0.16, 0.36, 0.5}});
    }

private:
    static constexpr double DELAY = 0.12;  // s from a hit to its repetition
    static constexpr Color PALE{0.55, 0.85, 1};
    double _until = 0;
};

}  // namespace

std::unique_ptr<Power> make_frenzy_spirit(Player* hero, Id id) { return std::make_unique<FrenzySpirit>(hero, id); }
