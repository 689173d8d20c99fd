#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// What an NPC says next, and what follows once it has been read.
struct TalkResult {
    List lines;
    Id step;                  // ready, letter, part, offer, sail, news, or none
    Id quest;                 // the quest it is about, if any
    int letter = -1;          // step letter
    Id chain;                 // step part: the chain and the part in it
    int part = -1;
    Id npc;                   // step news: whose story, and which
    std::string news;
};

// Where a tap on a line of the tracker leads: to somebody in a town, to a region, or nowhere.
struct TrackerTarget {
    Id npc, town, region;
    bool empty() const { return !npc && !region; }
    bool operator==(const TrackerTarget&) const = default;
};

struct TrackerEntry {
    std::string text;
    TrackerTarget target;
};

// The story so far, as the current hero lived it: his quests, flags and things found, what people
// say to him and what he is told to do next. Everything stands in his record and is worked out
// anew at each call. Without a hero every question has an empty answer and nothing is written.
class Quests {
public:
    static constexpr int SIGIL_NEED = 3;                     // pieces that open the sanctum
    static constexpr const char* NEWS_MARK = "…";

    // States: "" not taken, "active", "done" (quests.cpp)
    static Id state(Id quest);
    static void set_state(Id quest, Id state);
    static bool done(Id quest) { return state(quest) == "done"_id; }
    static Dict items();                                     // the hero's own, changed in place
    static int item_count(Id kind);
    static void add_item(Id kind, int n = 1);
    static Dict flags();
    static bool flag(Id name);
    static void set_flag(Id name);
    static bool reached(Id region);                          // a town entered, a land won: true when the story notes it

    static Id current();                                     // the main quest of the moment
    static int stage();                                      // main quests done from the start without a gap
    static Dict def(Id quest);                               // the record to show, empty when there is none
    static bool is_side(Id quest);
    static bool side_open(Id quest);
    static std::vector<Id> open_quests();
    static bool auto_accept();                               // takes what needs no giver; true when any was
    static bool objective_met(Id quest);
    static std::pair<int, int> progress_of(Id quest);        // held and needed; {0, 0} when nothing is counted
    static std::vector<Id> auto_completable();
    static bool cond(const Dict& condition);

    // Talk (quests_talk.cpp)
    static TalkResult talk(Id npc);
    static std::string npc_mark(Id npc);                     // "?", "!", "…" or ""
    static List heard();
    static Dict news_for(Id npc);                            // the story he would tell now
    static std::vector<Dict> heard_stories(Id npc);
    static void mark_heard(Id npc, const std::string& story);
    static Id sail_target();                                 // the town that a boat can be taken to
    static List idle(Id npc);
    static bool has_quest_talk(Id npc, bool news = true);
    static List barks(Id npc);

    // The tracker (quests_tracker.cpp)
    static std::vector<TrackerEntry> tracker_entries(Id region);
    static std::vector<std::string> tracker(Id region);
    static TrackerEntry step(Id quest, Id region);           // what he does next for it, told to somebody in that region
    static std::string step_line(Id quest, Id region) { return step(quest, region).text; }
    static TrackerTarget line_target(Id quest, Id region) { return step(quest, region).target; }
    static std::vector<Id> regions_of(Id quest);
    static Id quest_town(Id quest);
    static void set_clear_left(int n) { _clear_left = n; }   // bats left in the nest, -1 when it doesn't count
    static int clear_left() { return _clear_left; }

    // Things found piece by piece, and what they earn (quests_collections.cpp)
    static bool has_page(int i);
    static void add_page(int i);
    static bool has_letter(int i);
    static void add_letter(int i);
    static int letter_for(Id npc);                           // -1 when he waits for none
    static void deliver_letter(int i);
    static int letters_sent();
    static bool has_part(Id chain, int i);
    static void add_part(Id chain, int i);
    static bool part_given(Id chain, int i);
    static std::pair<Id, int> part_for(Id npc);              // the chain is none when he waits for nothing
    static void deliver_part(Id chain, int i);
    static int parts_given(Id chain);
    static List relics();
    static Dict class_chain();
    static int chain_piece_for(Id region);                   // -1 when there is none to find
    static std::vector<std::string> song_lines();
    static bool late_level_reached();
    static std::string npc_name(Id npc);
    static Dict perm_mods();                                 // stat -> permanent bonus, written for this level:
    static constexpr int PERM_LEVEL = 15;                    // their points grow with the hero
    static double discount();                                // percent off at the merchant of the hero's act

    static void reset() { _clear_left = -1; }

private:
    static inline int _clear_left = -1;
};
