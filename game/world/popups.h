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

// Shows windows over the game. A popup (a screen, a dialogue or a page of text) pauses the game, and only one is open
// at a time. A short question (`ask`) doesn't pause the game.
class Popups : public Layer {
public:
    explicit Popups(Scene& scene);
    // Emitted by every call of `open` and `close`. A popup that was open before may have changed gear or settings.
    Signal<> closed;

    void open(Control* popup);  // replaces the popup that is open
    // Like `open`, for a screen. The screen's close button closes it, and so does the key of the input action `key`.
    void open_screen(UiScreen* screen, Id key = {});
    // Closes the popup, if one is open. Then the game resumes, unless the player is being asked about a rewarded video.
    void close();
    Control* shown() const { return _popup; }
    bool busy() const;                           // true if a popup is open or there is no living hero
    void when_free(std::function<void()> what);  // calls `what` at once, or when `busy()` has become false
    void ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no);
    void close_question();  // removes the question that `ask` shows

    // --- dialogues and texts

    void open_dialog_box(DialogBox* box);
    void open_dialog(const std::string& who, const std::string& role, const List& lines,
                     Color color = Color(0.745, 0.745, 0.745), std::function<void()> then = nullptr, Id face = {});
    // Like `open_dialog`, but waits until `busy()` is false.
    void open_dialog_when_free(const std::string& who, const std::string& role, const List& lines, Color color,
                               std::function<void()> then = nullptr, Id face = {});
    // Shows a page of text when `busy()` is false. If several pages are waiting, they follow each other.
    void show_page(const std::string& title, const std::string& text);

private:
    void _input(InputEvent& event) override;
    void _turn_page();

    Scene& _scene;
    Ref<Control> _popup;
    Id _key;  // input action that closes the popup, given to `open_screen`; may be empty
    // True while the player is asked whether he wants to watch a rewarded video. That pauses the game, too.
    bool _asks_for_video = false;
    std::deque<std::pair<std::string, std::string>> _pages;  // title and text of the pages that `show_page` will show
    Ref<Control> _question;                                  // the question that `ask` shows
};
