#pragma once
#include "game/defs/region_defs.h"

#include <string>
#include <vector>

class World;

// A state of the story. The first `done` main quests are done, and the next one is not accepted, accepted, or ready to
// be handed in (`phase`). The newest side quests are in the same phase. Older side quests are done, or with `sides_left`
// in the same phase too, as if the hero had left them for later.
class StoryState {
public:
    enum Phase : uint8_t { NOT_TAKEN, TAKEN, READY };
    StoryState(int done, Phase phase, bool sides_left = false) : _done(done), _phase(phase), _sides_left(sides_left) {}

    static std::vector<StoryState> all(int every = 1);  // all states; with 3, only those at every third main quest
    static std::vector<Id> collectors();                // people who collect letters or parts

    void apply() const;                  // changes the hero's record to this state
    void begin(World& world) const;      // also updates the world around the hero
    bool reached(const Act& act) const;  // whether the town of that act is open
    std::string name() const;

private:
    int _done;
    Phase _phase;
    bool _sides_left;
};
