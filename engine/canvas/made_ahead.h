#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <unordered_map>

// Makes things in a background thread, in the order of the requests, so that they are ready when they are needed.
template <class Key, class Thing>
class MadeAhead {
public:
    // The thread waits while `most` finished things haven't been taken.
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

    // Hands over a thing that was requested. Waits if it is just being made. Returns false if it wasn't requested, was
    // already taken, or hasn't been started: the request is then dropped, and the caller makes the thing.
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

    // Stops the thread and forgets all requests and things. ask() starts it again.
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
