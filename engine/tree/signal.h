#pragma once
#include "engine/tree/object.h"

#include <functional>
#include <memory>

// Something that happened, told to all who asked, at once and in the order in which they asked.
// A connection ends by itself when its receiver is gone. Handlers may free emitter or receiver,
// connect, disconnect or emit again.
template <class... Args>
class Signal {
public:
    using Handler = std::function<void(Args...)>;

    // receiver nullptr: for ever.
    void connect(Object* receiver, Handler handler, bool once = false) {
        auto slot = std::make_shared<Slot>();
        slot->receiver = receiver;
        slot->handler = std::move(handler);
        slot->once = once;
        if (!_slots)
            _slots = std::make_shared<Slots>();
        if (_slots->all.size() == _slots->all.capacity())
            _tidy();                                       // receivers long gone, of a signal that is seldom emitted
        _slots->all.push_back(std::move(slot));
    }
    template <class T, class Base>
    void connect(T* receiver, void (Base::*method)(Args...), bool once = false) {
        connect(static_cast<Object*>(receiver), Handler([receiver, method](Args... args) { (receiver->*method)(args...); }), once);
    }
    template <class T, class Base>
        requires(sizeof...(Args) > 0)
    void connect(T* receiver, void (Base::*method)(), bool once = false) {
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
        auto slots = _slots;                               // outlives the emitter
        if (!slots)
            return;
        size_t count = slots->all.size();                  // those who connect now hear the next one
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
        bool open() const { return !ended && (receiver || !receiver.held()); }
    };
    struct Slots {
        std::vector<std::shared_ptr<Slot>> all;
        int depth = 0;                                     // emissions under way
        void tidy() { std::erase_if(all, [](auto& slot) { return !slot->open(); }); }
    };
    void _tidy() {
        if (_slots && _slots->depth == 0)
            _slots->tidy();
    }
    std::shared_ptr<Slots> _slots;
};
