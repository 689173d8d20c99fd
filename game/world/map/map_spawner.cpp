#include "game/world/map/map_spawner.h"

#include "game/actors/monsters/monster.h"
#include "game/defs/monster_defs.h"
#include "game/world/map/approach.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/pack_room.h"

#include <algorithm>
#include <array>

namespace {

// Factors for the number of monsters in a normal pack and in a champion pack, and for the number of elite groups.
struct Counts {
    double normal, champion, elite;
};
// For each setting for the number of monsters. XP_TOTAL: factor for the experience of all monsters together.
constexpr std::array<Counts, 3> COUNTS{{{1, 1, 1}, {2, 2, 1}, {3, 2, 1.5}}};
constexpr std::array<double, 3> XP_TOTAL{1, 1.5, 2.1};

// For each third of the route. ZONE_MULT: factor for the number of monsters in a block.
constexpr std::array<double, 3> ZONE_MULT{0.8, 1, 1.3};
constexpr std::array<double, 3> CHAMPION_CHANCE{0.04, 0.12, 0.22};
constexpr double HARD_WEIGHT = 2;  // weight factor in the last third for packs that never occur in the first third
constexpr int DEEP_FOLLOWERS = 2;
constexpr size_t MAX_PACKS = 2;  // in a block, besides elite groups
constexpr double ENOUGH = 1.5;   // a block gets another pack only if it lacks more monsters than this

constexpr double SCATTER_MIN = 14, SCATTER_MAX = 34;  // px from the middle of the group
constexpr double START_GAP = 7 * TILE_PX;             // px from the entrance; nearer "Spawn" markers aren't used
constexpr double DOOR_TRIGGER = 5 * TILE_PX, DOOR_AHEAD = 3 * TILE_PX;
constexpr double PINCER_TRIGGER = 4.5 * TILE_PX, PINCER_SIDE = 6 * TILE_PX;

Counts count_now = COUNTS[0];

void add(std::vector<Id>& kinds, Id kind, int count) { kinds.insert(kinds.end(), size_t(std::max(0, count)), kind); }

std::vector<Monster*> spawn(const std::vector<Id>& kinds, Vec2 at, bool champion, bool deep, int zone, Cell block,
                            const MapGrid& grid, Node2D* parent, Random& random) {
    std::vector<Monster*> made;
    for (size_t i = 0; i < kinds.size(); i++) {
        Vec2 offset;
        if (kinds.size() > 1) {
            double angle = TAU * double(i) / double(kinds.size()) + random.range(-0.3, 0.3);
            offset = Vec2::from_angle(angle) * random.range(SCATTER_MIN, SCATTER_MAX);
        }
        Monster* monster = MonsterDefs::create(kinds[i]);
        if (!monster)
            continue;
        monster->champion = champion;
        monster->set_position(grid.nearest_walkable(at + offset));
        monster->set_mark("zone"_id, zone);
        monster->set_mark("block"_id, List{block.x, block.y});
        if (deep)
            monster->set_mark("deep"_id);
        parent->add_child(monster);
        made.push_back(monster);
    }
    PackRoom::spread_out(made, grid);
    return made;
}

class Packs {
public:
    Packs(MapGrid& grid, const Dict& record)
        : _grid(grid),
          _record(record),
          _random(hash_of({grid.seed, "spawn", grid.region})) {}

    void fill() {
        Id style;
        for (Cell block : _grid.route)
            style = _fill(block, style);
        for (Cell fork : _grid.forks)
            _fill(fork, {});
        _extra_elites();
    }

private:
    MapGrid& _grid;
    const Dict& _record;
    Random _random;
    std::vector<Cell> _elite_blocks;  // for each elite group, the block in which it waits

    static Vec2 _middle(Cell block) { return MapGrid::center(block * MapGrid::BLOCK + Cell{8, 8}); }
    int _index(Cell block) const {  // position on the route; -1 for a fork
        auto at = std::ranges::find(_grid.route, block);
        return at == _grid.route.end() ? -1 : int(at - _grid.route.begin());
    }
    bool _last(Cell block) const { return block == _grid.route.back(); }
    Vec2 _door(Cell block) const {
        auto found = _grid.doors.find(block);
        return found == _grid.doors.end() ? _grid.start : found->second;
    }
    // Returns where the hero enters the next block of the route. NOWHERE for the last block, and
    // for blocks that aren't on the route.
    Vec2 _next_door(Cell block) const {
        int i = _index(block);
        return i < 0 || _last(block) ? NOWHERE : _door(_grid.route[size_t(i) + 1]);
    }

    Id _fill(Cell block, Id style_before) {
        if (_grid.layout[block] == "boss"_id)
            return style_before;
        int zone = _grid.zone_at(_middle(block)), count = 0, elites = 0;
        std::vector<MapMarker> markers;
        for (const MapMarker& marker : _grid.markers)
            if (marker.type == "Elite"_id && MapGrid::block_of(marker.cell) == block)
                markers.push_back(marker);
        for (const MapMarker& marker : markers) {
            bool deep = zone == 2 || marker.arg == "deep";
            std::vector<Id> kinds = MapSpawner::elite_kinds(_record, _random, deep);
            count += int(kinds.size());
            elites++;
            _place(kinds, MapGrid::center(marker.cell), false, deep, zone, block);
            _elite_blocks.push_back(block);
        }

        double wanted = MapGenerator::density_of(_record) * ZONE_MULT[size_t(zone)];
        std::vector<MapSpawner::PackRoll> packs;
        while (packs.size() < MAX_PACKS && count < wanted - ENOUGH) {
            packs.push_back(MapSpawner::pick_kinds(_record, _random, zone));
            count += packs.back().base;
        }
        Id style = _style(style_before, block, int(packs.size()), elites);
        if (style != "stand"_id && !packs.empty()) {
            _plan_wave(block, style, packs.back(), zone);
            packs.pop_back();
        }
        std::vector<Vec2> spots = _spots(block);
        for (size_t i = 0; i < packs.size(); i++)
            _place(packs[i].kinds, spots[i % spots.size()], packs[i].champion, false, zone, block);
        return style;
    }

    // Chooses the style of the block's wave, or "stand" if no pack of the block becomes a wave. No style except "stand"
    // is used in two blocks of the route in a row.
    Id _style(Id before, Cell block, int packs, int elites) {
        if (block == _grid.route.front() || packs == 0)
            return "stand";
        int standing = packs - 1 + elites;
        std::vector<Id> options;
        for (Id style : {"door"_id, "pincer"_id, "reinforce"_id, "stand"_id})
            if (style != before && !(style == "reinforce"_id && standing == 0) &&
                !(_last(block) && standing == 0 && style != "stand"_id))
                options.push_back(style);
        return options.empty() ? "stand"_id : options[_random.raw() % options.size()];
    }

    void _plan_wave(Cell block, Id style, const MapSpawner::PackRoll& pack, int zone) {
        Vec2 door = _door(block), middle = _middle(block);
        Vec2 inward = door.distance_to(middle) < 1 ? Vec2(1, 0) : door.direction_to(middle);
        // Returns a walkable position near `from` or, if there is none, near the middle of the block.
        auto open = [&](Vec2 from) {
            Vec2 near = _grid.nearest_walkable(from);
            return _grid.walkable_at(near) ? near : _grid.nearest_walkable(middle);
        };
        auto wave = std::make_shared<WaveRecord>();
        wave->block = block;
        wave->style = style;
        wave->kinds = pack.kinds;
        wave->champion = pack.champion;
        wave->zone = zone;
        if (style == "door"_id) {
            wave->trigger = door;
            wave->radius = DOOR_TRIGGER;
            wave->at = {open(door + inward * DOOR_AHEAD)};
        } else if (style == "pincer"_id) {
            Vec2 side = inward.orthogonal() * PINCER_SIDE;
            wave->trigger = middle;
            wave->radius = PINCER_TRIGGER;
            wave->at = {open(middle + side), open(middle - side)};
        } else {
            Vec2 next = _next_door(block);
            wave->trigger = middle;
            wave->at = {open(next.finite() ? next : middle + inward * PINCER_SIDE)};
        }
        _grid.waves.push_back(wave);
    }

    // Returns the positions where groups may wait, beginning with the one farthest from the block's door.
    std::vector<Vec2> _spots(Cell block) {
        Vec2 door = _door(block), middle = _middle(block), next = _next_door(block);
        std::vector<Vec2> spots;
        for (const MapMarker& marker : _grid.markers)
            if (marker.type == "Spawn"_id && MapGrid::block_of(marker.cell) == block &&
                MapGrid::center(marker.cell).distance_to(_grid.start) >= START_GAP)
                spots.push_back(MapGrid::center(marker.cell));
        std::ranges::stable_sort(
            spots, [&](Vec2 a, Vec2 b) { return a.distance_squared_to(door) > b.distance_squared_to(door); });
        if (!spots.empty())
            return spots;
        Vec2 spot = middle;
        if (next.finite())
            spot = block == _grid.route.front() ? _grid.start.lerp(next, 0.75) : middle.lerp(next, 0.5);
        return {_grid.nearest_walkable(spot)};
    }

    // At the highest setting for the number of monsters, adds elite groups: first to blocks that have none, and to
    // blocks near the end of the route before those near its beginning.
    void _extra_elites() {
        int groups = int(_elite_blocks.size());
        int extra = int(std::round(groups * count_now.elite)) - groups;
        if (extra <= 0 || !_record.has("elite"_id))
            return;
        std::vector<Cell> blocks(_grid.route.rbegin(), _grid.route.rend() - 1);
        std::erase_if(blocks, [&](Cell block) { return _grid.layout[block] == "boss"_id; });
        std::stable_partition(blocks.begin(), blocks.end(),
                              [&](Cell block) { return !std::ranges::count(_elite_blocks, block); });
        blocks.resize(std::min(blocks.size(), size_t(extra)));
        for (Cell block : blocks) {
            int zone = _grid.zone_at(_middle(block));
            std::vector<Vec2> spots = _spots(block);
            bool second = std::ranges::count(_elite_blocks, block) && spots.size() > 1;
            _place(MapSpawner::elite_kinds(_record, _random, zone == 2), second ? spots.back() : spots.front(), false,
                   zone == 2, zone, block);
        }
    }

    void _place(const std::vector<Id>& kinds, Vec2 at, bool champion, bool deep, int zone, Cell block) {
        _grid.pending.push_back(
            std::make_shared<PendingGroup>(PendingGroup{kinds, champion, deep, at, zone, block, _random.raw()}));
    }
};

}  // namespace

std::vector<Monster*> MapSpawner::populate(MapGrid& grid, const Dict& record, Node2D* parent, bool lazy, int count) {
    grid.waves.clear();
    grid.pending.clear();
    set_count(count);
    if (!record.has("packs"_id) || grid.route.empty())
        return {};
    Packs(grid, record).fill();
    Approach::adjust_groups(grid, Approach::is_first_region(record));
    std::vector<Monster*> made;
    if (!lazy)
        for (auto& group : grid.pending)
            std::ranges::copy(spawn_pending(*group, grid, parent), std::back_inserter(made));
    return made;
}

std::vector<Monster*> MapSpawner::spawn_pending(PendingGroup& group, const MapGrid& grid, Node2D* parent) {
    group.spawned = true;
    Random random(group.seed);
    return spawn(group.kinds, group.at, group.champion, group.deep, group.zone, group.block, grid, parent, random);
}

std::vector<Monster*> MapSpawner::spawn_wave(const WaveRecord& wave, const MapGrid& grid, Node2D* parent,
                                             Random& random) {
    std::vector<Monster*> all;
    size_t half = wave.at.size() > 1 ? wave.kinds.size() / 2 : 0;
    auto part = [&](size_t from, size_t to, Vec2 at) {
        std::vector<Id> kinds(wave.kinds.begin() + long(from), wave.kinds.begin() + long(to));
        for (Monster* monster : spawn(kinds, at, wave.champion, false, wave.zone, wave.block, grid, parent, random))
            all.push_back(monster);
    };
    if (half)
        part(0, half, wave.at[0]);
    if (!wave.at.empty())
        part(half, wave.kinds.size(), wave.at.back());
    return all;
}

double MapSpawner::xp_mult(int count, Id tier) {
    size_t i = size_t(std::clamp(count, 0, 2));
    const Counts& counts = COUNTS[i];
    double times = tier == "normal"_id     ? counts.normal
                   : tier == "champion"_id ? counts.champion
                   : tier == "elite"_id    ? counts.elite
                                           : 0;
    return times > 0 ? std::min(1.0, XP_TOTAL[i] / times) : 1;
}

void MapSpawner::set_count(int count) { count_now = COUNTS[size_t(std::clamp(count, 0, 2))]; }

MapSpawner::PackRoll MapSpawner::pick_kinds(const Dict& record, Random& random, int zone) {
    List packs = record.list("packs"_id);
    struct Entry {
        double weight;
        List members;
    };
    std::vector<Entry> fit;
    double total = 0;
    for (const Value& value : packs) {
        List pack = value.list();
        int from = pack.get(2).whole();
        if (from > zone)
            continue;
        fit.push_back({pack[0].num() * (zone == 2 && from > 0 ? HARD_WEIGHT : 1), pack[1].list()});
        total += fit.back().weight;
    }
    List members = packs[0].list()[1].list();
    if (!fit.empty()) {
        double r = random.real() * total;
        members = fit.back().members;
        for (const Entry& entry : fit)
            if ((r -= entry.weight) <= 0) {
                members = entry.members;
                break;
            }
    }
    PackRoll roll;
    roll.champion = random.chance(CHAMPION_CHANCE[size_t(std::clamp(zone, 0, 2))]);
    if (roll.champion) {
        roll.base = random.whole(2, 4);
        add(roll.kinds, members[0].list()[0].id(), int(std::round(roll.base * count_now.champion)));
        return roll;
    }
    for (const Value& value : members) {
        List member = value.list();
        int n = random.whole(member[1].whole(), member[2].whole());
        roll.base += n;
        add(roll.kinds, member[0].id(), int(std::round(n * count_now.normal)));
    }
    return roll;
}

std::vector<Id> MapSpawner::elite_kinds(const Dict& record, Random& random, bool deep) {
    List group = record.list(deep && record.has("deep_elite"_id) ? "deep_elite"_id : "elite"_id);
    std::vector<Id> kinds;
    for (const Value& value : group) {
        List member = value.list();
        add(kinds, member[0].id(), random.whole(member[1].whole(), member[2].whole()));
    }
    if (deep) {
        List common = record.list("packs"_id)[0].list()[1].list();
        add(kinds, (group.size() > 1 ? group.get(group.size() - 1) : common[0]).list()[0].id(), DEEP_FOLLOWERS);
    }
    return kinds;
}

Cell MapSpawner::block_of(const Node* monster) {
    List block = monster->mark("block"_id).list();
    return block.empty() ? Cell{-1, -1} : Cell{block[0].whole(), block[1].whole()};
}
