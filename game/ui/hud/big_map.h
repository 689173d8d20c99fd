#pragma once
#include "engine/controls/control.h"
#include "game/core/status_line.h"
#include "game/ui/hud/map_names.h"
#include "game/world/map/map_place.h"

#include <functional>
#include <vector>

class Button;
class MapLand;
class Minimap;

// The map over the whole screen: the land as far as it is known, and people and places in a town.
// A tap on a place or on seen ground leads the hero there.
class BigMap : public Control {
public:
    static constexpr double PLACE_PICK = 14;       // px
    static constexpr Vec2 MARGIN{24, 40};

    BigMap();
    Minimap* minimap = nullptr;                    // whose ground it shows
    Ref<Node> land;                                // and all that stands on it
    std::string title;
    StatusLine warning;                            // of the land: it goes on beneath, and what kills there is out of sight
    std::function<std::vector<MapPlace>()> places_source;

    void know_more();                              // he walks on while he looks

    Signal<Vec2> destination_picked;               // px in the world
    Signal<Id> place_picked;
    Signal<> close_requested;

protected:
    void _draw(Canvas& canvas) override;
    void _pointer(PointerEvent& event) override;
    void _resized() override { _show_land(); }
    void _visibility_changed() override { _show_land(); }

private:
    struct Frame {                                 // how the level lies on the screen
        double scale;                              // px a cell
        Vec2 origin;
        Vec2 at(Vec2 world) const;
    };
    void _frame(double delta) override;
    Frame _fit() const;
    void _show_land();
    void _draw_places(Canvas& canvas, const Frame& fit, const std::vector<MapPlace>& places);
    std::vector<MapPlace> _places() const { return places_source ? places_source() : std::vector<MapPlace>(); }
    MapLand* _land;
    MapNames _names;                               // as last drawn
};
