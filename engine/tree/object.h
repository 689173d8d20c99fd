#pragma once
#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

// The base of everything that others may hold on to. Who wants to remember an object keeps a
// Ref, which reads as none as soon as the object is gone.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() { _cut(); }

protected:
    void lose_refs() {                      // from now on every Ref reads as none, also one made later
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
    static Link NOTHING;                    // what those hold who come too late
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

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : _to(to), _link(to ? static_cast<Object*>(to)->_hold() : nullptr) {}
    Ref(const Ref& o) : _to(o._to), _link(o._link) { if (_link) _link->holders++; }
    Ref(Ref&& o) noexcept : _to(std::exchange(o._to, nullptr)), _link(std::exchange(o._link, nullptr)) {}
    Ref& operator=(Ref o) noexcept {
        std::swap(_to, o._to);
        std::swap(_link, o._link);
        return *this;
    }
    ~Ref() { if (_link) _link->release(); }

    T* get() const { return _link && _link->object ? _to : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    operator T*() const { return get(); }
    bool held() const { return _link; }      // something was held here, be it gone or not

private:
    T* _to = nullptr;
    Object::Link* _link = nullptr;
};

// A small set of objects, each counted once: those already struck, say.
template <class T>
class RefSet {
public:
    bool has(const T* object) const {
        return object && std::any_of(_all.begin(), _all.end(), [&](const Ref<T>& r) { return r.get() == object; });
    }
    bool add(T* object) {                    // false when it was in already
        if (has(object))
            return false;
        _all.push_back(object);
        return true;
    }
    void remove(const T* object) { std::erase_if(_all, [&](const Ref<T>& r) { return !r.get() || r.get() == object; }); }
    void clear() { _all.clear(); }
    int size() const { return int(std::count_if(_all.begin(), _all.end(), [](const Ref<T>& r) { return r.get() != nullptr; })); }
    bool empty() const { return size() == 0; }
    std::vector<T*> all() const {            // a snapshot of those that still exist
        std::vector<T*> result;
        for (const Ref<T>& r : _all)
            if (T* object = r.get())
                result.push_back(object);
        return result;
    }

private:
    std::vector<Ref<T>> _all;
};
