#include "game/core/follow_camera.h"

#include "game/core/game_feel.h"
#include "game/core/settings.h"

// Returns the centre of a view of that width or height that shows nothing beyond `low` and `high`. A level that is
// smaller than the view is centred.
static double clamp_view(double at, double low, double high, double view) {
    return high - low <= view ? (low + high) / 2 : std::clamp(at, low + view / 2, high - view / 2);
}

Vec2 FollowCamera::screen_center() const {
    if (!_limited || !view)
        return position();
    Vec2 from = map_rect.position, to = map_rect.end();
    return {clamp_view(position().x, from.x, to.x, view->size.x), clamp_view(position().y, from.y, to.y, view->size.y)};
}

void FollowCamera::_move_view() {
    if (!view)
        return;
    Vec2 corner = screen_center() + GameFeel::shake_offset - view->size / 2;
    view->canvas_transform = Transform{{1, 0}, {0, 1}, -corner.round()};
}

void FollowCamera::_follow() {
    _limited = Settings::camera_stops_at_edge() && map_rect.size != Vec2();
    // The position and the rise are rounded separately, because the hero would jitter while walking otherwise.
    if (target)
        set_position(target->global_position().round() - Vec2(0, std::round(_rise)));
    _move_view();
}

void FollowCamera::snap_to_target() {
    _rise = wanted_rise = 0;
    _follow();
}

void FollowCamera::_frame(double delta) {
    _rise = move_toward(_rise, wanted_rise, 60 * delta);
    _follow();
}
