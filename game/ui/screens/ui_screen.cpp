#include "game/ui/screens/ui_screen.h"

#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/ui/back_key.h"
#include "game/ui/screen_fit.h"

namespace {

// The dark background behind a panel. It reports presses outside the panel.
class Veil : public ColorBox {
public:
    explicit Veil(double alpha) : ColorBox(Color(0, 0, 0, alpha)) {
        ignores_container = true;
        fill_parent();
    }
    Signal<> pressed_outside;

protected:
    void _pointer(PointerEvent& event) override {
        if (event.kind != PointerEvent::DOWN)
            return;
        event.take();
        pressed_outside.emit();
    }
};

}  // namespace

void UiScreen::_enter() {
    if (panel)
        return;
    set_mode(ALWAYS);
    Sfx::play("ui_open"_id, -8, 0.04);
    ignores_container = true;
    fill_parent();
    BackKey::add_popup(this, [this] { close(); });
    add_child(new Veil(0.55))->pressed_outside.connect(this, [this] { close(); });
    panel = add_child(UiKit::panel());
    ScreenFit::attach(panel, MARGIN);

    auto* column = panel->add_child(new Column(6));
    top_bar = column->add_child(new Row(8));
    Label* heading = top_bar->add_child(UiKit::label(title, 14, UiKit::GOLD));
    heading->fit_v = CENTER;
    tabs_box = top_bar->add_child(new Row(6));
    top_bar->add_child(UiKit::spacer());
    actions_box = top_bar->add_child(new Row(4));
    gold_label = top_bar->add_child(UiKit::label("", 12, UiKit::GOLD));
    gold_label->fit_v = CENTER;
    gold_label->set_visible(show_gold);
    top_bar->add_child(UiKit::button("×", 12, 30))->pressed.connect(this, [this] { close(); });
    column->add_child(UiKit::rule());
    body = column->add_child(new Margin);
    body->expand_v = true;
    refresh_gold();
    _build();
}

void UiScreen::close() {
    Sfx::play("ui_close"_id, -8, 0.04);
    closed.emit();
}

void UiScreen::refresh_gold() {
    if (gold_label)
        gold_label->set_text("金币 " + UiKit::gold_text(Purse::gold()));
}

void UiScreen::flash(const std::string& text, double seconds) { UiKit::flash(this, text, seconds, UNDER_BAR); }

void UiScreen::flash_error(const std::string& text) {
    Sfx::play("ui_error"_id, -6, 0);
    flash(text);
}

bool UiScreen::pay(double price) {
    std::string missing = Purse::spend(price);
    if (missing.empty())
        refresh_gold();
    else
        flash_error(missing);
    return missing.empty();
}

int UiScreen::hero_level() { return SaveManager::get().current.whole("level"_id, 1); }

Column* UiScreen::popup(const std::string& text, double min_width) { return popup_on(this, text, min_width); }

Column* UiScreen::popup_on(Node* parent, const std::string& text, double min_width) {
    auto* root = new Veil(0.45);
    root->pressed_outside.connect(root, [root] { root->queue_free(); });
    BackKey::add_popup(root, [root] { root->queue_free(); });
    root->set_mode(ALWAYS);
    auto* center = root->add_child(new Center);
    ScreenFit::attach(center, 4);
    auto* column = center->add_child(UiKit::panel({min_width, 0}))->add_child(new Column(8));
    column->add_child(UiKit::label(text, 13, UiKit::GOLD));
    parent->add_child(root);
    return column;
}

void UiScreen::close_popup(Column* column) {
    for (Node* node = column; node; node = node->parent())
        if (dynamic_cast<Veil*>(node))
            return node->queue_free();
}

UiScreen::ScrollList UiScreen::scroll_list(double spacing) {
    auto* scroll = new DragScroll;
    auto* column = scroll->add_child(new Column(spacing));
    column->expand_h = true;
    return {scroll, column};
}

Column* UiScreen::column(double ratio, double spacing) {
    auto* column = new Column(spacing);
    column->expand_h = true;
    column->stretch = ratio;
    return column;
}

void UiScreen::clear(Node* node) {
    for (Node* child : node->children_copy()) {
        node->remove_child(child);
        child->queue_free();
    }
}
