#pragma once
#include <string>

// Swaps all saves in the user folder for others: those of another account, from the cloud, or from a backup. Either all
// of them are swapped or none. A small file, the marker, tells the current step by its name. If the app is killed, the
// next start continues with this step. If "out" or "in" fails, the swap is undone. Files are moved if possible, which
// works even on a full disk:
//
//   out:   user folder -> `aside`             to undo it,   home:  `aside` -> user folder
//   in:    `incoming` -> user folder          to undo it,   back:  user folder -> `incoming`
class SaveSwap {
public:
    std::string incoming;  // folder with the new saves; if it doesn't exist, there are none
    std::string aside;     // folder for the old saves
    // Key of the account to which the new saves belong, see `CloudNotes`. Empty if the account stays the same.
    std::string owner;

    static bool ready();  // whether a swap can be started: no earlier one is unfinished
    bool run();           // returns false if that has failed; then nothing has changed, unless stuck() is true
    // Continues a swap that was interrupted. Call it when the game starts, before any save is read.
    static void finish();
    static inline int count = 0;  // number of swaps that run() has started
    // True if a swap could neither be finished nor undone. Until the next start, no save may be written.
    static bool stuck() { return _stuck; }

    static bool move_saves(const std::string& from, const std::string& to);  // between folders; "" is the user folder
    static bool has_saves(const std::string& folder);

private:
    struct Step;
    static const Step STEPS[];
    static std::string _marker(const Step& step);
    static bool _remove_marker(const Step& step);
    static bool _is_listed(const std::string& file);
    bool _run_from(const Step* step);
    bool _store_owner() const;
    static inline bool _stuck = false;
};
