#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/input/keys.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/world.h"
#include "tools/played.h"


#include <cstdio>

// `clear_map 600` lets a simple automatic player play the map, for at most that many seconds. He walks up to
// visible enemies with all buttons held, drinks when his life is low, and otherwise follows the route. He never
// dodges. Prints how long it took and what it cost him, to measure whether a map is too hard or too dull.
namespace {

void steer(Vec2 way) {
    auto hold = [](Id key, bool on) { on ? Driver::key_down(key) : Driver::key_up(key); };
    way = way.normalized();
    hold("a", way.x < -0.38);
    hold("d", way.x > 0.38);
    hold("w", way.y < -0.38);
    hold("s", way.y > 0.38);
}

void hold_buttons(bool on) {
    for (Id action : Hud::SLOT_ACTIONS)
        on ? Driver::key_down(Keys::keys(action)[0]) : Driver::key_up(Keys::keys(action)[0]);
}

Monster* enemy(const Level& level, Vec2 hero) {
    Monster* nearest = nullptr;
    for (Node* node : tree().group("enemies"))
        if (auto* monster = dynamic_cast<Monster*>(node);
            monster && monster->targetable() && monster->position().distance_to(hero) < 230 &&
            level.grid->line_clear(hero, monster->position(), true) &&
            (!nearest || monster->position().distance_to(hero) < nearest->position().distance_to(hero)))
            nearest = monster;
    return nearest;
}

// The next room of the route; after the last room, the remaining monsters.
Vec2 goal(const Level& level) {
    const auto& route = level.grid->route;
    if (size_t next = size_t(level.route_i) + 1; next < route.size())
        return MapGrid::center(route[next] * MapGrid::BLOCK + Cell{8, 8});
    for (Monster* monster : level.mobs.all())
        return monster->position();
    return route.empty() ? level.grid->start : MapGrid::center(route.back() * MapGrid::BLOCK + Cell{8, 8});
}

Vec2 next_step(const Level& level, Vec2 from, Vec2 to) {
    auto path = level.grid->find_path(from, to);
    return path.size() > 2 ? path[1] - from : to - from;
}

bool clear_map = Commands::add("clear_map", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world || !world->level)
        return NO_HERO;
    Ref<Level> level = world->level;
    Player* hero = world->player;
    Dict record = SaveManager::get().current;
    int kills = record.dict("stats").whole("kills"), potions = 0;
    bool shooter = ClassDefs::id_of() != "berserker"_id;
    double most = words.number(0, 600), time = 0, lowest = 1, hurt = 0, life = hero->life;
    for (; time < most && !level->cleared && !hero->dead; time += 0.1) {
        if (std::string error; world->popups->shown())
            Driver::tap("跳过", error);  // he doesn't read dialogue
        Vec2 errand = cold_errand(world);
        if (errand.finite() && errand.distance_to(hero->position()) > 6) {
            hold_buttons(
                !Combat::in_circle(hero->position(), 30).empty());  // only attack enemies that stand in his way
            steer(next_step(*level, hero->position(), errand));
        } else if (errand.finite()) {
            hold_buttons(enemy(*level, hero->position()));
            steer({});
        } else if (Monster* target = enemy(*level, hero->position())) {
            hold_buttons(true);
            double away = target->position().distance_to(hero->position());
            steer(away > (shooter ? 190 : 45) ? next_step(*level, hero->position(), target->position())
                  : shooter && away < 110     ? hero->position() - target->position()
                                              : Vec2());
        } else {
            hold_buttons(false);
            steer(next_step(*level, hero->position(), goal(*level)));
        }
        if (hero->life < 0.45 * hero->max_life && Shop::potions() > 0 && hero->potion_cd <= 0) {
            hero->request_potion();
            potions++;
        }
        Driver::wait(0.1);
        lowest = std::min(lowest, hero->life / hero->max_life);
        hurt += std::max(0.0, life - hero->life);
        life = hero->life;
    }
    steer({});
    hold_buttons(false);
    std::printf("%s after %.0f s: %d kills, %d potions, %.0f damage taken, lowest life %.0f%%, now level %d with %d "
                "gold, route %d/%zu\n",
                hero->dead       ? ("died (" + hero->death_cause + ")").c_str()
                : level->cleared ? "cleared"
                                 : "out of time",
                time, record.dict("stats").whole("kills") - kills, potions, hurt, lowest * 100, record.whole("level"),
                record.whole("gold"), level->route_i + 1, level->grid->route.size());
    return "";
});

}  // namespace
