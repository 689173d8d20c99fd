#pragma once
#include <vector>

class Node;

// Those who make steps, in the order of the tree. Whoever comes finds his place by his neighbours: a spark
// doesn't make everybody be listed again, and a forest that doesn't step costs nothing.
class Steps {
public:
    struct Step {
        Node* node;
        bool always;                        // in pause too
    };

    void add(Node* node);                   // itself; those below it come on their own
    void remove(Node* node);
    void remove_all(Node* top);             // with all below it
    void settle(Node* top);                 // again, with all below it: its mode or its place has changed
    void learn(Node* node);                 // it turned out to have no step: nobody of its class has

    const std::vector<Step>& all();
    bool somebody_slept() const { return _slept; }      // since the last all()

private:
    Node* _before(const Node* node) const;

    std::vector<Step> _all;                 // as of the last all()
    Node* _first = nullptr;                 // the rest hangs on the nodes
    bool _changed = false, _slept = false;
};
