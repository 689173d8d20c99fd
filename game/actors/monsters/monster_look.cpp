#include "game/actors/monsters/monster.h"
#include "game/bodies/body_animator.h"
#include "game/defs/monster_defs.h"

#include <cmath>

// Loads the textures of a monster, and makes the members of a pack look a little different.

namespace {
const std::vector<Id> POSE_NAMES = {"crouch", "charge", "raise", "leap"};
int born = 0;  // monsters created so far; the next one gets this spawn number
}  // namespace

void Monster::_reset_spawn_count() { born = 0; }

void Monster::_load_look() {
    int number = born++;
    std::vector<std::string> looks = MonsterDefs::texture_paths(kind);
    const std::string& path = looks[size_t(number) % looks.size()];
    if (path != looks[0]) {
        body->texture = Texture::load(path);
        body->offset = {-(body->texture.width() / 2), -body->texture.height()};
    }
    body->offset.y += def.num("foot"_id);
    span = body->texture.width();
    for (Id pose : POSE_NAMES) {
        std::string file = path.substr(0, path.size() - 4) + "_" + pose.text() + ".png";
        if (Texture::exists(file))
            anim->poses[pose] = Texture::load(file);
    }
    if (def.has("raised"_id))  // position of the hand in the pose "raise"; the weapon moves there with it
        anim->pose_changed.connect(this, [this](Id pose) {
            rig->set_pose_offset(pose == "raise"_id ? to_vec(value("raised"_id)) - rig->hand : Vec2(), {});
        });
    anim->walk_scale = def.num("walk_scale"_id, 1);
    own_tint = to_color(value("tint"_id));
    if (!elite && !is_boss())
        _vary_look(number);
    anim->tint = own_tint;
}

// Makes the monster a little different from others, for example in tint and height. The differences depend on its
// spawn number. The shared random generator isn't used, because that would change the random numbers of a seeded fight.
void Monster::_vary_look(int number) {
    constexpr double LIGHT = 0.2;  // share by which the brightness varies
    // Returns a value from 0 to 1 that differs much between successive spawn numbers.
    auto share = [number](double step) { return std::fmod(number * step, 1.0); };
    double light = 1 + LIGHT * (share(0.618) - 0.6), warm = def.num("hues"_id, 0.1) * (share(0.414) - 0.5);
    own_tint = own_tint * Color(light * (1 + warm), light, light * (1 - warm));
    anim->phase = anim->start_phase = TAU * share(0.618);
    anim->extra_height = std::round(2 * share(0.732) - 1);
    set_facing(share(0.236) - 0.5);
    _room_factor = 0.85 + 0.4 * share(0.532);
    _passing_side = number / 2 % 2 ? 1 : -1;
}
