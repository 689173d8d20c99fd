#pragma once
#include "game/actors/allies/ally.h"

// A creature that the necromancer raised.
class Minion : public Ally {};
