#include "game/combat/plague_mark.h"

#include "game/bodies/actor.h"

static constexpr Color INCUBATING{0.14, 0.3, 0.1}, BROKEN_OUT{0.3, 0.6, 0.15};

PlagueMark* PlagueMark::of(const Actor* body) {
    auto* mark = body ? body->find<PlagueMark>("PlagueMark"_id) : nullptr;
    return mark && !mark->is_freeing() ? mark : nullptr;
}

bool PlagueMark::infected(const Actor* body) {
    PlagueMark* mark = of(body);
    return mark && mark->incubate_left <= 0 && mark->left > 0;
}

void PlagueMark::clear(Actor* body) {
    if (PlagueMark* mark = of(body))
        mark->queue_free();
}

StatusEntry PlagueMark::status() const {
    if (incubate_left > 0)
        return {.left = incubate_left, .letter = "潜", .color = INCUBATING};
    return {.left = left, .letter = "疫", .color = BROKEN_OUT};
}

void PlagueMark::_frame(double delta) {
    double& time_left = incubate_left > 0 ? incubate_left : left;
    time_left -= delta;
    if (left <= 0)
        queue_free();
}
