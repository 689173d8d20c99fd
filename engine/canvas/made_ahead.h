#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <unordered_map>

// Makes things on a thread of its own, in the order in which they were asked for, so that they are there when they
// are needed.
template <class Key, class Thing>
class MadeAhead {
public:
    // most: that nobody has taken yet; then it waits.
    MadeAhead(std::function<Thing(const Key&)> make, size_t most) : _make(std::move(make)), _most(most) {}

    void ask(const Key& key) {
        std::scoped_lock held(_lock);
        if (!_thread.joinable())
            _thread = std::thread([this] { _run(); });
        _asked.push_back(key);
        _news.notify_all();
    }

    bool ready(const Key& key) {
        std::scoped_lock held(_lock);
        return _done.contains(key);
    }

    // The thing, when it was asked for; waits while it is being made, and leaves to the caller what hasn't been
    // begun. It is given once.
    bool take(const Key& key, Thing& thing) {
        std::unique_lock held(_lock);
        if (std::erase(_asked, key))
            return false;
        _news.wait(held, [&] { return !_busy || _making != key; });
        auto found = _done.find(key);
        if (found == _done.end())
            return false;
        thing = std::move(found->second);
        _done.erase(found);
        _news.notify_all();
        return true;
    }

    // Forgets all; another ask() starts again.
    void stop() {
        {
            std::scoped_lock held(_lock);
            _ends = true;
            _news.notify_all();
        }
        if (_thread.joinable())
            _thread.join();
        _ends = false;
        _asked.clear();
        _done.clear();
    }

private:
    void _run() {
        std::unique_lock held(_lock);
        while (true) {
            _news.wait(held, [this] { return _ends || (!_asked.empty() && _done.size() < _most); });
            if (_ends)
                return;
            _making = std::move(_asked.front());
            _asked.pop_front();
            _busy = true;
            held.unlock();
            Thing thing = _make(_making);
            held.lock();
            _done[_making] = std::move(thing);
            _busy = false;
            _news.notify_all();
        }
    }

    std::function<Thing(const Key&)> _make;
    size_t _most;
    std::mutex _lock;
    std::condition_variable _news;
    std::deque<Key> _asked;
    Key _making{};
    bool _busy = false, _ends = false;
    std::unordered_map<Key, Thing> _done;
    std::thread _thread;
};
