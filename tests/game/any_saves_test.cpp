#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"
#include "game/core/saves/saved_file.h"
#include "game/core/tap_login.h"
#include "tests/platform.h"

#include <gtest/gtest.h>

#include <array>
#include <atomic>
#include <map>
#include <set>

// A player with two phones and two accounts does anything at all with his heroes, the shared chest and the cloud,
// while the disk, the cloud and the clocks do what they like. Beside the game runs a model that only knows who has
// which thing: each has a number. What goes wrong is told with the fewest steps that lead there.
//
// Other worlds than the few of every run: --gtest_filter='AnySaves.*' --gtest_shuffle --gtest_repeat=1000
namespace {

using Things = std::multiset<int>;
using State = std::map<std::string, Things>;         // by hero; "": the shared chest

struct Step {
    enum What { FIND, GIVE, TAKE, SELL, SAVE, PLAY_ON, LEAVE, CREATE, DELETE, LOOK, UPLOAD, DOWNLOAD, RESTORE, ERASE, START, OTHER_PHONE, LOG_IN,
                AUTOMATIC, JUMP, DAMAGE, HIDE };
    enum Trouble { NONE, KILL, FULL, ONCE };
    What what;
    uint64_t chance;
    Trouble trouble;
    int at;                                          // the disk's step from which on it is so
};

Things things_of(const List& list) {
    Things things;
    for (const Value& thing : list)
        things.insert(thing.dict().whole("uid"_id));
    return things;
}
State state_of(const Dict& profile, const List& heroes) {
    State state;
    for (const Value& page : profile.dict("stash"_id).list("pages"_id))
        state[""].merge(things_of(page.list()));
    state[""];
    for (const Value& hero : heroes)
        state[SaveManager::id_of(hero.dict())] = things_of(hero.dict().dict("inventory"_id).list("backpack"_id));
    return state;
}
State state_of(const CloudBundle& bundle) {
    Dict profile;
    List heroes;
    for (const CloudBundle::File& file : bundle.files)
        if (CloudBundle::is_hero(file.name))
            heroes.add(file.record);
        else
            profile = file.record;
    return state_of(profile, heroes);
}
Things all(const State& state) {
    Things things;
    for (auto [who, some] : state)
        things.merge(some);
    return things;
}
bool nothing(const State& state) { return state.size() == 1 && state.at("").empty(); }
std::string words(const State& state) {
    std::string all;
    for (const auto& [who, things] : state) {
        all += (who.empty() ? "chest" : " " + who.substr(who.size() - 4)) + "(";
        for (int thing : things)
            all += (all.ends_with('(') ? "" : " ") + std::to_string(thing);
        all += ")";
    }
    return all;
}

class World {
public:
    std::vector<std::string> told;
    std::string fault;                               // the first one

    explicit World(const std::string& folder) : _folder(folder) {
        Clock::drive();
        Random::shared() = Random(1);
        TapLogin::platform = &_cloud;
        _cloud.who = Dict{{"openid"_id, "a1"}};
        _start(false);
    }
    ~World() {
        files::set_fault(nullptr);
        TapLogin::reset();
        TapLogin::platform = nullptr;
        SaveManager::reset();
        tree().reset();
        files::remove_folder(_folder);
    }

    void run(const std::vector<Step>& steps) {
        for (const Step& step : steps) {
            _do(step);
            if (!fault.empty())
                return;
        }
    }

private:
    struct Phone {
        std::string owner;                           // of the saves here
        std::map<std::string, std::vector<State>> aside;      // what may be there of accounts that aren't logged in
        State now;                                   // as the player sees them
        std::vector<State> may;                      // what may be there after a kill
        std::vector<State> backups;
        std::vector<State> shown;                    // what may go up
        bool hides = false, hid = false;
        Phone() : now{{"", {}}}, may{now}, shown{now} {}
    };
    std::string _folder;
    ScriptedPlatform _cloud;
    std::map<std::string, Phone> _phones;
    std::string _at = "phone", _hero;                // who is played
    bool _in = false;                                // past the title
    CloudSave::Fetched _seen;
    bool _looked = false;
    State _taken;                                    // from there
    std::string _stamp, _saw;                        // of that, and of what he saw last
    bool _anew = false;                              // what wasn't saved is forgotten
    std::map<std::string, std::vector<ScriptedPlatform::Copy>> _clouds;      // as they were
    std::map<std::string, std::set<std::string>> _writers;                   // of a stamp
    std::map<int, std::string> _whose;
    std::set<std::string> _unsaved;                  // heroes
    Things _gone;                                    // sold, or deleted with their hero
    int _things = 0;
    Random _chance{1};

    static inline std::atomic<int> _touched = 0;
    static inline Step _step{};
    static bool _disk(const char*, const std::string&) {
        int now = _touched++;
        return _step.trouble == Step::ONCE ? now != _step.at : now < _step.at;
    }
    bool _struck() const { return _step.trouble != Step::NONE && _touched > _step.at; }
    bool _dead() const { return _step.trouble == Step::KILL && _struck(); }

    SaveManager& saves() { return SaveManager::get(); }
    CloudSave& cloud() { return *CloudSave::inst; }
    Phone& phone() { return _phones[_at]; }
    std::string account() const { return _cloud.who.text("openid"_id); }

    void _fail(const std::string& what) {
        if (fault.empty())
            fault = what;
    }
    void _tell(const std::string& what) { told.back() += what; }

    void _pass(double seconds, double at_once = 0.5) {
        _may(phone().now);
        for (double t = 0; t < seconds && !_dead(); t += at_once) {
            Clock::pass(at_once);
            saves().flush();                         // the disk's thread knows no driven clock
            if (!_dead())
                tree().frame(at_once);
            saves().flush();
        }
    }
    std::string _said(const std::function<void(CloudSave::Said)>& call) {
        auto answer = std::make_shared<std::string>("…");
        call([answer](const std::string& text) { *answer = text; });
        for (int i = 0; i < 400 && *answer == "…" && !_dead(); i++) {
            _pass(1, 1);
            if (_chance.chance(0.05))
                _cloud.answer_late();
        }
        if (*answer == "…" && !_dead())
            _fail("nobody tells the end of it");
        return *answer;
    }

    // Anything that the disk may hold from now on.
    void _may(const State& state) {
        for (auto* list : {&phone().may, &phone().shown})
            if (std::find(list->begin(), list->end(), state) == list->end())
                list->push_back(state);
    }
    void _is(const State& state) {
        phone().now = state;
        phone().may = {state};
        _may(state);
    }
    // Where a folder hid its files, somebody who was never saved may be found late, or never.
    State _sure(State state) {
        std::erase_if(state, [&](const auto& one) { return phone().hid && _unsaved.contains(one.first); });
        return state;
    }
    State _here() {
        List heroes = saves().list_characters();
        saves().flush();
        return state_of(saves().profile, heroes);
    }
    std::vector<State> _kept() {
        std::vector<State> all;
        for (const SaveBackups::Backup& one : SaveBackups::list())
            all.push_back(state_of(CloudBundle::make(one.folder)));
        return all;
    }

    // The app begins anew with what is on the disk.
    void _start(bool killed) {
        files::set_fault(nullptr);
        if (killed)
            _step.trouble = Step::NONE;
        SaveManager::reset();
        tree().reset();
        TapLogin::reset();
        files::set_user_folder(_folder + "/" + _at);
        _hero.clear();
        _cloud.late.clear();
        _in = _looked = false;
        _anew = true;
        SaveManager::sim_sandbox = phone().hides;
        if (_step.trouble != Step::NONE)
            files::set_fault(_disk);
        tree().root()->add_child(&saves());
        tree().root()->add_child(new CloudSave);
        if (!_dead())
            _whose_are_they();
    }
    void _log_in(const std::string& who) {
        if (!_hero.empty())
            _leave();
        _looked = _in = false;
        _cloud.who = Dict{{"openid"_id, who}};
        _cloud.known = !who.empty();
        TapLogin::reset();
        TapLogin::start(!who.empty());
        if (!who.empty())
            _cloud.compliance_result.emit(500);
        std::string problem = _said([&](CloudSave::Said then) { cloud().on_start([then](const CloudSave::Fetched& found) { then(found.problem); }); });
        _tell(problem);
        _in = problem.empty() && !SaveSwap::stuck();
        if (!_in || _dead())
            return;
        _whose_are_they();
        _compare();
    }

    // --- what the player does

    void _do(const Step& step) {
        _step = step;
        _touched = 0;
        _chance = Random(step.chance);
        told.push_back("");
        if (step.trouble != Step::NONE)
            files::set_fault(_disk);
        _cloud.moods.clear();
        for (int i = _chance.chance(0.6) ? 0 : _chance.whole(1, 4); i > 0; i--)
            _cloud.moods.push_back(_chance.chance(0.6) ? ScriptedPlatform::WELL : ScriptedPlatform::Mood(_chance.whole(0, 7)));
        if (_chance.chance(0.5))
            _cloud.answer_late();
        _act(step.what);
        if (_struck())
            _tell(text::format(" [%s at the disk's step %d]", {std::array{"", "killed", "full", "a fault"}[step.trouble], step.at}));
        bool killed = _dead(), trouble = _struck();
        _saw = _looked ? _seen.archive.text("extra"_id) : "";
        files::set_fault(nullptr);
        _step.trouble = Step::NONE;
        if (killed)
            _start(true);
        if (!_hero.empty() && !saves().playing())
            _hero.clear();
        if (!fault.empty())
            return;
        _look(step.what, trouble);
    }

    void _select() {
        List heroes = saves().list_characters();
        if (heroes.empty())
            return _create();
        Dict hero = heroes[_chance.whole(0, heroes.size() - 1)].dict();
        _hero = SaveManager::id_of(hero);
        _tell("plays " + _hero.substr(_hero.size() - 4) + ", ");
        saves().select(hero);
        saves().flush();
    }
    void _create() {
        if (phone().now.size() > 4)
            return;
        Dict hero = saves().new_character("甲", "berserker");
        _hero = SaveManager::id_of(hero);
        _tell("makes " + _hero.substr(_hero.size() - 4) + ", ");
        phone().now[_hero];
        _unsaved.insert(_hero);
        _may(phone().now);
        saves().select(hero);
        saves().flush();
    }
    void _leave() {
        _tell("leaves, ");
        _may(phone().now);
        if (saves().deselect())
            _is(phone().now), _unsaved.erase(_hero);
        if (!_dead())
            _compare();
        _hero.clear();
    }
    void _look_up() {
        _tell("looks into the cloud");
        _looked = true;
        _said([&](CloudSave::Said then) { cloud().fetch([this, then](const CloudSave::Fetched& found) { _seen = found; then(found.problem); }); });
        _tell(": " + (_seen.problem.empty() ? words(state_of(_seen.bundle)) : _seen.problem) + ", ");
    }

    void _act(Step::What what) {
        // The way to where one does such things.
        bool plays = what <= Step::SAVE, chooses = (what >= Step::LEAVE && what <= Step::ERASE) || what == Step::DAMAGE;
        if ((plays || chooses) && SaveSwap::stuck())
            _start(false);                           // as he was told
        if ((plays || chooses) && !_in)
            _log_in(account());
        if ((plays || chooses) && (!_in || SaveSwap::stuck()))
            return;
        if (plays && _hero.empty())
            _select();
        if (chooses && !_hero.empty())
            _leave();
        if (_dead() || (plays && _hero.empty()))
            return;
        Phone& p = phone();
        State now = p.now;
        auto backpack = [&] { return saves().current.open_dict("inventory"_id).open_list("backpack"_id); };
        auto page = [&] {
            List pages = saves().profile.open_dict("stash"_id).open_list("pages"_id);
            if (pages.empty())
                pages.add(List());
            return pages[0].list();
        };
        auto record = [](int thing) { return Dict{{"uid"_id, thing}, {"base_id"_id, "axe_1"}}; };
        switch (what) {
        case Step::FIND: {
            int thing = ++_things;
            _whose[thing] = p.owner;
            _tell("finds " + std::to_string(thing));
            backpack().add(record(thing));
            p.now[_hero].insert(thing);
            return _pass(0.5);
        }
        case Step::GIVE:
        case Step::TAKE:
        case Step::SELL: {
            bool takes = what == Step::TAKE, sells = what == Step::SELL;
            Things &from = p.now[takes ? "" : _hero], &to = sells ? _gone : p.now[takes ? _hero : ""];
            if (from.empty())
                return;
            int thing = *std::next(from.begin(), _chance.whole(0, int(from.size()) - 1));
            _tell((takes ? "takes from the chest " : sells ? "sells " : "puts into the chest ") + std::to_string(thing));
            List bag = backpack(), chest = page(), old = takes ? chest : bag;
            for (int i = old.size() - 1; i >= 0; i--)
                if (old[i].dict().whole("uid"_id) == thing && from.contains(thing)) {
                    old.remove_at(i);
                    from.erase(from.find(thing));
                    to.insert(thing);
                    if (!sells)
                        (takes ? bag : chest).add(record(thing));
                    break;
                }
            return _pass(0.5);
        }
        case Step::SAVE: {
            _tell("saves");
            _may(now);
            saves().save_current();
            if (saves().flush())
                _is(now), _unsaved.erase(_hero);
            return;
        }
        case Step::PLAY_ON:
            _tell("time passes");
            _may(now);
            if (!_hero.empty())
                saves().mark_dirty();
            return _pass(_chance.chance(0.3) ? 130 : 31, 2);
        case Step::LEAVE:
            return;
        case Step::CREATE:
            return _create();
        case Step::DELETE: {
            List heroes = saves().list_characters();
            if (heroes.empty())
                return;
            std::string id = SaveManager::id_of(heroes[_chance.whole(0, heroes.size() - 1)].dict());
            _tell("deletes " + id.substr(id.size() - 4));
            _gone.insert(p.now[id].begin(), p.now[id].end());
            p.now.erase(id);
            _may(p.now);
            saves().delete_character(id);
            return;
        }
        case Step::LOOK:
            return _look_up();
        case Step::UPLOAD: {
            if (!_looked || !_seen.problem.empty())
                _look_up();
            if (!_seen.problem.empty() || now.size() == 1 || _dead())
                return;
            _tell("uploads over " + words(state_of(_seen.bundle)));
            _pass(61, 2);
            std::string said = _said([&](CloudSave::Said then) { cloud().upload_now(_seen, std::move(then)); });
            _tell(" " + said);
            if (said == CloudSave::SAY_UPLOADED && state_of(CloudBundle::read(_cloud.cloud().front().bytes)) != now)
                _fail("uploaded, and there lies " + words(state_of(CloudBundle::read(_cloud.cloud().front().bytes))));
            return;
        }
        case Step::DOWNLOAD:
        case Step::RESTORE: {
            if (what == Step::DOWNLOAD && (!_looked || _seen.bundle.empty()))
                _look_up();
            std::vector<SaveBackups::Backup> backups = what == Step::RESTORE ? SaveBackups::list() : std::vector<SaveBackups::Backup>();
            if ((what == Step::RESTORE ? backups.empty() : _seen.bundle.empty()) || _dead())
                return;
            std::string folder = backups.empty() ? "" : _chance.pick(backups).folder;
            State there = state_of(backups.empty() ? _seen.bundle : CloudBundle::make(folder));
            _tell((backups.empty() ? "downloads " : "restores ") + words(there));
            p.now = there;
            _may(there);
            if (backups.empty())
                _taken = there, _stamp = _seen.archive.text("extra"_id);
            std::string said = backups.empty() ? cloud().apply_cloud(_seen) : CloudSave::restore_backup(folder) >= 0 ? "已" : "refused";
            _tell(" " + said);
            if (said.starts_with("已")) {
                _is(there);
                if (!nothing(now))
                    p.backups.push_back(now);
            } else {
                p.now = now;
            }
            return;
        }
        case Step::ERASE: {
            if (!_looked || !_seen.problem.empty())
                _look_up();
            if (!_seen.problem.empty() || _seen.archive.empty() || _dead())
                return;
            _tell("deletes what lies in the cloud");
            std::string said = _said([&](CloudSave::Said then) { cloud().delete_cloud(_seen, std::move(then)); });
            _tell(" " + said);
            if (said.starts_with("云存档已删除") && !_seen.bundle.empty())
                p.backups.push_back(state_of(_seen.bundle));
            return;
        }
        case Step::START:
            _tell("starts the app anew");
            _may(now);
            _start(false);
            return _log_in(account());
        case Step::OTHER_PHONE:
            _may(now);
            _at = _at == "phone" ? "other" : "phone";
            _tell("takes the " + _at + ", ");
            _start(false);
            return _log_in(account());
        case Step::LOG_IN: {
            std::string who = _chance.pick(std::vector<std::string>{"a1", "b2", "b2", ""});
            _tell("logs in as " + (who.empty() ? "nobody " : who + " "));
            return _log_in(who);
        }
        case Step::AUTOMATIC:
            cloud().set_auto(!cloud().auto_on());
            return _tell(cloud().auto_on() ? "lets uploads happen" : "stops uploads");
        case Step::JUMP: {
            double run = double(Clock::us()) / 1e6;
            _tell("the clock jumps");
            Clock::drive(1.7e9 + _chance.range(0, 1e7) - run);
            Clock::pass(run);
            return;
        }
        case Step::DAMAGE: {
            std::string who = std::next(now.begin(), _chance.whole(0, int(now.size()) - 1))->first, file = who.empty() ? "profile.json" : "char_" + who + ".json";
            Dict older = SavedFile::record_of(file, files::read_or(file + ".bak"));
            auto waits = [](const auto& one) { return files::exists("char_" + one.first + ".json.tmp"); };
            if (older.empty() || files::exists("profile.json.tmp") || std::any_of(now.begin(), now.end(), waits) || p.hides)
                return;
            _tell("the file of " + (who.empty() ? "the chest" : who.substr(who.size() - 4)) + " is damaged");
            files::set_fault(nullptr);
            files::write(file, files::read_or(file).substr(0, 100));
            p.now[who] = (who.empty() ? state_of(older, {}) : state_of({}, {older}))[who];
            _is(p.now);
            _start(false);
            return _log_in(account());
        }
        case Step::HIDE:
            for (const auto& [who, things] : now)    // then only those are found whom the profile knows
                if (!who.empty() && !saves().profile.list("char_ids"_id).has(who))
                    return;
            _may(now);
            p.hides = !p.hides, p.hid = true;
            _tell(p.hides ? "the folder hides its files, " : "the folder shows its files, ");
            _start(false);
            return _log_in(account());
        }
    }

    // --- what must be so

    State _compare() {
        Phone& p = phone();
        State here = _here();
        if (_taken == here)                          // the copy up there is this phone's from now on
            _writers[_stamp].insert(_at);
        _taken.clear();
        if (std::none_of(p.may.begin(), p.may.end(), [&](const State& one) { return _sure(one) == _sure(here); })) {
            std::string all;
            for (const State& one : p.may)
                all += (all.empty() ? "" : ", or ") + words(one);
            _fail("here is " + words(here) + " instead of " + all);
        }
        _is(here);
        return here;
    }

    // True when they have changed.
    bool _whose_are_they() {
        Phone& p = phone();
        std::string owner = CloudNotes().owner();
        auto key = [](const std::string& who) { return who.empty() ? "" : CloudNotes::key_of(who); };
        if (SaveSwap::stuck() || owner == key(p.owner))
            return false;
        std::string now = owner == key("a1") ? "a1" : owner == key("b2") ? "b2" : "";
        if (now.empty())
            return _fail("nobody's saves any more"), true;
        if (!p.owner.empty()) {
            p.aside[p.owner] = p.may;
            p.may = p.aside.contains(now) ? p.aside[now] : std::vector<State>{{{"", {}}}};
            p.shown = p.may;
            p.now = p.may.front();
        } else {
            for (auto& [thing, whose] : _whose)
                if (whose.empty())
                    whose = now;
        }
        p.owner = now;
        p.backups = _kept();
        return true;
    }

    void _look(Step::What what, bool trouble) {
        Phone& p = phone();
        trouble = _whose_are_they() || trouble;
        if (_hero.empty() && !SaveSwap::stuck()) {
            State now = p.now, here = _compare();
            if (!fault.empty())
                return;
            if (!trouble && !std::exchange(_anew, false) && _sure(now) != _sure(here))
                return _fail("here is " + words(here) + ", and nothing went wrong with " + words(now));
            if (State packed = state_of(CloudBundle::make()); packed != here)
                return _fail("the player sees " + words(here) + ", and packed would be " + words(packed));
        }
        std::vector<State> kept = _kept();
        for (const char* who : {"a1", "b2"}) {
            std::vector<ScriptedPlatform::Copy> old = std::exchange(_clouds[who], _cloud.clouds[who]);
            for (const ScriptedPlatform::Copy& copy : _clouds[who])
                if (std::none_of(old.begin(), old.end(), [&](auto& one) { return one.extra == copy.extra && one.bytes == copy.bytes; }))
                    _look_up_there(who, copy, old, what == Step::UPLOAD, kept);
        }
        if (SaveSwap::stuck() || p.hides)
            return;
        for (const State& one : p.backups)
            if (kept.size() < SaveBackups::KEEP && !nothing(one) && std::find(kept.begin(), kept.end(), one) == kept.end())
                return _fail("no backup any more of " + words(one));
        for (const State& one : kept)
            for (int thing : all(one))
                if (!p.owner.empty() && _whose[thing] != p.owner)
                    return _fail("a backup shows what belongs to " + _whose[thing] + ": " + words(one));
        p.backups = kept;
    }

    // A copy has come into the cloud, perhaps over one of those that lay there.
    void _look_up_there(const std::string& who, const ScriptedPlatform::Copy& copy, const std::vector<ScriptedPlatform::Copy>& old, bool asked,
                        const std::vector<State>& kept) {
        Phone& p = phone();
        State now = state_of(CloudBundle::read(copy.bytes));
        _writers[copy.extra].insert(_at);
        if (p.owner != who)
            return _fail("somebody else's saves went up to " + who + ": " + words(now));
        if (std::find(p.shown.begin(), p.shown.end(), now) == p.shown.end())
            return _fail("what went up was never here: " + words(now));
        Things left = all(now);
        for (const State& one : kept)
            left.merge(all(one));
        for (const ScriptedPlatform::Copy& one : old) {
            if (one.uuid != copy.uuid)
                continue;
            State then = state_of(CloudBundle::read(one.bytes));
            if (!_writers[one.extra].contains(_at) && _saw != one.extra)
                return _fail("nobody saw what was replaced up there: " + words(then));
            for (int thing : all(then))
                if (!asked && !p.hides && kept.size() < SaveBackups::KEEP && !left.contains(thing) && !_gone.contains(thing))
                    return _fail("went up by itself over the only " + std::to_string(thing));
        }
    }
};

std::vector<Step> make(uint64_t seed, int length) {
    using enum Step::What;
    const std::vector<Step::What> OFTEN = {FIND, FIND, FIND, GIVE, GIVE, TAKE, TAKE, SELL, SAVE, SAVE, PLAY_ON, LEAVE, LEAVE, CREATE, CREATE, DELETE,
                                           LOOK, UPLOAD, UPLOAD, UPLOAD, DOWNLOAD, DOWNLOAD, RESTORE, RESTORE, ERASE, START, OTHER_PHONE, OTHER_PHONE,
                                           LOG_IN, LOG_IN, AUTOMATIC, JUMP, DAMAGE, HIDE};
    Random chance(seed);
    std::vector<Step> steps{{Step::LOG_IN, 2, Step::NONE, 0}};
    for (int i = 0; i < length; i++) {
        bool trouble = chance.chance(0.2);
        steps.push_back({chance.pick(OFTEN), uint64_t(chance.whole(0, 1 << 30)),
                         trouble ? Step::Trouble(chance.whole(1, 3)) : Step::NONE, int(std::pow(chance.range(1, 7), 2)) - 1});
    }
    return steps;
}

std::string faults(const std::vector<Step>& steps, const std::string& folder, std::string* story = nullptr) {
    World world(folder);
    world.run(steps);
    if (story)
        for (const std::string& line : world.told)
            *story += line.empty() ? "" : "  " + line + "\n";
    return world.fault;
}

// The fewest steps that still go wrong.
std::vector<Step> shortest(std::vector<Step> steps, const std::string& folder) {
    for (size_t size = steps.size() / 2; size > 0; size /= 2)
        for (bool again = true; again;) {
            again = false;
            for (size_t at = 0; at < steps.size();) {
                std::vector<Step> fewer = steps;
                fewer.erase(fewer.begin() + long(at), fewer.begin() + long(std::min(at + size, steps.size())));
                if (!faults(fewer, folder).empty())
                    steps = fewer, again = size == 1;
                else
                    at += size;
            }
        }
    for (Step& step : steps)
        if (Step::Trouble old = std::exchange(step.trouble, Step::NONE); old != Step::NONE && faults(steps, folder).empty())
            step.trouble = old;
    return steps;
}

}  // namespace

TEST(AnySaves, NothingIsLostOrThereTwiceOrAnothers) {
    constexpr int WORLDS = 12, STEPS = 100;
    std::string before = files::user_folder(), folder = before + "/any";
    int first = testing::UnitTest::GetInstance()->random_seed() * WORLDS;      // 0 unless they are shuffled
    for (int seed = first; seed < first + WORLDS && !HasFailure(); seed++) {
        std::vector<Step> steps = make(uint64_t(seed), STEPS);
        if (faults(steps, folder).empty())
            continue;
        std::string story, what = faults(shortest(steps, folder), folder, &story);
        ADD_FAILURE() << "seed " << seed << ": " << what << "\n" << story;
    }
    files::set_user_folder(before);
}
