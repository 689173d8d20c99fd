#pragma once
#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

// Base class of everything that a `Ref` can refer to.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() { _cut(); }

protected:
    void clear_refs() {  // every `Ref` to this object becomes null, including those made later
        _cut();
        _link = &NOTHING;
        _link->holders++;
    }

private:
    template <class T>
    friend class Ref;
    struct Link {
        Object* object;
        int holders = 1;
        void release() {
            if (--holders == 0)
                delete this;
        }
    };
    static Link NOTHING;  // shared by all refs that are made after clear_refs()
    void _cut() {
        if (_link) {
            _link->object = nullptr;
            std::exchange(_link, nullptr)->release();
        }
    }
    Link* _hold() {
        if (!_link)
            _link = new Link{this};
        _link->holders++;
        return _link;
    }
    Link* _link = nullptr;
};
inline Object::Link Object::NOTHING{nullptr};

// A reference that doesn't own its object. It becomes null when the object is destroyed or, if it is a node,
// freed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : _to(to), _link(to ? static_cast<Object*>(to)->_hold() : nullptr) {}
    Ref(const Ref& o) : _to(o._to), _link(o._link) {
        if (_link)
            _link->holders++;
    }
    Ref(Ref&& o) noexcept : _to(std::exchange(o._to, nullptr)), _link(std::exchange(o._link, nullptr)) {}
    Ref& operator=(Ref o) noexcept {
        std::swap(_to, o._to);
        std::swap(_link, o._link);
        return *this;
    }
    ~Ref() {
        if (_link)
            _link->release();
    }

    T* get() const { return _link && _link->object ? _to : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    operator T*() const { return get(); }
    bool was_set() const { return _link; }  // true if an object was assigned, even if it has been destroyed since

private:
    T* _to = nullptr;
    Object::Link* _link = nullptr;
};

// A small set of objects, e.g. the bodies that an attack has already hit. Destroyed objects drop out of it.
template <class T>
class RefSet {
public:
    bool has(const T* object) const {
        return object && std::any_of(_all.begin(), _all.end(), [&](const Ref<T>& r) { return r.get() == object; });
    }
    bool add(T* object) {  // false if it was already in the set
        if (has(object))
            return false;
        _all.push_back(object);
        return true;
    }
    void remove(const T* object) {
        std::erase_if(_all, [&](const Ref<T>& r) { return !r.get() || r.get() == object; });
    }
    void clear() { _all.clear(); }
    int size() const {
        return int(std::count_if(_all.begin(), _all.end(), [](const Ref<T>& r) { return r.get() != nullptr; }));
    }
    bool empty() const { return size() == 0; }
    std::vector<T*> all() const {  // a copy, without destroyed objects
        std::vector<T*> result;
        for (const Ref<T>& r : _all)
            if (T* object = r.get())
                result.push_back(object);
        return result;
    }

private:
    std::vector<Ref<T>> _all;
};
