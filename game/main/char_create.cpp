#include "game/main/char_create.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"

void CharCreate::_enter() {
    if (_name)
        return;
    fill_parent();
    add_child(new ColorBox(UiKit::BG))->fill_parent();
    auto* all = add_child(new Column(6));
    all->fill_parent(8);
    auto* head = all->add_child(new Row(10));
    if (can_go_back)
        head->add_child(UiKit::button("← 返回", 11))->pressed.connect(this, [this] { back_pressed.emit(); });
    head->add_child(UiKit::label("创建角色", 16, UiKit::GOLD))->fit_v = CENTER;
    auto* row = all->add_child(new Row(8));
    row->expand_v = true;
    _build_classes(row);
    _build_hero(row);
    _pick(ClassDefs::DEFAULT);
}

void CharCreate::_build_classes(Row* row) {
    auto* column = row->add_child(new Column(4));
    auto add = [column](const std::string& words, Color color) {
        Button* button = column->add_child(UiKit::button("", 11, 150));
        button->min_size.y = 42;
        Label* label = button->add_child(UiKit::label(words, 11, color));
        label->align = Align::CENTER;
        label->align_v = CENTER;
        label->filter = IGNORE;
        label->fill_parent();
        return button;
    };
    for (const ClassRecord& record : ClassDefs::LIST) {
        Button* button = add(record.name + "\n" + record.tag, UiKit::TEXT);
        button->toggles = true;
        button->pressed.connect(this, [this, cls = record.id] { _pick(cls); });
        _classes.emplace_back(record.id, button);
    }
    add("【锁】更多职业\n以后加入", UiKit::DIM)->set_disabled(true);
}

void CharCreate::_build_hero(Row* row) {
    Panel* panel = row->add_child(UiKit::panel());
    panel->expand_h = true;
    auto* column = panel->add_child(new Column(8));
    _picture = column->add_child(new TextureBox({}, TextureBox::FITTED));
    _picture->whole_scale = true;
    _picture->min_size = {0, 110};
    _who = column->add_child(UiKit::label("", 14, UiKit::GOLD));
    _who->align = Align::CENTER;
    _story = column->add_child(UiKit::paragraph("", 11));
    _skills = column->add_child(UiKit::paragraph("", 10, UiKit::DIM));
    column->add_child(UiKit::spacer(true));
    auto* ends = column->add_child(new Row(6));
    _name = ends->add_child(new TextField);
    _name->expand_h = true;
    _name->font_size = 12;
    _name->max_length = MAX_NAME_LENGTH;
    _name->placeholder = text::format("1～%d 个字符", {MAX_NAME_LENGTH});
    _name->submitted.connect(this, [this](const std::string&) { _begin(); });
    _start = ends->add_child(UiKit::button("开始冒险", 13, 110));
    _start->pressed.connect(this, &CharCreate::_begin);
}

void CharCreate::_pick(Id cls) {
    _class = cls;
    for (auto& [id, button] : _classes)
        button->set_on(id == cls);
    const ClassRecord& record = ClassDefs::def(cls);
    _picture->texture = Texture::load(record.texture());
    _picture->queue_redraw();
    _who->set_text(record.name);
    _story->set_text(record.story());
    _skills->set_text(record.skills_hint());
}

void CharCreate::_begin() {
    SaveManager& saves = SaveManager::get();
    std::string name = text::strip(_name->text);
    if (name.empty())
        return UiKit::flash(this, "请输入名字");
    if (text::length(name) > MAX_NAME_LENGTH)
        return UiKit::flash(this, text::format("名字最多 %d 个字符", {MAX_NAME_LENGTH}));
    if (saves.name_taken(name))
        return UiKit::flash(this, "已有同名角色，换一个名字");
    _start->set_disabled(true);  // a second tap mustn't create another hero
    created.emit(saves.new_character(name, _class));
}
