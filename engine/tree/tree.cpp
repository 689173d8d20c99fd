#include "engine/tree/tree.h"

#include "engine/input/input_event.h"

Tree& Tree::get() {
    static Tree* one = new Tree;          // never destroyed: static objects may still ask for it at the end
    return *one;
}

Tree::Tree() {
    reset();
}

void Tree::reset() {
    if (_root) {
        _root->free_now();
        _flush();
    }
    notice.disconnect_all();
    _deferred.clear();
    _scales.clear();
    _scale = 1;
    _left_over = 0;
    _ticks = _frames = 0;
    paused = false;
    _root = new Node;
    _root->name = "root";
    _count = 0;
    if (_root) {
        _root->_in_tree = _root->_was_ready = true;
        _count = 1;
    }
    _stale = true;
}

void Tree::set_time_scale(Id owner, double scale) {
    std::erase_if(_scales, [&](auto& wish) { return wish.first == owner; });
    if (scale != 1)
        _scales.push_back({owner, scale});
    _scale = 1;
    for (auto& wish : _scales)
        _scale = &wish == &_scales[0] ? wish.second : std::min(_scale, wish.second);
}

void Tree::_list(Node* node, bool always) {
    if (node->_mode == Node::DISABLED || node->_freeing)
        return;
    if (node->_mode != Node::INHERIT)
        always = node->_mode == Node::ALWAYS;
    if (!node->_no_tick || !node->_no_frame)
        _steps.push_back({node, always});
    for (Node* child : node->_children)
        _list(child, always);
}

void Tree::_list_steps() {
    if (!_stale)
        return;
    _stale = false;
    _steps.clear();
    _list(_root, false);
    bool ordered = true;
    for (Step& step : _steps)
        ordered = ordered && step.node->priority == 0;
    if (!ordered)
        std::stable_sort(_steps.begin(), _steps.end(),
                         [](const Step& a, const Step& b) { return a.node->priority < b.node->priority; });
}

void Tree::tick() {
    _list_steps();
    _ticks++;
    _in_tick = true;
    double delta = TICK * _scale;
    // The list may be made anew meanwhile (never shorter than what is walked here: by index on a copy).
    static thread_local std::vector<Step> steps;
    std::vector<Step> mine = std::move(steps);
    mine.assign(_steps.begin(), _steps.end());
    for (const Step& step : mine) {
        Node* node = step.node;
        if (node->_no_tick || !node->_in_tree || node->_freeing || (paused && !step.always) || (_stale && node->asleep()))
            continue;
        node->_tick(delta);
    }
    steps = std::move(mine);
    _in_tick = false;
}

void Tree::frame(double real_seconds) {
    _list_steps();
    _frames++;
    double delta = real_seconds * _scale;
    std::vector<Step> mine(_steps);
    for (const Step& step : mine) {
        Node* node = step.node;
        if (node->_no_frame || !node->_in_tree || node->_freeing || (paused && !step.always) || (_stale && node->asleep()))
            continue;
        node->_frame(delta);
    }
    _run_timers(delta, real_seconds);
    _flush();
}

void Tree::advance(double real_seconds) {
    constexpr int MOST = 4;               // after a long stop the game goes on where it was
    _left_over += real_seconds;
    for (int i = 0; i < MOST && _left_over >= TICK - 1e-9; i++) {
        _left_over -= TICK;
        tick();
    }
    _left_over = std::min(std::max(_left_over, 0.0), TICK);
    frame(std::min(real_seconds, MOST * TICK));
}

void Tree::_run_timers(double game, double real) {
    for (Node* node : std::vector<Node*>(_timed)) {
        if (!node->_in_tree || node->_freeing || !node->_extras)
            continue;
        bool stopped = paused && !node->can_process();
        auto& timers = node->_extras->timers;
        std::vector<std::function<void()>> due;
        for (size_t i = 0; i < timers.size();) {
            Node::Later& timer = timers[i];
            if (timer.real)
                timer.left -= real;
            else if (!stopped)
                timer.left -= game;
            if (timer.left <= 1e-9 && (timer.real || !stopped)) {
                due.push_back(std::move(timer.what));
                timers.erase(timers.begin() + long(i));
            } else {
                i++;
            }
        }
        Ref<Node> alive = node;
        for (auto& what : due)
            if (alive && !node->_freeing)
                what();
        if (!alive)
            continue;
        auto tweens = node->_extras->tweens;      // a step may start further ones
        for (Node::Slotted& entry : tweens) {
            Tween& tween = *entry.tween;
            if (!alive || node->_freeing)
                break;
            if (!tween._done && (!stopped || tween._in_pause))
                tween._advance(tween._real ? real : game);
        }
        if (!alive)
            continue;
        std::erase_if(node->_extras->tweens, [](auto& entry) { return entry.tween->_done; });
        if (node->_timed && node->_extras->timers.empty() && node->_extras->tweens.empty()) {
            node->_timed = false;
            std::erase(_timed, node);
        }
    }
}

void Tree::_flush() {
    // Deferred calls may defer further ones; those still belong to this frame.
    for (size_t i = 0; i < _deferred.size(); i++) {
        auto what = std::move(_deferred[i]);
        what();
    }
    _deferred.clear();
    while (!_dying.empty()) {
        Node* node = _dying.back();
        _dying.pop_back();
        node->free_now();
    }
    std::vector<Node*> graves;
    graves.swap(_graveyard);
    for (Node* node : graves)
        delete node;
}

std::vector<Node*> Tree::group(Id name) const {
    return group_now(name);
}

const std::vector<Node*>& Tree::group_now(Id name) const {
    static const std::vector<Node*> NOBODY;
    auto found = _groups.find(name);
    return found == _groups.end() ? NOBODY : found->second;
}

Node* Tree::first_in_group(Id name) const {
    for (Node* node : group_now(name))
        if (!node->is_freeing())
            return node;
    return nullptr;
}

void Tree::defer(std::function<void()> what) {
    _deferred.push_back(std::move(what));
}

void Tree::input(InputEvent& event) {
    std::vector<Node*> nodes;
    auto walk = [&](auto& self, Node* node) -> void {
        nodes.push_back(node);
        for (Node* child : node->_children)
            self(self, child);
    };
    walk(walk, _root);
    for (size_t i = nodes.size(); i-- > 0 && !event.taken;)
        if (nodes[i]->can_process())
            nodes[i]->_input(event);
}
