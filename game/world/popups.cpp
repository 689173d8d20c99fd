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
    // While the player is asked whether he wants to watch a video, the game is paused, even if a popup opens or closes
    // below the question.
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
    // Comes last, because a dialogue that the player has read before may call `close` as soon as it is added.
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
    if (_popup && _key && Keys::triggers(event, _key)) {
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

// Shows a question with two answers, unless another question is open. "Yes" does nothing if the hero has died or
// changed levels by then, or if a popup is open.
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

// While a dialogue is open, the HUD is hidden and its toasts appear in the dialogue. That includes toasts shown just
// before the dialogue opened.
void Popups::open_dialog_box(DialogBox* box) {
    Hud* hud = _scene.hud;
    hud->toast_shown.connect(box, [box](const std::string& text) {
        if (!text.empty())
            box->notice(text);
    });
    std::vector<std::string> said = hud->take_new_messages();
    open(box);
    if (_popup != box)  // the player has read this dialogue before, so it has closed itself
        return;
    for (const std::string& text : said)
        box->notice(text);
    hud->take_new_messages();  // drops the toasts caused by `open`, because they are already in the dialogue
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
    // Waits a moment. After a journey, the player then sees the new level before the page covers it.
    after_real(0.1, [this] { when_free([this] { _turn_page(); }); });
}

// Shows the next page of `_pages`, if there is one.
void Popups::_turn_page() {
    if (_pages.empty())
        return;
    auto* page = new PageNotice(_pages.front().first, _pages.front().second);
    _pages.pop_front();
    page->closed.connect(this, [this] { _pages.empty() ? close() : _turn_page(); });
    open(page);
}
