#include "game/ui/hud/loot_labels.h"

#include "engine/tree/tree.h"
#include "game/core/settings.h"
#include "game/core/slow_clock.h"
#include "game/ui/ui_kit.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/quest_item.h"
#include "game/world/things/sealed_chest.h"

namespace {
// Font size, height and baseline of a name, and the step by which it is moved, px.
constexpr double SIZE = 11, HEIGHT = 15, BASELINE = 11.5, STEP = 16;
constexpr int MOST_STEPS = 12, LAST_STEP = 6;
}  // namespace

bool LootLabels::is_shown(const GroundLoot* loot) {
    if (!loot->item() || loot->drop.gift)
        return true;
    const Item& item = *loot->item();
    if (item.q == 0)
        return (item.sockets > 0 && Settings::on("show_socketed"_id)) || Settings::on("show_white"_id);
    return item.q != 1 || Settings::on("show_blue"_id);
}

void LootLabels::_frame(double) {
    if (_drawn || !tree().group_ref("loot"_id).empty() || !tree().group_ref("quest_loot"_id).empty())
        queue_redraw();
}

void LootLabels::_draw(Canvas& canvas) {
    _plates.clear();
    _important_plates.clear();
    _other_plates.clear();
    _drawn = false;
    if (!world_viewport)
        return;
    Transform to_screen = world_viewport->screen_transform();
    Rect screen{Vec2(), size()};
    _hero = _hero_on_screen();
    double pulse = 0.65 + 0.35 * std::sin(SlowClock::now() / 0.22);

    for (Node* node : tree().group_ref("quest_loot"_id)) {
        auto* item = dynamic_cast<QuestItem*>(node);
        if (!item || item->is_freeing() || item->flying())
            continue;
        Vec2 at = to_screen * item->global_position();
        Color color(QuestItem::COLOR, pulse);
        if (!screen.has(at)) {
            _draw_arrow(canvas, at, color, 1.5);
            continue;
        }
        std::string title = item->title();
        Vec2 bottom = to_screen * (item->global_position() - Vec2(0, 26));
        double width = std::round(Font::width(title, SIZE)) + 6;
        Rect plate{std::round(at.x - width / 2), std::round(bottom.y - HEIGHT), width, HEIGHT};
        if (!_is_free(plate))
            continue;
        _plates.push_back({plate, item});
        _important_plates.push_back(plate);
        canvas.rect(plate, Color(BLACK, 0.75));
        canvas.frame(plate, color);
        canvas.text(plate.position + Vec2(3, BASELINE), title, SIZE, QuestItem::COLOR);
    }
    // Sealed chests draw their names themselves. Their areas are entered here so that the names of loot keep clear of
    // them.
    for (Node* node : tree().group_ref("sealed_chests"_id))
        if (auto* chest = dynamic_cast<SealedChest*>(node); chest && !chest->is_freeing()) {
            Rect area = chest->with_name();
            Vec2 corner = to_screen * area.position;
            _plates.push_back({{corner, to_screen * area.end() - corner}, {}});
        }
    for (bool special : {true, false})  // important items get their positions first
        for (Node* node : tree().group_ref("loot"_id))
            if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && (loot->quality() >= 3) == special)
                _draw_name(canvas, loot, to_screen * loot->global_position());
    _drawn = _drawn || !_plates.empty();
}

void LootLabels::_draw_name(Canvas& canvas, GroundLoot* loot, Vec2 at) {
    if (loot->is_freeing() || loot->auto_pickup() || !loot->landed() || !is_shown(loot))
        return;
    Color color = UiKit::QUALITY[std::clamp(loot->quality(), 0, 4)];
    bool special = loot->quality() >= 3;
    if (!Rect(Vec2(), size()).has(at)) {
        if (special)
            _draw_arrow(canvas, at, color, 1);
        return;
    }
    const std::string& name = loot->item()->name;
    double width = std::round(Font::width(name, SIZE)) + 6;
    Rect plate{std::round(at.x - width / 2), std::round(at.y - 34), width, HEIGHT};
    _find_room(plate);
    _plates.push_back({plate, loot});
    (special ? _important_plates : _other_plates).push_back(plate);
    canvas.rect(plate, Color(BLACK, 0.7));
    if (special)
        canvas.frame(plate, Color(color, 0.8));
    canvas.text(plate.position + Vec2(3, BASELINE), name, SIZE, color);
}

// Moves a plate up until it touches neither the hero nor another plate. If the HUD covers that position, it is moved
// down instead. If no free position is found, the plate may overlap others.
void LootLabels::_find_room(Rect& plate) const {
    auto in_the_way = [&]() -> const Rect* {
        if (_hero.overlaps(plate))
            return &_hero;
        auto other = std::ranges::find_if(_plates, [&](const Plate& one) { return one.area.overlaps(plate); });
        return other == _plates.end() ? nullptr : &other->area;
    };
    float start = plate.position.y;
    for (bool up : {true, false}) {
        plate.position.y = start;
        for (int i = 0; i < MOST_STEPS; i++) {
            if (const Rect* other = in_the_way())
                plate.position.y = up ? other->position.y - float(STEP) : other->end().y + 1;
            else if (_is_free(plate))
                return;
            else if (up)
                break;
            else
                plate.position.y += float(STEP);
        }
    }
    plate.position.y = start - float(LAST_STEP * STEP);
}

void LootLabels::_draw_arrow(Canvas& canvas, Vec2 to, Color color, double k) {
    _drawn = true;
    Vec2 d = (size() * 0.5).direction_to(to), n{-d.y, d.x}, at = _covered.place_arrow(to, 18 * k, 8 * k);
    canvas.polygon(std::vector<Vec2>{at + d * (8 * k), at + n * (5 * k), at - n * (5 * k)}, color);
}

Node2D* LootLabels::pick(Vec2 screen) const {
    if (!visible_in_tree())
        return nullptr;
    for (const Plate& plate : _plates)
        if (plate.thing && !plate.thing->is_freeing() && plate.area.grow(3).has(screen))
            return plate.thing;
    return nullptr;
}
