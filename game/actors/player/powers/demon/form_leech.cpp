#include "game/actors/player/demon_kit.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero's weapon hits can heal him while he is in demon form.
class FormLeech : public Power {
public:
    using Power::Power;
    void on_hit(const HeroHit& hit) override {
        if (!hit.spell && hero->demon && hero->demon->form_on())
            hero->leech(hit.dealt, val("percent"_id) * strength());
    }
};

}  // namespace

std::unique_ptr<Power> make_form_leech(Player* hero, Id id) { return std::make_unique<FormLeech>(hero, id); }
