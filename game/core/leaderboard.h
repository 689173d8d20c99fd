#pragma once
#include "engine/tree/object.h"
#include "engine/values/value.h"

#include <functional>
#include <string>
#include <vector>

// How far a hero came, as one number and in words, and the rankings of it: the platform's, and that
// of the heroes here.
class Leaderboard {
public:
    struct Entry {
        std::string name;
        int score = 0, rank = 0;
        Id cls;                                      // of a hero here
    };
    enum Collection : uint8_t { PUBLIC, FRIENDS };

    static int score_of(const Dict& hero);           // story 1 to 4, nightmares 11 to 14, abyss 100 + layer; 0 for nobody
    static std::string record_text(int score);
    static std::vector<Entry> local_entries();       // the best first

    static std::string why_not();                    // why the platform can't be asked; empty when it can
    static void sync();                              // tells it the current hero's score, when it grew
    static void open_official(Collection collection);
    // `then` hears the ranking, or what went wrong; nobody does when `who` is gone or asked anew.
    static void fetch(Collection collection, Object* who, std::function<void(const std::vector<Entry>&, const std::string& error)> then);
    static std::vector<Entry> parse(const std::string& message);
    static void reset();

private:
    static bool _connect();
    static void _hear(int code, const std::string& message);
};
