#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/saves/save_manager.h"
#include "game/items/artifact.h"
#include "game/ui/loss_warning.h"
#include "game/ui/screens/inventory_screen.h"

#include <algorithm>

using text::format;

// The part of `InventoryScreen` for actions on many items of a bag. A tap ticks or unticks an item, and the panel on
// the right has buttons for what can be done with the ticked items.

namespace {

const std::string QUALITY_WORDS[] = {"白", "绿", "蓝", "橙", "紫"};

ItemList unlocked(const ItemList& items) {
    ItemList free;
    std::copy_if(items.begin(), items.end(), std::back_inserter(free),
                 [](const ItemRef& item) { return !item->locked; });
    return free;
}

// Returns the essences that the items yield when they are salvaged.
MaterialList essences(const ItemList& items) {
    MaterialList gained;
    for (const ItemRef& item : items) {
        Id id = Items::salvage_result(*item);
        auto known =
            std::find_if(gained.begin(), gained.end(), [id](const MaterialStack& stack) { return stack.id == id; });
        if (known == gained.end())
            gained.push_back(Items::material(id, 1));
        else
            known->count++;
    }
    return gained;
}

}  // namespace

void InventoryScreen::_set_batch(bool on) {
    _batch = on;
    _ticked_items.clear();
    if (on)
        _select(nullptr);
    _refresh();
}

bool InventoryScreen::_ticked(const ItemRef& item) const {
    return std::find(_ticked_items.begin(), _ticked_items.end(), item) != _ticked_items.end();
}

void InventoryScreen::_toggle_tick(const ItemRef& item) {
    if (_ticked(item))
        std::erase(_ticked_items, item);
    else
        _ticked_items.push_back(item);
    _refresh();
}

void InventoryScreen::_show_batch() {
    ItemList view = filter.pick(Items::bag(_tab));
    std::erase_if(_ticked_items,
                  [&](const ItemRef& item) { return std::find(view.begin(), view.end(), item) == view.end(); });
    ItemList free = unlocked(_ticked_items);
    int locked = int(_ticked_items.size() - free.size());

    Column* list = _batch_panel.column;
    clear(list);
    auto button = [this](Node* to, const std::string& text, bool enabled, std::function<void()> what) {
        Button* made = to->add_child(UiKit::button(text, 11));
        made->set_disabled(!enabled);
        made->pressed.connect(this, std::move(what));
        return made;
    };
    list->add_child(UiKit::label("批量", 13, UiKit::GOLD));
    list->add_child(UiKit::paragraph(
        format("点背包%d里的装备打勾 / 取消（只算这个背包%s）", {_tab + 1, filter.is_active() ? "、筛出来的" : ""}), 11,
        UiKit::DIM));

    auto* qualities = list->add_child(new Grid(3, {3, 3}));
    for (int quality = 0; quality < 5; quality++) {
        ItemList all;
        std::copy_if(view.begin(), view.end(), std::back_inserter(all),
                     [quality](const ItemRef& item) { return item->q == quality; });
        bool done =
            !all.empty() && std::all_of(all.begin(), all.end(), [this](const ItemRef& item) { return _ticked(item); });
        Button* made = button(
            qualities, (done ? "取消" : "全选") + QUALITY_WORDS[quality], !all.empty(), [this, quality, all, done] {
                std::erase_if(_ticked_items, [quality](const ItemRef& item) { return item->q == quality; });
                if (!done)
                    _ticked_items.insert(_ticked_items.end(), all.begin(), all.end());
                _refresh();
            });
        made->set_look(UiKit::button_look(11, UiKit::QUALITY[quality]));
    }
    button(qualities, "全不选", !_ticked_items.empty(), [this] {
        _ticked_items.clear();
        _refresh();
    });

    list->add_child(UiKit::label(
        format("选了 %d 件", {int(_ticked_items.size())}) + (locked ? format("（上锁的 %d 件）", {locked}) : ""), 12));
    auto* actions = list->add_child(new WrapRow({3, 3}));
    button(actions, "锁定", !free.empty(), [this] { _lock_ticked(true); });
    button(actions, "解锁", locked > 0, [this] { _lock_ticked(false); });
    for (int i = 0; i < Items::BAG_COUNT; i++)
        if (i != _tab)
            button(actions, format("移到背包%d", {i + 1}), !_ticked_items.empty(),
                   [this, i] { _move(ItemList(_ticked_items), i); });

    std::vector<std::string> gains;
    for (const MaterialStack& stack : essences(free))
        gains.push_back(format("%s ×%d", {stack.name, stack.count}));
    list->add_child(UiKit::paragraph("分解会得到：" + (gains.empty() ? "无" : text::join(gains, "、")), 11));
    auto* ends = list->add_child(new WrapRow({3, 3}));
    button(ends, format("分解 %d 件", {int(free.size())}), !free.empty(), [this] { _salvage_ticked(); });
    if (_stats().cls == "demon"_id) {
        Artifact::FeedPlan plan = Artifact::plan_feeding(free);
        button(ends, format("喂给神器 %d 件（+%d 经验）", {int(plan.items.size()), plan.exp}), !free.empty(),
               [this] { _feed_ticked(); });
    }
    button(ends, "退出", true, [this] { _set_batch(false); });
    if (int left = Gg::left_today("salvage_double"); left != 0 && !free.empty())
        list->add_child(UiKit::ad_button(format("看广告 · 精华翻倍（今天还剩 %d 次）", {left}), 11))
            ->pressed.connect(this, &InventoryScreen::_salvage_doubled);
}

void InventoryScreen::_lock_ticked(bool lock) {
    int changed = 0;
    for (const ItemRef& item : _ticked_items)
        if (item->locked != lock) {
            item->locked = lock;
            changed++;
        }
    SaveManager::get().mark_dirty();
    flash(format(lock ? "锁定了 %d 件" : "解锁了 %d 件", {changed}));
    _refresh();
}

void InventoryScreen::_salvage_ticked() {
    ItemList list = unlocked(_ticked_items);
    int locked = int(_ticked_items.size() - list.size());
    std::string question = format("分解选中的 %d 件？%s\n分解了就没了。", {int(list.size()), loss_warning(list)});
    if (locked > 0)
        question += format("\n上锁的 %d 件不分解。", {locked});
    UiKit::confirm(
        this, question, [this, list] { _salvage_all(list, 1); }, "分解", "取消");
}

// Salvages the items, except those that are locked or no longer in a bag, because the player may have locked or sold
// them while a video was loading.
void InventoryScreen::_salvage_all(ItemList list, int times) {
    std::erase_if(list, [](const ItemRef& item) { return item->locked || !Items::bag_has(item); });
    Items::salvage(list, times);
    SaveManager::get().mark_dirty();
    flash(format("分解了 %d 件%s", {int(list.size()), times > 1 ? "，精华翻倍" : ""}));
    _select(nullptr);
    _set_batch(false);
}

void InventoryScreen::_salvage_doubled() {
    ItemList list = unlocked(_ticked_items);
    auto watch = [this, list] {
        Gg::watch("salvage_double", this, [this, list](bool rewarded) {
            if (!rewarded)
                return flash_error("广告没看完，没有分解");
            // While the video was loading, the player may have sold, used or locked all these items.
            if (std::ranges::none_of(unlocked(list), Items::bag_has))
                return Gg::refund("salvage_double");
            _salvage_all(list, 2);
        });
    };
    std::string warning = loss_warning(list);
    if (warning.empty())
        return watch();
    UiKit::confirm(this, format("分解选中的 %d 件？%s\n分解了就没了。", {int(list.size()), warning}), watch, "继续",
                   "取消");
}

void InventoryScreen::_feed_ticked() {
    ItemList offered = unlocked(_ticked_items);
    int locked = int(_ticked_items.size() - offered.size());
    Artifact::FeedPlan plan = Artifact::plan_feeding(offered);
    if (plan.items.empty())
        return _feed(offered);  // only shows why nothing can be fed
    std::string question =
        format("把选中的 %d 件喂给神器？喂了就没了。%s", {int(plan.items.size()), loss_warning(plan.items)});
    if (plan.refused > 0)
        question += format("\n另外 %d 件它现在吃不下。", {plan.refused});
    if (locked > 0)
        question += format("\n上锁的 %d 件不喂。", {locked});
    UiKit::confirm(this, question, [this, list = plan.items] {
        _ticked_items.clear();
        _feed(list);
    });
}
