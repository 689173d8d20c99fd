#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/input/keys.h"
#include "game/actors/allies/minion.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_defs.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/ui/hud/hud.h"
#include "game/world/map/map_grid.h"
#include "tools/film.h"

#include <cstdio>

// "skills" lets the hero use everything his class can do on five foes, two bodies beside them, and
// draws it picture by picture on one sheet: build/pictures/skills/mage.png. "skills leap meteor"
// draws only those.
namespace {

constexpr double MOMENTS[] = {0.05, 0.15, 0.25, 0.35, 0.5, 0.65, 0.85, 1.15, 1.5, 2.1};       // s after the button
constexpr Vec2 PLACES[] = {{52, 0}, {78, -22}, {84, 18}, {112, -4}, {-58, 14}, {70, 44}, {30, -46}};
constexpr int BODIES = 2;                                   // the last places

void wait(double seconds) {
    for (double t = 0; t < seconds; t += Tree::TICK)
        Film::step();
}

void clear() {
    for (Node* node : std::vector<Node*>(tree().group("enemies")))
        node->queue_free();
}

void arrange(Player* hero, Vec2 middle) {
    hero->set_position(middle);
    hero->set_facing(1);
    int i = 0, alive = int(std::size(PLACES)) - BODIES;
    for (Vec2 place : PLACES) {
        Monster* monster = MonsterDefs::create("skeleton");
        monster->set_position(Combat::map->nearest_walkable(middle + place));
        hero->parent()->add_child(monster);
        monster->set_level(hero->level);
        if (i++ < alive) {
            monster->life = monster->max_life = 1e6;
        } else {
            monster->life = 0;
            monster->die();
        }
    }
}

const bool known = Commands::add("skills", [](const Words& words) -> std::string {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero)
        return "skills [ID ...], in the land";
    hero->invulnerable = true;
    Vec2 middle = hero->position();
    Film film;
    for (Id id : SkillDefs::active_ids()) {
        if (!words.empty() && std::find(words.begin(), words.end(), id.text()) == words.end())
            continue;
        SaveManager::get().current.open_dict("skills")[id] = 10;
        clear();
        wait(0.2);
        arrange(hero, middle);
        wait(0.9);                                          // the bodies lie
        hero->set_position(middle);
        hero->resource = hero->resource_cap();
        Skill* skill = hero->skill(id);
        skill->cd_left = 0;
        skill->reuse_left = 0;
        bool keep = skill->aim == Skill::HOLD || SkillDefs::is_basic(id);
        int slot = SkillDefs::is_basic(id) ? 0 : 1;
        if (keep) {
            SkillSlots::assign(slot, id);
            Driver::key_down(Keys::keys(Hud::SLOT_ACTIONS[slot])[0]);
        } else {
            SkillAim aim;
            if (skill->aim == Skill::POINT || skill->aim == Skill::DIRECTION)
                aim = Vec2(0.5, 0);
            hero->request_skill(id, aim);
        }
        film.row();
        std::printf("%d %s\n", film.rows(), id.c_str());
        double t = 0;
        for (double moment : MOMENTS) {
            for (; t + Tree::TICK < moment; t += Tree::TICK)
                Film::step();
            hero->resource = std::max(hero->resource, hero->resource_cap() * 0.5);
            Film::step(true);
            t += Tree::TICK;
            film.take(hero, middle + Vec2(40, -16));
        }
        Driver::key_up(Keys::keys(Hud::SLOT_ACTIONS[slot])[0]);
        wait(3);
    }
    clear();
    hero->invulnerable = false;
    if (film.rows() == 0)
        return "his class knows nothing of that name";
    film.save("skills/" + (words.size() == 1 ? words[0] : ClassDefs::id_of().text()) + ".png");
    return "";
});

}  // namespace
