#include "engine/app/script.h"

#include "engine/app/driver.h"
#include "engine/controls/layout.h"
#include "engine/values/text.h"

#include <cstdio>
#include <filesystem>
#include <map>

namespace {

std::string at_work;  // file and line that are being played

template <class Function>
std::map<std::string, Function>& table() {
    static std::map<std::string, Function> all;
    return all;
}

template <class Function>
const Function* look_up(const std::string& name) {
    auto found = table<Function>().find(name);
    return found == table<Function>().end() ? nullptr : &found->second;
}

// Divides a line at spaces. Quotes hold words together; # begins a comment.
Words words_of(const std::string& line) {
    Words words;
    for (size_t i = 0; i < line.size();) {
        if (std::isspace(uint8_t(line[i]))) {
            i++;
        } else if (line[i] == '#') {
            break;
        } else if (line[i] == '"') {
            std::string word;
            for (i++; i < line.size() && line[i] != '"'; i++) {
                if (line[i] == '\\' && i + 1 < line.size())
                    word += line[++i] == 'n' ? '\n' : line[i];
                else
                    word += line[i];
            }
            i++;
            words.push_back(word);
        } else {
            size_t end = line.find_first_of(" \t\r", i);
            words.push_back(line.substr(i, end - i));
            i = end == line.npos ? line.size() : end;
        }
    }
    return words;
}

bool is_number(const std::string& word) { return !word.empty() && word.find_first_not_of("0123456789.-") == word.npos; }

Vec2 place(const Words& words, size_t at) { return {words.number(at), words.number(at + 1)}; }

// Evaluates a condition, or finds out whether a text is on the screen. Returns an error message.
std::string holds(const Words& words, bool& result) {
    if (words.empty())
        return "expect what?";
    if (const Conditions::Function* condition = Conditions::find(words[0])) {
        result = (*condition)(words.from(1));
        return "";
    }
    bool named = words[0] == "text" && words.size() == 2;
    if (!named && words.size() != 1)
        return "no condition \"" + words[0] + "\"";
    result = Driver::sees(words.back());
    return "";
}

std::string wait_until(Words words) {
    double most = 10;
    if (words.size() > 1 && is_number(words.back())) {
        most = text::to_number(words.back());
        words.pop_back();
    }
    std::string error;
    bool came = Driver::wait_until(
        [&] {
            bool true_now = false;
            error = holds(words, true_now);
            return true_now || !error.empty();
        },
        most);
    if (!error.empty())
        return error;
    return came ? "" : "it didn't come about";
}

}  // namespace

double Words::number(size_t at, double fallback) const { return text::to_number((*this)[at], fallback); }
Words Words::from(size_t at) const { return Words(begin() + long(std::min(at, size())), end()); }

bool Commands::add(const std::string& name, Function function) {
    return table<Function>().emplace(name, std::move(function)).second;
}
const Commands::Function* Commands::find(const std::string& name) { return look_up<Function>(name); }
bool Conditions::add(const std::string& name, Function function) {
    return table<Function>().emplace(name, std::move(function)).second;
}
const Conditions::Function* Conditions::find(const std::string& name) { return look_up<Function>(name); }

const std::string& Script::now_playing() { return at_work; }

std::string Script::_start() {
    if (_running)
        return "";
    std::string error;
    if (!App::start(options, error))
        return error;
    _running = true;
    fill_tree();
    Driver::wait(0.05);
    return "";
}

std::string Script::_do(const Words& words) {
    const std::string& what = words[0];
    if (what == "window") {
        options.width = int(words.number(1, 1280));
        options.height = int(words.number(2, 720));
        if (_running)
            App::resize(options.width, options.height);
        return "";
    }
    if (what == "seed") {
        options.seed = uint64_t(words.number(1, 1));
        return _running ? "too late: the app runs" : "";
    }
    if (std::string error = _start(); !error.empty() || what == "start")
        return error;

    bool by_place = words.size() > 2 && is_number(words[1]);
    int finger = int(words.number(3));
    if (what == "wait" && words.size() > 1) {
        if (words[1] == "until")
            return wait_until(words.from(2));
        Driver::wait(words.number(1));
    } else if (what == "expect") {
        bool no = words.size() > 2 && words[1] == "not", result = false;
        std::string error = holds(words.from(no ? 2 : 1), result);
        if (!error.empty())
            return error;
        return result == !no ? "" : no ? "it is so" : "it isn't so";
    } else if (what == "tap") {
        if (by_place) {
            Driver::tap(place(words, 1), finger);
            return "";
        }
        std::string error;
        Driver::tap(words[1], error);
        return error;
    } else if (what == "hold") {
        Driver::Shown shown;
        if (by_place)
            Driver::press(place(words, 1), finger);
        else if (words.size() > 1 && Driver::find(words[1], shown))
            Driver::press(shown.place.center(), int(words.number(2)));
        else
            return "nothing shows it";
    } else if (what == "move") {
        Driver::drag(place(words, 1), words.number(3, 0.2), int(words.number(4)));
    } else if (what == "drag") {
        int with = int(words.number(6));
        Driver::press(place(words, 1), with);
        Driver::drag(place(words, 3), words.number(5, 0.3), with);
        Driver::release(with);
    } else if (what == "release") {
        words.size() > 1 ? Driver::release(int(words.number(1))) : Driver::release_all();
    } else if (what == "mouse") {
        Driver::hover(place(words, 1));
    } else if (what == "hands") {
        Driver::by_mouse = words[1] == "mouse";
        Driver::hasty = words[1] == "hasty";
    } else if (what == "wheel") {
        Driver::wheel(place(words, 1), words.number(3, -1));
    } else if (what == "key" && words.size() > 1) {
        bool down = words[1] == "down", up = words[1] == "up";
        for (const std::string& key : words.from((down || up) && words.size() > 2 ? 2 : 1))
            words.size() == 2 || !(down || up) ? Driver::key(key) : down ? Driver::key_down(key) : Driver::key_up(key);
    } else if (what == "type") {
        Driver::type(words[1]);
    } else if (what == "picture") {
        std::string path = pictures + "/" + (words.size() > 1 ? words[1] : "picture.png");
        if (!Driver::picture(path))
            return "can't write " + path;
        std::printf("%s\n", path.c_str());
    } else if (what == "texts") {
        std::fputs(Driver::on_screen().c_str(), stdout);
    } else if (what == "say") {
        std::printf("%s\n", text::join(words.from(1), " ").c_str());
    } else if (what == "draw") {
        Driver::draw_every = int(words.number(1));
    } else if (what == "pause") {
        App::notice(Notice::APP_PAUSED);
    } else if (what == "resume") {
        App::notice(Notice::APP_RESUMED);
    } else if (what == "back") {
        Driver::wait_until(Layout::seen, 2);
        App::notice(Notice::BACK);
        Driver::wait(0.05);
    } else if (what == "lose_graphics") {
        App::lose_graphics();
    } else if (what == "close") {
        App::notice(Notice::CLOSE_ASKED);  // the app quits, unless a listener calls App::stay()
        Driver::wait(0.05);
    } else if (what == "kill") {
        if (!kill)
            return "only tools/play can do that";
        std::fflush(stdout);
        kill(_line + 1);
    } else if (const Commands::Function* command = Commands::find(what)) {
        std::string error = (*command)(words.from(1));
        if (error.empty())
            Driver::wait(0.05);
        return error;
    } else {
        return "no such command";
    }
    return "";
}

bool Script::play(const std::string& name, const std::string& text, int from_line) {
    std::error_code ignored;
    std::filesystem::create_directories(pictures, ignored);
    std::vector<std::string> lines = text::split(text, "\n");
    std::string error;
    for (_line = std::max(from_line, 1); _line <= int(lines.size()) && error.empty(); _line++) {
        Words words = words_of(lines[size_t(_line - 1)]);
        if (words.empty())
            continue;
        at_work = name + ":" + std::to_string(_line);
        error = _do(words);
        if (error.empty() && _running && App::quitting()) {
            App::stop();
            _running = false;
        }
        if (error.empty())
            continue;
        std::printf("%s:%d: %s\n    %s\n", name.c_str(), _line, error.c_str(), lines[size_t(_line - 1)].c_str());
        if (_running) {
            std::string path = pictures + "/failed.png";
            std::printf("On the screen was:\n%s", Driver::on_screen().c_str());
            if (!options.no_graphics && Driver::picture(path))
                std::printf("%s\n", path.c_str());
        }
    }
    if (_running) {
        Driver::release_all();
        App::stop();
        _running = false;
    }
    std::fflush(stdout);
    return error.empty();
}
