#pragma once
#include "game/core/saves/save_manager.h"

#include <string>
#include <vector>

// Examines damaged save files and tells what is wrong with them. If the text in such a file is still complete, its
// record can be recovered. A player can also copy a report about the saves and send it to us.
class SaveRescue {
public:
    struct Diagnosis {
        bool exists = false;
        int64_t size = 0;  // bytes
        // The result: missing, unread, empty, plain, head, short, cut, md5, json, fields or ok.
        std::string step;
        std::string why;  // the same in words, for the report
        Dict data;        // the record; empty if it can't be recovered
        bool md5_ok = false;
    };
    static Diagnosis diagnose(const std::string& path, const std::vector<Id>& fields = SaveManager::REQUIRED);

    static std::string self_test();  // tries how the file system behaves; returns one line for the report
    static std::string report(const std::vector<std::string>& ids);  // about the device, the saves and these heroes
};
