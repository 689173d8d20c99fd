#include "game/ground/ground.h"

Ground& Ground::here() {
    static Ground plain;
    return _top ? *_top : plain;
}

void Ground::_add_layer() {
    _remove_layer();
    _below = _top;
    _top = this;
}

void Ground::_remove_layer() {
    for (Ground** layer = &_top; *layer; layer = &(*layer)->_below)
        if (*layer == this) {
            *layer = _below;
            break;
        }
    _below = nullptr;
}

Vec2 Ground::flow(Vec2 at) const { return _below ? _below->flow(at) : Vec2(); }
double Ground::grip(Vec2 at) const { return _below ? _below->grip(at) : 0; }
double Ground::knock_fade(Vec2 at) const { return _below ? _below->knock_fade(at) : 1; }
Ground::Light Ground::light(Vec2 at) const { return _below ? _below->light(at) : EVEN; }
Vec2 Ground::light_origin() const { return _below ? _below->light_origin() : NOWHERE; }
bool Ground::blocked(Vec2 at) const { return _below && _below->blocked(at); }
bool Ground::deadly(Vec2 at) const { return _below && _below->deadly(at); }
bool Ground::snowy() const { return _below && _below->snowy(); }
bool Ground::stormy() const { return _below && _below->stormy(); }

void Ground::warm(double by) {
    if (_below)
        _below->warm(by);
}
