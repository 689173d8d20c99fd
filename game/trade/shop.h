#pragma once
#include "game/items/item.h"

// The merchant of a town, who sells plain items, some with sockets. New goods come when the hero enters a town, when
// the player watches a video for them, and with some quests. The hero can buy back the items that he sold last, at the
// same price.
class Shop {
public:
    static constexpr double POTION_UNITS = 2;  // prices in units, see Purse::price()
    static constexpr double ITEM_UNITS = 8, SOCKET_UNITS = 4;
    static constexpr int POTION_MAX = 20;  // most that a hero can carry
    static constexpr int BUYBACK_MAX = 10;
    static constexpr int STOCK_SIZE = 9;

    struct Good {
        ItemRef item;
        int price = 0;  // with the discount at the time when the stock was filled
    };
    static const std::vector<Good>& stock() { return _stock; }
    static void refresh_stock();
    static void reset() { _stock.clear(); }
    static int discounted(double price);
    static int potion_price();
    static int potions();                // that the hero carries
    static void add_potions(int count);  // a negative count removes some

    // These return "" if the deal was made, otherwise the reason why not; then nothing has changed.
    static std::string buy(const ItemRef& item);
    static std::string buy_back(const ItemRef& item);
    // As many as the hero can carry and pay; always returns a text about it.
    static std::string buy_potions(int asked);

    static ItemList for_sale(int bag, int quality = -1);  // items that aren't locked; quality -1: all
    static double worth(const ItemList& items);           // what the merchant pays
    // Removes them from the bags; the last one comes first in the buyback list.
    static void sell(const ItemList& items);

private:
    static std::vector<Good> _stock;
};
