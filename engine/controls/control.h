#pragma once
#include "engine/canvas/canvas_item.h"

struct InputEvent;

// A press, a move, a turn of the wheel over a control, in the control's own space.
struct PointerEvent {
    enum Kind : uint8_t { DOWN, MOVE, UP, CANCEL, WHEEL, HOVER };
    Kind kind;
    Vec2 position;              // in the control's own space, mapped back through every scale above it
    Vec2 screen;                // in base coordinates
    Vec2 relative;              // moved since the last event, in the control's own space; of the wheel: its turns
    bool taken = false;         // stops here, whatever the filter says
    void take() { taken = true; }
};

// Four lines of a rectangle: as shares of another one's size, or as distances.
struct Anchors {
    double left = 0, top = 0, right = 0, bottom = 0;
};

// A rectangle of the interface. Its place and size come from its parent container, from its
// anchors, or from whoever sets them.
//
// The layout settles once a frame in four sweeps: least widths up, widths down, least heights (for
// that width) up, places down.
class Control : public CanvasItem {
public:
    Control() = default;
    ~Control() override;

    // Place and size, within the parent.
    Vec2 position() const { return _position; }
    void set_position(Vec2 position);
    Vec2 size() const { return _size; }
    void set_size(Vec2 size);                       // never below the least size
    Rect rect() const { return {_position, _size}; }
    Rect screen_rect() const;                       // in base coordinates, after every scale
    Vec2 scale() const { return _scale; }
    void set_scale(Vec2 scale) { _scale = scale; }
    void set_scale(double scale) { _scale = {scale, scale}; }
    Vec2 pivot;                                     // the point that stays when scaled
    double rotation = 0;
    Transform transform() const override;

    // For controls that stand in no container: shares of the parent's size, and distances from there.
    void anchor(Anchors shares, Anchors distances = {});
    void fill_parent(double margin = 0) { anchor({0, 0, 1, 1}, {margin, margin, -margin, -margin}); }
    // Fills the parent but for these margins, and is scaled down when its content needs more room.
    void fit_in_parent(Anchors margins);
    bool loose = false;                             // in a container: stands by its own anchors all the same

    // What containers go by.
    Vec2 least;                                     // never smaller than this (set before or call queue_layout)
    enum Fit : uint8_t { FILL, BEGIN, CENTER, END };
    Fit fit_h = FILL, fit_v = FILL;                 // within the room it is given
    bool expand_h = false, expand_v = false;        // takes a share of the room that is left
    double stretch = 1;                             // its share
    double least_width();                           // with that of its content
    double least_height(double width);
    Vec2 least_size();
    void queue_layout();                            // a least size may have changed
    void set_visible(bool visible);                 // hidden controls take no room
    void show() { set_visible(true); }
    void hide() { set_visible(false); }
    Signal<> resized;

    // The pointer.
    enum Filter : uint8_t { STOP, PASS, IGNORE };   // take it; have it and give it to the parent too; not there
    Filter filter = STOP;
    virtual bool has_point(Vec2 point) const { return Rect(Vec2(), _size).has(point); }
    virtual bool touchable() const { return false; }        // it does something; fingers that land beside it mean it
    std::string hint;                               // kept for those who show it
    void grab_text_focus();
    void drop_text_focus();
    bool has_text_focus() const;

protected:
    // What a kind of control says of itself.
    virtual double _least_width() { return 0; }
    virtual double _least_height(double width) { return 0; }
    virtual void _arrange();                        // place the children: the own size is settled
    virtual void _resized() {}
    virtual void _pointer(PointerEvent& event) {}
    virtual void _key(InputEvent& event) {}         // with the text focus
    std::vector<Control*> _members();               // the children that a container places
    double _widest();                               // of their least widths
    void _place(Control* child, Rect room);         // by containers: where its fit puts it within that room
    static double _height_in(Control* child, double width);     // the height it needs in a room of that width
    Rect _clip_area() const override { return {Vec2(), _size}; }

private:
    friend class Layout;
    enum Stand : uint8_t { FREE, ANCHORED, FITTED };
    Control* _above() const;                        // the one that it stands in, if any
    void _family_changed() override { queue_layout(); }
    void _stand(Vec2 parent_size);                  // by its own anchors
    void _take(Rect rect);
    void _settle();

    Vec2 _position, _size, _wanted, _scale{1, 1};
    Anchors _shares, _distances;
    Stand _by = FREE;
    bool _stale = false;                            // so are all above it, and the topmost is on the list
    bool _moved = false;                            // its size changed: the children have to follow
    int _listed = -1;                               // place on the list of the layout
    double _known_width = -1, _known_height = -1, _known_for = -1;
};
