#include "engine/app/commands.h"

#include "engine/app/app.h"
#include "engine/app/driver.h"
#include "engine/app/script.h"
#include "engine/controls/layout.h"
#include "engine/values/text.h"

#include <cstdio>
#include <map>

namespace {

std::map<std::string, Commands::Command>& command_table() {
    static std::map<std::string, Commands::Command> table;
    return table;
}

std::map<std::string, Conditions::Function>& condition_table() {
    static std::map<std::string, Conditions::Function> table;
    return table;
}

}  // namespace

double Words::number(size_t at, double fallback) const { return text::to_number((*this)[at], fallback); }
Words Words::from(size_t at) const { return Words(begin() + long(std::min(at, size())), end()); }

bool Commands::add(const std::string& name, Command command) {
    return command_table().emplace(name, std::move(command)).second;
}

bool Commands::add(const std::string& name, Function run) { return add(name, Command{.run = std::move(run)}); }

const Commands::Command* Commands::find(const std::string& name) {
    auto found = command_table().find(name);
    return found == command_table().end() ? nullptr : &found->second;
}

std::string Commands::run(const std::string& name, const Words& words) {
    const Command* command = find(name);
    return command ? command->run(words) : "no such command: " + name;
}

bool Conditions::add(const std::string& name, Function function) {
    return condition_table().emplace(name, std::move(function)).second;
}

const Conditions::Function* Conditions::find(const std::string& name) {
    auto found = condition_table().find(name);
    return found == condition_table().end() ? nullptr : &found->second;
}

// The engine's commands. tools/README.md has a table that explains them; add new commands to it as well.
namespace engine_commands {

// Adds a command after which no time passes, so that scripts control the time between touches exactly.
static bool add(const std::string& name, Commands::Function run) {
    return Commands::add(name, {.run = std::move(run), .settle = 0});
}

// Adds a command that doesn't start the app, because it sets how the app starts.
static bool add_setup(const std::string& name, Commands::Function run) {
    return Commands::add(name, {.run = std::move(run), .needs_app = false, .settle = 0});
}

static bool is_number(const std::string& word) {
    return !word.empty() && word.find_first_not_of("0123456789.-") == word.npos;
}

static bool is_position(const Words& words) { return words.size() > 1 && is_number(words[0]); }
static Vec2 position(const Words& words, size_t at = 0) { return {words.number(at), words.number(at + 1)}; }

static bool window = add_setup("window", [](const Words& words) -> std::string {
    Script::current().resize(int(words.number(0, 1280)), int(words.number(1, 720)));
    return "";
});

static bool seed = add_setup("seed", [](const Words& words) -> std::string {
    if (Script::current().app_runs())
        return "the seed must be set before the first line that starts the game";
    Script::current().options.seed = uint64_t(words.number(0, 1));
    return "";
});

static bool start = add("start", [](const Words&) -> std::string { return ""; });  // the app runs already

// tap "开始游戏"
// tap 320 180 [FINGER]
static bool tap = add("tap", [](const Words& words) -> std::string {
    std::string error;
    if (is_position(words))
        Driver::tap(position(words), int(words.number(2)));
    else
        Driver::tap(words[0], error);
    return error;
});

// hold "回城" [FINGER]
// hold 560 300 [FINGER]
static bool hold = add("hold", [](const Words& words) -> std::string {
    Driver::ShownText shown;
    if (is_position(words))
        Driver::press(position(words), int(words.number(2)));
    else if (!words.empty() && Driver::find(words[0], shown))
        Driver::press(shown.place.center(), int(words.number(1)));
    else
        return "nothing shows \"" + words[0] + "\"";
    return "";
});

// move X Y [SECONDS] [FINGER]
static bool move = add("move", [](const Words& words) -> std::string {
    Driver::drag(position(words), words.number(2, 0.2), int(words.number(3)));
    return "";
});

// release [FINGER]: default: all fingers
static bool release = add("release", [](const Words& words) -> std::string {
    words.empty() ? Driver::release_all() : Driver::release(int(words.number(0)));
    return "";
});

// drag FROM_X FROM_Y TO_X TO_Y [SECONDS] [FINGER]
static bool drag = add("drag", [](const Words& words) -> std::string {
    int finger = int(words.number(5));
    Driver::press(position(words), finger);
    Driver::drag(position(words, 2), words.number(4, 0.3), finger);
    Driver::release(finger);
    return "";
});

// hands mouse|hasty|fingers
static bool hands = add("hands", [](const Words& words) -> std::string {
    Driver::by_mouse = words[0] == "mouse";
    Driver::double_taps = words[0] == "hasty";
    return "";
});

static bool mouse = add("mouse", [](const Words& words) -> std::string {
    Driver::hover(position(words));
    return "";
});

// wheel X Y [TURNS]: positive TURNS scroll up; default: -1
static bool wheel = add("wheel", [](const Words& words) -> std::string {
    Driver::wheel(position(words), words.number(2, -1));
    return "";
});

// key space
// key down|up w d
static bool key = add("key", [](const Words& words) -> std::string {
    if (words.empty())
        return "key [down|up] KEY ...";
    bool holds = words.size() > 1 && words[0] == "down", releases = words.size() > 1 && words[0] == "up";
    for (const std::string& name : words.from(holds || releases)) {
        if (holds)
            Driver::key_down(name);
        else if (releases)
            Driver::key_up(name);
        else
            Driver::key(name);
    }
    return "";
});

static bool type = add("type", [](const Words& words) -> std::string {
    Driver::type(words[0]);
    return "";
});

// Evaluates a condition with its arguments. A single word that isn't a condition is a text that must be on the
// screen. Returns an error message, or "" on success.
static std::string evaluate(const Words& words, bool& result) {
    if (const Conditions::Function* condition = Conditions::find(words[0]))
        result = (*condition)(words.from(1));
    else if (words.size() == 1)
        result = Driver::sees(words[0]);
    else
        return words.empty() ? "the condition is missing" : "no such condition: " + words[0];
    return "";
}

static std::string wait_until(Words words) {
    double longest = 10;  // s
    if (words.size() > 1 && is_number(words.back())) {
        longest = text::to_number(words.back());
        words.pop_back();
    }
    std::string error;
    auto has_come = [&] {
        bool result = false;
        error = evaluate(words, result);
        return result || !error.empty();
    };
    return Driver::wait_until(has_come, longest)
               ? error
               : "the condition didn't become true within " + text::number(longest) + " s";
}

// wait 1.5
// wait until "胜利" [SECONDS]
// wait until CONDITION ... [SECONDS]
static bool wait = add("wait", [](const Words& words) -> std::string {
    if (words.empty())
        return "wait SECONDS, or wait until CONDITION";
    if (words[0] == "until")
        return wait_until(words.from(1));
    Driver::wait(words.number(0));
    return "";
});

// expect [not] "金币"
// expect [not] CONDITION ...
static bool expect = add("expect", [](const Words& words) -> std::string {
    bool negated = words.size() > 1 && words[0] == "not", result = false;
    std::string error = evaluate(words.from(negated), result);
    if (error.empty() && result == negated)
        return negated ? "this is true, but must not be" : "this isn't true";
    return error;
});

static bool picture = add("picture", [](const Words& words) -> std::string {
    std::string path = Script::current().pictures + "/" + (words.empty() ? "picture.png" : words[0]);
    if (!Driver::save_screenshot(path))
        return "can't write " + path;
    std::printf("%s\n", path.c_str());
    return "";
});

static bool texts = add("texts", [](const Words&) -> std::string {
    std::fputs(Driver::describe_screen().c_str(), stdout);
    return "";
});

static bool say = add("say", [](const Words& words) -> std::string {
    std::printf("%s\n", text::join(words, " ").c_str());
    return "";
});

static bool draw = add("draw", [](const Words& words) -> std::string {
    Driver::draw_every = int(words.number(0));
    return "";
});

static bool pause = add("pause", [](const Words&) -> std::string {
    App::notice(Notice::APP_PAUSED);
    return "";
});

static bool resume = add("resume", [](const Words&) -> std::string {
    App::notice(Notice::APP_RESUMED);
    return "";
});

static bool back = add("back", [](const Words&) -> std::string {
    Driver::wait_until(Layout::guard_is_over, 2);
    App::notice(Notice::BACK);
    Driver::wait(0.05);
    return "";
});

static bool close = add("close", [](const Words&) -> std::string {
    App::notice(Notice::CLOSE_ASKED);  // the app quits, unless a listener calls App::cancel_close()
    Driver::wait(0.05);
    return "";
});

static bool lose_graphics = add("lose_graphics", [](const Words&) -> std::string {
    App::lose_graphics();
    return "";
});

static bool kill = add("kill", [](const Words&) -> std::string {
    Script& script = Script::current();
    if (!script.kill)
        return "only tools/play can do that";
    std::fflush(stdout);
    script.kill(script.line() + 1);
    return "";
});

}  // namespace engine_commands
