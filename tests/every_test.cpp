#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"

#include <gtest/gtest.h>

#include <cstdlib>

// What holds for every test, whichever ran before it and whatever the machine is doing.
namespace {

// Tests never touch a player's own files: all of one process share a folder that goes away at the end.
class ScratchFolder : public testing::Environment {
public:
    void SetUp() override {
        Log::set_quiet(true);
        for (std::string folder : {"/dev/shm/yongye_test.XXXXXX", "/tmp/yongye_test.XXXXXX"})      // the first is memory, where there is any
            if (mkdtemp(folder.data()))
                return files::set_user_folder(folder);
        FAIL() << "nowhere to write";
    }
    void TearDown() override { files::remove_folder(files::user_folder()); }
};

// Each begins with the same chance, and at the same hour of a day on which time passes only when told.
class SameStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Random::seed_all(1);
        Clock::drive();
    }
};

const auto* folder = testing::AddGlobalTestEnvironment(new ScratchFolder);
const bool alike = (testing::UnitTest::GetInstance()->listeners().Append(new SameStart), true);

}  // namespace
