// Status effects that the hero's side can put on a monster, and how they run out.
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/tuning.h"
#include "game/fx/fx_lib.h"
#include "game/ground/ground.h"

Color Monster::curse_color(Id curse) {
    // clang-format off
    static const std::map<Id, Color> COLORS = {
        {"amplify",   {0.95, 0.25, 0.2}},
        {"decrepify", {0.7, 0.68, 0.55}},
        {"thirst",    {0.85, 0.15, 0.4}},
        {"reanimate", {0.55, 0.95, 0.6}},
        {"terror",    {0.75, 0.45, 1.0}},
    };
    // clang-format on
    auto found = COLORS.find(curse);
    return found == COLORS.end() ? WHITE : found->second;
}

bool Monster::targetable() const {
    return !dead && !statue && !hidden && Ground::here().light(position()) != Ground::DARK;
}

Vec2 Monster::center() const { return Actor::center() - Vec2(0, hover); }

bool Monster::heavy() const { return elite || is_boss() || knockback_resist >= 1; }

double Monster::damage_taken_mult() const {
    bool lit = Ground::here().light(position()) == Ground::LIT;
    return Actor::damage_taken_mult() * (1 + curse_pow("amplify"_id)) * (lit ? 1.3 : 1);
}

double Monster::slow_factor() const {
    bool lit = Ground::here().light(position()) == Ground::LIT;
    return Actor::slow_factor() * (1 - curse_pow("decrepify"_id)) * (lit ? 0.8 : 1);
}

double Monster::attacker_heal_share() const { return curse_pow("thirst"_id); }

double Monster::incoming_scale(Id elem) const {
    double factor = elem ? def.dict("elem_mult"_id).num(elem, 1) : 1;
    return std::max(Tuning::f("test_damage"_id) * factor * damage_taken_mult(), 0.0001);
}

void Monster::heal(double amount) {
    if (!dead)
        life = std::min(life + amount, max_life);
}

void Monster::_reset_pose() { anim->pose_stretch = anim->pose_lean = 0; }

void Monster::_reset_ai() {
    _reset_pose();
    go("idle"_id);
}

void Monster::_stop_actions() {
    _reset_ai();
    if (_heavy)
        _heavy->stop();
    clear_telegraphs();
    part_rest();
    if (emerge_left <= 0)
        _reset_pose();
}

void Monster::stun(double seconds) {
    if (dead || hidden)
        return;
    _stop_actions();
    stun_left = std::max(stun_left, seconds);
    go("stunned"_id);
}

void Monster::fear(double seconds, Vec2 from) {
    if (!dead && !heavy() && rally_left <= 0 && targetable() && seconds > 0)
        _run_from(from, seconds);
}

void Monster::_run_from(Vec2 from, double seconds) {
    _stop_actions();
    stun_left = 0;
    fear_left = std::max(fear_left, seconds);
    _fear_from = from;
    go("feared"_id);
}

void Monster::interrupt() {
    if (dead)
        return;
    bool held = is_stunned() || is_feared();
    Id before = state;
    _stop_actions();
    if (held)
        state = before;
}

void Monster::ignite(int stacks, double dps, double seconds, int max_stacks) {
    if (!targetable())
        return;
    bool burning = burn_stacks > 0 && burn_left > 0;
    burn_dps = std::max(burning ? burn_dps : 0, dps);
    if (!burning)
        _burn_t = BURN_TICK;
    burn_stacks = std::min(burn_stacks + stacks, max_stacks);
    burn_left = std::max(burn_left, seconds);
}

std::pair<int, double> Monster::consume_burn() {
    std::pair<int, double> burn{burn_stacks, burn_stacks * burn_dps * std::max(burn_left, 0.0)};
    burn_stacks = 0;
    burn_left = 0;
    return burn;
}

void Monster::chill(double amount, double seconds) {
    if (dead)
        return;
    apply_slow(amount, seconds);
    chill_left = std::max(chill_left, seconds);
}

// For freezes and ice prisons, which are stuns of the same length. Stuns the monster and sets `timer`, the time that
// the freeze or prison lasts. Returns false if the monster can't be stunned now.
bool Monster::_stun_and_set(double seconds, double& timer) {
    if (dead || !targetable() || seconds <= 0)
        return false;
    if (heavy())
        seconds *= HEAVY_FREEZE;
    double before = stun_left;
    stun_left = 0;
    stun(seconds);
    double gained = stun_left;
    stun_left = std::max(gained, before);
    if (gained <= 0)
        return false;
    timer = std::max(timer, gained);
    return true;
}

bool Monster::freeze(double seconds) {
    if (!_stun_and_set(seconds, freeze_left))
        return false;
    chill_left = std::max(chill_left, freeze_left);
    anim->still = true;
    anim->tint = ICE_TINT;
    return true;
}

bool Monster::imprison(double seconds) { return _stun_and_set(seconds, prison_left); }

static void release_body(Monster* monster) {
    monster->anim->still = false;
    monster->anim->tint = monster->own_tint;
    monster->anim->apply_tint();
}

void Monster::thaw() {
    if (!is_frozen())
        return;
    freeze_left = 0;
    release_body(this);
    FxLib::ice_shatter(center(), true, body_height * 0.5);
    if (prison_left > 0) {
        stun_left = prison_left;
        return;
    }
    stun_left = 0;
    anim->pose_lean = 0;
    go("idle"_id);
}

void Monster::shock(double seconds) {
    if (!dead)
        shock_left = std::max(shock_left, seconds);
}

int Monster::element_count() const {
    return (burn_stacks > 0) + (chill_left > 0 || freeze_left > 0) + (shock_left > 0);
}

// Each curse has a slot in `curses`. The new curse takes a free one among the first `most` slots. If there is none, it
// replaces the curse in the last of them. A curse that the monster already has is removed first.
void Monster::curse_with(Id id, double seconds, double power, Vec2 from, size_t most, double beside) {
    if (!targetable() || seconds <= 0)
        return;
    if (heavy())
        seconds *= HEAVY_CURSE;
    std::ranges::replace_if(
        curses, [id](const Curse& curse) { return curse.id == id; }, Curse());
    size_t place = std::min(size_t(std::ranges::find(curses, Id(), &Curse::id) - curses.begin()), most - 1);
    curses.resize(std::max(curses.size(), place + 1));
    curses[place] = {id, place == 0 ? seconds : seconds * beside, power};
    if (id == "terror"_id)
        fear(seconds, from.finite() ? from : global_position() - Vec2(facing, 0));
}

bool Monster::cursed(Id id) const { return std::ranges::count(curses, id, &Curse::id) > 0; }
int Monster::curse_count() const { return int(curses.size()) - int(std::ranges::count(curses, Id(), &Curse::id)); }

double Monster::curse_pow(Id id) const {
    auto curse = std::ranges::find(curses, id, &Curse::id);
    return curse == curses.end() ? 0 : curse->power;
}

bool Monster::_any_status() const {
    return burn_stacks > 0 || chill_left > 0 || freeze_left > 0 || shock_left > 0 || prison_left > 0 ||
           curse_count() > 0;
}

void Monster::_tick_status(double delta) {
    for (Curse& curse : curses)
        if (curse.id && (curse.left -= delta) <= 0)
            curse = {};
    _burn(delta);
    if (dead)
        return;
    for (double* left : {&chill_left, &shock_left, &prison_left})
        *left = std::max(*left - delta, 0.0);
    if (freeze_left > 0) {
        freeze_left -= delta;
        if (freeze_left <= 0 || stun_left <= 0) {
            freeze_left = 0;
            release_body(this);
        }
    }
}

void Monster::_burn(double delta) {
    if (burn_stacks <= 0)
        return;
    burn_left -= delta;
    _burn_t -= delta;
    if (_burn_t <= 0) {
        _burn_t += BURN_TICK;
        double damage = burn_stacks * burn_dps * BURN_TICK;
        if (Player* hero = _player())
            hero->dot_hit(this, damage, "fire"_id);
        else
            take_damage({damage, false, global_position()});
    }
    if (burn_left <= 0)
        burn_stacks = 0;
}

void Monster::_clear_statuses() {
    curses.clear();
    burn_stacks = 0;
    burn_left = prison_left = shock_left = chill_left = 0;
    if (freeze_left > 0) {
        freeze_left = 0;
        release_body(this);
    }
}
