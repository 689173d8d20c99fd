#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/core/game_feel.h"
#include "game/core/land.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {

// At most once in a certain time, damage that would kill the hero leaves him alive for some seconds. If enough
// monsters, or a boss, die near him in that time, he survives. Otherwise he usually dies then.
class LastStand : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return now() < _until; }
    double damage_factor() const override { return now() < _until ? mult() : 1; }
    bool prevents_death(double amount) override {
        if (now() < _until)
            return true;
        if (now() < _ready || amount * hero->damage_taken_mult() < hero->life)
            return false;
        _until = time_after(val("time"_id));
        _ready = cooldown_end("every"_id);
        _kills = 0;
        FxArt::unyield(hero);
        GameFeel::flash(RED, 0.2);
        hero->show_text("死战不退", RED, 12);
        Sfx::play("unbroken_stand"_id, 0, 0);
        hero->after(val("time"_id), [this, until = _until] { _end(until); });
        return true;
    }
    void on_monster_death(Monster* monster) override {
        if (now() >= _until)
            return;
        _kills++;
        // The death of a boss counts as enough kills, because there may be no other monsters left.
        if (_kills < val("kills"_id) && !monster->is_boss())
            return;
        _until = 0;
        hero->life = std::max(hero->life, hero->max_life * val("life"_id));
        hero->show_text("活下来了", GOLD, 12);
    }
    void on_revive() override { _until = 0; }  // something else, such as deep water, may have killed him
    void status(std::vector<StatusEntry>& list) const override {
        if (now() < _until)
            list.push_back(
                {.left = seconds_until(_until), .letter = "战", .color = {0.6, 0.15, 0.08}, .count = _kills});
    }

private:
    void _end(double until) {
        if (hero->dead || _until != until)
            return;
        _until = 0;
        if (hero->invulnerable || hero->ignores_damage() || Land::here().town)  // a town has no monsters to kill
            return;
        hero->set_death_cause("last_stand"_id);
        hero->death_cause = text::format(hero->death_cause, {val("kills"_id)});
        hero->life = 0;
        hero->die();
    }
    double _until = 0, _ready = 0;
    int _kills = 0;
};

}  // namespace

std::unique_ptr<Power> make_last_stand(Player* hero, Id id) { return std::make_unique<LastStand>(hero, id); }
