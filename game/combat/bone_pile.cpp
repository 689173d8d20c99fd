#include "game/combat/bone_pile.h"

#include "game/fx/chance.h"

void BonePile::_ready() {
    for (int i = 0; i < 14; i++)
        _bits.push_back((on_ground(chance::angle(), 0.45) * (std::sqrt(chance::from(0, 1)) * 8)).round());
    Combat::add_remains(this);
}

void BonePile::consume_corpse() {
    _left = 0;
    queue_free();
}

void BonePile::_frame(double delta) {
    if (lasting)
        return;
    _left -= delta;
    if (_left <= 0)
        return queue_free();
    set_visible(_left > 1 || int(_left * 8) % 2 == 0);
}

void BonePile::_draw(Canvas& canvas) {
    for (size_t i = 0; i < _bits.size(); i++)
        canvas.rect({_bits[i], {i % 2 ? 1 : 2, 1}}, i % 3 ? Color(0.82, 0.86, 0.76) : Color(0.55, 0.62, 0.52));
}
