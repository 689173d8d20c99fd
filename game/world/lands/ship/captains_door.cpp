#include "game/world/lands/ship/captains_door.h"

#include "engine/canvas/sprite.h"
#include "game/actors/monsters/monster.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/people/population.h"

void CaptainsDoor::_set_up() {
    _door = _put('D');
    if (_done("p1"_id))
        return _door->queue_free();
    _ship->deeds.noted.connect(this, [this](Id) { _point(); });
    _point();
    _ship->came.connect(this, [this] {
        if (_on(Deck::UPPER) && _ship->phase == ShipCurse::RIDDLES && _done("curse"_id))
            _come_out();
    });
}

Vec2 CaptainsDoor::_before_it() const { return MapGrid::center(_cell('D') + Cell{2, 0}); }

void CaptainsDoor::_point() {
    if (_done("curse"_id) && _ship->phase == ShipCurse::RIDDLES && !_shine)
        _shine = _beckon(_before_it());
}

void CaptainsDoor::_come_out() {
    Monster* captain = _ship->call_lord("rotten_captain"_id, _before_it(), false);
    if (!captain)
        return;
    _shine->queue_free();
    captain->died.once(this, [this](Actor*) { _fell(); });
    FxShards::burst_texture(_door->texture, _door->position(), _door->offset, 1, 0, {1, 0});
    _door->queue_free();
    Sfx::play("plank_break"_id);
    GameFeel::shake(0.6);
    _ship->turn(ShipCurse::CAPTAIN);
}

void CaptainsDoor::_fell() {
    _ship->deeds.note("p1"_id);
    host->population->make_boss(_level, nullptr);
    _ship->turn(ShipCurse::ESCAPE);
}
