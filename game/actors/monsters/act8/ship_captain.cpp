#include "game/actors/monsters/act8/ship_captain.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/world/lands/ship/ship_curse.h"

void ShipCaptain::_setup() {
    swing_half = 0.9;
    swing_knock = 8;
    extra_reach = 10;
    pause_after_swing = 0.35;
    pause_after_skill = 1;
}

void ShipCaptain::_entrance() {
    anim->flash(0.3, FxBoss::SOUL[1]);
    GameFeel::shake(0.5);
    Sfx::play("captain_shout"_id);
    _show_name({0.75, 1.0, 0.82});
}

void ShipCaptain::_death_show() {
    Sfx::play("soul_wail"_id);
    GameFeel::shake(0.7);
    _show_last_words();
}

// Hits the hero and his allies only if their feet are within the warning on the ground. Other attacks also hit a body
// that only touches the edge, but this one can take half of the hero's life.
void ShipCaptain::_cut(Vec2 dir, double r) {
    FxLib::enemy_cleave(global_position(), dir, r, swing_half);
    for (Actor* target : Combat::friends()) {
        Vec2 way = target->global_position() - global_position();
        if (way.length() <= r && std::fabs(dir.angle_to(way)) <= swing_half)
            hit_player(target, prm("damage"_id, 0.1), swing_knock, dir);
    }
}

bool ShipCaptain::player_in_arena() const {
    return !ShipCurse::current || ShipCurse::current->hero_on_deck_of(global_position());
}

Vec2 ShipCaptain::_hero_position() const {
    Player* hero = _player();
    return hero ? hero->global_position() : global_position() + Vec2(TILE, 0);
}

Vec2 ShipCaptain::_aim_at_hero() {
    Vec2 to = _hero_position();
    if (to == global_position())
        to.x += 1;
    face(to);
    return global_position().direction_to(to);
}

std::vector<Actor*> ShipCaptain::_friends_on_line(Vec2 dir, double length, double width) const {
    std::vector<Actor*> found;
    for (Actor* target : Combat::friends()) {
        Vec2 way = target->global_position() - global_position();
        double along = way.dot(dir), r = target->radius;
        if (along >= -r && along <= length + r && std::fabs(way.dot(dir.orthogonal())) <= width / 2 + r)
            found.push_back(target);
    }
    return found;
}

void ShipCaptain::_emit_motes(int count, double seconds) {
    using chance::from;
    auto* motes = parts::particles(global_position(), {.drag = 0.6, .additive = true, .air = true});
    for (int i = FxLib::n(count); i > 0; i--)
        motes->emit({from(-18, 18), -from(0, body_height)}, {from(-10, 10), -from(20, 80)}, from(0.5, 1) * seconds,
                    FxBoss::SOUL[i % 3 ? 1 : 0], FxBoss::SOUL[3], i % 3 ? 1 : 2);
}

void ShipCaptain::_fade_away(double seconds) {
    tween("end"_id)
        .to(seconds,
            [this, seen = body->modulate.a](double t) {
                body->modulate.a = float(seen * (1 - t));
                shadow->modulate.a = float(1 - t);
                if (rig)
                    rig->modulate.a = float(1 - t);
            })
        .call([this] { hide(); });  // also hides the lights on his body
}
