#pragma once
#include "engine/tree/node.h"

#include <set>
#include <string>

class Actor;
class DeathScreen;
class Descent;
class LandHost;
class LandPart;

// Handles the hero's death: the gold he loses, the tip on the death screen, and the choices for reviving.
class Revival : public Node {
public:
    Revival(LandHost& host, Descent& descent) : _host(host), _descent(descent) {}
    void fell();                       // call it when the hero has died: takes the gold and opens the death screen
    void rest() { _left = PER_TRIP; }  // call it when the hero is in a town
    Signal<> carried_home;             // the hero has revived and must be taken to the town

private:
    // How often the hero can revive where he died before he returns to a town; each costs a rewarded video.
    static constexpr int PER_TRIP = 2;

    std::string _lesson();
    void _open_death_screen(double lost, const std::string& tip);
    void _look_again(const Ref<DeathScreen>& screen, double lost, const std::string& tip);
    LandPart* _refuge() const;
    void _revive_away();
    bool _can_revive_here() const;
    void _ad_revive(double lost);
    void _revive_here(double lost);

    LandHost& _host;
    Descent& _descent;
    Ref<Actor> _fight;     // boss in whose fight the hero has already revived where he died
    int _left = PER_TRIP;  // revivals where he died that are left
    // Tips that the death screen has shown. When one of them is due again, advice about potions takes its turn.
    std::set<std::string> _read;
};
