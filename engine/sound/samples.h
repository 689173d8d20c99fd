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

// Decodes a 16-bit wav file or an ogg file. Returns false if the file can't be read or has more than two channels.
bool read_samples(const std::string& path, Samples& samples);
double read_length(const std::string& path);  // length of a wav or ogg file in s; 0 if it can't be read

// An ogg file that is decoded part by part and repeated without a gap. The music files end with a copy of their first
// BLEND seconds, and there the end is cross-faded into the start. A hard cut would click, because the compression has
// changed both a little.
class OggLoop {
public:
    static constexpr double BLEND = 0.02;                           // s, length of the cross-fade
    static std::unique_ptr<OggLoop> open(const std::string& path);  // null if it can't be read
    ~OggLoop();

    int rate() const;
    int channels() const;
    double seconds() const;
    void read(int frames, std::vector<int16_t>& data);  // the next `frames` samples of each channel, interleaved
    void read_all(std::vector<int16_t>& data);          // adds the samples up to the end of the file to `data`

private:
    struct File;
    explicit OggLoop(std::unique_ptr<File> file);
    std::unique_ptr<File> _file;
    std::vector<int16_t> _start;  // samples of the first BLEND seconds
    int64_t _at = 0, _end = 0;    // current position and end of the file, in samples of all channels together
};
