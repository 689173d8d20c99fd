#pragma once
#include "engine/tree/object.h"

#include <functional>
#include <memory>

// An event to which other objects connect handlers. emit() calls the handlers at once, in the order in which
// they were connected. A connection ends at the latest when its receiver is destroyed. Handlers may free the emitter or
// the receiver, connect, disconnect or emit again.
template <class... Args>
class Signal {
public:
    using Handler = std::function<void(Args...)>;

    // With a null receiver the connection doesn't depend on any object. With `once` it ends after the first call.
    void connect(Object* receiver, Handler handler, bool once = false) {
        auto slot = std::make_shared<Slot>();
        slot->receiver = receiver;
        slot->handler = std::move(handler);
        slot->once = once;
        if (!_slots)
            _slots = std::make_shared<Slots>();
        // Removes the connections of destroyed receivers. emit() does that as well, but some signals are rarely
        // emitted.
        if (_slots->all.size() == _slots->all.capacity())
            _tidy();
        _slots->all.push_back(std::move(slot));
    }
    template <class T, class Base>
    void connect(T* receiver, void (Base::*method)(Args...), bool once = false) {
        connect(static_cast<Object*>(receiver),
                Handler([receiver, method](Args... args) { (receiver->*method)(args...); }), once);
    }
    template <class T, class Base>
    requires(sizeof...(Args) > 0) void connect(T* receiver, void (Base::*method)(), bool once = false) {
        connect(static_cast<Object*>(receiver), Handler([receiver, method](Args...) { (receiver->*method)(); }), once);
    }
    void once(Object* receiver, Handler handler) { connect(receiver, std::move(handler), true); }

    void disconnect(const Object* receiver) {
        if (_slots)
            for (auto& slot : _slots->all)
                if (slot->receiver.get() == receiver)
                    slot->ended = true;
        _tidy();
    }
    void disconnect_all() {
        if (_slots)
            for (auto& slot : _slots->all)
                slot->ended = true;
        _tidy();
    }
    bool connected() const {
        return _slots && std::any_of(_slots->all.begin(), _slots->all.end(), [](auto& slot) { return slot->open(); });
    }
    bool connected_to(const Object* receiver) const {
        return _slots && std::any_of(_slots->all.begin(), _slots->all.end(),
                                     [&](auto& slot) { return slot->open() && slot->receiver.get() == receiver; });
    }

    void emit(Args... args) const {
        auto slots = _slots;  // keeps the list alive if a handler frees the emitter
        if (!slots)
            return;
        size_t count = slots->all.size();  // a handler that is connected during this emit() isn't called yet
        slots->depth++;
        for (size_t i = 0; i < count; i++) {
            auto slot = slots->all[i];
            if (!slot->open())
                continue;
            if (slot->once)
                slot->ended = true;
            slot->handler(args...);
        }
        if (--slots->depth == 0)
            slots->tidy();
    }

private:
    struct Slot {
        Ref<Object> receiver;
        bool once = false, ended = false;
        Handler handler;
        bool open() const { return !ended && (receiver || !receiver.was_set()); }
    };
    struct Slots {
        std::vector<std::shared_ptr<Slot>> all;
        int depth = 0;  // number of emit() calls that are running, one inside the other
        void tidy() {
            std::erase_if(all, [](auto& slot) { return !slot->open(); });
        }
    };
    void _tidy() {
        if (_slots && _slots->depth == 0)
            _slots->tidy();
    }
    std::shared_ptr<Slots> _slots;
};
