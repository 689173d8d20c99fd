#pragma once
#include "engine/values/value.h"
#include "game/ui/ui_kit.h"

#include <functional>

// A dialogue: lines of a person, a letter or an inscription, shown page by page. It ends with
// `options` as buttons, or with the menu that the caller supplies. If the setting "skip_read" is on, lines that the
// player has read before are skipped. The caller adds it above the game and frees it after `finished`.
class DialogBox : public Control {
public:
    static constexpr double BOX_H = 104, HISTORY_W = 320;  // px
    static constexpr int EXCERPT = 18;                     // number of characters

    // A button at the end of the dialogue: its text and the action after the dialogue has closed.
    // With `STAYS` the dialogue remains open.
    struct Option {
        std::string word;
        std::function<void()> what;
        bool stays = false;
    };
    static constexpr bool STAYS = true;

    // Set these fields before adding the dialogue to the tree.

    std::string speaker, role;
    Id face;                                 // portrait; empty: chosen by the speaker's name
    Color portrait_color{0.25, 0.18, 0.14};  // used if there is no portrait
    List lines;
    std::vector<Option> options;                 // shown after the lines, before "再听一遍" and "离开"
    bool repeats = true;                         // shows "再听一遍" (hear it again)
    bool leaves = true;                          // shows "离开" (leave)
    std::function<std::vector<Option>()> menu;   // replaces `options`; called each time the menu is shown
    std::function<std::vector<List>()> history;  // stories heard earlier, which the menu offers again
    std::string greeting;                        // shown if there is a menu but no lines

    Signal<> finished;  // the dialogue has ended; the receiver frees it
    Signal<> said;      // all lines have been shown and the menu follows

    void pick(const Option& option);
    void say(const List& new_lines, bool replay = false);
    // A golden message at the top, because the HUD is hidden during dialogues.
    void notice(const std::string& text, double seconds = 2.6);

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
