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

    // Returns 1 to 4 for a hero in the story, 11 to 14 in the nightmares, 100 + the deepest layer that he has cleared
    // in the abyss, and 0 for an empty record.
    static int score_of(const Dict& hero);
    static std::string record_text(int score);  // the score in words
    static std::vector<Entry> local_entries();  // the heroes on this device, best first

    static std::string why_not();  // why the platform's ranking isn't available; empty if it is
    // If possible, sends the current hero's score to the platform. Sends only scores above the highest one of this hero
    // that the platform has confirmed.
    static void sync();
    static void open_official(Collection collection);  // opens the platform's own screen
    // Asks for the entries of the platform's ranking; does nothing if why_not() gives a reason. When the platform
    // answers, `then` receives the entries or an error text, unless `who` has been freed or fetch() was called again.
    static void fetch(Collection collection, Object* who,
                      std::function<void(const std::vector<Entry>&, const std::string& error)> then);
    static std::vector<Entry> parse(const std::string& message);  // reads the platform's answer
    static void reset();

private:
    static bool _connect();
    static void _on_result(int code, const std::string& message);
};
