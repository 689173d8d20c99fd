#include "game/ui/loss_warning.h"

#include "engine/values/text.h"
#include "game/items/items.h"

#include <algorithm>

bool holds_stones(const Item& item) {
    return std::ranges::any_of(item.socket_ids, [](Id stone) { return !stone.empty(); });
}

std::string loss_warning(const ItemList& items) {
    std::vector<std::string> parts;
    auto count = [&](const char* name, auto wanted) {
        if (int found = int(std::ranges::count_if(items, wanted)))
            parts.push_back(text::format("%s %d 件", {name, found}));
    };
    count("暗金", [](const ItemRef& item) { return item->q == 3; });
    count("套装", [](const ItemRef& item) { return item->q == 4; });
    // An item with a runeword has quality 0, like a plain item.
    count("符文之语", [](const ItemRef& item) { return !Items::runeword_of(*item).empty(); });
    count("镶了宝石或符文的",
          [](const ItemRef& item) { return holds_stones(*item) && Items::runeword_of(*item).empty(); });
    return parts.empty() ? "" : "\n注意：里面有" + text::join(parts, "、") + "！";
}
