#include "engine/app/script.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "game/main/entry.h"

#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

// Plays the game by a script, off screen, with a user folder of its own. The command `kill`
// replaces this process with a new one that continues after that line. The game isn't notified and
// saves nothing, as when a phone kills an app.
int main(int count, char** arguments) {
    std::string path, user, pictures;
    int line = 1;
    bool watch = false, keep = false;
    Script script;
    for (int i = 1; i < count; i++) {
        auto option = [&](const char* name) { return !std::strcmp(arguments[i], name) && i + 1 < count; };
        if (option("--user"))
            user = arguments[++i], keep = true;
        else if (option("--pictures"))
            pictures = arguments[++i];
        else if (!std::strcmp(arguments[i], "--watch"))
            watch = true;
        else if (option("--after-kill"))  // line to continue from
            line = std::atoi(arguments[++i]);
        else if (option("--time"))
            script.options.unix_start = std::atof(arguments[++i]);
        else if (option("--scratch"))
            user = arguments[++i];
        else
            path = arguments[i];
    }
    std::ifstream file(path);
    if (!file) {
        if (!path.empty())
            std::fprintf(stderr, "can't read the script %s\n", path.c_str());
        std::fprintf(stderr, "usage: play [--pictures FOLDER] [--user FOLDER] [--watch] SCRIPT\n");
        return 2;
    }
    std::stringstream text;
    text << file.rdbuf();
    std::string name = std::filesystem::path(path).stem();
    if (pictures.empty())
        pictures = "build/pictures/" + name;
    if (user.empty()) {
        char scratch[] = "/tmp/yongye_play.XXXXXX";
        if (!mkdtemp(scratch)) {
            std::perror("can't create a folder in /tmp");
            return 2;
        }
        user = scratch;
    }
    user = std::filesystem::absolute(user);
    files::set_user_folder(user);

    script.options.title = "永夜魔君";
    script.options.off_screen = !watch;
    script.fill_tree = open_game;
    script.pictures = pictures;
    script.kill = [&](int next_line) {
        std::string next = std::to_string(next_line), time = std::to_string(Clock::unix_time());
        std::vector<const char*> words = {arguments[0], "--after-kill", next.c_str(),     "--time",
                                          time.c_str(), "--pictures",   pictures.c_str(), keep ? "--user" : "--scratch",
                                          user.c_str()};
        if (watch)
            words.push_back("--watch");
        words.push_back(path.c_str());
        words.push_back(nullptr);
        execv("/proc/self/exe", const_cast<char**>(words.data()));
        std::perror("play");
        std::_Exit(2);
    };
    bool well = script.play(path, text.str(), line);
    if (!keep)
        std::filesystem::remove_all(user);
    return well ? 0 : 1;
}
