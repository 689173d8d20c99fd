#include "game/world/lands/air_part.h"

#include "engine/canvas/view.h"

#include <algorithm>

void AirPart::run(double delta) {
    _clock += delta;
    if ((_since += delta) < _every)
        return;
    _since = std::min(_since - _every, _every);
    _move(_every);
    queue_redraw();
}

void AirPart::_draw(Canvas& canvas) {
    if (View* land = view())
        _draw_over(canvas, land->world_rect());
}
