#pragma once
#include "engine/tree/signal.h"
#include "engine/tree/tween.h"
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

struct InputEvent;

// An element of the scene tree. A parent owns its children. They are usually updated and drawn in their order.
//
// Create a node with `new`, set its fields and position, and only then add it to a parent, because `_enter` may need
// them. `_enter` and `_exit` are called each time the node enters or leaves the running tree, alone or as part of a
// branch. `_ready` is called once, when the node first enters the tree, after the `_ready` of its children. A node that
// was taken out with remove_child() keeps its state and isn't updated until it is added again.
class Node : public Object {
public:
    enum Mode : uint8_t {
        INHERIT,   // behaves like its parent; the root stops while the tree is paused
        ALWAYS,    // is also updated while the tree is paused, unless a node above it is DISABLED
        DISABLED,  // isn't updated, nor are the nodes below it; this doesn't stop their timers and tweens
    };

    Node() = default;
    ~Node() override;

    // Parent and children.
    Id name;  // for find()
    Node* parent() const { return _parent; }
    const std::vector<Node*>& children() const { return _children; }
    std::vector<Node*> children_copy() const { return _children; }  // for loops that may add or remove children
    int child_count() const { return int(_children.size()); }
    Node* child(int index) const;     // null if out of range; -1 is the last child
    Node* find(Id child_name) const;  // the first child with this name for which is_freeing() is false, or null
    template <class T>
    T* find(Id child_name) const {
        return dynamic_cast<T*>(find(child_name));
    }
    template <class T>
    T* add_child(T* node, int index = -1) {
        _add(node, index);
        return node;
    }
    // Adds `node` directly after `sibling`. If `node` is already a child of this node, it is moved.
    template <class T>
    T* add_after(T* node, const Node* sibling) {
        _add_after(node, sibling);
        return node;
    }
    Node* remove_child(Node* node);          // returns the node, which now belongs to the caller
    void move_to(Node* new_parent);          // takes this node from its parent and adds it to the new one
    void move_child(Node* node, int index);  // -1: to the end
    int index() const;                       // position among the siblings; -1 without a parent
    bool contains(const Node* node) const;   // true if `node` is this node or any node below it

    // Deletion.
    void queue_free();  // deletes the node at the end of the frame; the usual way
    // Takes the node out of the tree at once, and every `Ref` to it becomes null. Its memory is released at the end of
    // the frame.
    void free_now();
    bool is_freeing() const { return _freeing; }  // after queue_free(), or free_now() of it or a node above it
    bool in_tree() const { return _in_tree; }

    // Updates.
    Mode mode() const { return _mode; }
    void set_mode(Mode mode);
    bool can_process() const;  // in the tree, is_freeing() is false, and no mode or pause stops it
    bool is_disabled() const;  // this node or one above it has the mode DISABLED
    int priority = 0;          // nodes with a higher priority are updated later; set it before adding the node

    // Groups of nodes, such as "enemies" or "loot". A group lists only nodes that are in the tree, in the order in
    // which they joined the group or entered the tree.
    void add_to_group(Id group);
    void leave_group(Id group);
    bool in_group(Id group) const;

    // Marks are named values that any code may attach to a node.
    void set_mark(Id mark, const Value& value = true);
    const Value& mark(Id mark) const;
    bool has_mark(Id mark) const;
    void clear_mark(Id mark);

    // Delayed calls and animations. They belong to this node and end with it. Timers and tweens wait while the node is
    // out of the tree.
    void after(double seconds, std::function<void()> what);       // in game time; waits while the pause stops this node
    void after_real(double seconds, std::function<void()> what);  // in real time, also while the tree is paused
    // Calls `what` at the end of this frame, unless the node is deleted before. Calls run in the order of the requests.
    void defer(std::function<void()> what);
    Tween& tween(Id slot = {});  // a new tween; if `slot` isn't empty, stops the tween with the same slot
    void stop_tween(Id slot);

    std::string class_name() const;  // such as "PauseMenu"

protected:
    virtual void _ready() {}
    virtual void _enter() {}
    virtual void _exit() {}

    // How the renderer treats the node. The constructors of the canvas classes set it.
    enum DrawKind : uint8_t { NOT_DRAWN, ITEM, SPRITE, TILES, VIEW, LAYER };
    DrawKind _draw_kind = NOT_DRAWN;

private:
    // The update functions. Override those that your class needs, but never call the versions of `Node`. They tell the
    // tree that the class has no such function, so that it stops calling it. That is why they are private.
    virtual void _tick(double delta) { _no_tick = true; }    // usually 60 times a second: physics and game rules
    virtual void _frame(double delta) { _no_frame = true; }  // after each tick, and once in a frame without ticks
    // Called for touches, keys and mouse events, beginning with the last node in the tree. A node that calls
    // event.take() is the last one to get the event. Control::_pointer() and Control::_key() are called after
    // all `_input`, except that the control with the text focus gets keys first.
    virtual void _input(InputEvent& event) { _no_input = true; }

    // Called when the node enters the tree, and when children are added, removed or reordered. Controls then request a
    // new layout.
    virtual void _family_changed() {}

    friend class Tree;
    friend class UpdateList;
    friend class CanvasItem;
    friend class DrawList;
    friend class Batcher;
    struct Timer {    // a call requested by after() or after_real()
        double left;  // s until the call
        bool real;    // counts real time, not game time
        std::function<void()> what;
    };
    struct NamedTween {  // a tween and its slot name, which may be empty
        Id slot;
        std::shared_ptr<Tween> tween;
    };
    struct Extras {  // data that only few nodes have
        Dict marks;
        std::vector<Id> groups;
        std::vector<Timer> timers;
        std::vector<NamedTween> tweens;
    };
    Extras& _ensure_extras();
    void _add(Node* node, int index);
    void _add_after(Node* node, const Node* sibling);
    void _detach();
    void _enter_all();
    void _ready_all();
    void _exit_all();
    void _free_all();

    Node* _parent = nullptr;
    std::vector<Node*> _children;
    std::unique_ptr<Extras> _extras;
    Mode _mode = INHERIT;
    bool _in_tree = false, _was_ready = false, _freeing = false;
    bool _no_tick = false, _no_frame = false, _no_input = false, _timed = false;

    // For `UpdateList`, which links the nodes that have update functions.
    bool _listed = false, _always = false;
    int _listed_below = 0;  // number of listed nodes in this branch, including this one
    Node *_previous_listed = nullptr, *_next_listed = nullptr;
};
