#pragma once
#include "game/core/slow_clock.h"
#include "game/ui/hud/plates.h"
#include "game/world/map/map_place.h"
#include "game/world/things/town_npc.h"

#include <unordered_map>
#include <utility>
#include <vector>

// Names, marks and speech bubbles over the townsfolk, and names over fixed places.
class NpcLabels : public Plates {
public:
    static constexpr double NAME_SIZE = 11, ROLE_SIZE = 9, MARK_SIZE = 18, BUBBLE_SIZE = 10;
    static constexpr double GAP = 28;              // px, from the feet up to the plate
    static constexpr Vec2 BODY{9, 26};             // px from his feet to the side and up, which no name covers
    static constexpr double REACH = 70;            // px a name steps aside; further off it would seem another's
    static constexpr double FAR_REACH = 180;       // px, of whom one looks for and sees
    static constexpr Color NAME_COLOR{1.0, 0.86, 0.55}, ROLE_COLOR{0.78, 0.76, 0.7};
    static constexpr Color MARK_COLOR{1.0, 0.82, 0.2}, NEWS_COLOR{0.86, 0.86, 0.92};

    std::vector<PlaceLabel> places;
    std::vector<Id> sought;                        // the tracker names them
    const std::vector<Rect>* faces = nullptr;      // px: what would hide a name

    struct Tag {
        std::string text;
        Color color;
    };
    static Tag abyss_tag(Id npc);                  // in the abyss: what his boss still gives; empty for others
    TownNpc* pick(Vec2 screen) const;              // whose body or name is there; the foremost
    Id pick_place(Vec2 screen) const;              // the place whose name is there; none

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    struct Plate {
        Vec2 bottom;                               // px: in the middle
        std::string name;
        Tag role;
        double above = 0, reach = REACH;           // px: what stands over it, and how far it may step aside
    };
    Rect _plate(Canvas& canvas, const Plate& plate);       // no size: it has no place in sight
    Rect _mark_alone(Vec2 feet);
    Vec2 _step_aside(Rect whole, Vec2 owner, double reach) const;
    void _bubble(Canvas& canvas, const TownNpc* npc, Vec2 bottom);
    std::vector<std::pair<Ref<TownNpc>, Rect>> _plates;            // whose name stands where, in this picture
    std::vector<std::pair<Id, Rect>> _place_plates;
    std::unordered_map<Id, std::string> _marks;
    SlowClock _clock;
    std::vector<Vec2> _people;                     // where they stand in this picture
    std::vector<Rect> _taken, _bubbles;            // in this picture, by controls, bodies and names; with the bubbles the hero
    bool _drawn = false;
};
