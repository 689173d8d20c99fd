#pragma once
#include "tests/saves_model.h"

#include "engine/values/random.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_manager.h"

// A simulated player with two phones and two accounts. He does random things with his heroes, their items, the
// shared chest and the cloud, through the same functions as the game's screens, while the disk, the cloud and the
// clock may fail. After each step he looks at everything, and the model checks whether that state is possible.
class SavesPlayer {
public:
    // Everything random in a step depends on its `chance`, so it does the same when earlier steps are left out.
    struct Step {
        int deed;  // index in DEEDS
        uint64_t chance;
        // KILL: the app is killed. FULL: every write fails from then on. ONCE: a single operation fails.
        enum Trouble { NONE, KILL, FULL, ONCE } trouble;
        int at;  // number of the disk operation at which that happens
    };
    static std::vector<Step> any_steps(uint64_t seed, int count);

    explicit SavesPlayer(const std::string& folder);
    ~SavesPlayer();
    void play(const std::vector<Step>& steps);  // stops at the first fault
    const std::string& fault() const { return _model.fault; }
    std::string story;  // what he did, one line for each step

private:
    enum Place { PLAYING, CHOOSING, ANYWHERE };  // in the game; in the list of heroes; anywhere
    struct Deed {
        int often;
        Place place;
        void (SavesPlayer::*does)();
    };
    static const std::vector<Deed> DEEDS;

    void _find();
    void _put_into_chest() { _hand_over(_hero, "", "puts into the chest "); }
    void _take_from_chest() { _hand_over("", _hero, "takes from the chest "); }
    void _sell() { _hand_over(_hero, SOLD, "sells "); }
    void _save();
    void _play_on();
    void _leave() {}  // going to the list of heroes is all that this needs
    void _create();
    void _delete();
    void _look_into_cloud();
    void _upload();
    ScriptedPlatform::Copy _newest();
    void _expect_uploads();
    void _download();
    void _restore();
    void _erase_cloud();
    void _start_anew();
    void _take_other_phone();
    void _log_in();
    void _switch_automatic();
    void _clock_jumps();
    void _file_breaks();
    void _folder_hides();

    static inline const std::string SOLD = "sold";
    void _hand_over(const std::string& from, const std::string& to, const char* how);
    List _list_of(const std::string& owner);
    void _replace_saves(const Belongings& there, const std::function<std::string()>& replace);

    void _do(const Step& step);
    bool _go_to(Place place);
    void _enter_game();
    void _leave_game();
    void _start_app();
    void _log_in_as(std::string account);
    void _pass(double seconds, double at_once = 0.5);
    std::string _ask(const std::function<void(CloudSave::MessageCallback)>& question);
    bool _is_struck() const;
    bool _is_dead() const { return _step.trouble == Step::KILL && _is_struck(); }

    void _look_round(bool trouble);
    bool _look_whose();
    Belongings _look_here();
    Alternatives _look_at_backups();

    SaveManager& _saves() { return SaveManager::get(); }
    CloudSave& _cloud() { return *CloudSave::inst; }
    Belongings& _now() { return _model.phone().now; }

    std::string _folder;
    ScriptedPlatform _platform;
    SavesModel _model;
    Step _step{};
    Random _chance{1};
    std::string _hero;                        // id of the hero who is played; "": none
    bool _chooses = false;                    // he has passed the title screen
    bool _began_anew = false;                 // the app was restarted, so unsaved changes may be lost
    std::optional<CloudSave::Fetched> _seen;  // what he last saw in the cloud, since the app started
};
