#include "engine/app/app.h"
#include "game/main/entry.h"
#include "game/trial/trial_scene.h"

#include <cstdio>
#include <cstring>

// Starts the game, or with the option `--trial` the trial ground (`Trial`).
int main(int count, char** words) {
    bool trial = count > 1 && !std::strcmp(words[1], "--trial");
    std::string error;
    if (!App::start({.title = "永夜魔君", .pointer = "assets/ui/gothic/pointer.png"}, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    App::run(trial ? open_trial : open_game);
    App::stop();
}
