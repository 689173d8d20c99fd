#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/input/keys.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/skill_defs.h"
#include "game/ui/hud/hud.h"
#include "tools/film.h"

#include <cstdio>

// `skills` makes the hero use every skill of his class on five enemies with two corpses beside
// them, and draws them frame by frame, one sheet for each page of skills:
// build/pictures/skills/mage_1.png. `skills leap meteor` draws only these.
namespace {

constexpr double MOMENTS[] = {0.12, 0.22, 0.35, 0.6, 1.1, 1.25, 1.6, 2.2};  // s after the button was pressed
constexpr double HELD = 1.15;                                               // s that a button is held down
constexpr Vec2 ENEMIES[] = {{52, 0}, {78, -22}, {84, 18}, {112, -4}, {-58, 14}}, BODIES[] = {{70, 44}, {30, -46}};

void wait(double seconds) {
    for (double t = 0; t < seconds; t += Tree::TICK)
        Film::step();
}

void clear() {
    for (Node* node : std::vector<Node*>(tree().group("enemies")))
        node->queue_free();
}

Monster* add(Player* hero, Vec2 at) {
    Monster* monster = MonsterDefs::create("skeleton");
    monster->set_position(Combat::nearest_walkable(at));
    hero->parent()->add_child(monster);
    monster->set_level(hero->level);
    return monster;
}

void arrange(Player* hero, Vec2 middle) {
    for (Vec2 place : BODIES) {
        Monster* monster = add(hero, middle + place);
        monster->life = 0;
        monster->die();
    }
    wait(0.9);  // until their bodies lie on the ground
    for (Vec2 place : ENEMIES) {
        Monster* monster = add(hero, middle + place);
        monster->life = monster->max_life = 1e6;
    }
    hero->set_position(middle);
    hero->set_facing(1);
    hero->invulnerable = true;
    hero->resource = hero->resource_cap();
}

void use(Player* hero, Id id, Film& film) {
    Vec2 middle = hero->position();
    Skill* skill = hero->skill(id);
    skill->cd_left = skill->reuse_left = 0;
    int slot = SkillDefs::is_basic(id) ? 0 : 1;
    if (skill->aim == Skill::HOLD || SkillDefs::is_basic(id)) {
        SkillSlots::assign(slot, id);
        Driver::key_down(Keys::keys(Hud::SLOT_ACTIONS[slot])[0]);
    } else {
        SkillAim aim;
        if (skill->aim == Skill::POINT || skill->aim == Skill::DIRECTION)
            aim = Vec2(0.4, 0);
        hero->request_skill(id, aim);
    }
    film.row();
    std::printf("%d %s\n", film.rows(), id.c_str());
    double t = 0;
    for (double moment : MOMENTS) {
        for (; t + 1.5 * Tree::TICK < moment; t += Tree::TICK) {
            if (t > HELD)
                Driver::key_up(Keys::keys(Hud::SLOT_ACTIONS[slot])[0]);
            Film::step();
        }
        hero->resource = std::max(hero->resource, hero->resource_cap() * 0.5);
        Film::step(true);
        t += Tree::TICK;
        film.take(hero, middle + Vec2(36, -16));
    }
}

const bool known = Commands::add("skills", [](const Words& words) -> std::string {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero)
        return "the command `skills` needs a hero in a land; create one first, for example: hero mage 20 wilds";
    Tuning::set_value("god_mode", true);  // some skills make him vulnerable again when they end
    Vec2 middle = hero->position();
    int page = 0, drawn = 0;
    for (const SkillDefs::Page& one : SkillDefs::pages()) {
        Film film;
        page++;
        std::vector<Id> ids = one.skills;
        if (Id basic = SkillDefs::basic_id(); page == 1 && std::find(ids.begin(), ids.end(), basic) == ids.end())
            ids.insert(ids.begin(), basic);
        for (Id id : ids) {
            if (SkillDefs::is_passive(id) ||
                (!words.empty() && std::find(words.begin(), words.end(), id.text()) == words.end()))
                continue;
            SaveManager::get().current.open_dict("skills")[id] = 10;
            clear();
            wait(3);  // wait until lasting effects have faded
            arrange(hero, middle);
            use(hero, id, film);
        }
        drawn += film.rows();
        if (film.rows() > 0)
            film.save("skills/" + ClassDefs::id_of().text() + "_" + std::to_string(page) + ".png");
    }
    clear();
    hero->invulnerable = false;
    Tuning::set_value("god_mode", false);
    return drawn > 0 ? "" : "the hero's class has no active skill with that id";
});

}  // namespace
