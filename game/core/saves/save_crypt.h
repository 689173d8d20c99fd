#pragma once
#include <string>
#include <string_view>

// The file format of all saves: magic, MD5 digest, length, initialisation vector and the encrypted text.
// Reading notices damaged or altered files. Files with plain text are read as they are.
class SaveCrypt {
public:
    static constexpr std::string_view MAGIC = "SVLT";
    static constexpr size_t HEAD = 44;  // bytes before the text

    // Returns true when all of it is on the disk.
    static bool write_text(const std::string& path, const std::string& text);
    static std::string read_text(const std::string& path);  // "" if it can't be read completely
    static bool is_encrypted(const std::string& path);

    static std::string pack(const std::string& text);
    static std::string unpack(const std::string& bytes);
    static const std::string& key();
};
