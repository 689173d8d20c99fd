#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/canvas/renderer.h"
#include "engine/values/random.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/tuning.h"
#include "game/defs/region_defs.h"
#include "game/ground/breakable.h"
#include "game/world/level.h"
#include "game/world/map/map_spawner.h"
#include "game/world/things/prop_sprite.h"
#include "game/world/things/quest_object.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>
#include <filesystem>

// `views wilds graveyard` saves screenshots of these lands in build/pictures/views, with a hero of
// suitable level and gear in the first, the middle and the last room of each, and contact sheets of
// twelve. `views lot 7` takes twenty of all these places, chosen with the random seed 7.
namespace {

const std::vector<std::string> ROOMS = {"first", "middle", "last"};
const std::vector<std::string> CLASSES = {"berserker", "mage", "ranger", "necro", "demon"};

struct View {
    Id region;
    std::string room;
};

// Where a player on his way to `place` would stop, because monsters are near: nobody runs into the
// middle of a pack.
Vec2 coming_to(const MapGrid& grid, Vec2 place, const std::vector<Vec2>& enemies, double near) {
    std::vector<Vec2> way = grid.find_path(grid.start, place);
    way.push_back(place);
    auto free = [&](Vec2 point) {
        return std::ranges::all_of(enemies, [&](Vec2 enemy) { return point.distance_to(enemy) > near; });
    };
    auto there = std::find_if(way.rbegin(), way.rend(), free);
    return there != way.rend() ? *there : place + Vec2(0, near);
}

// Below the boss, where no button covers it; if there is no ground, on the way to it.
Vec2 before_boss(const MapGrid& grid, Vec2 boss) {
    constexpr double MEETS = 130;  // px
    Vec2 below = boss + Vec2(0, MEETS);
    return grid.line_clear(boss, below, true) ? below : coming_to(grid, boss, {boss}, MEETS);
}

// Removes the monsters of all rooms that the hero has already crossed.
void clear_before(const MapGrid& grid, Cell block) {
    auto crossed = [&](Cell other) {
        return std::ranges::find(grid.route, other) < std::ranges::find(grid.route, block);
    };
    for (auto& group : grid.pending)
        group->spawned |= crossed(group->block);
    for (Actor* enemy : Combat::enemies())
        if (crossed(MapSpawner::block_of(enemy)))
            enemy->queue_free();
}

// The position to show for a room. In a land without rooms, "middle" is the centre of the map,
// unless the boss is there.
Vec2 place_in(const Level& level, const std::string& room) {
    const MapGrid& grid = *level.grid;
    if (room == "first")
        return grid.start;
    if (room == "last" && grid.boss_pos.finite())
        return before_boss(grid, grid.boss_pos);
    if (grid.route.empty()) {
        constexpr double HIS = 60;  // px
        Vec2 middle = grid.size_px() / 2;
        bool meets = level.boss && (room == "last" || level.boss->position().distance_to(middle) < HIS);
        return meets ? before_boss(grid, level.boss->position()) : middle;
    }
    Cell block = room == "middle" ? grid.route[grid.route.size() / 2] : grid.route.back();
    clear_before(grid, block);
    std::vector<Vec2> enemies;
    for (auto& group : grid.pending)
        if (group->block == block)
            enemies.push_back(group->at);
    Vec2 middle = MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8});
    return coming_to(grid, middle, enemies, 80);
}

// Moves the hero out of props, and in front of those that hide him.
Vec2 before_things(const MapGrid& grid, Vec2 at) {
    constexpr double BESIDE = 32, FRONT = 10;  // px
    auto hides = [&at](Node* node) {
        auto* prop = dynamic_cast<PropSprite*>(node);
        Vec2 off = prop ? at - prop->global_position() : Vec2();
        return off.y < 0 && off.y > -prop->height && std::fabs(off.x) < prop->half_w + FRONT;
    };
    for (Node* node : Combat::player->parent()->children())
        if (hides(node))
            at = grid.nearest_walkable({at.x, static_cast<PropSprite*>(node)->global_position().y + FRONT});
    for (int i = 0; i < 8; i++)
        for (Breakable* thing : grid.breakables_near(at, BESIDE))
            if (thing->position().distance_to(at) < BESIDE) {
                at = grid.nearest_walkable(thing->position() + Vec2(0, BESIDE + 4));
                break;
            }
    for (Node* node : tree().group("quest_targets"))
        if (auto* thing = dynamic_cast<QuestObject*>(node); thing && thing->position().distance_to(at) < BESIDE)
            at = grid.nearest_walkable(thing->position() + Vec2(BESIDE + 12, 8));
    return at;
}

// Waits until the first monster has reached the hero, for at most MOST seconds.
void wait_for_enemies(const Player* hero) {
    constexpr double LEAST = 0.5, MOST = 1.5, STEP = 0.1, CLOSE = 50;  // s, px
    Driver::wait(LEAST);
    for (double t = LEAST; t < MOST; t += STEP) {
        if (std::ranges::any_of(Combat::enemies(),
                                [&](Actor* enemy) { return enemy->position().distance_to(hero->position()) < CLOSE; }))
            return;
        Driver::wait(STEP);
    }
}

// Saves contact sheets with three images in a row, at half their size.
class Sheet {
public:
    explicit Sheet(std::string folder) : _folder(std::move(folder)) {}
    ~Sheet() { _save(); }

    void add(const Image& view) {
        int w = view.width() / 2, h = view.height() / 2, left = _count % COLUMNS * (w + GAP),
            top = _count / COLUMNS * (h + GAP);
        if (_count == 0)
            _all = Image(COLUMNS * (w + GAP), ROWS * (h + GAP));
        for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++)
                _all.set(left + x, top + y, Color((view.at(2 * x, 2 * y) + view.at(2 * x + 1, 2 * y + 1)) * 0.5, 1));
        if (++_count == COLUMNS * ROWS)
            _save();
    }

private:
    static constexpr int COLUMNS = 3, ROWS = 4, GAP = 6;
    std::string _folder;
    Image _all;
    int _count = 0, _saved = 0;

    void _save() {
        if (_count > 0)
            _all.save_png(std::filesystem::absolute(_folder + "/sheet " + std::to_string(++_saved) + ".png"));
        _count = 0;
    }
};

std::string draw(const View& view, size_t number, const std::string& folder, Sheet& sheet) {
    int level = std::max(1, RegionDefs::level_range(view.region, 0).min);
    std::string fault =
        Commands::run("hero", {CLASSES[number % CLASSES.size()], std::to_string(level), view.region.text()});
    if (!fault.empty())
        return fault;
    Commands::run("gear", {"found"});
    Commands::run("safe");
    World* world = played_world();
    Driver::draw_every = 0;
    Driver::wait(4);  // until the name of the land has been shown
    if (const MapGrid* grid = world->level->grid.get(); view.room != "first" && grid) {
        world->player->set_position(before_things(*grid, grid->nearest_walkable(place_in(*world->level, view.room))));
    }
    wait_for_enemies(world->player);
    for (const char* word : {"跳过", "知道了", "知道了", "知道了"})  // dialogue and tips would cover the land
        if (std::string fault; Driver::tap(word, fault))
            Driver::wait(0.5);
    Driver::draw_every = 1;
    Driver::wait(0.1);
    char name[200];
    std::snprintf(name, sizeof name, "%s/%02zu %s %s.png", folder.c_str(), number + 1, view.region.c_str(),
                  view.room.c_str());
    std::printf("%s\n", name);
    std::fflush(stdout);
    if (!Driver::save_screenshot(name))
        return std::string("can't write ") + name;
    sheet.add(Renderer::get().read_screen());
    return "";
}

bool views = Commands::add("views", [](const Words& words) -> std::string {
    std::vector<View> chosen;
    bool lot = words.size() == 2 && words[0] == "lot";
    for (auto& [region, record] : RegionDefs::regions())
        if (region == "trial_ground"_id)  // players never come there
            continue;
        else if (lot || words.empty() || std::ranges::find(words, region.text()) != words.end())
            for (const std::string& room : ROOMS)
                if (room == "first" || !RegionDefs::is_curse(region))  // the ship has no rooms
                    chosen.push_back({region, room});
    if (lot) {
        Random random(uint64_t(words.number(1)));
        random.shuffle(chosen);
        chosen.resize(20);
    }
    std::string folder = "build/pictures/views" + (lot ? "/lot " + words[1] : "");
    std::filesystem::create_directories(folder);
    Sheet sheet(folder);
    for (size_t i = 0; i < chosen.size(); i++)
        if (std::string fault = draw(chosen[i], i, folder, sheet); !fault.empty())
            std::printf("%s: %s\n", chosen[i].region.c_str(), fault.c_str());
    return "";
});

}  // namespace
