#include "engine/files/files.h"

#include "engine/values/text.h"

#include <atomic>
#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace files {
namespace {

std::atomic<Fault> fault{nullptr};
bool can_do(const char* step, const std::string& path) {
    Fault test = fault;
    return !test || test(step, path);
}

bool is_packed(const std::string& path) { return path.starts_with("assets/") || path.starts_with("data/"); }

bool leaves_folder(const std::string& path) {
    if (path.find('\0') != path.npos)
        return true;
    for (const fs::path& part : fs::path(path))
        if (part == "..")
            return true;
    return false;
}

// Returns the absolute path of a file that may be changed. Returns "" for packed files and for paths with "..".
std::string writable_path(const std::string& path) { return is_packed(path) ? "" : absolute(path); }

// Writes changes of the folder that contains this file to the disk. Without this, the renaming of a file can be lost if
// the machine crashes.
void flush_folder(const std::string& real) {
    int file = ::open(fs::path(real).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file >= 0) {
        ::fsync(file);
        ::close(file);
    }
}

bool write_all(int file, std::string_view content) {
    while (!content.empty()) {
        ssize_t done = ::write(file, content.data(), content.size());
        if (done < 0 && errno == EINTR)
            continue;
        if (done <= 0)
            return false;
        content.remove_prefix(size_t(done));
    }
    return true;
}

// `mode` is O_TRUNC to replace the content, or O_APPEND. With 0, the content is replaced without flushing the file.
bool write_to(const std::string& path, std::string_view content, int mode) {
    std::string real = writable_path(path);
    if (real.empty() || !can_do("open", path))
        return false;
    int flags = O_WRONLY | O_CREAT | O_CLOEXEC | mode;
    int file = ::open(real.c_str(), flags, 0644);
    if (file < 0 && errno == ENOENT) {
        std::error_code error;
        fs::create_directories(fs::path(real).parent_path(), error);
        file = ::open(real.c_str(), flags, 0644);
    }
    if (file < 0)
        return false;
    bool well = can_do("write", path) ? write_all(file, content)
                                      : (write_all(file, content.substr(0, content.size() / 2)), false);
    if (mode)
        well = well && can_do("flush", path) && (::fsync(file) == 0 || errno == EINVAL);
    else
        well = well && ::ftruncate(file, off_t(content.size())) == 0;
    return ::close(file) == 0 && well;
}

std::vector<std::string> list_entries(const std::string& folder, bool folders) {
    std::vector<std::string> names;
    std::string real = absolute(folder);
    if (real.empty())
        return names;
    std::error_code error;
    for (fs::directory_iterator at(real, error), end; !error && at != end; at.increment(error)) {
        std::error_code unknown;
        if (at->is_directory(unknown) == folders)
            names.push_back(at->path().filename().string());
    }
    std::sort(names.begin(), names.end());
    return names;
}

std::string& user_path() {
    static std::string folder = [] {
        const char* data = std::getenv("XDG_DATA_HOME");
        if (data && *data)
            return std::string(data) + "/yongye";
        const char* home = std::getenv("HOME");
        return std::string(home ? home : ".") + "/.local/share/yongye";
    }();
    return folder;
}

}  // namespace

std::string absolute(const std::string& path) {
    if (leaves_folder(path))
        return "";
    if (path.starts_with('/'))
        return path;
    return (is_packed(path) || path == "assets" || path == "data" ? packed_folder() : user_path()) + "/" + path;
}

bool exists(const std::string& path) {
    std::error_code error;
    std::string real = absolute(path);
    return !real.empty() && fs::exists(real, error);
}

bool read(const std::string& path, std::string& content) {
    content.clear();
    std::string real = absolute(path);
    int file = real.empty() ? -1 : ::open(real.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return false;
    struct stat about {};
    if (::fstat(file, &about) != 0 || S_ISDIR(about.st_mode) || about.st_size > MAX_BYTES) {
        ::close(file);
        return false;
    }
    // One byte more than the size of the file. The read that finds the end then has room, and the buffer needn't grow.
    content.resize(size_t(about.st_size) + 1);
    size_t at = 0;
    ssize_t done = 0;
    while ((done = ::read(file, content.data() + at, content.size() - at)) != 0) {
        if (done < 0 && errno == EINTR)
            continue;
        if (done < 0)
            break;
        at += size_t(done);
        if (at > size_t(MAX_BYTES))
            break;
        if (at == content.size())
            content.resize(content.size() * 2);
    }
    ::close(file);
    content.resize(done == 0 ? at : 0);
    return done == 0;
}

bool read_head(const std::string& path, void* to, size_t bytes) {
    int file = ::open(absolute(path).c_str(), O_RDONLY | O_CLOEXEC);
    bool whole = file >= 0 && ::read(file, to, bytes) == ssize_t(bytes);
    if (file >= 0)
        ::close(file);
    return whole;
}

std::string read_or(const std::string& path, const std::string& fallback) {
    std::string content;
    return read(path, content) ? content : fallback;
}

bool write(const std::string& path, std::string_view content) { return write_to(path, content, O_TRUNC); }
bool append(const std::string& path, std::string_view content) { return write_to(path, content, O_APPEND); }

bool overwrite(const std::string& path, std::string_view content) { return write_to(path, content, 0); }

bool replace(const std::string& path, std::string_view content) {
    std::string part = path + ".part";
    if (write(part, content) && rename(part, path))
        return true;
    remove(part);
    return false;
}

bool rename(const std::string& from, const std::string& to) {
    std::string real_from = writable_path(from), real_to = writable_path(to);
    if (real_from.empty() || real_to.empty() || !can_do("rename", to) ||
        ::rename(real_from.c_str(), real_to.c_str()) != 0)
        return false;
    flush_folder(real_to);
    return true;
}

bool copy(const std::string& from, const std::string& to) {
    std::string content;
    return read(from, content) && can_do("copy", to) && replace(to, content);
}

bool remove(const std::string& path) {
    std::string real = writable_path(path);
    return !real.empty() && can_do("remove", path) && ::unlink(real.c_str()) == 0;
}

bool make_folder(const std::string& path) {
    std::string real = writable_path(path);
    std::error_code error;
    if (real.empty())
        return false;
    fs::create_directories(real, error);
    return fs::is_directory(real, error);
}

bool remove_folder(const std::string& path) {
    std::string real = writable_path(path);
    std::error_code error;
    return !path.empty() && !real.empty() && can_do("remove", path) && fs::remove_all(real, error) > 0 && !error;
}

int64_t size(const std::string& path) {
    struct stat about {};
    return ::stat(absolute(path).c_str(), &about) == 0 ? int64_t(about.st_size) : -1;
}

double modified(const std::string& path) {
    struct stat about {};
    return ::stat(absolute(path).c_str(), &about) == 0
               ? double(about.st_mtim.tv_sec) + double(about.st_mtim.tv_nsec) * 1e-9
               : 0;
}

std::vector<std::string> list(const std::string& folder) { return list_entries(folder, false); }
std::vector<std::string> list_folders(const std::string& folder) { return list_entries(folder, true); }

bool can_list(const std::string& folder) {
    std::error_code error;
    fs::directory_iterator look(absolute(folder), error);
    return !error || error == std::errc::no_such_file_or_directory;
}

void set_user_folder(const std::string& folder) { user_path() = folder; }
const std::string& user_folder() { return user_path(); }

// The system releases the lock when the process ends, even after a crash.
bool claim_user_folder() {
    static int file = -1;
    if (file >= 0)
        ::close(file);  // our own lock: a phone may start the app again in the same process
    make_folder("");
    file = ::open((user_path() + "/.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // If the lock file can't be made, saves usually can't be written either, so there is nothing to protect.
    return file < 0 || ::flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool can_write() { return ::faccessat(AT_FDCWD, user_path().c_str(), W_OK, AT_EACCESS) == 0 || errno == ENOENT; }

std::string without_home(const std::string& text) {
    const char* home = std::getenv("HOME");
    return home && std::string_view(home).size() > 1 ? text::replace(text, home, "~") : text;
}

const std::string& packed_folder() {
    static const std::string folder = [] {
        const char* other = std::getenv("YONGYE_PACKED");
        return std::string(other && *other ? other : PACKED_FOLDER);
    }();
    return folder;
}

void set_fault(Fault test) { fault = test; }

}  // namespace files
