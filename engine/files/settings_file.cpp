#include "engine/files/settings_file.h"

#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"

#include <algorithm>

bool SettingsFile::load(const std::string& path) {
    _sections.clear();
    std::string content;
    if (!files::read(path, content))
        return false;
    Section* section = _find("", true);
    for (const std::string& line : text::split(content, "\n")) {
        std::string bare = text::strip(line);
        size_t equals = bare.find('=');
        if (bare.starts_with('[') && bare.ends_with(']'))
            section = _find(bare.substr(1, bare.size() - 2), true);
        else if (bare.empty())
            continue;
        else if (equals == bare.npos || bare.starts_with(';') || bare.starts_with('#'))
            section->lines.push_back({"", bare});
        else
            section->lines.push_back({text::strip(bare.substr(0, equals)), text::strip(bare.substr(equals + 1))});
    }
    return true;
}

bool SettingsFile::save(const std::string& path) const {
    std::string out;
    for (const Section& section : _sections) {
        if (section.lines.empty())
            continue;
        if (!section.name.empty())
            out += (out.empty() ? "[" : "\n[") + section.name + "]\n";
        for (const Line& line : section.lines)
            out += line.key.empty() ? line.value + "\n" : line.key + "=" + line.value + "\n";
    }
    return files::replace(path, out);
}

SettingsFile::Section* SettingsFile::_find(const std::string& name, bool make) {
    for (Section& section : _sections)
        if (section.name == name)
            return &section;
    if (!make)
        return nullptr;
    _sections.push_back({name, {}});
    return &_sections.back();
}

// Values are written as JSON. A value that isn't valid JSON, for example after the player has edited the file, is read
// as a text.
Value SettingsFile::get(const std::string& section, const std::string& key, const Value& fallback) const {
    for (const Section& s : _sections)
        if (s.name == section)
            for (const Line& line : s.lines)
                if (!key.empty() && line.key == key) {
                    json::Parsed parsed = json::parse(line.value);
                    return parsed.ok() ? parsed.value : Value(line.value);
                }
    return fallback;
}

void SettingsFile::set(const std::string& section, const std::string& key, const Value& value) {
    std::string written = json::write(value);
    Section* s = _find(section, true);
    for (Line& line : s->lines)
        if (line.key == key) {
            line.value = written;
            return;
        }
    s->lines.push_back({key, written});
}

void SettingsFile::erase(const std::string& section, const std::string& key) {
    if (Section* s = _find(section, false))
        std::erase_if(s->lines, [&](const Line& line) { return line.key == key; });
}

void SettingsFile::erase_section(const std::string& section) {
    std::erase_if(_sections, [&](const Section& s) { return s.name == section; });
}

std::vector<std::string> SettingsFile::sections() const {
    std::vector<std::string> names;
    for (const Section& section : _sections)
        if (!section.name.empty() && !section.lines.empty())
            names.push_back(section.name);
    return names;
}

std::vector<std::string> SettingsFile::keys(const std::string& section) const {
    std::vector<std::string> names;
    for (const Section& s : _sections)
        if (s.name == section)
            for (const Line& line : s.lines)
                if (!line.key.empty())
                    names.push_back(line.key);
    return names;
}
