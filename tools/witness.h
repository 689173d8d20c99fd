#pragma once
#include <string>

class Dict;

// Keeps notes of what a hero owns and has done while other tools play with him, to find lost,
// doubled or corrupt data.
struct Witness {
    // Looks for impossible states: an item that exists twice, a number that isn't finite. Returns "" if there are none.
    static std::string trouble();
    // Notes each save as the disk should hold it, from now on until the game ends.
    static void watch();
    // Removes the notes of a hero, or of all heroes for "". A new hero may have the id of a deleted one.
    static void forget(const std::string& id);
    // Compares a hero read from disk with the note of that save. Returns "" if they match.
    static std::string compare(const Dict& hero);
};
