#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// A text file with [sections] of key=value lines. Sections and keys that a class doesn't know are kept, so that several
// classes can share a file. It is saved with files::replace(), so a crash never leaves a part of it.
class SettingsFile {
public:
    bool load(const std::string& path);  // false when missing or unreadable
    bool save(const std::string& path) const;

    Value get(const std::string& section, const std::string& key, const Value& fallback = {}) const;
    void set(const std::string& section, const std::string& key, const Value& value);
    void erase(const std::string& section, const std::string& key);
    void erase_section(const std::string& section);
    std::vector<std::string> sections() const;
    std::vector<std::string> keys(const std::string& section) const;

private:
    struct Line {
        std::string key, value;  // without a key, `value` is the whole line, such as a comment
    };
    struct Section {
        std::string name;
        std::vector<Line> lines;
    };
    std::vector<Section> _sections;
    Section* _find(const std::string& name, bool make);
};
