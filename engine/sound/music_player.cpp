#include "engine/sound/music_player.h"

#include <AL/al.h>

#include <algorithm>

namespace {
constexpr int BUFFERS = 4;
constexpr double BUFFER_SECONDS = 0.08;
}  // namespace

void MusicPlayer::make_source() {
    alGenSources(1, &source);
    _free_buffers.resize(BUFFERS);
    alGenBuffers(BUFFERS, _free_buffers.data());
}

void MusicPlayer::start(std::unique_ptr<OggLoop> piece, double at_db) {
    stop();
    _music = std::move(piece);
    db = at_db;
    if (source)
        _refill();
}

void MusicPlayer::fade(double to_db, double seconds, bool then_stop) {
    if (!_music)
        return;
    _fade_to = to_db;
    _fade_left = std::max(seconds, 0.001);
    _then_stop = then_stop;
}

void MusicPlayer::advance(double seconds, bool heard) {
    if (!_music)
        return;
    if (_fade_left > 0) {
        db += (_fade_to - db) * std::min(1.0, seconds / _fade_left);
        _fade_left -= seconds;
        if (_fade_left <= 0 && _then_stop)
            return stop();
    }
    if (source && heard)
        _refill();
}

void MusicPlayer::stop() {
    if (source && _music) {
        alSourceStop(source);
        _unqueue(AL_BUFFERS_QUEUED);
    }
    _music.reset();
    _fade_left = 0;
    db = sound::SILENCE_DB;
}

void MusicPlayer::_unqueue(int which) {
    ALint count = 0;
    alGetSourcei(source, which, &count);
    for (; count > 0; count--) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source, 1, &buffer);
        _free_buffers.push_back(buffer);
    }
}

void MusicPlayer::_refill() {
    _unqueue(AL_BUFFERS_PROCESSED);
    std::vector<int16_t> data;
    while (!_free_buffers.empty()) {
        _music->read(int(BUFFER_SECONDS * _music->rate()), data);
        ALuint buffer = _free_buffers.back();
        _free_buffers.pop_back();
        alBufferData(buffer, _music->channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, data.data(),
                     ALsizei(data.size() * 2), _music->rate());
        alSourceQueueBuffers(source, 1, &buffer);
    }
    ALint state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    if (state != AL_PLAYING)
        alSourcePlay(source);
}
