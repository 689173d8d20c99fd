#include "game/actors/monsters/act7/plague/corpse_blast.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "game/combat/combat.h"
#include "game/combat/true_damage.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/monster_defs.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/fx/looks/demon_fx.h"
#include "game/fx/looks/plague_colors.h"
#include "game/fx/on_ground/fx_telegraph.h"

using namespace plague_colors;

static const Id BLAST_CAUSE = "corpse_blast";

void CorpseBlast::_enter() {
    z = 1;
    _warning = new FxTelegraph;
    _warning->radius = radius;
    _warning->duration = fuse;
    Combat::add_ground(_warning.get(), position());
    _glow = DemonFx::glow(this, 14, 0, 0.15, {0, -4}, GREEN);
    _glow->squash = 0.6;
    _body = add_child(new Sprite(MonsterDefs::texture_path("plague_zombie"_id)));
    _body->set_rotation(-PI / 2 * facing);
    _body->flip_h = facing < 0;
    _body->set_position({-6 * facing, -5});
}

void CorpseBlast::_exit() {
    if (_warning && _age < fuse)
        _warning->queue_free();
}

void CorpseBlast::_tick(double delta) {
    _age += delta;
    double k = std::min(_age / fuse, 1.0), shakes = 0.5 + 1.5 * k * k;
    _body->modulate = WHITE.lerp({1.3, 2, 0.8}, k);
    _body->set_position(
        Vec2(-6 * facing + chance::from(-shakes, shakes), -5 + chance::from(-shakes, shakes) / 2).round());
    _glow->strength = 0.45 * k;
    _glow->radius = 14 + 10 * k;
    if ((_mote -= delta) <= 0) {
        _mote = 0.18 - 0.1 * k;
        FxAtmos::motes(global_position(), 8, 1, "toxic"_id, 0.1, 26);
    }
    if (_age >= fuse)
        _blow();
}

// A whole horde can explode almost at once, so an explosion has fewer effects if there were others just before it.
void CorpseBlast::_blow() {
    constexpr int WINDOW = 150;  // ms for which an earlier explosion counts
    static std::vector<int64_t> others;
    int64_t now = Clock::ms();
    std::erase_if(others, [now](int64_t at) { return now - at >= WINDOW || at > now; });
    _show(int(others.size()));
    others.push_back(now);
    for (Actor* target : Combat::friends())
        if (distance_to(target) <= radius + target->radius)
            TrueDamage::hit(target, share, BLAST_CAUSE, global_position());
    queue_free();
}

void CorpseBlast::_show(int others) const {
    Vec2 here = global_position();
    if (others == 0) {
        FxArt::corpse_burst(here, radius);
        Sfx::play("corpse_explode"_id, -2);
        GameFeel::shake(0.35);
    } else if (others < 4) {
        FxArt::explode(here, radius, "toxic"_id, 0);
        FxArt::chunks(here, "gore"_id, 5, {40, 110}, {80, 160});
        if (others == 2)
            Sfx::play("corpse_explode"_id, -6);
    } else {
        FxArt::ring(here, "toxic"_id, radius);
        FxArt::chunks(here, "gore"_id, 3, {40, 110}, {80, 160});
    }
}

void CorpseBlast::cancel() {
    if (is_freeing())
        return;
    FxArt::chunks(global_position(), "gore"_id, 3, {20, 60}, {40, 90});
    FxAtmos::mist(global_position(), 14, 3, FxAtmos::HAZE["toxic"_id]);
    queue_free();
}
