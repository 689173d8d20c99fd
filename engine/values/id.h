#pragma once
#include <compare>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

// An interned string, for example the name of a region, a key or a group. Testing two ids for equality is as
// fast as comparing two pointers. Making an id from a text costs a hash lookup; "speed"_id does that only once, so use
// it in code that runs often.
class Id {
public:
    Id() = default;
    Id(const char* text) : Id(std::string_view(text)) {}
    Id(const std::string& text) : Id(std::string_view(text)) {}
    Id(std::string_view text);
    static Id existing(std::string_view text);  // empty if no id with this text exists yet

    const std::string& text() const { return _entry ? _entry->text : EMPTY; }
    const char* c_str() const { return text().c_str(); }
    bool empty() const { return !_entry; }  // Id("") is empty
    explicit operator bool() const { return _entry; }
    uint32_t hash() const { return _entry ? _entry->hash : 0; }  // the same on every machine

    bool operator==(const Id& other) const { return _entry == other._entry; }
    bool operator==(const char* other) const { return text() == other; }
    bool operator<(const Id& other) const { return text() < other.text(); }

private:
    struct Entry {
        std::string text;
        uint32_t hash;
        const Entry* next;  // next entry in the same slot of the hash table
    };
    struct Table;
    static const std::string EMPTY;
    const Entry* _entry = nullptr;
};

// The text of a "speed"_id literal, in a form that can be a template argument.
template <size_t N>
struct IdText {
    char text[N];
    constexpr IdText(const char (&from)[N]) {
        for (size_t i = 0; i < N; i++)
            text[i] = from[i];
    }
};

template <IdText T>
const Id& operator""_id() {
    static const Id id(T.text);
    return id;
}

template <>
struct std::hash<Id> {
    size_t operator()(const Id& id) const noexcept { return id.hash(); }
};
