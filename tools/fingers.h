#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <mutex>
#include <string>
#include <vector>

class Node;
class World;

// Plays at random with several fingers, keys and a mouse, like somebody who can't read: talks, trades, fights,
// travels and quits at any moment, while the app is paused, the window changes size and the disk is full.
class Fingers {
public:
    explicit Fingers(int seed);
    ~Fingers();
    bool stays = false;  // the game's menu can't end the game

    // These functions return an error message, or "" if all went well.
    std::string arrive(Id cls, Id region);  // creates a hero of suitable level, with skills and gear
    // Continues with the last hero and checks that he is as he was saved; without a region he stays
    // where he wakes up.
    std::string come_back(Id region);
    std::string play(double seconds);
    std::string
    check_playable();  // checks that the hero can play on: closes everything that is open and walks a few steps

    std::string summary() const;  // summary for the report

private:
    std::string _camp();  // goes to the camp, through the title if necessary
    std::string _enter(const Dict& hero, Id region, bool is_new);
    void _furnish(World* world, Id region);
    void _move();
    void _start_action(World* world);  // starts something that takes a while
    void _visit(World* world);
    void _open(World* world);
    void _tap_in(Node* in);
    void _stick(double angle, double seconds);
    void _release_keys();
    void _release_all();
    void _mend_disk();
    std::string _fault();

    Random _random;
    std::vector<Id> _held;  // keys that are down
    bool _disk_is_bad = false;
    std::mutex _lock;
    std::string _logged;  // first unexpected warning or error
    double _seconds = 0;
    int _lands = 0, _begun = 0, _deaths = 0;
};
