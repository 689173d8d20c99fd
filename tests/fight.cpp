#include "tests/fight.h"

#include "engine/tree/tree.h"
#include "game/bodies/body_animator.h"
#include "game/core/tuning.h"
#include "game/fx/on_ground/fx_telegraph.h"

void Target::hurt(const EnemyHit& hit) {
    auto* by = static_cast<Monster*>(hit.attacker);
    hits.push_back({hit.ratio, by ? by->kind : Id(), by ? by->state : Id(), by && _announced(by)});
    taken += hit.ratio;
}

std::vector<Monster*> Target::monsters_within(double px) const {
    std::vector<Monster*> found;
    for (Actor* enemy : Combat::in_circle(global_position(), px))
        found.push_back(static_cast<Monster*>(enemy));
    return found;
}

void Target::_frame(double) {
    for (auto* line : Arena::effects<FxTelegraph>())
        if (line->shape == FxTelegraph::LINE && line->t < 0.03)
            _lanes.push_back({line->global_position(), Vec2::from_angle(line->dir_angle), line->radius, line->width});
}

bool Target::_announced(const Monster* by) const {
    Vec2 here = global_position();
    if (by->state == "charge"_id || by->state == "heavy_dash"_id) {
        constexpr double REACH = 10;  // px by which a charge may hit beyond its warning line
        for (const Lane& lane : _lanes) {
            Vec2 d = here - lane.from;
            double along = d.dot(lane.dir), beside = std::fabs(d.dot(lane.dir.orthogonal()));
            if (beside <= lane.width / 2 + radius + 1 && along >= -by->radius - radius &&
                along <= lane.length + by->radius + radius + REACH)
                return true;
        }
        return false;
    }
    for (auto* warning : Arena::effects<FxTelegraph>()) {
        Vec2 d = here - warning->global_position();
        bool inside = warning->shape != FxTelegraph::LINE && d.length() <= warning->radius + radius + 1;
        if (warning->shape == FxTelegraph::CONE)
            inside =
                inside && std::fabs(Vec2::from_angle(warning->dir_angle).angle_to(d)) <= warning->half_angle + 0.16;
        if (inside && std::fabs(warning->t - warning->duration) < 0.01)  // it ends in this tick
            return true;
    }
    return false;
}

Fight::Fight(int cells, uint64_t seed) : Arena(cells, seed), _begun(tree().ticks()) {
    // `Target::hurt` doesn't receive all kinds of damage, and monsters ignore a dead hero.
    Tuning::set_value("god_mode", true);
    hero = place(new Target, middle());
    Combat::player = hero;
}

void Fight::dance(const Monster* monster) {
    int64_t tick = tree().ticks() - _begun;
    if (tick % 277)
        return;
    Vec2 inward = monster->position().direction_to(middle());
    hero->set_position(monster->position() + (inward == Vec2() ? Vec2(1, 0) : inward) * (tick % 554 ? 45 : 135));
}

bool Fight::threatens() const {
    return std::ranges::any_of(effects<FxTelegraph>(), [](auto* warning) { return warning->t < warning->duration; });
}

void Fight::leave() {
    Node* root = tree().root();
    root->remove_child(actors);
    for (Node2D* layer : {Combat::fx_ground.get(), Combat::fx_air.get()})
        for (Node* effect : layer->children())
            effect->queue_free();
    run(1);
    root->add_child(actors, 2);
}

bool Fight::until(double seconds, const std::function<bool()>& so) {
    for (int i = int(seconds * 60); i > 0 && !so(); i--)
        step();
    return so();
}

bool is_back_to_normal(const Monster* monster) {
    double lift = monster->is_airborne() ? 0 : -monster->visual->position().y - monster->hover;
    return monster->visual->visible() && monster->shadow->visible() && !monster->invulnerable && !monster->hidden &&
           monster->layer == Actor::LAYER_ENEMY && monster->mask == (Actor::LAYER_WORLD | Actor::LAYER_PLAYER) &&
           std::fabs(lift) <= monster->float_amp + 1 && !monster->anim->still &&
           monster->anim->tint == monster->own_tint;
}
