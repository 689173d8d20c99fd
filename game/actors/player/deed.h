#pragma once
#include "game/actors/player/player.h"

// In whose name the hero acts as long as this lives: "sk:leap", "fx:blink_echo". What he strikes,
// places and sets off meanwhile counts as that deed's own.
class Deed {
public:
    Deed(Player* hero, Id name) : _hero(hero), _before(std::exchange(hero->deed, name)) {}
    ~Deed() { _hero->deed = _before; }
    Deed(const Deed&) = delete;
    Deed& operator=(const Deed&) = delete;

private:
    Player* _hero;
    Id _before;
};
