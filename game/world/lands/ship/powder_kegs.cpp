#include "game/world/lands/ship/powder_kegs.h"

#include "engine/canvas/sprite.h"
#include "game/actors/monsters/monster.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/level.h"

static constexpr double BLAST_R = 1.8 * ShipPart::TILE;  // px: radius of an explosion
// Damage to the hero's side (`EnemyHit::ratio`), and to monsters except bosses (share of their maximum life).
static constexpr double HURTS = 0.3, HURTS_MONSTERS = 0.6;
static constexpr Vec2 MIDDLE{0, -8};  // px from a keg's foot to its middle

void PowderKegs::_set_up() {
    for (Cell cell : _ship->map->all('g')) {
        Sprite* sprite = _put('g', cell);
        _kegs.push_back({sprite->position(), cell, sprite});
    }
}

int PowderKegs::on_line(Vec2 from, Vec2 to) const {
    constexpr double WIDE = 12;  // px from the line within which a keg is hit
    int first = -1;
    double best = 2, length = from.distance_to(to);
    for (size_t i = 0; i < _kegs.size() && length >= 1; i++) {
        Vec2 at = _kegs[i].at + MIDDLE;
        double share = std::clamp((at - from).dot(to - from) / (length * length), 0.0, 1.0);
        if (_kegs[i].sprite && share < best && from.lerp(to, share).distance_to(at) <= WIDE) {
            first = int(i);
            best = share;
        }
    }
    return first;
}

int PowderKegs::near(Vec2 at, double px) const {
    int nearest = -1;
    for (size_t i = 0; i < _kegs.size(); i++)
        if (double away = _kegs[i].at.distance_to(at); _kegs[i].sprite && away < px) {
            nearest = int(i);
            px = away;
        }
    return nearest;
}

void PowderKegs::blow(int index) {
    Keg& keg = _kegs[size_t(index)];
    if (!keg.sprite)
        return;
    keg.sprite->free_now();
    _level->grid->unblock(keg.cell);
    Sfx::play("keg_blast"_id);
    Sfx::play("fire_burst"_id, -2);
    GameFeel::shake(0.4);
    FxLib::fire_burst(keg.at, BLAST_R);
    for (Actor* body : Combat::everybody_in_circle(keg.at, BLAST_R)) {
        auto* monster = dynamic_cast<Monster*>(body);
        if (!monster)
            Combat::hurt_friend(body, {.ratio = HURTS,
                                       .level = _ship->monster_level,
                                       .from = keg.at,
                                       .elem = "fire"_id,
                                       .pierce = true,
                                       .cause = "powder_keg"_id});
        else if (!monster->is_boss())
            monster->take_damage({monster->max_life * HURTS_MONSTERS, false, keg.at});
    }
    for (size_t i = 0; i < _kegs.size(); i++)
        if (_kegs[i].sprite && _kegs[i].at.distance_to(keg.at) < BLAST_R)
            defer([this, i] { blow(int(i)); });
}
