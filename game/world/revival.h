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
    // Call it when the hero has died. Takes a tenth of his gold, then opens the death screen. On the trial ground, he
    // loses nothing and revives after a moment.
    void hero_died();
    void restore_revivals() { _revivals_left = PER_TRIP; }  // call it when the hero arrives in a town
    Signal<> sent_home;  // emitted when the hero has revived and must be taken to the town

private:
    // How often the hero can revive on the spot between two visits to a town. Each is a reward for watching a video.
    static constexpr int PER_TRIP = 2;

    std::string _choose_hint();
    // `lost`: the gold that the hero has lost by dying. He gets it back if he revives on the spot.
    void _open_death_screen(double lost, const std::string& tip);
    void _wait_for_video(const Ref<DeathScreen>& screen, double lost, const std::string& tip);
    LandPart* _revival_place() const;
    void _revive_elsewhere();
    bool _can_revive_here() const;
    void _ad_revive(double lost);
    void _revive_here(double lost);

    LandHost& _host;
    Descent& _descent;
    Ref<Actor> _revived_against;    // boss in whose fight the hero last revived on the spot
    int _revivals_left = PER_TRIP;  // how often the hero can still revive on the spot
    // Hints that the death screen has shown. When one of them is due again, the screen may advise on potions instead.
    std::set<std::string> _shown_hints;
};
