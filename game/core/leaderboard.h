#pragma once
#include "engine/tree/object.h"
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

// The score that tells how far a hero has come, and two rankings by it: that of the phone's game platform, and one
// of the heroes on this device.
class Leaderboard {
public:
    struct Entry {
        std::string name;
        int score = 0, rank = 0;
        Id cls;  // only for heroes on this device
    };
    enum Collection : uint8_t { PUBLIC, FRIENDS };

    // Story 1 to 4, nightmares 11 to 14, abyss 100 + layer; 0 without a hero.
    static int score_of(const Dict& hero);
    static std::string record_text(int score);
    static std::vector<Entry> local_entries();  // best first

    static std::string why_not();  // why the platform's ranking isn't available; empty if it is
    static void sync();            // submits the current hero's score if it has risen
    static void open_official(Collection collection);
    // Asks for the platform's ranking. `then` gets the entries or an error text; it isn't called if `who` has
    // been freed or fetch() was called again.
    static void fetch(Collection collection, Object* who,
                      std::function<void(const std::vector<Entry>&, const std::string& error)> then);
    static std::vector<Entry> parse(const std::string& message);
    static void reset();

private:
    static bool _connect();
    static void _on_result(int code, const std::string& message);
};
