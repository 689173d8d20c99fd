#pragma once
#include <string>
#include <vector>

// Sound output: 16 voices for short sounds, and two players for looping music. The game decides which sound gets which
// voice. Usually a separate thread mixes the sounds, so that a slow frame doesn't interrupt them. The level is limited
// to -0.5 dB.
namespace sound {

constexpr int VOICES = 16;
constexpr int PLAYERS = 2;
constexpr double SILENCE_DB = -80;

enum Bus { MASTER, SFX, MUSIC, BUSES };

// If `silent` is set, or the machine has no sound device, nothing can be heard, but sounds and fades last as long as
// usual.
void init(bool silent);
void quit();
bool is_silent();
void pause(bool on);  // true stops all sounds, false continues them where they stopped
// Call it when a sound device was added or removed. If the current one is gone, the sounds continue on another one, if
// there is any.
void follow_device();
void step(double seconds);  // called by App::step() with the time that has passed, also while the tree is paused

void set_volume(Bus bus, double linear);
void set_mute(Bus bus, bool mute);

// Short sounds. The number of a clip stays valid after quit() and init().

// Returns the number of a new clip for a wav or ogg file, or 0 on failure. The file is usually decoded when the
// clip is first played.
int load(const std::string& path);
void play(int voice, int clip, double db, double pitch);  // ends what this voice was playing; pitch 2 is an octave up
void stop(int voice);
bool is_playing(int voice);

// Music: an ogg file that is looped without a gap.

// Replaces the player's music. Returns false on failure; the old music then plays on.
bool start_music(int player, const std::string& path, double db);
// Changes the volume linearly in dB until it reaches `db`. Replaces a running fade.
void fade_music(int player, double db, double seconds, bool then_stop = false);
void stop_music(int player);
bool is_music_playing(int player);
double music_db(int player);

// start_recording() ends all sounds. From then on, nothing can be heard, but each step() appends the sound of its
// seconds to a `Recording`. So a script can record faster than real time.
struct StartedSound {
    double at = 0;  // s since start_recording()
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
Recording finish_recording();  // ends the recording; the game is silent until init() is called

}  // namespace sound
