#pragma once
#include "tests/hero_arena.h"

#include "game/actors/player/skills/skill.h"

// A hero who knows all skills of his class and can press their buttons.
struct SkilledHero : HeroArena {
    explicit SkilledHero(Id cls = "berserker", int level = 1) : HeroArena(cls, level) {
        gear.weapon_art = cls == "ranger"_id ? "bow" : "sword";
        wear({});
        hero->resource = hero->resource_cap();
    }
    Monster* enemy(Vec2 off, double life = 100000) { return HeroArena::enemy(off, life); }
    // `held` is how long the button is held, for skills that need it.
    Skill* use(Id id, SkillAim aim = {}, double held = 0) {
        if (hero->skill(id)->aim == Skill::HOLD)
            hero->held = {id};
        else
            hero->request_skill(id, aim);
        step();
        run(held);
        hero->held.clear();
        return hero->skill(id);
    }
};

inline double taken(const Monster* monster) { return monster->max_life - monster->life; }
