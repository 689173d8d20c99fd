#pragma once
#include "engine/values/color.h"

#include <deque>
#include <string>

// What the player is told in passing. News (a boss fell, a quest ended, something legendary lies
// there, money was spent) stands for its whole time, and what comes meanwhile waits for its turn; with
// many waiting, each stands for half of it.
// An answer to what he just did comes at once, in a line of its own, until the next answer.
class News {
public:
    struct Line {
        std::string text;
        double left = 0;                         // s
        Color color = WHITE;
        bool here = false;                       // says nothing in another land
    };

    void tell(const Line& line);
    void answer(const Line& line) { _answer = line; }
    void tick(double delta);
    void leave() { std::erase_if(_waiting, [](const Line& line) { return line.here; }); }

    const Line* now() const { return _waiting.empty() ? nullptr : &_waiting.front(); }
    const Line* answer() const { return _answer.left > 0 ? &_answer : nullptr; }

private:
    std::deque<Line> _waiting;                   // the first one is shown
    Line _answer;
};
