#pragma once
#include "game/items/item.h"

// The merchant of a town, who sells plain items, some with sockets, and potions. The goods change at each
// refresh_stock(), for example when the hero enters a town. The hero can buy back the last items that he sold, at the
// price that he got for them.
class Shop {
public:
    // Prices in units, see Purse::price(). Most items cost ITEM_UNITS, and SOCKET_UNITS more for each of their sockets.
    static constexpr double POTION_UNITS = 2;
    static constexpr double ITEM_UNITS = 8, SOCKET_UNITS = 4;
    static constexpr int POTION_MAX = 20;   // number of potions that a hero can carry
    static constexpr int BUYBACK_MAX = 10;  // number of sold items that he can buy back
    static constexpr int STOCK_SIZE = 9;

    struct Good {
        ItemRef item;
        int price = 0;  // in gold; the hero's discount is already subtracted
    };
    static const std::vector<Good>& stock() { return _stock; }
    static void refresh_stock();
    static void reset() { _stock.clear(); }
    static int discounted(double price);
    static int potion_price();
    static int potions();                // number of potions that the hero carries
    static void add_potions(int count);  // a negative count removes some

    // These return an empty text, or if the hero can't buy the item, the reason for the player.
    static std::string buy(const ItemRef& item);
    static std::string buy_back(const ItemRef& item);
    // Buys up to `asked` potions: as many as the hero can carry and pay. Returns a text for the player in any case.
    static std::string buy_potions(int asked);

    // The items in a bag that the hero can sell, which are those that aren't locked. `quality` -1 means all qualities.
    static ItemList sellable(int bag, int quality = -1);
    static double sale_value(const ItemList& items);  // gold that the merchant pays for all of them together
    // Sells those of the items that are in the hero's bags. The last of them comes first in the list of items that can
    // be bought back.
    static void sell(const ItemList& items);

private:
    static std::vector<Good> _stock;
};
