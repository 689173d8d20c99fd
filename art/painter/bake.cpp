#include "art/painter/bake.h"

#include <atomic>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <set>
#include <thread>

namespace painter {
namespace {

struct Entry {
    std::string path;
    int width, height;
    Paint paint;
    std::function<std::string()> write;
    Origin origin;
};

std::vector<Entry>& entries() {
    static std::vector<Entry> list;
    return list;
}

std::vector<std::function<void()>>& declarations() {
    static std::vector<std::function<void()>> list;
    return list;
}

bool good_name(const std::string& path) {
    if (!path.starts_with("assets/") || !(path.ends_with(".png") || path.ends_with(".json")) ||
        path.find("//") != path.npos)
        return false;
    return path.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_-./") == path.npos;
}

std::set<std::string> read_list(const std::string& path) {
    std::set<std::string> lines;
    std::ifstream in(path);
    for (std::string line; std::getline(in, line);)
        lines.insert(line);
    return lines;
}

bool write_text(const std::string& text, const std::string& path) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    std::ofstream out(path + ".new");
    out << text;
    out.close();
    std::filesystem::rename(path + ".new", path, ignored);
    return out.good() && !ignored;
}

// Paints all images and returns their faults, each with file and line. `full` is set when the disk is full.
std::string bake_all(const std::string& packed, std::set<std::string>& done, std::atomic<bool>& full) {
    for (auto& declare : declarations())
        declare();
    std::string complaints;
    std::mutex lock;
    std::atomic<size_t> next = 0;
    std::set<std::string> names;
    for (const Entry& e : entries())
        if (!good_name(e.path) || !names.insert(e.path).second)
            complaints += text("{}:{}: {}: {}\n", e.origin.file, e.origin.line, e.path,
                               good_name(e.path) ? "painted twice"
                                                 : "a name is assets/... in small letters and ends in .png or .json");
    auto work = [&] {
        for (size_t i; (i = next++) < entries().size();) {
            const Entry& e = entries()[i];
            if (!good_name(e.path))
                continue;
            std::string file = packed + "/" + e.path, written = e.write ? e.write() : "";
            Picture picture = e.paint ? e.paint() : Picture();
            if (e.paint &&
                (picture.width() == 0 || (e.width && (picture.width() != e.width || picture.height() != e.height))))
                fault(text("is {} x {}, must be {} x {}", picture.width(), picture.height(), e.width, e.height));
            std::string faults = take_faults();
            if (faults.empty() && !(e.write ? write_text(written, file) : write_png(picture, file)))
                faults = "can't be written", full = true;
            std::lock_guard guard(lock);
            done.insert(e.path);
            if (!faults.empty())
                complaints += text("{}:{}: {}: {}\n", e.origin.file, e.origin.line, e.path, faults);
        }
    };
    std::vector<std::jthread> workers;
    for (int i = 0; i < 4; i++)
        workers.emplace_back(work);
    workers.clear();
    return complaints;
}

}  // namespace

Declared::Declared(std::function<void()> declare) { declarations().push_back(std::move(declare)); }

void add_picture(std::string path, int width, int height, Paint paint, Origin origin) {
    entries().push_back({std::move(path), width, height, std::move(paint), {}, origin});
}

Picture painted(std::string_view path) {
    for (const Entry& e : entries())
        if (e.path == path && e.paint)
            return e.paint();
    fault(text("nothing is painted as {}", path));
    return {};
}

void add_text(std::string path, std::function<std::string()> write, Origin origin) {
    entries().push_back({std::move(path), 0, 0, {}, std::move(write), origin});
}

void add_strip(std::string path, int width, int height, int frames, PaintFrame paint, Origin origin) {
    auto all = [=] {
        std::vector<Picture> painted;
        for (int i = 0; i < frames; i++) {
            painted.push_back(paint(i));
            if (painted[i].width() != width || painted[i].height() != height)
                fault(text("frame {} is {} x {}, must be {} x {}", i, painted[i].width(), painted[i].height(), width,
                           height));
        }
        return strip(painted);
    };
    add_picture(std::move(path), width * frames, height, all, origin);
}

}  // namespace painter

// bake GROUP PACKED: paints the images of the group into the packed folder. Faults are written to
// .baked/GROUP.faults, which the build reads at its end, so a fault in one group doesn't stop the others.
int main(int argc, char** argv) {
    if (argc < 3)
        return std::fputs("usage: bake GROUP PACKED\n", stderr), 2;
    std::string packed = argv[2], notes = packed + "/.baked/" + argv[1];
    std::error_code ignored;
    std::filesystem::create_directories(packed + "/.baked", ignored);

    std::set<std::string> done, before = painter::read_list(notes + ".list");
    std::atomic<bool> full = false;
    std::string complaints = painter::bake_all(packed, done, full);
    std::fputs(complaints.c_str(), stderr);
    if (full)
        return 1;                             // the next build tries again
    for (const std::string& path : before) {  // an image that was moved to another group must not be deleted
        bool others = false;
        for (const auto& entry : std::filesystem::directory_iterator(packed + "/.baked", ignored))
            others |= entry.path().extension() == ".list" && entry.path() != notes + ".list" &&
                      painter::read_list(entry.path()).count(path);
        if (!path.empty() && !done.count(path) && !others)
            std::filesystem::remove(packed + "/" + path, ignored);
    }
    std::ofstream list(notes + ".list");
    for (const std::string& path : done)
        list << path << "\n";
    std::ofstream faults(notes + ".faults");
    faults << complaints;
    return list.flush() && faults.flush() ? 0 : 1;
}
