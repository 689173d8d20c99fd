#pragma once
#include <string>
#include <string_view>

// The file format of all saves: a magic number, the MD5 digest and the length of the text, an initialisation vector,
// and the encrypted text. The digest shows whether the text is damaged. Files with unencrypted text can be read, too.
class SaveCrypt {
public:
    static constexpr std::string_view MAGIC = "SVLT";
    static constexpr size_t HEAD = 44;  // number of bytes before the encrypted text

    // Returns true if the complete text is on the disk.
    static bool write_text(const std::string& path, const std::string& text);
    static std::string read_text(const std::string& path);  // "" if it can't be read completely
    static bool is_encrypted(const std::string& path);

    static std::string pack(const std::string& text);
    static std::string unpack(const std::string& bytes);
    static const std::string& key();
};
