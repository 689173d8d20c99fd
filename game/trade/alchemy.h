#pragma once
#include "game/items/item.h"

// The alchemist's bench: a recipe, and what the hero laid down for it. Every check comes before
// anything is taken.
class Alchemy {
public:
    enum Kind : uint8_t { SALVAGE, RUNE, GEM, SOCKET, REFORGE, ENCHANT, UPGRADE };
    struct Recipe {
        Kind kind;
        std::string name;
        double units = 0;                            // of price, at the hero's level
        bool open_from_start = false;                // the others wait for the alchemist's notes
        std::string about;
        bool unlocked() const;
    };
    static const std::vector<Recipe> RECIPES;        // in the order of their kinds
    static constexpr int SALVAGE_MAX = 8;            // items at once

    Kind kind = SALVAGE;
    ItemList items;                                  // several only to salvage them
    Id material, gem;                                // and the gem that a higher rune needs besides
    int affix = -1;                                  // of the item, to enchant

    struct Essence {
        Id id;                                       // none is needed
        int count = 0;
    };
    const Recipe& recipe() const { return RECIPES[kind]; }
    ItemRef item() const { return items.empty() ? nullptr : items[0]; }
    static bool guide();                             // his first socket is free, and he is led through it
    int cost() const;
    Essence essence() const;
    int affix_now() const;                           // the one to enchant: chosen, or fixed earlier; -1 none
    Id product(Id from) const;                       // what three of these runes or gems become
    MaterialList gains() const;                      // what materials come of it
    bool suits(const ItemRef& item) const;
    bool suits(const MaterialStack& stack) const;
    bool suits_besides(const MaterialStack& stack) const;          // as the gem

    // A video may pay the gold.
    std::string missing(bool free = false) const;    // why it can't be done yet; "" when it can

    struct Made {
        MaterialList gains;
        ItemRef item;                                // what was worked on,
        Item before;                                 // and how it was
    };
    Made work(bool free = false);                    // only when nothing is missing
};
