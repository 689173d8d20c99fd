#include "game/ui/back_key.h"

#include "engine/controls/layout.h"

#include <vector>

namespace {
struct Popup {
    Ref<Control> control;
    std::function<void()> close;
};
std::vector<Popup> popups;  // the last one is on top
}  // namespace

void BackKey::add_popup(Control* control, std::function<void()> close) {
    std::erase_if(popups, [control](const Popup& popup) { return !popup.control || popup.control == control; });
    popups.push_back({control, std::move(close)});
    Layout::start_guard();
}

bool BackKey::press() {
    if (!Layout::guard_is_over())  // a popup has just opened: the player may have meant to close something else
        return true;
    for (size_t i = popups.size(); i-- > 0;)
        if (Control* top = popups[i].control; top && !top->is_freeing() && top->visible_in_tree()) {
            auto close = popups[i].close;  // copied, because the call may open another popup and so change `popups`
            close();
            return true;
        }
    return false;
}
