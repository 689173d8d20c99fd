#pragma once
#include "engine/values/id.h"

#include <vector>

class LandHost;
class LandPart;
class Level;
class Node;
class Spoils;
class Townsfolk;

// Builds levels from regions. The order of the steps matters for two reasons. First, later steps can't use the cells
// that earlier steps have occupied. Second, several steps draw the affixes of their monsters from the same random
// generator. In another order, the same seed would give other affixes.
class LevelMaker {
public:
    LevelMaker(LandHost& host, Townsfolk& townsfolk, Spoils& spoils)
        : _host(host),
          _townsfolk(townsfolk),
          _spoils(spoils) {}
    Level* make(Id region);  // null if the region's map can't be generated or loaded

private:
    Level* _make_generated(Id region);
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
