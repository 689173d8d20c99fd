#include "game/actors/player/skills/mage/ice_turret.h"

#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/strips/fx_hold_sheet.h"

void IceTurret::_ready() {
    auto* sheet = new FxHoldSheet;
    sheet->texture = FxArt::tex("cold", "turret", 20, 32, 10);
    sheet->frames = 10;
    sheet->fps = 12;
    sheet->loop_from = 4;
    sheet->loop_to = 5;
    sheet->loop_fps = 3;
    sheet->additive = false;
    sheet->set_position({0, -15});
    _sheet = add_child(sheet);
    _light = FxArt::follow(this, "cold", 56, 0.7, 0.06, {0, -6});
    FxArt::scorch(global_position(), "frost", 4 / std::max(duration, 1.0));
}

void IceTurret::melt() {
    if (_melting >= 0)
        return;
    _melting = 0;
    if (_sheet) {
        _sheet->release();
        _sheet->show();
    }
    if (_light)
        _light->stop();
    FxArt::shatter(global_position() - Vec2(0, 10), global_position(), 6);
}

void IceTurret::_frame(double delta) {
    if (delta <= 0)
        return;
    if (_melting >= 0) {
        _melting += delta;
        if (_melting >= MELT)
            queue_free();
        return;
    }
    _age += delta;
    if (_sheet && duration - _age < 2)
        _sheet->set_visible(int(_age * 8) % 2 == 0);
    Actor* hero = Combat::player;
    if (_age >= duration || !skill || !hero || hero->dead || distance_to(hero) > LEASH)
        return melt();
    _search_in -= delta;
    if (_search_in <= 0 || !_target || _target->dead || !_target->targetable())
        _find_target();
    _shot_in -= delta;
    if (_shot_in > 0 || !_target)
        return;
    _shot_in = interval;
    FxArt::sheet(FxArt::tex("cold", "cast", 24, 24, 4), 4, global_position() - Vec2(0, 24), false, 20);
    if (fire)
        fire(global_position() - Vec2(0, 2), _target);
}

// Chooses the nearest enemy in reach. Invulnerable enemies and those behind a wall are only chosen if there are no
// others.
void IceTurret::_find_target() {
    _search_in = SEARCH_EVERY;
    _target = nullptr;
    double least = 2 * reach;
    for (Actor* enemy : Combat::in_circle(global_position(), reach)) {
        double away = distance_to(enemy);
        if (!Combat::awake(enemy) || away > reach)
            continue;
        if (enemy->invulnerable || !Combat::line_clear(global_position(), enemy->global_position(), false))
            away += reach;
        if (away <= least) {
            least = away;
            _target = enemy;
        }
    }
}
