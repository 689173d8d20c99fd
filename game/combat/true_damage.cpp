#include "game/combat/true_damage.h"

#include "game/combat/combat.h"

static bool reaches(const Actor* body) { return body && !body->dead && !body->invulnerable; }

void TrueDamage::hit(Actor* body, double share, Id cause, Vec2 from, Id elem) {
    if (!reaches(body))
        return;
    body->set_death_cause(cause);  // set before the hit, which may kill
    body->take_damage(
        {.amount = body->max_life * share / std::max(body->damage_taken_mult(), 0.01), .from = from, .elem = elem});
    if (!body->dead)
        body->set_death_cause({});
}

void TrueDamage::drain(Actor* body, double share, Id cause, Color color) {
    if (!reaches(body))
        return;
    double amount = body->max_life * share;
    if (amount >= body->life)
        return TrueDamage::hit(body, share, cause, body->global_position(), "poison"_id);
    if (!body->ignores_damage())
        body->life -= amount;
    Combat::damage_number(body->global_position() - Vec2(0, body->body_height + 2), amount, false, color);
}
