#include "game/world/people/townsfolk.h"

#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/core/follow_camera.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/quests/demon_avatars.h"
#include "game/quests/lake_souls.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/onlooker.h"
#include "game/world/level.h"
#include "game/world/people/npc_info.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/things/town_npc.h"

namespace {

constexpr Cell LOT_FROM[] = {{14, 13}, {31, 13}}, GATE_FROM[] = {{13, 10}, {24, 10}};
constexpr double SHOW_GATHER_TIME = 3;  // s from the start of a gathering until the first person speaks
constexpr double SHOW_WALK = 120;       // px/s: how fast people walk to a gathering
constexpr double SHOW_MARGIN = 40;      // px: if a gathering is nearer to the edge of the screen, the hero walks to it
constexpr double SHOW_BELOW = 24;       // px from a gathering down to the hero
constexpr double BARK_NEAR = 128;       // px to the hero within which a person greets him
constexpr double BARK_NEAR_CD = 25;     // s until the same person can greet the hero again
constexpr int BARK_MAX = 2;             // no greeting or chat begins while this many speech bubbles are shown
constexpr double CHAT_CHANCE = 0.25;

// Makes a soul glow and look half transparent.
void make_soul(TownNpc* npc) {
    npc->modulate = Color(0.86, 0.95, 1.0, 0.82);
    auto* glow = new SoftGlow;
    glow->color = {0.6, 0.8, 1.0};
    glow->radius = 22;
    glow->squash = 0.6;
    glow->strength = 0.32;
    glow->flicker = 0.12;
    glow->behind_parent = true;
    glow->set_position({0, -12});
    npc->add_child(glow);
    LightSource::attach(npc, {0.6, 0.78, 1.0}, 70, 0.55, 0.1, {0, -14});
}

}  // namespace

// --- who is in a town, and where

void Townsfolk::place(Level* town) {
    for (const MapMarker& marker : town->grid->markers) {
        if (marker.type != "Npc"_id)
            continue;
        Id id = marker.arg;
        Home home = _npc_home(id, town->region, town->grid.get());
        auto* npc = new TownNpc(id, MapGrid::center(home.exists ? home.cell : marker.cell), town->grid.get());
        npc->still = (home.exists && home.still) || LakeSouls::has(id) || DemonAvatars::has(id);
        NpcInfo info = NpcInfo::of(id);
        npc->face_left = info.record.flag("face_left");
        npc->title = info.who;
        npc->role = info.record.dict("keeps").has(town->region) ? info.shop_role : info.role;
        npc->set_visible(_npc_shown(id, town->region));
        town->npcs.emplace_back(id, town->actors->add_child(npc));
        if (LakeSouls::has(id))
            make_soul(npc);
    }
}

bool Townsfolk::_npc_shown(Id npc, Id town) const {
    if (Level* left = _scene.portal_level; left && left->boss && !left->boss->dead && left->onlooker == npc)
        return false;  // this person is behind the town portal and watches the fight that the hero has left
    if (npc == QuestDefs::SAIL_NPC && !Quests::sail_target()) {
        struct Left {
            Id town, main, side;  // without a journey to offer, Rowan leaves this town once both quests are done
        };
        // clang-format off
        static const std::vector<Left> LEFT = {
            {"town", "queen", "bell"},
            {"duanqiao", "bone_king", "burnt_annals"},
            {"xuantie", "furnace_lord", "obsidian_song"}
        };
        // clang-format on
        for (const Left& left : LEFT)
            if (left.town == town && Quests::done(left.main) && Quests::done(left.side))
                return false;
    }
    Dict record = NpcInfo::of(npc).record, away = record.dict("away");
    if (Dict folk = QuestDefs::GATE_FOLK(); folk.has(npc)) {
        // Before these people move to the gate's town, the hero must have done these quests.
        static const Dict MISSED = {{"tim", "apprentice"}, {"biao", "ice_child"}, {"dog", "stubborn_dog"}};
        bool held = npc == "jim"_id ? !Quests::flag("bellows_done") : MISSED.has(npc) && !Quests::done(MISSED.id(npc));
        bool arrived = Quests::stage() >= folk.whole(npc) && !held;
        if (town == "wangmen"_id) {
            if (!arrived)
                return false;
        } else if (arrived && npc != QuestDefs::SAIL_NPC && !record.dict("keeps").has(town) &&
                   SaveManager::get().playing() && SaveManager::get().waypoint_active("wangmen") &&
                   !Quests::has_quest_talk(npc, false)) {
            return false;  // this person has moved to the gate's town, "wangmen"
        }
    }
    return Quests::cond(record.dict("show_if")) && (away.empty() || !Quests::cond(away));
}

Townsfolk::Home Townsfolk::_npc_home(Id npc, Id town, const MapGrid* grid) const {
    if (auto spot = _show_spots.find(npc); spot != _show_spots.end() && _show_town == town)
        return {spot->second, true, true};
    Home home;
    for (const Value& entry : QuestDefs::NPC_HOMES().list(npc))
        if (List row = entry.list(); Quests::cond(row[0].dict()) && (!row[3].id() || row[3].id() == town))
            home = {QuestDefs::cell(row[1]), row[2].flag(), true};
    if (home.exists && grid && !grid->walkable(home.cell))
        home.exists = false;
    return home;
}

void Townsfolk::tick_homes() {
    Level* level = _scene.level;
    if (!level->town)
        return;
    for (auto& [id, npc] : level->npcs) {
        if (!npc)
            continue;
        npc->title = NpcInfo::of(id).who;  // some names are only known later in the story
        if (!_npc_shown(id, level->region)) {
            if (npc->visible())
                _leave(*npc);
            continue;
        }
        npc->set_visible(true);
        Home home = _npc_home(id, level->region, level->grid.get());
        if (home.exists && npc->home != MapGrid::center(home.cell))
            npc->move_home(MapGrid::center(home.cell), home.still);
    }
}

// Lets a person leave the town. A person on the screen walks out through the gate, if there is one. Others disappear at
// once.
void Townsfolk::_leave(TownNpc& npc) const {
    auto gone = [&npc] {
        npc.set_visible(false);
        npc.home = npc.base_home;
        npc.set_position(npc.home);
    };
    Vec2 gate = _scene.level->grid->exit_pos;
    if (!gate.finite() || !_visible_area().has(npc.position()))
        return gone();
    if (npc.home == gate)  // already on the way to the gate
        return;
    npc.home = gate;
    npc.go_to(gate, gone);
}

// --- gatherings

void Townsfolk::start_due_gathering() {
    auto due = [this](Id town, Id quest, Id heard) {
        return _scene.level->region == town && Quests::state(quest) == "active"_id && !Quests::objective_met(quest) &&
               !Quests::flag(heard);
    };
    auto note = [this](Id heard) {
        return [this, heard] {
            Quests::set_flag(heard);
            story_changed.emit();
        };
    };
    if (is_gathering())
        return;
    if (due("xuantie", "lot_day", "lots_drawn"))
        _town_show(QuestDefs::LOT_SPOTS(), QuestDefs::LOT_DAY(), LOT_FROM, note("lots_drawn"));
    else if (due("wangmen", "fourth_seal", "truth"))
        _town_show(QuestDefs::TRUTH_SPOTS(), QuestDefs::TRUTH_DAY(), GATE_FROM, note("truth"));
}

void Townsfolk::start_ending_gathering(std::function<void()> then) {
    _town_show(QuestDefs::TRUTH_SPOTS(), QuestDefs::ENDING_TOWN(), GATE_FROM, std::move(then));
}

Rect Townsfolk::_visible_area() const {
    Vec2 screen = _scene.camera->view->size;
    return {_scene.camera->screen_center() - screen / 2, screen};
}

void Townsfolk::_town_show(const QuestDefs::Spots& spots, const List& lines, const Cell (&from)[2],
                           std::function<void()> on_end) {
    _show_spots = spots;
    _show_lines = lines;
    _show_town = _scene.level->region;
    _show_end = std::move(on_end);
    Rect seen = _visible_area();
    int middle = (from[0].x + from[1].x) / 2;
    for (auto& [id, npc] : _scene.level->npcs) {
        auto spot = spots.find(id);
        if (!npc || !npc->visible() || spot == spots.end())
            continue;
        if (!seen.has(npc->position()))
            npc->set_position(MapGrid::center(from[spot->second.x < middle ? 0 : 1]));
        npc->walk_speed = SHOW_WALK;
        npc->move_home(MapGrid::center(spot->second), true);
    }
    _scene.hud->show_toast("大家都围了过来", 2.4);
    defer([this] { _walk_to_gathering(); });
    after_real(SHOW_GATHER_TIME, [this] { _show_line(0); });
}

// Makes the hero walk to the gathering if a part of it is off the screen or near the edge.
void Townsfolk::_walk_to_gathering() {
    Level* level = _scene.level;
    if (_show_spots.empty() || !level || level->region != _show_town)
        return;
    Rect circle;
    for (auto& [id, cell] : _show_spots) {
        Rect spot(MapGrid::center(cell), Vec2());
        circle = circle.size == Vec2() && circle.position == Vec2() ? spot : circle.merge(spot);
    }
    Rect seen = _visible_area().grow(-SHOW_MARGIN);
    if (!seen.has(circle.position) || !seen.has(circle.end()))
        _scene.hud->walk_to(level->grid->nearest_walkable({circle.center().x, circle.end().y + SHOW_BELOW}));
}

void Townsfolk::_show_line(int i) {
    // If the hero has left the town, the gathering ends here. It begins again when he comes back.
    if (!_scene.level || _scene.level->region != _show_town) {
        _show_end = nullptr;
        return _end_gathering();
    }
    if (i >= _show_lines.size())
        return _end_gathering();
    if (_popups.busy() || _scene.hud->auto_walking())
        return after_real(0.5, [this, i] { _show_line(i); });
    Dict entry = _show_lines[i].dict();
    if (!Quests::cond(entry.dict("if")))
        return _show_line(i + 1);
    if (Id sound = entry.id("sfx"))
        Sfx::play(sound, -2, 0);
    NpcInfo info = NpcInfo::of(entry.id("npc"));
    _popups.open_dialog(
        info.who, info.role, entry.list("lines"), info.color, [this, i] { _show_line(i + 1); }, info.face);
}

void Townsfolk::_end_gathering() {
    QuestDefs::Spots spots = std::exchange(_show_spots, {});
    if (Level* level = _scene.level; level && level->region == _show_town)
        for (auto& [id, npc] : level->npcs)
            if (npc && spots.contains(id)) {
                npc->walk_speed = TownNpc::RUN_SPEED;
                npc->move_home(npc->base_home, false);
            }
    auto then = std::exchange(_show_end, nullptr);
    story_changed.emit();
    if (then)
        then();
}

// --- barks: short lines in speech bubbles

void Townsfolk::tick_barks(double delta) {
    if (!Land::here().town || _popups.shown() || _scene.in_intro_fight)
        return;
    Rect seen = _visible_area();
    int bubbles = 0;
    std::vector<TownNpc*> silent;
    for (auto& [id, cooldown] : _bark_near)
        cooldown -= delta;
    for (auto& [id, npc] : _scene.level->npcs) {
        if (!npc || !npc->visible())
            continue;
        if (npc->bubble_left > 0)
            bubbles++;
        else if (seen.has(npc->position()))
            silent.push_back(npc);
    }
    if (bubbles >= BARK_MAX || silent.empty())
        return;
    for (TownNpc* npc : silent) {
        double& cooldown = _bark_near[npc->id];
        if (cooldown > 0 || npc->distance_to(_scene.player) >= BARK_NEAR)
            continue;
        cooldown = BARK_NEAR_CD;
        if (_bark(npc))
            return;
    }
    _bark_t -= delta;
    if (_bark_t > 0)
        return;
    Random& random = Random::shared();
    _bark_t = random.range(8, 15);
    if (!random.chance(CHAT_CHANCE) || !_chat())
        _bark(random.pick(silent));
}

bool Townsfolk::_bark(TownNpc* npc) {
    List lines = Quests::barks(npc->id);
    if (lines.empty())
        return false;
    int i = Random::shared().whole(0, lines.size() - 1);
    if (lines[i].text() == npc->last_bark)
        i = (i + 1) % lines.size();
    npc->say(lines[i].text());
    return true;
}

// Lets two people say a line to each other. Returns false if nobody here can have such a chat now.
bool Townsfolk::_chat() {
    auto free = [this](Id id) {
        TownNpc* npc = _scene.level->npc(id);
        return npc && npc->visible() && npc->bubble_left <= 0 ? npc : nullptr;
    };
    std::vector<List> chats;
    for (const Value& entry : QuestDefs::CHATS())
        if (List chat = entry.list(); free(chat[1].id()) && free(chat[3].id()) && Quests::cond(chat[0].dict()))
            chats.push_back(chat);
    if (chats.empty())
        return false;
    List chat = Random::shared().pick(chats);
    free(chat[1].id())->say(chat[2].text());
    TownNpc* other = free(chat[3].id());
    other->after(1, [other, reply = chat[4].text()] { other->say(reply); });
    return true;
}
