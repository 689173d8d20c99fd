#include "engine/app/device.h"
#include "game/core/save_rescue.h"
#include "game/ui/screens/ui_screen.h"

void SaveRescue::show_panel(Control* parent, const std::string& intro, const std::vector<std::string>& ids) {
    std::string text = intro + report(ids);
    auto* root = UiKit::dim(0.7);
    root->set_mode(Node::ALWAYS);
    parent->add_child(root);
    auto* panel = root->add_child(UiKit::panel());
    panel->fit_in_parent({30, 12, 30, 12});
    auto* column = panel->add_child(new Column(6));
    auto list = UiScreen::scroll_list();
    column->add_child(list.scroll);
    list.column->add_child(UiKit::paragraph(text, 10));
    auto* row = column->add_child(new Row(16));
    row->fit_h = Control::CENTER;
    row->add_child(UiKit::button("复制", 12, 80))->pressed.connect(root, [root, text] {
        Device::set_clipboard(text);
        UiKit::flash(root, "已复制", 1.5);
    });
    row->add_child(UiKit::button("关闭", 12, 80))->pressed.connect(root, [root] { root->queue_free(); });
}
