#pragma once
#include "game/actors/player/player.h"

// Sets `Player::damage_src`, the source name of the hero's damage, as long as the object exists. `name` is for example
// "sk:leap" (a skill) or "fx:blink_echo" (a gear effect). Arrows that he shoots and monsters that he knocks away
// meanwhile deal their later damage under that name, too.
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
