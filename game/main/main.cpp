#include "engine/app/app.h"
#include "game/main/entry.h"

#include <cstdio>

int main() {
    std::string error;
    if (!App::start({.title = "永夜魔君"}, error)) {
        std::fprintf(stderr, "%s\n", error.c_str());
        return 1;
    }
    App::run(open_game);
    App::stop();
}
