#include "game/world/things/echo_gate.h"

#include "game/core/saves/save_manager.h"
#include "game/ground/light_source.h"
#include "game/items/items.h"
#include "game/quests/quests.h"

#include <algorithm>

// clang-format off
const std::vector<EchoDoor> EchoGate::DOORS = {
    {"blood",  "血之回响", "echo_blood",  "blood_queen",   "key_frag_blood", "key_blood",  "key_heart_blood", {0.9, 0.35, 0.35}},
    {"bone",   "骨之回响", "echo_bone",   "bone_king",     "key_frag_bone",  "key_bone",   "key_heart_bone",  {0.85, 0.85, 0.72}},
    {"fire",   "炉之回响", "echo_fire",   "furnace_lord",  "key_frag_fire",  "key_fire",   "key_heart_fire",  {1.0, 0.55, 0.2}},
    {"gate",   "门之回响", "echo_gate",   "thousand_face", "key_frag_gate",  "key_gate",   "key_heart_gate",  {0.7, 0.55, 1.0}},
    {"beyond", "门后",     "echo_beyond", "night_lord",    "",               "key_beyond", "",                {0.95, 0.9, 1.0}},
};
// clang-format on

static const EchoDoor& door_with(Id EchoDoor::*field, Id value) {
    static const EchoDoor NONE;
    for (const EchoDoor& door : EchoGate::DOORS)
        if (door.*field == value)
            return door;
    return NONE;
}

const EchoDoor& EchoGate::door(Id id) { return door_with(&EchoDoor::id, id); }
const EchoDoor& EchoGate::door_of_boss(Id boss) { return door_with(&EchoDoor::boss, boss); }
bool EchoGate::shown() { return Quests::done("walk_in"); }
bool EchoGate::unlocked(Id door) { return SaveManager::get().current.list("echo_doors").has(door); }

void EchoGate::unlock(Id door) {
    List doors = SaveManager::get().current.open_list("echo_doors");
    if (!doors.has(door))
        doors.add(door);
}

// The last door's key takes one heart of every other door.
bool EchoGate::can_forge(const EchoDoor& door) {
    if (door.frag)
        return Items::material_count(door.frag) >= FRAGS_PER_KEY && Items::material_count(KEY_ESSENCE) > 0;
    return std::ranges::all_of(
        DOORS, [](const EchoDoor& other) { return !other.heart || Items::material_count(other.heart) > 0; });
}

void EchoGate::forge(const EchoDoor& door) {
    if (door.frag) {
        Items::add_material(door.frag, -FRAGS_PER_KEY);
        Items::add_material(KEY_ESSENCE, -1);
    } else {
        for (const EchoDoor& other : DOORS)
            if (other.heart)
                Items::add_material(other.heart, -1);
    }
    Items::add_material(door.key, 1);
    SaveManager::get().save_current();
}

EchoGate::EchoGate() { LightSource::attach(this, MIST, 70, 0.9, 0.2, {0, -0.45 * H}); }

void EchoGate::_frame(double delta) {
    _clock += delta;
    queue_redraw();
}

void EchoGate::_draw(Canvas& canvas) {
    constexpr Color STONE{0.3, 0.28, 0.34}, LIGHT{0.46, 0.43, 0.52}, DARK{0.14, 0.12, 0.18};
    canvas.rect({-W / 2 + 6, -H + 10, W - 12, H - 10}, Color(0.12, 0.08, 0.2));
    for (int i = 0; i < 5; i++) {
        double turn = _clock * (0.8 + 0.3 * i);
        canvas.circle(Vec2(1.5 * std::sin(turn), -0.45 * H + std::cos(turn)), 0.9 * (11 - 2 * i),
                      MIST.lerp({0.95, 0.9, 1.0}, i / 5.0).with_alpha(0.35 + 0.1 * i));
    }
    canvas.rect({-W / 2, -H + 4, 6, H - 4}, STONE);
    canvas.rect({W / 2 - 6, -H + 4, 6, H - 4}, STONE);
    canvas.rect({-W / 2, -H + 4, 1, H - 4}, LIGHT);
    canvas.rect({W / 2 - 1, -H + 4, 1, H - 4}, DARK);
    canvas.rect({-W / 2 - 1, -H, W + 2, 7}, STONE);
    canvas.rect({-W / 2 - 1, -H, W + 2, 1}, LIGHT);
    canvas.rect({-W / 2 - 2, -3, W + 4, 3}, DARK);
    for (int i = 0; i < 4; i++)
        canvas.rect({-12 + 7 * i, -H + 3, 2, 2}, DOORS[size_t(i)].color * (0.75 + 0.25 * std::sin(3 * _clock + i)));
}
