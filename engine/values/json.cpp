#include "engine/values/json.h"

#include "engine/values/text.h"

#include <charconv>
#include <cmath>
#include <limits>

namespace json {
namespace {

constexpr int MAX_DEPTH = 128;  // of lists and dictionaries within each other; more could overflow the stack

class Reader {
public:
    explicit Reader(std::string_view text) : _at(text.data()), _end(text.data() + text.size()) {
        if (text.substr(0, 3) == "\xEF\xBB\xBF")
            _at += 3;
    }

    Parsed read() {
        Value value;
        if (_value(value, 0) && _skip_gap() && _at != _end)
            _fail("something follows the end");
        if (!_error.empty())
            return {{}, "line " + std::to_string(_line) + ": " + _error, _line};
        return {value, "", 0, _duplicate_key};
    }

private:
    const char* _at;
    const char* _end;
    int _line = 1;
    std::string _error, _duplicate_key;
    std::string _scratch;
    // Items of all lists and dictionaries that haven't ended yet. At its end, a list or dictionary is created with the
    // right size.
    std::vector<Value> _items;
    std::vector<Dict::Entry> _entries;

    bool _fail(const char* why) {
        if (_error.empty())
            _error = why;
        return false;
    }

    // Skips white space and comments.
    bool _skip_gap() {
        for (; _at < _end; _at++) {
            if (*_at == '\n') {
                _line++;
            } else if (*_at == '/' && _at + 1 < _end && _at[1] == '/') {
                while (_at + 1 < _end && _at[1] != '\n')
                    _at++;
            } else if (*_at != ' ' && *_at != '\t' && *_at != '\r') {
                break;
            }
        }
        return true;
    }

    bool _accept(char c) {
        _skip_gap();
        if (_at == _end || *_at != c)
            return false;
        _at++;
        return true;
    }

    bool _word(std::string_view word) {
        if (std::string_view(_at, size_t(_end - _at)).substr(0, word.size()) != word)
            return _fail("expected a value");
        _at += word.size();
        return true;
    }

    bool _value(Value& out, int depth) {
        _skip_gap();
        if (_at == _end)
            return _fail("the text ends too early");
        if (depth > MAX_DEPTH)
            return _fail("nested too deeply");
        switch (*_at) {
        case '{': return _dict(out, depth);
        case '[': return _list(out, depth);
        case '"': {
            if (!_text(_scratch))
                return false;
            constexpr size_t LONGEST_NAME = 32;
            Id name = _scratch.size() <= LONGEST_NAME ? Id::existing(_scratch) : Id();
            out = name ? Value(name) : Value(_scratch);
            return true;
        }
        case 't': out = true; return _word("true");
        case 'f': out = false; return _word("false");
        case 'n': out = {}; return _word("null");
        default: return _number(out);
        }
    }

    bool _number(Value& out) {
        double number = 0;
        const char* from = *_at == '+' ? _at + 1 : _at;
        const char* first = from < _end && *from == '-' ? from + 1 : from;
        if (first == _end || ((*first < '0' || *first > '9') && *first != '.'))
            return _fail("expected a value");
        auto [end, fault] = std::from_chars(from, _end, number);
        if (fault == std::errc::invalid_argument)
            return _fail("expected a number");
        if (fault == std::errc::result_out_of_range) {
            std::string_view digits(from, size_t(end - from));
            bool tiny = digits.find("e-") != digits.npos || digits.find("E-") != digits.npos || digits.find("0.") < 2;
            number = tiny ? 0 : std::numeric_limits<double>::max();
            if (*from == '-')
                number = -number;
        }
        _at = end;
        out = number;
        return true;
    }

    bool _hex(uint32_t& out) {
        if (_end - _at < 4)
            return _fail("a broken \\u");
        auto [end, fault] = std::from_chars(_at, _at + 4, out, 16);
        if (fault != std::errc() || end != _at + 4)
            return _fail("a broken \\u");
        _at += 4;
        return true;
    }

    bool _text(std::string& out) {
        out.clear();
        _at++;
        while (true) {
            const char* from = _at;
            while (_at < _end && *_at != '"' && *_at != '\\') {
                if (*_at == '\n')
                    _line++;
                _at++;
            }
            out.append(from, _at);
            if (_at == _end)
                return _fail("a text without end");
            if (*_at++ == '"')
                return true;
            if (_at == _end)
                return _fail("a text without end");
            switch (char c = *_at++) {
            case 'n': out += '\n'; break;
            case 't': out += '\t'; break;
            case 'r': out += '\r'; break;
            case 'b': out += '\b'; break;
            case 'f': out += '\f'; break;
            case 'u': {
                uint32_t code = 0, low = 0;
                if (!_hex(code))
                    return false;
                if (code >= 0xD800 && code < 0xDC00 && _end - _at >= 6 && _at[0] == '\\' && _at[1] == 'u') {
                    const char* back = _at;
                    _at += 2;
                    if (!_hex(low))
                        return false;
                    if (low >= 0xDC00 && low < 0xE000)
                        code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
                    else
                        _at = back;
                }
                out += text::from_character(code);
                break;
            }
            case '"':
            case '\\':
            case '/': out += c; break;
            default: return _fail("an unknown escape");
            }
        }
    }

    bool _list(Value& out, int depth) {
        _at++;
        size_t from = _items.size();
        while (!_accept(']')) {
            Value item;
            if (!_value(item, depth + 1))
                return false;
            _items.push_back(std::move(item));
            if (!_accept(',') && (_at == _end || *_at != ']'))
                return _fail("expected a comma or ]");
        }
        List list;
        list.resize(int(_items.size() - from));
        std::move(_items.begin() + long(from), _items.end(), list.begin());
        _items.resize(from);
        out = list;
        return true;
    }

    bool _dict(Value& out, int depth) {
        _at++;
        size_t from = _entries.size();
        while (!_accept('}')) {
            if (_at == _end || *_at != '"')
                return _fail("expected a key in quotes");
            if (!_text(_scratch))
                return false;
            Dict::Entry entry{_scratch, {}};
            if (!_accept(':'))
                return _fail("expected a colon");
            if (!_value(entry.value, depth + 1))
                return false;
            _entries.push_back(std::move(entry));
            if (!_accept(',') && (_at == _end || *_at != '}'))
                return _fail("expected a comma or }");
        }
        Dict dict;
        dict.reserve(int(_entries.size() - from));
        for (size_t i = from; i < _entries.size(); i++) {
            int known = dict.size();
            dict[_entries[i].key] = std::move(_entries[i].value);
            if (dict.size() == known)
                _duplicate_key = _entries[i].key.text();
        }
        _entries.resize(from);
        out = dict;
        return true;
    }
};

void write_text(std::string& out, const std::string& text) {
    out += '"';
    size_t from = 0;
    for (size_t i = 0; i < text.size(); i++) {
        unsigned char c = (unsigned char)text[i];
        if (c >= 32 && c != '"' && c != '\\')
            continue;
        out.append(text, from, i - from);
        from = i + 1;
        if (c == '"' || c == '\\') {
            out += '\\';
            out += char(c);
        } else if (c == '\n') {
            out += "\\n";
        } else {
            const char* HEX = "0123456789abcdef";
            out += "\\u00";
            out += HEX[c >> 4];
            out += HEX[c & 15];
        }
    }
    out.append(text, from, text.size() - from);
    out += '"';
}

void new_line(std::string& out, int indent, int depth) {
    if (indent > 0) {
        out += '\n';
        out.append(size_t(indent * depth), ' ');
    }
}

void write_value(std::string& out, const Value& value, int indent, int depth) {
    switch (value.kind()) {
    case Value::NONE: out += "null"; break;
    case Value::BOOL: out += value.flag() ? "true" : "false"; break;
    case Value::NUMBER: out += text::number(value.num()); break;
    case Value::TEXT: write_text(out, value.text()); break;
    case Value::LIST: {
        List list = value.list();
        if (depth > MAX_DEPTH || list.empty()) {
            out += "[]";
            break;
        }
        char before = '[';
        for (const Value& item : list) {
            out += before;
            before = ',';
            new_line(out, indent, depth + 1);
            write_value(out, item, indent, depth + 1);
        }
        new_line(out, indent, depth);
        out += ']';
        break;
    }
    case Value::DICT: {
        Dict dict = value.dict();
        if (depth > MAX_DEPTH || dict.empty()) {
            out += "{}";
            break;
        }
        char before = '{';
        for (const Dict::Entry& entry : dict) {
            out += before;
            before = ',';
            new_line(out, indent, depth + 1);
            write_text(out, entry.key.text());
            out += indent > 0 ? ": " : ":";
            write_value(out, entry.value, indent, depth + 1);
        }
        new_line(out, indent, depth);
        out += '}';
        break;
    }
    }
}

}  // namespace

Parsed parse(std::string_view text) { return Reader(text).read(); }

std::string write(const Value& value, int indent) {
    std::string out;
    write_value(out, value, indent, 0);
    return out;
}

}  // namespace json
