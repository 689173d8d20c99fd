#include "engine/sound/sound.h"
#include "engine/tree/clock.h"
#include "game/core/music.h"
#include "game/core/sfx.h"
#include "game/core/tuning.h"
#include "game/defs/monster_defs.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <sstream>

// On the silent device, sounds and fades last as long as on a real one.
class SoundTest : public testing::Test {
protected:
    void SetUp() override {
        Clock::simulate();
        Sfx::reset();
        Music::reset();
        pass(5);
    }
    void pass(double seconds) {
        Clock::advance(seconds);
        sound::step(seconds);
    }
    int sounding() {
        int count = 0;
        for (int voice = 0; voice < sound::VOICES; voice++)
            count += sound::is_playing(voice);
        return count;
    }
    int active_player() { return sound::music_db(0) > sound::music_db(1) ? 0 : 1; }
};

TEST_F(SoundTest, SameSoundPlaysAtMostThreeTimesAtOnce) {
    Sfx::play("hit_heavy");
    pass(0.02);
    Sfx::play("hit_heavy");  // too soon after the last one
    EXPECT_EQ(sounding(), 1);
    pass(0.02);
    Sfx::play("hit_heavy");  // the gap is measured from the first sound, not from the refused one
    EXPECT_EQ(sounding(), 2);
    pass(0.04);
    Sfx::play("hit_heavy");
    pass(0.04);
    Sfx::play("hit_heavy");  // three copies is the maximum
    EXPECT_EQ(sounding(), 3);
    Sfx::play("hit_light");
    EXPECT_EQ(sounding(), 4);
    pass(2);
    EXPECT_EQ(sounding(), 0);
    Sfx::play("no_such_sound");
    Sfx::play("");
    EXPECT_EQ(sounding(), 0);
}

TEST_F(SoundTest, MoreSoundsThanVoicesKeepAllVoicesBusy) {
    const char* const LONG[] = {"god_death", "eye_death", "demon_death", "eye_madness", "flood_rise", "water_intro"};
    for (int round = 0; round < 3; round++) {
        for (const char* id : LONG)
            Sfx::play(id, 0, 0);
        pass(0.05);
    }
    EXPECT_EQ(sounding(), sound::VOICES);
}

TEST_F(SoundTest, ImportantSoundsArentCutOff) {
    ASSERT_TRUE(sound::start_recording());
    Sfx::reset();
    Sfx::play("item_drop_legend");
    for (int round = 0; round < 12; round++) {
        for (const char* id :
             {"eye_madness", "flood_rise", "water_intro", "hellhound_howl", "chant", "curse", "burrow_rumble"})
            Sfx::play(id);
        pass(0.04);
    }
    std::vector<sound::StartedSound> started = sound::finish_recording().started;
    EXPECT_GT(started.size(), size_t(sound::VOICES));  // so some sounds were cut off
    EXPECT_EQ(std::ranges::count(started, started[0].voice, &sound::StartedSound::voice), 1);
}

TEST_F(SoundTest, SameVariantOfASoundNeverPlaysTwiceInARow) {
    ASSERT_TRUE(sound::start_recording());
    Sfx::reset();
    for (int blow = 0; blow < 60; blow++) {
        Sfx::play("crit");
        pass(0.5);
    }
    std::vector<sound::StartedSound> started = sound::finish_recording().started;
    std::set<std::string> files;
    for (size_t i = 0; i < started.size(); i++) {
        EXPECT_TRUE(i == 0 || started[i].path != started[i - 1].path);
        files.insert(started[i].path);
    }
    EXPECT_EQ(files.size(), 4u);  // all variants are used
}

TEST_F(SoundTest, MusicCrossfadesAndMissingMusicChangesNothing) {
    Music::play("town");
    pass(1.6);
    int town = active_player();
    EXPECT_NEAR(sound::music_db(town), -6, 0.1);
    Music::play("no_such_piece");
    EXPECT_EQ(Music::current(), "town");

    Music::play("wilds");
    pass(0.5);
    EXPECT_TRUE(sound::is_music_playing(town));
    Music::play("town");  // back before the fade has ended
    pass(0.5);
    EXPECT_TRUE(sound::is_music_playing(0) && sound::is_music_playing(1));
    pass(1.1);
    EXPECT_NE(sound::is_music_playing(0), sound::is_music_playing(1));
    Music::play("");
    EXPECT_TRUE(Music::current().empty());
    pass(1.6);
    EXPECT_FALSE(sound::is_music_playing(0) || sound::is_music_playing(1));
}

TEST_F(SoundTest, MusicPlaysAfterSoundWasRestarted) {
    Music::play("town");
    sound::quit();
    sound::init(true);
    Music::play("town");
    EXPECT_TRUE(sound::is_music_playing(0) || sound::is_music_playing(1));
}

// The recording contains the mixed sound that a player would hear.
TEST_F(SoundTest, OneSoundIsAudibleAndManyDontClip) {
    auto loudest = [&](int times) {
        EXPECT_TRUE(sound::start_recording());
        Sfx::reset();
        for (int i = 0; i < times; i++) {
            Sfx::play("kill_shatter");
            Sfx::play("meteor_impact");
            Sfx::play("thunder_strike");
            pass(0.04);
        }
        pass(0.2);
        sound::Recording tape = sound::finish_recording();
        EXPECT_FALSE(tape.started.empty());
        return tape.samples.empty() ? 0 : *std::max_element(tape.samples.begin(), tape.samples.end());
    };
    EXPECT_GT(loudest(1), 0.1);
    EXPECT_LT(loudest(30), 0.95);
    EXPECT_TRUE(sound::is_silent());
}

TEST_F(SoundTest, MusicIsAudibleAgainAfterMuting) {
    ASSERT_TRUE(sound::start_recording());
    Music::play("town");
    for (bool off : {false, true, false}) {
        sound::set_mute(sound::MUSIC, off);
        pass(3);
    }
    std::vector<float> samples = sound::finish_recording().samples;
    auto loudest = [&](double from, double to) {
        auto at = [&](double second) { return samples.begin() + long(second * sound::Recording::RATE) * 2; };
        return *std::max_element(at(from), at(to));
    };
    EXPECT_GT(loudest(1, 3), 0.01);
    EXPECT_LT(loudest(4, 6), 0.001);
    EXPECT_GT(loudest(6, 9), 0.01);
}

TEST(Tuning, ReportsOnlyRealChanges) {
    Tuning::reset();
    std::vector<Id> heard;
    Object listener;
    Tuning::changed.connect(&listener, [&](Id key) { heard.push_back(key); });
    Tuning::set_value("fx_intensity", 1);
    Tuning::set_value("fx_intensity", 0.5);
    Tuning::set_value("god_mode", true);
    Tuning::reset();
    EXPECT_EQ(heard, (std::vector<Id>{"fx_intensity", "god_mode", "god_mode", "fx_intensity"}));
    EXPECT_TRUE(Tuning::to_json().starts_with("{\n  \"move_speed\": 128,\n  \"attack_speed_mult\": 1,\n"))
        << Tuning::to_json();
}

// A sound without a file is silent, so a misspelt name would go unnoticed.
TEST(Sounds, EverySoundNamedInTheCodeExists) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator("game")) {
        if (entry.path().extension() != ".cpp")
            continue;
        std::ifstream file(entry.path());
        std::string text((std::istreambuf_iterator<char>(file)), {});
        const std::string CALL = "Sfx::play(\"";
        for (size_t at = 0; (at = text.find(CALL, at)) != std::string::npos;) {
            at += CALL.size();
            std::string id = text.substr(at, text.find('"', at) - at);
            EXPECT_TRUE(Sfx::has(id)) << id << " in " << entry.path();
        }
    }
}

// Boss voices are louder than a whole fight, and nothing cuts or softens them. Common monsters with
// such a voice would drown everything else.
TEST(Sounds, OnlyBossesHaveBossVoices) {
    std::ifstream family("art/sound/bosses.txt");
    std::set<std::string> voices;
    for (std::string line, word, name; std::getline(family, line);)
        if (std::istringstream words(line); words >> word >> name && word == "sound")
            voices.insert(name);
    ASSERT_TRUE(voices.count("tusk_roar"));
    for (auto& [kind, record] : MonsterDefs::defs())
        for (auto& [key, value] : record.dict())
            if (key.text().starts_with("sfx_") && !record.dict().flag("boss"))
                EXPECT_FALSE(voices.count(value.id().text())) << kind.text() << ' ' << key.text();
}
