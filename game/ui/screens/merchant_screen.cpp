#include "game/ui/screens/merchant_screen.h"

#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/items/items.h"
#include "game/trade/facilities.h"
#include "game/trade/shop.h"
#include "game/ui/loss_warning.h"

using text::format;

namespace {

// Height of a row in the list of goods and in the other two lists, px.
constexpr double GOODS_H = 38, BAG_H = 30;
const std::string SELL_HINT = "商人是奸商：再好的装备也卖不上价，分解通常更划算";
const std::string BULK_NAMES[] = {"白装", "绿装", "蓝装", "暗金（橙装）", "套装（紫装）"};

}  // namespace

void MerchantScreen::_build() {
    if (Shop::stock().empty())
        Shop::refresh_stock();
    Label* keeper = tabs_box->add_child(UiKit::label(Facilities::keeper_name("merchant"), 12, UiKit::DIM));
    keeper->fit_v = CENTER;
    _tabs = tabs_box->add_child(UiKit::tabs({"购买", "出售", "回购"}, BUY, [this](int tab) { _open_tab(tab); }));
    actions_box->add_child(UiKit::button("一键售卖", 11))->pressed.connect(this, [this] {
        if (Shop::sellable(_bag).empty())
            return flash_error(format("背包%d里没有可以卖的装备（上锁的不卖）", {_bag + 1}));
        _confirm_sale(-1);
    });
    _potions = actions_box->add_child(UiKit::label("", 12));
    _potions->fit_v = CENTER;

    auto* columns = body->add_child(new Row(8));
    auto* left = columns->add_child(column(60));
    _bags = left->add_child(UiKit::tabs({"", "", ""}, 0, [this](int bag) {
        _bag = bag;
        _pick(nullptr);
        _list.scroll->set_offset({});
    }));
    _list = scroll_list();
    left->add_child(_list.scroll);
    _rows = _list.column->add_child(new Grid(2, {6, 3}));
    _empty = _list.column->add_child(UiKit::paragraph("", 11, UiKit::DIM));
    _empty->align = Align::CENTER;
    // This button is below the list. In the top bar, there would be no room for it beside a large amount of gold.
    _restock_button = left->add_child(UiKit::ad_button("", 11));
    _restock_button->pressed.connect(this, &MerchantScreen::_restock);
    _detail = columns->add_child(new ItemDetail);
    _detail->stretch = 40;
    _refresh();
}

void MerchantScreen::_open_tab(int tab) {
    _tab = tab;
    _list.scroll->set_offset({});
    _pick(nullptr);
}

void MerchantScreen::_pick(const ItemRef& item) {
    _item = item;
    _potions_selected = false;
    _refresh();
}

void MerchantScreen::_refresh() {
    _potions->set_text(format("药水 %d/%d", {Shop::potions(), Shop::POTION_MAX}));
    int left = Gg::left_today("shop_refresh");
    _restock_button->set_visible(left != 0);
    _restock_button->set_text(format("◆ 看广告 · 换一批货（今天还剩 %d 次）", {left}));
    _bags->set_visible(_tab == SELL);
    for (int i = 0; i < Items::BAG_COUNT; i++)
        static_cast<Button*>(_bags->child(i))
            ->set_text(format("背包%d %d/%d", {i + 1, int(Items::bag(i).size()), Items::BACKPACK_SIZE}));
    refresh_gold();
    _show_list();
    _show_detail();
}

// Shows the items of the open tab. Rows that exist already are reused.
void MerchantScreen::_show_list() {
    int used = 0;
    auto line = [&] {
        if (used == _rows->child_count()) {
            auto* row = _rows->add_child(new ItemRow);
            row->pressed.connect(this, [this, row] {
                _pick(row->slot->item());
                if (!_item) {
                    _potions_selected = true;
                    _refresh();
                }
            });
        }
        auto* row = static_cast<ItemRow*>(_rows->child(used++));
        row->min_size.y = _tab == BUY ? GOODS_H : BAG_H;
        row->show();
        return row;
    };
    auto item_line = [&](const ItemRef& item, const std::string& text, double price) {
        line()->show_item(item, text, UiKit::gold_text(price), item == _item);
    };

    if (_tab == BUY) {
        ItemRow* potions = line();
        potions->show_item(nullptr, format("药水  %d", {Shop::potion_price()}), "", _potions_selected);
        potions->slot->set_material({"potion", "potion", "治疗药水", 1});
        for (const Shop::Good& good : Shop::stock())
            item_line(good.item, good.item->name + (good.item->sockets ? format(" %d孔", {good.item->sockets}) : ""),
                      good.price);
    } else {
        for (const ItemRef& item : _tab == SELL ? Items::bag(_bag) : Items::state().buyback)
            item_line(item, (item->locked && _tab == SELL ? "【锁】" : "") + item->name, Items::sell_price(*item));
    }
    _empty->set_visible(used == 0);
    _empty->set_text(_tab == BUYBACK ? "最近没有卖掉的东西（退出游戏后清空）" : "没有东西");
    while (used < _rows->child_count())
        static_cast<ItemRow*>(_rows->child(used++))->hide();
}

void MerchantScreen::_show_detail() {
    if (_potions_selected) {
        _detail->hint_panel->set_picture(
            UiKit::portrait(Items::icon(MaterialStack{"potion", "potion", "治疗药水", 1})));
        _detail->show_hint(format("治疗药水\n立即回复生命，冷却 3 秒\n每瓶 %d 金币", {Shop::potion_price()}));
        _detail->add_button("买 1 瓶", [this] { _buy_potions(1); });
        UiKit::make_main(_detail->add_button("补满", [this] { _buy_potions(Shop::POTION_MAX); }));
        return;
    }
    if (!_item) {
        _detail->hint_panel->set_picture(UiKit::portrait(UiKit::face(Facilities::keeper("merchant"))));
        if (_tab != SELL)
            return _detail->show_hint(_tab == BUY ? "选一件看详情" : "按卖出价买回");
        _detail->show_hint(SELL_HINT);
        UiKit::make_main(_detail->add_button("按品质出售", [this] { _sell_by_quality(); }));
        return;
    }
    std::string price = UiKit::gold_text(Items::sell_price(*_item));
    if (_tab == SELL)
        return _detail->show_item(_item, {}, {{"出售 " + price, [this] { _sell(); }, !_item->locked}}, {SELL_HINT});
    if (_tab == BUYBACK)
        return _detail->show_item(_item, {}, {{"买回 " + price, [this] { _finish_trade(Shop::buy_back(_item)); }}});
    for (const Shop::Good& good : Shop::stock())
        if (good.item == _item)
            price = UiKit::gold_text(good.price);
    std::vector<std::string> hints;
    if (_item->sockets > 0)
        hints = {"带孔的白色底材，可以做符文之语"};
    _detail->show_item(_item, {}, {{"购买 " + price, [this] { _finish_trade(Shop::buy(_item)); }}}, hints);
}

// --- trade

void MerchantScreen::_buy_potions(int asked) {
    int before = Shop::potions();
    std::string result = Shop::buy_potions(asked);
    if (Shop::potions() > before)
        flash(result);
    else
        flash_error(result);
    _refresh();
}

void MerchantScreen::_finish_trade(const std::string& refused) {
    if (!refused.empty())
        return flash_error(refused);
    _pick(nullptr);
}

void MerchantScreen::_sell() {
    if (_item->locked)
        return flash_error("先解锁");
    Shop::sell({_item});
    _pick(nullptr);
}

void MerchantScreen::_restock() {
    Gg::watch("shop_refresh", this, [this](bool rewarded) {
        if (!rewarded)
            return flash_error("广告没看完，货没有换");
        Shop::refresh_stock();
        for (int i = 0; i < _tabs->child_count(); i++)
            static_cast<Button*>(_tabs->child(i))->set_on(i == BUY);
        _open_tab(BUY);
        flash("换了一批新货");
    });
}

// --- selling many items at once

void MerchantScreen::_sell_by_quality() {
    Column* box = popup(format("一键出售背包%d（上锁的不卖）", {_bag + 1}));
    bool any = false;
    for (int quality = -1; quality < 5; quality++) {
        ItemList group = Shop::sellable(_bag, quality);
        if (group.empty())
            continue;
        any = true;
        Button* button = box->add_child(
            UiKit::button(format("%s  %d 件  %s", {quality < 0 ? "全部未上锁的" : BULK_NAMES[quality],
                                                   int(group.size()), UiKit::gold_text(Shop::sale_value(group))})));
        button->set_look(UiKit::button_look(12, quality < 0 ? UiKit::TEXT : UiKit::QUALITY[quality]));
        button->pressed.connect(this, [this, box, quality] {
            close_popup(box);
            _confirm_sale(quality);
        });
    }
    if (!any)
        box->add_child(UiKit::label(format("背包%d里没有可以出售的装备（上锁的不卖）", {_bag + 1}), 11));
    box->add_child(UiKit::paragraph(SELL_HINT, 11, UiKit::DIM));
}

void MerchantScreen::_confirm_sale(int quality) {
    ItemList list = Shop::sellable(_bag, quality);
    int count = int(list.size());
    // If the player has chosen to sell uniques (3) or set pieces (4), a warning that there are some would be
    // pointless.
    std::string warning = quality < 3 ? loss_warning(list) : "";
    std::string what = quality < 0 ? format("出售背包%d里全部装备 %d 件", {_bag + 1, count})
                                   : format("出售背包%d里 %d 件%s", {_bag + 1, count, BULK_NAMES[quality]});
    if (count > Shop::BUYBACK_MAX || quality >= 3 || !warning.empty())
        warning += format("\n卖掉以后只能买回最近 %d 件。", {Shop::BUYBACK_MAX});
    UiKit::confirm(
        this,
        format("%s，得到 %s 金币？\n上锁的不受影响。%s", {what, UiKit::gold_text(Shop::sale_value(list)), warning}),
        [this, list] {
            Shop::sell(list);
            _pick(nullptr);
        },
        "出售", "取消");
}
