#pragma once
#include "engine/tree/node.h"

#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

class SaveWriter;
struct SavedFile;

// Everything that is saved: the profile shared by all heroes, the record of the hero being played, and their
// files. Read and change the two records directly, then ask for a save: mark_dirty() saves within half a
// minute, save_current() at the end of the frame.
//
// When you read a record, give each value a default: a key may be missing, and a player may have edited the
// file. `Game::start` adds this node to the tree, which also starts the crash trail and cleans up the folder.
class SaveManager : public Node {
public:
    static SaveManager& get();
    static void reset();  // waits for the disk and forgets everything in memory
    SaveManager();
    ~SaveManager() override;

    static constexpr int SAVE_VERSION = 5;  // version of the record format
    static constexpr int MAX_CHARS = 10;    // most heroes on a device
    static constexpr double AUTOSAVE = 30;  // s
    static constexpr int DELETED_KEEP_DAYS = 7;
    static const std::vector<Id> REQUIRED;  // keys that every hero's record must have

    Dict profile;
    Dict current;           // empty while no hero is loaded
    bool on_trial = false;  // on the trial ground: nothing is saved, not even the profile
    bool playing() const { return !current.empty(); }

    // --- saving
    void mark_dirty() { _dirty = true; }
    void save_current();  // saves hero and profile at the end of the frame
    void save_profile();
    // Starts to write the saves that were asked for; runs at the end of each frame.
    void write_requested();
    // Like write_requested(), but waits; returns true if everything is on the disk.
    bool flush();
    // Runs `work` on the disk thread once all saves requested so far are written. At that moment, all files are up to
    // date and fit together.
    void run_after_saves(std::function<void()> work);
    Signal<> save_failed;                  // emitted when a save can't be written; it is tried again
    static std::string why_save_failed();  // text for the player

    // --- heroes
    Signal<std::string> recovered;       // name of a hero whose save was damaged; an older save was loaded
    std::vector<std::string> corrupted;  // files that the latest list_characters() could not read
    // No file of the profile could be read. The files are kept, and the shared chest is empty.
    bool chest_unreadable = false;
    // Only the backup of the profile could be read, so the latest changes to the shared chest may be missing.
    bool chest_from_backup = false;
    // Creates a record, but doesn't write it.
    Dict make_character(const std::string& name, Id cls = "berserker", bool temp = false);
    Dict new_character(const std::string& name, Id cls = "berserker");  // also writes it, but doesn't select it
    void select(const Dict& hero);
    // Saves and unloads the hero. Returns false if the disk refuses; then everything is as it was last saved.
    bool deselect();
    List list_characters();                        // in the order of their creation
    List heroes_now();                             // like list_characters(), but with the current hero as he is now
    Dict load_character(const std::string& id);    // empty if none of the hero's files can be read
    void delete_character(const std::string& id);  // keeps the files for a week
    bool name_taken(const std::string& name);

    // --- files
    // Reads the profile again and unloads the hero, after files were replaced.
    void reload();
    std::vector<std::string> save_files();  // names of all files in the user folder
    std::vector<std::string> known_ids();   // of all heroes that have files, also unreadable ones
    static bool valid_id(const std::string& id);
    static std::string id_of(const Dict& hero);
    static std::vector<std::string> _ls(const std::string& folder);
    static bool _rename(const std::string& from, const std::string& to);
    static bool move_file(const std::string& from, const std::string& to);
    static bool copy_file(const std::string& from, const std::string& to);
    static Dict _read_json(const std::string& path);
    static bool _valid(const Dict& record);
    static bool is_profile(const Dict& record);
    // Converts a record to this version, in place. Returns an empty one if that isn't possible.
    static Dict _upgrade(const Dict& record);
    int launch_n = 0;         // number of starts with this save folder
    std::string launch_prev;  // date and time of the previous start

    void reset_tips();  // shows all tips again; the caller saves

    // --- the story of the current hero
    Dict progress();
    bool waypoint_active(Id region);
    bool activate_waypoint(Id region);  // false if it was active before
    bool map_cleared(Id region);
    void mark_cleared(Id region);
    bool floor_flooded(Id region);   // a floor of the manor that is closed, because it is under water
    bool side_done(Id main_region);  // the side area of this region is cleared
    bool boss_killed(Id boss);       // this hero has killed it before; always true without a hero

    // --- the current hero's tier and his progress in the abyss
    int tier() const { return current.whole("tier"_id); }
    int tier_open() const { return current.whole("tier_open"_id); }
    std::string tier_name(int tier = -1) const;  // -1: the chosen tier
    bool tier_cleared(int tier) const;
    bool is_bonus(Id region) const;
    // Opens the abyss to a hero in the nightmares whose level is high enough. Returns true if it was closed until now.
    bool level_open_abyss();
    int abyss_best() const;                 // deepest layer that was cleared; -1: none
    void note_abyss(int layer);             // records a cleared layer
    bool abyss_challenge(int layer) const;  // whether winning that layer would be new progress
    // The new layer on which the hero has failed, or -1, and the number of kills that still pay because of that. See
    // `AbyssConfig`.
    int abyss_fail() const { return current.whole("abyss_fail"_id, -1); }
    int abyss_chances() const { return current.whole("abyss_chances"_id); }
    Dict abyss_records() const;  // class -> {"layer", "name"}

    // --- points for beating bosses of the abyss. The hero spends them on powers, one for each kind of boss.
    int boss_power(Id kind) const { return current.dict("boss_power"_id).whole(kind); }  // points in this power
    // Moves points into a power, or back if negative; returns how many.
    int alloc_power(Id kind, int points);
    int reset_power();       // takes all points back; returns how many
    int power_free() const;  // points that aren't spent, in whole numbers
    double power_free_exact() const { return current.num("power_free"_id); }
    void add_power(double points);
    int power_spent() const;
    int power_total() const { return Value(double(power_spent()) + power_free()).whole(); }
    int power_recent_count(Id kind) const;  // how often this boss is among the recent kills that paid
    double power_variety(Id kind) const;    // share of the points that this boss still pays
    void note_power_kill(Id kind);
    Dict power_mods() const;  // stat -> percent

    // For tests, simulates bad file systems. With `sim_sandbox`, folders list nothing and renames only claim
    // to work. With `sim_abs_broken`, moving or copying a file by its absolute path fails.
    static bool sim_sandbox;
    static bool sim_abs_broken;

protected:
    void _enter() override;
    void _exit() override;

private:
    void _frame(double delta) override;

    void _purge_deleted(double last_start);
    void _drop_bad_ids();
    void _count_launch();
    void _drop_stray(const std::string& where);
    bool _saves_current() const;
    void _handle_outcomes();
    bool _back_up_damaged_profile();
    // Waits until it is written.
    bool _write_json(const std::string& path, const Dict& record, bool with_profile = false);
    void _write_profile();  // waits until it is written
    void _index(const std::string& id, bool on);
    int _latest_save(const std::string& id) const;
    Dict _restore_hero(const std::string& id, const SavedFile& saved);
    void _match_chest_to_heroes();
    bool _match_hero_to_chest(Dict& hero);
    Dict _rescue_broken(const std::string& id);

    bool _dirty = false;  // an autosave is due
    bool _hero_requested = false, _profile_requested = false;
    std::set<std::string> _failed_files;  // files that could not be written since the last flush()
    // The profile's files can't be read, so they are copied before a new profile is written.
    bool _profile_damaged = false;
    bool _said_saved = false;
    double _since_save = 0;                               // s
    std::optional<std::vector<std::string>> _hero_names;  // of all heroes; kept because reading them is slow
    std::unique_ptr<SaveWriter> _writer;
};

inline SaveManager& saves() { return SaveManager::get(); }
