#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/follow_camera.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/level.h"
#include "game/world/world.h"

// Who goes with the hero: the mercenary he pays, and his dead.

void World::_move_merc() {
    if (merc) {
        if (merc->dead) {
            _free_merc();
        } else {
            merc->peaceful = RegionDefs::is_town(level->region);
            merc->move_to(level->actors);
        }
    }
    _sync_merc();
}

// Brings the companion in line with the contract in the hero's record.
void World::_sync_merc() {
    if (!level)
        return;
    Dict contract = MercDefs::current();
    if (contract.empty() || contract.flag("down")) {
        if (merc && !merc->dead)
            _free_merc();
    } else {
        int hero_level = SaveManager::get().current.whole("level", 1);
        if (!merc || merc->kind != contract.id("kind")) {
            if (merc)
                _free_merc();
            Merc* hired = (new Merc)->setup(contract.id("kind"), hero_level, Items::state().merc);
            hired->died.connect(this, &World::_on_merc_died);
            hired->set_position(level->grid->nearest_walkable(player->position() + MERC_OFFSET));
            hired->peaceful = RegionDefs::is_town(level->region);
            merc = level->actors->add_child(hired);
        } else if (merc->dead) {
            merc->revive();
        }
        merc->level = hero_level;
        merc->apply_equipment();
    }
    hud->bars->merc = merc.get();
}

void World::_free_merc() {
    merc->queue_free();
    merc = nullptr;
}

void World::_on_merc_died(Actor*) {
    Dict contract = MercDefs::current();
    if (!contract.empty()) {
        contract["down"] = true;
        SaveManager::get().mark_dirty();
    }
    std::string name = MercDefs::name(contract.id("kind"));
    if (hud->replay_visible()) {
        hud->set_replay_merc(_replay_merc_text(), [this] { _replay_merc(); });
        hud->show_toast(name + "倒下了 · 可以就地花钱复活", 2.4);
    } else {
        hud->show_toast(name + "倒下了 · 回城找老雷格", 2.4);
    }
}

std::vector<Minion*> World::live_minions() const {
    std::vector<Minion*> minions;
    for (Actor* ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally); minion && !minion->dead)
            minions.push_back(minion);
    return minions;
}

// Those who were left in a parked level and belong to nobody any more are gone.
void World::_move_minions(const std::vector<Minion*>& minions) {
    for (Node* node : level->actors->children_now())
        if (auto* left = dynamic_cast<Minion*>(node); left && !std::ranges::count(minions, left))
            left->queue_free();
    for (Minion* minion : minions)
        minion->move_to(level->actors);
}

// Each to his place beside the hero.
void World::_gather(Vec2 at, const std::vector<Minion*>& minions) {
    auto put = [this](Ally* ally, Vec2 to) {
        ally->set_position(level->grid->nearest_walkable(to));
        ally->velocity = {};
        ally->target = nullptr;
    };
    if (merc && !merc->dead)
        put(merc, at + MERC_OFFSET);
    for (Minion* minion : minions)
        put(minion, at + Vec2(minion->follow_offset.x * player->facing, minion->follow_offset.y));
}

void World::move_party(Vec2 to) {
    if (!level || !player || player->dead)
        return;
    player->set_position(to);
    player->velocity = {};
    player->clear_path();
    camera->jump();
    _gather(to, live_minions());
}

std::string World::_replay_merc_text() const {
    return MercDefs::is_down() ? text::format("复活雇佣兵 · %s 金币", {UiKit::gold_text(MercDefs::revive_cost(player->level))}) : "";
}

void World::_replay_merc() {
    if (!MercDefs::revive().empty()) {
        Sfx::play("ui_error", -6);
        return hud->show_toast(text::format("金币不够 · 要 %s 金币", {UiKit::gold_text(MercDefs::revive_cost(player->level))}), 2.2);
    }
    _sync_merc();
    if (merc)
        merc->set_position(level->grid->nearest_walkable(player->position() + MERC_OFFSET));
    Sfx::play("revive", -4);
    hud->set_replay_merc("", nullptr);
    hud->show_toast("雇佣兵站起来了", 1.8);
}
