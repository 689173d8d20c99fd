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

// The full-screen map. It shows the explored part of the level, and in a town also people and buildings.
// Tapping a building, a person or explored ground on which the hero can walk closes the map and sends the hero there.
class BigMap : public Control {
public:
    static constexpr double PLACE_PICK = 14;  // px; a tap this near to a person or building on the map chooses it
    static constexpr Vec2 MARGIN{24, 40};

    BigMap();
    Minimap* minimap = nullptr;  // provides the map grid, the explored cells and many of the marks
    Ref<Node> land;              // the level that is drawn
    std::string title;
    StatusLine warning;  // a danger of the level, such as the rising tide; the map doesn't pause the game
    // Returns the people and buildings that the map shows.
    std::function<std::vector<MapPlace>()> places_source;

    void update_explored();  // shows ground that the hero explores while the map is open

    Signal<Vec2> destination_picked;  // px, world coordinates
    Signal<Id> place_picked;
    Signal<> close_requested;

protected:
    void _draw(Canvas& canvas) override;
    void _pointer(PointerEvent& event) override;
    void _resized() override { _show_land(); }
    void _visibility_changed() override { _show_land(); }

private:
    struct Frame {     // position and scale of the map on the screen
        double scale;  // px per map cell
        Vec2 origin;
        Vec2 at(Vec2 world) const;
    };
    void _frame(double delta) override;
    Frame _map_frame() const;
    void _show_land();
    void _draw_places(Canvas& canvas, const Frame& frame, const std::vector<MapPlace>& places);
    std::vector<MapPlace> _places() const { return places_source ? places_source() : std::vector<MapPlace>(); }
    MapLand* _land;
    MapNames _names;  // as drawn last
};
