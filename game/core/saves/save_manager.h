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

// The saves of the game: the profile, which all heroes share, the record of the current hero, and their files. Read and
// change both records directly, then call mark_dirty() to save within half a minute, or save_current() to save at the
// end of the frame.
//
// When you read a record, give each value a default, because keys may be missing and a file may contain anything.
// `Game::start` adds this node to the tree. That also starts the crash trail and removes the files of heroes who were
// deleted long ago.
class SaveManager : public Node {
public:
    static SaveManager& get();
    static void reset();  // forgets everything in memory; see Game::reset()
    SaveManager();
    ~SaveManager() override;

    static constexpr int SAVE_VERSION = 5;  // version of the record format
    static constexpr int MAX_CHARS = 10;    // maximum number of heroes on a device
    static constexpr double AUTOSAVE = 30;  // s; shortest time between two saves that mark_dirty() causes
    static constexpr int DELETED_KEEP_DAYS = 7;
    static const std::vector<Id> REQUIRED;  // keys that every hero's record must have

    Dict profile;
    Dict current;           // the current hero; empty while no hero is played
    bool on_trial = false;  // true on the trial ground, where neither heroes nor the profile are saved
    bool playing() const { return !current.empty(); }

    // --- saving

    void mark_dirty() { _dirty = true; }
    // Saves the current hero and the profile at the end of the frame. Does nothing on the trial ground, without a
    // hero, or if he is a `temp` hero.
    void save_current();
    // Like save_current(), but saves the profile even if there is no hero to save. Does nothing on the trial ground.
    void save_profile();
    // Starts to write the requested saves. This happens by itself at the end of each frame.
    void write_requested();
    // Writes the requested saves and waits for the disk. Returns false if a file couldn't be written.
    bool flush();
    // Calls `work` on the thread that writes the saves, after the saves requested so far. Meanwhile, no save is
    // written.
    void run_after_saves(std::function<void()> work);
    Signal<> save_failed;                  // emitted when writing a save has failed
    static std::string why_save_failed();  // probable reason, for the player

    // --- heroes

    Signal<std::string> recovered;       // emitted with the name of a hero whose lost or damaged save was recovered
    std::vector<std::string> corrupted;  // saves that the latest list_characters() couldn't read
    // True if the profile has files, but none can be read. The game then starts with an empty shared chest.
    bool chest_unreadable = false;
    // True if only the backup of the profile could be read. The latest changes to the shared chest may be missing.
    bool chest_from_backup = false;
    // Returns the record of a new hero without saving it. A hero with `temp` is never saved.
    Dict make_character(const std::string& name, Id cls = "berserker", bool temp = false);
    Dict new_character(const std::string& name, Id cls = "berserker");  // creates a hero and saves him
    void select(const Dict& hero);                                      // makes him the current hero
    // Saves the current hero, after which no hero is played. Returns false if the disk refuses. The hero and the shared
    // chest are then as they were saved last.
    bool deselect();
    List list_characters();                        // all heroes that can be read, oldest first
    List heroes_now();                             // like list_characters(), but with the current hero as he is now
    Dict load_character(const std::string& id);    // empty if none of his files can be read
    void delete_character(const std::string& id);  // moves his files to the folder deleted/ for at least a week
    bool name_taken(const std::string& name);

    // --- files

    // Reads the profile again, after which no hero is played. Call it when files have been replaced.
    void reload();
    std::vector<std::string> save_files();  // names of the files in the user folder
    std::vector<std::string> known_ids();   // ids of all heroes that have files, even if these can't be read
    static bool valid_id(const std::string& id);
    static std::string id_of(const Dict& hero);
    static std::vector<std::string> _ls(const std::string& folder);
    static bool _rename(const std::string& from, const std::string& to);
    static bool move_file(const std::string& from, const std::string& to);
    static bool copy_file(const std::string& from, const std::string& to);
    static Dict _read_json(const std::string& path);
    static bool _valid(const Dict& record);
    static bool is_profile(const Dict& record);
    // Converts a hero's record to the present format and returns it; empty if the record is damaged. Changes `record`,
    // too.
    static Dict _upgrade(const Dict& record);
    int launch_n = 0;         // how often the game was started with this user folder
    std::string launch_prev;  // date and time of the previous start

    void reset_tips();  // forgets which tips and monsters the player has seen; the caller saves the profile

    // --- the story of the current hero

    Dict progress();
    bool waypoint_active(Id region);
    bool activate_waypoint(Id region);  // returns false if it was active before or no hero is played
    bool map_cleared(Id region);
    void mark_cleared(Id region);
    bool floor_flooded(Id region);   // whether the region is a floor of the manor that the water has closed
    bool side_done(Id main_region);  // whether the side area of this region has been cleared
    bool boss_killed(Id boss);       // whether this hero has killed the boss; always true without a hero

    // --- the current hero's difficulty tier (see `Tiers`) and his progress in the abyss

    int tier() const { return current.whole("tier"_id); }            // the chosen tier
    int tier_open() const { return current.whole("tier_open"_id); }  // the hardest tier that he can choose
    std::string tier_name(int tier = -1) const;                      // -1: the chosen tier
    bool tier_cleared(int tier) const;
    bool is_bonus(Id region) const;
    // Opens the abyss if the hero has reached the nightmares and his level is high enough. Returns false if nothing
    // changes.
    bool level_open_abyss();
    int abyss_best() const;                 // the deepest layer that he has cleared; -1: none
    void note_abyss(int layer);             // records that he has cleared this layer
    bool abyss_challenge(int layer) const;  // whether a victory on this layer counts as progress
    // The layer on which he was defeated while trying to make progress; -1: none. abyss_chances() tells how
    // many more victories on the layers before it pay points; see `AbyssConfig`.
    int abyss_fail() const { return current.whole("abyss_fail"_id, -1); }
    int abyss_chances() const { return current.whole("abyss_chances"_id); }
    Dict abyss_records() const;  // class -> deepest layer cleared on this device, and by whom

    // --- boss powers: the hero puts the points that he gets in the abyss into them, see `AbyssConfig`

    // Returns how many points are in the power of this boss.
    int boss_power(Id kind) const { return current.dict("boss_power"_id).whole(kind); }
    // Puts free points into a power, or takes them back if `points` is negative. Returns how many were put in; negative
    // if some were taken back.
    int alloc_power(Id kind, int points);
    int reset_power();       // takes back the points from all powers; returns how many
    int power_free() const;  // points that aren't in a power, rounded down
    double power_free_exact() const { return current.num("power_free"_id); }
    void add_power(double points);
    int power_spent() const;
    int power_total() const { return Value(double(power_spent()) + power_free()).whole(); }
    int power_recent_count(Id kind) const;  // how many of the recent kills that paid were this boss
    double power_variety(Id kind) const;    // share of the points that this boss pays now, 0 to 1
    void note_power_kill(Id kind);
    Dict power_mods() const;  // what all powers together add: stat -> percent

    // Tests use these two to simulate systems with faults. With `sim_sandbox`, _ls() finds no files, and _rename()
    // reports a success without doing anything. With `sim_abs_broken`, move_file() and copy_file() can't use absolute
    // paths.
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
    // These two wait for the disk.
    bool _write_json(const std::string& path, const Dict& record, bool with_profile = false);
    void _write_profile();
    void _index(const std::string& id, bool on);  // adds a hero to the list in the profile, or removes him
    int _latest_save(const std::string& id) const;
    Dict _restore_hero(const std::string& id, const SavedFile& saved);
    void _match_chest_to_heroes();
    bool _match_hero_to_chest(Dict& hero);
    Dict _rescue_broken(const std::string& id);

    bool _dirty = false;  // a save is due, see mark_dirty()
    bool _hero_requested = false, _profile_requested = false;
    std::set<std::string> _failed_files;  // files that couldn't be written since the previous flush()
    // True if the files of the profile can't be read. They are then copied before a new profile replaces them.
    bool _profile_damaged = false;
    bool _said_saved = false;                             // the crash trail already tells that saving works
    double _since_save = 0;                               // s since the latest save
    std::optional<std::vector<std::string>> _hero_names;  // of all heroes, for name_taken(); null until they are needed
    std::unique_ptr<SaveWriter> _writer;
};

inline SaveManager& saves() { return SaveManager::get(); }
