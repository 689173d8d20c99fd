#include "game/quests/quests.h"

// The quest logic follows as soon as the hero's record stands.
Dict Quests::perm_mods() { return {}; }
