#pragma once
#include "engine/values/value.h"

#include <string>

// One save as it is on the disk, in up to three files: NAME, NAME.tmp (a newer save that hasn't been renamed to NAME
// yet) and NAME.bak (the previous one). The game, uploads and backups all read saves through this class, so that they
// choose the same file.
struct SavedFile {
    std::string ending;  // of the chosen file: "", ".tmp" or ".bak"
    std::string bytes;   // content of that file
    // Empty if none of the three files can be read. If a later save was damaged, the key "older" holds the number of
    // the last save that is missing.
    Dict record;
    bool interrupted = false;  // the latest save is complete, but still in the .tmp file
    bool unreadable = false;   // there was a save, but none of its files can be read

    // `latest`: the number of the save that belongs to the shared chest. Can be called on any thread.
    static SavedFile read(const std::string& path, int latest = UNKNOWN);
    static constexpr int UNKNOWN = -1;
    static Dict record_of(const std::string& name, const std::string& bytes);  // empty if it isn't a valid save
};
