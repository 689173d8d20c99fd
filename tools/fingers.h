#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <mutex>
#include <string>
#include <vector>

class Node;
class World;

// Somebody who can't read, but has many fingers, keys and a mouse, and plays as long as one likes: he
// talks, trades, fights, travels and leaves in the middle of anything, while the phone rings, the window
// changes and the disk is full.
class Fingers {
public:
    explicit Fingers(int seed);
    ~Fingers();
    bool stays = false;                              // the menu doesn't let him out of the game

    // All of them give what went wrong.
    std::string arrive(Id cls, Id region);           // a new hero of the right level, with all he can learn and wear
    std::string come_back(Id region);                // who was played last, as he was saved; no region: where he wakes up
    std::string play(double seconds);
    std::string get_on();                            // closes what is open, as one who wants to play on, and walks a few steps

    std::string told() const;                        // what he did, for the report

private:
    std::string _camp();                             // by the title, as a player does
    std::string _enter(const Dict& hero, Id region, bool is_new);
    void _furnish(World* world, Id region);
    void _move();
    void _begin(World* world);                       // something that goes on for a while
    void _visit(World* world);
    void _open(World* world);
    void _tap_in(Node* in);
    void _stick(double angle, double seconds);
    void _keys_up();
    void _let_go();
    void _mend_disk();
    std::string _fault();

    Random _random;
    std::vector<Id> _held;                           // keys that are down
    bool _disk_is_bad = false;
    std::mutex _lock;
    std::string _logged;                             // the first warning or error that nobody expected
    double _seconds = 0;
    int _lands = 0, _begun = 0, _deaths = 0;
};
