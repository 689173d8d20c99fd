#include "game/actors/player/gear_guard.h"

#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"

namespace {
// The undying shield: its maximum number of stacks, and how many of them a hit by a monster or by a boss takes.
constexpr int UNDYING_MAX = 25, UNDYING_MOB = 2, UNDYING_BOSS = 9;
constexpr double UNDYING_DELAY = 3, UNDYING_REGEN = 9;  // s after a hit until stacks return, stacks/s
constexpr double WATER_AT = 0.35;                       // share of his maximum life below which he turns to water
constexpr double WATER_TIME = 2, WATER_EVERY = 30;      // s: duration and cooldown of the water form
constexpr double WATER_PUSH = 80;                       // px around him in which the water form pushes enemies away
constexpr Color WATER{0.45, 0.75, 1}, SHIELD{1, 0.85, 0.4};
}  // namespace

void GearGuard::tick(double delta) {
    ward.tick(delta);
    count_down(_water, delta);
    count_down(_water_wait, delta);
}

void GearGuard::reset() {
    _undying = -1;
    ward.reset();
}

// --- the undying shield

int GearGuard::undying_max() const { return hero->has_effect("undying_shield"_id) ? UNDYING_MAX : 0; }

int GearGuard::undying_stacks() const {
    if (undying_max() == 0 || _undying < 0)
        return undying_max();
    double idle = std::max(tree().game_time() - _undying_at - UNDYING_DELAY, 0.0);
    return std::clamp(int(_undying + idle * UNDYING_REGEN * hero->effect_k("undying_shield"_id)), 0, undying_max());
}

bool GearGuard::absorb(bool pierce, bool boss) {
    if (undying_max() == 0)
        return false;
    int stacks = undying_stacks();
    _undying = stacks;
    _undying_at = tree().game_time();
    if (pierce || stacks == 0)
        return false;
    _undying = std::max(stacks - (boss ? UNDYING_BOSS : UNDYING_MOB), 0);
    hero->anim->flash(0.06, SHIELD);
    if (_undying == 0) {
        hero->show_text("护盾破了", {1, 0.6, 0.3});
        Sfx::play("unbroken_stand"_id, -6);
    }
    return true;
}

// --- the form of water

bool GearGuard::turns_to_water(double life_after) const {
    return _water_wait <= 0 && life_after < hero->max_life * WATER_AT && hero->has_effect("tide_form"_id);
}

// The hero can't be hurt for WATER_TIME. A wave pushes the enemies around him away and chills them.
void GearGuard::turn_to_water() {
    Vec2 at = hero->global_position();
    _water = WATER_TIME;
    _water_wait = WATER_EVERY;
    hero->show_text("化水", WATER);
    Sfx::play("water_burst"_id, -2);
    GameFeel::shake(0.4);
    GameFeel::flash(WATER, 0.15);
    FxLib::splash(at, 2);
    FxArt::ring(at, "cold"_id, WATER_PUSH);
    for (Actor* enemy : Combat::in_circle(at, WATER_PUSH)) {
        Vec2 away = enemy->global_position() - at;
        enemy->knockback(away.length() < 1 ? Vec2(1, 0) : away, 48);
        if (Monster* monster = dynamic_cast<Monster*>(enemy))
            monster->chill(Player::CHILL_SLOW, 3);
    }
    hero->bob->modulate = {0.55, 0.8, 1, 0.65};
    hero->after(WATER_TIME, [hero = hero] {
        hero->bob->modulate = WHITE;
        FxLib::splash(hero->global_position(), 0.5);
    });
}
