#pragma once
#include "game/ui/item_detail.h"
#include "game/ui/item_row.h"
#include "game/ui/screens/ui_screen.h"

// The shop of the town's merchant. It has a tab for his goods, one for selling the hero's items, and one for buying
// back what was sold last.
class MerchantScreen : public UiScreen {
public:
    MerchantScreen() { title = "商人"; }

protected:
    void _build() override;

private:
    enum Tab : uint8_t { BUY, SELL, BUYBACK };
    void _open_tab(int tab);
    void _pick(const ItemRef& item);
    void _refresh();
    void _show_list();
    void _show_detail();
    void _buy_potions(int asked);
    void _finish_trade(const std::string& refused);
    void _sell();
    void _restock();
    void _sell_by_quality();
    void _confirm_sale(int quality);

    int _tab = BUY;
    int _bag = 0;
    ItemRef _item;
    bool _potions_selected = false;  // the potions are selected instead of an item

    Row *_tabs = nullptr, *_bags = nullptr;
    Button* _restock_button = nullptr;
    Label* _potions = nullptr;
    ScrollList _list{};
    Grid* _rows = nullptr;
    Label* _empty = nullptr;
    ItemDetail* _detail = nullptr;
};
