#include "game/ui/ui_kit.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/purse.h"
#include "game/core/sfx.h"
#include "game/ui/back_key.h"

#include <map>

namespace {

// A panel with an ornament at each corner that stands out a little from its edges.
class OrnatePanel : public Panel {
public:
    OrnatePanel() : Panel(UiKit::panel_box()) {}

protected:
    void _draw(Canvas& canvas) override {
        Panel::_draw(canvas);
        Texture corner = UiKit::tex("corner");
        if (!corner)
            return;
        Vec2 c = corner.size(), far = size() + Vec2(UiKit::CORNER_OUT, UiKit::CORNER_OUT) - c;
        Rect all{Vec2(), c};
        double near = -UiKit::CORNER_OUT;
        canvas.region(corner, {near, near, c.x, c.y}, all);
        canvas.region(corner, {far.x, near, -c.x, c.y}, all);
        canvas.region(corner, {near, far.y, c.x, -c.y}, all);
        canvas.region(corner, {far.x, far.y, -c.x, -c.y}, all);
    }
};

// Adds the background of a popup to `parent`. It covers the parent, takes all touches, and works while the game is
// paused. The back key closes the popup.
ColorBox* popup_background(Node* parent, double alpha) {
    ColorBox* root = UiKit::dim(alpha);
    root->set_mode(Node::ALWAYS);
    parent->add_child(root);
    BackKey::add_popup(root, [root] { root->queue_free(); });
    return root;
}

Column* popup_column(ColorBox* root, double min_width, double spacing) {
    auto* center = root->add_child(new Center);
    center->fill_parent();
    return center->add_child(UiKit::panel({min_width, 0}))->add_child(new Column(spacing));
}

// A message on a dark band, readable above any screen.
class Toast : public Label {
public:
    using Label::Label;

protected:
    void _draw(Canvas& canvas) override {
        double width = std::min(Font::width(text(), font_size()), double(size().x)) + 20;
        canvas.rect({(size().x - width) / 2, -2, width, size().y + 4}, {0.05, 0.035, 0.03, 0.88});
        Label::_draw(canvas);
    }
};

}  // namespace

// --- skin

Texture UiKit::tex(const std::string& name) { return Texture::load(DIR + name + ".png"); }

Box UiKit::nine(const std::string& name, double margin, double content) {
    return Box::textured(DIR + name + ".png", margin, content < 0 ? margin + 1 : content);
}

const Box& UiKit::nine_cached(const std::string& name, double margin) {
    // Created with `new` and never freed: textures mustn't be destroyed together with static objects when the game
    // ends.
    static auto* boxes = new std::map<std::pair<std::string, double>, Box>;
    auto [found, made] = boxes->try_emplace({name, margin});
    if (made)
        found->second = nine(name, margin);
    return found->second;
}

Box UiKit::box(Color fill, Color border, double width, double radius) {
    return Box::plain(fill, border, width, radius, 8);
}

Box UiKit::panel_box() { return nine("panel", PANEL_MARGIN, PANEL_CONTENT); }

Box UiKit::inset_box() { return nine("inset", 4, 6); }

Box UiKit::felt_box() { return nine("felt", 12, 12); }

Texture UiKit::face(Id who) {
    std::string path = "assets/placeholder/characters/portrait_" + who.text() + ".png";
    return who && Texture::exists(path) ? Texture::load(path) : Texture();
}

const Box& UiKit::frame_box() { return nine_cached("frame", 3); }

std::shared_ptr<const Button::Look> UiKit::button_look(double size, Color color) {
    static auto* looks = new std::vector<std::pair<std::pair<double, Color>, std::shared_ptr<const Button::Look>>>;
    for (auto& [key, look] : *looks)
        if (key.first == size && key.second == color)
            return look;
    auto look = std::make_shared<Button::Look>();
    auto state = [](const char* name) {
        Box box = nine(name, 6);
        box.inset = {8, 5};
        return box;
    };
    look->normal = state("button");
    look->hover = state("button_hover");
    look->down = look->on = state("button_pressed");
    look->disabled = state("button_disabled");
    look->color = color;
    look->color_hover = color == TEXT ? WHITE : color;
    look->color_down = look->color_on = Color::hex(0xffe08a);
    look->color_disabled = Color(DIM, 0.6);
    look->font_size = size;
    look->outline = 1;
    look->outline_color = Color(BLACK, 0.75);
    looks->push_back({{size, color}, look});
    return look;
}

void UiKit::style_slider(Slider* slider) {
    slider->track = nine("inset", 4, 0);
    slider->fill = Box::plain(Color::hex(0xa87c34));
    slider->fill_edge = Color::hex(0x6a4a1c);
    slider->knob = tex("slider_knob");
    slider->knob_down = tex("slider_knob_down");
    slider->queue_redraw();
}

// --- parts

Panel* UiKit::panel(Vec2 least) {
    auto* panel = new OrnatePanel;
    panel->min_size = least;
    return panel;
}

Panel* UiKit::inset(Vec2 least) {
    auto* panel = new Panel(inset_box());
    panel->min_size = least;
    return panel;
}

Label* UiKit::label(const std::string& text, double size, Color color) { return new Label(text, size, color); }

Label* UiKit::paragraph(const std::string& text, double size, Color color, double min_width) {
    auto* label = new Label(text, size, color);
    label->wraps = true;
    label->min_size.x = float(min_width);
    return label;
}

Button* UiKit::button(const std::string& text, double size, double min_width) {
    // Minimum height in px, so that a thumb hits the button. Buttons with a font size below 12 have none.
    constexpr double THUMB = 26;
    auto* button = new Button(text);
    button->set_look(button_look(size));
    button->min_size = Vec2(min_width, size >= 12 ? THUMB : 0);
    button->pressed.connect(button, [button] {
        Sfx::play("ui_click"_id, -10, 0.04);
        CrashTrail::note(text::format("点「%s」", {text::substring(button->text(), 0, 20)}));
    });
    return button;
}

Button* UiKit::ad_button(const std::string& text, double size, double min_width) {
    Button* made = button("◆ " + text, size, min_width);
    made->set_look(button_look(size, GOLD));
    return made;
}

void UiKit::make_main(Button* button) {
    static auto* looks = new std::map<double, std::shared_ptr<const Button::Look>>;  // key: font size
    auto& look = (*looks)[button->look().font_size];
    if (!look) {
        auto bright = std::make_shared<Button::Look>(*button_look(button->look().font_size));
        bright->normal = bright->hover;
        bright->color = WHITE;
        look = bright;
    }
    button->set_look(look);
}

Button* UiKit::toggle(const std::string& text, double size, bool on) {
    Button* made = button(text, size);
    made->toggles = true;
    made->set_on(on);
    return made;
}

Row* UiKit::tabs(const std::vector<std::string>& names, int selected, std::function<void(int)> on_pick, double size) {
    auto* row = new Row(2);
    for (int i = 0; i < int(names.size()); i++) {
        Button* tab = toggle(names[size_t(i)], size, i == selected);
        tab->pressed.connect(row, [row, i, on_pick] {
            for (int j = 0; j < row->child_count(); j++)
                static_cast<Button*>(row->child(j))->set_on(i == j);
            on_pick(i);
        });
        row->add_child(tab);
    }
    return row;
}

Panel* UiKit::portrait(const Texture& picture, Rect region) {
    auto* frame = new Panel(frame_box());
    frame->filter = Control::IGNORE;
    frame->fit_v = Control::CENTER;
    auto* inside = frame->add_child(new TextureBox(picture, TextureBox::FITTED));
    inside->region = region;
    inside->whole_scale = true;
    inside->min_size = {64, 64};
    inside->filter = Control::IGNORE;
    return frame;
}

Column* UiKit::text_beside(Node* parent, Panel* portrait) {
    auto* row = parent->add_child(new Row(10));
    row->add_child(portrait)->fit_v = Control::BEGIN;
    auto* words = row->add_child(new Column(4));
    words->expand_h = true;
    return words;
}

Control* UiKit::rule(const std::string& text) {
    if (!text.empty()) {
        Label* heading = label("── " + text + " ──", 11, DIM);
        heading->align = Align::CENTER;
        return heading;
    }
    auto* line = new TextureBox(tex("rule"), TextureBox::TILED);
    line->filter = Control::IGNORE;
    line->min_size.y = 2;
    return line;
}

Control* UiKit::spacer(bool vertical) {
    auto* room = new Control;
    room->filter = Control::IGNORE;
    (vertical ? room->expand_v : room->expand_h) = true;
    return room;
}

ColorBox* UiKit::dim(double alpha) {
    auto* veil = new ColorBox(Color(0, 0, 0, alpha));
    veil->ignores_container = true;
    veil->fill_parent();
    return veil;
}

// --- popups

Control* UiKit::confirm(Node* parent, const std::string& text, std::function<void()> on_yes,
                        const std::string& yes_text, const std::string& no_text) {
    ColorBox* root = popup_background(parent, 0.55);
    Column* column = popup_column(root, 300, 10);
    column->add_child(paragraph(text, 12, TEXT, 280))->align = Align::CENTER;
    auto* row = column->add_child(new Row(16));
    row->fit_h = Control::CENTER;
    row->add_child(button(no_text, 12, 80))->pressed.connect(root, [root] { root->queue_free(); });
    Button* yes = row->add_child(button(yes_text, 12, 80));
    make_main(yes);
    yes->pressed.connect(root, [root, on_yes] {
        if (root->is_freeing())
            return;
        root->queue_free();  // before `on_yes`, which may open another popup
        if (on_yes)
            on_yes();
    });
    return root;
}

Control* UiKit::notice(Node* parent, const std::string& title, const std::string& text, const std::string& ok_text) {
    ColorBox* root = popup_background(parent, 0.55);
    Column* column = popup_column(root, 380, 8);
    if (!title.empty())
        column->add_child(label(title, 13, GOLD))->align = Align::CENTER;
    column->add_child(paragraph(text, 11, TEXT, 360));
    Button* ok = column->add_child(button(ok_text, 12, 90));
    ok->fit_h = Control::CENTER;
    ok->pressed.connect(root, [root] { root->queue_free(); });
    return root;
}

void UiKit::flash(Node* parent, const std::string& text, double seconds, double y) {
    if (Node* last = parent->find("flash"_id))
        last->free_now();  // otherwise two messages would overlap
    auto* toast = new Toast(text, 12, GOLD);
    toast->wraps = true;
    toast->align = Align::CENTER;
    toast->outline = 1;
    toast->outline_color = Color(BLACK, 0.85);
    toast->ignores_container = true;
    toast->set_mode(Node::ALWAYS);
    toast->name = "flash";
    toast->anchor({0, 0, 1, 0}, {12, y, -12, y});
    parent->add_child(toast);
    toast->tween().wait(seconds).to(0.4, [toast](double t) { toast->modulate.a = float(1 - t); }).call([toast] {
        toast->queue_free();
    });
}

std::string UiKit::gold_text(double n) { return Purse::text(n); }
