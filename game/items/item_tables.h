#pragma once
#include "game/items/items.h"

#include <memory>
#include <unordered_map>

// All that stands under data/items/, read once, with what the rules look up often put ready.
// Only the sources of Items and its neighbours use it.
class ItemTables {
public:
    static ItemTables& get();
    static void forget();                 // the next use reads the files again; for tests
    static std::string folder;            // where they stand

    struct Table {
        Value all;
        std::unordered_map<Id, Dict> by_id;
    };
    // One affix of a group as far as the question "which tier is the highest here" needs it.
    struct GroupTier {
        int alvl, tier;
        const std::vector<Id>* classes;
    };
    struct Fitting {
        const Affix* affix;
        const std::vector<GroupTier>* group;
    };
    struct CurvePoint {
        int alvl;
        double max;
    };
    // A unique or set piece as drops see it.
    struct Special {
        SpecialPick pick;
        int quality = 0;
        int req_level = 1;
        Id slot;
        std::vector<Id> classes;          // those it is made for
    };
    struct BaseRow {
        Id id, slot;
        int qlvl;
        bool no_white;
        std::vector<Id> classes;          // those it is made for
    };

    std::unordered_map<Id, Table> tables;
    bool ok = true;                       // everything that saved items lean on could be read
    std::vector<Affix> affixes;
    std::unordered_map<Id, const Affix*> affix_by_id;
    std::unordered_map<Id, std::vector<GroupTier>> groups;
    std::unordered_map<Id, std::vector<CurvePoint>> curves;             // by stat
    std::unordered_map<Id, std::vector<Fitting>> affixes_on;            // by base
    std::unordered_map<Id, Dict> pieces;                                // set pieces, with their sets
    std::unordered_map<std::string, double> mean_armor;                 // by slot and tier of base
    std::vector<Special> specials;                                      // all that may drop anywhere
    std::vector<BaseRow> bases;
    std::unordered_map<Id, std::pair<Id, std::string>> effects;         // class and text
    std::vector<std::pair<Id, std::string>> effect_texts;

private:
    ItemTables();
    void _read_affixes();
    void _read_bases();
    void _read_specials();
    void _read_effects();
    void _fill_set_texts();
};
