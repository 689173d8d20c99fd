#include "engine/files/mapped_file.h"

#include "engine/files/files.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

MappedFile::MappedFile(const std::string& path) {
    int file = ::open(files::absolute(path).c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about {};
    if (file >= 0 && ::fstat(file, &about) == 0 && S_ISREG(about.st_mode) && about.st_size > 0) {
        void* start = ::mmap(nullptr, size_t(about.st_size), PROT_READ, MAP_PRIVATE, file, 0);
        if (start != MAP_FAILED) {
            ::madvise(start, size_t(about.st_size), MADV_WILLNEED);
            _bytes = {static_cast<const char*>(start), size_t(about.st_size)};
        }
    }
    if (file >= 0)
        ::close(file);
}

MappedFile::~MappedFile() {
    if (!_bytes.empty())
        ::munmap(const_cast<char*>(_bytes.data()), _bytes.size());
}
