#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Access to the packed files, which are installed with the game and can't be changed, and to the user folder with saves
// and settings. The folders "assets" and "data" and everything in them are packed. All other paths are absolute, or
// relative to the user folder. Functions that return a bool return false on failure.
namespace files {

constexpr int64_t MAX_BYTES = 64 << 20;  // read() fails for larger files

bool exists(const std::string& path);
bool read(const std::string& path, std::string& content);         // false if it can't be read completely
bool read_head(const std::string& path, void* to, size_t bytes);  // the first `bytes` bytes; false if it has fewer
std::string read_or(const std::string& path, const std::string& fallback = "");  // `fallback` if read() fails
bool write(const std::string& path, std::string_view content);                   // true once the data is on the disk
bool append(const std::string& path, std::string_view content);
// Overwrites a file without flushing it, so that no frame waits for the disk. The data survives a crash of
// the app, but may be lost if the machine crashes.
bool overwrite(const std::string& path, std::string_view content);
// Replaces a file: writes a temporary file in the same folder and renames it. So after a crash, the old or the new file
// is there, never a part of one.
bool replace(const std::string& path, std::string_view content);
bool rename(const std::string& from, const std::string& to);  // replaces `to` if it exists
bool copy(const std::string& from, const std::string& to);
bool remove(const std::string& path);
bool make_folder(const std::string& path);
bool remove_folder(const std::string& path);  // with everything in it
int64_t size(const std::string& path);        // -1 when missing
double modified(const std::string& path);     // time of the last change in seconds since 1970; 0 when missing
std::vector<std::string> list(const std::string& folder);  // names of the files in this folder, sorted
std::vector<std::string> list_folders(const std::string& folder);
bool can_list(const std::string& folder);  // false if the folder exists, but can't be read

void set_user_folder(const std::string& absolute);  // scripts and tests set a temporary folder
const std::string& user_folder();
// Locks the user folder until this process ends. Returns false if another process has locked it.
bool claim_user_folder();
bool can_write();  // false if the user folder is read-only
// Replaces the home folder by "~", because its path usually contains the login name.
std::string without_home(const std::string& text);
const std::string& packed_folder();
std::string absolute(const std::string& path);

// For tests: makes changes of files fail. `fault` is called before each step, which is "open", "write", "flush",
// "rename", "remove" or "copy". If it returns false, the step fails. A "write" that fails writes half of the content.
using Fault = bool (*)(const char* step, const std::string& path);
void set_fault(Fault fault);

}  // namespace files
