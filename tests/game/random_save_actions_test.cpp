#include "engine/files/files.h"
#include "tests/saves_player.h"

#include <gtest/gtest.h>

// A simulated player does random things with his saves, and nothing may be lost, doubled or mixed
// up between heroes. Each test run plays a few of them. To play others:
//
//     build/test/tests/unit --gtest_filter='RandomSaveActions.*' --gtest_shuffle --gtest_repeat=1000
//
// A failure is reported with the fewest steps that still cause it. To repeat it, pass the printed
// number to --gtest_random_seed. Write the steps as a new test of `Saves` or `CloudPhones`, where
// each takes one line, then fix the fault and keep the test.
namespace {

using AnySteps = std::vector<SavesPlayer::Step>;

std::string fault_of(const AnySteps& steps, const std::string& folder) {
    SavesPlayer player(folder);
    player.play(steps);
    return player.fault();
}

// Removes all steps that aren't needed for the fault: first half of them, then a quarter, and finally single steps.
AnySteps shortest(AnySteps steps, const std::string& folder) {
    for (size_t size = steps.size() / 2; size > 0; size /= 2)
        for (bool again = true; again;) {
            again = false;
            for (size_t at = 0; at < steps.size();) {
                AnySteps fewer = steps;
                fewer.erase(fewer.begin() + long(at), fewer.begin() + long(std::min(at + size, steps.size())));
                if (fault_of(fewer, folder).empty())
                    at += size;
                else
                    steps = fewer, again = size == 1;
            }
        }
    for (SavesPlayer::Step& step : steps) {
        auto trouble = std::exchange(step.trouble, SavesPlayer::Step::NONE);
        if (fault_of(steps, folder).empty())
            step.trouble = trouble;
    }
    return steps;
}

}  // namespace

TEST(RandomSaveActions, NeverLoseDuplicateOrMixUpItems) {
    constexpr int PLAYERS = 12, STEPS = 100;
    std::string before = files::user_folder(), folder = before + "/any";
    int chance = GTEST_FLAG_GET(shuffle) ? testing::UnitTest::GetInstance()->random_seed() : 0;
    for (int i = 0; i < PLAYERS && !HasFailure(); i++) {
        AnySteps steps = SavesPlayer::any_steps(uint64_t(chance * PLAYERS + i), STEPS);
        if (fault_of(steps, folder).empty())
            continue;
        steps = shortest(steps, folder);
        SavesPlayer player(folder);
        player.play(steps);
        ADD_FAILURE() << player.fault() << "\n"
                      << player.story << "Again: --gtest_shuffle --gtest_random_seed=" << chance;
    }
    files::set_user_folder(before);
}
