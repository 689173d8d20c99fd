#pragma once
#include "engine/values/value.h"
#include "game/ui/ui_kit.h"

#include <functional>

// Somebody speaks, page by page: a townsman, a letter, a stone. The end is a few buttons, or the
// menu that the caller supplies. Texts that the player has read before are jumped over. Its caller
// puts it over the game and frees it after `finished`.
class DialogBox : public Control {
public:
    static constexpr double BOX_H = 104, HISTORY_W = 320;        // px
    static constexpr int EXCERPT = 18;                           // characters

    // A button at the end: what stands on it, and what follows when the box is closed. One that STAYS leaves it open.
    struct Option {
        std::string word;
        std::function<void()> what;
        bool stays = false;
    };
    static constexpr bool STAYS = true;

    // Set before it enters the tree.
    std::string speaker, role;
    Id face;                                                     // whose portrait; none: what the speaker is called tells
    Color portrait_color{0.25, 0.18, 0.14};                      // for those without a portrait
    List lines;
    std::vector<Option> options;                                 // at the end, before "再听一遍" and "离开"
    bool repeats = true;                                         // "再听一遍" is there
    bool leaves = true;                                          // "离开" is there
    std::function<std::vector<Option>()> menu;                   // instead of them, asked each time it is shown
    std::function<std::vector<List>()> history;                  // stories heard before, in the menu
    std::string greeting;                                        // with a menu and no lines

    Signal<> finished;                                           // whoever opened it closes it
    Signal<> said;                                               // the lines are over, with a menu

    void pick(const Option& option);
    void say(const List& new_lines, bool replay = false);
    void notice(const std::string& text, double seconds = 2.6);  // golden, at the top: the HUD is hidden meanwhile

protected:
    void _enter() override;

private:
    void _frame(double delta) override;
    void _build();
    Control* _face();
    void _press();
    void _show_line(int index);
    void _end();
    void _skip();
    void _back();
    void _show_menu();
    void _show_buttons(std::vector<Option> all);
    void _clear_buttons();
    void _open_history();
    void _close_history();
    double _key() const;
    bool _was_read() const;
    void _mark_read();

    int _at = 0;
    bool _speaking = false;
    double _clock = 0;
    Label *_text = nullptr, *_progress = nullptr;
    Control* _arrow = nullptr;
    Column *_foot = nullptr, *_notices = nullptr;
    Button* _skip_button = nullptr;
    Ref<Control> _history;
};
