#include "game/actors/monsters/bosses/pustule.h"

#include "game/actors/monsters/bosses/rot_mother.h"
#include "game/combat/delayed_blast.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

void Pustule::_setup() {
    layer = mask = 0;
    hover = height;
    walks = false;
}

void Pustule::_after_move(double) {
    if (!mother || mother->dead)
        return queue_free();
    set_position(mother->position() + offset);
}

void Pustule::_update_awareness(Player*) { aware = mother && mother->aware; }

void Pustule::_on_died() {
    _clear_statuses();
    _begin_death();
    visual->hide();
    shadow->hide();
    Sfx::play("pustule_pop"_id);
    FxLib::glow(center(), 14, {1.0, 0.3, 0.25});
    FxLib::blood_mist(center(), 12);
    auto* blast = new DelayedBlast;
    blast->radius = tiles("blast_radius"_id, 1.5);
    blast->delay = prm("blast_warn"_id, 1);
    blast->damage_ratio = prm("blast_damage"_id, 0.15);
    blast->level = level;
    elem_into(blast, "blast"_id);
    Combat::add_ground(blast, global_position());
    queue_free();
    if (mother && !mother->dead)
        mother->pustule_popped(this);
}
