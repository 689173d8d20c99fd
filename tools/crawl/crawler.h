#pragma once
#include "engine/app/script.h"

#include <mutex>
#include <set>
#include <string>
#include <vector>

class World;

// Goes everywhere that the story can have left a hero, reads all that is on the screen, and the log, and
// remembers what leads nowhere.
class Crawl {
public:
    explicit Crawl(World* world);
    ~Crawl();
    World* const world;
    std::string at;                                        // where he is, for the report

    void people(int every);                                // everybody in every town, at every so many steps of the story
    void lands();
    void menus();
    std::string report() const;

    void fault(const std::string& what);
    void look();                                           // reads all that is on the screen
    void tap_lines();                                      // of the tracker: each has an answer
    void close_all();

    struct Choice {
        std::string text;
        bool enabled, uncovered;
    };
    std::vector<Choice> buttons() const;                   // that one sees
    bool offers(const std::string& text) const;

private:
    static constexpr size_t LETTER = 200;                  // bytes: what one sends us names files
    std::mutex _lock;
    std::set<std::string> _faults, _read, _tapped;
};
