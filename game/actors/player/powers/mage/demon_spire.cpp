#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/ice_spire.h"
#include "game/fx/fx_art.h"

namespace {

// After a certain number of cold spells, a spire of ice falls on an enemy near the hero. It damages and freezes the
// monsters that it hits.
class DemonSpire : public Power {
public:
    using Power::Power;
    void on_cast(const Spell* spell) override {
        if (spell->elem == "cold"_id && count_up_to(_casts, val("casts"_id)) && _drop_spire())
            _casts = 0;
    }

private:
    bool _drop_spire() {
        Actor* enemy = awake_target(val("range"_id));
        if (!enemy)
            return false;
        FxArt::proc(hero, "cold"_id);
        auto* spire = new IceSpire;
        spire->brief = true;
        spire->fall = 0.45;
        spire->radius = val("radius"_id);
        spire->follow = enemy;
        spire->on_land = [me = Ref<DemonSpire>(this)](Vec2 at, double r) {
            if (me && !me->hero->dead)
                me->blast(at, r, me->val("mult"_id), "cold"_id,
                          [me](Monster* monster) { monster->freeze(me->val("freeze"_id)); });
        };
        spire->set_position(enemy->global_position());
        hero->parent()->add_child(spire);
        return true;
    }
    int _casts = 0;
};

}  // namespace

std::unique_ptr<Power> make_demon_spire(Player* hero, Id id) { return std::make_unique<DemonSpire>(hero, id); }
