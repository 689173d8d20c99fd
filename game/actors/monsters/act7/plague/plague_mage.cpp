#include "game/actors/monsters/act7/plague/plague_mage.h"

#include "game/actors/monsters/act7/plague/corpse_blast.h"
#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/actors/monsters/act7/plague/plague_zombie.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/plague_mark.h"
#include "game/combat/soul_orb.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/looks/plague_colors.h"
#include "game/fx/on_ground/ground_dial.h"
#include "game/ground/light_source.h"

using chance::from;
using namespace plague_colors;

static constexpr Color UNHARMED{0.82, 1.1, 0.78};
static constexpr Vec2 KEY{-35, -93}, KEY_RAISED{-33, -101}, CENSER{30, -26};  // px from his feet

// --- his body

void PlagueMage::_setup() {
    anim->poses["cast"_id] = Texture::load("assets/placeholder/monsters/act7/plague_mage_cast.png");
    _light = DemonFx::glow(this, 16, 0.45, 0.12, _key(), GREEN);
    _shell = DemonFx::glow(this, 60, 0.4, 0.1, {0, -52}, GREEN);
    _shell->hide();
    LightSource::attach(this, GREEN, 110, 0.6, 0.06, {0, -60});
}

Vec2 PlagueMage::_key() const { return (anim->pose_name ? KEY_RAISED : KEY) * Vec2(facing, 1); }

void PlagueMage::_go_in_cast_pose(Id state) {
    go(state);
    anim->pose("cast"_id);
}

void PlagueMage::_set_ward(bool on) {
    invulnerable = on;
    _shell->set_visible(on);
    anim->tint = on ? UNHARMED : own_tint;
}

void PlagueMage::_after_move(double delta) {
    _light->set_visible(!hidden);
    _light->set_position(_key() + visual->position());
    if (hidden)
        return;
    _add_cloud(delta);
    if (due(_smoke, delta, casting ? 0.1 : 0.22) && on_screen())
        for (int i = FxAtmos::n(2); i > 0; i--)
            FxAtmos::make(global_position(), false)
                .add(FxAtmos::PUFF, CENSER * Vec2(facing, 0) + Vec2(from(-3, 3), 2), {from(-5, 5), 0}, from(0.8, 1.4),
                     2, 6, FxAtmos::HAZE["toxic"_id], 0, -CENSER.y, from(12, 26));
}

// --- between his skills he keeps away and throws poison

Vec2 PlagueMage::_close_in(double, Actor* target) { return _fight_at_distance(target, "poison"_id); }

// --- his skills

void PlagueMage::_begin(Id skill) {
    _beat = 0;
    _souls_sent = 0;
    anim->pose("cast"_id);
    anim->flash(0.2, GREEN_HI);
    Sfx::play("chant"_id);
    skill == "spread"_id ? _open_burst() : _set_ward(true);
}

Vec2 PlagueMage::_cast(double delta, Actor* target) {
    if (target)
        face(target->global_position());
    if (state == "warn"_id) {
        anim->jitter(1, 0.05);
        if (due(_beat, delta, 0.05) && on_screen())
            FxBoss::gather(global_position() + (casting == "souls"_id ? _key() : Vec2(0, -50)),
                           FxAtmos::MOTE["toxic"_id]);
    }
    if (casting == "horde"_id)
        _horde(delta);
    else if (casting == "spread"_id)
        _spread();
    else
        _souls();
    return {};
}

void PlagueMage::_clean_up() {
    _set_ward(false);
    _light->strength = 0.45;
    _light->radius = 16;
    if (_dial)
        _dial->queue_free();
    for (const Ref<PlagueZombie>& zombie : _risen)
        if (zombie)
            zombie->dispel();
    _risen.clear();
    _withering.clear();
    for (const Ref<SoulOrb>& orb : _orbs)
        if (orb)
            orb->cancel();
    _orbs.clear();
    _close_burst();
}

// --- the dead whom he raises

void PlagueMage::_horde(double delta) {
    constexpr double AFTER = 0.9;  // s from the moment at which he raises no more dead to the end of the skill
    double time = prm("horde_time"_id);
    if (state == "warn"_id && state_t >= prm("horde_warn"_id)) {
        _dial = add_child(new GroundDial(46, GREEN, GREEN_HI), 0);
        Sfx::play("zombie_groan"_id);
        GameFeel::shake(0.4);
        _beat = 0;
        _go_in_cast_pose("channel"_id);
    } else if (state == "channel"_id) {
        _dial->share = state_t / time;
        if (due(_beat, delta, prm("horde_every"_id)))
            _raise();
        if (state_t >= time)
            _end_horde();
    } else if (state == "horde_end"_id) {
        for (const Withering& one : _withering)
            if (one.who && state_t >= one.at)
                one.who->wither();
        if (state_t >= AFTER)
            end_cast();
    }
}

void PlagueMage::_raise() {
    constexpr double FROM_HIM = 2 * TILE, FROM_HERO = 1.5 * TILE;
    std::erase_if(_risen, [](const Ref<PlagueZombie>& zombie) { return !zombie || zombie->dead; });
    if (_risen.size() >= size_t(prm("horde_cap"_id)))
        return;
    Player* hero = _player();
    Vec2 middle = hero ? hero->global_position() : global_position(), at;
    for (int i = 0; i < 10; i++) {
        at = middle + chance::direction() * from(2.5 * TILE, 5 * TILE);
        at = Combat::nearest_walkable(at);
        if (at.distance_to(global_position()) > FROM_HIM && at.distance_to(middle) > FROM_HERO)
            break;
    }
    auto* zombie = static_cast<PlagueZombie*>(_add_minion("plague_zombie"_id, at));
    if (!zombie)
        return;
    zombie->mage = this;
    _risen.push_back(zombie);
    if (!on_screen(at))
        return;
    FxLib::glow(at, 16, GREEN, true);
    FxAtmos::mist(at, 12, 2, FxAtmos::HAZE["toxic"_id]);
}

void PlagueMage::_end_horde() {
    go("horde_end"_id);
    if (_dial)
        _dial->queue_free();
    for (const Ref<PlagueZombie>& zombie : _risen)
        if (zombie && !zombie->dead)
            _withering.push_back({zombie, from(0, 0.5)});
    anim->flash(0.2, GREEN_HI);
    FxArt::ring(global_position(), "toxic"_id, 3 * TILE);
    Sfx::play("plague_mage_laugh"_id);
    Sfx::play("curse"_id);
    GameFeel::shake(0.4);
}

void PlagueMage::note_blast(CorpseBlast* blast) {
    std::erase_if(_blasts, [](const Ref<CorpseBlast>& old) { return !old; });
    _blasts.push_back(blast);
}

// --- souls that come back

void PlagueMage::_souls() {
    constexpr double AFTER = 0.6;  // s from the end of the last soul to the end of the skill
    double warn = prm("souls_warn"_id);
    int count = int(prm("soul_count"_id));
    if (state == "warn"_id) {
        double near = std::min(state_t / warn, 1.0);
        _light->strength = lerp(0.45, 0.95, near);
        _light->radius = lerp(16, 26, near);
        anim->pose_stretch = near < 1 ? std::round(3 * near) : 0;
        if (near < 1)
            return;
        Sfx::play("soul_orb_launch"_id);
        _go_in_cast_pose("launch"_id);
    } else if (state == "launch"_id) {
        while (_souls_sent < count && state_t >= _souls_sent * prm("soul_gap"_id))
            _launch(_souls_sent++);
        if (_souls_sent == count)
            _go_in_cast_pose("souls"_id);
    } else if (state == "souls"_id) {
        if (std::ranges::none_of(_orbs, [](const Ref<SoulOrb>& orb) { return orb && !orb->is_freeing(); }))
            go("souls_end"_id);
    } else if (state_t >= AFTER) {
        end_cast();
    }
}

void PlagueMage::_launch(int i) {
    constexpr double FAN = 0.7;  // angle between two souls, rad
    Player* hero = _player();
    Vec2 toward = hero ? global_position().direction_to(hero->global_position()) : Vec2(facing, 0);
    auto* orb = new SoulOrb;
    orb->dir = toward.rotated((i - (prm("soul_count"_id) - 1) / 2) * FAN);
    orb->speed = tiles("soul_speed"_id);
    orb->turn = prm("soul_turn"_id);
    orb->life = prm("soul_life"_id);
    orb->target = hero;
    orb->home = this;
    orb->arm_r = radius + 2 * TILE;
    orb->lift = std::max(-_key().y - SoulOrb::HEIGHT, 0.0);
    orb->on_hit_target = [me = Ref<PlagueMage>(this)](Actor* struck, Vec2) {
        if (me && !me->dead)
            me->hit_share(struck, me->prm("soul_hit"_id), "plague_souls"_id);
    };
    orb->on_hit_home = [me = Ref<PlagueMage>(this)](Actor*, Vec2 at) {
        if (me && !me->dead)
            me->_hit_by_soul(at);
    };
    _orbs.push_back(Combat::add_air(orb, global_position() + Vec2(_key().x, 2)));
    anim->kick(-3, 2);
    anim->flash(0.1, GREEN_HI);
    Sfx::play("bone_bolt"_id);
}

// A soul that comes back to him costs him a share of his life, even while his ward protects him.
void PlagueMage::_hit_by_soul(Vec2 at) {
    double amount = max_life * prm("soul_self"_id);
    life -= amount;
    Combat::damage_number(global_position() - Vec2(0, body_height + 2), amount, true, NUMBER);
    anim->flash(0.2, GREEN_HI);
    anim->jitter(3, 0.3);
    anim->kick(at.x < global_position().x ? 6 : -6, -3);
    GameFeel::shake(0.5);
    damaged.emit(amount);
    if (life <= 0) {
        life = 0;
        die();
    }
}

// --- entrance and death

void PlagueMage::_omen(double seconds) {
    Sfx::play("bubble"_id);
    _glow_up(GREEN, 50, seconds);
    FxAtmos::mist(global_position(), 40, 8, FxAtmos::HAZE["toxic"_id], seconds, 3);
    _repeat(seconds, 0.1, [this](double share) {
        GameFeel::shake(lerp(0.02, 0.1, share));
        FxAtmos::motes(global_position(), 30, 3, "toxic"_id, 0.1, 40);
        if (int(share * 20) % 4 == 0)
            Sfx::play("bubble"_id, -8);
    });
}

// He rises out of the ground.
void PlagueMage::_entrance() {
    constexpr double RISES = 0.9, STANDS = 0.6;  // s that he takes to rise; s for which he then keeps his pose
    double sunk = body_height - 4;
    anim->pose("cast"_id, RISES + STANDS);
    Sfx::play("zombie_rise"_id);
    FxArt::bits(global_position(), "toxic"_id, "spark"_id, 16, {40, 120}, {0.3, 0.6}, 80);
    tween("come"_id)
        .to(
            RISES, [this, sunk](double t) { anim->pose_stretch = -std::round(sunk * (1 - t)); }, Ease::OUT_QUAD)
        .call([this] {
            if (dead)
                return;
            anim->flash(0.2, GREEN_HI);
            FxArt::ring(global_position(), "toxic"_id, 2.8 * TILE);
            FxLib::glow(center(), 2.5 * TILE, GREEN);
            Sfx::play("plague_mage_laugh"_id);
            GameFeel::shake(0.5);
        });
}

void PlagueMage::_death_show() {
    constexpr double WAITS = 0.6, SINKS = 1.4;  // s until he sinks into the ground; s that he takes to sink
    for (const Ref<CorpseBlast>& blast : _blasts)
        if (blast)
            blast->cancel();
    for (PlagueCloud* cloud : _clouds())
        cloud->dismiss();
    PlagueMark::clear(Combat::player);
    Sfx::play("plague_mage_death"_id);
    GameFeel::shake(0.6);
    GameFeel::flash(GREEN_HI, 0.3);
    FxLib::glow(global_position() + _key(), 40, GREEN);
    FxArt::ring(global_position(), "toxic"_id, 3 * TILE);
    stop_tween("come"_id);
    anim->pose_stretch = 0;
    tween("end"_id)
        .to(WAITS, [this](double t) { _light->strength = 0.45 * (1 - t); })
        .call([this] {
            FxArt::corpse_burst(global_position(), 2 * TILE);
            FxAtmos::smoke(global_position(), 1.5 * TILE, 16, 1, FxAtmos::HAZE["toxic"_id]);
        })
        .to(SINKS,
            [this](double t) {
                anim->pose_stretch = -std::round((body_height - 4) * t);
                body->modulate.a = shadow->modulate.a = float(1 - t * t);
            })
        .call([this] {
            visual->hide();
            shadow->hide();
            _lights_out(0.3);
        });
}
