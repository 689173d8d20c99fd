#include "game/fx/fx.h"

void Fx::_ready() {
    if (additive)
        material = Material::blend_only(Blend::ADD);
    set_visible(delay <= 0);
}

int Fx::frame_at(double t) const {
    int f = int(t * fps);
    if (peak < 0 || f <= peak)
        return f;
    double after = t - (peak + 1) / fps - peak_hold;
    return after < 0 ? peak : peak + 1 + int(after * fps / std::max(tail, 0.01));
}

double Fx::play_seconds() const {
    if (peak < 0)
        return frames / fps;
    return (peak + 1) / fps + peak_hold + std::max(frames - peak - 1, 0) * tail / fps;
}

double Fx::progress() const { return std::clamp(double(frame) / std::max(frames - 1, 1), 0.0, 1.0); }

bool Fx::_wait_and_follow(double delta) {
    if (delay > 0) {
        delay -= delta;
        set_visible(delay <= 0);
        return false;
    }
    time += delta;
    if (follow.was_set()) {
        if (!follow || !follow->in_tree()) {
            queue_free();
            return false;
        }
        set_global_position(follow->global_position() + follow_offset);
    }
    return true;
}

void Fx::_frame(double delta) {
    if (!_wait_and_follow(delta))
        return;
    int now = loop ? int(time * fps) : frame_at(time);
    if (now != frame) {
        frame = now;
        if (!loop && frame >= frames)
            return queue_free();
        queue_redraw();
    }
    _step(delta);
}

void Fx::lay_beneath(Node2D* mark) {
    mark->defer([mark] { mark->parent()->move_child(mark, 0); });
}

void Fx::draw_cell(Canvas& canvas, const Texture& strip, int frames, int cell, Color tint) {
    int w = strip.width() / std::max(frames, 1), h = strip.height();
    canvas.region(strip, {-(w / 2), -(h / 2), w, h}, {w * cell, 0, w, h}, tint);
}
