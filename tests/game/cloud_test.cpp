#include "game/core/game_config.h"
#include "game/core/leaderboard.h"
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/save_crypt.h"
#include "game/core/saves/save_swap.h"
#include "game/main/char_select.h"
#include "game/ui/screens/blackjack_screen.h"
#include "game/world/popups.h"
#include "game/world/world.h"
#include "tests/cloud_phones.h"

// The first node of a type in that subtree.
template <class T>
static T* first(Node* node) {
    auto* found = dynamic_cast<T*>(node);
    for (Node* child : node->children())
        found = found ? found : first<T>(child);
    return found;
}

class Cloud : public CloudPhones {};

TEST_F(Cloud, SavesCanBeMovedBetweenTwoPhones) {
    std::string id = make_hero("甲", 100);
    put_into_chest("sword");
    EXPECT_EQ(start(), "nothing");  // there are heroes on this phone, so nothing is offered
    EXPECT_EQ(upload(), "已上传到云");
    pass(15);
    std::string soon = said([&](CloudSave::MessageCallback then) { cloud().upload_now(seen(), then); });
    // `upload` also waited a moment after the cloud's answer.
    EXPECT_TRUE(soon == "刚传过，45 秒后再试（TapTap 每分钟只能传一次）" ||
                soon == "刚传过，44 秒后再试（TapTap 每分钟只能传一次）")
        << soon;
    files::rename("char_" + id + ".json", "char_" + id + ".json.tmp");  // as left behind by an interrupted save
    EXPECT_EQ(start(), "nothing");
    EXPECT_EQ(heroes(), "甲");

    pick_up("other");
    files::write("char_77.json.tmp", "half a save");  // contains no readable hero, so the phone still counts as empty
    EXPECT_EQ(start(), "1 个角色 · 甲 1 级 · 剧情 第一幕");
    EXPECT_EQ(download(), "已下载云存档（1 个角色）");
    EXPECT_EQ(heroes(), "甲");
    EXPECT_EQ(saves().profile.text("stash"), "sword");
    EXPECT_FALSE(SaveManager::get().playing());

    make_hero("乙");
    EXPECT_EQ(upload(), "已上传到云");
    ASSERT_EQ(platform.cloud().size(), 1u);  // the new copy has replaced the old one
    pick_up("phone");
    make_hero("丙");
    EXPECT_EQ(start(), "nothing");
    EXPECT_EQ(download(), "已下载云存档（2 个角色） · 手机上原来的在「找回以前的存档」里");
    EXPECT_EQ(heroes(), "乙甲");
    ASSERT_EQ(SaveBackups::list().size(), 1u);
    EXPECT_EQ(SaveBackups::list()[0].note, "下载云存档前");
    for (int i = 0; i < SaveBackups::KEEP; i++)  // the player may try as often as he likes without losing anything
        download();
    ASSERT_EQ(SaveBackups::list().size(), 2u);
    EXPECT_EQ(CloudSave::restore_backup(SaveBackups::list()[1].folder), 2);
    EXPECT_EQ(heroes(), "丙甲");

    CloudSave::Fetched earlier = seen();
    EXPECT_EQ(upload(), "已上传到云");  // a newer copy, of which there is no backup
    EXPECT_TRUE(remove(earlier).starts_with("云上的存档刚换成了新的，没有动它"));
    EXPECT_EQ(remove(seen()), "云存档已删除（删之前的那份在「找回以前的存档」里）");
    EXPECT_TRUE(platform.cloud().empty());
    EXPECT_EQ(SaveBackups::list()[0].chars.size(), 2u);
    EXPECT_EQ(download(), "云存档读不出来，没有下载");
}

TEST_F(Cloud, LateDownloadDoesntReplaceAHeroWhoIsBeingPlayed) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    open_app("other");
    tap("开始游戏");
    platform.moods = {Mood::WELL, Mood::LATE};
    tap("下载");
    auto* select = first<CharSelect>(tree().root());
    ASSERT_TRUE(select);
    select->created.emit(saves().new_character("乙"));  // the player doesn't wait for the download
    Driver::wait(0.5);
    platform.answer_late();
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("已经在玩了，没有换")) << Driver::describe_screen();
    EXPECT_EQ(saves().current.text("name"), "乙");
    EXPECT_TRUE(saves().deselect());
    EXPECT_EQ(heroes(), "乙");
    Game::reset();
}

TEST_F(Cloud, DamagedHeroDoesntAffectOtherHeroes) {
    std::string bad = make_hero("甲"), good = make_hero("乙");
    saves().select(saves().load_character(good));
    saves().save_current();
    saves().deselect();
    start();
    ASSERT_EQ(upload(), "已上传到云");
    const ScriptedPlatform::Copy both = platform.cloud()[0];
    files::write("char_" + bad + ".json", "scribble");
    files::remove("char_" + bad + ".json.bak");
    files::write("char_" + good + ".json", "scribble");  // the backup of this hero is fine
    cloud().set_auto(true);
    pass(200);
    EXPECT_EQ(CloudBundle::read(platform.cloud()[0].bytes).chars().size(), 2u)
        << "the only good copy was overwritten automatically";
    EXPECT_EQ(upload(), "已上传到云");  // only when the player asks for it
    EXPECT_EQ(CloudBundle::read(platform.cloud()[0].bytes).chars().size(), 1u);
    size_t asked = platform.asked.size();
    CloudSave::touch();
    pass(200);
    EXPECT_NE(platform.asked.find("update", asked), std::string::npos) << "later changes are uploaded automatically";
    pick_up("other");
    EXPECT_EQ(download(), "已下载云存档（1 个角色）");
    EXPECT_EQ(heroes(), "乙");

    platform.cloud()[0] = both;  // the hero is restored in the cloud, and then on the phone
    pick_up("phone");
    EXPECT_TRUE(download().starts_with("已下载云存档（2 个角色）"));
    files::write("char_" + bad + ".json", "scribble");
    CloudSave::touch();
    pass(200);
    EXPECT_EQ(CloudBundle::read(platform.cloud()[0].bytes).chars().size(), 2u);
}

TEST_F(Cloud, DiskErrorsDontDamageTheCopyInTheCloud) {
    std::string id = make_hero("甲", 100);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    saves().select(saves().load_character(id));
    for (int step = 0, reached = true; reached; step++) {
        saves().current["gold"] = step;
        pass(61);
        DiskFaults::from(step, true);
        bool told = upload() == "已上传到云";
        reached = DiskFaults::reached();
        DiskFaults::none();
        Dict hero;
        for (const CloudBundle::File& file : CloudBundle::read(platform.cloud()[0].bytes).files)
            if (CloudBundle::is_hero(file.name))
                hero = file.record;
        EXPECT_EQ(hero.text("name"), "甲") << step;
        EXPECT_TRUE(!told || hero.whole("gold") == step) << step;
        saves().flush();
    }
    files::set_fault([](const char* step, const std::string&) { return std::string(step) == "remove"; });
    EXPECT_TRUE(remove(seen()).starts_with("云上那份没备份成，没有动它"));
    EXPECT_EQ(platform.cloud().size(), 1u);
}

TEST_F(Cloud, InvalidBundlesAreRejected) {
    std::string hero = crypto::base64(
        SaveCrypt::pack(json::write(Dict{{"id", "5"}, {"class", "mage"}, {"level", 3}, {"save_version", 5}})));
    auto bundle = [&](const std::string& name, const Value& content, double version = 1) {
        return json::write(Dict{{"v", version}, {"time", 5}, {"files", Dict{{name, content}}}});
    };
    EXPECT_EQ(CloudBundle::read(bundle("char_5.json", hero)).hero_count(), 1);
    std::string deep(100'000, '[');
    for (const std::string& text :
         {std::string("no json"), deep, std::string("{\"v\": 1, \"files\": []}"), bundle("char_5.json", hero, 2),
          bundle("settings.cfg", hero), bundle("../char_5.json", hero), bundle("char_x.json", hero),
          bundle("char_" + std::string(300, '7') + ".json", hero), bundle("char_5.json.bak", hero),
          bundle("char_5.json", 7), bundle("char_5.json", "%%%"), bundle("char_5.json", crypto::base64("{}")),
          bundle("char_5.json", crypto::base64(deep)), bundle("profile.json", hero)})
        EXPECT_TRUE(CloudBundle::read(text).empty()) << text.substr(0, 80);
}

TEST_F(Cloud, LateRepeatedAndMissingAnswersAreHandled) {
    make_hero("甲", 100);
    start();
    struct {
        std::vector<Mood> moods;
        const char* said;
    } rows[] = {
        {{Mood::REFUSED}, "上传失败，请稍后再试"},
        {{Mood::SILENT}, "上传失败，请稍后再试"},
        {{Mood::ODD}, "上传失败，请稍后再试"},
        {{Mood::WELL, Mood::REFUSED}, "上传失败，请稍后再试"},
        {{Mood::TWICE, Mood::TWICE}, "已上传到云"},
        {{Mood::CUT}, "上传失败，请稍后再试"},  // half a list doesn't mean that the cloud is empty
        {{Mood::REFUSED}, "上传失败，请稍后再试"},
        {{Mood::WELL, Mood::LATE}, "上传失败，请稍后再试"},  // this answer comes during the next upload, below
    };
    for (const auto& row : rows) {
        platform.moods.assign(row.moods.begin(), row.moods.end());
        EXPECT_EQ(upload(), row.said);
    }
    pass(61);
    std::string answer;
    platform.moods = {Mood::WELL,
                      Mood::SILENT};  // the upload gets lost, and then the late answer to the previous one arrives
    cloud().upload_now(seen(), [&](const std::string& text) { answer = text; });
    pass(2);
    EXPECT_TRUE(platform.asked.ends_with("update "));
    platform.answer_late();
    pass(20);
    EXPECT_EQ(answer, "上传失败，请稍后再试");

    // A copy whose answer was lost is still recognised as ours, so automatic uploads continue.
    cloud().set_auto(true);
    platform.moods = {Mood::WELL, Mood::LOST};
    pass(200);
    size_t uploads = platform.asked.size();
    saves().save_profile();
    pass(200);
    EXPECT_GT(platform.asked.size(), uploads);
    // A copy from another phone isn't overwritten.
    platform.cloud()[0].extra = "other";
    saves().save_profile();
    pass(200);
    EXPECT_EQ(platform.cloud()[0].extra, "other");
    EXPECT_TRUE(platform.asked.ends_with("list "));

    // A copy that was received incompletely isn't treated as broken.
    platform.moods = {Mood::WELL, Mood::CUT};
    EXPECT_TRUE(download().starts_with("已下载云存档（1 个角色）"));

    // An outdated copy isn't treated as the latest one.
    std::string old = platform.cloud()[0].bytes;
    pass(300);
    EXPECT_EQ(upload(), "已上传到云");
    platform.cloud()[0].bytes = old;
    platform.cloud()[0].extra = CloudNotes::new_stamp(Clock::unix_time());  // uploaded by another phone
    EXPECT_EQ(download(), "云存档没下载下来，请稍后再试");
    // The outdated copy is only accepted after several attempts. Even then it isn't overwritten automatically.
    EXPECT_TRUE(download().starts_with("已下载云存档（1 个角色）"));
    saves().save_profile();
    pass(300);
    EXPECT_EQ(platform.cloud()[0].bytes, old);

    // A copy from a later version of the game isn't treated as broken.
    platform.cloud()[0].bytes = text::replace(old, "\"v\":1", "\"v\":2");
    EXPECT_TRUE(download().starts_with("云上的存档是新版本的游戏传的"));
}

// The player wants to delete or replace a copy that the game couldn't read. That only happens if it is still the same
// copy, if it still can't be read, and after a backup of it was written to the disk.
TEST_F(Cloud, UnreadableCopyIsOnlyReplacedAfterABackup) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    const ScriptedPlatform::Copy good = platform.cloud()[0];
    const std::string BROKEN = "no save at all";
    struct {
        const char* what;
        std::string bytes, stamp;
        bool disk;
        const char* stays;
    } rows[] = {
        {"another phone was faster", good.bytes, "newer", true, "云上的存档刚换成了新的"},
        {"it can be read again", good.bytes, good.extra, true, "云上的存档又读得出来了"},
        {"the backup can't be written", BROKEN, good.extra, false, "云上那份没备份成"},
        {"it still can't be read", BROKEN, good.extra, true, nullptr},
    };
    for (const auto& row : rows)
        for (bool deletes : {true, false}) {
            SCOPED_TRACE(row.what);
            platform.cloud() = {good};
            platform.cloud()[0].bytes = BROKEN;
            CloudSave::Fetched seen;
            cloud().fetch([&](const CloudSave::Fetched& fetched) { seen = fetched; });
            pass(70);
            EXPECT_TRUE(seen.problem.empty() && !seen.archive.empty() && seen.bundle.empty());
            platform.cloud()[0].bytes = row.bytes;
            platform.cloud()[0].extra = row.stamp;
            files::remove_folder("broken");
            if (!row.disk)
                files::set_fault([](const char*, const std::string& path) { return !path.starts_with("broken/"); });
            std::string answer =
                deletes ? remove(seen) : said([&](CloudSave::MessageCallback then) { cloud().upload_now(seen, then); });
            files::set_fault(nullptr);
            EXPECT_TRUE(answer.starts_with(row.stays ? row.stays : deletes ? "云存档已删除" : "已上传到云")) << answer;
            EXPECT_EQ(!platform.cloud().empty() && platform.cloud()[0].bytes == row.bytes, bool(row.stays));
            std::vector<std::string> kept = files::list("broken");
            ASSERT_EQ(kept.size(), row.stays ? 0u : 1u);
            std::string bytes;
            EXPECT_TRUE(row.stays ||
                        (crypto::from_base64(files::read_or("broken/" + kept[0]), bytes) && bytes == BROKEN));
        }
}

TEST_F(Cloud, DownloadedCopyIsntReplacedByAnUploadThatBeganBefore) {
    make_hero("甲", 200);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    const std::string copy = platform.cloud()[0].bytes;
    pick_up("other");
    make_hero("乙", 100);
    start();
    CloudSave::Fetched seen;
    cloud().fetch([&](const CloudSave::Fetched& fetched) { seen = fetched; });
    pass(1);
    cloud().set_auto(true);
    platform.moods = {Mood::LATE};
    pass(5);
    ASSERT_EQ(platform.late.size(), 1u);  // the automatic upload of his own saves is under way
    EXPECT_TRUE(cloud().apply_cloud(seen).starts_with("已下载云存档（1 个角色）"));
    platform.answer_late();
    pass(5);
    EXPECT_TRUE(platform.cloud()[0].bytes == copy);
    pass(200);
    EXPECT_EQ(CloudBundle::read(platform.cloud()[0].bytes).chars()[0].name, "甲");
    put_into_chest("sword");
    pass(200);
    EXPECT_FALSE(platform.cloud()[0].bytes == copy) << "what he plays now is uploaded automatically";
}

// The copy in the cloud lacks the damaged hero. The player knows that, because he uploaded it himself.
TEST_F(Cloud, AutomaticUploadsContinueAfterDownloadingACopyWithoutTheDamagedHero) {
    std::string id = make_hero("甲");
    start();
    files::write("char_" + id + ".json", "scribble");
    ASSERT_EQ(upload(), "已上传到云");
    for (const char* phone : {"phone", "other"}) {
        pick_up(phone);
        start();
        ASSERT_TRUE(download().starts_with("已下载"));
        const std::string copy = platform.cloud()[0].bytes;
        cloud().set_auto(true);
        put_into_chest(phone);
        pass(200);
        EXPECT_FALSE(platform.cloud()[0].bytes == copy) << phone;
    }
}

TEST_F(Cloud, UploadSucceedsAfterThePhoneSlept) {
    make_hero("甲");
    start();
    cloud().set_auto(true);
    tree().notice.emit(Notice::APP_PAUSED);
    saves().flush();
    Clock::advance(3600);
    pass(2);
    ASSERT_EQ(platform.cloud().size(), 1u);
    pick_up("other");
    EXPECT_EQ(download(), "已下载云存档（1 个角色）");
}

TEST_F(Cloud, QuittingDoesntWaitForeverForTheLastUpload) {
    std::string id = make_hero("甲");
    start();
    cloud().set_auto(true);
    platform.moods = {Mood::WELL, Mood::SILENT};
    saves().select(saves().load_character(id));
    bool quit = false;
    cloud().before_quit([&] { quit = true; });
    pass(4);
    EXPECT_FALSE(quit);
    saves().current["gold"] = 5;  // the player goes on playing
    pass(5);
    EXPECT_TRUE(quit);
    EXPECT_EQ(saves().load_character(id).whole("gold"), 5);
}

// The player starts the game on a new phone, downloads his hero, and looks at the cloud screen. He then plays cards
// until the platform ends his playing time.
TEST_F(Cloud, HeroesCanBeDownloadedAndPlayedOnANewPhone) {
    make_hero("甲", 100);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    open_app("other");
    tap("开始游戏");
    EXPECT_TRUE(Driver::sees("发现云存档：1 个角色 · 甲 1 级"));
    tap("下载");
    EXPECT_TRUE(Driver::sees("已下载云存档（1 个角色）"));
    tap("云存档");
    EXPECT_TRUE(Driver::sees("两边玩的时间一样")) << Driver::describe_screen();
    saves().profile["stash"] = Dict{{"pages", List{List{Dict{{"base_id", "axe_1"}}}}}};
    tap("上传到云");
    EXPECT_TRUE(Driver::sees("「甲」不变") && Driver::sees("共享仓库会换掉（现在 0 件，换成 1 件）"))
        << Driver::describe_screen();
    tap("取消");
    std::string whole = platform.cloud()[0].bytes;
    platform.cloud()[0].bytes = text::replace(whole, "\"v\":1", "\"v\":2");  // looking again wouldn't help
    tap("重新读取");
    for (const char* change : {"上传到云", "下载到手机", "删除云存档"}) {
        tap(change);
        EXPECT_TRUE(Driver::sees("先把这台手机上的游戏更新了") && !Driver::sees("先点「重新读取」") &&
                    !Driver::sees("云上没有"))
            << Driver::describe_screen();
    }
    platform.cloud()[0].bytes = whole;
    platform.moods = {Mood::WELL, Mood::REFUSED};  // a copy that couldn't be read may still be complete
    tap("重新读取");
    tap("删除云存档");
    EXPECT_TRUE(Driver::sees("还没读到云上的存档，先点「重新读取」"));
    tap("×");
    tap("进入游戏");
    auto* world = first<World>(tree().root());
    ASSERT_TRUE(world);
    auto* cards = new BlackjackScreen;
    cards->closed.connect(world, [world] { world->popups->close(); });
    world->popups->open(cards);
    while (cards->game.phase != Blackjack::PLAY) {  // some hands end at once
        saves().current["gold"] = 5000;
        cards->deal();
    }
    cards->game.dealer = {{10, 0}, {7, 0}};
    cards->game.player = {{10, 1}, {10, 2}};
    platform.compliance_result.emit(1050);
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("今天的游戏时间已经用完了，进度已保存"));
    EXPECT_NE(saves().list_characters().get(0).dict().num("gold"), 4000);  // the hand was played to its end

    platform.compliance_result.emit(500);  // he may play again, until the frame in which he enters the game
    Driver::wait(0.5);
    tap("开始游戏");
    auto* select = first<CharSelect>(tree().root());
    ASSERT_TRUE(select);
    platform.compliance_result.emit(1050);
    select->enter_game.emit(saves().list_characters().get(0).dict());
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("今天的游戏时间已经用完了"));
    EXPECT_FALSE(saves().playing());

    platform.compliance_result.emit(
        500);  // he may play again, but the game can't be entered while his saves are being replaced
    Driver::wait(0.5);
    tap("开始游戏");
    files::set_fault([](const char*, const std::string& path) {
        return path.find("save_swap.out") != path.npos || path.find("save_swap.next") != path.npos;
    });
    EXPECT_FALSE((SaveSwap{"in", "aside", ""}.run()));
    files::set_fault(nullptr);
    tap("进入游戏");
    EXPECT_TRUE(Driver::sees("存档换到一半"));
    EXPECT_FALSE(saves().playing());
    SaveSwap::finish();
    Game::reset();
}

TEST_F(Cloud, TitleTellsThatProgressWasLostUntilThePlayerContinues) {
    make_hero("甲");
    open_app("phone");
    tap("开始游戏");
    tap("进入游戏");
    ASSERT_TRUE(saves().playing());
    files::set_fault([](const char*, const std::string&) { return false; });
    platform.compliance_result.emit(1001);  // the player has switched to another account
    platform.compliance_result.emit(1000);
    Driver::wait(0.5);
    files::set_fault(nullptr);
    EXPECT_TRUE(Driver::sees("进度没有存下来")) << Driver::describe_screen();
    tap("TapTap 登录");
    platform.compliance_result.emit(500);
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("进度没有存下来"));
    tap("开始游戏");
    platform.compliance_result.emit(1000);
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("TapTap 登录"));
    EXPECT_FALSE(Driver::sees("进度没有存下来"));
    Game::reset();
}

// The player leaves the game in the frame in which his playing time ends.
TEST_F(Cloud, HeroListStaysClosedWhenThePlayingTimeIsOver) {
    make_hero("甲");
    open_app("phone");
    tap("开始游戏");
    tap("进入游戏");
    auto* world = first<World>(tree().root());
    ASSERT_TRUE(world);
    platform.compliance_result.emit(1050);
    world->to_char_select.emit();
    Driver::wait(0.5);
    EXPECT_TRUE(Driver::sees("今天的游戏时间已经用完了")) << Driver::describe_screen();
    Game::reset();
}

// The phone received the list of copies and then slept. Meanwhile the player uploaded a copy from his other phone.
TEST_F(Cloud, PhoneThatSleptDoesntOverwriteANewerCopy) {
    make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    cloud().set_auto(true);
    pass(121);
    saves().save_profile();
    size_t asked = platform.asked.size();
    for (int i = 0; i < 400 && platform.asked.size() == asked; i++)
        pass(0.5);
    ASSERT_TRUE(platform.asked.ends_with("list "));
    Clock::advance(3600);
    platform.cloud()[0].extra = "the other phone's";
    pass(200);
    EXPECT_EQ(platform.cloud()[0].extra, "the other phone's");
}

// Two phones uploaded their first copy in the same minute, and the player has only seen the later one.
TEST_F(Cloud, CopyThatThePlayerHasntSeenIsntLost) {
    make_hero("甲", 100);
    start();
    ASSERT_EQ(upload(), "已上传到云");
    ScriptedPlatform::Copy unseen = platform.cloud()[0];
    unseen.uuid = "the other phone's";
    unseen.extra = CloudNotes::new_stamp(Clock::unix_time());
    pick_up("other");
    make_hero("乙");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    platform.cloud().insert(platform.cloud().begin(), unseen);
    remove(seen());
    int there = 0;  // copies of the hero in the cloud or among the backups
    for (const ScriptedPlatform::Copy& copy : platform.cloud())
        there += CloudBundle::read(copy.bytes).chars()[0].name == "甲";
    for (const SaveBackups::Backup& one : SaveBackups::list())
        there += one.chars[0].name == "甲";
    EXPECT_GT(there, 0) << "the hero disappeared without the player's knowledge";
}

// A damaged file was replaced by its backup, and the player went on. The copy in the cloud may contain things that the
// backup lacks, so it mustn't be overwritten automatically.
TEST_F(Cloud, SavesRestoredFromABackupArentUploadedAutomatically) {
    struct {
        const char* file;
        const char* backup;
    } rows[] = {
        {"hero", "whole"},       {"hero", "with a bad digest"}, {"chest", "whole"}, {"chest", "with a bad digest"},
        {"chest", "unreadable"},
    };
    for (const auto& [damaged, backup] : rows) {
        SCOPED_TRACE(damaged + std::string(", the backup ") + backup);
        pick_up("phone");
        platform.cloud().clear();
        std::string id = make_hero("甲");
        saves().select(saves().load_character(id));
        for (const char* what : {"axe", "sword"}) {
            saves().current["holds"] = what;
            saves().profile["stash"] = what;
            saves().save_current();
            ASSERT_TRUE(saves().flush());
        }
        saves().current = Dict();
        start();
        ASSERT_EQ(upload(), "已上传到云");
        const std::string good = platform.cloud()[0].bytes;
        std::string file = damaged == std::string("hero") ? "char_" + id + ".json" : "profile.json",
                    older = files::read_or(file + ".bak");
        files::write(file, "scribble");
        if (backup == std::string("with a bad digest"))  // the text of the file can be rescued
            files::write(file + ".bak", older.replace(10, 1, 1, char(older[10] ^ 1)));
        else if (backup == std::string("unreadable"))
            files::write(file + ".bak", "scribble");
        restart();
        for (int i = 0; i < 2; i++) {  // until the backup has been replaced, too
            saves().select(saves().load_character(id));
            ASSERT_TRUE(saves().deselect());
        }
        start();
        cloud().set_auto(true);
        CloudSave::touch();
        pass(200);
        EXPECT_TRUE(platform.cloud()[0].bytes == good);
        for (const Value& hero : saves().list_characters())
            saves().delete_character(SaveManager::id_of(hero.dict()));
    }
}

// The hero's file is lost twice, and each time an older backup replaces it. After the first time the player uploads the
// backup himself. After the second time it mustn't be uploaded automatically.
TEST_F(Cloud, HeroDamagedASecondTimeIsntUploadedAutomatically) {
    std::string id = make_hero("甲"), good;
    start();
    for (const char* holds : {"axe", "sword"}) {
        saves().select(saves().load_character(id));
        saves().current["holds"] = holds;
        ASSERT_TRUE(saves().deselect());
        ASSERT_EQ(upload(), "已上传到云");
        good = platform.cloud()[0].bytes;
        files::remove("char_" + id + ".json");
        restart();
        start();
        if (holds == std::string("axe"))
            ASSERT_EQ(upload(), "已上传到云");
    }
    cloud().set_auto(true);
    pass(200);
    EXPECT_TRUE(platform.cloud()[0].bytes == good);
}

// The player deletes his damaged hero, and then downloads the intact one from the cloud.
TEST_F(Cloud, DeletedDamagedHeroCanStillBeDownloaded) {
    std::string id = make_hero("甲");
    start();
    ASSERT_EQ(upload(), "已上传到云");
    cloud().set_auto(true);
    files::write("char_" + id + ".json", "scribble");
    make_hero("乙");
    saves().delete_character(id);
    EXPECT_EQ(heroes(), "乙");
    pass(200);
    ASSERT_TRUE(download().starts_with("已下载"));
    EXPECT_EQ(heroes(), "甲");
}

// The file of the chest tells which save of the hero is the latest. Here it was lost before the hero's file was.
TEST_F(Cloud, HeroRestoredFromABackupIsntUploadedAutomaticallyEvenIfTheChestWasLost) {
    std::string id = make_hero("甲");
    files::remove("profile.json");
    restart();
    start();
    ASSERT_EQ(upload(), "已上传到云");
    const std::string good = platform.cloud()[0].bytes;
    files::remove("char_" + id + ".json");
    restart();
    start();
    EXPECT_EQ(heroes(), "甲");
    cloud().set_auto(true);
    pass(200);
    EXPECT_TRUE(platform.cloud()[0].bytes == good);
}

// The game was killed after the chest was written and before the hero was. Both parts belong to one
// save, also when it is only packed for an upload.
TEST_F(Cloud, InterruptedSaveIsUploadedWithTheLatestHero) {
    std::string id = make_hero("甲"), file = "char_" + id + ".json";
    saves().select(saves().load_character(id));
    for (int gold : {1, 2}) {
        saves().current["gold"] = gold;
        saves().save_current();
        ASSERT_TRUE(saves().flush());
    }
    files::rename(file, file + ".tmp");
    files::copy(file + ".bak", file);
    EXPECT_EQ(CloudBundle::make().files[0].record.whole("gold"), 2);
}

TEST_F(Cloud, ComparisonListsWhatHappensToEachHero) {
    EXPECT_EQ(CloudCompare::play_text(59), "不到 1 分钟");
    EXPECT_EQ(CloudCompare::play_text(3599), "59 分钟");
    EXPECT_EQ(CloudCompare::play_text(3660), "1 小时 1 分");
    EXPECT_EQ(CloudCompare::time_text(0), "时间不明");
    CharInfos phone = {
        {"1", "甲", "mage", 5, 1, 1000}, {"2", "乙", "mage", 6, 1, 1000}, {"3", "丙", "mage", 7, 1, 600}};
    CharInfos there = {{"1", "甲", "mage", 5, 1, 1060}, {"2", "乙", "mage", 4, 1, 400}, {"4", "丁", "mage", 2, 1, 9}};
    CloudCompare::Diff diff = CloudCompare::diff(there, phone);
    EXPECT_TRUE(diff.loss);
    EXPECT_EQ(text::join(diff.lines, "|"),
              "「甲」不变|「乙」6 级 → 4 级（少玩 10 分钟）|「丙」会没有（7 级，玩了 10 分钟）|「丁」会多出来（2 级）");
}

TEST_F(Cloud, ScoreBelongsToTheHeroWhoEarnedIt) {
    GameConfig::LEADERBOARD_ID = "board";
    std::string first = make_hero("甲"), second = make_hero("乙");
    saves().select(saves().load_character(first));
    saves().current["abyss_best"] = 4;
    Leaderboard::sync();
    saves().deselect();
    saves().select(saves().load_character(second));
    platform.board_result.emit(1009, "");  // the answer comes when another hero is playing
    EXPECT_EQ(saves().current.whole("lb_sent"), 0);
    Leaderboard::sync();
    platform.board_result.emit(1009, "");
    Leaderboard::sync();
    EXPECT_EQ(saves().current.whole("lb_sent"), 1);
    EXPECT_EQ(platform.scores, (std::vector<int>{104, 1}));
    Leaderboard::reset();
    GameConfig::LEADERBOARD_ID.clear();

    auto score = [](const char* hero) {
        return Leaderboard::record_text(Leaderboard::score_of(json::parse(hero).value.dict()));
    };
    EXPECT_EQ(score(R"({"tier_open": 7})"), "深渊 第 2 层");
    EXPECT_EQ(score(R"({"tier_open": 3, "tier_clears": [1, 2]})"), "噩梦 Ⅲ");
    EXPECT_EQ(score(R"({"tier_open": 4, "tier_clears": [1, 2, 3]})"), "噩梦 Ⅲ 通关");
    EXPECT_EQ(score(R"({"level": 4})"), "剧情 第一幕");
}
