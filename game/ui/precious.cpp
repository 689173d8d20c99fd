#include "game/ui/precious.h"

#include "engine/values/text.h"
#include "game/items/items.h"

#include <algorithm>

std::string warning_of(const ItemList& items) {
    std::vector<std::string> parts;
    for (auto& [quality, name] : {std::pair(3, "暗金"), std::pair(4, "套装")})
        if (int count = int(std::count_if(items.begin(), items.end(), [q = quality](const ItemRef& item) { return item->q == q; })))
            parts.push_back(text::format("%s %d 件", {name, count}));
    if (int count = int(std::ranges::count_if(items, [](const ItemRef& item) { return !Items::runeword_of(*item).empty(); })))
        parts.push_back(text::format("符文之语 %d 件", {count}));        // they count as white
    return parts.empty() ? "" : "\n注意：里面有" + text::join(parts, "、") + "！";
}
