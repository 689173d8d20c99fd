#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/follow_camera.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/boss_fight.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/offers.h"
#include "game/world/loot/pickup.h"
#include "game/world/people/population.h"
#include "game/world/people/townsfolk.h"
#include "game/world/popups.h"
#include "game/world/story/quest_finds.h"
#include "game/world/story/tips.h"
#include "game/world/story/tracker.h"
#include "game/world/ways/visits.h"
#include "game/world/world.h"

namespace {

constexpr double PORTAL_CAST = 3;   // s that the hero needs to open a town portal
constexpr double HINT_CHECK = 0.5;  // s between two checks of hints, quests and townspeople

}  // namespace

// `_tick` isn't called while the game is paused.
void World::_tick(double delta) {
    if (!level || !player || player->dead)
        return;
    session_time += delta;
    population->tick(delta, player->position(), camera->screen_center());
    if (!_tick_land(delta))
        return;
    boss_fight->tick();

    _check_t -= delta;
    if (_check_t <= 0) {
        _check_t = HINT_CHECK;
        _check_new_monsters();
        _tick_clear();
        townsfolk->tick_homes();
        hud->minimap->goal = tracker->goal_spot();
        visits->preload_next_region();
    }
    tips->tick(delta);
    townsfolk->tick_barks(delta);
    blessings->tick(delta);

    if (SaveManager& saves = SaveManager::get(); saves.playing())
        hud->skills_btn()->notify = saves.current.whole("skill_points"_id);
    offers->tick();
    pickup->tick();
    quest_finds->tick();

    bool loot = pickup->has_item_in_reach();
    hud->pickup_btn->set_visible(loot);
    visits->update_talk_button(!loot);
    visits->check_town_gate();

    if (_portal_cast >= 0) {
        _portal_cast += delta;
        hud->cast_progress = _portal_cast / PORTAL_CAST;
        if (_portal_cast >= PORTAL_CAST)
            _finish_portal_cast();
    }
}

// --- land parts: the special rules of the level

// Land parts also run while the hero is dead and the death screen is open. In any other pause they stop.
void World::_run_land(double delta) {
    if (!level || (tree().paused && !dynamic_cast<DeathScreen*>(popups->shown())))
        return;
    for (const Ref<LandPart>& part : level->parts)
        part->run(delta);
}

// Lets the land parts act on the hero, and shows the warning line below the minimap. Returns false if a part has killed
// the hero.
bool World::_tick_land(double delta) {
    StatusLine line = level->boss && !level->boss->dead ? level->boss->tide_text() : StatusLine();
    for (const Ref<LandPart>& part : level->parts) {
        part->live(delta, player);
        if (player->dead)
            return false;
        if (StatusLine own = part->line(); !own.text.empty())
            line = own;
    }
    hud->set_tide(line.text, line.color);
    return true;
}

void World::_auto_refill_potions() {
    if (!SaveManager::get().playing() || !Settings::on("auto_potions"))
        return;
    double gold = Purse::gold();
    int had = Shop::potions();
    Shop::buy_potions(Shop::POTION_MAX);
    if (int n = Shop::potions() - had; n > 0)
        hud->show_news(text::format("自动补满药水 ×%d（%s 金币）", {n, UiKit::gold_text(gold - Purse::gold())}), 2);
}
