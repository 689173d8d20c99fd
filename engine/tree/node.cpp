#include "engine/tree/node.h"

#include "engine/tree/tree.h"

#include <cxxabi.h>
#include <typeinfo>

Node::~Node() {
    tree()._steps.remove(this);
    if (_freeing)
        std::erase(tree()._queued_frees, this);
    for (Node* node : _children) {
        node->_parent = nullptr;
        delete node;
    }
    if (_parent)
        std::erase(_parent->_children, this);
}

Node* Node::child(int index) const {
    if (index < 0)
        index += child_count();
    return index >= 0 && index < child_count() ? _children[size_t(index)] : nullptr;
}

Node* Node::find(Id child_name) const {
    for (Node* node : _children)
        if (node->name == child_name && !node->_freeing)
            return node;
    return nullptr;
}

int Node::index() const {
    if (!_parent)
        return -1;
    return int(std::find(_parent->_children.begin(), _parent->_children.end(), this) - _parent->_children.begin());
}

bool Node::contains(const Node* node) const {
    while (node && node != this)
        node = node->_parent;
    return node;
}

void Node::_add(Node* node, int index) {
    if (node->_parent)
        node->_parent->remove_child(node);
    auto at = index < 0 || index >= child_count() ? _children.end() : _children.begin() + index;
    _children.insert(at, node);
    node->_parent = this;
    _family_changed();
    if (_in_tree) {
        node->_enter_all();
        node->_ready_all();
    }
}

void Node::_detach() {
    if (_in_tree)
        _exit_all();
    if (_parent) {
        std::erase(_parent->_children, this);
        _parent->_family_changed();
    }
    _parent = nullptr;
}

Node* Node::remove_child(Node* node) {
    node->_detach();
    return node;
}

void Node::move_to(Node* new_parent) {
    if (_parent)
        _detach();
    new_parent->_add(this, -1);
}

void Node::_add_after(Node* node, const Node* sibling) {
    if (node->_parent != this)
        return _add(node, sibling->index() + 1);
    int at = sibling->index();
    move_child(node, node->index() < at ? at : at + 1);
}

void Node::move_child(Node* node, int index) {
    std::erase(_children, node);
    _children.insert(index < 0 || index >= child_count() ? _children.end() : _children.begin() + index, node);
    tree()._node_changed(node);
    _family_changed();
}

void Node::_enter_all() {
    if (_in_tree)
        return;
    _in_tree = true;
    tree()._node_entered(this);
    if (_extras) {
        for (Id group : _extras->groups)
            tree()._groups[group].push_back(this);
        if (_timed)
            tree()._timed.push_back(this);
    }
    _family_changed();
    _enter();
    for (Node* node : children_copy())
        if (node->_parent == this && _in_tree)
            node->_enter_all();
}

void Node::_ready_all() {
    for (Node* node : children_copy())
        if (node->_parent == this)
            node->_ready_all();
    if (!_was_ready && _in_tree) {
        _was_ready = true;
        _ready();
    }
}

void Node::_exit_all() {
    for (Node* node : children_copy())
        if (node->_in_tree)
            node->_exit_all();
    if (!_in_tree)
        return;
    _exit();
    _in_tree = false;
    for (Node* late : children_copy())  // children that an `_exit` has just added
        if (late->_in_tree)
            late->_exit_all();
    tree()._node_left(this);
    if (_extras) {
        for (Id group : _extras->groups)
            std::erase(tree()._groups[group], this);
        if (_timed)
            std::erase(tree()._timed, this);
    }
}

void Node::queue_free() {
    if (_freeing)
        return;
    tree()._steps.remove_all(this);
    _freeing = true;
    tree()._queued_frees.push_back(this);
}

void Node::free_now() {
    if (std::find(tree()._freed.begin(), tree()._freed.end(), this) != tree()._freed.end())
        return;
    _detach();
    _free_all();
    std::erase(tree()._queued_frees, this);
    tree()._freed.push_back(this);
}

void Node::_free_all() {
    _freeing = true;
    clear_refs();
    for (Node* node : _children) {
        if (node->_freeing)
            std::erase(tree()._queued_frees, node);
        node->_free_all();
    }
}

void Node::set_mode(Mode mode) {
    if (_mode == mode)
        return;
    _mode = mode;
    tree()._node_changed(this);
}

bool Node::is_disabled() const {
    for (const Node* node = this; node; node = node->_parent)
        if (node->_mode == DISABLED)
            return true;
    return false;
}

bool Node::can_process() const {
    if (!_in_tree || _freeing || is_disabled())
        return false;
    if (!tree().paused)
        return true;
    for (const Node* node = this; node; node = node->_parent)
        if (node->_mode == ALWAYS)
            return true;
    return false;
}

Node::Extras& Node::_ensure_extras() {
    if (!_extras)
        _extras = std::make_unique<Extras>();
    return *_extras;
}

void Node::add_to_group(Id group) {
    if (in_group(group))
        return;
    _ensure_extras().groups.push_back(group);
    if (_in_tree)
        tree()._groups[group].push_back(this);
}

void Node::leave_group(Id group) {
    if (!in_group(group))
        return;
    std::erase(_extras->groups, group);
    if (_in_tree)
        std::erase(tree()._groups[group], this);
}

bool Node::in_group(Id group) const {
    return _extras && std::find(_extras->groups.begin(), _extras->groups.end(), group) != _extras->groups.end();
}

void Node::set_mark(Id mark, const Value& value) { _ensure_extras().marks.set(mark, value); }

const Value& Node::mark(Id mark) const {
    static const Value NOTHING;
    return _extras ? _extras->marks.get(mark) : NOTHING;
}

bool Node::has_mark(Id mark) const { return _extras && _extras->marks.has(mark); }

void Node::clear_mark(Id mark) {
    if (_extras)
        _extras->marks.erase(mark);
}

static void start_timing(Node* node, bool& timed, std::vector<Node*>& list) {
    if (timed)
        return;
    timed = true;
    if (node->in_tree())
        list.push_back(node);
}

void Node::after(double seconds, std::function<void()> what) {
    _ensure_extras().timers.push_back({seconds, false, std::move(what)});
    start_timing(this, _timed, tree()._timed);
}

void Node::after_real(double seconds, std::function<void()> what) {
    _ensure_extras().timers.push_back({seconds, true, std::move(what)});
    start_timing(this, _timed, tree()._timed);
}

void Node::defer(std::function<void()> what) {
    tree().defer([self = Ref<Node>(this), what = std::move(what)] {
        if (self)
            what();
    });
}

Tween& Node::tween(Id slot) {
    if (slot)
        stop_tween(slot);
    auto tween = std::make_shared<Tween>();
    _ensure_extras().tweens.push_back({slot, tween});
    start_timing(this, _timed, tree()._timed);
    return *tween;
}

void Node::stop_tween(Id slot) {
    if (_extras)
        for (NamedTween& entry : _extras->tweens)
            if (entry.slot == slot)
                entry.tween->stop();
}

std::string Node::class_name() const {
    int status = 0;
    char* text = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &status);
    std::string name = text ? text : "";
    std::free(text);
    size_t space = name.rfind("::");
    return space == std::string::npos ? name : name.substr(space + 2);
}
