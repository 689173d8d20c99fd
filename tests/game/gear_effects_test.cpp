#include "tests/hero_arena.h"

#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/player/trap_circle.h"
#include "game/combat/bone_pile.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"

#include <gtest/gtest.h>

#include <set>

// Tests that each power of gear does what its description promises: the same actions are played
// with and without it, and the measured value must differ in the right direction.
namespace {

struct Scene : HeroArena {
    Scene(Id cls, Id effect, bool worn, double k) : HeroArena(cls) {
        for (Id skill : SkillDefs::all_ids(true))
            teach(skill, 5);
        gear.weapon_art = cls == "ranger"_id ? "bow" : "sword";
        gear.dual = effect == "cross_slash"_id;
        gear.off_dmg_min = gear.off_dmg_max = 100;
        gear.effects = worn ? Dict{{effect, StatBlock::FULL}} : Dict();
        gear.effect_k = Dict{{effect, k}};
        hero->apply_stats(gear);
        for (Vec2 at : HOMES)
            add(at);
        step();
    }
    Monster* add(Vec2 off, double life = 1e6) {
        Monster* monster = enemy(off, life);
        monster->died.connect(hero, [this, monster](Actor*) { hero->on_monster_died(monster); });
        enemies.push_back(monster);
        return monster;
    }

    // --- actions
    void put_enemies_back() {  // attacks push them away
        for (size_t i = 0; i < HOMES.size(); i++)
            if (enemies[i])
                enemies[i]->set_position(middle() + HOMES[i]);
    }
    void dress(const std::function<void(StatBlock&)>& change) { change(gear), hero->apply_stats(gear); }
    void raise_mana_cap() {
        dress([](StatBlock& gear) { gear.resource_max = 2000; });
    }
    void cast(Id skill, int times = 1, SkillAim aim = {}) {
        for (int i = 0; i < times; i++) {
            hero->resource = hero->resource_cap();
            use(skill, aim);
        }
    }
    void use(Id skill, SkillAim aim = {}) {  // with the mana or rage that he has
        put_enemies_back();
        hero->skill(skill)->cd_left = 0;
        hero->request_skill(skill, aim);
        run(0.8);
    }
    void hold(Id skill, double seconds) {
        hero->resource = hero->resource_cap();
        hero->held = {skill};
        run(seconds);
        hero->held.clear();
        run(0.4);
    }
    void spar(Id skill, double seconds) {
        for (double t = 0; t < seconds; t += 0.2) {
            put_enemies_back();
            hero->held = {skill};
            run(0.2);
        }
        hero->held.clear();
    }
    void hit_hero(double ratio = 0.05, int times = 1, Id elem = {}) {
        for (int i = 0; i < times; i++) {
            Combat::hurt_friend(hero,
                                {ratio, 1, enemies[0] ? enemies[0]->position() : middle(), elem, false, enemies[0]});
            step();
        }
    }
    void kill(int times = 1) {
        for (int i = 0; i < times; i++) {
            Monster* victim = add({30, 0}, 1);
            hero->deal_damage(victim, 1);
            run(0.1);
        }
    }
    void raise(int count = 1, Id kind = "warrior", Id by = "raise_skeleton") {
        for (int i = 0; i < count; i++)
            place((new Minion)->setup(kind, hero->skill(by), 300, 50), middle() + Vec2(20, 10 * i));
        step();
    }
    void kill_minion() {  // an enemy kills a minion
        Combat::hurt_friend(minions().at(0), {100});
        step();
    }
    void add_bones(Vec2 off = {60, 0}) {
        auto* pile = new BonePile;
        pile->life = 500;
        Combat::add_ground(pile, middle() + off);
        step();
    }
    void burn() {
        each([&](Monster* enemy) { enemy->ignite(3, 10, 8); });
    }
    void each(const std::function<void(Monster*)>& act) {
        for (auto& enemy : enemies)
            if (enemy && !enemy->dead)
                act(enemy);
    }

    // --- measurements
    template <class F>
    double sum(F&& of) const {
        double total = 0;
        for (auto& enemy : enemies)
            total += enemy ? double(of(enemy.get())) : 0;
        return total;
    }
    double harm() const {
        return sum([](Monster* enemy) { return enemy->max_life - enemy->life; });
    }
    double dead() const {
        return sum([](Monster* enemy) { return enemy->dead; });
    }
    double distances() const {
        return sum([&](Monster* enemy) { return enemy->distance_to(hero); });
    }
    double cooldown(Id skill) const { return hero->skill(skill)->cd_left; }
    std::vector<Minion*> minions() const {
        std::vector<Minion*> all;
        for (Actor* one : Combat::friends())
            if (auto* minion = dynamic_cast<Minion*>(one))
                all.push_back(minion);
        return all;
    }
    double minion_count() const { return double(minions().size()); }

    static inline const std::vector<Vec2> HOMES = {{26, -4}, {46, 14}, {70, -4}, {-46, 10}};
    std::vector<Ref<Monster>> enemies;
};

struct Row {
    Id effect;
    std::function<void(Scene&)> act;
    std::function<double(Scene&)> see;
    enum : int8_t { LESS = -1, MORE = 1 } than = MORE;
    double k = 1;  // strength of the power; a high value makes a rare effect certain
    Id cls = {};   // needed if the power works for several classes
};

#define DO(...) [](Scene& s) { __VA_ARGS__; }
#define SEE(...) [](Scene& s) -> double { return __VA_ARGS__; }
#define HARM SEE(s.harm())
#define LIFE SEE(s.hero->life)
#define RAGE SEE(s.hero->resource)
#define MINIONS SEE(s.minion_count())

const std::vector<Row>& rows() {
    // clang-format off
    static const std::vector<Row> ROWS = {
        // Berserker
        {"bash_knockback_collision", DO(s.hero->set_position({690, 384}); s.add({330, 0}); s.hold("bash", 0.2)), HARM},
        {"bash_lightning_strike", DO(s.hold("bash", 0.2)), HARM},
        {"bastion", DO(s.hero->held = {"bash"}; s.run(0.2); s.hit_hero(0.1, 6); s.hero->held.clear(); s.run(0.5)), HARM},
        {"block_gain_rage", DO(s.dress([](auto& g) { g.block = 100; }); s.hit_hero()), RAGE},
        {"block_retaliate", DO(s.dress([](auto& g) { g.block = 100; }); s.hit_hero()), HARM},
        {"blood_debt", DO(s.hit_hero(0.3)), LIFE},
        {"bloodthirst", DO(s.dress([](auto& g) { g.life_steal = 2; }); s.hero->life = 300; s.cast("attack")), LIFE},
        {"brood_feed", DO(s.hero->life = 300; s.kill(3); s.run(3)), LIFE},
        {"chain_bounce", DO(s.cast("chain_axe")), HARM},
        {"charged_strike", DO(s.cast("attack")), HARM},
        {"execute_chain", DO(s.each([](Monster* f) { f->life = 50; f->max_life = 1000; }); s.cast("execute"); s.run(1.5)), SEE(s.dead())},
        {"execute_power", DO(s.cast("execute")), HARM},
        {"execute_quake", DO(s.cast("execute")), HARM},
        {"frenzy_hold", DO(s.spar("frenzy", 4); s.run(3)), SEE(s.hero->frenzy_stacks)},
        {"frenzy_more", DO(s.spar("frenzy", 5)), SEE(s.hero->frenzy_stacks)},
        {"frenzy_phantom", DO(s.spar("frenzy", 2)), HARM},
        {"frenzy_power", DO(s.spar("frenzy", 2)), HARM},
        {"frenzy_spirit", DO(s.spar("frenzy", 6)), HARM},
        {"full_rage_damage", DO(s.hit_hero(); s.cast("attack")), HARM},
        {"fury_break_steal", DO(s.cast("fury"); s.hero->life = 300; s.use("attack")), LIFE},
        {"fury_fire_trail", DO(s.cast("fury"); s.run(2)), HARM},
        {"guide_axe", DO(s.spar("attack", 6)), HARM},
        {"hook_double", DO(s.cast("chain_axe")), HARM},
        {"kill_auto_warcry", DO(s.kill(60)), SEE(s.sum([](Monster* f) { return f->is_vulnerable(); }))},
        {"kill_heal", DO(s.hero->life = 300; s.kill()), LIFE},
        {"king_bones", DO(s.hero->resource = 200; s.hero->spend_resource(100); s.run(1)), HARM},
        {"leap_aftershock", DO(s.cast("leap"); s.run(2.5)), HARM},
        {"leap_double_cast", DO(s.cast("leap")), SEE(s.cooldown("leap")), Row::LESS},
        {"lockbreaker", DO(s.each([](Monster* f) { f->champion = true; }); s.spar("attack", 4)), HARM},
        {"low_life_steal", DO(s.dress([](auto& g) { g.life_steal = 2; }); s.hero->life = 300; s.cast("attack")), LIFE},
        {"pain_rage_plus", DO(s.hero->resource = 0; s.hit_hero()), RAGE},
        {"rage_cooldown", DO(s.cast("leap"); s.hero->resource = 200; s.hero->spend_resource(100)), SEE(s.cooldown("leap")), Row::LESS},
        {"rage_debt", DO(s.hero->resource = 10; s.hero->spend_resource(50)), RAGE, Row::LESS},
        {"rage_fury", DO(s.cast("fury")), HARM},
        {"rage_no_decay", DO(s.hero->resource = 50; s.run(12)), RAGE},
        {"salt_brine", DO(s.spar("attack", 2)), HARM},
        {"shadow_dodge", DO(s.hit_hero(0.005, 60)), LIFE},
        {"shadow_self", DO(s.spar("attack", 20)), HARM},
        {"slam_burning_ground", DO(s.cast("slam"); s.run(2)), HARM},
        {"spirit_frenzy", DO(s.kill()), SEE(s.hero->attack_speed_factor())},
        {"stagger_immune", DO(s.hit_hero(2)), SEE(s.hero->stagger_left), Row::LESS},
        {"tide_form", DO(s.hero->life = 355; s.hit_hero(0.1, 5)), LIFE},
        {"war_banner", DO(s.spar("attack", 3)), HARM},
        {"whirl_pull", DO(s.hold("whirlwind", 1)), SEE(s.distances()), Row::LESS},
        {"whirlwind_chain_lightning", DO(s.hold("whirlwind", 1)), HARM},
        {"whirlwind_hit_rage", DO(s.hero->resource = 100; s.hero->held = {"whirlwind"}; s.run(1)), RAGE},

        // Mage
        {"all_in", DO(s.cast("fireball")), HARM},
        {"blood_cast", DO(s.cast("fireball")), HARM},
        {"blood_mana", DO(s.hero->resource = 0; s.use("fireball")), HARM},
        {"blood_mana", DO(s.hero->resource = 0; s.spar("flame_jet", 2)), HARM},
        {"bolt_ignite", DO(s.cast("magic_bolt")), SEE(s.sum([](Monster* f) { return f->burn_stacks; }))},
        {"burn_spread", DO(Monster* f = s.add({30, 0}, 1); f->ignite(3, 0, 5); s.hero->spell_hit(f, 9, {}, {}); s.step(3)),
         SEE(s.sum([](Monster* f) { return f->dead ? 0 : f->burn_stacks; }))},
        {"chain_decoy", DO(s.cast("chain_lightning"); s.run(3)), HARM},
        {"chain_rapid", DO(s.cast("chain_lightning", 5)), HARM},
        {"chill_longer", DO(s.step()), SEE(s.hero->chill_time())},
        {"combust_reignite", DO(s.burn(); s.cast("combust")), SEE(s.sum([](Monster* f) { return f->burn_stacks; }))},
        {"crit_recharge", DO(s.dress([](auto& g) { g.crit = 1; }); s.cast("chain_lightning"); s.use("chain_lightning")), RAGE},
        {"demon_fireball", DO(s.cast("fireball", 5)), HARM},
        {"demon_spire", DO(s.cast("frost_nova", 5); s.run(1)), HARM},
        {"elem_break", DO(s.burn(); s.each([](Monster* f) { f->chill(0.3, 9); f->shock(9); }); s.cast("fireball")), HARM},
        {"elem_cycle", DO(s.cast("fireball"); s.cast("frost_nova"); s.cast("chain_lightning")), HARM},
        {"ember_kill_mana", DO(Monster* f = s.add({30, 0}, 1); s.hero->resource = 10; s.hero->spell_hit(f, 9, "fire", {})), RAGE},
        {"empty_surge", DO(s.hero->resource = s.hero->resource_cap() * 0.25; s.use("ice_lance"); s.use("ice_lance")), RAGE},
        {"frozen_shatter", DO(Monster* f = s.add({46, 0}, 1); f->freeze(5); s.hero->spell_hit(f, 9, "cold", {}); s.step(3)), HARM},
        {"full_strike", DO(s.cast("fireball")), HARM},
        {"glass_cannon", DO(s.cast("fireball")), HARM},
        {"ice_armor", DO(s.hit_hero()), SEE(s.sum([](Monster* f) { return f->freeze_left; }))},
        {"ice_conduct", DO(s.each([](Monster* f) { f->freeze(9); }); s.cast("chain_lightning")), HARM},
        {"ice_decoy", DO(s.hero->life = 10; s.hit_hero(1)), LIFE},
        {"jet_walk", DO(s.add({118, 0}); s.hold("flame_jet", 1)), HARM},
        {"kamen_coins", DO(s.dress([](auto& g) { g.crit = 1; }); s.cast("ice_lance")), HARM},
        {"lance_freeze", DO(s.each([](Monster* f) { f->chill(0.3, 9); }); s.cast("ice_lance")), SEE(s.sum([](Monster* f) { return f->freeze_left; }))},
        {"late_bell", DO(s.cast("frost_nova", 6)), HARM},
        {"meteor_big_fire", DO(s.cast("meteor"); s.run(8)), HARM},
        {"mirror_image", DO(s.cast("chain_lightning", 20)), HARM},
        {"more_jumps", DO(s.dress([](auto& g) { g.sum = Dict{{"cast_speed", 60}}; }); s.cast("chain_lightning")), HARM},
        {"overload", DO(s.burn(); s.cast("chain_lightning")), HARM},
        {"quick_cost", DO(s.dress([](auto& g) { g.sum = Dict{{"cast_speed", 60}}; }); s.cast("chain_lightning")), RAGE},
        {"shield_more", DO(s.cast("mana_shield")), SEE(s.hero->mana_shield.points())},
        {"shield_thorns", DO(s.cast("mana_shield"); s.hit_hero(0.2)), HARM},
        {"shock_stack", DO(s.cast("chain_lightning", 5)), HARM},
        {"siphon", DO(s.each([](Monster* f) { f->shock(9); }); s.cast("chain_lightning")), RAGE},
        {"spark_storm", DO(s.cast("chain_lightning", 3); s.run(4)), HARM},
        {"speed_overflow", DO(s.dress([](auto& g) { g.sum = Dict{{"cast_speed", 150}}; }); s.cast("chain_lightning")), HARM},
        {"speed_stack", DO(s.hold("chain_lightning", 3)), SEE(s.hero->spam_speed())},
        {"star_burst", DO(s.cast("frost_nova", 10)), HARM},
        {"static_charge", DO(s.cast("chain_lightning", 30)), HARM},
        {"storm_jump", DO(s.cast("thunderstorm"); s.run(8)), HARM},
        {"storm_resonance", DO(s.cast("chain_lightning", 10)), HARM},
        {"teleport_frost", DO(s.cast("teleport", 1, Vec2(0.3, 0))), SEE(s.sum([](Monster* f) { return f->chill_left; }))},
        {"tri_element", DO(s.cast("fireball"); s.cast("frost_nova")), SEE(s.sum([](Monster* f) { return f->shock_left; }))},
        {"turret_three", DO(s.cast("ice_turret", 3); s.run(4)), HARM},

        // Necromancer
        {"archer_pierce_slow", DO(s.raise(1, "archer", "raise_archer"); s.run(3)), SEE(s.sum([](Monster* f) { return f->is_slowed(); }))},
        {"bone_armor", DO(s.cast("bone_spear"); s.hit_hero(0.2)), LIFE},
        {"bone_body", DO(s.dress([](auto& g) { g.sum = Dict{{"minion_leech", 20}}; }); s.hero->life = 300; s.raise(2); s.run(4)), LIFE},
        {"bone_body", DO(s.cast("thirst"); s.hero->life = 300; s.raise(2); s.run(4)), LIFE},
        {"bone_echo", DO(s.cast("bone_spear")), HARM, Row::MORE, 10},
        {"bone_robe", DO(s.raise_mana_cap(); s.cast("raise_skeleton"); s.run(2)), MINIONS},
        {"bone_tomb", DO(Ref<Monster> f = s.add({20, 0}, 1); s.cast("bone_spear", 1, Vec2(1, 0)); EXPECT_TRUE(!f || f->dead)), MINIONS},
        {"brood_babes", DO(s.raise(); s.kill_minion()), MINIONS},
        {"corpse_feast", DO(s.add_bones({20, 0}); s.hero->life = 300; s.run(3)), LIFE},
        {"corpse_pile", DO(s.add_bones(); s.cast("bone_spear")), HARM},
        {"corpse_pool", DO(s.add_bones(); s.cast("corpse_explosion"); s.run(3)), HARM},
        {"curse_lord", DO(for (Id curse : {"amplify", "decrepify", "thirst"}) s.cast(curse)), SEE(s.sum([](Monster* f) { return f->curse_count(); }))},
        {"curse_pull", DO(s.cast("amplify", 1, Vec2(0.05, 0))), SEE(s.distances()), Row::LESS},
        {"curse_stack", DO(s.cast("decrepify"); s.cast("bone_spear")), HARM},
        {"death_mark", DO(Monster* f = s.add({30, 0}, 150); s.hero->spell_hit(f, 100, {}, {}); s.hero->spell_hit(f, 100, {}, {}); s.run(1)), HARM},
        {"demon_whisper", DO(s.raise(3); s.run(10)), HARM},
        {"dig_corpse", DO(s.cast("bone_teeth"); s.run(3)), SEE(Combat::corpses_near(s.middle(), 128).size())},
        {"eye_flesh", DO(s.cast("raise_skeleton")), SEE(s.minions().at(0)->max_life)},
        {"golem_sparks", DO(s.cast("bone_golem"); s.run(3)), HARM},
        {"harvest_wide", DO(s.hero->resource = 0; s.kill(3)), RAGE},
        {"legion_count", DO(s.raise_mana_cap(); s.cast("raise_skeleton"); s.run(2)), MINIONS},
        {"lonely", DO(s.cast("bone_spear")), HARM},
        {"minion_rebirth", DO(s.raise(); s.kill_minion(); s.run(3.5)), MINIONS},
        {"pack_howl", DO(s.raise(3); s.run(12)), HARM},
        {"pain_gaze", DO(s.cast("bone_spear", 5); s.run(1)), HARM},
        {"plague_skull", DO(s.cast("bone_spear", 5); s.run(2)), HARM},
        {"reanimate_more", DO(s.cast("reanimate"); s.each([&](Monster* f) { f->life = 1; s.hero->spell_hit(f, 9, {}, {}); }); s.run(2)), MINIONS},
        {"roll_call", DO(s.raise(); s.kill_minion()), HARM},
        {"sacrifice_heal", DO(s.raise(); s.hero->life = 300; s.cast("sacrifice")), LIFE},
        {"sacrifice_save", DO(s.raise(); s.hero->life = 310; s.hit_hero(0.1)), LIFE},
        {"self_detonate", DO(s.kill(3)), HARM, Row::MORE, 10},
        {"skel_shield", DO(s.raise_mana_cap(); s.cast("raise_skeleton"); s.run(2)), MINIONS},
        {"soul_fire", DO(s.kill(2); s.run(1)), HARM},
        {"spear_corpse_blast", DO(s.add_bones(); s.cast("bone_spear", 1, Vec2(1, 0))), HARM},
        {"spirit_split", DO(s.cast("bone_spirit"); s.run(4)), HARM},
        {"stone_rise", DO(s.raise(); s.kill_minion(); s.run(3.5)), MINIONS},
        {"summon_abom", DO(s.cast("bone_spear")), MINIONS},
        {"summon_banshee", DO(s.cast("bone_spear")), MINIONS},
        {"summon_dragon", DO(s.cast("bone_spear")), MINIONS},
        {"summon_knight", DO(s.cast("bone_spear")), MINIONS},
        {"summon_lich", DO(s.cast("bone_spear")), MINIONS},
        {"summon_reaper", DO(s.cast("bone_spear")), MINIONS},
        {"summon_skelmage", DO(s.cast("bone_spear")), MINIONS},
        {"summon_wraith", DO(s.cast("bone_spear"); s.run(1)), HARM},
        {"teeth_extra", DO(s.cast("bone_teeth", 3)), HARM},
        {"two_curses", DO(s.cast("amplify"); s.cast("thirst")), SEE(s.sum([](Monster* f) { return f->curse_count(); }))},
        {"watch_kill_mana", DO(s.add({20, 0}, 1); s.cast("bone_spear", 1, Vec2(1, 0))), RAGE},

        // Demon hunter
        {"auto_form", DO(s.hero->life = 250; s.hit_hero(0.01)), SEE(s.hero->demon->form_left)},
        {"blink_crit", DO(s.cast("void_step"); s.cast("dh_attack")), HARM},
        {"blink_dodge", DO(s.cast("void_step")), SEE(s.hero->demon->dodge_pct())},
        {"blink_echo", DO(s.cast("void_step"); s.run(1)), HARM},
        {"cross_slash", DO(s.hold("dh_attack", 5)), HARM},
        {"fel_burst", DO(s.cast("immolation"); s.kill()), HARM},
        {"fel_spread", DO(s.cast("immolation"); s.run(2)), HARM, Row::MORE, 10},
        {"form_cd", DO(s.step()), SEE(s.hero->skill("metamorph")->total_cooldown()), Row::LESS},
        {"form_cleave", DO(s.add({110, 0}); s.cast("metamorph"); s.cast("dh_attack")), HARM},
        {"form_end_blast", DO(s.cast("metamorph"); s.hero->demon->form_left = 0.01; s.run(0.1)), HARM},
        {"form_extend", DO(s.cast("metamorph"); s.kill()), SEE(s.hero->demon->form_left)},
        {"form_leech", DO(s.cast("metamorph"); s.hero->life = 300; s.cast("dh_attack")), LIFE},
        {"form_shell", DO(s.cast("metamorph")), HARM},
        {"immolate_heal", DO(s.hero->life = 300; s.cast("immolation"); s.run(2)), LIFE},
        {"immolate_power", DO(s.cast("immolation"); s.run(2)), HARM},
        {"immolate_save", DO(s.cast("immolation"); s.run(2)), RAGE},
        {"pyre_stride", DO(s.cast("immolation"); s.run(2)), SEE(s.hero->move_factor())},
        {"scar_refund", DO(s.cast("void_step"); s.hero->demon->add_scar(s.enemies[0], 1); s.hero->demon->detonate(s.enemies[0])),
         SEE(s.hero->skill("void_step")->badge()), Row::MORE, 5},
        {"soul_burn", DO(s.cast("immolation"); s.run(5)), HARM},
        {"trail_plus", DO(s.cast("immolation"); s.cast("void_step"); s.run(5)), HARM},
        {"void_charge", DO(s.run(0.1)), SEE(s.hero->skill("void_step")->badge())},
        {"void_power", DO(s.cast("void_step")), HARM},
        {"void_rift", DO(s.cast("void_step"); s.run(2)), HARM},

        // Ranger
        {"gale_cage", DO(s.cast("rg_attack")), SEE(s.sum([](Monster* f) { return f->prison_left; })), Row::MORE, 20},
        {"gale_power", DO(s.cast("scatter")), HARM},
        {"gale_volley", DO(s.cast("scatter", 5)), HARM},
        {"pierce_ramp", DO(s.hold("hard_arrow", 2.2)), HARM},
        {"rune_pillar", DO(s.cast("trap_circle"); s.cast("precise_shot")), HARM},
        {"seal_burst", DO(s.cast("trap_circle"); s.run(14)), HARM},
        {"storm_call", DO(s.cast("rg_attack")), HARM, Row::MORE, 20},
        {"trap_burst", DO(s.cast("trap_circle"); s.cast("precise_shot")), HARM},
        {"trap_extra", DO(s.cast("trap_circle", 4)), SEE(Arena::effects<TrapCircle>().size())},
        {"trap_haste", DO(s.cast("trap_circle", 1, Vec2(0.11, 0))), SEE(s.hero->move_factor())},
        {"trap_root", DO(s.cast("trap_circle")), SEE(s.sum([](Monster* f) { return f->stun_left; }))},
        {"twin_hard", DO(s.add({150, 27}); s.add({150, -27}); s.hold("hard_arrow", 2.5)), HARM},
        {"venom_arrow", DO(s.cast("rg_attack"); s.run(3)), HARM, Row::MORE, 5},
        {"wind_blade", DO(s.cast("scatter")), HARM, Row::MORE, 6},

        // Everybody
        {"bare_chest", DO(s.cast("attack")), HARM},
        {"crit_chain", DO(s.dress([](auto& g) { g.crit = 1; }); s.spar("attack", 3)), HARM},
        {"echo_strike", DO(s.cast("attack"); s.run(1)), HARM},
        {"elem_ward", DO(s.hit_hero(0.02, 3, "fire")), LIFE},
        {"elite_kill_power", DO(Monster* f = s.add({30, 0}, 1); f->elite = true; s.hero->deal_damage(f, 1); s.cast("attack")), HARM},
        {"gamble", DO(s.hit_hero(0.003, 100)), LIFE, Row::LESS},
        {"harden", DO(s.hit_hero(0.02, 8)), LIFE},
        {"kill_chain", DO(s.kill(5); s.cast("attack")), HARM},
        {"last_ditch", DO(s.hero->life = 200; s.cast("attack")), HARM},
        {"last_stand", DO(s.hero->life = 10; s.hit_hero(1)), LIFE},
        {"low_life_damage", DO(s.hero->life = 200; s.cast("attack")), HARM},
        {"low_life_damage", DO(s.hero->life = 200; s.cast("fireball")), HARM, Row::MORE, 1, "mage"},
        {"reap", DO(s.each([](Monster* f) { f->life = 900; f->max_life = 10000; }); s.cast("attack")), SEE(s.dead())},
        {"shadow_riposte", DO(s.hit_hero(0.002, 30); s.run(1)), HARM, Row::MORE, 1, "mage"},
        {"undying_shield", DO(s.hit_hero()), LIFE},
        {"war_god", DO(s.cast("attack", 2)), HARM, Row::MORE, 60},
    };
    // clang-format on
    return ROWS;
}

Id class_for(Id effect) { return Items::effect_class(effect) ? Items::effect_class(effect) : "berserker"_id; }

// The result of a simple fight in which the hero uses all his skills, kills and is hit.
std::string plain_fight(Id effect, bool worn) {
    Scene s(class_for(effect), effect, worn, 1);
    s.dress([](StatBlock& gear) {
        gear.block = 30, gear.crit = 0.3, gear.life_steal = 2, gear.sum = Dict{{"cast_speed", 60}};
    });
    std::string told;
    auto look = [&] {
        told += text::format("%f %f %f %f %f; ",
                             {s.harm(), s.distances(), s.hero->life, s.hero->resource, s.minion_count()});
    };
    for (Id skill : SkillDefs::all_ids(true))
        if (s.hero->skill(skill)) {
            s.hero->life = 400;
            s.cast(skill, 2);
            s.spar(skill, 1);
            s.kill();
            s.hit_hero(0.05, 3);
            look();
        }
    return told;
}

TEST(GearEffects, EachDoesWhatItsDescriptionSays) {
    std::set<Id> untold;
    for (auto& [effect, text] : Items::effect_texts())
        untold.insert(effect);
    for (const Row& row : rows()) {
        Id cls = row.cls ? row.cls : class_for(row.effect);
        double seen[2];
        for (bool worn : {false, true}) {
            Scene scene(cls, row.effect, worn, row.k);
            row.act(scene);
            seen[worn] = row.see(scene);
        }
        EXPECT_GT((seen[1] - seen[0]) * int(row.than), 1e-6)
            << row.effect.text() << ": " << seen[0] << " without, " << seen[1] << " with";
        untold.erase(row.effect);
    }
    for (Id effect : untold)  // powers without a row above: check that they change anything at all
        EXPECT_NE(plain_fight(effect, false), plain_fight(effect, true))
            << effect.text() << " changes nothing in a simple fight. If it needs a special situation, add a row above";
}

// The mercenary wears gear as well. Two of its powers are tested here.
TEST(GearEffects, SomeAlsoWorkForTheMercenary) {
    double harm[2], resist[2];
    for (bool worn : {false, true}) {
        HeroArena a;
        Monster* enemy = a.enemy({60, 0});
        auto* guard = a.place((new Merc)->setup("guard", 1, Items::state().merc), a.middle() + Vec2(40, 0));
        guard->dmg_min = guard->dmg_max = 50;
        if (worn)
            guard->stats.effects = Dict{{"echo_strike", 2}, {"elem_ward", 2}};
        Combat::hurt_friend(guard, {.ratio = 0.01, .elem = "fire"});
        resist[worn] = guard->resist("fire");
        a.run(2);
        harm[worn] = enemy->max_life - enemy->life;
    }
    EXPECT_GT(harm[1], harm[0]);
    EXPECT_EQ(resist[1], resist[0] + 12);
}

}  // namespace
