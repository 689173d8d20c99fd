#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/abyss_progress.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/breakable_defs.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/ground/breakable.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/map/map_spawner.h"
#include "game/world/people/population.h"
#include "game/world/scene.h"
#include "game/world/things/echo_gate.h"

// Rewards for kills, broken objects and searched corpses.

namespace {

constexpr int KILL_GOLD_BOSS = 1000, KILL_GOLD_BOSS_LAYER = 88, KILL_GOLD_MOB_LAYER = 3;
constexpr double CRATE_GOLD = 2;  // gold from a monster with the flag "crate", in units of `Progression::gold_unit`
constexpr Color LEVEL_GOLD{1, 0.86, 0.38};

void append(Drops& drops, const Drops& more) { drops.insert(drops.end(), more.begin(), more.end()); }

DropEntry gold(double amount) { return {.type = DropEntry::GOLD, .amount = int(std::round(amount))}; }

// Returns the loot table of a monster. `tier`: a result of `Spoils::tier_of`.
Id loot_table(Id tier, Id kind) {
    if (tier == "elite"_id || tier == "champion"_id)
        return tier;
    return tier == "normal"_id ? "monster"_id : Id("boss_" + kind.text());
}

// Draws the amount of gold in a pile for that level, as the loot tables define it.
double gold_pile(int level, Random& random) {
    Dict table = Items::table("loot").dict().dict("gold");
    return random.whole(table.whole("min"), table.whole("max")) *
           std::pow(table.num("per_level", 1), std::max(level, 1) - 1);
}

}  // namespace

Id Spoils::tier_of(const Monster* monster) {
    if (dynamic_cast<const Boss*>(monster))
        return monster->flag("act_boss"_id) ? "act_boss"_id : "boss"_id;
    if (monster->elite)
        return "elite"_id;
    return monster->champion ? "champion"_id : "normal"_id;
}

void Spoils::reward_kill(Monster* monster) {
    Id tier = tier_of(monster);
    _gain_exp(monster, tier);
    _drop_kill(monster, tier);
}

void Spoils::_gain_exp(Monster* monster, Id tier) {
    SaveManager& saves = SaveManager::get();
    Dict hero = saves.current;
    double exp = Progression::monster_exp(monster->level, hero.whole("level", 1), tier);
    if (_scene.level)
        exp = std::max(1.0, std::round(exp * MapSpawner::xp_mult(_scene.level->mob_count, tier)));
    exp = _blessings.blessed_exp(exp);
    if (_scene.level && saves.is_bonus(_scene.level->region))
        exp = std::round(exp * Tiers::BONUS_EXP);

    if (int ups = Progression::add_exp(hero, int(exp)); ups > 0) {
        _blessings.refresh_stats();
        if (!_scene.player->dead)
            _scene.player->life = _scene.player->max_life;
        Sfx::play("level_up", -2, 0);
        FxArt::level_up(_scene.player);
        std::string opened = AbyssProgress::open_by_level();
        _scene.hud->show_gain(text::format("升级！Lv %d", {hero.whole("level")}),
                              text::format("技能点 +%d%s", {ups, opened}), LEVEL_GOLD, opened.empty() ? 2.4 : 3);
        saves.save_current();
    }
    _scene.player->exp_ratio = Progression::exp_ratio(hero);
    saves.mark_dirty();
}

void Spoils::_drop_kill(Monster* monster, Id tier) {
    SaveManager& saves = SaveManager::get();
    Random& random = _scene.random;
    auto* boss = dynamic_cast<Boss*>(monster);
    Id table = boss && boss->echo ? Id("echo_" + monster->kind.text()) : loot_table(tier, monster->kind);
    Dict memory = boss ? saves.current : Dict();
    int ilvl = monster->level;
    double mf = magic_find();

    Drops drops = Loot::roll(table, ilvl, mf, random, memory);
    if (random.real() * 100 < _scene.player->stats->extra_drop)
        append(drops, Loot::roll(table, ilvl, mf, random, memory));
    if (monster->elite && monster->mark("deep").flag())
        append(drops, Loot::roll(table, ilvl, mf, random));
    if (monster->flag("crate") && !monster->has_mark("summoned")) {
        drops.push_back(gold(Progression::gold_unit(ilvl) * CRATE_GOLD));
        Sfx::play("cage_break", -4, 0.1);
        FxLib::dust_ring(monster->position() - Vec2(0, 12), 8, 6, 50);
    }
    if (monster->stranded)
        append(drops, Loot::roll(table, ilvl, mf, random));
    if (monster->has_mark("unique")) {
        append(drops, Loot::roll(table, ilvl, mf, random));
        if (ItemRef item = Loot::make_item(Loot::drop_ilvl(ilvl, random), "elite", mf, random, 2))
            drops.push_back({.type = DropEntry::ITEM, .item = item});
    }
    _add_kill_gold(drops, monster);
    if (boss)
        Loot::boss_pity(drops, ilvl, random, saves.current);
    // Hearts don't drop: `World::_echo_boss_died` puts them into the bag.
    if (Id heart = boss && boss->echo ? EchoGate::door_of_boss(boss->kind).heart : Id()) {
        auto is_heart = [heart](const DropEntry& drop) { return drop.type == DropEntry::MATERIAL && drop.id == heart; };
        boss->set_mark("hearts", std::erase_if(drops, is_heart));
    }
    drop_loot(drops, monster->position(), boss ? Boss::LOOT_DELAY : 0);
}

int Spoils::kill_gold(bool boss, int layer) {
    layer = std::max(layer, 0);
    return boss ? KILL_GOLD_BOSS + KILL_GOLD_BOSS_LAYER * layer : KILL_GOLD_MOB_LAYER * layer;
}

void Spoils::_add_kill_gold(Drops& drops, const Monster* monster) const {
    const Level* level = _scene.level;
    int layer = level && !level->echo ? Tiers::layer(Tiers::eff(level->tier, level->region)) : -1;
    int more = kill_gold(dynamic_cast<const Boss*>(monster), layer);
    if (more <= 0)
        return;
    auto pile = std::ranges::find(drops, DropEntry::GOLD, &DropEntry::type);
    if (pile != drops.end())
        pile->amount += more;
    else
        drops.push_back(gold(more));
}

// --- broken objects and searched corpses

void Spoils::on_object_broken(Breakable* breakable, Vec2) {
    if (!_scene.level)
        return;
    const BreakableOutcome& found = BreakableDefs::roll(breakable->kind, _scene.random);
    int ilvl = _item_level();
    Drops drops;
    if (found.loot)
        drops = roll(found.loot);
    if (found.rare)
        if (ItemRef item =
                Loot::make_item(Loot::drop_ilvl(ilvl, _scene.random), "elite", magic_find(), _scene.random, 2))
            drops.push_back({.type = DropEntry::ITEM, .item = item});
    for (int i = 0; i < found.gold; i++)
        drops.push_back(gold(gold_pile(ilvl, _scene.random)));
    Vec2 at = breakable->position();
    drop_loot(drops, at - Vec2(0, 6));
    if (found.spawn)
        for (int n = _scene.random.whole(found.min, found.max); n > 0; n--)
            _population.ambush(_scene.level, found.spawn, at, found.rise);
    if (!found.toast.empty())
        _scene.hud->show_toast(found.toast, 2);
}

void Spoils::on_corpse_searched(const CorpseRecord& corpse) {
    Drops drops = Loot::roll(loot_table(corpse.tier, corpse.kind), corpse.level, magic_find(), _scene.random);
    FxArt::scavenge_corpse(corpse.pos, !drops.empty());
    drop_loot(drops, corpse.pos);
}
