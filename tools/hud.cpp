#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/settings.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/world.h"
#include "tools/played.h"

// Shows parts of the HUD at once, without playing until they appear.
namespace {

// `show` with one of: toast, tip, gain, tide, offers, replay, cast, marks. A toast or tip can have
// its own text: `show tip 血少了`.
bool show = Commands::add("show", [](const Words& words) -> std::string {
    World* world = played_world();
    if (!world || words.empty())
        return world ? "usage: show toast|tip|gain|tide|offers|replay|cast|marks [TEXT]" : NO_HERO;
    Hud* shown = world->hud;
    const std::string& what = words[0];
    std::string own = text::join(words.from(1), " ");
    if (what == "toast")
        shown->show_toast(own.empty() ? "击败了骨锁典狱长 · 传送门已打开" : own, 9);
    else if (what == "tip")
        shown->show_tip(own.empty() ? "背包满了：点「回城」把不要的装备卖掉或分解" : own, 9);
    else if (what == "gain")
        shown->show_gain("深渊之力 +12", "增强伤害 +0.36% · 生命 +0.24%", UiKit::GOLD, 9);
    else if (what == "tide")
        shown->set_tide("涨潮 · 还有 12 秒", {0.5, 0.8, 1});
    else if (what == "offers") {
        shown->offer_ad("这一战的奖励翻倍", 30, nullptr);
        shown->offer_ad("再拿一份深渊之力", 30, nullptr, Hud::OFFER_POWER);
    } else if (what == "replay")
        shown->offer_replay("复活雇佣兵（1,200 金币）");
    else if (what == "marks") {  // effects on every monster, and some on the hero
        for (Monster* monster : tree().group<Monster>("enemies")) {
            monster->ignite(3, 0.1, 9);
            monster->chill(0.3, 7);
            monster->shock(5);
            monster->curse_with("weaken", 12, 0.1);
        }
        shown->bars->buffs = {{.left = 95, .letter = "经", .color = {0.55, 0.08, 0.1}},
                              {.left = 50, .letter = "全", .color = {0.75, 0.55, 0.15}}};
        shown->player->add_frenzy();
        shown->player->taunt_armor(10, 9);
        shown->player->apply_slow(0.2, 9);
    } else if (what == "cast")
        shown->cast_progress = 0.6;
    else
        return "the HUD has no part called " + what +
               "; usage: show toast|tip|gain|tide|offers|replay|cast|marks [TEXT]";
    return "";
});

// `setting left_hand 0` changes an option.
bool setting = Commands::add("setting", [](const Words& words) -> std::string {
    if (words.size() < 2)
        return "usage: setting KEY NUMBER";
    Settings::set_value(words[0], int(words.number(1)));
    return "";
});

}  // namespace
