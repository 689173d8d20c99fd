#pragma once
#include "game/core/saves/save_manager.h"

#include <string>
#include <vector>

// Looks at save files byte by byte, on its own, and says what is wrong with one. A record whose
// text is whole comes back even when its file fails the test. The same findings make the report
// that a player can copy and send to us.
class SaveRescue {
public:
    struct Diagnosis {
        bool exists = false;
        int64_t size = 0;                  // bytes
        std::string step;                  // missing, unread, empty, plain, head, short, cut, md5, json, fields or ok
        std::string why;                   // the same in words, for the player
        Dict data;                         // the record, when its text is whole
        bool md5_ok = false;
    };
    static Diagnosis diagnose(const std::string& path, const std::vector<Id>& fields = SaveManager::REQUIRED);

    static std::string self_test();        // how the file system behaves, in one line
    static std::string report(const std::vector<std::string>& ids);
};
