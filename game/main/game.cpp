#include "game/main/game.h"

#include "engine/app/device.h"
#include "engine/tree/tree.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/monster.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/gg.h"
#include "game/core/leaderboard.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tap_login.h"
#include "game/core/tuning.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"
#include "game/trial/trial.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/top_layer.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"
#include "game/world/things/ground_loot.h"

void Game::start() {
    Settings::load_all();
    tree().root()->add_child(&SaveManager::get());
    GameFeel::start();
    TapLogin::start(Device::is_phone());
    Gg::start(Device::is_phone());
    TopLayer::start();
}

void Game::reset() {
    Trial::end();
    SaveManager::reset();
    tree().reset();
    ButtonLayout::drop_cache();
    Combat::clear_level();
    FxAtmos::reset();
    FxLib::reset();
    GameFeel::reset();
    Gg::reset();
    GroundLoot::reset();
    InventoryScreen::reset();
    Items::reset();
    Leaderboard::reset();
    Minion::reset();
    Monster::reset();
    Music::reset();
    Quests::reset();
    Settings::reset();
    Sfx::reset();
    Shop::reset();
    SkillScreen::reset();
    StashScreen::reset();
    TapLogin::reset();
    Tuning::reset();
}
