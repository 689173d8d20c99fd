#include "engine/app/app.h"
#include "engine/app/script.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"

#include <algorithm>
#include <chrono>
#include <cstdio>

// "frames 3" lets three seconds pass and prints what the steps of each frame cost: the middle, the
// slowest, and when those were. "frames 3 drawn" counts the drawing too. Stutters show here.
static const bool known = Commands::add("frames", [](const Words& words) -> std::string {
    double seconds = words.empty() ? 1 : std::atof(words[0].c_str());
    struct Frame {
        double ms, at;                              // s from the start
    };
    std::vector<Frame> frames;
    auto now = [] { return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count(); };
    App::draws = words.size() > 1;
    for (double time = 0; time < seconds; time += Tree::TICK) {
        double start = now();
        App::step();
        frames.push_back({now() - start, time});
    }
    if (frames.empty())
        return "frames SECONDS";
    std::sort(frames.begin(), frames.end(), [](const Frame& a, const Frame& b) { return a.ms > b.ms; });
    std::printf("%d frames, %.2f ms in the middle; slowest", int(frames.size()), frames[frames.size() / 2].ms);
    for (size_t i = 0; i < std::min<size_t>(frames.size(), 6); i++)
        std::printf(" %.1f (%.2f s)", frames[i].ms, frames[i].at);
    std::printf("\n");
    return "";
});
