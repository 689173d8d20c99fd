#include "game/actors/player/player.h"
#include "game/actors/player/powers/powers.h"

// What makes the object of a power. Each function stands at the end of its power's own file; only
// this table calls it.
using PowerMaker = std::unique_ptr<Power>(Player* hero, Id id);

// Everybody's.
PowerMaker make_bare_chest, make_crit_chain, make_echo_strike, make_elite_kill_power, make_gamble, make_harden, make_kill_chain, make_last_ditch,
    make_last_stand, make_low_life_damage, make_reap, make_shadow_riposte, make_war_god;

// The berserker's.
PowerMaker make_bash_lightning_strike, make_block_gain_rage, make_block_retaliate, make_blood_debt, make_bloodthirst, make_brood_feed, make_charged_strike, make_frenzy_spirit,
    make_full_rage_damage, make_fury_break_steal, make_guide_axe, make_kill_auto_warcry, make_kill_heal, make_king_bones, make_lockbreaker, make_low_life_steal, make_pain_rage_plus,
    make_rage_cooldown, make_rage_debt, make_salt_brine, make_shadow_dodge, make_shadow_self, make_skill_power, make_spirit_frenzy,
    make_war_banner, make_whirl_pull, make_whirlwind_chain_lightning, make_whirlwind_hit_rage;

// The mage's.
PowerMaker make_all_in, make_blood_cast, make_blood_mana, make_burn_spread, make_crit_recharge, make_demon_spire, make_elem_break,
    make_elem_cycle, make_empty_surge, make_frozen_shatter, make_full_strike, make_glass_cannon, make_ice_armor, make_ice_conduct,
    make_ice_decoy, make_kamen_coins, make_kill_mana, make_late_bell, make_mirror_image, make_overload, make_quick_cost, make_shield_thorns,
    make_shock_stack, make_siphon, make_spark_storm, make_speed_overflow, make_speed_stack, make_star_burst, make_static_charge,
    make_storm_resonance, make_tri_element;

// The necromancer's.
PowerMaker make_bone_armor, make_bone_body, make_bone_tomb, make_corpse_feast, make_corpse_pile, make_curse_stack, make_death_mark,
    make_demon_whisper, make_dig_corpse, make_grave_calls, make_lonely, make_pain_gaze, make_plague_skull, make_sacrifice_save,
    make_self_detonate, make_soul_fire;

// The demon hunter's.
PowerMaker make_auto_form, make_cross_slash, make_fel_burst, make_form_leech, make_pyre_stride;

// The ranger's.
PowerMaker make_gale_cage, make_storm_call, make_venom_arrow;

namespace {
struct Row {
    std::vector<Id> effects;                // kin share one object, with the row of the first
    PowerMaker* make;
};

// In the order in which they answer. It matters where one leaves less to the next (of a blow, of a
// price) or changes what the next one sees.
const std::vector<Row> MAKERS = {
    {{"rage_fury"},                  make_skill_power},
    {{"frenzy_power"},               make_skill_power},
    {{"void_power"},                 make_skill_power},
    {{"execute_power"},              make_skill_power},

    {{"shadow_riposte"},             make_shadow_riposte},
    {{"shadow_dodge"},               make_shadow_dodge},
    {{"brood_feed"},                 make_brood_feed},
    {{"salt_brine"},                 make_salt_brine},
    {{"kamen_coins"},                make_kamen_coins},
    {{"echo_strike"},                make_echo_strike},
    {{"kill_heal"},                  make_kill_heal},
    {{"kill_auto_warcry"},           make_kill_auto_warcry},
    {{"spirit_frenzy"},              make_spirit_frenzy},
    {{"guide_axe"},                  make_guide_axe},
    {{"lockbreaker"},                make_lockbreaker},
    {{"bash_lightning_strike"},      make_bash_lightning_strike},
    {{"whirlwind_hit_rage"},         make_whirlwind_hit_rage},
    {{"elite_kill_power"},           make_elite_kill_power},
    {{"bone_armor"},                 make_bone_armor},             // a blow: stopped, dodged, softened, put off
    {{"gamble"},                     make_gamble},
    {{"harden"},                     make_harden},
    {{"ice_decoy"},                  make_ice_decoy},
    {{"charged_strike"},             make_charged_strike},
    {{"war_god"},                    make_war_god},
    {{"self_detonate"},              make_self_detonate},          // a death: first what becomes of the body
    {{"soul_fire"},                  make_soul_fire},
    {{"death_mark"},                 make_death_mark},
    {{"kill_chain"},                 make_kill_chain},
    {{"bare_chest"},                 make_bare_chest},
    {{"last_ditch"},                 make_last_ditch},
    {{"last_stand"},                 make_last_stand},
    {{"sacrifice_save"},             make_sacrifice_save},
    {{"pain_rage_plus"},             make_pain_rage_plus},
    {{"corpse_feast"},               make_corpse_feast},
    {{"blood_debt"},                 make_blood_debt},
    {{"war_banner"},                 make_war_banner},
    {{"bone_body"},                  make_bone_body},
    {{"bloodthirst"},                make_bloodthirst},
    {{"rage_debt"},                  make_rage_debt},
    {{"glass_cannon"},               make_glass_cannon},
    {{"frenzy_spirit"},              make_frenzy_spirit},
    {{"whirl_pull"},                 make_whirl_pull},

    {{"blood_cast"},                 make_blood_cast},
    {{"full_strike"},                make_full_strike},            // a price: free, cheaper, all he has, or blood
    {{"empty_surge"},                make_empty_surge},
    {{"elem_cycle"},                 make_elem_cycle},
    {{"bone_tomb"},                  make_bone_tomb},
    {{"siphon"},                     make_siphon},
    {{"mirror_image"},               make_mirror_image},
    {{"elem_break"},                 make_elem_break},
    {{"corpse_pile"},                make_corpse_pile},
    {{"curse_stack"},                make_curse_stack},
    {{"lonely"},                     make_lonely},
    {{"speed_overflow"},             make_speed_overflow},
    {{"shock_stack"},                make_shock_stack},
    {{"crit_recharge"},              make_crit_recharge},
    {{"quick_cost"},                 make_quick_cost},
    {{"all_in"},                     make_all_in},
    {{"blood_mana"},                 make_blood_mana},
    {{"overload"},                   make_overload},
    {{"ice_conduct"},                make_ice_conduct},
    {{"speed_stack"},                make_speed_stack},
    {{"static_charge"},              make_static_charge},
    {{"spark_storm"},                make_spark_storm},
    {{"storm_resonance"},            make_storm_resonance},
    {{"plague_skull"},               make_plague_skull},
    {{"pain_gaze"},                  make_pain_gaze},
    {{"tri_element"},                make_tri_element},
    {{"demon_spire"},                make_demon_spire},
    {{"late_bell"},                  make_late_bell},
    {{"star_burst"},                 make_star_burst},

    {{"reap"},                       make_reap},
    {{"crit_chain"},                 make_crit_chain},
    {{"low_life_damage"},            make_low_life_damage},
    {{"full_rage_damage"},           make_full_rage_damage},
    {{"block_gain_rage"},            make_block_gain_rage},
    {{"block_retaliate"},            make_block_retaliate},
    {{"fury_break_steal"},           make_fury_break_steal},
    {{"low_life_steal"},             make_low_life_steal},
    {{"king_bones"},                 make_king_bones},
    {{"rage_cooldown"},              make_rage_cooldown},
    {{"ice_armor"},                  make_ice_armor},
    {{"shield_thorns"},              make_shield_thorns},
    {{"frozen_shatter"},             make_frozen_shatter},
    {{"burn_spread"},                make_burn_spread},
    {{"ember_kill_mana", "watch_kill_mana"}, make_kill_mana},
    {{"whirlwind_chain_lightning"},  make_whirlwind_chain_lightning},
    {{"dig_corpse"},                 make_dig_corpse},
    {{"demon_whisper"},              make_demon_whisper},
    {{"fel_burst"},                  make_fel_burst},
    {{"form_leech"},                 make_form_leech},
    {{"auto_form"},                  make_auto_form},
    {{"pyre_stride"},                make_pyre_stride},
    {{"cross_slash"},                make_cross_slash},
    {{"storm_call"},                 make_storm_call},
    {{"venom_arrow"},                make_venom_arrow},
    {{"gale_cage"},                  make_gale_cage},
    {{"shadow_self"},                make_shadow_self},
    {{"summon_knight", "summon_reaper", "summon_dragon", "summon_lich", "summon_banshee", "summon_abom", "summon_wraith", "summon_skelmage"},
                          make_grave_calls},
};
}  // namespace

void Powers::dress() {
    for (size_t place = 0; place < MAKERS.size(); place++) {
        auto& [effects, make] = MAKERS[place];
        bool worn = std::any_of(effects.begin(), effects.end(), [&](Id effect) { return _hero->has_effect(effect); });
        auto found = _powers.find(place);
        if (worn && found == _powers.end())
            found = _powers.emplace(place, make(_hero, effects.front())).first;
        if (found != _powers.end())
            found->second->worn = worn;
    }
}
