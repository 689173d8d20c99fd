#include "game/core/saves/save_swap.h"
#include "tests/cloud_phones.h"

// What is replaced is kept, and what the player may still want is the last to go.
class Backups : public CloudPhones {};

// Killed between two steps of a save, or with a damaged file, the game goes on with what lies beside it. That is also
// what goes up, and what is kept of it.
TEST_F(Backups, WhatHePlaysOnWithIsWhatIsKept) {
    make_hero("甲");
    std::string id = make_hero("乙");
    put_into_chest("sword");
    put_into_chest("axe");
    files::rename("profile.json", "profile.json.tmp");           // the one before is the backup already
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

// What lay there goes among the backups first, and pushes out none that he may still want.
TEST_F(Backups, WhatIsWrittenOverByHandIsKept) {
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
    EXPECT_EQ(kept, (std::set<std::string>{SaveBackups::SENT_BEFORE + "甲", "下载云存档前乙"}));

    std::string there = platform.cloud()[0].bytes;
    put_into_chest("later");
    files::set_fault([](const char*, const std::string& path) { return path.find("cloud_backup") == path.npos; });
    EXPECT_TRUE(upload().starts_with("云上那份没备份成，没有动它"));
    files::set_fault(nullptr);
    EXPECT_TRUE(platform.cloud()[0].bytes == there);
}

// The longest played first, then the newest: also when the clock ran a year ahead, and is right again. Each tells when it was made.
TEST_F(Backups, TheRightBackupsStayWhateverTheClockSays) {
    std::string id = make_hero("甲", 100);
    start();
    EXPECT_TRUE(SaveBackups::keep(CloudBundle::make(), " longest"));
    saves().delete_character(id);
    for (double ahead : {3e7, 0.0}) {
        Clock::drive(1.7e9 + ahead);
        for (int i = 0; i < SaveBackups::KEEP; i++) {
            make_hero("乙");
            EXPECT_TRUE(SaveBackups::keep(CloudBundle::make(), std::to_string(ahead > 0)));
        }
    }
    std::string notes;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        notes += one.note;
    EXPECT_EQ(notes, "0000 longest");
    EXPECT_NEAR(SaveBackups::list()[0].time, 1.7e9, 60);
}

// The game ends while the oldest is being removed: whoever finds the rest would miss its shared chest, and whose it was.
TEST_F(Backups, HalfOfOneThatGoesIsNone) {
    start();
    for (int i = 0; i <= SaveBackups::KEEP; i++) {
        make_hero("甲", 100 - i);
        files::set_fault([](const char* step, const std::string& path) {
            bool going = step == std::string("remove") && path.starts_with("cloud_backup/") && files::exists(path + "/profile.json");
            return !going || std::remove((files::absolute(path) + "/profile.json").c_str()) != 0;
        });
        EXPECT_TRUE(SaveBackups::keep(CloudBundle::make(), ""));
        files::set_fault(nullptr);
    }
    for (const SaveBackups::Backup& one : SaveBackups::list())
        EXPECT_TRUE(files::exists(one.folder + "/profile.json"));
}

// He went back to an earlier copy and played on from there. What he had on the other way is still what he put aside last but one.
TEST_F(Backups, WhoPlaysOnFromAnEarlierCopyKeepsWhatHeLeft) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    for (int i = 0; i < SaveBackups::KEEP - 1; i++) {
        make_hero("乙");                             // each another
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

TEST_F(Backups, EmptyPhonesPushOutNoBackup) {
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

// The phone has forgotten whose those here are: they wait among everybody's backups, and the other plays on.
TEST_F(Backups, WhatNobodyIsKnownToOwnIsNotPushedOutByAnothersBackups) {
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
    for (int i = 0; i < SaveBackups::KEEP; i++) {    // his own, each another
        make_hero("丙");
        ASSERT_TRUE(download().starts_with("已下载"));
    }
    log_in("a1");
    start();
    std::string kept;
    for (const SaveBackups::Backup& one : SaveBackups::list())
        kept += one.chars.empty() ? "" : one.chars[0].name;
    EXPECT_EQ(kept, "甲") << "his only copy is gone";
}

// Nobody can read him here. He was told that the file is kept, and that its details may be sent to us.
TEST_F(Backups, ADamagedHeroIsntTheFirstToGoFromTheBackups) {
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

// Where a folder hides its files he goes on sending and deleting copies, as long as what they replace can be found again.
TEST_F(Backups, NothingIsGivenUpForABackupThatNobodyCouldFind) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    SaveManager::sim_sandbox = true;
    EXPECT_EQ(upload(), "已上传到云");
    EXPECT_EQ(SaveBackups::list().at(0).chars.at(0).name, "甲");
    saves().profile["char_ids"] = List();            // nothing in it tells of him now
    saves().save_profile();
    SaveManager::sim_sandbox = false;
    ASSERT_EQ(upload(), "已上传到云");
    SaveManager::sim_sandbox = true;
    EXPECT_TRUE(remove(seen()).starts_with("云上那份没备份成"));
    EXPECT_EQ(platform.cloud().size(), 1u);
}

// He has deleted his hero, and left the next one his things.
TEST_F(Backups, AChestWithoutHeroesComesBackToo) {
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

    files::set_fault([](const char*, const std::string& path) { return path != "save_swap.in"; });       // halfway
    tap("找回以前的存档");
    tap("1 个角色");
    tap("确定");
    files::set_fault(nullptr);
    EXPECT_TRUE(Driver::sees("存档换到一半") && !Driver::sees("手机上的没有动")) << Driver::on_screen();
    SaveSwap::finish();
    Game::reset();
}
