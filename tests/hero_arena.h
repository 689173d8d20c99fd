#pragma once
#include "tests/arena.h"

#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/skill_defs.h"

// An arena with a hero in its middle. He has 1000 life, his attacks and spells do 100 damage, and
// he has no critical hits. With a skill level he knows all active skills of his class.
struct HeroArena : Arena {
    explicit HeroArena(Id cls = "berserker", int skill_level = 0) {
        SaveManager::get().current = SaveManager::get().make_character("甲", cls, true);
        for (Id skill : SkillDefs::all_ids(false, cls))
            if (skill_level && !SkillDefs::is_passive(skill))
                teach(skill, skill_level);
        hero = place(new Player, middle());
        Combat::player = hero;
        gear.life = 1000;
        gear.dmg_min = gear.dmg_max = 100;
        gear.spell_min = gear.spell_max = 100;
        gear.crit = 0;
        wear({});
    }
    void wear(std::initializer_list<Dict::Entry> effects) {  // powers of gear and their levels
        gear.effects = Dict(effects);
        hero->apply_stats(gear);
    }
    void teach(Id skill, int level = 1) { SaveManager::get().current.open_dict("skills")[skill] = level; }
    Monster* enemy(Vec2 off, double life = 10000) {  // stands still, even in a crowd, and attacks nobody
        struct Post : Monster {
            Vec2 _separation() override { return {}; }
        };
        Monster* monster = place(new Post, middle() + off);
        monster->life = monster->max_life = life;
        return monster;
    }
    Player* hero;
    StatBlock gear;
};
