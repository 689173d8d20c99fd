#pragma once
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <vector>

// The loop of a benchmark that times every iteration. Besides the mean it reports the median (`median_s`) and the 99th
// percentile (`worst_s`), both in seconds, because players notice the slowest frames, not the average.
//     for (auto _ : Turns(state)) ...
class Turns {
public:
    explicit Turns(benchmark::State& state) : _state(state) {}
    ~Turns() {
        if (_took.empty())
            return;
        std::sort(_took.begin(), _took.end());
        _state.counters["median_s"] = _took[_took.size() / 2];
        _state.counters["worst_s"] = _took[_took.size() * 99 / 100];
    }

    // What happens between pause() and resume() isn't measured.
    void pause() {
        _spent += _now() - _from;
        _state.PauseTiming();
    }
    void resume() {
        _state.ResumeTiming();
        _from = _now();
    }

    struct Turn {
        Turns* turns;
        benchmark::State::StateIterator at;
        auto operator*() const { return *at; }
        bool operator!=(const Turn& end) const { return at != end.at; }
        Turn& operator++() {
            turns->_next();
            ++at;
            return *this;
        }
    };
    Turn begin() { return {this, _state.begin()}; }
    Turn end() {
        Turn turn{this, _state.end()};
        _from = _now();
        return turn;
    }

private:
    static double _now() {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    void _next() {
        double now = _now();
        _took.push_back(_spent + now - _from);
        _spent = 0;
        _from = now;
    }

    benchmark::State& _state;
    std::vector<double> _took;
    double _spent = 0, _from = 0;  // s measured in this iteration before its last pause; time at which it resumed
};
