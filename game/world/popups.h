#pragma once
#include "engine/canvas/view.h"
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

// What lies over the game: one popup at a time, under which it stands still, and short questions and notices
// while it runs on.
class Popups : public Layer {
public:
    explicit Popups(Scene& scene);
    Signal<> closed;                                           // the game goes on, with what may have changed under it

    void open(Control* popup);                                 // instead of the one before
    void open_screen(UiScreen* screen, Id key = {});           // which closes itself; so does the key that opened it
    void close();                                              // also without one the game goes on
    Control* shown() const { return _popup; }
    bool busy() const;                                         // one is open, or the hero lies dead
    void wait_then(std::function<void()> what);                // as soon as neither is so
    void ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no);
    void stop_asking();                                        // he has left the place that it was about

    // --- what he reads and hears
    void open_box(DialogBox* box);
    void open_dialog(const std::string& who, const std::string& role, const List& lines, Color color = Color(0.745, 0.745, 0.745),
                     std::function<void()> then = nullptr, Id face = {});
    void speak(const std::string& who, const std::string& role, const List& lines, Color color, std::function<void()> then = nullptr,
               Id face = {});                                  // as soon as nothing else is open
    void tell(const std::string& title, const std::string& text);      // a page to read, likewise

private:
    void _input(InputEvent& event) override;
    void _turn_page();

    Scene& _scene;
    Ref<Control> _popup;
    Id _key;                                                   // what opened it, and closes it again; or none
    bool _reads = false;                                       // what a video brings, over all of this
    std::deque<std::pair<std::string, std::string>> _pages;      // to read: title and text
    Ref<Control> _question;                                    // while the game runs on
};
