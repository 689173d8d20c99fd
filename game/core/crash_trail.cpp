#include "game/core/crash_trail.h"

#include "engine/app/device.h"
#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"

#include <algorithm>
#include <fstream>
#include <mutex>
#include <set>

const std::string CrashTrail::TRAIL = "trail.txt";
const std::string CrashTrail::LAST = "last_crash.txt";
const std::string CrashTrail::BUILD = "11-17a";

namespace {

constexpr size_t MAX_LINES = 40;
constexpr double SAMPLE_INTERVAL = 3;  // s between two records of tick()
constexpr size_t MAX_ERRORS = 30;      // number of different errors that are noted in a run of the game

struct Trail {
    bool started = false, foreground = true, writing = false;
    std::string header;
    std::vector<std::string> lines;
    double next_sample = 0;
    std::string last_place;          // place and number of nodes in the latest line of tick()
    bool last_line_is_tick = false;  // the last of `lines` is from tick()
    int repeats = 1;                 // how many records of tick() with this place the last line stands for
    Ref<Object> owner;
    std::function<std::string()> where;
};
Trail& trail() {
    static Trail trail;
    return trail;
}

// Errors and warnings that were logged, possibly by other threads.
struct Caught {
    std::mutex lock;
    std::set<std::string> seen;        // the errors noted so far; an error in this set isn't noted again
    std::vector<std::string> pending;  // not yet added to the trail
};
Caught& caught() {
    static Caught* caught = new Caught;  // never freed, because threads may outlive static objects
    return *caught;
}

std::string now() { return Clock::date_time().substr(11); }

std::string mb(double bytes) { return bytes <= 0 ? "?" : text::format("%dM", {bytes / 1'048'576}); }

// Returns the bytes that a file states in a line such as "MemTotal:  123 kB"; -1 if there is no such line.
double proc_bytes(const char* path, const std::string& key) {
    std::ifstream file(path);
    std::string line;
    for (int i = 0; i < 80 && std::getline(file, line); i++)
        if (line.starts_with(key))
            return text::to_number(line.substr(key.size()), -1) * 1024;
    return -1;
}

void add(const std::string& line) {
    std::vector<std::string>& lines = trail().lines;
    // The home folder's path may contain the login name, which mustn't be in a text that players send us.
    lines.push_back(files::without_home(line));
    if (lines.size() > MAX_LINES)
        lines.erase(lines.begin());
    trail().last_line_is_tick = false;
}

void write() {
    Trail& t = trail();
    if (t.writing)
        return;
    t.writing = true;
    std::vector<std::string> errors;
    {
        std::lock_guard lock(caught().lock);
        errors.swap(caught().pending);
    }
    for (const std::string& line : errors)
        add(line);
    files::overwrite(CrashTrail::TRAIL,
                     (t.foreground ? "RUN\n" : "OFF\n") + t.header + "\n" + text::join(t.lines, "\n") + "\n");
    t.writing = false;
}

void catch_error(const std::string& what) {
    Caught& c = caught();
    std::lock_guard lock(c.lock);
    if (c.seen.size() < MAX_ERRORS && c.seen.insert(what).second)
        c.pending.push_back(now() + " 报错 " + what);
}

std::string exit_reasons() {
    std::vector<Device::ExitRecord> records;
    if (!Device::exit_records(records) || records.empty())
        return "";
    std::string out = "\n";
    for (size_t i = 0; i < std::min<size_t>(records.size(), 3); i++) {
        out += "系统记的：" + text::substring(records[i].reason, 0, 400) + "\n";
        bool native_crash = records[i].reason.find("reason=5 ") != std::string::npos;
        if (i == 0 && native_crash)
            out += records[i].detail.empty() ? "墓碑：系统没留\n" : CrashTrail::tomb_text(records[i].detail);
    }
    return out;
}

}  // namespace

void CrashTrail::start() {
    Trail& t = trail();
    if (t.started)
        return;
    t = {};
    t.started = true;
    {
        std::lock_guard lock(caught().lock);
        caught().seen.clear();
        caught().pending.clear();
    }
    std::string old = files::read_or(TRAIL);
    if (old.starts_with("RUN"))
        files::replace(LAST, old.substr(std::min(old.find('\n'), old.size() - 1) + 1) + exit_reasons());

    Vec2 screen = Device::window_size();
    t.header = text::format("永夜魔君 %s | %s | %s | %s | 内存 %s | 屏幕 %dx%d | 开游戏 %s",
                            {BUILD, Device::system(), Device::model(), Device::graphics(),
                             mb(proc_bytes("/proc/meminfo", "MemTotal:")), screen.x, screen.y,
                             text::replace(Clock::date_time(), " ", "T")});
    Log::set_hook([](Log::Level level, const std::string& what, const char* file, int line) {
        if (level == Log::INFO)
            return;
        std::string_view path = file ? file : "";
        catch_error(text::substring(text::strip(what), 0, 200) +
                    text::format(" (%s:%d)", {std::string(path.substr(path.rfind('/') + 1)), line}));
    });
    note("开游戏");
}

void CrashTrail::stop() {
    if (!trail().started)
        return;
    running(false);
    Log::set_hook(nullptr);
    trail().owner = nullptr;
    trail().where = nullptr;
    trail().started = false;
}

void CrashTrail::running(bool on) {
    if (!trail().started || on == trail().foreground)
        return;
    trail().foreground = on;
    note(on ? "回到游戏" : "切后台 / 退出");
}

void CrashTrail::note(const std::string& what) {
    if (!trail().started)
        return;
    add(now() + " " + what);
    write();
}

void CrashTrail::tick(double delta) {
    Trail& t = trail();
    if (!t.started)
        return;
    t.next_sample -= delta;
    bool errors = false;
    {
        std::lock_guard lock(caught().lock);
        errors = !caught().pending.empty();
    }
    if (errors)
        write();
    if (t.next_sample > 0)
        return;
    t.next_sample = SAMPLE_INTERVAL;

    std::string place = text::format("%s | 节点 %d", {t.where && t.owner ? t.where() : "菜单", tree().node_count()});
    double used = double(Device::memory());
    if (used <= 0)
        used = proc_bytes("/proc/self/status", "VmRSS:");
    std::string line =
        text::format("%s %s | 游戏占 %s 手机剩 %s | 帧 %d",
                     {now(), place, mb(used), mb(proc_bytes("/proc/meminfo", "MemAvailable:")), Device::fps()});
    // If the last line is also from tick() and has the same place and number of nodes, it is replaced.
    if (place == t.last_place && t.last_line_is_tick) {
        t.repeats++;
        t.lines.back() = line + text::format(" ×%d", {t.repeats});
    } else {
        t.repeats = 1;
        t.last_place = place;
        add(line);
        t.last_line_is_tick = true;
    }
    write();
}

std::string CrashTrail::last() { return files::read_or(LAST); }
void CrashTrail::forget_last() { files::remove(LAST); }

void CrashTrail::where(Object* owner, std::function<std::string()> tell) {
    trail().owner = owner;
    trail().where = std::move(tell);
}

std::vector<std::string> CrashTrail::lines() {
    std::vector<std::string> all = trail().lines;
    std::lock_guard lock(caught().lock);
    all.insert(all.end(), caught().pending.begin(), caught().pending.end());
    return all;
}
