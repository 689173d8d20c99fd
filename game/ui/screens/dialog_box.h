#pragma once
#include "engine/values/value.h"
#include "game/ui/ui_kit.h"

#include <functional>

// A dialogue: the lines of a person, a letter or an inscription. Each press shows the next line. After the last one,
// there are buttons: those of `menu`, or `options` if there is no menu. If the setting "skip_read" is on, a text that
// the player has read before begins with its last line. The caller adds the dialogue above the game and frees it after
// `finished`.
class DialogBox : public Control {
public:
    static constexpr double BOX_H = 104, HISTORY_W = 320;  // px
    static constexpr int EXCERPT = 18;  // characters of an earlier story that are shown on its button

    // A button at the end of the dialogue: its text and its action. A press ends the dialogue (`finished`) and then
    // runs the action. With `STAYS`, the dialogue remains open.
    struct Option {
        std::string label;
        std::function<void()> action;
        bool stays = false;
    };
    static constexpr bool STAYS = true;

    // Set these fields before adding the dialogue to the tree.

    std::string speaker, role;
    Id face;                                 // portrait; empty: chosen by the speaker's name
    Color portrait_color{0.25, 0.18, 0.14};  // if there is no portrait: background of the speaker's first letter
    List lines;
    std::vector<Option> options;                 // buttons after the last line
    bool repeats = true;                         // adds the button "再听一遍" (hear it again), but not to a menu
    bool leaves = true;                          // adds the button "离开" (leave)
    std::function<std::vector<Option>()> menu;   // returns other buttons, which are used instead of `options`
    std::function<std::vector<List>()> history;  // returns the lines of earlier stories; the menu offers to repeat them
    std::string greeting;                        // shown if there is a menu but no lines

    Signal<> finished;     // the dialogue has ended; the receiver frees it
    Signal<> lines_shown;  // only with a menu: emitted after the last line, before the menu appears

    void pick(const Option& option);
    void say(const List& new_lines, bool replay = false);
    // Shows a message in golden letters at the top. The HUD's messages appear this way during a dialogue, because the
    // HUD itself is hidden.
    void notice(const std::string& text, double seconds = 2.6);

protected:
    void _enter() override;

private:
    void _frame(double delta) override;
    void _build();
    Control* _build_portrait();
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
    double _lines_hash() const;
    bool _was_read() const;
    void _mark_read();

    int _line_index = 0;
    bool _speaking = false;
    double _clock = 0;
    Label *_text = nullptr, *_progress = nullptr;
    Control* _arrow = nullptr;
    Column *_foot = nullptr, *_notices = nullptr;
    Button* _skip_button = nullptr;
    Ref<Control> _history;
};
