#include "game/actors/player/skills/skill.h"

#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/stat_block.h"
#include "game/core/tuning.h"
#include "game/defs/skill_defs.h"

Skill::Skill(Player* player, Id id) : player(player), id(id), src("sk:" + id.text()) {
    const Dict& record = SkillDefs::info(id);
    display_name = record.text("name");
    short_name = record.text("short");
    Id how = record.id("aim");
    if (how == "point"_id)
        aim = POINT;
    else if (how == "direction"_id)
        aim = DIRECTION;
    else if (how == "hold"_id)
        aim = HOLD;
}

double Skill::total_cooldown() const { return current_cooldown() * player->cd_mult(); }
double Skill::radius_px(Id key) const { return val(key) * TILE * player->area_mult(); }
int Skill::level() const { return player->passive(id); }
double Skill::val(Id key) const { return SkillDefs::value(id, key, std::max(level(), 1)); }
double Skill::move_mult() const { return GameFeel::attack_move_melee; }

bool Skill::affordable() { return level() > 0 && player->can_pay(price()); }
bool Skill::_lacks_enemy() const { return needs_enemy() > 0 && !player->target_within(needs_enemy()); }
std::string Skill::refusal_text() { return cd_left <= 0 && affordable() && _lacks_enemy() ? "够不着人" : ""; }

double Skill::cooldown_ratio() const {
    double total = total_cooldown();
    return total > 0 ? cd_left / total : 0;
}

void Skill::tick_cooldown(double delta) {
    cd_left = std::max(cd_left - delta, 0.0);
    reuse_left = std::max(reuse_left - delta, 0.0);
}

void Skill::begin(SkillAim aim) {
    active = true;
    recovering = false;
    time = 0;
    move_velocity = {};
    cd_left = total_cooldown();
    player->spend_resource(price());
    _begin(aim);
    reuse_left = free_cast() ? full_time() : 0;
}

void Skill::update(double delta) {
    _previous_time = time;
    time += delta;
    _update(delta);
    if (double all = _duration(); active && all > 0 && time >= all)
        finish();
}

void Skill::finish() {
    if (!active)
        return;
    active = recovering = false;
    move_velocity = {};
    player->anim->pose_lean = player->anim->pose_stretch = 0;
    if (player->anim->pose_name != "hurt"_id)
        player->set_pose({});
    _end();
}

int Skill::stop_frames(int extra) const { return std::max(Tuning::i("hit_stop_frames") + extra, 0); }

Texture Skill::icon_for(Id skill) {
    std::string path = "assets/icons/skills/" + skill.text() + ".png";
    return Texture::exists(path) ? Texture::load(path) : Texture();
}

Vec2 Skill::aim_direction(SkillAim aim) const { return aim_direction(aim, Player::LOCK_RANGE); }

Vec2 Skill::aim_direction(SkillAim aim, double reach_px, double speed) const {
    Vec2 drag = drag_dir(aim);
    return drag == Vec2() ? player->aim_dir(reach_px, speed) : drag;
}

Actor* Skill::target_in_dir(Vec2 dir, double range_px, double half) const {
    Actor* best = nullptr;
    double least = 0;
    for (Actor* enemy : Combat::in_cone(player->global_position(), dir, range_px, half)) {
        double away = enemy->global_position().distance_to(player->global_position());
        if (!best || away < least) {
            best = enemy;
            least = away;
        }
    }
    return best;
}

Actor* Skill::pick_target(SkillAim aim, double range_px) const {
    Vec2 drag = drag_dir(aim);
    Actor* target = drag == Vec2() ? nullptr : target_in_dir(drag, range_px);
    return target ? target : player->target_within(range_px);
}

AimShape Skill::shape_target(double range_px, double r, double lane_len, double lane_w, SkillAim aim) const {
    if (Actor* target = pick_target(aim, range_px))
        return shape_ring(target->global_position(), r > 0 ? r : target->radius + 4);
    return shape_lane({aim_direction(aim)}, lane_len, lane_w);
}
