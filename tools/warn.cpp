#include "engine/app/commands.h"
#include "engine/tree/clock.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/world.h"
#include "tools/played.h"

// `warn` shows attack warnings of every shape around the hero, to check that they are readable on
// this ground. `warn gold` shows them as they look while a tip explains them.
static bool warn = Commands::add("warn", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world || !world->player)
        return NO_HERO;
    using Shape = FxTelegraph::Shape;
    struct Row {
        Shape shape;
        Vec2 at;
        double radius, turn;
    };
    for (const Row& row : {Row{FxTelegraph::CIRCLE, {-95, 20}, 46, 0},
                           {FxTelegraph::CONE, {30, -20}, 100, -0.2},
                           {FxTelegraph::LINE, {-40, 70}, 150, 0.12}}) {
        auto warning = new FxTelegraph;
        warning->shape = row.shape;
        warning->radius = row.radius;
        warning->dir_angle = row.turn;
        warning->duration = 3;
        warning->t = 1.5;
        Combat::add_ground(warning, world->player->position() + row.at);
    }
    if (!words.empty())
        FxTelegraph::highlight_until = Clock::ms() + 2000;
    return "";
});
