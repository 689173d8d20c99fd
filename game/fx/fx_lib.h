#pragma once
#include "engine/canvas/material.h"
#include "game/fx/color_ramp.h"

#include <vector>

class Actor;
class FxGlow;
class FxWhirl;

// Effects that are mostly drawn in code: hits, deaths, explosions, and their building blocks. They do no damage. While
// many effects play at once, some parts of them are left out. Effects made mostly of sprite strips are in `FxArt`.
//
// Many colours come in pairs, such as `ROCK` and `ROCK_DARK`: particles begin in the first and end in the second.
class FxLib {
public:
    static constexpr Vec2 UP{0, -1};
    static constexpr ColorRamp PHYS{{1, 1, 0.94}, {0.96, 0.88, 0.6}, {0.78, 0.6, 0.35}, {0.45, 0.32, 0.18}};
    static constexpr ColorRamp RAGE{{1, 0.85, 0.6}, {1, 0.55, 0.2}, {0.9, 0.25, 0.1}, {0.5, 0.12, 0.06}};
    static constexpr ColorRamp DANGER{{1, 0.8, 0.7}, {1, 0.35, 0.2}, {0.75, 0.15, 0.08}, {0.4, 0.08, 0.04}};
    static constexpr ColorRamp HEAL{{1, 0.85, 0.85}, {1, 0.4, 0.45}, {0.75, 0.15, 0.2}, {0.4, 0.06, 0.1}};
    static constexpr ColorRamp WATER_RING{{0.85, 0.96, 1}, {0.55, 0.8, 0.88}, {0.3, 0.52, 0.6}, {0.16, 0.3, 0.36}};
    static constexpr ColorRamp FEAR{{0.92, 0.8, 1}, {0.7, 0.45, 1}, {0.45, 0.2, 0.75}, {0.22, 0.08, 0.38}};
    static constexpr ColorRamp GOLD{{1, 0.95, 0.7}, {1, 0.82, 0.35}, {0.8, 0.55, 0.15}, {0.45, 0.3, 0.08}};
    static constexpr ColorRamp FIRE_RING{{1, 0.95, 0.7}, {1, 0.6, 0.15}, {0.8, 0.25, 0.05}, {0.4, 0.1, 0.03}};

    static constexpr Color SPARK{1, 1, 0.9}, SPARK_MAIN{1, 0.85, 0.45}, SPARK_DARK{0.7, 0.4, 0.15};
    static constexpr Color GLOW_PHYS{1, 0.85, 0.5}, GLOW_RAGE{1, 0.4, 0.15}, GLOW_DANGER{1, 0.25, 0.12};
    static constexpr Color DUST{0.55, 0.47, 0.38}, DUST_DARK{0.36, 0.3, 0.24};
    static constexpr Color ROCK{0.46, 0.4, 0.35}, ROCK_DARK{0.28, 0.24, 0.21};
    static constexpr Color WOOD{0.66, 0.46, 0.24}, WOOD_DARK{0.4, 0.26, 0.13};
    static constexpr Color GORE{0.62, 0.16, 0.14}, GORE_DARK{0.32, 0.07, 0.06};
    static constexpr Color BLOOD{0.78, 0.1, 0.14}, BLOOD_DARK{0.38, 0.03, 0.06};
    static constexpr Color BONE{0.86, 0.83, 0.75}, BONE_DARK{0.55, 0.52, 0.45};
    static constexpr Color EMBER{1, 0.6, 0.2}, EMBER_DARK{0.55, 0.18, 0.05};
    static constexpr Color WATER{0.62, 0.84, 0.9}, WATER_DARK{0.2, 0.38, 0.46}, FOAM{0.92, 0.98, 1};
    static constexpr Color VOID{0.68, 0.56, 1}, VOID_DARK{0.16, 0.1, 0.34};
    static constexpr Color FLY{0.4, 0.46, 0.28}, FLY_DARK{0.14, 0.16, 0.1};
    static constexpr Color ICE{0.6, 0.88, 1}, ICE_DARK{0.2, 0.38, 0.62};
    static constexpr Color FIRE{1, 0.55, 0.15}, FIRE_DARK{0.55, 0.14, 0.04};
    static constexpr Color AFTERIMAGE{1, 0.72, 0.4}, AFTERIMAGE_RAGE{1, 0.35, 0.15};

    // --- limits for the number of particles and flashes

    static constexpr int BRIGHT_PER_FRAME = 3;
    static int n(int count);  // `count` scaled by the player's particle setting, at least 1
    // Counts a bright flash; returns false if this frame already has BRIGHT_PER_FRAME of them.
    static bool bright_budget();
    static void reset();

    // --- building blocks

    // Sparks that shoot out along `dir`, up to `spread` rad to either side. `speed`: {slowest, fastest}, px/s.
    static void sparks(Vec2 pos, Vec2 dir, int count, double spread = 0.9, Vec2 speed = {90, 220});
    // A soft round glow that grows and fades. `ground`: lies flat on the ground, below the actors.
    static FxGlow* glow(Vec2 pos, double radius, Color color, bool ground = false);
    // Brown dust that drifts apart, and also along `push` (a direction).
    static void dust(Vec2 pos, int count, double spread = 6, Vec2 push = {});
    // A ring of brown dust that widens. `radius`: at the start, px; `speed`: px/s.
    static void dust_ring(Vec2 pos, int count, double radius = 8, double speed = 60);
    // Stones that jump up and fall back, one at each of the `points` (relative to `pos`). `delays`: s, for each stone.
    static void rocks(Vec2 pos, const std::vector<Vec2>& points, const std::vector<double>& delays = {},
                      double power = 1);
    // Crumbs of something broken that jump up and fall, with dust.
    static void death_puff(Vec2 pos, Vec2 dir = {}, Color debris = WOOD, Color debris_dark = WOOD_DARK);
    // Red specks that rise and spread.
    static void blood_mist(Vec2 pos, int count = 16);
    // Orange specks that rise and spread.
    static void ember_puff(Vec2 pos, int count = 14);
    // Violet specks that rise and spread.
    static void void_puff(Vec2 pos, int count = 14);
    // White bubbles that rise from water.
    static void bubbles(Vec2 pos, int count, double spread = 8);
    // A thin ring that widens on a water surface.
    static void ripple(Vec2 pos, double radius = 14);
    // Water that splashes up, a ripple, and a puddle that dries up.
    static void splash(Vec2 pos, double power = 1);
    // The crescent-shaped trail of a swung blade. `big`: more than half a circle; `rage`: orange instead of gold.
    static void slash(Vec2 center, Vec2 aim, double radius, double thickness, bool big = false, bool rage = false);

    // --- hits. `dir` is the direction of the attack.

    // A small star and sparks: a light hit.
    static void hit_spark(Vec2 pos, Vec2 dir, int count = 6);
    // A large star, a ring and many sparks: a heavy hit. `feet`: position where dust is thrown up; by default no dust.
    static void impact(Vec2 pos, Vec2 dir, Vec2 feet = NOWHERE);
    // A large slanted star and a flash of the whole screen: a critical hit.
    static void crit(Vec2 pos, Vec2 dir);
    // Sparks and dust that fly back from an obstacle, for example when a charging monster runs into it.
    static void stun_hit(Vec2 pos, Vec2 dir);

    // --- deaths. `debris` is the colour of the crumbs that fly out beside the pieces of the body.

    // The body bursts into square pieces, with crumbs and dust. `power`: how far they fly; -1: depends on the body's
    // size.
    static void kill(Actor* actor, Vec2 dir, Color tint = WHITE, Color debris = WOOD, Color debris_dark = WOOD_DARK,
                     double power = -1);
    // Like `kill`, with splashing water. `bones`: the pieces fly less far, and the crumbs are bone.
    static void drown_kill(Actor* actor, Vec2 dir, bool bones = false);
    // Like `kill`, with rising sparks and glowing crumbs.
    static void cinder_kill(Actor* actor, Vec2 dir, double power = -1);
    // Like `kill`, but violet, and with a ring that closes around the body. By default, the pieces fly less far.
    static void void_kill(Actor* actor, Vec2 dir, double power = -1);
    // Ice that breaks into pieces. `pos` is its middle, `height` px above the ground.
    static void ice_shatter(Vec2 pos, bool with_sound = true, double height = 12);

    // --- monsters' attacks and landings

    // A red shock wave with cracks, dust and stones.
    static void enemy_slam(Vec2 pos, double radius);
    // A red slash and a red shock wave in a cone.
    static void enemy_cleave(Vec2 pos, Vec2 dir, double radius, double half_angle);
    // Dust and a small ring on the ground where somebody jumps up.
    static void leap_takeoff(Vec2 pos);
    // Shock waves, glowing cracks, spikes of rock, dust and stones around somebody who lands.
    static void leap_land(Vec2 pos, double radius);
    // Spikes of bone that shoot out of the ground.
    static void bone_spikes(Vec2 pos, double radius);
    // A ring of ice spikes that shoot out of the ground.
    static void ice_pillars(Vec2 pos, double radius);
    // Iron links that fly apart, with dust: a chain breaks.
    static void chains_break(Vec2 pos);
    // A ring of any colour that spreads from an actor, for example when it calls or strengthens others.
    static void rally(Actor* actor, double radius, Color color);

    // --- bursts

    // An explosion of fire with sparks and dust.
    static void fire_burst(Vec2 pos, double radius);
    // A violet explosion.
    static void shock_burst(Vec2 pos, double radius);
    // A green explosion with splashing water.
    static void toad_burst(Vec2 pos, double radius);
    // A red explosion with drops of blood and dark red cracks.
    static void corpse_explode(Vec2 pos, double radius);
    // Pale blue splinters that fly out in all directions.
    static void frost_burst(Vec2 pos, double radius);
    // A few burning specks in an orange glow.
    static void fire_pop(Vec2 pos, double radius);
    // A fiery shock wave with sparks, burning specks and dust.
    static void meteor_impact(Vec2 pos, double radius);
    // Burning specks that shoot out in a cone. `half`: half its angle, rad.
    static void flame_cone(Vec2 origin, Vec2 dir, double reach, double half);
    // A pale green ring with sparks.
    static void spirit_burst(Vec2 pos, double radius);
    // A bone-coloured ring with flying pieces of bone.
    static void bone_burst(Vec2 pos, double radius);
    // A thin violet ring with sparks inside.
    static void static_field(Vec2 pos, double radius);
    // A small violet puff: somebody teleports.
    static void blink(Vec2 pos);
    // A thin ring of any colour that closes around a spot.
    static void curse_ring(Vec2 pos, double radius, Color color);

    // --- hero moves drawn in code. Only the effect viewer in tools/ plays them.

    // Orange rings, lines that shoot out of the chest, and a ring that stays around the feet for `duration` s.
    static void warcry(Actor* actor, double duration, double radius);
    // Cracks, spikes of rock, stones and dust that run outward in a cone.
    static void slam(Vec2 origin, Vec2 dir, double range_px, double half_angle);
    // Cracks and spikes of rock, while rings and dust run to the middle.
    static void slam_pull(Vec2 pos, double radius);
    // Pale rings, cracks, dust and stones around somebody who shouts.
    static void war_shout(Vec2 feet, Vec2 chest, double radius);
    // Three violet rings, and lines that shoot out of the chest.
    static void howl(Actor* actor, double radius);
    // Two blades that circle around an actor until `stop()` of the returned effect is called.
    static FxWhirl* whirl(Actor* actor);
    // A red glow, a ring and rising specks around somebody who drinks a potion.
    static void potion(Actor* actor);
    // A large orange slash with a star, sparks and blood.
    static void execute_hit(Vec2 pos, Vec2 dir, double reach);
    // A large orange slash, with a ring, cracks and embers in a cone. `power`: 0 to 1.
    static void fury_cleave(Vec2 origin, Vec2 dir, double reach, double half_angle, double power);
    // A thin gold ring that spreads from an actor.
    static void scavenge_call(Actor* actor, double radius);
    // Dust over a corpse that is searched. `found`: gold glitter, too.
    static void scavenge_corpse(Vec2 pos, bool found);
};
