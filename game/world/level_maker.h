#pragma once
#include "engine/values/id.h"

#include <vector>

class LandHost;
class LandPart;
class Level;
class Node;
class Spoils;
class Townsfolk;

// Builds a level. The order of the steps is part of the rules: what comes first takes the ground, and one
// generator runs through everything that rolls affixes, so that a map comes back the same.
class LevelMaker {
public:
    LevelMaker(LandHost& host, Townsfolk& townsfolk, Spoils& spoils) : _host(host), _townsfolk(townsfolk), _spoils(spoils) {}
    Level* make(Id region);                                    // none when its map can't be read

private:
    Level* _make_stage(Id region);
    Level* _make_curse(Id region);
    Level* _new_level(Id region);
    void _add_layers(Level* level);
    void _add_parts(Level* level, const std::vector<LandPart*>& parts);
    void _connect_breakables(Node* node);

    LandHost& _host;
    Townsfolk& _townsfolk;
    Spoils& _spoils;
};
