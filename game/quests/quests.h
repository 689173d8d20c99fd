#pragma once
#include "engine/values/value.h"

#include <string>
#include <utility>
#include <vector>

// The lines that a person says next, and what happens after the player has read them.
struct TalkResult {
    List lines;
    // What happens: "ready": the hero finishes `quest`; "offer": he accepts it; "letter" and "part": he hands over a
    // letter or a part; "sail": he travels to the next town by boat; "news": a story counts as heard; empty: nothing.
    Id step;
    Id quest;
    int letter = -1;   // only for "letter": index of the letter
    Id chain;          // only for "part": the quest for which the part is collected
    int part = -1;     // only for "part": index of the part
    Id npc;            // only for "news": the person who tells the story
    std::string news;  // only for "news": id of the story
};

// Where the hero goes if the player taps a line of the quest tracker: to a person in a town, to a region, or nowhere.
struct TrackerTarget {
    Id npc, town, region;
    bool empty() const { return !npc && !region; }
    bool operator==(const TrackerTarget&) const = default;
};

// A line of the quest tracker.
struct TrackerEntry {
    // NEXT_STEP: what to do next for the main quest. STATUS: a line about the story or the difficulty that is shown
    // instead. OTHER: another quest, or a town that the hero hasn't visited.
    enum Kind : uint8_t { NEXT_STEP, STATUS, OTHER };
    std::string text;
    TrackerTarget target;
    Kind kind = OTHER;
};

// The story of the current hero: his quests, flags and quest items, what people say to him, and what he should do next.
class Quests {
public:
    static constexpr int SIGIL_NEED = 3;           // pieces of the sigil that the hero needs to open the sanctum
    static constexpr const char* NEWS_MARK = "…";  // mark of a person who can tell a story, see npc_mark()

    // --- states, flags and quest items (quests.cpp)

    static Id state(Id quest);  // "active", "done", or empty before the hero has accepted the quest
    static void set_state(Id quest, Id state);
    static bool done(Id quest) { return state(quest) == "done"_id; }
    static Dict items();  // the part of the hero's record about quest items; change it in place
    static int item_count(Id kind);
    static void add_item(Id kind, int n = 1);
    static Dict flags();  // the part of the hero's record about things that have happened; change it in place
    static bool flag(Id name);
    static void set_flag(Id name);
    // Call it when the hero enters a town or has cleared a region. For some of them, this sets a flag for which a quest
    // waits. Returns true if the flag is new.
    static bool reached(Id region);

    static Id current();        // the main quest that comes next, accepted or not; empty if there is none
    static int stage();         // number of main quests done, up to the first that isn't
    static Dict def(Id quest);  // the quest's record, in the version for the hero's class; empty if there is none
    static bool is_side(Id quest);
    static bool side_open(Id quest);  // whether enough main quests are done for this side quest to be offered
    // The unfinished quests that the hero can accept or go on with now. If there is a main quest, it comes first.
    static std::vector<Id> open_quests();
    // Accepts the open quests that begin without a talk. Returns true if there were any.
    static bool auto_accept();
    static bool objective_met(Id quest);
    // If the quest needs several items of one kind: how many of them the hero has, and how many it needs; otherwise
    // {0, 0}.
    static std::pair<int, int> progress_of(Id quest);
    // Active quests whose objective is met, and which needn't be reported to anybody.
    static std::vector<Id> auto_completable();
    // Whether a condition from the tables is true for this hero. data/quests/README.md lists the keys of conditions.
    static bool cond(const Dict& condition);

    // --- what people say (quests_talk.cpp)

    static TalkResult talk(Id npc);
    // The mark over a person's head. "?": the hero can finish a quest here, or hand over a letter or part. "!": the
    // person offers a quest or a journey. NEWS_MARK: the person can tell a story. Empty: no mark.
    static std::string npc_mark(Id npc);
    static List heard();                             // stories that the hero has heard, as "PERSON:STORY"
    static Dict news_for(Id npc);                    // the next story that this person can tell; empty if there is none
    static std::vector<Dict> heard_stories(Id npc);  // the stories that this person has told the hero
    static void mark_heard(Id npc, const std::string& story);
    // The next town, if the boatman can take the hero there for the first time; otherwise empty.
    static Id sail_target();
    static List idle(Id npc);  // what the person says when there is nothing else to say
    // Whether talk() returns a `step`. Without `news`, the step "news" doesn't count.
    static bool has_quest_talk(Id npc, bool news = true);
    static List barks(Id npc);  // lines for the speech bubble over the person's head

    // --- the quest tracker, which tells what to do next (quests_tracker.cpp)

    static std::vector<TrackerEntry> tracker_entries(Id region);  // `region` is the one in which the hero is
    static std::vector<std::string> tracker(Id region);           // the texts of these entries
    // What to do next for a quest if the hero is in that region.
    static TrackerEntry step(Id quest, Id region);
    static std::string step_line(Id quest, Id region) { return step(quest, region).text; }
    static TrackerTarget line_target(Id quest, Id region) { return step(quest, region).target; }
    static std::vector<Id> regions_of(Id quest);  // the regions to which the quest leads
    static Id quest_town(Id quest);               // the town of the quest's act
    // Number of monsters left in the nest that the quest "bats" is about; -1 while `World` doesn't count them.
    static void set_clear_left(int n) { _clear_left = n; }
    static int clear_left() { return _clear_left; }

    // --- collections (quests_collections.cpp): pages of a diary, letters, parts for several people, and the relics of
    // the hero's class. `i` is the index of a piece, and `chain` the quest for which a part is collected.

    static bool has_page(int i);
    static void add_page(int i);
    static bool has_letter(int i);
    static void add_letter(int i);
    static int letter_for(Id npc);  // index of a letter that the hero has for this person; -1: none
    static void deliver_letter(int i);
    static int letters_sent();
    static bool has_part(Id chain, int i);
    static void add_part(Id chain, int i);
    static bool part_given(Id chain, int i);
    // A part that the hero has for this person: its chain and index. The chain is empty if there is none.
    static std::pair<Id, int> part_for(Id npc);
    static void deliver_part(Id chain, int i);
    static int parts_given(Id chain);
    static List relics();                   // indices of the relics that the hero has found
    static Dict class_chain();              // the entry of `QuestDefs::CLASS_CHAINS` for the hero's class
    static int chain_piece_for(Id region);  // index of the relic that the hero can find in this region; -1: none

    static std::vector<std::string> song_lines();  // the boatman's song, as far as the story has come
    // Whether the hero's level is high enough for acts 5 to 8, or the abyss is open to him.
    static bool late_level_reached();
    static std::string npc_name(Id npc);

    // The permanent bonuses that the hero has earned by quests, relics and cleared difficulty tiers: stat -> value. The
    // values are for a hero of PERM_LEVEL; `StatBlock` converts them to his level.
    static Dict perm_mods();
    static constexpr int PERM_LEVEL = 15;
    static double discount();  // how much cheaper the merchant of the current act is for this hero, in percent

    static void reset() { _clear_left = -1; }

private:
    static inline int _clear_left = -1;
};
