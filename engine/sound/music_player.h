#pragma once
#include "engine/sound/samples.h"
#include "engine/sound/sound.h"

// One piece of music, decoded while it plays, again and again. Without a source of the mixer it only
// keeps time. Whoever mixes gives it its loudness.
class MusicPlayer {
public:
    unsigned source = 0;                   // of the mixer; 0 while silent
    double db = sound::SILENCE_DB;

    void make_source();
    void start(std::unique_ptr<OggLoop> piece, double at_db);
    void fade(double to_db, double seconds, bool then_stop);     // even in dB; replaces a running fade
    void advance(double seconds, bool heard);      // what nobody hears isn't decoded: it goes on from there later
    void stop();
    bool plays() const { return _piece != nullptr; }

private:
    void _refill();
    void _take_back(int which);            // buffers that the mixer has: all, or those that were played
    std::unique_ptr<OggLoop> _piece;
    std::vector<unsigned> _idle;           // buffers that wait to be filled
    double _fade_to = 0, _fade_left = 0;   // dB, s
    bool _then_stop = false;
};
