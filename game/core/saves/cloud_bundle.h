#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// One hero as the cloud's pages show him.
struct CharInfo {
    std::string id, name;
    Id cls;
    int level = 1, act = 1;                          // act counted from 1
    double play = 0;                                 // s

    static CharInfo of(const Dict& hero);
};
using CharInfos = std::vector<CharInfo>;

// All saves of this device in one text: {"v": 1, "time": unix seconds, "files": {name: base64}}. Each
// file goes in as it stands on the disk, encrypted.
//
// What comes back from the cloud is a stranger's text until read() has looked at all of it.
class CloudBundle {
public:
    static constexpr int VERSION = 1;
    static constexpr int MOST_FILES = 200;

    double time = 0;                                 // unix seconds
    int version = VERSION;
    struct File {
        std::string name, bytes;
        Dict record;                                 // what is in it
    };
    std::vector<File> files;
    std::vector<std::string> worse;                  // files that were damaged here: not in it, or as of an earlier save
    int lost = 0;                                    // those that aren't in it

    // Of what can be read in a folder, "": the player's, as the game itself would go on with it. Heroes whom the profile
    // knows are found even where a folder can't be listed.
    static CloudBundle make(const std::string& folder = "");
    static CloudBundle read(const std::string& text);      // without files when anything in it is wrong
    std::string write() const;

    bool empty() const { return files.empty(); }
    bool has_same(const CloudBundle& other) const;   // files, to the byte
    bool is_later() const;                           // a later version of the game made it, and knows more than this one
    int heroes() const;
    CharInfos chars() const;                         // who played most first
    Dict chest() const;                              // that all of them share

    // Names of saves: profile.json and char_<number>.json; and those with the endings of the files
    // that the saves keep beside them.
    static bool is_save(const std::string& name);
    static bool is_hero(const std::string& name) { return is_save(name) && name.starts_with("char_"); }
    static bool is_save_or_spare(const std::string& name);
};
