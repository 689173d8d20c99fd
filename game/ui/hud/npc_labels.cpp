#include "game/ui/hud/npc_labels.h"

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
    Color color = share >= 0.3 ? UiKit::TEXT : UiKit::DIM;
    if (share >= 0.999)
        color = UiKit::GOLD;
    return {text::format("深渊之力 %d%%", {std::round(share * 100)}), color};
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

Id NpcLabels::pick_place(Vec2 screen) const {
    auto named = std::ranges::find_if(_place_plates, [screen](auto& plate) { return plate.second.has(screen); });
    return named == _place_plates.end() ? Id() : named->first;
}

void NpcLabels::_frame(double) {
    if (_drawn || !places.empty() || !tree().group_ref("npcs"_id).empty())
        queue_redraw();
}

void NpcLabels::_draw(Canvas& canvas) {
    _drawn = false;
    if (!world_viewport)
        return;
    _bubbles = {_hero_on_screen()};
    _occupied = _covered.all(CoveredAreas::NAMES);
    _plates.clear();
    _place_plates.clear();
    _feet.clear();
    Transform to_screen = world_viewport->screen_transform();
    std::vector<TownNpc*> people;
    for (Node* node : tree().group_ref("npcs"_id))
        if (auto* npc = dynamic_cast<TownNpc*>(node);
            npc && !npc->is_freeing() && !npc->title.empty() && npc->visible_in_tree()) {
            people.push_back(npc);
            _feet.push_back(to_screen * npc->global_position());
            _occupied.push_back({_feet.back() - BODY, {2 * BODY.x, BODY.y}});
        }
    auto covered = [this](Vec2 spot) { return !_covered.is_free(spot, CoveredAreas::NAMES); };
    auto is_quest_person = [this](const TownNpc* npc) {
        return std::ranges::find(quest_people, npc->id) != quest_people.end();
    };
    // People to whom the quest tracker leads get the best positions for their names.
    std::stable_partition(people.begin(), people.end(), is_quest_person);
    std::vector<std::pair<TownNpc*, Vec2>> speaking;  // their speech bubbles are drawn last, over all names
    bool anew = _clock.step() > 0;  // the quest marks are looked up only when the slow clock ticks, not in every frame
    for (TownNpc* npc : people) {
        Tag role = abyss_tag(npc->id);
        if (role.text.empty())
            role = {npc->role, ROLE_COLOR};
        std::string& mark = _marks[npc->id];
        if (anew)
            mark = Quests::npc_mark(npc->id);
        Vec2 feet = to_screen * npc->global_position();
        bool hidden = covered(feet - Vec2(0, BODY.y / 2));
        Rect plate = _draw_plate(canvas, {feet - Vec2(0, GAP), npc->title, role, mark.empty() ? 0 : MARK_SIZE,
                                          is_quest_person(npc) && !hidden ? FAR_REACH : REACH});
        if (plate.size.y == 0 && !mark.empty() && !hidden)
            plate = _place_mark(feet);
        if (plate.size.x == 0)
            continue;
        Vec2 over{0, mark.empty() ? 0 : float(MARK_SIZE)};  // the mark can be tapped, too
        _plates.emplace_back(npc, Rect(plate.position - over, plate.size + over));
        _drawn = true;
        double middle = plate.center().x, top = plate.position.y;
        if (!mark.empty()) {
            double bob = std::round(2 * std::sin(SlowClock::now() / 0.18));
            canvas.text({middle - 20, top - 4 + bob}, 40, Align::CENTER, mark, MARK_SIZE,
                        mark == Quests::NEWS_MARK ? NEWS_COLOR : MARK_COLOR, 1.5, Color(BLACK, 0.85));
        }
        if (npc->bubble_left > 0)
            speaking.push_back({npc, {middle, top - (mark.empty() ? 6 : 20)}});
    }
    for (const PlaceLabel& place : places)
        if (Vec2 bottom = to_screen * (place.pos - Vec2(0, place.gap > 0 ? place.gap : GAP)); !covered(bottom)) {
            _place_plates.emplace_back(place.key, _draw_plate(canvas, {bottom, place.title, {place.role, ROLE_COLOR}}));
            _drawn |= _place_plates.back().second.size.y > 0;
        }
    for (auto [npc, at] : speaking)
        _draw_bubble(canvas, npc, at);
}

Rect NpcLabels::_draw_plate(Canvas& canvas, const Plate& plate) {
    double width =
        std::round(std::max(Font::width(plate.name, NAME_SIZE), Font::width(plate.role.text, ROLE_SIZE)) + 8);
    double height = plate.role.text.empty() ? 14 : 25;
    Rect area{std::round(plate.bottom.x - width / 2), std::round(plate.bottom.y - height), width, height};
    if (!_on_screen(area))
        return {};
    Vec2 aside = _free_offset({area.position - Vec2(0, plate.above), area.size + Vec2(0, plate.above)},
                              plate.bottom + Vec2(0, GAP), plate.reach);
    if (!aside.finite())
        return {};
    area.position += aside;
    _occupied.push_back(area);
    canvas.rect(area, Color(BLACK, 0.6));
    canvas.text(area.position + Vec2(0, 11), width, Align::CENTER, plate.name, NAME_SIZE, NAME_COLOR);
    canvas.text(area.position + Vec2(0, 22), width, Align::CENTER, plate.role.text, ROLE_SIZE, plate.role.color);
    return area;
}

// If there is no room for a person's name, places only the quest mark. Returns the lower edge of the mark, as an area
// without height. The area has no width either if there is no room for the mark.
Rect NpcLabels::_place_mark(Vec2 feet) {
    Rect mark{feet - Vec2(MARK_SIZE / 4, GAP + MARK_SIZE), {MARK_SIZE / 2, MARK_SIZE}};
    Vec2 aside = _free_offset(mark, feet, REACH / 2);
    if (!aside.finite())
        return {};
    mark.position += aside;
    _occupied.push_back(mark);
    return {{mark.position.x, mark.end().y}, {mark.size.x, 0}};
}

// Returns the shortest offset, up to `reach` px, that moves the area `whole` to a free position on the screen where it
// doesn't seem to belong to somebody else. Returns NOWHERE if there is none. `owner`: the person's feet.
Vec2 NpcLabels::_free_offset(Rect whole, Vec2 owner, double reach) const {
    const Rect screen{Vec2(), size()};
    if (!screen.has(whole.center()) && !screen.has(owner))
        return NOWHERE;  // the person isn't on the screen
    std::vector<Rect> near;
    std::ranges::copy_if(_occupied, std::back_inserter(near),
                         [around = whole.grow(reach)](Rect area) { return area.overlaps(around); });
    auto is_free = [&near](Rect there) {
        return std::ranges::none_of(near, [there](Rect area) { return area.overlaps(there); });
    };
    if (is_free(whole) && screen.intersection(whole) == whole)
        return {};
    near.push_back(screen);
    // Candidate offsets: next to each area in the way, or at the edge of the screen.
    std::vector<double> across{0}, along{0};
    for (Rect area : near) {
        bool edge = area == screen;
        across.insert(across.end(), {std::floor(area.position.x - (edge ? whole.position.x : whole.end().x)),
                                     std::ceil(area.end().x - (edge ? whole.end().x : whole.position.x))});
        along.insert(along.end(), {std::floor(area.position.y - (edge ? whole.position.y : whole.end().y)),
                                   std::ceil(area.end().y - (edge ? whole.end().y : whole.position.y))});
    }
    near.pop_back();
    auto seems_anothers = [&](Rect there) {
        double far = there.distance_to(owner);
        return std::ranges::any_of(_feet, [&](Vec2 feet) { return there.distance_to(feet) < far - 1; });
    };
    Vec2 best = NOWHERE;
    for (double x : across)
        for (double y : along)
            if (Rect there(whole.position + Vec2(x, y), whole.size); Vec2(x, y).length() <= reach &&
                                                                     screen.intersection(there) == there &&
                                                                     is_free(there) && !seems_anothers(there)) {
                best = {x, y};
                reach = best.length();
            }
    return best;
}

// Draws a speech bubble. If the hero or another bubble is in the way, the bubble is moved up and drawn without its
// tail.
void NpcLabels::_draw_bubble(Canvas& canvas, const TownNpc* npc, Vec2 bottom) {
    constexpr double HEIGHT = 17, ABOVE = 22, SIDE = 2;
    double alpha = std::clamp(npc->bubble_left / 0.25, 0.0, 1.0),
           width = std::round(Font::width(npc->bubble, BUBBLE_SIZE) + 12);
    double x = std::max(SIDE, std::min(std::round(bottom.x - width / 2), size().x - width - SIDE));
    Rect box{x, std::round(bottom.y - ABOVE), width, HEIGHT};
    auto taken = [&] {
        return std::any_of(_bubbles.begin(), _bubbles.end(), [&](Rect other) { return other.grow(2).overlaps(box); });
    };
    bool moved = false;
    for (int i = 0; i < 4 && taken(); i++) {
        box.position.y -= HEIGHT + 4;
        moved = true;
    }
    if (!_covered.is_free(box, CoveredAreas::NAMES))
        return;  // the HUD would cover part of the text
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
