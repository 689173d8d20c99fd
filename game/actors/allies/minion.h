#pragma once
#include "game/actors/actor.h"

// A creature that the necromancer raised.
class Minion : public Actor {};
