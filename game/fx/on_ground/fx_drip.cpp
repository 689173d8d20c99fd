#include "game/fx/on_ground/fx_drip.h"

#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/on_ground/fx_splat.h"

void FxDrip::spawn(Vec2 at, double ground_y, double size, bool blood) {
    auto* drip = new FxDrip;
    drip->_ground_y = ground_y;
    drip->_size = size;
    drip->_hang = chance::from(0.35, 0.9);
    drip->_color = blood ? brood_colors::BLOOD.lightened(0.15) : brood_colors::FLESH;
    FxLayers::add_air(drip, at);
}

void FxDrip::_frame(double delta) {
    _clock += delta;
    if (_clock > _hang) {
        _speed += 520 * delta;
        set_position(position() + Vec2(0, _speed * delta));
        if (position().y >= _ground_y) {
            FxSplat::spawn({position().x, _ground_y}, _size);
            return queue_free();
        }
    }
    queue_redraw();
}

void FxDrip::_draw(Canvas& canvas) {
    double w = std::max(std::round(_size * 0.6), 1.0);
    if (_clock <= _hang) {  // the drop still hangs on a thread, which gets longer
        double length = std::round(2.2 * _size * _clock / _hang);
        canvas.rect({0, 0, 1, length}, _color.darkened(0.25));
        canvas.rect({-std::floor(w / 2), length, w, w}, _color);
    } else {
        canvas.rect({-std::floor(w / 2), -_size, w, _size + 1}, _color);
        canvas.rect({-std::floor(w / 2), -_size + 1, 1, 1}, brood_colors::FLESH_HI);
    }
}
