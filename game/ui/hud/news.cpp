#include "game/ui/hud/news.h"

#include <algorithm>

void News::add(const Line& line) {
    if (line.text.empty() || line.left <= 0)
        return;
    auto same = std::ranges::find(_waiting, line.text, &Line::text);
    if (same == _waiting.end())
        _waiting.push_back(line);
    else
        same->left = std::max(same->left, line.left);  // a text that is already waiting isn't added again
}

void News::tick(double delta) {
    _answer.left -= delta;
    if (_waiting.empty())
        return;
    constexpr size_t MANY = 3;
    // The time of a message runs twice as fast while many are waiting. Otherwise the last ones would come too late.
    _waiting.front().left -= delta * (_waiting.size() > MANY ? 2 : 1);
    if (_waiting.front().left <= 0)
        _waiting.pop_front();
}
