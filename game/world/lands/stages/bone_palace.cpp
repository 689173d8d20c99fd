#include "game/world/lands/stages/bone_palace.h"

#include "engine/canvas/sprite.h"
#include "game/actors/player/player.h"
#include "game/combat/kill_instantly.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/defs/monster_defs.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/spike_trap.h"
#include "game/world/level.h"

// px around a heap of bones where it still stops flying bones; px by which its image is lowered.
static constexpr double ROUND_PILE = 2, SINKS_IN = 4;
static const Id CAUSE = "floor_spikes";

void BonePalace::build(Level& level) {
    const Dict& map = level.stage->map;
    for (const Value& pile : map.list("piles"_id)) {
        const List of = pile.list();
        Rect area(BossStage::pair(pile), {of[2].num(), of[3].num()});
        _piles.push_back(area);
        auto* heap = new Sprite(level.stage->folder + (of[4].text() == "pile_b" ? "pile_b.png" : "pile_a.png"));
        heap->offset = {0, SINKS_IN - heap->texture.height() / 2.0};
        heap->set_position({area.center().x, area.end().y});
        level.actors->add_child(heap);
    }
    std::vector<Vec2> holes;
    for (const Value& hole : map.list("holes"_id))
        holes.push_back(BossStage::pair(hole));
    const Dict& king = MonsterDefs::get_def("fallen_king"_id);
    for (const Value& plate : map.list("plates"_id)) {
        auto* trap = new SpikeTrap(level.actors, BossStage::pair(plate), holes);
        trap->delay = king.num("spike_delay"_id, 2);
        trap->up_time = king.num("spike_up"_id, 2);
        trap->rest = king.num("spike_rest"_id, 0.5);
        _traps.push_back(add_child(trap));
    }
}

void BonePalace::arm(bool on) {
    for (SpikeTrap* trap : _traps)
        trap->armed = on;
}

bool BonePalace::blocked(Vec2 point) const {
    return std::ranges::any_of(_piles, [point](Rect pile) { return pile.grow(ROUND_PILE).has(point); });
}

void BonePalace::live(double delta, Player* hero) {
    for (SpikeTrap* trap : _traps) {
        if (!trap->run(delta, hero->on_foot() ? hero : nullptr))
            continue;
        sprung.emit(trap->plate());
        if (hero->invulnerable || !hero->on_foot() || !trap->plate().grow(hero->radius / 2).has(hero->position()))
            continue;
        GameFeel::vignette({0.8, 0.05, 0.05}, 0.6);
        GameFeel::flash(WHITE, 0.3);
        CrashTrail::note("被地刺扎死");
        kill_instantly(hero, CAUSE, "秒杀", {1, 0.25, 0.2});
    }
}
