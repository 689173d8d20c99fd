#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_map>
#include <vector>

// The story as tables: what is asked of the hero, what lies about, who says what and when. All of
// it is written by hand in data/quests/ (its README tells where what stands) and read once. Lines
// for the dialogue box are lists of texts. Nothing here ever changes while one plays.
class QuestDefs {
public:
    using Spots = std::unordered_map<Id, Cell>;              // who stands where during a gathering

    // Quests: id -> record. The order of the file is the order of the story.
    static Dict QUESTS();
    static const std::vector<Id>& ORDER();                   // the main quests
    static const std::vector<Id>& SIDES();                   // side quests and collections
    inline static const Id SAIL_NPC = "rowan";               // takes the hero to the next act's town
    static Dict SAIL_LINES();                                // town -> what he says before sailing

    // Things to find
    static Dict ITEMS();                                     // quest item -> name, toast, icon, read
    static List PAGES();                                     // the diary: region, where, lines
    static List LETTERS();                                   // region, where, to, title, read, give
    static Dict CLASS_CHAINS();                              // class -> title, goal, item, icon, final, who, pieces
    static Dict PART_CHAINS();                               // quest -> list, item, key, flag, done, who, color, to
    static Dict BOTTLES();                                   // region -> lines
    static List KEEPER_LOG();
    static constexpr int CHAIN_PIECES = 4;
    inline static const Id BELLOWS_TO = "vera";              // takes the parts of a chain that names nobody

    // People
    static Dict HEROES();                                    // class -> blurb, story, intro: [[speaker, line], ...]
    static Dict TOWNSFOLK();                                 // npc -> who, role, tag, color, show_if, away, who_done
    static Id keeper(Id town, Id shop);                      // who keeps it there, if anybody
    static Dict GATE_FOLK();                                 // npc -> story stage at which he moves to the gate
    static Dict IDLE();                                      // npc -> story stage -> lines
    static Dict IDLE_IF();                                   // npc -> [[condition, lines], ...]
    static Dict STORIES();                                   // npc -> [{id, if, lines}, ...]
    static Dict BARKS();                                     // npc -> [[condition, lines], ...]
    static Dict NPC_HOMES();                                 // npc -> [[condition, [x, y], stays, town], ...]
    static List CHATS();                                     // [condition, npc, line, npc, reply]

    // Gatherings in a town: entries of {npc, lines, sfx}, and where everybody stands
    static List LOT_DAY();
    static List TRUTH_DAY();
    static List ENDING_TOWN();
    static const Spots& LOT_SPOTS();
    static const Spots& TRUTH_SPOTS();

    // Endings
    static List ENDING_IN();
    static const std::string& ENDING_BELL();
    static const std::string& ENDING_SONG();
    static const std::string& ENDING_WALK();
    static List ACT5_ENDING();
    static const std::string& ACT5_ENDING_BOAT();
    static const std::string& ACT5_ENDING_STAY();
    static List ACT6_ENDING();
    static const std::string& ACT6_ENDING_SIGNS();
    static const std::string& ACT6_ENDING_STAY();
    static List SONG();                                      // [condition, line]; "" parts the verses

    // What one reads and sees on the way
    static List STELES();                                    // three of two lines
    static List EMPTY_STAKE();
    static List OLD_STELE();
    static List HIDDEN_NOOK();
    static List WINDOW_SCENE();
    static List CABIN_INSIDE();
    static List ICE_BROTHER();

    // What bosses say last, by their kind: who, role, face, color, lines; quest: until that one is done;
    // echo: one more line before the last, once echo_if (a quest or a flag) is
    static Dict LAST_WORDS();
    static const std::string& VASILY_LAST_GRISHA();

    // The two towns of the late acts whose people have tables of their own
    static Dict NIGHT_TAVERN();                              // avatars, sage: see DemonAvatars, TavernSage
    static Dict MIRROR_LAKE();                               // souls: see LakeSouls; ship: title, text, pages

    static Color color(const Value& rgb);                    // [0.5, 0.42, 0.5] as a colour
    static Cell cell(const Value& xy);                       // [24, 15] as a cell

    // Files that could not be read or understood, one line each; empty when all is well.
    static const std::vector<std::string>& faults();
};
