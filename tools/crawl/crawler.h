#pragma once
#include "engine/app/commands.h"

#include <mutex>
#include <set>
#include <string>
#include <vector>

class World;

// Visits everything that the story can reach, reads all texts on the screen and the log, and
// reports faults, such as doors that don't open and people who are missing.
class Crawl {
public:
    explicit Crawl(World* world);
    ~Crawl();
    World* const world;
    std::string at;  // where the crawler is; part of each report

    void people(int every);  // talks to every person in every town, at every `every`th step of the story
    void lands();
    void menus();
    std::string report() const;

    void fault(const std::string& what);
    void check_texts();  // checks all texts on the screen
    void tap_lines();    // taps each line of the quest tracker, which must react
    void close_all();    // closes all popups and screens

    struct Choice {
        std::string text;
        bool enabled, uncovered;
    };
    std::vector<Choice> buttons() const;  // the visible buttons
    bool offers(const std::string& text) const;

private:
    // Bytes. `check_texts` doesn't search longer texts for ids: they are reports about damaged saves, which name files.
    static constexpr size_t LETTER = 200;
    std::mutex _lock;
    std::set<std::string> _faults, _read, _tapped;
};
