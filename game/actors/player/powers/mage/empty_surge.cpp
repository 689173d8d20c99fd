#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/fx/fx_art.h"

namespace {

// If the hero casts a spell and has little mana left, his spells cost no mana for a while. This happens at most once in
// a certain time.
class EmptySurge : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return now() < _until; }
    double mana_needed(double mana, const Spell*) const override { return now() < _until ? 0 : mana; }
    void on_cast(const Spell*) override {
        if (!worn || now() < _ready || hero->resource >= hero->resource_cap() * val("below"_id))
            return;
        _until = time_after(val("time"_id) * strength());
        _ready = cooldown_end("every"_id);
        FxArt::proc(hero, "magic"_id, true);
        hero->say("空蓝狂潮", {0.5, 0.65, 1}, 0);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _until)
            list.push_back({.left = seconds_until(_until), .letter = "潮", .color = {0.16, 0.3, 0.55}});
    }

private:
    double _until = 0, _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_empty_surge(Player* hero, Id id) { return std::make_unique<EmptySurge>(hero, id); }
