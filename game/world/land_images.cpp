#include "game/world/land_images.h"

#include "engine/canvas/texture.h"
#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/defs/monster_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/ship/curse_map.h"
#include "game/world/map/block_template.h"
#include "game/world/map/map_props.h"

// Loads the textures of all monsters whose ids occur in a value of a region's record, also in nested lists such as
// [45, [["imp", 5, 8], ["imp_shaman", 1, 1]]].
static void read_kinds(const Value& value) {
    if (value.is_list())
        for (const Value& one : value.list())
            read_kinds(one);
    else if (value.is_dict())
        for (auto& [key, one] : value.dict())
            read_kinds(one);
    else if (value.is_text())
        for (const std::string& word : text::split(value.text(), " "))
            if (Id kind = word; MonsterDefs::has(kind))
                for (const std::string& look : MonsterDefs::texture_paths(kind))
                    Texture::load(look);
}

static void read_tiles(const std::string& name) {
    MapProps::catalog(name);
    std::string folder = "assets/tiles/" + name + "/";
    for (const std::string& file : files::list(folder))
        if (file.ends_with(".png"))
            Texture::load(folder + file);
}

void land_images::preload(Id region) {
    static Id last;
    if (!region || region == last)
        return;
    last = region;
    const Dict& record = RegionDefs::get_def(region);
    read_tiles(record.text(record.has("stage"_id) ? "stage"_id : "tiles"_id));
    if (Id blocks = record.id("blocks"_id, record.id("kind"_id)))
        BlockTemplate::set(blocks.text());
    if (std::string drawn = record.text("curse_map"_id); !drawn.empty())
        if (auto map = CurseMap::load(drawn))
            for (const CurseMap::Zone& zone : map->zones)
                read_tiles(zone.tiles.text());
    read_kinds(record);
}
