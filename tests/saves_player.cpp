#include "tests/saves_player.h"

#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_swap.h"
#include "game/core/saves/saved_file.h"
#include "game/core/tap_login.h"
#include "tests/disk_faults.h"

#include <algorithm>
#include <array>
#include <cmath>

// clang-format off
const std::vector<SavesPlayer::Deed> SavesPlayer::DEEDS = {
    {3, PLAYING,  &SavesPlayer::_find},
    {2, PLAYING,  &SavesPlayer::_put_into_chest},
    {2, PLAYING,  &SavesPlayer::_take_from_chest},
    {1, PLAYING,  &SavesPlayer::_sell},
    {2, PLAYING,  &SavesPlayer::_save},
    {1, ANYWHERE, &SavesPlayer::_play_on},
    {2, CHOOSING, &SavesPlayer::_leave},
    {2, CHOOSING, &SavesPlayer::_create},
    {1, CHOOSING, &SavesPlayer::_delete},
    {1, CHOOSING, &SavesPlayer::_look_into_cloud},
    {3, CHOOSING, &SavesPlayer::_upload},
    {2, CHOOSING, &SavesPlayer::_download},
    {2, CHOOSING, &SavesPlayer::_restore},
    {1, CHOOSING, &SavesPlayer::_erase_cloud},
    {1, ANYWHERE, &SavesPlayer::_start_anew},
    {2, ANYWHERE, &SavesPlayer::_take_other_phone},
    {2, ANYWHERE, &SavesPlayer::_log_in},
    {1, ANYWHERE, &SavesPlayer::_switch_automatic},
    {1, ANYWHERE, &SavesPlayer::_clock_jumps},
    {1, CHOOSING, &SavesPlayer::_file_breaks},
    {1, ANYWHERE, &SavesPlayer::_folder_hides},
};
// clang-format on

namespace {

std::string short_id(const std::string& id) { return id.substr(id.size() - 4); }
std::string file_of(const std::string& hero) { return hero.empty() ? "profile.json" : "char_" + hero + ".json"; }

}  // namespace

std::vector<SavesPlayer::Step> SavesPlayer::any_steps(uint64_t seed, int count) {
    std::vector<int> deeds;
    for (size_t i = 0; i < DEEDS.size(); i++)
        deeds.insert(deeds.end(), size_t(DEEDS[i].often), int(i));
    Random chance(seed);
    std::vector<Step> steps;
    for (int i = 0; i < count; i++) {
        Step step{chance.pick(deeds), uint64_t(chance.whole(0, 1 << 30)), Step::NONE, 0};
        if (chance.chance(0.2)) {
            step.trouble = Step::Trouble(chance.whole(Step::KILL, Step::ONCE));
            step.at = int(std::pow(chance.range(1, 7), 2)) - 1;  // mostly early
        }
        steps.push_back(step);
    }
    return steps;
}

SavesPlayer::SavesPlayer(const std::string& folder) : _folder(folder) {
    Clock::simulate();
    Random::shared() = Random(1);
    TapLogin::platform = &_platform;
    _start_app();
    _log_in_as("a1");
}

SavesPlayer::~SavesPlayer() {
    DiskFaults::none();
    TapLogin::reset();
    TapLogin::platform = nullptr;
    SaveManager::reset();
    tree().reset();
    files::remove_folder(_folder);
}

void SavesPlayer::play(const std::vector<Step>& steps) {
    for (size_t i = 0; i < steps.size() && fault().empty(); i++)
        _do(steps[i]);
}

void SavesPlayer::_do(const Step& step) {
    _step = step;
    _chance = Random(step.chance);
    _platform.moods.clear();
    for (int i = _chance.chance(0.6) ? 0 : _chance.whole(1, 4); i > 0; i--)
        _platform.moods.push_back(_chance.chance(0.6) ? ScriptedPlatform::WELL
                                                      : ScriptedPlatform::Mood(_chance.whole(0, 7)));
    if (_chance.chance(0.5))
        _platform.answer_late();
    if (step.trouble != Step::NONE)
        DiskFaults::from(step.at, step.trouble != Step::ONCE);

    story += "  ";
    const Deed& deed = DEEDS[size_t(step.deed)];
    if (_go_to(deed.place))
        (this->*deed.does)();
    bool struck = _is_struck(), killed = _is_dead();
    if (struck)
        story += text::format(" [%s at disk operation %d]",
                              {std::array{"", "killed", "full", "a fault"}[step.trouble], step.at});
    story += "\n";
    DiskFaults::none();
    _step.trouble = Step::NONE;
    if (killed)
        _start_app();
    if (!_saves().playing())
        _hero.clear();
    if (fault().empty())
        _look_round(struck);
}

// --- how he gets to the place where an action is possible; the app may be killed meanwhile

bool SavesPlayer::_go_to(Place place) {
    if (place == ANYWHERE)
        return true;
    if (SaveSwap::stuck())
        _start_app();  // the game told him to restart
    if (!_chooses)
        _log_in_as(_platform.who.text("openid"_id));
    if (!_chooses || SaveSwap::stuck())
        return false;
    if (place == PLAYING && _hero.empty())
        _enter_game();
    if (place == CHOOSING && !_hero.empty())
        _leave_game();
    return !_is_dead() && _hero.empty() == (place == CHOOSING);
}

void SavesPlayer::_enter_game() {
    List heroes = _saves().list_characters();
    if (heroes.empty())
        return _create();
    Dict hero = heroes[_chance.whole(0, heroes.size() - 1)].dict();
    _hero = SaveManager::id_of(hero);
    story += "plays " + short_id(_hero) + ", ";
    _saves().select(hero);
    _saves().flush();
}

void SavesPlayer::_leave_game() {
    story += "leaves, ";
    _model.may_be_saved(_now());
    if (_saves().deselect())
        _model.save(_hero);
    if (!_is_dead())
        _model.find_here(_look_here(), true);
    _hero.clear();
}

// Restarts the app with the files on the disk.
void SavesPlayer::_start_app() {
    SaveManager::reset();
    tree().reset();
    TapLogin::reset();
    files::set_user_folder(_folder + "/" + _model.at);
    _hero.clear();
    _platform.late.clear();
    _chooses = false;
    _seen.reset();
    _began_anew = true;
    SaveManager::sim_sandbox = _model.phone().hides;
    tree().root()->add_child(&_saves());
    tree().root()->add_child(new CloudSave);
    if (!_is_dead())
        _look_whose();
}

// Logs in with that account; "" logs out.
void SavesPlayer::_log_in_as(std::string account) {
    if (!_hero.empty())
        _leave_game();
    _seen.reset();
    _platform.who = Dict{{"openid"_id, account}};
    _platform.known = !account.empty();
    TapLogin::reset();
    TapLogin::start(_platform.known);
    if (_platform.known)
        _platform.compliance_result.emit(500);
    std::string problem = _ask([&](CloudSave::MessageCallback then) {
        _cloud().on_start([then](const CloudSave::Fetched& found) { then(found.problem); });
    });
    story += problem;
    _chooses = problem.empty() && !SaveSwap::stuck();
    if (_chooses && !_is_dead()) {
        _look_whose();
        _model.find_here(_look_here(), true);
    }
}

void SavesPlayer::_pass(double seconds, double at_once) {
    _model.may_be_saved(_now());
    for (double t = 0; t < seconds && !_is_dead(); t += at_once) {
        Clock::advance(at_once);
        _saves().flush();  // the disk thread doesn't follow the simulated clock
        if (!_is_dead())
            tree().frame(at_once);
        _saves().flush();
    }
}

// Sends a request to the cloud and returns the final answer.
std::string SavesPlayer::_ask(const std::function<void(CloudSave::MessageCallback)>& question) {
    auto answer = std::make_shared<std::optional<std::string>>();
    question([answer](const std::string& text) { *answer = text; });
    for (int i = 0; i < 400 && !*answer && !_is_dead(); i++) {
        _pass(1, 1);
        if (_chance.chance(0.05))
            _platform.answer_late();
    }
    if (!*answer && !_is_dead())
        _model.wrong("a request to the cloud was never answered");
    return answer->value_or("…");
}

bool SavesPlayer::_is_struck() const { return _step.trouble != Step::NONE && DiskFaults::reached(); }

// --- actions in the game

List SavesPlayer::_list_of(const std::string& owner) {
    if (!owner.empty())
        return _saves().current.open_dict("inventory"_id).open_list("backpack"_id);
    List pages = _saves().profile.open_dict("stash"_id).open_list("pages"_id);
    if (pages.empty())
        pages.add(List());
    return pages[0].list();
}

void SavesPlayer::_find() {
    int thing = _model.find_thing(_hero);
    story += "finds " + std::to_string(thing);
    _list_of(_hero).add(Dict{{"uid"_id, std::to_string(thing)}, {"base_id"_id, "axe_1"}});
    _pass(0.5);
}

void SavesPlayer::_hand_over(const std::string& from, const std::string& to, const char* how) {
    Things& things = _now()[from];
    if (things.empty())
        return;
    int thing = *std::next(things.begin(), _chance.whole(0, int(things.size()) - 1));
    story += how + std::to_string(thing);
    List list = _list_of(from);
    int at = 0;
    while (at < list.size() && list[at].dict().text("uid"_id) != std::to_string(thing))
        at++;
    if (at == list.size())
        return _model.wrong("thing " + std::to_string(thing) + " has disappeared");
    Value record = list[at];
    list.remove_at(at);
    things.erase(things.find(thing));
    if (to == SOLD) {
        _model.give_up({thing});
    } else {
        _list_of(to).add(record);
        _now()[to].insert(thing);
    }
    _pass(0.5);
}

void SavesPlayer::_save() {
    story += "saves";
    _model.may_be_saved(_now());
    _saves().save_current();
    if (_saves().flush())
        _model.save(_hero);
}

void SavesPlayer::_play_on() {
    story += "time passes";
    if (!_hero.empty())
        _saves().mark_dirty();
    _pass(_chance.chance(0.3) ? 130 : 31, 2);  // long enough for an upload, or only for a save
}

// --- actions in the list of heroes

void SavesPlayer::_create() {
    if (_now().size() > 4)
        return;
    Dict hero = _saves().new_character("甲", "berserker");
    _hero = SaveManager::id_of(hero);
    story += "makes " + short_id(_hero) + ", ";
    _model.create(_hero);
    _saves().select(hero);
    _saves().flush();
}

void SavesPlayer::_delete() {
    List heroes = _saves().list_characters();
    if (heroes.empty())
        return;
    std::string id = SaveManager::id_of(heroes[_chance.whole(0, heroes.size() - 1)].dict());
    story += "deletes " + short_id(id);
    _model.give_up(_now()[id]);
    _now().erase(id);
    _model.may_be_saved(_now());
    _saves().delete_character(id);
}

void SavesPlayer::_look_into_cloud() {
    story += "looks into the cloud: ";
    _seen.emplace();
    _ask([&](CloudSave::MessageCallback then) {
        _cloud().fetch([this, then](const CloudSave::Fetched& found) {
            _seen = found;
            then(found.problem);
        });
    });
    story += _seen->problem.empty() ? words(belongings_of(_seen->bundle)) + ", " : _seen->problem;
}

void SavesPlayer::_upload() {
    if (!_seen || !_seen->problem.empty())
        _look_into_cloud();
    if (!_seen->problem.empty() || _now().size() == 1 || _is_dead())
        return;
    Belongings here = _now();
    story += "uploads over " + words(belongings_of(_seen->bundle));
    _pass(61, 2);  // an earlier upload would be refused
    std::string said = _ask([&](CloudSave::MessageCallback then) { _cloud().upload_now(*_seen, std::move(then)); });
    story += " " + said;
    if (said != CloudSave::SAY_UPLOADED)
        return;
    if (Belongings there = belongings_of(CloudBundle::read(_newest().bytes)); there != here)
        _model.wrong("the upload succeeded, but the cloud contains " + words(there));
    if (!_seen->bundle.empty())
        _model.phone().backups.push_back(belongings_of(_seen->bundle));
    _expect_uploads();
}

ScriptedPlatform::Copy SavesPlayer::_newest() {
    const std::vector<ScriptedPlatform::Copy>& copies = _platform.cloud();  // two copies, if a list came late
    auto newest =
        std::max_element(copies.begin(), copies.end(), [](auto& a, auto& b) { return a.modified < b.modified; });
    return newest == copies.end() ? ScriptedPlatform::Copy() : *newest;
}

// Checks that later changes are uploaded automatically, because the cloud now contains the saves of this phone.
void SavesPlayer::_expect_uploads() {
    if (!_cloud().auto_on() || _step.trouble != Step::NONE || !_platform.moods.empty() || !_platform.late.empty() ||
        _now().size() == 1)
        return;
    std::string before = _newest().extra;
    CloudSave::touch();
    _pass(130, 2);
    if (_newest().extra == before)
        _model.wrong("changes are no longer uploaded automatically");
}

// Calls `replace`, which replaces the saves on this phone and keeps the old ones as a backup.
void SavesPlayer::_replace_saves(const Belongings& there, const std::function<std::string()>& replace) {
    Belongings before = _now();
    _now() = there;
    _model.may_be_saved(there);
    std::string said = replace();
    story += " " + said;
    if (!said.starts_with("已")) {
        _now() = before;
        return;
    }
    _model.is_saved(there);
    _model.phone().backups.push_back(before);
}

void SavesPlayer::_download() {
    if (!_seen || _seen->bundle.empty())
        _look_into_cloud();
    if (_seen->bundle.empty() || _is_dead())
        return;
    Belongings there = belongings_of(_seen->bundle);
    story += "downloads " + words(there);
    _model.take_copy(there, _seen->archive.text("extra"_id));
    std::string said;
    _replace_saves(there, [&] { return said = _cloud().apply_cloud(*_seen); });
    ScriptedPlatform::Copy copy = _newest();
    if (said.starts_with("已") && copy.extra == _seen->archive.text("extra"_id) &&
        belongings_of(CloudBundle::read(copy.bytes)) == there)
        _expect_uploads();
}

void SavesPlayer::_restore() {
    std::vector<SaveBackups::Backup> backups = SaveBackups::list();
    if (backups.empty())
        return;
    std::string folder = _chance.pick(backups).folder;
    Belongings there = belongings_of(CloudBundle::make(folder));
    story += "restores " + words(there);
    _replace_saves(there, [&] { return CloudSave::restore_backup(folder) >= 0 ? "已" : "refused"; });
}

void SavesPlayer::_erase_cloud() {
    if (!_seen || !_seen->problem.empty())
        _look_into_cloud();
    if (!_seen->problem.empty() || _seen->archive.empty() || _is_dead())
        return;
    story += "deletes the copy in the cloud";
    std::string said = _ask([&](CloudSave::MessageCallback then) { _cloud().delete_cloud(*_seen, std::move(then)); });
    story += " " + said;
    if (said.starts_with("云存档已删除") && !_seen->bundle.empty())
        _model.phone().backups.push_back(belongings_of(_seen->bundle));
}

// Damages or removes the newest file of a hero or of the chest. The game must continue with its backup.
void SavesPlayer::_file_breaks() {
    Belongings now = _now();
    std::string who = std::next(now.begin(), _chance.whole(0, int(now.size()) - 1))->first, file = file_of(who);
    Dict older = SavedFile::record_of(file, files::read_or(file + ".bak"));
    bool all_saved = std::none_of(now.begin(), now.end(),
                                  [](const auto& one) { return files::exists(file_of(one.first) + ".tmp"); });
    if (older.empty() || !all_saved || _model.phone().hides)
        return;
    DiskFaults::none();
    bool gone = _chance.chance(0.3);
    story += "the file of " + (who.empty() ? "the chest" : short_id(who)) + (gone ? " is gone" : " is damaged");
    gone ? files::remove(file) : files::write(file, files::read_or(file).substr(0, 100));
    if (_chance.chance(0.3)) {  // additionally, the backup can only be read by rescuing its text
        std::string backup = files::read_or(file + ".bak");
        files::write(file + ".bak", backup.replace(10, 1, 1, char(backup[10] ^ 1)));
    }
    Things& left = now[who] = (who.empty() ? belongings_of(older, {}) : belongings_of({}, {older}))[who];
    // Things that he moved between the hero and the chest since that save have moved. Things in a
    // chest that is lost are lost.
    if (Dict before = SavedFile::record_of("profile.json", files::read_or("profile.json.bak"));
        !who.empty() && before.dict("save_n"_id).whole(who) < _saves().profile.dict("save_n"_id).whole(who))
        left.merge(belongings_of(before, {})[""]);
    for (const auto& [other, things] : now)
        for (int thing : other == who ? Things() : things)
            left.erase(thing);
    _model.is_saved(now);
    _start_app();
    _log_in_as(_platform.who.text("openid"_id));
}

// --- actions outside the game

void SavesPlayer::_start_anew() {
    story += "restarts the app, ";
    _model.may_be_saved(_now());
    _start_app();
    _log_in_as(_platform.who.text("openid"_id));
}

void SavesPlayer::_take_other_phone() {
    _model.may_be_saved(_now());
    _model.at = _model.at == "phone" ? "other" : "phone";
    story += "takes the " + _model.at + ", ";
    _start_app();
    _log_in_as(_platform.who.text("openid"_id));
}

void SavesPlayer::_log_in() {
    std::string who = _chance.pick(std::vector<std::string>{"a1", "b2", "b2", ""});
    story += "logs in as " + (who.empty() ? "nobody, " : who + ", ");
    _log_in_as(who);
}

void SavesPlayer::_switch_automatic() {
    _cloud().set_auto(!_cloud().auto_on());
    story += _cloud().auto_on() ? "switches automatic uploads on" : "switches automatic uploads off";
}

void SavesPlayer::_clock_jumps() {
    double run = double(Clock::us()) / 1e6;
    story += "the clock jumps";
    Clock::simulate(1.7e9 + _chance.range(0, 1e7) - run);
    Clock::advance(run);
}

void SavesPlayer::_folder_hides() {
    SavesModel::Phone& phone = _model.phone();
    List known = SavedFile::read("profile.json").record.list("char_ids"_id);
    for (const auto& [who, things] : phone.now)  // from now on only heroes that the profile lists are found
        if (!who.empty() && !known.has(who))
            return;
    phone.hides = !phone.hides;
    phone.ever_hid = true;
    story += phone.hides ? "the folder hides its files, " : "the folder shows its files, ";
    _start_anew();
}

// --- checks

Belongings SavesPlayer::_look_here() {
    List heroes = _saves().list_characters();
    _saves().flush();
    return belongings_of(_saves().profile, heroes);
}

Alternatives SavesPlayer::_look_at_backups() {
    Alternatives all;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        all.push_back(belongings_of(CloudBundle::make(one.folder)));
    return all;
}

// Returns true if the saves on this phone now belong to another account.
bool SavesPlayer::_look_whose() {
    std::string owner = CloudNotes().owner();
    for (const char* account : {"a1", "b2"})
        if (owner == CloudNotes::key_of(account))
            owner = account;
    return !SaveSwap::stuck() && _model.find_owner(owner, _look_at_backups());
}

void SavesPlayer::_look_round(bool trouble) {
    bool others = _look_whose();
    if (_hero.empty() && !SaveSwap::stuck()) {
        Belongings here = _look_here();
        _model.find_here(here, std::exchange(_began_anew, false) || others || trouble);
        if (Belongings packed = belongings_of(CloudBundle::make()); packed != here)
            _model.wrong("the player sees " + words(here) + ", but an upload would contain " + words(packed));
    }
    Alternatives backups = _look_at_backups();
    for (const char* account : {"a1", "b2"})
        _model.find_cloud(account, _platform.clouds[account], backups, _seen ? _seen->archive.text("extra"_id) : "");
    if (!SaveSwap::stuck() && !_model.phone().hides)
        _model.find_backups(backups);
}
