#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// A file of [sections] with key=value lines. Sections and keys that nobody knows are kept, so
// that several writers can share a file. It is written by way of a temporary file.
class SettingsFile {
public:
    bool load(const std::string& path);      // false when missing or unreadable
    bool save(const std::string& path) const;

    Value get(const std::string& section, const std::string& key, const Value& fallback = {}) const;
    void set(const std::string& section, const std::string& key, const Value& value);
    void erase(const std::string& section, const std::string& key);
    void erase_section(const std::string& section);
    std::vector<std::string> sections() const;
    std::vector<std::string> keys(const std::string& section) const;

private:
    struct Line {
        std::string key, value;              // a line without a key is kept as it stands
    };
    struct Section {
        std::string name;
        std::vector<Line> lines;
    };
    std::vector<Section> _sections;
    Section* _find(const std::string& name, bool make);
};
