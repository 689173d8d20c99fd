#pragma once
#include "engine/values/id.h"

#include <initializer_list>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

class List;
class Dict;

// Null, a boolean, a number, a text, a list or a dictionary. Tables and saves consist of values. All numbers are
// doubles, because a file doesn't tell whether a 1 was an int. Lists and dictionaries are shared: a copy of the value
// refers to the same list or dictionary. Most getters take a default and return it if the value has another type.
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

    double num(double fallback = 0) const;   // a boolean gives 0 or 1; never NaN
    int whole(int fallback = 0) const;       // without the fraction; clamped to the range of int
    bool flag(bool fallback = false) const;  // a number is true unless it is 0
    const std::string& text() const;         // "" if it isn't a text
    std::string text(const std::string& fallback) const;
    Id id(Id fallback = {}) const;  // the text as an id
    List list() const;              // a new empty list if it isn't a list
    Dict dict() const;              // a new empty dictionary if it isn't a dictionary

    // Compares contents: 1 equals true; lists and dictionaries are compared item by item.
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
    bool _named = false;  // the text is stored as an `Id`, which needs no reference counting
    void _hold() const;
    void _release();
};

// A shared list of values: copies refer to the same list. get() returns null for an index that doesn't exist.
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
    const Value& get(int index) const;  // null if the index is out of range
    Value& operator[](int index);       // the index must exist
    const Value& operator[](int index) const { return get(index); }
    void add(const Value& value);
    void insert(int index, const Value& value);
    void remove_at(int index);
    bool remove(const Value& value);  // removes the first equal value
    void resize(int size);
    bool has(const Value& value) const { return find(value) >= 0; }
    int find(const Value& value) const;                                  // index of the first equal value, or -1
    bool same(const List& other) const { return _body == other._body; }  // both refer to the same list
    List deep_copy() const;

    Value* begin() const;
    Value* end() const;

private:
    friend class Value;
    explicit List(struct ListBody* body);
    struct ListBody* _body;
};

// A shared dictionary that keeps its keys in the order in which they were added. A new key never moves
// existing entries, so `record["a"] = record["b"]` and adding keys while iterating are safe.
class Dict {
public:
    struct Entry {
        Id key;
        Value value;
    };

    class Walk {  // a forward iterator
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
        Walk& operator++() {
            _at++;
            return *this;
        }
        Walk operator++(int) {
            Walk before = *this;
            _at++;
            return before;
        }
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
    const Value& get(Id key) const;  // null if missing
    Value& operator[](Id key);       // adds the key if it is missing
    const Value& operator[](Id key) const { return get(key); }
    void set(Id key, const Value& value) { (*this)[key] = value; }
    bool erase(Id key);
    void clear();
    void reserve(int size);  // allocates space; works only once, before the first entry is added
    // Adds the entries of `other`. If both have a key, the value of `other` replaces the one here.
    void merge(const Dict& other);

    // Getters with a default value.
    double num(Id key, double fallback = 0) const { return get(key).num(fallback); }
    int whole(Id key, int fallback = 0) const { return get(key).whole(fallback); }
    bool flag(Id key, bool fallback = false) const { return get(key).flag(fallback); }
    const std::string& text(Id key) const { return get(key).text(); }
    std::string text(Id key, const std::string& fallback) const { return get(key).text(fallback); }
    Id id(Id key, Id fallback = {}) const { return get(key).id(fallback); }
    List list(Id key) const { return get(key).list(); }
    Dict dict(Id key) const { return get(key).dict(); }

    // Returns the dictionary or list that is stored under a key, so that it can be changed there. If there is none, an
    // empty one is stored first.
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
