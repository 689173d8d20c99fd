#include "game/world/lands/coast/cabin.h"

#include "engine/canvas/sprite.h"
#include "engine/canvas/tile_layer.h"
#include "game/combat/combat.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/map_grid.h"

Cabin::Cabin(Ground ground, const std::string& atlas) : ground(std::move(ground)), _atlas(atlas) {}

void Cabin::_ready() {
    auto* layer = add_child(new TileLayer, 0);
    layer->cell = 16;
    layer->atlas = Texture::load(_atlas);
    std::vector<Cell> all = ground.walls;
    all.insert(all.end(), ground.inside.begin(), ground.inside.end());
    all.push_back(ground.door);
    Cell low = all[0], high = all[0];
    for (Cell cell : all) {
        low = {std::min(low.x, cell.x), std::min(low.y, cell.y)};
        high = {std::max(high.x, cell.x), std::max(high.y, cell.y)};
    }
    for (int q = 0; q < 4; q++) {
        for (Cell cell : ground.inside)
            _lay_floor(layer, cell * 2 + Cell{q % 2, q / 2});
        layer->set(ground.door * 2 + Cell{q % 2, q / 2}, {SILL, 0});
    }
    for (Cell cell : ground.walls)
        _lay_wall(layer, cell, low, high);
}

void Cabin::_lay_floor(TileLayer* layer, Cell at) { layer->set(at, {at.x % FLOOR.x, 1 + at.y % FLOOR.y}); }

// Draws a wall cell in four quarters. The pieces are painted for the upper left corner of the room, and are flipped for
// the other corners and sides. Only the upper wall shows the side that faces the room.
void Cabin::_lay_wall(TileLayer* layer, Cell cell, Cell low, Cell high) {
    bool right = cell.x == high.x, bottom = cell.y == high.y;
    bool upright = right || cell.x == low.x, level = bottom || cell.y == low.y;
    int turn = (right && upright ? TileLayer::FLIP_H : 0) | (bottom && level ? TileLayer::FLIP_V : 0);
    for (int qy : {0, 1})
        for (int qx : {0, 1}) {
            bool outer_x = upright && qx == int(right), outer_y = level && qy == int(bottom);
            Piece piece = INNER;
            if (outer_x)
                piece = outer_y ? CORNER : SIDE_ON_LEFT;
            else if (outer_y)
                piece = SIDE_ON_TOP;
            Cell at = cell * 2 + Cell{qx, qy};
            if (piece == INNER && cell.y != low.y)
                _lay_floor(layer, at);
            else
                layer->set(at, {piece, 0}, turn);
        }
}

void Cabin::light_lamp(Cell beside_door) {
    Vec2 door = MapGrid::center(ground.door), at = MapGrid::center(beside_door).lerp(door, 0.45) - Vec2(0, 10);
    auto* lamp = add_child(new Sprite);
    lamp->texture = Texture::load("assets/quest/cabin_lamp.png");
    lamp->offset = Vec2(lamp->texture.width(), lamp->texture.height()) / -2.0;
    lamp->set_position(at.round());
    lamp->add_to_group("map_marks");
    lamp->set_mark("mark_color", List{1.0, 0.82, 0.4});
    auto* glow = add_child(new SoftGlow);
    glow->color = {1.0, 0.78, 0.38};
    glow->radius = 26;
    glow->strength = 0.45;
    glow->flicker = 0.12;
    glow->set_position(at);
}

void Cabin::_frame(double) {
    Actor* hero = Combat::player;
    if (!ambush || !hero || hero->position().distance_to(MapGrid::center(ground.door)) > NEAR)
        return;
    ambush = false;
    opened.emit(this);
}
