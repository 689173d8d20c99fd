#pragma once
#include "engine/tree/signal.h"
#include "engine/tree/tween.h"
#include "engine/values/value.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

struct InputEvent;

// A thing in the tree. A parent owns its children, in order: the order of their steps and of
// their drawing.
//
// Made with new, given its fields and its place, then added: _enter sees them all. Four moments
// are kept apart: _ready (once in a life, after the children's), _enter and _exit (each time the
// node comes into the running tree or leaves it, with everything below it) and the destructor.
// A node taken out by remove_child keeps all its state and stands still until it is put back.
class Node : public Object {
public:
    enum Mode : uint8_t {
        INHERIT,        // as the parent; at the top: stops in pause
        ALWAYS,         // runs in pause too
        DISABLED,       // makes no step with all its children, and is still drawn; its timers and tweens go on
    };

    Node() = default;
    ~Node() override;

    // Family.
    Id name;                                                  // for find()
    Node* parent() const { return _parent; }
    const std::vector<Node*>& children() const { return _children; }
    std::vector<Node*> children_now() const { return _children; }     // a snapshot, for walks in which things change
    int child_count() const { return int(_children.size()); }
    Node* child(int index) const;                             // none past either end; -1 is the last
    Node* find(Id child_name) const;                          // a child, by name
    template <class T>
    T* find(Id child_name) const { return dynamic_cast<T*>(find(child_name)); }
    template <class T>
    T* add_child(T* node, int index = -1) { _add(node, index); return node; }
    template <class T>
    T* add_after(T* node, const Node* sibling) { _add_after(node, sibling); return node; }      // one that is here already moves
    Node* remove_child(Node* node);                           // gives it back with all its state: parked
    void move_to(Node* new_parent);                           // keeps the state; leaves and enters the tree
    void move_child(Node* node, int index);                   // -1: to the end
    int index() const;                                        // among the siblings
    bool above(const Node* node) const;                       // is this node that one, or an ancestor of it?

    // Ends.
    void queue_free();                                        // at the end of the frame: the usual way
    void free_now();                                          // at once: every Ref is empty; the memory stays till the end of the frame
    bool is_freeing() const { return _freeing; }              // about to be freed, or freed
    bool in_tree() const { return _in_tree; }

    // Steps.
    Mode mode() const { return _mode; }
    void set_mode(Mode mode);
    bool can_process() const;                                 // in the tree and stopped neither by a mode nor by the pause
    bool asleep() const;                                      // it or one above it is DISABLED
    int priority = 0;                                         // higher ones step later; set before entering the tree

    // Groups: "enemies", "loot". Their order is that in which the members entered the tree.
    void add_to_group(Id group);
    void leave_group(Id group);
    bool in_group(Id group) const;

    // Named marks that anybody may leave on a node.
    void set_mark(Id mark, const Value& value = true);
    const Value& mark(Id mark) const;
    bool has_mark(Id mark) const;
    void clear_mark(Id mark);

    // Later. All of it belongs to this node: it stands still while the node is out of the tree
    // and ends with it.
    void after(double seconds, std::function<void()> what);         // game time: stops in pause, follows the time scale
    void after_real(double seconds, std::function<void()> what);    // real time: goes on
    void defer(std::function<void()> what);                         // at the end of this frame, in order; dropped when the node is gone by then
    Tween& tween(Id slot = {});                                     // a new one in a named slot ends the old one
    void stop_tween(Id slot);

    std::string class_name() const;                                 // "PauseMenu"

protected:
    virtual void _ready() {}
    virtual void _enter() {}
    virtual void _exit() {}

    // What the renderer sees in it: set once, by the constructors of the canvas classes.
    enum Look : uint8_t { UNSEEN, ITEM, SPRITE, TILES, VIEW, LAYER };
    Look _look = UNSEEN;

private:
    // A class that has a step overrides these and never calls Node's own (they are private for
    // that): through them the tree finds out who has no step at all, and leaves it in peace.
    virtual void _tick(double delta) { _no_tick = true; }          // 60 a second: bodies and rules
    virtual void _frame(double delta) { _no_frame = true; }        // once a picture: what one sees
    virtual void _input(InputEvent& event) { _no_input = true; }   // every touch and key, before the controls see it; the last nodes first

    // It entered the tree, or its children came, went or changed their order. For the layout.
    virtual void _family_changed() {}

    friend class Tree;
    friend class Steps;
    friend class CanvasItem;
    friend class FrameBuilder;
    friend class Batcher;
    struct Later {
        double left;
        bool real;
        std::function<void()> what;
    };
    struct Slotted {
        Id slot;
        std::shared_ptr<Tween> tween;
    };
    struct Extras {                                  // what few nodes have
        Dict marks;
        std::vector<Id> groups;
        std::vector<Later> timers;
        std::vector<Slotted> tweens;
    };
    Extras& _more();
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

    // Its place among those who step: see Steps.
    bool _listed = false, _always = false;
    int _steps_below = 0;                            // how many are listed, with itself
    Node *_last_step = nullptr, *_next_step = nullptr;
};
