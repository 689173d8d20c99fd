#pragma once
#include "engine/values/value.h"

// The ten who sit round the tavern's fire. Each tells of a deed as if somebody else had done it,
// and sends the hero out to fight that somebody.
class DemonAvatars {
public:
    static bool has(Id avatar);
    static Dict info(Id avatar);                     // who, color, boss, region, face_left, greeting, talks
    static Id of_region(Id region);                  // whose fight it is, if anybody's
    static bool beaten(Id avatar);                   // his demon
    static List talk(Id avatar, int n);              // what he tells the n-th time; it comes round again
    static List next_talk(Id avatar, int n);         // likewise; once his demon is beaten, first how it ended
};
