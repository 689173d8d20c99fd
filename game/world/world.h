#pragma once
#include "engine/canvas/node2d.h"
#include "game/defs/region_defs.h"
#include "game/trade/facilities.h"
#include "game/world/lands/land_host.h"

#include <string>
#include <vector>

class Actor;
class Blessings;
class Boss;
class Companions;
class Descent;
class Endings;
class Intro;
class Lighting;
class Material;
class Offers;
class Pickup;
class QuestFinds;
class Revival;
class Spoils;
class Talks;
class Tips;
class Townsfolk;
class Tracker;
class ViewBox;
class Visits;
struct TalkResult;

// The scene in which a hero is played. It has the levels built that he walks through, keeps up to three
// earlier ones parked, runs the rules of the land tick by tick, and leads kills, deaths, quests and
// journeys from one part of the game to the next.
//
// Its sources, each a concern:
//   world.cpp          the view, the layers, who tells whom, the end
//   world_travel       going somewhere, parking
//   world_tick         the loop, the land, bosses as one sees them
//   world_clear        clearing a map, playing it again
//   world_unlocks      ways that open: floors, side areas, the town's gate, waypoints
//   world_doors        the town portal, waypoints, what is behind doors, screens
//   world_echoes       the gate of echoes
//   world_quests       taking and finishing quests
//   world_kills        what follows from a death, a boss's above all
//
// What else it is made of has classes of its own, its children: see its parts below. None of them knows it:
// each gets what it needs, and says by signals what it sets going (_build_parts).
class World : public Node, public LandHost {
public:
    static constexpr Color PLAYER_LIGHT{1.0, 0.85, 0.65};
    static constexpr double PLAYER_LIGHT_RADIUS = 170;         // px
    static constexpr double PLAYER_LIGHT_ENERGY = 0.55;

    Signal<> to_char_select, quit_game;                        // the hero is saved

    Lighting* lighting = nullptr;
    double session_time = 0;                                   // s

    // Its parts, each a concern with a header that tells it.
    Blessings* blessings = nullptr;
    Spoils* spoils = nullptr;
    Offers* offers = nullptr;
    Pickup* pickup = nullptr;
    Companions* companions = nullptr;
    Townsfolk* townsfolk = nullptr;
    Talks* talks = nullptr;
    Visits* visits = nullptr;
    Descent* descent = nullptr;
    QuestFinds* finds = nullptr;
    Tracker* tracker = nullptr;
    Endings* endings = nullptr;
    Revival* revival = nullptr;
    Tips* tips = nullptr;

    // --- going somewhere
    void go_to(Id region);                                     // the old land is gone at once: what stands on it defers this
    void start_intro();                                        // a new hero's first fight
    std::string region_title() const;

    // --- what opens over the game
    void open_pause();
    void open_inventory();
    void open_codex();
    void open_skills();
    void open_settings();
    void open_facility(Id facility);                           // or whatever else one goes to: see Visits
    static constexpr auto keeper_name = Facilities::keeper_name;      // who has it in the town of the hero's act
    void open_echo_gate();
    void open_waypoints(Id focus = {}, const std::string& focus_note = "");

    // --- what a land's own parts set going
    void refresh_goal() override;
    void quest_update() override;
    void move_party(Vec2 to) override;
    void clear_effects() override;

protected:
    void _enter() override;
    void _exit() override;

private:
    friend struct WorldPeek;                                   // the benchmark of its own step

    void _tick(double delta) override;

    // world.cpp
    void _build_view();
    void _build_ui();
    void _build_parts();
    void _on_popup_closed();
    std::vector<Level*> _parked() const;

    // world_travel.cpp
    Level* _make_level(Id region);
    void _go_later(Id region);                    // at the end of this frame
    void _led_away(Id region);                    // likewise, by the story
    void _switch(Level* to, Vec2 at, bool stash_old = false);
    void _come_back(Level* to, Vec2 at, const std::string& news = "");      // it has waited for him
    void _take_party(Level* to, Vec2 at);
    void _show_land();
    void _keep_old(Id next);
    void _greet_land(Id region, bool fresh);      // fresh: its waypoint is his from now on
    void _arrive_in_town();
    void _set_ambient(Level* level);
    void _place_labels();
    void _update_side_spot();
    void _roll_bonus();
    void _carry_home();                           // he has fallen
    void _drop(Ref<Level>& parked);               // nobody comes back to it

    // world_tick.cpp
    void _run_land(double delta);
    bool _tick_land(double delta);
    void _tick_arena();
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
    void _go_through(Id door);                    // of those that Visits knows

    // world_echoes.cpp
    Id _open_echo_door() const;
    std::shared_ptr<Material> _echo_wash();                    // the cold colours of an echo
    void _enter_echo(Id door);

    // world_quests.cpp
    void _after_talk(const TalkResult& talk);
    void _complete_quest(Id quest, bool update = true);

    // world_kills.cpp
    void _on_monster_died(Actor* monster);
    void _on_boss_died(Actor* boss);
    void _end_chapter(Id boss);
    void _last_words(const Dict& words);
    void _echo_boss_died(Boss* boss);
    void _check_new_monsters();

    std::string _trail_state() const;

    Node2D *_fx_ground = nullptr, *_fx_air = nullptr;
    ViewBox* _view_box = nullptr;

    // Parked levels beside the one left by a town portal, each out of the tree until the hero comes back to it.
    Ref<Level> _parent_stash;                                  // the map from which a side area was entered
    Ref<Level> _echo_level;                                    // the echo in which the hero fell
    Ref<Intro> _intro;

    double _cast = -1;                                         // s into the town portal; less than 0: none
    double _hint_t = 0;                                        // s to the next check
    Id _fresh_unlock;                                          // told of in the next town
    Color _region_ambient = CLEAR;                             // clear: unlit
    bool _boss_red = false;
};
