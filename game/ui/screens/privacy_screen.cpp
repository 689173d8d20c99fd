#include "game/ui/screens/privacy_screen.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/ui/drag_scroll.h"

// Returns the text of the policy. It is in data/privacy.txt, unless data/privacy.json names another file.
std::string PrivacyScreen::text() {
    std::string path =
        json::parse(files::read_or("data/privacy.json")).value.dict().text("textPath"_id, "data/privacy.txt");
    std::string policy = text::strip(files::read_or(path));
    return policy.empty() ? "隐私政策没有读到，请重新安装游戏。" : policy;
}

void PrivacyScreen::_build() {
    add_child(UiKit::dim(0.75));
    Panel* panel = add_child(UiKit::panel());
    panel->ignores_container = true;
    panel->anchor({0, 0, 1, 1}, {40, 14, -40, -14});
    auto* column = panel->add_child(new Column(6));
    auto* head = column->add_child(new Row(8));
    head->add_child(UiKit::label("隐私政策", 14, UiKit::GOLD))->fit_v = CENTER;
    head->add_child(UiKit::spacer());
    head->add_child(UiKit::button("关闭"))->pressed.connect(this, [this] { close(); });
    auto* scroll = column->add_child(new DragScroll);
    scroll->expand_v = true;
    scroll->add_child(UiKit::paragraph(text(), 11));
}
