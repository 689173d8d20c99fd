#include "game/actors/monsters/behaviours.h"

#include "engine/app/log.h"
#include "game/actors/monsters/ai/caster.h"
#include "game/actors/monsters/ai/charger.h"
#include "game/actors/monsters/ai/exploder.h"
#include "game/actors/monsters/ai/heavy.h"
#include "game/actors/monsters/ai/melee.h"
#include "game/actors/monsters/ai/ranged.h"
#include "game/actors/monsters/ai/reviver.h"
#include "game/actors/monsters/ai/skirmisher.h"
#include "game/actors/monsters/ai/swarm.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/monsters/bosses/gravedigger.h"
#include "game/actors/monsters/bosses/pustule.h"
#include "game/actors/monsters/bosses/rot_mother.h"
#include "game/actors/monsters/bosses/tusk.h"
#include "game/actors/monsters/elites/captain.h"
#include "game/actors/monsters/elites/matron.h"
#include "game/actors/monsters/elites/overseer.h"

#include <map>

namespace {
template <class T>
Monster* make() { return new T; }

const std::map<std::string, Monster* (*)()>& all() {
    static const std::map<std::string, Monster* (*)()> BEHAVIOURS = {
        {"ai/swarm",         make<Swarm>},
        {"ai/reviver",       make<Reviver>},
        {"ai/charger",       make<Charger>},
        {"ai/melee",         make<Melee>},
        {"ai/ranged",        make<Ranged>},
        {"ai/exploder",      make<Exploder>},
        {"ai/skirmisher",    make<Skirmisher>},
        {"ai/heavy",         make<Heavy>},
        {"ai/caster",        make<Caster>},
        {"elites/overseer",  make<Overseer>},
        {"elites/captain",   make<Captain>},
        {"elites/matron",    make<Matron>},
        {"bosses/tusk",        make<Tusk>},
        {"bosses/gravedigger", make<Gravedigger>},
        {"bosses/rot_mother",  make<RotMother>},
        {"bosses/pustule",     make<Pustule>},
        {"bosses/blood_queen", make<BloodQueen>},
    };
    return BEHAVIOURS;
}
}  // namespace

Monster* make_behaviour(const std::string& ai) {
    auto found = all().find(ai);
    if (found != all().end())
        return found->second();
    Log::warn("monsters: nobody behaves like " + ai + " yet");
    return new Monster;
}
