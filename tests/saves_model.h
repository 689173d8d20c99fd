#pragma once
#include "tests/platform.h"

#include "game/core/saves/cloud_bundle.h"

#include <map>
#include <set>
#include <string>
#include <vector>

using Things = std::multiset<int>;                           // each has a number of its own
using Belongings = std::map<std::string, Things>;            // who has what: heroes by their ids, and "", the shared chest
using Alternatives = std::vector<Belongings>;

Belongings belongings_of(const Dict& profile, const List& heroes);
Belongings belongings_of(const CloudBundle& bundle);
bool is_nothing(const Belongings& belongings);
std::string words(const Belongings& belongings);             // "chest(3) 4711(1 2)"

// Who must own what, on each phone and in each account's cloud. It knows nothing of files: it is told what a player
// does and then what he finds, and remembers the first thing that can't be.
class SavesModel {
public:
    std::string fault;                                       // empty: all is well
    void wrong(const std::string& what);

    struct Phone {
        std::string owner;                                   // the account whose saves are here; "": nobody's yet
        Belongings now{{"", {}}};                            // as the player sees them, saved or not
        Alternatives saved{now};                             // one of these is on the disk, and comes back after a kill
        Alternatives were{now};                              // all that was here since they are this owner's: it may go up
        std::map<std::string, Alternatives> aside;           // what is saved of the other accounts
        Alternatives backups;
        bool hides = false, ever_hid = false;                // its folder doesn't list its files
    };
    std::string at = "phone";                                // the one in his hand
    Phone& phone() { return _phones[at]; }

    // --- what he does
    int find_thing(const std::string& hero);
    void give_up(const Things& things);                      // sold, or deleted with their hero
    void create(const std::string& hero);
    void may_be_saved(const Belongings& belongings);
    void is_saved(const Belongings& belongings);             // and nothing else any more
    void save(const std::string& hero);                      // all is as he sees it
    void take_copy(const Belongings& belongings, const std::string& stamp);      // from the cloud; whether it came, one sees

    // --- what he finds then
    bool find_owner(const std::string& account, const Alternatives& backups);    // true: another's saves are here now
    // Surprises: the app began anew or something went wrong, and it may be any of what was saved.
    void find_here(const Belongings& here, bool surprises);
    void find_backups(const Alternatives& backups);
    void find_cloud(const std::string& account, const std::vector<ScriptedPlatform::Copy>& copies, const Alternatives& backups,
                    const std::string& seen);                // the stamp of the copy that he looked at last

private:
    Belongings _sure(Belongings belongings);
    void _look_at_new(const ScriptedPlatform::Copy& copy, const std::vector<ScriptedPlatform::Copy>& before, const Alternatives& backups,
                      const std::string& seen);

    std::map<std::string, Phone> _phones;
    std::map<std::string, std::vector<ScriptedPlatform::Copy>> _clouds;          // as they were, by account
    std::map<std::string, std::set<std::string>> _writers;   // of a copy, by its stamp: the phones that know it for their own
    std::map<int, std::string> _whose;                       // the account of a thing
    std::set<std::string> _unsaved;                          // heroes, since their birth
    Things _given_up;
    Belongings _taken;
    std::string _taken_stamp;
};
