#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"

#include <gtest/gtest.h>

#include <cstdlib>

// Makes every test independent of earlier tests and of the machine.
namespace {

// Tests never touch a player's own files. All tests of a process share a temporary folder, which is
// removed at the end.
class ScratchFolder : public testing::Environment {
public:
    void SetUp() override {
        Log::set_quiet(true);
        // The first folder is in memory, but not every system has it.
        for (std::string folder : {"/dev/shm/yongye_test.XXXXXX", "/tmp/yongye_test.XXXXXX"})
            if (mkdtemp(folder.data()))
                return files::set_user_folder(folder);
        FAIL() << "no folder for temporary files";
    }
    void TearDown() override { files::remove_folder(files::user_folder()); }
};

// Every test starts with the same random seed and the same time of day. Time only passes when the test says so.
class SameStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Random::seed_all(1);
        Clock::simulate();
    }
};

const auto* folder = testing::AddGlobalTestEnvironment(new ScratchFolder);
const bool alike = (testing::UnitTest::GetInstance()->listeners().Append(new SameStart), true);

}  // namespace
