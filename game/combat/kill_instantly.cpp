#include "game/combat/kill_instantly.h"

#include "game/combat/combat.h"

void kill_instantly(Actor* body, Id cause, const std::string& word, Color color) {
    if (!body || body->dead)
        return;
    bool spared = Combat::in_truce() && !body->in_group("enemies"_id);
    if (body->handle_instant_kill() || body->invulnerable || spared)
        return;
    Combat::damage_text(body->global_position() - Vec2(0, body->body_height + 10), word, color);
    if (body->ignores_damage())
        return;
    body->set_death_cause(cause);
    body->life = 0;
    body->die();
}
