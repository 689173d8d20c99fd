#include "engine/app/script.h"
#include "engine/canvas/view.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/player.h"
#include "game/world/map/map_grid.h"

#include <cstdio>
#include <filesystem>
#include <set>

// "moves tusk" fights one of a kind in the land where the hero stands, and draws each of its moves,
// picture by picture, on one sheet: build/pictures/moves/tusk.png. The names of the rows are
// printed. "moves tusk 0.45" begins with that much of its life.
namespace {

constexpr int WIDTH = 280, HEIGHT = 190, COLUMNS = 9;
constexpr double EVERY = 0.15, MOST = 70;                   // s from picture to picture; s of the whole fight

View* view_of(Node* node) {
    while (node && !dynamic_cast<View*>(node))
        node = node->parent();
    return static_cast<View*>(node);
}

void step(bool draw) {
    App::draws = draw;
    App::step();
}

// The hero comes and goes, so that every move has its distance.
void dance(Player* hero, const Monster* monster, int turn) {
    constexpr double DISTANCES[] = {40, 130, 190, 70};
    Vec2 away = monster->position().direction_to(hero->position());
    hero->set_position(Combat::map->nearest_walkable(monster->position() + (away == Vec2() ? Vec2(-1, 0) : away) * DISTANCES[turn % 4]));
}

const bool known = Commands::add("moves", [](const Words& words) -> std::string {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || words.empty())
        return "moves KIND [LIFE], in the land";
    Ref<Monster> monster;
    for (Node* node : tree().group("enemies"))
        if (auto* other = static_cast<Monster*>(node); !other->dead && other->kind == Id(words[0]))
            monster = other;
    if (!monster) {
        monster = MonsterDefs::create(words[0]);
        if (!monster)
            return "nobody is called " + words[0];
        monster->set_position(Combat::map->nearest_walkable(hero->position() + Vec2(110, 0)));
        hero->parent()->add_child(monster.get());
        monster->set_level(hero->level);
    }
    hero->invulnerable = true;
    View* view = view_of(hero);
    std::set<Id> seen = {"idle", "recover", "stunned"};
    std::vector<std::vector<Picture>> rows;
    for (double t = 0; t < MOST && monster && !monster->dead; t += Tree::TICK) {
        if (words.size() > 1)
            monster->life = monster->max_life * std::atof(words[1].c_str());
        if (int(t / 3) != int((t - Tree::TICK) / 3) && monster->state == "idle"_id)
            dance(hero, monster, int(t / 3));
        step(false);
        if (!monster || !seen.insert(monster->state).second)
            continue;
        std::printf("%zu %s", rows.size() + 1, monster->state.c_str());
        auto& row = rows.emplace_back();
        Id last = monster->state;
        for (int i = 0; i < COLUMNS && monster; i++) {
            step(true);
            if (!monster)
                break;
            Picture all = view->read(), part(WIDTH, HEIGHT);
            Vec2 middle = view->canvas_transform * ((monster->position() + hero->position()) / 2 - Vec2(0, 16));
            for (int y = 0; y < HEIGHT; y++)
                for (int x = 0; x < WIDTH; x++) {
                    int ax = int(middle.x) - WIDTH / 2 + x, ay = int(middle.y) - HEIGHT / 2 + y;
                    if (ax >= 0 && ay >= 0 && ax < all.width() && ay < all.height())
                        part.set(x, y, all.at(ax, ay));
                }
            row.push_back(part);
            for (int k = 1; k < int(EVERY / Tree::TICK) && monster; k++, t += Tree::TICK) {
                step(false);
                if (monster && monster->state != last && monster->state != "idle"_id) {
                    last = monster->state;
                    seen.insert(last);
                    std::printf(" %s", last.c_str());
                }
            }
        }
        std::printf("\n");
    }
    hero->invulnerable = false;
    App::draws = true;
    if (rows.empty())
        return words[0] + " does nothing";
    Picture sheet(WIDTH * COLUMNS, HEIGHT * int(rows.size()));
    for (size_t row = 0; row < rows.size(); row++)
        for (size_t column = 0; column < rows[row].size(); column++)
            for (int y = 0; y < HEIGHT; y++)
                for (int x = 0; x < WIDTH; x++)
                    sheet.set(int(column) * WIDTH + x, int(row) * HEIGHT + y, rows[row][column].at(x, y));
    std::filesystem::create_directories("build/pictures/moves");
    std::string path = std::filesystem::absolute("build/pictures/moves/" + words[0] + ".png");
    sheet.save_png(path);
    std::printf("%s\n", path.c_str());
    return "";
});

}  // namespace
