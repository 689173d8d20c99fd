#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/files/settings_file.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>

using namespace std::string_literals;

class Files : public testing::Test {
protected:
    std::string before = files::user_folder();
    void SetUp() override { files::set_user_folder(before + "/files"); }
    void TearDown() override {
        files::set_fault(nullptr);
        files::remove_folder(files::user_folder());
        files::set_user_folder(before);
    }
};

TEST_F(Files, FailedOperationsAreReported) {
    EXPECT_TRUE(files::write("a/b.txt", "one"));
    EXPECT_TRUE(files::append("a/b.txt", " two"));
    EXPECT_EQ(files::read_or("a/b.txt"), "one two");
    EXPECT_EQ(files::list("a"), std::vector<std::string>{"b.txt"});
    EXPECT_EQ(files::list_folders(""), std::vector<std::string>{"a"});

    EXPECT_FALSE(files::write("/dev/full", "x"));
    EXPECT_FALSE(files::append("/dev/full", "x"));
    EXPECT_FALSE(files::write("a", "a folder is no file"));
    EXPECT_FALSE(files::write("data/abyss.txt", "packed files are read-only"));
    EXPECT_FALSE(files::write("../outside.txt", "x"));
    EXPECT_FALSE(files::write("a/../../outside.txt", "x"));
    std::string content;
    EXPECT_FALSE(files::read("missing", content));
    EXPECT_FALSE(files::read("a", content));
    EXPECT_FALSE(files::remove("missing"));
    EXPECT_EQ(files::size("missing"), -1);
}

TEST_F(Files, OldFileIsKeptIfReplacingItFails) {
    ASSERT_TRUE(files::replace("save", "old"));
    static const char* failing;
    for (const char* step : {"open", "write", "flush", "rename"}) {
        failing = step;
        files::set_fault([](const char* step, const std::string&) { return std::strcmp(step, failing) != 0; });
        EXPECT_FALSE(files::replace("save", "a new text")) << step;
        files::set_fault(nullptr);
        EXPECT_EQ(files::read_or("save"), "old") << step;
        EXPECT_EQ(files::list("").size(), 1u) << step;
    }
}

TEST_F(Files, OverwritingLeavesNothingOfTheOldText) {
    EXPECT_TRUE(files::overwrite("trail", "a long text"));
    EXPECT_TRUE(files::overwrite("trail", "short"));
    EXPECT_EQ(files::read_or("trail"), "short");
    EXPECT_FALSE(files::overwrite("data/abyss.txt", "packed files are read-only"));
}

TEST_F(Files, UserFolderCanOnlyBeUsedByOneGameAtATime) {
    int tell[2], end[2];
    ASSERT_EQ(pipe(tell) + pipe(end), 0);
    pid_t other = fork();
    if (other == 0) {
        bool had = files::claim_user_folder();
        close(end[1]);
        _exit(write(tell[1], &had, 1) + read(end[0], &had, 1) != 1);  // until the test closes the pipe
    }
    char had = 0;
    EXPECT_EQ(read(tell[0], &had, 1), 1);
    EXPECT_TRUE(had);
    EXPECT_FALSE(files::claim_user_folder());
    close(end[0]);
    close(end[1]);
    waitpid(other, nullptr, 0);
    EXPECT_TRUE(files::claim_user_folder());  // the other process has ended, which releases the folder
    EXPECT_TRUE(files::claim_user_folder());  // a restart within the same process keeps the folder
}

TEST_F(Files, SavingSettingsKeepsOtherEntriesAndComments) {
    files::write("settings.cfg", "; mine\n[audio]\nmusic=0.5\nname=plain text\n\n[other]\nkeep=1\n");
    SettingsFile settings;
    ASSERT_TRUE(settings.load("settings.cfg"));
    EXPECT_EQ(settings.get("audio", "music").num(), 0.5);
    EXPECT_EQ(settings.get("audio", "name").text(), "plain text");
    EXPECT_EQ(settings.get("audio", "none", 3).num(), 3);
    settings.set("audio", "music", 1);
    settings.set("new", "text", "两\n行 = [x]");
    ASSERT_TRUE(settings.save("settings.cfg"));
    SettingsFile again;
    ASSERT_TRUE(again.load("settings.cfg"));
    EXPECT_EQ(again.get("new", "text").text(), "两\n行 = [x]");
    EXPECT_EQ(again.get("audio", "music").num(), 1);
    EXPECT_EQ(again.get("other", "keep").num(), 1);
    EXPECT_TRUE(files::read_or("settings.cfg").starts_with("; mine"));
    EXPECT_FALSE(again.load("missing.cfg"));
}

TEST(Crypto, GivesKnownResultsAndDecodesWhatItEncoded) {
    EXPECT_EQ(crypto::md5_hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
    std::string key(32, '\0'), back;
    for (size_t i = 0; i < 32; i++)
        key[i] = char(i);
    std::string plain = "\x00\x11\x22\x33\x44\x55\x66\x77\x88\x99\xaa\xbb\xcc\xdd\xee\xff"s,
                secret = crypto::aes_encrypt_block(key, plain);
    EXPECT_EQ(crypto::base64(secret), "jqK3ylFnRb/q/EmQS0lgiQ==");
    EXPECT_EQ(crypto::aes_decrypt_block(key, secret), plain);
    std::string iv(16, 'i'), longer = "a text that is no multiple of sixteen";
    EXPECT_EQ(crypto::aes_cfb_decrypt(key, iv, crypto::aes_cfb_encrypt(key, iv, longer)), longer);
    for (const char* text : {"", "a", "ab", "abc"}) {
        ASSERT_TRUE(crypto::from_base64(crypto::base64(text), back));
        EXPECT_EQ(back, text);
    }
    EXPECT_FALSE(crypto::from_base64("a*==", back));
    EXPECT_FALSE(crypto::from_base64("abc", back));
}
