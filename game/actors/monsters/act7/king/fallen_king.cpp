#include "game/actors/monsters/act7/king/fallen_king.h"

#include "engine/values/text.h"
#include "game/actors/monsters/act7/king/bone_lee.h"
#include "game/actors/monsters/act7/king/king_ward.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/bone_storm.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/ground/light_source.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/boss_stage.h"

using chance::from;

static constexpr Color SOUL = BoneStorm::SOUL, SOUL_HI = BoneStorm::SOUL_HI, WARDED{0.86, 0.94, 1.12};
static constexpr ColorRamp SOULS{SOUL_HI, SOUL, BoneStorm::SOUL_DARK};
static constexpr Vec2 EYES{1, -82}, CHEST{0, -56};  // px from his feet
// s that he flinches when spikes hit him; s in which the last hit throws him off the spikes.
static constexpr double FLINCHES = 0.6, THROWN = 0.25;
// s at the end of the omen: first his bones come together, then he stands still.
static constexpr double ASSEMBLES = 1, STANDS = 0.5;

void FallenKing::_setup() {
    swing_half = 1;
    invulnerable_color = SOUL_HI;
    anim->feet_scale = 0.5;  // small steps in heavy armour
    anim->poses["cast"_id] = Texture::load("assets/placeholder/monsters/act7/fallen_king_cast.png");
    _eyes = DemonFx::glow(this, 10, 0.5, 0.15, EYES, SOUL);
    _chest = DemonFx::glow(this, 8, 0.4, 0.2, CHEST, SOUL);
    LightSource::attach(this, {0.55, 0.75, 1}, 100, 0.5, 0.06, {0, -60});
    if (BonePalace::current)
        BonePalace::current->sprung.connect(this, [this](Rect plate) { _on_spikes(plate); });
}

void FallenKing::_go_in_cast_pose(Id state) {
    go(state);
    anim->pose("cast"_id);
}

void FallenKing::_after_move(double delta) {
    for (auto [glow, at] : {std::pair(_eyes, EYES), {_chest, CHEST}}) {
        glow->set_visible(!hidden);
        glow->set_position(at * Vec2(facing, 1) + visual->position());
    }
    if (_scattered)
        return _reassemble(delta);
    // With his ward the king passes through the hero and his allies. Otherwise he could trap a hero who lures him onto
    // a spiked plate, or a crowd could keep him off it.
    layer = invulnerable || hidden ? 0 : LAYER_ENEMY;
    if (!hidden)
        mask = casting == "undying"_id ? LAYER_WORLD : LAYER_WORLD | LAYER_PLAYER;
}

Vec2 FallenKing::_close_in(double delta, Actor* target) {
    Vec2 way = StageBoss::_close_in(delta, target);
    if (state == "blow"_id)
        anim->pose("cast"_id);
    return way;
}

// --- skills

void FallenKing::cast(Id skill) {
    mark_used(skill);
    StageBoss::cast(skill == "undying"_id && !BonePalace::current ? "storm"_id : skill);
}

void FallenKing::_begin(Id skill) {
    _beat = 0;
    if (skill == "storm"_id)
        return _open_storm();
    cracks = 0;
    _set_ward(true);
    anim->flash(0.25, SOUL_HI);
    Sfx::play("fallen_king_roar"_id);
}

Vec2 FallenKing::_cast(double delta, Actor*) {
    if (state == "warn"_id) {
        anim->jitter(1, 0.05);
        anim->pose_stretch = 2;
        if (due(_beat, delta, 0.05) && on_screen())
            FxBoss::gather(global_position() - Vec2(0, 56), SOULS);
    }
    if (casting == "storm"_id) {
        _storm();
        return {};
    }
    if (state == "warn"_id) {
        if (state_t < prm("ward_warn"_id))
            return {};
        anim->pose_stretch = 0;
        FxArt::ring(global_position(), "cold"_id, 3 * TILE);
        GameFeel::shake(0.5);
        Sfx::play("spike_click"_id);
        go("hunt"_id);
    } else if (state == "hunt"_id) {
        // He follows only the hero, so that allies can't keep him off the plates.
        Player* hero = _player();
        return hero ? _hunt(hero) : Vec2();
    } else if (state == "slash"_id) {
        anim->pose_lean = -3;
        if (state_t >= prm("ward_windup"_id))
            _ward_cut();
    } else if (state == "ward_rest"_id) {
        return _lunge();
    } else if (state == "flinch"_id) {
        anim->pose_lean = -2;
        if (state_t >= FLINCHES)
            go("hunt"_id);
    } else if (state == "broken"_id) {
        anim->pose_lean = anim->pose_stretch = -2;
        if (std::fmod(state_t, 0.4) < 0.04)
            anim->jitter(1, 0.05);
        if (state_t >= prm("ward_stun"_id))
            end_cast();
        return _lunge_velocity(THROWN - state_t);
    }
    return {};
}

void FallenKing::_clean_up() {
    _set_ward(false);
    if (_bones) {
        _bones->swirl = NOWHERE;
        _bones->close();  // bones in the air fly on
    }
    _bones = nullptr;
}

// --- his ward

void FallenKing::_set_ward(bool on) {
    invulnerable = on;
    anim->tint = on ? WARDED : own_tint;
    if (on && !_ward)
        _ward = add_child(new KingWard(int(prm("ward_cracks"_id, 3))));
    else if (!on && _ward)
        _ward->queue_free();
}

Vec2 FallenKing::_hunt(Actor* target) {
    anim->pose_lean = 0;
    double reach = tiles("ward_reach"_id), windup = prm("ward_windup"_id);
    if (!in_reach(target, reach))
        return chase(target, tiles("ward_speed"_id) / std::max(move_speed, 1.0));
    _lunge_to = target->global_position();
    face(_lunge_to);
    _aim = _lunge_to == global_position() ? Vec2(facing, 0) : global_position().direction_to(_lunge_to);
    telegraph_cone(_aim, reach + radius, swing_half, windup);
    Sfx::play("blow_raise"_id);
    anim->kick(-3);
    _go_in_cast_pose("slash"_id);
    return {};
}

void FallenKing::_ward_cut() {
    double r = tiles("ward_reach"_id) + radius;
    go("ward_rest"_id);
    anim->pose_lean = 0;
    anim->kick(8, -2);
    Sfx::play("swing_heavy"_id);
    FxLib::enemy_cleave(global_position(), _aim, r, swing_half);
    for (Actor* victim : friends_in(global_position(), r))
        if (std::fabs(_aim.angle_to(victim->global_position() - global_position())) > swing_half + cone_margin(r))
            continue;
        else if (victim == Combat::player.get())
            hit_share(victim, prm("ward_life"_id), "king_sword"_id);
        else
            hit_player(victim, prm("damage"_id), swing_knock, _aim);
}

// After each cut the king moves towards the point where the hero stood when the warning began, but stops when he
// touches the hero. Then he rests.
Vec2 FallenKing::_lunge() {
    double left = prm("ward_lunge"_id) - state_t;
    if (state_t >= prm("ward_recover"_id))
        go("hunt"_id);
    const Player* hero = _player();
    return hero && in_reach(hero, 0) ? Vec2() : _lunge_velocity(left);
}

Vec2 FallenKing::_lunge_velocity(double left) const {
    Vec2 way = _lunge_to - global_position();
    return left > 0 && way.length() > 2 ? way / std::max(left, 1.0 / 60) : Vec2();
}

void FallenKing::_on_spikes(Rect plate) {
    if (dead)
        return;
    for (Actor* victim : Combat::friends())
        if (victim != Combat::player && plate.grow(victim->radius / 2).has(victim->global_position()))
            hit_player(victim, prm("spike_damage"_id), 12, {0, -1});
    if (casting != "undying"_id || state == "warn"_id || state == "broken"_id ||
        !plate.grow(0.6 * radius).has(global_position()))
        return;
    _crack();
    // Moves him off the spikes, so that players can attack him without stepping on them.
    if (state == "broken"_id)
        _lunge_to = Combat::nearest_walkable(plate.center() + plate.center().direction_to(home) * (1.4 * plate.size.x));
}

void FallenKing::_crack() {
    int need = int(prm("ward_cracks"_id, 3));
    cracks++;
    if (_ward)
        _ward->cracks = cracks;
    clear_telegraphs();
    anim->flash(0.25, SOUL_HI);
    anim->jitter(4, 0.4);
    anim->kick(0, 6);
    Combat::damage_text(global_position() - Vec2(0, body_height + 12), text::format("%d/%d", {cracks, need}), SOUL_HI);
    FxArt::bits(center(), "cold"_id, "spark"_id, 14, {60, 160}, {0.2, 0.4});
    FxLib::glow(center(), 40, SOUL);
    GameFeel::shake(0.5);
    CrashTrail::note(text::format("%s被地刺扎 %d", {title(), cracks}));
    if (cracks < need) {
        Sfx::play("ward_crack"_id);
        return go("flinch"_id);
    }
    _set_ward(false);
    Sfx::play("ward_shatter"_id);
    FxArt::ring(global_position() - Vec2(0, 20), "cold"_id, 2.6 * TILE);
    FxArt::bits(center(), "cold"_id, "spark"_id, 30, {80, 220}, {0.3, 0.6});
    FxLib::glow(center(), 70, SOUL);
    GameFeel::flash({0.75, 0.88, 1}, 0.25);
    GameFeel::shake(0.8);
    go("broken"_id);
}

// --- bone storm

void FallenKing::_open_storm() {
    anim->pose("cast"_id);
    Sfx::play("bone_rattle"_id);
    _waves = 0;
    _phase = chance::angle();
    _bones = new BoneStorm;
    if (BossStage* stage = BossStage::here())
        _bones->bounds = stage->playable.grow(10);
    _bones->swirl = global_position();
    _bones->on_hit = [me = Ref<FallenKing>(this)](Actor* struck) {
        if (!me)
            return;
        Sfx::play("bone_hit"_id, -2);
        if (struck == Combat::player.get())
            me->hit_share(struck, me->prm("storm_life"_id), "bone_storm"_id);
        else
            me->hit_player(struck, me->prm("storm_damage"_id), 10);
    };
    Combat::add_air(_bones.get(), {});
    Combat::add_ground(new BoneLee(_bones), global_position());
}

void FallenKing::_storm() {
    if (state == "warn"_id) {
        double warn = prm("storm_warn"_id);
        if (_bones)
            _bones->gathered = std::min(state_t / warn, 1.0);
        if (state_t >= warn)
            _go_in_cast_pose("waves"_id);
    } else if (state == "waves"_id) {
        int count = int(prm("storm_waves"_id));
        while (_waves < count && state_t >= _waves * prm("storm_gap"_id))
            _throw_wave();
        if (_waves < count)
            return;
        anim->pose_stretch = 0;
        if (_bones)
            _bones->close();
        go("storm_end"_id);
    } else if (state_t >= prm("storm_recover"_id)) {
        end_cast();
    }
}

// The bones of each wave fly where the previous wave had gaps.
void FallenKing::_throw_wave() {
    int count = int(prm("storm_count"_id));
    Vec2 here = global_position();
    if (_bones) {
        _bones->wave(here, count, tiles("storm_speed"_id), _phase + _waves * PI / count);
        if (_waves + 1 == int(prm("storm_waves"_id)))
            _bones->swirl = NOWHERE;
    }
    _waves++;
    anim->kick(0, 4);
    anim->flash(0.12, SOUL_HI);
    FxArt::ring(here, "bone"_id, 2 * TILE);
    FxLib::dust_ring(here, 14, 20, 90);
    GameFeel::shake(0.45);
    Sfx::play("bone_storm"_id);
}

// --- entrance

void FallenKing::_omen(double seconds) {
    if (BonePalace::current)
        BonePalace::current->arm(true);
    Sfx::play("bone_rattle"_id, -2);
    double apart = seconds - ASSEMBLES - STANDS;
    _glow_up(SOUL, 50, apart);
    FxAtmos::mist(global_position(), 40, 8, FxAtmos::FROST, 0.6 * seconds, seconds + 1.5);
    _repeat(apart, 0.15, [this](double share) {
        GameFeel::shake(lerp(0.02, 0.1, share));
        FxArt::chunks(global_position() + on_ground(chance::angle()) * from(6, 40), "bone"_id, 1 + int(2 * share),
                      {10, 30}, {40, 70 + 60 * share}, {0.3, 0.5});
        if (int(share * 20) % 3 == 0)
            Sfx::play("bone_clatter"_id, lerp(-10, -4, share));
    });
    tween("come"_id)
        .wait(apart)
        .call([this] {
            FxShards::assemble(this, ASSEMBLES, own_tint);
            Sfx::play("bones_reform"_id);
        })
        .wait(ASSEMBLES)
        .call([this] { _end_omen(); });
}

void FallenKing::_end_omen() {
    visual->show();
    Sfx::play("fallen_king_roar"_id);
    anim->flash(0.3, SOUL_HI);
    anim->kick(0, 6);
    anim->pose("cast"_id, 0.8);
    FxArt::ring(global_position(), "cold"_id, 2.8 * TILE);
    FxLib::glow(center(), 2 * TILE, SOUL);
    GameFeel::shake(0.5);
}
