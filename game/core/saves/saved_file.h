#pragma once
#include "engine/values/value.h"

#include <string>

// A save on the disk has up to three files: NAME, NAME.tmp (a newer save that hasn't been renamed to NAME yet) and
// NAME.bak (the previous save). This class chooses the newest complete one that fits to the shared chest. The game,
// uploads and backups all use it, so that they choose the same file.
struct SavedFile {
    std::string ending;  // of the chosen file: "", ".tmp" or ".bak"
    std::string bytes;   // content of that file
    // The content as a record; empty if none of the three files can be read. The key "older" is set if a newer save is
    // damaged or missing.
    Dict record;
    bool interrupted = false;  // the latest save is complete, but wasn't renamed yet
    bool unreadable = false;   // NAME or NAME.bak exists, but no file can be read

    // `latest` is the number of the hero's latest save, as the profile knows it. The shared chest in the profile fits
    // to that save. Can be called on any thread.
    static SavedFile read(const std::string& path, int latest = UNKNOWN);
    static constexpr int UNKNOWN = -1;
    // Decrypts the content of a file. Returns an empty record if it isn't a save.
    static Dict record_of(const std::string& name, const std::string& bytes);
};
