#include "game/actors/player/class_kit.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"
#include "game/actors/player/skills/skill.h"
#include "game/defs/skill_defs.h"

namespace {
const std::vector<Id> RIDE_BLOCKED = {"leap", "teleport", "chain_axe"};  // not on a ferry: they would move him off it
constexpr double WALK_EASE = 4;  // 1/s: how fast `_attack_move` changes when an attack starts or ends
}  // namespace

bool Player::is_held(Id skill) const { return std::find(held.begin(), held.end(), skill) != held.end(); }

// A second request for the same skill replaces the first one and keeps its place in the queue.
void Player::request_skill(Id skill, SkillAim aim) {
    for (Request& request : _requests)
        if (request.skill == skill) {
            request.aim = aim;
            request.left = REQUEST_BUFFER;
            return;
        }
    _requests.push_back({skill, aim, REQUEST_BUFFER});
}

// Starts requested skills. A skill with a cooldown waits until the running skill has had its effect, for at most
// REQUEST_BUFFER, and then interrupts its recovery. A skill without a cooldown waits for the end of a recovery, however
// long that takes. "whirlwind" and some other skills that run while their button is held are recovering from the start.
// They are interrupted by skills without a cooldown, too, except by the basic attack.
void Player::_serve_requests(double delta) {
    for (size_t i = 0; i < _requests.size();) {
        Request request = _requests[i];
        Skill* wanted = skill(request.skill);
        bool busy = action && !action->recovering;
        bool gives_way = action && action->aim == Skill::HOLD && is_held(action->id) && wanted != basic;
        bool patient =
            wanted && wanted->free_cast() && (wanted->reuse_blocked() || (action && action->recovering && !gives_way));
        bool served = wanted && !busy && !patient && _start(wanted, request.aim);
        if (i >= _requests.size())  // starting the skill has cleared all requests
            return;
        bool too_late = !served && !patient && (_requests[i].left -= delta) <= 0;
        if (too_late && wanted)  // not said earlier, because an enemy could still have come into reach
            _say_why_refused(wanted);
        if (served || too_late)
            _requests.erase(_requests.begin() + long(i));
        else
            i++;
    }
}

bool Player::_start(Skill* skill, SkillAim aim) {
    if (riding && std::find(RIDE_BLOCKED.begin(), RIDE_BLOCKED.end(), skill->id) != RIDE_BLOCKED.end()) {
        ride_refused.emit(SkillDefs::info(skill->id).text("name", skill->id.text()));
        return false;
    }
    if (!skill->can_use() || skill->reuse_blocked())
        return false;
    _end_action();
    action = skill;
    last_skill = skill->id;
    kit->on_action(skill);
    next_hand();
    skill_started.emit(skill, aim);
    {
        DamageSource now(this, skill->src);
        skill->begin(aim);
    }
    powers->notify(&Power::on_skill, skill);
    return true;
}

void Player::_say_why_refused(Skill* skill) {
    if (std::string lack = skill->refusal_text(); !lack.empty())
        say(lack);
}

Skill* Player::_held_skill(bool hold) const {
    for (Id id : held)
        if (Skill* found = skill(id);
            found && (hold ? found->aim == Skill::HOLD : found->aim == Skill::TAP && found->current_cooldown() <= 0))
            return found;
    return nullptr;
}

Vec2 Player::_use_skills(Vec2 move, double speed, double delta) {
    auto aim_of = [this](const Skill* skill) {
        auto found = held_aim.find(skill->id);
        return found == held_aim.end() ? SkillAim() : SkillAim(found->second);
    };
    _serve_requests(delta);
    if (Skill* hold = _held_skill(true);
        hold && hold != action && (!action || action->recovering) && !_start(hold, aim_of(hold)))
        _say_why_refused(hold);
    Skill* repeat = _held_skill(false);
    Actor* chased = move == Vec2() ? _chase_target(repeat) : nullptr;
    if (!chased)
        _substitute = nullptr;
    if (!action && repeat && repeat->can_use() && (!chased || _within_reach(chased) || _is_blocked()))
        _start(repeat, aim_of(repeat));
    if (Skill* running = action) {
        DamageSource now(this, running->src);
        running->update(delta);
        if (action == running && !running->active)
            action = nullptr;
    }
    if (dead)
        return {};

    bool may_repeat = repeat && repeat->can_use();
    double slowed = 1;
    if (action)
        slowed = action->move_mult();
    else if (may_repeat && !chased)
        slowed = repeat->move_mult();
    _attack_move += std::clamp(slowed - _attack_move, -WALK_EASE * delta, WALK_EASE * delta);
    Vec2 desired = move * speed * _attack_move;
    if (chased && !action && !_within_reach(chased)) {
        _attack_move = 1;
        desired = global_position().direction_to(chased->global_position()) * speed;
    }
    if (action && action->steering())
        desired = action->move_velocity;
    if (!action && (!may_repeat || chased) && std::abs(desired.x) > 1)
        set_facing(desired.x);
    return desired;
}
