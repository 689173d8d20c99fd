#pragma once
#include "game/items/items.h"

#include <memory>
#include <unordered_map>

// The tables under data/items/, read at first use, with indices for fast lookups. It is an inner part of `Items`; the
// rest of the game asks `Items`.
class ItemTables {
public:
    static ItemTables& get();
    static void forget();       // for tests: makes the next get() read the files again
    static std::string folder;  // the folder with the tables

    struct Table {
        Value all;  // the whole file
        std::unordered_map<Id, Dict> by_id;
    };
    // An affix of a group, with only the fields that are needed to find the highest tier that an item can roll.
    struct GroupTier {
        int alvl, tier;
        const std::vector<Id>* classes;
    };
    // An affix that a base can have, and all affixes of its group.
    struct Fitting {
        const Affix* affix;
        const std::vector<GroupTier>* group;
    };
    // The highest value of a stat that one affix gives.
    struct CurvePoint {
        int alvl;  // lowest item level for that affix
        double max;
    };
    // A unique or set piece, with what is needed to roll drops.
    struct Special {
        SpecialPick pick;
        int quality = 0;
        int req_level = 1;
        Id slot;
        std::vector<Id> classes;  // the classes for which it is made
    };
    // A kind of gear, with what is needed to roll drops.
    struct BaseRow {
        Id id, slot;
        int qlvl;                 // lowest item level at which it drops
        bool no_white;            // never drops as a plain item
        std::vector<Id> classes;  // the classes for which it is made
    };

    std::unordered_map<Id, Table> tables;
    bool ok = true;  // see Items::tables_ok()
    std::vector<Affix> affixes;
    std::unordered_map<Id, const Affix*> affix_by_id;
    std::unordered_map<Id, std::vector<GroupTier>> groups;
    std::unordered_map<Id, std::vector<CurvePoint>> curves;   // stat -> the points of its Items::stat_curve()
    std::unordered_map<Id, std::vector<Fitting>> affixes_on;  // base -> its possible affixes
    std::unordered_map<Id, Dict> pieces;                      // set pieces by id; see Items::set_piece()
    std::unordered_map<std::string, double> mean_armor;       // average armour of the bases; the key is "SLOT TIER"
    std::vector<Special> specials;                            // uniques and set pieces, without exclusive ones
    std::vector<BaseRow> bases;
    // Effect -> the only class that can use it (empty: all classes), and its text.
    std::unordered_map<Id, std::pair<Id, std::string>> effects;
    std::vector<std::pair<Id, std::string>> effect_texts;  // effects and their texts, in the order of the table

private:
    ItemTables();
    void _read_affixes();
    void _read_bases();
    void _read_specials();
    void _read_effects();
    void _fill_set_texts();
};
