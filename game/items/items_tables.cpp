#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/lists.h"
#include "engine/values/text.h"
#include "game/defs/class_defs.h"
#include "game/items/artifact.h"
#include "game/items/item_tables.h"

#include <algorithm>

const std::vector<std::string> Items::QUALITY_NAMES = {"普通", "魔法", "稀有", "暗金", "套装"};
const std::vector<Id> Items::SLOTS = {"helm",   "amulet", "weapon", "armor", "offhand",
                                      "gloves", "belt",   "ring1",  "boots", "ring2"};

namespace {

std::unique_ptr<ItemTables> loaded;
const Dict NOTHING;

template <class Map>
const Dict& find_in(const Map& map, Id id) {
    auto found = map.find(id);
    return found == map.end() ? NOTHING : found->second;
}

bool shares_one(const std::vector<Id>& some, const List& others) {
    return std::any_of(others.begin(), others.end(), [&](const Value& other) {
        return std::find(some.begin(), some.end(), other.id()) != some.end();
    });
}

// The classes for which this base is made: they can wear it, and it isn't a weapon of other classes.
std::vector<Id> made_for(const Dict& base) {
    List users = base.list("users"_id);
    std::vector<Id> classes = ClassDefs::ids();
    std::erase_if(classes,
                  [&](Id cls) { return Items::weapon_group(base, cls) == 2 || (!users.empty() && !users.has(cls)); });
    return classes;
}

}  // namespace

std::string ItemTables::folder = "data/items/";

ItemTables& ItemTables::get() {
    if (!loaded)
        loaded.reset(new ItemTables);
    return *loaded;
}

void ItemTables::forget() { loaded.reset(); }

ItemTables::ItemTables() {
    for (Id name :
         {"bases", "affixes", "uniques", "sets", "runewords", "runes", "gems", "rare_names", "loot", "effects"}) {
        Table& table = tables[name];
        std::string path = folder + name.text() + ".json", content;
        if (files::read(path, content) && !content.empty()) {
            json::Parsed parsed = json::parse(content);
            if (!parsed.ok())
                Log::error(path + ": " + parsed.error);
            table.all = parsed.value;
        } else {
            Log::error(path + " can't be read");
        }
        if (table.all.is_list())
            for (const Value& entry : table.all.list())
                table.by_id[entry.dict().id("id"_id)] = entry.dict();
    }
    // If one of these tables were empty, a hero who is loaded and saved would lose items.
    for (Id needed : {"bases", "affixes", "uniques", "sets", "runes", "gems"})
        ok = ok && !tables[needed].by_id.empty();
    _read_effects();
    _fill_set_texts();
    _read_affixes();
    _read_bases();
    _read_specials();
}

void ItemTables::_read_affixes() {
    List all = tables["affixes"_id].all.list();
    affixes.reserve(size_t(all.size()));
    for (const Value& value : all) {
        Dict entry = value.dict();
        Affix affix;
        affix.id = entry.id("id"_id);
        affix.name = entry.text("name"_id);
        affix.prefix = entry.text("kind"_id) == "prefix";
        affix.group = entry.id("group"_id);
        affix.tier = entry.whole("tier"_id);
        affix.alvl = entry.whole("alvl"_id);
        affix.weight = entry.whole("weight"_id);
        affix.tags_allow = ids_of(entry.list("tags_allow"_id));
        affix.classes = ids_of(entry.list("classes"_id));
        affix.curve = entry.flag("curve"_id, true);
        affix.mods = Items::mods(entry);
        for (const Mod& mod : affix.mods)
            if (mod.stat.text().starts_with("skill_") && !affix.skill)
                affix.skill = mod.stat.text().substr(6);
        affixes.push_back(std::move(affix));
    }
    for (const Affix& affix : affixes) {
        affix_by_id.emplace(affix.id, &affix);
        groups[affix.group].push_back({affix.alvl, affix.tier, &affix.classes});
        if (affix.tier < Items::KEY_TIER && affix.curve)
            for (const Mod& mod : affix.mods)
                curves[mod.stat].push_back({affix.alvl, mod.max});
    }
}

void ItemTables::_read_bases() {
    std::unordered_map<std::string, int> counts;
    for (const Value& value : tables["bases"_id].all.list()) {
        Dict entry = value.dict();
        Id id = entry.id("id"_id);
        if (!tables["bases"_id].by_id[id].same(entry))
            continue;  // if several entries have the same id, only the last one counts
        bases.push_back({id, entry.id("slot"_id), entry.whole("qlvl"_id), entry.flag("no_white"_id), made_for(entry)});
        if (entry.has("armor_min"_id)) {
            std::string kind = entry.text("slot"_id) + " " + entry.text("tier"_id, "normal");
            int n = ++counts[kind];
            double mean = (entry.num("armor_min"_id) + entry.num("armor_max"_id)) / 2;
            mean_armor[kind] += (mean - mean_armor[kind]) / n;
        }
        List tags = entry.list("tags"_id);
        std::vector<Fitting>& fitting = affixes_on[id];
        for (const Affix& affix : affixes)
            if (shares_one(affix.tags_allow, tags))
                fitting.push_back({&affix, &groups[affix.group]});
    }
}

void ItemTables::_read_specials() {
    auto add = [&](const Dict& entry, int quality, Id cls) {
        Special special;
        special.quality = quality;
        special.pick.base = entry.id("base"_id);
        (quality == 3 ? special.pick.unique_id : special.pick.set_piece) = entry.id("id"_id);
        special.req_level = entry.whole("req_level"_id, 1);
        const Dict& base = find_in(tables["bases"_id].by_id, special.pick.base);
        special.slot = base.id("slot"_id);
        special.classes = cls ? ids_of(entry.list("share"_id)) : made_for(base);
        if (cls)
            special.classes.push_back(cls);
        specials.push_back(std::move(special));
    };
    for (const Value& value : tables["uniques"_id].all.list())
        if (Dict unique = value.dict(); !unique.flag("exclusive"_id)) {
            auto effect = effects.find(unique.id("effect"_id));
            add(unique, 3, unique.id("cls"_id, effect == effects.end() ? Id() : effect->second.first));
        }
    for (const Value& value : tables["sets"_id].all.list()) {
        Dict set = value.dict();
        for (const Value& piece_value : set.list("pieces"_id)) {
            Dict piece;
            piece.merge(piece_value.dict());
            Id id = piece.id("id"_id);
            if (pieces.count(id))
                continue;
            List counts_for{set["id"_id]};
            for (const Value& other : piece.list("also"_id))
                counts_for.add(other);
            piece.set("set_id"_id, set["id"_id]);
            piece.set("set_name"_id, set["name"_id]);
            piece.set("sets"_id, counts_for);
            pieces[id] = piece;
            if (!set.flag("exclusive"_id) && !piece.flag("exclusive"_id))
                add(piece, 4, piece.id("cls"_id));
        }
    }
}

void ItemTables::_read_effects() {
    for (const Value& value : tables["effects"_id].all.list()) {
        Dict effect = value.dict();
        Id id = effect.id("id"_id);
        effects[id] = {effect.id("cls"_id), effect.text("text"_id)};
        effect_texts.emplace_back(id, effect.text("text"_id));
    }
}

// Fills in the texts of set bonuses: replaces the id of a stat in braces, such as "{life_max}", with the stat's value,
// and that of an effect, such as "{last_stand}", with the effect's text.
void ItemTables::_fill_set_texts() {
    for (const Value& set : tables["sets"_id].all.list())
        for (const Value& value : set.dict().list("bonuses"_id)) {
            Dict bonus = value.dict();
            std::string words = bonus.text("text"_id);
            for (const Value& mod : bonus.list("mods"_id))
                words = text::replace(words, "{" + mod.dict().text("stat"_id) + "}",
                                      text::number(mod.dict().num("value"_id)));
            for (const GearEffect& effect : Items::bonus_effects(bonus))
                words = text::replace(words, "{" + effect.id.text() + "}", effects[effect.id].second);
            if (!words.empty())
                bonus.set("text"_id, words);
        }
}

// --- lookups

const Value& Items::table(Id name) {
    static const Value none;
    auto& tables = ItemTables::get().tables;
    auto found = tables.find(name);
    return found == tables.end() ? none : found->second.all;
}

bool Items::tables_ok() { return ItemTables::get().ok; }

const Dict& Items::by_id(Id table, Id id) {
    auto& tables = ItemTables::get().tables;
    auto found = tables.find(table);
    return found == tables.end() ? NOTHING : find_in(found->second.by_id, id);
}

const Dict& Items::set_piece(Id id) { return find_in(ItemTables::get().pieces, id); }

const std::vector<Affix>& Items::affixes() { return ItemTables::get().affixes; }

const Affix& Items::affix(Id id) {
    static const Affix none;
    auto& known = ItemTables::get().affix_by_id;
    auto found = known.find(id);
    return found == known.end() ? none : *found->second;
}

Mod Items::mod(const Dict& entry) {
    Mod mod;
    mod.stat = entry.id("stat"_id);
    mod.min = entry.num("min"_id);
    mod.max = entry.num("max"_id);
    mod.value = entry.num("value"_id);
    mod.curve = entry.has("k"_id);
    mod.k = entry.num("k"_id);
    mod.unit = entry.id("unit"_id);
    return mod;
}

std::vector<Mod> Items::mods(const Dict& entry) {
    std::vector<Mod> result;
    List list = entry.list("mods"_id);
    result.reserve(size_t(list.size()));
    for (const Value& value : list)
        result.push_back(mod(value.dict()));
    return result;
}

const std::string& Items::slot_name(Id slot) {
    static const std::vector<std::pair<Id, std::string>> NAMES = {
        {"helm", "头盔"},    {"amulet", "项链"}, {"weapon", "武器"}, {"armor", "衣服"},
        {"offhand", "副手"}, {"gloves", "手套"}, {"belt", "腰带"},   {"ring1", "戒指 1"},
        {"ring2", "戒指 2"}, {"boots", "鞋子"},  {"ring", "戒指"},
    };
    for (auto& [id, name] : NAMES)
        if (id == slot)
            return name;
    return slot.text();
}

const std::vector<std::pair<Id, std::string>>& Items::key_mats() {
    // clang-format off
    static const std::vector<std::pair<Id, std::string>> KEYS = {
        {"key_frag_blood", "血钥碎片"},      {"key_frag_bone", "骨钥碎片"},      {"key_frag_fire", "炉钥碎片"},
        {"key_frag_gate", "门钥碎片"},       {"key_blood", "血之钥"},            {"key_bone", "骨之钥"},
        {"key_fire", "炉之钥"},              {"key_gate", "门之钥"},             {"key_heart_blood", "血之回响之心"},
        {"key_heart_bone", "骨之回响之心"},  {"key_heart_fire", "炉之回响之心"}, {"key_heart_gate", "门之回响之心"},
        {"key_beyond", "门后之钥"},
    };
    // clang-format on
    return KEYS;
}

Id Items::material_kind(Id id) {
    for (Id kind : {"key"_id, "rune"_id, "gem"_id})
        if (id.text().starts_with(kind.text() + "_"))
            return kind;
    return "essence"_id;
}

Dict Items::material_def(Id id) {
    Id kind = material_kind(id);
    if (kind == "rune"_id || kind == "gem"_id)
        return by_id(kind == "rune"_id ? "runes"_id : "gems"_id, id);
    static const std::vector<std::pair<Id, std::string>> ESSENCES = {
        {"ess_magic", "魔法精华"}, {"ess_rare", "稀有精华"}, {"ess_legend", "传奇精华"}};
    for (auto& [known, name] : kind == "key"_id ? key_mats() : ESSENCES)
        if (known == id)
            return Dict{{"id", id}, {"name", name}};
    return {};
}

// --- icons

// The name can come from a save file, which may contain anything. So only a name of lower-case letters, digits and
// underscores is used in a path.
Texture Items::icon_named(const std::string& name) {
    bool plain = !name.empty() && std::all_of(name.begin(), name.end(), [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '_';
    });
    std::string path = ICON_DIR + name + ".png";
    return plain && Texture::exists(path) ? Texture::load(path) : Texture();
}

Texture Items::icon(const Item& item) {
    if (item.artifact)
        if (Texture own = icon_named(Artifact::ICON))
            return own;
    for (Id id : {item.unique_id, item.set_piece, item.base_id})
        if (Texture own = icon_named(id.text()))
            return own;
    if (item.icon)
        return icon_named(item.icon.text());
    if (item.two_hand)
        return icon_named("two_hand");
    if (item.slot == "ring1"_id || item.slot == "ring2"_id)
        return icon_named("ring");
    return icon_named(item.slot ? item.slot.text() : "weapon");
}

Texture Items::icon(const MaterialStack& material) {
    Texture own = icon_named(material.id.text());
    return own ? own : icon_named(material.kind.text());
}

// --- who can wear what

bool Items::fits(const Item& item, Id slot) {
    return item.slot == slot || (item.slot == "ring"_id && (slot == "ring1"_id || slot == "ring2"_id));
}

bool Items::usable_by(const Item& item, Id who) {
    const Dict& base = Items::base(item.base_id);
    if (who == "demon"_id && base.id("slot"_id) == "weapon"_id) {
        if (item.artifact)
            return true;
        if (base.list("tags"_id).has("two_hand"_id))
            return false;
    }
    List users = base.list("users"_id);
    return users.empty() || users.has(who);
}

Id Items::equip_slot(const Item& item, Id cls) {
    // The demon hunter always holds the artifact in his main hand, so he wears another weapon in his second hand.
    if (cls == "demon"_id && item.slot == "weapon"_id && !item.artifact && !item.two_hand)
        return "offhand"_id;
    return item.slot;
}
