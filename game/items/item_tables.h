#pragma once
#include "game/items/items.h"

#include <memory>
#include <unordered_map>

// The tables under data/items/, read once, and indices that make frequent queries fast. Only the source files of
// `Items` and the classes beside it use this.
class ItemTables {
public:
    static ItemTables& get();
    static void forget();       // the next use reads the files again; for tests
    static std::string folder;  // where the files are

    struct Table {
        Value all;
        std::unordered_map<Id, Dict> by_id;
    };
    // An affix of a group, with what is needed to find the highest available tier.
    struct GroupTier {
        int alvl, tier;
        const std::vector<Id>* classes;
    };
    struct Fitting {
        const Affix* affix;
        const std::vector<GroupTier>* group;
    };
    struct CurvePoint {  // highest value of a stat on one affix, and its item level
        int alvl;
        double max;
    };
    // A unique or set piece, with what is needed to roll drops.
    struct Special {
        SpecialPick pick;
        int quality = 0;
        int req_level = 1;
        Id slot;
        std::vector<Id> classes;  // classes that it is made for
    };
    struct BaseRow {
        Id id, slot;
        int qlvl;
        bool no_white;
        std::vector<Id> classes;  // classes that it is made for
    };

    std::unordered_map<Id, Table> tables;
    bool ok = true;  // false: a table that saved items need can't be read
    std::vector<Affix> affixes;
    std::unordered_map<Id, const Affix*> affix_by_id;
    std::unordered_map<Id, std::vector<GroupTier>> groups;
    std::unordered_map<Id, std::vector<CurvePoint>> curves;   // by stat
    std::unordered_map<Id, std::vector<Fitting>> affixes_on;  // by base
    std::unordered_map<Id, Dict> pieces;                      // set pieces, with data of their sets
    std::unordered_map<std::string, double> mean_armor;       // by slot and tier of base
    std::vector<Special> specials;                            // everything that can drop anywhere
    std::vector<BaseRow> bases;
    std::unordered_map<Id, std::pair<Id, std::string>> effects;  // effect -> class and text
    std::vector<std::pair<Id, std::string>> effect_texts;

private:
    ItemTables();
    void _read_affixes();
    void _read_bases();
    void _read_specials();
    void _read_effects();
    void _fill_set_texts();
};
