#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "game/actors/allies/brood_babes.h"
#include "game/actors/allies/minion.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"

// Effects of the hero's gear when one of his minions dies.
namespace {
constexpr double ANVIL_BLAST = 4, ANVIL_BLAST_RANGE = 80;
constexpr double COME_BACK = 3;  // s until a fallen minion returns
constexpr double GAP = 4;        // s between two returns by the same gear effect, at least
constexpr double GIANT_SIZE = 2;
constexpr double ROLL_R = 64, ROLL_DMG = 1.5;

// Game times of the latest death after which "stone_rise" or "minion_rebirth" has let a minion return.
double stone_at = -GAP, rebirth_at = -GAP;

// True if minions that `skill` has created can return.
bool can_return(const Skill* skill) {
    return skill &&
           (skill->id == "raise_skeleton"_id || skill->id == "raise_archer"_id || skill->id == "bone_golem"_id);
}

void rocks(Vec2 at, int count, double near, double far, double size) {
    std::vector<Vec2> places;
    for (int i = 0, n = FxLib::n(count); i < n; i++)
        places.push_back(at + Vec2::from_angle(TAU * i / n) * (near + (far - near) * (i % 3) / 2));
    FxLib::rocks(at, places, {}, size);
}
}  // namespace

void Minion::reset() { stone_at = rebirth_at = -GAP; }

void Minion::_death_effects() {
    Player* hero = _hero();
    if (!hero)
        return;
    bool skeleton = kind == "warrior"_id || kind == "archer"_id;
    Vec2 at = global_position();
    if (_was_killed() && kind == "golem"_id && hero->has_effect("golem_sparks"_id)) {
        FxArt::explode(at, ANVIL_BLAST_RANGE, "fire"_id, 2);
        Sfx::play("meteor_impact"_id, -6, 0.1);
        GameFeel::shake(0.4);
        for (Actor* enemy : Combat::in_circle(at, ANVIL_BLAST_RANGE)) {
            enemy->take_damage({dmg * ANVIL_BLAST, false, at});
            enemy->knockback(_direction_to(enemy), 14);
        }
    }
    if (_was_killed() && skeleton) {
        bool risen = !grown && hero->has_effect("stone_rise"_id) && _stone_rise();
        if (!risen && hero->has_effect("minion_rebirth"_id))
            _rebirth();
        if (hero->has_effect("roll_call"_id))
            _roll_call();
    }
    if (kind != "babe"_id && !Land::here().town && (!_collapsing || sacrificed) && hero->has_effect("brood_babes"_id))
        BroodBabes::spawn(this);
}

// The gear effect "stone_rise": the dead minion becomes a statue and returns as a stone giant. The function returns
// false if this minion can't return, or if the effect was used less than GAP ago.
bool Minion::_stone_rise() {
    if (tree().game_time() < stone_at + GAP || !can_return(skill))
        return false;
    stone_at = tree().game_time();
    auto* statue = new Sprite(body->texture);
    statue->offset = body->offset;
    statue->centered = body->centered;
    statue->flip_h = facing < 0;
    statue->modulate = STONE;
    statue->set_position(position());
    parent()->add_child(statue);
    Sfx::play("rock_spikes"_id, -8, 0.1);
    rocks(global_position(), 6, 4, 10, 1);
    _return_later(true, statue);
    return true;
}

// The gear effect "minion_rebirth": the dead minion returns if can_return() allows it, and if the effect was last used
// at least GAP ago.
void Minion::_rebirth() {
    if (tree().game_time() < rebirth_at + GAP || !can_return(skill))
        return;
    rebirth_at = tree().game_time();
    FxArt::sigil(global_position(), "spirit"_id, 16, COME_BACK);
    FxArt::flash(global_position(), "spirit"_id, 40, 0.6, COME_BACK);
    _return_later(false, nullptr);
}

// Creates the minion anew after COME_BACK, unless the hero is then dead, in a town or on another level. The timer
// belongs to the hero, because this minion is freed before that.
void Minion::_return_later(bool as_giant, Ref<Node2D> statue) {
    Player* hero = _hero();
    hero->after(COME_BACK, [hero, as_giant, statue, skill = Ref<Skill>(skill), home = Ref<Node>(parent()),
                            at = global_position()] {
        if (statue)
            statue->queue_free();
        if (!skill || hero->dead || Land::here().town || !home || hero->parent() != home)
            return;
        if (as_giant) {
            rocks(at, 12, 6, 16, 1.3);
            FxLib::dust_ring(at, 10);
            Sfx::play("rock_spikes"_id, -4, 0.1);
        }
        if (Minion* risen = skill->summon(at); risen && as_giant)
            risen->grow_up();
    });
}

void Minion::grow_up() {
    grown = true;
    bob->set_scale(bob->scale() * GIANT_SIZE);
    radius *= GIANT_SIZE;
    body_height *= GIANT_SIZE;
    shadow->width *= GIANT_SIZE;
    shadow->queue_redraw();
    max_life *= GIANT_LIFE;
    life = max_life;
    dmg *= GIANT_DMG;
    anim->flash(0.25, STONE);
    GameFeel::shake(0.25);
}

void Minion::_roll_call() {
    Player* hero = _hero();
    Vec2 at = global_position();
    FxLib::splash(at, 1.5);
    FxLib::glow(at, ROLL_R, FxLib::ICE, true);
    Sfx::play("water_splash"_id, -4, 0.1);
    for (Actor* enemy : Combat::in_circle(at, ROLL_R)) {
        enemy->knockback(_direction_to(enemy), 16);
        hero->spell_hit(enemy, hero->spell_avg() * ROLL_DMG, "cold"_id, {"范围"});
    }
}
