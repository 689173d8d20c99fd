#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// Summary of a hero for the screens about cloud saves.
struct CharInfo {
    std::string id, name;
    Id cls;
    int level = 1, act = 1;  // act counted from 1
    double play = 0;         // s

    static CharInfo of(const Dict& hero);
};
using CharInfos = std::vector<CharInfo>;

// A set of save files as one text: those of this device, of a backup, or from the cloud. Its format is
// {"v": 1, "time": unix seconds, "files": {name: base64}}. Each file is packed as it is on the disk, encrypted.
//
// Text from the cloud can't be trusted: read() checks all of it.
class CloudBundle {
public:
    static constexpr int VERSION = 1;
    static constexpr int MOST_FILES = 200;

    double time = 0;  // unix seconds
    int version = VERSION;
    struct File {
        std::string name, bytes;
        Dict record;  // the decrypted save
    };
    std::vector<File> files;
    // Damaged files: either missing here, or packed as of an earlier save.
    std::vector<std::string> damaged;
    int unreadable = 0;  // number of files that are missing here

    // Packs all readable saves of a folder ("": the user folder). Of a save and its backups, it packs the
    // one that the game would load. Heroes listed in the profile are found even if the folder can't be listed.
    static CloudBundle make(const std::string& folder = "");
    static CloudBundle read(const std::string& text);  // has no files if anything in the text is wrong
    std::string write() const;

    bool empty() const { return files.empty(); }
    bool has_same_files(const CloudBundle& other) const;  // whether both hold the same files, byte for byte
    // Whether it was made by a later version of the game, which this one can't read.
    bool is_from_later_version() const;
    int hero_count() const;
    CharInfos chars() const;  // most played first
    Dict chest() const;       // the chest that all heroes share

    // Names of save files: profile.json and char_<number>.json. is_save_or_backup() also accepts the .tmp and
    // .bak files beside them.
    static bool is_save(const std::string& name);
    static bool is_hero(const std::string& name) { return is_save(name) && name.starts_with("char_"); }
    static bool is_save_or_backup(const std::string& name);
};
