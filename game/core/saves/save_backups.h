#pragma once
#include "game/core/saves/cloud_bundle.h"

// Backups of saves that were replaced on this device or in the cloud, or deleted from the cloud. Each backup is a
// folder with the saves, the reason and the account. An account doesn't see the backups of other accounts.
class SaveBackups {
public:
    static constexpr int KEEP = 5;  // how many backups of one account are kept

    struct Backup {
        std::string folder;
        double time = 0;   // when it was made, in unix seconds
        std::string note;  // the reason, for the player
        CharInfos chars;   // most played first; empty if there is only a shared chest
    };
    static std::vector<Backup> list();  // newest first, without empty backups
    // Creates a backup without saves and returns its folder; "" if the disk refuses.
    static std::string create(const std::string& note);
    // Makes a backup of these saves, unless they have no heroes and no items. Returns false if it can't be written
    // completely. `own_upload` means that this device had uploaded them to the cloud, where a new upload replaces them.
    // When there are too many backups, those of own uploads are usually removed before others, because a player who
    // uploads often would lose the others otherwise.
    static bool back_up(const CloudBundle& bundle, const std::string& note, bool own_upload = false);

    // Replaces the saves on this device with `saves` and makes a backup of the old ones. Returns false if that fails.
    static bool replace_saves(const CloudBundle& saves, const std::string& note);
};
