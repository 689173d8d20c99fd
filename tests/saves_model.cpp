#include "tests/saves_model.h"

#include "engine/values/text.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"

#include <algorithm>

namespace {

const Belongings NOTHING{{"", {}}};

bool has(const Alternatives& all, const Belongings& one) { return std::find(all.begin(), all.end(), one) != all.end(); }

Things things_in(const List& list) {
    Things things;
    for (const Value& thing : list)
        things.insert(int(text::to_number(thing.dict().text("uid"_id))));
    return things;
}

Things all_things(const Belongings& belongings) {
    Things all;
    for (const auto& [who, things] : belongings)
        all.insert(things.begin(), things.end());
    return all;
}

// If there are too many backups, the oldest have been removed.
bool are_too_many(const Alternatives& backups) { return backups.size() >= SaveBackups::KEEP; }

}  // namespace

Belongings belongings_of(const Dict& profile, const List& heroes) {
    Belongings all = NOTHING;
    for (const Value& page : profile.dict("stash"_id).list("pages"_id))
        all[""].merge(things_in(page.list()));
    for (const Value& hero : heroes)
        all[SaveManager::id_of(hero.dict())] = things_in(hero.dict().dict("inventory"_id).list("backpack"_id));
    return all;
}

Belongings belongings_of(const CloudBundle& bundle) {
    Dict profile;
    List heroes;
    for (const CloudBundle::File& file : bundle.files)
        if (CloudBundle::is_hero(file.name))
            heroes.add(file.record);
        else
            profile = file.record;
    return belongings_of(profile, heroes);
}

bool is_nothing(const Belongings& belongings) { return belongings == NOTHING; }

std::string words(const Belongings& belongings) {
    std::string all;
    for (const auto& [who, things] : belongings) {
        all += who.empty() ? "chest(" : " " + who.substr(who.size() - 4) + "(";
        for (int thing : things)
            all += (all.ends_with('(') ? "" : " ") + std::to_string(thing);
        all += ")";
    }
    return all;
}

void SavesModel::wrong(const std::string& what) {
    if (fault.empty())
        fault = what;
}

// --- what the player does

int SavesModel::find_thing(const std::string& hero) {
    int thing = int(_whose.size()) + 1;
    _whose[thing] = phone().owner;
    phone().now[hero].insert(thing);
    return thing;
}

void SavesModel::give_up(const Things& things) { _given_up.insert(things.begin(), things.end()); }

void SavesModel::create(const std::string& hero) {
    phone().now[hero];
    _unsaved.insert(hero);
    may_be_saved(phone().now);
}

void SavesModel::may_be_saved(const Belongings& belongings) {
    for (Alternatives* all : {&phone().saved, &phone().were})
        if (!has(*all, belongings))
            all->push_back(belongings);
}

void SavesModel::is_saved(const Belongings& belongings) {
    phone().now = belongings;
    phone().saved.clear();
    may_be_saved(belongings);
}

void SavesModel::save(const std::string& hero) {
    is_saved(phone().now);
    _unsaved.erase(hero);
}

void SavesModel::take_copy(const Belongings& belongings, const std::string& stamp) {
    _taken = belongings;
    _taken_stamp = stamp;
}

// --- what he finds after that

bool SavesModel::find_owner(const std::string& account, const Alternatives& backups) {
    Phone& here = phone();
    if (account == here.owner)
        return false;
    if (account.empty())
        wrong("the saves no longer belong to an account");
    if (here.owner.empty()) {  // the first account that logs in owns the saves on the phone
        for (auto& [thing, whose] : _whose)
            if (whose.empty())
                whose = account;
    } else {
        here.aside[here.owner] = here.saved;
        here.saved = here.aside.contains(account) ? here.aside[account] : Alternatives{NOTHING};
        here.were = here.saved;
        here.now = here.saved.front();
    }
    here.owner = account;
    here.backups = backups;
    return true;
}

// If the folder has ever hidden its files, a hero who was never saved may be found late, or never.
Belongings SavesModel::_sure(Belongings belongings) {
    std::erase_if(belongings, [&](const auto& one) { return phone().ever_hid && _unsaved.contains(one.first); });
    return belongings;
}

void SavesModel::find_here(const Belongings& here, bool surprises) {
    Belongings now = phone().now;
    if (std::exchange(_taken, {}) == here)
        _writers[_taken_stamp].insert(at);  // from now on the phone treats that copy as its own
    std::string all;
    bool known = false;
    for (const Belongings& one : phone().saved) {
        known = known || _sure(one) == _sure(here);
        all += (all.empty() ? "" : ", or ") + words(one);
    }
    if (!known)
        wrong("the player finds " + words(here) + " instead of " + all);
    else if (!surprises && _sure(now) != _sure(here))
        wrong("the player finds " + words(here) + " instead of " + words(now) + ", although nothing failed");
    is_saved(here);
}

void SavesModel::find_backups(const Alternatives& backups) {
    Phone& here = phone();
    for (const Belongings& one : here.backups)
        if (!are_too_many(backups) && !is_nothing(one) && !has(backups, one))
            wrong("there is no longer a backup of " + words(one));
    for (const Belongings& one : backups)
        for (int thing : all_things(one))
            if (!here.owner.empty() && _whose[thing] != here.owner)
                wrong("a backup contains things of the account " + _whose[thing] + ": " + words(one));
    here.backups = backups;
}

void SavesModel::find_cloud(const std::string& account, const std::vector<ScriptedPlatform::Copy>& copies,
                            const Alternatives& backups, const std::string& seen) {
    std::vector<ScriptedPlatform::Copy> before = std::exchange(_clouds[account], copies);
    auto is_old = [&](const ScriptedPlatform::Copy& copy) {
        return std::any_of(before.begin(), before.end(),
                           [&](auto& one) { return one.extra == copy.extra && one.bytes == copy.bytes; });
    };
    for (const ScriptedPlatform::Copy& copy : copies) {
        if (is_old(copy))
            continue;
        if (phone().owner != account)
            wrong("saves of another account were uploaded to " + account);
        _look_at_new(copy, before, backups, seen);
    }
}

// A new copy in the cloud must consist of saves that were on this phone. The copy that it replaced
// must have been seen by the player or come from this phone, and none of it may be lost.
void SavesModel::_look_at_new(const ScriptedPlatform::Copy& copy, const std::vector<ScriptedPlatform::Copy>& before,
                              const Alternatives& backups, const std::string& seen) {
    Belongings now = belongings_of(CloudBundle::read(copy.bytes));
    _writers[copy.extra].insert(at);
    if (!has(phone().were, now))
        wrong("saves were uploaded that have never been on this phone: " + words(now));
    Things left = all_things(now);
    for (const Belongings& one : backups)
        left.merge(all_things(one));
    for (const ScriptedPlatform::Copy& old : before) {
        if (old.uuid != copy.uuid)
            continue;
        Belongings then = belongings_of(CloudBundle::read(old.bytes));
        if (!_writers[old.extra].contains(at) && seen != old.extra)
            wrong("a copy in the cloud was replaced before the player had seen it: " + words(then));
        for (int thing : all_things(then))
            if (!left.contains(thing) && !_given_up.contains(thing) && !phone().hides && !are_too_many(backups))
                wrong("a copy in the cloud was replaced, and with it the last thing " + std::to_string(thing));
    }
}
