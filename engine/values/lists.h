#pragma once
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <algorithm>
#include <iterator>
#include <vector>

// Tables and saves store several ids as a `List` of texts. ids_of() and list_of() convert such lists.
inline std::vector<Id> ids_of(const List& list) {
    std::vector<Id> ids;
    for (const Value& value : list)
        ids.push_back(value.id());
    return ids;
}

inline bool contains(const std::vector<Id>& ids, Id id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

inline List list_of(const std::vector<Id>& ids) {
    List list;
    for (Id id : ids)
        list.add(id);
    return list;
}

// Picks an element at random and returns an iterator to it, or end() if there are no elements. `weight` returns a whole
// number for each element: with weight 2 it is picked twice as often as with weight 1.
template <class All, class Weight>
auto pick_weighted(const All& all, Random& random, const Weight& weight) {
    int total = 0;
    for (const auto& one : all)
        total += weight(one);
    int left = random.whole(1, std::max(total, 1));
    for (auto one = std::begin(all); one != std::end(all); ++one)
        if ((left -= weight(*one)) <= 0)
            return one;
    return std::begin(all);
}
