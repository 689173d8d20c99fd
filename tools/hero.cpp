#include "engine/app/driver.h"
#include "engine/input/keys.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/ui/hud/hud.h"
#include "tools/played.h"

// Commands that control the hero directly, without the buttons on the screen.
namespace {

Player* hero() { return dynamic_cast<Player*>(Combat::player.get()); }

// `use leap 0.5 0` uses a skill, with an optional direction.
bool use = Commands::add("use", [](const Words& words) -> std::string {
    if (!hero() || words.empty())
        return hero() ? "usage: use SKILL [X Y]" : NO_HERO;
    SkillAim aim;
    if (words.size() > 2)
        aim = Vec2(words.number(1), words.number(2));
    hero()->request_skill(words[0], aim);
    return "";
});

// `hold_skills attack whirlwind` holds down the keys of these skills; "attack" is the large attack
// button of every class. Keys that were held before are released, so without a name it releases all.
bool hold = Commands::add("hold_skills", [](const Words& words) -> std::string {
    if (!hero())
        return NO_HERO;
    for (Id action : Hud::SLOT_ACTIONS)
        Driver::key_up(Keys::keys(action)[0]);
    for (const std::string& skill : words) {
        int slot = skill == "attack" ? 0 : SkillSlots::slot_of(skill);
        if (slot < 0)
            return "the skill " + skill + " isn't on a button";
        Driver::key_down(Keys::keys(Hud::SLOT_ACTIONS[slot])[0]);
    }
    return "";
});

// `learn leap 5` sets his level in a skill. A new skill is put on a free button automatically.
bool learn = Commands::add("learn", [](const Words& words) -> std::string {
    if (!hero() || words.empty())
        return hero() ? "usage: learn SKILL [LEVEL]" : NO_HERO;
    SaveManager::get().current.open_dict("skills")[words[0]] = int(std::max(1.0, words.number(1)));
    return "";
});

// `wear war_banner stone_rise` applies these gear effects at full strength, until his gear changes.
bool wear = Commands::add("wear", [](const Words& words) -> std::string {
    if (!hero() || !hero()->stats)
        return NO_HERO;
    StatBlock stats = *hero()->stats;
    stats.effects = stats.effects.deep_copy();
    for (const std::string& effect : words)
        stats.effects[effect] = StatBlock::FULL;
    hero()->apply_stats(stats);
    return "";
});

// `raise warrior 3` places minions of a kind beside him.
bool raise = Commands::add("raise", [](const Words& words) -> std::string {
    if (!hero() || words.empty())
        return hero() ? "usage: raise KIND [COUNT]" : NO_HERO;
    for (int i = 0; i < std::max(int(words.number(1)), 1); i++) {
        auto* minion = (new Minion)->setup(words[0], nullptr, 300, 20);
        minion->set_position(Combat::nearest_walkable(hero()->position() + Vec2::from_angle(i * 1.3) * 30));
        hero()->parent()->add_child(minion);
    }
    return "";
});

}  // namespace
