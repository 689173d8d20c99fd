#include "engine/app/driver.h"
#include "engine/canvas/layer.h"
#include "engine/app/log.h"
#include "engine/app/commands.h"
#include "engine/canvas/renderer.h"
#include "engine/controls/button.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/saves/save_manager.h"
#include "game/core/skill_slots.h"
#include "game/core/tuning.h"
#include "game/defs/region_defs.h"
#include "game/defs/skill_defs.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/ui/item_slot.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/world.h"
#include "tools/fingers.h"
#include "tools/played.h"
#include "tools/witness.h"

#include <sys/time.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstdlib>

// `fingers 60 7` plays at random for a minute, like somebody who can't read: with several fingers,
// keys and the mouse, while the app is paused and the window changes size. Then it releases
// everything, and fails when the hero can't play on. The last number is the random seed.
// `fingers 20 mage wilds 7` first creates a mage of suitable level, with skills and gear, and takes
// him there through the title and the camp, as a player would. `fingers 20 again wilds 7` continues
// with the hero who was played last, even after a kill, and checks that he is as he was saved.
// `stay` at the end disables the ways out of the game.
namespace {

constexpr int FINGERS = 4;
constexpr int LONGEST = 60;  // s of CPU time for one move; if it takes longer, the game hangs
constexpr double AWAY = 20;  // s that it may stay in the title and the camp before it returns to the game
constexpr Vec2 WINDOWS[] = {{1280, 720}, {1600, 720}, {2400, 1080}, {1024, 768}, {640, 360}, {720, 1280}, {200, 90}};
const std::vector<Id> KEYS = {"w",     "a",    "s",    "d",     "j", "k",      "l", "u",   "i",     "o",
                              "space", "w",    "a",    "s",     "d", "escape", "m", "tab", "enter", "backspace",
                              "up",    "down", "left", "right", "b", "c",      "e", "q",   "1",     "f1"};
const std::vector<std::string> PLACES = {"exit",   "boss",     "side",  "back", "start",
                                         "portal", "waypoint", "quest", "last", "altar"};

// Collects all visible controls under `in` that react to touches.
void controls(Node* in, std::vector<Control*>& found) {
    for (Node* child : in->children_copy()) {
        auto* item = dynamic_cast<CanvasItem*>(child);
        auto* layer = dynamic_cast<Layer*>(child);
        if (child->is_freeing() || (item && !item->visible()) || (layer && !layer->visible))
            continue;
        // Controls in a list also pass touches to the list, so STOP alone doesn't find them.
        if (auto* control = dynamic_cast<Control*>(child);
            control &&
            (control->filter == Control::STOP || dynamic_cast<Button*>(child) || dynamic_cast<ItemSlot*>(child)))
            found.push_back(control);
        controls(child, found);
    }
}

}  // namespace

Fingers::Fingers(int seed) : _random(hash_of({seed, "fingers"})) {
    Log::set_hook([this](Log::Level level, const std::string& text, const char*, int) {
        std::lock_guard lock(_lock);
        if (level != Log::INFO && !_disk_is_bad && _logged.empty())
            _logged = text;
    });
}

Fingers::~Fingers() { Log::set_hook(nullptr); }

std::string Fingers::summary() const {
    return text::format("    played %d s, visited %d lands, started %d longer actions, died %d times",
                        {_seconds, _lands, _begun, _deaths});
}

std::string Fingers::_fault() {
    std::lock_guard lock(_lock);
    return _logged.empty() ? Witness::trouble() : "warning in the log: " + _logged;
}

std::string Fingers::play(double seconds) {
    Tuning::set_value("god_mode", _random.chance(0.5));
    std::string fault;
    Ref<Level> last;
    bool was_dead = false;
    int64_t start = tree().frames(), end = start + int64_t(seconds / Tree::TICK);
    int64_t in_land = start;
    while (tree().frames() < end && !App::quitting() && fault.empty()) {
        itimerval most{{0, 0}, {LONGEST, 0}};
        setitimer(ITIMER_VIRTUAL, &most, nullptr);
        _move();
        World* world = played_world();
        if (!world && double(tree().frames() - in_land) * Tree::TICK > AWAY) {
            _release_all();
            fault = come_back({});
            world = played_world();
        }
        if (world && stays)
            world->quit_game.disconnect_all();
        if (world && world->level) {
            in_land = tree().frames();
            _lands += world->level != last.get();
            last = world->level;
            _deaths += world->player->dead && !was_dead;
            was_dead = world->player->dead;
        }
        fault = _fault();
    }
    _seconds += double(tree().frames() - start) * Tree::TICK;
    _release_all();
    return fault;
}

// Closes everything that is open, like a player who wants to continue, and walks a few steps.
std::string Fingers::check_playable() {
    Tuning::set_value("god_mode", true);
    for (int tries = 0; tries < 80; tries++) {
        World* world = played_world();
        if (!world || App::quitting())
            return "";  // title or camp: a new game can start from there
        if (Control* popup = world->popups->shown()) {
            if (tries % 3 < 2)
                App::notice(Notice::BACK);
            else
                _tap_in(popup);
            Driver::wait(0.5);
            continue;
        }
        if (world->hud->big_map->visible() || tries % 10 == 9)
            App::notice(Notice::BACK);  // closes the big map, or a question shown above the land
        if (tries % 20 == 19)
            Commands::run("slay");  // monsters may have surrounded him
        Vec2 from = world->player->position();
        Id region = world->level->region;
        _stick(_random.range(0, TAU), 0.5);
        Driver::release_all();
        world = played_world();
        if (!world)
            return "";
        if (world->level->region != region || world->player->position().distance_to(from) > 6) {
            Driver::wait(5);  // time for unfinished actions, or for a login
            return played_world() ? Commands::run("look_round") : "";
        }
    }
    World* world = played_world();
    const Player& hero = *world->player;
    return text::format(
        "the hero can't play on: in %s at %d %d%s%s%s%s",
        {world->level->region.text(), int(hero.position().x), int(hero.position().y), hero.dead ? ", dead" : "",
         tree().paused ? ", paused" : "", world->hud->input_blocked ? ", touches blocked" : "",
         world->popups->shown() ? ", behind the popup " + world->popups->shown()->class_name() : std::string()});
}

void Fingers::_move() {
    Vec2 screen = Renderer::get().base_size(), anywhere(_random.range(0, screen.x), _random.range(0, screen.y));
    int finger = _random.whole(0, FINGERS - 1), what = _random.whole(0, 99);
    World* world = played_world();
    bool free = world && world->level && !world->popups->shown() && !world->player->dead && world->hud->visible;
    if (_disk_is_bad && _random.chance(0.05))
        _mend_disk();
    if (free && _random.chance(0.08))
        return _start_action(world);
    if (world && world->popups->shown() && _random.chance(0.5))
        return _tap_in(world->popups->shown());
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
        _release_keys();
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
        _random.chance(0.5) ? Driver::type("夜" + std::to_string(_random.whole(0, 99999)))
                            : Driver::wheel(anywhere, _random.whole(-3, 3));
    } else if (what < 88) {
        Driver::double_taps = _random.chance(0.3);
        Driver::by_mouse = _random.chance(0.3);
    } else if (!free) {
        Driver::wait(_random.range(0, 0.5));
    } else if (what < 91) {
        world->hud->portal_pressed.emit();
        if (_random.chance(0.6)) {
            Driver::release_all();
            _release_keys();
            Driver::wait(3.3);
        }
    } else if (what < 95) {
        Commands::run("put", {_random.pick(PLACES)});  // fails if the place doesn't exist here
    } else if (what < 97) {
        if (std::vector<Node*> enemies = tree().group("enemies"); !enemies.empty())
            world->player->set_position(
                world->level->grid->nearest_walkable(static_cast<Node2D*>(_random.pick(enemies))->position()));
    } else if (what < 98) {
        SkillSlots::assign(_random.whole(0, SkillSlots::COUNT - 1), _random.pick(SkillDefs::active_ids()));
    } else if (what < 99) {
        Commands::run("slay");
    } else {
        Driver::wait(2);
    }
}

void Fingers::_tap_in(Node* in) {
    std::vector<Control*> found;
    controls(in, found);
    for (int tries = 0; tries < 5 && !found.empty(); tries++)
        if (Vec2 at = _random.pick(found)->screen_rect().center(); Rect({}, Renderer::get().base_size()).has(at))
            return Driver::tap(at);
}

void Fingers::_stick(double angle, double seconds) {
    World* world = played_world();
    Vec2 at = world ? world->hud->joystick->screen_rect().position + world->hud->joystick->home : Vec2();
    Driver::press(at, FINGERS);
    Driver::drag(at + Vec2::from_angle(angle) * 50, 0.05, FINGERS);
    Driver::wait(seconds);
}

void Fingers::_release_keys() {
    for (Id key : _held)
        Driver::key_up(key);
    _held.clear();
}

void Fingers::_release_all() {
    Driver::double_taps = Driver::by_mouse = false;
    Driver::release_all();
    _release_keys();
    _mend_disk();
    App::resize(1280, 720);
    if (Node* screens = tree().root()->find("screens")) {  // a screen that was opened by name would cover everything
        screens->queue_free();
        if (World* world = played_world())
            world->hud->set_blocked(world->popups->shown());
    }
    Driver::wait(0.1);
}

void Fingers::_mend_disk() {
    if (!_disk_is_bad)
        return;
    Commands::run("disk", {"free"});
    SaveManager::get().flush();  // the last failed save must end before warnings count as faults again
    _disk_is_bad = false;
}

static const bool known = Commands::add("fingers", [](Words words) -> std::string {
    bool stays = !words.empty() && words.back() == "stay";
    if (stays)
        words.pop_back();
    if (words.number(0) <= 0)
        return "usage: fingers SECONDS [CLASS|again REGION] [SEED] [stay]";
    std::signal(SIGVTALRM, [](int) { std::abort(); });  // a hang is reported like any crash
    bool comes = words.size() > 2;
    std::printf("%s\n", text::join(words, " ").c_str());
    Fingers fingers(words.size() % 2 ? 1 : int(words.number(words.size() - 1)));
    fingers.stays = stays;
    std::string trouble = !comes                ? ""
                          : words[1] == "again" ? fingers.come_back(words[2])
                                                : fingers.arrive(words[1], words[2]);
    if (trouble.empty())
        trouble = fingers.play(words.number(0));
    if (trouble.empty())
        trouble = fingers.check_playable();
    std::printf("%s\n", fingers.summary().c_str());
    std::fflush(stdout);
    itimerval none{};
    setitimer(ITIMER_VIRTUAL, &none, nullptr);
    return trouble;
});
