#include "game/world/lands/cold/ice_statues.h"

#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/people/population.h"

static constexpr double TILE = MapGrid::TILE;

void IceStatues::settle(Level& level, Random& affixes) {
    const Dict& record = RegionDefs::get_def(level.region);
    _level = &level;
    _explains_takers = record.flag("frost_tutorial");
    std::vector<Id> kinds;  // all kinds of monsters in the packs of this region
    for (const Value& pack : record.list("packs"))
        for (const Value& member : pack.list()[1].list())
            if (Id kind = member.list()[0].id(); !std::ranges::count(kinds, kind))
                kinds.push_back(kind);
    if (!kinds.empty())
        for (Campfire* fire : Frost::current->fires)
            if (fire->kind != Campfire::SPRING)
                _place(fire, kinds, affixes);
    Frost::current->fire_lit.connect(this, &IceStatues::_wake);
    Frost::current->taker_wanted.connect(this, &IceStatues::_send_taker);
}

// When the hero has reached the end of the route and only statues are left, tells the player how to wake them.
std::string IceStatues::goal() const {
    const RefSet<Monster>& left = _level->mobs;
    if (_level->cleared || _level->boss || left.empty() || _level->route_i + 1 < int(_level->grid->route.size()) ||
        !std::ranges::all_of(left.all(), [](Monster* monster) { return monster->statue; }))
        return "";
    return text::format("还剩 %d 只冻在冰里 · 站到火堆边点着它", {left.size()});
}

void IceStatues::_place(Campfire* fire, const std::vector<Id>& kinds, Random& affixes) {
    int count = fire->statues >= 0 ? fire->statues : affixes.whole(3, 4);
    double near = fire->kind == Campfire::KILN ? 2.6 : 1.8;
    for (int i = 0; i < count; i++) {
        double angle = TAU * i / count + affixes.range(-0.3, 0.3),
               far = affixes.range(near, near + (near > 2 ? 1 : 0.8)) * TILE;
        Monster* statue = host->population->place_in_block(_level, affixes.pick(kinds),
                                                           fire->position() + Vec2::from_angle(angle) * far, affixes);
        statue->make_statue();
        fire->enemies.add(statue);
    }
}

void IceStatues::_wake(Campfire* fire) {
    for (Monster* enemy : fire->enemies.all())
        if (!enemy->dead)
            enemy->wake_statue();
}

// Sends a fire taker. It comes from the side away from the hero, or from another side if there is a wall. Behind the
// wall it would never reach the fire, and the hero couldn't win the fire.
void IceStatues::_send_taker(Campfire* fire) {
    if (!host->playing(_level))
        return;
    Vec2 here = fire->position(), far_side = host->player->position().direction_to(here), from = here;
    Random& chance = Random::shared();
    for (double turn = 1; turn < PI && from.distance_to(here) < 4 * TILE; turn += 0.2) {
        Vec2 way = (far_side == Vec2() ? Vec2(1, 0) : far_side).rotated(chance.range(-turn, turn));
        from = _level->grid->clamp_walk(here + way * (1.4 * TILE), here + way * (chance.range(6, 8) * TILE));
    }
    Monster* taker = host->population->place_in_block(_level, "fire_taker", from, host->random);
    fire->enemies.add(taker);
    host->population->route_progressed.emit();  // updates the number of monsters that are left
    FxLib::dust_ring(taker->position(), 8, 4, 40);
    if (std::exchange(_explains_takers, false))
        Frost::current->say("取火人来了：它会把火装进灯笼拿走 · 先打它", 3, {1.0, 0.65, 0.4});
}
