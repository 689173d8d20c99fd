#include "engine/app/app.h"
#include "engine/app/commands.h"
#include "engine/canvas/view.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/weapon_defs.h"
#include "tools/land_layers.h"

#include <cstdio>
#include <filesystem>

// `bodies skeleton mage` draws how bodies move, one sheet for each: build/pictures/bodies/skeleton.png.
// The rows from top to bottom: breathing, walking to the right, walking towards the camera, hit from
// behind, a critical hit, leaning, stretching, sinking into the ground, walking as a champion, standing
// in water. `bodies steps skeleton mage` draws only how each of them walks, on one sheet.
namespace {

constexpr int MOMENTS = 14, LARGE = 2;

std::string townsman(const std::string& name) { return "assets/placeholder/characters/npc_" + name + ".png"; }

class Model {
public:
    Model(const std::string& name) {
        _view->clear = Color::hex(0x3d4a3a);
        tree().root()->add_child(_view);
        Combat::fx_ground = _view->add_child(new Node2D);
        Id kind = name;
        if (ClassDefs::has(kind)) {
            const ClassRecord& hero = ClassDefs::def(kind);
            body->build_body(Texture::load(hero.texture()), hero.art_height, 16);
            body->anim->apply_walk(hero.walk.value_or(WalkStyle()));
            auto* rig = new WeaponRig;
            rig->setup(body, hero.hand);
            rig->set_weapon(WeaponDefs::LIST.front());
        } else if (Texture::exists(townsman(name))) {
            body->build_body(Texture::load(townsman(name)), 26, 16);
        } else {
            const Dict& def = MonsterDefs::defs().dict(kind);
            body->build_body(Texture::load(MonsterDefs::texture_path(kind)), def.num("art_height"_id, 24),
                             def.num("shadow"_id, 14));
            body->anim->walk_scale = def.num("walk_scale"_id, 1);
            if (std::string part = def.text("part"_id); !part.empty()) {
                auto* rig = new WeaponRig;
                rig->setup(body, to_vec(def["hand"_id]), false);
                rig->set_part(Texture::load(MonsterDefs::part_path(part)), to_vec(def["grip"_id]),
                              def.num("part_idle"_id, -40));
            }
        }
        cell = std::max(56, int(std::max(body->body->texture.width(), body->body->texture.height())) + 20);
        _view->size = {cell, cell};
        body->set_position({cell / 2, cell - 10});
        _view->add_child(body);
    }
    ~Model() {
        _view->queue_free();
        _land.give_back();
        App::step();
    }
    Image picture() { return _view->read(); }
    Actor* body = new Actor;
    int cell;  // px: width and height of a frame, with room for its movements

private:
    LandLayers _land;
    View* _view = new View;
};

struct Act {
    double every;  // s between two frames
    std::function<void(Actor* body, int moment)> play;
};
const std::vector<Act>& acts() {
    // clang-format off
    static const std::vector<Act> ACTS = {
        {0.15, [](Actor*, int) {}},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; }},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; body->anim->heading = 0; }},
        {Tree::TICK, [](Actor* body, int moment) { if (moment == 1) body->take_damage({5, false, body->position() - Vec2(9, 0)}); }},
        {Tree::TICK, [](Actor* body, int moment) { if (moment == 1) body->take_damage({5, true, body->position() + Vec2(9, 0)}); }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_lean = moment - 6; }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_stretch = moment - 5; }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_stretch = -std::round((body->body_height - 2) * moment / (MOMENTS - 1)); }},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; body->bob->set_scale(1.2); body->set_facing(-1); }},
        {1 / 30.0, [](Actor* body, int moment) { body->anim->move_ratio = 1; body->body->set_input("wade", moment); }},
    };
    // clang-format on
    return ACTS;
}

// Draws one act from left to right. Returns the height of the row (px).
int draw_row(Image& sheet, int top, const std::string& name, const Act& act) {
    Random::seed_all(3);
    Model model(name);
    App::step();
    int cell = model.cell * LARGE;
    if (sheet.width() < cell * MOMENTS || sheet.height() < top + cell) {
        Image larger(std::max(sheet.width(), cell * MOMENTS), std::max(sheet.height(), top + cell));
        if (!sheet.empty())
            larger.paste(sheet, {0, 0, sheet.width(), sheet.height()}, {0, 0});
        sheet = larger;
    }
    for (int moment = 0; moment < MOMENTS; moment++) {
        act.play(model.body, moment);
        App::step(act.every);
        Image now = model.picture();
        for (int y = 0; y < cell; y++)
            for (int x = 0; x < cell; x++)
                sheet.set(moment * cell + x, top + y, now.at(x / LARGE, y / LARGE));
    }
    return cell;
}

void save(const Image& sheet, const std::string& name) {
    std::string path = std::filesystem::absolute("build/pictures/bodies/" + name + ".png");
    sheet.save_png(path);
    std::printf("%s\n", path.c_str());
}

const bool known = Commands::add("bodies", [](const Words& words) -> std::string {
    bool steps = !words.empty() && words[0] == "steps";
    if (words.size() < 1 + size_t(steps))
        return "usage: bodies [steps] NAME ..., with the ids of monsters, classes or townspeople; `steps` draws only "
               "how they "
               "walk";
    for (size_t i = steps; i < words.size(); i++)
        if (!ClassDefs::has(words[i]) && !MonsterDefs::defs().has(words[i]) && !Texture::exists(townsman(words[i])))
            return "no monster, class or townsperson has the id " + words[i];
    App::draws = true;
    std::filesystem::create_directories("build/pictures/bodies");
    Image together;
    int row = 0;
    for (size_t i = steps; i < words.size(); i++) {
        if (steps) {
            row += draw_row(together, row, words[i], acts()[1]);
            continue;
        }
        Image sheet;
        int top = 0;
        for (const Act& act : acts())
            top += draw_row(sheet, top, words[i], act);
        save(sheet, words[i]);
    }
    if (steps)
        save(together, "steps");
    return "";
});

}  // namespace
