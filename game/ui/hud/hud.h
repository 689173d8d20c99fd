#pragma once
#include "engine/canvas/layer.h"
#include "engine/canvas/view.h"
#include "game/ui/hud/auto_walk.h"
#include "game/ui/hud/covered_areas.h"
#include "game/ui/hud/news.h"
#include "game/ui/hud/offer.h"
#include "game/ui/ui_kit.h"

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

class Actor;
class BigMap;
class BossBar;
class CastBar;
class DummyMeter;
class LootLabels;
class MapGrid;
class Minimap;
class MonsterLabels;
class Node2D;
class NpcLabels;
class Player;
class Skill;
class StatusBars;
class VirtualButton;
class VirtualJoystick;

// The heads-up display: the touch controls and everything that is shown over the running game. It assigns each touch
// to a control or to the game world. Movement, skills and potions go directly to the hero. For most other actions, such
// as opening a menu, the HUD emits a signal.
//
// Source files:
//   hud.cpp           its parts, their layout, and the update of each frame
//   hud_touch.cpp     touches and keys, and blocking the input
//   hud_aim.cpp       what pressing, dragging, holding and releasing a skill button does
//   hud_messages.cpp  messages, tips, offers, and the buttons shown after a map is cleared
class Hud : public Layer {
public:
    using Action = std::function<void()>;
    enum OfferRow : uint8_t { OFFER_MAIN, OFFER_POWER };  // two offers of rewarded videos can be shown at once

    static constexpr double AIM_DRAG_MAX = 70;  // px; a drag of this length aims at the skill's full range
    // px; a shorter drag doesn't aim. `AIM_DEADZONE` is for skills that are used when the finger is lifted,
    // `HOLD_DEADZONE` for skills that stay in use while the button is held.
    static constexpr double AIM_DEADZONE = 10, HOLD_DEADZONE = 16;
    // s; a skill that hits around the hero shows its area after its button has been held for this long.
    static constexpr double LONG_PRESS = 0.25;
    static constexpr double AUTO_IDLE = 0.4;  // s without input before the hero can attack automatically
    // px; an enemy within this distance counts as near, which for example ends automatic walking.
    static constexpr double AUTO_STOP_ENEMY = 160;
    // px; the boss's life bar and the damage meter begin here or farther right, beside the status panel.
    static constexpr double BOSS_LEFT = 204;
    static constexpr double DUMMY_NEAR = 64;  // px; `_is_peaceful` ignores training dummies farther away
    static const Id SLOT_ACTIONS[6];          // input actions of the attack button and the skill buttons

    Hud();
    void bind(Player* player, View* world_viewport);
    void set_map(MapGrid* grid, const std::vector<uint8_t>& seen = {}, bool exit_found = false);

    Ref<Player> player;
    Ref<View> world_viewport;

    // --- displays

    StatusBars* bars;
    BossBar* boss_bar;
    Minimap* minimap;
    BigMap* big_map;
    LootLabels* loot_labels;
    MonsterLabels* monster_labels;
    NpcLabels* npc_labels;
    DummyMeter* dummy_meter;
    void show_boss(const std::string& name, Actor* boss = nullptr);
    void toggle_big_map();

    // --- controls

    // Most buttons act as soon as they are touched. A skill that is aimed, or that hits around the hero, is usually
    // used when the finger is lifted, so that the player can look at its area first.
    VirtualJoystick* joystick;
    VirtualButton *attack_btn, *potion_btn, *pickup_btn, *talk_btn, *quest_btn, *auto_pick_btn;
    VirtualButton *skill_btns[5], *menu_btns[4];
    VirtualButton* slot_btn(int slot) const { return slot == 0 ? attack_btn : skill_btns[slot - 1]; }
    VirtualButton* skills_btn() const { return menu_btns[0]; }
    Skill* slot_skill(int slot) const;
    void toggle_quest();
    void toggle_auto_pickup();

    // --- touches

    std::vector<Ref<Control>> blockers;  // while they are visible, touches on these controls don't reach the HUD
    bool input_blocked = false;          // the HUD ignores all touches and keys
    void set_blocked(bool on);           // unblocking takes effect at the end of the frame
    void release_all();                  // ends all touches without using a skill, and resets the hero's input

    Signal<> menu_pressed, skills_pressed, portal_pressed, bag_pressed, talk_pressed, pickup_pressed;
    Signal<Id> place_picked;      // id of the person or place that was tapped, in the world or on the big map
    Signal<Vec2> world_tapped;    // px, world coordinates
    Signal<int> quest_tapped;     // index of the tapped line in the quest tracker
    Signal<Node2D*> loot_tapped;  // the loot or quest item whose name was tapped

    // --- automatic walking

    // Walks the hero to `point` (px, world coordinates). If `near` isn't 0, he has arrived when he is within `near` px
    // of it.
    void walk_to(Vec2 point, Action on_arrive = nullptr, double near = 0) {
        _walk.start(point, std::move(on_arrive), near);
    }
    void stop_auto_walk() { _walk.stop(); }  // cancels the walk without calling `on_arrive`
    bool auto_walking() const { return _walk.active(); }
    std::vector<Vec2> auto_path_ahead(int count) const { return _walk.path_ahead(count); }
    // Returns the distance (px) within which the hero attacks automatically with this skill.
    static double auto_range(const Skill* skill, const Player* hero);

    // --- messages

    Signal<std::string> toast_shown;  // text of each new toast and of each piece of news
    // Shows a message at once, usually a response to the player's own action. It replaces the previous toast.
    void show_toast(const std::string& text, double seconds = 1.6, Color color = WHITE);
    // Shows that something has happened. Several pieces of news are shown one after another (see `News`).
    void show_news(const std::string& text, double seconds, Color color = WHITE);
    // Like `show_news`, but the text is dropped when the hero leaves the level.
    void show_news_here(const std::string& text, double seconds);
    bool has_message() const { return _news.current() || _news.answer(); }
    // Returns the toasts and news of the current frame and clears their list.
    std::vector<std::string> take_new_messages() { return std::exchange(_new_messages, {}); }
    void show_tip(const std::string& text, double seconds = 4, Id id = {});  // `id`: see `tip_id`
    std::string tip() const;                                                 // the tip that is shown; empty: none
    Id tip_id() const;  // id of the tip that is shown; empty for texts that aren't tips of `Tips`
    // Shows a large text near the middle of the screen, for example that the hero has reached a new level. If another
    // such text is still shown, the new one waits.
    void show_gain(const std::string& title, const std::string& sub, Color color = UiKit::GOLD, double seconds = 4.5);
    void keep_loot_visible(Vec2 spot);  // for a while, keeps messages away from where a boss fell (px, world)
    // Shows a warning of the level, for example of the tide, near the minimap and on the big map. An empty text
    // removes it.
    void set_tide(const std::string& text, Color color = WHITE);
    double cast_progress = -1;  // how far the town portal has opened, 0 to 1; negative: no progress bar

    // --- offers

    void offer_ad(const std::string& text, double seconds, Action on_tap, OfferRow row = OFFER_MAIN);
    std::string offer_text(OfferRow row = OFFER_MAIN) const;  // empty: no offer
    bool offer_visible(OfferRow row = OFFER_MAIN) const { return _offers[row].shown() && !_offers[row].hidden; }
    void close_offer(OfferRow row = OFFER_MAIN) { _offers[row].close(); }

    // --- buttons shown after a map is cleared: play it again, and revive the mercenary

    Signal<> replay_pressed, revival_pressed;
    // `revival`: text of the second button, with the price; empty if the mercenary is alive or there is none.
    void offer_replay(const std::string& revival);
    void set_revival(const std::string& text);
    void close_replay();
    bool replay_visible() const { return _replay && _replay->visible(); }

protected:
    void _enter() override;
    void _input(InputEvent& event) override;

private:
    void _frame(double delta) override;

    struct MenuButton {
        std::string label, key_hint;
        Id action;  // input action whose key does the same as the button
        Signal<> Hud::*pressed;
    };
    static const MenuButton MENU[4];  // in the same order as `menu_btns`

    // hud.cpp

    VirtualButton* _add_button(const std::string& label, double size, const std::string& key = "", bool square = false);
    void _layout();
    void _enter_covered_areas();
    void _update_toggles();
    void _refresh_slots();
    void _sync_slots(double delta);

    // hud_touch.cpp

    bool _has_blocker(Vec2 at) const;  // true if one of the visible `blockers` is at that point
    bool _finger_down(int finger, Vec2 at, bool mouse);
    void _finger_move(int finger, Vec2 to);
    void _finger_up(int finger);
    void _cancel_touch(int finger);
    bool _is_touched(const Control* control) const;
    bool _is_peaceful() const;  // true if no enemy is near the hero
    void _press_button(int finger, VirtualButton* button, Vec2 from, Vec2 at);
    void _key_down(InputEvent& event);
    bool _key_held(Id action) const;
    int _slot_of(const VirtualButton* button) const;  // 0: attack, 1 to 5: skills, -1: another button

    // hud_aim.cpp

    Vec2 _aim(Vec2 drag) const;
    Skill* _skill_in_use(int slot) const;
    void _choose_attack_skill();
    void _update_attack_skill();
    void _press_slot(int slot);
    void _hold_slot(int slot);
    void _release_slot(int slot);
    void _end_preview(int slot);
    bool _should_auto_attack(double delta, bool manual);

    // hud_messages.cpp

    void _build_messages();
    void _update_messages(double delta);
    void _note_message(const std::string& text);
    bool _keep_loot_free(double delta);  // returns true while messages mustn't cover a boss's loot
    void _show_line(Label* label, const News::Line* line);
    void _update_offers(double delta, bool loot_lies);
    void _update_gain(double delta);
    void _update_tip(double delta);
    void _cover_numbers();
    void _place_offer(Offer& offer);
    Offer& _offer(OfferRow row);

    Control *_root, *_controls, *_messages;  // `_controls` is the parent of the touch controls and the minimap
    std::vector<VirtualButton*> _buttons;    // in the order in which a touch is tested against them
    // The buttons that have a key, with its letter. The letter is shown while the player uses a keyboard or a mouse.
    std::vector<std::pair<VirtualButton*, std::string>> _key_letters;
    struct Touch {
        Control* on;  // the joystick or a button
        Vec2 from;    // start of the drag, px
    };
    std::map<int, Touch> _touches;  // key: number of the finger
    int _block_count = 0;
    CoveredAreas _covered;
    Id _slots[6];           // ids of the skills that the buttons show at present
    double _sync_wait = 0;  // time until the skill buttons are compared with the hero's skills, s

    Ref<Skill> _attack_skill;  // skill that the attack button uses during the current press
    double _idle = 0;          // how long the hero has been idle, apart from basic attacks, s

    AutoWalk _walk{this};

    CastBar* _cast_bar;
    News _news;
    // Toasts and news of this frame. A dialogue that opens in the same frame hides the HUD and shows them itself.
    std::vector<std::string> _new_messages;
    Label *_news_line, *_toast, *_tip, *_tide = nullptr, *_gain_title = nullptr, *_gain_sub = nullptr;
    Column* _gain = nullptr;
    std::deque<Action> _waiting_gains;     // calls of `show_gain` while another text was still shown
    Vec2 _boss_spot;                       // where the last boss fell, px, world coordinates
    double _loot_time = 0;                 // time for which messages still keep clear of `_boss_spot`, s
    bool _lines_low = false;               // news and toasts are shown near the lower edge
    double _tip_left = 0, _gain_left = 0;  // time until the tip and the text of `show_gain` disappear, s
    Id _tip_id;
    Offer _offers[2];
    Row* _replay = nullptr;
    Button* _revival = nullptr;
};
