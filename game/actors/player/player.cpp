#include "game/actors/player/player.h"
#include "game/actors/anim/weapon_rig.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/demon_kit.h"
#include "game/actors/player/ranger_kit.h"
#include "game/actors/player/set_fx.h"
#include "game/actors/status_entry.h"

// Still to be filled.
Player::Player() : cdef(&ClassDefs::def()) {}
Player::~Player() = default;
void Player::request_skill(Id skill, SkillAim aim) {  }
bool Player::is_held(Id skill) const { return {}; }
void Player::apply_stats(const StatBlock& stats) {  }
void Player::set_weapon(const HeroWeapon& weapon, const std::string& texture_path) {  }
void Player::set_pose(Id pose, double hold) {  }
Id Player::weapon_kind() const { return {}; }
void Player::next_hand() {  }
double Player::hand_avg() const { return {}; }
Skill* Player::skill(Id id) const { return {}; }
int Player::passive(Id skill) const { return {}; }
double Player::pval(Id skill, Id key) const { return {}; }
void Player::lock_at(Vec2 world_pos) {  }
Actor* Player::current_target(double max_range) { return {}; }
Vec2 Player::aim_dir() { return {}; }
void Player::paralyze(double seconds, Color color) {  }
void Player::board(Carrier* carrier) {  }
void Player::unboard(Vec2 at) {  }
void Player::revive() {  }
double Player::move_factor() const { return {}; }
double Player::resource_cap() const { return {}; }
double Player::base_resource() const { return {}; }
void Player::gain_resource(double amount) {  }
void Player::spend_resource(double amount) {  }
double Player::regen_mult() const { return {}; }
void Player::drink_potion() {  }
void Player::add_frenzy() {  }
int Player::frenzy_max() const { return {}; }
void Player::taunt_armor(double percent, double seconds) {  }
double Player::armor_now() const { return {}; }
std::vector<StatusEntry> Player::status_list() const { return {}; }
void Player::marks_on(const Monster* monster, std::vector<StatusEntry>& list) const {  }
double Player::deal_damage(Actor* target, double mult, double knock_px, Vec2 knock_dir, double launch) { return {}; }
double Player::spell_hit(Actor* target, double base, Id elem, const Tags& tags, Skill* source, double knock, bool raw) { return {}; }
double Player::dot_hit(Actor* target, double amount, Id elem) { return {}; }
double Player::effect_damage(Actor* target, double amount, const std::string& source) { return {}; }
void Player::ignite(Actor* target, int stacks) {  }
bool Player::try_freeze(Actor* target, double chance_percent, double seconds) { return {}; }
double Player::chill_time() const { return {}; }
void Player::note_cast(Skill* skill) {  }
void Player::sword_swing(const std::vector<Actor*>& targets, double mult, Vec2 dir) {  }
int Player::chain_rapid_extra() { return {}; }
void Player::leech(double dealt, double percent) {  }
double Player::life_steal() const { return {}; }
void Player::on_monster_died(Monster* monster) {  }
void Player::on_elem_death(Monster* monster, bool frozen, int stacks, double dps, double left) {  }
void Player::on_reanimate(Monster* monster) {  }
double Player::spell_base() const { return {}; }
double Player::spell_avg() const { return {}; }
double Player::pct_cap() const { return {}; }
double Player::spell_mult(const Tags& tags) const { return {}; }
double Player::power_raw() const { return {}; }
double Player::power_mult() const { return {}; }
double Player::attack_speed_factor() { return {}; }
double Player::cast_speed() const { return {}; }
double Player::spam_speed() const { return {}; }
double Player::duration_mult(const Tags& tags) const { return {}; }
double Player::minion_life_x() const { return {}; }
void Player::hurt(double ratio, int attacker_level, Vec2 from, bool pierce, Id elem) {  }
double Player::take_damage(double amount, bool crit, Vec2 from) { return {}; }
bool Player::ignores_damage() const { return {}; }
double Player::resist(Id elem) const { return {}; }
void Player::self_drain(double amount) {  }
double Player::unbroken_cap() const { return {}; }
int Player::undying_max() const { return {}; }
int Player::undying_stacks() const { return {}; }
void Player::_enter() {  }
void Player::_tick(double delta) {  }
Color Player::_number_color(bool crit) const { return {}; }
void Player::_on_damaged(double damage, bool crit, Vec2 from) {  }
void Player::_on_died() {  }
void Player::_make_skills() {  }
void Player::_show_weapons() {  }
void Player::_end_action() {  }
void Player::_reset_states() {  }
Vec2 Player::_slide(Vec2 desired, double delta) { return {}; }
Vec2 Player::_act(Vec2 move, double speed, double delta) { return {}; }
void Player::_serve_requests(double delta) {  }
bool Player::_start(Skill* skill, SkillAim aim) { return {}; }
Skill* Player::_held_skill(Skill::Aim aim) const { return {}; }
Actor* Player::_chase_target(const Skill* repeat) { return {}; }
bool Player::_within_reach(const Actor* target) const { return {}; }
void Player::_tick_buffs(double delta) {  }
void Player::_tick_resource(double delta) {  }
void Player::_refresh_sandbox(double delta) {  }
double Player::_raw_hit(Actor* target, double amount, Id elem, bool crit, Id fx_elem) { return {}; }
void Player::_conduct(Actor* target, double dealt) {  }
void Player::_killed(Actor* target, double shake) {  }
double Player::_mana_shield(double amount, bool thorns) { return {}; }
bool Player::_boss_hit() const { return {}; }
void Player::_note_unbroken(double raw, double most) {  }
void Player::_on_block() {  }
void Player::_thorns(double reduction) {  }
void Player::_start_tide() {  }
std::string Player::_cause_text(Vec2 from, Id elem) const { return {}; }
void Player::_rise_text(const std::string& text, Color color, double above) const {  }
void Player::_tick_procs(double delta) {  }
void Player::_weapon_procs(Actor* target, double amount, double dealt, bool crit) {  }
void Player::_spell_procs(Actor* target, double dealt, Id elem, bool crit, Skill* source, bool raw) {  }
void Player::_kill_mana(Actor* target, Id elem, Skill* source) {  }
void Player::_echo_strike(Actor* target, double dealt) {  }
void Player::_cast_procs(Skill* skill, Id elem) {  }
void Player::_elem_marks(Actor* target, Id elem) {  }
void Player::_on_kill(Actor* target) {  }
void Player::_king_bones(double spent) {  }
void Player::_cross_slash() {  }
void Player::_serve_echoes(double delta) {  }
