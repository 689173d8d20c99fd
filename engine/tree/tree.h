#pragma once
#include "engine/tree/node.h"
#include "engine/tree/steps.h"

#include <unordered_map>

// What the machine tells the app.
enum class Notice { APP_PAUSED, APP_RESUMED, FOCUS_LOST, FOCUS_GAINED, CLOSE_ASKED, BACK, SIZE_CHANGED };

// The running tree: the root, the pause, the time scale and the order of a frame (input; for each tick
// that is due the tick, frame step, timers, deferred calls, frees; layout and drawing follow).
class Tree {
public:
    static constexpr double TICK = 1.0 / 60;

    static Tree& get();
    void reset();                                    // frees everything, all counters from 0: a restart, or a new test

    Node* root() const { return _root; }

    bool paused = false;

    // One place decides on the time scale: each owner asks under his name, the slowest wins.
    void set_time_scale(Id owner, double scale);     // 1 takes the wish back
    double time_scale() const { return _scale; }

    // The app calls advance() with the real seconds since the last picture; tests step by hand.
    void advance(double real_seconds);               // the ticks that are due, frame() after each; at least one frame()
    void tick();                                     // one tick, without the end of a frame
    void frame(double real_seconds);                 // a frame step and all that ends a frame
    int64_t ticks() const { return _ticks; }         // both counters go on during a hit stop
    int64_t frames() const { return _frames; }
    double game_time() const { return _game_time; }  // s; stands still in pause, follows the time scale

    std::vector<Node*> group(Id name) const;                 // a snapshot
    const std::vector<Node*>& group_now(Id name) const;      // the list itself: nobody may enter or leave meanwhile
    template <class T>
    std::vector<T*> group(Id name) const {                   // a snapshot without those about to be freed
        std::vector<T*> result;
        for (Node* node : group_now(name))
            if (!node->is_freeing())
                result.push_back(static_cast<T*>(node));
        return result;
    }
    Node* first_in_group(Id name) const;

    void defer(std::function<void()> what);          // at the end of the frame, in order
    void input(InputEvent& event);                   // to every node's _input until one takes it

    Signal<Notice> notice;
    int node_count() const { return _count; }

private:
    friend class Node;
    Tree();
    void _came(Node* node);
    void _left(Node* node);
    void _moved(Node* node);                         // its mode or its place among the siblings changed
    void _list_listeners(Node* node, bool always);
    bool _runs(const Steps::Step& step) const;
    void _run_timers(double game, double real);
    void _flush();

    Node* _root = nullptr;
    std::unordered_map<Id, std::vector<Node*>> _groups;
    Steps _steps;
    std::vector<Steps::Step> _listeners;             // whoever may want touches and keys, in tree order
    std::vector<Node*> _timed, _dying, _graveyard;
    std::vector<std::function<void()>> _deferred;
    std::vector<std::pair<Id, double>> _scales;
    double _scale = 1, _left_over = 0, _game_time = 0;
    int64_t _ticks = 0, _frames = 0;
    int _count = 0;
    bool _new_listeners = true;
};

inline Tree& tree() { return Tree::get(); }
