#pragma once
#include "engine/canvas/layer.h"
#include "engine/tree/signal.h"
#include "engine/values/color.h"
#include "engine/values/value.h"

#include <deque>
#include <functional>
#include <string>
#include <utility>

class Control;
class DialogBox;
class UiScreen;
struct Scene;

// Shows windows over the game. A popup (a screen, a dialogue or a page of text) pauses the game; only one is
// open at a time. A short question (`ask`) doesn't pause it.
class Popups : public Layer {
public:
    explicit Popups(Scene& scene);
    // Emitted by `open` and `close`. The popup that has closed may have changed gear or settings.
    Signal<> closed;

    void open(Control* popup);  // replaces the popup that is open
    // The screen's close button and the key `key` both close it.
    void open_screen(UiScreen* screen, Id key = {});
    void close();  // closes the popup, if one is open, and resumes the game
    Control* shown() const { return _popup; }
    bool busy() const;                           // a popup is open, or the hero is dead
    void when_free(std::function<void()> what);  // calls `what` as soon as `busy()` is false
    void ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no);
    void close_question();  // removes the open question

    // --- dialogues and texts
    void open_dialog_box(DialogBox* box);
    void open_dialog(const std::string& who, const std::string& role, const List& lines,
                     Color color = Color(0.745, 0.745, 0.745), std::function<void()> then = nullptr, Id face = {});
    void open_dialog_when_free(const std::string& who, const std::string& role, const List& lines, Color color,
                               std::function<void()> then = nullptr,
                               Id face = {});  // like `open_dialog`, but waits until `busy()` is false
    void show_page(const std::string& title,
                   const std::string& text);  // shows a page of text as soon as `busy()` is false

private:
    void _input(InputEvent& event) override;
    void _turn_page();

    Scene& _scene;
    Ref<Control> _popup;
    Id _key;  // key that opened the popup and closes it; may be empty
    // True while the question before a rewarded video is open, which pauses the game.
    bool _asks_for_video = false;
    std::deque<std::pair<std::string, std::string>> _pages;  // title and text of each page that waits to be shown
    Ref<Control> _question;                                  // the question that `ask` shows
};
