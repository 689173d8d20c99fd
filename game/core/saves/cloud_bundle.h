#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// Summary of a hero for the screens about cloud saves.
struct CharInfo {
    std::string id, name;
    Id cls;
    int level = 1, act = 1;  // both counted from 1
    double play = 0;         // play time, s

    static CharInfo of(const Dict& hero);
};
using CharInfos = std::vector<CharInfo>;

// The saves of a device, of a backup or from the cloud, which can be written as one text. The text has the form
// {"v": 1, "time": unix seconds, "files": {name: base64}}.
// It contains the same bytes as the files on the disk, which are usually encrypted.
//
// Text from the cloud can't be trusted, so read() checks it.
class CloudBundle {
public:
    static constexpr int VERSION = 1;
    static constexpr int MAX_BUNDLE_FILES = 200;

    double time = 0;  // when the files were packed, in unix seconds
    int version = VERSION;
    struct File {
        std::string name, bytes;
        Dict record;  // the decrypted content
    };
    std::vector<File> files;
    // Set by make(): the damaged saves. Instead of such a save, `files` has an earlier save of the same file, or none.
    std::vector<std::string> damaged;
    int unreadable = 0;  // number of damaged saves without an earlier one

    // Packs the saves in a folder; "" is the user folder. Each hero has up to three files, of which at most one
    // is packed, see `SavedFile`. Heroes in the profile are found even if the system doesn't list the folder's files.
    static CloudBundle make(const std::string& folder = "");
    static CloudBundle read(const std::string& text);  // the result is empty if anything in the text is wrong
    std::string write() const;

    bool empty() const { return files.empty(); }
    bool has_same_files(const CloudBundle& other) const;  // byte for byte
    // Whether the saves have a format that only a later version of the game can read.
    bool is_from_later_version() const;
    int hero_count() const;
    CharInfos chars() const;  // most played first
    Dict chest() const;       // the chest that all heroes share

    // Whether a file is a save, according to its name: profile.json or char_<number>.json. is_save_or_backup() is also
    // true for the .tmp and .bak files of these saves.
    static bool is_save(const std::string& name);
    static bool is_hero(const std::string& name) { return is_save(name) && name.starts_with("char_"); }
    static bool is_save_or_backup(const std::string& name);
};
