#pragma once
#include "engine/canvas/canvas_item.h"

struct InputEvent;

// A press, a movement or a turn of the wheel, as a control gets it.
struct PointerEvent {
    enum Kind : uint8_t { DOWN, MOVE, UP, CANCEL, WHEEL, HOVER };
    Kind kind;
    Vec2 position;       // in the control's own coordinates
    Vec2 screen;         // in base coordinates
    Vec2 relative;       // moved since the last event, in the control's own coordinates; wheel: its turns
    bool taken = false;  // the parent doesn't get the event (except UP and CANCEL), whatever the filter says
    void take() { taken = true; }
};

// A number for each edge of a rectangle: a share of the parent's size, or a distance in px.
struct Anchors {
    double left = 0, top = 0, right = 0, bottom = 0;
};

// A rectangular element of the user interface. Its position and size are set by its parent container, by its
// anchors, or by code.
//
// The layout is updated once a frame in four passes: minimum widths from the innermost controls outwards,
// widths inwards, minimum heights (for those widths) outwards, positions inwards.
class Control : public CanvasItem {
public:
    Control() = default;
    ~Control() override;

    // Position and size, relative to the parent.
    Vec2 position() const { return _position; }
    void set_position(Vec2 position);
    Vec2 size() const { return _size; }
    void set_size(Vec2 size);  // never smaller than the minimum size
    Rect rect() const { return {_position, _size}; }
    Rect screen_rect() const;  // in base coordinates, with all scales applied
    Vec2 scale() const { return _scale; }
    void set_scale(Vec2 scale) { _scale = scale; }
    void set_scale(double scale) { _scale = {scale, scale}; }
    Vec2 pivot;  // stays in place when the control is scaled or rotated
    double rotation = 0;
    Transform transform() const override;

    // For controls outside of containers: each edge is at its share of the parent's size, plus its distance.
    void anchor(Anchors shares, Anchors distances = {});
    void fill_parent(double margin = 0) { anchor({0, 0, 1, 1}, {margin, margin, -margin, -margin}); }
    // Fills the parent except for the margins. If the content needs more space, the control is scaled down.
    void fit_in_parent(Anchors margins);
    bool ignores_container = false;  // inside a container: uses its own anchors instead

    // How containers treat this control.
    Vec2 min_size;  // minimum size; set before the first layout, or call queue_layout()
    enum Fit : uint8_t { FILL, BEGIN, CENTER, END };
    Fit fit_h = FILL, fit_v = FILL;           // position within the space that the container gives it
    bool expand_h = false, expand_v = false;  // takes a share of the remaining space
    double stretch = 1;                       // weight of this control when several share that space
    double needed_width();                    // minimum width, including that of the content
    double needed_height(double width);
    Vec2 needed_size();
    void queue_layout();             // call it when a minimum size may have changed
    void set_visible(bool visible);  // hidden controls take no space
    void show() { set_visible(true); }
    void hide() { set_visible(false); }
    Signal<> resized;

    // Pointer events.
    enum Filter : uint8_t { STOP, PASS, IGNORE };  // keep the event; pass it on to the parent as well; never get one
    Filter filter = STOP;
    virtual bool has_point(Vec2 point) const { return Rect(Vec2(), _size).has(point); }
    virtual bool touchable() const { return false; }  // true: a touch that just misses it counts, see `Layout`
    std::string hint;                                 // description of the control; not shown, but tests use it
    void grab_text_focus();
    void release_text_focus();
    bool has_text_focus() const;

protected:
    // To be overridden by each kind of control.
    virtual double _content_width() { return 0; }
    virtual double _content_height(double width) { return 0; }
    virtual void _arrange();  // positions the children; the own size is known by then
    virtual void _resized() {}
    virtual void _pointer(PointerEvent& event) {}
    virtual void _key(InputEvent& event) {}        // called for each key while the control has the text focus
    std::vector<Control*> _placed_children();      // the children that a container places
    double _widest_child();                        // the largest minimum width of the children
    void _place_child(Control* child, Rect room);  // puts a child into this space, according to its fit_h and fit_v
    static double _child_height(Control* child, double width);  // the child's minimum height in a space of this width
    Rect _clip_area() const override { return {Vec2(), _size}; }

private:
    friend class Layout;
    enum Placement : uint8_t { FREE, ANCHORED, FITTED };  // positioned by code, by anchor(), by fit_in_parent()
    Control* _parent_control() const;                     // the parent, if it is a control
    void _family_changed() override { queue_layout(); }
    void _place_in_parent(Vec2 parent_size);  // sets position and size outside of containers, according to `_by`
    void _set_rect(Rect rect);
    void _update_layout();

    Vec2 _position, _size, _requested_size, _scale{1, 1};
    Anchors _shares, _distances;
    Placement _placement = FREE;
    // Needs a new layout, and so do all controls above it. The topmost of them is in the list of `Layout`.
    bool _stale = false;
    bool _size_changed = false;  // its size has changed, so its children need a new layout
    int _queue_index = -1;       // index in the list of `Layout`; -1: not in it
    double _needed_width = -1, _needed_height = -1, _needed_height_for = -1;
};
