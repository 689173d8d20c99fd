#pragma once
#include "engine/values/id.h"

#include <initializer_list>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

class List;
class Dict;

// What records, tables and saved files are made of: nothing, a truth, a number, a text, a list or
// a dictionary. There is one kind of number (double), so 1 read back from a file is still 1.
// Lists and dictionaries are shared: a copy of the value means the same list. Every reader takes
// a default and returns it when the value is missing or of another kind.
class Value {
public:
    enum Kind : uint8_t { NONE, BOOL, NUMBER, TEXT, LIST, DICT };

    Value() = default;
    Value(bool truth) : _kind(BOOL) { _as.truth = truth; }
    Value(int number) : Value(double(number)) {}
    Value(unsigned number) : Value(double(number)) {}
    Value(long number) : Value(double(number)) {}
    Value(long long number) : Value(double(number)) {}
    Value(size_t number) : Value(double(number)) {}
    Value(float number) : Value(double(number)) {}
    Value(double number) : _kind(NUMBER) { _as.number = number; }
    Value(const char* text);
    Value(const std::string& text) : Value(std::string(text)) {}
    Value(std::string&& text);
    Value(Id text);
    Value(const List& list);
    Value(const Dict& dict);
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();

    Kind kind() const { return _kind; }
    bool is_none() const { return _kind == NONE; }
    bool is_number() const { return _kind == NUMBER; }
    bool is_text() const { return _kind == TEXT; }
    bool is_list() const { return _kind == LIST; }
    bool is_dict() const { return _kind == DICT; }

    double num(double fallback = 0) const;              // also of a truth (0 or 1); never NaN
    int whole(int fallback = 0) const;                  // cut toward zero, kept within int
    bool flag(bool fallback = false) const;             // a number is true when it isn't 0
    const std::string& text() const;                    // "" when it is no text
    std::string text(const std::string& fallback) const;
    Id id(Id fallback = {}) const;                      // a text as an id
    List list() const;                                  // an empty new one when it is no list
    Dict dict() const;                                  // likewise

    // Equal in content: 1 equals true and 1.0; lists and dictionaries are compared item by item.
    bool operator==(const Value& other) const;
    Value deep_copy() const;

private:
    friend class List;
    friend class Dict;
    struct Text;
    union Content {
        bool truth;
        double number;
        Text* text;
        struct ListBody* list;
        struct DictBody* dict;
        const void* name;
    } _as{};
    Kind _kind = NONE;
    bool _named = false;                                // a text that is an id: nothing to hold or release
    void _hold() const;
    void _release();
};

// A shared list of values. Reading past its end gives none.
class List {
public:
    List();
    List(std::initializer_list<Value> values);
    List(const List& other);
    List(List&& other) noexcept;
    List& operator=(const List& other);
    List& operator=(List&& other) noexcept;
    ~List();

    int size() const;
    bool empty() const { return size() == 0; }
    const Value& get(int index) const;                  // none past either end
    Value& operator[](int index);                       // the index must exist
    const Value& operator[](int index) const { return get(index); }
    void add(const Value& value);
    void insert(int index, const Value& value);
    void remove_at(int index);
    bool remove(const Value& value);                    // the first equal one
    void resize(int size);
    bool has(const Value& value) const { return find(value) >= 0; }
    int find(const Value& value) const;                 // -1 when there is none equal
    bool same(const List& other) const { return _body == other._body; }      // the very same, not only equal
    List deep_copy() const;

    Value* begin() const;
    Value* end() const;

private:
    friend class Value;
    explicit List(struct ListBody* body);
    struct ListBody* _body;
};

// A shared dictionary that keeps its keys in the order in which they came. A new key never moves
// the entries that are there, so `record["a"] = record["b"]` and adding while walking are safe.
class Dict {
public:
    struct Entry {
        Id key;
        Value value;
    };

    class Walk {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Entry;
        using difference_type = std::ptrdiff_t;
        using pointer = Entry*;
        using reference = Entry&;

        Walk() = default;
        Walk(struct DictBody* body, int at) : _body(body), _at(at) {}
        Entry& operator*() const;
        Entry* operator->() const { return &**this; }
        Walk& operator++() { _at++; return *this; }
        Walk operator++(int) { Walk before = *this; _at++; return before; }
        Walk operator+(int by) const { return {_body, _at + by}; }
        bool operator==(const Walk&) const = default;

    private:
        struct DictBody* _body = nullptr;
        int _at = 0;
    };

    Dict();
    Dict(std::initializer_list<Entry> entries);
    Dict(const Dict& other);
    Dict(Dict&& other) noexcept;
    Dict& operator=(const Dict& other);
    Dict& operator=(Dict&& other) noexcept;
    ~Dict();

    int size() const;
    bool empty() const { return size() == 0; }
    bool has(Id key) const;
    const Value& get(Id key) const;                     // none when missing
    Value& operator[](Id key);                          // made when missing
    const Value& operator[](Id key) const { return get(key); }
    void set(Id key, const Value& value) { (*this)[key] = value; }
    bool erase(Id key);
    void clear();
    void reserve(int size);                             // room for so many, before the first
    void merge(const Dict& other);                      // the other's values win

    // Reading with a default.
    double num(Id key, double fallback = 0) const { return get(key).num(fallback); }
    int whole(Id key, int fallback = 0) const { return get(key).whole(fallback); }
    bool flag(Id key, bool fallback = false) const { return get(key).flag(fallback); }
    const std::string& text(Id key) const { return get(key).text(); }
    std::string text(Id key, const std::string& fallback) const { return get(key).text(fallback); }
    Id id(Id key, Id fallback = {}) const { return get(key).id(fallback); }
    List list(Id key) const { return get(key).list(); }
    Dict dict(Id key) const { return get(key).dict(); }

    // The container under a key, put there when it is missing or of another kind: for records
    // that are changed in place.
    Dict open_dict(Id key);
    List open_list(Id key);

    bool same(const Dict& other) const { return _body == other._body; }
    Dict deep_copy() const;
    bool operator==(const Dict& other) const;

    Walk begin() const;
    Walk end() const;

private:
    friend class Value;
    explicit Dict(struct DictBody* body);
    struct DictBody* _body;
};
