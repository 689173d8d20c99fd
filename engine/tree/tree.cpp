#include "engine/tree/tree.h"

#include "engine/input/input_event.h"

Tree& Tree::get() {
    static Tree* one = new Tree;  // never destroyed, because destructors of static objects may still use it
    return *one;
}

Tree::Tree() { reset(); }

void Tree::reset() {
    _deferred.clear();
    if (_root) {
        _root->free_now();
        _end_frame();
    }
    notice.disconnect_all();
    _scales.clear();
    _scale = 1;
    _unused_time = 0;
    // `_ticks` isn't reset, because a result that was cached for a tick mustn't be valid again in the new tree.
    _frames = 0;
    paused = false;
    _root = new Node;
    _root->name = "root";
    _root->_in_tree = _root->_was_ready = true;
    _count = 1;
    _listeners_changed = true;
}

void Tree::set_time_scale(Id owner, double scale) {
    std::erase_if(_scales, [&](auto& wish) { return wish.first == owner; });
    if (scale != 1)
        _scales.push_back({owner, scale});
    _scale = 1;
    for (auto& wish : _scales)
        _scale = &wish == &_scales[0] ? wish.second : std::min(_scale, wish.second);
}

void Tree::_node_entered(Node* node) {
    _count++;
    _steps.add(node);
    _listeners_changed = _listeners_changed || !node->_no_input;
}

void Tree::_node_left(Node* node) {
    _count--;
    _steps.remove(node);
    _listeners_changed = _listeners_changed || !node->_no_input;
}

void Tree::_node_changed(Node* node) {
    _steps.refresh(node);
    _listeners_changed = true;
}

bool Tree::_is_updated(const UpdateList::Entry& step) const {
    const Node* node = step.node;
    return node->_in_tree && !node->_freeing && (step.always || !paused) &&
           !(_steps.may_contain_disabled() && node->is_disabled());
}

void Tree::tick() {
    _ticks++;
    double delta = TICK * _scale;
    _game_time += paused ? 0 : delta;
    for (const UpdateList::Entry& step : std::vector(_steps.all())) {  // a copy, because a `_tick` may change the list
        Node* node = step.node;
        if (node->_no_tick || !_is_updated(step))
            continue;
        node->_tick(delta);
        if (node->_no_tick)
            _steps.note_missing_updates(node);
    }
}

void Tree::frame(double real_seconds) {
    _frames++;
    double delta = real_seconds * _scale;
    for (const UpdateList::Entry& step : std::vector(_steps.all())) {
        Node* node = step.node;
        if (node->_no_frame || !_is_updated(step))
            continue;
        node->_frame(delta);
        if (node->_no_frame)
            _steps.note_missing_updates(node);
    }
    _run_timers(delta, real_seconds);
    _end_frame();
}

// Each tick is followed by its own `_frame`, even if fewer frames are drawn. Otherwise projectiles and waves, which
// move in `_frame`, could jump over their targets.
void Tree::advance(double real_seconds) {
    constexpr int MOST = 4;  // ticks per call; at most one tick of the time that is left is kept for the next call
    _unused_time += real_seconds;
    int due = std::min(int(_unused_time / TICK + 1e-6), MOST), steps = std::max(due, 1);
    double passed = std::min(real_seconds, MOST * TICK) / steps;
    for (int i = 0; i < steps; i++) {
        if (i < due)
            tick();
        frame(passed);
    }
    _unused_time = std::clamp(_unused_time - due * TICK, 0.0, TICK);
}

void Tree::_run_timers(double game, double real) {
    for (Node* node : std::vector<Node*>(_timed)) {
        bool stopped = paused && !node->can_process();
        auto there = [node] { return node->_in_tree && !node->_freeing; };
        if (!there())
            continue;
        auto& timers = node->_extras->timers;
        for (Node::Timer& timer : timers)
            if (timer.real || !stopped)
                timer.left -= timer.real ? real : game;
        // A timer may start further timers, which count from the next frame on. If a timer takes the node out of the
        // tree, the remaining timers wait.
        for (size_t i = 0, end = timers.size(); i < end && there();) {
            if (timers[i].left > 1e-9 || (stopped && !timers[i].real)) {
                i++;
                continue;
            }
            auto what = std::move(timers[i].what);
            timers.erase(timers.begin() + long(i));
            end--;
            what();
        }
        auto& tweens = node->_extras->tweens;
        for (size_t i = 0, end = tweens.size(); i < end && there(); i++) {
            std::shared_ptr<Tween> tween = tweens[i].tween;
            if (!tween->_done && (!stopped || tween->_in_pause))
                tween->_advance(game);
        }
        std::erase_if(tweens, [](auto& entry) { return entry.tween->_done; });
        if (node->_timed && timers.empty() && tweens.empty()) {
            node->_timed = false;
            std::erase(_timed, node);
        }
    }
}

void Tree::_end_frame() {
    // Deferred calls may defer further ones, which also run in this frame.
    for (size_t i = 0; i < _deferred.size(); i++) {
        auto what = std::move(_deferred[i]);
        what();
    }
    _deferred.clear();
    while (!_queued_frees.empty()) {
        Node* node = _queued_frees.back();
        _queued_frees.pop_back();
        node->free_now();
    }
    std::vector<Node*> graves;
    graves.swap(_freed);
    for (Node* node : graves)
        delete node;
}

std::vector<Node*> Tree::group(Id name) const { return group_ref(name); }

const std::vector<Node*>& Tree::group_ref(Id name) const {
    static const std::vector<Node*> NOBODY;
    auto found = _groups.find(name);
    return found == _groups.end() ? NOBODY : found->second;
}

Node* Tree::first_in_group(Id name) const {
    for (Node* node : group_ref(name))
        if (!node->is_freeing())
            return node;
    return nullptr;
}

void Tree::defer(std::function<void()> what) { _deferred.push_back(std::move(what)); }

void Tree::_collect_listeners(Node* node, bool always) {
    if (node->_mode == Node::DISABLED || node->_freeing)
        return;
    always = always || node->_mode == Node::ALWAYS;
    if (!node->_no_input)
        _listeners.push_back({node, always});
    for (Node* child : node->_children)
        _collect_listeners(child, always);
}

void Tree::input(InputEvent& event) {
    if (std::exchange(_listeners_changed, false)) {
        _listeners.clear();
        _collect_listeners(_root, false);
    }
    std::vector<UpdateList::Entry> listeners = _listeners;
    for (size_t i = listeners.size(); i-- > 0 && !event.taken;) {
        Node* node = listeners[i].node;
        if (node->_no_input || !_is_updated(listeners[i]))
            continue;
        node->_input(event);
        if (node->_no_input) {
            _steps.note_missing_updates(node);
            _listeners_changed = true;  // rebuild the list: `_node_left` won't do it for this node
        }
    }
}
