#pragma once
#include "engine/sound/samples.h"
#include "engine/sound/sound.h"

// Plays a piece of music in a loop, decoding it on the way. While the game is silent there is no OpenAL
// source, and only fades advance. The caller sets the source's gain from `db`.
class MusicPlayer {
public:
    unsigned source = 0;  // OpenAL source; 0 while silent
    double db = sound::SILENCE_DB;

    void make_source();
    void start(std::unique_ptr<OggLoop> piece, double at_db);
    void fade(double to_db, double seconds, bool then_stop);  // linear in dB; replaces a running fade
    void advance(double seconds, bool heard);  // while not `heard`, the music is paused instead of decoded
    void stop();
    bool plays() const { return _music != nullptr; }

private:
    void _refill();
    void _unqueue(int which);  // unqueues AL_BUFFERS_QUEUED (all buffers) or AL_BUFFERS_PROCESSED (played)
    std::unique_ptr<OggLoop> _music;
    std::vector<unsigned> _free_buffers;  // buffers to be filled
    double _fade_to = 0, _fade_left = 0;  // dB, s
    bool _then_stop = false;
};
