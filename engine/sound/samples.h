#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// Sound as it comes out of a file: 16-bit samples, channels interleaved.
struct Samples {
    int rate = 0;
    int channels = 0;
    std::vector<int16_t> data;

    int frames() const { return channels ? int(data.size()) / channels : 0; }
    double seconds() const { return rate ? double(frames()) / rate : 0; }
};

// Reads a whole wav (16-bit) or ogg file; false, with a line in the log, when it is broken.
bool read_samples(const std::string& path, Samples& samples);
double read_length(const std::string& path);       // s, without decoding it; 0 when it is broken

// An ogg file that is decoded piece by piece and starts again at its end. A looping file ends with
// a copy of its first BLEND seconds: the end fades over into the start there, since two separately
// packed ends never meet without a click.
class OggLoop {
public:
    static constexpr double BLEND = 0.02;
    static std::unique_ptr<OggLoop> open(const std::string& path);   // none when it can't be read
    ~OggLoop();

    int rate() const;
    int channels() const;
    double seconds() const;
    void read(int frames, std::vector<int16_t>& data);
    void read_all(std::vector<int16_t>& data);                       // once through, from where it is

private:
    struct File;
    explicit OggLoop(std::unique_ptr<File> file);
    std::unique_ptr<File> _file;
    std::vector<int16_t> _start;       // what the end fades into
    int64_t _at = 0, _end = 0;         // samples, all channels counted
};
