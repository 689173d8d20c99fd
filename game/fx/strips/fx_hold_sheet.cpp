#include "game/fx/strips/fx_hold_sheet.h"

void FxHoldSheet::release() {
    if (_released < 0)
        _released = time;
}

void FxHoldSheet::_frame(double delta) {
    if (!_wait_and_follow(delta))
        return;
    if (hold > 0 && time >= hold)
        release();
    double intro = loop_from / fps;
    int now;
    if (_released >= 0)
        now = loop_to + 1 + int((time - _released) * fps);
    else if (time < intro)
        now = int(time * fps);
    else
        now = loop_from + int((time - intro) * (loop_fps > 0 ? loop_fps : fps)) % (loop_to - loop_from + 1);
    if (now >= frames)
        return queue_free();
    if (now != frame) {
        frame = now;
        queue_redraw();
    }
}
