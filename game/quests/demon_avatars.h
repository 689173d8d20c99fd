#pragma once
#include "engine/values/value.h"

// The ten people around the fire of the night tavern. Each of them is the avatar of a demon. The avatar tells the hero
// what the demon did, and sends him out to fight it.
class DemonAvatars {
public:
    static bool has(Id avatar);
    static Dict info(Id avatar);     // the person's record in data/quests/night_tavern.json
    static Id of_region(Id region);  // the person whose demon is in that region; empty if there is none
    static bool beaten(Id avatar);   // whether the hero has beaten this person's demon
    // The lines of the person's tale number `n`, counted from 0. After the last tale, the first is told again.
    static List talk(Id avatar, int n);
    // Like talk(), but if the demon is beaten, tale 0 is the end of the demon's story, and the others follow.
    static List next_talk(Id avatar, int n);
};
