#pragma once
#include "game/items/item.h"

// The alchemist's bench: a recipe, and what the hero has put in. missing() checks everything before work()
// takes anything.
class Alchemy {
public:
    enum Kind : uint8_t { SALVAGE, RUNE, GEM, SOCKET, REFORGE, ENCHANT, UPGRADE };
    struct Recipe {
        Kind kind;
        std::string name;
        double units = 0;              // price in units, see Purse::price()
        bool open_from_start = false;  // false: locked until the quest "notes" is done
        std::string about;
        bool unlocked() const;
    };
    static const std::vector<Recipe> RECIPES;  // in the order of `Kind`
    static constexpr int SALVAGE_MAX = 8;      // items at once

    Kind kind = SALVAGE;
    ItemList items;    // more than one only to salvage them
    Id material, gem;  // gem: needed in addition for a higher rune
    int affix = -1;    // index of the item's affix to enchant

    struct Essence {
        Id id;  // empty: none is needed
        int count = 0;
    };
    const Recipe& recipe() const { return RECIPES[kind]; }
    ItemRef item() const { return items.empty() ? nullptr : items[0]; }
    static bool guide();  // the guide to sockets is running, and the first socket is free
    int cost() const;
    Essence essence() const;
    // Index of the affix to enchant, chosen now or fixed earlier; -1: none.
    int affix_now() const;
    Id product(Id from) const;   // what three of these runes or gems become
    MaterialList gains() const;  // materials that come out
    bool suits(const ItemRef& item) const;
    bool suits(const MaterialStack& stack) const;
    bool suits_besides(const MaterialStack& stack) const;  // as the additional gem

    // `free`: the player pays by watching a video instead.
    std::string missing(bool free = false) const;  // why it isn't possible yet; "" if it is

    struct Made {
        MaterialList gains;
        ItemRef item;  // the item afterwards
        Item before;   // a copy of the item as it was before
    };
    Made work(bool free = false);  // call it only if missing() returns ""
};
