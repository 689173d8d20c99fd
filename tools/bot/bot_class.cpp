#include "tools/bot/bot_class.h"

#include "game/items/items.h"

#include <algorithm>

namespace {

constexpr double ON = 1e9;  // s; the button is held as long as the skill is useful
constexpr auto CORPSE = BotClass::Use::CORPSE;
constexpr auto AWAY = BotClass::Use::AWAY;

// clang-format off
// The first point in a skill gives the most, so they learn many skills first and then improve a few.
const std::vector<BotClass> CLASSES = {
    // Jumps into the middle of a group and uses everything at once.
    {.id = "berserker", .arms = {"sword", "axe", "mace"},
     .learn = {"slam", "mastery", "leap", "iron_bone", "blood_rage", "pain_rage", "warcry", "unbroken", "war_shout"},
     .then = {"slam", "iron_bone", "leap", "blood_rage"},
     .uses = {{.skill = "war_shout", .crowd = 4, .near = 100, .life = 0.6},
              {.skill = "warcry",    .crowd = 3, .near = 110},
              {.skill = "slam",      .crowd = 3, .near = 100},
              {.skill = "leap",      .crowd = 3, .near = 110}}},

    // Keeps his mana shield up, summons a thunderstorm, and throws fireballs at whole packs.
    {.id = "mage", .range = 140, .arms = {"caster"},
     .learn = {"fireball", "mana_shield", "warmth", "thunderstorm", "alternation", "frost_nova", "resonance", "teleport"},
     .then = {"fireball", "mana_shield", "warmth"},
     .uses = {{.skill = "teleport",     .crowd = 2, .near = 70,  .life = 0.4, .aim = AWAY},
              {.skill = "mana_shield",  .crowd = 3, .near = 220},
              {.skill = "thunderstorm", .crowd = 3, .near = 220},
              {.skill = "frost_nova",   .crowd = 3, .near = 80},
              {.skill = "fireball",     .crowd = 2, .near = 220, .mana = 0.5}}},

    // Minions go first. Curses, explodes corpses, and raises new minions.
    {.id = "necro", .range = 110, .arms = {"caster"},
     .learn = {"raise_skeleton", "minion_mastery", "corpse_explosion", "bone_golem", "soul_harvest", "amplify", "raise_archer"},
     .then = {"raise_skeleton", "corpse_explosion", "minion_mastery"},
     .uses = {{.skill = "raise_skeleton",   .near = 250, .early = true},
              {.skill = "bone_golem",       .near = 250, .early = true},
              {.skill = "corpse_explosion", .crowd = 2, .near = 64, .aim = CORPSE},
              {.skill = "raise_archer",     .near = 250, .early = true},
              {.skill = "amplify",          .crowd = 3, .near = 190}}},

    // Transforms into the demon whenever possible, and never stays in one place for long.
    {.id = "demon", .arms = {"one_hand"},
     .learn = {"metamorph", "blade_mastery", "void_step", "evasion", "demon_blood", "rebound", "blade_dance", "scar_mastery", "soul_eater"},
     .then = {"evasion", "demon_blood", "void_step", "metamorph"},
     .uses = {{.skill = "void_step",   .crowd = 2, .near = 70,  .life = 0.35, .aim = AWAY},
              {.skill = "metamorph",   .crowd = 3, .near = 130},
              {.skill = "blade_dance", .crowd = 3, .near = 110},
              {.skill = "rebound",     .near = 190},
              {.skill = "void_step",   .near = 150}}},

    // Retreats while shooting many arrows at once; single enemies get faster and faster shots.
    {.id = "ranger", .range = 110, .arms = {"bow"},
     .learn = {"scatter", "slip", "bow_mastery", "volley", "trap_circle", "precise_shot", "gale_step", "focus_fire", "focus_mind", "hunter_sense", "calm"},
     .then = {"scatter", "slip", "volley", "focus_mind"},
     .uses = {{.skill = "gale_step",    .crowd = 2, .near = 70,  .life = 0.4},
              {.skill = "focus_fire",   .crowd = 4, .near = 150},
              {.skill = "trap_circle",  .crowd = 3, .near = 190},
              {.skill = "scatter",      .crowd = 2, .near = 150, .mana = 0.1, .hold = ON},
              {.skill = "precise_shot", .near = 250, .mana = 0.2, .hold = ON}}},
};
// clang-format on

}  // namespace

const BotClass& BotClass::of(Id cls) {
    auto found = std::ranges::find(CLASSES, cls, &BotClass::id);
    return found == CLASSES.end() ? CLASSES.front() : *found;
}

bool BotClass::casts() const { return std::ranges::count(arms, "caster"_id) > 0; }

bool BotClass::handles(const Item& item) const {
    List tags = Items::base(item.base_id).list("tags"_id);
    if (item.slot == "weapon"_id)
        return std::ranges::any_of(arms, [&](Id tag) { return tags.has(tag); });
    return casts() || !tags.has("caster"_id);
}
