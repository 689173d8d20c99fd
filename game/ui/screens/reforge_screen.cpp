#include "game/ui/screens/reforge_screen.h"

#include "engine/values/text.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/items/orange_reforge.h"
#include "game/ui/item_row.h"
#include "game/ui/screens/item_change.h"

#include <algorithm>

using text::format;

namespace {

const std::string REFORGE_RULES =
    "洗词条：写了范围的属性重新随机（有的橙装属性是定死的，洗不了）。"
    "洗套装：选这件的一套，换成别的套装，能量重新随机，另外几套不动。换来的可能是别的职业的，那就没有效果。";

std::string set_line(const Item& item) {
    std::vector<std::string> sets;
    for (const OrangeReforge::SetLine& set : OrangeReforge::set_lines(item))
        sets.push_back(format("%s %d 点能量%s", {set.name, set.energy, set.works ? "" : "（没有效果）"}));
    return "算哪一套：" + (sets.empty() ? "没有" : text::join(sets, "、"));
}

ItemLook look_of(const Item& item) {
    ItemLook look = ItemLook::of(item);
    look.name.clear();
    look.lines.insert(look.lines.begin(), set_line(item));
    return look;
}

}  // namespace

std::vector<ReforgeScreen::Candidate> ReforgeScreen::oranges() {
    std::vector<Candidate> found;
    for (auto& [slot, item] : Items::state().equipped)
        if (OrangeReforge::is_orange(*item))
            found.push_back({item, true});
    for (const ItemRef& item : Items::bag_items())
        if (OrangeReforge::is_orange(*item))
            found.push_back({item, false});
    return found;
}

void ReforgeScreen::_build() {
    tabs_box->add_child(UiKit::label("柯拉 · 洗炼师", 12, UiKit::DIM))->fit_v = CENTER;
    auto* columns = body->add_child(new Row(10));
    ScrollList list = scroll_list(3);
    _list = list.column;
    list.scroll->stretch = 40;
    columns->add_child(list.scroll);
    auto* bench = columns->add_child(UiKit::inset());
    bench->expand_h = true;
    bench->stretch = 60;
    auto* right = bench->add_child(new Column(6));
    ScrollList page = scroll_list(3);
    _page = page.column;
    right->add_child(page.scroll);
    _foot = right->add_child(new Column(4));
    _refresh();
}

void ReforgeScreen::_refresh() {
    refresh_gold();
    std::vector<Candidate> candidates = oranges();
    if (std::none_of(candidates.begin(), candidates.end(), [this](const Candidate& one) { return one.item == _item; }))
        _item = candidates.empty() ? nullptr : candidates[0].item;

    clear(_list);
    for (const Candidate& one : candidates) {
        auto* row = _list->add_child(new ItemRow);
        row->show_item(one.item, (one.worn ? "【穿着】" : "") + one.item->name, "", one.item == _item);
        row->pressed.connect(this, [this, item = one.item] {
            _item = item;
            _refresh();
        });
    }
    if (candidates.empty())
        _list->add_child(UiKit::paragraph("身上和背包里都没有橙装。", 11, UiKit::DIM));

    clear(_page);
    clear(_foot);
    UiKit::text_beside(_page, UiKit::portrait(UiKit::face("kora")))
        ->add_child(UiKit::paragraph(REFORGE_RULES + format("同一件每洗一次价格翻倍，最多 %s 金币。",
                                                            {UiKit::gold_text(OrangeReforge::COST_CAP)}),
                                     11, UiKit::DIM));
    if (!_item)
        return;
    ItemLook look = ItemLook::of(*_item);
    _page->add_child(UiKit::rule());
    _page->add_child(UiKit::paragraph(look.name, 13, look.color));
    _page->add_child(UiKit::paragraph(set_line(*_item), 12, UiKit::GREEN));
    for (const std::string& line : look.lines)
        _page->add_child(UiKit::paragraph(line, 12));

    bool ranged = OrangeReforge::can_stats(*_item);
    _foot->add_child(UiKit::label(format("这件洗过 %d 次 · 下一次 %s 金币",
                                         {OrangeReforge::times(*_item), UiKit::gold_text(OrangeReforge::cost(*_item))}),
                                  12, UiKit::GOLD));
    auto* row = _foot->add_child(new Row(6));
    Button* stats = row->add_child(UiKit::button("洗词条", 12, 80));
    stats->set_look(UiKit::button_look(12, ranged ? UiKit::TEXT : UiKit::DIM));
    stats->pressed.connect(this, [this] { _start(false); });
    row->add_child(UiKit::button("洗套装", 12, 80))->pressed.connect(this, [this] { _start(true); });
    if (!ranged)
        row->add_child(UiKit::label("这件的属性是定死的，只能洗套装", 11, UiKit::DIM))->fit_v = CENTER;
}

void ReforgeScreen::_start(bool sets) {
    if (!sets && !OrangeReforge::can_stats(*_item))
        return flash_error("这件的属性是定死的，没有能洗的词条");
    if (sets && !OrangeReforge::can_set(*_item))
        return flash_error("没有别的套装可换了");
    if (int cost = OrangeReforge::cost(*_item); !Purse::can_pay(cost))
        return flash_error("金币不够：要 " + UiKit::gold_text(cost));
    if (sets && Items::sets_of(*_item).size() > 1)
        return _choose_set();
    std::vector<Id> own = Items::sets_of(*_item);
    _reroll(sets, own.empty() ? Id() : own[0]);
}

void ReforgeScreen::_choose_set() {
    Column* box = popup("洗哪一套", 300);
    box->add_child(UiKit::paragraph(format("只换你选的那一套，换成别的套装，能量重新随机；另外几套不动。花 %s 金币。",
                                           {UiKit::gold_text(OrangeReforge::cost(*_item))}),
                                    11));
    for (Id set : Items::sets_of(*_item)) {
        Button* button = box->add_child(UiKit::button(
            format("洗掉 %s（%d 点能量%s）", {Items::set(set)["name"_id], Items::energy_in(*_item, set),
                                              Items::set_ok(set, ClassDefs::id_of()) ? "" : "，没有效果"}),
            12));
        button->pressed.connect(this, [this, box, set] {
            close_popup(box);
            _reroll(true, set);
        });
    }
    box->add_child(UiKit::button("算了", 12))->pressed.connect(box, [box] { close_popup(box); });
}

void ReforgeScreen::_reroll(bool sets, Id replaced) {
    int cost = OrangeReforge::cost(*_item);
    ItemLook before = look_of(*_item);
    Purse::pay(cost);
    if (sets)
        OrangeReforge::reroll_set(*_item, replaced, Items::rng());
    else
        OrangeReforge::reroll_stats(*_item, Items::rng());
    SaveManager::get().save_current();
    Sfx::play("alchemy"_id, -4, 0);
    _refresh();

    Column* box = popup(sets ? "洗套装" : "洗词条");
    box->add_child(UiKit::label(
        format("花了 %s 金币 · 这件下一次 %s", {UiKit::gold_text(cost), UiKit::gold_text(OrangeReforge::cost(*_item))}),
        12));
    box->add_child(item_change("洗前", before, "洗后", look_of(*_item)));
    Button* ok = box->add_child(UiKit::button("好", 12, 80));
    ok->fit_h = CENTER;
    ok->pressed.connect(box, [box] { close_popup(box); });
}
