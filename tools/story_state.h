#pragma once
#include "game/defs/region_defs.h"

#include <string>
#include <vector>

class World;

// A moment of the story: so many of its main quests are done, the next one isn't taken, is under way or
// waits to be handed in, and the side quests stand alike: those of the moment, or all that were ever
// open when the hero left them for later.
class StoryState {
public:
    enum Phase : uint8_t { NOT_TAKEN, TAKEN, MET };
    StoryState(int done, Phase phase, bool sides_left = false) : _done(done), _phase(phase), _sides_left(sides_left) {}

    static std::vector<StoryState> all(int every = 1);     // every so many quests
    static std::vector<Id> takers();                       // all who wait for letters or parts

    void tell() const;                                     // the hero's record is as in that moment
    void begin(World& world) const;                        // and so is all that he sees of it where he stands
    bool reached(const Act& act) const;                    // its town
    std::string name() const;

private:
    int _done;
    Phase _phase;
    bool _sides_left;
};
