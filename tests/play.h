#pragma once
#include "tests/arena.h"

#include "engine/controls/button.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/quest_defs.h"
#include "game/ground/light_source.h"
#include "game/main/game.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/dialog_box.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/things/town_npc.h"
#include "game/world/world.h"

#include <gtest/gtest.h>

// The real game with a hero, controlled through the same functions as by a player's input.
struct Play {
    explicit Play(Id region = "town", int level = 5) {
        Game::reset();
        Random::seed_all(7);
        Clock::simulate();
        SaveManager& saves = SaveManager::get();
        saves.current = saves.make_character("甲", "berserker");
        record = saves.current;
        record["level"] = level;
        record["intro_done"] = true;
        record["gold"] = 1000;
        world = tree().root()->add_child(new World);
        hero = world->player;
        world->go_to(region);
        Arena::step(2);
    }
    ~Play() { Game::reset(); }

    void put(Vec2 at) {
        hero->set_position(world->level->grid->nearest_walkable(at));
        Arena::step(2);
    }
    void wait(double seconds) {  // the hero is healed in each tick meanwhile
        for (int i = 0; i < seconds * 60; i++) {
            hero->life = hero->max_life;
            Arena::step();
        }
    }
    // Completes all main quests before that one, or all if none is given.
    void story(Id next = {}) {
        for (Id quest : QuestDefs::ORDER()) {
            if (quest == next)
                return;
            Quests::set_state(quest, "done");
        }
    }
    // Puts the hero on a door and presses the talk button.
    void use_door(Vec2 at) {
        put(at);
        world->hud->talk_pressed.emit();
        Arena::step(2);
    }
    void town_portal() {
        hero->invulnerable = true;
        world->hud->portal_pressed.emit();
        wait(3.2);
        hero->invulnerable = false;
    }
    std::vector<Monster*> monsters() {
        std::vector<Monster*> found;
        for (Node* node : tree().group("enemies"))
            if (auto* monster = dynamic_cast<Monster*>(node);
                monster && !monster->dead && monster->kind != "training_dummy")
                found.push_back(monster);
        return found;
    }
    // Removes all monsters, except `but`, and prevents new ones.
    void alone(const Monster* but = nullptr) {
        for (Monster* monster : monsters())
            if (monster != but)
                monster->free_now();
        world->level->grid->pending.clear();
    }
    void slay(Monster* monster) {
        monster->life = 0;
        monster->die();
    }
    // Reads the open dialogue to its end and closes it.
    void listen() {
        while (auto* box = dynamic_cast<DialogBox*>(world->popups->shown())) {
            Ref<DialogBox> open = box;
            for (int i = 0; i < 6 && open && world->popups->shown() == box; i++)
                box->lines_shown.emit();
            if (world->popups->shown() == box)
                box->finished.emit();
            Arena::step(2);
        }
        world->popups->close();  // a shop or workshop that the person opened
    }
    void talk(Id npc) {
        TownNpc* who = world->level->npc(npc);
        put(who->position() + Vec2(0, 20));
        world->hud->world_tapped.emit(who->rect().center());
        for (int i = 0; i < 300 && !world->popups->shown(); i++)
            Arena::step();
        listen();
    }
    // A visible button whose text begins with `text`, in the game or above it; null if there is none.
    Button* button(const std::string& text) { return button(text, world); }
    Button* button(const std::string& text, Node* in) {
        auto* item = dynamic_cast<CanvasItem*>(in);
        if (in->is_freeing() || (item && !item->visible()))
            return nullptr;
        if (auto* found = dynamic_cast<Button*>(in); found && found->text().starts_with(text))
            return found;
        for (Node* child : in->children())
            if (Button* found = button(text, child))
                return found;
        return nullptr;
    }
    void press(const std::string& text) {
        Button* found = button(text);
        ASSERT_TRUE(found) << text;
        found->pressed.emit();
        Arena::step(2);
    }
    Id region() { return world->level->region; }

    Dict record;
    World* world;
    Player* hero;
};
