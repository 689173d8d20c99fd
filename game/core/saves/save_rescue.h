#pragma once
#include "game/core/saves/save_manager.h"

#include <string>
#include <vector>

// Examines save files independently of the ordinary reader and tells what is wrong with them. If the text in
// a damaged file is still complete, it returns the record. The findings also make up the report that a player
// can copy and send to us.
class SaveRescue {
public:
    struct Diagnosis {
        bool exists = false;
        int64_t size = 0;  // bytes
        // Where the examination stopped: missing, unread, empty, plain, head, short, cut, md5, json, fields or ok.
        std::string step;
        std::string why;  // the reason in words, for the player
        Dict data;        // the record, if its text is complete
        bool md5_ok = false;
    };
    static Diagnosis diagnose(const std::string& path, const std::vector<Id>& fields = SaveManager::REQUIRED);

    static std::string self_test();  // tests how the file system behaves; returns one line
    static std::string report(const std::vector<std::string>& ids);
};
