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

constexpr size_t MAX_LINES = 40;       // lines
constexpr double SAMPLE_INTERVAL = 3;  // s between samples
constexpr size_t MAX_ERRORS = 30;      // different errors per run
constexpr size_t TIME = 8;             // length of "23:59:59"

struct Trail {
    bool started = false, foreground = true, writing = false;
    std::string header;
    std::vector<std::string> lines;
    double next_sample = 0;
    std::string last_key, last_time;  // of the latest sample
    int same = 1;
    Ref<Object> owner;
    std::function<std::string()> where;
};
Trail& trail() {
    static Trail trail;
    return trail;
}

// Errors from the log. They can come from any thread.
struct Caught {
    std::mutex lock;
    std::set<std::string> seen;
    std::vector<std::string> pending;
};
Caught& caught() {
    static Caught* caught = new Caught;  // never freed, because threads may outlive static objects
    return *caught;
}

std::string now() { return Clock::date_time().substr(11); }

std::string mb(double bytes) { return bytes <= 0 ? "?" : text::format("%dM", {bytes / 1'048'576}); }

// Reads a line like "MemTotal:  123 kB" and returns it in bytes; -1 if it isn't there.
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
    lines.push_back(files::without_home(line));  // no login name: players send us this text
    if (lines.size() > MAX_LINES)
        lines.erase(lines.begin());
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
        out += "系统记的：" + text::cut(records[i].reason, 0, 400) + "\n";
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
        catch_error(text::cut(text::strip(what), 0, 200) +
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

    std::string place = t.where && t.owner ? t.where() : "菜单";
    std::string key = text::format("%s | 节点 %d", {place, tree().node_count()});
    double used = double(Device::memory());
    if (used <= 0)
        used = proc_bytes("/proc/self/status", "VmRSS:");
    std::string line =
        text::format("%s %s | 游戏占 %s 手机剩 %s | 帧 %d",
                     {now(), key, mb(used), mb(proc_bytes("/proc/meminfo", "MemAvailable:")), Device::fps()});
    std::string time = line.substr(0, TIME);
    // If the place is the same and nothing else was noted since, replaces the last line.
    if (key == t.last_key && !t.lines.empty() && t.lines.back().starts_with(t.last_time)) {
        t.same++;
        t.lines.back() = line + text::format(" ×%d", {t.same});
    } else {
        t.same = 1;
        t.last_key = key;
        add(line);
    }
    t.last_time = time;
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
