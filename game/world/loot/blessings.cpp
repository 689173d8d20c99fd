#include "game/world/loot/blessings.h"

#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/level.h"
#include "game/world/scene.h"
#include "game/world/things/shrine.h"

namespace {

constexpr double SHRINE_EXP = 1.5;
constexpr double SHRINE_MF = 100, SHRINE_SPEED = 30, SHRINE_DAMAGE = 1.3;

}  // namespace

double Blessings::altar_left() { return std::min(SaveManager::get().current.num("altar_left"_id), ALTAR_TIME); }
double Blessings::power_left() { return std::min(SaveManager::get().current.num("power_left"_id), POWER_TIME); }
bool Blessings::can_gain_exp() { return SaveManager::get().current.whole("level"_id, 1) < Progression::MAX_LEVEL; }

void Blessings::refresh_stats() {
    SaveManager& saves = SaveManager::get();
    StatBlock stats =
        StatBlock::compute(saves.playing() ? Items::state().equipped : Equipment(), saves.current.whole("level", 1));
    auto strengthen = [&stats](double by) {
        for (double* damage : {&stats.dmg_min, &stats.dmg_max, &stats.off_dmg_min, &stats.off_dmg_max, &stats.spell_min,
                               &stats.spell_max, &stats.elem})
            *damage *= by;
    };
    if (altar_left() > 0)
        stats.magic_find += ALTAR_MF;
    if (power_left() > 0) {
        strengthen(POWER_MULT);
        stats.life *= POWER_MULT;
        stats.armor *= POWER_MULT;
        for (auto& [elem, percent] : stats.res)
            if (percent.num() > 0)
                percent = std::min(percent.num() * POWER_MULT, StatBlock::RES_CAP);
    }
    if (shrine_buff.left > 0) {
        if (shrine_buff.kind == "mf")
            stats.magic_find += SHRINE_MF;
        else if (shrine_buff.kind == "speed")
            stats.move_speed += SHRINE_SPEED;
        else if (shrine_buff.kind == "damage")
            strengthen(SHRINE_DAMAGE);
    }
    _scene.player->apply_stats(stats);
    _scene.player->exp_ratio = Progression::exp_ratio(saves.current);
    refreshed.emit();
}

double Blessings::blessed_exp(double exp) const {
    if (shrine_buff.kind == "exp"_id && shrine_buff.left > 0)
        exp = std::round(exp * SHRINE_EXP);
    if (altar_left() > 0)
        exp = std::round(exp * ALTAR_EXP);
    return exp;
}

void Blessings::tick(double delta) {
    for (Shrine* shrine : _scene.level->shrines)
        if (shrine && !shrine->used && shrine->position().distance_to(_scene.player->position()) < Shrine::RADIUS) {
            shrine->use();
            Shrine::Kind kind = Shrine::roll(_scene.random);
            while (kind.id == "exp"_id && !can_gain_exp())  // that blessing would be useless
                kind = Shrine::roll(_scene.random);
            shrine_buff = {kind.id, Shrine::DURATION};
            refresh_stats();
            _scene.hud->show_toast(text::format("%s：%s，持续 2 分钟", {kind.name, kind.desc}), 2.6);
            Sfx::play("shrine");
        }

    std::vector<StatusEntry> buffs;
    if (shrine_buff.left > 0) {
        shrine_buff.left -= delta;
        const Shrine::Kind& kind = Shrine::kind(shrine_buff.kind);
        buffs.push_back({.key = "shrine"_id, .left = shrine_buff.left, .letter = kind.letter, .color = kind.color});
        if (shrine_buff.left <= 0)
            refresh_stats();
    }
    Dict& hero = SaveManager::get().current;
    auto count_down = [&](Id key, double left, const char* label, Color color) {
        if (left <= 0)
            return;
        left -= delta;
        hero[key] = left;
        buffs.push_back({.key = key, .left = left, .letter = label, .color = color});
        if (left <= 0)
            refresh_stats();
    };
    count_down("altar_left"_id, altar_left(), "经", {0.55, 0.08, 0.1});
    count_down("power_left"_id, power_left(), "全", {0.75, 0.55, 0.15});
    _scene.hud->bars->buffs = std::move(buffs);
}
