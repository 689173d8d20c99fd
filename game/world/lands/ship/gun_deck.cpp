#include "game/world/lands/ship/gun_deck.h"

#include "game/bodies/actor.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/world/lands/ship/cannon_shot.h"
#include "game/world/lands/ship/powder_kegs.h"
#include "game/world/level.h"

// s between two cannons; from a warning to its shot; additional pause before the next round.
static constexpr double GAP = 0.9, GUN_WARN = 1, REST = 2;
static constexpr Vec2 SOUTH{0, 1};

void GunDeck::_set_up() {
    std::vector<Cell> cells = _ship->map->all('N');
    std::ranges::stable_sort(cells, {}, &Cell::x);
    for (Cell cell : cells) {
        _put('N', cell);
        int far = 1;
        while (MapGrid::is_ground(_level->grid->at(cell + Cell{0, far})))
            far++;
        _guns.push_back({MapGrid::center(cell) + Vec2(0, 8), (far - 0.5) * TILE});
    }
    // Begins a new round, so that the hero sees each warning.
    _ship->deck_entered.connect(this, [this] { _clock = 0; });
}

void GunDeck::live(double delta, Player*) {
    if (!_hero_on(Deck::GUNS))
        return;
    double before = _clock;
    _clock += delta;
    auto now = [&](double at) { return before <= at && at < _clock; };
    for (size_t i = 0; i < _guns.size(); i++) {
        if (now(GAP * double(i)))
            _warn(_guns[i]);
        if (now(GAP * double(i) + GUN_WARN))
            _fire(_guns[i]);
    }
    if (_clock >= GAP * double(_guns.size()) + REST)
        _clock = 0;
}

void GunDeck::_warn(const Gun& gun) {
    FxTelegraph::line(gun.muzzle, SOUTH, gun.lane, TILE, GUN_WARN);
    Sfx::play("fuse_hiss"_id, -8);
    FxLib::sparks(gun.muzzle, {0, -1}, 4);
}

void GunDeck::_fire(const Gun& gun) {
    CannonShot::fire(gun.muzzle, SOUTH, gun.lane, 14);
    GameFeel::shake(0.15);
    auto hit = [&](Vec2 at, double wide) {
        return std::abs(at.x - gun.muzzle.x) < wide && at.y > gun.muzzle.y - 4 && at.y < gun.muzzle.y + gun.lane + TILE;
    };
    for (Actor* body : Combat::everybody())
        if (hit(body->position(), 16 + body->radius))
            kill_instantly(body, "deck_gun"_id);
    PowderKegs* powder = PowderKegs::current;
    for (int keg = 0; keg < powder->count(); keg++)
        if (hit(powder->at(keg), 0.6 * TILE))
            powder->blow(keg);
}
