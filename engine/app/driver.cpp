#include "engine/app/driver.h"

#include "engine/canvas/renderer.h"
#include "engine/canvas/layer.h"
#include "engine/controls/button.h"
#include "engine/controls/label.h"
#include "engine/controls/layout.h"
#include "engine/controls/rich_text.h"
#include "engine/controls/scroll.h"
#include "engine/controls/text_field.h"
#include "engine/values/text.h"

#include <map>

int Driver::draw_every = 10;
bool Driver::by_mouse = false;
bool Driver::double_taps = false;

namespace {

std::map<int, Vec2> down;    // positions of the fingers on the screen
int frames_since_drawn = 0;  // frames since the last one that was drawn

void frame() {
    App::draws = Driver::draw_every > 0 && ++frames_since_drawn >= Driver::draw_every;
    if (App::draws)
        frames_since_drawn = 0;
    App::step();
    App::draws = true;
}

void touch(InputEvent::Kind kind, Vec2 at, int finger) {
    App::input({.kind = kind, .finger = finger, .position = at, .from_mouse = Driver::by_mouse && finger == 0});
}

std::string text_of(CanvasItem* item) {
    if (auto label = dynamic_cast<Label*>(item))
        return label->text();
    if (auto button = dynamic_cast<Button*>(item))
        return button->text();
    if (auto rich = dynamic_cast<RichText*>(item))
        return rich->plain_text();
    if (auto field = dynamic_cast<TextField*>(item))
        return field->text.empty() ? field->placeholder : field->text;
    return "";
}

void collect_texts(Node* node, Rect seen, std::vector<Driver::ShownText>& shown) {
    if (node->is_freeing())
        return;
    if (auto layer = dynamic_cast<Layer*>(node); layer && !layer->visible)
        return;
    if (auto item = dynamic_cast<CanvasItem*>(node)) {
        if (!item->visible() || item->modulate.a <= 0)
            return;
        if (auto control = dynamic_cast<Control*>(item)) {
            Rect place = control->screen_rect();
            if (std::string text = text_of(item); !text.empty() && item->self_modulate.a > 0)
                shown.push_back({text, place.intersection(seen), item});
            if (control->clip)
                seen = seen.intersection(place);
        }
    }
    for (Node* child : node->children())
        collect_texts(child, seen, shown);
}

bool is_visible(const Driver::ShownText& shown) { return shown.place.size.x > 0 && shown.place.size.y > 0; }

// Returns the texts of labels, buttons, rich texts and text fields, and other texts that were drawn. A text that is too
// long for its control is returned in full.
std::vector<Driver::ShownText> all_texts() {
    std::vector<Driver::ShownText> shown;
    collect_texts(tree().root(), {Vec2(), Renderer::get().base_size()}, shown);
    size_t controls = shown.size();
    for (const Renderer::ShownText& words : Renderer::get().texts()) {
        Vec2 at = words.area.center();
        bool known = std::any_of(shown.begin(), shown.begin() + long(controls), [&](const Driver::ShownText& one) {
            return one.place.grow(2).has(at) &&
                   (one.text.find(words.text) != one.text.npos || words.text.ends_with("…"));
        });
        if (!known)
            shown.push_back({words.text, words.area, {}});
    }
    return shown;
}

}  // namespace

void Driver::wait(double seconds) {
    for (int left = int(std::round(seconds / Tree::TICK)); left > 0 && !App::quitting(); left--)
        frame();
}

bool Driver::wait_until(const std::function<bool()>& condition, double max_seconds) {
    for (double left = max_seconds; !condition(); left -= Tree::TICK) {
        if (left <= 0 || App::quitting())
            return false;
        frame();
    }
    return true;
}

void Driver::press(Vec2 at, int finger) {
    if (down.contains(finger))
        release(finger);
    down[finger] = at;
    touch(InputEvent::TOUCH_DOWN, at, finger);
    frame();
}

void Driver::drag(Vec2 to, double seconds, int finger) {
    auto place = down.find(finger);
    if (place == down.end())
        return;
    Vec2 from = place->second;
    int steps = std::max(1, int(std::round(seconds / Tree::TICK)));
    place->second = to;
    for (int i = 1; i <= steps; i++) {
        touch(InputEvent::TOUCH_MOVE, from.lerp(to, double(i) / steps), finger);
        frame();
    }
}

void Driver::release(int finger) {
    auto place = down.find(finger);
    if (place == down.end())
        return;
    Vec2 at = place->second;
    down.erase(place);
    touch(InputEvent::TOUCH_UP, at, finger);
    frame();
}

void Driver::release_all() {
    while (!down.empty())
        release(down.begin()->first);
}

void Driver::tap(Vec2 at, int finger) {
    if (double_taps) {
        for (InputEvent::Kind kind :
             {InputEvent::TOUCH_DOWN, InputEvent::TOUCH_UP, InputEvent::TOUCH_DOWN, InputEvent::TOUCH_UP})
            touch(kind, at, finger);
        return frame();
    }
    press(at, finger);
    wait(0.05);
    release(finger);
}

void Driver::tap_when_ready(Vec2 at) {
    wait_until([at] { return Layout::would_accept_press(at); }, 2);
    tap(at);
}

bool Driver::tap(const std::string& text, std::string& error) {
    ShownText shown;
    if (!find(text, shown)) {
        error = "nothing shows \"" + text + "\"";
        return false;
    }
    auto control = dynamic_cast<Control*>(shown.item.get());
    if (control && (shown.place.size.x < 4 || shown.place.size.y < 4)) {
        for (Node* above = control->parent(); above; above = above->parent())
            if (auto scroll = dynamic_cast<Scroll*>(above))
                scroll->bring_into_view(control);
        wait(0.05);
        if (!find(text, shown) || !is_visible(shown)) {
            error = "\"" + text + "\" can't be brought into view";
            return false;
        }
    }
    Vec2 at = shown.place.center();
    Control* there = Layout::control_at(at);
    if (control && there && there != control && !there->contains(control) && !control->contains(there)) {
        error = "\"" + text + "\" is covered by a " + there->class_name();
        return false;
    }
    tap_when_ready(at);
    return true;
}

void Driver::hover(Vec2 at) {
    App::input({.kind = InputEvent::MOUSE_MOVE, .position = at, .from_mouse = true});
    frame();
}

void Driver::wheel(Vec2 at, double turns) {
    App::input({.kind = InputEvent::WHEEL, .position = at, .relative = {0, turns}, .from_mouse = true});
    frame();
}

void Driver::key_down(Id key) {
    App::input({.kind = InputEvent::KEY_DOWN, .key = key});
    frame();
}

void Driver::key_up(Id key) {
    App::input({.kind = InputEvent::KEY_UP, .key = key});
    frame();
}

void Driver::key(Id key) {
    key_down(key);
    wait(0.05);
    key_up(key);
}

void Driver::type(const std::string& text) {
    for (uint32_t character : text::characters(text))
        App::input({.kind = InputEvent::TEXT, .text = text::from_character(character)});
    frame();
}

std::vector<Driver::ShownText> Driver::texts() {
    std::vector<ShownText> shown = all_texts();
    std::stable_sort(shown.begin(), shown.end(), [](const ShownText& a, const ShownText& b) {
        return a.place.position.y != b.place.position.y ? a.place.position.y < b.place.position.y
                                                        : a.place.position.x < b.place.position.x;
    });
    return shown;
}

bool Driver::sees(const std::string& text) {
    auto says = [&](const ShownText& one) { return is_visible(one) && one.text.find(text) != text.npos; };
    std::vector<ShownText> all;
    collect_texts(tree().root(), {Vec2(), Renderer::get().base_size()}, all);
    if (std::any_of(all.begin(), all.end(), says))
        return true;
    all = all_texts();  // slower, because the renderer must prepare a whole frame
    return std::any_of(all.begin(), all.end(), says);
}

bool Driver::find(const std::string& text, ShownText& found) {
    int best = 0;
    for (const ShownText& shown : all_texts()) {
        if (shown.text.find(text) == text.npos)
            continue;
        int rank = 1 + 2 * (shown.text == text) + is_visible(shown);
        if (rank >= best) {
            best = rank;
            found = shown;
        }
    }
    return best > 0;
}

bool Driver::save_screenshot(const std::string& absolute_path) {
    Layout::update();
    Renderer::get().draw_completely();
    return Renderer::get().read_screen().save_png(absolute_path);
}

std::string Driver::describe_screen() {
    std::string report;
    for (const ShownText& shown : texts()) {
        Vec2 at = shown.place.center();
        report += (is_visible(shown) ? text::format("%4d %4d  ", {at.x, at.y}) : std::string("scrolled   ")) +
                  text::replace(shown.text, "\n", "\\n") + "\n";
    }
    return report;
}
