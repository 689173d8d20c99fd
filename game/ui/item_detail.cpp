#include "game/ui/item_detail.h"

#include "engine/controls/layout.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/items/artifact.h"
#include "game/items/items.h"
#include "game/ui/action_rows.h"
#include "game/ui/item_row.h"
#include "game/ui/more_hint.h"
#include "game/ui/screens/ui_screen.h"

using text::format;

namespace {

const std::string& tier_name(int tier) {
    static const std::string NAMES[] = {"还没有效果", "一阶", "二阶", "三阶", "四阶", "五阶", "六阶", "七阶"};
    return NAMES[std::clamp(tier, 0, 7)];
}

std::string one_decimal(double x) { return text::number(std::round(x * 10) / 10); }

bool worn_in(const Equipment& worn, const Item& item) {
    return std::any_of(worn.begin(), worn.end(), [&](auto& place) { return place.second.get() == &item; });
}

// A box that can be tapped. It contains the heading of a set.
class Tappable : public Panel {
public:
    Signal<> tapped;
    Tappable() {
        _dress();
        filter = PASS;
    }
    bool touchable() const override { return true; }

protected:
    void _pointer(PointerEvent& event) override {
        bool tap = _held && event.kind == PointerEvent::UP && has_point(event.position);
        if (event.kind == PointerEvent::MOVE && event.screen.distance_to(_press) > DragScroll::DRAG_START)
            _held = false;  // the player is dragging the list, not tapping
        if (event.kind == PointerEvent::DOWN) {
            _held = true;
            _press = event.screen;
        } else if (event.kind != PointerEvent::MOVE) {
            _held = false;
        }
        _dress();
        if (tap)
            tapped.emit();
    }

private:
    void _dress() { set_box(Box::plain({0.08, 0.16, 0.08, _held ? 0.6 : 0.35}, Color(UiKit::GREEN, 0.55), 1, 2, 5)); }
    bool _held = false;
    Vec2 _press;
};

}  // namespace

ItemDetail::ItemDetail() : Column(6) {
    expand_h = expand_v = true;
    _above_hint = add_child(new Column);
    hint_panel = add_child(new HintPanel);
    _description = add_child(new Margin);
    _description->expand_v = true;
    _scroll = _description->add_child(new DragScroll);
    _lines = _scroll->add_child(new Column(2));
    _description->add_child(new MoreHint(_scroll));
    _buttons = add_child(new ActionRows);
}

// Clears the description. If the same item is described again, the scroll position is kept.
void ItemDetail::_clear(const ItemRef& next) {
    UiScreen::clear(_lines);
    UiScreen::clear(_buttons);
    UiScreen::clear(_above_hint);
    _description->set_visible(bool(next));
    hint_panel->set_visible(!next);
    _above_hint->set_visible(!next && !extra_button.text.empty());
    if (next && next == _shown)
        return;
    _shown = next;
    _scroll->stop();
    _scroll->set_offset({});
}

Label* ItemDetail::_add_line(const std::string& text, double size, Color color) {
    return _lines->add_child(UiKit::paragraph(text, size, color));
}

void ItemDetail::_add_heading(const std::string& title, std::vector<RichText::Run> note, Color color) {
    auto* gap = _lines->add_child(UiKit::spacer());
    gap->min_size.y = 2;
    _lines->add_child(UiKit::rule());
    auto* line = _lines->add_child(new RichText(11));
    note.insert(note.begin(), {title + "  ", color});
    line->set_runs(std::move(note));
}

void ItemDetail::_add_extra_button(Node* into) {
    if (extra_button.text.empty())
        return;
    Button* button = into->add_child(UiKit::button(extra_button.text, 11));
    button->fit_h = BEGIN;
    button->pressed.connect(this, extra_button.action);
}

void ItemDetail::show_hint(const std::string& text) {
    _chosen = nullptr;
    _describe_chosen = [this, text] {
        _clear(nullptr);
        _add_extra_button(_above_hint);
        hint_panel->set_text(text);
    };
    _describe_chosen();
}

void ItemDetail::_frame(double) {
    ItemRef over;
    for (Node* node = Layout::hovered(); node && !over; node = node->parent()) {
        auto* row = dynamic_cast<ItemRow*>(node);
        if (auto* cell = row ? row->slot : dynamic_cast<ItemSlot*>(node))
            over = cell->item();
    }
    if (over == _chosen)
        over = nullptr;
    if (over == _under_mouse)
        return;
    _under_mouse = over;
    if (over)
        _describe(over, compares_of ? compares_of(over) : std::vector<CompareEntry>(), {}, {}, 0);
    else if (_describe_chosen)
        _describe_chosen();
}

Button* ItemDetail::add_button(const std::string& text, std::function<void()> on_press) {
    Button* button = _buttons->add_child(UiKit::button(text, 11, 42));
    button->pressed.connect(this, [on_press = std::move(on_press)] {
        if (on_press)
            on_press();
    });
    return button;
}

std::vector<std::string> ItemDetail::_effect_lines(const Item& item) {
    return {item.affixes.begin() + long(std::min(item.mods.size(), item.affixes.size())), item.affixes.end()};
}

bool ItemDetail::_is_useful(Id stat, bool on_merc) {
    return on_merc ? MercDefs::uses(MercDefs::current().id("kind"_id), stat)
                   : StatBlock::uses(ClassDefs::id_of(), stat);
}

std::string ItemDetail::_affix_text(const Item& item, size_t mod, bool on_merc) {
    if (_is_useful(item.mods[mod].stat, on_merc))
        return item.affixes[mod];
    return format("%s（%s用不上）", {item.affixes[mod], on_merc ? "雇佣兵" : ClassDefs::display_name()});
}

void ItemDetail::_add_sockets(const Item& item) {
    if (item.sockets <= 0)
        return;
    std::string text = "孔";
    for (int i = 0; i < item.sockets; i++)
        text += i < int(item.socketed.size()) ? " [" + item.socketed[size_t(i)] + "]" : " [ ]";
    _add_line(text, 12);
}

void ItemDetail::show_item(const ItemRef& shown, const std::vector<CompareEntry>& compares,
                           const std::vector<ItemButton>& buttons, const std::vector<std::string>& hints, int active) {
    if (!shown)
        return show_hint("点一件装备查看详情");
    _chosen = shown;
    _describe_chosen = [=, this] { _describe(shown, compares, buttons, hints, active); };
    _describe_chosen();
}

void ItemDetail::_describe(const ItemRef& shown, const std::vector<CompareEntry>& compares,
                           const std::vector<ItemButton>& buttons, const std::vector<std::string>& hints, int active) {
    _clear(shown);
    const Item& item = *shown;
    const InventoryState& state = Items::state();
    int hero_level = SaveManager::get().current.whole("level"_id, 1);
    bool artifact = Artifact::is_artifact(item);
    int quality = std::clamp(item.q, 0, 4);

    _add_line(item.name, 13, UiKit::QUALITY[artifact ? 3 : quality]);
    active = std::clamp(active, 0, std::max(int(compares.size()) - 1, 0));
    bool on_merc = worn_in(state.merc, item);
    Id effect = Items::special_of(item).id("effect"_id, Items::runeword_of(item).id("effect"_id));
    bool wasted = (on_merc || (!compares.empty() && compares[0].merc)) && !Items::effect_class(effect) &&
                  !StatBlock::merc_uses(effect);
    for (const std::string& power : _effect_lines(item)) {
        auto has = [&](const ItemRef& worn) { return std::ranges::count(_effect_lines(*worn), power) > 0; };
        Tag tag = Tag::NONE;
        if (!compares.empty())
            tag = std::ranges::any_of(compares[size_t(active)].items, has) ? Tag::SAME : Tag::NEW;
        _add_affix_row(power + (wasted ? "（雇佣兵用不上）" : ""), UiKit::QUALITY[3], tag);
    }
    // Type, item level and required level share one line if they fit.
    auto* kind = _lines->add_child(new RichText(11));
    std::vector<RichText::Run> facts;
    auto fact = [&facts](const std::string& text, Color color) {
        facts.push_back({"　", color});
        facts.push_back({.text = text, .color = color, .unbroken = true});
    };
    facts.push_back({artifact
                         ? format("神器 · 单手剑 · 物品等级 %d", {item.ilvl})
                         : format("%s · %s · 物品等级 %d", {Items::QUALITY_NAMES[size_t(quality)],
                                                            item.base + (item.two_hand ? "（双手）" : ""), item.ilvl}),
                     UiKit::DIM});
    if (int boost = Items::special_boost(item); boost > 0)
        fact(format("属性按 %d 级强化", {boost}), UiKit::GOLD);
    bool ripe = Items::level_ok(item, hero_level);
    fact(format("需求等级 %d", {item.req}), ripe ? UiKit::TEXT : UiKit::DOWN);
    kind->set_runs(std::move(facts));
    auto* base = _lines->add_child(new WrapRow({12, 0}));
    for (const std::string& line : item.base_stats)
        base->add_child(UiKit::label(line, 12));

    if (compares.empty()) {
        for (size_t i = 0; i < std::min(item.mods.size(), item.affixes.size()); i++)
            _add_line(_affix_text(item, i, on_merc), 12, UiKit::BLUE);
        _add_sockets(item);
    } else {
        _add_comparison(item, compares, active);
    }

    ItemRef offhand = state.equipped.get("offhand"_id);
    if (item.two_hand && Items::slot_of(item) == "weapon"_id && Items::usable_by(item, ClassDefs::id_of()) && offhand &&
        !on_merc && !worn_in(state.equipped, item))
        _add_line(format("双手武器：穿上会卸下副手「%s」", {offhand->name}), 11, UiKit::GOLD);
    if (!ripe)
        _add_line(format("需求等级 %d，你现在 %d 级", {item.req, hero_level}), 11, UiKit::GOLD);
    _add_runewords(item);

    std::vector<Id> sets = Items::sets_of(item);
    for (Id set : sets)
        _add_set(item, set, on_merc);
    if (!sets.empty())
        _add_line(format("注：伤害 ×N 单独一样也受上限管（×2.5 实际约 ×%s、×3 约 ×%s、×5 约 ×%s），几样一起越叠越少，"
                         "最多 ×%s（暴击另算）",
                         {one_decimal(SetFx::soften(2.5)), one_decimal(SetFx::soften(3)), one_decimal(SetFx::soften(5)),
                          text::number(SetFx::SOFT_MAX)}),
                  11, UiKit::DIM);
    for (const std::string& hint : hints)
        _add_line(hint, 11, UiKit::GOLD);
    _add_extra_button(_lines);
    for (const ItemButton& button : buttons)
        add_button(button.text, button.action)->modulate.a = button.enabled ? 1 : 0.45f;
    if (!buttons.empty())
        UiKit::make_main(static_cast<Button*>(_buttons->child(0)));
}

// --- runewords and sets

void ItemDetail::_add_runewords(const Item& item) {
    if (const Dict& word = Items::runeword_of(item); !word.empty())
        return void(_add_line(format("符文之语「%s」", {word["name"_id]}), 12, UiKit::GOLD));
    for (const Dict& word : Items::runewords_for(item)) {
        _add_line(format("可做符文之语「%s」：%s（需求等级 %d）",
                         {word["name"_id], Items::runeword_recipe(word), word["req_level"_id]}),
                  11, UiKit::GOLD);
        _add_line("做成以后：" + text::join(Items::runeword_lines(word, item.ilvl), "，"), 11, UiKit::BLUE);
    }
}

void ItemDetail::_add_set(const Item& item, Id id, bool on_merc) {
    const Dict& set = Items::set(id);
    int energy = on_merc ? Items::set_energy_on(id, Items::state().merc) : Items::set_energy(id);
    bool owned = !Items::set_class(id).empty();
    std::string owners = Items::classes_name(Items::set_classes(id));
    bool wrong = owned && (on_merc || !Items::set_ok(id, ClassDefs::id_of()));
    std::string head = format("套装「%s」%s · 这件 +%d 能量 · %s身上 %d/%d（%s）",
                              {set["name"_id], owned ? "（" + owners + "专属）" : "", Items::energy_in(item, id),
                               on_merc ? "雇佣兵" : "", energy, Items::set_size(id),
                               wrong ? "没有效果" : tier_name(Items::set_tier(id, energy))});
    if (energy > 0 && set_tapped.connected()) {
        auto* row = _lines->add_child(new Tappable);
        row->add_child(UiKit::paragraph(head + "\n点这里看是身上哪几件", 11, UiKit::GREEN));
        row->tapped.connect(this, [this, id, on_merc] {
            Sfx::play("ui_click"_id, -10, 0.04);
            set_tapped.emit(id, on_merc);
        });
    } else {
        _add_line(head, 11, UiKit::GREEN);
    }

    List bonuses = set["bonuses"_id].list();
    List powers;
    bool merc_gains = false;  // whether the mercenary benefits from any bonus
    for (const Value& value : bonuses) {
        merc_gains = merc_gains || StatBlock::merc_uses(value.dict());
        if (value.dict().has("power"_id))
            powers.add(value);
    }
    std::string no_use = wrong ? "（" + owners + "才有效果）" : "（雇佣兵用不上）";
    for (int i = 0; i < bonuses.size(); i++) {
        const Dict bonus = bonuses[i].dict();
        if (bonus.has("power"_id))
            continue;
        bool useless = wrong || (on_merc && !StatBlock::merc_uses(bonus));
        bool on = !useless && energy >= bonus.num("energy"_id, 999);
        std::string note = on ? "（生效中）" : "";
        if (useless)
            note = no_use;
        _add_line(format("%s（%d 能量）：%s%s", {tier_name(i + 1), bonus.whole("energy"_id), bonus["text"_id], note}),
                  11, on ? UiKit::GREEN : UiKit::DIM);
    }
    if (powers.empty())
        return;
    bool useless = wrong || (on_merc && !merc_gains);
    double now = 1;
    std::vector<std::string> steps, factors;
    for (const Value& value : powers) {
        const Dict bonus = value.dict();
        steps.push_back(std::to_string(bonus.whole("energy"_id)));
        factors.push_back("×" + text::number(bonus.num("power"_id)));
        if (bonus.num("energy"_id) <= energy)
            now = std::max(now, bonus.num("power"_id));
    }
    std::string note = now > 1 ? "（现在 ×" + text::number(now) + "）" : "";
    if (useless)
        note = no_use;
    _add_line(
        format("%s～%s（%s 能量）：这一套的特效每阶再强一截 %s（多出来的伤害倍率、几率、持续时间、触发的伤害都乘，"
               "冷却除）%s",
               {tier_name(bonuses.size() - powers.size() + 1), tier_name(bonuses.size()), text::join(steps, " / "),
                text::join(factors, " / "), note}),
        11, now > 1 && !useless ? UiKit::GREEN : UiKit::DIM);
}
