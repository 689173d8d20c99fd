// What gear does while its wearer is hurt: dodged, hardened, put off, survived.
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/actors/player/set_fx.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"

namespace {
constexpr double STAND_TIME = 5, STAND_CD = 90;
constexpr double GAMBLE_DODGE = 0.1, GAMBLE_DOUBLE = 0.2;
constexpr double HARDEN_STEP = 0.01;
constexpr int HARDEN_MAX = 10;
constexpr double PAIN_RAGE = 200, SHIELD_CAP = 0.2, SHIELD_TIME = 5;
constexpr double DEBT_SHARE = 0.3, DEBT_TIME = 3, DEBT_LUMP = 0.5;
}  // namespace

double SetFx::incoming(double amount) {
    if (!_any() || amount <= 0 || _paying)
        return amount;
    if (_bone_block())
        return 0;
    if (_has("gamble"_id)) {
        double luck = Random::shared().real(), dodge = GAMBLE_DODGE * _k("gamble"_id);
        if (luck < dodge) {
            say("躲过", GOLD, 0.3);
            return 0;
        }
        if (luck < dodge + GAMBLE_DOUBLE) {
            amount *= 2;
            say("倒霉", RED, 0.3);
        }
    }
    if (_has("harden"_id)) {
        if (_since(_harden_at) > HARDEN_RESET)
            _harden_n = 0;
        amount *= 1 - HARDEN_STEP * _k("harden"_id) * _harden_n;
        _harden_n = std::min(_harden_n + 1, HARDEN_MAX);
        _harden_at = _now();
    }
    double vulnerable = std::max(p->damage_taken_mult(), 0.01);
    if (_shield > 0 && _now() < _shield_until) {
        double taken = std::min(_shield, amount * vulnerable);
        _shield -= taken;
        amount -= taken / vulnerable;
        if (amount <= 0)
            return 0;
    }
    if (_has("blood_debt"_id)) {
        double later = amount * DEBT_SHARE;
        amount -= later;
        _debt += later * vulnerable;
        _debt_rate = std::max(_debt_rate, _debt / DEBT_TIME);
    }
    return amount;
}

bool SetFx::lethal(double amount) {
    if (_now() < _stand_until)
        return true;
    if (!_has("last_stand"_id) || _now() < _stand_ready || amount * p->damage_taken_mult() < p->life)
        return false;
    _stand_until = _in(STAND_TIME);
    _stand_ready = _cooled("last_stand"_id, STAND_CD);
    _stand_kills = 0;
    FxArt::unyield(p);
    GameFeel::flash(RED, 0.2);
    _show("死战不退", RED);
    Sfx::play("unbroken_stand"_id, 0, 0);
    p->after(STAND_TIME, [this, until = _stand_until] { _end_stand(until); });
    return true;
}

void SetFx::_end_stand(double until) {
    if (p->dead || _stand_until != until)
        return;
    _stand_until = 0;
    if (p->invulnerable || p->ignores_damage() || Combat::town)      // nobody is left to fall there
        return;
    p->death_cause = text::format("死战不退，没能杀够 %d 个", {STAND_KILLS});
    p->life = 0;
    p->die();
}

void SetFx::on_damaged(double damage) {
    _sacrifice_save();
    if (damage <= 0 || !_has("pain_rage_plus"_id))
        return;
    double gain = damage / p->max_life * PAIN_RAGE * _k("pain_rage_plus"_id);
    double room = std::max(p->resource_cap() - p->resource, 0.0);
    p->gain_resource(gain);
    if (gain > room) {
        _shield = std::min(_shield + (gain - room) / PAIN_RAGE * p->max_life, p->max_life * SHIELD_CAP * _k("pain_rage_plus"_id));
        _shield_until = _in(SHIELD_TIME);
    }
}

// What he owes is paid in lumps, at the highest rate since he last owed nothing.
void SetFx::tick(double delta) {
    _feast(delta);
    if (_debt <= 0 && _debt_acc <= 0)
        return;
    double due = std::min(_debt, _debt_rate * delta);
    _debt -= due;
    _debt_acc += due;
    _debt_t += delta;
    if (_debt <= 0)
        _debt_rate = 0;
    if (_debt_t < DEBT_LUMP && _debt > 0)
        return;
    _debt_t = 0;
    double pay = std::exchange(_debt_acc, 0);
    if (pay <= 0 || p->dead)
        return;
    _paying = true;
    p->take_damage(pay / std::max(p->damage_taken_mult(), 0.01), false, p->global_position());
    _paying = false;
    if (p->dead && p->death_cause.empty())
        p->death_cause = "血债没还上";
}
