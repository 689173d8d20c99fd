#include "engine/sound/samples.h"

#include "engine/app/log.h"
#include "engine/files/mapped_file.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdio>
#include <cstring>

struct OggLoop::File {
    MappedFile file;
    std::string_view bytes = file.bytes();
    size_t at = 0;
    OggVorbis_File ogg{};
    bool open = false;

    explicit File(const std::string& path) : file(path) {}

    ~File() {
        if (open)
            ov_clear(&ogg);
    }

    bool start() {
        ov_callbacks calls{&read, &seek, nullptr, &tell};
        open = ov_open_callbacks(this, &ogg, nullptr, 0, calls) == 0;
        return open;
    }

    // Decodes at most `samples` samples, all channels together. Returns how many it has decoded; 0 at the end of the
    // file.
    int decode(int16_t* to, int samples) {
        int section = 0;
        for (;;) {
            long got = ov_read(&ogg, reinterpret_cast<char*>(to), samples * 2, 0, 2, 1, &section);
            if (got != OV_HOLE)
                return got > 0 ? int(got / 2) : 0;
        }
    }

    static size_t read(void* to, size_t size, size_t count, void* self) {
        File& file = *static_cast<File*>(self);
        size_t bytes = std::min(size * count, file.bytes.size() - file.at);
        std::memcpy(to, file.bytes.data() + file.at, bytes);
        file.at += bytes;
        return size ? bytes / size : 0;
    }
    static int seek(void* self, ogg_int64_t offset, int whence) {
        File& file = *static_cast<File*>(self);
        int64_t to = offset;
        if (whence == SEEK_CUR)
            to += int64_t(file.at);
        else if (whence == SEEK_END)
            to += int64_t(file.bytes.size());
        if (to < 0 || to > int64_t(file.bytes.size()))
            return -1;
        file.at = size_t(to);
        return 0;
    }
    static long tell(void* self) { return long(static_cast<File*>(self)->at); }
};

OggLoop::OggLoop(std::unique_ptr<File> file) : _file(std::move(file)) {
    _end = std::max<int64_t>(0, ov_pcm_total(&_file->ogg, -1)) * channels();
}
OggLoop::~OggLoop() = default;

std::unique_ptr<OggLoop> OggLoop::open(const std::string& path) {
    auto file = std::make_unique<File>(path);
    if (file->bytes.empty())
        return nullptr;
    if (!file->start()) {
        Log::warn(path + " is no ogg file");
        return nullptr;
    }
    return std::unique_ptr<OggLoop>(new OggLoop(std::move(file)));
}

int OggLoop::rate() const { return int(ov_info(&_file->ogg, -1)->rate); }
int OggLoop::channels() const { return ov_info(&_file->ogg, -1)->channels; }
double OggLoop::seconds() const { return double(_end) / channels() / rate(); }

void OggLoop::read(int frames, std::vector<int16_t>& data) {
    const int64_t blend = int64_t(BLEND * rate()) * channels();
    if (_start.empty()) {
        _start.resize(size_t(blend));
        for (size_t filled = 0; int got = _file->decode(_start.data() + filled, int(_start.size() - filled));)
            filled += size_t(got);
        ov_pcm_seek(&_file->ogg, 0);
    }
    data.assign(size_t(frames) * size_t(channels()), 0);
    for (size_t filled = 0; filled < data.size();) {
        int got = _file->decode(data.data() + filled, int(data.size() - filled));
        for (size_t i = filled; i < filled + size_t(got); i++, _at++) {
            int64_t into = _at - (_end - blend);
            if (into >= 0 && into < blend)
                data[i] = int16_t((data[i] * (blend - into) + _start[size_t(into)] * into) / blend);
        }
        filled += size_t(got);
        if (got > 0)
            continue;
        if (_at <= blend || ov_pcm_seek(&_file->ogg, blend / channels()) != 0)
            return;  // the file is shorter than BLEND or damaged; the rest of `data` stays silent
        _at = blend;
    }
}

void OggLoop::read_all(std::vector<int16_t>& data) {
    int16_t piece[4096];
    while (int got = _file->decode(piece, 4096))
        data.insert(data.end(), piece, piece + got);
}

static bool read_wav(const std::string& path, Samples& samples) {
    MappedFile file(path);
    SDL_AudioSpec kind{};
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(file.bytes().data(), int(file.bytes().size())), 1, &kind, &bytes, &size))
        return false;
    samples = {kind.freq, kind.channels, {}};
    if (kind.format == AUDIO_S16 && kind.channels <= 2) {
        samples.data.resize(size / 2);
        std::memcpy(samples.data.data(), bytes, samples.data.size() * 2);
    }
    SDL_FreeWAV(bytes);
    return !samples.data.empty();
}

bool read_samples(const std::string& path, Samples& samples) {
    if (path.ends_with(".ogg")) {
        std::unique_ptr<OggLoop> ogg = OggLoop::open(path);
        if (!ogg || ogg->channels() > 2)
            return false;
        samples.rate = ogg->rate();
        samples.channels = ogg->channels();
        ogg->read_all(samples.data);
        return !samples.data.empty();
    }
    bool whole = read_wav(path, samples);
    if (!whole)
        Log::warn(path + " is no 16-bit wav file");
    return whole;
}

double read_length(const std::string& path) {
    if (path.ends_with(".ogg")) {
        std::unique_ptr<OggLoop> ogg = OggLoop::open(path);
        return ogg ? ogg->seconds() : 0;
    }
    Samples samples;
    return read_samples(path, samples) ? samples.seconds() : 0;
}
