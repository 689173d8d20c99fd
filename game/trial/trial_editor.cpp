#include "game/trial/trial_editor.h"

void TrialEditor::open(UiScreen* screen, const ItemRef& item, std::function<void()> on_change) {
    Column* box = screen->popup("编辑装备（试炼场）", 440);
    auto* editor = box->add_child(new TrialEditor(screen, item, std::move(on_change)));
    editor->_list = UiScreen::scroll_list();
    editor->_list.scroll->min_size = {420, 210};
    box->add_child(editor->_list.scroll);
    box->add_child(UiKit::button("完成", 12))->pressed.connect(box, [box] { UiScreen::close_popup(box); });
    editor->_rebuild();
}

void TrialEditor::_rebuild() {
    _outdated = false;
    UiScreen::clear(_list.column);
    _list.column->add_child(UiKit::label(_item->name, 13, UiKit::GOLD));
    _add_heading("词条");
    // The item's `mods` contain the values of all affixes in the order of the following calls. `at` counts those that
    // are already listed.
    size_t at = 0;
    _list_rolls(_item->rolls, "附魔", at);
    _list_special(at);
    _list_rolls(_item->sub_rolls, "副词条", at);
    _add_row("", {{"＋ 加一条词缀", [this] { _choose_affix(); }}});
    if (_item->unique_id || _item->set_piece)
        _list_sets();
}

// Call it when the item has been changed. The list is built again at the end of the frame, because that deletes the
// button that was pressed. Until then, `_outdated` keeps other buttons from working.
void TrialEditor::_apply_change() {
    _outdated = true;
    Items::refresh(*_item);
    if (_on_change)
        _on_change();
    defer([this] { _rebuild(); });
}

void TrialEditor::_add_heading(const std::string& words) { _list.column->add_child(UiKit::rule(words)); }

void TrialEditor::_add_row(const std::string& words, const std::vector<RowButton>& buttons, Color color) {
    auto* row = _list.column->add_child(new Row(4));
    if (!words.empty()) {
        Label* label = row->add_child(UiKit::paragraph(words, 11, color, 180));
        label->expand_h = true;
        label->fit_v = Control::CENTER;
    }
    for (const RowButton& button : buttons)
        row->add_child(UiKit::button(button.words, 11))->pressed.connect(this, [this, what = button.what] {
            if (!_outdated)
                what();
        });
}
