#pragma once
#include <string>

// Exchanges all saves in the user folder for others: those of another account, from the cloud, or from a
// backup. Either all of them are exchanged or none. The name of a small file tells the current step. If the
// app dies, the next start continues from there; if the disk refuses, the steps are undone. All steps only
// move files, which works even on a full disk.
//
//   out:   user folder -> `aside`             back:  user folder -> `incoming`
//   in:    `incoming` -> user folder          home:  `aside` -> user folder
class SaveSwap {
public:
    std::string incoming, aside;  // names of folders; a missing `incoming` brings no saves
    // Key of the account that owns the new saves, for CloudNotes; empty: the owner stays.
    std::string owner;

    static bool ready();  // no earlier exchange is unfinished
    bool run();           // false: nothing has changed, unless stuck()
    // Continues an interrupted exchange; call at the start, before any save is read.
    static void finish();
    // Exchanges so far. An upload that was packed before the latest one is out of date.
    static inline int count = 0;
    // The disk refused both to finish and to undo the exchange. No save may be written until the next start.
    static bool stuck() { return _stuck; }

    static bool move_saves(const std::string& from, const std::string& to);  // "": the user folder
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
