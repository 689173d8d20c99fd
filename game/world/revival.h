#pragma once
#include "engine/tree/node.h"

#include <set>
#include <string>

class Actor;
class DeathScreen;
class Descent;
class LandHost;
class LandPart;

// The hero's fall: what it costs him, what he may learn from it, and how he stands up again.
class Revival : public Node {
public:
    Revival(LandHost& host, Descent& descent) : _host(host), _descent(descent) {}
    void fell();
    void rest() { _left = PER_TRIP; }                // he is in a town
    Signal<> carried_home;                           // to wake up there

private:
    static constexpr int PER_TRIP = 2;               // on the spot, for a video, between two visits to a town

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
    Ref<Actor> _fight;                               // the boss in whose fight a video brought him back
    int _left = PER_TRIP;
    std::set<std::string> _read;                     // lessons; the next time he may get another
};
