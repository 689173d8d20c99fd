#pragma once
#include "engine/values/geometry.h"

class Player;
class StageBoss;

// What one has to know of each lord: where the hero must stand at this moment; NOWHERE: wherever he likes.
// A row for each in lords.cpp.
Vec2 lord_rule(const StageBoss& lord, const Player& hero);
