#include "engine/tree/tree.h"
#include "engine/app/commands.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/defs/monster_defs.h"
#include "tools/film.h"

#include <cstdio>
#include <set>

// `moves tusk` fights a monster of that kind in the land where the hero is, and draws each of its
// moves frame by frame on one sheet: build/pictures/moves/tusk.png. The names of the rows are
// printed. `moves tusk 0.45` begins with that share of its life.
namespace {

constexpr int COLUMNS = 9;
constexpr double EVERY = 0.15, MOST = 70;  // s between two frames; s of the whole fight

// Moves the hero nearer and farther, because moves need different distances. He never goes so far
// up or down that the monster leaves the screen.
void dance(Player* hero, const Monster* monster, int turn) {
    constexpr double DISTANCES[] = {40, 130, 190, 70}, HIGHEST = 80;
    double far = DISTANCES[turn % 4];
    Vec2 away = monster->position().direction_to(hero->position()) * far;
    double y = std::clamp<double>(away.y, -HIGHEST, HIGHEST), x = std::sqrt(far * far - y * y);
    hero->set_position(Combat::nearest_walkable(monster->position() + Vec2(away.x > 0 ? x : -x, y)));
}

// The centre of the image: between the two, but with the whole monster and anything it raises over its head.
Vec2 middle(const Player* hero, const Monster* monster) {
    constexpr double ROOM = 36;  // px
    constexpr Vec2 HALF(Film::WIDTH / 2, Film::HEIGHT / 2);
    Vec2 feet = monster->position(), between = (feet + hero->position()) / 2 - Vec2(0, 16);
    double beside = HALF.x - monster->span / 2, lowest = feet.y - monster->body_height - ROOM + HALF.y;
    return {std::clamp<double>(between.x, feet.x - beside, feet.x + beside),
            std::min(std::max<double>(between.y, feet.y + ROOM / 2 - HALF.y), lowest)};
}

const bool known = Commands::add("moves", [](const Words& words) -> std::string {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || words.empty())
        return "usage: moves KIND [LIFE], with a hero in a land";
    Ref<Monster> monster;
    for (Node* node : tree().group("enemies"))
        if (auto* other = static_cast<Monster*>(node); !other->dead && other->kind == Id(words[0]))
            monster = other;
    if (!monster) {
        monster = MonsterDefs::create(words[0]);
        if (!monster)
            return "no monster has the id " + words[0];
        monster->set_position(Combat::nearest_walkable(hero->position() + Vec2(110, 0)));
        hero->parent()->add_child(monster.get());
        monster->set_level(hero->level);
    }
    hero->invulnerable = true;
    std::set<Id> seen = {"idle", "recover", "stunned"};
    Film film;
    for (double t = 0; t < MOST && monster && !monster->dead; t += Tree::TICK) {
        if (words.size() > 1)
            monster->life = monster->max_life * words.number(1);
        if (int(t / 3) != int((t - Tree::TICK) / 3) && monster->state == "idle"_id)
            dance(hero, monster, int(t / 3));
        Film::step();
        if (!monster || !seen.insert(monster->state).second)
            continue;
        film.row();
        std::printf("%d %s", film.rows(), monster->state.c_str());
        Id last = monster->state;
        for (int i = 0; i < COLUMNS && monster; i++) {
            Film::step(true);
            if (!monster)
                break;
            film.take(hero, middle(hero, monster.get()));
            for (int k = 1; k < int(EVERY / Tree::TICK) && monster; k++, t += Tree::TICK) {
                Film::step();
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
    if (film.rows() == 0)
        return words[0] + " made no move";
    film.save("moves/" + words[0] + ".png");
    return "";
});

}  // namespace
