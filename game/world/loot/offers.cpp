#include "game/world/loot/offers.h"

#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/abyss_config.h"
#include "game/core/gg.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/dialog_box.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/things/ad_altar.h"
#include "game/world/things/sealed_chest.h"
#include "game/world/ways/descent.h"

#include <cmath>

using text::format;

namespace {

constexpr double BOSS_OFFER = 30, POWER_OFFER = 30, POTION_OFFER = 20;  // s that an offer stays on the HUD
constexpr double BOSS_GOLD = 4;  // gold of a boss offer: first argument of `Progression::price`
const std::pair<Id, int> BOSS_ESSENCES[] = {{"ess_magic", 2}, {"ess_rare", 1}};
constexpr double SEALED_CHANCE = 0.25;
constexpr int SEALED_ROLLS = 2, SEALED_GOLD = 3;  // draws from the loot table of elites; piles of gold
// After drinking a potion, the hero can be offered a refill if at most this many are left.
constexpr int POTION_OFFER_AT = 1;
constexpr double POWER_BONUS = 0.5;
constexpr Color BLOOD{0.55, 0.08, 0.1};

Dict& hero() { return SaveManager::get().current; }
bool wanted(Id setting) { return Settings::on(setting); }

// Fills in the progress towards the next guaranteed set piece and unique: "紫装 %d/%d、橙装 %d/%d".
std::string pity_text(const char* pattern) {
    Dict pity = hero().dict("boss_pity"_id), rules = Items::table("loot").dict().dict("rules"_id).dict("boss_pity"_id);
    return format(pattern, {pity.whole("set"_id), rules.whole("set"_id, 5), pity.whole("unique"_id),
                            rules.whole("unique"_id, 8)});
}

// Name of the altar's first blessing. It gives experience and magic find, but a hero of the highest level only gets
// magic find.
std::string altar_name() { return Blessings::can_gain_exp() ? "经验加成" : "寻宝加成"; }

}  // namespace

void Offers::_watch(Id place, const std::string& unfinished, std::function<void()> reward) {
    bool begins = Gg::watch(place, this, [this, unfinished, reward = std::move(reward)](bool rewarded) {
        if (!rewarded)
            return _scene.hud->show_toast("广告没看完，" + unfinished, 2);
        if (!SaveManager::get().playing())
            return;
        reward();
        SaveManager::get().save_current();
    });
    if (!begins)
        _scene.hud->show_toast("正在放别的广告，" + unfinished, 2);
}

void Offers::_offer(Kind kind, const std::string& text, double seconds, std::function<void()> on_tap) {
    _latest = kind;
    _scene.hud->offer_ad(text, seconds, std::move(on_tap));
}

bool Offers::_is_offered(Kind kind) const { return _latest == kind && !_scene.hud->offer_text().empty(); }

void Offers::_open_dialog(DialogBox* box, const std::string& who) {
    box->speaker = who;
    box->portrait_color = BLOOD;
    box->finished.connect(this, [this] { _popups.close(); });
    _popups.open_dialog_box(box);
}

// --- the offer after a boss's death

void Offers::boss_died(const Monster* boss) {
    bool share = Gg::can_show("boss_bonus"), pity = Gg::can_show("boss_pity");
    if (!wanted("ad_boss_offer"_id) || !(share || pity))
        return;
    std::string name = boss->def.text("name"_id);
    if (share && pity)
        _boss_text = "看广告 · " + name + "的额外奖励（二选一）";
    else if (share)
        _boss_text = "看广告 · " + name + "的战利品多领一份";
    else
        _boss_text = "看广告 · Boss 保底进度 +1";
    _offer(BOSS, _boss_text, BOSS_OFFER, [this, name] { _boss_choice(name); });
}

void Offers::_boss_choice(const std::string& boss) {
    bool share = Gg::can_show("boss_bonus"), pity = Gg::can_show("boss_pity");
    if (!share && !pity)  // no video is available at the moment, so the offer stays on the HUD
        return _offer(BOSS, _boss_text, BOSS_OFFER, [this, boss] { _boss_choice(boss); });
    if (!pity)
        return _boss_share();
    if (!share)
        return _boss_pity();
    auto* box = new DialogBox;
    box->role = "倒下了";
    box->greeting = "看一段广告，二选一（不看就点离开）：\n多领一份：金币和精华。\n" +
                    pity_text("保底 +1：紫装保底 %d/%d、橙装保底 %d/%d，各往前走一步，到了当场给。");
    box->menu = [this] {
        return std::vector<DialogBox::Option>{{"多领一份", [this] { _boss_share(); }},
                                              {"保底+1", [this] { _boss_pity(); }}};
    };
    _open_dialog(box, boss);
}

void Offers::_boss_share() {
    _watch("boss_bonus", "没有多领", [this] {
        int gold = Progression::price(BOSS_GOLD, hero().whole("level"_id, 1));
        Purse::earn(gold);
        std::string text = UiKit::gold_text(gold) + " 金币";
        for (auto& [essence, count] : BOSS_ESSENCES) {
            Items::add_material(essence, count);
            text += format("、%s ×%d", {Items::material(essence, count).name, count});
        }
        Sfx::play("coins"_id, -4);
        _scene.hud->show_toast("多领了一份：" + text, 3);
    });
}

void Offers::_boss_pity() {
    _watch("boss_pity", "保底没有变", [this] {
        Drops given = Loot::pity_bump(hero().whole("level"_id, 1) + 2, _scene.video_random, hero());
        if (given.empty())
            return _scene.hud->show_toast(pity_text("保底 +1：紫装 %d/%d、橙装 %d/%d"), 3);
        _spoils.drop_gifts(given);
        _scene.hud->show_toast("保底到了！", 2.4);
    });
}

// --- the chest that an elite leaves behind

void Offers::elite_died(const Monster* elite) {
    Level* level = _scene.level;
    if (!level || level->town || level->sealed || !wanted("ad_sealed_chest"_id) ||
        Gg::left_today("sealed_chest") == 0 || !_scene.video_random.chance(SEALED_CHANCE))
        return;
    auto* chest = new SealedChest;
    chest->ilvl = elite->level;
    chest->set_position(level->grid->nearest_walkable(elite->position() + Vec2(0, 6)));
    level->sealed = level->actors->add_child(chest);
    FxLib::glow(chest->position() - Vec2(0, 12), 30, {1.0, 0.4, 0.3});
    _scene.hud->show_news_here("精英倒下的地方留下了一个封印宝箱", 2.4);
}

void Offers::open_sealed() {
    if (!_scene.level || !_scene.level->sealed)
        return;
    auto* box = new DialogBox;
    box->lines = {"锁链勒得太紧了。今天解开的次数用完了，明天再来。"};
    if (int left = Gg::left_today("sealed_chest")) {
        box->lines = {"箱子上缠着发红的锁链，里面有东西在响。看一段广告就能解开：按精英的掉落再掉两份，保底一件稀有，还"
                      "有金币。不看也没关系，放着就行。"};
        box->options = {{format("◆ 看广告 · 解开封印（今天还剩 %d 次）", {left}), [this, chest = _scene.level->sealed] {
                             _watch("sealed_chest", "封印还在", [this, chest] { _open_chest(chest.get()); });
                         }}};
    }
    _open_dialog(box, "封印宝箱");
}

void Offers::_open_chest(SealedChest* chest) {
    // The hero has left the level or died during the video.
    if (!chest || !_scene.level || chest != _scene.level->sealed.get() || _scene.player->dead)
        return Gg::refund("sealed_chest");
    int ilvl = chest->ilvl;
    double mf = _spoils.magic_find();
    Drops drops;
    for (int i = 0; i < SEALED_ROLLS; i++)
        for (DropEntry& drop : Loot::roll("elite", ilvl, mf, _scene.video_random))
            drops.push_back(drop);
    if (ItemRef item = Loot::make_item(Loot::drop_ilvl(ilvl, _scene.video_random), "elite", mf, _scene.video_random, 2))
        drops.push_back({.type = DropEntry::ITEM, .item = item});
    Dict gold = Items::table("loot").dict().dict("gold"_id);
    double growth = std::pow(gold.num("per_level"_id, 1), std::min(ilvl, Progression::MAX_LEVEL) - 1);
    for (int i = 0; i < SEALED_GOLD; i++)
        drops.push_back({.type = DropEntry::GOLD,
                         .amount = int(std::round(
                             _scene.video_random.whole(gold.whole("min"_id), gold.whole("max"_id)) * growth))});
    Vec2 at = chest->position();
    _scene.level->sealed = nullptr;
    chest->open();
    Sfx::play("shrine"_id, -2);
    _spoils.drop_loot(drops, at);
}

// --- refilling potions

void Offers::tick() {
    int now = Shop::potions();
    bool drank = now < std::exchange(_potions, now);
    if (!drank && now < Shop::POTION_MAX)
        return;
    if (now >= Shop::POTION_MAX && _is_offered(POTIONS))
        _scene.hud->close_offer();  // there is nothing left to refill
    if (!drank || now > POTION_OFFER_AT || _scene.level->town || !Gg::can_show("potion_refill") ||
        _scene.hud->offer_visible())
        return;
    // This offer must not replace the one for a boss, which may exist although the HUD doesn't show it yet.
    if (!_is_offered(BOSS))
        _offer(POTIONS, "看广告 · 药水补满", POTION_OFFER, [this] { _refill(); });
}

void Offers::_refill() {
    _watch("potion_refill", "没有补药水", [this] {
        if (Shop::potions() >= Shop::POTION_MAX)  // the hero has got new potions during the video
            return Gg::refund("potion_refill");
        Shop::add_potions(Shop::POTION_MAX);
        Sfx::play("potion"_id, -4);
        _scene.hud->show_toast(format("药水补满了（%d 瓶）", {Shop::POTION_MAX}), 2);
    });
}

// --- the altar

std::string Offers::_blessing(Id place) {
    return place == "power"_id
               ? format("伤害、生命、护甲、抗性 +%d%%，%d 分钟",
                        {std::round((Blessings::POWER_MULT - 1) * 100), Blessings::POWER_TIME / 60})
               : (Blessings::can_gain_exp() ? format("经验 +%d%%、", {(Blessings::ALTAR_EXP - 1) * 100}) : "") +
                     format("寻宝 +%d，%d 分钟", {Blessings::ALTAR_MF, Blessings::ALTAR_TIME / 60});
}

void Offers::open_altar() {
    struct Blessing {
        Id place;
        std::string name, button;
        double left;  // s that the blessing will last, if the hero has it
    };
    auto* box = new DialogBox;
    std::vector<std::string> lines;
    for (const Blessing& one :
         {Blessing{"altar", altar_name() + "：", "◆ 看广告 · " + altar_name(), Blessings::altar_left()},
          Blessing{"power", "全属性加成：", "◆ 看广告 · 全属性 +10%", Blessings::power_left()}}) {
        std::string running = one.left > 0 ? format("（还剩 %d 分钟，再看从头算）", {std::ceil(one.left / 60)}) : "";
        lines.push_back(one.name + _blessing(one.place) + running);
        int left = Gg::left_today(one.place);
        if (left != 0)
            box->options.push_back({one.button + (left > 0 ? format("（今天还剩 %d 次）", {left}) : ""),
                                    [this, place = one.place] { _bless(place); }});
    }
    box->repeats = box->options.empty();
    box->lines = {box->repeats ? "今天的加成都看过了，明天再来。" : text::join(lines, "\n")};
    _open_dialog(box, "广告加成");
}

void Offers::_bless(Id place) {
    _watch(place, "没有加成", [this, place] {
        bool power = place == "power"_id;
        hero()[power ? "power_left"_id : "altar_left"_id] = power ? Blessings::POWER_TIME : Blessings::ALTAR_TIME;
        _blessings.refresh_stats();
        if (_scene.level && _scene.level->altar)
            _scene.level->altar->bless();
        Sfx::play("shrine"_id);
        _scene.hud->show_toast(power
                                   ? format("全属性 +%d%%：伤害、生命、护甲、抗性，%d 分钟",
                                            {std::round((Blessings::POWER_MULT - 1) * 100), Blessings::POWER_TIME / 60})
                                   : altar_name() + "：" + _blessing(place),
                               2.6);
    });
}

// --- more abyss power

void Offers::power_gained(double points) {
    double extra = std::round(points * POWER_BONUS * 10) / 10;
    if (extra <= 0 || !wanted("ad_power_offer"_id) || !Gg::can_show("boss_power"))
        return;
    _scene.hud->offer_ad(
        format("看广告 · 深渊之力额外 +50%%：再 +%s 点", {AbyssConfig::pts(extra)}), POWER_OFFER,
        [this, extra] { _more_power(extra); }, Hud::OFFER_POWER);
}

void Offers::_more_power(double extra) {
    _watch("boss_power", "没有多拿深渊之力", [this, extra] {
        SaveManager::get().add_power(extra);
        Descent::show_gain(*_scene.hud, extra, 1, 0, "看广告多拿：");
    });
}

// --- settings

void Offers::apply_settings() {
    Hud* hud = _scene.hud;
    if (!wanted("ad_boss_offer"_id) && _is_offered(BOSS))
        hud->close_offer();
    if (!wanted("ad_power_offer"_id))
        hud->close_offer(Hud::OFFER_POWER);
    if (Level* level = _scene.level; level && level->sealed && !wanted("ad_sealed_chest"_id)) {
        level->sealed->queue_free();
        level->sealed = nullptr;
    }
}
