#include "game/world/revival.h"

#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/crash_trail.h"
#include "game/core/gg.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/death_causes.h"
#include "game/defs/region_defs.h"
#include "game/fx/fx_lib.h"
#include "game/trade/shop.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/death_screen.h"
#include "game/world/land_images.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/land_part.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/ways/descent.h"

#include <algorithm>

namespace {

constexpr double DEATH_DELAY = 1;  // s from the hero's death to the death screen
constexpr double GOLD_LOSS = 0.1;
constexpr double REVIVE_SAFE = 2;     // s of invulnerability after reviving on the spot
constexpr double TRIAL_REVIVE = 1.5;  // s until the hero revives on the trial ground
// px: monsters this near to the hero are pushed away when he revives on the spot; how far they are pushed
constexpr double PUSH_RANGE = 110, PUSH = 56;

constexpr const char* RED_GROUND = "地上亮红就让开，等它打完这一下再上";

// Returns a hint that tells how to avoid this death. If there is none for the cause of death, the hint depends on the
// region or on the monster `by` that killed the hero. It may be empty.
std::string hint_for(Id cause, Actor* by, const Level& land) {
    std::string known = DeathCauses::get(cause).hint;
    // During a boss fight, the boss may have another hint for this cause.
    if (const Boss* boss = land.boss; boss && boss->aware && !boss->dead)
        known = boss->def.dict("lessons"_id).text(cause, known);
    if (!known.empty())
        return known;
    if (RegionDefs::is_stage(land.region))
        return "每个恶魔都有弱点：回长夜酒馆，问问智者";
    auto* killer = dynamic_cast<Monster*>(by);
    if (!killer)
        return "";
    if (auto* boss = dynamic_cast<Boss*>(killer); boss && boss->def.has("big_hints"_id)) {
        const std::string& big_hint = boss->def.dict("big_hints"_id).text(boss->great_hit());
        return big_hint.empty() ? RED_GROUND : big_hint;
    }
    // A monster with the affix "fire" explodes when it dies.
    bool explodes = killer->dead && std::ranges::count(killer->affixes, "fire"_id);
    if (killer->state == "heavy"_id || killer->state == "heavy_dash"_id || explodes)
        return RED_GROUND;
    const std::string &name = killer->def.text("name"), &hint = killer->def.text("hint");
    if (hint.empty())
        return killer->is_boss() ? RED_GROUND : "";
    // Begins with the name of the monster, because the cause of death may not name it.
    return (name.starts_with("「") ? name : "「" + name + "」") + hint;
}

}  // namespace

void Revival::hero_died() {
    CrashTrail::note("死了：" + _host.player->death_cause);
    if (SaveManager::get().on_trial)
        return after(TRIAL_REVIVE, [this] {
            if (!_host.player || !_host.player->dead)
                return;
            _host.player->revive();
            _host.hud->show_toast("试炼场：原地站起来了", 1.5);
        });
    land_images::preload(RegionDefs::town_of(_host.level->region));
    SaveManager& saves = SaveManager::get();
    double lost = std::floor(Purse::gold() * GOLD_LOSS);
    _descent.hero_died();
    if (saves.playing()) {
        Purse::pay(lost);
        Dict stats = saves.current.open_dict("stats");
        stats["deaths"] = stats.whole("deaths") + 1;
        saves.save_current();
    }
    after_real(DEATH_DELAY, [this, lost, tip = _choose_hint()] { _open_death_screen(lost, tip); });
}

// Returns the hint for the death screen. Every second time that a hint is due, may return advice on potions instead.
std::string Revival::_choose_hint() {
    Player* hero = _host.player;
    std::string hint = hint_for(hero->death_id, hero->killer, *_host.level), potion_advice;
    if (!hero->can_drink())
        // This hero can't drink potions. Without a hint, the death screen would choose one, perhaps about potions.
        return hint.empty() ? RED_GROUND : hint;
    if (Shop::potions() > 0)
        potion_advice = DeathScreen::POTION_TIP;
    else if (Purse::gold() < Shop::potion_price())
        potion_advice = "没药水，钱也不够买：先去打过的地方攒一点再来";
    if (_shown_hints.insert(hint).second || !hero->killer || potion_advice.empty())
        return hint;
    _shown_hints.erase(hint);
    return potion_advice;
}

void Revival::_open_death_screen(double lost, const std::string& tip) {
    if (!_host.player || !_host.player->dead || dynamic_cast<DeathScreen*>(_host.popups->shown()))
        return;
    auto* screen = new DeathScreen;
    screen->gold_lost = lost;
    screen->cause = _host.player->death_cause;
    screen->tip = tip;
    Vec2 at = _host.player->position();
    screen->revive_wait = [here = _host.level, at] {
        double wait = 0;
        for (const Ref<LandPart>& part : here ? here->parts : std::vector<Ref<LandPart>>())
            wait = std::max(wait, part->revive_wait(at));
        return wait;
    };
    for (const Ref<LandPart>& part : _host.level->parts)
        if (std::string text = part->wait_text(); !text.empty())
            screen->wait_text = text;
    if (LandPart* place = _revival_place())
        screen->revive_text = place->revive_text();
    screen->can_revive_here = _can_revive_here();
    screen->revives_left = _revivals_left;
    if (!screen->can_revive_here && Gg::can_show("revive"))
        screen->revive_note =
            _revivals_left <= 0 ? "这趟出城的原地复活用完了 · 回城重置" : "这场 Boss 战已经原地复活过了";
    screen->revive_here_pressed.connect(this, [this, lost] { _ad_revive(lost); });
    screen->revive_pressed.connect(this, [this] { _revive_elsewhere(); });
    _host.popups->open(screen);
    _host.hud->visible = false;
    if (!screen->can_revive_here && screen->revive_note.empty())
        _wait_for_video(screen, lost, tip);
}

// Call it if no video is available. Checks every 0.5 s whether there is one, and then reopens the death screen with the
// button for it.
void Revival::_wait_for_video(const Ref<DeathScreen>& screen, double lost, const std::string& tip) {
    after_real(0.5, [=, this] {
        if (!screen || screen.get() != _host.popups->shown())
            return;
        if (!Gg::can_show("revive"))
            return _wait_for_video(screen, lost, tip);
        _host.popups->close();
        _open_death_screen(lost, tip);
    });
}

// Returns the land part that offers the hero a place to revive in this level (`LandPart::revive_spot`). Null if there
// is none.
LandPart* Revival::_revival_place() const {
    LandPart* found = nullptr;
    for (const Ref<LandPart>& part : _host.level->parts)
        if (part->revive_spot(_host.player->position()).finite())
            found = part;
    return found;
}

void Revival::_revive_elsewhere() {
    LandPart* place = _revival_place();
    CrashTrail::note("复活（" + (place ? place->revive_text() : "回城") + "）");
    _host.popups->close();
    _host.player->revive();
    if (place) {
        SaveManager::get().current.erase("abyss_dead_at");
        _host.move_party(place->revive_spot(_host.player->position()));
        for (const Ref<LandPart>& part : _host.level->parts)
            part->revived(true);
        return;
    }
    sent_home.emit();
}

bool Revival::_can_revive_here() const {
    return Gg::can_show("revive") && _revivals_left > 0 &&
           !(_host.hud->boss_bar->visible() && _revived_against && _host.hud->boss_bar->boss == _revived_against);
}

void Revival::_ad_revive(double lost) {
    Gg::watch("revive", this, [this, lost, asked = Ref<Control>(_host.popups->shown())](bool rewarded) {
        auto* screen = dynamic_cast<DeathScreen*>(asked.get());
        // The death screen was closed during the video, so the hero has revived already. He may even have died again.
        if (!screen || screen != _host.popups->shown() || !_host.player) {
            if (rewarded)
                Gg::refund("revive");
            return;
        }
        if (rewarded && screen->revive_wait() > 0)  // for example, the tide has risen and would drown him at once
            Gg::refund("revive");
        else if (rewarded)
            _revive_here(lost);
        else
            UiKit::flash(screen, "广告没看完，没能复活");
    });
}

void Revival::_revive_here(double lost) {
    CrashTrail::note("看广告原地复活");
    _host.popups->close();
    SaveManager& saves = SaveManager::get();
    if (saves.playing()) {
        saves.current.erase("abyss_dead_at");
        Purse::earn(lost);
        saves.save_current();
    }
    if (_host.hud->boss_bar->visible())
        _revived_against = _host.hud->boss_bar->boss;
    _revivals_left--;
    _host.player->revive();
    for (const Ref<LandPart>& part : _host.level->parts)
        part->revived(false);
    _host.player->invulnerable = true;
    after(REVIVE_SAFE, [this] {
        if (_host.player)
            _host.player->invulnerable = false;
    });
    Vec2 hero = _host.player->position();
    for (Node* node : _host.level->actors->children_copy())
        if (auto* monster = dynamic_cast<Monster*>(node);
            monster && !monster->dead && monster->distance_to(_host.player) < PUSH_RANGE)
            monster->knockback(monster->position() - hero, PUSH);
    FxLib::glow(hero - Vec2(0, 16), 46, {1.0, 0.85, 0.5});
    FxLib::dust_ring(hero, 14, 24, 70);
    Sfx::play("shrine");
    _host.hud->show_toast("站起来了");
}
