#include "game/world/story/tips.h"

#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/skill_slots.h"
#include "game/defs/skill_defs.h"
#include "game/ground/breakable.h"
#include "game/trade/shop.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/loot_labels.h"
#include "game/world/level.h"
#include "game/world/scene.h"
#include "game/world/things/ground_loot.h"

#include <algorithm>
#include <unordered_map>

namespace {

constexpr double SIGHT = 260, CHEST_NEAR = 120;  // px from the hero within which loot, or a chest, gives a tip
// clang-format off
const std::unordered_map<Id, std::string> TEXT = {
    {"bash",        "被围住了：后退拉开、喝药，或者点右上角「技能」学能解围的技能"},
    {"loot",        "走到装备旁边会自动捡起，右上角「自动拾取」可以关"},
    {"picked",      "打开「背包」点新装备，能和身上穿的比一比"},
    {"red_ground",  "地上亮红就走开：那儿马上要挨打"},
    {"potion",      "血少了按「药」喝药水，回城会自动补满"},
    {"skill_point", "有技能点了：点右上角发光的「技能」加点，所有技能一开始就能学"},
    {"elite",       "金名的是精英：脚下光环的颜色是它的能力（红火焰、蓝闪电、白冰冷、紫吸血）"},
    {"champion",    "蓝名的是冠军怪：血厚、伤害高，掉得也更好"},
    {"unique",      "有名字的金怪每次进这张图都在，掉得最好"},
    {"lock",        "点一下敌人可以手动锁定它，点空地解除"},
    {"bag_full",    "背包满了：点「回城」把不要的装备卖掉或分解"},
    {"waypoint",    "新地图解锁了：走出城门直接去；打过的图也能从传送点再去"},
    {"side",        "附近有个入口通往支线：路不长，尽头有大宝箱"},
    {"chest",       "箱子、棺材、货堆里有东西：走到跟前，攻击就能打开"},
    {"attack_slot", "右下的「%s」键也能放技能：在「技能」里把图标拖上去，拖走就变回普通攻击"},
    {"refill",      "金币不多：回城会全花来补药水，想攒着就在「菜单 · 设置 · 游戏」里关掉"},
    {"high_level",  "红名的怪比你高 10 级以上，打你会疼很多：会躲、血厚才打得过，打不过就先去练练"},
};
// clang-format on

// Returns the text of a tip. Some texts depend on the player's settings or on what this hero can do.
std::string text_of(Id tip, const Scene& scene) {
    if (tip == "bash"_id && scene.player && (Shop::potions() == 0 || !scene.player->can_drink()))
        return "被围住了：后退拉开，或者点右上角「技能」学能解围的技能";
    if (tip == "picked"_id && !Settings::compare_on())
        return "打开「背包」点新装备，看看它的属性";
    if (tip == "bag_full"_id && scene.level && scene.level->town)
        return "背包满了：把不要的装备卖掉或分解";
    if (tip == "loot"_id && !Settings::auto_pickup_on())
        return "点装备的名字或按「拾取」捡起来，右上角「自动拾取」可以打开";
    if (tip == "potion"_id && !Settings::on("auto_potions"_id))
        return "血少了按「药」喝药水，喝完了回城买";
    if (tip == "attack_slot"_id)
        return text::format(ButtonLayout::mirror_words(TEXT.at(tip)), {SkillDefs::display_name(SkillDefs::basic_id())});
    return TEXT.at(tip);
}

// Returns true if the automatic refill of potions in the next town would take almost all of the hero's gold.
bool refill_takes_all_gold() {
    double potions = Purse::gold() / Shop::potion_price();
    return Settings::on("auto_potions"_id) && potions >= 1 && potions < Shop::POTION_MAX - Shop::potions() + 1;
}

}  // namespace

bool Tips::enabled() { return Settings::on("tips"_id); }
List Tips::seen() { return SaveManager::get().profile.open_list("seen_tips"); }

void Tips::event(Id tip) {
    if (!enabled() || !TEXT.contains(tip) || seen().has(tip) ||
        std::ranges::any_of(_waiting, [tip](const Waiting& one) { return one.tip == tip; }))
        return;
    Waiting one{tip, tip == "bash"_id || tip == "potion"_id || tip == "red_ground"_id ? SOON : 0};
    // "refill" comes before the tips that already wait, because it is only useful before the hero arrives in a town.
    _waiting.insert(tip == "refill"_id ? _waiting.begin() : _waiting.end(), one);
}

void Tips::tick(double delta) {
    _show_t -= delta;
    _calm_t = _scene.in_intro_fight ? 0 : _calm_t + delta;
    for (size_t i = _waiting.size(); i-- > 0;)
        if (Waiting& one = _waiting[i]; one.left > 0 && (one.left -= delta) <= 0)
            _waiting.erase(_waiting.begin() + long(i));  // too late for this urgent tip, but it can come up again
    if (_show_next())
        _show_t = GAP;
    _check_t -= delta;
    if (_check_t > 0)
        return;
    _check_t = CHECK;
    if (enabled() && _scene.level && SaveManager::get().playing() && !_scene.in_intro_fight && _scene.player &&
        !_scene.player->dead)
        _check_situation();
}

bool Tips::_show_next() {
    if (_waiting.empty())
        return false;
    bool is_free = _scene.hud->tip().empty();
    bool can_replace = _replaceable && _scene.hud->tip_id() == _replaceable;
    if (!is_free && !can_replace)
        return false;
    for (size_t i = 0; i < _waiting.size(); i++) {
        bool urgent = _waiting[i].left > 0;
        if (!urgent && (!is_free || _show_t > 0 || _calm_t < CALM))
            continue;
        if (!enabled())
            return false;
        Waiting next = _waiting[i];
        _waiting.erase(_waiting.begin() + long(i));
        if (!seen().has(next.tip))
            // Recorded only now, so that the tip comes up again if the player quits before it is shown.
            seen().add(next.tip);
        if ((next.tip == "skill_point"_id && SaveManager::get().current.whole("skill_points") == 0) ||
            (next.tip == "side"_id && !(_scene.level && _scene.level->grid->side_pos.finite())))
            return false;  // the tip is out of date
        if (!is_free)
            _waiting.push_front({_replaceable});  // the replaced tip is shown again later
        _replaceable = urgent ? Id() : next.tip;
        _scene.hud->show_tip(text_of(next.tip, _scene), TIP_TIME, next.tip);
        return true;
    }
    return false;
}

void Tips::_check_situation() {
    Player* hero = _scene.player;
    int crowd = 0;
    for (Actor* enemy : Combat::enemies())
        if (auto* monster = dynamic_cast<Monster*>(enemy);
            monster && !monster->dead && monster->aware && monster->on_screen()) {
            _check_enemy(monster, crowd);
            _calm_t = 0;
        }
    if (crowd >= CROWD_COUNT)
        event("bash");
    if (hero->life < LOW_LIFE * hero->max_life && Shop::potions() > 0 && hero->can_drink())
        event("potion");
    if (!_scene.level->town && refill_takes_all_gold())  // potions are refilled when the hero arrives in a town
        event("refill");
    if (SaveManager::get().current.whole("skill_points") > 0)
        event("skill_point");
    if (!seen().has("attack_slot") && SkillSlots::at(0) == SkillDefs::basic_id())
        for (int i = 1; i < SkillSlots::COUNT; i++)
            if (SkillSlots::at(i)) {
                event("attack_slot");
                break;
            }
    if (_loot_in_sight())
        event("loot");
    if (std::ranges::any_of(Combat::breakables_touching(hero->position(), CHEST_NEAR), &Breakable::special))
        event("chest");
    Vec2 side = _scene.level->grid->side_pos;
    if (side.finite() && side.distance_to(hero->position()) < 200)
        event("side");
}

void Tips::_check_enemy(const Monster* monster, int& crowd) {
    Player* hero = _scene.player;
    crowd += monster->dist_to(hero) < CROWD_RANGE;
    if (monster->state == "heavy"_id || monster->state == "warn"_id)
        event("red_ground");
    if (Progression::level_gap(std::min(monster->level, Progression::MAX_LEVEL), hero->level) > Progression::GAP_FREE)
        event("high_level");
    if (monster->is_boss()) {
        if (monster->kind == "gravedigger"_id)
            event("lock");
    } else if (monster->has_mark("unique")) {
        event("unique");
    } else if (monster->elite) {
        event("elite");
    } else if (monster->champion) {
        event("champion");
    }
}

bool Tips::_loot_in_sight() const {
    if (_scene.level)
        for (Node* node : _scene.level->loot->children())
            if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->auto_pickup() && loot->landed() &&
                                                              LootLabels::is_shown(loot) &&
                                                              loot->distance_to(_scene.player) < SIGHT)
                // The tip says that the item will be picked up automatically. That is only true for items that the
                // player's settings include.
                if (!Settings::auto_pickup_on() || Settings::pickup_wants(*loot->item(), _scene.player->level))
                    return true;
    return false;
}
