#include "game/actors/monsters/bosses/thousand_face.h"

#include "game/actors/monsters/bosses/face_decoy.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"

void ThousandFace::_setup() {
    set_cooldown("claw"_id, 0.5);
    set_cooldown("bolt"_id, 2);
    set_cooldown("split"_id, prm("split_cd"_id) * 0.4);
    _watchers_called = false;
    _times_found = 0;
    _remove_decoys();
}

Vec2 ThousandFace::_fight(double, Actor* target) {
    if (!target)
        return {};
    Vec2 there = target->global_position();
    if (!_watchers_called && life <= max_life * 0.5)
        _call_watchers();
    else if (is_ready("split"_id)) {
        set_cooldown("split"_id, prm("split_cd"_id));
        big_warning("split"_id);
        Sfx::play("shade_split"_id);
        announce("split"_id, SPLIT, {.shivers = true}, [this] { _split(); });
    } else if (in_reach(target, tiles("reach"_id))) {
        face(there);
        if (is_ready("claw"_id))
            cut("claw"_id, global_position().direction_to(there), {.half_angle = SWING_HALF});
    } else if (is_ready("bolt"_id) && on_screen()) {
        face(there);
        _throw_bolts(target);
    } else
        return chase(target);
    return {};
}

void ThousandFace::_throw_bolts(Actor* target) {
    announce("bolt"_id, prm("bolt_windup"_id), {.stretch = 3}, [this, target = Ref<Actor>(target)] {
        set_cooldown("bolt"_id, prm("bolt_cd"_id));
        if (!target)
            return;
        Sfx::play("spark_crack"_id);
        anim->kick(5);
        Vec2 toward = global_position().direction_to(target->global_position());
        for (int side : {-1, 0, 1})
            shoot("spark"_id, toward.rotated(FAN * side), prm("bolt_speed"_id), prm("bolt_range"_id),
                  prm("bolt_damage"_id), 12, "bolt"_id);
    });
}

// --- copies

void ThousandFace::_split() {
    _remove_decoys();
    int count = int(prm("copies"_id)) + _watchers_called + 1, own = Random::shared().whole(0, count - 1);
    double turn = between(0, TAU);
    clear_telegraphs();
    if (Player* hero = _player())
        hero->locked_target = nullptr;
    for (int i = 0; i < count; i++) {
        Vec2 at = arena_point(turn + TAU * i / count, 0.75);
        FxLib::void_puff(at, 10);
        FxBoss::face_split(at);
        if (i == own)
            set_position(at);
        else if (auto* decoy = dynamic_cast<FaceDecoy*>(call_minion("face_decoy"_id, at))) {
            decoy->set_position(at);
            decoy->lord = this;
            _decoys.add(decoy);
        }
    }
}

bool ThousandFace::_remove_decoys() {
    bool any = false;
    for (FaceDecoy* decoy : _decoys.all())
        if (!decoy->dead) {
            any = true;
            decoy->vanish();
        }
    _decoys.clear();
    return any;
}

void ThousandFace::_on_damaged(double damage, const Hit& hit) {
    Boss::_on_damaged(damage, hit);
    if (life <= 0 || !_remove_decoys())
        return;
    _times_found++;
    anim->flash(0.3, VIOLET);
    clear_telegraphs();
    set_cooldown("split"_id, std::max(cooldown_left("split"_id), prm("split_cd"_id) * 0.6));
    stagger("pant"_id, prm("pant"_id));
}

void ThousandFace::_call_watchers() {
    _watchers_called = true;
    Sfx::play("anvil_roar"_id);
    FxLib::rally(this, arena_radius * 0.6, VIOLET);
    announce("roar"_id, ROAR, {.shivers = true}, [this] {
        int cap = int(prm("call_cap"_id) + prm("copies"_id)) + 1;
        for (int i = int(prm("call_count"_id)); i > 0; i--)
            call_minion("hollow_watcher"_id, arena_point(between(0, TAU), 0.7), cap);
    });
}
