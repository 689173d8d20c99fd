#include "game/actors/monsters/behaviours.h"

#include "engine/app/log.h"
#include "game/actors/monsters/act7/berserker/ancient_berserker.h"
#include "game/actors/monsters/act7/brood/brood_mother.h"
#include "game/actors/monsters/act7/brood/rot_babe.h"
#include "game/actors/monsters/act7/eye/elder_eye.h"
#include "game/actors/monsters/act7/eye/eye_heart.h"
#include "game/actors/monsters/act7/eye/eye_tentacle.h"
#include "game/actors/monsters/act7/fire/fire_demon.h"
#include "game/actors/monsters/act7/ice/ice_demon.h"
#include "game/actors/monsters/act7/king/fallen_king.h"
#include "game/actors/monsters/act7/king/king_part.h"
#include "game/actors/monsters/act7/plague/plague_mage.h"
#include "game/actors/monsters/act7/plague/plague_zombie.h"
#include "game/actors/monsters/act7/shadow/shadow_clone.h"
#include "game/actors/monsters/act7/shadow/shadow_demon.h"
#include "game/actors/monsters/act7/warlock/altar_demon.h"
#include "game/actors/monsters/act7/warlock/evil_warlock.h"
#include "game/actors/monsters/act7/water/water_fiend.h"
#include "game/actors/monsters/act7/water/water_lord.h"
#include "game/actors/monsters/act8/boatswain.h"
#include "game/actors/monsters/act8/captain_soul.h"
#include "game/actors/monsters/act8/mimic.h"
#include "game/actors/monsters/act8/pirate_gunner.h"
#include "game/actors/monsters/act8/pirate_hook.h"
#include "game/actors/monsters/act8/pirate_skeleton.h"
#include "game/actors/monsters/act8/rotten_captain.h"
#include "game/actors/monsters/act8/witch_doctor.h"
#include "game/actors/monsters/ai/burrower.h"
#include "game/actors/monsters/ai/caster.h"
#include "game/actors/monsters/ai/charger.h"
#include "game/actors/monsters/ai/drifter.h"
#include "game/actors/monsters/ai/exploder.h"
#include "game/actors/monsters/ai/fire_taker.h"
#include "game/actors/monsters/ai/heavy.h"
#include "game/actors/monsters/ai/lurker.h"
#include "game/actors/monsters/ai/melee.h"
#include "game/actors/monsters/ai/phantom.h"
#include "game/actors/monsters/ai/ranged.h"
#include "game/actors/monsters/ai/reviver.h"
#include "game/actors/monsters/ai/skirmisher.h"
#include "game/actors/monsters/ai/snow_wolf.h"
#include "game/actors/monsters/ai/swarm.h"
#include "game/actors/monsters/bosses/anvil_boss.h"
#include "game/actors/monsters/bosses/bellows_chain.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/monsters/bosses/bone_cage.h"
#include "game/actors/monsters/bosses/bone_king.h"
#include "game/actors/monsters/bosses/burn_throat.h"
#include "game/actors/monsters/bosses/drown_hook.h"
#include "game/actors/monsters/bosses/face_decoy.h"
#include "game/actors/monsters/bosses/furnace_lord.h"
#include "game/actors/monsters/bosses/gravedigger.h"
#include "game/actors/monsters/bosses/iron_jaw.h"
#include "game/actors/monsters/bosses/kamen.h"
#include "game/actors/monsters/bosses/night_lord.h"
#include "game/actors/monsters/bosses/pustule.h"
#include "game/actors/monsters/bosses/rot_mother.h"
#include "game/actors/monsters/bosses/salt_hag.h"
#include "game/actors/monsters/bosses/thousand_face.h"
#include "game/actors/monsters/bosses/tide_caller.h"
#include "game/actors/monsters/bosses/tide_lord.h"
#include "game/actors/monsters/bosses/tusk.h"
#include "game/actors/monsters/bosses/vasily.h"
#include "game/actors/monsters/bosses/whitethroat.h"
#include "game/actors/monsters/elites/barnacle_guard.h"
#include "game/actors/monsters/elites/captain.h"
#include "game/actors/monsters/elites/caravan_leader.h"
#include "game/actors/monsters/elites/fire_douser.h"
#include "game/actors/monsters/elites/ice_coffin.h"
#include "game/actors/monsters/elites/matron.h"
#include "game/actors/monsters/elites/overseer.h"
#include "game/actors/monsters/elites/wailer.h"
#include "game/actors/monsters/training_dummy.h"
#include "game/defs/monster_defs.h"

#include <map>

namespace {
template <class T>
Monster* make() {
    return new T;
}

// Maps each value that "ai" can have in a monster's record to a function that creates the monster.
const std::map<std::string, Monster* (*)()>& all() {
    // clang-format off
    static const std::map<std::string, Monster* (*)()> BEHAVIOURS = {
        {"ai/swarm",               make<Swarm>},
        {"ai/reviver",             make<Reviver>},
        {"ai/charger",             make<Charger>},
        {"ai/melee",               make<Melee>},
        {"ai/ranged",              make<Ranged>},
        {"ai/exploder",            make<Exploder>},
        {"ai/skirmisher",          make<Skirmisher>},
        {"ai/heavy",               make<Heavy>},
        {"ai/caster",              make<Caster>},
        {"ai/lurker",              make<Lurker>},
        {"ai/burrower",            make<Burrower>},
        {"ai/phantom",             make<Phantom>},
        {"ai/phantom_decoy",       make<PhantomDecoy>},
        {"ai/drifter",             make<Drifter>},
        {"ai/fire_taker",          make<FireTaker>},
        {"ai/snow_wolf",           make<SnowWolf>},
        {"elites/overseer",        make<Overseer>},
        {"elites/captain",         make<Captain>},
        {"elites/matron",          make<Matron>},
        {"elites/wailer",          make<Wailer>},
        {"elites/barnacle_guard",  make<BarnacleGuard>},
        {"elites/fire_douser",     make<FireDouser>},
        {"elites/caravan_leader",  make<CaravanLeader>},
        {"elites/ice_coffin",      make<IceCoffin>},
        {"bosses/tusk",            make<Tusk>},
        {"bosses/gravedigger",     make<Gravedigger>},
        {"bosses/rot_mother",      make<RotMother>},
        {"bosses/pustule",         make<Pustule>},
        {"bosses/blood_queen",     make<BloodQueen>},
        {"bosses/drown_hook",      make<DrownHook>},
        {"bosses/iron_jaw",        make<IronJaw>},
        {"bosses/bone_king",       make<BoneKing>},
        {"bosses/bone_cage",       make<BoneCage>},
        {"bosses/burn_throat",     make<BurnThroat>},
        {"bosses/anvil_boss",      make<AnvilBoss>},
        {"bosses/furnace_lord",    make<FurnaceLord>},
        {"bosses/bellows_chain",   make<BellowsChain>},
        {"bosses/thousand_face",   make<ThousandFace>},
        {"bosses/face_decoy",      make<FaceDecoy>},
        {"bosses/night_lord",      make<NightLord>},
        {"bosses/salt_hag",        make<SaltHag>},
        {"bosses/tide_caller",     make<TideCaller>},
        {"bosses/tide_lord",       make<TideLord>},
        {"bosses/kamen",           make<Kamen>},
        {"bosses/whitethroat",     make<Whitethroat>},
        {"bosses/vasily",          make<Vasily>},
        {"act7/water_lord",        make<WaterLord>},
        {"act7/water_fiend",       make<WaterFiend>},
        {"act7/fire_demon",        make<FireDemon>},
        {"act7/ancient_berserker", make<AncientBerserker>},
        {"act7/evil_warlock",      make<EvilWarlock>},
        {"act7/altar_demon",       make<AltarDemon>},
        {"act7/ice_demon",         make<IceDemon>},
        {"act8/pirate_skeleton",   make<PirateSkeleton>},
        {"act8/pirate_gunner",     make<PirateGunner>},
        {"act8/pirate_hook",       make<PirateHook>},
        {"act8/boatswain",         make<Boatswain>},
        {"act8/witch_doctor",      make<WitchDoctor>},
        {"act8/mimic",             make<Mimic>},
        {"act8/rotten_captain",    make<RottenCaptain>},
        {"act8/captain_soul",      make<CaptainSoul>},
        {"act7/elder_eye",         make<ElderEye>},
        {"act7/eye_heart",         make<EyeHeart>},
        {"act7/eye_tentacle",      make<EyeTentacle>},
        {"act7/shadow_demon",      make<ShadowDemon>},
        {"act7/shadow_clone",      make<ShadowClone>},
        {"act7/brood_mother",      make<BroodMother>},
        {"act7/rot_babe",          make<RotBabe>},
        {"act7/plague_mage",       make<PlagueMage>},
        {"act7/plague_zombie",     make<PlagueZombie>},
        {"act7/fallen_king",       make<FallenKing>},
        {"act7/king_part",         make<KingPart>},
        {"training_dummy",         make<TrainingDummy>},
    };
    // clang-format on
    return BEHAVIOURS;
}
}  // namespace

Monster* make_behaviour(const std::string& ai) {
    auto found = all().find(ai);
    if (found != all().end())
        return found->second();
    Log::warn("monsters: unknown behaviour " + ai);
    return new Monster;
}

Monster* MonsterDefs::create(Id kind) {
    const Dict& record = get_def(kind);
    if (record.empty()) {
        Log::warn("no monster of the kind " + kind.text());
        return nullptr;
    }
    Monster* monster = make_behaviour(record.text("ai"_id));
    monster->kind = kind;
    monster->def = record;
    return monster;
}
