#pragma once
#include "engine/canvas/view.h"
#include "engine/controls/control.h"

class Minimap;

// The land on the big map: the very ground, woods and houses, from far above and by day, as far as the hero
// has seen them.
class MapLand : public Control {
public:
    MapLand();
    void look(Node* land, const Minimap& known);     // as it is now
    void know(const Minimap& known);                 // what he has seen by then
    void forget();                                   // its picture is large

protected:
    void _draw(Canvas& canvas) override;

private:
    Ref<View> _view;
};
