#pragma once
#include "engine/app/driver.h"
#include "engine/canvas/renderer.h"
#include "engine/controls/layout.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/core/saves/cloud_notes.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_backups.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/main/entry.h"
#include "game/main/game.h"
#include "tests/disk_faults.h"
#include "tests/platform.h"

#include <gtest/gtest.h>

#include <set>

// Base class for tests of the cloud save: a player with several phones. Each phone has a user folder of its own.
class CloudPhones : public testing::Test {
protected:
    using Mood = ScriptedPlatform::Mood;
    ScriptedPlatform platform;
    std::string before = files::user_folder();
    CloudSave& cloud() { return *CloudSave::inst; }

    void SetUp() override {
        Clock::simulate();
        TapLogin::platform = &platform;
        pick_up("phone");
        log_in("a1");
    }
    void TearDown() override {
        files::set_fault(nullptr);
        TapLogin::reset();
        TapLogin::platform = nullptr;
        SaveManager::reset();
        tree().reset();
        for (const char* phone : {"phone", "other"})
            files::remove_folder(before + "/" + phone);
        files::set_user_folder(before);
    }
    // Closes the app and starts it on that phone.
    void pick_up(const std::string& phone) {
        SaveManager::reset();
        files::set_user_folder(before + "/" + phone);
        restart();
    }
    // Restarts the app with the files on the disk.
    void restart() {
        SaveManager::reset();
        tree().reset();
        tree().root()->add_child(&saves());
        tree().root()->add_child(new CloudSave);
    }
    void log_in(const std::string& account) {
        platform.who = Dict{{"openid"_id, account}};
        platform.known = true;
        TapLogin::reset();
        TapLogin::start(true);
        platform.compliance_result.emit(500);
        ASSERT_TRUE(TapLogin::allowed());
    }
    void pass(double seconds) {
        for (double t = 0; t < seconds; t += 0.5) {
            Clock::advance(0.5);
            tree().frame(0.5);
            saves().flush();  // the disk thread doesn't follow the simulated clock
        }
    }
    // Calls `call`, waits until it has finished, and returns its answer.
    std::string said(const std::function<void(CloudSave::MessageCallback)>& call) {
        std::string answer = "…";
        call([&](const std::string& text) { answer = text; });
        pass(1);
        for (int i = 0; i < 90 && answer == "…"; i++)
            pass(1);
        return answer;
    }
    // The latest copy in the cloud, as if the player had just looked at it.
    CloudSave::Fetched seen() {
        CloudSave::Fetched all;
        if (!platform.cloud().empty())
            all = {"", Dict{{"extra", platform.cloud().back().extra}},
                   CloudBundle::read(platform.cloud().back().bytes)};
        return all;
    }
    std::string upload() {
        pass(61);
        return said([&](CloudSave::MessageCallback then) { cloud().upload_now(seen(), std::move(then)); });
    }
    std::string remove(const CloudSave::Fetched& seen) {
        return said([&](CloudSave::MessageCallback then) { cloud().delete_cloud(seen, std::move(then)); });
    }
    std::string download() {
        return said([&](CloudSave::MessageCallback then) { cloud().download(std::move(then)); });
    }
    std::string start() {  // what the cloud offers on a phone without heroes, or why nobody may play
        return said([&](CloudSave::MessageCallback then) {
            cloud().on_start([then](const CloudSave::Fetched& found) {
                then(found.problem.empty() ? found.archive.text("summary"_id, "nothing") : found.problem);
            });
        });
    }
    std::string make_hero(const std::string& name, double play = 0) {
        Dict hero = saves().new_character(name);
        hero["play_time"] = play;
        saves().select(hero);
        saves().deselect();
        return SaveManager::id_of(hero);
    }
    std::string heroes() {
        std::set<std::string> names;
        for (const Value& hero : saves().list_characters())
            names.insert(hero.dict().text("name"));
        std::string all;
        for (const std::string& name : names)
            all += name;
        return all;
    }
    // Starts the whole game on that phone, up to its title.
    void open_app(const std::string& phone) {
        SaveManager::reset();
        Game::reset();
        Layout::reset();
        files::set_user_folder(before + "/" + phone);
        std::string error;
        if (!Renderer::get().running())
            Renderer::get().start(Renderer::COUNTING, error);
        Renderer::get().set_screen(1280, 720);
        open_game();
        TapLogin::start(true);
        platform.compliance_result.emit(500);
        Driver::wait(0.5);
    }
    void tap(const std::string& text) {
        std::string error;
        EXPECT_TRUE(Driver::tap(text, error)) << error << "\n" << Driver::describe_screen();
        Driver::wait(0.5);
    }
    void put_into_chest(const std::string& what) {
        saves().profile["stash"] = what;
        saves().save_profile();
        ASSERT_TRUE(saves().flush());
    }
};
