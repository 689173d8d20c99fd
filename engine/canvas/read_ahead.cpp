#include "engine/canvas/read_ahead.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <unordered_map>

namespace {

constexpr int MOST = 64;                    // that nobody has taken yet: then the reader waits

struct Reader {
    std::mutex lock;
    std::condition_variable news;
    std::deque<std::string> asked;
    std::string reading;
    std::unordered_map<std::string, Picture> done;
    bool ends = false;
    std::thread thread;

    void run() {
        std::unique_lock held(lock);
        while (true) {
            news.wait(held, [this] { return ends || (!asked.empty() && done.size() < MOST); });
            if (ends)
                return;
            reading = std::move(asked.front());
            asked.pop_front();
            std::string path = reading;
            held.unlock();
            Picture picture = Picture::load(path);
            held.lock();
            done[path] = std::move(picture);
            reading.clear();
            news.notify_all();
        }
    }
};

Reader& reader() {
    static auto* one = new Reader;          // the thread may outlast static objects
    return *one;
}

}  // namespace

void read_ahead::ask(const std::string& path) {
    Reader& r = reader();
    std::scoped_lock held(r.lock);
    if (!r.thread.joinable())
        r.thread = std::thread([&r] { r.run(); });
    r.asked.push_back(path);
    r.news.notify_all();
}

bool read_ahead::ready(const std::string& path) {
    Reader& r = reader();
    std::scoped_lock held(r.lock);
    return r.done.contains(path);
}

bool read_ahead::take(const std::string& path, Picture& picture) {
    Reader& r = reader();
    std::unique_lock held(r.lock);
    if (std::erase(r.asked, path))
        return false;
    r.news.wait(held, [&] { return r.reading != path; });
    auto found = r.done.find(path);
    if (found == r.done.end())
        return false;
    picture = std::move(found->second);
    r.done.erase(found);
    r.news.notify_all();
    return true;
}

void read_ahead::stop() {
    Reader& r = reader();
    {
        std::scoped_lock held(r.lock);
        r.ends = true;
        r.news.notify_all();
    }
    if (r.thread.joinable())
        r.thread.join();
    r.ends = false;
    r.asked.clear();
    r.done.clear();
}
