#include "game/actors/allies/grave_minion.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/bodies/status_entry.h"
#include "game/fx/fx_art.h"
#include "game/fx/links/fx_bolt.h"

namespace {

// When the hero's life gets low, the skeleton nearest to him dies, and he is healed completely. This also saves him
// from damage that would kill him. It happens at most once in a certain time.
class SacrificeSave : public Power {
public:
    using Power::Power;
    // Leaves him 1 life if a skeleton is there; `on_hurt()` then heals him. The effect "last_stand" comes after this
    // one and so isn't used up.
    bool prevents_death(double amount) override {
        return now() >= _ready && amount * hero->damage_taken_mult() >= hero->life && _nearest();
    }
    void on_hurt(double) override {
        if (hero->dead || hero->life >= hero->max_life * val("below"_id) || now() < _ready)
            return;
        Minion* nearest = _nearest();
        if (!nearest)
            return;
        _ready = time_after(val("every"_id));
        FxBolt::link(nearest->global_position() - Vec2(0, 10), {}, hero, 0.2, "blood"_id);
        FxArt::explode(nearest->global_position(), 32, "spirit"_id);
        nearest->collapse();
        hero->life = hero->max_life;
        hero->say("弃卒保帅", {0.9, 0.88, 0.75}, 0);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _ready)
            list.push_back({.left = seconds_until(_ready), .letter = "卒", .color = {0.25, 0.3, 0.25}});
    }

private:
    Minion* _nearest() const {
        Minion* nearest = nullptr;
        for (Minion* one : raised_dead::alive()) {
            bool fit = (one->kind == "warrior"_id || one->kind == "archer"_id || one->kind == "risen"_id) &&
                       !dynamic_cast<GraveMinion*>(one);
            if (fit && (!nearest || one->distance_to(hero) < nearest->distance_to(hero)))
                nearest = one;
        }
        return nearest;
    }
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_sacrifice_save(Player* hero, Id id) { return std::make_unique<SacrificeSave>(hero, id); }
