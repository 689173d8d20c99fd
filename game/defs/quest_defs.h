#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <unordered_map>
#include <vector>

// The story as tables: quests, things to find, and who says what and when. They are read from data/quests/, whose
// README describes the files, and never change while the game runs.
//
// In the comments, "npc -> {who, role}" means a dictionary with a record for each person's id, which has these keys.
// "Lines" is a list of texts for the dialogue box. A story stage is the number of main quests that the hero has done,
// see Quests::stage().
class QuestDefs {
public:
    using Spots = std::unordered_map<Id, Cell>;  // npc -> the cell where this person stands

    // --- quests

    static Dict QUESTS();                       // id -> record, in the order of the story
    static const std::vector<Id>& ORDER();      // ids of the main quests, in the order of the story
    static const std::vector<Id>& SIDES();      // ids of the side quests and collections
    inline static const Id SAIL_NPC = "rowan";  // the boatman
    static Dict SAIL_LINES();                   // town -> lines of the boatman before he sets out for it

    // --- things to find

    static Dict ITEMS();    // id of a quest item -> {name, toast, icon, read}
    static List PAGES();    // pages of the diary: [{region, where, lines, first}, ...]
    static List LETTERS();  // letters that the hero finds and delivers: [{region, where, to, title, read, give}, ...]
    // Things that only heroes of one class find: class -> {title, goal, item, icon, final, who, role, color, pieces}
    static Dict CLASS_CHAINS();
    // Things of which the hero finds the parts one by one: quest -> {list, item, key, flag, done, who, color, to}
    static Dict PART_CHAINS();
    static Dict BOTTLES();                       // region -> lines of the letter in a bottle that is found there
    static List KEEPER_LOG();                    // lines of the log in the lighthouse
    static constexpr int CHAIN_PIECES = 4;       // length of "pieces" in each of CLASS_CHAINS
    inline static const Id BELLOWS_TO = "vera";  // receives the parts if a record in PART_CHAINS has no "to"

    // --- people

    // class -> {blurb, story, skills_hint, intro}; `intro` is [[speaker, line], ...]
    static Dict HEROES();
    static Dict TOWNSFOLK();             // npc -> {who, role, tag, color, keeps, show_if, away, who_done, ...}
    static Id keeper(Id town, Id shop);  // the person who keeps the shop; empty if there is none
    static Dict GATE_FOLK();             // npc -> story stage from which on this person can move to the town wangmen
    static Dict IDLE();     // npc -> {story stage: lines}, said from that stage on when there is nothing else to say
    static Dict IDLE_IF();  // npc -> [[condition, lines], ...], said instead of IDLE if the condition is true
    static Dict STORIES();  // npc -> [{id, if, lines}, ...], each told once, in this order
    // npc -> [[condition, lines], ...], for the speech bubble as the hero passes, and as a greeting
    static Dict BARKS();
    // npc -> [[condition, [x, y], still, town], ...]. While the condition is true, this person stands at that cell, and
    // doesn't stroll if `still` is true. `town` can limit this to one town.
    static Dict NPC_HOMES();
    static List CHATS();  // short talks of two people: [[condition, npc, line, npc, reply], ...]

    // --- gatherings in a town: lists of {npc, lines, sfx, if}, and where the people stand

    static List LOT_DAY();
    static List TRUTH_DAY();
    static List ENDING_TOWN();
    static const Spots& LOT_SPOTS();
    static const Spots& TRUTH_SPOTS();

    // --- endings of the acts, as lines or texts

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
    static List SONG();  // the song of Rowan: [condition, line]; "" separates verses

    // --- inscriptions and scenes that the hero finds on his way

    static List STELES();  // the lines of three stones
    static List EMPTY_STAKE();
    static List OLD_STELE();
    static List HIDDEN_NOOK();
    static List WINDOW_SCENE();
    static List CABIN_INSIDE();
    static List ICE_BROTHER();

    // --- last words of bosses

    // kind of the boss -> {who, role, face, color, lines, quest, always, echo, echo_if}. A boss with a `quest` says the
    // lines if this quest isn't done yet. If its death completes the quest, it says them only if `always` is set.
    // `echo` is an additional line before the last one. It is said if `echo_if` is a flag that is set, or a quest that
    // is done or whose objective is met.
    static Dict LAST_WORDS();
    static const std::string& VASILY_LAST_GRISHA();

    // --- tables for the night tavern and the mirror lake

    static Dict NIGHT_TAVERN();  // {avatars, sage}, for `DemonAvatars` and `TavernSage`
    static Dict MIRROR_LAKE();   // {souls, ship}; `souls` is for `LakeSouls`

    static Color color(const Value& rgb);  // from a list such as [0.5, 0.42, 0.5]
    static Cell cell(const Value& xy);     // from a list such as [24, 15]

    // Errors in the files, one text for each file; empty if there are none.
    static const std::vector<std::string>& faults();
};
