#include "game/actors/player/ranger_kit.h"

#include "game/actors/player/player.h"
#include "game/core/sfx.h"

bool RangerKit::has_bow() const { return p->weapon.id == "bow"_id; }
double RangerKit::pv(Id passive, Id key) const { return p->passive(passive) > 0 ? p->pval(passive, key) : 0; }
Projectile* RangerKit::arrow(Vec2, double, ArrowHit, const std::string&, double, bool, double) { return nullptr; }
double RangerKit::hit(Actor* enemy, double mult, double knock, Vec2 dir, bool, double, double) { return p->deal_damage(enemy, mult, knock, dir); }
void RangerKit::shoot_sound(double db) { Sfx::play(Sfx::has("rg_shoot") ? "rg_shoot" : "arrow_shoot", db); }
void RangerKit::hit_sound(bool heavy, double db) {
    if (heavy)
        Sfx::play(Sfx::has("rg_hit_heavy") ? "rg_hit_heavy" : "hit_heavy", db);
    else
        Sfx::play(Sfx::has("rg_hit") ? "rg_hit" : "hit_light", db);
}
