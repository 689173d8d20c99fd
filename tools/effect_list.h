#pragma once
#include "game/actors/monsters/act7/brood/rot_pool.h"
#include "game/actors/monsters/act7/eye/eye_shield.h"
#include "game/actors/monsters/act7/fire/demon_bolts.h"
#include "game/actors/monsters/act7/fire/demon_fireball.h"
#include "game/actors/monsters/act7/fire/giant_fireball.h"
#include "game/actors/monsters/act7/fire/spark_orb.h"
#include "game/actors/monsters/act7/ice/frost_wave.h"
#include "game/actors/monsters/act7/king/king_ward.h"
#include "game/actors/monsters/act7/plague/corpse_blast.h"
#include "game/actors/monsters/act7/plague/plague_aura.h"
#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/actors/monsters/act7/shadow/shadow_puddle.h"
#include "game/actors/monsters/act7/warlock/warlock_beam.h"
#include "game/actors/monsters/act7/water/calm_ripples.h"
#include "game/actors/monsters/act7/water/water_blob.h"
#include "game/actors/monsters/act7/water/water_puddle.h"
#include "game/actors/monsters/act7/water/water_ripples.h"
#include "game/actors/monsters/act7/water/water_rush.h"
#include "game/actors/monsters/act7/water/water_shell.h"
#include "game/combat/bell_wave.h"
#include "game/combat/blood_pool.h"
#include "game/combat/bone_storm.h"
#include "game/combat/burning_ground.h"
#include "game/combat/combat.h"
#include "game/combat/delayed_blast.h"
#include "game/combat/fire_stripes.h"
#include "game/combat/ice_spire.h"
#include "game/combat/projectile.h"
#include "game/combat/soul_orb.h"
#include "game/combat/water_jet.h"
#include "game/combat/water_wave.h"
#include "game/combat/whisper_wave.h"
#include "game/fx/flying/fx_bits.h"
#include "game/fx/flying/fx_lob.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_flame.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/in_air/fx_ripple.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/links/fx_beam.h"
#include "game/fx/links/fx_bolt.h"
#include "game/fx/links/fx_chain_axe.h"
#include "game/fx/links/fx_cord.h"
#include "game/fx/links/fx_ray.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/looks/eye_colors.h"
#include "game/fx/looks/shadow_fx.h"
#include "game/fx/looks/water_fx.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/fx/on_body/fx_number.h"
#include "game/fx/on_body/fx_whirl.h"
#include "game/fx/on_ground/fx_blaze.h"
#include "game/fx/on_ground/fx_drip.h"
#include "game/fx/on_ground/fx_mark.h"
#include "game/fx/on_ground/fx_splat.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/fx/on_ground/fx_tentacle.h"
#include "game/fx/strips/fx_scatter.h"
#include "game/fx/strips/fx_sheet.h"
#include "game/ground/light_source.h"

#include <functional>

// Where an effect is tried out: the hero on the left, a monster on the right, and a position on the
// ground between them.
struct EffectStage {
    Actor* hero;
    Actor* target;
    Vec2 at;
    Vec2 dir{1, 0};
};

struct EffectRecipe {
    const char* family;
    const char* name;
    std::function<void(const EffectStage&)> play;
    double seconds = 0.65;  // time after which it is drawn for the last time
};

// A projectile from the hero past the monster, which ends at the edge of the image.
inline void shoot(const EffectStage& s, Projectile::Kind kind, bool friendly) {
    auto* shot = new Projectile;
    shot->kind = kind;
    shot->friendly = shot->big = friendly;
    shot->dir = s.dir;
    shot->range_px = 120;
    Combat::add_air(shot, s.hero->global_position() + Vec2(8, 16));
}

// Every effect of the game, sorted by family. Tools and tests use the list to draw all effects, to
// time them, and to check that they end. Add new effects here.
inline const std::vector<EffectRecipe>& effect_list() {
#define SHOW(family, name, ...)                                                                                        \
    {                                                                                                                  \
        family, name, [](const EffectStage& s) { __VA_ARGS__; }                                                        \
    }
    static const std::vector<EffectRecipe> all = {
        SHOW("hits", "hit fire", FxArt::hit(s.target, "fire", s.dir)),
        SHOW("hits", "hit cold heavy", FxArt::hit(s.target, "cold", s.dir, true)),
        SHOW("hits", "hit magic heavy", FxArt::hit(s.target, "magic", s.dir, true)),
        SHOW("hits", "hit_small fire", FxArt::hit_small(s.target->center(), s.target->global_position(), "fire", s.dir)),
        SHOW("hits", "spark_hit light", FxArt::spark_hit(s.target->center(), "light", s.dir)),
        SHOW("hits", "melee_hit", FxArt::melee_hit(s.target, s.dir)),
        SHOW("hits", "melee_hit heavy", FxArt::melee_hit(s.target, s.dir, true)),
        SHOW("hits", "melee_hit rage", FxArt::melee_hit(s.target, s.dir, true, "rage")),
        SHOW("hits", "crit", FxArt::crit(s.target, s.dir); FxNumber::show(s.target->center(), "1284", true, {1, 0.8, 0.3})),
        SHOW("hits", "numbers", FxNumber::show(s.at, "57", false, WHITE); FxNumber::show(s.at - Vec2(24, 30), "闪避", false, {0.7, 0.9, 1})),
        SHOW("hits", "hit_spark", FxLib::hit_spark(s.target->center(), s.dir)),
        SHOW("hits", "impact", FxLib::impact(s.target->center(), s.dir, s.target->global_position())),
        SHOW("hits", "stun_hit", FxLib::stun_hit(s.target->center(), s.dir)),
        SHOW("hits", "bump", FxArt::bump(s.target->center(), s.target->global_position(), s.dir)),

        SHOW("melee", "slash", FxArt::slash(s.hero->center(), s.dir)),
        SHOW("melee", "slash big rage", FxArt::slash(s.hero->center(), s.dir, true, "rage")),
        SHOW("melee", "slash left", FxArt::slash(s.hero->center(), {-1, 0}, false, "phys", false)),
        SHOW("melee", "bash_charge", FxArt::bash_charge(s.hero, s.dir)),
        SHOW("melee", "bash_wave", FxArt::bash_wave(s.hero->center(), s.dir)),
        SHOW("melee", "bash_impact", FxArt::bash_impact(s.target, s.dir, true)),
        SHOW("melee", "execute_mark", FxArt::execute_mark(s.hero, s.target)),
        SHOW("melee", "execute", FxArt::execute(s.target, s.dir, true)),
        SHOW("melee", "takeoff", FxArt::takeoff(s.hero->global_position())),
        SHOW("melee", "ground_smash", FxArt::ground_smash(s.at, 56)),
        SHOW("melee", "ground_smash inward", FxArt::ground_smash(s.at, 56, true, true)),
        SHOW("melee", "fury_cleave", FxArt::fury_cleave(s.hero->global_position(), s.dir, 60, 0.8, 1)),
        SHOW("melee", "whirl", FxArt::whirl(s.hero)->delay = 0; FxArt::gust(s.hero, 46)),
        SHOW("melee", "afterimage", FxAfterimage::snapshot(s.hero)->set_position(s.hero->position() + Vec2(14, 0))),
        SHOW("melee", "chain lash", FxChainAxe::lash(s.hero, s.target, 0.5)),

        SHOW("cries", "shout phys", FxArt::shout(s.hero, "phys", 80, 2)),
        SHOW("cries", "shout rage", FxArt::shout(s.hero, "rage", 80)),
        SHOW("cries", "armor_break", FxArt::armor_break(s.target)),
        SHOW("cries", "fear_mark", FxArt::fear_mark(s.target)),
        SHOW("cries", "taunt_mark", FxArt::taunt_mark(s.target)),
        SHOW("cries", "unyield", FxArt::unyield(s.hero)),
        SHOW("cries", "potion", FxArt::potion(s.hero)),
        SHOW("cries", "level_up", FxArt::level_up(s.hero)),
        SHOW("cries", "proc gold", FxArt::proc(s.hero, "gold", true)),
        SHOW("cries", "proc poison", FxArt::proc(s.hero, "poison")),
        SHOW("cries", "scavenge_call", FxArt::scavenge_call(s.hero, 70)),
        SHOW("cries", "scavenge_corpse", FxArt::scavenge_corpse(s.at, true)),

        SHOW("blasts", "explode fire 0", FxArt::explode(s.at, 32, "fire", 0)),
        SHOW("blasts", "explode fire 2", FxArt::explode(s.at, 56, "fire", 2)),
        SHOW("blasts", "explode cold", FxArt::explode(s.at, 48, "cold", 2)),
        SHOW("blasts", "explode light", FxArt::explode(s.at, 48, "light", 2)),
        SHOW("blasts", "explode magic", FxArt::explode(s.at, 48, "magic", 1)),
        SHOW("blasts", "explode poison", FxArt::explode(s.at, 48, "poison", 1)),
        SHOW("blasts", "explode blood", FxArt::explode(s.at, 48, "blood", 1)),
        SHOW("blasts", "explode bone", FxArt::explode(s.at, 48, "bone", 2)),
        SHOW("blasts", "explode spirit", FxArt::explode(s.at, 48, "spirit", 1)),
        SHOW("blasts", "meteor_impact", FxArt::meteor_impact(s.at, 56)),
        SHOW("blasts", "corpse_burst", FxArt::corpse_burst(s.at, 56)),
        SHOW("blasts", "static_field", FxArt::static_field(s.at, 60)),

        SHOW("spells", "nova", FxArt::nova(s.at, 64)),
        SHOW("spells", "pillars", FxArt::pillars(s.target->global_position(), 30, 0.8)),
        SHOW("spells", "shatter", FxArt::shatter(s.target->center(), s.target->global_position())),
        SHOW("spells", "blink", FxArt::blink(s.hero->global_position())),
        SHOW("spells", "blink back", FxArt::blink(s.hero->global_position(), true)),
        SHOW("spells", "cast fire", FxArt::cast(s.hero, "fire", true)),
        SHOW("spells", "cast cold", FxArt::cast(s.hero, "cold")),
        SHOW("spells", "flame_jet", FxArt::flame_jet(s.hero->center(), s.dir, 90, 0.4)),
        SHOW("spells", "flame cone", auto* f = new FxFlame; Combat::add_air(f, s.hero->center())),
        SHOW("spells", "sigil magic", FxArt::sigil(s.at, "magic", 48)),
        SHOW("spells", "raise", FxArt::raise(s.at)),
        SHOW("spells", "golem_rise", FxArt::golem_rise(s.at)),
        SHOW("spells", "wisp", FxArt::wisp(s.target->center(), s.hero)),
        SHOW("spells", "bolt", FxBolt::link(s.hero, {0, -14}, s.target, 0.3)),
        SHOW("spells", "bolt blood", FxBolt::link(s.hero, {0, -14}, s.target, 0.3, "blood")),
        SHOW("spells", "beam", FxBeam::link(s.hero, {0, -14}, FxLinkEnd(s.target, {0, -14}), 0.5, {0.9, 0.2, 0.2}, {1, 0.75, 0.7})),

        SHOW("deaths", "death fire", FxArt::death(s.target, "fire"); FxLib::kill(s.target, s.dir, WHITE, FxLib::EMBER, FxLib::EMBER_DARK)),
        SHOW("deaths", "death cold", FxArt::death(s.target, "cold"); FxLib::kill(s.target, s.dir, WHITE, FxLib::ICE, FxLib::ICE_DARK, 0.5)),
        SHOW("deaths", "death light", FxArt::death(s.target, "light"); FxLib::kill(s.target, s.dir, WHITE, FxLib::GORE, FxLib::GORE_DARK)),
        SHOW("deaths", "death spirit", FxArt::death(s.target, "spirit")),
        SHOW("deaths", "kill gore", FxLib::kill(s.target, s.dir, WHITE, FxLib::GORE, FxLib::GORE_DARK)),
        SHOW("deaths", "kill bones", FxLib::kill(s.target, s.dir, WHITE, FxLib::BONE, FxLib::BONE_DARK, 0.45)),
        SHOW("deaths", "drown_kill", FxLib::drown_kill(s.target, s.dir)),
        SHOW("deaths", "cinder_kill", FxLib::cinder_kill(s.target, s.dir)),
        SHOW("deaths", "void_kill", FxLib::void_kill(s.target, s.dir)),
        SHOW("deaths", "collapse", FxArt::collapse(s.target, s.dir)),
        SHOW("deaths", "assemble", FxShards::assemble(s.target, 0.7)),
        SHOW("deaths", "blood_mist", FxLib::blood_mist(s.target->center())),

        SHOW("monsters", "telegraph circle", auto* t = new FxTelegraph; t->radius = 48; Combat::add_ground(t, s.at)),
        SHOW("monsters", "telegraph cone", auto* t = new FxTelegraph; t->shape = FxTelegraph::CONE; t->radius = 80;
             Combat::add_ground(t, s.hero->global_position())),
        SHOW("monsters", "telegraph line", auto* t = new FxTelegraph; t->shape = FxTelegraph::LINE; t->radius = 110;
             Combat::add_ground(t, s.hero->global_position())),
        SHOW("monsters", "enemy_slam", FxLib::enemy_slam(s.at, 48)),
        SHOW("monsters", "enemy_cleave", FxLib::enemy_cleave(s.hero->global_position(), s.dir, 64, 1)),
        SHOW("monsters", "leap_takeoff", FxLib::leap_takeoff(s.at)),
        SHOW("monsters", "leap_land", FxLib::leap_land(s.at, 56)),
        SHOW("monsters", "bone_spikes", FxLib::bone_spikes(s.at, 40)),
        SHOW("monsters", "ice_pillars", FxLib::ice_pillars(s.at, 48)),
        SHOW("monsters", "chains_break", FxLib::chains_break(s.at)),
        SHOW("monsters", "rally", FxLib::rally(s.hero, 70, {1, 0.5, 0.2})),
        SHOW("monsters", "fire_burst", FxLib::fire_burst(s.at, 48)),
        SHOW("monsters", "shock_burst", FxLib::shock_burst(s.at, 48)),
        SHOW("monsters", "toad_burst", FxLib::toad_burst(s.at, 48)),
        SHOW("monsters", "corpse_explode", FxLib::corpse_explode(s.at, 48)),
        SHOW("monsters", "frost_burst", FxLib::frost_burst(s.at, 48)),

        SHOW("bosses", "boss_arrives", FxBoss::boss_arrives(s.at, 90)),
        {"bosses", "boss_falls", [](const EffectStage& s) { FxBoss::boss_falls(s.target); s.target->visual->hide(); }, 1.9},
        SHOW("bosses", "tusk_land", FxBoss::tusk_land(s.at, 48)),
        SHOW("bosses", "grave_burst", FxBoss::grave_burst(s.at, 48)),
        SHOW("bosses", "rot_spew", FxBoss::rot_spew(s.hero->global_position(), s.dir, 110, 0.87)),
        SHOW("bosses", "blood_rain", FxBoss::blood_rain(s.at, 30)),
        SHOW("bosses", "hook_burst", FxBoss::hook_burst(s.at, 48)),
        SHOW("bosses", "iron_smash", FxBoss::iron_smash(s.at, 48)),
        SHOW("bosses", "king_sweep", FxBoss::king_sweep(s.hero->global_position(), s.dir, 80, 0.96)),
        SHOW("bosses", "throat_erupt", FxBoss::throat_erupt(s.at, 48)),
        SHOW("bosses", "anvil_strike", FxBoss::anvil_strike(s.at, 48)),
        SHOW("bosses", "molten_pour", FxBoss::molten_pour(s.at, 36)),
        SHOW("bosses", "face_split", FxBoss::face_split(s.at)),
        SHOW("bosses", "god_shift", FxBoss::god_shift(s.hero, {0.7, 0.3, 1}, 80)),

        SHOW("ground", "dust", FxArt::dust(s.at, 4)),
        SHOW("ground", "dust_ring", FxArt::dust_ring(s.at, 8, 40)),
        SHOW("ground", "dust pixels", FxLib::dust(s.at, 12)),
        SHOW("ground", "splash", FxLib::splash(s.at, 1.5)),
        SHOW("ground", "bubbles", FxLib::bubbles(s.at, 12)),
        SHOW("ground", "scorch", FxArt::scorch(s.at)),
        SHOW("ground", "crater", FxArt::scorch(s.at, "crater", 2)),
        SHOW("ground", "crater_stone", FxArt::scorch(s.at, "crater_stone", 2)),
        SHOW("ground", "frost", FxArt::scorch(s.at, "frost")),
        SHOW("ground", "blood", FxArt::scorch(s.at, "blood")),
        SHOW("ground", "stain", FxArt::scorch(s.at, "stain")),
        SHOW("ground", "cracks stone", FxArt::cracks(s.at, "stone", 50)),
        SHOW("ground", "cracks fire", FxArt::cracks(s.at, "fire", 50)),
        SHOW("ground", "cracks light", FxArt::cracks(s.hero->global_position(), "light", 80, 5, s.dir, 0.7)),
        SHOW("ground", "mark", auto* m = new FxMark; Combat::add_ground(m, s.at)),

        SHOW("lights", "fire", auto* fire = new Node2D; Combat::add_ground(fire, s.at); FxArt::flame(fire, {-5, 0}, "fire"); FxArt::flame(fire, {5, 1}, "fire");
             LightSource::attach(fire, {1, 0.62, 0.25}, 96, 1, 0.1, {0, -8}); fire->after(1, [fire] { fire->queue_free(); })),
        SHOW("lights", "lantern", auto* lamp = new SoftGlow; lamp->color = {1, 0.75, 0.45}; lamp->radius = 20; lamp->flicker = 0.1;
             Combat::add_air(lamp, s.hero->center()); LightSource::attach(lamp, {1, 0.85, 0.65}, 120); lamp->after(1, [lamp] { lamp->queue_free(); })),
        SHOW("lights", "grow", FxArt::grow(s.at, "fire", 60, 1, 0.6)->after(1, [] { for (FxLight* light : std::vector(FxLight::live())) light->stop(); })),
        SHOW("lights", "hold_light cold", FxArt::hold_light(s.at, "cold", 60, 0.8, 0.5)),

        SHOW("air", "aftermath fire", FxAtmos::aftermath(s.at, 50, "fire", 2)),
        SHOW("air", "aftermath cold", FxAtmos::aftermath(s.at, 50, "cold", 2)),
        SHOW("air", "aftermath light", FxAtmos::aftermath(s.at, 50, "light", 2)),
        SHOW("air", "aftermath magic", FxAtmos::aftermath(s.at, 50, "magic", 2)),
        SHOW("air", "aftermath toxic", FxAtmos::aftermath(s.at, 50, "toxic", 2)),
        SHOW("air", "aftermath blood", FxAtmos::aftermath(s.at, 50, "blood", 2)),
        SHOW("air", "aftermath gold", FxAtmos::aftermath(s.at, 50, "gold", 2)),
        SHOW("air", "smoke", FxAtmos::smoke(s.at, 40, 20)),
        SHOW("air", "mist", FxAtmos::mist(s.at, 50, 14)),
        SHOW("air", "glints", FxAtmos::glints(s.at, 40, 20)),
        SHOW("air", "crackle", FxAtmos::crackle(s.at, 40, 20)),
        SHOW("air", "swirl", FxAtmos::swirl(s.at, 40, 30, "magic", 4)),
        SHOW("air", "ripple", FxRipple::spawn(s.at, 70, 6, 0.6, "fire")),

        SHOW("drawn", "warcry", FxLib::warcry(s.hero, 2, 80)),
        SHOW("drawn", "slam", FxLib::slam(s.hero->global_position(), s.dir, 110, 0.6)),
        SHOW("drawn", "slam_pull", FxLib::slam_pull(s.at, 56)),
        SHOW("drawn", "war_shout", FxLib::war_shout(s.hero->global_position(), s.hero->center(), 70)),
        SHOW("drawn", "howl", FxLib::howl(s.hero, 80)),
        SHOW("drawn", "whirl", FxLib::whirl(s.hero)->delay = 0),
        SHOW("drawn", "potion", FxLib::potion(s.hero)),
        SHOW("drawn", "execute_hit", FxLib::execute_hit(s.target->center(), s.dir, 40)),
        SHOW("drawn", "fury_cleave", FxLib::fury_cleave(s.hero->global_position(), s.dir, 60, 0.8, 1)),
        SHOW("drawn", "scavenge", FxLib::scavenge_call(s.hero, 60); FxLib::scavenge_corpse(s.at, true)),
        SHOW("drawn", "meteor_impact", FxLib::meteor_impact(s.at, 56)),
        SHOW("drawn", "flame_cone", FxLib::flame_cone(s.hero->center(), s.dir, 90, 0.5)),
        SHOW("drawn", "spirit_burst", FxLib::spirit_burst(s.at, 48)),
        SHOW("drawn", "bone_burst", FxLib::bone_burst(s.at, 48)),
        SHOW("drawn", "static_field", FxLib::static_field(s.at, 56)),
        SHOW("drawn", "blink", FxLib::blink(s.at)),
        SHOW("drawn", "curse_ring", FxLib::curse_ring(s.at, 56, {0.8, 0.3, 1})),

        SHOW("pieces", "sparks", FxLib::sparks(s.at, {0, -1}, 14, 1.5)),
        SHOW("pieces", "rocks", FxLib::rocks(s.at, {{-8, 0}, {0, 5}, {8, 0}, {0, -5}})),
        SHOW("pieces", "death_puff", FxLib::death_puff(s.at, s.dir)),
        SHOW("pieces", "ember_puff", FxLib::ember_puff(s.at)),
        SHOW("pieces", "void_puff", FxLib::void_puff(s.at)),
        SHOW("pieces", "slash", FxLib::slash(s.hero->center(), s.dir, 26, 8)),
        SHOW("pieces", "crit", FxLib::crit(s.target->center(), s.dir)),
        SHOW("pieces", "fire_pop", FxLib::fire_pop(s.at, 40)),
        SHOW("pieces", "ember", FxArt::bits(s.at, "fire", "ember", 20, {10, 40}, {0.5, 0.9}, 60)),
        SHOW("pieces", "spark", FxArt::bits(s.at, "light", "spark", 14, {80, 190}, {0.3, 0.5})),
        SHOW("pieces", "chunks", FxArt::chunks(s.at, "rockbit", 10, {40, 110}, {90, 170})),
        SHOW("pieces", "icebits", FxArt::icebits(s.at, 16, 12)),
        SHOW("pieces", "zaps", FxArt::zaps(s.at, "light", 5, 24)),
        SHOW("pieces", "ring inward", FxArt::ring(s.at, "magic", 56, 6, 0, 16, true)),
        SHOW("pieces", "bloom", FxAtmos::bloom(s.at, 40, "magic")),
        SHOW("pieces", "motes", FxAtmos::motes(s.at, 40, 24)),
        SHOW("pieces", "smolder", FxAtmos::smolder(s.at, 40)),
        SHOW("pieces", "snow", FxAtmos::snow(s.at, 40, 24)),
        SHOW("pieces", "streaks", FxAtmos::streaks(s.at, 14, "gold", {80, 180})),
        SHOW("pieces", "blood", FxAtmos::blood(s.at, 24, 8, s.dir)),

        SHOW("hazards", "bell", Combat::add_ground(new BellWave, s.at)),
        SHOW("hazards", "water wave", auto* w = new WaterWave; w->r0 = 10; Combat::add_ground(w, s.at)),
        SHOW("hazards", "fire wave", auto* w = new WaterWave; w->fire = true; w->r0 = 10; Combat::add_ground(w, s.at)),
        SHOW("hazards", "whisper", Combat::add_ground(new WhisperWave, s.at)),
        SHOW("hazards", "blood pool", Combat::add_ground(new BloodPool, s.at)),
        SHOW("hazards", "poison pool", auto* p = new BloodPool; p->poison = true; Combat::add_ground(p, s.at)),
        SHOW("hazards", "shock pool", auto* p = new BloodPool; p->shock = true; Combat::add_ground(p, s.at)),
        SHOW("hazards", "salt pool", auto* p = new BloodPool; p->salt = true; Combat::add_ground(p, s.at)),
        SHOW("hazards", "fire pool", auto* p = new BloodPool; p->fire = true; Combat::add_ground(p, s.at)),
        SHOW("hazards", "blast", auto* b = new DelayedBlast; b->delay = 0.4; Combat::add_ground(b, s.at)),
        SHOW("hazards", "geyser", auto* b = new DelayedBlast; b->delay = 0.4; b->style = "geyser"; Combat::add_ground(b, s.at)),
        SHOW("hazards", "fire blast", auto* b = new DelayedBlast; b->delay = 0.4; b->style = "fire"; Combat::add_ground(b, s.at)),
        SHOW("hazards", "fire stripes", auto* f = new FireStripes; f->warn = 0.5; f->rects = {{s.at - Vec2(60, 40), {24, 80}}, {s.at - Vec2(12, 40), {24, 80}}};
             Combat::add_ground(f, {})),
        SHOW("hazards", "water jet", auto* w = new WaterJet; w->delay = 0; w->length = 130; Combat::add_ground(w, s.at - Vec2(80, 0))),
        SHOW("hazards", "burning ground", auto* b = new BurningGround; b->art = "fire"; Combat::add_ground(b, s.at)),
        SHOW("hazards", "toxic ground", auto* b = new BurningGround; b->art = "toxic"; Combat::add_ground(b, s.at)),
        SHOW("hazards", "burning plain", Combat::add_ground(new BurningGround, s.at)),
        SHOW("hazards", "poison plain", auto* b = new BurningGround; b->poison = true; Combat::add_ground(b, s.at)),

        SHOW("lords", "water splash", WaterFx::splash(s.at, 44, 12, 1.3)),
        SHOW("lords", "water ripples", auto* r = s.target->add_child(new WaterRipples, 0); r->moving = true),
        SHOW("lords", "water charged", auto* r = s.target->add_child(new WaterRipples, 0); r->charge = 1),
        SHOW("lords", "water shell", s.target->add_child(new WaterShell)->k = 0.5),
        SHOW("lords", "water rush", auto* w = new WaterRush({8, 8, 192, 128}); w->seconds = 0.8; Combat::add_ground(w, s.at)),
        SHOW("lords", "water flees", auto* w = new WaterRush({8, 8, 192, 128}); w->seconds = 0.9; w->outward = true; Combat::add_ground(w, s.at)),
        SHOW("lords", "water blob", auto* w = new WaterBlob; w->from = s.at - Vec2(70, 0); w->to = s.at + Vec2(60, 0); Combat::add_ground(w, s.at)),
        SHOW("lords", "water puddle", auto* w = Combat::add_ground(new WaterPuddle, s.at); w->after(1, [w] { w->fade = true; })),
        SHOW("lords", "calm ripples", Combat::add_ground(new CalmRipples, s.at)),
        SHOW("lords", "plague cloud", auto* c = Combat::add_ground(new PlagueCloud, s.at); c->after(1, [c] { c->dismiss(); })),
        SHOW("lords", "plague cloud held", auto* c = Combat::add_ground(new PlagueCloud, s.at); c->held = true; c->after(1.5, [c] { c->dismiss(); })),
        SHOW("lords", "plague aura", auto* a = new PlagueAura; a->warn = 1; a->time = 0.5; a->speed = 200; Combat::add_ground(a, s.at)),
        SHOW("lords", "corpse blast", Combat::add_ground(new CorpseBlast, s.at)),
        SHOW("lords", "soul orb", auto* o = new SoulOrb; o->life = 1.2; o->lift = 40; Combat::add_air(o, s.at - Vec2(60, 0))),
        SHOW("lords", "bone storm", auto* b = new BoneStorm; b->life = 1; b->wave(s.at, 24, 120); b->close(); Combat::add_air(b, {})),
        SHOW("lords", "king ward", s.target->add_child(new KingWard(3))->cracks = 2),
        SHOW("lords", "demon spit", DemonFx::spit(s.hero->center(), s.hero->global_position(), s.dir)),
        SHOW("lords", "demon fireball", auto* f = new DemonFireball; f->from = s.at - Vec2(70, 0); f->flight = 0.6; Combat::add_ground(f, s.at)),
        SHOW("lords", "demon bolts", auto* b = Combat::add_air(new DemonBolts, {}); b->ring(s.at, 20, 105); b->close()),
        SHOW("lords", "death ray", auto* ray = new WarlockBeam(WarlockBeam::DEATH); ray->from = s.hero->center(); ray->to = s.target->center();
             Combat::add_air(ray, {}); ray->after(0.7, [ray] { ray->close(); })),
        SHOW("lords", "ice spire", auto* spire = new IceSpire; spire->brief = true; spire->fall = 0.4; spire->set_position(s.at); s.hero->parent()->add_child(spire)),
        SHOW("lords", "frost wave", auto* wave = new FrostWave; wave->charge = 0.4; wave->speed = 900; Combat::add_ground(wave, s.at)),
        SHOW("lords", "gather", FxBoss::gather(s.at, FxAtmos::EMBER, 12)),
        SHOW("lords", "spark orb", auto* o = Combat::add_air(new SparkOrb, s.at); o->burst_in(); o->after(1, [o] { o->vanish(); })),
        SHOW("lords", "giant fireball", auto* g = new GiantFireball; g->start = s.at - Vec2(60, 30); g->target = s.at; g->start_z = 60;
             g->flight = 0.3; Combat::add_air(g, s.at)),
        SHOW("lords", "shadow smoke", ShadowFx::smoke(s.at, 24, 20, 40, true)),
        SHOW("lords", "shadow burst", ShadowFx::burst(s.at, 48)),
        SHOW("lords", "shadow puddle", auto* p = s.target->add_child(new ShadowPuddle, 0); p->after(1, [p] { p->queue_free(); })),
        SHOW("lords", "rot pool", RotPool::spawn(nullptr, s.at, 32)),
        SHOW("lords", "spit", auto* l = new FxLob; l->from = s.at - Vec2(60, 20); l->to = s.at + Vec2(40, 0); Combat::add_air(l, s.at)),
        SHOW("lords", "drips", for (int i = -3; i < 4; i++) FxDrip::spawn(s.at + Vec2(i * 9, -24 - i % 2 * 6), s.at.y, 3, i % 2)),
        SHOW("lords", "splat", FxSplat::spawn(s.at, 6)),
        SHOW("lords", "cord", auto* c = new FxCord; c->from_node = s.hero; c->from_offset = {0, -20}; c->to_node = s.target; s.hero->add_child(c)),
        SHOW("lords", "gaze", auto* r = new FxRay(eye_colors::GAZE); r->from = s.hero->center(); r->to = s.target->global_position(); Combat::add_air(r, {});
             r->after(0.6, [r] { r->close(); })),
        SHOW("lords", "dark gaze", auto* r = new FxRay(eye_colors::DARK, 1.4); r->from = s.hero->center(); r->to = s.target->global_position(); Combat::add_air(r, {});
             r->after(0.6, [r] { r->close(); })),
        SHOW("lords", "tentacle", Combat::add_air(new FxTentacle, s.at)),
        SHOW("lords", "eye shield", auto* e = Combat::add_air(new EyeShield(10), s.at); e->left = 6; e->hit(); e->after(0.7, [e] { e->shatter(); })),
        SHOW("lords", "blaze", s.target->add_child(new FxBlaze)->size = {60, 70}),

#define SHOT(own, name, type) SHOW("shots", name, shoot(s, Projectile::type, own))
        SHOT(false, "arrow", ARROW),
        SHOT(false, "fireball", FIREBALL),
        SHOT(false, "bone", BONE),
        SHOT(false, "blood", BLOOD),
        SHOT(false, "poison", POISON),
        SHOT(false, "bone bolt", BONE_BOLT),
        SHOT(false, "fire arrow", FIRE_ARROW),
        SHOT(false, "spark", SPARK),
        SHOT(false, "magic", MAGIC),
        SHOT(false, "ice", ICE),
        SHOT(false, "tooth", TOOTH),
        SHOT(true, "own arrow", ARROW),
        SHOT(true, "own fireball", FIREBALL),
        SHOT(true, "own spark", SPARK),
        SHOT(true, "own magic", MAGIC),
        SHOT(true, "own ice", ICE),
        SHOT(true, "own tooth", TOOTH),
        SHOT(true, "own bone spear", BONE_SPEAR),
        SHOT(true, "own spirit", SPIRIT),
#undef SHOT
    };
#undef SHOW
    return all;
}
