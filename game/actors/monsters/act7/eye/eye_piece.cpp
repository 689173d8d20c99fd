#include "game/actors/monsters/act7/eye/eye_piece.h"

#include "game/fx/fx_lib.h"

void EyePiece::_setup() {
    aware = true;
    walks = false;
}

void EyePiece::take_back() {
    if (dead)
        return;
    _taken = true;
    life = 0;
    die();
}

void EyePiece::_death_fx() {
    if (_taken)
        _withdraw();
    else
        _burst();
}

void EyePiece::_withdraw() { FxLib::blood_mist(global_position(), 6); }
