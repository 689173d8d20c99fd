#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/player/player.h"
#include "game/core/follow_camera.h"
#include "game/core/music.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/ground/lighting.h"
#include "game/trade/shop.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/land_music.h"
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

constexpr double PORTAL_CAST = 3;   // s
constexpr double HINT_CHECK = 0.5;  // s
constexpr double CALMS_DOWN = 3;    // s that boss music plays on after the hero leaves
constexpr Color BOSS_RED{1.35, 0.7, 0.65};

}  // namespace

// Does nothing without a level or while the hero is dead. It isn't called while the game is paused.
void World::_tick(double delta) {
    if (!level || !player || player->dead)
        return;
    session_time += delta;
    people->tick(delta, player->position(), camera->screen_center());
    if (!_tick_land(delta))
        return;
    _tick_arena();

    _hint_t -= delta;
    if (_hint_t <= 0) {
        _hint_t = HINT_CHECK;
        _check_new_monsters();
        _tick_clear();
        townsfolk->tick_homes();
        hud->minimap->goal = tracker->goal_spot();
        visits->look_ahead();
    }
    tips->tick(delta);
    townsfolk->tick_barks(delta);
    blessings->tick(delta);

    if (SaveManager& saves = SaveManager::get(); saves.playing())
        hud->skills_btn()->notify = saves.current.whole("skill_points"_id);
    offers->tick();
    pickup->tick();
    finds->tick();

    bool loot = pickup->in_reach();
    hud->pickup_btn->set_visible(loot);
    visits->offer_talk(!loot);
    visits->watch_gate();

    if (_cast >= 0) {
        _cast += delta;
        hud->cast_progress = _cast / PORTAL_CAST;
        if (_cast >= PORTAL_CAST)
            _finish_cast();
    }
}

// --- the land's own parts

// Land parts also run while the hero is dead and the death screen is open. In any other pause they stop.
void World::_run_land(double delta) {
    if (!level || (tree().paused && !dynamic_cast<DeathScreen*>(popups->shown())))
        return;
    for (const Ref<LandPart>& part : level->parts)
        part->run(delta);
}

// Returns false if a land part has killed the hero.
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

// --- boss fights: camera, boss bar, music and light

void World::_tick_arena() {
    Boss* boss = level->boss;
    bool inside = boss && !boss->dead && boss->player_in_arena();
    level->boss_fight = inside;
    // Moves the camera up when the boss's head would be hidden under the boss bar, also while a beaten boss falls.
    constexpr double TO_BAR = 140, MOST = 84;
    bool seen = inside || (boss && boss->player_in_arena() && Combat::truce());
    double above = seen ? player->position().y - boss->position().y : 0;
    double head = seen ? above + boss->body_height - TO_BAR : 0;
    camera->rise_to = std::clamp(head, std::clamp((above - 20) * 0.6, 0.0, 48.0), MOST);
    if (inside != hud->boss_bar->visible()) {
        hud->show_boss(inside ? boss->title() : "", inside ? boss : nullptr);
        if (inside && !RegionDefs::is_stage(level->region))
            Music::play(RegionDefs::get_def(level->region).id("boss_music", "boss"));
        else
            // The boss music plays on for a while, because a hero at the arena's edge may step in again.
            level->tween("calm"_id).wait(CALMS_DOWN).call([this] {
                if (!hud->boss_bar->visible())
                    Music::play(land_music(level->region));
            });
    }

    auto* queen = inside ? dynamic_cast<BloodQueen*>(boss) : nullptr;
    bool red = queen && queen->phase == 2;
    if (red != _boss_red && _region_ambient != CLEAR) {
        _boss_red = red;
        lighting->fade_to(red ? _region_ambient * BOSS_RED : _region_ambient, red ? 1.5 : 2.5);
    }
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
