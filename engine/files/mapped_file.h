#pragma once
#include <string>
#include <string_view>

// A packed file that is mapped into memory, which is usually faster than reading it. Don't use it for files of
// the user folder: if such a file becomes shorter while it is mapped, the game can crash.
class MappedFile {
public:
    explicit MappedFile(const std::string& path);
    ~MappedFile();
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;

    std::string_view bytes() const { return _bytes; }  // empty if it can't be read

private:
    std::string_view _bytes;
};
