#include "engine/tree/update_list.h"

#include "engine/tree/node.h"

#include <algorithm>
#include <typeindex>
#include <unordered_map>

namespace {

// Which update functions a class of nodes lacks. This is found out when they are first called for one of its nodes.
struct Kind {
    bool no_tick = false, no_frame = false, no_input = false;
};

Kind& kind_of(const Node& node) {
    static auto* all = new std::unordered_map<std::type_index, Kind>;
    return (*all)[typeid(node)];
}

}  // namespace

void UpdateList::note_missing_updates(Node* node) {
    Kind& kind = kind_of(*node);
    kind.no_tick = kind.no_tick || node->_no_tick;
    kind.no_frame = kind.no_frame || node->_no_frame;
    kind.no_input = kind.no_input || node->_no_input;
    if (node->_no_tick && node->_no_frame)
        remove(node);
}

void UpdateList::add(Node* node) {
    if (!node->_was_ready) {
        const Kind& kind = kind_of(*node);
        node->_no_tick = kind.no_tick;
        node->_no_frame = kind.no_frame;
        node->_no_input = kind.no_input;
    }
    if (node->_listed || (node->_no_tick && node->_no_frame))
        return;
    bool always = false;
    for (const Node* above = node; above; above = above->_parent) {
        if (above->_mode == Node::DISABLED || above->_freeing) {
            _skipped_disabled = true;
            return;
        }
        always = always || above->_mode == Node::ALWAYS;
    }
    Node* before = _previous_of(node);
    Node*& place = before ? before->_next_listed : _first;
    node->_previous_listed = before;
    node->_next_listed = place;
    if (place)
        place->_previous_listed = node;
    place = node;
    node->_listed = _changed = true;
    node->_always = always;
    for (Node* above = node; above; above = above->_parent)
        above->_listed_below++;
}

void UpdateList::remove(Node* node) {
    if (!node->_listed)
        return;
    (node->_previous_listed ? node->_previous_listed->_next_listed : _first) = node->_next_listed;
    if (node->_next_listed)
        node->_next_listed->_previous_listed = node->_previous_listed;
    node->_previous_listed = node->_next_listed = nullptr;
    node->_listed = false;
    _changed = true;
    for (Node* above = node; above; above = above->_parent)
        above->_listed_below--;
}

void UpdateList::remove_all(Node* top) {
    if (!top->_listed_below)
        return;
    remove(top);
    for (Node* child : top->_children)
        remove_all(child);
}

void UpdateList::refresh(Node* top) {
    if (!top->_in_tree)
        return;
    remove_all(top);
    auto add_all = [this](auto& self, Node* node) -> void {
        add(node);
        for (Node* child : node->_children)
            if (child->_in_tree)
                self(self, child);
    };
    add_all(add_all, top);
}

// Returns the listed node that comes directly before `node` in tree order, or null. That is the last listed node in
// the branch of the nearest earlier sibling that has one. If no earlier sibling has any, it is the parent, if that is
// listed. Otherwise the search goes on among the parent's siblings.
Node* UpdateList::_previous_of(const Node* node) const {
    for (Node* above = node->_parent; above; node = above, above = above->_parent) {
        auto& siblings = above->_children;
        size_t i = siblings.size();
        while (siblings[i - 1] != node)
            i--;
        for (i--; i > 0; i--) {
            Node* last = siblings[i - 1];
            if (!last->_listed_below)
                continue;
            while (true) {
                auto below = std::find_if(last->_children.rbegin(), last->_children.rend(),
                                          [](Node* child) { return child->_listed_below > 0; });
                if (below == last->_children.rend())
                    return last;
                last = *below;
            }
        }
        if (above->_listed)
            return above;
    }
    return nullptr;
}

const std::vector<UpdateList::Entry>& UpdateList::all() {
    _skipped_disabled = false;
    if (!std::exchange(_changed, false))
        return _all;
    _all.clear();
    std::vector<Entry> late;  // nodes whose priority isn't 0; there are few
    for (Node* node = _first; node; node = node->_next_listed)
        (node->priority ? late : _all).push_back({node, node->_always});
    std::stable_sort(late.begin(), late.end(),
                     [](const Entry& a, const Entry& b) { return a.node->priority < b.node->priority; });
    auto first_late = std::find_if(late.begin(), late.end(), [](const Entry& step) { return step.node->priority > 0; });
    _all.insert(_all.end(), first_late, late.end());
    _all.insert(_all.begin(), late.begin(), first_late);
    return _all;
}
