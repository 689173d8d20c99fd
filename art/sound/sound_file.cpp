#include "art/sound/sound_file.h"

#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>

namespace {

bool write_bytes(const std::string& path, const std::string& bytes) {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    file.write(bytes.data(), std::streamsize(bytes.size()));
    return bool(file.flush());
}

void add_number(std::string& bytes, uint32_t number, int size) {
    for (int i = 0; i < size; i++)
        bytes += char(number >> (8 * i));
}

}  // namespace

bool write_wav(const std::string& path, const std::vector<Wave>& channels, int rate) {
    uint32_t width = uint32_t(channels.size()), size = uint32_t(channels[0].size()) * width * 2;
    std::string bytes = "RIFF";
    add_number(bytes, 36 + size, 4);
    bytes += "WAVEfmt ";
    add_number(bytes, 16, 4);
    add_number(bytes, 1, 2);
    add_number(bytes, width, 2);
    add_number(bytes, uint32_t(rate), 4);
    add_number(bytes, uint32_t(rate) * width * 2, 4);
    add_number(bytes, width * 2, 2);
    add_number(bytes, 16, 2);
    bytes += "data";
    add_number(bytes, size, 4);
    for (size_t i = 0; i < channels[0].size(); i++)
        for (const Wave& channel : channels)
            add_number(bytes, uint32_t(std::lrint(std::clamp(channel[i], -1.0f, 1.0f) * 32767)), 2);
    return write_bytes(path, bytes);
}

bool write_ogg(const std::string& path, const std::vector<Wave>& channels, int rate, double quality) {
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, long(channels.size()), rate, float(quality)) != 0) {
        vorbis_info_clear(&info);
        return false;
    }
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    std::string bytes;
    ogg_page page;
    auto add_page = [&] {
        bytes.append(reinterpret_cast<char*>(page.header), size_t(page.header_len));
        bytes.append(reinterpret_cast<char*>(page.body), size_t(page.body_len));
    };
    ogg_packet head[3];
    vorbis_analysis_headerout(&state, &comment, &head[0], &head[1], &head[2]);
    for (ogg_packet& packet : head)
        ogg_stream_packetin(&stream, &packet);
    while (ogg_stream_flush(&stream, &page))
        add_page();

    size_t length = channels[0].size(), count = 1;
    for (size_t at = 0; count > 0; at += count) {
        count = std::min<size_t>(4096, length - at);
        if (count) {
            float** to = vorbis_analysis_buffer(&state, int(count));
            for (size_t c = 0; c < channels.size(); c++)
                std::copy_n(channels[c].begin() + long(at), count, to[c]);
        }
        vorbis_analysis_wrote(&state, int(count));  // 0 closes the stream
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page))
                    add_page();
            }
        }
    }
    while (ogg_stream_flush(&stream, &page))
        add_page();
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return write_bytes(path, bytes);
}

bool read_sound(const std::string& path, std::vector<Wave>& channels, int& rate) {
    channels.clear();
    if (path.ends_with(".wav")) {  // only our own files: a header of 44 bytes, 16 bits per sample
        std::ifstream file(path, std::ios::binary);
        std::string bytes((std::istreambuf_iterator<char>(file)), {});
        if (bytes.size() < 46)
            return false;
        auto number = [&](size_t at) { return uint8_t(bytes[at]) | uint8_t(bytes[at + 1]) << 8; };
        rate = number(24) | number(26) << 16;
        channels.resize(size_t(number(22)));
        for (size_t at = 44; at + 2 * channels.size() <= bytes.size();)
            for (Wave& channel : channels) {
                channel.push_back(float(int16_t(number(at))) / 32768);
                at += 2;
            }
        return true;
    }
    OggVorbis_File ogg;
    if (ov_fopen(path.c_str(), &ogg) != 0)
        return false;
    rate = int(ov_info(&ogg, -1)->rate);
    channels.resize(size_t(ov_info(&ogg, -1)->channels));
    float** piece = nullptr;
    int section = 0;
    for (long got; (got = ov_read_float(&ogg, &piece, 4096, &section)) > 0;)
        for (size_t c = 0; c < channels.size(); c++)
            channels[c].insert(channels[c].end(), piece[c], piece[c] + got);
    ov_clear(&ogg);
    return true;
}

bool write_bake(const std::string& packed, const std::string& kind, const std::string& name,
                const std::vector<std::string>& made, const std::vector<std::string>& faults) {
    std::string notes = packed + "/.baked/" + kind + "/" + name, list, complaints;
    std::set<std::string> kept(made.begin(), made.end());
    std::ifstream before(notes + ".list");
    for (std::string file; std::getline(before, file);)
        if (!file.empty() && !kept.count(file)) {
            std::error_code ignored;
            std::filesystem::remove(packed + "/" + file, ignored);
        }
    for (const std::string& file : kept)
        list += file + "\n";
    for (const std::string& fault : faults)
        complaints += fault + "\n";
    std::fputs(complaints.c_str(), stderr);
    return write_bytes(notes + ".faults", complaints) && write_bytes(notes + ".list", list);
}
