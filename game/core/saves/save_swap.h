#pragma once
#include <string>

// Exchanges all saves in the player's folder for others: those of another account, of the cloud, of
// a backup. It happens whole or not at all. What is under way stands in a file whose name tells the
// step; should the app die, the next start goes on from there, and should the disk refuse, the steps
// go backwards. They only move files, which a full disk allows.
//
//   out:   from the player's folder to `aside`        back: from there to `incoming`
//   in:    from `incoming` to the player's folder     home: from `aside` to the player's folder
class SaveSwap {
public:
    std::string incoming, aside;                     // folders, by name; a missing one brings nothing
    std::string owner;                               // whose the new ones are, for CloudNotes; empty: the same one's

    static bool ready();                             // for another one
    bool run();                                      // false: all is as it was, unless it is stuck()
    static void finish();                            // at the start, before anybody reads a save
    static inline int runs = 0;                      // whoever packed the saves before one of them holds others than are here
    // The disk refused every way on and every way back: nobody may write a save until the next start.
    static bool stuck() { return _stuck; }

    static bool move_saves(const std::string& from, const std::string& to);        // "": the player's folder
    static bool has_saves(const std::string& folder);

private:
    struct Step;
    static const Step STEPS[];
    static std::string _file(const Step& step);
    static bool _forget(const Step& step);
    static bool _is_listed(const std::string& file);
    bool _go(const Step* step);
    bool _note() const;
    static inline bool _stuck = false;
};
