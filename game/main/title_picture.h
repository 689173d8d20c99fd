#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/view.h"
#include "engine/controls/view_box.h"

#include <memory>

class MapGrid;

// The picture behind the title: the village in its valley at night, grandmother with her stick and
// her lamp on the ledge above it, and far in the east a gate that stands ajar. The village is the
// one of the game, painted once and seen from afar; over everything else goes the wind.
class TitlePicture : public ViewBox {
public:
    TitlePicture();
    ~TitlePicture() override;

protected:
    void _resized() override;

private:
    std::unique_ptr<MapGrid> _grid;                  // nobody lives in this one
    Node2D *_middle = nullptr, *_below = nullptr;    // follow the middle of the screen and of its lower edge
};
