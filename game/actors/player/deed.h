#pragma once
#include "game/actors/player/player.h"

// Sets the source name of the hero's damage, such as "sk:leap" (a skill) or "fx:blink_echo" (a gear effect),
// as long as this object lives. Damage that he deals and objects that he places during that time carry this
// name.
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
