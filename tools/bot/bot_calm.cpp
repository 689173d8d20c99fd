#include "tools/bot/bot.h"

#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/core/progression.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/core/stat_block.h"
#include "game/defs/skill_defs.h"
#include "game/ground/breakable.h"
#include "game/items/artifact.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/trade/shop.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/world/lands/ship/ship_curse.h"
#include "game/world/level.h"
#include "game/world/loot/blessings.h"
#include "game/world/popups.h"
#include "game/world/things/ground_loot.h"
#include "game/world/things/town_npc.h"
#include "game/world/things/town_portal.h"
#include "tools/outfit.h"
#include "tools/played.h"
#include "tools/walker.h"

#include <cmath>

// What the automatic player does outside fights.

namespace {

constexpr double LOOT_NEAR = 190, CHEST_NEAR = 200, JAR_NEAR = 64;  // px
constexpr double PATIENCE = 6;                                      // s spent on one thing at most

}  // namespace

// --- popups

void Bot::_answer(Control* popup) {
    _pass(0.3);
    if (popup->class_name() == "DeathScreen") {
        _pass(1);
        Id town = RegionDefs::act_town(SaveManager::get().current.whole("act"_id, 1) - 1);
        if (!_tap("在" + RegionDefs::get_def(town).text("title"_id) + "复活"))
            _tap("站起来") || _tap("复活");  // a tip on the screen may contain that word too
        return;
    }
    if (popup->class_name() == "DialogBox" && (Walker::press("开战") || Walker::press(LakeSouls::GO)))
        return _pass(1);
    if (popup->class_name() == "WaypointList" && _hunt) {  // no quest leads on: return to where he was
        _tap("×");
        _set_out(_hunt, SaveManager::get().tier());
        return;
    }
    for (const char* word : {"跳过", "离开", "结束", "取消", "上楼", "再看看", "×", "继续", "返回", "知道了"})
        if (Driver::sees(word) && _tap(word))
            return;
    trouble = "can't close the popup " + popup->class_name() + ":\n" + Driver::describe_screen();
}

// --- himself

bool Bot::_prepare() {
    const Dict& hero = SaveManager::get().current;
    bool town = _world->level->town;
    if (_world->in_intro_fight)
        return false;
    if (!town && !_cannot_drink && _hero->life < 0.5 * _healable_share * _hero->max_life && Shop::potions() > 0 &&
        _hero->potion_cd <= 0) {
        int had = Shop::potions();
        _stick({});
        _tap_button(_world->hud->potion_btn);
        _cannot_drink = Shop::potions() == had;
        return true;
    }
    if (hero.whole("skill_points"_id) > 0 && _learn())
        return true;
    _assign_buttons();
    if (!town && _summon())
        return true;
    if (_equip_best())
        return true;
    if (!town && Shop::potions() == 0 && _hero->life < 0.6 * _healable_share * _hero->max_life && Purse::gold() > 60) {
        _log("goes to town for potions");
        _release_all();
        _tap_button(_world->hud->menu_btns[1]);
        _pass(4);
        return true;
    }
    return false;
}

bool Bot::_learn() {
    size_t spent = 0;
    for (Id skill : SkillDefs::all_ids())
        spent += size_t(SkillDefs::points(skill));
    const auto &first = _class->learn, &then = _class->then;
    Id next = spent < first.size() ? first[spent] : then[(spent - first.size()) % then.size()];
    if (next == "mastery"_id)
        next = "m_" + _hero->weapon_kind().text();
    if (SkillDefs::points(next) >= SkillDefs::MAX_LEVEL)
        for (const auto& list : {then, first})
            for (Id other : list)
                if (other != "mastery"_id && SkillDefs::points(next) >= SkillDefs::MAX_LEVEL)
                    next = other;
    std::string page;
    for (const SkillDefs::Page& one : SkillDefs::pages())
        if (std::ranges::count(one.skills, next))
            page = one.title;
    _release_all();
    _tap_button(_world->hud->skills_btn());
    _pass(0.3);
    bool well = _tap(page) && _tap(SkillDefs::display_name(next)) && _tap("学习");
    _tap("×");
    if (!well || SkillDefs::points(next) == 0)
        trouble = "can't learn " + next.text() + ":\n" + Driver::describe_screen();
    _log("learns " + next.text());
    return true;
}

// Puts his preferred skills on the buttons, which skills granted by gear may occupy.
void Bot::_assign_buttons() const {
    auto uses = [this](Id skill) { return std::ranges::count(_class->uses, skill, &BotClass::Use::skill) > 0; };
    for (const BotClass::Use& use : _class->uses)
        for (int slot = 1;
             slot < SkillSlots::COUNT && SkillDefs::points(use.skill) > 0 && SkillSlots::slot_of(use.skill) < 0; slot++)
            if (!uses(SkillSlots::at(slot)))
                SkillSlots::assign(slot, use.skill);
}

// Compares each new item once with what he wears. The bag is managed directly, not by taps.
bool Bot::_equip_best() {
    InventoryState& own = Items::state();
    for (const ItemRef& item : Items::bag_items()) {
        if (!item->fresh || !Items::level_ok(*item, _hero->level))
            continue;
        item->fresh = false;
        tally.found[item->q]++;
        _set_runes(*item);
        outfit::Place place = outfit::better(*_class, own.equipped, item, _hero->level);
        if (!place)
            continue;
        Items::bag_erase(item);
        for (Id slot : {place.slot, item->two_hand ? Id("offhand") : Id()})
            if (ItemRef old = slot ? own.equipped.take(slot) : nullptr)
                Items::bag_add(old);
        own.equipped.set(place.slot, item);
        _cannot_drink = false;
        _healable_share = 1;
        SaveManager::get().mark_dirty();
        _world->blessings->refresh_stats();
        tally.worn[item->q]++;
        _log(text::format("wears %s (+%d %%)", {item->name, int(100 * place.gain)}));
        return true;
    }
    return false;
}

void Bot::_sell() {
    ItemList goods;
    for (const ItemRef& item : Items::bag_items())
        if (!item->locked && !item->fresh && item->q < 3)
            goods.push_back(item);
    if (goods.empty())
        return;
    if (_hero->demon && Artifact::level() < Artifact::cap()) {
        Artifact::FeedResult fed = Artifact::feed(goods);
        _world->blessings->refresh_stats();
        return _log(text::format("feeds %d things to his sword, which grows by %d levels", {fed.count, fed.levels}));
    }
    double gold = Shop::sale_value(goods);
    Shop::sell(goods);
    tally.sold += int(goods.size());
    _log(text::format("%d things sold for %d", {int(goods.size()), gold}));
}

// --- towns

bool Bot::_town() {
    Id town = _world->level->region;
    _sell();
    if (_goal_text != _world->hud->bars->quest_text) {
        _goal_text = _world->hud->bars->quest_text;
        _talked.clear();
    }
    for (const TrackerEntry& entry : Quests::tracker_entries(town))
        if (entry.target.npc && entry.target.town == town && !_talked.contains(entry.target.npc) &&
            _talk_to(entry.target.npc))
            return true;
    for (auto& [id, npc] : _world->level->npcs)
        if (std::string mark = npc && npc->visible() ? Quests::npc_mark(id) : "";
            (mark == "!" || mark == "?") && !_talked.contains(id) && _talk_to(id))
            return true;
    for (Node* node : _world->level->actors->children())
        if (auto* portal = dynamic_cast<TownPortal*>(node))
            return _go_in(portal->position());
    if (!plan.places.empty())
        return _follow_plan();
    if (_talked.insert("way").second && _travel())
        return true;
    return _world->level->grid->exit_pos.finite() && _go_in(_world->level->grid->exit_pos);
}

// Tapping the quest line opens the waypoint list with the target selected, unless the gate leads there.
bool Bot::_travel() {
    auto lines = text::split(_world->hud->bars->quest_text, "\n");
    _tap_line(int(std::ranges::find_if(lines, [](const std::string& one) { return one.starts_with("当前目标"); }) -
                  lines.begin()));
    return _world->popups->shown() && _tap("传送");
}

void Bot::_tap_line(int line) {
    StatusBars* bars = _world->hud->bars;
    Vec2 finger{bars->quest_x + 20, 0};
    while (finger.y < 360 && bars->quest_line_at(finger) != line)
        finger.y += 4;
    _release_all();
    Driver::tap(finger);
    _pass(0.4);
}

bool Bot::_talk_to(Id npc) {
    _talked.insert(npc);
    TownNpc* who = _world->level->npc(npc);
    if (!who || !who->visible())
        return false;
    _log("talks to " + npc.text());
    _release_all();
    _world->hud->place_picked.emit(npc);
    for (int i = 0; i < 60 && !_world->popups->shown(); i++)
        _pass(0.5);
    if (!_world->popups->shown())
        _log("but doesn't reach him");
    return true;
}

// Enters by the button that appears beside a door, or by a tap on the door when somebody stands closer.
bool Bot::_go_in(Vec2 door) {
    // A question about a floor that can't be visited again; he can't walk while it is open.
    if (Driver::sees("上楼") && _tap("上楼"))
        return true;
    if (!_walk(door, 18))
        return true;
    _release_all();
    if (++_tries == 4)
        _talked.clear();  // somebody may still have to be told something
    if (_tries > 12) {
        trouble = "the door doesn't open:\n" + Driver::describe_screen();
        return true;
    }
    VirtualButton* button = _world->hud->talk_btn;
    if (button->visible() && button->label->compare("进入") == 0)
        _tap_button(button);
    else
        _world->hud->world_tapped.emit(door);
    _pass(0.5);
    return true;
}

// --- the land

void Bot::_hit(Vec2 thing) {
    _stick(_hero->position().direction_to(thing) * 0.3);
    _tap_button(_world->hud->attack_btn);
    _pass(0.3);
}

bool Bot::_gather() {
    Vec2 here = _hero->position();
    Node* thing = nullptr;
    Vec2 at;
    double best = LOOT_NEAR;
    bool strike = false;
    auto offer = [&](Node* what, Vec2 place, double most, bool breaks) {
        double far = what == _wanted ? 0 : place.distance_to(here);  // finish what he has begun
        if (far >= std::min(best, most) || _ignored.has(what) || (far > 0 && !Combat::line_clear(here, place, !breaks)))
            return;
        thing = what, at = place, best = far, strike = breaks;
    };
    bool won = !_boss || _boss->dead, falling = false;  // a boss takes a moment to die
    for (Node* node : _world->level->loot->children())
        if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->is_freeing()) {
            falling = falling || (won && !loot->landed());
            if (loot->landed() && !(loot->drop.type == DropEntry::POTION && Shop::potions() >= Shop::POTION_MAX) &&
                !(loot->drop.type == DropEntry::ITEM && Items::bag_full()))
                offer(loot, loot->position(), LOOT_NEAR, false);
        }
    if (!_container || _container->done || _ignored.has(_container.get()))
        _container = Combat::nearest_breakable(here, CHEST_NEAR);
    if (Breakable* jar = _container.get())
        offer(jar, jar->position(), jar->special() ? CHEST_NEAR : JAR_NEAR, true);
    if (!thing && falling) {
        _stick({});
        _pass(STEP);
    }
    if (!thing)
        return falling;
    if (thing != _wanted) {
        _wanted = thing;
        _wanted_t = _clock;
    } else if (_clock - _wanted_t > PATIENCE) {
        _ignored.add(thing);
        return false;
    }
    if (strike && at.distance_to(here) < 30) {
        _hit(at);
    } else if (_walk(at, 6)) {
        _pass(0.2);
    }
    return true;
}

bool Bot::_land() {
    Level* level = _world->level;
    Minimap* map = _world->hud->minimap;
    if (Vec2 errand = _errand(); errand.finite()) {
        _stick(_steer(errand, {}));
        _pass(STEP);
        return true;
    }
    if (_gather())
        return true;
    if (Vec2 task = ship_errand(); task.finite()) {
        if (!_walk(task, 8))
            return true;
        Breakable* rope = ShipCurse::current->deeds.done("rope"_id)
                              ? nullptr
                              : Combat::nearest_breakable(_hero->position(), CHEST_NEAR);
        if (rope)
            _hit(rope->position());
        _pass(0.2);
        return true;
    }
    if (Ref<Node> thing = tree().first_in_group("quest_loot"); thing && !_ignored.has(thing.get())) {  // the pink arrow
        if (_walk(static_cast<Node2D*>(thing.get())->position(), 6) && thing)
            _ignored.add(thing.get());
        return true;
    }
    constexpr double ENOUGH = 45, LINGERS = 100;  // s; after that, something else must be done first
    Vec2 quest = map->quest_target();
    if (quest != _quest_at) {
        _quest_at = quest;
        _quest_t = _clock;
        _lingered = 0;
    }
    _lingered += quest.finite() && quest.distance_to(_hero->position()) < 220 ? STEP : 0;
    if (quest.finite() && _clock - std::max(_quest_t, _progress_t) < ENOUGH && _lingered < LINGERS) {
        if (Vec2 fire = fire_for(quest); fire.finite())
            quest = fire;
        if (_walk(quest, 10))
            _pass(0.5);
        return true;
    }
    if (Vec2 side = map->side_spot; side.finite() && map->is_seen(MapGrid::cell_of(side)) &&
                                    !RegionDefs::is_side(level->region) &&
                                    !SaveManager::get().side_done(level->region) && _sides.insert(level->region).second)
        _side = side;
    if (_side.finite())
        return _go_in(_side);
    if (level->cleared) {
        Vec2 door = level->clear_portal ? level->clear_portal->position() : level->grid->back_pos;
        return door.finite() && _go_in(door);
    }
    if (map->next_spot.finite()) {
        _walk(map->next_spot, 8);
        return true;
    }
    // Follow the red arrow to the nearest enemy, and stay with that one until it is dead.
    Vec2 here = _hero->position();
    if (!_last_enemy || _last_enemy->dead) {
        _last_enemy = nullptr;
        for (Actor* dot : map->mob_dots)
            if (dot && !dot->dead &&
                !(_last_enemy && dot->position().distance_to(here) >= _last_enemy->position().distance_to(here)))
                _last_enemy = dot;
    }
    Vec2 last = _last_enemy                  ? _last_enemy->position()
                : level->grid->route.empty() ? NOWHERE
                                             : MapGrid::center(level->grid->route.back() * MapGrid::BLOCK + Cell{8, 8});
    if (!last.finite())
        return false;
    if (_walk(last, _last_enemy ? 24 + _last_enemy->radius : 24) && _last_enemy)
        _ignored.clear();  // he may reach them from here
    return true;
}
