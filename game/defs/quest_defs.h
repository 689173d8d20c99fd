#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_map>
#include <vector>

// The story as tables: quests, things to find, and who says what and when. The texts are written by hand in
// data/quests/, whose README describes the files. They are read once and never change while the game runs.
// Lines for the dialogue box are lists of texts. A story stage is the number of main quests that the hero has done
// (Quests::stage()).
class QuestDefs {
public:
    using Spots = std::unordered_map<Id, Cell>;  // person -> cell, during a gathering

    // Quests: id -> record. The order of the file is the order of the story.
    static Dict QUESTS();
    static const std::vector<Id>& ORDER();      // the main quests
    static const std::vector<Id>& SIDES();      // side quests and collections
    inline static const Id SAIL_NPC = "rowan";  // takes the hero to the next act's town
    static Dict SAIL_LINES();                   // town -> lines before sailing

    // Things to find
    static Dict ITEMS();    // quest item -> name, toast, icon, read
    static List PAGES();    // the diary: region, where, lines, first
    static List LETTERS();  // region, where, to, title, read, give
    // class -> title, goal, item, icon, final, who, role, color, pieces
    static Dict CLASS_CHAINS();
    static Dict PART_CHAINS();  // quest -> list, item, key, flag, done, who, color, to
    static Dict BOTTLES();      // region -> lines
    static List KEEPER_LOG();
    static constexpr int CHAIN_PIECES = 4;
    inline static const Id BELLOWS_TO = "vera";  // gets the parts of a chain that has no "to"

    // People
    // class -> blurb, story, skills_hint, intro: [[speaker, line], ...]
    static Dict HEROES();
    static Dict TOWNSFOLK();             // npc -> who, role, tag, color, show_if, away, who_done
    static Id keeper(Id town, Id shop);  // the person who keeps the shop; empty if there is none
    static Dict GATE_FOLK();             // npc -> story stage at which the person moves to the gate
    static Dict IDLE();                  // npc -> story stage -> lines
    static Dict IDLE_IF();               // npc -> [[condition, lines], ...]
    static Dict STORIES();               // npc -> [{id, if, lines}, ...]
    static Dict BARKS();                 // npc -> [[condition, lines], ...]
    static Dict NPC_HOMES();             // npc -> [[condition, [x, y], stays, town], ...]
    static List CHATS();                 // [condition, npc, line, npc, reply]

    // Gatherings in a town: entries of {npc, lines, sfx, if}, and the cells where people stand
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
    static List SONG();  // [condition, line]; "" separates verses

    // Texts and scenes that the hero finds on the way
    static List STELES();  // three, of two lines each
    static List EMPTY_STAKE();
    static List OLD_STELE();
    static List HIDDEN_NOOK();
    static List WINDOW_SCENE();
    static List CABIN_INSIDE();
    static List ICE_BROTHER();

    // Last words of bosses: kind -> who, role, face, color, lines. `quest`: only until that quest is done, unless
    // `always` is set. `echo`: an additional line before the last, once `echo_if` (a quest or a flag) is true.
    static Dict LAST_WORDS();
    static const std::string& VASILY_LAST_GRISHA();

    // Additional tables for the people of two late towns
    static Dict NIGHT_TAVERN();  // avatars, sage: see DemonAvatars, TavernSage
    static Dict MIRROR_LAKE();   // souls: see LakeSouls; ship: title, text, pages

    static Color color(const Value& rgb);  // [0.5, 0.42, 0.5] as a colour
    static Cell cell(const Value& xy);     // [24, 15] as a cell

    // Files that could not be read or understood, one line each; empty when all is well.
    static const std::vector<std::string>& faults();
};
