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

// Everything the game remembers between runs: the profile shared by all heroes, the record of the
// hero being played, and their files. Everybody reads and changes the two records in place, and
// then asks for a save: mark_dirty() (within half a minute) or save_current() (with this frame).
//
// Reading a record, give each value a default: a key may be missing, and files come from outside.
// The main scene puts this node into the tree; that starts the crash trail and tidies the folder.
class SaveManager : public Node {
public:
    static SaveManager& get();
    static void reset();                              // waits for the disk and forgets everything in memory
    SaveManager();
    ~SaveManager() override;

    static constexpr int SAVE_VERSION = 5;            // of records
    static constexpr int MAX_CHARS = 10;              // heroes
    static constexpr double AUTOSAVE = 30;            // s
    static constexpr int DELETED_KEEP_DAYS = 7;
    static const std::vector<Id> REQUIRED;            // keys without which a record is no hero

    Dict profile;
    Dict current;                                     // empty while no hero is loaded
    bool on_trial = false;                            // nothing of what happens now is written, not even the profile
    bool playing() const { return !current.empty(); }

    // --- saving
    void mark_dirty() { _dirty = true; }
    void save_current();                              // hero and profile, once, at the end of the frame
    void save_profile();
    void write_asked();                               // what was asked for, now, without waiting; each frame ends with it
    bool flush();                                     // the same, and waits: true when the disk has it all
    void in_turn(std::function<void()> work);         // after it, on the disk's own thread: all files are of one save then
    Signal<> refused;                                 // the disk didn't take a save; it is tried again
    static std::string why_refused();                 // for the player

    // --- heroes
    Signal<std::string> recovered;                    // the name of one who was restored from another file
    std::vector<std::string> corrupted;               // files that the latest list_characters() could not read
    bool chest_lost = false;                          // no file of the profile could be read: they are kept, and the shared chest is empty
    bool chest_older = false;                         // only the backup of the profile could be read: what was last put into the chest may be missing
    Dict make_character(const std::string& name, Id cls = "berserker", bool temp = false);    // a record; nothing is written
    Dict new_character(const std::string& name, Id cls = "berserker");      // on the disk, but not selected
    void select(const Dict& hero);
    bool deselect();                                  // saves, waits and unloads; false: the disk refused, and all is as it was last saved
    List list_characters();                           // oldest first
    List heroes_now();                                // the same, with the current one as he is now
    Dict load_character(const std::string& id);       // empty when nothing of it can be read
    void delete_character(const std::string& id);     // its files stay for a week
    bool name_taken(const std::string& name);

    // --- files
    void reload();                                    // the profile anew, no hero: after somebody replaced files
    std::vector<std::string> save_files();
    std::vector<std::string> known_ids();
    static bool valid_id(const std::string& id);
    static std::string id_of(const Dict& hero);
    static std::vector<std::string> _ls(const std::string& folder);
    static bool _rename(const std::string& from, const std::string& to);
    static bool move_file(const std::string& from, const std::string& to);
    static bool copy_file(const std::string& from, const std::string& to);
    static Dict _read_json(const std::string& path);
    static bool _valid(const Dict& record);
    static bool is_profile(const Dict& record);
    static Dict _upgrade(const Dict& record);         // in place, to this version; empty when it can't be
    int launch_n = 0;                                 // starts with this folder
    std::string launch_prev;                          // when the one before was

    void forget_tips();                               // each comes again; the caller saves

    // --- the story of the current hero
    Dict progress();
    bool waypoint_active(Id region);
    bool activate_waypoint(Id region);                // false when it was already
    bool map_cleared(Id region);
    void mark_cleared(Id region);
    bool floor_flooded(Id region);
    bool side_done(Id main_region);
    bool boss_killed(Id boss);                        // ever; true without a hero

    // --- his tier and his way through the abyss
    int tier() const { return current.whole("tier"_id); }
    int tier_open() const { return current.whole("tier_open"_id); }
    std::string tier_name(int tier = -1) const;       // -1: the chosen one
    bool tier_cleared(int tier) const;
    bool is_bonus(Id region) const;
    bool level_open_abyss();                          // by level; true when it just opened
    int abyss_best() const;                           // deepest layer cleared, -1 none
    void note_abyss(int layer);                       // cleared
    bool abyss_challenge(int layer) const;            // is entering it one?
    int abyss_fail() const { return current.whole("abyss_fail"_id, -1); }
    int abyss_chances() const { return current.whole("abyss_chances"_id); }
    Dict abyss_records() const;                       // class -> {"layer", "name"}

    // --- points taken from bosses, and the powers they are put into
    int boss_power(Id kind) const { return current.dict("boss_power"_id).whole(kind); }
    int alloc_power(Id kind, int points);             // less than 0 takes back; what was really moved
    int reset_power();
    int power_free() const;
    double power_free_exact() const { return current.num("power_free"_id); }
    void add_power(double points);
    int power_spent() const;
    int power_total() const { return Value(double(power_spent()) + power_free()).whole(); }
    int power_recent_count(Id kind) const;
    double power_variety(Id kind) const;              // share of a gain that this boss still gives
    void note_power_kill(Id kind);
    Dict power_mods() const;                          // stat -> percent

    // File systems that lie, for tests: folders list nothing and renames only claim to work; and
    // the second way to move or copy a file fails.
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
    void _hear_disk();
    bool _spare_profile();
    bool _write_json(const std::string& path, const Dict& record, bool with_profile = false);      // waits
    void _write_profile();                            // waits
    void _index(const std::string& id, bool on);
    int _latest_save(const std::string& id) const;
    Dict _take(const std::string& id, const SavedFile& saved);
    void _follow_heroes();
    bool _follow_chest(Dict& hero);
    Dict _rescue_broken(const std::string& id);

    bool _dirty = false;                              // an autosave is due
    bool _hero_asked = false, _profile_asked = false;
    std::set<std::string> _refused;                   // files that the disk wouldn't take, since the last flush()
    bool _profile_damaged = false;                    // its files are unreadable: copies first, then a new one
    bool _said_saved = false;
    double _since_save = 0;                           // s
    std::optional<std::vector<std::string>> _names;   // of all heroes; reading them costs
    std::unique_ptr<SaveWriter> _writer;
};

inline SaveManager& saves() { return SaveManager::get(); }
