#pragma once
#include "game/core/slow_clock.h"
#include "game/ui/hud/world_labels.h"
#include "game/world/map/map_place.h"
#include "game/world/things/town_npc.h"

#include <unordered_map>
#include <utility>
#include <vector>

// Shows the names, quest marks and speech bubbles of townspeople, and the names of buildings and
// other fixed places.
class NpcLabels : public WorldLabels {
public:
    static constexpr double NAME_SIZE = 11, ROLE_SIZE = 9, MARK_SIZE = 18, BUBBLE_SIZE = 10;
    static constexpr double GAP = 28;  // distance from the feet to the name plate, px
    // px; half a person's width, and the height. Names don't cover this area above the feet.
    static constexpr Vec2 BODY{9, 26};
    // How far a name may move aside, px. Farther away it would seem to belong to somebody else.
    static constexpr double REACH = 70;
    static constexpr double FAR_REACH = 180;  // like `REACH`, for people who are named in the quest tracker
    static constexpr Color NAME_COLOR{1.0, 0.86, 0.55}, ROLE_COLOR{0.78, 0.76, 0.7};
    static constexpr Color MARK_COLOR{1.0, 0.82, 0.2}, NEWS_COLOR{0.86, 0.86, 0.92};

    using WorldLabels::WorldLabels;
    std::vector<PlaceLabel> places;
    std::vector<Id> quest_people;  // people to whom lines of the quest tracker lead

    struct Tag {
        std::string text;
        Color color;
    };
    // Returns the text below the name of a demon's avatar while the hero is in the abyss: how much abyss power the
    // demon still gives. Empty for everybody else.
    static Tag abyss_tag(Id npc);
    TownNpc* pick(Vec2 screen) const;  // the foremost person whose body or name is at this position; null: none
    Id pick_place(Vec2 screen) const;  // the place whose name is at this position; empty: none

protected:
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    struct Plate {
        Vec2 bottom;  // px; middle of the plate's lower edge
        std::string name;
        Tag role;
        double above = 0;      // height of the quest mark above the plate, px
        double reach = REACH;  // how far the plate may move aside, px
    };
    // Draws a name plate and returns its area. Draws nothing and returns an empty area if the plate would be off the
    // screen, or if there is no free position.
    Rect _draw_plate(Canvas& canvas, const Plate& plate);
    Rect _place_mark(Vec2 feet);
    Vec2 _free_offset(Rect whole, Vec2 owner, double reach) const;
    void _draw_bubble(Canvas& canvas, const TownNpc* npc, Vec2 bottom);
    std::vector<std::pair<Ref<TownNpc>, Rect>> _plates;  // area of each person's name, as drawn last
    std::vector<std::pair<Id, Rect>> _place_plates;
    std::unordered_map<Id, std::string> _marks;  // quest mark of each person
    SlowClock _clock;
    std::vector<Vec2> _feet;  // positions of the people's feet, px, screen coordinates
    // Areas that are already in use while a frame is drawn. Names keep clear of `_occupied`, speech bubbles of
    // `_bubbles`.
    std::vector<Rect> _occupied, _bubbles;
    bool _drawn = false;
};
