#include "game/core/music.h"

#include "engine/sound/sound.h"

namespace {

constexpr double FADE = 1.5;  // s to fade a piece in or out
constexpr double BASE_DB = -6;
constexpr double START_DB = -40;

Id track;
int active = 0;  // the music player in use; the other one fades out

}  // namespace

void Music::play(Id id) {
    // A phone may start the game again within the same process. `track` is then still set, but nothing plays.
    if (id == track && sound::is_music_playing(active))
        return;
    int next = 1 - active;
    if (!id.empty() && !sound::start_music(next, "assets/music/" + id.text() + ".ogg", START_DB))
        return;
    sound::fade_music(active, sound::SILENCE_DB, FADE, true);
    if (!id.empty())
        sound::fade_music(next, BASE_DB, FADE);
    track = id;
    active = next;
}

Id Music::current() { return track; }

void Music::reset() {
    for (int player = 0; player < sound::PLAYERS; player++)
        sound::stop_music(player);
    track = {};
    active = 0;
}
