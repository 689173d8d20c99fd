#include "game/world/lands/ship/gangway.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/world/lands/ship/ladders.h"
#include "game/world/lands/ship/puzzle_prop.h"
#include "game/world/level.h"

static constexpr double HIGH = 30;  // px above the dock at which the gangway hangs

void Gangway::_set_up() {
    Ladders* ladders = Ladders::current;
    _lower_end = ladders->end('1', Deck::CAVE);
    _lowered_offset = _lower_end->offset.y;
    auto* rope = new PuzzleProp("bollard_rope", "bollard_cut");
    rope->set_position(_spot('R') + Vec2(0, 10));
    _level->grid->block(_cell('R'));
    _level->actors->add_child(rope);
    if (_done("rope"_id))
        return rope->set_open_look();
    _is_up = true;
    _goal_glow = _add_goal_glow(rope->position());
    _level->grid->add_breakable(rope);
    ladders->shut('1', "舷梯吊在半空 · 打断码头上吊着它的绳子");
    rope->opened.connect(this, [this](Breakable*, Vec2) { _come_down(); });
}

void Gangway::live(double, Player*) {
    if (_is_up)
        _lower_end->offset.y = float(_lowered_offset - HIGH + std::round(2 * std::sin(double(Clock::ms()) * 0.003)));
}

void Gangway::_come_down() {
    _is_up = false;
    _goal_glow->queue_free();
    _lower_end->offset.y = float(_lowered_offset);
    Ladders::current->open('1');
    Sfx::play("chain_snap"_id);
    _lower(_lower_end, HIGH, 0.35, [at = _lower_end->position()] {
        Sfx::play("body_thud"_id);
        FxLib::dust_ring(at, 10, 22, 50);
        GameFeel::shake(0.2);
    });
    _say("舷梯放下来了 · 走上去上船", 2.6);
    _ship->deeds.mark_done("rope"_id);
}
