#include "game/ui/screens/rescue_panel.h"

#include "engine/app/device.h"
#include "game/core/saves/save_rescue.h"
#include "game/ui/back_key.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/ui_kit.h"

void RescuePanel::show(Node* parent, const std::string& intro, const std::vector<std::string>& ids) {
    std::string text = intro + SaveRescue::report(ids);
    ColorBox* shade = UiKit::dim(0.7);
    shade->set_mode(Node::ALWAYS);

    Panel* panel = shade->add_child(UiKit::panel());
    panel->anchor({0, 0, 1, 1}, {30, 12, -30, -12});
    Column* column = panel->add_child(new Column(6));
    DragScroll* list = column->add_child(new DragScroll);
    list->expand_v = true;
    Label* words = list->add_child(UiKit::paragraph(text, 10));
    words->expand_h = true;

    Row* row = column->add_child(new Row(16));
    row->align = Control::CENTER;
    row->add_child(UiKit::button("复制", 12, 80))->pressed.connect(shade, [parent = Ref<Node>(parent), text] {
        Device::set_clipboard(text);
        if (parent)
            UiKit::flash(parent, "已复制", 1.5);
    });
    row->add_child(UiKit::button("关闭", 12, 80))->pressed.connect(shade, [shade] { shade->queue_free(); });
    parent->add_child(shade);
    BackKey::add_popup(shade, [shade] { shade->queue_free(); });
}
