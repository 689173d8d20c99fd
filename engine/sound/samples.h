#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// Decoded sound: 16-bit samples, channels interleaved.
struct Samples {
    int rate = 0;
    int channels = 0;
    std::vector<int16_t> data;

    int frames() const { return channels ? int(data.size()) / channels : 0; }
    double seconds() const { return rate ? double(frames()) / rate : 0; }
};

// Reads a whole wav (16-bit) or ogg file. If it is broken, logs a warning and returns false.
bool read_samples(const std::string& path, Samples& samples);
double read_length(const std::string& path);  // s; 0 if it can't be read

// An ogg file that is decoded piece by piece and starts again at its end. A file made for looping ends with a
// copy of its first BLEND seconds. There the end is cross-faded into the start: compression has changed both a
// little, so a hard cut would click.
class OggLoop {
public:
    static constexpr double BLEND = 0.02;
    static std::unique_ptr<OggLoop> open(const std::string& path);  // null if it can't be read
    ~OggLoop();

    int rate() const;
    int channels() const;
    double seconds() const;
    void read(int frames, std::vector<int16_t>& data);
    void read_all(std::vector<int16_t>& data);  // from the current position to the end, no loop

private:
    struct File;
    explicit OggLoop(std::unique_ptr<File> file);
    std::unique_ptr<File> _file;
    std::vector<int16_t> _start;  // the first BLEND seconds, into which the end fades
    int64_t _at = 0, _end = 0;    // samples, counted over all channels
};
