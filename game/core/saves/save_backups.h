#pragma once
#include "game/core/saves/cloud_bundle.h"

// Saves that were replaced, here or in the cloud, or deleted there, each in a folder of its own with a note why and
// whose they are. A few of each account are kept, and nobody sees another's.
class SaveBackups {
public:
    static constexpr int KEEP = 5;

    struct Backup {
        std::string folder;
        double time = 0;                             // unix seconds
        std::string note;
        CharInfos chars;                             // who played most first; none: there are things in the shared chest
    };
    static std::vector<Backup> list();               // the newest first; those with nothing in them are left out
    static std::string make(const std::string& note);      // an empty one; "" when the disk refuses
    static bool keep(const CloudBundle& bundle, const std::string& note);        // false: it could not be found again
    // A note: what this phone sent up, and has now replaced by hand. Whoever does so every day pushes out nothing else.
    static inline const std::string SENT_BEFORE = "上传云存档前（上次的那份）";

    // The saves of this device make room for these and move into a backup.
    static bool replace_saves(const CloudBundle& by, const std::string& note);
};
