#pragma once
#include "engine/tree/node.h"
#include "engine/tree/update_list.h"

#include <unordered_map>

// Events that concern the whole app. BACK is the phone's back button or the escape key.
enum class Notice { APP_PAUSED, APP_RESUMED, FOCUS_LOST, FOCUS_GAINED, CLOSE_ASKED, BACK, SIZE_CHANGED };

// The running scene tree, with its pause and time scale. engine/README.md describes the order of a frame.
class Tree {
public:
    static constexpr double TICK = 1.0 / 60;

    static Tree& get();
    void reset();  // deletes all nodes, for a restart or a new test

    Node* root() const { return _root; }

    bool paused = false;  // stops the updates of all nodes except those with the mode ALWAYS and the nodes below them

    // Makes the game time pass faster or more slowly. If several owners request a scale, the smallest one applies.
    void set_time_scale(Id owner, double scale);  // 1 withdraws the request of this owner
    double time_scale() const { return _scale; }

    // Calls tick() for each tick that is due, but at most 4 times, and frame() after each. If none is due, only calls
    // frame(). Tests may call tick() and frame() directly.
    void advance(double real_seconds);
    void tick();                                     // calls `_tick` of the nodes that can_process()
    void frame(double real_seconds);                 // calls `_frame` of such nodes, runs timers and deferred calls
    int64_t ticks() const { return _ticks; }         // calls of tick() so far, also those in pause
    int64_t frames() const { return _frames; }       // calls of frame() since reset(), also those in pause
    double game_time() const { return _game_time; }  // s; stops while `paused` is set, and follows the time scale

    std::vector<Node*> group(Id name) const;  // the members of a group, as a copy
    // The list of members itself. Use it only if nothing can join or leave the group during your loop.
    const std::vector<Node*>& group_ref(Id name) const;
    template <class T>
    std::vector<T*> group(Id name) const {  // those of class T for which is_freeing() is false
        std::vector<T*> result;
        for (Node* node : group_ref(name))
            if (!node->is_freeing())
                result.push_back(static_cast<T*>(node));
        return result;
    }
    Node* first_in_group(Id name) const;

    void defer(std::function<void()> what);  // calls `what` at the end of the frame, in order of the requests
    void input(InputEvent& event);           // calls `_input` of the nodes, last one first, until one takes the event

    Signal<Notice> notice;  // emitted by App::notice()
    int node_count() const { return _count; }

private:
    friend class Node;
    Tree();
    void _node_entered(Node* node);
    void _node_left(Node* node);
    void _node_changed(Node* node);  // call it when its mode or its position among its siblings has changed
    void _collect_listeners(Node* node, bool always);
    bool _is_updated(const UpdateList::Entry& step) const;
    void _run_timers(double game, double real);
    void _end_frame();

    Node* _root = nullptr;
    std::unordered_map<Id, std::vector<Node*>> _groups;
    UpdateList _steps;
    std::vector<UpdateList::Entry> _listeners;  // nodes that may have an `_input`, in tree order
    std::vector<Node*> _timed, _queued_frees, _freed;
    std::vector<std::function<void()>> _deferred;
    std::vector<std::pair<Id, double>> _scales;
    double _scale = 1, _unused_time = 0, _game_time = 0;
    int64_t _ticks = 0, _frames = 0;
    int _count = 0;
    bool _listeners_changed = true;
};

inline Tree& tree() { return Tree::get(); }
