#pragma once
#include "engine/values/value.h"

#include <string>

// One save as it lies on the disk: itself, NAME.tmp, the next one that has not taken its place yet, and NAME.bak, the
// one before. The game, the cloud and the backups all read it here, so that they mean the same one.
struct SavedFile {
    std::string ending;                              // of the file that counts: "", ".tmp" or ".bak"
    std::string bytes;                               // as they stand in it
    // "older": a later save was damaged, and this is the last one that is missing in it.
    Dict record;                                     // empty: none of the three can be read
    bool broken_off = false;                         // the latest save, which only has to take its place
    bool lost = false;                               // there was one, and nobody can read it any more

    // `latest`: the number of the save that the shared chest belongs to. On any thread.
    static SavedFile read(const std::string& path, int latest = UNKNOWN);
    static constexpr int UNKNOWN = -1;
    static Dict record_of(const std::string& name, const std::string& bytes);      // empty when it is no such save
};
