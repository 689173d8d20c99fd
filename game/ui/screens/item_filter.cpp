#include "game/ui/screens/item_filter.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/ui/drag_scroll.h"

#include <algorithm>

using text::format;

const std::vector<Id> ItemFilter::SLOTS = {"weapon", "offhand", "helm", "armor", "gloves",
                                           "belt",   "boots",   "ring", "amulet"};

namespace {

const std::vector<std::string> QUALITIES = {"普通", "魔法", "稀有", "暗金", "套装", "符文之语"};
constexpr double SET_ROW = 30;  // height of a row, px
constexpr int SET_ROWS = 4;     // visible rows; if there are more, the list can be scrolled

}  // namespace

bool can_wear(const Item& item) {
    return Items::level_ok(item, SaveManager::get().current.whole("level"_id, 1)) &&
           Items::usable_by(item, ClassDefs::id_of());
}

int ItemFilter::condition_count() const { return bool(slot) + (quality >= 0) + bool(set) + only_wearable; }

bool ItemFilter::matches(const Item& item) const {
    if (slot && Items::slot_of(item) != slot)
        return false;
    if (quality == RUNEWORD ? Items::runeword_of(item).empty() : quality >= 0 && item.q != quality)
        return false;
    if (set) {
        std::vector<Id> sets = Items::sets_of(item);
        if (std::find(sets.begin(), sets.end(), set) == sets.end())
            return false;
    }
    return !only_wearable || can_wear(item);
}

std::string ItemFilter::text() const {
    std::vector<std::string> parts;
    if (set)
        parts.push_back("套装 " + Items::set(set).text("name"_id));
    if (quality >= 0)
        parts.push_back(QUALITIES[size_t(quality)]);
    if (slot)
        parts.push_back(Items::slot_name(slot));
    if (only_wearable)
        parts.push_back("能穿的");
    return text::join(parts, " · ");
}

ItemList ItemFilter::pick(const ItemList& items) const {
    if (!is_active())
        return items;
    ItemList found;
    std::copy_if(items.begin(), items.end(), std::back_inserter(found),
                 [this](const ItemRef& item) { return matches(*item); });
    return found;
}

// Adds a grid with a button for each option. A press on a button stores its value in `chosen`.
template <class T>
void FilterBox::_choices(const std::vector<std::pair<std::string, T>>& options, T& chosen, int columns,
                         const std::vector<Color>& colors) {
    Control* parent = this;
    int rows = (int(options.size()) + columns - 1) / columns;
    if (rows > SET_ROWS) {
        auto* scroll = add_child(new DragScroll);
        scroll->expand_v = false;
        scroll->min_size.y = float(SET_ROWS * SET_ROW);
        parent = scroll;
    }
    auto* grid = parent->add_child(new Grid(columns, {3, 3}));
    for (size_t i = 0; i < options.size(); i++) {
        Button* button = grid->add_child(UiKit::button(options[i].first, 11));
        button->set_look(UiKit::button_look(11, i < colors.size() ? colors[i] : UiKit::TEXT));
        button->toggles = true;
        button->expand_h = true;
        T value = options[i].second;
        _button_updates.push_back([button, value, &chosen] { button->set_on(chosen == value); });
        button->pressed.connect(this, [this, value, &chosen] {
            chosen = value;
            _changed();
        });
    }
}

FilterBox::FilterBox(ItemFilter& filter, const std::string& where, const ItemList& items, std::function<void()> changed,
                     std::function<void()> done)
    : Column(4),
      _filter(filter),
      _items(items) {
    add_child(UiKit::label("部位", 11, UiKit::DIM));
    std::vector<std::pair<std::string, Id>> slots = {{"全部", {}}};
    for (Id slot : ItemFilter::SLOTS)
        slots.push_back({Items::slot_name(slot), slot});
    _choices(slots, filter.slot, 5);

    add_child(UiKit::label("品质", 11, UiKit::DIM));
    std::vector<std::pair<std::string, int>> qualities = {{"全部", -1}};
    std::vector<Color> colors = {UiKit::TEXT};
    for (int i = 0; i < int(QUALITIES.size()); i++) {
        qualities.push_back({QUALITIES[size_t(i)], i});
        colors.push_back(i < ItemFilter::RUNEWORD ? UiKit::QUALITY[i] : UiKit::GOLD);
    }
    _choices(qualities, filter.quality, 7, colors);

    add_child(UiKit::label(format("套装（%s里有的，后面是一共几件）", {where}), 11, UiKit::DIM));
    std::vector<std::pair<Id, int>> counts;
    for (const ItemRef& item : items)
        for (Id set : Items::sets_of(*item)) {
            auto known = std::find_if(counts.begin(), counts.end(), [set](auto& count) { return count.first == set; });
            if (known == counts.end())
                counts.push_back({set, 1});
            else
                known->second++;
        }
    std::vector<std::pair<std::string, Id>> sets;
    for (auto& [set, count] : counts)
        sets.push_back({format("%s %d", {Items::set(set)["name"_id], count}), set});
    std::sort(sets.begin(), sets.end(), [](auto& a, auto& b) { return a.first < b.first; });
    sets.insert(sets.begin(), {"全部", Id()});
    if (counts.empty())
        add_child(UiKit::label(where + "里没有套装的装备", 11));
    else
        _choices(sets, filter.set, 3);

    auto* row = add_child(new Row(6));
    Button* wearable = row->add_child(UiKit::button("", 11));
    wearable->pressed.connect(this, [this] {
        _filter.only_wearable = !_filter.only_wearable;
        _changed();
    });
    row->add_child(UiKit::spacer());
    Button* all = row->add_child(UiKit::button("全部显示", 11));
    all->pressed.connect(this, [this] {
        _filter = {};
        _changed();
    });
    row->add_child(UiKit::button("好了", 11, 60))->pressed.connect(this, std::move(done));
    _button_updates.push_back([this, wearable, all] {
        wearable->set_text(
            format("只看%s能穿的：%s", {ClassDefs::display_name(), _filter.only_wearable ? "开" : "关"}));
        all->set_disabled(!_filter.is_active());
    });
    _result = add_child(UiKit::label("", 11));
    _changed();
    _on_change = std::move(changed);
}

void FilterBox::_changed() {
    for (auto& mark : _button_updates)
        mark();
    _result->set_text(_filter.is_active()
                          ? format("筛出 %d 件（%s）", {int(_filter.pick(_items).size()), _filter.text()})
                          : "没有筛选：显示全部");
    _result->set_color(_filter.is_active() ? UiKit::GOLD : UiKit::DIM);
    if (_on_change)
        _on_change();
}
