#include "game/core/saves/save_swap.h"
#include "tests/cloud_phones.h"

#include <map>

// Tests that the saves of one account are replaced by those of another, or by a copy, either
// completely or not at all.
class SaveSwapTest : public CloudPhones {};

TEST_F(SaveSwapTest, EachAccountHasItsOwnSaves) {
    make_hero("甲");
    start();  // the first account that logs in owns the saves on the phone
    log_in("b2");
    start();
    EXPECT_EQ(heroes(), "");
    make_hero("乙");
    put_into_chest("b's");
    log_in("a1");
    start();
    EXPECT_EQ(heroes(), "甲");
    log_in("b2");
    start();
    EXPECT_EQ(heroes(), "乙");
    EXPECT_EQ(saves().profile.text("stash"), "b's");

    // If the disk fails during the switch, nothing of one account may reach the cloud of the other.
    log_in("a1");
    files::set_fault([](const char*, const std::string&) { return false; });
    EXPECT_TRUE(start().starts_with("这个账号的存档没换上来"));
    files::set_fault(nullptr);
    EXPECT_EQ(heroes(), "乙");
    cloud().set_auto(true);
    pass(200);
    EXPECT_TRUE(platform.clouds["a1"].empty());
    EXPECT_EQ(upload(), "已上传到云");  // the switch is tried again first
    EXPECT_EQ(CloudBundle::read(platform.clouds["a1"][0].bytes).chars()[0].name, "甲");

    // The switch was undone, but its note couldn't be removed from the disk. It must not bring his
    // heroes into the saves of the next account.
    log_in("b2");
    files::set_fault([](const char* step, const std::string& path) {
        return !path.starts_with("cloud_sync") && !(step == std::string("remove") && path.starts_with("save_swap"));
    });
    EXPECT_TRUE(start().starts_with("这个账号的存档没换上来"));
    files::set_fault(nullptr);
    start();
    restart();
    EXPECT_EQ(heroes(), "乙");
    log_in("a1");
    start();

    // An account doesn't see the backups of another one.
    download();
    ASSERT_EQ(SaveBackups::list().size(), 1u);
    std::string folder = SaveBackups::list()[0].folder;
    log_in("b2");
    start();
    EXPECT_TRUE(SaveBackups::list().empty());
    files::write(folder + "/owner.txt", "");  // the owner of the backup was never written completely
    EXPECT_EQ(SaveBackups::list().size(), 1u);
}

TEST_F(SaveSwapTest, AccountsFindTheirSavesWhenThePhoneForgotTheOwners) {
    auto here = [this] { return heroes() + saves().profile.text("stash"); };
    make_hero("甲");
    put_into_chest("a's");
    start();
    log_in("b2");
    start();
    make_hero("乙");
    put_into_chest("b's");
    files::write(CloudNotes::PATH, "");
    log_in("a1");
    start();
    EXPECT_EQ(here(), "甲a's");
    log_in("b2");
    start();
    ASSERT_EQ(SaveBackups::list().size(), 1u);
    EXPECT_EQ(CloudSave::restore_backup(SaveBackups::list()[0].folder), 1);
    EXPECT_EQ(here(), "乙b's");
    log_in("a1");
    start();
    EXPECT_EQ(here(), "甲a's");
}

// Any disk operation may fail, once or from then on. Either the old saves are complete or the new
// ones are, and the others are kept where they belong.
TEST_F(SaveSwapTest, ExchangeIsCompleteOrUndoneWhenTheDiskFails) {
    for (const char* what : {"download", "switch", "restore"})
        for (bool all_later : {false, true})
            for (int step = 0, reached = true; reached; step++) {
                SCOPED_TRACE(std::string(what) + ", step " + std::to_string(step) +
                             (all_later ? " and all later" : ""));
                files::remove_folder(before + "/phone");
                platform.clouds.clear();
                pick_up("phone");
                log_in("b2");
                make_hero("乙");
                make_hero("丁");
                put_into_chest("new");
                start();
                ASSERT_EQ(upload(), "已上传到云");
                platform.clouds["a1"] = platform.clouds["b2"];
                log_in("a1");
                start();
                make_hero("甲", 100);  // his backup is the state right after he was created
                make_hero("丙");
                put_into_chest("old");
                if (std::string(what) == "restore") {
                    ASSERT_NE(download().find("已下载"), std::string::npos);
                    std::string folder = SaveBackups::list()[0].folder;
                    ASSERT_EQ(CloudSave::restore_backup(folder), 2);  // restored; the other saves are now the backup
                }
                std::string folder = SaveBackups::list().empty() ? "" : SaveBackups::list()[0].folder;
                if (std::string(what) == "switch")
                    log_in("b2");

                DiskFaults::from(step, all_later);
                bool told = std::string(what) == "download"  ? download().starts_with("已下载")
                            : std::string(what) == "restore" ? CloudSave::restore_backup(folder) == 2
                                                             : start() == "nothing";
                reached = DiskFaults::reached();
                DiskFaults::none();
                heroes();  // something reads the list of heroes
                restart();
                std::string here = heroes(), chest = saves().profile.text("stash");
                EXPECT_TRUE((here == "丁乙" && chest == "new") || (!told && here == "丙甲" && chest == "old"))
                    << here << " " << chest << " " << told;
                std::string others = here == "丁乙" ? "丙甲" : "丁乙";
                std::map<std::string, double> kept;  // hero → playing time
                for (const std::string& root : {std::string("cloud_backup"), std::string("cloud_accounts")})
                    for (const std::string& name : files::list_folders(root))
                        for (const CharInfo& one : CloudBundle::make(root + "/" + name).chars())
                            kept[one.name] = std::max(kept[one.name], one.play);
                if (here == "丁乙" || std::string(what) != "download") {
                    EXPECT_TRUE(kept.contains(others.substr(0, 3)) && kept.contains(others.substr(3))) << here;
                }
                for (const CharInfo& one : CloudSave::local_chars())
                    kept[one.name] = std::max(kept[one.name], one.play);
                EXPECT_EQ(kept["甲"], 100);
                EXPECT_LT(step, 200);
            }
}

// The disk couldn't remove the note of the exchange, and refuses to write another one at the next start.
TEST_F(SaveSwapTest, FinishedExchangeIsntUndoneAtTheNextStart) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    make_hero("乙");
    files::set_fault([](const char* step, const std::string& path) {
        return !(step == std::string("remove") && path.starts_with("save_swap"));
    });
    ASSERT_TRUE(download().starts_with("已下载"));
    files::set_fault([](const char*, const std::string& path) { return !path.starts_with("cloud_sync"); });
    restart();
    files::set_fault(nullptr);
    EXPECT_EQ(heroes(), "甲");
}

// The power fails when another exchange has just begun, and the files that were removed last exist again.
TEST_F(SaveSwapTest, FinishedExchangeIsntUndoneAfterAPowerFailure) {
    static std::map<std::string, std::string> removed;
    removed.clear();
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    files::set_fault([](const char* step, const std::string& path) {
        if (std::string text; step == std::string("remove") && files::read(path, text))
            removed[path] = text;
        return true;
    });
    ASSERT_TRUE(download().starts_with("已下载"));
    files::set_fault(nullptr);
    ASSERT_FALSE(removed.empty());
    for (const auto& [path, text] : removed)
        files::write(path, text);
    for (const std::string& file : files::list(""))
        if (file.starts_with("char_"))
            files::write("cloud_incoming/" + file, "half of");
    restart();
    EXPECT_EQ(heroes(), "甲");
}

// The game is killed in the middle of an exchange. At the next start the folder doesn't list its
// files, at the start after that it does.
TEST_F(SaveSwapTest, InterruptedExchangeIsCompletedOnceTheFolderListsItsFiles) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    make_hero("乙");
    static bool moved;
    moved = false;
    files::set_fault([](const char* step, const std::string& path) {
        if (moved)
            return false;
        moved = step == std::string("rename") && path.find("/char_") != path.npos && path.starts_with("cloud_backup");
        return true;
    });
    download();
    files::set_fault(nullptr);
    SaveManager::reset();
    tree().reset();
    SaveManager::sim_sandbox = true;
    tree().root()->add_child(&saves());
    tree().root()->add_child(new CloudSave);
    EXPECT_FALSE(CloudSave::why_locked().empty());
    restart();
    EXPECT_EQ(heroes(), "甲");
}

TEST_F(SaveSwapTest, NothingIsExchangedIfTheFolderDoesntListItsFiles) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    make_hero("乙");
    put_into_chest("sword");
    SaveManager::sim_sandbox = true;
    EXPECT_TRUE(download().starts_with("没有换"));
    log_in("b2");
    EXPECT_TRUE(start().starts_with("这个账号的存档没换上来"));
    SaveManager::sim_sandbox = false;
    log_in("a1");
    start();
    EXPECT_EQ(heroes() + saves().profile.text("stash"), "乙甲sword");
}

// The game was killed while it was testing whether its folder lists its files.
TEST_F(SaveSwapTest, PlayerIsntLockedOutIfTheFolderDoesntListItsFiles) {
    auto start_there = [this] {
        SaveManager::reset();
        tree().reset();
        SaveManager::sim_sandbox = true;
        tree().root()->add_child(&saves());
        tree().root()->add_child(new CloudSave);
    };
    make_hero("甲");
    start();
    start_there();
    log_in("b2");
    files::set_fault([](const char* step, const std::string& path) {
        return !(step == std::string("remove") && path.starts_with("save_swap"));
    });
    start();
    files::set_fault(nullptr);
    for (int day = 0; day < 3; day++) {
        start_there();
        log_in("a1");
        EXPECT_EQ(start(), "nothing") << "he can never play again";
    }
    EXPECT_EQ(heroes(), "甲");
}

// An earlier exchange was killed before it began. The disk refuses to remove its prepared files,
// which may belong to another account.
TEST_F(SaveSwapTest, FilesOfAnInterruptedDownloadArentUsedByALaterOne) {
    make_hero("乙");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    // The exchange is interrupted before any save is replaced.
    files::set_fault([](const char*, const std::string& path) {
        return !path.starts_with("cloud_backup") && path != "cloud_incoming";
    });
    download();
    files::set_fault(nullptr);
    restart();
    log_in("a1b");
    start();
    make_hero("甲");
    ASSERT_EQ(upload(), "已上传到云");
    files::set_fault([](const char* step, const std::string& path) {
        return !(step == std::string("remove") && path == "cloud_incoming");
    });
    download();
    files::set_fault(nullptr);
    EXPECT_EQ(heroes(), "甲");
}
