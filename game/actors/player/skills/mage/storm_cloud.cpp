#include "game/actors/player/skills/mage/storm_cloud.h"

#include "game/actors/monsters/training_dummy.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/links/fx_bolt.h"
#include "game/fx/strips/fx_sheet.h"

void StormCloud::_ready() {
    z = 2;
    auto* shadow = new Sprite(FxArt::tex("meteor", "shadow", 48, 16, 4));
    shadow->columns = 4;
    shadow->frame = 3;
    shadow->modulate.a = 0.5f;
    add_child(shadow);
    _add_cloud({0, -HEIGHT}, false);
}

void StormCloud::_add_cloud(Vec2 at, bool mirrored) {
    for (Id look : {"dark"_id, "lit"_id}) {
        auto* sheet = new FxSheet;
        sheet->texture = FxArt::tex("cloud", look, 48, 20, 4);
        sheet->loop = true;
        sheet->fps = 4;
        sheet->additive = false;
        sheet->flip_x = mirrored;
        sheet->set_position(at);
        (look == "dark"_id ? _dark : _bright).push_back(add_child(sheet));
    }
}

void StormCloud::_frame(double delta) {
    if (delta <= 0)
        return;
    left -= delta;
    _lit = std::max(_lit - delta, 0.0);
    auto* hero = static_cast<Player*>(Combat::player.get());
    if (left <= 0 || !hero || hero->dead || !skill)
        return queue_free();
    Vec2 there = hero->global_position();
    set_position(position().distance_to(there) > FAR ? there : position().lerp(there, std::min(6 * delta, 1.0)));
    bool stars = hero->has_effect("storm_jump"_id);
    if (stars && _dark.size() == 1)
        _add_cloud({20, -42}, true);
    modulate.a = float(std::clamp(left, 0.0, 1.0));
    for (FxSheet* cloud : _dark)
        cloud->set_visible(_lit <= 0);
    for (FxSheet* cloud : _bright)
        cloud->set_visible(_lit > 0);

    _next -= delta;
    if (_next > 0)
        return;
    std::vector<Actor*> near =
        Combat::in_circle(hero->global_position(), skill->val("range"_id) * Skill::TILE * (stars ? 1.3 : 1));
    std::erase_if(near, [](Actor* one) {  // the cloud ignores a training dummy that nobody attacks
        auto* dummy = dynamic_cast<TrainingDummy*>(one);
        return dummy && !dummy->is_measuring();
    });
    _next = near.empty() ? 0.25 : skill->val("interval"_id);
    if (!near.empty())
        _thunder(Random::shared().pick(near));
}

void StormCloud::_thunder(Actor* enemy) {
    Vec2 feet = enemy->global_position(), sky = feet + Vec2(chance::from(-10, 10), -SKY);
    for (double seconds : {0.22, 0.14})
        FxBolt::link(sky, {}, enemy, seconds)->z = 2;
    FxArt::zaps(enemy->center(), "light", 3, 8, 0.08);
    FxArt::burst(enemy->center(), "light", 18);
    FxArt::flash(feet, "light", 64, 1.3, 0.35);
    GameFeel::flash(FxSpell::main("light"), 0.06);
    GameFeel::shake(0.25);
    Sfx::play("thunder_strike"_id, -5, 0.12);
    _lit = LIT;
    if (strike)
        strike(enemy);
}
