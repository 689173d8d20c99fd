#include "game/ui/hud/npc_labels.h"

#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/quests.h"
#include "game/ui/ui_kit.h"

NpcLabels::Tag NpcLabels::abyss_tag(Id npc) {
    SaveManager& saves = SaveManager::get();
    if (!DemonAvatars::has(npc) || !saves.playing() || saves.tier() < Tiers::ABYSS)
        return {};
    Id boss = DemonAvatars::info(npc).id("boss"_id);
    if (!boss || AbyssConfig::power_of(boss).empty())
        return {};
    double share = saves.power_variety(boss);
    return {text::format("深渊之力 %d%%", {std::round(share * 100)}), share >= 0.999 ? UiKit::GOLD : share >= 0.3 ? UiKit::TEXT : UiKit::DIM};
}

TownNpc* NpcLabels::pick(Vec2 screen) const {
    if (!world_viewport)
        return nullptr;
    Vec2 at = world_viewport->to_world(screen);
    return TownNpc::foremost([&](const TownNpc& npc) {
        auto named = [&](auto& plate) { return plate.first.get() == &npc && plate.second.has(screen); };
        return npc.rect().has(at) || std::ranges::any_of(_plates, named);
    });
}

void NpcLabels::_frame(double) {
    if (_drawn || !places.empty() || !tree().group_now("npcs"_id).empty())
        queue_redraw();
}

void NpcLabels::_draw(Canvas& canvas) {
    _drawn = false;
    if (!world_viewport)
        return;
    _bubbles = {_hero_on_screen()};
    _names.clear();
    _plates.clear();
    Transform to_screen = world_viewport->screen_transform();
    std::vector<std::pair<TownNpc*, Vec2>> speaking;               // drawn last: no name hides what is said
    for (Node* node : tree().group_now("npcs"_id)) {
        auto* npc = dynamic_cast<TownNpc*>(node);
        if (!npc || npc->is_freeing() || npc->title.empty() || !npc->visible_in_tree())
            continue;
        Tag role = abyss_tag(npc->id);
        if (role.text.empty())
            role = {npc->role, ROLE_COLOR};
        Rect plate = _plate(canvas, to_screen * (npc->global_position() - Vec2(0, GAP)), npc->title, role);
        _plates.emplace_back(npc, plate);
        if (plate.size.y == 0)
            continue;
        _drawn = true;
        std::string mark = Quests::npc_mark(npc->id);
        double middle = plate.center().x, top = plate.position.y;
        if (!mark.empty()) {
            double bob = std::round(2 * std::sin(Clock::ms() / 180.0));
            canvas.text({middle - 20, top - 4 + bob}, 40, Align::CENTER, mark, MARK_SIZE, mark == Quests::NEWS_MARK ? NEWS_COLOR : MARK_COLOR, 1.5,
                        Color(BLACK, 0.85));
        }
        if (npc->bubble_left > 0)
            speaking.push_back({npc, {middle, top - (mark.empty() ? 6 : 20)}});
    }
    for (const PlaceLabel& place : places)
        _drawn |= _plate(canvas, to_screen * (place.pos - Vec2(0, place.gap > 0 ? place.gap : GAP)), place.title, {place.role, ROLE_COLOR}).size.y > 0;
    for (auto [npc, at] : speaking)
        _bubble(canvas, npc, at);
}

Rect NpcLabels::_plate(Canvas& canvas, Vec2 bottom, const std::string& name, const Tag& role) {
    double width = std::round(std::max(Font::width(name, NAME_SIZE), Font::width(role.text, ROLE_SIZE)) + 8);
    double height = role.text.empty() ? 14 : 25;
    Rect plate{std::round(bottom.x - width / 2), std::round(bottom.y - height), width, height};
    Vec2 aside = _on_screen(plate) ? _step_aside(plate) : Vec2();
    if (!_on_screen(plate) || aside.length() > REACH)
        return {};
    plate.position += aside;
    _names.push_back(plate);
    canvas.rect(plate, Color(BLACK, 0.6));
    canvas.text(plate.position + Vec2(0, 11), width, Align::CENTER, name, NAME_SIZE, NAME_COLOR);
    canvas.text(plate.position + Vec2(0, 22), width, Align::CENTER, role.text, ROLE_SIZE, role.color);
    return plate;
}

// The shortest way out from behind buttons and panels to where nothing else hides it, that nobody
// stands there without a name.
Vec2 NpcLabels::_step_aside(Rect plate) const {
    constexpr double MARK_H = 20;                                  // px over the plate, for his quest mark
    Rect whole(plate.position - Vec2(0, MARK_H), plate.size + Vec2(0, MARK_H)), screen{Vec2(), size()};
    auto touched = [](const std::vector<Rect>& areas, Rect by) { return std::ranges::any_of(areas, [by](Rect area) { return area.touches(by); }); };
    if (!faces || !touched(*faces, whole))
        return {};
    std::vector<Rect> taken = *faces;
    taken.insert(taken.end(), _names.begin(), _names.end());       // who steps aside doesn't step on another name
    auto outward = [](float px) { return px < 0 ? std::floor(px) : std::ceil(px); };
    Vec2 best;
    for (Rect face : taken)
        for (Vec2 way : {Vec2(face.position.x - whole.end().x, 0), Vec2(face.end().x - whole.position.x, 0),
                         Vec2(0, face.position.y - whole.end().y), Vec2(0, face.end().y - whole.position.y)}) {
            way = {outward(way.x), outward(way.y)};
            Rect there(whole.position + way, whole.size);
            if ((best == Vec2() || way.length() < best.length()) && screen.has(there.position) && screen.has(there.end()) && !touched(taken, there))
                best = way;
        }
    return best;
}

// It steps up over those that are there already, and over the hero; only one that stayed at its
// place has a tail.
void NpcLabels::_bubble(Canvas& canvas, const TownNpc* npc, Vec2 bottom) {
    constexpr double HEIGHT = 17, ABOVE = 22, SIDE = 2;
    double alpha = std::clamp(npc->bubble_left / 0.25, 0.0, 1.0), width = std::round(Font::width(npc->bubble, BUBBLE_SIZE) + 12);
    double x = std::max(SIDE, std::min(std::round(bottom.x - width / 2), size().x - width - SIDE));
    Rect box{x, std::round(bottom.y - ABOVE), width, HEIGHT};
    auto taken = [&] { return std::any_of(_bubbles.begin(), _bubbles.end(), [&](Rect other) { return other.grow(2).touches(box); }); };
    bool moved = false;
    for (int i = 0; i < 4 && taken(); i++) {
        box.position.y -= HEIGHT + 4;
        moved = true;
    }
    if (faces && std::ranges::any_of(*faces, [box](Rect face) { return face.touches(box); }))
        return;                                                    // half a sentence under a panel is none
    _bubbles.push_back(box);
    Color fill{0.05, 0.035, 0.035, 0.92 * alpha}, edge{0.69, 0.54, 0.25, alpha};
    Box::plain(fill, edge, 1, 2).draw(canvas, box);
    if (!moved) {
        double y = box.end().y - 1;
        Vec2 left{bottom.x - 4, y}, right{bottom.x + 4, y}, tip{bottom.x, y + 5};
        canvas.polygon(std::vector<Vec2>{left, right, tip}, fill);
        canvas.line(left, tip, edge);
        canvas.line(right, tip, edge);
    }
    canvas.text(box.position + Vec2(6, 13), npc->bubble, BUBBLE_SIZE, Color(UiKit::TEXT, alpha));
}
