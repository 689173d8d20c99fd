#include "engine/app/app.h"
#include "engine/app/script.h"
#include "engine/tree/tree.h"

#include <algorithm>
#include <cstdio>
#include <ctime>

// "frames 3" lets three seconds pass and prints how much work each frame was: the middle, the
// heaviest, and when those were. "frames 3 drawn" counts the drawing too. Stutters show here.
static const bool known = Commands::add("frames", [](const Words& words) -> std::string {
    double seconds = words.empty() ? 1 : std::atof(words[0].c_str());
    struct Frame {
        double ms, at;                              // s from the start
    };
    std::vector<Frame> frames;
    auto now = [] {                                 // ms of this thread's work: others may use the machine too
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
    };
    App::draws = words.size() > 1;
    for (double time = 0; time < seconds; time += Tree::TICK) {
        double start = now();
        App::step();
        frames.push_back({now() - start, time});
    }
    if (frames.empty())
        return "frames SECONDS";
    std::sort(frames.begin(), frames.end(), [](const Frame& a, const Frame& b) { return a.ms > b.ms; });
    std::printf("%d frames, %.2f ms in the middle; heaviest", int(frames.size()), frames[frames.size() / 2].ms);
    for (size_t i = 0; i < std::min<size_t>(frames.size(), 6); i++)
        std::printf(" %.1f (%.2f s)", frames[i].ms, frames[i].at);
    std::printf("\n");
    return "";
});
