#include "game/actors/monsters/behaviours.h"

#include "game/actors/monsters/monster.h"

Monster* make_behaviour(const std::string&) {
    return new Monster;
}
