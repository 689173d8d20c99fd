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
    _ship->deeds.changed.connect(this, [this](Id) { _update_glow(); });
    _update_glow();
    _ship->deck_entered.connect(this, [this] {
        if (_hero_on(Deck::UPPER) && _ship->phase == ShipCurse::RIDDLES && _done("curse"_id))
            _begin_fight();
    });
}

Vec2 CaptainsDoor::_front_position() const { return MapGrid::center(_cell('D') + Cell{2, 0}); }

void CaptainsDoor::_update_glow() {
    if (_done("curse"_id) && _ship->phase == ShipCurse::RIDDLES && !_goal_glow)
        _goal_glow = _add_goal_glow(_front_position());
}

void CaptainsDoor::_begin_fight() {
    Monster* captain = _ship->add_boss("rotten_captain"_id, _front_position(), false);
    if (!captain)
        return;
    _goal_glow->queue_free();
    captain->died.once(this, [this](Actor*) { _captain_died(); });
    FxShards::burst_texture(_door->texture, _door->position(), _door->offset, 1, 0, {1, 0});
    _door->queue_free();
    Sfx::play("plank_break"_id);
    GameFeel::shake(0.6);
    _ship->start_phase(ShipCurse::CAPTAIN);
}

void CaptainsDoor::_captain_died() {
    _ship->deeds.mark_done("p1"_id);
    host->population->make_boss(_level, nullptr);
    _ship->start_phase(ShipCurse::ESCAPE);
}
