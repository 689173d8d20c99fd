#include "game/ui/screens/inventory_screen.h"

#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/items/artifact.h"
#include "game/trial/trial_editor.h"
#include "game/ui/back_key.h"
#include "game/ui/screens/boss_power_panel.h"
#include "game/ui/screens/stat_panel.h"

#include <cmath>

using text::format;

ItemFilter InventoryScreen::filter;

namespace {

// clang-format off
// The equipment slots in rows of three. An empty id is a gap.
const std::vector<Id> WORN_LAYOUT = {
    "",       "helm",  "amulet",
    "weapon", "armor", "offhand",
    "gloves", "belt",  "ring1",
    "",       "boots", "ring2"
};
// clang-format on

struct MaterialKind {
    Id id;
    std::string name;
};
const std::vector<MaterialKind> MATERIAL_KINDS = {
    {"rune", "符文"}, {"gem", "宝石"}, {"essence", "精华"}, {"key", "钥匙"}};

Texture slot_icon(Id slot) {
    return Items::icon_named(slot == "ring1"_id || slot == "ring2"_id ? "ring" : slot.text());
}

}  // namespace

// --- building the screen

void InventoryScreen::_build() {
    if (ClassDefs::id_of() == "demon"_id)
        // Makes the artifact anew, because its text depends on the hero's level.
        Artifact::equip(Items::state(), SaveManager::get().current);
    _tabs = tabs_box->add_child(UiKit::tabs(
        {"", "", "", "材料", "雇佣兵"}, 0, [this](int tab) { _open_tab(tab); }, 10));
    actions_box->add_child(UiKit::button("图鉴", 10))->pressed.connect(this, [this] { codex_requested.emit(); });
    actions_box->add_child(UiKit::button("整理", 10))->pressed.connect(this, &InventoryScreen::_sort);
    actions_box->add_child(UiKit::button("整理上锁", 10))->pressed.connect(this, &InventoryScreen::_lock_best);

    BackKey::add_popup(this, [this] { _batch ? _set_batch(false) : close(); });

    auto* columns = body->add_child(new Row(8));
    columns->add_child(_build_worn());
    columns->add_child(_build_pages());
    columns->add_child(_build_detail());
    _refresh();
}

Control* InventoryScreen::_build_worn() {
    auto* left = new Column(3);
    left->min_size.x = WORN_W;
    auto* cells = left->add_child(new Grid(3, {GAP, GAP}));
    cells->fit_h = CENTER;
    for (Id slot : WORN_LAYOUT) {
        if (!slot) {
            // Each gap has a label. Only that of the last gap gets a text: the hero's level.
            _level = cells->add_child(UiKit::paragraph("", 9.5, UiKit::DIM, CELL));
            _level->align = Align::CENTER;
            _level->fit_v = CENTER;
            continue;
        }
        auto* cell = cells->add_child(new ItemSlot(CELL));
        cell->empty_icon = slot_icon(slot);
        cell->empty_text = cell->hint = Items::slot_name(slot);
        cell->pressed.connect(this, [this, slot] { _pick_worn(slot); });
        cell->long_pressed.connect(this, [this, slot] { _toggle_lock(Items::state().equipped.get(slot)); });
        _worn.push_back({slot, cell});
    }
    _stat_panel = left->add_child(new StatPanel);
    _penalty = left->add_child(UiKit::paragraph("", 9.5, UiKit::DIM));
    _power_button = left->add_child(UiKit::button("", 10));
    _power_button->pressed.connect(this, [this] {
        Sfx::play("ui_click"_id, -10, 0.04);
        auto* powers = new BossPowerPanel;
        powers->changed.connect(this, [this] {
            _worn_stats.reset();
            _refresh();
        });
        add_child(powers);
    });
    return left;
}

Control* InventoryScreen::_build_pages() {
    auto* middle = new Column(0);
    _bag_page = middle->add_child(new Column(3));
    _bag_page->expand_v = true;
    auto* head = _bag_page->add_child(new Row(4));
    _filter_button = head->add_child(UiKit::button("筛选", 10));
    _filter_button->pressed.connect(this, &InventoryScreen::_open_filter);
    _filter_note = head->add_child(UiKit::label("", 10, UiKit::DIM));
    _filter_note->ellipsis = true;
    _filter_note->expand_h = true;
    _filter_note->fit_v = CENTER;
    _filter_off = head->add_child(UiKit::button("全部显示", 10));
    _filter_off->pressed.connect(this, [this] {
        filter = {};
        _filter_changed();
    });
    _batch_button = head->add_child(UiKit::button("批量", 10));
    _batch_button->pressed.connect(this, [this] { _set_batch(!_batch); });

    _grid = _bag_page->add_child(new ItemGrid(COLUMNS, CELL, GAP));
    _grid->picked.connect(this, [this](ItemRef item) { _batch ? _toggle_tick(item) : _pick(item); });
    _grid->held.connect(this, [this](ItemRef item) { _toggle_lock(item); });
    _bag_page->add_child(UiKit::label("按住任何地方上下拖 · 长按锁定 / 解锁", 10, UiKit::DIM))->align = Align::CENTER;

    middle->min_size.x = _grid->min_size.x;

    _list = scroll_list(4);
    middle->add_child(_list.scroll);
    return middle;
}

Control* InventoryScreen::_build_detail() {
    auto* right = new Column(4);
    right->expand_h = true;
    _detail = right->add_child(new ItemDetail);
    _detail->set_tapped.connect(this, &InventoryScreen::_highlight_set);
    _detail->compares_of = [this](const ItemRef& item) { return _compares_of(item); };
    auto* hero = new TextureBox(Texture::load(ClassDefs::def().standee()));
    hero->region = ClassRecord::STANDS;
    _detail->hint_panel->set_picture(hero);
    _detail->compare_picked.connect(this, [this](int at) {
        _compare_at = at;
        _refresh();
    });
    _batch_panel = scroll_list(4);
    right->add_child(_batch_panel.scroll)->hide();
    return right;
}

// --- updating the display

void InventoryScreen::_open_tab(int tab) {
    if (tab == _tab)
        return;
    _tab = tab;
    _ticked_items.clear();
    _batch = _batch && tab < Items::BAG_COUNT;
    _grid->set_offset({});
    _list.scroll->set_offset({});
    _refresh();
}

void InventoryScreen::_toggle_compare() {
    Settings::set_on("item_compare"_id, !Settings::compare_on());
    _refresh();
}

void InventoryScreen::_refresh() {
    _compare();
    if (_item != _glow_item)
        _glow_set = {};
    _show_worn();
    _show_tabs();
    bool bags = _tab < Items::BAG_COUNT;
    _bag_page->set_visible(bags);
    _list.scroll->set_visible(!bags);
    if (bags)
        _show_bag();
    else if (_tab == MATERIALS)
        _show_materials();
    else
        _show_merc();
    _detail->set_visible(!_batch);
    _detail->extra_button = {Settings::compare_on() ? "装备对比：开" : "装备对比：关", [this] { _toggle_compare(); }};
    _batch_panel.scroll->set_visible(_batch);
    _batch_button->set_text(_batch ? "退出批量" : "批量");
    if (_batch)
        _show_batch();
    else
        _show_detail();
}

bool InventoryScreen::_is_highlighted(const ItemRef& item, bool on_merc) const {
    if (!item || !_glow_set || on_merc != _glow_merc)
        return false;
    std::vector<Id> sets = Items::sets_of(*item);
    return std::find(sets.begin(), sets.end(), _glow_set) != sets.end();
}

void InventoryScreen::_show_worn() {
    SaveManager& saves = SaveManager::get();
    bool compared = _hero_compared();
    bool ring = compared && _compares.size() > 1;
    Id fits = compared ? Items::equip_slot(*_item, _stats().cls) : Id();
    for (auto& [slot, cell] : _worn) {
        ItemRef worn = Items::state().equipped.get(slot);
        bool is_ring = slot == "ring1"_id || slot == "ring2"_id;
        cell->set_item(worn);
        cell->selected = _item && !_on_merc && _slot == slot;
        cell->fit = compared && (ring ? is_ring : slot == fits);
        cell->will_remove = compared && worn && _would_be_emptied(slot);
        cell->badge = ring && slot == _ring_slot() ? "比" : "";
        cell->glow = _is_highlighted(worn, false);
    }
    _stat_panel->show_stats(_stats(), compared ? &_compares[size_t(_compare_at)].delta : nullptr);
    double penalty = _stats().res_penalty;
    _penalty->set_visible(penalty != 0);
    _penalty->set_text(format("%s：抗性 %d（已算进上面）", {Tiers::tier_name(saves.tier()), penalty}));
    std::string learnt = hero_level() < Progression::MAX_LEVEL
                             ? format("经验 %d%%", {std::round(Progression::exp_ratio(saves.current) * 100)})
                             : "满级";
    _level->set_text(format("Lv %d\n", {hero_level()}) + learnt);
    int points = saves.power_total(), free = saves.power_free();
    _power_button->set_text(format("深渊之力 %d", {points}) + (free > 0 ? format("（%d 点没分）", {free}) : ""));
}

void InventoryScreen::_show_tabs() {
    for (int i = 0; i < Items::BAG_COUNT; i++) {
        const ItemList& bag = Items::bag(i);
        static_cast<Button*>(_tabs->child(i))
            ->set_text(filter.is_active() ? format("背包%d 筛出%d", {i + 1, int(filter.pick(bag).size())})
                                          : format("背包%d %d/%d", {i + 1, int(bag.size()), Items::BACKPACK_SIZE}));
    }
}

void InventoryScreen::_show_bag() {
    ItemList shown = filter.pick(Items::bag(_tab));
    _filter_button->set_text(filter.is_active() ? format("筛选（%d）", {filter.condition_count()}) : "筛选");
    _filter_note->set_text(filter.is_active() ? format("%s · 这里 %d 件", {filter.text(), int(shown.size())})
                                              : "按部位、品质、套装挑着看");
    _filter_note->set_color(filter.is_active() ? UiKit::GOLD : UiKit::DIM);
    _filter_off->set_visible(filter.is_active());
    _grid->show_items(shown, Items::BACKPACK_SIZE, [this](ItemSlot& cell) {
        const ItemRef& item = cell.item();
        cell.selected = item && !_slot && item == _item;
        cell.unusable = item && !_batch && !can_wear(*item);
        cell.checked = item && _batch && _ticked(item);
    });
}

void InventoryScreen::_show_materials() {
    clear(_list.column);
    for (const MaterialKind& kind : MATERIAL_KINDS) {
        _list.column->add_child(UiKit::rule(kind.name));
        auto* grid = _list.column->add_child(new Grid(COLUMNS, {GAP, GAP}));
        for (const MaterialStack& stack : Items::state().materials) {
            if (stack.kind != kind.id)
                continue;
            auto* cell = grid->add_child(new Column(1));
            cell->add_child(new ItemSlot(CELL))->set_material(stack);
            Label* name = cell->add_child(UiKit::paragraph(stack.name, 10, UiKit::TEXT, CELL));
            name->align = Align::CENTER;
        }
    }
}

void InventoryScreen::_show_merc() {
    clear(_list.column);
    Dict hired = MercDefs::current();
    if (hired.empty()) {
        auto* hint = _list.column->add_child(
            UiKit::paragraph("还没有雇佣兵。\n回城找老雷格（每个城镇都有他），花点金币雇一个。", 11, UiKit::DIM));
        hint->align = Align::CENTER;
        return;
    }
    const MercKind& kind = MercDefs::def(hired.id("kind"_id));
    const Equipment& worn = Items::state().merc;
    auto* head = _list.column->add_child(new Row(6));
    auto* portrait = head->add_child(new TextureBox(Texture::load(kind.texture()), TextureBox::FITTED));
    portrait->min_size = {48, 48};
    portrait->tint = MercDefs::is_down() ? Color(0.45, 0.45, 0.45) : WHITE;
    auto* words = head->add_child(new Column(2));
    words->expand_h = true;
    words->add_child(UiKit::paragraph(format("%s · %s · Lv %d", {kind.name, kind.tag, hero_level()}), 12, UiKit::GOLD));
    words->add_child(UiKit::paragraph(MercDefs::is_down() ? "倒下了 · 回城找老雷格复活" : kind.role, 10,
                                      MercDefs::is_down() ? UiKit::RED : UiKit::DIM));

    auto* grid = _list.column->add_child(new Grid(COLUMNS, {GAP, GAP}));
    for (Id slot : MercDefs::SLOTS) {
        auto* place = grid->add_child(new Column(1));
        auto* cell = place->add_child(new ItemSlot(CELL));
        ItemRef item = worn.get(slot);
        cell->empty_icon = slot_icon(slot);
        cell->set_item(item);
        cell->selected = _item && _on_merc && _slot == slot;
        cell->glow = _is_highlighted(item, true);
        cell->pressed.connect(this, [this, slot] { _pick_merc(slot); });
        cell->long_pressed.connect(this, [this, slot] { _toggle_lock(Items::state().merc.get(slot)); });
        place
            ->add_child(UiKit::label(Items::slot_name(slot == "ring1"_id || slot == "ring2"_id ? "ring"_id : slot), 10,
                                     UiKit::DIM))
            ->align = Align::CENTER;
    }
    StatBlock stats = MercDefs::compute(kind.id, worn, hero_level());
    _list.column->add_child(UiKit::paragraph(
        format("生命 %d · 伤害 %d · 护甲 %d · 格挡 %d%%",
               {std::round(stats.life), std::round(stats.dps()), std::round(stats.armor), std::round(stats.block)}),
        11));
    _list.column->add_child(UiKit::rule("技能"));
    for (auto& [name, what] : kind.skills)
        _list.column->add_child(UiKit::paragraph(name + "：" + what, 11));
}

void InventoryScreen::_show_detail() {
    if (!_item)
        return _detail->show_hint("点一件装备查看详情\n点装备栏里的部位，看身上这件");
    const Item& item = *_item;
    std::vector<ItemButton> buttons;
    ItemButton lock{item.locked ? "解锁" : "锁定", [this] { _toggle_lock(_item); }};
    ItemButton socket{"镶嵌", [this] { _choose_gem(); }};
    bool free_socket = item.sockets > int(item.socketed.size());
    bool demon = _stats().cls == "demon"_id;

    if (_slot && Artifact::is_artifact(item)) {
        buttons = {{format("一键喂养（背包%d的白装、绿装）", {_bag() + 1}), [this] { _feed_plain_items(); }}};
    } else if (_slot) {
        buttons = {{"卸下", [this] { _on_merc ? _merc_take_off() : _take_off(); }}, lock};
        if (free_socket)
            buttons.push_back(socket);
    } else {
        buttons.push_back({_wear_text(), [this] { _equip(); }, can_wear(item)});
        if (_merc_can_wear(item))
            buttons.push_back({"给雇佣兵", [this] { _give_merc(); }, Items::level_ok(item, hero_level())});
        if (demon) {
            int worth = Artifact::plan_feeding({_item}).exp;
            std::string refused = item.locked ? "喂给神器（上锁了）" : "喂给神器（它饱了）";
            buttons.push_back(
                {worth > 0 ? format("喂给神器（+%d 经验）", {worth}) : refused, [this] { _feed_one(); }, worth > 0});
        }
        buttons.push_back(lock);
        buttons.push_back({"分解", [this] { _salvage(); }, !item.locked});
        if (in_town)
            buttons.push_back({"出售", [this] { _sell(); }, !item.locked});
        for (int i = 0; i < Items::BAG_COUNT; i++)
            if (i != Items::bag_of(_item))
                buttons.push_back({format("移到背包%d", {i + 1}), [this, i] { _move({_item}, i); }});
        if (free_socket)
            buttons.push_back(socket);
    }
    if (SaveManager::get().on_trial && !_on_merc && !Artifact::is_artifact(item)) {
        ItemButton edit{"编辑", [this] { TrialEditor::open(this, _item, [this] { _refresh_edited_item(); }); }};
        buttons.insert(_slot ? buttons.end() : buttons.begin(), edit);
    }
    _detail->show_item(_item, _compares, buttons, {}, _compare_at);
}

// Refreshes the selected item, and the items in the hero's gear and bags that belong to a set.
void InventoryScreen::_refresh_edited_item() {
    Items::refresh(*_item);
    auto renew = [](const ItemRef& item) {
        if (item && !Items::sets_of(*item).empty())
            Items::refresh(*item);
    };
    for (auto& [slot, worn] : Items::state().equipped)
        renew(worn);
    for (const ItemRef& item : Items::bag_items())
        renew(item);
    _worn_stats.reset();
    _refresh();
}

// --- selecting

void InventoryScreen::_select(const ItemRef& item, Id slot, bool on_merc) {
    _item = item;
    _slot = slot;
    _on_merc = on_merc;
    _compare_at = 0;
}

void InventoryScreen::_pick(const ItemRef& item) {
    _select(item);
    const Equipment& worn = Items::state().equipped;
    if (item->slot == "ring"_id && worn.has("ring1"_id) && !worn.has("ring2"_id))
        _compare_at = 1;
    if (std::exchange(item->fresh, false))
        SaveManager::get().mark_dirty();
    _refresh();
}

// Called when the player taps a slot of the hero's gear. While a ring from a bag is compared with the worn rings, a
// tap on one of these chooses which one it is compared with and would replace. Otherwise, the tap selects the worn
// item.
void InventoryScreen::_pick_worn(Id slot) {
    if (_hero_compared() && _compares.size() > 1 && (slot == "ring1"_id || slot == "ring2"_id)) {
        _compare_at = slot == "ring2"_id;
        return _refresh();
    }
    if (ItemRef item = Items::state().equipped.get(slot)) {
        _select(item, slot);
        _refresh();
    }
}

void InventoryScreen::_pick_merc(Id slot) {
    ItemRef item = Items::state().merc.get(slot);
    if (!item)
        return flash_error("这一格是空的 · 在背包页点一件装备，选「给雇佣兵」");
    _select(item, slot, true);
    _refresh();
}

// Marks the worn items of a set with green frames for some seconds.
void InventoryScreen::_highlight_set(Id set, bool on_merc) {
    _glow_set = set;
    _glow_merc = on_merc;
    _glow_item = _item;
    std::vector<std::string> slots;
    for (auto& [slot, item] : on_merc ? Items::state().merc : Items::state().equipped)
        if (_is_highlighted(item, on_merc))
            slots.push_back(Items::slot_name(slot));
    flash(format("「%s」：%s（%s身上 %d 件，绿框）",
                 {Items::set(set)["name"_id], text::join(slots, "、"), on_merc ? "雇佣兵" : "你", int(slots.size())}),
          GLOW_TIME - 0.4);
    tween("glow"_id).run_in_pause().wait(GLOW_TIME).call([this] {
        _glow_set = {};
        _refresh();
    });
    _refresh();
}
