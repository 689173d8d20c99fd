#pragma once
#include "engine/tree/object.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"

#include <functional>
#include <vector>

// Curves from 0 to 1. The BACK curves go a little beyond these limits.
enum class Ease {
    LINEAR,
    IN_QUAD,
    OUT_QUAD,
    IN_OUT_QUAD,
    IN_CUBIC,
    OUT_CUBIC,
    IN_OUT_CUBIC,
    IN_SINE,
    OUT_SINE,
    IN_OUT_SINE,
    IN_BACK,
    OUT_BACK,
    IN_OUT_BACK,
};
double eased(Ease ease, double t);

// An animation that consists of steps, which run one after the other unless parallel() is called. `Node::tween` creates
// a tween, which ends with the node. For example:
//     tween("fade").to(0.4, [this](double t) { modulate.a = 1 - t; }).call([this] { queue_free(); });
class Tween : public Object {
public:
    using Step = std::function<void(double)>;

    // For `seconds`, calls `step` in each frame. Its argument is the eased progress, which ends with 1.
    Tween& to(double seconds, Step step, Ease ease = Ease::LINEAR);
    template <class T, class Set>
    Tween& value(T from, T to, double seconds, Set set, Ease ease = Ease::LINEAR) {
        return this->to(
            seconds, [=](double t) { set(T(from + (to - from) * t)); }, ease);
    }
    Tween& wait(double seconds) { return to(seconds, nullptr); }
    Tween& call(std::function<void()> what);
    Tween& parallel();              // the step that is added next runs at the same time as the one before it
    Tween& repeat(int times = -1);  // plays all steps `times` times in total; -1: forever
    Tween& run_in_pause();          // also runs while the tree is paused
    void stop() { _done = true; }
    bool running() const { return !_done; }

private:
    friend class Tree;
    struct Part {
        double seconds;
        Step step;
        std::function<void()> call;
        Ease ease;
        bool parallel;  // runs at the same time as the previous part
        bool done = false;
    };
    void _advance(double delta);
    std::vector<Part> _parts;
    size_t _at = 0;  // index of the first part that runs now; parallel ones follow it
    double _time = 0;
    int _plays = 1;
    bool _next_is_parallel = false, _in_pause = false, _done = false;
};
