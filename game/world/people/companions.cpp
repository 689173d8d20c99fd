#include "game/world/people/companions.h"

#include "engine/values/text.h"
#include "game/actors/allies/merc.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/level.h"
#include "game/world/scene.h"

static constexpr Vec2 MERC_OFFSET{-22, 8};  // px from the hero to the place of the mercenary

std::vector<Minion*> Companions::minions() const {
    std::vector<Minion*> minions;
    for (Actor* ally : Combat::allies)
        if (auto* minion = dynamic_cast<Minion*>(ally); minion && !minion->dead)
            minions.push_back(minion);
    return minions;
}

void Companions::place_beside_hero(Vec2 at, const std::vector<Minion*>& minions) {
    auto put = [this](Ally* ally, Vec2 to) {
        ally->set_position(_scene.level->grid->nearest_walkable(to));
        ally->velocity = {};
        ally->target = nullptr;
    };
    if (merc && !merc->dead)
        put(merc, at + MERC_OFFSET);
    for (Minion* minion : minions)
        put(minion, at + Vec2(minion->follow_offset.x * _scene.player->facing, minion->follow_offset.y));
}

// Also removes a dead mercenary, and all minions in the level that aren't in `minions`.
void Companions::move_to_level(const std::vector<Minion*>& minions) {
    Level* level = _scene.level;
    if (merc && merc->dead) {
        _free_merc();
    } else if (merc) {
        merc->move_to(level->actors);
    }
    sync_merc();
    for (Node* node : level->actors->children_copy())
        if (auto* left = dynamic_cast<Minion*>(node); left && !std::ranges::count(minions, left))
            left->queue_free();
    for (Minion* minion : minions)
        minion->move_to(level->actors);
}

// --- the mercenary

void Companions::sync_merc() {
    Level* level = _scene.level;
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
            hired->died.connect(this, &Companions::_on_merc_died);
            hired->set_position(level->grid->nearest_walkable(_scene.player->position() + MERC_OFFSET));
            merc = level->actors->add_child(hired);
        } else if (merc->dead) {
            merc->revive();
        }
        merc->level = hero_level;
        merc->apply_equipment();
    }
    _scene.hud->bars->merc = merc.get();
    _scene.hud->set_revival(revival_text());  // updates the price, which depends on the hero's level
}

void Companions::_free_merc() {
    merc->queue_free();
    merc = nullptr;
}

void Companions::_on_merc_died(Actor*) {
    Dict contract = MercDefs::current();
    if (!contract.empty()) {
        contract["down"] = true;
        SaveManager::get().mark_dirty();
    }
    Hud* hud = _scene.hud;
    std::string name = MercDefs::name(contract.id("kind"));
    if (hud->replay_visible()) {
        hud->set_revival(revival_text());
        hud->show_toast(name + "倒下了 · 可以就地花钱复活", 2.4);
    } else {
        hud->show_toast(name + "倒下了 · 回城找老雷格", 2.4);
    }
}

std::string Companions::revival_text() const {
    return MercDefs::is_down()
               ? text::format("复活雇佣兵 · %s 金币", {UiKit::gold_text(MercDefs::revive_cost(_scene.player->level))})
               : "";
}

void Companions::revive_merc() {
    Hud* hud = _scene.hud;
    if (!MercDefs::revive().empty()) {
        Sfx::play("ui_error", -6);
        return hud->show_toast(
            text::format("金币不够 · 要 %s 金币", {UiKit::gold_text(MercDefs::revive_cost(_scene.player->level))}),
            2.2);
    }
    sync_merc();
    if (merc)
        merc->set_position(_scene.level->grid->nearest_walkable(_scene.player->position() + MERC_OFFSET));
    Sfx::play("revive", -4);
    hud->show_toast("雇佣兵站起来了", 1.8);
}
