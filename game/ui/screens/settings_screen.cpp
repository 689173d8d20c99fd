#include "game/ui/screens/settings_screen.h"

#include "engine/app/device.h"
#include "engine/canvas/renderer.h"
#include "engine/values/text.h"
#include "game/core/crash_trail.h"
#include "game/core/game_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/button_layout_editor.h"
#include "game/ui/screens/privacy_screen.h"
#include "game/ui/screens/rescue_panel.h"

#include <algorithm>

namespace {

// A small preview of the touch controls with the current settings.
class Preview : public Control {
public:
    Preview() {
        Vec2 screen = Renderer::get().base_size();
        min_size = {WIDTH, std::round(WIDTH * screen.y / screen.x)};
        fit_h = BEGIN;
        filter = PASS;
    }

protected:
    void _draw(Canvas& canvas) override {
        Rect all{Vec2(), size()};
        Vec2 screen = Renderer::get().base_size();
        double k = size().x / screen.x, alpha = Settings::value("button_alpha"_id) / 100.0;
        canvas.rect(all.grow(-2), {0.12, 0.1, 0.08});
        UiKit::frame_box().draw(canvas, all);
        Color color{0.9, 0.85, 0.75, alpha};
        for (Id id : ButtonLayout::MOVABLE) {
            Vec2 at = ButtonLayout::center(id, screen) * k;
            double r = ButtonLayout::radius(id) * k;
            canvas.ring(at, r, color, id == "attack"_id ? 2 : 1.5);
            if (id == "stick"_id)
                canvas.circle(at, r * 0.42, color);
        }
        canvas.ring(ButtonLayout::center("potion"_id, screen) * k, ButtonLayout::radius("potion"_id) * k,
                    {0.9, 0.3, 0.25, alpha}, 1.5, 24);
    }

private:
    static constexpr double WIDTH = 300;
};

const SettingPage& page_of(Id id) { return *std::ranges::find(Settings::PAGES, id, &SettingPage::id); }

}  // namespace

SettingsScreen::SettingsScreen() {
    title = "设置";
    show_gold = false;
}

void SettingsScreen::_build() {
    tabs_box->add_child(UiKit::label("改动立即生效", 11, UiKit::DIM))->fit_v = CENTER;
    actions_box->add_child(UiKit::button("恢复本页默认", 11))->pressed.connect(this, [this] {
        UiKit::confirm(
            this, text::format("把「%s」页的设置恢复成默认？", {page_of(_page).title}), [this] { _reset_page(); },
            "恢复");
    });
    auto* row = body->add_child(new Row(12));
    _pages = row->add_child(column(22, 3));
    ScrollList list = scroll_list(6);
    list.scroll->stretch = 78;
    _scroll = row->add_child(list.scroll);
    _rows = list.column;
    _refresh();
}

void SettingsScreen::_refresh() {
    clear(_pages);
    for (const SettingPage& page : Settings::PAGES) {
        bool open = page.id == _page;
        Button* button = _pages->add_child(UiKit::toggle((open ? "→ " : "") + page.title, 12, open));
        button->align = Align::LEFT;
        button->pressed.connect(this, [this, id = page.id] {
            _page = id;
            _scroll->set_offset({});
            _refresh();
        });
    }
    clear(_rows);
    _preview = nullptr;
    if (_page == "about"_id)
        return _add_about();
    for (const SettingRow& row : page_of(_page).rows)
        _add_row(row);
    if (_page == "controls"_id) {
        _rows->add_child(UiKit::rule("按键预览"));
        _preview = _rows->add_child(new Preview);
    }
}

void SettingsScreen::_add_row(const SettingRow& row) {
    if (row.kind == SettingRow::NOTE) {
        _rows->add_child(UiKit::paragraph(row.text, 12, UiKit::DIM, 130));
        return;
    }
    auto* line = _rows->add_child(new Row(10));
    line->min_size.y = 26;
    Label* name = line->add_child(UiKit::label(row.kind == SettingRow::BUTTON ? "" : row.text));
    name->min_size.x = 130;
    name->fit_v = CENTER;
    if (row.kind == SettingRow::SLIDER) {
        auto shown = [&row](int value) {
            return !row.max_text.empty() && value >= row.high ? row.max_text : std::to_string(value) + row.unit;
        };
        auto* slider = line->add_child(new Slider);
        slider->low = row.low;
        slider->high = row.high;
        slider->step = row.step;
        slider->set_value(Settings::value(row.key));
        slider->min_size = {200, 16};
        slider->fit_v = CENTER;
        UiKit::style_slider(slider);
        Label* figure = line->add_child(UiKit::label(shown(Settings::value(row.key))));
        figure->fit_v = CENTER;
        slider->changed.connect(this, [this, figure, shown, key = row.key](double value) {
            figure->set_text(shown(int(value)));
            _change(key, int(value));
        });
    } else if (row.kind == SettingRow::CHOICE) {
        auto* options = line->add_child(UiKit::tabs(
            row.options, Settings::value(row.key), [this, key = row.key](int option) { _change(key, option); }, 12));
        for (Node* option : options->children())
            static_cast<Button*>(option)->min_size.x = 40;
    } else if (row.kind == SettingRow::FIXED) {
        line->add_child(UiKit::label("【锁】" + row.options[0], 12, UiKit::DIM))->fit_v = CENTER;
    } else {
        line->add_child(UiKit::button(row.text))->pressed.connect(this, [this, key = row.key] { _press(key); });
        if (row.key == "edit_layout"_id)
            line->add_child(
                    UiKit::label(std::string("拖动摇杆和技能键") + (ButtonLayout::is_custom() ? "（已自定义）" : ""),
                                 11, UiKit::DIM))
                ->fit_v = CENTER;
    }
}

void SettingsScreen::_change(Id key, int value) {
    Settings::set_value(key, value);
    if (_preview)
        _preview->queue_redraw();
}

void SettingsScreen::_press(Id key) {
    if (key == "reset_tips"_id)
        UiKit::confirm(
            this, "重置所有新手提示？之后会重新出现。",
            [this] {
                SaveManager::get().reset_tips();
                SaveManager::get().save_profile();
                flash("提示已重置");
            },
            "重置");
    if (key == "edit_layout"_id) {
        auto* editor = new ButtonLayoutEditor;
        editor->closed.connect(this, [this] { _refresh(); });
        add_child(editor);
    }
}

void SettingsScreen::_reset_page() {
    for (const SettingRow& row : page_of(_page).rows)
        if (row.stored()) {
            Settings::values.erase(row.key);
            Settings::apply(row.key, row.default_value);
        }
    Settings::save_all();
    if (_page == "controls"_id)
        ButtonLayout::reset();
    _refresh();
}

void SettingsScreen::_add_about() {
    _rows->add_child(UiKit::label(text::format("永夜魔君  %s（%s）", {GameConfig::VERSION, CrashTrail::BUILD})));
    Button* privacy = _rows->add_child(UiKit::button("隐私政策"));
    privacy->fit_h = BEGIN;
    privacy->pressed.connect(this, [this] { add_child(new PrivacyScreen); });
    if (std::string record = CrashTrail::last(); !record.empty()) {
        _rows->add_child(UiKit::rule());
        auto* row = _rows->add_child(new Row(10));
        row->add_child(UiKit::label("上次闪退的记录"))->fit_v = CENTER;
        row->add_child(UiKit::button("复制", 11))->pressed.connect(this, [this, record] {
            Device::set_clipboard(record);
            flash("已复制，发给开发者");
        });
        row->add_child(UiKit::button("删掉", 11))->pressed.connect(this, [this] {
            CrashTrail::forget_last();
            _refresh();
        });
    }
    Button* rescue = _rows->add_child(UiKit::button("存档诊断"));
    rescue->fit_h = BEGIN;
    rescue->pressed.connect(this, [this] {
        RescuePanel::show(this, "存档有问题时点「复制」，把下面这些发给作者：\n\n", SaveManager::get().known_ids());
    });
}
