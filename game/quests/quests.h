#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// What a person says next, and what happens after the player has read it.
struct TalkResult {
    List lines;
    Id step;          // ready, letter, part, offer, sail or news; empty: nothing happens
    Id quest;         // the quest it is about, if any
    int letter = -1;  // for step "letter"
    Id chain;         // for step "part": the chain, and the index of the part
    int part = -1;
    Id npc;  // for step "news": the person, and the id of the story
    std::string news;
};

// Where a tap on a line of the quest tracker leads: to a person in a town, to a region, or nowhere.
struct TrackerTarget {
    Id npc, town, region;
    bool empty() const { return !npc && !region; }
    bool operator==(const TrackerTarget&) const = default;
};

// A line of the quest tracker.
struct TrackerEntry {
    // NEXT_STEP: the next step of the main quest; STATUS: how far the story is, if there is no such step; OTHER:
    // another quest, or a town that the hero hasn't seen.
    enum Kind : uint8_t { NEXT_STEP, STATUS, OTHER };
    std::string text;
    TrackerTarget target;
    Kind kind = OTHER;
};

// The story of the current hero: his quests, flags and things found, what people say to him, and what he
// should do next. Everything is stored in his record and computed anew at each call. Without a hero, the
// functions return empty values and write nothing.
class Quests {
public:
    static constexpr int SIGIL_NEED = 3;  // pieces that open the sanctum
    static constexpr const char* NEWS_MARK = "…";

    // States: "" not taken, "active", "done" (quests.cpp)
    static Id state(Id quest);
    static void set_state(Id quest, Id state);
    static bool done(Id quest) { return state(quest) == "done"_id; }
    static Dict items();  // in the hero's record; change them in place
    static int item_count(Id kind);
    static void add_item(Id kind, int n = 1);
    static Dict flags();
    static bool flag(Id name);
    static void set_flag(Id name);
    // Call it when the hero enters a town or wins a region. Returns true if the story goes on because of that.
    static bool reached(Id region);

    static Id current();  // the current main quest
    // Number of main quests done, counted up to the first that isn't.
    static int stage();
    static Dict def(Id quest);  // the record to show; empty if there is none
    static bool is_side(Id quest);
    static bool side_open(Id quest);
    static std::vector<Id> open_quests();
    // Accepts quests that no person gives; true if there were any.
    static bool auto_accept();
    static bool objective_met(Id quest);
    static std::pair<int, int> progress_of(Id quest);  // owned and needed; {0, 0} if nothing is counted
    static std::vector<Id> auto_completable();
    static bool cond(const Dict& condition);  // is a condition from the tables true for this hero?

    // Talk (quests_talk.cpp)
    static TalkResult talk(Id npc);
    static std::string npc_mark(Id npc);  // "?", "!", "…" or ""
    static List heard();                  // stories that people have told the hero: "npc:story"
    static Dict news_for(Id npc);         // the next story that the person can tell
    static std::vector<Dict> heard_stories(Id npc);
    static void mark_heard(Id npc, const std::string& story);
    static Id sail_target();                               // the town to which a boat can go now; may be empty
    static List idle(Id npc);                              // what the person says when there is nothing else to say
    static bool has_quest_talk(Id npc, bool news = true);  // news: stories count, too
    static List barks(Id npc);                             // short lines above the person's head

    // The tracker (quests_tracker.cpp)
    static std::vector<TrackerEntry> tracker_entries(Id region);
    static std::vector<std::string> tracker(Id region);
    // What to do next for a quest, worded for a hero in that region.
    static TrackerEntry step(Id quest, Id region);
    static std::string step_line(Id quest, Id region) { return step(quest, region).text; }
    static TrackerTarget line_target(Id quest, Id region) { return step(quest, region).target; }
    static std::vector<Id> regions_of(Id quest);
    static Id quest_town(Id quest);
    static void set_clear_left(int n) { _clear_left = n; }  // bats left in the nest; -1: not counted
    static int clear_left() { return _clear_left; }

    // Things found piece by piece, and what they earn (quests_collections.cpp)
    static bool has_page(int i);
    static void add_page(int i);
    static bool has_letter(int i);
    static void add_letter(int i);
    static int letter_for(Id npc);  // -1 if the hero has none for this person
    static void deliver_letter(int i);
    static int letters_sent();
    static bool has_part(Id chain, int i);
    static void add_part(Id chain, int i);
    static bool part_given(Id chain, int i);
    // The chain is empty if the hero has no part for this person.
    static std::pair<Id, int> part_for(Id npc);
    static void deliver_part(Id chain, int i);
    static int parts_given(Id chain);
    static List relics();
    static Dict class_chain();
    static int chain_piece_for(Id region);  // -1 if there is none to find
    static std::vector<std::string> song_lines();
    static bool late_level_reached();  // the hero is strong enough for the late acts
    static std::string npc_name(Id npc);
    static Dict perm_mods();               // stat -> permanent bonus, as it is at PERM_LEVEL
    static constexpr int PERM_LEVEL = 15;  // the bonuses grow with the hero's level
    static double discount();              // percent, at the merchant of the hero's act

    static void reset() { _clear_left = -1; }

private:
    static inline int _clear_left = -1;
};
