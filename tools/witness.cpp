#include "tools/witness.h"

#include "engine/files/files.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/items/items.h"
#include "game/world/level.h"
#include "game/world/things/ground_loot.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <utility>

namespace {

constexpr int KEPT = 40;  // notes kept for each hero
const std::string FOLDER = "witness";
const std::vector<Id> SHARED = {"stash", "ads", "codex"};  // entries of the profile

// An absolute path, so that disk faults simulated by a test don't affect the notes.
std::string path_of(const std::string& id, const std::string& what) {
    return files::absolute(FOLDER) + "/" + id + "." + what;
}

void write(const std::string& path, const std::string& text) {
    std::ofstream(path + ".new") << text;
    std::error_code ignored;
    std::filesystem::rename(path + ".new", path, ignored);
}

std::string read(const std::string& path) {
    std::stringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

// Removes notes of saves that never reached the disk, because their numbers will be used again.
void forget_from(const std::string& id, int number) {
    std::error_code ignored;
    for (int i = number; i < number + KEPT; i++)
        std::filesystem::remove(path_of(id, std::to_string(i)), ignored);
}

Dict shared_of(const Dict& profile) {
    Dict shared;
    for (Id key : SHARED)
        shared[key] = profile[key];
    return shared;
}

// Whether a value holds no data. Containers count as empty if they hold only empty values.
bool nothing(const Value& value) {
    if (value.is_dict())
        return std::ranges::all_of(value.dict(), [](const Dict::Entry& entry) { return nothing(entry.value); });
    return value.is_none() || (value.is_list() && value.list().empty());
}

// Returns the keys whose values differ between two records, without clocks.
std::string differences(const Dict& was, const Dict& is, const std::string& of) {
    static const std::vector<Id> CLOCKS = {"play_time", "save_n", "altar_left", "power_left"};
    std::string found;
    for (const Dict* one : {&was, &is})
        for (const Dict::Entry& entry : *one)
            if (const Value& old = was.get(entry.key), &now = is.get(entry.key);
                !std::ranges::count(CLOCKS, entry.key) && !(old == now) && !(nothing(old) && nothing(now))) {
                std::string name = of + entry.key.text();
                if (old.is_dict() && now.is_dict())
                    found += one == &was ? differences(old.dict(), now.dict(), name + ".") : "";
                else if (found.find(name + " ") == found.npos)
                    found += name + " ";
            }
    return found;
}

class Notes : public Node {
public:
    std::string unsaved;  // changes that should have been saved long ago

    Notes() {
        name = "Witness";
        priority = 1001;  // after the saves of this frame
        set_mode(ALWAYS);
    }

protected:
    void _enter() override {
        std::error_code ignored;
        std::filesystem::create_directories(files::absolute(FOLDER), ignored);
        SaveManager::get().save_failed.connect(this, [this] { _changed = -60; });  // the save will be tried again
        tree().notice.connect(this, [this](Notice notice) {
            _look();
            if (notice == Notice::APP_PAUSED && !_hero.empty())  // what is on the disk now must never be lost
                write(path_of(_id(), "safe"),
                      text::number(SaveManager::_read_json("char_" + _id() + ".json").whole("save_n"_id)));
        });
    }

private:
    void _frame(double delta) override {
        _look();
        _since_look += delta;
        if (!SaveManager::get().playing() || _since_look < 5)
            return;
        Items::write_back();
        std::string changed = differences(_saved, _hero, "") + differences(_saved_profile, _profile, "shared ");
        bool due = !changed.empty() && changed != "shared seen_tips ";  // a tip that was shown is no reason to save
        _changed = !due || _saved.empty() ? 0 : _changed + _since_look;
        _since_look = 0;
        if (_changed > SaveManager::AUTOSAVE + 15)
            unsaved = changed;
    }
    std::string _id() const { return SaveManager::id_of(_hero); }

    void _look() {
        SaveManager& saves = SaveManager::get();
        if (TapLogin::on_phone && !std::exchange(_shared, saves.profile).same(saves.profile))
            Witness::forget("");  // older saves may have come from the cloud
        if (saves.playing()) {    // if not, `_hero` is still the hero who has just left, and his last save is noted
            bool another = !_hero.same(saves.current);
            _hero = saves.current;
            _profile = saves.profile;
            if (another) {
                _number = _hero.whole("save_n"_id);
                _saved = Dict();
                forget_from(_id(), std::max(_number - 3, 0));  // his first saves in this run weren't noted
            }
        }
        int number = _hero.whole("save_n"_id);
        if (_hero.empty() || number == _number)
            return;
        _number = number;
        _saved = _hero.deep_copy();
        _saved_profile = _profile.deep_copy();
        _changed = 0;
        write(path_of(_id(), std::to_string(number)),
              json::write(Dict{{"hero", _hero}, {"shared", shared_of(_profile)}}));
        std::error_code ignored;
        std::filesystem::remove(path_of(_id(), std::to_string(number - KEPT)), ignored);
    }

    Dict _hero, _profile, _saved, _saved_profile;
    Dict _shared = SaveManager::get().profile;
    int _number = 0;
    double _since_look = 0, _changed = 0;  // s since the last look; s that the hero has differed from his last save
};

// Returns the place of a number that isn't finite, or "".
std::string no_number(const Value& in, const std::string& at) {
    if (in.is_number() && !std::isfinite(in.num(INFINITY)))
        return at;
    std::string found;
    if (in.is_dict())
        for (const Dict::Entry& entry : in.dict())
            if (found.empty())
                found = no_number(entry.value, at + "." + entry.key.text());
    if (in.is_list())
        for (const Value& value : in.list())
            if (found.empty())
                found = no_number(value, at);
    return found;
}

}  // namespace

void Witness::watch() {
    if (!tree().root()->find("Witness"))
        tree().root()->add_child(new Notes);
}

void Witness::forget(const std::string& id) {
    std::error_code ignored;
    for (const std::string& note : files::list(FOLDER))
        if (note.starts_with(id))
            std::filesystem::remove(files::absolute(FOLDER) + "/" + note, ignored);
}

std::string Witness::compare(const Dict& hero) {
    SaveManager& saves = SaveManager::get();
    std::string id = SaveManager::id_of(hero);
    int number = hero.whole("save_n"_id);
    if (int safe = int(text::to_number(read(path_of(id, "safe")))); number < safe)
        return text::format("the disk had save %d of the hero, and now only has save %d", {safe, number});
    Dict note = json::parse(read(path_of(id, std::to_string(number)))).value.dict();
    forget_from(id, number + 1);
    if (note.empty())
        return "";
    std::string found = differences(note.dict("hero"), hero, "") +
                        differences(note.dict("shared"), shared_of(saves.profile), "shared ");
    return found.empty() ? "" : text::format("save %d differs from the hero at that moment in: ", {number}) + found;
}

std::string Witness::trouble() {
    World* world = played_world();
    const Dict& hero = SaveManager::get().current;
    if (!world || !world->level || hero.empty())
        return "";
    std::string found;
    if (auto* notes = tree().root()->find<Notes>("Witness"); notes && !notes->unsaved.empty())
        found = "these changes weren't saved in time: " + notes->unsaved;
    std::map<std::string, std::string> seen;  // item id → where it is
    auto see = [&](const ItemRef& item, const std::string& where) {
        if (item && !item->uid.empty())
            if (auto [there, fresh] = seen.emplace(item->uid, where); !fresh)
                found = item->base_id.text() + " exists twice: " + there->second + ", " + where;
    };
    const InventoryState& state = Items::state();
    for (auto& [slot, item] : state.equipped)
        see(item, slot.text());
    for (auto& [slot, item] : state.merc)
        see(item, "the companion's " + slot.text());
    for (const ItemList& bag : state.bags)
        for (const ItemRef& item : bag)
            see(item, "a bag");
    for (const ItemList& page : state.stash)
        for (const ItemRef& item : page)
            see(item, "the chest");
    for (const Value& gift : hero.list("gifts"_id))
        if (auto had = seen.find(gift.dict().text("uid"_id)); had != seen.end())
            found = "the hero already has a gift that is still to come: " + had->second;
    for (Node* node : world->level->loot->children())
        if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->is_freeing())
            see(loot->item(), "the ground");
    for (const MaterialList* list : {&state.materials, &state.stash_mats})
        for (const MaterialStack& stack : *list)
            if (stack.count < 0)
                found = text::format("a negative number: %d of %s", {stack.count, stack.id});
    for (Id key : {"gold", "potions", "skill_points", "exp", "power_free"})
        if (hero.num(key) < 0)
            found = text::format("a negative number: %d %s", {hero.num(key), key});
    if (std::string where = no_number(hero, "his"); !where.empty())
        found = where + " isn't a finite number";
    const Player& player = *world->player;
    if (!player.position().finite() || !std::isfinite(player.life) || !std::isfinite(player.max_life))
        found = text::format("the hero's position or life isn't finite: at %d %d, life %d of %d",
                             {player.position().x, player.position().y, player.life, player.max_life});
    return found;
}
