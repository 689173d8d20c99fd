#include "game/world/lands/ship/rotten_planks.h"

#include "engine/canvas/sprite.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

static constexpr double CHECK_EVERY = 0.1;  // s between two checks of the monsters
// px from the hero: within which monsters are checked; at which skeletons appear after his fall.
static constexpr double CHECK_R = 12 * ShipPart::TILE, SKELETONS_R = 2.5 * ShipPart::TILE;
static constexpr double FALL_HURTS = 0.08;  // `EnemyHit::ratio` of the fall

void RottenPlanks::_set_up() {
    for (char mark : {'r', 'x'})
        for (Cell cell : _ship->map->all(mark))
            _planks.push_back({cell, _put(mark, cell), mark == 'x'});
}

int RottenPlanks::_plank_at(Vec2 point) const {
    Cell cell = MapGrid::cell_of(point);
    for (size_t i = 0; i < _planks.size(); i++)
        if (_planks[i].cell == cell && !_planks[i].broken)
            return int(i);
    return -1;
}

int RottenPlanks::_plank_under(const Actor* body) const {
    return body->is_airborne() ? -1 : _plank_at(body->position());
}

bool RottenPlanks::deadly(Vec2 at) const {
    int plank = _plank_at(at);
    return (plank >= 0 && _planks[size_t(plank)].deadly) || Ground::deadly(at);
}

void RottenPlanks::live(double delta, Player* hero) {
    if (!_hero_on(Deck::GUNS) && !_hero_on(Deck::HOLD))
        return;
    if (int plank = hero->on_foot() ? _plank_under(hero) : -1; plank >= 0)
        return _break_planks(plank, hero);
    _checks_in -= delta;
    if (_checks_in > 0)
        return;
    _checks_in = CHECK_EVERY;
    for (Actor* enemy : Combat::in_circle(hero->position(), CHECK_R))
        if (int plank = _plank_under(enemy); plank >= 0 && !static_cast<Monster*>(enemy)->is_boss())
            _break_planks(plank, enemy);
}

void RottenPlanks::_break_planks(int index, Actor* body) {
    constexpr int AROUND = 3;  // cells: planks nearer than this break, too
    const Plank under = _planks[size_t(index)];
    for (Plank& plank : _planks)
        if (plank.deadly == under.deadly && !plank.broken &&
            std::hypot(plank.cell.x - under.cell.x, plank.cell.y - under.cell.y) < AROUND) {
            plank.broken = true;
            _set_image(plank.sprite, "hole");
            _level->grid->block(plank.cell);
            FxLib::dust(MapGrid::center(plank.cell), 4, 10);
        }
    Sfx::play("plank_break"_id);
    GameFeel::shake(0.2);
    if (auto* hero = dynamic_cast<Player*>(body); hero && !under.deadly)
        _fall(hero);
    else
        _kill_or_move(body, under.deadly ? "rotten_planks_bilge"_id : "rotten_planks"_id);
}

// Moves the hero to the deck below, hurts him, and adds skeletons around him.
void RottenPlanks::_fall(Player* hero) {
    Vec2 to = _level->grid->nearest_walkable(_spot('v'));
    host->move_party(to);
    Combat::hurt_friend(
        hero,
        {.ratio = FALL_HURTS, .level = _ship->monster_level, .from = to - Vec2(0, 20), .cause = "rotten_planks"_id});
    FxLib::dust_ring(to, 12, 16, 60);
    _say("地板塌了，掉到了下一层！", 2);
    for (int i = 0; i < 3; i++)
        _ship->add_monster("pirate_skeleton"_id, to + Vec2::from_angle(TAU * i / 3) * SKELETONS_R);
}
