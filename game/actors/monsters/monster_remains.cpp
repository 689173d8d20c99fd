#include "game/actors/monsters/monster_remains.h"

#include "game/actors/monsters/monster.h"
#include "game/fx/flying/fx_shards.h"

MonsterRemains* MonsterRemains::of(Monster* monster) {
    auto* remains = new MonsterRemains;
    remains->_monster = monster;
    remains->_scatter();
    return Combat::add_ground(remains, monster->global_position());
}

void MonsterRemains::_scatter() {
    Random& random = Random::shared();
    const Image& body = FxShards::image_of(_monster->body->texture);
    std::vector<Color> palette;
    for (int i = 0; i < 80 && palette.size() < 16 && body.width() > 0; i++) {
        Color pixel = body.at(random.whole(0, body.width() - 1), random.whole(0, body.height() - 1));
        if (pixel.a > 0.5)
            palette.push_back(pixel * _monster->own_tint);
    }
    if (palette.empty())
        palette.push_back({0.4, 0.3, 0.25});
    bool bones = _monster->def.id("death"_id) == "bones"_id;
    double spread = _monster->radius + (bones ? 6 : 4);
    for (int i = 0; i < (bones ? 18 : 12); i++) {
        Vec2 at = Vec2::from_angle(random.range(0, TAU)) * (spread * std::sqrt(random.real())) * Vec2(1, 0.45);
        Vec2 size = i % 3 == 0 ? Vec2(2, 2) : Vec2(1, 1);
        if (bones && i % 2 == 0)
            size = {2, 1};
        _bits.push_back({{at.round(), size}, palette[size_t(i) % palette.size()].darkened(0.3)});
    }
}

// In the last second before they disappear, the remains blink.
void MonsterRemains::_frame(double) {
    if (!_monster)
        return queue_free();
    double left = _monster->remains_left;
    set_visible(left > 1 || int(left * 8) % 2 == 0);
}

void MonsterRemains::_draw(Canvas& canvas) {
    for (const Bit& bit : _bits)
        canvas.rect(bit.area, bit.color);
}
