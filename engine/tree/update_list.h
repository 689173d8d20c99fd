#pragma once
#include <vector>

class Node;

// The nodes that have a `_tick` or `_frame`, in tree order. New nodes are linked in next to their neighbours,
// so that adding one doesn't rebuild the list. Nodes without updates cost nothing.
class UpdateList {
public:
    struct Entry {
        Node* node;
        bool always;  // runs in pause, too
    };

    void add(Node* node);  // only this node; those below it are added separately
    void remove(Node* node);
    void remove_all(Node* top);             // with all nodes below it
    void refresh(Node* top);                // lists `top` and all nodes below it anew, after a change of mode or order
    void note_missing_updates(Node* node);  // notes, for all nodes of its class, which update functions the class lacks

    const std::vector<Entry>& all();  // in the order of the updates: by priority, then in tree order
    bool may_contain_disabled() const {
        return _skipped_disabled;
    }  // a node may have been disabled since the last all()

private:
    Node* _previous_of(const Node* node) const;

    std::vector<Entry> _all;  // the list, as of the last all()
    Node* _first = nullptr;   // head of the linked list, which continues in `Node::_next_step`
    bool _changed = false, _skipped_disabled = false;
};
