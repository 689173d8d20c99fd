#include "game/actors/monsters/act7/water/water_lord.h"

#include "game/actors/monsters/act7/water/calm_ripples.h"
#include "game/actors/monsters/act7/water/water_blob.h"
#include "game/actors/monsters/act7/water/water_fiend.h"
#include "game/actors/monsters/act7/water/water_ripples.h"
#include "game/actors/monsters/act7/water/water_rush.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/shallows.h"

static constexpr double FORMS = 0.9;  // s that his body needs to form
// s. `RUNS_APART`: his body dissolves before the split. `FLIES`: its water moves to the places of the two halves.
// `FLOWS_BACK`: the beaten halves flow together.
static constexpr double RUNS_APART = 0.9, FLIES = 0.45, FLOWS_BACK = 0.8;
static constexpr Color PALE{0.75, 0.95, 1};

static Vec2 floor_near(Vec2 at) { return Combat::nearest_walkable(at); }

void WaterLord::cast(Id skill) {
    mark_used(skill);
    StageBoss::cast(skill == "flood"_id && !Shallows::current ? "split"_id : skill);
}

void WaterLord::_begin(Id skill) {
    invulnerable = true;
    anim->flash(0.2, PALE);
    Sfx::play("wave_charge"_id, skill == "flood"_id ? 2 : -2);
    if (skill == "flood"_id)
        return _call_flood();
    anim->jitter(2, RUNS_APART);
    _change_solid(0, 0.6, RUNS_APART - 0.6);
}

Vec2 WaterLord::_cast(double, Actor* target) {
    if (state == "warn"_id && state_t >= RUNS_APART)
        _split(target);
    else if (state == "away"_id &&
             std::ranges::all_of(_halves, [](const Ref<WaterFiend>& half) { return !half || half->is_down; }))
        _recall_halves();
    else if (state == "flows_back"_id && state_t >= FLOWS_BACK)
        _join_halves();
    else if (state == "flood"_id)
        _hold_flood();
    return {};
}

void WaterLord::_clean_up() {
    LivingWater::_clean_up();
    body->set_input("speed"_id, 26);
    for (const Ref<WaterFiend>& half : _halves)
        if (half)
            half->queue_free();
    _halves.clear();
    if (_basin)
        _basin->stop_flood();
    _basin = nullptr;
}

// --- split

void WaterLord::_split(Actor* target) {
    Vec2 here = global_position(),
         toward = target && dist_to(target) > 4 ? here.direction_to(target->global_position()) : Vec2(0, 1);
    Sfx::play("water_burst"_id);
    GameFeel::shake(0.5);
    _splash(50, 26);
    hide_away(true);
    go("away"_id);
    for (int side : {-1, 1}) {
        auto* half = static_cast<WaterFiend*>(
            _add_minion("water_fiend"_id, here + toward.orthogonal() * (side * tiles("split_spread"_id))));
        if (!half)
            continue;
        half->lord = this;
        half->rise_after(FLIES);
        _halves.push_back(half);
        auto* blob = new WaterBlob;
        blob->from = here;
        blob->to = half->position();
        blob->time = FLIES;
        Combat::add_ground(blob, here);
    }
}

void WaterLord::_recall_halves() {
    Vec2 sum;
    int count = 0;
    for (const Ref<WaterFiend>& half : _halves)
        if (half) {
            sum += half->position();
            count++;
        }
    _meeting_point = count ? floor_near(sum / count) : position();
    for (const Ref<WaterFiend>& half : _halves)
        if (half)
            half->flow_to(_meeting_point, FLOWS_BACK);
    Sfx::play("water_intro"_id, -6);
    go("flows_back"_id);
}

void WaterLord::_join_halves() {
    constexpr double STANDS = 0.6;  // s for which he stands still after he has formed again
    set_position(_meeting_point);
    clear_path();
    hide_away(false);
    Sfx::play("water_burst"_id, -2);
    GameFeel::shake(0.45);
    GameFeel::flash(PALE, 0.2);
    _rise(FORMS, STANDS, [this] { end_cast(); });
}

// --- flood

void WaterLord::_call_flood() {
    _show_bubble(true);
    body->set_input("speed"_id, 70);
    _basin = Shallows::current;
    _basin->flood({.warn = prm("skill_warn"_id),
                   .rise = prm("flood_rise"_id),
                   .hold = prm("flood_hold"_id),
                   .fall = prm("flood_fall"_id),
                   .drift = tiles("raft_speed"_id)});
    go("flood"_id);
}

void WaterLord::_hold_flood() {
    double level = _basin ? _basin->level() : 0;
    _ripples->charge = std::max(0.2, level);
    anim->pose_lean = std::round(2 * std::sin(2.5 * state_t));
    anim->pose_stretch = std::round(3 * level);
    if (_basin && _basin->flooding())
        return;
    anim->kick(0, -6);
    _splash(30, 20);
    end_cast();
}

// --- entrance and death

void WaterLord::_show_rush(double seconds, bool outward) {
    const BossStage* stage = BossStage::here();
    if (!stage)
        return;
    auto* rush = new WaterRush(stage->playable.grow(-18));
    rush->seconds = seconds;
    rush->outward = outward;
    Combat::add_ground(rush, global_position());
}

void WaterLord::_omen(double seconds) {
    _show_rush(seconds, false);
    Sfx::play("water_intro"_id);
}

void WaterLord::_entrance() {
    constexpr double STANDS = 1.5, WATCHES = 1.5;  // s for which he stands still; s from then until he can attack
    Sfx::play("water_burst"_id, 2);
    GameFeel::shake(0.8);
    GameFeel::flash(PALE, 0.35);
    _rise(FORMS, STANDS, [this] {
        set_cooldown("blow"_id, WATCHES);
        set_cooldown("skill"_id, prm("first_skill"_id));
    });
}

void WaterLord::_death_show() {
    constexpr double BREAKS = 0.4, GOES = 1.4;  // s until his body breaks up; s that it then takes to dissolve
    _show_bubble(false);
    Sfx::play("water_burst"_id);
    Sfx::play("water_lord_death"_id, 2);
    GameFeel::shake(0.5);
    anim->flash(0.12);
    anim->jitter(2, 0.5);
    anim->pose_stretch = 4;
    tween("end"_id)
        .wait(BREAKS)
        .call([this] {
            _splash(40, 26);
            _show_rush(2, true);
            Combat::add_ground(new CalmRipples, global_position());
            _change_solid(0, GOES);
        })
        .wait(GOES)
        .call([this] {
            visual->hide();
            shadow->hide();
        });
}
