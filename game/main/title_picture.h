#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"

#include <memory>

class MapGrid;

// The animated picture on the title screen: the village in its valley at night, the grandmother with her
// stick and her lamp on a ledge above it, and a gate that stands ajar far in the east. The village is
// rendered once from the map that is used in the game, and scaled down. Smoke, ash, grass and her clothes move
// in the wind.
class TitlePicture : public ViewBox {
public:
    TitlePicture();
    ~TitlePicture() override;

protected:
    void _resized() override;

private:
    std::unique_ptr<MapGrid> _grid;  // the village's map grid, without people
    // Parents of parts that stay at the centre of the screen, and at the centre of its lower edge.
    Node2D *_middle = nullptr, *_below = nullptr;
};
