#pragma once
#include "engine/canvas/view.h"
#include "engine/controls/control.h"

class Minimap;

// The background of the big map: the level itself, with its ground, trees and houses, rendered at a small
// scale in daylight. Clouds cover the unexplored parts.
class MapLand : public Control {
public:
    MapLand();
    void render(Node* land, const Minimap& known);  // draws the level `land` into a texture
    void set_explored(const Minimap& known);        // updates which part is explored
    void free_texture();                            // frees the rendered texture, which is large

protected:
    void _draw(Canvas& canvas) override;

private:
    Ref<View> _view;
};
