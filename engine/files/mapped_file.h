#pragma once
#include <string>
#include <string_view>

// A packed file seen where the system keeps it, without a copy of it. Not for the player's files: those change.
class MappedFile {
public:
    explicit MappedFile(const std::string& path);
    ~MappedFile();
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;

    std::string_view bytes() const { return _bytes; }       // none when it can't be read

private:
    std::string_view _bytes;
};
