#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <unordered_map>

// Calculates requested results in a thread of its own, in the order of the requests. Each result is known by its key.
template <class Key, class Result>
class BackgroundWorker {
public:
    // The thread pauses while `max_waiting` results haven't been taken.
    BackgroundWorker(std::function<Result(const Key&)> work, size_t max_waiting)
        : _work(std::move(work)),
          _max_waiting(max_waiting) {}

    void request(const Key& key) {
        std::scoped_lock held(_lock);
        if (!_thread.joinable())
            _thread = std::thread([this] { _run(); });
        _requests.push_back(key);
        _changed.notify_all();
    }

    bool is_ready(const Key& key) {
        std::scoped_lock held(_lock);
        return _results.contains(key);
    }

    // Moves a requested result into `result`. If the thread is just working on it, waits until it is ready. Returns
    // false if there is no such result, or if the thread hasn't begun with it. The request is then removed, and the
    // caller should do the work itself.
    bool take(const Key& key, Result& result) {
        std::unique_lock held(_lock);
        if (std::erase(_requests, key))
            return false;
        _changed.wait(held, [&] { return !_is_working || _current != key; });
        auto found = _results.find(key);
        if (found == _results.end())
            return false;
        result = std::move(found->second);
        _results.erase(found);
        _changed.notify_all();
        return true;
    }

    // Ends the thread and drops all requests and results. The next request() starts it again.
    void stop() {
        {
            std::scoped_lock held(_lock);
            _must_end = true;
            _changed.notify_all();
        }
        if (_thread.joinable())
            _thread.join();
        _must_end = false;
        _requests.clear();
        _results.clear();
    }

private:
    void _run() {
        std::unique_lock held(_lock);
        while (true) {
            _changed.wait(held, [this] { return _must_end || (!_requests.empty() && _results.size() < _max_waiting); });
            if (_must_end)
                return;
            _current = std::move(_requests.front());
            _requests.pop_front();
            _is_working = true;
            held.unlock();
            Result result = _work(_current);
            held.lock();
            _results[_current] = std::move(result);
            _is_working = false;
            _changed.notify_all();
        }
    }

    std::function<Result(const Key&)> _work;
    size_t _max_waiting;
    std::mutex _lock;
    std::condition_variable _changed;  // wakes threads that wait for a change of the fields below
    std::deque<Key> _requests;
    Key _current{};  // the key of the result that the thread is working on
    bool _is_working = false, _must_end = false;
    std::unordered_map<Key, Result> _results;
    std::thread _thread;
};
