#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/status_entry.h"
#include "game/fx/fx_art.h"

namespace {

// The hero deals more damage for a while after an elite, a champion or a boss has died near him.
class EliteKillPower : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _left > 0; }
    double damage_factor() const override { return _left > 0 ? val("mult"_id) : 1; }
    void on_monster_death(Monster* monster) override {
        if (!worn || !(monster->elite || monster->champion || monster->is_boss()))
            return;
        _left = val("time"_id);
        FxArt::proc(hero, "magic"_id);
        hero->show_text("深渊", {0.75, 0.55, 1});
    }
    void tick(double delta) override { _left = std::max(_left - delta, 0.0); }
    void on_revive() override { _left = 0; }
    void status(std::vector<StatusEntry>& list) const override {
        if (_left > 0)
            list.push_back({.left = _left, .letter = "渊", .color = {0.32, 0.14, 0.5}});
    }

private:
    double _left = 0;  // s until the bonus ends
};

}  // namespace

std::unique_ptr<Power> make_elite_kill_power(Player* hero, Id id) { return std::make_unique<EliteKillPower>(hero, id); }
