#include "engine/app/app.h"
#include "engine/app/device.h"
#include "engine/app/commands.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"

#include <algorithm>
#include <cstdio>
#include <ctime>

// `frames 3` lets three seconds pass and prints how long the frames took in real time, and their CPU time
// for all threads and for the main thread, because other programs may slow the machine down. `frames 3
// drawn` also renders each frame completely. Another command can follow: `frames 3 drawn go tusk_den`
// runs it first and times it separately, together with the first frame after it. Use it to find stutters.
namespace {

struct Took {  // ms
    double wall, all, main;
    double at = 0;  // s since the measurement began
};

Took now() {
    auto read = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
    };
    return {read(CLOCK_MONOTONIC), read(CLOCK_PROCESS_CPUTIME_ID), read(CLOCK_THREAD_CPUTIME_ID)};
}

template <class What>
Took timed(What what) {
    Renderer::get().finish();
    Took start = now();
    what();
    if (App::draws)
        Renderer::get().finish();
    Took end = now();
    return {end.wall - start.wall, end.all - start.all, end.main - start.main};
}

void print(const char* what, const Took& took) {
    std::printf("%s %.1f ms (CPU %.1f, main thread %.1f)", what, took.wall, took.all, took.main);
}

}  // namespace

static const bool known = Commands::add("frames", [](const Words& words) -> std::string {
    double seconds = words.number(0);
    if (seconds <= 0)
        return "usage: frames SECONDS [drawn] [COMMAND ...]";
    App::draws = words[1] == "drawn";
    static bool warm = false;  // shaders are compiled beforehand, as in the game while its title is shown
    if (App::draws && !std::exchange(warm, true)) {
        print("compiling shaders", timed([] {
                  App::step();
                  while (Renderer::get().compile_next_shader()) {}
              }));
        std::printf("; ");
    }
    Words rest = words.from(1 + App::draws);
    if (!rest.empty()) {
        std::string error;
        print(rest[0].c_str(), timed([&] { error = Commands::run(rest[0], rest.from(1)); }));
        if (!error.empty())
            return error;
        std::printf("; ");
    }
    std::vector<Took> frames;
    for (double time = 0; time < seconds; time += Tree::TICK) {
        frames.push_back(timed([] { App::step(); }));
        frames.back().at = time;
    }
    print("first frame", frames[0]);
    auto median = [&](double Took::*what) {
        std::sort(frames.begin(), frames.end(), [&](const Took& a, const Took& b) { return a.*what > b.*what; });
        return frames[frames.size() / 2].*what;
    };
    double all = median(&Took::all), main = median(&Took::main), wall = median(&Took::wall);
    print("; median", {wall, all, main});
    std::printf("; longest on the main thread %.1f; slowest of %d frames (at: CPU, main thread):",
                std::max_element(frames.begin(), frames.end(), [](auto& a, auto& b) { return a.main < b.main; })->main,
                int(frames.size()));
    for (size_t i = 0; i < std::min<size_t>(frames.size(), 6); i++)
        std::printf(" %.1f (%.2f s: %.1f, %.1f)", frames[i].wall, frames[i].at, frames[i].all, frames[i].main);
    std::printf("\n");
    return "";
});

// `memory` prints how much memory is in use; `memory 200` fails when it is more than 200 MB.
static const bool measured = Commands::add("memory", [](const Words& words) -> std::string {
    int used = int(Device::memory() >> 20);
    std::printf("%d MB, %d texture pages\n", used, Renderer::get().figures().pages);
    return used <= words.number(0, used) ? "" : "this is more than the limit";
});
