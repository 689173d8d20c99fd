#pragma once
#include "engine/canvas/view.h"
#include "game/ui/hud/auto_walk.h"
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

// The controls and displays over the game. It leads every finger to a control or to the world,
// feeds the hero, and tells the world what the player wants. It stands still in pause.
//
// Its sources, each a concern:
//   hud.cpp        its parts, where they stand, and what happens every frame
//   hud_touch      which finger holds what; keys; being blocked
//   hud_aim        what a press, a drag, a hold and a release of a skill's button do
//   hud_words      toasts, tips, offers, the row after a cleared map
class Hud : public Layer {
public:
    using Action = std::function<void()>;
    enum OfferRow : uint8_t { OFFER_MAIN, OFFER_POWER };           // from top to bottom

    static constexpr double AIM_DRAG_MAX = 70;                     // px: a drag this long aims as far as it goes
    static constexpr double AIM_DEADZONE = 10, HOLD_DEADZONE = 16; // px: shorter ones don't aim
    static constexpr double LONG_PRESS = 0.25;                     // s until a button shows what its skill covers
    static constexpr double AUTO_IDLE = 0.4;                       // s without input until he attacks by himself
    static constexpr double AUTO_STOP_ENEMY = 160;                 // px: no walking by itself past an enemy this near
    static constexpr double BOSS_LEFT = 204;                       // px: the status panel ends here
    static constexpr double DUMMY_NEAR = 64;                       // px: so near he means to strike it
    static const Id SLOT_ACTIONS[6];                               // the keys of the skills' buttons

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

    // --- controls. All act when they are touched, not when they are let go.
    VirtualJoystick* joystick;
    VirtualButton *attack_btn, *potion_btn, *pickup_btn, *talk_btn, *quest_btn, *auto_pick_btn;
    VirtualButton *skill_btns[5], *menu_btns[4];
    VirtualButton* slot_btn(int slot) const { return slot == 0 ? attack_btn : skill_btns[slot - 1]; }
    VirtualButton* skills_btn() const { return menu_btns[0]; }
    Skill* slot_skill(int slot) const;
    void toggle_quest();
    void toggle_auto_pickup();

    // --- fingers
    std::vector<Ref<Control>> blockers;                            // a touch on one of them is its own
    bool input_blocked = false;
    void set_blocked(bool on);                                     // off from the end of this frame
    void release_all();                                            // nothing is held any more, and nothing fires

    Signal<> menu_pressed, skills_pressed, portal_pressed, bag_pressed, talk_pressed, pickup_pressed;
    Signal<Id> place_picked;                                       // on the big map
    Signal<Vec2> world_tapped;
    Signal<int> quest_tapped;                                      // the line
    Signal<Node2D*> loot_tapped;                                   // ground loot or a quest item

    // --- walking by itself
    void walk_to(Vec2 point, Action on_arrive = nullptr, double near = 0) { _walk.to(point, std::move(on_arrive), near); }      // near: px that are close enough
    void stop_auto_walk() { _walk.stop(); }                        // without arriving
    bool auto_walking() const { return _walk.on(); }
    std::vector<Vec2> auto_path_ahead(int count) const { return _walk.ahead(count); }
    static double auto_range(const Skill* skill, const Player* hero);           // px at which he attacks by himself

    // --- words
    Signal<std::string> toast_shown;
    void show_toast(const std::string& text, double seconds = 1.6, Color color = WHITE);     // an answer: at once, until the next
    void show_news(const std::string& text, double seconds, Color color = WHITE);            // keeps its time
    void show_news_here(const std::string& text, double seconds);                            // until he leaves this land
    bool toasting() const { return _news.now() || _news.answer(); }
    std::vector<std::string> take_unread() { return std::exchange(_unread, {}); }            // said in this frame
    void show_tip(const std::string& text, double seconds = 4);
    std::string tip() const;                                       // that is shown; empty: none
    void show_gain(const std::string& title, const std::string& sub, Color color = UiKit::GOLD, double seconds = 4.5);
    void keep_off(Vec2 spot);                                      // px in the world: a boss fell there
    void set_tide(const std::string& text, Color color = WHITE);   // under the map; empty: none
    double cast_progress = -1;                                     // of the town portal, 0 to 1; less: no bar

    // --- offers
    void offer_ad(const std::string& text, double seconds, Action on_tap, OfferRow row = OFFER_MAIN);
    std::string offer_text(OfferRow row = OFFER_MAIN) const;       // empty: nothing is on offer
    bool offer_visible(OfferRow row = OFFER_MAIN) const { return _offers[row].shown() && !_offers[row].waits; }
    void close_offer(OfferRow row = OFFER_MAIN) { _offers[row].close(); }
    // Once a map is cleared: it again, and the mercenary's revival, with its price; empty: he stands.
    Signal<> replay_pressed, revival_pressed;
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
        Id action;                                                 // its keys
        Signal<> Hud::*pressed;
    };
    static const MenuButton MENU[4];                               // in the order of menu_btns

    // hud.cpp
    VirtualButton* _button(const std::string& label, double size, const std::string& key = "", bool square = false);
    void _layout();
    void _label_toggles();
    void _refresh_slots();
    void _sync_slots(double delta);

    // hud_touch.cpp
    bool _covered_at(Vec2 at) const;                               // by one of the blockers
    bool _finger_down(int finger, Vec2 at, bool mouse);
    void _finger_move(int finger, Vec2 to);
    void _finger_up(int finger);
    void _drop(int finger);
    bool _held(const Control* control) const;
    bool _calm() const;                                            // nobody is there to fight
    void _hold_button(int finger, VirtualButton* button, Vec2 from, Vec2 at);
    void _key_down(InputEvent& event);
    bool _key(Id action) const;
    int _slot_of(const VirtualButton* button) const;               // -1: it is no skill's

    // hud_aim.cpp
    Vec2 _aim(Vec2 drag) const;
    Skill* _in_use(int slot) const;
    void _pick_attack();
    void _review_attack();
    void _press_slot(int slot);
    void _hold_slot(int slot);
    void _release_slot(int slot);
    void _end_preview(int slot);
    bool _attacks_alone(double delta, bool manual);

    // hud_words.cpp
    void _build_words();
    void _tick_words(double delta);
    Rect _free_place(double y, Vec2 size);                         // in the middle, as high as it may stand
    void _say(const std::string& text);
    bool _watch_loot(double delta);                                // true while it is still falling
    void _place_line(Label* label, const News::Line* line);
    void _tick_rows(double delta, bool landing);
    void _tick_gain(double delta);
    void _tick_tip(double delta);
    void _note_taken();
    void _place_offer(Offer& offer);
    Offer& _offer(OfferRow row);

    Control *_root, *_hands, *_notes;                              // _hands: all that one touches, and the map
    std::vector<VirtualButton*> _buttons;                          // in the order in which a touch tries them
    std::vector<std::pair<VirtualButton*, std::string>> _letters;  // of the buttons, for who plays with keys
    struct Touch {
        Control* on;                                               // the joystick or a button
        Vec2 from;                                                 // where it began to drag
    };
    std::map<int, Touch> _fingers;
    int _block_gen = 0;
    std::vector<Rect> _panels;                                     // those at the top, px
    std::vector<Rect> _covered;                                    // by them and by all words, in this frame
    std::vector<Rect> _taken;                                      // and by the controls under the thumbs
    std::vector<Rect> _faces;                                      // whose place the names of people and monsters leave
    std::vector<Rect> _stacked;                                    // what words in the middle keep clear of
    Id _slots[6];                                                  // the skills last put on the buttons
    double _sync_t = 0;                                            // s

    Ref<Skill> _attack_use;                                        // what the attack button does in this press
    double _idle = 0;                                              // s without input

    AutoWalk _walk{this};

    CastBar* _cast_bar;
    News _news;
    std::vector<std::string> _unread;                              // a dialogue that opens now shows them
    Label *_news_line, *_toast, *_tip, *_tide = nullptr, *_gain_title = nullptr, *_gain_sub = nullptr;
    Column* _gain = nullptr;
    std::deque<Action> _gains;                                     // those that wait
    Vec2 _fallen;                                                  // px: where a boss fell
    double _fallen_left = 0;                                       // s
    bool _lines_low = false;                                       // news and toasts
    double _tip_left = 0, _gain_left = 0;                           // s
    Offer _offers[2];
    Row* _replay = nullptr;
    Button* _revival = nullptr;
};
