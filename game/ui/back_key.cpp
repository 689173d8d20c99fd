#include "game/ui/back_key.h"

#include "engine/controls/layout.h"

#include <vector>

namespace {
struct Open {
    Ref<Control> what;
    std::function<void()> how;
};
std::vector<Open> opened;  // the last one is on top
}  // namespace

void BackKey::add_popup(Control* what, std::function<void()> how) {
    std::erase_if(opened, [what](const Open& open) { return !open.what || open.what == what; });
    opened.push_back({what, std::move(how)});
    Layout::start_guard();
}

bool BackKey::press() {
    if (!Layout::guard_is_over())  // the player hasn't seen the top popup yet: he meant to close something else
        return true;
    for (size_t i = opened.size(); i-- > 0;)
        if (Control* top = opened[i].what; top && !top->is_freeing() && top->visible_in_tree()) {
            auto how = opened[i].how;  // copied, because it may open another popup and change `opened`
            how();
            return true;
        }
    return false;
}
