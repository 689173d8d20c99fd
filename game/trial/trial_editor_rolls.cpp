// The part of `TrialEditor` that lists and changes affixes.
#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/defs/class_defs.h"
#include "game/trial/trial_editor.h"

#include <map>

std::string TrialEditor::_mod_text(size_t at, Id stat) const {
    return at < _item->mods.size() ? Items::stat_text(_item->mods[at].stat, _item->mods[at].value) : stat.text();
}

void TrialEditor::_list_rolls(std::vector<AffixRoll>& rolls, const std::string& tag, size_t& at) {
    for (size_t i = 0; i < rolls.size(); i++) {
        std::vector<std::string> texts;
        for (const Mod& mod : Items::affix(rolls[i].id).mods)
            texts.push_back(_mod_text(at++, mod.stat));
        auto step = [this, &rolls, i](int by) {
            return [this, &rolls, i, by] {
                _step(rolls[i], by);
                _apply_change();
            };
        };
        _add_row(tag + "：" + text::join(texts, "，"),
                 {{"－", step(-1)}, {"＋", step(1)}, {"最大", step(0)}, {"删", [this, &rolls, i] {
                                                                             rolls.erase(rolls.begin() + long(i));
                                                                             _apply_change();
                                                                         }}});
    }
}

std::pair<int, int> TrialEditor::_range(const Mod& mod) const {
    if (!mod.unit)
        return {int(mod.min), int(mod.max)};
    double unit = Progression::unit(mod.unit, _item->ilvl);
    return {int(std::round(std::max(1.0, mod.min * unit))), int(std::round(std::max(1.0, mod.max * unit)))};
}

// Changes the values of an affix by `by` tenths of their range. If `by` is 0, sets the highest values.
void TrialEditor::_step(AffixRoll& roll, int by) {
    const Affix& affix = Items::affix(roll.id);
    for (size_t i = 0; i < affix.mods.size() && i < roll.values.size(); i++) {
        auto [low, high] = _range(affix.mods[i]);
        int step = std::max(1, int(std::round((high - low) / 10.0)));
        roll.values[i] = by ? std::clamp(roll.values[i] + by * step, low, high) : high;
    }
}

// Lists the affixes that every item of this unique or set piece has.
void TrialEditor::_list_special(size_t& at) {
    const Dict& record = Items::special_of(*_item);
    if (record.empty())
        return;
    std::vector<Mod> mods = Items::mods(record);
    std::vector<int>& values = _item->special_rolls;
    if (values.size() != mods.size()) {
        values.clear();
        for (size_t i = 0; i < mods.size(); i++)
            values.push_back(mods[i].curve ? 0 : int(mods[i].min + mods[i].max) / 2);
    }
    for (size_t i = 0; i < mods.size(); i++) {
        std::string words = _mod_text(at++, mods[i].stat);
        if (mods[i].curve) {
            _add_row(words + "（按物品等级，不能改）", {}, UiKit::DIM);
            continue;
        }
        auto put = [this, &values, i, low = int(mods[i].min), high = int(mods[i].max)](int by) {
            return [=, this, &values] {
                values[i] = by ? std::clamp(values[i] + by, low, high) : high;
                _apply_change();
            };
        };
        _add_row(words, {{"－", put(-1)}, {"＋", put(1)}, {"最大", put(0)}});
    }
}

// Lets the player add an affix. Of each group of similar affixes, only the best one for this item is offered.
void TrialEditor::_choose_affix() {
    std::map<std::string, const Affix*> best;
    const Dict& base = Items::base(_item->base_id);
    for (const Affix& affix : Items::affixes())
        if (affix.alvl <= _item->ilvl && Items::affix_suits(affix, ClassDefs::id_of()) &&
            Items::affix_fits(affix, base))
            if (const Affix*& known = best[affix.group.text()]; !known || affix.tier > known->tier)
                known = &affix;
    Column* box = _screen->popup("加一条词缀（满值）", 360);
    UiScreen::ScrollList list = UiScreen::scroll_list();
    list.scroll->min_size = {340, 220};
    box->add_child(list.scroll);
    for (auto& [group, affix] : best) {
        AffixRoll roll{affix->id, {}};
        std::vector<std::string> texts;
        for (const Mod& mod : affix->mods) {
            roll.values.push_back(_range(mod).second);
            texts.push_back(Items::stat_text(mod.stat, roll.values.back()));
        }
        list.column->add_child(UiKit::button(text::join(texts, "，"), 11))->pressed.connect(this, [this, roll, box] {
            if (_outdated)
                return;
            UiScreen::close_popup(box);
            _item->rolls.push_back(roll);
            _apply_change();
        });
    }
}
