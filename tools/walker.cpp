#include "tools/walker.h"

#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/world/lands/coast/tide.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/things/town_portal.h"
#include "game/world/world.h"
#include "tools/played.h"

#include <cstdio>

World* Walker::world = nullptr;
bool Walker::on_foot = false, Walker::by_story = false, Walker::tells = false;

std::string walk_through(World* played) {
    Walker::world = played;
    Walker::on_foot = Walker::by_story = Walker::tells = false;
    played->player->invulnerable = true;
    return Walker::go_on();
}

void Walker::log(const std::string& what) {
    std::printf("  %-16s %s\n", world->level->region.c_str(), what.c_str());
    std::fflush(stdout);
}

void Walker::stand(Vec2 at) {
    world->player->set_position(world->level->dry_spot(world->level->grid->nearest_walkable(at)));
}

void Walker::slay() {
    for (Monster* monster : tree().group<Monster>("enemies"))
        if (!monster->dead) {
            monster->life = 0;
            monster->die();
        }
    Driver::wait(0.2);
}

// Places the hero there, or with `on_foot` lets him walk as after a tap on the map, except where
// the sea could catch him.
std::string Walker::get_to(Vec2 there) {
    Ref<Level> land = world->level;
    if (!on_foot || Tide::current) {
        stand(there);
        return "";
    }
    there = land->grid->nearest_walkable(there);
    bool over = land->cleared;  // when the last monster dies, the portal opens and he stops
    Vec2 before = NOWHERE;
    for (int patience = 15; patience && world->level == land && !world->popups->shown() && land->cleared == over;
         patience--) {
        Vec2 here = world->player->position();
        if (here.distance_to(there) < MapGrid::TILE * 1.5) {
            stand(there);  // a player would take the last step with the stick
            return "";
        }
        if (!before.finite() || here.distance_to(before) > 8)
            patience = 15;
        before = here;
        if (!world->hud->auto_walking())
            world->hud->walk_to(there);
        Driver::wait(0.4);
        slay();
    }
    world->hud->stop_auto_walk();
    if (world->level != land || world->popups->shown() || land->cleared != over)
        return "";
    std::string told = answer_to(world, [there] { world->hud->walk_to(there); });
    return text::format("the hero can't walk to %d %d, and stands at %d %d: ",
                        {there.x, there.y, world->player->position().x, world->player->position().y}) +
           told;
}

std::string Walker::hold_fire(Vec2 near) {
    Ref<Campfire> fire;
    if (Frost::current)
        for (Campfire* other : Frost::current->fires)
            if (!other->owned && (!fire || other->position().distance_to(near) < fire->position().distance_to(near)))
                fire = other;
    if (!fire)
        return "there is no campfire left to light";
    log("lights a campfire");
    for (int i = 0; i < 200 && fire && !fire->owned; i++) {
        stand(fire->stand());
        Driver::wait(0.4);
        slay();
    }
    return fire && fire->owned ? "" : "the campfire can't be lit";
}

bool Walker::listen() {
    for (int i = 0; i < 60 && world->popups->shown(); i++) {
        std::string none;
        if (!Driver::tap("离开", none) && !Driver::tap("×", none) && !Driver::tap("结束", none) &&
            !Driver::tap("跳过", none))
            Driver::tap(Vec2(320, 310));
        Driver::wait(0.1);
    }
    return !world->popups->shown();
}

bool Walker::press(const std::string& words) {  // a button, because a monster's name may be the same text
    for (const Driver::ShownText& shown : Driver::texts())
        if (shown.text == words && dynamic_cast<Button*>(shown.item.get())) {
            Driver::tap_when_ready(shown.place.center());
            return true;
        }
    return false;
}

std::string Walker::pass(Vec2 door) {
    Ref<Level> from = world->level;
    stand(door + Vec2(0, 24));
    std::string told = answer_to(world, [&] {
        world->hud->world_tapped.emit(door);
        std::string none;  // the game asks before he enters a floor that can't be visited again
        Driver::wait_until([&] { return world->level != from.get() || Driver::tap("上楼", none); }, 10);
    });
    if (!Driver::wait_until([from] { return world->level != from.get(); }, 10))
        return "this door or portal doesn't take the hero to another land: " + told;
    Driver::wait(0.2);
    return "";
}

std::string Walker::arrow_misleads(Vec2 there) {
    Driver::wait(0.6);
    Driver::wait_until([] { return world->hud->minimap->quest_target().finite(); }, 3);
    Vec2 arrow = world->hud->minimap->quest_target();
    if (arrow.finite() && arrow.distance_to(there) < 80)
        return "";
    return text::format("the golden arrow leads to %d %d instead of %d %d", {arrow.x, arrow.y, there.x, there.y});
}

// Without any hint he does what the first line of the tracker says: he fights his way through the
// map and leaves by the portal that opens beside him.
std::string Walker::go_on() {
    Ref<Level> level = world->level;
    if (level->town) {
        if (!world->hud->minimap->quest_target().finite() &&
            Driver::wait_until([] { return bool(world->popups->shown()); }, 12))
            return "";  // the people of the town gathered to talk to him
        std::string wrong = by_story ? arrow_misleads(level->grid->exit_pos) : "";
        return wrong.empty() ? pass(level->grid->exit_pos) : wrong;
    }
    Vec2 opened = NOWHERE;  // where he stood when the portal opened; NOWHERE if it was open when he came
    bool boss = bool(level->boss);
    for (int i = 0; i < 60 && !level->cleared; i++) {
        Vec2 next = level->boss ? level->boss->position() + Vec2(0, 60) : world->hud->minimap->next_spot;
        if (next.finite())
            if (std::string stuck = get_to(next); !stuck.empty())
                return stuck;
        Driver::wait(0.3);
        opened = world->player->position();
        slay();
        auto left = level->mobs.all();
        if (!left.empty() && std::ranges::all_of(left, &Monster::statue)) {
            Vec2 frozen = left[0]->position();
            if (std::string stuck = hold_fire(frozen); !stuck.empty())
                return stuck;
            opened = world->player->position();
        }
        listen();
        if (world->level != level)  // he died and revived in a town, or the story took him to another land
            return world->player->death_cause.empty() ? "" : "the hero died: " + world->player->death_cause;
    }
    if (!level->cleared)
        Commands::run("left");
    if (!level->cleared)
        return "the map can't be cleared: " + world->hud->bars->quest_text;
    // A quest wants every last monster dead.
    for (int i = 0; i < 20 && world->hud->bars->quest_text.starts_with("清掉这里的怪"); i++) {
        Driver::wait(0.6);
        slay();
    }
    if (boss) {  // some bosses speak a moment after their death
        Driver::wait(4);
        listen();
        if (world->level != level)
            return "";
    }
    if (tells)
        log("cleared: " + text::split(world->hud->bars->quest_text, "\n")[0]);
    if (!level->clear_portal)
        return pass(level->grid->back_pos);
    Vec2 portal = level->clear_portal->position();
    if (!level->grid->walkable_at(portal) ||
        (opened.finite() && portal.distance_to(opened) > (Tide::current || on_foot ? 220 : 90)))
        return text::format("the portal is in a wall or too far from the hero: at %d %d, and he stood at %d %d",
                            {portal.x, portal.y, opened.x, opened.y});
    return pass(portal);
}

std::string Walker::visit(Vec2 there) {
    if (Tide* tide = Tide::current; tide && tide->has_cell(MapGrid::cell_of(there))) {
        Driver::wait_until([tide] { return tide->phase() == Tide::DRY && tide->until_flood() > 4; }, 30);
        world->player->set_position(there);  // quickly, while the ford is dry
        // He stops in front of a solid object.
    } else if (std::string stuck = get_to(world->level->grid->walkable_at(there) ? there : there + Vec2(0, 20));
               !stuck.empty()) {
        return stuck;
    }
    Driver::wait(0.3);
    slay();
    if (Driver::sees("那堆火"))
        return hold_fire(there);
    Driver::wait_until([] { return world->popups->shown() || tree().group("quest_loot").empty(); }, 3);
    return "";
}

std::string Walker::cast_portal() {
    auto home = [] { return world->level->town; };
    for (int i = 0; i < 4 && !home(); i++) {  // a dialogue may interrupt him
        world->hud->portal_pressed.emit();
        Driver::wait_until([home] { return home() || world->popups->shown(); }, 5);
        listen();
    }
    return home() ? "" : "the town portal doesn't take the hero home";
}

std::string Walker::travel() {
    Ref<Level> from = world->level;
    if (!press("传送") && listen())  // instead of the waypoint list, a dialogue about something he had found was open
        return "";
    Driver::wait(0.3);
    listen();  // an act begins with a dialogue
    return Driver::wait_until([from] { return world->level != from.get(); }, 5)
               ? ""
               : "the waypoint doesn't take the hero to another land";
}

std::string Walker::go_home_and_back() {
    Ref<Level> land = world->level;
    if (std::string stuck = cast_portal(); !stuck.empty())
        return stuck;
    listen();
    Vec2 portal = NOWHERE;
    for (Node* node : world->level->actors->children())
        if (auto* one = dynamic_cast<TownPortal*>(node))
            portal = one->position();
    if (std::string stuck = portal.finite() ? pass(portal) : "the town has no portal back"; !stuck.empty())
        return stuck;
    return world->level == land ? "" : "the town portal leads to another land than the one he left";
}
