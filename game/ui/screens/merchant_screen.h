#pragma once
#include "game/items/items.h"
#include "game/ui/item_detail.h"
#include "game/ui/item_row.h"
#include "game/ui/screens/ui_screen.h"

// The town's merchant. His goods are plain pieces, some with sockets, the same for all visits until
// the hero comes into a town again. What one sold last can be had back for what it brought.
class MerchantScreen : public UiScreen {
public:
    static constexpr double POTION_UNITS = 2;        // of price
    static constexpr double ITEM_UNITS = 8, SOCKET_UNITS = 4;
    static constexpr int POTION_MAX = 20;
    static constexpr int BUYBACK_MAX = 10;
    static constexpr int STOCK_SIZE = 9;

    struct Good {
        ItemRef item;
        int price = 0;                               // with the discount of the day it came in
    };
    static const std::vector<Good>& stock() { return _stock; }
    static void refresh_stock();
    static int discounted(double price);
    static int potion_price();
    static void sell(const ItemList& items);         // out of the bags; the last one stands first in the buyback list
    static void reset() { _stock.clear(); }

    MerchantScreen() { title = "商人"; }

protected:
    void _build() override;

private:
    enum Tab : uint8_t { BUY, SELL, BUYBACK };
    static std::vector<Good> _stock;

    void _open_tab(int tab);
    void _pick(const ItemRef& item);
    void _refresh();
    void _show_list();
    void _show_detail();
    void _buy_potions(int asked);
    void _buy();
    void _sell();
    void _buy_back();
    ItemList _unlocked(int quality) const;           // of the open bag; -1: of every quality
    void _restock();
    void _sell_by_quality();
    void _confirm_sale(int quality);

    int _tab = BUY;
    int _bag = 0;
    ItemRef _item;
    bool _potion = false;                            // the line of the potions is chosen

    Row *_tabs = nullptr, *_bags = nullptr;
    Button* _new_goods = nullptr;
    Label* _potions = nullptr;
    ScrollList _list{};
    Grid* _rows = nullptr;
    Label* _empty = nullptr;
    ItemDetail* _detail = nullptr;
};
