#include "game/quests/quests.h"

// The quest logic is still to come.
Dict Quests::perm_mods() { return {}; }
