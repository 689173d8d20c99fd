#include "engine/app/script.h"

#include "engine/app/driver.h"
#include "engine/values/text.h"

#include <cstdio>
#include <filesystem>

namespace {

Script* playing = nullptr;
std::string position;  // file and line that are being played

// Divides a line at spaces. A word in quotes can contain spaces. A word that begins with # starts a comment.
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

}  // namespace

Script& Script::current() { return *playing; }
const std::string& Script::now_playing() { return position; }

void Script::resize(int width, int height) {
    options.width = width;
    options.height = height;
    if (_app_runs)
        App::resize(width, height);
}

std::string Script::_start_app() {
    std::string error;
    if (_app_runs || !App::start(options, error))
        return error;
    _app_runs = true;
    fill_tree();
    Driver::wait(0.05);
    return "";
}

void Script::_stop_app() {
    App::stop();
    _app_runs = false;
}

std::string Script::_run(const Words& words) {
    const Commands::Command* command = Commands::find(words[0]);
    if (!command)
        return "no such command";
    if (command->needs_app)
        if (std::string error = _start_app(); !error.empty())
            return error;
    std::string error = command->run(words.from(1));
    if (error.empty())
        Driver::wait(command->settle);
    return error;
}

bool Script::play(const std::string& name, const std::string& text, int from_line) {
    playing = this;
    std::error_code ignored;
    std::filesystem::create_directories(pictures, ignored);
    std::vector<std::string> lines = text::split(text, "\n");
    std::string error;
    for (_line = std::max(from_line, 1); _line <= int(lines.size()) && error.empty(); _line++) {
        const std::string& line = lines[size_t(_line - 1)];
        Words words = words_of(line);
        if (words.empty())
            continue;
        position = name + ":" + std::to_string(_line);
        error = _run(words);
        if (!error.empty())
            _report(error, line);
        else if (_app_runs && App::quitting())
            _stop_app();
    }
    if (_app_runs) {
        Driver::release_all();
        _stop_app();
    }
    std::fflush(stdout);
    playing = nullptr;
    return error.empty();
}

void Script::_report(const std::string& error, const std::string& line) const {
    std::printf("%s: %s\n    %s\n", position.c_str(), error.c_str(), line.c_str());
    if (!_app_runs)
        return;
    std::string path = pictures + "/failed.png";
    std::printf("On the screen was:\n%s", Driver::describe_screen().c_str());
    if (!options.no_graphics && Driver::save_screenshot(path))
        std::printf("%s\n", path.c_str());
}
