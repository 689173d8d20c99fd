#include "game/actors/monsters/bosses/night_lord.h"

#include "game/bodies/body_animator.h"
#include "game/combat/whisper_wave.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/fx_boss.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/quests/quests.h"

namespace {
// Look and words of one of the boss's forms.
struct FormRecord {
    const char* image;
    double until;  // share of his life below which he can take the next form
    Color color;
    const char* line;  // what he says at the beginning of this form
};
// clang-format off
const FormRecord FORMS[] = {  // in the order of `NightLord::Form`
    {"night_lord_blood", 0.75, {1.0, 0.7, 0.7},   "「换班的？……又是你们学的。」"},
    {"night_lord_bone",  0.5,  {0.65, 0.9, 1.0},  "「敲三下。数不到三，就别敲。」"},
    {"night_lord_fire",  0.25, {1.0, 0.6, 0.25},  "「我妈也来叫过。门照样闩着。」"},
    {"night_lord",       0,    {0.7, 0.55, 1.0},  "「你学得真像。……我差点就应了。」"},
};
// clang-format on
constexpr const char* LAST_WORDS = "「……换班了？」";
}  // namespace

void NightLord::_setup() {
    hover = 6;
    float_amp = 2;
    walks = invulnerable = _has_spoken = false;
    _whispers = 0;
    _pull_left = 0;
    set_cooldown("first"_id, 1.5);
    set_cooldown("second"_id, 4);
    _take_form(BLOOD);
}

void NightLord::_take_form(int next) {
    form = next;
    std::string image = "assets/placeholder/monsters/" + std::string(FORMS[next].image);
    anim->poses["raise"_id] = Texture::load(image + "_raise.png");
    anim->set_base(Texture::load(image + ".png"));
    body->offset.x = -(body->texture.width() / 2);  // centres the texture, whose width differs by form
}

Vec2 NightLord::_fight(double delta, Actor* target) {
    if (!std::exchange(_has_spoken, true))
        Combat::warned.emit(FORMS[form].line);
    if (state == "charge"_id)
        return charging(delta);
    if (!target)
        return {};
    face(target->global_position());
    if (form == BONE && is_overdue("cage"_id))  // he must use the cage once before he takes his next form
        _first_move(target);
    else if (form < VOID && life <= max_life * FORMS[form].until)
        _change_form();
    else if (form == FIRE && is_overdue("mold"_id)) {  // he burns the floor now, even if he is pulling
        set_cooldown("first"_id, 4);
        _second_move(target);
    } else if (is_ready("first"_id))
        _first_move(target);
    else if (is_ready("second"_id) && !sucking())
        _second_move(target);
    return {};
}

void NightLord::_after_move(double delta) {
    HallBoss::_after_move(delta);
    if (player_in_arena())
        _pull_left = std::max(_pull_left - delta, 0.0);
}

void NightLord::_change_form() {
    _take_form(form + 1);
    const FormRecord& record = FORMS[form];
    invulnerable = true;
    _pull_left = 0;
    clear_telegraphs();
    drain();
    set_cooldown("first"_id, CHANGE + 1);
    set_cooldown("second"_id, CHANGE + 3);
    Sfx::play("god_voice"_id);
    GameFeel::shake(1);
    GameFeel::flash(record.color, 0.35);
    FxLib::rally(this, 4 * TILE, record.color);
    FxBoss::god_shift(this, record.color, 4 * TILE);
    if (form == BONE)
        flood();
    Combat::warned.emit(record.line);
    announce("change"_id, CHANGE, {.shivers = true}, [this] { invulnerable = false; });
}

// --- the two moves of each form

void NightLord::_first_move(Actor* target) {
    switch (form) {
    case BLOOD: set_cooldown("first"_id, prm("rain_cd"_id)); return _rain(target);
    case BONE: set_cooldown("first"_id, prm("cage_cd"_id)); return cage(target);
    case FIRE:
        set_cooldown("first"_id, prm("suck_cd"_id));
        _pull_left = PULL_TIME;
        return big_warning("suck"_id);
    default:
        set_cooldown("first"_id, prm("whisper_cd"_id) * (echo ? ECHO_WHISPER : 1));
        big_warning("whisper"_id);
        _announce_whisper(prm("whisper_windup"_id));
    }
}

// Announces the whisper by rings that close around the boss. Otherwise a hero beside him would see the wave too late.
void NightLord::_announce_whisper(double seconds) {
    static constexpr ColorRamp WHISPER{{0.92, 0.88, 1}, {0.55, 0.42, 1}, {0.25, 0.15, 0.5}};
    constexpr int RINGS = 3, FRAMES = 10;
    announce("whisper"_id, seconds, {.stretch = 4}, [this] { _whisper(); });
    double each = seconds / RINGS;
    for (int i = 0; i < RINGS; i++)
        after(i * each, [this, each] {
            if (state == "whisper"_id)
                parts::ring(global_position(), WHISPER,
                            {.from = 3 * TILE, .to = 12, .width = 4, .frames = FRAMES, .fps = FRAMES / each});
        });
}

void NightLord::_second_move(Actor* target) {
    switch (form) {
    case BLOOD:
        set_cooldown("second"_id, prm("charge_cd"_id));
        return charge(global_position().direction_to(target->global_position()));
    case BONE: set_cooldown("second"_id, prm("spike_cd"_id)); return _spikes(target);
    case FIRE:
        set_cooldown("second"_id, prm("mold_cd"_id));
        big_warning("mold"_id);
        return announce("mold"_id, CHANT, {.lean = -4}, [this] { _burn_floor(); });
    default:
        set_cooldown("second"_id, prm("mix_cd"_id));
        Random::shared().chance(0.5) ? _rain(target) : _spikes(target);
    }
}

void NightLord::_rain(Actor* target) {
    rain(target->global_position(), int(prm("rain_count"_id) * (echo ? ECHO_RAIN : 1)));
}

void NightLord::_spikes(Actor* target) {
    spikes(global_position().direction_to(target->global_position()), 3, SPIKE_WINDUP);
}

void NightLord::_burn_floor() {
    Sfx::play("mold_ignite"_id);
    GameFeel::shake(0.3);
    Rect room = hall();
    bool upright = Random::shared().chance(0.5);
    std::vector<Rect> stripes;
    for (int i = 0; i < STRIPES; i++) {
        double from = (i - STRIPES / 2.0) * STRIPE_WIDTH;
        Rect stripe = upright ? Rect(room.center().x + from, room.position.y, STRIPE_WIDTH, room.size.y)
                              : Rect(room.position.x, room.center().y + from, room.size.x, STRIPE_WIDTH);
        stripes.push_back(stripe.intersection(room));
    }
    burn_stripes(stripes, prm("mold_warn"_id), prm("mold_gap"_id), prm("mold_damage"_id));
}

// Sends out the wave of a whisper. If the hero has done the quest to cast the bell, the bell interrupts every second
// whisper instead.
void NightLord::_whisper() {
    if (++_whispers % 2 == 0 && Quests::flag("bell_cast"))
        return _hear_bell();
    Sfx::play("whisper_wave"_id);
    auto* wave = new WhisperWave;
    wave->speed = tiles("wave_speed"_id);
    wave->max_r = hall().size.length();
    wave->damage_ratio = prm("wave_damage"_id) * damage_mult;
    wave->level = level;
    Combat::add_ground(wave, global_position());
    breathe();
}

void NightLord::_hear_bell() {
    Sfx::play("bell_toll"_id);
    GameFeel::shake(0.6);
    GameFeel::flash({1.0, 0.85, 0.5}, 0.3);
    anim->flash(0.3);
    anim->jitter(1, prm("bell_stun"_id));
    Combat::warned.emit("远处传来钟声：它的低语断了");
    stagger("bell"_id, prm("bell_stun"_id));
}

void NightLord::_on_died() {
    Combat::warned.emit(LAST_WORDS);
    HallBoss::_on_died();
}
