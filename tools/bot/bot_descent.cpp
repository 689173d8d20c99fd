#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/items/items.h"
#include "game/quests/demon_avatars.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "tools/bot/bot.h"
#include "tools/outfit.h"

#include <algorithm>

// How the automatic player goes down the abyss: from boss to boss as long as he wins. After a defeat he
// hunts where he survives, collects the power that bosses of higher layers now give, and tries again.

namespace {

constexpr int MOST_HUNTS = 3;

Id ground_of(Id boss) {
    for (auto& [id, record] : RegionDefs::regions())
        if (!record.dict().flag("echo"_id) &&
            (record.dict().id("boss"_id) == boss || record.dict().id("stage_boss"_id) == boss))
            return id;
    return {};
}

}  // namespace

bool Bot::_climb() {
    _spend_power();
    if (!_trip.to || _hunt) {  // there is no trip yet, or he has been to its target
        _refine();
        _choose_trip();
    }
    Id avatar = DemonAvatars::of_region(_trip.to), tavern = "night_tavern";
    if (avatar && _region == tavern)
        return _talk_to(avatar);
    return _set_out(avatar ? tavern : _trip.to, Tiers::ABYSS + _trip.layer);
}

void Bot::_choose_trip() {
    SaveManager& saves = SaveManager::get();
    int deaths = tally.all().deaths, top = Tiers::layer(saves.tier_open());
    bool died = _trip.to && deaths > _trip.deaths, farming = saves.abyss_fail() >= 0 && saves.abyss_chances() > 0;
    if (_trip.hunt) {
        _hunt_layer = std::clamp(_hunt_layer + (died ? -2 : 1), 0, top);
    } else if (died) {
        for (Id boss : AbyssConfig::power_kinds())
            _beaten_by[boss] += ground_of(boss) == _trip.to;
        _farm_gap = _trip.layer == saves.abyss_fail() ? 1 : std::min(_farm_gap + 1, AbyssConfig::farm_gaps());
        _hunts = std::min(_hunts + 2, MOST_HUNTS);
    }
    _hunt = {};
    _trip = {.hunt = _hunts > 0, .deaths = deaths};
    if (_trip.hunt) {
        _hunts--;
        _trip.to = plan.places[_planned++ % plan.places.size()];
        _trip.layer = _hunt_layer;
        // He can't wear yet what drops on deeper layers.
        while (_trip.layer > 0 && AbyssConfig::level(_trip.layer) > _hero->level + Items::REQ_SLACK)
            _trip.layer--;
        return;
    }
    _hunts = 1;  // after this boss he hunts for gear once
    _trip.layer = farming ? std::max(saves.abyss_fail() - _farm_gap, 0) : top;
    double best = -1;
    for (Id boss : AbyssConfig::power_kinds())
        if (double worth = saves.power_variety(boss) / (1 + _beaten_by[boss]); worth > best) {
            best = worth;
            _trip.to = ground_of(boss);
        }
}

// Spends all power where it makes him strongest, directly and not by taps.
void Bot::_spend_power() {
    SaveManager& saves = SaveManager::get();
    int free = saves.power_free();
    if (free == 0)
        return;
    Id best;
    double most = 0;
    for (Id kind : AbyssConfig::power_kinds()) {
        saves.alloc_power(kind, free);
        if (double worth = outfit::worth(*_class, Items::state().equipped, _hero->level); worth > most) {
            most = worth;
            best = kind;
        }
        saves.alloc_power(kind, -free);
    }
    saves.alloc_power(best, free);
    saves.mark_dirty();
    _world->blessings->refresh_stats();
    _log(text::format("puts %d points into the power of %s", {free, best.text()}));
}
