// How a monster takes damage, dies, leaves remains, and is revived.
#include "engine/tree/clock.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/monsters/monster_remains.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/bodies/body_animator.h"
#include "game/combat/blood_pool.h"
#include "game/combat/delayed_blast.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_spell.h"

// Death blasts that begin within this time after another one can share its list of victims, so that they hit nobody
// twice.
static constexpr int VOLLEY_MS = 300;

double Monster::take_damage(Hit hit) {
    if (dead || statue)
        return 0;
    double& amount = hit.amount;
    amount *= Tuning::f("test_damage"_id);
    if (stranded) {
        shield_hp = 0;
        amount = std::max(amount, life + 1);
        return Actor::take_damage(hit);
    }
    if (!hit.pierce)
        amount = _modify_incoming(amount, hit.from);

    if (hit.elem) {
        double factor = def.dict("elem_mult"_id).num(hit.elem, 1);
        amount *= factor;
        int64_t now = Clock::ms();
        if (factor != 1 && now - _elem_hint_at >= 700) {
            _elem_hint_at = now;
            Color weak = Combat::elem_color(hit.elem);
            Combat::damage_text(global_position() - Vec2(0, body_height + 14), factor > 1 ? "弱点" : "抵抗",
                                factor > 1 ? weak : Color(0.75, 0.62, 0.5));
        }
    }

    if (shield_hp > 0 && !hit.pierce) {
        double taken = std::min(shield_hp, amount);
        shield_hp -= taken;
        amount -= taken;
        if (shield_hp <= 0)
            FxLib::blood_mist(center(), 8);
        if (amount <= 0) {
            anim->flash(0.06, {1.0, 0.5, 0.5});
            FxLib::sparks(center(), hit.from.direction_to(global_position()), 4);
            return 0;
        }
    }
    return Actor::take_damage(hit);
}

void Monster::_on_damaged(double damage, const Hit&) {
    notice(true);
    _on_hurt(damage);
    if (!affixes.empty() && life > 0)
        MonsterAffixes::on_hurt(this);
}

Id Monster::_rank() const {
    if (is_boss())
        return flag("act_boss"_id) ? "act_boss"_id : "boss"_id;
    if (elite)
        return "elite"_id;
    return champion ? "champion"_id : "normal"_id;
}

void Monster::_on_died() {
    Player* hero = _player();
    if (hero && revivable && cursed("reanimate"_id))
        defer([this, hero = Ref<Player>(hero)] {
            if (hero)
                hero->on_reanimate(this);
        });
    bool burning = burn_stacks > 0 && burn_left > 0;
    if (hero && (is_frozen() || freeze_left > 0 || burning))
        defer([this, hero = Ref<Player>(hero), frozen = freeze_left > 0, stacks = burning ? burn_stacks : 0,
               dps = burn_dps, left = burn_left] {
            if (!hero || hero->dead)
                return;
            if (frozen)
                hero->powers->notify(&Power::on_frozen_death, this);
            if (stacks > 0)
                hero->powers->notify(&Power::on_burning_death, this, stacks, dps, left);
        });
    _clear_statuses();
    _begin_death();
    // The mark "paid" is on monsters that give no reward: they gave it before a revival, or are minions of a
    // `StageBoss`.
    if (!flag("no_reward"_id) && !has_mark("paid"_id))
        Combat::add_corpse({.pos = global_position(), .kind = kind, .level = level, .tier = _rank()});
    _finish_death();
    MonsterAffixes::on_died(this);
    _death_hazards();
}

void Monster::_death_hazards() {
    if (def.has("death_cloud"_id)) {
        Dict cloud = def.dict("death_cloud"_id);
        auto* pool = new BloodPool;
        pool->radius = cloud.num("radius"_id, 1.2) * TILE;
        pool->duration = cloud.num("time"_id, 3);
        pool->damage_ratio = cloud.num("damage"_id, 0.02);
        pool->level = level;
        pool->fire = cloud.flag("fire"_id);
        pool->shock = cloud.flag("shock"_id);
        pool->salt = cloud.flag("salt"_id);
        pool->poison = !pool->fire && !pool->shock && !pool->salt;
        pool->source = this;
        death_attacks.add(pool);
        Combat::add_ground(pool, global_position());
    }
    if (def.has("death_blast"_id)) {
        Dict burst = def.dict("death_blast"_id);
        auto* blast = new DelayedBlast;
        blast->radius = burst.num("radius"_id, 1.4) * TILE;
        blast->delay = burst.num("delay"_id, 0.7);
        blast->damage_ratio = burst.num("damage"_id, 0.1);
        blast->level = level;
        blast->source = this;
        death_attacks.add(blast);
        elem_into(blast, "death_blast"_id);
        // If a whole pack dies at once, its blasts share one list of victims.
        static std::weak_ptr<RefSet<Actor>> volley;
        bool next = take_turn("death_blast"_id, VOLLEY_MS);
        if (DelayedBlast::Struck struck = next ? nullptr : volley.lock())
            blast->once = struck;
        volley = blast->once;
        Combat::add_ground(blast, global_position());
    }
}

bool Monster::handle_instant_kill() {
    if (!is_boss() && !statue)
        kill_for_good();
    return true;
}

void Monster::_begin_death() {
    defer([this] {
        if (dead)
            layer = mask = 0;
    });
    _stop_actions();
    stun_left = fear_left = shield_hp = 0;
    _dead_t = 0;
    _revive_t = -1;
}

void Monster::_finish_death(bool with_effects) {
    if (with_effects)
        _death_fx();
    visual->hide();
    shadow->hide();
    for (Monster* other : nearby_monsters(3 * TILE))
        other->_on_ally_died(this);
    remains_left = revivable ? REMAINS_TIME : 0;
    if (revivable) {
        _decal = MonsterRemains::of(this);
        Combat::add_remains(this);
    }
}

void Monster::_death_fx() {
    if (death_look)
        FxSpell::death(this, death_look);
    Id style = def.id("death"_id, "shatter"_id);
    Vec2 dir = last_hit_dir;
    if (style == "bones"_id || style == "drown_bones"_id || style == "cinder_bones"_id)
        Sfx::play("skeleton_collapse"_id, 0, 0.1);
    if (style == "bones"_id)
        FxLib::kill(this, dir, own_tint, FxLib::BONE, FxLib::BONE_DARK, 0.45);
    else if (style == "mist"_id) {
        FxLib::kill(this, dir, {1.0, 0.55, 0.55}, FxLib::BLOOD, FxLib::BLOOD_DARK, 0.6);
        FxLib::blood_mist(center(), 22);
    } else if (style == "blood"_id)
        FxLib::kill(this, dir, own_tint, FxLib::BLOOD, FxLib::BLOOD_DARK);
    else if (style == "ember"_id)
        FxLib::kill(this, dir, own_tint, FxLib::EMBER, FxLib::EMBER_DARK);
    else if (style == "drown"_id || style == "drown_bones"_id)
        FxLib::drown_kill(this, dir, style == "drown_bones"_id);
    else if (style == "flies"_id)
        FxLib::kill(this, dir, own_tint, FxLib::FLY, FxLib::FLY_DARK, 0.8);
    else if (style == "cinder"_id)
        FxLib::cinder_kill(this, dir);
    else if (style == "cinder_bones"_id)
        FxLib::cinder_kill(this, dir, 0.45);
    else if (style == "void"_id)
        FxLib::void_kill(this, dir);
    else if (style == "ice"_id) {
        Sfx::play("ice_shard"_id, -4, 0.1);
        FxLib::kill(this, dir, own_tint, FxLib::ICE, FxLib::ICE_DARK, 0.5);
    } else
        FxLib::kill(this, dir, own_tint, FxLib::GORE, FxLib::GORE_DARK);
}

void Monster::_tick_dead(double delta) {
    if (_revive_t >= 0) {
        _revive_t -= delta;
        if (_revive_t < 0) {
            dead = false;
            death_look = {};  // the look of this death doesn't apply to the next one
            life = max_life;
            hide_away(false);
            _land();
            _reset_pose();
            anim->flash(0.15, {1.0, 0.95, 0.8});
            go("idle"_id);
            _setup();
        }
        return;
    }
    _dead_t += delta;
    remains_left -= delta;
    if (remains_left <= 0 && death_attacks.empty()) {
        if (_decal)
            _decal->queue_free();
        queue_free();
    }
}

bool Monster::can_revive() const { return dead && remains_left > 0 && _revive_t < 0 && _dead_t <= REVIVE_WINDOW; }

void Monster::revive() {
    if (!can_revive())
        return;
    if (_decal)
        _decal->queue_free();
    remains_left = 0;
    FxShards::assemble(this, REVIVE_TIME);
    _revive_t = REVIVE_TIME;
}

bool Monster::has_corpse() const { return dead && remains_left > 0 && _revive_t < 0 && _decal; }

void Monster::consume_corpse() {
    if (_decal)
        _decal->queue_free();
    remains_left = 0;
    queue_free();
}
