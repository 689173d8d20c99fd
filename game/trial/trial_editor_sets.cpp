// The part of `TrialEditor` that changes to which sets an item belongs, and its energy for each of them.
#include "engine/values/text.h"
#include "game/trial/trial_editor.h"

static std::string name_of(Id set) { return Items::set(set).text("name", set.text()); }

void TrialEditor::_list_sets() {
    _add_heading("套装");
    if (_item->set_piece) {
        for (const Value& own : Items::set_piece(_item->set_piece).list("sets"))
            _add_row("自己那套：" + name_of(own.id()) + "（固定）", {});
        _add_row("第二套：" + (_item->style_set ? name_of(_item->style_set) : std::string("无")),
                 {{"换", [this] { _next_style(); }}});
    } else {
        for (Id set : Items::orange_set_pool()) {
            bool on = std::ranges::count(_item->orange_sets, set) > 0;
            _add_row((on ? "【√】" : "【　】") + name_of(set),
                     {{on ? "去掉" : "加上", [this, set] { _toggle_orange(set); }}}, on ? UiKit::GOLD : UiKit::DIM);
        }
    }
    _list_energy();
}

void TrialEditor::_next_style() {
    std::vector<Id> options{Id()};
    List own = Items::set_piece(_item->set_piece).list("sets");
    for (Id set : Items::style_sets())
        if (!own.has(set))
            options.push_back(set);
    auto now = std::ranges::find(options, _item->style_set);
    Id next = now == options.end() ? options[0] : options[size_t(now - options.begin() + 1) % options.size()];
    std::erase_if(_item->set_energy, [this](const SetEnergy& entry) { return entry.set == _item->style_set; });
    _item->style_set = next;
    if (next)
        _item->set_energy.push_back({next, Items::ENERGY_SECOND.high});
    _apply_change();
}

void TrialEditor::_toggle_orange(Id set) {
    std::vector<Id>& sets = _item->orange_sets;
    if (std::erase(sets, set)) {
        std::erase_if(_item->set_energy, [set](const SetEnergy& entry) { return entry.set == set; });
    } else if (sets.size() >= MAX_ORANGE_SETS) {
        return _screen->flash(text::format("暗金最多算 %d 套", {int(MAX_ORANGE_SETS)}));
    } else {
        sets.push_back(set);
        _item->set_energy.push_back({set, Items::ENERGY_ORANGE.high});
    }
    _apply_change();
}

void TrialEditor::_list_energy() {
    _add_heading(text::format("套装能量（这件给每一套几点，一套身上最多 %d）", {Items::ENERGY_MAX}));
    for (Id set : Items::sets_of(*_item)) {
        int energy = Items::energy_in(*_item, set);
        _add_row(text::format("%s：+%d", {name_of(set), energy}),
                 {{"－", [this, set, energy] { _set_energy(set, energy - 1); }},
                  {"＋", [this, set, energy] { _set_energy(set, energy + 1); }},
                  {"最大", [this, set] { _set_energy(set, Items::ENERGY_MAX); }}});
    }
}

void TrialEditor::_set_energy(Id set, int energy) {
    energy = std::clamp(energy, 0, Items::ENERGY_MAX);
    auto entry = std::ranges::find(_item->set_energy, set, &SetEnergy::set);
    if (entry == _item->set_energy.end())
        _item->set_energy.push_back({set, energy});
    else
        entry->energy = energy;
    _apply_change();
}
