#include "game/world/world.h"

#include "bench/turns.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/monster_defs.h"
#include "game/main/game.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"

// Gives access to the world's own tick, without bodies and effects.
struct WorldPeek {
    static void tick(World* world) { world->_tick(Tree::TICK); }
};

namespace {

World* enter(Id region) {
    Game::reset();
    Clock::simulate();
    SaveManager& saves = SaveManager::get();
    saves.current = saves.make_character("甲", "berserker", true);
    saves.current["intro_done"] = true;
    auto* world = tree().root()->add_child(new World);
    world->go_to(region);
    world->player->invulnerable = true;
    return world;
}

void step(int frames) {
    for (int i = 0; i < frames; i++) {
        Clock::advance(Tree::TICK);
        tree().tick();
        tree().frame(Tree::TICK);
    }
}

// Travels from town to a map of the largest size.
void travel(benchmark::State& state) {
    World* world = enter("town");
    world->go_to("fog_marsh");
    Turns turns(state);
    for (auto _ : turns) {
        turns.pause();
        world->go_to("town");
        step(2);
        turns.resume();
        world->go_to("fog_marsh");
        step(1);
    }
    Game::reset();
}

// Leaves a map and returns to it. Meanwhile the map is parked: it is out of the node tree, but keeps its state. Only the
// way back is measured.
void come_back(benchmark::State& state) {
    World* world = enter("fog_marsh");
    Turns turns(state);
    for (auto _ : turns) {
        turns.pause();
        world->hud->portal_pressed.emit();
        step(200);
        world->player->set_position(
            world->level->grid->nearest_walkable(world->level->grid->waypoint_pos + Vec2(80, 8)));
        turns.resume();
        world->hud->talk_pressed.emit();
        step(1);
        if (world->level->region != "fog_marsh")
            state.SkipWithError("the hero didn't return to the map");
    }
    Game::reset();
}

void own_tick(benchmark::State& state) {
    World* world = enter("wilds");
    step(30);
    for (int i = 0; i < 100; i++) {
        Monster* monster = MonsterDefs::create("imp");
        monster->set_position(world->player->position() + Vec2(20 * (i % 10) - 100, 14 * (i / 10) - 70));
        world->level->actors->add_child(monster);
    }
    step(2);
    double before = world->session_time;
    for (auto _ : Turns(state))
        WorldPeek::tick(world);
    if (world->session_time < before + 0.9 * double(state.iterations()) * Tree::TICK)
        state.SkipWithError("the world's time didn't advance");
    Game::reset();
}

}  // namespace

BENCHMARK(travel)->Name("world: from town into a large map")->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK(come_back)->Name("world: back into a parked map")->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK(own_tick)->Name("world: its own tick, 100 monsters near")->Unit(benchmark::kMicrosecond);
