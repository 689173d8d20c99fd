#include "game/world/lands/air_part.h"

#include "engine/canvas/view.h"

void AirPart::run(double delta) {
    // The air keeps moving under the death screen, which pauses the game and so stops `SlowClock`.
    double passed = tree().paused ? delta : _steps.step();
    _clock += passed;
    _since += passed;
    if (_since < _every - 0.01)
        return;
    _move(std::exchange(_since, 0));
    queue_redraw();
}

void AirPart::_draw(Canvas& canvas) {
    if (View* land = view())
        _draw_over(canvas, land->world_rect());
}
