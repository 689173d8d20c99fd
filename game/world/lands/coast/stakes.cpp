#include "game/world/lands/coast/stakes.h"

#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/coast/bound_stake.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/story/quest_spots.h"

static constexpr Vec2 BESIDE{30, 0};  // px from the middle of a block to its stake

void Stakes::settle(Level& level, Random&) {
    const MapGrid& grid = *level.grid;
    _level = &level;
    if (!SaveManager::get().playing())
        return;
    for (size_t i = 1; i + 1 < grid.route.size(); i++) {
        auto* stake = new BoundStake(2 + int(i) / 2, grid.start);
        stake->set_position(level.dry_spot(QuestSpots::middle_of_block(grid, grid.route[i]) + BESIDE));
        stake->freed.connect(this, &Stakes::_on_freed);
        stake->drowned.connect(this, &Stakes::_on_drowned);
        _stakes.push_back(level.actors->add_child(stake));
    }
    if (Tide::current)
        Tide::current->flooded.connect(this, &Stakes::_on_flooded);
    if (Player* hero = host->player)
        hero->damaged.connect(this, &Stakes::_on_hurt);
    _show_saved();
}

void Stakes::live(double delta, Player* hero) {
    for (BoundStake* stake : _stakes)
        stake->tick(delta, hero);
}

int Stakes::_saved() const {
    return int(
        std::ranges::count_if(_stakes, [](const Ref<BoundStake>& stake) { return stake->state == BoundStake::FREED; }));
}

void Stakes::_show_saved() {
    if (Tide::current && !_stakes.empty())
        Tide::current->extra = text::format("救下 %d / %d 人", {_saved(), int(_stakes.size())});
}

void Stakes::_on_freed() {
    Sfx::play("coffin_open", -10, 0.1);
    host->hud->show_toast("解开了 · 他往岸上跑了", 1.6, {0.6, 1.0, 0.6});
    _show_saved();
    SaveManager& saves = SaveManager::get();
    if (saves.playing()) {
        saves.progress()["causeway_saved"] = std::max(saves.progress().whole("causeway_saved"), _saved());
        saves.mark_dirty();
    }
}

void Stakes::_on_drowned() {
    host->hud->show_toast("木桩上的人没撑住……", 1.8, {0.6, 0.75, 0.9});
    _show_saved();
}

void Stakes::_on_flooded() {
    for (BoundStake* stake : _stakes)
        stake->flood();
}

void Stakes::_on_hurt(double) {
    for (BoundStake* stake : _stakes)
        stake->interrupt();
}
