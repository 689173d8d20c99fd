#pragma once
#include <vector>

class Node;

// The nodes that are updated, as a linked list in tree order. A new node is linked in at its place, so that the tree
// needn't be searched for all of them. Nodes without `_tick` and `_frame` are removed when they are first updated.
class UpdateList {
public:
    struct Entry {
        Node* node;
        bool always;  // the node is also updated while the tree is paused
    };

    void add(Node* node);  // without the nodes below it, which are added separately
    void remove(Node* node);
    void remove_all(Node* top);  // `top` and all nodes below it
    void refresh(Node* top);     // adds `top` and all nodes below it again, after a change of mode or order
    // Remembers which update functions the class of this node lacks. If it has neither `_tick` nor `_frame`, removes
    // the node from the list.
    void note_missing_updates(Node* node);

    const std::vector<Entry>& all();  // in update order: by priority, then in tree order
    // True if the result of the last all() may contain nodes that have been disabled since.
    bool may_contain_disabled() const { return _skipped_disabled; }

private:
    Node* _previous_of(const Node* node) const;

    std::vector<Entry> _all;  // the result of the last all()
    Node* _first = nullptr;   // head of the linked list, which continues in `Node::_next_listed`
    bool _changed = false, _skipped_disabled = false;
};
