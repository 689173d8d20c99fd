#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Files of the player (his own folder) and files packed with the game (read-only). Paths of
// packed files start with "assets/" or "data/"; all others stand in the user's folder, relative
// to it. Every failure is told: a write is true only when all of it is on the disk.
namespace files {

constexpr int64_t MOST = 64 << 20;                                    // bytes; a larger file isn't read

bool exists(const std::string& path);
bool read(const std::string& path, std::string& content);             // false when it can't be read whole
bool read_head(const std::string& path, void* to, size_t bytes);      // its first ones; false when there are fewer
std::string read_or(const std::string& path, const std::string& fallback = "");
bool write(const std::string& path, std::string_view content);        // whole file, flushed to disk
bool append(const std::string& path, std::string_view content);
// In place of what stands there, without a flush: no picture waits for the disk. It outlives the end of the
// app, but not that of the machine.
bool overwrite(const std::string& path, std::string_view content);
// By way of a temporary file beside it, so that the old file or the new one stands there, never a cut one.
bool replace(const std::string& path, std::string_view content);
bool rename(const std::string& from, const std::string& to);          // an existing one is replaced
bool copy(const std::string& from, const std::string& to);
bool remove(const std::string& path);
bool make_folder(const std::string& path);
bool remove_folder(const std::string& path);                          // with all that is in it
int64_t size(const std::string& path);                                // -1 when missing
double modified(const std::string& path);                             // unix seconds, 0 when missing
std::vector<std::string> list(const std::string& folder);             // file names, sorted; packed or the user's
std::vector<std::string> list_folders(const std::string& folder);
bool can_list(const std::string& folder);                             // false: something is there, and nobody may look into it

void set_user_folder(const std::string& absolute);                    // by the driver: a scratch folder, say
const std::string& user_folder();
bool claim_user_folder();                                             // till this process ends; false when another one has it
bool can_write();                                                     // false: the user's folder is read-only
std::string without_home(const std::string& text);                    // "~" for the home folder: it tells the login name
const std::string& packed_folder();
std::string absolute(const std::string& path);

// Faults for tests: called before every step that touches the disk ("open", "write", "flush",
// "rename", "remove", "copy"); false lets the step fail. A write that fails leaves half a file.
using Fault = bool (*)(const char* step, const std::string& path);
void set_fault(Fault fault);

}  // namespace files
