#include "game/core/sfx.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/sound/sound.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/core/tuning.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <utility>
#include <vector>

namespace {

constexpr int MAX_VARIANT = 8;
constexpr int SIMULTANEOUS_MS = 60;  // sounds that start within this time count as simultaneous
// dB by which most sounds are made quieter for each simultaneous one (at most two count). Otherwise their sum would be
// too loud for the mixer.
constexpr double CROWD_DB = 3;

struct Limit {
    int copies = 3;      // how often the same sound may play at once
    int gap_ms = 35;     // minimum time between two starts of the same sound
    bool yields = true;  // may be made quieter, or cut off for another sound; false for important sounds
};

// clang-format off
const std::unordered_map<Id, Limit> LIMITS = {
    {"rg_hit",            {.copies = 2, .gap_ms = 70}},
    {"rg_hit_heavy",      {.copies = 2, .gap_ms = 90}},
    {"rg_shoot",          {.copies = 2, .gap_ms = 60}},
    {"player_hurt",       {.yields = false}},
    {"player_hurt_heavy", {.yields = false}},
    {"enemy_warn",        {.yields = false}},
    {"item_drop_legend",  {.yields = false}},
    {"crit",              {.yields = false}},
};
// clang-format on

struct Variant {
    std::string file;
    int clip = 0;  // 0 until the file is loaded, when this variant is first chosen
};

struct Sound {
    std::vector<Variant> variants;
    Limit limit;
    int64_t started_ms = -1000;
    bool missing_logged = false;
};

struct State {
    std::unordered_map<Id, Sound> known;
    Id playing[sound::VOICES];  // for each voice, the sound that it plays or has played last
    int64_t started_ms[sound::VOICES] = {};
    int last_cut_voice = 0;
    Random random;
};

State& state() {
    static State state;
    return state;
}

Sound& look_up(Id id) {
    auto [at, is_new] = state().known.try_emplace(id);
    Sound& known = at->second;
    if (!is_new || id.empty())
        return known;
    for (int variant = 0; variant <= MAX_VARIANT; variant++) {
        std::string stem = "assets/sfx/" + id.text() + (variant ? "_" + std::to_string(variant) : "");
        for (const char* extension : {".wav", ".ogg"}) {
            if (!files::exists(stem + extension))
                continue;
            known.variants.push_back({stem + extension});
            break;
        }
    }
    if (auto limit = LIMITS.find(id); limit != LIMITS.end())
        known.limit = limit->second;
    // Deaths and roars are important sounds.
    if (id.text().ends_with("_death") || id.text().ends_with("_roar"))
        known.limit.yields = false;
    return known;
}

// Returns the clip of a random variant, or 0 if no file can be read. The same recording twice in a row sounds
// mechanical, so the variant is chosen from the first half of the list and then moved to the end.
int choose_clip(Sound& known) {
    while (!known.variants.empty()) {
        size_t rested = (known.variants.size() + 1) / 2;
        auto drawn = known.variants.begin() + state().random.whole(0, int(rested) - 1);
        std::rotate(drawn, drawn + 1, known.variants.end());
        Variant& variant = known.variants.back();
        if (!variant.clip)
            variant.clip = sound::load(variant.file);
        if (variant.clip)
            return variant.clip;
        known.variants.pop_back();
    }
    return 0;
}

// Returns a voice that isn't playing. If all are, returns the next one after `last_cut_voice` whose sound may be cut
// off, or if there is none, simply the next one.
int free_voice() {
    for (int voice = 0; voice < sound::VOICES; voice++)
        if (!sound::is_playing(voice))
            return voice;
    int& cut = state().last_cut_voice;
    for (int tried = 0; tried <= sound::VOICES; tried++) {
        cut = (cut + 1) % sound::VOICES;
        if (look_up(state().playing[cut]).limit.yields)
            break;
    }
    return cut;
}

}  // namespace

void Sfx::play(Id id, double db, double pitch_spread) {
    Sound& known = look_up(id);
    if (known.variants.empty()) {
        if (id && !known.missing_logged)
            Log::warn("sound missing: " + id.text());
        known.missing_logged = true;
        return;
    }
    int64_t now = Clock::ms();
    if (now - known.started_ms < known.limit.gap_ms)
        return;
    int copies = 0, at_once = 0;
    for (int voice = 0; voice < sound::VOICES; voice++)
        if (sound::is_playing(voice)) {
            copies += state().playing[voice] == id;
            at_once += now - state().started_ms[voice] < SIMULTANEOUS_MS;
        }
    if (copies >= known.limit.copies)
        return;
    if (known.limit.yields)
        db -= CROWD_DB * std::min(at_once, 2);
    known.started_ms = now;
    int clip = choose_clip(known), voice = free_voice();
    state().playing[voice] = id;
    state().started_ms[voice] = now;
    double volume = std::max(Tuning::f("sfx_volume"_id), 0.0001);
    sound::play(voice, clip, db + 20 * std::log10(volume), 1 + state().random.range(-pitch_spread, pitch_spread));
}

bool Sfx::has(Id id) { return !look_up(id).variants.empty(); }

void Sfx::reset() {
    for (int voice = 0; voice < sound::VOICES; voice++)
        sound::stop(voice);
    state() = {};
}
