#include "engine/app/log.h"
#include "engine/files/files.h"

#include <gtest/gtest.h>
#include <unistd.h>

// Tests never touch a player's own files: all of them share a folder that goes away at the end.
namespace {
class ScratchFolder : public testing::Environment {
public:
    void SetUp() override {
        Log::set_quiet(true);
        files::set_user_folder((files::exists("/dev/shm") ? "/dev/shm" : "/tmp") + std::string("/yongye_test.") + std::to_string(getpid()));
    }
    void TearDown() override { files::remove_folder(files::user_folder()); }
};
const auto* folder = testing::AddGlobalTestEnvironment(new ScratchFolder);
}  // namespace
