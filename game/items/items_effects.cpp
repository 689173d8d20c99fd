#include "engine/values/text.h"
#include "game/defs/class_defs.h"
#include "game/items/item_tables.h"

#include <algorithm>

// The part of `Items` about the special effects of gear: their classes and texts, and the items that have them. What an
// effect does is usually programmed in game/actors/player/powers/, or in the skill that it changes.

Id Items::effect_class(Id effect) {
    auto& effects = ItemTables::get().effects;
    auto found = effects.find(effect);
    return found == effects.end() ? Id() : found->second.first;
}

const std::string& Items::effect_text(Id effect) {
    auto& effects = ItemTables::get().effects;
    auto found = effects.find(effect);
    return found == effects.end() || found->second.second.empty() ? effect.text() : found->second.second;
}

std::string Items::effect_line(Id effect, Id owner) {
    return owner ? text::format("%s（%s专属）", {effect_text(effect), ClassDefs::display_name(owner)})
                 : effect_text(effect);
}

const std::vector<std::pair<Id, std::string>>& Items::effect_texts() { return ItemTables::get().effect_texts; }

static bool grants(const Value& set_bonus, Id effect) {
    std::vector<GearEffect> effects = Items::bonus_effects(set_bonus.dict());
    return std::any_of(effects.begin(), effects.end(), [&](const GearEffect& granted) { return granted.id == effect; });
}

std::string Items::effect_owner(Id effect) {
    for (const Value& value : table("uniques"_id).list())
        if (Dict unique = value.dict(); effect && unique.id("effect"_id) == effect)
            return unique.text("name"_id);
    for (const Value& value : table("sets"_id).list())
        for (const Value& bonus : value.dict().list("bonuses"_id))
            if (grants(bonus, effect))
                return value.dict().text("name"_id);
    for (const Value& value : table("runewords"_id).list())
        if (Dict word = value.dict(); effect && word.id("effect"_id) == effect)
            return word.text("name"_id);
    return "";
}

std::string Items::worn_effect_owner(Id effect) {
    const Equipment& worn = state().equipped;
    for (auto& [slot, item] : worn)
        for (const Dict* entry : {&special_of(*item), &runeword_of(*item)})
            if (effect && entry->id("effect"_id) == effect)
                return entry->text("name"_id);
    for (auto& [slot, item] : worn)
        for (Id id : sets_of(*item))
            for (const Value& bonus : set(id).list("bonuses"_id))
                if (bonus.dict().whole("energy"_id, 999) <= set_energy(id) && grants(bonus, effect))
                    return set(id).text("name"_id);
    return effect_owner(effect);
}

std::vector<GearEffect> Items::bonus_effects(const Dict& set_bonus) {
    std::vector<GearEffect> result;
    if (Id effect = set_bonus.id("effect"_id))
        result.push_back({effect, set_bonus.whole("effect_level"_id, 2)});
    for (auto& [id, level] : set_bonus.dict("effects"_id)) {
        auto named = std::find_if(result.begin(), result.end(),
                                  [effect = id](const GearEffect& other) { return other.id == effect; });
        if (named == result.end())
            result.push_back({id, level.whole()});
        else
            named->level = level.whole();
    }
    return result;
}

Id Items::unique_class(const Dict& unique) {
    Id cls = unique.id("cls"_id);
    return cls ? cls : effect_class(unique.id("effect"_id));
}

Id Items::set_class(Id set) { return Items::set(set).id("cls"_id); }

std::vector<Id> Items::set_classes(Id set) {
    std::vector<Id> classes;
    if (Id owner = set_class(set)) {
        classes.push_back(owner);
        for (const Value& other : Items::set(set).list("share"_id))
            classes.push_back(other.id());
    }
    return classes;
}

bool Items::set_ok(Id set, Id cls) {
    std::vector<Id> classes = set_classes(set);
    return classes.empty() || std::find(classes.begin(), classes.end(), cls) != classes.end();
}

std::string Items::classes_name(const std::vector<Id>& classes) {
    std::vector<std::string> names;
    for (Id cls : classes)
        names.push_back(ClassDefs::display_name(cls));
    return text::join(names, "、");
}
