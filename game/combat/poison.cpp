#include "game/combat/poison.h"

#include "game/combat/combat.h"
#include "game/fx/fx_lib.h"

void Poison::apply(Actor* target, double ratio, double seconds, int level, Color color) {
    if (!target || target->dead || target->invulnerable)
        return;
    auto* poison = target->find<Poison>("Poison"_id);
    if (!poison) {
        poison = new Poison;
        poison->name = "Poison";
        target->add_child(poison);
    }
    poison->ratio = std::max(poison->left > 0 ? poison->ratio : 0, ratio);
    poison->left = std::max(poison->left, seconds);
    poison->level = level;
    poison->color = color;
}

void Poison::_frame(double delta) {
    auto* target = dynamic_cast<Actor*>(parent());
    bool in_town = Land::here().town;  // poison ends in towns, so that the hero doesn't die there
    // This is checked before `left` is reduced. So if the time has run out, apply() can still prolong it until the next
    // frame.
    if (!target || target->dead || in_town || left <= 0)
        return queue_free();
    left -= delta;
    _next -= delta;
    if (_next <= 0) {
        _next = TICK;
        Vec2 at = target->global_position();
        FxLib::glow(at - Vec2(0, 12), 7, color);
        Combat::hurt_friend(target, {ratio, level, at, color == FIRE ? "fire"_id : "poison"_id});
    }
}
