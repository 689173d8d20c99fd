#include "game/ui/screens/dialog_box.h"

#include "engine/controls/drawn_box.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/ui/back_key.h"
#include "game/ui/drag_scroll.h"

#include <unordered_map>

namespace {
// clang-format off
// Portraits for speakers that aren't townspeople: letters, places, and voices from the past.
const std::unordered_map<std::string, const char*> FACES = {
    {"先祖之灵", "grandmother"}, {"老守夜人", "watchman"},
    {"塞拉菲娜的日记", "sheet"}, {"未寄出的信", "sheet"}, {"瓶子里的信", "sheet"}, {"守塔人的日志", "sheet"},
    {"薇拉的图纸", "sheet"},
    {"导师的信", "slab"},   {"碑文", "slab"},   {"老名碑", "slab"},
    {"门里", "gate"},       {"退潮", "ebb"},    {"天亮", "dawn"},     {"封印宝箱", "chest"},
    {"最后一根木桩", "stake"}, {"暗格", "nook"}, {"避风屋", "window"}, {"猎人小屋", "hut"},
    {"路牌", "signpost"},   {"船坟里拆的", "timber"}, {"化剩的铜", "copper"}, {"裹着的铃", "guide_bell"},
    {"割断的套索", "snare"},
};
// clang-format on

// An invisible area that reports presses. One covers the screen and one the panel, so that a press on either can show
// the next line.
class PressArea : public Control {
public:
    Signal<> pressed;

protected:
    void _pointer(PointerEvent& event) override {
        if (event.kind != PointerEvent::DOWN)
            return;
        event.take();
        pressed.emit();
    }
};
}  // namespace

void DialogBox::_enter() {
    if (_text)
        return;
    set_mode(ALWAYS);
    ignores_container = true;
    fill_parent();
    BackKey::add_popup(this, [this] { _back(); });
    _build();
    if (menu && lines.empty()) {
        _text->set_text(greeting);
        _show_menu();
    } else {
        say(lines);
    }
}

void DialogBox::_build() {
    auto* veil = add_child(new PressArea);
    veil->ignores_container = true;
    veil->fill_parent();
    veil->add_child(UiKit::dim(0.4))->filter = PASS;
    veil->pressed.connect(this, [this] { _press(); });

    Panel* panel = add_child(UiKit::panel());
    panel->ignores_container = true;
    panel->filter = PASS;
    panel->anchor({0, 1, 1, 1}, {12, -8 - BOX_H, -12, -8});
    auto* row = panel->add_child(new Row(10));
    row->filter = IGNORE;
    row->add_child(_build_portrait());
    auto* column = row->add_child(new Column(2));
    column->expand_h = true;
    column->filter = IGNORE;

    auto* header = column->add_child(new Row(8));
    header->filter = IGNORE;
    header->add_child(UiKit::label(speaker, 12, UiKit::GOLD));
    header->add_child(UiKit::label(role, 10, UiKit::DIM))->fit_v = END;
    header->add_child(UiKit::spacer())->filter = IGNORE;
    _progress = header->add_child(UiKit::label("", 10, UiKit::DIM));
    _text = column->add_child(UiKit::paragraph("", 13));
    _text->expand_v = true;
    _foot = column->add_child(new Column(3));
    _foot->filter = IGNORE;

    // As the first child, this area is behind the buttons. So a press on a button doesn't show the next line.
    auto* press = panel->add_child(new PressArea, 0);
    press->ignores_container = true;
    press->fill_parent();
    press->pressed.connect(this, [this] { _press(); });

    _arrow = add_child(new DrawnBox([](Canvas& canvas, DrawnBox&) {
        for (int i = 0; i < 4; i++)
            canvas.rect({i, i, 7 - 2 * i, 1}, UiKit::GOLD);
    }));
    _arrow->ignores_container = true;
    _arrow->filter = IGNORE;
    _arrow->anchor({1, 1, 1, 1}, {-36, -28, -29, -24});
    _arrow->hide();

    _skip_button = add_child(UiKit::button("跳过 →", 11));
    _skip_button->ignores_container = true;
    _skip_button->anchor({1, 0, 1, 0}, {-78, 10, -12, 32});
    _skip_button->pressed.connect(this, [this] { _skip(); });

    _notices = add_child(new Column(3));
    _notices->ignores_container = true;
    _notices->filter = IGNORE;
    _notices->anchor({0, 0, 1, 0}, {100, 40, -100, 40});
}

Control* DialogBox::_build_portrait() {
    auto known_speaker = FACES.find(speaker);
    if (Texture portrait = UiKit::face(face || known_speaker == FACES.end() ? face : known_speaker->second))
        return UiKit::portrait(portrait);
    auto* frame = new Panel(UiKit::frame_box());
    frame->fit_v = CENTER;
    frame->filter = IGNORE;
    auto* block = frame->add_child(new DrawnBox([this](Canvas& canvas, DrawnBox& drawn) {
        canvas.rect({Vec2(), drawn.size()}, portrait_color.darkened(0.4));
        canvas.rect(Rect({Vec2(), drawn.size()}).grow(-3), portrait_color);
        canvas.text({0, 44}, drawn.size().x, Align::CENTER, text::substring(speaker, 0, 1), 32, Color(1, 1, 1, 0.85));
    }));
    block->min_size = {64, 64};
    block->filter = IGNORE;
    return frame;
}

void DialogBox::_frame(double delta) {
    _clock += delta;
    bool more = _speaking && _foot->child_count() == 0;
    if (_arrow->visible() != more)
        _arrow->set_visible(more);
    _arrow->pivot = {};
    _arrow->set_position({_arrow->position().x, size().y - 28 - std::round(std::fabs(std::sin(5 * _clock)) * 2)});
}

double DialogBox::_lines_hash() const {
    std::vector<std::string> all;
    for (const Value& line : lines)
        all.push_back(line.text());
    return hash_text(text::join(all, "\n"));
}

bool DialogBox::_was_read() const { return SaveManager::get().profile.list("read_dialogs"_id).has(_lines_hash()); }

void DialogBox::_mark_read() {
    SaveManager& saves = SaveManager::get();
    if (saves.profile.empty() || _was_read())
        return;
    saves.profile.open_list("read_dialogs"_id).add(_lines_hash());
    saves.mark_dirty();
}

void DialogBox::say(const List& new_lines, bool replay) {
    lines = new_lines.empty() ? List{"……"} : new_lines;
    _speaking = true;
    _skip_button->show();
    _close_history();
    _show_line(0);
    if (!replay && Settings::on("skip_read"_id) && _was_read()) {
        _show_line(lines.size() - 1);
        _end();
    }
}

void DialogBox::_show_line(int index) {
    _line_index = index;
    _text->set_text(lines[index].text());
    _progress->set_text(text::format("%d/%d", {index + 1, lines.size()}));
    _clear_buttons();
}

void DialogBox::_press() {
    if (_foot->child_count() > 0 || _history)
        return;
    Sfx::play("ui_click"_id, -12);
    if (_line_index + 1 < lines.size())
        _show_line(_line_index + 1);
    else
        _end();
}

void DialogBox::_end() {
    _mark_read();
    if (menu) {
        if (_speaking && !lines.empty())
            _show_line(lines.size() - 1);
        _speaking = false;
        Ref<DialogBox> self = this;
        lines_shown.emit();
        if (self && !is_freeing() && !_speaking)  // `lines_shown` may have started new lines
            _show_menu();
        return;
    }
    std::vector<Option> all = options;
    if (repeats)
        all.push_back({"再听一遍", [this] { _show_line(0); }, STAYS});
    _show_buttons(std::move(all));
}

void DialogBox::_skip() {
    if (menu)
        return _end();
    _mark_read();
    finished.emit();
}

void DialogBox::_back() {
    if (_history)
        _close_history();
    else if (_speaking)
        _skip();
    else
        finished.emit();
}

void DialogBox::pick(const Option& option) {
    if (!option.stays)
        finished.emit();
    if (option.action)
        option.action();
}

void DialogBox::_show_menu() {
    _speaking = false;
    _skip_button->hide();
    _progress->set_text("");
    std::vector<Option> all = menu();
    if (history && !history().empty())
        all.push_back({"往事", [this] { _open_history(); }, STAYS});
    _show_buttons(std::move(all));
}

void DialogBox::_clear_buttons() {
    for (Node* row : _foot->children_copy())
        row->free_now();
    _foot->queue_layout();
}

void DialogBox::_show_buttons(std::vector<Option> all) {
    _clear_buttons();
    if (leaves)
        all.push_back({"离开"});
    // Up to 10 buttons are in one row, but 9 or 10 only fit with smaller letters. More are divided among two rows.
    size_t count = all.size(), first = count > 10 ? (count + 1) / 2 : count;
    double spacing = 3, font = 11;
    if (count <= 8) {
        spacing = 6;
        font = 12;
    } else if (count == 10) {
        spacing = 2;
        font = 10;
    }
    Row* row = nullptr;
    for (size_t i = 0; i < count; i++) {
        if (i == 0 || i == first) {
            row = _foot->add_child(new Row(spacing));
            row->align = END;
            row->filter = IGNORE;
        }
        Button* button = row->add_child(UiKit::button(all[i].label, font));
        button->min_size.x = count <= 8 ? 48 : 0;
        button->pressed.connect(this, [this, row = Ref<Row>(row), option = all[i]] {
            // Deferred, because `pick` may free this button. Skipped if another press has already removed it.
            defer([this, row, option] {
                if (row && !is_freeing())
                    pick(option);
            });
        });
    }
}

void DialogBox::_close_history() {
    if (_history)
        _history->queue_free();
    _history = nullptr;
}

void DialogBox::_open_history() {
    _close_history();
    std::vector<List> chapters = history();
    double most = size().y - BOX_H - 80;
    Panel* panel = add_child(UiKit::panel({HISTORY_W, 0}));
    _history = panel;
    panel->ignores_container = true;
    panel->anchor({0.5, 1, 0.5, 1}, {-HISTORY_W / 2, -BOX_H - 14 - std::min(most, chapters.size() * 30.0 + 60),
                                     HISTORY_W / 2, -BOX_H - 14});
    auto* column = panel->add_child(new Column(4));
    auto* top = column->add_child(new Row(8));
    top->add_child(UiKit::label("往事 · " + speaker, 12, UiKit::GOLD));
    top->add_child(UiKit::spacer());
    top->add_child(UiKit::button("返回", 11))->pressed.connect(this, [this] { _close_history(); });
    auto* scroll = column->add_child(new DragScroll);
    scroll->expand_v = true;
    auto* list = scroll->add_child(new Column(4));
    for (size_t i = 0; i < chapters.size(); i++) {
        std::string first = chapters[i][0].text(), excerpt = text::substring(first, 0, EXCERPT);
        if (excerpt != first)
            excerpt += "…";
        Button* button = list->add_child(UiKit::button(std::to_string(i + 1) + "　" + excerpt, 11));
        button->align = Align::LEFT;
        button->min_size = {0, 26};
        button->pressed.connect(this,
                                [this, chapter = chapters[i]] { defer([this, chapter] { say(chapter, true); }); });
    }
}

void DialogBox::notice(const std::string& words, double seconds) {
    Label* label = _notices->add_child(UiKit::paragraph(words, 12, UiKit::GOLD));
    label->align = Align::CENTER;
    label->outline = 3;
    label->filter = IGNORE;
    label->tween()
        .run_in_pause()
        .wait(seconds)
        .to(0.4, [label](double t) { label->modulate.a = float(1 - t); })
        .call([label] { label->queue_free(); });
}
