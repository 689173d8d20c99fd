#include "tools/bot/bot.h"

#include "engine/app/driver.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/lands/coast/ferry.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "tools/outfit.h"
#include "tools/played.h"

#include <algorithm>
#include <utility>

// The main loop of the automatic player, and what he remembers.

namespace {

// s without progress. After FED_UP he ignores the monsters around him; after STUCK he gives up.
constexpr double FED_UP = 60, STUCK = 150;

}  // namespace

bool Bot::play(double seconds, const std::function<bool()>& done) {
    int drawn = Driver::draw_every;
    Driver::draw_every = 0;
    double end = _clock + seconds;
    _progress_t = _clock;
    trouble.clear();
    bool finished = false;
    while (_clock < end && trouble.empty() && !(finished = done())) {
        double before = _clock;
        _step();
        if (_clock == before)  // nothing took time in this step
            _pass(STEP);
    }
    _release_all();
    Driver::draw_every = drawn;
    return finished;
}

void Bot::_pass(double seconds) {
    Driver::wait(seconds);
    _clock += seconds;
}

void Bot::_step() {
    _world = played_world();
    if (!_world || !_world->level || !_world->player) {
        trouble = NO_HERO;
        return;
    }
    _hero = _world->player;
    _class = &BotClass::of(_hero->cdef->id);
    _count();
    if (Control* popup = _world->popups->shown()) {
        _release_all();
        return _answer(popup);
    }
    if (_hero->dead || !_world->hud->visible) {
        _release_all();
        return _pass(0.5);
    }
    if (_fight())
        return;
    _decisions.clear();
    _strike(-1);
    if (_prepare())
        return;
    if (_world->level->town && !_world->in_intro_fight ? _town() : _land())
        return;
    _stick({});
    _pass(STEP);
}

void Bot::_log(const std::string& what) const {
    if (!loud)
        return;
    std::printf("%5.1f min  %s, Lv %d: %s\n", _clock / 60, _region.c_str(), _hero ? _hero->level : 0, what.c_str());
    std::fflush(stdout);
}

BotTally::Strength Bot::_strength() const {
    const StatBlock& stats = *_hero->stats;
    int level = _hero->level;
    double rate = outfit::strength(*_class, stats, level);
    double hit =
        _class->casts() ? rate : ((stats.dmg_min + stats.dmg_max) / 2 + stats.elem) / Progression::ref_hit(level);
    return {hit, rate, stats.life / Progression::ref_life(level), stats.armor / Progression::ref_armor(level)};
}

// Forgets all plans for the previous land.
void Bot::_arrive(Id region) {
    _region = region;
    _arrived_t = _clock;
    if (!RegionDefs::is_town(region))
        _hunt = region;
    _talked.clear();
    _ignored.clear();
    _path.clear();
    _tries = 0;
    _side = NOWHERE;
    _last_enemy = nullptr;
    if (!RegionDefs::is_town(region) && _land_seen != _world->level) {  // not when he only returns to the same land
        _land_seen = _world->level;
        _lingered = 0;
    }
    _progress_t = _clock;
    BotTally::Strength now = _strength();
    _log(text::format(
        "arrives with %d potions and %d gold; hit %.2f, per second %.2f, life %.2f, armour %.2f of the reference",
        {Shop::potions(), SaveManager::get().current.whole("gold"), now.hit, now.rate, now.life, now.armour}));
    const StatBlock& stats = *_hero->stats;
    _log(
        text::format("his attacks: +%d %%, %.2f of the reference by elements, %.2f a second, +%d %% speed, %d %% crits "
                     "that hit %.2f times as hard",
                     {int(stats.sum.num("phys_pct"_id)), stats.elem / Progression::ref_hit(_hero->level),
                      stats.base_aps, int(stats.sum.num("atk_speed"_id)), int(stats.crit * 100), stats.crit_mult}));
}

void Bot::_count() {
    const Dict& hero = SaveManager::get().current;
    Id region = _world->level->region;
    int kills = hero.dict("stats"_id).whole("kills"_id);
    BotTally::Stay& stay = tally.at(region, _hero->level);
    tally.level = _hero->level;
    tally.gold = hero.whole("gold");
    if (!_region) {  // the first step: kills and potions of an older save don't count
        _kills = kills;
        _potions = Shop::potions();
        _counted_t = _clock;
    }
    if (region != _region) {
        stay.visits++;
        _arrive(region);
    }
    if (RegionDefs::is_town(region) && !_hero->dead && _clock - _arrived_t > 1)  // every hero is healed in towns
        _healable_share = std::max(_hero->life / _hero->max_life, 0.1);
    if (_hero->riding)
        _rode = true;
    else if (std::exchange(_rode, false))
        _last_boat = std::exchange(_boat, nullptr);  // the boat has brought him across
    stay.time += _clock - _counted_t;
    _counted_t = _clock;
    stay.kills += std::max(kills - _kills, 0);
    if (kills != _kills)
        _fight_t = _clock;
    if (!_hero->dead)
        stay.lives +=
            (std::max(_life - _hero->life, 0.0) +
             (_hero->mana_shield.time_left() > 0 ? std::max(_shield - _hero->mana_shield.points(), 0.0) : 0)) /
            _hero->max_life;
    _life = _hero->life;
    _shield = _hero->mana_shield.points();
    if (Shop::potions() < _potions)
        stay.potions += _potions - Shop::potions();
    if (_hero->dead && !_dead) {
        stay.deaths++;
        _deaths_in[region]++;
        tally.died(region, _hero->death_cause, _boss && !_boss->dead ? _boss->state : Id());
        for (BotTally::Duel& duel : tally.duels)
            duel.deaths += _boss && duel.boss == _boss->kind;
        _log("dies: " + _hero->death_cause + (_boss && !_boss->dead ? ", in " + _boss->trail() : ""));
    }
    _kills = kills;
    _potions = Shop::potions();
    _dead = _hero->dead;

    Cell block = MapGrid::block_of(MapGrid::cell_of(_hero->position()));
    if (kills != _progress_kills || block != _progress_cell) {
        _progress_kills = kills;
        _progress_cell = block;
        _progress_t = _clock;
    }
    const double idle = _clock - _progress_t;
    if (idle > 2 * FED_UP)
        _ignored.clear();  // nothing else was left to do: perhaps he can reach them now
    else if (idle > FED_UP)
        for (Monster* enemy : _enemies())
            if (!enemy->is_boss())
                _ignored.add(enemy);
    if (idle > STUCK && plan.climbs && !RegionDefs::is_town(region)) {
        _log(text::format("gives up at %d %d: %s",
                          {int(_hero->position().x), int(_hero->position().y), _world->hud->bars->quest_text}));
        _release_all();
        _tap_button(_world->hud->menu_btns[1]);  // go home, then on to the next map
        _pass(4);
    } else if (idle > STUCK)
        trouble = text::format(
            "makes no progress: in %s at %d %d, %s",
            {region.text(), int(_hero->position().x), int(_hero->position().y), _world->hud->bars->quest_text});
}
