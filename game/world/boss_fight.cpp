#include "game/world/boss_fight.h"

#include "game/actors/monsters/bosses/blood_queen.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/follow_camera.h"
#include "game/core/music.h"
#include "game/defs/region_defs.h"
#include "game/ground/lighting.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/world/land_music.h"
#include "game/world/level.h"
#include "game/world/scene.h"

namespace {

constexpr double MUSIC_STAYS = 3;  // s that boss music plays on after the hero has left the arena
constexpr Color RED_LIGHT{1.35, 0.7, 0.65};

}  // namespace

void BossFight::enter_level(Color ambient) {
    _ambient = ambient;
    _is_red = false;
    _scene.hud->show_boss("");
}

void BossFight::tick() {
    Level* level = _scene.level;
    Boss* boss = level->boss;
    bool fighting = boss && !boss->dead && boss->player_in_arena();
    level->boss_fight = fighting;
    _raise_camera(boss, fighting);
    if (fighting != _scene.hud->boss_bar->visible())
        _show(fighting ? boss : nullptr);
    auto* queen = fighting ? dynamic_cast<BloodQueen*>(boss) : nullptr;
    _redden_light(queen && queen->phase == 2);
}

void BossFight::end() {
    _scene.hud->show_boss("");
    Music::play(land_music(_scene.level->region));
}

// Moves the camera up when the boss bar would hide the boss's head, also shortly after the boss's death.
void BossFight::_raise_camera(const Boss* boss, bool fighting) {
    constexpr double TO_BAR = 140;   // px from the middle of the screen up to the boss bar
    constexpr double MAX_RISE = 84;  // px that the camera moves up at most
    bool in_view = fighting || (boss && boss->player_in_arena() && Combat::in_truce());
    double above = in_view ? _scene.player->position().y - boss->position().y : 0;
    double hidden = in_view ? above + boss->body_height - TO_BAR : 0;  // px of the boss behind the boss bar
    // Also moves up if the boss is more than 20 px above the hero, even if its head isn't hidden.
    double min_rise = std::clamp((above - 20) * 0.6, 0.0, 48.0);
    _scene.camera->wanted_rise = std::clamp(hidden, min_rise, MAX_RISE);
}

// Shows the boss bar and plays the boss music. If `boss` is null, removes the bar, and ends the music a little later.
void BossFight::_show(Boss* boss) {
    Level* level = _scene.level;
    _scene.hud->show_boss(boss ? boss->title() : "", boss);
    if (boss) {
        if (!RegionDefs::is_stage(level->region))  // the music of a stage is already that of its boss
            Music::play(RegionDefs::get_def(level->region).id("boss_music", "boss"));
        return;
    }
    // The boss music plays on for a while, because a hero at the arena's edge may step in again.
    level->tween("calm"_id).wait(MUSIC_STAYS).call([this] {
        if (!_scene.hud->boss_bar->visible())
            Music::play(land_music(_scene.level->region));
    });
}

void BossFight::_redden_light(bool red) {
    if (red == _is_red || _ambient == CLEAR)
        return;
    _is_red = red;
    _lighting.fade_to(red ? _ambient * RED_LIGHT : _ambient, red ? 1.5 : 2.5);
}
