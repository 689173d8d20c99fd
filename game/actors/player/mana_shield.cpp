#include "game/actors/player/mana_shield.h"

#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/fx/with_hero.h"

namespace {
constexpr double USED_UP = 0.01;      // points: with this few left, the shield breaks
constexpr double BLINK_TIME = 1.5;    // s before its end in which the shell blinks
constexpr Vec2 SHELL_MIDDLE{0, -13};  // px from the hero's position to the middle of the shell
}  // namespace

// The visible shell around the hero.
class ManaShield::Shell : public FxSheet {
public:
    explicit Shell(Player* hero) : _hero(hero) {
        texture = FxArt::tex("cold"_id, "mana_shell"_id, 32, 40, 4);
        frames = 4;
        fps = 8;
        loop = true;
        follow = hero;
        follow_offset = SHELL_MIDDLE;
    }

    void flash() {
        auto* hit = FxArt::sheet(FxArt::tex("cold"_id, "mana_hit"_id, 32, 40, 3), 3, global_position());
        hit->follow = follow;
        hit->follow_offset = SHELL_MIDDLE;
        hit->z = z;
    }

protected:
    void _step(double) override {
        double left = _hero->mana_shield.time_left();
        set_visible(left > BLINK_TIME || int(left * 8) % 2 == 0);
    }

private:
    Ref<Player> _hero;
};

void ManaShield::start(double points, double seconds) {
    _points = _full = points;
    _time_left = seconds;
    if (!_shell || _shell->is_freeing())
        _shell = with_hero(Combat::add_air(new Shell(_hero), _hero->global_position() + SHELL_MIDDLE));
    if (_shell)
        _shell->flash();
}

void ManaShield::tick(double delta) {
    if (count_down(_time_left, delta))
        end();
}

void ManaShield::end() {
    _points = _time_left = 0;
    if (_shell)
        _shell->queue_free();
}

double ManaShield::absorb(double amount, const EnemyHit* hit) {
    if (_points <= 0 || amount <= 0)
        return amount;
    double absorbed = std::min(amount, _points);
    _points -= absorbed;
    int64_t previous_hit = std::exchange(_hit_tick, tree().ticks());
    if (_points <= USED_UP) {
        end();
        FxArt::ring(_hero->global_position(), "cold"_id, 22);
        Sfx::play("ice_shatter"_id, -6);
    } else if (_shell && previous_hit < _hit_tick - 1) {  // damage in every tick makes the shell flash only once
        _shell->flash();
    }
    if (hit)
        _hero->powers->notify(&Power::on_shield_absorbed, absorbed, hit->attacker);
    return amount - absorbed;
}
