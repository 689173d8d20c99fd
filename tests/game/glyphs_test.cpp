#include "engine/canvas/font.h"
#include "engine/files/files.h"
#include "engine/values/text.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

namespace fs = std::filesystem;

// Returns all text between quotation marks in C++ source, without comments.
static std::string texts_of(const std::string& source) {
    std::string result;
    for (size_t i = 0; i < source.size(); i++) {
        if (source.compare(i, 2, "//") == 0) {
            i = std::min(source.find('\n', i), source.size());
        } else if (source.compare(i, 2, "/*") == 0) {
            i = std::min(source.find("*/", i), source.size());
        } else if (source[i] == '\'' && i + 2 < source.size() && (source[i + 2] == '\'' || source[i + 1] == '\\')) {
            i = std::min(source.find('\'', i + 2), source.size());
        } else if (source[i] == '"') {
            for (i++; i < source.size() && source[i] != '"' && source[i] != '\n'; i++)
                if (source[i] == '\\')
                    i++;
                else
                    result += source[i];
        }
    }
    return result;
}

// A character that the font lacks would appear as an empty box.
TEST(Glyphs, ExistForEveryCharacterOfTheGamesTexts) {
    fs::path top = fs::canonical(files::packed_folder() + "/data").parent_path();
    std::map<uint32_t, std::string> missing;
    int looked_at = 0;
    for (const char* room : {"data", "game", "engine"}) {
        if (!fs::exists(top / room))
            continue;
        for (const auto& entry : fs::recursive_directory_iterator(top / room)) {
            bool code = entry.path().extension() == ".cpp" || entry.path().extension() == ".h";
            if (!entry.is_regular_file() || (!code && std::string(room) != "data"))
                continue;
            std::stringstream content;
            content << std::ifstream(entry.path()).rdbuf();
            looked_at++;
            for (uint32_t c : text::characters(code ? texts_of(content.str()) : content.str()))
                if (c > ' ' && !Font::has_glyph(c))
                    missing.emplace(c, entry.path().string());
        }
    }
    EXPECT_GT(looked_at, 10);
    for (auto& [character, where] : missing)
        ADD_FAILURE() << "no glyph for " << text::from_character(character) << " (" << std::hex << character << ") in "
                      << where;
}
