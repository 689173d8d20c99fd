#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"

#include <memory>

class MapGrid;

// The animated image on the title screen: the first town at night, the grandmother with her lamp on a ledge above it,
// and far away a gate that stands ajar. The town is drawn from its map in the game. Smoke, ash, grass and the
// grandmother's clothes move in the wind.
class TitlePicture : public ViewBox {
public:
    TitlePicture();
    ~TitlePicture() override;

protected:
    void _resized() override;

private:
    std::unique_ptr<MapGrid> _grid;  // map of the town
    Node2D* _middle = nullptr;       // its children are positioned relative to the centre of the screen
    Node2D* _below = nullptr;        // its children are positioned relative to the middle of the lower edge
};
