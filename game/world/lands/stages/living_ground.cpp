#include "game/world/lands/stages/living_ground.h"

#include "engine/canvas/tile_layer.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/breathing.h"
#include "game/world/lands/stages/smoulder.h"
#include "game/world/level.h"

void LivingGround::build(Level& level) {
    if (!level.stage || !level.stage->ground)
        return;
    bool burns = RegionDefs::get_def(level.region).id("living_ground"_id) == "smoulder"_id;
    level.stage->ground->material = burns ? smoulder_material() : breathing_material(level.stage->spot("center"), 3);
}
