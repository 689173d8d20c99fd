#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/json.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_manager.h"
#include "game/core/saves/save_rescue.h"
#include "game/core/saves/save_writer.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"
#include "tests/disk_faults.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <set>

namespace {

void flip(const std::string& path, size_t at) {
    std::string bytes = files::read_or(path);
    bytes.at(at) = char(bytes[at] ^ 0x20);
    files::write(path, bytes);
}

}  // namespace

class Saves : public testing::Test {
protected:
    std::string before = files::user_folder();

    void SetUp() override {
        files::set_user_folder(before + "/saves");
        restart();
    }
    void TearDown() override {
        DiskFaults::none();
        SaveManager::reset();
        files::remove_folder(files::user_folder());
        files::set_user_folder(before);
    }
    // Restarts the app with the files on the disk.
    void restart() {
        SaveManager::reset();
        saves().reload();
    }
    std::string make_hero(const std::string& name) { return SaveManager::id_of(saves().new_character(name)); }
    static std::string file_of(const std::string& id) { return "char_" + id + ".json"; }
    // Saves the hero with that much gold, and the rest of a hundred in the shared chest.
    bool save_gold(int gold) {
        saves().current["gold"] = gold;
        saves().profile["shared"] = 100 - gold;
        saves().save_current();
        return saves().flush();
    }
};

TEST_F(Saves, EncryptedTextIsReadOnlyIfUndamaged) {
    for (size_t size : {0u, 1u, 15u, 16u, 17u, 1000u}) {
        std::string text(size, 'x');
        ASSERT_TRUE(SaveCrypt::write_text("box", text));
        EXPECT_EQ(files::size("box"), int64_t(44 + (size + 15) / 16 * 16));
        EXPECT_EQ(SaveCrypt::read_text("box"), text);
        EXPECT_TRUE(SaveCrypt::is_encrypted("box"));
    }
    std::string text = json::write(Dict{{"name", "永夜"}}), box = SaveCrypt::pack(text);
    for (size_t i = 4; i < 44 + text.size(); i++) {
        std::string bad = box;
        bad[i] = char(bad[i] ^ 1);
        EXPECT_EQ(SaveCrypt::unpack(bad), "") << i;
    }
    for (size_t i = 4; i < box.size(); i++)
        EXPECT_EQ(SaveCrypt::unpack(box.substr(0, i)), "") << i;
    for (uint8_t high : {0x7f, 0xff}) {  // lengths that would overflow when rounded up
        std::string bad = box;
        for (size_t i = 20; i < 28; i++)
            bad[i] = char(high);
        EXPECT_EQ(SaveCrypt::unpack(bad), "");
    }
    files::write("box", "{}");
    EXPECT_EQ(SaveCrypt::read_text("box"), "{}");
    EXPECT_FALSE(SaveCrypt::write_text("/dev/full", "x"));
}

TEST_F(Saves, HeroSurvivesAFailureAtAnyStepOfASave) {
    for (bool for_good : {false, true}) {
        for (int step = 0;; step++) {
            std::string id = make_hero("甲");
            saves().select(saves().load_character(id));
            ASSERT_TRUE(save_gold(1));
            ASSERT_TRUE(save_gold(2));

            DiskFaults::from(step, for_good);
            bool told = save_gold(3);
            bool reached = DiskFaults::reached();
            DiskFaults::none();
            restart();
            int gold = saves().load_character(id).whole("gold", -1);
            EXPECT_TRUE(gold == 3 || (gold == 2 && !told)) << "step " << step << ", told " << told << ", gold " << gold;
            EXPECT_EQ(gold + saves().profile.whole("shared"), 100) << "step " << step << ", for good " << for_good;

            // Once the disk works again, the next save succeeds.
            saves().select(saves().load_character(id));
            EXPECT_TRUE(save_gold(4));
            restart();
            EXPECT_EQ(saves().load_character(id).whole("gold"), 4);
            EXPECT_TRUE(saves().profile.list("char_ids").has(id));
            saves().delete_character(id);
            if (!reached) {
                EXPECT_GE(step, 10);
                break;
            }
        }
    }
}

// After an interrupted deletion, the hero must not return from a backup with items that he has put
// into the shared chest since.
TEST_F(Saves, InterruptedDeletionDoublesNoItems) {
    for (int step = 0, reached = true; reached; step++) {
        std::string id = make_hero("甲");
        saves().select(saves().load_character(id));
        ASSERT_TRUE(save_gold(60) && save_gold(40));
        DiskFaults::from(step, true);
        saves().delete_character(id);
        reached = DiskFaults::reached();
        DiskFaults::none();
        restart();
        Dict hero = saves().load_character(id);
        EXPECT_TRUE(hero.empty() || hero.whole("gold") + saves().profile.whole("shared") == 100) << "step " << step;
    }
}

TEST_F(Saves, TwoFailedSavesInARowLoseNothing) {
    std::string id = make_hero("甲");
    for (int first = 0; first < 14; first++)
        for (int second = 0; second < 14; second += 3) {
            saves().select(saves().load_character(id));
            ASSERT_TRUE(save_gold(1));
            int kept = 1;
            for (int fault : {first, second}) {
                DiskFaults::from(fault, true);
                int gold = int(saves().current.num("gold")) + 1;
                if (save_gold(gold))
                    kept = gold;
                DiskFaults::none();
            }
            restart();
            int gold = saves().load_character(id).whole("gold", -1);
            EXPECT_GE(gold, kept) << first << " " << second;
            EXPECT_EQ(gold + saves().profile.whole("shared"), 100) << first << " " << second;
        }
}

TEST_F(Saves, HeroSurvivesAKillAtAnyMomentOfASave) {
    std::string id = make_hero("甲");
    Dict hero = saves().load_character(id);
    hero["ballast"] = std::string(100'000, 'x');
    Dict chest = saves().profile;  // both belong to one save, so its `shared` must always be the opposite of his gold
    Random random(3);
    int newest = 0;
    for (int round = 0; round < 12; round++) {
        int tell[2];
        ASSERT_EQ(pipe(tell), 0);
        pid_t child = fork();
        if (child == 0) {
            SaveWriter writer;
            for (int gold = newest + 1;; gold++) {
                hero["gold"] = hero["save_n"] = gold;
                chest["shared"] = -gold;
                chest["save_n"] = Dict{{id, gold}};
                writer.add({{"profile.json", json::write(chest)}, {file_of(id), json::write(hero)}});
                writer.wait();
                if (writer.take_outcomes().at(1).written && write(tell[1], &gold, sizeof gold) < 0)
                    _exit(1);
            }
        }
        close(tell[1]);
        // The other process has started saving.
        ASSERT_EQ(read(tell[0], &newest, sizeof newest), ssize_t(sizeof newest));
        usleep(useconds_t(random.whole(0, 10000)));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        for (int gold = 0; read(tell[0], &gold, sizeof gold) == sizeof gold;)
            newest = gold;
        close(tell[0]);
        restart();
        int gold = saves().load_character(id).whole("gold", -1);
        ASSERT_GE(gold, newest);
        ASSERT_EQ(saves().profile.whole("shared"), -gold);
        newest = gold;
    }
}

// The last save of the hero is damaged. Items that he moved between himself and the chest in that
// save must be in one place only.
TEST_F(Saves, HeroFromABackupSharesNoItemWithTheChest) {
    std::string other = make_hero("乙"), id = make_hero("甲");
    saves().select(saves().load_character(id));
    InventoryState& owned = Items::state();
    ItemList &bag = owned.bags[1], &chest = owned.stash[0];
    ItemRef stays = Items::make("axe_1", 0, 1, Items::rng()), lays = Items::make("axe_1", 0, 1, Items::rng()),
            takes = Items::make("axe_1", 0, 1, Items::rng()), finds = Items::make("axe_1", 0, 1, Items::rng());
    bag = {stays, lays};
    chest = {takes};
    Items::add_material("rune_ember", 3, owned.materials);
    Items::add_material("rune_ember", 5, owned.stash_mats);
    ASSERT_TRUE(save_gold(1));
    bag = {stays, takes};
    chest = {lays, finds};
    Items::add_material("rune_ember", -2, owned.materials);
    Items::add_material("rune_ember", 2, owned.stash_mats);
    ASSERT_TRUE(save_gold(2));
    flip(file_of(id), 500);

    auto names = [&](const ItemList& list) {
        std::string all;
        for (const ItemRef& item : list)
            for (const auto& [ref, name] :
                 {std::pair{stays, "stays "}, {lays, "lays "}, {takes, "takes "}, {finds, "finds "}})
                all += item->uid == ref->uid ? name : "";
        return all;
    };
    for (const std::string& who : {id, other, id}) {  // also after another hero has been played
        restart();
        ASSERT_EQ(saves().list_characters().size(), 2);
        saves().select(saves().load_character(who));
        const InventoryState& now = Items::state();
        EXPECT_EQ(names(now.bags[0]) + names(now.bags[1]), who == id ? "takes stays " : "");
        EXPECT_EQ(names(now.stash[0]), "lays finds ");
        EXPECT_EQ(Items::material_count("rune_ember"), who == id ? 1 : 0);
        EXPECT_EQ(now.stash_mats.at(0).count, 7);
        saves().deselect();
    }

    saves().select(saves().load_character(id));  // the same in the opposite direction
    std::swap(Items::state().stash[0], Items::state().bags[2]);
    ASSERT_TRUE(save_gold(3));
    flip("profile.json", 100);
    restart();
    EXPECT_TRUE(saves().chest_from_backup);
    saves().select(saves().load_character(id));
    EXPECT_EQ(names(Items::state().bags[2]), "lays finds ");
    EXPECT_EQ(names(Items::state().stash[0]), "");
}

TEST_F(Saves, DamagedHeroIsReadFromHisBackup) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    ASSERT_TRUE(save_gold(1));
    ASSERT_TRUE(save_gold(2));
    saves().deselect();
    std::string whole = files::read_or(file_of(id));
    Random random(7);
    for (int round = 0; round < 300; round++) {
        std::string bad =
            whole.substr(0, random.chance(0.3) ? size_t(random.whole(0, int(whole.size()))) : whole.size());
        for (int i = random.whole(1, 3); i > 0 && !bad.empty(); i--)
            bad[size_t(random.whole(0, int(bad.size()) - 1))] = char(random.whole(0, 255));
        if (bad == whole)
            continue;
        files::write(file_of(id), bad);
        EXPECT_EQ(saves().load_character(id).text("name"), "甲");  // from the backup
        SaveRescue::diagnose(file_of(id));
    }
}

TEST_F(Saves, WrongValueTypesInARecordCauseNoCrash) {
    for (
        const char* text :
        {R"({"id":5,"class":[],"level":"x","save_version":1,"skills":[1],"progress":3})",
         R"({"id":"5","class":{},"level":-3,"save_version":5,"skill_slots":7,"tier_clears":{"a":1},"progress":[],"boss_power":"x"})"}) {
        files::write(file_of("5"), text);
        List heroes = saves().list_characters();
        if (heroes.empty())
            continue;
        saves().select(heroes.get(0).dict());
        saves().activate_waypoint("wilds");
        saves().mark_cleared("wilds");
        saves().note_abyss(3);
        saves().alloc_power("night_lord", 3);
        EXPECT_TRUE(saves().waypoint_active("wilds"));
        EXPECT_TRUE(saves().flush());
        saves().deselect();
    }
}

TEST_F(Saves, NewestUndamagedFileIsUsed) {
    struct {
        const char* name;
        bool cut_main, cut_bak, no_main, tmp;
        int tmp_time, expected;
    } rows[] = {
        // clang-format off
        {"all well",                         false, false, false, false, 0,  20},
        {"main damaged",                     true,  false, false, false, 0,  10},
        {"main gone",                        false, false, true,  false, 0,  10},
        {"main gone, a new text waits",      false, false, true,  true,  30, 30},
        {"main damaged, a new text waits",   true,  false, false, true,  30, 30},
        {"main damaged, an old text waits",  true,  false, false, true,  5,  10},
        {"only the waiting text is whole",   true,  true,  false, true,  30, 30},
    };
    // clang-format on
    for (const auto& row : rows) {
        std::string id = make_hero("甲");
        Dict hero = saves().load_character(id);
        auto write = [&](const char* ending, int time) {
            hero["play_time"] = time;
            SaveCrypt::write_text(file_of(id) + ending, json::write(hero));
        };
        write("", 20);
        write(".bak", 10);
        if (row.tmp)
            write(".tmp", row.tmp_time);
        if (row.cut_main)
            files::write(file_of(id), files::read_or(file_of(id)).substr(0, 200));
        if (row.cut_bak)
            files::write(file_of(id) + ".bak", "SVLT");
        if (row.no_main)
            files::remove(file_of(id));
        int told = 0;
        saves().recovered.connect(nullptr, [&](const std::string& name) { told += name == "甲"; });
        List heroes = saves().list_characters();
        saves().recovered.disconnect_all();
        ASSERT_EQ(heroes.size(), 1) << row.name;
        EXPECT_EQ(heroes.get(0).dict().num("play_time"), row.expected) << row.name;
        EXPECT_EQ(told > 0, row.expected != 20) << row.name;
        saves().delete_character(id);
    }
}

TEST_F(Saves, InterruptedSaveIsntReportedAsABackup) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    ASSERT_TRUE(save_gold(1) && save_gold(2));
    files::rename(file_of(id), file_of(id) + ".tmp");  // the previous file is already the backup
    restart();
    int told = 0;
    saves().recovered.connect(nullptr, [&](const std::string&) { told++; });
    EXPECT_EQ(saves().list_characters().get(0).dict().whole("gold"), 2);
    EXPECT_EQ(told, 0);
}

TEST_F(Saves, TextWithAWrongChecksumIsRescued) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    Dict older = saves().current.deep_copy();
    saves().current["play_time"] = 50;
    ASSERT_TRUE(save_gold(5));
    saves().deselect();
    flip(file_of(id), 10);  // in the digest, so the text itself is complete
    files::write(file_of(id) + ".bak", "scribble");
    SaveCrypt::write_text(file_of(id) + ".tmp", json::write(older));
    EXPECT_EQ(SaveRescue::diagnose(file_of(id)).step, "md5");
    EXPECT_EQ(saves().load_character(id).whole("gold"), 5) << "the save with the longest playing time wins";
    EXPECT_EQ(files::list("broken").size(), 3u);
    EXPECT_EQ(SaveRescue::diagnose(file_of(id)).step, "ok");

    files::write(file_of(id), "scribble");
    files::write(file_of(id) + ".bak", "scribble");
    EXPECT_EQ(saves().list_characters().size(), 0);
    EXPECT_EQ(saves().corrupted, std::vector<std::string>{file_of(id)});
    EXPECT_EQ(files::read_or(file_of(id)), "scribble");
}

TEST_F(Saves, DiagnosisNamesTheDamage) {
    std::string record = json::write(Dict{{"id", "1"}, {"class", "mage"}, {"level", 1}, {"save_version", 5}});
    std::string box = SaveCrypt::pack(record), garbled = box, huge = box;
    garbled[44] = char(garbled[44] ^ 255);
    for (size_t i = 20; i < 28; i++)
        huge[i] = char(255);
    struct {
        std::string bytes;
        const char* step;
        const char* in_words;
        bool data;
    } rows[] = {
        {"", "empty", "0 字节", false},
        {"12345678", "head", "3132333435363738", false},
        {"{\"a\": 1}", "plain", "明文", true},
        {box.substr(0, 30), "short", "太短（30 字节，头就要 44）", false},
        {box.substr(0, box.size() - 16), "cut", "读不出", false},
        {huge, "cut", "居然读得出", true},
        {garbled, "md5", "内容也读不出", false},
        {SaveCrypt::pack("[1]"), "json", "不是完整的存档", false},
        {SaveCrypt::pack("{\"id\": \"1\"}"), "fields", "缺字段 class, level, save_version（里面有 id）", false},
        {box, "ok", "校验也对", true},
    };
    EXPECT_EQ(SaveRescue::diagnose("x").step, "missing");
    for (const auto& row : rows) {
        files::write("x", row.bytes);
        SaveRescue::Diagnosis d = SaveRescue::diagnose("x");
        EXPECT_EQ(d.step, row.step);
        EXPECT_NE(d.why.find(row.in_words), std::string::npos) << d.why;
        EXPECT_EQ(!d.data.empty(), row.data) << row.step;
    }
    std::string id = make_hero("甲"), report = SaveRescue::report({id});
    EXPECT_NE(report.find("加密写好 · 引擎读回一样 · 自己解 ok"), std::string::npos) << report;
    EXPECT_NE(report.find("读得出 1 个角色"), std::string::npos) << report;
    // The test files are removed; what remains is the hero, the profile and its backup.
    EXPECT_EQ(files::list("").size(), 3u);
}

TEST_F(Saves, DamagedProfileIsKeptAndRescued) {
    make_hero("甲");
    make_hero("乙");
    flip("profile.json", 60);
    restart();
    EXPECT_TRUE(saves().chest_from_backup) << "the backup is used, and the player is told";
    for (const char* ending : {"", ".bak"})
        files::write(std::string("profile.json") + ending, "scribble");
    restart();
    EXPECT_TRUE(saves().chest_unreadable);
    EXPECT_EQ(saves().list_characters().size(), 2);
    saves().save_profile();
    EXPECT_TRUE(saves().flush());
    EXPECT_EQ(files::list("broken").size(), 2u);

    // A profile whose text is complete isn't lost.
    saves().profile["stash"] = "treasure";
    saves().save_profile();
    saves().flush();
    flip("profile.json", 10);
    files::write("profile.json.bak", "{\"codex\": {}}");  // valid JSON, but not a profile
    restart();
    EXPECT_EQ(saves().profile.text("stash"), "treasure");
    EXPECT_FALSE(saves().chest_unreadable);
    EXPECT_TRUE(saves().flush());
    EXPECT_EQ(SaveManager::_read_json("profile.json").text("stash"), "treasure")
        << "the rescued profile can be uploaded";

    // A profile in plain text without a version is repaired at the first start.
    files::write("profile.json", "{\"stash\": \"treasure\"}");
    for (int start = 0; start < 2; start++) {
        restart();
        EXPECT_EQ(saves().profile.text("stash"), "treasure");
        saves().save_profile();
        saves().flush();
        files::remove("profile.json.bak");
    }
}

TEST_F(Saves, LeavingWithAFullDiskKeepsHeroAndChestConsistent) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    ASSERT_TRUE(save_gold(10));
    saves().current["gold"] = 0;  // he puts all of it into the chest
    saves().profile["shared"] = 100;
    DiskFaults::from(0, true);
    EXPECT_FALSE(saves().deselect());
    DiskFaults::none();
    EXPECT_FALSE(saves().playing());
    EXPECT_EQ(saves().load_character(id).whole("gold") + saves().profile.whole("shared"), 100);
}

TEST_F(Saves, OversizedDataIsLimitedAndTheReportHidesTheLoginName) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    ASSERT_TRUE(save_gold(1));
    ASSERT_TRUE(save_gold(2));
    saves().deselect();
    // A file that is larger than any save is ignored, and its backup is used.
    ASSERT_EQ(truncate(files::absolute(file_of(id)).c_str(), 1ll << 40), 0);
    EXPECT_EQ(SaveRescue::diagnose(file_of(id)).step, "unread");
    EXPECT_EQ(saves().load_character(id).text("name"), "甲");

    Dict named = saves()._upgrade(Dict{{"save_version", 5}, {"name", std::string(1'000'000, 'x')}});
    EXPECT_EQ(named.text("name").size(), 24u);
    Dict owing = saves()._upgrade(Dict{{"save_version", 5}, {"boss_power", Dict{{"night_lord", -5}}}});
    EXPECT_EQ(owing.dict("boss_power").whole("night_lord", 1), 0);

    // The path of the player's home folder contains his login name, so the report must not show it.
    std::string home = before.substr(0, before.rfind('/')), old = getenv("HOME") ? getenv("HOME") : "";
    setenv("HOME", home.c_str(), 1);
    std::string report = SaveRescue::report({id});
    setenv("HOME", old.c_str(), 1);
    EXPECT_EQ(report.find(home), std::string::npos) << report;
    EXPECT_NE(report.find("存档目录：~/"), std::string::npos) << report;
}

TEST_F(Saves, NothingIsLostIfTheFolderDoesntListItsFiles) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    SaveManager::sim_sandbox = true;
    EXPECT_TRUE(save_gold(7));
    EXPECT_EQ(saves().list_characters().size(), 1);
    SaveManager::sim_sandbox = false;
    restart();
    EXPECT_EQ(saves().load_character(id).whole("gold"), 7);
    EXPECT_FALSE(files::exists(file_of(id) + ".tmp"));
}

TEST_F(Saves, EveryHeroHasHisOwnFile) {
    Clock::simulate();
    std::set<std::string> ids;
    for (int i = 0; i < 60; i++)
        ids.insert(make_hero("英雄" + std::to_string(i)));
    EXPECT_EQ(ids.size(), 60u);
    EXPECT_TRUE(saves().name_taken("英雄59"));
    EXPECT_FALSE(saves().name_taken("英雄59 "));
    // A copied file counts as another hero, not as the same one twice.
    files::copy(file_of(*ids.begin()), file_of("42"));
    EXPECT_EQ(SaveManager::id_of(saves().load_character("42")), "42");
    for (const char* id : {"", "null", "+", "-", "1.5", "12a", "../1"})
        EXPECT_FALSE(SaveManager::valid_id(id)) << id;
    EXPECT_TRUE(SaveManager::valid_id("+12"));
}

TEST_F(Saves, DeletedHeroCanBeRestored) {
    std::string id = make_hero("甲");
    saves().delete_character(id);
    EXPECT_EQ(saves().list_characters().size(), 0);
    std::vector<std::string> kept = files::list("deleted");
    ASSERT_FALSE(kept.empty());
    files::copy("deleted/" + kept[0], file_of(id));
    EXPECT_EQ(saves().load_character(id).text("name"), "甲");
}

TEST_F(Saves, AutosaveComesHalfAMinuteAfterTheLastSave) {
    std::string id = make_hero("甲");
    tree().root()->add_child(&saves());
    saves().select(saves().load_character(id));
    auto on_disk = [&] { return json::parse(SaveCrypt::read_text(file_of(id))).value.dict().whole("gold"); };
    auto pass = [&](double seconds) {
        for (double t = 0; t < seconds; t += 0.5)
            tree().frame(0.5);
        saves().flush();
    };
    saves().current["gold"] = 1;
    pass(40);
    EXPECT_EQ(on_disk(), 0);  // nothing asked for a save
    saves().mark_dirty();
    pass(0.5);
    EXPECT_EQ(on_disk(), 1);
    saves().current["gold"] = 2;
    saves().mark_dirty();
    pass(29);
    EXPECT_EQ(on_disk(), 1);
    pass(2);
    EXPECT_EQ(on_disk(), 2);
    EXPECT_NEAR(saves().current.num("play_time"), 71.5, 1);

    saves().current["gold"] = 3;
    tree().notice.emit(Notice::APP_PAUSED);
    EXPECT_EQ(on_disk(), 3);

    saves().deselect();
    saves().current = saves().make_character("替身", "mage", true);
    std::string temp = SaveManager::id_of(saves().current);
    saves().mark_dirty();
    pass(40);
    saves().save_current();
    saves().flush();
    EXPECT_FALSE(files::exists(file_of(temp)));
    tree().reset();
}

TEST_F(Saves, OldFilesAreRemovedAtTheStart) {
    Clock::simulate(1'700'000'000);
    std::string id = make_hero("甲");
    saves().profile.open_list("char_ids").add("null");
    saves().save_profile();
    saves().flush();
    std::string old = text::number(1'700'000'000 - 7 * 86'400 - 1),
                young = text::number(1'700'000'000 - 7 * 86'400 + 1);
    files::write("deleted/" + old + "_char_1.json", "x");
    files::write("deleted/" + young + "_char_2.json", "x");
    files::write("char_null.json", "x");
    // If the clock has jumped ahead by a week since the last start, everything is kept until the next start.
    files::write("launches.txt", "4|2026-01-01 00:00:00|" + text::number(1'700'000'000 - 7 * 86'400));
    SaveManager::reset();
    tree().root()->add_child(&saves());
    EXPECT_EQ(files::list("deleted").size(), 2u);
    tree().reset();
    SaveManager::reset();
    tree().root()->add_child(&saves());
    EXPECT_EQ(files::list("deleted"), std::vector<std::string>{young + "_char_2.json"});
    EXPECT_EQ(files::list("broken").size(), 1u);
    EXPECT_EQ(json::write(saves().profile["char_ids"]), "[\"" + id + "\"]");
    EXPECT_EQ(saves().launch_n, 6);
    EXPECT_EQ(saves().launch_prev, Clock::date_time());
    tree().reset();
}

TEST_F(Saves, OldRecordsAreUpgraded) {
    auto upgrade = [&](const char* record) { return saves()._upgrade(json::parse(record).value.dict()); };
    Dict first = upgrade(R"({"save_version":1,"skills":{"0":3,"4":1},"skill_slots":[0,4],"skill_auto":[0,9]})");
    EXPECT_TRUE(first.dict("skills") == Dict({{"bash", 3}, {"whirlwind", 1}}));
    EXPECT_EQ(json::write(first["skill_slots"]), R"(["attack","bash","whirlwind","","",""])");
    EXPECT_EQ(json::write(first["skill_auto"]), R"(["attack","bash"])");

    Dict second = upgrade(R"({"save_version":2,"difficulty":2,"unlocked_difficulty":2})");
    EXPECT_EQ(second.whole("tier"), 5);
    EXPECT_EQ(second.whole("tier_open"), 5);
    EXPECT_TRUE(second.flag("abyss_restart_note"));
    EXPECT_FALSE(second.has("difficulty"));

    Dict fourth = upgrade(R"({"save_version":4,"tier_open":0,"tier_clears":[1,2,3,5,7]})");
    EXPECT_EQ(json::write(fourth["tier_clears"]), "[1,2,3,1003,1006]");
    EXPECT_EQ(fourth.whole("tier_open"), 4);

    // A hero who has reached the next town has cleared the whole act before it.
    Dict third = upgrade(R"({"save_version":3,"progress":{"0":{"waypoints":["town","duanqiao","outer_city"]}}})");
    List cleared = third.dict("progress").dict("0").list("cleared"),
         waypoints = third.dict("progress").dict("0").list("waypoints");
    EXPECT_TRUE(cleared.has("wilds") && cleared.has("monastery_2") && cleared.has("hook_ditch") &&
                waypoints.has("wilds"));
    EXPECT_FALSE(cleared.has("outer_city") || cleared.has("palace"));

    Dict power = upgrade(R"({"save_version":5,"abyss_power":12})");
    EXPECT_TRUE(power.dict("boss_power") == Dict({{"night_lord", 12}, {"tide_lord", 12}}));
    EXPECT_EQ(upgrade(R"({"save_version":7,"tier":2})").whole("save_version"), 5);
    EXPECT_TRUE(upgrade(R"({"save_version":1,"skills":[1,2]})").empty());
}

// tests/saves was written by an earlier version: a mage with a companion, and a chest with every
// unique, every set piece, every affix at its highest value and every base of that time. Don't
// change these files when the tables change.
TEST_F(Saves, HeroAndChestOfAnEarlierVersionAreLoadedCompletely) {
    std::filesystem::copy("tests/saves", files::user_folder());
    restart();
    List heroes = saves().list_characters();
    ASSERT_EQ(heroes.size(), 1);
    Dict hero = heroes[0].dict().deep_copy(), chest = saves().profile.dict("stash").deep_copy();
    saves().select(heroes[0].dict());
    Items::state();
    Items::write_back();

    // Later versions may add data.
    std::function<void(const Value&, const Value&, const std::string&)> expect_kept =
        [&](const Value& was, const Value& is, const std::string& at) {
            if (was.is_dict())
                for (const Dict::Entry& entry : was.dict())
                    expect_kept(entry.value, is.dict().get(entry.key), at + " " + entry.key.text());
            else if (was.is_list() && was.list().size() == is.list().size())
                for (int i = 0; i < was.list().size(); i++)
                    expect_kept(was.list()[i], is.list()[i], at + " " + std::to_string(i));
            else
                EXPECT_TRUE(was == is) << at << " was " << json::write(was) << " and is " << json::write(is);
        };
    expect_kept(hero, saves().current, "his");
    expect_kept(chest, saves().profile["stash"], "the chest's");
}

// tests/saved_names.txt lists names that players' saves may contain: known lands, monsters they have met, completed
// quests. New names needn't be added at once. If a listed name no longer exists, some player loses something.
TEST_F(Saves, EveryNameInOldSavesStillExists) {
    // clang-format off
    const std::map<std::string, bool (*)(Id)> KNOWN = {
        {"monster",    [](Id id) { return MonsterDefs::has(id); }},
        {"region",     [](Id id) { return RegionDefs::regions().has(id); }},
        {"quest",      [](Id id) { return QuestDefs::QUESTS().has(id); }},
        {"quest_item", [](Id id) { return QuestDefs::ITEMS().has(id); }},
        {"skill",      [](Id id) { return !SkillDefs::info(id).empty(); }},
    };
    // clang-format on
    std::ifstream names("tests/saved_names.txt");
    ASSERT_TRUE(names);
    for (std::string kind, line; std::getline(names, kind, ':') && std::getline(names, line);)
        for (const std::string& name : text::split(text::strip(line), " "))
            EXPECT_TRUE(KNOWN.at(kind)(name))
                << "old saves name the " << kind << " " << name << ", which no longer exists";
}

TEST_F(Saves, AbyssPowersAndRecordsAreCounted) {
    saves().current = saves().make_character("甲", "mage");
    Dict& hero = saves().current;
    hero["power_free"] = 2.6;
    EXPECT_EQ(saves().alloc_power("night_lord", 5), 2);
    EXPECT_NEAR(saves().power_free_exact(), 0.6, 1e-9);
    EXPECT_NEAR(saves().power_mods().num("phys_pct"), 0.06, 1e-9);
    EXPECT_EQ(saves().alloc_power("night_lord", -10), -2);
    EXPECT_FALSE(hero.dict("boss_power").has("night_lord"));
    hero["power_free"] = 2.99995;
    EXPECT_EQ(saves().power_free(), 3);
    EXPECT_EQ(saves().alloc_power("night_lord", 3), 3);
    EXPECT_EQ(saves().power_free(), 0);  // not less than 0, although he had slightly less than 3
    hero["boss_power"] = Dict{{"night_lord", 2e9}, {"tide_lord", 2e9}};
    EXPECT_EQ(saves().power_total(), 2'147'483'647);
    saves().reset_power();

    hero["tier_open"] = 10;
    EXPECT_EQ(saves().abyss_best(), 5);
    EXPECT_TRUE(saves().abyss_challenge(6));
    EXPECT_FALSE(saves().abyss_challenge(5));
    saves().note_abyss(999);
    hero["tier_open"] = 1003;
    EXPECT_FALSE(saves().abyss_challenge(999));
    EXPECT_EQ(saves().profile.dict("abyss_records").dict("mage").whole("layer"), 999);

    for (int i = 0; i < 10; i++)
        saves().note_power_kill(i < 2 ? "vasily" : "ice_demon");
    EXPECT_EQ(saves().power_recent_count("vasily"), 1);
    EXPECT_EQ(saves().power_variety("vasily"), 0.5);

    hero["tier_open"] = 0;
    hero["level"] = 45;
    EXPECT_FALSE(saves().level_open_abyss());
    hero["tier_open"] = 1;
    EXPECT_TRUE(saves().level_open_abyss());
    EXPECT_EQ(saves().tier_open(), 4);
}

// The hero's latest save is still in a temporary file, and the disk refuses to move one of his files.
TEST_F(Saves, HeroWhoseDeletionFailedKeepsHisLatestSave) {
    for (const char* ending : {"", ".bak"}) {
        std::string id = make_hero("甲"), file = file_of(id);
        saves().select(saves().load_character(id));
        ASSERT_TRUE(save_gold(60) && save_gold(40));
        files::rename(file, file + ".tmp");  // killed between two steps of the save
        files::copy(file + ".bak", file);
        restart();
        static std::string refused;
        refused = file + ending;
        files::set_fault([](const char*, const std::string& path) {
            return path.find("deleted/") == path.npos || !path.ends_with(refused);
        });
        saves().delete_character(id);
        DiskFaults::none();
        restart();
        EXPECT_EQ(saves().load_character(id).whole("gold") + saves().profile.whole("shared"), 100)
            << "kept " << refused;
    }
}

// The save was refused because the profile couldn't be replaced. Reading the list of heroes before
// a kill must not complete it.
TEST_F(Saves, ReadingTheListOfHeroesDoesntCompleteAFailedSave) {
    std::string id = make_hero("甲");
    saves().select(saves().load_character(id));
    ASSERT_TRUE(save_gold(60) && save_gold(60));
    files::set_fault([](const char*, const std::string& path) {
        return path.find("profile.json") == path.npos || path.find(".tmp") != path.npos;
    });
    ASSERT_FALSE(save_gold(40));
    DiskFaults::none();
    saves().list_characters();
    restart();
    EXPECT_EQ(saves().load_character(id).whole("gold") + saves().profile.whole("shared"), 100);
    files::write(file_of(id), "scribble");  // the failed save isn't used when his file is damaged either
    restart();
    EXPECT_EQ(saves().load_character(id).whole("gold") + saves().profile.whole("shared"), 100);
}

// The disk refused to save the new hero, but he is played anyway. The game is killed during his
// first save, before the chest is written.
TEST_F(Saves, NewHeroWhoCouldntBeSavedDoublesNoItems) {
    saves().profile["shared"] = 100;
    saves().save_profile();
    ASSERT_TRUE(saves().flush());
    static int count;
    for (int at = 0; at < 12; at++) {
        files::set_fault([](const char*, const std::string&) { return false; });
        Dict hero = saves().new_character("甲");
        files::set_fault(nullptr);
        saves().select(hero);
        count = at;
        files::set_fault([](const char*, const std::string&) { return count-- > 0; });
        save_gold(60);  // taken from the chest
        files::set_fault(nullptr);
        restart();
        EXPECT_EQ(saves().load_character(SaveManager::id_of(hero)).whole("gold") + saves().profile.whole("shared"), 100)
            << at;
        saves().delete_character(SaveManager::id_of(hero));
        saves().profile["shared"] = 100;
        saves().save_profile();
        saves().flush();
    }
}

class CrashTrailTest : public Saves {};

TEST_F(CrashTrailTest, NextStartKnowsOfAHardKill) {
    pid_t child = fork();
    if (child == 0) {
        CrashTrail::start();
        CrashTrail::note("打开宝箱");
        kill(getpid(), SIGKILL);
    }
    waitpid(child, nullptr, 0);
    CrashTrail::start();
    EXPECT_NE(CrashTrail::last().find("打开宝箱"), std::string::npos);
    EXPECT_TRUE(CrashTrail::last().starts_with("永夜魔君 11-17a"));
    CrashTrail::forget_last();
    CrashTrail::stop();  // a normal exit
    CrashTrail::start();
    EXPECT_EQ(CrashTrail::last(), "");
    CrashTrail::stop();
}

TEST_F(CrashTrailTest, LengthIsLimited) {
    CrashTrail::start();
    for (int i = 0; i < 11; i++)
        CrashTrail::tick(3);
    EXPECT_TRUE(CrashTrail::lines().back().ends_with(" ×11")) << CrashTrail::lines().back();
    for (int i = 0; i < 50; i++)
        Log::error("fault " + std::to_string(i % 40));
    EXPECT_EQ(CrashTrail::lines().size(), 2u + 30u);
    for (int i = 0; i < 50; i++)
        CrashTrail::note("n" + std::to_string(i));
    EXPECT_EQ(CrashTrail::lines().size(), 40u);
    CrashTrail::running(false);
    EXPECT_TRUE(files::read_or("trail.txt").starts_with("OFF\n"));
    CrashTrail::stop();
}

// All of it happens within the same second.
TEST_F(CrashTrailTest, EventsBetweenTwoSamplesAreKept) {
    CrashTrail::start();
    CrashTrail::tick(3);
    CrashTrail::note("打开宝箱");
    CrashTrail::tick(3);
    Log::error("fault");
    CrashTrail::tick(1);
    CrashTrail::tick(3);
    std::string all = text::join(CrashTrail::lines(), "\n");
    EXPECT_NE(all.find("打开宝箱"), std::string::npos) << all;
    EXPECT_NE(all.find("fault"), std::string::npos) << all;
    CrashTrail::stop();
}

TEST_F(CrashTrailTest, TruncatedSystemCrashReportCanBeRead) {
    auto field = [](int number, const std::string& bytes) {
        int tag = number * 8 + 2;
        std::string head = tag < 128 ? std::string{char(tag)} : std::string{char(tag % 128 + 128), char(tag / 128)};
        return head + char(bytes.size()) + bytes;
    };
    auto whole = [](int number, int value) { return std::string{char(number * 8), char(value)}; };
    std::string frame = whole(1, 0x42) + field(4, "draw") + whole(5, 7) + field(6, "/lib/libgame.so");
    std::string thread = whole(1, 9) + field(2, field(2, "main") + field(4, frame));
    std::string tomb = whole(6, 9) + field(10, field(2, "SIGSEGV") + field(4, "MAPERR") + whole(9, 16)) +
                       field(14, "stop") + field(16, thread);
    EXPECT_EQ(CrashTrail::tomb_text(tomb),
              "墓碑：SIGSEGV MAPERR 地址 0x10\n  abort：stop\n  崩的线程：main\n    #00 libgame.so draw+7 pc 0x42\n");
    for (size_t i = 0; i < tomb.size(); i++)
        CrashTrail::tomb_text(tomb.substr(0, i));
    EXPECT_TRUE(CrashTrail::tomb_text(tomb.substr(0, tomb.size() - 3))
                    .starts_with("墓碑：SIGSEGV MAPERR 地址 0x10\n  abort：stop\n"));
}
