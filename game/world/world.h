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
class BossFight;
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

// Runs the game while a hero is played, from the hero selection until the player leaves the hero. It builds the levels
// to which the hero travels, keeps up to three earlier ones parked (see `Level`), and runs the special rules of the
// current level each tick. It passes kills, deaths, quests and journeys on to the classes that handle them.
//
// Each source file covers one concern:
//   world.cpp          view, layers and HUD; connecting the parts' signals
//   world_travel       changing and parking levels
//   world_tick         what happens each tick, and the land parts of the level
//   world_clear        clearing a map, replaying it
//   world_unlocks      leaving a cleared map, a side area or a town; unlocking regions
//   world_doors        town portal, waypoints, doors, screens
//   world_echoes       gate of echoes
//   world_quests       taking and completing quests
//   world_kills        what follows when a monster or a boss has died
//
// Other concerns have classes of their own, which are child nodes of `World`: its parts. They don't know `World`. Each
// part gets references to what it needs. `_build_parts` connects the signals that the parts emit.
class World : public Node, public LandHost {
public:
    static constexpr Color PLAYER_LIGHT{1.0, 0.85, 0.65};
    static constexpr double PLAYER_LIGHT_RADIUS = 170;  // px
    static constexpr double PLAYER_LIGHT_ENERGY = 0.55;

    Signal<> to_char_select, quit_game;  // emitted after `PauseMenu` has tried to save the hero

    Lighting* lighting = nullptr;
    double session_time = 0;  // s of play since the player chose this hero, without pauses and the time he was dead

    // --- the parts; each class explains itself in its header

    Blessings* blessings = nullptr;
    Spoils* spoils = nullptr;
    Offers* offers = nullptr;
    Pickup* pickup = nullptr;
    Companions* companions = nullptr;
    Townsfolk* townsfolk = nullptr;
    Talks* talks = nullptr;
    Visits* visits = nullptr;
    Descent* descent = nullptr;
    QuestFinds* quest_finds = nullptr;
    Tracker* tracker = nullptr;
    Endings* endings = nullptr;
    Revival* revival = nullptr;
    Tips* tips = nullptr;
    BossFight* boss_fight = nullptr;

    // --- travelling

    // Travels to a region. It removes the old level at once, so a node of that level must not call it directly: use
    // `defer`. If the new level can't be built, the hero stays where he is, no parked level is lost, and the function
    // returns false. `close_portal`: frees the level behind the town portal even if the hero travels to its town.
    bool go_to(Id region, bool close_portal = false);
    void start_intro();  // begins a new hero's intro (see `Intro`)
    std::string region_title() const;

    // --- screens that open over the game

    void open_pause();
    void open_inventory();
    void open_codex();
    void open_skills();
    void open_settings();
    void open_facility(Id facility);  // `facility`: an id that `Visits::facility_opened` emits
    // Name of the person who runs a facility in the town of the hero's act.
    static constexpr auto keeper_name = Facilities::keeper_name;
    void open_echo_gate();
    void open_waypoints(Id focus = {}, const std::string& focus_note = "");

    // --- functions for land parts; `LandHost` explains them

    void refresh_goal() override;
    void quest_update() override;
    void move_party(Vec2 to) override;
    void clear_effects() override;

protected:
    void _enter() override;
    void _exit() override;

private:
    friend struct WorldPeek;  // lets the benchmark call `_tick`

    void _tick(double delta) override;

    // --- defined in world.cpp

    void _build_view();
    void _build_ui();
    void _build_parts();
    void _on_popup_closed();
    std::vector<Level*> _parked() const;
    std::string _trail_state() const;

    // --- defined in world_travel.cpp

    // Builds the level to which the hero travels, and frees the parked levels `given_up`. If the level can't be built,
    // tells the player, frees nothing and returns null.
    Level* _make_level(Id region, const std::vector<Ref<Level>*>& given_up = {});
    bool _is_side_of_this(Id next) const;
    // Returns the parked levels to which the hero can't come back once he has travelled to `next`.
    std::vector<Ref<Level>*> _given_up(Id next, bool close_portal);
    void _go_later(Id region);  // calls `go_to` at the end of this frame
    // Like `_go_later`, but also takes the loot on the ground along. For journeys on which the story sends the hero.
    void _travel_with_loot(Id region);
    void _switch(Level* to, Vec2 at, bool keep_old = false);
    // Takes the hero back to the level `to` and shows its title, followed by `news`.
    void _return_to(Level* to, Vec2 at, const std::string& news = "");
    void _bring_party(Level* to, Vec2 at);
    void _show_level();
    void _announce_region(Id region, bool fresh);  // `fresh`: the hero has just unlocked the region's waypoint
    void _arrive_in_town();
    void _set_ambient(Level* level);
    void _place_labels();
    void _update_side_spot();
    void _roll_bonus();
    void _send_home();  // takes the hero to the town after he has died and revived

    // --- defined in world_tick.cpp

    void _run_land(double delta);
    bool _tick_land(double delta);
    void _auto_refill_potions();

    // --- defined in world_clear.cpp

    void _on_mob_died(Actor* monster);
    void _update_minimap();
    void _open_clear_portal(Actor* killed);
    Vec2 _portal_spot(Actor* killed) const;
    void _offer_replay(Actor* killed);
    void _replay_level();
    void _do_replay();
    void _tick_clear();

    // --- defined in world_unlocks.cpp

    void _take_clear_portal();
    void _side_cleared();
    void _leave_side();
    void _leave_town();
    void _sync_unlocks();

    // --- defined in world_doors.cpp

    void _on_portal_pressed();
    void _on_player_damaged(double amount);
    void _cancel_portal_cast();
    void _finish_portal_cast();
    void _place_town_portal();
    void _return_through_portal();
    void _on_travel(Id region, int tier);
    void _go_through(Id door);  // `door`: an id that `Visits::door_used` emits

    // --- defined in world_echoes.cpp

    Id _open_echo_door() const;  // the door whose level is parked, so that the hero can go on there; may be empty
    std::shared_ptr<Material> _echo_material();  // shader that gives an echo region its faded colours
    void _enter_echo(Id door);

    // --- defined in world_quests.cpp

    void _after_talk(const TalkResult& talk);
    void _complete_quest(Id quest, bool update = true);

    // --- defined in world_kills.cpp

    void _on_monster_died(Actor* monster);
    void _on_boss_died(Actor* boss);
    void _continue_story(Id boss);
    void _last_words(const Dict& words);
    void _echo_boss_died(Boss* boss);
    void _check_new_monsters();

    Node2D *_fx_ground = nullptr, *_fx_air = nullptr;
    ViewBox* _view_box = nullptr;

    // Besides `Scene::portal_level`, these levels can be parked.
    Ref<Level> _parent_stash;  // the level from which the hero entered a side area
    Ref<Level> _echo_level;    // the level of the echo region in which the hero died

    Ref<Intro> _intro;

    double _portal_cast = -1;  // s since the hero began to open a town portal; negative: he isn't opening one
    double _check_t = 0;       // s until the next of the checks that `_tick` makes twice a second
    Id _new_unlock;            // the region that was unlocked last; empty once the player has read about it in a town
};
