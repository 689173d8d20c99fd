#pragma once
#include "engine/values/value.h"

#include <string>
#include <vector>

// A file of [sections] with key=value lines. Unknown sections and keys are kept, so that several writers can
// share a file. Saving never leaves a partly written file: see files::replace().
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
        std::string key, value;  // a line without a key, such as a comment, is kept as it is
    };
    struct Section {
        std::string name;
        std::vector<Line> lines;
    };
    std::vector<Section> _sections;
    Section* _find(const std::string& name, bool make);
};
