#include "game/world/lands/cold/frost.h"

#include "game/actors/monsters/ai/fire_taker.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/combat/true_damage.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/ground/breakable.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/cold_spots.h"
#include "game/world/lands/cold/fire_seed.h"
#include "game/world/lands/cold/snowfall.h"
#include "game/world/lands/land_host.h"
#include "game/world/level.h"
#include "game/world/people/population.h"

namespace {

constexpr double DRAIN_TIME = 60;   // s without a fire in which all warmth is lost at the start of the route
constexpr double FIRE_WARMS = 0.6;  // warmth that a fire gives the hero per second
constexpr double KILL_WARMS = 0.04;
constexpr double EMBER_CHANCE = 0.5;
constexpr double EMBER_REACH = 18;                    // px within which the hero picks up an ember
constexpr double LIGHT_LEAST = 52, LIGHT_MOST = 190;  // px: radius of the hero's light
constexpr double FREEZE_EVERY = 0.5;                  // s between two losses of life when the hero has no warmth left
constexpr double FREEZE_HURTS = 0.04;                 // share of his maximum life that he loses each time
constexpr double DARKER = 0.45;
constexpr Color EMBER{1.0, 0.7, 0.4}, COLD{0.75, 0.88, 1.0};

// Returns a cell for the fire beside the place where the hero arrives. The left side is preferred, because other
// objects mostly stand on the right.
Cell beside_arrival(const MapGrid& grid) {
    Cell start = MapGrid::cell_of(grid.start), left = start - Cell{2, 0};
    Vec2 at = MapGrid::center(left);
    bool taken = !ColdSpots::roomy(grid, left) ||
                 std::ranges::any_of(grid.breakables_near(at, MapGrid::TILE), [at](Breakable* thing) {
                     return thing->position().distance_to(at) < MapGrid::TILE;
                 });
    return taken ? start + Cell{1, 0} : left;
}

}  // namespace

// --- fires

void Frost::build(Level& level) {
    _level = &level;
    snow = add_child(new Snowfall);
}

void Frost::settle(Level& level, Random&) {
    const Dict& record = RegionDefs::get_def(level.region);
    _ramp = record.num("cold_ramp");
    _explains_cold = record.flag("frost_tutorial");
    _place_fires(record);
    host->population->died.connect(this, [this](Actor* dead) {
        if (host->playing(_level))
            _on_died(static_cast<Monster*>(dead));
    });
}

void Frost::_place_fires(const Dict& record) {
    const MapGrid& grid = *_level->grid;
    std::vector<Cell> way = ColdSpots::route_blocks(grid);
    int count = int(way.size()), every = std::max(record.whole("fire_every"), 1);
    std::vector<int> kilns = ColdSpots::spread(count, record.whole("kilns")),
                     springs = ColdSpots::spread(count, record.whole("springs"));
    Random random(hash_of({grid.seed, "frost"}));
    for (int i = 0; i < count && i <= record.num("fire_until", 1) * (count - 1) + 0.001; i += every) {
        bool first = _explains_cold && i == 0;
        Cell middle = ColdSpots::middle(way[size_t(i)]);
        if (first)
            middle = MapGrid::cell_of(grid.start) + Cell{3, 1};
        else if (MapGrid::center(middle).distance_to(grid.waypoint_pos) < 2 * MapGrid::TILE)
            middle = beside_arrival(grid);
        Cell cell = ColdSpots::roomy_near(grid, middle, 4);
        if (cell.x < 0)
            continue;
        Campfire::Kind kind = std::ranges::count(kilns, i) ? Campfire::KILN : Campfire::BRAZIER;
        if (std::ranges::count(springs, i))
            kind = Campfire::SPRING;
        auto* fire = new Campfire(kind);
        if (fire->kind == Campfire::KILN)
            fire->statues = random.whole(6, 8);
        if (first)
            fire->statues = 2;
        else if (MapGrid::center(cell).distance_to(grid.start) < Campfire::REACH + MapGrid::TILE)
            fire->statues = fire->takers_left = 0;  // no monsters where the hero arrives
        if (_explains_cold && i <= 3)
            fire->takers_left = i == 3;
        put_fire(fire, cell);
    }
}

void Frost::put_fire(Campfire* fire, Cell cell) {
    fire->set_position(MapGrid::center(cell));
    _level->grid->block(cell);
    fires.push_back(_level->actors->add_child(fire));
}

Campfire* Frost::add_fire(Vec2 near) {
    Cell cell = ColdSpots::roomy_near(*_level->grid, MapGrid::cell_of(near), 3);
    if (cell.x < 0)
        return nullptr;
    auto* fire = new Campfire;
    fire->statues = fire->takers_left = 0;
    put_fire(fire, cell);
    return fire;
}

void Frost::remove_fire(Campfire* fire) {
    std::erase(fires, fire);
    _level->grid->unblock(MapGrid::cell_of(fire->position()));
    fire->queue_free();
}

void Frost::_tend_fire(Campfire* fire, double delta, Vec2 hero) {
    if (!fire->lit) {
        if (fire->kindle(delta, fire->position().distance_to(hero) < Campfire::REACH))
            _on_lit(fire);
        return;
    }
    _by_fire = _by_fire || fire->warms(hero);
    if (fire->needs_taker(delta))
        taker_wanted.emit(fire);
    if (fire->just_won())
        _on_won(fire);
}

void Frost::_on_lit(Campfire* fire) {
    Sfx::play("fire_burst", -4, 0.05);
    if (!fire->quiet) {
        if (fire->times_lit > 1)
            say("火重新点着了 · 别再让它被抢走", 2, EMBER);
        else if (fire->kind == Campfire::KILN)
            say("大窑烧起来了！窑门口的冰雕醒了，取火人会一波波来 · 守住它", 2.8, EMBER);
        else
            say("火点着了！冰里的东西醒了 · 守住这堆火", 2.4, EMBER);
    }
    fire_lit.emit(fire);
}

void Frost::_on_won(Campfire* fire) {
    if (fire->quiet)
        return;
    _revive_at = fire->stand();
    Sfx::play("shrine", -6);
    say("守住了这堆火 · 死了在这里站起来", 2.4, EMBER);
    fire_won.emit(fire);
}

// --- light

double Frost::light_radius() const { return std::lerp(LIGHT_LEAST, LIGHT_MOST, warmth) * light_scale; }

bool Frost::in_light(Vec2 point) const {
    Player* hero = host->player;
    Vec2 way = hero ? point - hero->position() : NOWHERE;
    return Vec2(way.x, way.y / Lighting::SQUASH).length() < light_radius() * LIT || lit_by_fire(point);
}

bool Frost::lit_by_fire(Vec2 point) const {
    return std::ranges::any_of(fires, [point](const Ref<Campfire>& fire) { return fire && fire->shines_on(point); });
}

bool Frost::stormy() const { return Blizzard::current && Blizzard::current->state() != Blizzard::CALM; }

Color Frost::sky(Color ambient) const {
    return Color((ambient == CLEAR ? Color(0.82, 0.86, 0.95) : ambient) * DARKER, 1);
}

// --- effects on the hero

void Frost::run(double delta) { snow->drift(delta); }

void Frost::live(double delta, Player* hero) {
    Vec2 here = hero->position();
    std::erase_if(fires, [](const Ref<Campfire>& fire) { return !fire; });
    _by_fire = false;
    for (size_t i = 0; i < fires.size(); i++)
        _tend_fire(fires[i], delta, here);
    _change_warmth(delta, here);
    _pick_embers(here);
    if (LightSource* light = host->hero_light) {
        light->radius = light_radius();
        light->energy = 0.75;
        light->always_drawn = true;
    }
    if (warmth < 0.5)
        hero->apply_slow(warmth < 0.2 ? 0.3 : 0.15, 0.25);
    _breathe(delta, hero);
    snow->cold = std::clamp(1 - 2 * warmth, 0.0, 1.0);
    _freeze(delta, hero);
}

void Frost::_change_warmth(double delta, Vec2 hero) {
    bool by_lamp = lamp && lamp->visible_in_tree() && lamp->global_position().distance_to(hero) < lamp->radius;
    if (_by_fire || by_lamp)
        return warm(FIRE_WARMS * delta);
    const auto& depth = _level->grid->depth;
    auto block = depth.find(MapGrid::block_of(MapGrid::cell_of(hero)));
    chill(delta / DRAIN_TIME * (1 + _ramp * (block == depth.end() ? 0 : block->second)));
    if (_explains_cold && warmth < 0.5) {
        _explains_cold = false;
        say("光圈就是体温：离火久了会缩，缩没了会冻伤 · 火堆、火种、杀怪能暖回来", 3.6, COLD);
    }
}

void Frost::_pick_embers(Vec2 hero) {
    std::erase_if(_embers, [&](const Ref<FireSeed>& seed) {
        if (!seed || seed->position().distance_to(hero) >= EMBER_REACH)
            return !seed;
        warm(seed->warmth());
        FxLib::glow(seed->position(), 20, {1.0, 0.6, 0.25});
        Sfx::play("fire_whoosh", -8);
        seed->queue_free();
        return true;
    });
}

void Frost::_freeze(double delta, Player* hero) {
    _freeze_in = warmth > 0 ? 0 : _freeze_in - delta;
    if (warmth > 0 || _freeze_in > 0)
        return;
    _freeze_in = FREEZE_EVERY;
    TrueDamage::hit(hero, FREEZE_HURTS, "snow"_id, hero->position());
}

// Draws the hero's breath: the colder he is, the faster he breathes.
void Frost::_breathe(double delta, Player* hero) {
    _breath_in -= delta;
    if (_breath_in > 0)
        return;
    _breath_in = 1.6 + 1.4 * warmth;
    static constexpr ColorRamp BREATH{{0.92, 0.96, 1, 0.55}, {0.85, 0.92, 1, 0.3}, {0.8, 0.88, 1, 0}};
    FxAtmos::Emit air = FxAtmos::make(hero->position(), false);
    for (int i = 0; i < 3; i++)
        air.add(FxAtmos::PUFF, {hero->facing * (5 + 2 * i), 0}, {hero->facing * 9, 0}, 0.9 + 0.15 * i, 1, 3 + i, BREATH,
                0.07 * i, hero->body_height * 0.7, 3, 0, 1);
}

void Frost::revived(bool at_spot) {
    warmth = at_spot ? 1 : std::max(warmth, 0.5);
    _freeze_in = 0;
    if (Boss* boss = _level->boss; at_spot && boss && !boss->dead && boss->aware)
        // A boss resets its fight when the hero leaves the arena. If the fire is inside the arena, he never left it.
        boss->reset_fight();
}

// --- embers that monsters drop

void Frost::_on_died(Monster* monster) {
    warm(KILL_WARMS);
    auto* taker = dynamic_cast<FireTaker*>(monster);
    bool guard =
        std::ranges::any_of(fires, [monster](const Ref<Campfire>& fire) { return fire && fire->enemies.has(monster); });
    if (taker || (guard && Random::shared().chance(EMBER_CHANCE))) {
        auto* seed = new FireSeed(taker && taker->carrying);
        seed->set_position(monster->position());
        _embers.push_back(_level->actors->add_child(seed));
    }
}

void Frost::say(const std::string& text, double seconds, Color color) const {
    host->hud->show_toast(text, seconds, color);
}
