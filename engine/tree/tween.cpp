#include "engine/tree/tween.h"

#include <cmath>

double eased(Ease ease, double t) {
    constexpr double BACK = 1.70158;
    auto in_out = [t](auto in) { return t < 0.5 ? in(t * 2) / 2 : 1 - in(2 - t * 2) / 2; };
    auto quad = [](double x) { return x * x; };
    auto cubic = [](double x) { return x * x * x; };
    auto sine = [](double x) { return 1 - std::cos(x * PI / 2); };
    auto back = [](double x) { return x * x * ((BACK + 1) * x - BACK); };
    switch (ease) {
    case Ease::LINEAR: return t;
    case Ease::IN_QUAD: return quad(t);
    case Ease::OUT_QUAD: return 1 - quad(1 - t);
    case Ease::IN_OUT_QUAD: return in_out(quad);
    case Ease::IN_CUBIC: return cubic(t);
    case Ease::OUT_CUBIC: return 1 - cubic(1 - t);
    case Ease::IN_OUT_CUBIC: return in_out(cubic);
    case Ease::IN_SINE: return sine(t);
    case Ease::OUT_SINE: return 1 - sine(1 - t);
    case Ease::IN_OUT_SINE: return in_out(sine);
    case Ease::IN_BACK: return back(t);
    case Ease::OUT_BACK: return 1 - back(1 - t);
    case Ease::IN_OUT_BACK: return in_out(back);
    }
    return t;
}

Tween& Tween::to(double seconds, Step step, Ease ease) {
    _parts.push_back({seconds, std::move(step), nullptr, ease, std::exchange(_next_is_parallel, false)});
    return *this;
}

Tween& Tween::call(std::function<void()> what) {
    _parts.push_back({0, nullptr, std::move(what), Ease::LINEAR, std::exchange(_next_is_parallel, false)});
    return *this;
}

Tween& Tween::parallel() {
    _next_is_parallel = !_parts.empty();
    return *this;
}

Tween& Tween::repeat(int times) {
    _plays = times;
    return *this;
}

Tween& Tween::run_in_pause() {
    _in_pause = true;
    return *this;
}

void Tween::_advance(double delta) {
    _time += delta;
    while (!_done) {
        if (_at >= _parts.size()) {
            if (_plays == 0 || _parts.empty() || (_plays > 0 && --_plays == 0)) {
                _done = true;
                return;
            }
            _at = 0;
            for (Part& part : _parts)
                part.done = false;
        }
        size_t end = _at + 1;
        while (end < _parts.size() && _parts[end].parallel)
            end++;
        double longest = 0;
        for (size_t i = _at; i < end && !_done; i++) {
            longest = std::max(longest, _parts[i].seconds);
            if (_parts[i].done)
                continue;
            bool over = _time >= _parts[i].seconds;
            _parts[i].done = over;
            // Calls copies of the functions, because they may add parts to this tween, which moves `_parts`.
            if (auto step = _parts[i].step)
                step(over ? eased(_parts[i].ease, 1) : eased(_parts[i].ease, _time / _parts[i].seconds));
            if (auto call = _parts[i].call; call && over)
                call();
        }
        if (_time < longest || _done)
            return;
        _time -= longest;
        _at = end;
        // Steps that take no time repeat only once a frame. Otherwise an endless tween would never return from here.
        if (longest == 0 && _at >= _parts.size() && _plays != 1) {
            return;
        }
    }
}
