#include "tools/bot/boss_rules.h"

#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/act7/berserker/ancient_berserker.h"
#include "game/actors/monsters/act7/brood/rot_babe.h"
#include "game/actors/monsters/act7/eye/elder_eye.h"
#include "game/actors/monsters/act7/eye/eye_heart.h"
#include "game/actors/monsters/act7/eye/eye_tentacle.h"
#include "game/actors/monsters/act7/fire/demon_bolts.h"
#include "game/actors/monsters/act7/fire/spark_orb.h"
#include "game/actors/monsters/act7/king/king_part.h"
#include "game/actors/monsters/act7/plague/corpse_blast.h"
#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/actors/monsters/act7/plague/plague_zombie.h"
#include "game/actors/monsters/act7/warlock/altar_demon.h"
#include "game/actors/monsters/bosses/bellows_chain.h"
#include "game/actors/monsters/bosses/furnace_lord.h"
#include "game/actors/player/player.h"
#include "game/combat/delayed_blast.h"
#include "game/combat/ice_spire.h"
#include "game/combat/soul_orb.h"
#include "game/world/lands/stages/bone_palace.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/rafts.h"
#include "game/world/lands/stages/shadow_hall.h"
#include "game/world/lands/stages/shallows.h"
#include "game/world/lands/stages/spike_trap.h"
#include "game/world/lands/stages/war_portals.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/bot/sight.h"
#include "tools/played.h"

#include <functional>
#include <map>

namespace {

using Order = Bot::Order;

// Steps into a gap between approaching projectiles. NOWHERE if none comes near.
Vec2 between_bolts(const Player& hero) {
    constexpr double LATE = 0.25, AHEAD = 1.3, TIGHT = 5;  // s until he moves; s that he looks ahead; px of margin
    std::vector<DemonBolts*> fields = all<DemonBolts>(Combat::fx_air);
    Vec2 here = hero.position() + hero.velocity * LATE;
    auto hits = [&](Vec2 to) {
        int count = 0;
        for (double t = LATE; t < AHEAD; t += 0.05)
            for (DemonBolts* field : fields)
                for (const DemonBolts::Bolt& bolt : field->bolts)
                    count += (bolt.at + bolt.velocity * t)
                                 .distance_to(here.move_toward(to, Player::BASE_SPEED * (t - LATE))) <
                             hero.radius + DemonBolts::HIT_R + TIGHT;
        return count;
    };
    int least = hits(here);
    Vec2 best = NOWHERE;
    for (double far : {20, 40, 70, 110})
        for (int i = 0; i < 16 && least; i++)
            if (Vec2 at = here + Vec2::from_angle(i * TAU / 16) * far; Combat::is_walkable(at) && hits(at) < least) {
                least = hits(at);
                best = at;
            }
    return best;
}

// Don't attack while it rains fire. In the darkness stay within the light of the orb, but near its
// edge, because it must be left soon.
Order fire_demon(const StageBoss& boss, const Player& hero) {
    if (boss.state == "rain"_id)
        return marked(hero.position()) ? NOWHERE : hero.position();
    constexpr double THIN = 340;  // px: beyond it the gaps between the projectiles are wide
    if (Vec2 gap = between_bolts(hero); gap.finite())
        return gap;
    if (Vec2 away = hero.position() - boss.position(); boss.casting == "barrage"_id && away.length() < THIN)
        return Combat::nearest_walkable(boss.position() +
                                        (away == Vec2() ? Vec2(0, 1) : away.normalized()) * (THIN + 20));
    SparkOrb* orb = nearest(all<SparkOrb>(Combat::fx_air), hero.position());
    if (!orb || (boss.state != "dark"_id && boss.state != "giant"_id))
        return NOWHERE;
    Vec2 out = orb->position().direction_to(hero.position());
    double far = boss.state == "dark"_id ? orb->safe_radius - 25 : orb->safe_radius + 35;
    return Combat::nearest_walkable(orb->position() + (out == Vec2() ? Vec2(0, 1) : out) * far);
}

// While the berserker is a spirit, run through one portal after the other.
Order ancient_berserker(const StageBoss& boss, const Player& hero) {
    if (boss.casting != "berserk"_id || boss.state == "spent"_id || !WarPortals::current)
        return NOWHERE;
    std::vector<Vec2> open = WarPortals::current->open();
    Vec2 gate = *std::ranges::min_element(
        open, {}, [&](Vec2 at) { return at.distance_to(hero.position()) - 0.5 * at.distance_to(boss.position()); });
    if (boss.state == "warn"_id)  // wait beside the portal
        return gate + gate.direction_to(boss.position()) * 40;
    return gate;
}

// First make one of the demons turn to stone, then stand behind it whenever the ray comes.
Order evil_warlock(const StageBoss& boss, const Player& hero) {
    std::vector<AltarDemon*> demons = all<AltarDemon>(boss.parent()), stones = demons;
    std::erase_if(stones, [](AltarDemon* demon) { return !demon->stone; });
    if (AltarDemon* stone = nearest(stones, hero.position()))
        return boss.casting == "death"_id ? behind(boss.position(), stone, stone->radius + hero.radius + 4) : NOWHERE;
    AltarDemon* demon = nearest(demons, hero.position());
    return demon && demon->state != "smash"_id
               ? demon->position() + demon->position().direction_to(hero.position()) * (demon->radius + 14)
               : NOWHERE;
}

// Avoid a falling pillar on the side away from the demon, and stay close behind it.
Order ice_demon(const StageBoss& boss, const Player& hero) {
    std::vector<IceSpire*> pillars = all<IceSpire>(boss.parent());
    IceSpire* first = pillars.empty() ? nullptr : pillars.front();  // the last one lands too late
    std::erase_if(pillars, [&](IceSpire* pillar) {
        return (!pillar->landed && pillar != first) || !Combat::is_walkable(behind(boss.position(), pillar, 24));
    });
    IceSpire* pillar = nearest(pillars, hero.position());
    if (!pillar)
        return NOWHERE;
    Vec2 to = behind(boss.position(), pillar, pillar->landed ? 28 : 50),
         way = boss.position().direction_to(pillar->position());
    bool before = pillar->landed && (hero.position() - pillar->position()).dot(way) < -4;  // and it is in his way
    return {before ? pillar->position() +
                         way.orthogonal() * (way.orthogonal().dot(hero.position() - pillar->position()) < 0 ? -30 : 30)
                   : to,
            false};
}

// Fight from behind the fires, so that the demon must come into their light. During the dark tide
// run to the fire that offers shelter. Among three demons attack the real one.
Order shadow_demon(const StageBoss& boss, const Player& hero) {
    if (!ShadowHall::current)
        return NOWHERE;
    std::vector<Brazier*> fires = ShadowHall::current->fires(), burning = ShadowHall::current->burning();
    auto refuge = std::ranges::find_if(fires, &Brazier::safe);
    if (refuge != fires.end())
        return (*refuge)->position() + Vec2(0, 24);
    if (boss.casting == "clones"_id)
        return boss.position() + boss.position().direction_to(hero.position()) * (boss.radius + 12);
    if (boss.targetable())
        return NOWHERE;
    // At a wall the demon reaches him from the dark.
    auto room = [&](Brazier* fire) { return Combat::is_walkable(behind(boss.position(), fire, 40)); };
    std::vector<Brazier*> good = burning.empty() ? fires : burning;
    if (std::ranges::any_of(good, room))
        std::erase_if(good, [&](Brazier* fire) { return !room(fire); });
    return behind(boss.position(), nearest(good, hero.position()), 40);
}

// Kill the children before they return to the brood mother. Run away from her while tied.
Order brood_mother(const StageBoss& boss, const Player& hero) {
    if (boss.state == "tied"_id) {
        Vec2 best = NOWHERE;
        for (int i = 0; i < 24; i++)
            if (Vec2 at = boss.position() + Vec2::from_angle(i * TAU / 24) * 330;
                Combat::is_walkable(at) && !(best.distance_to(hero.position()) <= at.distance_to(hero.position())))
                best = at;
        return best;
    }
    RotBabe* babe = nearest(all<RotBabe>(boss.parent()), hero.position());
    return babe && !boss.hidden ? babe->position() : NOWHERE;
}

// Stay close behind the ray, which never turns back. Hide behind an arm when the eye is angry, and
// move away when it stares. In its belly attack the hearts, unless acid comes.
Order elder_eye(const StageBoss& boss, const Player& hero) {
    const auto& eye = static_cast<const ElderEye&>(boss);
    Vec2 pivot = boss.position() - Vec2(0, 24);
    std::vector<EyeHeart*> hearts = all<EyeHeart>(boss.parent());
    std::erase_if(hearts, [](EyeHeart* heart) { return heart->dead; });
    if (EyeHeart* heart = nearest(hearts, hero.position())) {
        Vec2 best = NOWHERE;
        for (double far : {18, 60, 100})
            for (int i = 0; i < 12 && (far < 20 || !best.finite()); i++)
                if (Vec2 at = heart->position() + Vec2::from_angle(i * TAU / 12) * far;
                    Combat::is_walkable(at) && !marked(at, 20) &&
                    !(best.distance_to(hero.position()) <= at.distance_to(hero.position())))
                    best = at;
        return {best, !marked(soon(hero), 20)};
    }
    if (boss.casting == "gaze"_id && boss.state != "rest"_id)
        return {Combat::nearest_walkable(pivot +
                                         Vec2::from_angle(eye.ray_angle() - eye.ray_side() * 1.1) * (boss.radius + 40)),
                boss.state != "beam"_id};
    if (EyeTentacle* arm = nearest(all<EyeTentacle>(boss.parent()), hero.position()); arm && boss.casting == "dark"_id)
        return behind(pivot, arm, 24);
    if (boss.casting == "madness"_id && boss.state == "warn"_id)
        return Combat::nearest_walkable(hero.position() + Vec2(hero.position().x < boss.position().x ? -120 : 120, 0));
    return NOWHERE;
}

// Stand on a raft as soon as the rafts arrive, until the water has gone.
Order water_lord(const StageBoss& boss, const Player& hero) {
    if (boss.casting != "flood"_id || !Shallows::current)
        return NOWHERE;
    return {Shallows::current->rafts()->nearest(hero.position()), false};
}

// Keeps running in the direction with the lowest cost. `cost` rates a position and the first steps
// towards it. The direction is kept for a while, because a hero who keeps turning back is caught.
Vec2 run_on(const Player& hero, const std::function<double(Vec2 at, Vec2 first)>& cost) {
    // s until he looks for a better direction; cost that makes him look at once.
    constexpr double HOLDS = 0.7, DEADLY = 4;
    static Vec2 best;
    static double since = 0;
    Vec2 here = soon(hero), way = here.direction_to(best);
    auto steps = [here](Vec2 dir) { return here + dir * 40; };
    if (double now = tree().game_time();
        now >= since && now < since + HOLDS && here.distance_to(best) > 30 && cost(best, steps(way)) < DEADLY)
        return best;
    since = tree().game_time();
    best = here;
    double least = 1e9;
    for (double far : {80, 130})
        for (int i = 0; i < 16; i++) {
            Vec2 dir = Vec2::from_angle(i * TAU / 16), at = here + dir * far;
            if (!Combat::line_clear(here, at, true))
                continue;
            double all = 0.8 * (1 - dir.dot(way)) + (Combat::line_clear(at, at + dir * 70, true) ? 0 : 1.5) +
                         cost(at, steps(dir));
            if (all < least)
                least = all, best = at;
        }
    return best;
}

// While the dead rise, run and kill none of them: they attack slowly, but each explodes when it
// dies, and all that are left explode at the end. Run from the souls so that the mage is between
// them and the hero. Enter a poison cloud before the final explosion.
Order plague_mage(const StageBoss& boss, const Player& hero) {
    constexpr double REACH = 58, GRASP = 45, MIST = 42, NEAR = 90;  // px
    std::vector<Vec2> bursts, dead, clouds, souls;
    for (CorpseBlast* blast : all<CorpseBlast>(Combat::fx_ground))
        bursts.push_back(blast->position());
    for (PlagueZombie* zombie : all<PlagueZombie>(boss.parent()))
        (boss.state == "horde_end"_id ? bursts : dead).push_back(zombie->position());
    for (SoulOrb* soul : all<SoulOrb>(Combat::fx_air))
        souls.push_back(soul->position());
    for (PlagueCloud* cloud : all<PlagueCloud>(Combat::fx_ground))
        clouds.push_back(cloud->position());
    if (!bursts.empty() || !dead.empty() || !souls.empty())
        return {run_on(hero,
                       [&](Vec2 at, Vec2 first) {
                           double cost = 4 * (boss.position().distance_to(first) < 34);  // the mage is in the way
                           for (Vec2 burst : bursts)
                               cost += 4 * (burst.distance_to(at) < REACH);
                           for (Vec2 one : dead)
                               cost += std::max(1 - std::min(one.distance_to(at), one.distance_to(first)) / GRASP, 0.0);
                           for (Vec2 cloud : clouds)
                               cost += 1.5 * (cloud.distance_to(first) < MIST);
                           for (Vec2 soul : souls) {
                               cost += 5 * std::max(1 - std::min(soul.distance_to(at), soul.distance_to(first)) / NEAR,
                                                    0.0);
                               cost += 1 + soul.direction_to(boss.position()).dot(at.direction_to(boss.position()));
                           }
                           return cost;
                       }),
                false};
    if (boss.casting == "souls"_id && boss.state == "warn"_id)  // the souls start next to the mage
        return {Combat::nearest_walkable(boss.position() + boss.position().direction_to(hero.position()) * 150), false};
    std::vector<PlagueCloud*> held = all<PlagueCloud>(Combat::fx_ground);
    std::erase_if(held, [](PlagueCloud* cloud) { return !cloud->held || cloud->gone(); });
    PlagueCloud* cloud = nearest(held, hero.position());
    return cloud && (boss.state != "warn"_id || boss.state_t > 2.5) ? Order(cloud->position(), false) : NOWHERE;
}

// Leaves a spike plate on a free side, if possible away from the king.
Vec2 off_the_plate(const SpikeTrap& trap, const StageBoss& boss, const Player& hero) {
    constexpr double FAR = 78;  // px from the centre of the plate
    Vec2 best = NOWHERE;
    auto worth = [&](Vec2 at) { return at.distance_to(boss.position()) - 2 * at.distance_to(hero.position()); };
    for (int i = 0; i < 16; i++)
        if (Vec2 at = trap.plate().center() + Vec2::from_angle(i * TAU / 16) * FAR;
            Combat::line_clear(hero.position(), at, true) && !(worth(best) >= worth(at)))
            best = at;
    return best;
}

// Hide behind a heap when bones fly. While the king is protected, lure him onto a plate, and leave
// it when it is about to spring or he raises his sword. When he lies down, first destroy what
// revives him. Wait before fighting beside a plate that is about to spring.
Order fallen_king(const StageBoss& boss, const Player& hero) {
    constexpr double LATE = 0.8;  // s after the step onto the plate
    BonePalace* palace = BonePalace::current;
    if (!palace)
        return NOWHERE;
    auto near = [&](Vec2 at) { return at.distance_to(hero.position()); };
    if (boss.casting != "undying"_id)
        for (const SpikeTrap* trap : palace->traps())
            if (Rect plate = trap->plate();
                trap->state() == SpikeTrap::PRIMED && trap->time() > LATE && plate.grow(60).has(soon(hero)))
                return plate.grow(14).has(soon(hero)) ? Order(off_the_plate(*trap, boss, hero), false)
                                                      : Order(soon(hero));
    std::vector<KingPart*> parts = all<KingPart>(boss.parent());
    std::erase_if(parts, [](KingPart* part) { return part->dead || !part->revives_king(); });
    if (KingPart* part = nearest(parts, hero.position()))
        return part->position() + part->position().direction_to(hero.position()) * (part->radius + 14);
    if (boss.casting == "storm"_id) {
        Rect pile = *std::ranges::min_element(palace->piles(), {}, [&](Rect pile) { return near(pile.center()); });
        return {Combat::nearest_walkable(pile.center() + boss.position().direction_to(pile.center()) * 38), false};
    }
    if (boss.casting != "undying"_id || boss.state == "broken"_id)
        return NOWHERE;
    const SpikeTrap* trap = *std::ranges::min_element(palace->traps(), {}, [&](const SpikeTrap* trap) {
        return near(trap->plate().center()) + (trap->state() > SpikeTrap::PRIMED ? 400 : 0);
    });
    if ((trap->state() == SpikeTrap::PRIMED && trap->time() > LATE) || (boss.state == "slash"_id && boss.state_t > 0.4))
        return {off_the_plate(*trap, boss, hero), false};
    return trap->plate().grow(-10).has(soon(hero)) ? soon(hero) : trap->plate().center();
}

// clang-format off
const std::map<Id, Order (*)(const StageBoss&, const Player&)> RULES = {
    {"captain_soul",      captain_soul},
    {"fire_demon",        fire_demon},
    {"ancient_berserker", ancient_berserker},
    {"evil_warlock",      evil_warlock},
    {"ice_demon",         ice_demon},
    {"elder_eye",         elder_eye},
    {"shadow_demon",      shadow_demon},
    {"brood_mother",      brood_mother},
    {"water_lord",        water_lord},
    {"plague_mage",       plague_mage},
    {"fallen_king",       fallen_king},
};
// clang-format on

// `cast dark` makes the boss of this stage begin that skill at once, whatever it was doing.
const bool cast = Commands::add("cast", [](const Words& words) -> std::string {
    World* world = played_world();
    auto* boss = world && world->level ? dynamic_cast<StageBoss*>(world->level->boss.get()) : nullptr;
    if (!boss || words.empty())
        return "usage: cast SKILL, with the hero on the stage of an act 7 boss";
    boss->end_cast();
    boss->cast(words[0]);
    return boss->casting ? "" : "the boss doesn't know the skill " + words[0] + ", or can't use it now";
});

}  // namespace

Bot::Order boss_rule(const StageBoss& boss, const Player& hero) {
    auto rule = RULES.find(boss.kind);
    return rule == RULES.end() || boss.dead ? NOWHERE : rule->second(boss, hero);
}

Bot::Order furnace_rule(const Player& hero) {
    std::vector<BellowsChain*> chains;
    for (Monster* enemy : tree().group<Monster>("enemies"))
        if (auto* chain = dynamic_cast<BellowsChain*>(enemy);
            chain && !chain->dead && chain->lord && chain->lord->sucking())
            chains.push_back(chain);
    auto* chain = nearest(chains, hero.position());
    if (!chain)
        return NOWHERE;
    constexpr double CLEAR = 50;  // px: the suction pulls him back towards the glowing areas
    Vec2 here = hero.position();
    if (auto* mark = nearest(all<FxTelegraph>(Combat::fx_ground), here);
        mark && mark->distance_to(&hero) < mark->radius + CLEAR) {
        Vec2 out = mark->position().distance_to(here) < 4 ? here.direction_to(chain->position())
                                                          : mark->position().direction_to(here);
        return Order(Combat::nearest_walkable(mark->position() + out * (mark->radius + CLEAR)), false);
    }
    bool bursts = std::ranges::any_of(all<DelayedBlast>(Combat::fx_ground),
                                      [&](auto* blast) { return blast->distance_to(&hero) < blast->radius + 30; });
    return bursts ? Order(NOWHERE) : Order(chain->position());
}
