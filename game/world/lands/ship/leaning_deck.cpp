#include "game/world/lands/ship/leaning_deck.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/countdown.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"

namespace {
// s from a lurch to the next warning; s from a warning to the lurch or flood.
constexpr double EVERY = 15, LEAN_WARN = 1.6;
constexpr double SPEED = 5 * TILE_PX;  // px/s of rolling objects
// columns: an object starts less than FAR from the hero, and at least APART from others of the same lurch.
constexpr int FAR = 14, APART = 3;
constexpr int MOST = 5, BALLS = 3;  // in a lurch, at most 5 objects roll: up to 3 cannonballs, then barrels
// px. LANE: length of the warning, and radius around the hero in which a lurch pushes monsters, except bosses; SLIDE:
// how far a lurch pushes a body; SHOVE: how far a barrel pushes a body.
constexpr double LANE = 14 * TILE_PX, SLIDE = 1.6 * TILE_PX, SHOVE = 1.2 * TILE_PX;
// Damage of a barrel to the hero's side (`EnemyHit::ratio`), and to a monster (share of its maximum life).
constexpr double BARREL_HURTS = 0.35, BARREL_HURTS_MONSTERS = 0.3;
// Flooded rows in all: once the curse is broken; after the flood that `flood_more` announces.
constexpr int BROKEN_ROWS = 3, SINKING_ROWS = 5;
constexpr Vec2 NORTH{0, -1};
}  // namespace

void LeaningDeck::_set_up() {
    _warns_in = EVERY;
    if (_done("curse"_id))
        _flood_rows(_done("p1"_id) ? SINKING_ROWS : BROKEN_ROWS);
    _ship->deeds.changed.connect(this, [this](Id deed) {
        if (deed == "curse"_id)
            _flood_rows(BROKEN_ROWS);
    });
    _ship->phase_begun.connect(this, [this](ShipCurse::Phase) { _warns_in = EVERY; });
    _ship->deck_entered.connect(this, [this] {
        revived(false);  // cancels a lurch that was announced
        if (_floods_in > 0 && _hero_on(Deck::UPPER))
            flood_more();
    });
}

// --- the flooded rows

std::vector<Cell> LeaningDeck::_dry_cells(int rows) const {
    std::vector<Cell> cells = _ship->ground(Deck::UPPER);
    int top = std::ranges::min_element(cells, {}, &Cell::y)->y, cabin = _cell('D').x;
    std::erase_if(cells, [&](Cell cell) { return cell.x <= cabin || cell.y < top + _flooded || cell.y >= top + rows; });
    return cells;
}

void LeaningDeck::_flood_rows(int rows) {
    std::vector<Cell> cells = _dry_cells(rows);
    _flooded = std::max(_flooded, rows);
    _flood_cells(cells, "overboard"_id);
}

void LeaningDeck::flood_more() {
    std::vector<Cell> cells = _dry_cells(SINKING_ROWS);
    if (cells.empty())
        return;
    auto [west, east] = std::ranges::minmax(cells, {}, &Cell::x);
    auto [north, south] = std::ranges::minmax(cells, {}, &Cell::y);
    Rect under(west.x * TILE, north.y * TILE, (east.x - west.x + 1) * TILE, (south.y - north.y + 1) * TILE);
    FxTelegraph::line({under.position.x, under.center().y}, {1, 0}, under.size.x, under.size.y, LEAN_WARN);
    _floods_in = LEAN_WARN;
    Sfx::play("ship_creak"_id, 2);
    GameFeel::shake(0.5);
    _say("船更歪了，水漫上来了！", 2);
}

// --- rolling objects

void LeaningDeck::tilt(bool push) {
    if (_lurches_in > 0 || !_hero_on(Deck::UPPER))
        return;
    _lurches_in = LEAN_WARN;
    _pushes = push;
    _warns_in = EVERY;
    Sfx::play("ship_creak"_id);
    GameFeel::shake(0.25);
    for (Cell cell : _lanes()) {
        bool barrel = _announced.size() >= BALLS;
        auto* sprite = new Sprite(barrel ? "assets/act8/barrel_roll.png" : "assets/act8/cannonball.png");
        Vec2 at = MapGrid::center(cell);
        sprite->set_position(at);
        _announced.push_back({_level->actors->add_child(sprite), at, at, barrel, {}});
        FxTelegraph::line(at, NORTH, LANE, barrel ? TILE_PX : 0.8 * TILE_PX, LEAN_WARN);
    }
}

std::vector<Cell> LeaningDeck::_lanes() const {
    const CurseMap::Zone& deck = _ship->zone(Deck::UPPER);
    int hero = MapGrid::cell_of(host->player->position()).x;
    std::vector<Cell> open, taken;
    for (int x = std::max(deck.at.x + 2, _cell('D').x + 1); x < deck.at.x + deck.size.x - 2; x++)
        for (int y = deck.at.y + deck.size.y - 1; y > deck.at.y && std::abs(x - hero) < FAR; y--)
            if (_level->grid->walkable({x, y})) {
                open.push_back({x, y});
                break;
            }
    host->random.shuffle(open);
    for (Cell cell : open)
        if (int(taken.size()) < MOST &&
            std::ranges::none_of(taken, [cell](Cell other) { return std::abs(other.x - cell.x) < APART; }))
            taken.push_back(cell);
    return taken;
}

void LeaningDeck::live(double delta, Player*) {
    if (!_hero_on(Deck::UPPER))
        return;
    if (_lurches_in > 0) {
        _lurches_in -= delta;
        for (Roller& one : _announced)
            one.sprite->set_position(one.at + Vec2(Clock::ms() / 50 % 2 ? 1 : -1, 0));
        if (_lurches_in <= 0)
            _lurch();
    } else if (_ship->phase == ShipCurse::RIDDLES) {  // during his fight, the captain calls `tilt`
        _warns_in -= delta;
        if (_warns_in <= 0)
            tilt(false);
    }
}

void LeaningDeck::_lurch() {
    Sfx::play("ship_lurch"_id);
    GameFeel::shake(0.4);
    _rolling.insert(_rolling.end(), _announced.begin(), _announced.end());
    _announced.clear();
    if (!_pushes)
        return;
    Player* hero = host->player;
    hero->knockback(NORTH, SLIDE);
    for (Actor* enemy : Combat::in_circle(hero->position(), LANE))
        if (!static_cast<Monster*>(enemy)->is_boss())
            enemy->knockback(NORTH, SLIDE);
}

// Objects continue to roll while the hero is dead, and an announced flood still comes.
void LeaningDeck::run(double delta) {
    if (count_down(_floods_in, delta))
        _flood_rows(SINKING_ROWS);
    std::erase_if(_rolling, [&](Roller& roller) { return !_roll(roller, delta); });
}

bool LeaningDeck::_roll(Roller& roller, double delta) {
    if (!roller.sprite)
        return false;
    const MapGrid& grid = *_level->grid;
    roller.at += NORTH * (SPEED * delta);
    Vec2 ahead = roller.at + NORTH * 8;
    if (!grid.walkable_at(ahead) && !grid.walkable_at(roller.at)) {
        Sprite* sprite = roller.sprite;
        FxShards::burst_texture(sprite->texture, roller.at, sprite->texture.size() * -0.5, 1, 0, NORTH, 0.6);
        Sfx::play(roller.barrel ? "plank_break"_id : "hit_heavy"_id, -4);
        if (grid.is_water(MapGrid::cell_of(ahead)))
            FxLib::splash(ahead, 1);
        sprite->queue_free();
        return false;
    }
    roller.sprite->set_position(roller.at);
    roller.sprite->set_rotation(PI / 2 * int(roller.from.distance_to(roller.at) / 6));
    _hit_bodies(roller);
    return true;
}

void LeaningDeck::_hit_bodies(Roller& roller) {
    for (Actor* body : Combat::everybody_in_circle(roller.at, roller.barrel ? 10 : 7)) {
        if (!roller.already_hit.add(body))
            continue;
        if (!roller.barrel) {
            kill_instantly(body, "rolling_ball"_id);
            continue;
        }
        if (dynamic_cast<Monster*>(body))
            body->take_damage({body->max_life * BARREL_HURTS_MONSTERS, false, roller.at});
        else
            Combat::hurt_friend(body, {.ratio = BARREL_HURTS,
                                       .level = _ship->monster_level,
                                       .from = roller.at,
                                       .pierce = true,
                                       .cause = "rolling_barrel"_id});
        if (!body->dead)
            body->knockback(NORTH, SHOVE);
    }
}

void LeaningDeck::revived(bool) {
    for (Roller& one : _announced)
        one.sprite->queue_free();
    _announced.clear();
    _lurches_in = 0;
}
