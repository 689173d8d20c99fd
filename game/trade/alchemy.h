#pragma once
#include "game/items/item.h"

// The alchemist's bench: the chosen recipe, and the items and materials that the player has put in. work() carries out
// the recipe; call missing() first.
class Alchemy {
public:
    enum Kind : uint8_t { SALVAGE, RUNE, GEM, SOCKET, REFORGE, ENCHANT, UPGRADE };
    struct Recipe {
        Kind kind;
        std::string name;
        double units = 0;              // price in units, see Purse::price()
        bool open_from_start = false;  // false: locked until the hero has done the quest "notes"
        std::string about;             // explanation for the player
        bool unlocked() const;
    };
    static const std::vector<Recipe> RECIPES;  // in the order of `Kind`
    static constexpr int SALVAGE_MAX = 8;      // how many items can be put in for SALVAGE

    Kind kind = SALVAGE;
    ItemList items;  // several items for SALVAGE, otherwise at most one
    // `material` is the rune or gem of which three become a higher one, `gem` the additional gem that some runes need.
    Id material, gem;
    int affix = -1;  // index in `Item::rolls` of the affix that the player chose to enchant; -1: none

    // The essences that the recipe needs, except the one for a high rune, see Items::rune_recipe().
    struct Essence {
        Id id;  // empty if it needs none
        int count = 0;
    };
    const Recipe& recipe() const { return RECIPES[kind]; }
    ItemRef item() const { return items.empty() ? nullptr : items[0]; }
    // True while the guide explains how to drill sockets. The first drilling then costs no gold.
    static bool guide();
    int cost() const;  // in gold
    Essence essence() const;
    // The affix that will be enchanted: `affix`, or if that is -1, the one that was enchanted before. -1: none. Not used
    // for uniques and set pieces.
    int affix_to_enchant() const;
    Id product(Id from) const;   // the higher rune or gem that three of these become; empty if there is none
    MaterialList gains() const;  // the materials that the hero will get
    // Whether the item or stack can be put in for this recipe.
    bool suits(const ItemRef& item) const;
    bool suits(const MaterialStack& stack) const;
    bool suits_as_extra_gem(const MaterialStack& stack) const;  // whether it can be put in as the additional gem

    // Why work() isn't possible yet.
    struct Refusal {
        std::string text;       // for the player; empty if work() is possible
        bool is_error = false;  // the text is shown with the error sound
        bool empty() const { return text.empty(); }
    };
    Refusal missing(bool free = false) const;  // `free`: the hero doesn't pay gold

    // What work() did.
    struct Made {
        MaterialList gains;  // the materials that the hero got
        ItemRef item;        // the changed item, or the first that was salvaged; null if the recipe had none
        Item before;         // a copy of that item from before the change
    };
    // Carries out the recipe. With `free`, the hero pays no gold. Call it only if missing(free) is empty.
    Made work(bool free = false);
};
