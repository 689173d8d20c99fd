#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"

// These functions create the `Power` objects. Each is defined at the end of its effect's own file, and only called
// through the table MAKERS below.
using PowerMaker = std::unique_ptr<Power>(Player* hero, Id id);

// Gear effects for several classes.
PowerMaker make_bare_chest, make_crit_chain, make_echo_strike, make_elite_kill_power, make_gamble, make_harden,
    make_kill_chain, make_last_ditch, make_last_stand, make_low_life_damage, make_reap, make_shadow_riposte,
    make_skill_power, make_war_god;

// Gear effects mainly for berserkers.
PowerMaker make_bash_lightning_strike, make_block_gain_rage, make_block_retaliate, make_blood_debt, make_bloodthirst,
    make_brood_feed, make_charged_strike, make_frenzy_spirit, make_full_rage_damage, make_guide_axe,
    make_kill_auto_warcry, make_kill_heal, make_king_bones, make_lockbreaker, make_low_life_steal, make_pain_rage_plus,
    make_rage_cooldown, make_rage_debt, make_salt_brine, make_shadow_dodge, make_shadow_self, make_spirit_frenzy,
    make_war_banner, make_whirl_pull, make_whirlwind_chain_lightning, make_whirlwind_hit_rage;

// Gear effects mainly for mages.
PowerMaker make_all_in, make_blood_cast, make_blood_mana, make_burn_spread, make_crit_recharge, make_demon_spire,
    make_elem_break, make_elem_cycle, make_empty_surge, make_frozen_shatter, make_full_strike, make_glass_cannon,
    make_ice_armor, make_ice_conduct, make_ice_decoy, make_kamen_coins, make_kill_mana, make_late_bell,
    make_mirror_image, make_overload, make_quick_cost, make_shield_thorns, make_shock_stack, make_siphon,
    make_spark_storm, make_speed_overflow, make_speed_stack, make_star_burst, make_static_charge, make_storm_resonance,
    make_tri_element;

// Gear effects mainly for necromancers.
PowerMaker make_bone_armor, make_bone_body, make_bone_tomb, make_corpse_feast, make_corpse_pile, make_curse_stack,
    make_death_mark, make_demon_whisper, make_dig_corpse, make_grave_calls, make_lonely, make_pain_gaze,
    make_plague_skull, make_sacrifice_save, make_self_detonate, make_soul_fire;

// Gear effects for demon hunters.
PowerMaker make_auto_form, make_fel_burst, make_form_leech, make_pyre_stride;

// Gear effects for rangers.
PowerMaker make_gale_cage, make_storm_call, make_venom_arrow;

namespace {
struct Row {
    std::vector<Id> effects;  // usually one; several effects share one object, which has the id of the first
    PowerMaker* make;
};

// clang-format off
// The gear effects and their objects. `Powers` calls the objects in this order. It matters where one effect changes
// what the next one gets: the damage of a hit, the price of a spell, or whether the target is still alive.
const std::vector<Row> MAKERS = {
    // Effects that change the damage that the hero takes. The last three can save him from death.
    {{"bone_armor"},                 make_bone_armor},
    {{"gamble"},                     make_gamble},
    {{"harden"},                     make_harden},
    {{"pain_rage_plus"},             make_pain_rage_plus},
    {{"blood_debt"},                 make_blood_debt},
    {{"ice_decoy"},                  make_ice_decoy},
    {{"sacrifice_save"},             make_sacrifice_save},
    {{"last_stand"},                 make_last_stand},

    // Effects that are called when the hero pays for a spell. Those that make it free or cheaper come before those that
    // take all of his mana, or life.
    {{"full_strike"},                make_full_strike},
    {{"empty_surge"},                make_empty_surge},
    {{"crit_recharge"},              make_crit_recharge},
    {{"quick_cost"},                 make_quick_cost},
    {{"all_in"},                     make_all_in},
    {{"blood_mana"},                 make_blood_mana},

    // Some effects that react to the death of a monster: its corpse explodes before its soul seeks a target, which must
    // still be alive.
    {{"self_detonate"},              make_self_detonate},
    {{"soul_fire"},                  make_soul_fire},
    {{"death_mark"},                 make_death_mark},

    // Effects that always forbid potions. The player is told the reason of the first one that the hero wears.
    {{"bone_body"},                  make_bone_body},
    {{"bloodthirst"},                make_bloodthirst},

    // Effects that react to the hit of an arrow. Lightning comes first, because poison and the cage need a living
    // target.
    {{"storm_call"},                 make_storm_call},
    {{"venom_arrow"},                make_venom_arrow},
    {{"gale_cage"},                  make_gale_cage},

    // Effects whose order hardly matters, grouped by class.
    {{"bare_chest"},                 make_bare_chest},
    {{"crit_chain"},                 make_crit_chain},
    {{"echo_strike"},                make_echo_strike},
    {{"elite_kill_power"},           make_elite_kill_power},
    {{"kill_chain"},                 make_kill_chain},
    {{"last_ditch"},                 make_last_ditch},
    {{"low_life_damage"},            make_low_life_damage},
    {{"reap"},                       make_reap},
    {{"shadow_riposte"},             make_shadow_riposte},
    {{"war_god"},                    make_war_god},

    {{"block_gain_rage"},            make_block_gain_rage},
    {{"block_retaliate"},            make_block_retaliate},
    {{"brood_feed"},                 make_brood_feed},
    {{"charged_strike"},             make_charged_strike},
    {{"execute_power"},              make_skill_power},
    {{"frenzy_power"},               make_skill_power},
    {{"frenzy_spirit"},              make_frenzy_spirit},
    {{"full_rage_damage"},           make_full_rage_damage},
    {{"guide_axe"},                  make_guide_axe},
    {{"kill_auto_warcry"},           make_kill_auto_warcry},
    {{"kill_heal"},                  make_kill_heal},
    {{"king_bones"},                 make_king_bones},
    {{"lockbreaker"},                make_lockbreaker},
    {{"low_life_steal"},             make_low_life_steal},
    {{"rage_cooldown"},              make_rage_cooldown},
    {{"rage_debt"},                  make_rage_debt},
    {{"rage_fury"},                  make_skill_power},
    {{"salt_brine"},                 make_salt_brine},
    {{"shadow_dodge"},               make_shadow_dodge},
    {{"shadow_self"},                make_shadow_self},
    {{"spirit_frenzy"},              make_spirit_frenzy},
    {{"war_banner"},                 make_war_banner},
    {{"whirl_pull"},                 make_whirl_pull},
    {{"whirlwind_chain_lightning"},  make_whirlwind_chain_lightning},
    {{"whirlwind_hit_rage"},         make_whirlwind_hit_rage},

    {{"blood_cast"},                 make_blood_cast},
    {{"burn_spread"},                make_burn_spread},
    {{"demon_spire"},                make_demon_spire},
    {{"elem_break"},                 make_elem_break},
    {{"elem_cycle"},                 make_elem_cycle},
    {{"ember_kill_mana", "watch_kill_mana"}, make_kill_mana},
    {{"frozen_shatter"},             make_frozen_shatter},
    {{"glass_cannon"},               make_glass_cannon},
    {{"ice_armor"},                  make_ice_armor},
    {{"late_bell"},                  make_late_bell},
    {{"mirror_image"},               make_mirror_image},
    {{"shield_thorns"},              make_shield_thorns},
    {{"shock_stack"},                make_shock_stack},
    {{"siphon"},                     make_siphon},
    {{"spark_storm"},                make_spark_storm},
    {{"speed_overflow"},             make_speed_overflow},
    {{"speed_stack"},                make_speed_stack},
    {{"star_burst"},                 make_star_burst},
    {{"static_charge"},              make_static_charge},
    {{"storm_resonance"},            make_storm_resonance},
    {{"tri_element"},                make_tri_element},

    {{"bone_tomb"},                  make_bone_tomb},
    {{"corpse_feast"},               make_corpse_feast},
    {{"corpse_pile"},                make_corpse_pile},
    {{"curse_stack"},                make_curse_stack},
    {{"demon_whisper"},              make_demon_whisper},
    {{"dig_corpse"},                 make_dig_corpse},
    {{"lonely"},                     make_lonely},
    {{"pain_gaze"},                  make_pain_gaze},
    {{"plague_skull"},               make_plague_skull},
    {{"summon_knight", "summon_reaper", "summon_dragon", "summon_lich",
      "summon_banshee", "summon_abom", "summon_wraith", "summon_skelmage"},
                                     make_grave_calls},

    {{"auto_form"},                  make_auto_form},
    {{"fel_burst"},                  make_fel_burst},
    {{"form_leech"},                 make_form_leech},
    {{"pyre_stride"},                make_pyre_stride},
    {{"void_power"},                 make_skill_power},

    // Effects that react to a hit by dealing more damage. They come last, because that damage may kill the target
    // before other effects could react to the hit.
    {{"bash_lightning_strike"},      make_bash_lightning_strike},
    {{"kamen_coins"},                make_kamen_coins},
    {{"overload"},                   make_overload},
    {{"ice_conduct"},                make_ice_conduct},
};
// clang-format on
}  // namespace

void Powers::update_worn() {
    for (size_t position = 0; position < MAKERS.size(); position++) {
        auto& [effects, make] = MAKERS[position];
        bool worn = std::any_of(effects.begin(), effects.end(), [&](Id effect) { return _hero->has_effect(effect); });
        auto found = _powers.find(position);
        if (worn && found == _powers.end())
            found = _powers.emplace(position, make(_hero, effects.front())).first;
        if (found != _powers.end())
            found->second->worn = worn;
    }
}
