#pragma once
#include "engine/tree/signal.h"
#include "engine/tree/tween.h"
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

struct InputEvent;

// An element of the scene tree. A parent owns its children; their order is the order in which they are
// updated and drawn.
//
// Create a node with `new`, set its fields and position, and then add it to a parent, so that `_enter` finds them set.
// `_enter` and `_exit` are called each time the node enters or leaves the running tree, together with everything below
// it. `_ready` is called only once, when the node first enters the tree, after the `_ready` of its children. A node
// taken out with remove_child() keeps its state and isn't updated until it is added again.
class Node : public Object {
public:
    enum Mode : uint8_t {
        INHERIT,   // behaves like its parent; stops in pause if no node above it has another mode
        ALWAYS,    // is updated in pause, too
        DISABLED,  // isn't updated, nor are the nodes below it; all of them are still drawn, and their timers run
    };

    Node() = default;
    ~Node() override;

    // Parent and children.
    Id name;  // for find()
    Node* parent() const { return _parent; }
    const std::vector<Node*>& children() const { return _children; }
    std::vector<Node*> children_copy() const { return _children; }  // a copy, for loops in which children come or go
    int child_count() const { return int(_children.size()); }
    Node* child(int index) const;     // null if out of range; -1 is the last child
    Node* find(Id child_name) const;  // the child with this name, or null
    template <class T>
    T* find(Id child_name) const {
        return dynamic_cast<T*>(find(child_name));
    }
    template <class T>
    T* add_child(T* node, int index = -1) {
        _add(node, index);
        return node;
    }
    // `node` may already be a child: then it moves.
    template <class T>
    T* add_after(T* node, const Node* sibling) {
        _add_after(node, sibling);
        return node;
    }
    Node* remove_child(Node* node);          // returns the node with its state; the caller owns it now
    void move_to(Node* new_parent);          // keeps its state; calls `_exit` and `_enter`
    void move_child(Node* node, int index);  // -1: to the end
    int index() const;                       // position among the siblings
    bool contains(const Node* node) const;   // is `node` this node or somewhere below it?

    // Deletion.
    void queue_free();  // at the end of the frame; the usual way
    // Deletes the node at once: every `Ref` to it becomes null, and the memory is released at the end of the frame.
    void free_now();
    bool is_freeing() const { return _freeing; }  // about to be deleted, or deleted
    bool in_tree() const { return _in_tree; }

    // Updates.
    Mode mode() const { return _mode; }
    void set_mode(Mode mode);
    bool can_process() const;  // in the tree, and not stopped by a mode or the pause
    bool is_disabled() const;  // this node or one above it is DISABLED
    int priority = 0;          // higher ones are updated later; set before _enter

    // Groups of nodes, such as "enemies" or "loot". Members are listed in the order in which they joined.
    void add_to_group(Id group);
    void leave_group(Id group);
    bool in_group(Id group) const;

    // Marks are named values that any code may attach to a node.
    void set_mark(Id mark, const Value& value = true);
    const Value& mark(Id mark) const;
    bool has_mark(Id mark) const;
    void clear_mark(Id mark);

    // Delayed calls and animations. They belong to this node and end with it. Timers and tweens wait while
    // the node is out of the tree.
    void after(double seconds, std::function<void()> what);       // in game time; waits in pause, unless ALWAYS
    void after_real(double seconds, std::function<void()> what);  // in real time: runs on in pause
    // Calls `what` at the end of this frame, in the order of the requests. Dropped if the node is deleted by then.
    void defer(std::function<void()> what);
    Tween& tween(Id slot = {});  // a new tween; stops the one with the same slot
    void stop_tween(Id slot);

    std::string class_name() const;  // "PauseMenu"

protected:
    virtual void _ready() {}
    virtual void _enter() {}
    virtual void _exit() {}

    // How the renderer treats the node. Set by the constructors of the canvas classes.
    enum DrawKind : uint8_t { NOT_DRAWN, ITEM, SPRITE, TILES, VIEW, LAYER };
    DrawKind _draw_kind = NOT_DRAWN;

private:
    // The update functions. Override those that your class needs. Never call the versions of `Node`: they note that the
    // class doesn't override the function, and then the tree stops calling it. That is why they are private.
    virtual void _tick(double delta) { _no_tick = true; }    // 60 times a second: physics and game rules
    virtual void _frame(double delta) { _no_frame = true; }  // after each tick, and in frames without a tick
    // Called for touches and keys before the controls get them. Nodes that are later in the tree are called first.
    // The event goes no further once a node has set `event.taken`.
    virtual void _input(InputEvent& event) { _no_input = true; }

    // The node entered the tree, or its children were added, removed or reordered. Controls then update their layout.
    virtual void _family_changed() {}

    friend class Tree;
    friend class UpdateList;
    friend class CanvasItem;
    friend class DrawList;
    friend class Batcher;
    struct Timer {    // a call requested by after() or after_real()
        double left;  // s
        bool real;    // counts real time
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

    // Entry in the list of updated nodes: see `UpdateList`.
    bool _listed = false, _always = false;
    int _listed_below = 0;  // number of listed nodes in this branch, including this one
    Node *_previous_listed = nullptr, *_next_listed = nullptr;
};
