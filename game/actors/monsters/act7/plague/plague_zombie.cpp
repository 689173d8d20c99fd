#include "game/actors/monsters/act7/plague/plague_zombie.h"

#include "game/actors/monsters/act7/plague/corpse_blast.h"
#include "game/actors/monsters/act7/plague/plague_mage.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void PlagueZombie::wither() {
    if (dead)
        return;
    life = 0;
    die();
}

void PlagueZombie::dispel() {
    _quiet = true;
    wither();
}

void PlagueZombie::_death_fx() {
    if (_quiet) {
        Sfx::play("skeleton_collapse"_id, -8);
        return FxLib::kill(this, last_hit_dir, own_tint, FxLib::GORE, FxLib::GORE_DARK);
    }
    auto* blast = new CorpseBlast;
    blast->fuse = prm("blast_fuse"_id, 1);
    blast->radius = tiles("blast_radius"_id, 1.3);
    blast->share = prm("blast_life"_id, 0.1);
    blast->facing = facing;
    Combat::add_ground(blast, global_position());
    if (mage && !mage->dead)
        mage->note_blast(blast);
}
