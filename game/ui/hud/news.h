#pragma once
#include "engine/values/color.h"

#include <deque>
#include <string>

// The queue of short messages. News (a boss was defeated, a quest was finished, a unique item dropped, money was
// spent) is shown one message after another, and the time of a message runs twice as fast while many are waiting.
// An `answer`, usually to the player's own action, is shown at once on a line of its own. The next answer replaces it.
class News {
public:
    struct Line {
        std::string text;
        double left = 0;  // time for which the line is still shown, s
        Color color = WHITE;
        bool here = false;  // the line is dropped when the hero leaves the level
    };

    void add(const Line& line);
    void answer(const Line& line) { _answer = line; }
    void tick(double delta);
    void leave_level() {
        std::erase_if(_waiting, [](const Line& line) { return line.here; });
    }

    const Line* current() const { return _waiting.empty() ? nullptr : &_waiting.front(); }
    const Line* answer() const { return _answer.left > 0 ? &_answer : nullptr; }

private:
    std::deque<Line> _waiting;  // the first one is on the screen
    Line _answer;
};
