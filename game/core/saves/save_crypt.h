#pragma once
#include <string>
#include <string_view>

// The container in which every save stands: magic, digest, length, a random start, and the text,
// encrypted. A damaged or altered file is noticed when it is read. Files of plain text are read as
// they are.
class SaveCrypt {
public:
    static constexpr std::string_view MAGIC = "SVLT";
    static constexpr size_t HEAD = 44;        // bytes before the text

    static bool write_text(const std::string& path, const std::string& text);     // true: all of it is on the disk
    static std::string read_text(const std::string& path);                        // "" when it can't be had whole
    static bool is_encrypted(const std::string& path);

    static std::string pack(const std::string& text);
    static std::string unpack(const std::string& bytes);
    static const std::string& key();
};
