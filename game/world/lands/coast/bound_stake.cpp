#include "game/world/lands/coast/bound_stake.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tween.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/fx/on_body/fx_number.h"

BoundStake::BoundStake(int floods, Vec2 home) : _left(floods), _home(home) {}

void BoundStake::_ready() {
    _picture = add_child(new Sprite);
    _show("stake_bound");
}

void BoundStake::_show(const char* picture) {
    _picture->texture = Texture::load(std::string("assets/quest/") + picture + ".png");
    _picture->offset = {-std::round(_picture->texture.width() / 2.0), 4.0 - _picture->texture.height()};
    _held = 0;
    queue_redraw();
}

void BoundStake::tick(double delta, const Player* hero) {
    if (state != BOUND)
        return;
    queue_redraw();
    bool with_him = !hero->dead && hero->position().distance_to(position()) <= NEAR && hero->velocity.length() < STILL;
    if (!with_him && _held == 0)
        return;
    _held = with_him ? _held + delta : 0;
    if (_held < HOLD)
        return;
    state = FREED;
    _run_off();
    _show("stake_freed");
    freed.emit();
}

void BoundStake::interrupt() {
    if (std::exchange(_held, 0) > 0)
        queue_redraw();
}

void BoundStake::flood() {
    if (state != BOUND)
        return;
    queue_redraw();
    if (--_left > 0)
        return;
    state = DROWNED;
    _show("stake_drowned");
    drowned.emit();
}

void BoundStake::_run_off() {
    Vec2 way = position().distance_to(_home) <= 1 ? Vec2(-1, 0) : position().direction_to(_home);
    auto* runner = add_child(new Sprite);
    runner->texture = Texture::load("assets/quest/stake_runner.png");
    runner->offset = {-16, -32};
    runner->flip_h = way.x < 0;
    runner->set_position({0, 3});
    constexpr double SECONDS = 2.6, SPEED = 70;
    runner->tween()
        .value(runner->position(), runner->position() + way * (SPEED * SECONDS), SECONDS,
               [runner](Vec2 at) { runner->set_position(at); })
        .parallel()
        .to(
            SECONDS, [runner](double t) { runner->modulate.a = float(1 - t); }, Ease::IN_QUAD)
        .call([runner] { runner->queue_free(); });
}

void BoundStake::_draw(Canvas& canvas) {
    if (state != BOUND)
        return;
    double seen = FxNumber::opacity_in({position() - Vec2(38, 72), {76, 12}});
    Color color(_left > 1 ? Color(1.0, 0.85, 0.5) : Color(1.0, 0.45, 0.35), seen);
    canvas.text({-60, -62}, 120, Align::CENTER, text::format("再涨 %d 次潮就淹了", {_left}), 9, color, 3,
                Color(BLACK, seen));
    if (_held > 0)
        canvas.arc({0, -52}, 7, -PI / 2, -PI / 2 + TAU * std::min(_held / HOLD, 1.0), 20, {1.0, 0.9, 0.55}, 2);
}
