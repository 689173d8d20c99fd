#pragma once
#include "engine/canvas/canvas_item.h"

#include <cmath>
#include <type_traits>

// A field that changes how its owner looks. When its value changes noticeably, the owner is redrawn:
//     VisibleField<bool> selected{this};
template <class T>
class VisibleField {
public:
    explicit VisibleField(CanvasItem* owner, T value = {}) : _owner(owner), _value(std::move(value)) {}
    VisibleField(const VisibleField&) = delete;
    VisibleField& operator=(const VisibleField& other) { return *this = other._value; }
    VisibleField& operator=(T value) {
        if (_same(value))
            return *this;
        _value = std::move(value);
        _owner->queue_redraw();
        return *this;
    }
    operator const T&() const { return _value; }
    const T& get() const { return _value; }
    const T* operator->() const { return &_value; }

private:
    bool _same(const T& value) const {
        if constexpr (std::is_floating_point_v<T>)
            return std::abs(value - _value) < 1e-4;
        else
            return value == _value;
    }
    CanvasItem* _owner;
    T _value;
};
