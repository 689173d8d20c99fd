#pragma once
#include <string>

class Dict;

// Keeps books of what a hero owns and has done, while others play with him without care.
struct Witness {
    static std::string trouble();                // what no hero can be: a thing that is there twice, a number that is none
    static void watch();                         // from now on, until the game ends: each save is noted as the disk should hold it
    static void forget(const std::string& id);   // a new hero, who may have the number of one that was deleted; "": everybody
    static std::string compare(const Dict& hero);      // as he came from the disk, with the note of that save; empty when all is well
};
