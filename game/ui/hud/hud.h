#pragma once
#include "engine/canvas/view.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/npc_labels.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/ui_kit.h"

#include <functional>
#include <string>

class Player;

// The controls and displays over the game. It leads every finger to a control or to the world,
// feeds the hero, and tells the world what the player wants.
class Hud : public Layer {
public:
    enum OfferRow : uint8_t { OFFER_MAIN, OFFER_POWER };
    using Action = std::function<void()>;

    Hud();
    void bind(Player* player, View* world_view) {}
    void set_map(MapGrid* grid, const std::vector<uint8_t>& seen = {}, bool exit_found = false);
    void set_blocked(bool on) {}                          // no touch gets through

    StatusBars* bars;
    BossBar* boss_bar;
    Minimap* minimap;
    BigMap* big_map;
    NpcLabels* npc_labels;
    VirtualButton *pickup_btn, *talk_btn;
    VirtualButton* skills_btn() const { return _skills; }
    double cast_progress = -1;                            // of the town portal, 0 to 1; less: no bar

    Signal<> menu_pressed, skills_pressed, portal_pressed, bag_pressed, talk_pressed, pickup_pressed;
    Signal<Id> place_picked;
    Signal<Vec2> world_tapped;
    Signal<int> quest_tapped;                             // the line
    Signal<Node2D*> loot_tapped;                          // ground loot or a quest item

    // --- walking by itself
    bool auto_walking() const { return false; }
    std::vector<Vec2> auto_path_ahead(int count) const { return {}; }
    void walk_to(Vec2 point, Action on_arrive = nullptr, double near = 0) {}
    void stop_auto_walk() {}

    // --- words
    Signal<std::string> toast_shown;
    void show_boss(const std::string& name, Actor* boss = nullptr);
    void show_toast(const std::string& text, double seconds = 1.6, Color color = WHITE) { toast_shown.emit(text); }
    void show_tip(const std::string& text, double seconds = 4) {}
    void show_gain(const std::string& title, const std::string& sub, Color color = UiKit::GOLD, double seconds = 4.5) {}
    void set_tide(const std::string& text, Color color = WHITE) {}

    // --- offers
    void offer_ad(const std::string& text, double seconds, Action on_tap, OfferRow row = OFFER_MAIN) {}
    std::string offer_text(OfferRow row = OFFER_MAIN) const { return ""; }
    bool offer_visible(OfferRow row = OFFER_MAIN) const { return false; }
    void close_offer(OfferRow row = OFFER_MAIN) {}
    void offer_replay(Action on_replay, const std::string& merc_text, Action on_merc) {}
    void set_replay_merc(const std::string& text, Action on_tap) {}
    void close_replay() {}
    bool replay_visible() const { return false; }

private:
    VirtualButton* _skills;
};
