#include "game/world/popups.h"

#include "engine/input/keys.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/core/crash_trail.h"
#include "game/core/gg.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/page_notice.h"
#include "game/ui/screens/ui_screen.h"
#include "game/world/scene.h"

#include <algorithm>

Popups::Popups(Scene& scene) : Layer(10), _scene(scene) {
    set_mode(ALWAYS);
    // While the player is asked whether he wants a video, the game stays paused, whatever popup opens or
    // closes below the question, and the touch controls are released.
    Gg::question_asked.connect(this, [this](Gg::Question) {
        _scene.hud->release_all();
        tree().paused = _asks_for_video = true;
    });
    Gg::question_closed.connect(this, [this] {
        _asks_for_video = false;
        tree().paused = _popup;
    });
}

void Popups::open(Control* popup) {
    _scene.hud->big_map->hide();
    close();
    CrashTrail::note("打开 " + popup->class_name());
    _popup = popup;
    tree().paused = true;
    _scene.hud->set_blocked(true);
    // Added last, because a dialogue that the player has read before may close itself immediately.
    add_child(popup);
}

void Popups::open_screen(UiScreen* screen, Id key) {
    screen->closed.connect(this, [this, screen] {
        if (_popup == screen)  // another popup may already have replaced this one
            close();
    });
    open(screen);
    _key = key;
}

void Popups::_input(InputEvent& event) {
    if (_popup && _key && Keys::is(event, _key)) {
        event.take();
        BackKey::press();
    }
}

void Popups::close() {
    if (Control* gone = _popup) {
        CrashTrail::note("关掉 " + gone->class_name());
        _popup = nullptr;
        _key = {};
        gone->queue_free();
    }
    tree().paused = _asks_for_video;
    _scene.hud->visible = true;
    _scene.hud->set_blocked(false);
    closed.emit();
}

bool Popups::busy() const { return _popup || !_scene.player || _scene.player->dead; }

void Popups::when_free(std::function<void()> what) {
    if (busy())
        return after_real(0.5, [this, what] { when_free(what); });
    what();
}

// Asks one question at a time; touches on it don't reach the game below. If the hero has died or changed
// levels before the player answers, "yes" does nothing.
void Popups::ask(const std::string& text, std::function<void()> on_yes, const std::string& yes, const std::string& no) {
    if (_question)
        return;
    auto if_here = [this, here = _scene.level, on_yes = std::move(on_yes)] {
        if (here && here == _scene.level && !busy())
            on_yes();
    };
    _question = UiKit::confirm(this, text, if_here, yes, no);
    auto& blockers = _scene.hud->blockers;
    std::erase_if(blockers, [](const Ref<Control>& gone) { return !gone; });
    blockers.push_back(_question);
}

void Popups::close_question() {
    if (_question)
        _question->queue_free();
}

// While a dialogue is open, toasts appear inside it, also those shown just before it opened.
void Popups::open_dialog_box(DialogBox* box) {
    Hud* hud = _scene.hud;
    hud->toast_shown.connect(box, [box](const std::string& text) {
        if (!text.empty())
            box->notice(text);
    });
    std::vector<std::string> said = hud->take_unread();
    open(box);
    if (_popup != box)  // the dialogue was read before and has closed itself
        return;
    for (const std::string& text : said)
        box->notice(text);
    hud->take_unread();  // toasts caused by opening the box are already in it
    hud->visible = false;
}

void Popups::open_dialog(const std::string& who, const std::string& role, const List& lines, Color color,
                         std::function<void()> then, Id face) {
    auto* box = new DialogBox;
    box->speaker = who;
    box->role = role;
    box->portrait_color = color;
    box->face = face;
    box->lines = lines;
    box->finished.connect(this, [this, then = std::move(then)] {
        close();
        if (then)
            then();
    });
    open_dialog_box(box);
}

void Popups::open_dialog_when_free(const std::string& who, const std::string& role, const List& lines, Color color,
                                   std::function<void()> then, Id face) {
    when_free([=, this] { open_dialog(who, role, lines, color, then, face); });
}

void Popups::show_page(const std::string& title, const std::string& text) {
    _pages.push_back({title, text});
    // Waits a moment, so that the player sees the new level first.
    after_real(0.1, [this] { when_free([this] { _turn_page(); }); });
}

// Shows the next page. The game resumes after the last one.
void Popups::_turn_page() {
    if (_pages.empty())
        return;
    auto* page = new PageNotice(_pages.front().first, _pages.front().second);
    _pages.pop_front();
    page->closed.connect(this, [this] { _pages.empty() ? close() : _turn_page(); });
    open(page);
}
