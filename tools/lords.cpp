#include "tools/lords.h"

#include "engine/app/script.h"
#include "game/actors/monsters/act7/altar_demon.h"
#include "game/actors/monsters/act7/ancient_berserker.h"
#include "game/actors/monsters/act7/demon_bolts.h"
#include "game/actors/monsters/act7/elder_eye.h"
#include "game/actors/monsters/act7/eye_heart.h"
#include "game/actors/monsters/act7/eye_tentacle.h"
#include "game/actors/monsters/act7/rot_babe.h"
#include "game/actors/monsters/act7/spark_orb.h"
#include "game/actors/player/player.h"
#include "game/combat/ice_spire.h"
#include "game/fx/fx_telegraph.h"
#include "game/world/lands/stages/brazier.h"
#include "game/world/lands/stages/shadow_hall.h"
#include "game/world/lands/stages/war_portals.h"
#include "game/world/level.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <map>

namespace {

template <class T>
std::vector<T*> all(const Node* of) {
    std::vector<T*> found;
    for (Node* node : of ? of->children() : std::vector<Node*>())
        if (auto* one = dynamic_cast<T*>(node); one && !one->is_freeing())
            found.push_back(one);
    return found;
}

// Behind something, for whoever looks from there.
Vec2 behind(Vec2 eye, const Node2D* thing, double far) { return thing->position() + eye.direction_to(thing->position()) * far; }

template <class T>
T* nearest(const std::vector<T*>& things, Vec2 to) {
    auto found = std::ranges::min_element(things, {}, [to](T* thing) { return thing->position().distance_to(to); });
    return found == things.end() ? nullptr : *found;
}

// A step into the gaps of what flies at him; NOWHERE: nothing comes near.
Vec2 between_bolts(const Player& hero) {
    constexpr double LATE = 0.25, AHEAD = 1.3, TIGHT = 5;        // s until he moves, s that he looks ahead; px that he leaves
    std::vector<DemonBolts*> fields = all<DemonBolts>(Combat::fx_air);
    Vec2 here = hero.position() + hero.velocity * LATE;
    auto hits = [&](Vec2 to) {
        int count = 0;
        for (double t = LATE; t < AHEAD; t += 0.05)
            for (DemonBolts* field : fields)
                for (const DemonBolts::Bolt& bolt : field->bolts)
                    count += (bolt.at + bolt.velocity * t).distance_to(here.move_toward(to, Player::BASE_SPEED * (t - LATE))) < hero.radius + DemonBolts::HIT_R + TIGHT;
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

// Does a blow announce itself there?
bool marked(Vec2 at) {
    return std::ranges::any_of(all<FxTelegraph>(Combat::fx_ground), [at](auto* mark) { return mark->position().distance_to(at) < mark->radius + 9; });
}

// Nobody fights while it rains fire. In the dark: in his light, but near its rim; one has to leave it soon.
Vec2 fire_demon(const StageBoss& lord, const Player& hero) {
    if (lord.state == "rain"_id)
        return marked(hero.position()) ? NOWHERE : hero.position();
    constexpr double THIN = 340;                           // px: from there the gaps between his bolts are wide
    if (Vec2 gap = between_bolts(hero); gap.finite())
        return gap;
    if (Vec2 away = hero.position() - lord.position(); lord.casting == "barrage"_id && away.length() < THIN)
        return Combat::map->nearest_walkable(lord.position() + (away == Vec2() ? Vec2(0, 1) : away.normalized()) * (THIN + 20));
    SparkOrb* orb = nearest(all<SparkOrb>(Combat::fx_air), hero.position());
    if (!orb || (lord.state != "dark"_id && lord.state != "giant"_id))
        return NOWHERE;
    Vec2 out = orb->position().direction_to(hero.position());
    double far = lord.state == "dark"_id ? orb->safe_radius - 25 : orb->safe_radius + 35;
    return Combat::map->nearest_walkable(orb->position() + (out == Vec2() ? Vec2(0, 1) : out) * far);
}

// Through one gate after the other, as long as he is a spirit.
Vec2 ancient_berserker(const StageBoss& lord, const Player& hero) {
    if (lord.casting != "berserk"_id || lord.state == "spent"_id || !WarPortals::current)
        return NOWHERE;
    std::vector<Vec2> open = WarPortals::current->open();
    Vec2 gate = *std::ranges::min_element(open, {}, [&](Vec2 at) { return at.distance_to(hero.position()) - 0.5 * at.distance_to(lord.position()); });
    if (lord.state == "warn"_id)                           // he waits beside it
        return gate + gate.direction_to(lord.position()) * 40;
    return gate;
}

// First one of the demons must be stone; then behind it, whenever the ray comes.
Vec2 evil_warlock(const StageBoss& lord, const Player& hero) {
    std::vector<AltarDemon*> demons = all<AltarDemon>(lord.parent()), stones = demons;
    std::erase_if(stones, [](AltarDemon* demon) { return !demon->stone; });
    if (AltarDemon* stone = nearest(stones, hero.position()))
        return lord.casting == "death"_id ? behind(lord.position(), stone, stone->radius + hero.radius + 4) : NOWHERE;
    AltarDemon* demon = nearest(demons, hero.position());
    return demon && demon->state != "smash"_id ? demon->position() + demon->position().direction_to(hero.position()) * (demon->radius + 14) : NOWHERE;
}

Vec2 ice_demon(const StageBoss& lord, const Player& hero) {
    std::vector<IceSpire*> pillars = all<IceSpire>(lord.parent());
    std::erase_if(pillars, [](IceSpire* pillar) { return !pillar->landed; });
    IceSpire* pillar = nearest(pillars, hero.position());
    return pillar ? behind(lord.position(), pillar, 24) : NOWHERE;
}

// He fights from behind the fires, so that it must come into their light. In the tide he runs to the one that calls him, and among three
// he stays with the real one.
Vec2 shadow_demon(const StageBoss& lord, const Player& hero) {
    if (!ShadowHall::current)
        return NOWHERE;
    std::vector<Brazier*> fires = ShadowHall::current->fires(), burning = ShadowHall::current->burning();
    auto refuge = std::ranges::find_if(fires, &Brazier::safe);
    if (refuge != fires.end())
        return (*refuge)->position() + Vec2(0, 24);
    if (lord.casting == "clones"_id)
        return lord.position() + lord.position().direction_to(hero.position()) * (lord.radius + 12);
    if (lord.targetable())
        return NOWHERE;
    return behind(lord.position(), nearest(burning.empty() ? fires : burning, hero.position()), 40);
}

// No child may come back to her; and who is tied runs.
Vec2 brood_mother(const StageBoss& lord, const Player& hero) {
    if (lord.state == "tied"_id) {
        Vec2 best = NOWHERE;
        for (int i = 0; i < 24; i++)
            if (Vec2 at = lord.position() + Vec2::from_angle(i * TAU / 24) * 330; Combat::is_walkable(at) && !(best.distance_to(hero.position()) <= at.distance_to(hero.position())))
                best = at;
        return best;
    }
    RotBabe* babe = nearest(all<RotBabe>(lord.parent()), hero.position());
    return babe && !lord.hidden ? babe->position() : NOWHERE;
}

// Close behind its ray, which never turns back; behind an arm when it is angry; away from it when it stares. In its
// belly to the hearts, unless acid comes.
Vec2 elder_eye(const StageBoss& lord, const Player& hero) {
    const auto& eye = static_cast<const ElderEye&>(lord);
    Vec2 pivot = lord.position() - Vec2(0, 24);
    if (EyeHeart* heart = nearest(all<EyeHeart>(lord.parent()), hero.position())) {
        Vec2 best = NOWHERE;
        for (double far : {18, 60, 100})
            for (int i = 0; i < 12 && (far < 20 || !best.finite()); i++)
                if (Vec2 at = heart->position() + Vec2::from_angle(i * TAU / 12) * far; Combat::is_walkable(at) && !marked(at) && !(best.distance_to(hero.position()) <= at.distance_to(hero.position())))
                    best = at;
        return best;
    }
    if (lord.casting == "gaze"_id && lord.state != "rest"_id)
        return Combat::map->nearest_walkable(pivot + Vec2::from_angle(eye.ray_angle() - eye.ray_side() * 1.1) * (lord.radius + 40));
    if (EyeTentacle* arm = nearest(all<EyeTentacle>(lord.parent()), hero.position()); arm && lord.casting == "dark"_id)
        return behind(pivot, arm, 24);
    if (lord.casting == "madness"_id && lord.state == "warn"_id)
        return Combat::map->nearest_walkable(hero.position() + Vec2(hero.position().x < lord.position().x ? -120 : 120, 0));
    return NOWHERE;
}

const std::map<Id, Vec2 (*)(const StageBoss&, const Player&)> RULES = {
    {"fire_demon",        fire_demon},
    {"ancient_berserker", ancient_berserker},
    {"evil_warlock",      evil_warlock},
    {"ice_demon",         ice_demon},
    {"elder_eye",         elder_eye},
    {"shadow_demon",      shadow_demon},
    {"brood_mother",      brood_mother},
};

// cast dark: the lord of this stage begins that skill at once, whatever he was about.
const bool cast = Commands::add("cast", [](const Words& words) -> std::string {
    World* world = played_world();
    auto* lord = world && world->level ? dynamic_cast<StageBoss*>(world->level->boss.get()) : nullptr;
    if (!lord || words.empty())
        return "cast SKILL, on the stage of a lord";
    lord->end_cast();
    lord->cast(words[0]);
    return lord->casting ? "" : "he can't now";
});

}  // namespace

Vec2 lord_rule(const StageBoss& lord, const Player& hero) {
    auto rule = RULES.find(lord.kind);
    return rule == RULES.end() || lord.dead ? NOWHERE : rule->second(lord, hero);
}
