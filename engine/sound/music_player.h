#pragma once
#include "engine/sound/samples.h"
#include "engine/sound/sound.h"

// Plays a piece of music in a loop and decodes it little by little. While the game is silent, nothing is decoded, but
// fades advance as usual. The caller sets the gain of `source` according to `db`.
class MusicPlayer {
public:
    unsigned source = 0;            // OpenAL source; 0 while silent
    double db = sound::SILENCE_DB;  // current volume

    void make_source();
    void start(std::unique_ptr<OggLoop> piece, double at_db);
    void fade(double to_db, double seconds, bool then_stop);  // linear in dB; replaces a running fade
    void advance(double seconds, bool heard);                 // if `heard` is false, only fades advance
    void stop();
    bool plays() const { return _music != nullptr; }

private:
    void _refill();
    void _unqueue(int which);  // takes back all buffers (AL_BUFFERS_QUEUED) or those played (AL_BUFFERS_PROCESSED)
    std::unique_ptr<OggLoop> _music;
    std::vector<unsigned> _free_buffers;  // OpenAL buffers that can be filled with the next part of the music
    double _fade_to = 0, _fade_left = 0;  // target of the fade in dB; s that are left of the fade
    bool _then_stop = false;
};
