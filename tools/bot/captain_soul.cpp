#include "engine/tree/tree.h"
#include "game/actors/monsters/act8/crew_row.h"
#include "game/actors/monsters/stage_boss.h"
#include "game/actors/player/player.h"
#include "game/defs/class_defs.h"
#include "game/world/lands/ship/ship_curse.h"
#include "tools/bot/boss_rules.h"
#include "tools/bot/sight.h"

namespace {

// The best position out of reach of its blade, from which the soul must come through the lantern's light to follow.
Vec2 round_the_light(Vec2 lantern, const StageBoss& boss, const Player& hero) {
    constexpr double BLADE = 80, FAR = 130, HOLDS = 0.7;  // px; s until he looks for a better position
    static Vec2 best;
    static double since = 0;
    Vec2 enemy = boss.position(), here = soon(hero);
    if (double now = tree().game_time(); now >= since && now < since + HOLDS && best.distance_to(enemy) > BLADE)
        return best;
    since = tree().game_time();
    best = NOWHERE;
    double most = -1e9;
    for (double far : {45, 80, 115})
        for (int i = 0; i < 16; i++) {
            Vec2 at = lantern + Vec2::from_angle(i * TAU / 16) * far, way = at - here;
            double share =
                std::clamp<double>((enemy - here).dot(way) / std::max<double>(way.length_squared(), 1), 0, 1);
            double worth = std::min<double>(at.distance_to(enemy), FAR) - 0.4 * way.length() +
                           2 * std::min<double>(enemy.distance_to(here + way * share) - BLADE, 0);
            worth -=
                0.4 * (at + (enemy - at) * std::clamp<double>((lantern - at).dot(enemy - at) /
                                                                  std::max<double>((enemy - at).length_squared(), 1),
                                                              0, 1))
                          .distance_to(lantern);
            if (worth > most && Combat::line_clear(here, at, true))
                most = worth, best = at;
        }
    return best;
}

// The soul's drowned crew comes from the west. Returns a position in the gap of their row, if possible away from the soul.
Vec2 between_the_crew(const StageBoss& boss, const Player& hero) {
    constexpr double SOON = 260, BLADE = 75;  // px
    Vec2 here = hero.position();
    for (CrewRow* row : all<CrewRow>(Combat::fx_air)) {
        Vec2 gap = row->gap();
        if (gap.x > here.x + 15 || gap.x < here.x - SOON || std::fabs(gap.y - here.y) > SOON)
            continue;
        for (double aside : {0, 30, -30, 60, -60, 90})
            if (Vec2 at{here.x + aside, gap.y}; at.distance_to(boss.position()) > BLADE && Combat::is_walkable(at))
                return at;
        return {here.x, gap.y};
    }
    return NOWHERE;
}

// Steps off the line of its charge. In the light the charge ends early, and the soul can be hit.
Vec2 beside_the_run(const Player& hero) {
    constexpr double FREE = 17;  // px beyond the edge of the warning
    Vec2 here = soon(hero);
    for (FxTelegraph* run : all<FxTelegraph>(Combat::fx_ground))
        if (run->shape == FxTelegraph::LINE) {
            Vec2 side = Vec2::from_angle(run->dir_angle).orthogonal();
            double off = (here - run->position()).dot(side), out = run->width / 2 + FREE;
            return std::fabs(off) > out ? here : here + side * (std::copysign(out, off) - off);
        }
    return NOWHERE;
}

}  // namespace

// The soul can only be hurt in the light of a lantern, and it follows the hero. So he walks around
// the nearest burning lantern.
Bot::Order captain_soul(const StageBoss& boss, const Player& hero) {
    Vec2 here = hero.position();
    if (Vec2 gap = between_the_crew(boss, hero); gap.finite())
        return gap;
    if (auto* anchor = nearest(all<FxTelegraph>(Combat::fx_ground), here);
        anchor && boss.casting == "anchor"_id && marked(here, 60)) {
        Vec2 out = anchor->position().direction_to(here);
        return {
            Combat::nearest_walkable(anchor->position() + (out == Vec2() ? Vec2(0, 1) : out) * (anchor->radius + 35)),
            false};
    }
    ShipCurse* ship = ShipCurse::current;
    bool shoots = BotClass::of(hero.cdef->id).range > 0, shines = ship && ship->in_light(boss.position());
    if (!shoots && shines && boss.casting == "charge"_id)
        if (Vec2 side = beside_the_run(hero); side.finite())
            return {side, soon(hero).distance_to(side) < 12};
    if (marked(here, 40))
        return NOWHERE;
    Vec2 lit = NOWHERE, dark = NOWHERE;
    for (int i = 0; ship && ship->lantern_at(i).finite(); i++) {
        Vec2 beside = ship->lantern_at(i) + Vec2(0, 28);
        Vec2& best = ship->in_light(beside) ? lit : dark;
        if (!best.finite() || beside.distance_to(here) < best.distance_to(here))
            best = beside;
    }
    // Walking up to the dark lantern lights it again.
    if (!lit.finite() || (dark.finite() && dark.distance_to(here) < 100 && boss.position().distance_to(dark) > 120))
        return dark;
    static double struck = 0;       // time (s) at which the soul last finished an attack
    constexpr double BREATH = 0.6;  // s; an attack that starts later isn't finished when the soul strikes again
    if (boss.state == "recover"_id)
        struck = tree().game_time();
    bool slips = hero.cdef->id == "demon"_id;  // a demon hunter evades the soul's blade with the skill `void_step`
    bool free = shoots ? boss.position().distance_to(here) > 95
                       : slips || boss.state == "stuck"_id || std::fabs(tree().game_time() - struck) < BREATH;
    if (free && shines)
        return NOWHERE;
    constexpr double RIM = 64, PULL = 60;  // px: at RIM the soul attacks him, and one step takes him out of reach
    if (!shoots && shines &&
        !boss.casting) {  // stay towards the lantern, or the soul would follow him out of the light
        Vec2 enemy = soon(boss), way = enemy.direction_to(here) + (lit - enemy) / PULL;
        return {enemy + way.normalized() * RIM, false};
    }
    return {round_the_light(lit, boss, hero), false};
}
