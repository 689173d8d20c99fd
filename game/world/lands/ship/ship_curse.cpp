#include "game/world/lands/ship/ship_curse.h"

#include "engine/values/text.h"
#include "game/actors/monsters/act8/pirate_skeleton.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/cursed_coins.h"
#include "game/world/lands/ship/leaning_deck.h"
#include "game/world/lands/ship/powder_kegs.h"
#include "game/world/lands/ship/soul_lanterns.h"
#include "game/world/level.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"

static constexpr const char* NAMES[] = {"海蚀洞", "上甲板", "炮甲板", "船员舱", "货舱", "底舱"};
// Flag in the hero's progress: the text for his first visit to the ship has been shown.
static const Id INTRO_SHOWN = "act8_ship_intro";

void ShipCurse::build(Level& level) {
    _level = &level;
    map = level.drawn_ground->map;
    for (size_t i = 0; i < std::size(NAMES); i++)
        _zones[i] = std::max(map->zone_named(NAMES[i]), 0);
    if (LevelRange range = RegionDefs::level_range(level.region, SaveManager::get().tier()); !range.empty())
        monster_level = range.max;
    deeds.changed.connect(this, [this](Id) {
        _update_skeletons();
        host->refresh_goal();
    });
}

void ShipCurse::_enter() {
    SolePart::_enter();
    // Forgets the deck, so that `deck_entered` is also emitted when the hero returns through a portal to the same deck.
    deck = Deck::NONE;
    _update_skeletons();
}

void ShipCurse::_exit() {
    SolePart::_exit();
    if (!current)  // otherwise a new ship has already entered the tree, and set the value for itself
        PirateSkeleton::curse_on = true;
}

void ShipCurse::_update_skeletons() const { PirateSkeleton::curse_on = !deeds.done("curse"_id); }

void ShipCurse::settle(Level&, Random&) {
    if (deeds.done("p1"_id))
        start_phase(SOUL);
    if (SaveManager& saves = SaveManager::get(); saves.playing() && !saves.progress().flag(INTRO_SHOWN)) {
        saves.progress()[INTRO_SHOWN] = true;
        saves.save_current();
        defer([this] { _show_intro(); });
    }
}

void ShipCurse::_show_intro() {
    Dict words = QuestDefs::MIRROR_LAKE().dict("ship"_id);
    std::vector<std::string> paragraphs;
    for (const Value& paragraph : words.list("text"_id))
        paragraphs.push_back(paragraph.text());
    host->popups->show_page(words.text("title"_id), text::join(paragraphs, "\n\n"));
}

void ShipCurse::start_phase(Phase to) {
    phase = to;
    phase_begun.emit(to);
    if (host->playing(_level))
        host->refresh_goal();
}

void ShipCurse::live(double, Player* hero) {
    Deck now = deck_of(MapGrid::cell_of(hero->position()));
    if (now == Deck::NONE || now == deck)
        return;
    deck = now;
    deck_entered.emit();
}

Deck ShipCurse::deck_of(Cell cell) const {
    for (int8_t i = 0; i < 6; i++)
        if (zone(Deck(i)).has(cell))
            return Deck(i);
    return Deck::NONE;
}

std::vector<Cell> ShipCurse::ground(Deck deck) const {
    const CurseMap::Zone& where = zone(deck);
    std::vector<Cell> cells;
    for (int y = 0; y < where.size.y; y++)
        for (int x = 0; x < where.size.x; x++)
            if (Cell cell = where.at + Cell{x, y}; MapGrid::is_ground(map->grid->at(cell)))
                cells.push_back(cell);
    return cells;
}

Monster* ShipCurse::add_monster(Id kind, Vec2 at, bool aware) {
    Monster* monster = host->population->place(_level, kind, at, monster_level);
    if (monster && aware)
        monster->notice(false);
    return monster;
}

Monster* ShipCurse::add_boss(Id kind, Vec2 at, bool last) {
    Monster* monster = MonsterDefs::create(kind);
    if (!monster)
        return nullptr;
    monster->set_position(map->grid->nearest_walkable(at));
    host->population->make_boss(_level, monster, last);
    monster->add_to_group("ship_goals");
    monster->died.once(this, [](Actor* fallen) { fallen->leave_group("ship_goals"); });
    if (host->playing(_level))  // otherwise the boss appears when the hero arrives
        monster->defer([boss = dynamic_cast<Boss*>(monster)] {
            if (boss)
                boss->appear();
        });
    return monster;
}

std::string ShipCurse::goal() const {
    static constexpr const char* LATE[] = {
        "",
        "目标：打倒船长（北边是海，船歪的时候别站在边上）",
        "目标：船要沉了，原路逃回洞口（倒计时在小地图下面）",
        "目标：把船长的灵魂引进灯笼的光里打（灯灭了站在旁边点回来）",
        "传送门已打开 · 点它回城",
    };
    struct Step {
        Id deed;
        const char* text;
    };
    // clang-format off
    static const std::vector<Step> STEPS = {
        {"rope",  "目标：上船 · 舷梯吊在半空，打断码头上吊着它的绳子"},
        {"cage",  "目标：船长室锁着 · 转动上甲板的绞盘，把铁笼放下来"},
        {"key",   "目标：铁笼里有一把钥匙"},
        {"hatch", "目标：用钥匙打开上甲板的舱口"},
    };
    // clang-format on
    if (phase != RIDDLES)
        return LATE[phase];
    for (const Step& step : STEPS)
        if (!deeds.done(step.deed))
            return step.text;
    return deeds.done("curse"_id) ? "目标：回上甲板，船长从船长室出来了" : CursedCoins::goal(deeds);
}

std::string ShipCurse::trail() const { return text::format(" 船 %d 层 %d", {int(phase), int(deck)}); }

// --- for the ship's monsters

int ShipCurse::keg_on_line(Vec2 from, Vec2 to) const { return PowderKegs::current->on_line(from, to); }
int ShipCurse::keg_near(Vec2 at, double px) const { return PowderKegs::current->near(at, px); }
Vec2 ShipCurse::keg_at(int keg) const { return PowderKegs::current->at(keg); }
void ShipCurse::blow_keg(int keg) { PowderKegs::current->blow(keg); }
void ShipCurse::tilt(bool push) { LeaningDeck::current->tilt(push); }
void ShipCurse::deck_sinks() { LeaningDeck::current->flood_more(); }
bool ShipCurse::in_light(Vec2 at) const { return SoulLanterns::current->in_light(at); }
int ShipCurse::blow_out(Vec2 from) { return SoulLanterns::current->blow(from); }
Vec2 ShipCurse::lantern_at(int lantern) const { return SoulLanterns::current->at(lantern); }
void ShipCurse::set_fog(bool on) { SoulLanterns::current->set_fog(on); }
