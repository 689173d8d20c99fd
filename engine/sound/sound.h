#pragma once
#include <string>
#include <vector>

// Everything one hears: 16 voices for short sounds and two players that stream looping music.
// They are mixed on a thread of their own, so that a slow frame never cuts them, and held under
// a ceiling of -0.5 dB. Who may sound when is not decided here.
namespace sound {

constexpr int VOICES = 16;
constexpr int PLAYERS = 2;
constexpr double SILENCE_DB = -80;

enum Bus { MASTER, SFX, MUSIC, BUSES };

// Silent: nothing is opened, yet voices and fades last as long as they would. That is also how
// a machine without a sound device ends up.
void init(bool silent);
void quit();
bool is_silent();
void pause(bool on);                                 // all that sounds holds on where it is
void follow_device();                                // it may be gone, or another one have come: all goes on there
void step(double seconds);                           // real time; once a frame, also in pause

void set_volume(Bus bus, double linear);
void set_mute(Bus bus, bool mute);

// Short sounds. A clip stays known for the whole run, also over quit() and init().
int load(const std::string& path);                   // wav or ogg; 0 when there is none. Decoded when it is first played
void play(int voice, int clip, double db, double pitch);   // cuts what the voice played
void stop(int voice);
bool is_playing(int voice);

// Music: an ogg file, again and again without a gap.
bool start_music(int player, const std::string& path, double db);   // false, and no change, without a file
void fade_music(int player, double db, double seconds, bool then_stop = false);   // even in dB; replaces a running fade
void stop_music(int player);
bool is_music_playing(int player);
double music_db(int player);

// Instead of a device everything is mixed onto a tape, exactly as it would be heard, and as fast as
// step() is called. Like init() it ends what sounds.
struct Started {
    double at = 0;                                   // s from the tape's start
    int voice = 0;
    std::string path;
    double db = 0, pitch = 1;
};
struct Tape {
    static constexpr int RATE = 48000;
    std::vector<float> samples;                      // left and right in turn
    std::vector<Started> started;                    // all short sounds
};
bool start_tape();
Tape take_tape();                                    // and be silent from here on

}  // namespace sound
