#pragma once
#include "engine/values/value.h"
#include "game/ui/ui_kit.h"

#include <functional>

// Somebody speaks, page by page; then come a menu or a few buttons. Its caller frees it.
class DialogBox : public Control {
public:
    std::string speaker, role;
    Color portrait_color{0.25, 0.18, 0.14};
    List lines;
    std::string action;                                          // one more button at the end
    std::vector<std::string> actions;                            // these instead of it and of "再听一遍"
    std::function<std::vector<std::string>()> menu;              // asked each time it is shown
    std::function<std::vector<List>()> history;                  // stories heard before
    std::string greeting;                                        // with a menu and no lines
    Signal<std::string> finished;                                // the last choice; "离开" to leave
    Signal<std::string> chosen;                                  // from the menu, up to its first blank
    Signal<> said;                                               // the lines are over, with a menu
    void say(const List& new_lines, bool replay = false) {}
    void notice(const std::string& text, double seconds = 2.6) {}
};
