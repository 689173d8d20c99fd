#include "game/world/things/quest_item.h"

#include "game/defs/quest_defs.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/quests/quests.h"

QuestItem::QuestItem(Id kind) : kind(kind) {
    std::string icon = QuestDefs::ITEMS().dict(kind).text("icon", kind.text());
    if (Dict chain = Quests::class_chain(); kind == "relic"_id && !chain.empty())
        icon = chain.text("icon");
    _icon = Texture::load("assets/icons/items/quest_" + icon + ".png");
    _glow = add_child(new SoftGlow);
    _glow->color = COLOR;
    _glow->behind_parent = true;
    add_to_group("quest_targets");
    add_to_group("quest_loot");
}

std::string QuestItem::title() const {
    std::string name = QuestDefs::ITEMS().dict(kind).text("name");
    if (Dict chain = Quests::class_chain(); kind == "relic"_id && !chain.empty()) {
        name = chain.list("pieces").get(mark("relic").whole(-1)).dict().text("name");
        if (name.empty())
            name = chain.text("item");
    }
    return name.empty() ? "任务物品" : name;
}

double QuestItem::_lift() const { return std::round(std::sin(3 * _age) * 2) - 6; }

void QuestItem::_frame(double delta) {
    _age += delta;
    if (flying()) {
        _speed = std::min(_speed + FLY_ACCEL * delta, FLY_MAX);
        set_position(position().move_toward(fly_to->position(), _speed * delta));
    }
    _glow->set_position({0, _lift() - 8});
    _glow->strength = (0.35 + 0.15 * std::sin(4 * _age)) * (flying() ? 2.2 : 1.5);
    _glow->queue_redraw();
    queue_redraw();
}

void QuestItem::_draw(Canvas& canvas) {
    if (!flying()) {
        canvas.set_transform({}, 0, {1, 0.45});
        canvas.circle({}, 7, Color(0, 0, 0, 0.35));
        canvas.set_transform(Transform());
    }
    canvas.texture(_icon, {-8, _lift() - 16});
}
