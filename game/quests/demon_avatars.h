#pragma once
#include "engine/values/value.h"

// The ten people around the fire of the night tavern. Each tells of a demon's deeds as if they were somebody
// else's, and sends the hero out to fight that demon.
class DemonAvatars {
public:
    static bool has(Id avatar);
    static Dict info(Id avatar);         // who, color, boss, region, face_left, greeting, talks
    static Id of_region(Id region);      // the person whose demon is fought in that region; may be empty
    static bool beaten(Id avatar);       // the hero has beaten this person's demon
    static List talk(Id avatar, int n);  // the n-th talk; after the last, the first comes again
    // Like talk(), but once the person's demon is beaten, the end of the story comes first.
    static List next_talk(Id avatar, int n);
};
