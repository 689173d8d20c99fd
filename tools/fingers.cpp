#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill_defs.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/core/tiers.h"
#include "game/core/tuning.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/main/char_select.h"
#include "game/main/title_screen.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/level.h"
#include "game/world/region_defs.h"
#include "game/world/world.h"
#include "tools/played.h"
#include "tools/story_state.h"

#include <sys/time.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstdlib>

// "fingers 60 7": somebody who can't read plays on for a minute, with many fingers, keys and the mouse,
// while the phone rings and the window changes. Then all is let go, and the command fails when the hero
// can't get on from there. The last number gives other chances.
// "fingers 20 mage wilds 7": a mage of the right level, with all he can learn and wear, comes there first,
// by the title and the camp as a player does.
namespace {

constexpr int FINGERS = 4;
constexpr int LONGEST = 60;                              // s of work for one move: more, and the game hangs
constexpr Vec2 WINDOWS[] = {{1280, 720}, {1600, 720}, {2400, 1080}, {1024, 768}, {640, 360}, {720, 1280}, {200, 90}};
const std::vector<Id> KEYS = {"w",      "a",  "s",   "d",     "j",         "k",  "l",    "u",    "i",     "o", "space", "w", "a", "s", "d",
                              "escape", "m",  "tab", "enter", "backspace", "up", "down", "left", "right", "b", "c",     "e", "q", "1", "f1"};
const std::vector<std::string> PLACES = {"exit", "boss", "side", "back", "start", "portal", "waypoint", "quest", "last", "altar"};

template <class T>
T* find(Node* in) {
    for (Node* child : in->children_now()) {
        if (child->is_freeing())
            continue;
        if (auto* found = dynamic_cast<T*>(child))
            return found;
        if (T* found = find<T>(child))
            return found;
    }
    return nullptr;
}

// All that a finger could press, under `in`.
void controls(Node* in, std::vector<Control*>& found) {
    for (Node* child : in->children_now()) {
        auto* item = dynamic_cast<CanvasItem*>(child);
        auto* layer = dynamic_cast<Layer*>(child);
        if (child->is_freeing() || (item && !item->visible()) || (layer && !layer->visible))
            continue;
        if (auto* control = dynamic_cast<Control*>(child); control && control->filter == Control::STOP)
            found.push_back(control);
        controls(child, found);
    }
}

std::string run(const char* command, const Words& words) { return (*Commands::find(command))(words); }

class Fingers {
public:
    explicit Fingers(int seed) : _random(hash_of({seed, "fingers"})) {}

    std::string arrive(Id cls, Id region) {
        if (World* world = played_world()) {
            world->close_popup();
            SaveManager::get().deselect();
            world->to_char_select.emit();
            Driver::wait(0.1);
        }
        if (auto* title = find<TitleScreen>(tree().root())) {
            title->start_pressed.emit();
            Driver::wait(0.1);
        }
        auto* camp = find<CharSelect>(tree().root());
        if (!camp)
            return "there is no way into the camp";
        SaveManager& saves = SaveManager::get();
        if (List heroes = saves.list_characters(); int(heroes.size()) >= SaveManager::MAX_CHARS)
            for (const Value& hero : heroes)
                saves.delete_character(SaveManager::id_of(hero.dict()));
        Dict record = saves.new_character("阿莱", cls);
        int tier = _random.chance(0.3) ? _random.whole(1, 2 * Tiers::ABYSS) : 0;
        record["tier"] = record["tier_open"] = tier;
        record["level"] = std::max({RegionDefs::level_range(region, tier).min, RegionDefs::level_range(region).min, 12});
        record["intro_done"] = true;
        record["gold"] = 100000;
        camp->enter_game.emit(record);
        Driver::wait(0.1);
        World* world = played_world();
        if (!world)
            return "he didn't come into the land";
        _furnish(world, region);
        world->go_to(region);
        Driver::wait(0.1);
        return "";
    }

    void play(double seconds) {
        Tuning::set_value("god_mode", _random.chance(0.5));
        for (int64_t end = tree().frames() + int64_t(seconds / Tree::TICK); tree().frames() < end && !App::quitting();) {
            itimerval most{{0, 0}, {LONGEST, 0}};
            setitimer(ITIMER_VIRTUAL, &most, nullptr);
            _move();
        }
        _let_go();
    }

    // Closes whatever is open, as one who wants to play on, and walks a few steps.
    std::string stuck() {
        Tuning::set_value("god_mode", true);
        for (int tries = 0; tries < 80; tries++) {
            World* world = played_world();
            if (!world || App::quitting())
                return "";                               // the title or the camp: from there all begins anew
            if (Control* popup = world->popup()) {
                if (tries % 3 < 2)
                    App::notice(Notice::BACK);
                else
                    _tap_in(popup);
                Driver::wait(0.5);
                continue;
            }
            if (tries % 4 == 1)
                App::notice(Notice::BACK);               // the large map takes the whole screen
            if (tries % 20 == 19)
                run("slay", {});                         // they stood round him
            Vec2 from = world->player->position();
            Id region = world->level->region;
            _stick(_random.range(0, TAU), 0.5);
            Driver::release_all();
            world = played_world();
            if (!world || world->level->region != region || world->player->position().distance_to(from) > 6)
                return "";
        }
        World* world = played_world();
        const Player& hero = *world->player;
        return text::format("he can't get on: in %s at %d %d%s%s%s%s", {world->level->region.text(), int(hero.position().x), int(hero.position().y),
                            hero.dead ? ", dead" : "", tree().paused ? ", paused" : "", world->hud->input_blocked ? ", blocked" : "",
                            world->popup() ? ", under a " + world->popup()->class_name() : std::string()});
    }

private:
    // Some moment of the story in which he can be there, skills, things, perhaps somebody at his side.
    void _furnish(World* world, Id region) {
        std::vector<StoryState> moments = StoryState::all(3);
        std::erase_if(moments, [&](const StoryState& moment) { return !moment.reached(RegionDefs::acts()[size_t(RegionDefs::act_of(region))]); });
        if (!moments.empty())
            _random.pick(moments).tell();
        if (_random.chance(0.5))
            MercDefs::hire(_random.pick(MercDefs::KINDS).id);
        Dict learned = SaveManager::get().current.open_dict("skills");
        for (Id skill : SkillDefs::all_ids())
            learned[skill] = _random.whole(1, 20);
        int level = world->player->level;
        for (Id slot : Items::SLOTS)
            for (int i = 0; i < 20; i++) {
                ItemRef item = Loot::make_item(level, "echo", 300, _random, _random.whole(2, 4), slot.text().starts_with("ring") ? Id("ring") : slot);
                if (!item || !Items::usable_by(*item, ClassDefs::id_of()) || !Items::fits(*item, slot) || !Items::level_ok(*item, level))
                    continue;
                Items::state().equipped.set(slot, item);
                break;
            }
        for (int i = 0; i < 20; i++)
            if (ItemRef item = Loot::make_item(level, "echo", 300, _random, _random.whole(0, 4)))
                Items::bag_add(item);
        world->refresh_stats();
    }

    void _move() {
        Vec2 screen = Renderer::get().base_size(), anywhere(_random.range(0, screen.x), _random.range(0, screen.y));
        int finger = _random.whole(0, FINGERS - 1), what = _random.whole(0, 99);
        World* world = played_world();
        bool free = world && world->level && !world->popup() && !world->player->dead && world->hud->visible;
        if (what < 25) {
            _tap_in(tree().root());
        } else if (what < 33) {
            Driver::tap(anywhere, finger);
        } else if (what < 45) {
            _stick(_random.range(0, TAU), _random.range(0.2, 2));
        } else if (what < 53) {
            Driver::press(anywhere, finger);
            Driver::drag({_random.range(0, screen.x), _random.range(0, screen.y)}, _random.range(0, 0.6), finger);
        } else if (what < 59) {
            _random.chance(0.3) ? Driver::release_all() : Driver::release(finger);
        } else if (what < 68) {
            Driver::key(_random.pick(KEYS));
        } else if (what < 76) {
            _held.push_back(_random.pick(KEYS));
            Driver::key_down(_held.back());
        } else if (what < 80) {
            _keys_up();
        } else if (what < 83) {
            App::notice(Notice::BACK);
        } else if (what < 85) {
            App::notice(Notice::APP_PAUSED);
            Driver::wait(_random.range(0, 0.2));
            App::notice(Notice::APP_RESUMED);
        } else if (what < 86) {
            Vec2 size = WINDOWS[_random.whole(0, int(std::size(WINDOWS)) - 1)];
            App::resize(int(size.x), int(size.y));
        } else if (what < 87) {
            _random.chance(0.5) ? Driver::type("夜" + std::to_string(_random.whole(0, 99999))) : Driver::wheel(anywhere, _random.whole(-3, 3));
        } else if (what < 88) {
            Driver::hasty = _random.chance(0.3);
            Driver::by_mouse = _random.chance(0.3);
        } else if (!free) {
            Driver::wait(_random.range(0, 0.5));
        } else if (what < 91) {
            world->hud->portal_pressed.emit();
            if (_random.chance(0.6)) {
                Driver::release_all();
                _keys_up();
                Driver::wait(3.3);
            }
        } else if (what < 95) {
            run("put", {_random.pick(PLACES)});          // there may be none here
        } else if (what < 97) {
            if (std::vector<Node*> foes = tree().group("enemies"); !foes.empty())
                world->player->set_position(world->level->grid->nearest_walkable(static_cast<Node2D*>(_random.pick(foes))->position()));
        } else if (what < 98) {
            SkillSlots::assign(_random.whole(0, SkillSlots::COUNT - 1), _random.pick(SkillDefs::active_ids()));
        } else if (what < 99) {
            run("slay", {});
        } else {
            Driver::wait(2);
        }
    }

    void _tap_in(Node* in) {
        std::vector<Control*> found;
        controls(in, found);
        for (int tries = 0; tries < 5 && !found.empty(); tries++)
            if (Vec2 at = _random.pick(found)->screen_rect().center(); Rect({}, Renderer::get().base_size()).has(at))
                return Driver::tap(at);
    }

    void _stick(double angle, double seconds) {
        World* world = played_world();
        Vec2 at = world ? world->hud->joystick->screen_rect().position + world->hud->joystick->home : Vec2();
        Driver::press(at, FINGERS);
        Driver::drag(at + Vec2::from_angle(angle) * 50, 0.05, FINGERS);
        Driver::wait(seconds);
    }

    void _keys_up() {
        for (Id key : _held)
            Driver::key_up(key);
        _held.clear();
    }

    void _let_go() {
        Driver::hasty = Driver::by_mouse = false;
        Driver::release_all();
        _keys_up();
        App::resize(1280, 720);
        Driver::wait(0.1);
    }

    Random _random;
    std::vector<Id> _held;                               // keys that are down
};

const bool known = Commands::add("fingers", [](const Words& words) -> std::string {
    if (words.empty() || std::atof(words[0].c_str()) <= 0)
        return "fingers SECONDS [CLASS REGION] [SEED]";
    std::signal(SIGVTALRM, [](int) { std::abort(); });   // where it hangs is told as for any crash
    bool comes = words.size() > 2;
    std::printf("%s\n", text::join(words, " ").c_str());
    Fingers fingers(words.size() % 2 ? 1 : std::atoi(words.back().c_str()));
    std::string trouble = comes ? fingers.arrive(words[1], words[2]) : "";
    if (trouble.empty()) {
        fingers.play(std::atof(words[0].c_str()));
        trouble = fingers.stuck();
    }
    itimerval none{};
    setitimer(ITIMER_VIRTUAL, &none, nullptr);
    return trouble;
});

}  // namespace
