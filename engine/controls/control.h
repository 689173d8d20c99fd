#pragma once
#include "engine/canvas/canvas_item.h"

struct InputEvent;

// A touch or mouse event, as `Control::_pointer` gets it.
struct PointerEvent {
    enum Kind : uint8_t { DOWN, MOVE, UP, CANCEL, WHEEL, HOVER };
    Kind kind;
    Vec2 position;  // in the control's own coordinates
    Vec2 screen;    // in base coordinates
    Vec2 relative;  // movement since the last event, in the control's own coordinates; for WHEEL, the wheel's turns
    bool taken = false;  // set by take(): the parent doesn't get the event, unless it is UP or CANCEL
    void take() { taken = true; }
};

// A number for each edge of a control: a share of the parent's size (0 to 1), or a distance in px.
struct Anchors {
    double left = 0, top = 0, right = 0, bottom = 0;
};

// A rectangular element of the user interface. Its position and size are set by its parent container, by anchor() or
// fit_in_parent(), or directly by set_position() and set_size().
//
// `Layout` updates positions and sizes where necessary, usually once a frame. A control's width is decided before its
// height, because the height of a wrapped text depends on its width.
class Control : public CanvasItem {
public:
    Control() = default;
    ~Control() override;

    // The position is in the parent's coordinates, the size in the control's own.
    Vec2 position() const { return _position; }
    void set_position(Vec2 position);
    Vec2 size() const { return _size; }
    void set_size(Vec2 size);  // the control becomes larger if its content needs more space
    Rect rect() const { return {_position, _size}; }
    Rect screen_rect() const;  // in base coordinates, with all scales applied
    Vec2 scale() const { return _scale; }
    void set_scale(Vec2 scale) { _scale = scale; }
    void set_scale(double scale) { _scale = {scale, scale}; }
    Vec2 pivot;  // the point, in its own coordinates, around which the control is scaled and rotated
    double rotation = 0;
    Transform transform() const override;

    // For controls outside of containers. Each edge is at a share of the parent's size, plus a distance in px.
    void anchor(Anchors shares, Anchors distances = {});
    void fill_parent(double margin = 0) { anchor({0, 0, 1, 1}, {margin, margin, -margin, -margin}); }
    // Fills the parent except for these margins. If the content needs more space, the control is scaled down.
    void fit_in_parent(Anchors margins);
    bool ignores_container = false;  // the parent container doesn't position this control

    // How containers treat this control.
    Vec2 min_size;  // px; if you change it later, call queue_layout()
    enum Fit : uint8_t { FILL, BEGIN, CENTER, END };
    // Position within the space that the container gives to this control. FILL takes all of it.
    Fit fit_h = FILL, fit_v = FILL;
    bool expand_h = false, expand_v = false;  // grows into the space that is left over
    // In a `Row` or `Column`, the lengths of expanding controls are proportional to this, as far as their content
    // allows.
    double stretch = 1;
    double needed_width();  // px for the content, but at least `min_size.x`
    double needed_height(double width);
    Vec2 needed_size();
    void queue_layout();             // call it when the needed size may have changed
    void set_visible(bool visible);  // hidden controls take no space
    void show() { set_visible(true); }
    void hide() { set_visible(false); }
    Signal<> resized;

    // Pointer events.
    // STOP keeps touches, PASS passes them on to the parent unless the control takes them, IGNORE gets no pointer
    // events. Wheel events also go on to the parent with STOP, until a control takes them.
    enum Filter : uint8_t { STOP, PASS, IGNORE };
    Filter filter = STOP;
    virtual bool has_point(Vec2 point) const { return Rect(Vec2(), _size).has(point); }
    // True if the control also gets touches that miss it slightly: see Layout::touch_target().
    virtual bool touchable() const { return false; }
    std::string hint;  // a description that isn't shown; tests find the control by it
    void grab_text_focus();
    void release_text_focus();
    bool has_text_focus() const;

protected:
    // Subclasses override the virtual functions as needed.
    virtual double _content_width() { return 0; }
    virtual double _content_height(double width) { return 0; }
    virtual void _arrange();  // positions the children; size() is known by then
    virtual void _resized() {}
    virtual void _pointer(PointerEvent& event) {}
    virtual void _key(InputEvent& event) {}    // called for keys and typed text while the control has the text focus
    std::vector<Control*> _placed_children();  // the child controls that take part in the layout
    double _widest_child();                    // the largest needed_width() of the children
    void _place_child(Control* child, Rect room);  // positions a child in this space, according to its fit_h and fit_v
    static double _child_height(Control* child, double width);  // px that the child needs in a space of this width
    Rect _clip_area() const override { return {Vec2(), _size}; }

private:
    friend class Layout;
    enum Placement : uint8_t { FREE, ANCHORED, FITTED };  // positioned by code, by anchor(), by fit_in_parent()
    Control* _parent_control() const;                     // the parent, if it is a control
    void _family_changed() override { queue_layout(); }
    void _place_in_parent(Vec2 parent_size);  // for controls outside of containers, according to `_placement`
    void _set_rect(Rect rect);
    void _update_layout();

    Vec2 _position, _size, _requested_size, _scale{1, 1};
    Anchors _shares, _distances;
    Placement _placement = FREE;
    // This control needs a new layout. queue_layout() also sets this for all controls above it.
    bool _stale = false;
    bool _size_changed = false;  // the children need new positions
    int _queue_index = -1;       // index in the queue of `Layout`; -1: not in it
    double _needed_width = -1, _needed_height = -1, _needed_height_for = -1;
};
