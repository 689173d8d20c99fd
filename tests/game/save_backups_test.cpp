#include "game/core/saves/save_swap.h"
#include "tests/cloud_phones.h"

// Tests that replaced saves are backed up, and that those which the player may still need are the
// last to be removed.
class Backups : public CloudPhones {};

// If the game is killed in the middle of a save, or a file is damaged, it continues with the
// neighbouring file. Uploads and backups must contain the same data.
TEST_F(Backups, RecoveredSavesAreUploadedAndBackedUp) {
    make_hero("甲");
    std::string id = make_hero("乙");
    put_into_chest("sword");
    put_into_chest("axe");
    files::rename("profile.json", "profile.json.tmp");  // the previous file is already the backup
    files::write("char_" + id + ".json", "scribble");
    restart();
    auto here = [this] { return heroes() + saves().profile.text("stash"); };
    ASSERT_EQ(here(), "乙甲axe");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    pick_up("other");
    download();
    EXPECT_EQ(here(), "乙甲axe");
    pick_up("phone");
    download();
    ASSERT_EQ(SaveBackups::list().size(), 1u);
    EXPECT_EQ(CloudSave::restore_backup(SaveBackups::list()[0].folder), 2);
    EXPECT_EQ(here(), "乙甲axe");
}

// The saves that are replaced are backed up first, without removing backups that the player may still need.
TEST_F(Backups, ReplacedSavesAreBackedUpFirst) {
    pick_up("other");
    std::string id = make_hero("甲", 100);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    pick_up("phone");
    make_hero("乙", 30);
    start();
    ASSERT_TRUE(download().starts_with("已下载"));
    for (int day = 1; day < 2 * SaveBackups::KEEP; day++) {
        put_into_chest("day " + std::to_string(day));
        Dict hero = saves().load_character(id);
        hero["play_time"] = 100 * day;
        saves().select(hero);
        saves().deselect();
        ASSERT_EQ(upload(), "已上传到云");
        CloudBundle kept = CloudBundle::make(SaveBackups::list()[0].folder);
        EXPECT_EQ(kept.files.back().record.text("stash"), day == 1 ? "" : "day " + std::to_string(day - 1));
    }
    std::set<std::string> kept;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        kept.insert(one.note + one.chars[0].name);
    EXPECT_EQ(kept, (std::set<std::string>{"上传云存档前（上次的那份）甲", "下载云存档前乙"}));

    std::string there = platform.cloud()[0].bytes;
    put_into_chest("later");
    files::set_fault([](const char*, const std::string& path) { return path.find("cloud_backup") == path.npos; });
    EXPECT_TRUE(upload().starts_with("云上那份没备份成，没有动它"));
    files::set_fault(nullptr);
    EXPECT_TRUE(platform.cloud()[0].bytes == there);
}

// The saves with the longest playing time are kept, then the newest. This must work even if the
// clock was a year ahead for a while. Each backup shows when it was made.
TEST_F(Backups, LongestPlayedAndNewestStayEvenIfTheClockWasWrong) {
    std::string id = make_hero("甲", 100);
    start();
    EXPECT_TRUE(SaveBackups::back_up(CloudBundle::make(), " longest"));
    saves().delete_character(id);
    for (double ahead : {3e7, 0.0}) {
        Clock::simulate(1.7e9 + ahead);
        for (int i = 0; i < SaveBackups::KEEP; i++) {
            make_hero("乙");
            EXPECT_TRUE(SaveBackups::back_up(CloudBundle::make(), std::to_string(ahead > 0)));
        }
    }
    std::string notes;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        notes += one.note;
    EXPECT_EQ(notes, "0000 longest");
    EXPECT_NEAR(SaveBackups::list()[0].time, 1.7e9, 60);
}

// The game ends while the oldest backup is being removed. The remaining files must not count as a
// backup, because the shared chest or the owner is missing.
TEST_F(Backups, PartlyRemovedBackupDoesntCount) {
    start();
    for (int i = 0; i <= SaveBackups::KEEP; i++) {
        make_hero("甲", 100 - i);
        files::set_fault([](const char* step, const std::string& path) {
            bool going = step == std::string("remove") && path.starts_with("cloud_backup/") &&
                         files::exists(path + "/profile.json");
            return !going || std::remove((files::absolute(path) + "/profile.json").c_str()) != 0;
        });
        EXPECT_TRUE(SaveBackups::back_up(CloudBundle::make(), ""));
        files::set_fault(nullptr);
    }
    for (const SaveBackups::Backup& one : SaveBackups::list())
        EXPECT_TRUE(files::exists(one.folder + "/profile.json"));
}

// The player restored an earlier copy and continued from there. What he had before is still among
// the backups, though a newer one was made since.
TEST_F(Backups, SavesReplacedByAnOlderCopyStayAvailable) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    for (int i = 0; i < SaveBackups::KEEP - 1; i++) {
        make_hero("乙");  // a different hero each time
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    for (const char* holds : {"sword", "nothing"}) {
        saves().select(saves().load_character(id));
        saves().current["holds"] = holds;
        saves().current["play_time"] = holds == std::string("sword") ? 100 : 200;
        ASSERT_TRUE(saves().deselect());
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    bool there = false;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        for (const CloudBundle::File& file : CloudBundle::make(one.folder).files)
            there = there || file.record.text("holds") == "sword";
    EXPECT_TRUE(there);
}

TEST_F(Backups, EmptySavesPushOutNoBackup) {
    make_hero("甲", 100);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    for (int i = 0; i < SaveBackups::KEEP; i++) {
        make_hero("乙");
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    ASSERT_EQ(SaveBackups::list().size(), size_t(SaveBackups::KEEP));
    for (int i = 0; i < 2; i++) {
        for (const Value& hero : saves().list_characters())
            saves().delete_character(SaveManager::id_of(hero.dict()));
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    EXPECT_EQ(SaveBackups::list().size(), size_t(SaveBackups::KEEP));
}

// The phone has forgotten who owns the saves here. They wait among the unowned backups, while
// another account is played.
TEST_F(Backups, AnotherAccountDoesntPushOutBackupsWithoutAnOwner) {
    make_hero("甲", 100);
    start();
    log_in("b2");
    start();
    make_hero("乙", 200);
    log_in("a1");
    start();
    files::write(CloudNotes::PATH, "");
    log_in("b2");
    start();
    ASSERT_EQ(heroes(), "乙");
    ASSERT_EQ(upload(), "已上传到云");
    for (int i = 0; i < SaveBackups::KEEP; i++) {  // different backups of that account
        make_hero("丙");
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    log_in("a1");
    start();
    std::string kept;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        kept += one.chars.empty() ? "" : one.chars[0].name;
    EXPECT_EQ(kept, "甲") << "the only copy of this hero is gone";
}

// A damaged hero can't be read here. The player was told that the file is kept and that he can send us its details.
TEST_F(Backups, DamagedHeroIsKept) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    for (int i = 0; i < SaveBackups::KEEP; i++) {
        make_hero("丙");
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    for (const char* ending : {"", ".bak"})
        files::write("char_" + id + ".json" + ending, "scribble, and much of it is whole");
    ASSERT_TRUE(download().starts_with("已下载"));
    int kept = 0;
    for (const std::string& name : files::list_folders("cloud_backup"))
        kept += files::read_or("cloud_backup/" + name + "/char_" + id + ".json").starts_with("scribble");
    EXPECT_EQ(kept, 1);
}

// Some folders don't list their files. The player can still upload and delete cloud saves there, but only if the backup
// made before can be found again.
TEST_F(Backups, CloudSaveStaysIfItsBackupCouldntBeFoundAgain) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    SaveManager::sim_sandbox = true;
    EXPECT_EQ(upload(), "已上传到云");
    EXPECT_EQ(SaveBackups::list().at(0).chars.at(0).name, "甲");
    saves().profile["char_ids"] = List();  // now the profile doesn't mention the hero either
    saves().save_profile();
    SaveManager::sim_sandbox = false;
    ASSERT_EQ(upload(), "已上传到云");
    SaveManager::sim_sandbox = true;
    EXPECT_TRUE(remove(seen()).starts_with("云上那份没备份成"));
    EXPECT_EQ(platform.cloud().size(), 1u);
}

// The player deleted his hero and left the items for the next one in the chest.
TEST_F(Backups, ChestWithoutHeroesCanBeRestored) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    saves().delete_character(id);
    saves().profile["stash"] = Dict{{"pages", List{List{Dict{{"base_id", "axe_1"}}}}}};
    saves().save_profile();
    ASSERT_TRUE(saves().flush());
    open_app("phone");
    tap("开始游戏");
    tap("下载");
    EXPECT_TRUE(Driver::sees("甲"));
    EXPECT_TRUE(saves().profile.dict("stash").list("pages").empty());
    tap("云存档");
    tap("找回以前的存档");
    tap("只有共享仓库");
    tap("继续");
    tap("我确定");
    EXPECT_EQ(saves().profile.dict("stash").list("pages").get(0).list().size(), 1);

    files::set_fault([](const char*, const std::string& path) { return path != "save_swap.in"; });  // fails halfway
    tap("找回以前的存档");
    tap("1 个角色");
    tap("确定");
    files::set_fault(nullptr);
    EXPECT_TRUE(Driver::sees("存档换到一半") && !Driver::sees("手机上的没有动")) << Driver::describe_screen();
    SaveSwap::finish();
    Game::reset();
}
