#include "game/world/level_maker.h"

#include "engine/app/log.h"
#include "engine/canvas/view.h"
#include "game/actors/monsters/boss.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/monster_defs.h"
#include "game/ground/breakable.h"
#include "game/ground/lighting.h"
#include "game/quests/quests.h"
#include "game/world/lands/abyss_depth.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/land_part.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/ship_things.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/wading.h"
#include "game/world/lands/towns/town_furniture.h"
#include "game/world/level.h"
#include "game/world/loot/spoils.h"
#include "game/world/map/map_breakables.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"
#include "game/world/people/population.h"
#include "game/world/people/townsfolk.h"
#include "game/world/story/quest_things.h"
#include "game/world/things/shrine.h"

// Sets whether the special rules of this level are found through `SolePart::current`.
static void set_parts_current(const Level* level, bool on) {
    if (level)
        for (LandPart* part : level->parts)
            part->set_current(on);
}

Level* LevelMaker::make(Id region) {
    // The hero's old level stays in the tree until the new one is ready, but the new level mustn't find its parts.
    set_parts_current(_host.level, false);
    Level* made = nullptr;
    if (RegionDefs::is_stage(region))
        made = _make_stage(region);
    else if (RegionDefs::is_curse(region))
        made = _make_curse(region);
    else
        made = _make_generated(region);
    if (!made)
        set_parts_current(_host.level, true);
    return made;
}

Level* LevelMaker::_make_generated(Id region) {
    const Dict& record = RegionDefs::get_def(region);
    bool town = RegionDefs::is_town(region);
    int tier = SaveManager::get().tier();
    int64_t seed = RegionDefs::map_seed(region);
    if (tier > 0 && !town && !RegionDefs::is_anthology(region))
        seed = _host.random.whole(0, 999'999);
    std::shared_ptr<MapGrid> grid = MapGenerator::generate(region, seed);
    if (!grid)
        return nullptr;

    std::vector<LandPart*> parts = LandPart::of(record, &_host);
    int layer = town ? -1 : Tiers::layer(tier);
    if (layer >= 0) {
        parts.push_back(new AbyssDepth(layer));
        parts.back()->host = &_host;
    }
    for (LandPart* part : parts)
        part->shape(*grid);

    Level* made = _new_level(region);
    made->grid = grid;
    auto* painter = made->add_child(new MapPainter);
    made->painter = painter;
    painter->modulate = to_color(record["tint"_id]);
    if (layer >= 0)
        painter->modulate = painter->modulate * AbyssDepth::tint(layer);
    _add_layers(made);
    if (made->quest_done("day_after"_id)) {
        painter->modulate = to_color(record["day_tint"_id]);
        made->glows->hide();  // no lamps by day
    }
    if (town)
        TownFurniture::bring_stash(*grid);
    painter->paint(grid.get(), made->actors, made->glows);
    painter->draw_void = false;  // the background of the view already has the colour of the void
    if (grid->low_water || !grid->ponds.empty())
        made->add_child(new Wading(made->actors, grid.get()));
    if (Id flag = record.id("drained_by"); flag && Quests::flag(flag))
        painter->dim_water();
    if (made->quest_done("ebb_after"_id))
        painter->ebb();

    _add_parts(made, parts);

    Random breakables(hash_of({seed, "breakables"}));
    MapBreakables::place(*grid, made->actors, breakables);
    for (LandPart* part : parts)
        part->furnish(*made);
    _connect_breakables(made->actors);

    for (const MapMarker& marker : grid->markers)
        if (marker.type == "Prop"_id && marker.arg == "shrine") {
            auto* shrine = new Shrine;
            shrine->set_position({(marker.cell.x + 0.5) * MapGrid::TILE, (marker.cell.y + 1) * MapGrid::TILE + 1});
            made->shrines.push_back(made->actors->add_child(shrine));
        }
    _townsfolk.place(made);
    if (town)
        TownFurniture(made).place();

    Random affixes(hash_of({seed, "affix"}));
    _host.population->populate(made, affixes);
    _host.population->place_boss(made);
    for (LandPart* part : parts)
        part->people(*made, affixes);
    QuestThings(made, *_host.population).place(affixes);
    _host.population->place_unique(made, affixes);
    for (LandPart* part : parts)
        part->settle(*made, affixes);
    if (!town)
        grid->exit_pos = NOWHERE;  // the exit appears once the map is cleared
    if (made->boss) {              // only the boss must die to clear the map
        made->mobs.clear();
        made->mobs.add(made->boss);
    }
    return made;
}

// Calls `people` and then `settle` of all land parts. Only for boss stages and the ghost ship.
static void place_part_monsters(Level& made, const std::vector<LandPart*>& parts) {
    Random affixes(hash_of({made.grid->seed, "affix"}));
    for (LandPart* part : parts)
        part->people(made, affixes);
    for (LandPart* part : parts)
        part->settle(made, affixes);
}

// Builds a boss stage: a painted arena with its boss and its land parts.
Level* LevelMaker::_make_stage(Id region) {
    const Dict& record = RegionDefs::get_def(region);
    Level* made = _new_level(region);
    made->stage = made->add_child(new BossStage(record.text("stage")));
    made->grid = made->stage->grid;
    if (!made->grid) {
        made->free_now();
        return nullptr;
    }
    MapGrid& grid = *made->grid;
    grid.region = region;
    grid.seed = RegionDefs::map_seed(region);
    grid.start = made->stage->place(record, "start_spot", "player_at", {0.3, 0.5});
    _add_layers(made);

    std::vector<LandPart*> parts = LandPart::of(record, &_host);
    for (LandPart* part : parts)
        part->shape(grid);
    _add_parts(made, parts);
    for (LandPart* part : parts)
        part->furnish(*made);
    if (Id kind = record.id("stage_boss"); MonsterDefs::has(kind)) {
        Monster* boss = MonsterDefs::create(kind);
        boss->set_position(made->stage->place(record, "boss_spot", "boss_at", {0.7, 0.5}));
        _host.population->make_boss(made, boss);
    }
    place_part_monsters(*made, parts);
    return made;
}

// Builds the level of the ghost ship: its map is drawn by hand, and its special rules are `LandPart`s.
Level* LevelMaker::_make_curse(Id region) {
    const Dict& record = RegionDefs::get_def(region);
    std::string name = record.text("curse_map");
    std::shared_ptr<CurseMap> map = CurseMap::load(name);
    if (!map || !map->faults.empty() || !ShipThing::missing(*map).empty()) {
        Log::error("找不到第八幕的地图：" + name + (map ? "，缺 " + ShipThing::missing(*map) : ""));
        return nullptr;
    }
    Level* made = _new_level(region);
    made->grid = map->grid;
    MapGrid& grid = *made->grid;
    grid.region = region;
    grid.seed = RegionDefs::map_seed(region);
    grid.tiles = record.id("tiles");
    grid.start = MapGrid::center(map->first('@'));
    // The route is a block that doesn't exist. So no monster stands in its last block, and only the death of the last
    // boss clears the ship.
    grid.route = {{-998, -998}};
    made->drawn_ground = made->add_child(new CurseGround(map));
    _add_layers(made);
    made->drawn_ground->paint(made->actors, made->glows);
    _host.population->populate_marks(made);

    std::vector<LandPart*> parts = LandPart::of(record, &_host);
    _add_parts(made, parts);
    _connect_breakables(made->actors);
    place_part_monsters(*made, parts);
    return made;
}

Level* LevelMaker::_new_level(Id region) {
    auto* made = new Level(region, SaveManager::get().tier());
    made->name = "Level_" + region.text();
    return _host.view->add_child(made, 0);
}

void LevelMaker::_add_layers(Level* made) {
    made->loot = made->add_child(new Node2D);
    made->loot->name = "Loot";
    made->actors = new Node2D;
    made->actors->y_sort = true;
    made->actors->z = 1;
    made->add_child(made->actors);
    made->glows = new Node2D;
    made->glows->z = Lighting::OVERLAY_Z + 1;
    made->add_child(made->glows);
}

// Inserts the land parts between the ground and the things that lie or stand on it.
void LevelMaker::_add_parts(Level* made, const std::vector<LandPart*>& parts) {
    for (LandPart* part : parts) {
        made->parts.push_back(made->add_child(part, int(made->parts.size()) + 1));
        part->build(*made);
    }
}

void LevelMaker::_connect_breakables(Node* node) {
    for (Node* child : node->children()) {
        if (auto* breakable = dynamic_cast<Breakable*>(child)) {
            if (breakable->kind != "act8_puzzle"_id)
                breakable->opened.connect(&_spoils, &Spoils::on_object_broken);
        }
    }
}
