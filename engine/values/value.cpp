#include "engine/values/value.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <limits>
#include <memory>

struct Value::Text {
    int users = 1;
    bool known = false;  // `id` is set
    Id id;
    std::string own;
};

struct ListBody {
    int users = 1;
    std::vector<Value> items;
};

// The content of a `Dict`. Entries are stored in blocks that never move; each new block is as large as all earlier ones
// together. From INDEX_FROM entries on, a hash table finds them by key.
struct DictBody {
    static constexpr int INDEX_FROM = 17;

    int users = 1;
    int size = 0;
    int first_bits = 0;  // the first block has 1 << first_bits entries
    std::unique_ptr<Dict::Entry[]> first;
    std::vector<std::unique_ptr<Dict::Entry[]>> more;
    std::vector<int> index;  // hash table; each slot has the position of an entry plus 1, or 0

    void reserve(int count) {
        if (first)
            return;
        first_bits = std::bit_width(unsigned(std::max(count, 4) - 1));
        first = std::make_unique<Dict::Entry[]>(size_t(1) << first_bits);
    }

    Dict::Entry& at(int i) {
        unsigned turn = unsigned(i) >> first_bits;
        if (turn == 0)
            return first[size_t(i)];
        int block = std::bit_width(turn) - 1;
        return more[size_t(block)][size_t(i - (1 << (first_bits + block)))];
    }

    int find(Id key) {
        if (index.empty()) {
            for (int i = 0; i < size; i++)
                if (at(i).key == key)
                    return i;
            return -1;
        }
        size_t mask = index.size() - 1;
        for (size_t slot = key.hash() & mask; index[slot]; slot = (slot + 1) & mask)
            if (at(index[slot] - 1).key == key)
                return index[slot] - 1;
        return -1;
    }

    Dict::Entry& add(Id key) {
        int i = size;
        reserve(1);
        if (i == 1 << (first_bits + int(more.size())))
            more.push_back(std::make_unique<Dict::Entry[]>(size_t(i)));
        size++;
        Dict::Entry& entry = at(i);
        entry.key = key;
        if (size >= INDEX_FROM) {
            if (index.size() < size_t(size) * 2)
                build_index();
            else
                enter(i);
        }
        return entry;
    }

    void enter(int i) {
        size_t mask = index.size() - 1, slot = at(i).key.hash() & mask;
        while (index[slot])
            slot = (slot + 1) & mask;
        index[slot] = i + 1;
    }

    void build_index() {
        index.clear();
        if (size < INDEX_FROM)
            return;
        index.resize(std::bit_ceil(size_t(size) * 3));
        for (int i = 0; i < size; i++)
            enter(i);
    }
};

namespace {
const Value& none() {
    static const Value* value = new Value;
    return *value;
}
}  // namespace

Value::Value(const char* text) : Value(std::string(text)) {}
Value::Value(std::string&& text) : _kind(TEXT) {
    _as.text = new Text;
    _as.text->own = std::move(text);
}
Value::Value(Id text) : _kind(TEXT), _named(true) { _as.name = std::bit_cast<const void*>(text); }
Value::Value(const List& list) : _kind(LIST) {
    _as.list = list._body;
    _hold();
}
Value::Value(const Dict& dict) : _kind(DICT) {
    _as.dict = dict._body;
    _hold();
}
Value::Value(const Value& other) : _as(other._as), _kind(other._kind), _named(other._named) { _hold(); }
Value::Value(Value&& other) noexcept : _as(other._as), _kind(other._kind), _named(other._named) { other._kind = NONE; }
Value& Value::operator=(const Value& other) {
    Value copy(other);
    return *this = std::move(copy);
}
Value& Value::operator=(Value&& other) noexcept {
    std::swap(_as, other._as);
    std::swap(_kind, other._kind);
    std::swap(_named, other._named);
    return *this;
}
Value::~Value() { _release(); }

void Value::_hold() const {
    if (_kind < TEXT || (_kind == TEXT && _named))
        return;
    if (_kind == TEXT)
        _as.text->users++;
    else if (_kind == LIST)
        _as.list->users++;
    else if (_kind == DICT)
        _as.dict->users++;
}

void Value::_release() {
    if (_kind < TEXT || (_kind == TEXT && _named))
        return;
    if (_kind == TEXT && --_as.text->users == 0)
        delete _as.text;
    else if (_kind == LIST && --_as.list->users == 0)
        delete _as.list;
    else if (_kind == DICT && --_as.dict->users == 0)
        delete _as.dict;
}

double Value::num(double fallback) const {
    if (_kind == BOOL)
        return _as.truth;
    return _kind == NUMBER && !std::isnan(_as.number) ? _as.number : fallback;
}

int Value::whole(int fallback) const {
    constexpr double MIN = std::numeric_limits<int>::min(), MAX = std::numeric_limits<int>::max();
    return int(std::clamp(num(fallback), MIN, MAX));
}

bool Value::flag(bool fallback) const {
    if (_kind == BOOL)
        return _as.truth;
    return _kind == NUMBER ? _as.number != 0 : fallback;
}

const std::string& Value::text() const {
    if (_kind != TEXT)
        return Id().text();
    return _named ? std::bit_cast<Id>(_as.name).text() : _as.text->own;
}
std::string Value::text(const std::string& fallback) const { return _kind == TEXT ? text() : fallback; }

Id Value::id(Id fallback) const {
    if (_kind != TEXT)
        return fallback;
    if (_named)
        return std::bit_cast<Id>(_as.name);
    if (!_as.text->known) {
        _as.text->id = Id(_as.text->own);
        _as.text->known = true;
    }
    return _as.text->id;
}

List Value::list() const {
    if (_kind != LIST)
        return {};
    _hold();
    return List(_as.list);
}

Dict Value::dict() const {
    if (_kind != DICT)
        return {};
    _hold();
    return Dict(_as.dict);
}

bool Value::operator==(const Value& other) const {
    if ((_kind == NUMBER || _kind == BOOL) && (other._kind == NUMBER || other._kind == BOOL))
        return num() == other.num();
    if (_kind != other._kind)
        return false;
    switch (_kind) {
    case TEXT: return (_named == other._named && _as.name == other._as.name) || text() == other.text();
    case LIST: return _as.list == other._as.list || _as.list->items == other._as.list->items;
    case DICT: return dict() == other.dict();
    default: return true;
    }
}

Value Value::deep_copy() const {
    if (_kind == LIST)
        return list().deep_copy();
    return _kind == DICT ? Value(dict().deep_copy()) : *this;
}

List::List() : _body(new ListBody) {}
List::List(ListBody* body) : _body(body) {}
List::List(std::initializer_list<Value> values) : _body(new ListBody{1, values}) {}
List::List(const List& other) : _body(other._body) { _body->users++; }
List::List(List&& other) noexcept : _body(std::exchange(other._body, nullptr)) {}
List& List::operator=(const List& other) {
    List copy(other);
    std::swap(_body, copy._body);
    return *this;
}
List& List::operator=(List&& other) noexcept {
    std::swap(_body, other._body);
    return *this;
}
List::~List() {
    if (_body && --_body->users == 0)
        delete _body;
}

int List::size() const { return int(_body->items.size()); }
const Value& List::get(int index) const { return index >= 0 && index < size() ? _body->items[size_t(index)] : none(); }
Value& List::operator[](int index) { return _body->items.at(size_t(index)); }
void List::add(const Value& value) { _body->items.push_back(value); }
void List::insert(int index, const Value& value) {
    _body->items.insert(_body->items.begin() + std::clamp(index, 0, size()), value);
}
void List::remove_at(int index) {
    if (index >= 0 && index < size())
        _body->items.erase(_body->items.begin() + index);
}
bool List::remove(const Value& value) {
    int at = find(value);
    remove_at(at);
    return at >= 0;
}
void List::resize(int size) { _body->items.resize(size_t(std::max(0, size))); }
int List::find(const Value& value) const {
    for (int i = 0; i < size(); i++)
        if (_body->items[size_t(i)] == value)
            return i;
    return -1;
}
List List::deep_copy() const {
    List copy;
    copy._body->items.reserve(_body->items.size());
    for (const Value& value : _body->items)
        copy.add(value.deep_copy());
    return copy;
}
Value* List::begin() const { return _body->items.data(); }
Value* List::end() const { return _body->items.data() + _body->items.size(); }

Dict::Dict() : _body(new DictBody) {}
Dict::Dict(DictBody* body) : _body(body) {}
Dict::Dict(std::initializer_list<Entry> entries) : Dict() {
    reserve(int(entries.size()));
    for (const Entry& entry : entries)
        set(entry.key, entry.value);
}
Dict::Dict(const Dict& other) : _body(other._body) { _body->users++; }
Dict::Dict(Dict&& other) noexcept : _body(std::exchange(other._body, nullptr)) {}
Dict& Dict::operator=(const Dict& other) {
    Dict copy(other);
    std::swap(_body, copy._body);
    return *this;
}
Dict& Dict::operator=(Dict&& other) noexcept {
    std::swap(_body, other._body);
    return *this;
}
Dict::~Dict() {
    if (_body && --_body->users == 0)
        delete _body;
}

int Dict::size() const { return _body->size; }
bool Dict::has(Id key) const { return _body->find(key) >= 0; }
const Value& Dict::get(Id key) const {
    int at = _body->find(key);
    return at >= 0 ? _body->at(at).value : none();
}
Value& Dict::operator[](Id key) {
    int at = _body->find(key);
    return at >= 0 ? _body->at(at).value : _body->add(key).value;
}

bool Dict::erase(Id key) {
    int at = _body->find(key);
    if (at < 0)
        return false;
    for (int i = at; i + 1 < _body->size; i++)
        std::swap(_body->at(i), _body->at(i + 1));
    Entry gone;
    // `gone` destroys the value at the end of this function, because that may destroy this dictionary as well.
    std::swap(gone, _body->at(_body->size - 1));
    _body->size--;
    _body->build_index();
    return true;
}

void Dict::clear() {
    Dict old;
    std::swap(old._body->users, _body->users);
    std::swap(*old._body, *_body);
}

void Dict::reserve(int size) { _body->reserve(size); }

void Dict::merge(const Dict& other) {
    for (const Entry& entry : other)
        set(entry.key, entry.value);
}

Dict Dict::open_dict(Id key) {
    Value& value = (*this)[key];
    if (!value.is_dict())
        value = Dict();
    return value.dict();
}

List Dict::open_list(Id key) {
    Value& value = (*this)[key];
    if (!value.is_list())
        value = List();
    return value.list();
}

Dict Dict::deep_copy() const {
    Dict copy;
    copy.reserve(size());
    for (const Entry& entry : *this)
        copy[entry.key] = entry.value.deep_copy();
    return copy;
}

bool Dict::operator==(const Dict& other) const {
    if (same(other))
        return true;
    if (size() != other.size())
        return false;
    for (const Entry& entry : *this) {
        int at = other._body->find(entry.key);
        if (at < 0 || !(other._body->at(at).value == entry.value))
            return false;
    }
    return true;
}

Dict::Entry& Dict::Walk::operator*() const { return _body->at(_at); }
Dict::Walk Dict::begin() const { return {_body, 0}; }
Dict::Walk Dict::end() const { return {_body, _body->size}; }
