#pragma once
#include "engine/canvas/canvas.h"
#include "engine/tree/node.h"

class View;

// A node that can be seen. Children are drawn after their parent, in order, unless z, y_sort or
// behind_parent say otherwise.
class CanvasItem : public Node {
public:
    CanvasItem();
    ~CanvasItem() override;

    bool visible() const { return _visible; }                 // by itself
    bool visible_in_tree() const;                             // with all above it
    void set_visible(bool visible);
    void show() { set_visible(true); }
    void hide() { set_visible(false); }

    Color modulate;                     // tints this item and its children
    Color self_modulate;                // tints this item alone
    int z = 0;                          // added to the parent's; higher ones are drawn later, within a view or layer
    bool y_sort = false;                // the children (and those of y-sorted children) are drawn by their y
    bool behind_parent = false;
    bool top_level = false;             // ignores the place of the parent
    bool clip = false;                  // children are seen only inside its rectangle (controls)
    Material::Shared material;          // none: drawn plainly

    void set_input(Id input, double value);        // a per-item input of its material
    double input(Id input) const;

    void queue_redraw() { _stale = true; }         // _draw runs once, at the end of the frame

    virtual Transform transform() const { return {}; }        // within the parent
    Transform global_transform() const;                       // within its view or layer
    View* view() const;                                       // the view it is drawn in, none when on a screen layer
    Transform screen_transform() const;                       // to base coordinates of the screen, through its view

    Signal<> visibility_changed;

protected:
    virtual void _draw(Canvas& canvas) {}
    virtual void _visibility_changed() {}
    virtual Rect _clip_area() const { return {}; }            // the rectangle that it fills, if it is one

private:
    friend class FrameBuilder;
    friend class View;
    friend class Batcher;
    void _tell_visibility();
    bool _visible = true, _stale = true;
    std::unique_ptr<Canvas> _canvas;                          // none as long as it draws nothing by itself
    std::vector<std::pair<Id, float>> _inputs;
};
