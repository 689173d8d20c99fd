#include "game/world/lands/ship/cargo_traps.h"

#include "engine/canvas/sprite.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/level.h"

static constexpr double WARN = 1;  // s from the warning until the net lands
// px: how near the hero must come to the hanging cargo to make it fall; radius of the net; from the net to the rats.
static constexpr double UNDER = 1.6 * ShipPart::TILE, NET_R = 1.1 * ShipPart::TILE, RATS_R = 3 * ShipPart::TILE;

void CargoTraps::people(Level&, Random&) {
    for (Cell cell : _ship->map->all('M'))
        _ship->add_monster("mimic"_id, MapGrid::center(cell) + Vec2(0, 6), false);
}

void CargoTraps::live(double delta, Player* hero) {
    if (!_hero_on(Deck::HOLD) || _fallen)
        return;
    if (_falls_in > 0) {
        _falls_in -= delta;
        return _falls_in <= 0 ? _land(hero) : void();
    }
    for (Cell cell : _ship->map->all('T'))
        if (_hero_near(MapGrid::center(cell), UNDER)) {
            _at = hero->position();
            _falls_in = WARN;
            FxTelegraph::circle(_at, NET_R, WARN);
            Sfx::play("rope_creak"_id);
            return _drop_cargo(cell);
        }
}

// Lets the image of the cargo that hangs over this cell fall down.
void CargoTraps::_drop_cargo(Cell from) {
    for (Node* node : _level->actors->children_copy())
        if (auto* sling = dynamic_cast<Sprite*>(node);
            sling && sling->position() == MapGrid::center(from) + Vec2(0, TILE / 2)) {
            double hangs = sling->offset.y;
            sling->tween()
                .wait(WARN * 0.8)
                .value(
                    0.0, 24.0, WARN * 0.2, [=](double fallen) { sling->offset.y = float(hangs + fallen); },
                    Ease::IN_QUAD)
                .call([sling] { sling->queue_free(); });
        }
}

void CargoTraps::_land(Player* hero) {
    _fallen = true;
    Sfx::play("net_drop"_id);
    FxLib::dust_ring(_at, 12, NET_R, 50);
    if (!hero->invulnerable && _hero_near(_at, NET_R + hero->radius)) {
        if (Monster* net = _ship->add_monster("cargo_net"_id, hero->position()))
            net->set_position(hero->position());
        _say("被货网罩住了：打烂它才能走");
    }
    for (int i = 0; i < 4; i++)
        _ship->add_monster("rot_rat"_id, _at + Vec2::from_angle(0.4 + i * PI / 2) * RATS_R);
}
