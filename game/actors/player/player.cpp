#include "game/actors/player/player.h"

#include "game/actors/player/class_kit.h"
#include "game/actors/player/gear_guard.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/actor_outline.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/on_body/fx_number.h"
#include "game/ground/carrier.h"
#include "game/ground/ground.h"
#include "game/ground/lighting.h"

namespace {
constexpr Color DEAD_TINT{0.55, 0.5, 0.5};
// On ice, the hero raises dust while his velocity differs from the wanted one by more than SKID_DIFFERENCE and he is
// faster than SKID_SPEED (px/s).
constexpr double SKID_DIFFERENCE = 50, SKID_SPEED = 30;
constexpr double SKID_STEP = 0.08;  // s between two puffs of dust
}  // namespace

Player::Player()
    : cdef(&ClassDefs::def()),
      powers(std::make_unique<Powers>(this)),
      guard(std::make_unique<GearGuard>(this)) {
    radius = 7;
    max_life = BASE_LIFE;
    layer = LAYER_PLAYER;
    mask = LAYER_WORLD | LAYER_ENEMY;
    build_body(Texture::load(cdef->texture()), cdef->art_height, 16);
    anim->apply_walk(cdef->walk.value_or(WalkStyle{}));

    rig = new WeaponRig;
    rig->setup(this, cdef->hand);
    if (Texture::exists(cdef->pose_texture("back")))
        anim->back = Texture::load(cdef->pose_texture("back"));
    for (const ClassRecord::Pose& pose : cdef->poses)
        if (Texture::exists(cdef->pose_texture(pose.id)))
            anim->poses[pose.id] = Texture::load(cdef->pose_texture(pose.id));
    anim->pose_changed.connect(this, [this](Id shown) {
        auto pose = std::find_if(cdef->poses.begin(), cdef->poses.end(), [&](auto& row) { return row.id == shown; });
        if (pose == cdef->poses.end() || !anim->poses.count(shown))
            rig->set_pose_offset({}, {});
        else
            rig->set_pose_offset(pose->hand, pose->body);
    });
    set_weapon(WeaponDefs::LIST.front());
    _outline = bob->add_child(new ActorOutline(this, rig));
    bob->move_child(_outline, 0);  // drawn behind the hero's body and weapon

    for (Id id : SkillDefs::scripts())
        if (auto skill = SkillDefs::make(this, id))
            skills.push_back(std::move(skill));
    basic = skill(SkillDefs::basic_id());
    resource = resource_cap() * cdef->resource.start;
    kit = ClassKit::make(this);
    add_to_group("player"_id);
}

Player::~Player() { FxNumber::hero_area = {}; }

void Player::apply_stats(const StatBlock& block_of_gear) {
    stats = std::make_unique<StatBlock>(block_of_gear);
    const StatBlock& sb = *stats;
    level = sb.level;

    double ratio = max_life > 0 ? life / max_life : 1;
    powers->update_worn();
    base_max_life = sb.final_life();
    max_life = base_max_life;
    life = dead ? 0 : std::clamp(max_life * ratio, 1.0, std::max(max_life, 1.0));
    life_lock = has_effect("auto_form"_id);
    if (life_lock)
        life = std::min(life, max_life * LIFE_LOCK);

    HeroWeapon held_now = WeaponDefs::of(sb.weapon_art);
    held_now.tex = WeaponDefs::tex_of(held_now.id, sb.weapon_tier);
    held_now.dmg = {sb.dmg_min + sb.elem, sb.dmg_max + sb.elem};
    held_now.crit = sb.crit;
    held_now.interval /= std::max(sb.atk_speed, 0.01);
    if (!_hands.empty()) {
        weapon.dmg = _hands[0].dmg;
        weapon.crit = _hands[0].crit;
    }
    hand = 0;
    if (weapon.id != held_now.id || weapon.dmg != held_now.dmg || weapon.crit != held_now.crit ||
        weapon.interval != held_now.interval || weapon.tex != held_now.tex)
        set_weapon(held_now);
    _hands.clear();
    if (sb.dual)
        _hands = {{held_now.dmg, held_now.crit}, {{sb.off_dmg_min + sb.elem, sb.off_dmg_max + sb.elem}, sb.off_crit}};
    rig->set_shield(sb.shield_art, sb.shield_tier);
    if (sb.dual)
        rig->set_off_weapon(WeaponDefs::tex_of(sb.off_art, sb.off_tier), WeaponDefs::grip_of(sb.off_art));
    else
        rig->set_off_weapon("");

    crit_mult = sb.crit_mult;
    speed_mult = 1 + sb.move_speed / 100;
    armor = sb.final_armor();
    block = sb.block;
    if (!std::exchange(_has_stats, true))
        resource = resource_cap() * cdef->resource.start;
    for (auto& skill : skills)
        skill->refresh_minions();
}

void Player::set_weapon(const HeroWeapon& now) {
    weapon = now;
    rig->set_weapon(weapon, weapon.tex);
}

void Player::set_pose(Id pose, double hold) { anim->pose(pose, hold); }
Id Player::weapon_kind() const { return SkillDefs::weapon_kind(weapon.id ? weapon.id : "sword"_id); }

void Player::next_hand() {
    if (_hands.empty())
        return;
    hand = 1 - hand;
    weapon.dmg = _hands[size_t(hand)].dmg;
    weapon.crit = _hands[size_t(hand)].crit;
    if (hand == 1)
        rig->swing_off();
    kit->on_hand_change();
}

double Player::hand_avg() const {
    if (_hands.empty())
        return weapon_avg();
    return (double(_hands[0].dmg.x) + _hands[0].dmg.y + _hands[1].dmg.x + _hands[1].dmg.y) / 4;
}

Skill* Player::skill(Id id) const {
    for (auto& skill : skills)
        if (skill->id == id)
            return skill.get();
    return nullptr;
}

int Player::passive(Id skill) const { return SkillDefs::level_of(skill, stats->skill_bonus); }
double Player::pval(Id skill, Id key) const { return SkillDefs::value(skill, key, passive(skill)); }

void Player::_tick(double delta) {
    if (dead)
        return move_with({}, delta);
    for (auto& skill : skills)
        skill->tick_cooldown(delta);
    count_down(potion_cd, delta);
    _tick_buffs(delta);
    if (dead)  // the gear effect "blood_debt" may have killed the hero
        return move_with({}, delta);
    _tick_resource(delta);
    kit->tick(delta);
    if (_potion_requested) {
        _potion_requested = false;
        drink_potion();
    }

    double speed = Tuning::f("move_speed"_id) * speed_mult * move_factor();
    Vec2 move = !caged && !riding && input_move.length() > 0.2 ? input_move.normalized() : Vec2();
    if (madness_left > 0) {
        count_down(madness_left, delta);
        move = -move;
    }
    Vec2 desired;
    _no_stagger_left -= delta;
    if (stagger_left > 0) {
        stagger_left -= delta;
        _requests.clear();
    } else {
        desired = _use_skills(move, speed, delta);
    }
    if (dead)  // the hero's own skill may have killed him
        return move_with({}, delta);
    if (caged || riding)
        desired = {};
    bool steering = action && action->steering();
    anim->move_ratio = steering ? 0 : desired.length() / BASE_SPEED;
    _turn_body(desired);
    if (steering)
        _ice_velocity = {};  // after a leap, for example, he doesn't slide on in his old direction
    else
        desired = _ground_velocity(desired, delta);
    move_with(desired, delta);
    for (const Contact& contact : contacts())
        if (double into = _ice_velocity.dot(contact.normal); contact.is_wall && into < 0)
            _ice_velocity -= contact.normal * into;
    if (riding)
        set_position(riding->seat());
    _keep_visible(delta);
}

// Shows the hero's back while he walks up the screen, except during a skill.
void Player::_turn_body(Vec2 way) {
    // He turns his back when the y of his direction (-1: straight up) is below AWAY, and his front above STILL_AWAY.
    constexpr double AWAY = -0.8, STILL_AWAY = -0.5;
    if (action)
        anim->show_back(false);
    else if (way.length() > 1)
        anim->show_back(way.normalized().y < (anim->seen_from_behind() ? STILL_AWAY : AWAY));
}

Rect Player::body_area() const {
    constexpr double LEAST = 26, WIDE = 0.7;  // minimum height, px; width as a share of the height
    double high = std::max(body_height, LEAST), wide = WIDE * high;
    return {global_position() - Vec2(wide / 2, high), {wide, high + 2}};
}

// Keeps the hero visible in a crowd. He is drawn over bodies that stand in front of him, and his outline gets stronger
// with the number of bodies around him. While several effects cover him, he is drawn over them, too.
void Player::_keep_visible(double delta) {
    constexpr double WIDE = 0.45;  // half the width of a large body, as a share of its height
    constexpr double BESIDE = 10;  // px added on each side of a body, for its horns and weapons
    constexpr double ABOUT = 72;   // px within which a body counts as part of the crowd
    constexpr int FEW = 1, THRONG = 5;
    int about = 0;
    bob->z = 0;
    auto look = [&](const Actor* other) {
        Vec2 way = other->global_position() - global_position();
        about += way.length() < ABOUT;
        if (way.y > 0 && way.y < other->body_height &&
            std::abs(way.x) < std::max(other->radius, other->body_height * WIDE) + radius + BESIDE)
            bob->z = 1;
    };
    for (const Actor* enemy : Combat::enemies())
        look(enemy);
    for (const Ref<Actor>& ally : Combat::allies)
        if (ally && !ally->dead)
            look(ally.get());
    _outline->strength = std::clamp(double(about - FEW) / (THRONG - FEW), 0.0, 1.0);
    in_crowd = about >= THRONG;
    FxNumber::hero_area = body_area();

    constexpr double OVER = 30;       // px from his centre: an effect this near covers him
    constexpr int HEAP = 3;           // number of effects this near that hide him
    constexpr double LINGERS = 0.25;  // s for which he is still drawn above the effects, so that he doesn't flicker
    auto hides = [&](const Node* effect) {
        return !effect->in_group("with_hero"_id) &&
               static_cast<const Node2D*>(effect)->position().distance_to(center()) < OVER;
    };
    _above_effects_left = Combat::fx_air && std::ranges::count_if(Combat::fx_air->children(), hides) >= HEAP
                              ? LINGERS
                              : _above_effects_left - delta;
    if (_above_effects_left > 0)
        bob->z = Lighting::OVERLAY_Z + 2;
}

// Returns the velocity at which the ground lets the hero move. On ice, it approaches the wanted one only slowly.
Vec2 Player::_ground_velocity(Vec2 desired, double delta) {
    double grip = Ground::here().grip(global_position());
    if (grip <= 0)
        return _ice_velocity = desired;
    _ice_velocity += (desired - _ice_velocity) * (1 - std::exp(-grip * delta));
    _skid_dust_in -= delta;
    if (_skid_dust_in <= 0 && _ice_velocity.distance_to(desired) > SKID_DIFFERENCE &&
        _ice_velocity.length() > SKID_SPEED) {
        _skid_dust_in = SKID_STEP;
        FxArt::dust(global_position(), 1, 3, _ice_velocity.normalized() * -0.3);
    }
    return _ice_velocity;
}

double Player::move_factor() const {
    double factor = powers->product(&Power::walk_speed_factor) * kit->move_mult();
    if (frenzy_stacks > 0)
        factor *= 1 + frenzy_stacks * pval("frenzy"_id, "move"_id) / 100;
    return factor;
}

void Player::later(double seconds, std::function<void()> what) {
    after(seconds, [this, home = Ref<Node>(parent()), what = std::move(what)] {
        if (!dead && home && parent() == home)
            what();
    });
}

bool Player::on_foot() const { return !is_airborne() && !(action && action->steering()); }

void Player::board(Carrier* carrier) {
    riding = carrier;
    mask = LAYER_ENEMY;
    if (action && action->steering())
        _end_action();
    set_position(carrier->seat());
}

void Player::unboard(Vec2 at) {
    riding = nullptr;
    mask = LAYER_WORLD | LAYER_ENEMY;
    set_position(at);
}

void Player::paralyze(double seconds, Color color) {
    if (dead || invulnerable)
        return;
    stagger_left = std::max(stagger_left, seconds);
    _requests.clear();
    _end_action();
    set_pose("hurt", seconds);
    anim->flash(seconds, color);
}

void Player::_end_action() {
    if (Skill* running = std::exchange(action, nullptr))
        running->finish();
}

void Player::stop_acting() {
    _end_action();
    _requests.clear();
    _potion_requested = false;
}

void Player::_on_died() {
    _end_action();
    kit->reset();
    guard->reset();
    mana_shield.end();
    aim_preview = {};
    _requests.clear();
    anim->tint = DEAD_TINT;
    anim->pose_lean = -4;
    anim->pose_stretch = -10;
    set_pose("hurt");
    rig->hide();
}

void Player::revive() {
    stop_acting();  // drops the skills that were requested while the hero was dead
    dead = false;
    set_death_cause({});
    killer = nullptr;
    life = max_life;
    resource = resource_cap() * cdef->resource.start;
    stagger_left = madness_left = 0;
    caged = false;
    frenzy_stacks = 0;
    frenzy_left = armor_break_left = taunt_left = 0;
    powers->notify(&Power::on_revive);
    anim->tint = WHITE;
    anim->pose_lean = anim->pose_stretch = 0;
    set_pose({});
    rig->show();
}
