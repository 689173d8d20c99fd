#include "engine/app/script.h"
#include "engine/canvas/view.h"
#include "engine/values/random.h"
#include "game/actors/actor.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/anim/weapon_rig.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/class_defs.h"
#include "game/combat/combat.h"
#include "game/items/weapon_defs.h"

#include <cstdio>
#include <filesystem>

// "bodies skeleton mage" draws how a body moves, picture by picture, on one sheet each:
// build/pictures/bodies/skeleton.png. From above: it breathes, walks to the right, walks towards us, is
// hit from behind, is hit critically, leans, stretches, sinks into the ground, walks as a champion,
// stands in water.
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
            body->anim->apply_walk(hero.walk.value_or(BodyAnimator::WalkStyle()));
            auto* rig = new WeaponRig;
            rig->setup(body, hero.hand);
            rig->set_weapon(WeaponDefs::LIST.front());
        } else if (Texture::exists(townsman(name))) {
            body->build_body(Texture::load(townsman(name)), 26, 16);
        } else {
            const Dict& def = MonsterDefs::defs().dict(kind);
            body->build_body(Texture::load(MonsterDefs::texture_path(kind)), def.num("art_height"_id, 24), def.num("shadow"_id, 14));
            body->anim->walk_scale = def.num("walk_scale"_id, 1);
        }
        cell = std::max(56, int(std::max(body->body->texture.width(), body->body->texture.height())) + 20);
        _view->size = {cell, cell};
        body->set_position({cell / 2, cell - 10});
        _view->add_child(body);
    }
    ~Model() {
        _view->queue_free();
        App::step();
    }
    Picture picture() { return _view->read(); }
    Actor* body = new Actor;
    int cell;                                       // px, a picture of it with room for its moves

private:
    View* _view = new View;
};

struct Act {
    double every;                                   // s from picture to picture
    std::function<void(Actor* body, int moment)> play;
};
const std::vector<Act>& acts() {
    static const std::vector<Act> ACTS = {
        {0.15, [](Actor*, int) {}},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; }},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; body->anim->heading = 0; }},
        {Tree::TICK, [](Actor* body, int moment) { if (moment == 1) body->take_damage(5, false, body->position() - Vec2(9, 0)); }},
        {Tree::TICK, [](Actor* body, int moment) { if (moment == 1) body->take_damage(5, true, body->position() + Vec2(9, 0)); }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_lean = moment - 6; }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_stretch = moment - 5; }},
        {Tree::TICK, [](Actor* body, int moment) { body->anim->pose_stretch = -std::round((body->body_height - 2) * moment / (MOMENTS - 1)); }},
        {1 / 30.0, [](Actor* body, int) { body->anim->move_ratio = 1; body->bob->set_scale(1.2); body->set_facing(-1); }},
        {1 / 30.0, [](Actor* body, int moment) { body->anim->move_ratio = 1; body->body->set_input("wade", moment); }},
    };
    return ACTS;
}

const bool known = Commands::add("bodies", [](const Words& words) -> std::string {
    if (words.empty())
        return "bodies NAME ..., of monsters, heroes or townsfolk";
    App::draws = true;
    std::filesystem::create_directories("build/pictures/bodies");
    for (const std::string& name : words) {
        if (!ClassDefs::has(name) && !MonsterDefs::defs().has(name) && !Texture::exists(townsman(name)))
            return "nobody is called " + name;
        Picture sheet;
        for (size_t row = 0; row < acts().size(); row++) {
            Random::seed_all(3);
            Model model(name);
            App::step();
            int cell = model.cell * LARGE;
            if (sheet.empty())
                sheet = Picture(cell * MOMENTS, cell * int(acts().size()));
            for (int moment = 0; moment < MOMENTS; moment++) {
                acts()[row].play(model.body, moment);
                App::step(acts()[row].every);
                Picture now = model.picture();
                for (int y = 0; y < cell; y++)
                    for (int x = 0; x < cell; x++)
                        sheet.set(moment * cell + x, int(row) * cell + y, now.at(x / LARGE, y / LARGE));
            }
        }
        std::string path = std::filesystem::absolute("build/pictures/bodies/" + name + ".png");
        sheet.save_png(path);
        std::printf("%s\n", path.c_str());
    }
    return "";
});

}  // namespace
