#pragma once
#include "game/core/saves/cloud_bundle.h"

// Backups of saves that were replaced, on this device or in the cloud, or deleted from the cloud. Each is a
// folder with a note about the reason and the owner. A few are kept for each account, and players don't see
// those of other accounts.
class SaveBackups {
public:
    static constexpr int KEEP = 5;

    struct Backup {
        std::string folder;
        double time = 0;  // unix seconds
        std::string note;
        // Most played first; empty if only the shared chest holds something.
        CharInfos chars;
    };
    static std::vector<Backup> list();  // newest first, without empty ones
    // Creates an empty backup and returns its folder; "" if the disk refuses.
    static std::string create(const std::string& note);
    // False if the backup can't be read back.
    static bool back_up(const CloudBundle& bundle, const std::string& note);  // makes a backup of these saves
    // Note of a copy that this phone had uploaded before the player replaced it with a new upload. Such
    // backups are removed first, so that frequent uploads don't push out the others.
    static inline const std::string SENT_BEFORE = "上传云存档前（上次的那份）";

    // Replaces the saves on this device with those in `by`. The old ones become a backup.
    static bool replace_saves(const CloudBundle& by, const std::string& note);
};
