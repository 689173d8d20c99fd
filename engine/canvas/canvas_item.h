#pragma once
#include "engine/canvas/canvas.h"
#include "engine/tree/node.h"

class View;

// A node that is drawn. Children are drawn after their parent, in the order of `children()`, unless `z`,
// `y_sort` or `behind_parent` change this.
class CanvasItem : public Node {
public:
    CanvasItem();
    ~CanvasItem() override;

    bool visible() const { return _visible; }  // false if the item itself is hidden
    bool visible_in_tree() const;              // false if it isn't in the tree, or if it or a node above it is hidden
    void set_visible(bool visible);
    void show() { set_visible(true); }
    void hide() { set_visible(false); }

    Color modulate;       // tints this item and its children
    Color self_modulate;  // tints this item alone
    int z = 0;            // added to the parent's z; items with a higher sum cover the others in their view or layer
    bool y_sort = false;  // draws the children (and those of y-sorted children) in the order of their y
    bool behind_parent = false;
    bool top_level = false;     // its transform leads to the coordinates of the view or layer, not of the parent
    bool clip = false;          // for controls: children are drawn only inside the control's rectangle
    Material::Shared material;  // null: no shader of its own, and normal blending unless `_draw` sets another

    void set_input(Id input, double value);  // a per-item input of its material: see `Material`
    double input(Id input) const;

    void queue_redraw() { _needs_redraw = true; }  // `_draw` is called before the item is next drawn

    virtual Transform transform() const { return {}; }  // to the coordinates of the parent
    Transform global_transform() const;                 // to the coordinates of its view or layer
    View* view() const;                                 // the view that it is drawn in, or null
    // To base coordinates of the screen. For items in a view, see View::screen_transform().
    Transform screen_transform() const;

    // The item or one above it was shown or hidden. Hidden items and those below them aren't told about changes above.
    Signal<> visibility_changed;

protected:
    // Draws the item. The drawing is kept and reused in later frames: call queue_redraw() when it must change.
    virtual void _draw(Canvas& canvas) {}
    virtual void _visibility_changed() {}           // called just before `visibility_changed` is emitted
    virtual Rect _clip_area() const { return {}; }  // in its own coordinates; used if `clip` is true

private:
    friend class DrawList;
    friend class View;
    friend class Batcher;
    void _notify_visibility();
    bool _visible = true, _needs_redraw = true;
    std::unique_ptr<Canvas> _canvas;            // what `_draw` has drawn; null if it never drew anything
    std::vector<std::pair<Id, float>> _inputs;  // values of the per-item inputs
};
