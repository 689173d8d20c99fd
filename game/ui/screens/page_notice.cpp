#include "game/ui/screens/page_notice.h"

void PageNotice::_build() {
    add_child(UiKit::dim(0.55));
    auto* column = _middle()->add_child(UiKit::panel({380, 0}))->add_child(new Column(8));
    column->add_child(UiKit::label(_title, 13, UiKit::GOLD))->align = Align::CENTER;
    column->add_child(UiKit::paragraph(_text, 11, UiKit::TEXT, 360));
    Button* read = column->add_child(UiKit::button("知道了", 12, 90));
    read->fit_h = CENTER;
    read->pressed.connect(this, [this] { closed.emit(); });
}
