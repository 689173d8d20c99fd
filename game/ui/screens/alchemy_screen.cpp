#include "game/ui/screens/alchemy_screen.h"

#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/trade/facilities.h"
#include "game/ui/item_row.h"

#include <algorithm>

using text::format;

namespace {

constexpr double CELL = 34;  // size of a slot, px

std::string counted(const MaterialList& stacks) {
    std::vector<std::string> parts;
    for (const MaterialStack& stack : stacks)
        parts.push_back(format("%s ×%d", {stack.name, stack.count}));
    return text::join(parts, "、");
}

// Returns the sum of all numbers in a line of an item's text. If an upgrade makes this sum smaller, the line is shown
// in red.
double sum_of_numbers(const std::string& line) {
    double sum = 0;
    for (size_t at = line.find_first_of("0123456789"); at != line.npos;
         at = line.find_first_of("0123456789", line.find_first_not_of("0123456789.", at)))
        sum += text::to_number(std::string_view(line).substr(at));
    return sum;
}

}  // namespace

void AlchemyScreen::_build() {
    if (Alchemy::guide())
        _bench.kind = Alchemy::SOCKET;
    tabs_box->add_child(UiKit::label(Facilities::keeper_name("alchemy"), 12, UiKit::DIM))->fit_v = CENTER;
    _stock = actions_box->add_child(UiKit::label("", 11));
    _stock->fit_v = CENTER;

    auto* columns = body->add_child(new Row(10));
    _recipes = columns->add_child(new Column(3));
    for (const Alchemy::Recipe& recipe : Alchemy::RECIPES)
        _recipes->add_child(UiKit::button("", 12, 110))->pressed.connect(this, [this, kind = recipe.kind] {
            if (kind != _bench.kind)
                _scroll->set_offset({});
            _bench = {.kind = kind};
            _refresh();
        });
    if (!Quests::done("notes"))
        _recipes->add_child(UiKit::label("完成任务「炼金师的笔记」后\n解锁带锁的配方", 10, UiKit::DIM));

    auto* bench = columns->add_child(UiKit::inset());
    bench->expand_h = true;
    auto* right = bench->add_child(new Column(6));
    ScrollList list = scroll_list(6);
    _scroll = list.scroll;
    _page = list.column;
    right->add_child(list.scroll);
    _foot = right->add_child(new Column);
    _refresh();
}

void AlchemyScreen::_refresh() {
    refresh_gold();
    std::vector<std::string> stock;
    for (Id essence : {"ess_magic"_id, "ess_rare"_id, "ess_legend"_id})
        stock.push_back(format("%s %d", {Items::material_def(essence)["name"_id], Items::material_count(essence)}));
    _stock->set_text(text::join(stock, " · "));
    for (const Alchemy::Recipe& recipe : Alchemy::RECIPES) {
        auto* button = static_cast<Button*>(_recipes->child(recipe.kind));
        bool open = recipe.unlocked();
        button->set_text((open ? "" : "【锁】") + recipe.name);
        button->set_look(UiKit::button_look(12, open ? UiKit::TEXT : UiKit::DIM));
        button->set_on(recipe.kind == _bench.kind);
    }

    clear(_page);
    clear(_foot);
    Column* words = UiKit::text_beside(_page, UiKit::portrait(UiKit::face(Facilities::keeper("alchemy"))));
    words->add_child(UiKit::label(_bench.recipe().name, 14, UiKit::GOLD));
    words->add_child(UiKit::paragraph(_bench.recipe().about, 12, UiKit::DIM));
    if (!_bench.recipe().unlocked())
        return void(_page->add_child(UiKit::paragraph("【锁】" + _bench.missing().text, 12)));
    if (_bench.kind == Alchemy::SOCKET && Alchemy::guide()) {
        std::string who = Facilities::keeper_name("alchemy");
        _page->add_child(
            UiKit::paragraph(who + (_bench.items.empty() ? "：① 点下面左边的空格子，选一件没有孔的白装或绿装"
                                                         : "：② 点「执行」打孔（这一次" + who + "不收钱）"),
                             12, UiKit::GOLD));
    }
    if (_bench.kind == Alchemy::RUNE) {
        MaterialList runes = Items::state().materials;
        std::erase_if(runes, [](const MaterialStack& stack) { return stack.kind != "rune"_id; });
        _page->add_child(UiKit::paragraph("持有符文：" + (runes.empty() ? "没有" : counted(runes)), 11));
    }
    _show_slots(_page);
    if (ItemRef item = _bench.item()) {
        if (_bench.kind == Alchemy::SOCKET)
            _page->add_child(UiKit::label(format("该部位最多 %d 孔", {Items::max_sockets(*item)}), 11));
        if (_bench.kind == Alchemy::REFORGE)
            _page->add_child(UiKit::label("全部词缀都会被替换，结果可能更差", 11, UiKit::DOWN));
        if (_bench.kind == Alchemy::ENCHANT)
            _show_enchant(_page);
        if (_bench.kind == Alchemy::UPGRADE)
            _show_upgrade(_page);
    }

    auto* row = _foot->add_child(new Row(8));
    int cost = _bench.cost();
    auto* price = row->add_child(UiKit::label(cost > 0 ? format("费用 %s 金币", {UiKit::gold_text(cost)}) : "不花金币",
                                              12, cost > 0 ? UiKit::GOLD : UiKit::DIM));
    price->fit_v = CENTER;
    row->add_child(UiKit::spacer());
    int left = Gg::left_today("alchemy");
    if (cost > 0 && left != 0 && (_bench.kind == Alchemy::REFORGE || _bench.kind == Alchemy::ENCHANT))
        row->add_child(UiKit::ad_button(format("看广告 · 这次免金币（今天还剩 %d 次）", {left}), 11))
            ->pressed.connect(this, &AlchemyScreen::_work_free);
    Button* work = row->add_child(UiKit::button("执行", 13, 100));
    work->pressed.connect(this, &AlchemyScreen::_start);
    UiKit::make_main(work);
}

// --- ingredients and result

ItemSlot* AlchemyScreen::_cell(Node* row, const ItemRef& item, std::function<void()> pressed) {
    auto* cell = row->add_child(new ItemSlot(CELL));
    cell->set_item(item);
    if (pressed) {
        cell->empty_text = "＋";
        cell->pressed.connect(this, std::move(pressed));
    }
    return cell;
}

ItemSlot* AlchemyScreen::_cell(Node* row, const MaterialStack& stack, std::function<void()> pressed) {
    ItemSlot* cell = _cell(row, ItemRef(), std::move(pressed));
    if (stack.id) {
        cell->set_material(stack);
        cell->hint = stack.name;
    }
    return cell;
}

void AlchemyScreen::_show_slots(Column* page) {
    auto* row = page->add_child(new WrapRow({3, 3}));
    auto material = [&](Id id, int count, std::function<void()> pressed = nullptr) {
        _cell(row, id ? Items::material(id, count) : MaterialStack(), std::move(pressed));
    };
    bool stacks = _bench.kind == Alchemy::RUNE || _bench.kind == Alchemy::GEM;
    if (stacks) {
        for (int i = 0; i < 3; i++)
            material(_bench.material, 1, [this] { _choose_material(false); });
        if (RuneRecipe recipe = Items::rune_recipe(_bench.material); _bench.kind == Alchemy::RUNE) {
            if (recipe.gem_grade)
                material(_bench.gem, 1, [this] { _choose_material(true); });
            if (recipe.legend)
                material("ess_legend", 1);
        }
    } else {
        int places = _bench.kind == Alchemy::SALVAGE
                         ? std::max(4, std::min(int(_bench.items.size()) + 1, Alchemy::SALVAGE_MAX))
                         : 1;
        for (int i = 0; i < places; i++)
            _cell(row, i < int(_bench.items.size()) ? _bench.items[size_t(i)] : nullptr,
                  [this, i] { _choose_item(i); });
        if (Alchemy::Essence essence = _bench.essence(); essence.id)
            material(essence.id, essence.count);
    }
    row->add_child(UiKit::label("→", 16, UiKit::GOLD))->fit_v = CENTER;
    if (MaterialList gains = _bench.gains(); !gains.empty())
        _cell(row, gains[0], nullptr);
    else
        _cell(row, _bench.item(), nullptr);
    page->add_child(UiKit::paragraph(_result_text(), 12));
}

std::string AlchemyScreen::_result_text() const {
    if (_bench.items.empty() && !_bench.material)
        return "点左边的格子放材料";
    switch (_bench.kind) {
    case Alchemy::SALVAGE: return "得到 " + counted(_bench.gains());
    case Alchemy::RUNE: {
        const Dict made = Items::material_def(_bench.product(_bench.material));
        return format("%s（%s档）", {made["name"_id], made["grade"_id]});
    }
    case Alchemy::GEM: return Items::material_def(_bench.product(_bench.material)).text("name"_id);
    case Alchemy::SOCKET: {
        int most = Items::max_sockets(*_bench.item());
        return most > 1 ? format("随机 1～%d 个孔", {most}) : "1 个孔";
    }
    case Alchemy::UPGRADE:
        if (Item raised = _upgraded_item(); raised.ilvl > _bench.item()->ilvl)
            return format("升到 %d 级（需求等级 %d）", {raised.ilvl, raised.req});
        return "已经是你现在的等级";
    default: return _bench.item()->name;
    }
}

void AlchemyScreen::_show_enchant(Column* page) {
    const Item& item = *_bench.item();
    page->add_child(UiKit::label(format("第 %d 次附魔", {item.enchant_count + 1}), 12, UiKit::GOLD));
    int affix = _bench.affix_to_enchant();
    if (item.q >= 3) {
        affix = -1;
        page->add_child(UiKit::paragraph(
            "附魔位：" + (item.rolls.empty() ? "空的，附魔以后多一条词缀" : Items::roll_text(item.rolls[0])), 12,
            UiKit::BLUE));
        page->add_child(UiKit::label("原来的属性和特效不会变", 11, UiKit::DIM));
    } else {
        auto* grid = page->add_child(new Grid(2, {4, 3}));
        for (int i = 0; i < int(item.rolls.size()); i++) {
            bool shut = item.enchant_affix >= 0 && item.enchant_affix != i;
            Button* button =
                grid->add_child(UiKit::button((shut ? "【锁】" : "") + Items::roll_text(item.rolls[size_t(i)]), 11));
            button->expand_h = true;
            button->set_disabled(shut);
            button->set_on(i == affix);
            button->pressed.connect(this, [this, i] {
                _bench.affix = i;
                _refresh();
            });
        }
        if (affix < 0)
            return void(page->add_child(UiKit::label("选一条词缀，就能看它能洗出哪些", 11, UiKit::DIM)));
    }
    Button* preview = page->add_child(
        UiKit::button(format("预览：能洗出哪些属性（%d 种）", {int(Items::enchant_preview(item, affix).size())}), 11));
    preview->fit_h = BEGIN;
    preview->pressed.connect(this, [this, affix] { _preview(affix); });
}

void AlchemyScreen::_preview(int affix) {
    const Item& item = *_bench.item();
    std::vector<EnchantChance> chances = Items::enchant_preview(item, affix);
    std::string what = affix < 0 ? "附魔位" : "「" + Items::roll_text(item.rolls[size_t(affix)]) + "」这一条";
    Column* box = popup(format("%s能洗出 %d 种属性", {what, int(chances.size())}), 440);
    box->add_child(UiKit::paragraph(
        format("物品等级 %d 能出的；同一种属性的几档合成一行，写的是最低到最高；后面是洗一次洗到它的几率", {item.ilvl}),
        11, UiKit::DIM));
    ScrollList list = scroll_list();
    list.scroll->min_size.y = std::min(170.f, 18.f * float((chances.size() + 1) / 2));
    box->add_child(list.scroll);
    auto* grid = list.column->add_child(new Grid(2, {12, 3}));
    for (const EnchantChance& chance : chances) {
        auto* row = grid->add_child(new Row(4));
        row->expand_h = true;
        row->add_child(UiKit::paragraph(chance.text, 11, UiKit::BLUE))->expand_h = true;
        row->add_child(UiKit::label(format("%.1f%%", {chance.chance * 100}), 11, UiKit::DIM));
    }
    _add_ok(box);
}

Item AlchemyScreen::_upgraded_item() const {
    Item raised = *_bench.item();
    if (int level = Items::upgrade_target(raised, hero_level()))
        Items::upgrade_special(raised, level);
    return raised;
}

void AlchemyScreen::_show_upgrade(Column* page) {
    Item raised = _upgraded_item();
    if (raised.ilvl == _bench.item()->ilvl)
        return;
    auto* lines = page->add_child(new Column(2));
    lines->add_child(UiKit::label("升级以后：", 11, UiKit::DIM));
    auto compare = [&](const std::vector<std::string>& before, const std::vector<std::string>& after) {
        for (size_t i = 0; i < std::min(before.size(), after.size()); i++)
            if (before[i] != after[i])
                lines->add_child(
                    UiKit::paragraph(before[i] + " → " + after[i], 11,
                                     sum_of_numbers(after[i]) < sum_of_numbers(before[i]) ? UiKit::DOWN : UiKit::UP));
    };
    compare(_bench.item()->base_stats, raised.base_stats);
    compare(_bench.item()->affixes, raised.affixes);
    if (lines->child_count() == 1)
        lines->add_child(UiKit::paragraph("属性都不变，只是附魔能洗出更高的", 11, UiKit::DOWN));
}

// --- choosing the ingredients

void AlchemyScreen::_choose_item(int place) {
    ItemList items = Items::bag_items();
    std::erase_if(items, [this](const ItemRef& item) { return !_bench.suits(item); });
    if (items.empty())
        return _nothing_suits(popup("选择材料"));
    Column* box = popup("选择材料", 480);
    ScrollList list = scroll_list();
    list.scroll->min_size.y = std::min(220.f, 29.f * float((items.size() + 1) / 2));
    box->add_child(list.scroll);
    auto* grid = list.column->add_child(new Grid(2, {6, 3}));
    for (const ItemRef& item : items) {
        auto* row = grid->add_child(new ItemRow);
        row->show_item(item, item->name, "", false);
        row->pressed.connect(this, [this, box, place, item] {
            close_popup(box);
            if (place < int(_bench.items.size()))
                _bench.items[size_t(place)] = item;
            else
                _bench.items.push_back(item);
            _bench.affix = -1;
            _refresh();
        });
    }
}

void AlchemyScreen::_nothing_suits(Column* box) {
    box->add_child(UiKit::label("没有符合条件的东西", 12));
    _add_ok(box);
}

void AlchemyScreen::_choose_material(bool extra_gem) {
    Column* box = popup("选择材料", 300);
    bool any = false;
    for (const MaterialStack& stack : Items::state().materials) {
        if (extra_gem ? !_bench.suits_as_extra_gem(stack) : !_bench.suits(stack))
            continue;
        any = true;
        box->add_child(UiKit::button(format("%s ×%d", {stack.name, stack.count}), 12))
            ->pressed.connect(this, [this, box, extra_gem, id = stack.id] {
                close_popup(box);
                if (extra_gem) {
                    _bench.gem = id;
                } else {
                    _bench.material = id;
                    _bench.gem = {};
                }
                _refresh();
            });
    }
    if (!any)
        _nothing_suits(box);
}

void AlchemyScreen::_add_ok(Column* box) {
    Button* ok = box->add_child(UiKit::button("好", 12, 80));
    ok->fit_h = CENTER;
    ok->pressed.connect(box, [box] { close_popup(box); });
}
