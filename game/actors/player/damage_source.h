#pragma once
#include "game/actors/player/player.h"

// Sets the source name of the hero's damage, such as "sk:leap" (a skill) or "fx:blink_echo" (a gear effect),
// as long as this object lives. Damage that he deals and objects that he places during that time carry this
// name.
class DamageSource {
public:
    DamageSource(Player* hero, Id name) : _hero(hero), _before(std::exchange(hero->damage_src, name)) {}
    ~DamageSource() { _hero->damage_src = _before; }
    DamageSource(const DamageSource&) = delete;
    DamageSource& operator=(const DamageSource&) = delete;

private:
    Player* _hero;
    Id _before;
};
