#include "engine/sound/sound.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/sound/music_player.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

// SDL's sound device calls feed_device() in a thread of its own whenever it needs data. OpenAL then mixes the sounds
// into memory; before that, the music is refilled and the fades advance. While the game is silent, step() advances the
// fades instead, and nothing is mixed.
//
// A sound that is played for the first time is decoded by another thread and starts when that is done, except while
// recording. If the main thread did it, ten new monsters that cry out at the same time could delay a frame.
namespace {

constexpr int RATE = sound::Recording::RATE;
constexpr int BLOCK = 1024;  // samples per channel that are mixed at once, 21 ms
// OpenAL limits the gain of a source to 1, but we need up to 4 (+12 dB). So each source gets a quarter of its gain, and
// the listener's gain is 4 times as large.
constexpr double HEADROOM = 4;
constexpr double CENTRE = 1.414;   // gain of short sounds, because OpenAL plays mono sounds 3 dB too quietly
constexpr double CEILING = 0.944;  // largest sample value after mixing, -0.5 dB

struct Clip {
    std::string path;
    ALuint buffer = 0;   // OpenAL's number for the decoded sound; 0 until it is decoded, and while the game is silent
    double seconds = 0;  // length; 0 until it is known
    bool asked = false;  // the decoder thread was asked to decode it
};

struct Voice {
    ALuint source = 0;
    double left = 0;  // s until its sound ends; up to 1 while the clip is decoded
    double db = 0, pitch = 1;
    int pending_clip = 0;  // number of the clip that starts as soon as it is decoded; 0: none
};

struct BusState {
    double volume = 1;
    bool mute = false;
    double gain() const { return mute ? 0 : volume; }
};

std::mutex lock;             // guards the clips, voices, players and buses below
ALCdevice* mixer = nullptr;  // OpenAL; null while silent
ALCcontext* context = nullptr;
SDL_AudioDeviceID device = 0;  // 0 while silent or recording, or if there is no device any more
bool is_paused = false;
std::vector<Clip> clips;
std::deque<int> undecoded;  // numbers of clips that the decoder thread must decode; 0 ends the thread
std::condition_variable asked;
std::thread* decoder = nullptr;  // null while silent or recording
Voice voices[sound::VOICES];
MusicPlayer players[sound::PLAYERS];
BusState buses[sound::BUSES];
std::unique_ptr<sound::Recording> recording;  // null, except between start_recording() and finish_recording()

double linear(double db) { return db <= sound::SILENCE_DB ? 0 : std::pow(10, db / 20); }

void set_gain(ALuint source, double db, sound::Bus bus) {
    double gain = linear(db) * buses[bus].gain() * (bus == sound::SFX ? CENTRE : 1);
    if (mixer)
        alSourcef(source, AL_GAIN, float(std::min(gain / HEADROOM, 1.0)));
}

void apply_volume(sound::Bus bus) {
    if (!mixer)
        return;
    if (bus == sound::MASTER)
        alListenerf(AL_GAIN, float(HEADROOM * buses[bus].gain()));
    if (bus == sound::SFX)
        for (Voice& voice : voices)
            set_gain(voice.source, voice.db, bus);
    if (bus == sound::MUSIC)
        for (MusicPlayer& player : players)
            set_gain(player.source, player.db, bus);
}

void advance(double seconds) {
    for (Voice& voice : voices)
        voice.left = std::max(0.0, voice.left - seconds);
    bool heard = buses[sound::MASTER].gain() > 0 && buses[sound::MUSIC].gain() > 0;
    for (MusicPlayer& player : players) {
        player.advance(seconds, heard);
        set_gain(player.source, player.db, sound::MUSIC);
    }
}

void mix(float* out, int frames) {
    std::lock_guard hold(lock);
    advance(double(frames) / RATE);
    alcRenderSamplesSOFT(mixer, out, frames);
    for (int i = 0; i < frames * 2; i++)
        out[i] = std::clamp(out[i], -1.0f, 1.0f) * float(CEILING);
}

void feed_device(void*, Uint8* bytes, int size) { mix(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float))); }

void mix_into_recording(double seconds) {
    size_t from = recording->samples.size();
    recording->samples.resize(from + size_t(std::lround(seconds * RATE)) * 2);
    for (size_t at = from; at < recording->samples.size(); at += BLOCK * 2)
        mix(&recording->samples[at], int(std::min<size_t>(BLOCK * 2, recording->samples.size() - at)) / 2);
}

void mix_unheard(double seconds) {
    float unheard[BLOCK * 2];
    for (int left = int(std::lround(seconds * RATE)); left > 0; left -= BLOCK)
        mix(unheard, std::min(left, BLOCK));
}

void fill(Clip& clip, const Samples& samples) {
    alGenBuffers(1, &clip.buffer);
    alBufferData(clip.buffer, samples.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data.data(),
                 ALsizei(samples.data.size() * 2), samples.rate);
}

void start(Voice& voice, const Clip& clip) {
    voice.pending_clip = 0;
    voice.left = clip.seconds / voice.pitch;
    if (!clip.buffer)
        return;
    alSourcei(voice.source, AL_BUFFER, ALint(clip.buffer));
    alSourcef(voice.source, AL_PITCH, float(voice.pitch));
    set_gain(voice.source, voice.db, sound::SFX);
    alSourcePlay(voice.source);
}

// Decodes a clip in the calling thread. Used while recording, when a delay does no harm.
void decode(Clip& clip) {
    Samples samples;
    if (!read_samples(clip.path, samples))
        return;
    clip.seconds = samples.seconds();
    fill(clip, samples);
}

void decode_clips() {
    std::unique_lock hold(lock);
    while (true) {
        asked.wait(hold, [] { return !undecoded.empty(); });
        int clip = undecoded.front();
        undecoded.pop_front();
        if (!clip)
            return;
        std::string path = clips[size_t(clip - 1)].path;
        hold.unlock();
        Samples samples;
        bool whole = read_samples(path, samples);
        hold.lock();
        Clip& done = clips[size_t(clip - 1)];
        if (whole) {
            done.seconds = samples.seconds();
            fill(done, samples);
        }
        for (Voice& voice : voices)
            if (voice.pending_clip == clip)
                start(voice, done);
    }
}

void end_decoder() {
    if (!decoder)
        return;
    {
        std::lock_guard hold(lock);
        undecoded.assign(1, 0);
    }
    asked.notify_one();
    decoder->join();
    delete decoder;
    decoder = nullptr;
}

bool open_mixer() {
    const ALCint wanted[] = {ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_FREQUENCY,
                             RATE,
                             ALC_OUTPUT_LIMITER_SOFT,
                             ALC_TRUE,
                             ALC_HRTF_SOFT,
                             ALC_FALSE,
                             0};
    mixer = alcLoopbackOpenDeviceSOFT(nullptr);
    context = mixer ? alcCreateContext(mixer, wanted) : nullptr;
    return context && alcMakeContextCurrent(context);
}

void close_mixer() {
    alcMakeContextCurrent(nullptr);
    if (context)
        alcDestroyContext(context);
    if (mixer)
        alcCloseDevice(mixer);
    context = nullptr;
    mixer = nullptr;
}

bool open_device() {
    SDL_AudioSpec spec{};
    spec.freq = RATE;
    spec.format = AUDIO_F32SYS;
    spec.channels = 2;
    spec.samples = BLOCK;
    spec.callback = feed_device;
    device = SDL_OpenAudioDevice(nullptr, 0, &spec, nullptr, 0);
    return device;
}

void make_sources() {
    for (Voice& voice : voices)
        alGenSources(1, &voice.source);
    for (MusicPlayer& player : players)
        player.make_source();
    apply_volume(sound::MASTER);
}

}  // namespace

void sound::init(bool silent) {
    quit();
    if (silent)
        return;
    if (!open_mixer() || SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || !open_device()) {
        Log::warn(std::string("no sound device, the game stays silent: ") + SDL_GetError());
        quit();
        return;
    }
    make_sources();
    decoder = new std::thread(decode_clips);
    SDL_PauseAudioDevice(device, 0);
}

void sound::follow_device() {
    if (!mixer || recording || SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED)
        return;
    if (device)
        SDL_CloseAudioDevice(device);
    if (open_device())
        SDL_PauseAudioDevice(device, is_paused);
}

bool sound::start_recording() {
    quit();
    if (!open_mixer()) {
        close_mixer();
        return false;
    }
    make_sources();
    recording = std::make_unique<Recording>();
    return true;
}

sound::Recording sound::finish_recording() {
    Recording full = recording ? std::move(*recording) : Recording();
    quit();
    return full;
}

void sound::quit() {
    recording.reset();
    end_decoder();
    if (device)
        SDL_CloseAudioDevice(device);  // waits until feed_device() has returned for the last time
    if (SDL_WasInit(SDL_INIT_AUDIO))
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    device = 0;
    is_paused = false;
    for (MusicPlayer& player : players) {
        player.stop();
        player = {};
    }
    for (Voice& voice : voices)
        voice = {};
    for (Clip& clip : clips) {
        clip.buffer = 0;
        clip.asked = false;
    }
    if (mixer)
        close_mixer();  // also deletes the sources and buffers
}

bool sound::is_silent() { return !mixer; }

void sound::pause(bool on) {
    is_paused = on;
    if (device)
        SDL_PauseAudioDevice(device, on);
}

void sound::step(double seconds) {
    if (!mixer)
        advance(seconds);
    else if (recording)
        mix_into_recording(seconds);
    else if (!device)
        mix_unheard(seconds);
}

void sound::set_volume(Bus bus, double linear) {
    std::lock_guard hold(lock);
    buses[bus].volume = std::clamp(linear, 0.0, 1.0);
    apply_volume(bus);
}

void sound::set_mute(Bus bus, bool mute) {
    std::lock_guard hold(lock);
    buses[bus].mute = mute;
    apply_volume(bus);
}

int sound::load(const std::string& path) {
    Clip clip{.path = path};
    if (!mixer)
        clip.seconds = read_length(path);
    if (mixer ? !files::exists(path) : clip.seconds <= 0)
        return 0;
    std::lock_guard hold(lock);
    clips.push_back(clip);
    return int(clips.size());
}

void sound::play(int voice, int clip, double db, double pitch) {
    std::lock_guard hold(lock);
    if (clip < 1 || clip > int(clips.size()))
        return;
    Clip& played = clips[size_t(clip - 1)];
    Voice& to = voices[voice];
    to.db = db;
    to.pitch = std::max(pitch, 0.05);
    if (mixer)
        alSourceStop(to.source);
    if (recording) {
        recording->started.push_back({double(recording->samples.size()) / 2 / RATE, voice, played.path, db, to.pitch});
        if (!played.buffer)
            decode(played);
    }
    if (!mixer || played.buffer)
        return start(to, played);
    to.pending_clip = clip;
    to.left = 1;  // while the clip is decoded, the voice counts as playing for up to 1 s
    if (std::exchange(played.asked, true))
        return;
    undecoded.push_back(clip);
    asked.notify_one();
}

void sound::stop(int voice) {
    std::lock_guard hold(lock);
    voices[voice].left = 0;
    voices[voice].pending_clip = 0;
    if (mixer)
        alSourceStop(voices[voice].source);
}

bool sound::is_playing(int voice) {
    std::lock_guard hold(lock);
    return voices[voice].left > 0;
}

bool sound::start_music(int player, const std::string& path, double db) {
    std::unique_ptr<OggLoop> ogg = OggLoop::open(path);
    if (!ogg || ogg->channels() > 2)
        return false;
    std::lock_guard hold(lock);
    players[player].start(std::move(ogg), db);
    set_gain(players[player].source, db, MUSIC);
    return true;
}

void sound::fade_music(int player, double db, double seconds, bool then_stop) {
    std::lock_guard hold(lock);
    players[player].fade(db, seconds, then_stop);
}

void sound::stop_music(int player) {
    std::lock_guard hold(lock);
    players[player].stop();
}

bool sound::is_music_playing(int player) {
    std::lock_guard hold(lock);
    return players[player].plays();
}

double sound::music_db(int player) {
    std::lock_guard hold(lock);
    return players[player].db;
}
