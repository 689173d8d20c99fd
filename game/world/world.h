#pragma once
#include "engine/canvas/node2d.h"
#include "engine/values/random.h"
#include "game/defs/region_defs.h"
#include "game/items/loot.h"
#include "game/quests/quests.h"
#include "game/trade/facilities.h"
#include "game/world/lands/land_host.h"
#include "game/world/map/map_place.h"
#include "game/world/people/npc_info.h"

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

class Actor;
class Boss;
class Breakable;
class Control;
class Descent;
class DialogBox;
class EchoGate;
class Endings;
class FollowCamera;
class Intro;
class LandPart;
class Layer;
class Lighting;
class LightSource;
class MapGrid;
class Material;
class Merc;
class Minion;
class Monster;
class GroundLoot;
class Offers;
class Pickup;
class QuestFinds;
class Tips;
class TownNpc;
class TownPortal;
class Townsfolk;
class Tracker;
class UiScreen;
class View;
class ViewBox;
class Visits;
struct CorpseRecord;
struct MapMarker;

// The scene in which a hero is played. It builds the levels he walks through, keeps up to three
// earlier ones parked, runs the rules of the land tick by tick, and leads kills, loot, deaths,
// quests and talk from one part of the game to the next.
//
// Its sources, each a concern:
//   world.cpp          the view, the layers, popups, the end
//   world_levels       building a level
//   world_travel       going somewhere, parking
//   world_companions   who goes with him
//   world_tick         the loop, the land, bosses as one sees them, shrines
//   world_clear        clearing a map, playing it again
//   world_unlocks      ways that open: floors, side areas, the town's gate, waypoints
//   world_doors        the town portal, waypoints, what is behind doors, screens
//   world_talk         talking to townsfolk
//   world_echoes       the gate of echoes
//   world_quests       taking and finishing quests
//   world_kills        what a kill, a broken thing or a corpse yields
//   world_bosses       what a boss's death changes
//   world_loot         what is dropped and given; the hero's stats
//   world_death        dying and standing up again
//
// What else it is made of has classes of its own, which ask it for what they need: see its parts below.
class World : public Node, public Facilities, public LandHost {
public:
    static constexpr double TALK_RANGE = 44;                   // px: talking, opening, entering
    static constexpr Color PLAYER_LIGHT{1.0, 0.85, 0.65};
    static constexpr double PLAYER_LIGHT_RADIUS = 170;         // px
    static constexpr double PLAYER_LIGHT_ENERGY = 0.55;

    World();
    ~World() override;

    Signal<> to_char_select, quit_game;                        // the hero is saved

    // Made when it enters the tree.
    View* view = nullptr;                                      // what one sees of the land
    Ref<Player> player;
    Ref<Merc> merc;
    FollowCamera* camera = nullptr;
    Lighting* lighting = nullptr;
    Hud* hud = nullptr;
    Layer* ui = nullptr;                                       // popups and notices; runs in pause
    Ref<Level> level;                                          // none before the first go_to
    double session_time = 0;                                   // s

    // Its parts, each a concern with a header that tells it.
    std::unique_ptr<Visits> visits;
    std::unique_ptr<Pickup> pickup;
    std::unique_ptr<Townsfolk> townsfolk;
    std::unique_ptr<QuestFinds> finds;
    std::unique_ptr<Tracker> tracker;
    std::unique_ptr<Endings> endings;
    std::unique_ptr<Descent> descent;
    std::unique_ptr<Offers> offers;
    std::unique_ptr<Tips> tips;

    // --- going somewhere
    void go_to(Id region);                                     // not from within a handler: defer it
    void start_intro();                                        // a new hero's first fight
    std::string region_title() const;
    std::vector<Minion*> live_minions() const;
    void go_through(Id door);                                  // of those that Visits knows; defer it likewise
    Level* left_behind() const { return _stash; }              // to which the town portal leads back
    TownPortal* town_portal() const { return _town_portal; }   // there

    // --- popups: one at a time, the game stands still under it
    void open_popup(Control* popup);
    void close_popup();
    Control* popup() const { return _popup; }
    bool busy() const;                                         // one is open, or the hero lies dead
    void wait_then(std::function<void()> what);                // as soon as neither is so
    void open_pause();
    void open_inventory();
    void open_codex();
    void open_skills();
    void open_settings();
    void open_facility(Id facility);
    void open_echo_gate();
    void open_waypoints(Id focus = {}, const std::string& focus_note = "");

    // --- talk
    using Choice = std::function<void(const std::string&)>;
    void open_dialog(const std::string& who, const std::string& role, const List& lines, const std::string& action = "",
                     Color color = Color(0.745, 0.745, 0.745), Choice on_done = nullptr, Id face = {});
    void open_npc(Id npc, Id facility = {});

    // --- kills and loot
    void on_monster_died(Actor* monster);                      // for `died` of every monster
    void drop_loot(const Drops& drops, Vec2 at, double after = 0);      // s
    void give(const Drops& drops);                             // once and never again: it waits for him until he takes it
    std::string give_unique(Id unique, Random& random);        // its name
    double magic_find() const;                                 // of the hero, here and now
    int area_level() const;                                    // of what is found here
    void refresh_stats();                                      // after every change of gear, level or buffs
    static int kill_gold(bool boss, int layer);
    static Id tier_of(const Monster* monster);                 // "normal", "champion", "elite", "boss", "act_boss"

    // --- the story
    void refresh_goal() override;
    bool in_intro_fight() const;

    // --- what the land's own parts ask of it
    bool playing(const Level* where) const override { return where && where == level.get(); }
    Player* hero() const override { return player; }
    LightSource* hero_light() override { return _hero_light; }
    Hud& screen() override { return *hud; }
    Population& people() override { return *_population; }
    Random& chance() override { return _loot_random; }
    void speak(const std::string& who, const std::string& role, const List& lines, Color color, std::function<void()> then = nullptr,
               Id face = {}) override;
    void tell(const std::string& title, const std::string& text) override;
    QuestObject* place_object(Level* where, Id kind, Vec2 at, bool used = false) override;
    void quest_update() override;                              // after every change of a quest, flag or quest item
    void move_party(Vec2 to) override;
    void clear_effects() override;

    struct ShrineBuff {
        Id kind;
        double left = 0;                                       // s
    };
    ShrineBuff shrine_buff;

protected:
    void _enter() override;
    void _exit() override;

private:
    static constexpr int REVIVE_PER_TRIP = 2;                  // on the spot, between two visits to a town
    static constexpr Vec2 MERC_OFFSET{-22, 8};                 // px from the hero

    friend struct WorldPeek;                                   // the benchmark of its own step

    void _tick(double delta) override;
    Ref<LightSource> _hero_light;

    // world.cpp
    void _build_view();
    void _build_ui();
    void _ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no);

    // world_levels.cpp
    Level* _make_level(Id region);
    Level* _make_stage(Id region);
    Level* _make_curse(Id region);
    Level* _new_level(Id region);
    void _add_layers(Level* level);
    void _add_parts(Level* level, const std::vector<LandPart*>& parts);
    void _connect_breakables(Node* node);

    // world_travel.cpp
    void _switch(Level* to, Vec2 at, bool stash_old = false);
    void _keep_old(Id next);
    void _greet_land(Id region, bool fresh);      // fresh: its waypoint is his from now on
    void _set_rules(Level* level);
    void _arrive_in_town();
    void _set_ambient(Level* level);
    void _place_labels();
    void _update_side_spot();
    void _roll_bonus();
    void _drop_parent_stash();
    void _discard_stash();

    // world_companions.cpp
    void _gather(Vec2 at, const std::vector<Minion*>& minions);
    void _move_merc();
    void _sync_merc();
    void _free_merc();
    void _on_merc_died(Actor* merc);
    void _move_minions(const std::vector<Minion*>& minions);
    std::string _replay_merc_text() const;
    void _replay_merc();

    // world_tick.cpp
    void _run_land(double delta);
    bool _tick_land(double delta);
    void _tick_arena();
    void _tick_shrines(double delta);
    void _auto_refill_potions();

    // world_clear.cpp
    void _on_mob_died(Actor* monster);
    void _show_way();
    void _open_clear_portal(Actor* killed);
    Vec2 _portal_spot(Actor* killed) const;
    void _offer_replay(Actor* killed);
    void _replay_level();
    void _do_replay();
    void _tick_clear();

    // world_unlocks.cpp
    void _take_clear_portal();
    void _side_cleared();
    void _leave_side();
    void _leave_town();
    void _sync_unlocks();

    // world_doors.cpp
    void _on_portal_pressed();
    void _on_player_damaged(double amount);
    void _cancel_cast();
    void _finish_cast();
    void _place_town_portal();
    void _return_through_portal();
    void _on_travel(Id region, int tier);
    void _open_screen(UiScreen* screen);

    // world_talk.cpp
    struct Talk;                                               // what is being said in a dialogue
    DialogBox* _open_box(const NpcInfo& info);
    void _show_box(DialogBox* box);
    void _talk_chosen(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk, const std::string& choice);
    void _talk_said(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    std::vector<std::string> _npc_menu(Id npc, const std::string& action) const;
    std::string _npc_greeting(Id npc) const;
    void _after_talk(const TalkResult& talk);
    void _open_avatar(Id npc);
    void _open_soul(Id npc);
    void _open_sage();

    // world_echoes.cpp
    Id _open_echo_door() const;
    std::shared_ptr<Material> _echo_wash();                    // the cold colours of an echo
    void _enter_echo(Id door);
    void _close_echo();

    // world_quests.cpp
    std::vector<std::string> _pay_quest(const Dict& reward);
    void _complete_quest(Id quest, bool update = true);
    void _start_socket_guide(std::vector<std::string>& got);

    // world_kills.cpp
    void _gain_exp(Monster* monster, Id tier);
    void _drop_kill(Monster* monster, Id tier);
    void _add_kill_gold(Drops& drops, const Monster* monster) const;
    void _on_breakable_opened(Breakable* breakable, Vec2 dir);
    void _search_corpse(const CorpseRecord& corpse);

    // world_bosses.cpp
    void _on_boss_died(Actor* boss);
    void _end_chapter(Id boss);
    void _last_words(const Dict& words);
    void _echo_boss_died(Boss* boss);
    void _abyss_leaving(Id region, bool all = false);
    void _check_new_monsters();

    // world_loot.cpp
    void _legend_drop(GroundLoot* loot);
    void _lay_gifts();

    // world_death.cpp
    void _on_player_died(Actor* hero);
    bool _can_revive_here() const;
    void _open_death_screen(double lost, const std::string& tip);
    LandPart* _refuge() const;
    void _revive_away();
    void _ad_revive(double lost);
    void _revive_here(double lost);

    std::string _trail_state() const;

    Node2D *_fx_ground = nullptr, *_fx_air = nullptr;
    ViewBox* _view_box = nullptr;
    Population* _population = nullptr;
    Ref<Control> _popup;
    Ref<Control> _question;                                    // while the game runs on

    // Parked levels, each out of the tree until the hero comes back to it.
    Ref<Level> _stash;                                         // left by a town portal
    Ref<Level> _parent_stash;                                  // the map from which a side area was entered
    Ref<Level> _echo_level;                                    // the echo in which the hero fell
    Ref<TownPortal> _town_portal;                              // leads from the town back to _stash
    Ref<Intro> _intro;

    Random _loot_random;                                       // for all that isn't part of a map
    double _cast = -1;                                         // s into the town portal; less than 0: none
    double _hint_t = 0;                                        // s to the next check
    Id _fresh_unlock;                                          // told of in the next town
    Color _region_ambient = CLEAR;                             // clear: unlit
    bool _boss_red = false;
    Ref<Actor> _revive_boss;                                   // in whose fight a video brought the hero back
    int _revives_left = REVIVE_PER_TRIP;

    std::unordered_map<Id, int> _told;                         // talks given by those who repeat themselves
};
