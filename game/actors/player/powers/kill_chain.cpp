#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/status_entry.h"

#include <utility>

namespace {

// Monsters that die near the hero raise his damage until none has died for a few seconds. After a certain number of
// such deaths, his next hit deals much more damage, and the count starts anew.
class KillChain : public Power {
public:
    using Power::Power;
    bool outlasts_gear() const override { return _big || _running(); }
    double damage_factor() const override { return _running() ? 1 + val("step"_id) * strength() * _count : 1; }
    double hit_factor(const HeroHit&) override {
        if (!std::exchange(_big, false))
            return 1;
        hero->say("屠戮", RED, 0);
        return mult("big"_id);
    }
    void on_monster_death(Monster*) override {
        if (_big || !worn)
            return;
        _count = seconds_since(_at) > val("within"_id) ? 1 : _count + 1;
        _at = now();
        if (_count < val("most"_id))
            return;
        _count = 0;
        _big = true;
        hero->anim->flash(0.15, RED);
        hero->say("杀戮满层", RED, 0);
    }
    void status(std::vector<StatusEntry>& list) const override {
        if (_running())
            list.push_back({.left = val("within"_id) - seconds_since(_at),
                            .letter = "杀",
                            .color = {0.45, 0.08, 0.08},
                            .count = _count});
        if (_big)
            list.push_back({.letter = "屠", .color = {0.6, 0.06, 0.06}});
    }

private:
    bool _running() const { return _count > 0 && seconds_since(_at) <= val("within"_id); }
    int _count = 0;
    double _at = 0;
    bool _big = false;  // true if the next hit deals much more damage
};

}  // namespace

std::unique_ptr<Power> make_kill_chain(Player* hero, Id id) { return std::make_unique<KillChain>(hero, id); }
