#include "tests/arena.h"

#include "engine/canvas/renderer.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/defs/monster_defs.h"
#include "game/main/game.h"

Arena::Arena(int cells, uint64_t seed)
    : map(*(land.grid = std::make_shared<MapGrid>(cells, cells, MapGrid::GROUND_A))) {
    Game::reset();
    Random::seed_all(seed);
    Clock::simulate();
    for (int i = 0; i < cells; i++)
        for (Cell edge : {Cell{i, 0}, Cell{i, cells - 1}, Cell{0, i}, Cell{cells - 1, i}})
            map.put(edge, MapGrid::WALL);
    map.build_nav();
    Node* root = tree().root();
    auto* walls = root->add_child(new Walls);
    walls->add_outline(
        std::vector<Vec2>{
            {32, 32}, {32, map.size_px().y - 32}, map.size_px() - Vec2(32, 32), {map.size_px().x - 32, 32}},
        true);
    Combat::fx_ground = root->add_child(new Node2D);
    actors = root->add_child(new Node2D);
    actors->y_sort = true;
    Combat::fx_air = root->add_child(new Node2D);
    land.enter();
}

Arena::~Arena() { Game::reset(); }

Monster* Arena::monster(Id kind, Vec2 at, int level) {
    Monster* monster = place(MonsterDefs::create(kind), at);
    monster->set_level(level);
    return monster;
}

void Arena::step(int frames) {
    for (int i = 0; i < frames; i++) {
        Clock::advance(Tree::TICK);
        tree().tick();
        tree().frame(Tree::TICK);
    }
}

void Arena::run(double seconds) { step(int(std::round(seconds / Tree::TICK))); }

void Arena::draw() {
    Renderer& renderer = Renderer::get();
    std::string error;
    if (!renderer.running() && renderer.start(Renderer::COUNTING, error))
        renderer.set_screen(1280, 720);
    renderer.draw();
}
