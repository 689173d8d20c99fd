#pragma once
#include "engine/canvas/canvas.h"
#include "engine/tree/node.h"

class View;

// A node that is drawn. Children are drawn after their parent, in their order, unless z, y_sort or
// behind_parent say otherwise.
class CanvasItem : public Node {
public:
    CanvasItem();
    ~CanvasItem() override;

    bool visible() const { return _visible; }  // its own flag; a node above it may still hide it
    bool visible_in_tree() const;              // neither it nor a node above it is hidden
    void set_visible(bool visible);
    void show() { set_visible(true); }
    void hide() { set_visible(false); }

    Color modulate;       // tints this item and its children
    Color self_modulate;  // tints this item alone
    int z = 0;            // added to the parent's z; higher ones are drawn later, within a view or layer
    bool y_sort = false;  // draws the children (and those of y-sorted children) in the order of their y
    bool behind_parent = false;
    bool top_level = false;     // its transform isn't relative to the parent, but to the view or layer
    bool clip = false;          // for controls: children are drawn only inside its rectangle
    Material::Shared material;  // null: drawn without a shader

    void set_input(Id input, double value);  // sets a per-item input of its material
    double input(Id input) const;

    void queue_redraw() { _stale = true; }  // `_draw` is called once, at the end of the frame

    virtual Transform transform() const { return {}; }  // to the coordinates of the parent
    Transform global_transform() const;                 // to the coordinates of its view or layer
    View* view() const;                                 // the view it is drawn in; null on a screen layer
    Transform screen_transform() const;                 // to base coordinates of the screen, through its view

    Signal<> visibility_changed;

protected:
    virtual void _draw(Canvas& canvas) {}
    virtual void _visibility_changed() {}
    virtual Rect _clip_area() const { return {}; }  // the rectangle for `clip`

private:
    friend class FrameBuilder;
    friend class View;
    friend class Batcher;
    void _tell_visibility();
    bool _visible = true, _stale = true;
    std::unique_ptr<Canvas> _canvas;  // null as long as `_draw` draws nothing
    std::vector<std::pair<Id, float>> _inputs;
};
