#pragma once
#include "tests/platform.h"

#include "game/core/saves/cloud_bundle.h"

#include <map>
#include <set>
#include <string>
#include <vector>

using Things = std::multiset<int>;  // each thing has a number of its own
// Owner → things. Owners are the ids of heroes, and "" for the shared chest.
using Belongings = std::map<std::string, Things>;
using Alternatives = std::vector<Belongings>;

Belongings belongings_of(const Dict& profile, const List& heroes);
Belongings belongings_of(const CloudBundle& bundle);
bool is_nothing(const Belongings& belongings);
std::string words(const Belongings& belongings);  // "chest(3) 4711(1 2)"

// Calculates who must own what, on each phone and in the cloud of each account. The model doesn't read files:
// the test reports what the player does and what he then finds, and the model remembers the first contradiction.
class SavesModel {
public:
    std::string fault;  // first contradiction; empty if there is none
    void wrong(const std::string& what);

    struct Phone {
        std::string owner;         // account that owns the saves here; "": none yet
        Belongings now{{"", {}}};  // what the player sees, saved or not
        Alternatives saved{now};   // states that may be on the disk, and would return after a kill
        Alternatives were{now};    // everything that was here since this account owns the saves; may be uploaded
        std::map<std::string, Alternatives> aside;  // saved states of the other accounts
        Alternatives backups;
        bool hides = false, ever_hid = false;  // its folder doesn't list its files, now or at any time before
    };
    std::string at = "phone";  // phone that the player is using
    Phone& phone() { return _phones[at]; }

    // --- what the player does
    int find_thing(const std::string& hero);
    void give_up(const Things& things);  // the things were sold, or deleted with their hero
    void create(const std::string& hero);
    void may_be_saved(const Belongings& belongings);
    void is_saved(const Belongings& belongings);  // this is the only saved state now
    void save(const std::string& hero);           // saves everything as the player sees it
    // A copy from the cloud; whether it arrived is only known later.
    void take_copy(const Belongings& belongings, const std::string& stamp);

    // --- what he finds after that
    // Returns true if the saves of another account are here now.
    bool find_owner(const std::string& account, const Alternatives& backups);
    // With `surprises` (the app was restarted or something failed) any saved state is accepted.
    void find_here(const Belongings& here, bool surprises);
    void find_backups(const Alternatives& backups);
    void find_cloud(const std::string& account, const std::vector<ScriptedPlatform::Copy>& copies,
                    const Alternatives& backups,
                    const std::string& seen);  // stamp of the copy that he looked at last

private:
    Belongings _sure(Belongings belongings);
    void _look_at_new(const ScriptedPlatform::Copy& copy, const std::vector<ScriptedPlatform::Copy>& before,
                      const Alternatives& backups, const std::string& seen);

    std::map<std::string, Phone> _phones;
    std::map<std::string, std::vector<ScriptedPlatform::Copy>> _clouds;  // last known copies, by account
    std::map<std::string, std::set<std::string>> _writers;  // stamp of a copy → phones that treat it as their own
    std::map<int, std::string> _whose;                      // thing → account
    std::set<std::string> _unsaved;                         // heroes that were never saved
    Things _given_up;
    Belongings _taken;
    std::string _taken_stamp;
};
