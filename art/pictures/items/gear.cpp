#include "art/pictures/items/gear.h"

#include "art/painter/bake.h"

using namespace painter;

namespace {

const Gear* find(std::string_view id) {
    for (const auto* list : {&weapons(), &offhands(), &clothes()})
        for (const Gear& gear : *list)
            if (gear.id == id)
                return &gear;
    fault(text("no gear is called '{}'", id));
    return nullptr;
}

}

Sprite draw_gear(std::string_view id, const std::vector<std::string_view>& ramps) {
    bool alone = id.starts_with("one ");
    if (alone)
        id.remove_prefix(4);
    const Gear* gear = find(id);
    if (!gear)
        return Sprite(ICON, ICON);
    std::vector<std::string_view> made_of = gear->ramps;
    made_of.resize(4);
    for (size_t i = 0; i < ramps.size() && i < made_of.size(); i++)
        if (!ramps[i].empty())
            made_of[i] = ramps[i];
    Sprite drawn = grid(gear->rows, made_of).trimmed(), icon(ICON, ICON);
    if (id.starts_with("boots") && id != "boots_1" && !alone) {          // the second boot stands behind the first
        icon.put(drawn, 1, ICON - 2 - drawn.height());
        Sprite other = icon.moved(4, -1);
        icon.put_under(other.shade(-1), 0, 0);
        return icon;
    }
    icon.put(drawn, (ICON - drawn.width()) / 2, id == "band" ? ICON - 1 - drawn.height() : (ICON - drawn.height()) / 2);
    return icon;
}

PICTURES {
    for (const auto* list : {&weapons(), &offhands(), &clothes()})
        for (const Gear& gear : *list)
            if (std::string_view(gear.id) != "band")
                add_picture(text("assets/icons/items/{}.png", gear.id), ICON, ICON, [&gear] { return Picture(draw_gear(gear.id).outline()); });

    // Pictures for the empty equipment slots, and for items without a picture of their own.
    static const std::pair<const char*, const char*> PLACES[] = {
        {"weapon", "sword_2"}, {"two_hand", "greataxe_2"}, {"offhand", "buckler_2"}, {"helm", "helm_2"}, {"amulet", "amulet_2"}, {"armor", "plate_2"},
        {"gloves", "gloves_2"}, {"belt", "belt_2"}, {"ring", "ring_2"}, {"boots", "boots_2"},
    };
    for (auto& [name, gear] : PLACES)
        add_picture(text("assets/icons/items/{}.png", name), ICON, ICON, [gear = gear] { return Picture(draw_gear(gear).outline()); });
}
