#include "game/trial/trial_editor.h"

void TrialEditor::open(UiScreen* screen, const ItemRef& item, std::function<void()> on_change) {
    Column* box = screen->popup("编辑装备（试炼场）", 440);
    auto* editor = box->add_child(new TrialEditor(screen, item, std::move(on_change)));
    editor->_list = UiScreen::scroll_list();
    editor->_list.scroll->least = {420, 210};
    box->add_child(editor->_list.scroll);
    box->add_child(UiKit::button("完成", 12))->pressed.connect(box, [box] { UiScreen::close_popup(box); });
    editor->_show();
}

void TrialEditor::_show() {
    _stale = false;
    UiScreen::clear(_list.column);
    _list.column->add_child(UiKit::label(_item->name, 13, UiKit::GOLD));
    _head("词条");
    // Index into the item's `mods`, which hold the rolled, the unique's own and the secondary
    // affixes in this order.
    size_t at = 0;
    _show_rolls(_item->rolls, "附魔", at);
    _show_special(at);
    _show_rolls(_item->sub_rolls, "副词条", at);
    _row("", {{"＋ 加一条词缀", [this] { _choose_affix(); }}});
    if (_item->unique_id || _item->set_piece)
        _show_sets();
}

// Rebuilds the list after the current button press has ended. Until then `_stale` makes a second
// press in the same frame do nothing.
void TrialEditor::_changed() {
    _stale = true;
    Items::refresh(*_item);
    if (_on_change)
        _on_change();
    defer([this] { _show(); });
}

void TrialEditor::_head(const std::string& words) { _list.column->add_child(UiKit::rule(words)); }

void TrialEditor::_row(const std::string& words, const std::vector<Press>& presses, Color color) {
    auto* row = _list.column->add_child(new Row(4));
    if (!words.empty()) {
        Label* label = row->add_child(UiKit::paragraph(words, 11, color, 180));
        label->expand_h = true;
        label->fit_v = Control::CENTER;
    }
    for (const Press& press : presses)
        row->add_child(UiKit::button(press.words, 11))->pressed.connect(this, [this, what = press.what] {
            if (!_stale)
                what();
        });
}
