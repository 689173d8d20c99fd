#pragma once
#include "game/items/item.h"

// What the merchant of a town has, asks and pays. His goods are plain pieces, some with sockets, the
// same for all visits until the hero comes into a town again. What one sold last can be had back for
// what it brought.
class Shop {
public:
    static constexpr double POTION_UNITS = 2;        // of price
    static constexpr double ITEM_UNITS = 8, SOCKET_UNITS = 4;
    static constexpr int POTION_MAX = 20;            // that a hero carries
    static constexpr int BUYBACK_MAX = 10;
    static constexpr int STOCK_SIZE = 9;

    struct Good {
        ItemRef item;
        int price = 0;                               // with the discount of the day it came in
    };
    static const std::vector<Good>& stock() { return _stock; }
    static void refresh_stock();
    static void reset() { _stock.clear(); }
    static int discounted(double price);
    static int potion_price();
    static int potions();                            // that he carries now
    static void add_potions(int count);              // below 0: he drinks

    // "" when the deal is made, else why not; then nothing has changed hands.
    static std::string buy(const ItemRef& item);
    static std::string buy_back(const ItemRef& item);
    static std::string buy_potions(int asked);       // as many as he can carry and pay; says how many, or why none

    static ItemList for_sale(int bag, int quality = -1);           // what isn't locked; -1: of every quality
    static double worth(const ItemList& items);                    // what the merchant pays
    static void sell(const ItemList& items);         // out of the bags; the last one stands first in the buyback list

private:
    static std::vector<Good> _stock;
};
