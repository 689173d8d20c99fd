#pragma once
#include <string>
#include <vector>

// Sound output: 16 voices for short sounds, and two players that stream looping music. A separate thread
// mixes them, so that a slow frame doesn't interrupt the sound, and limits the level to -0.5 dB. Which sound
// gets a voice is decided by the game.
namespace sound {

constexpr int VOICES = 16;
constexpr int PLAYERS = 2;
constexpr double SILENCE_DB = -80;

enum Bus { MASTER, SFX, MUSIC, BUSES };

// With `silent`, no sound device is opened, but sounds and fades last as long as usual. The same happens on a
// machine without a sound device.
void init(bool silent);
void quit();
bool is_silent();
void pause(bool on);  // stops all sounds, or lets them continue where they stopped
// Call it when a sound device was added or removed. If the current one is gone, the sounds continue on another.
void follow_device();
void step(double seconds);  // real time; once a frame, also in pause

void set_volume(Bus bus, double linear);
void set_mute(Bus bus, bool mute);

// Short sounds. The number of a clip stays valid after quit() and init().

// Returns the number of a wav or ogg file, or 0 if it is missing. It is decoded when it is first played.
int load(const std::string& path);
void play(int voice, int clip, double db, double pitch);  // replaces what the voice was playing
void stop(int voice);
bool is_playing(int voice);

// Music: an ogg file that is looped without a gap.

// Returns false if the file can't be read. The old music then plays on.
bool start_music(int player, const std::string& path, double db);
// Fades evenly in dB. Replaces a running fade.
void fade_music(int player, double db, double seconds, bool then_stop = false);
void stop_music(int player);
bool is_music_playing(int player);
double music_db(int player);

// Records the sound instead of playing it: step() then mixes into a `Tape`, as fast as it is called.
// start_recording() ends all sounds, like init().
struct StartedSound {
    double at = 0;  // s from the start of the tape
    int voice = 0;
    std::string path;
    double db = 0, pitch = 1;
};
struct Recording {
    static constexpr int RATE = 48000;
    std::vector<float> samples;         // left and right channel interleaved
    std::vector<StartedSound> started;  // every short sound that was started
};
bool start_recording();
Recording finish_recording();  // returns the recording; afterwards the game is silent

}  // namespace sound
