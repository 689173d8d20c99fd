#include "game/combat/doom.h"

#include "game/combat/combat.h"

void doom(Actor* body, Id cause, const std::string& word, Color color) {
    if (!body || body->dead)
        return;
    bool spared = Combat::truce() && !body->in_group("enemies"_id);
    if (body->crushed() || body->invulnerable || spared)
        return;
    Combat::damage_text(body->global_position() - Vec2(0, body->body_height + 10), word, color);
    if (body->ignores_damage())
        return;
    body->set_death_cause(cause);
    body->life = 0;
    body->die();
}

std::vector<Actor*> everybody() {
    std::vector<Actor*> all = Combat::friends();
    for (Actor* enemy : Combat::enemies())
        all.push_back(enemy);
    return all;
}

std::vector<Actor*> everybody_in(Vec2 center, double r) {
    std::vector<Actor*> all = everybody();
    std::erase_if(all, [&](Actor* body) { return center.distance_to(body->global_position()) >= r + body->radius; });
    return all;
}
