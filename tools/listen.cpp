#include "engine/app/commands.h"
#include "engine/files/files.h"
#include "engine/sound/sound.h"
#include "game/core/music.h"

#include <fstream>

// `listen /tmp/fight` starts recording what a player would hear. `listen off` writes the mix as raw
// samples, and a list of the sounds in it. art/sound/hear turns them into a WAV file, an image and figures.
static const bool known = Commands::add("listen", [](const Words& words) -> std::string {
    static std::string path;
    if (words.size() != 1)
        return "usage: listen PATH, and later: listen off";
    Id music = Music::current();
    Music::reset();
    if (words[0] != "off") {
        path = words[0];
        bool runs = sound::start_recording();
        Music::play(music);
        return runs ? "" : "the game runs without sound, so there is nothing to record";
    }
    sound::Recording tape = sound::finish_recording();
    Music::play(music);
    std::ofstream mix(path + ".tape", std::ios::binary), list(path + ".list");
    mix.write(reinterpret_cast<const char*>(tape.samples.data()), std::streamsize(tape.samples.size() * sizeof(float)));
    for (const sound::StartedSound& started : tape.started)
        list << started.at << ' ' << started.voice << ' ' << started.db << ' ' << started.pitch << ' '
             << files::absolute(started.path) << '\n';
    return mix.flush() && list.flush() ? "" : "can't write " + path + ".tape and " + path + ".list";
});
