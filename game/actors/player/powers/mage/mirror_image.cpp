#include "engine/values/random.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/fx/fx_art.h"

namespace {

// When the hero casts a spell, there is a chance that an image of him appears. For a while, it repeats his spell hits
// for part of the damage.
class MirrorImage : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return now() < _until; }
    void on_cast(const Spell*) override {
        if (!worn || now() < _until || !Random::shared().chance(val("chance"_id)))
            return;
        _until = time_after(val("time"_id));
        leave_afterimage({0.6, 0.85, 1}, {-14 * hero->facing, 0});
        hero->say("镜像", ICE, 0);
    }
    void on_hit(const HeroHit& hit) override {
        if (!hit.spell || now() >= _until)
            return;
        hero->later(DELAY, [this, dealt = hit.dealt, target = Ref<Actor>(hit.target)] {
            if (!target || target->dead)
                return;
            FxArt::spark_hit(target->center(), "cold"_id, {0, -1}, 3);
            hero->effect_damage(target, dealt * val("share"_id), "fx:mirror_image"_id);
        });
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _until)
            list.push_back({.left = seconds_until(_until), .letter = "镜", .color = {0.2, 0.4, 0.5}});
    }

private:
    static constexpr double DELAY = 0.15;  // s from a hit to its repetition
    double _until = 0;
};

}  // namespace

std::unique_ptr<Power> make_mirror_image(Player* hero, Id id) { return std::make_unique<MirrorImage>(hero, id); }
