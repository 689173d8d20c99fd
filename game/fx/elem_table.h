#pragma once
#include "engine/values/id.h"

#include <initializer_list>
#include <utility>
#include <vector>

// A table of values by element, for example of light colours: `FxArt::LIGHT["fire"]`. Some elements are "fire", "cold",
// "light" (lightning), "poison", "magic", "spirit", "blood" and "phys" (weapons). For an element without a row, the
// table returns its fallback value.
template <class T>
class ElemTable {
public:
    ElemTable(T fallback, std::initializer_list<std::pair<const char*, T>> rows) : _fallback(fallback) {
        for (auto& [key, value] : rows)
            _rows.push_back({key, value});
    }
    bool has(Id elem) const { return _find(elem); }
    const T& operator[](Id elem) const {
        const T* found = _find(elem);
        return found ? *found : _fallback;
    }

private:
    const T* _find(Id elem) const {
        for (auto& [key, value] : _rows)
            if (key == elem)
                return &value;
        return nullptr;
    }
    std::vector<std::pair<Id, T>> _rows;
    T _fallback;
};
