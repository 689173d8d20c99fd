#include "art/music/score_words.h"
#include "art/music/score_writer.h"

#include <algorithm>
#include <fstream>
#include <set>
#include <sstream>

namespace {

// Splits a file into parts, sections and their lines, without creating notes yet.
class Reader {
public:
    Score read(const std::string& path) {
        _read_file(path);
        if (_own_form)
            _score.sections.erase(_score.sections.begin(), _score.sections.begin() + long(_inherited));
        if (_score.sections.empty())
            give_up("the score has no sections");
        _score.tonic += _score.shift;
        for (Part& part : _score.parts)
            part.notes.clear();
        return std::move(_score);
    }

private:
    Score _score;
    std::set<std::string> _rewritten;  // parts whose lines were replaced in this section
    size_t _inherited = 0;             // number of sections taken from the score in `like`
    bool _own_form = false;

    void _read_file(const std::string& path) {
        ScorePlace::file = path;
        ScorePlace::line = 0;
        std::ifstream file(path);
        if (!file)
            give_up("can't be read");
        for (std::string text; std::getline(file, text);) {
            ScorePlace::line++;
            std::istringstream stream(text.substr(0, text.find(';')));
            Words words;
            for (std::string word; stream >> word;)
                words.push_back(word);
            if (!words.empty())
                _read_line(path, words);
        }
    }

    void _read_line(const std::string& path, const Words& words) {
        const std::string& key = words[0];
        auto value = [&](size_t i) {
            return i < words.size() ? number(words[i]) : (give_up(key + " lacks a value"), 0.0);
        };
        if (key == "like") {
            std::string other = path.substr(0, path.rfind('/') + 1) + (words.size() > 1 ? words[1] : "") + ".txt";
            int line = ScorePlace::line;
            _read_file(other);
            ScorePlace::file = path;
            ScorePlace::line = line;
            _inherited = _score.sections.size();
        } else if (key == "shift") {
            _score.shift += int(value(1));
        } else if (key == "name") {
            _score.name = words.size() > 1 ? words[1] : "";
        } else if (key == "tempo") {
            _score.tempo = value(1);
        } else if (key == "bar") {
            _score.bar = value(1);
        } else if (key == "seed") {
            _score.seed = int(value(1));
        } else if (key == "slope") {
            _score.slope = value(1);
        } else if (key == "comp") {
            _score.press = value(1);
            _score.press_from = value(2);
        } else if (key == "hall") {
            _score.hall_seconds = value(1);
            _score.hall_amount = value(2);
            _score.hall_hz = value(3);
        } else if (key == "land") {
            words.size() > 1 && words[1] == "off" ? _score.land.clear()
                                                  : (void)(_score.land[words.size() > 1 ? words[1] : ""] = value(2));
        } else if (key == "key") {
            const std::vector<int>* mode = words.size() < 3 ? nullptr : find_mode(words[2]);
            if (!mode)
                give_up("write: key NOTE MODE");
            _score.tonic = midi_of(words[1]);
            _score.mode = *mode;
        } else if (key == "motif") {
            double beats = 1;
            std::vector<Step> steps;
            for (size_t i = 2; i < words.size(); i++)
                steps.push_back(read_step(words[i], beats));
            _score.motifs[words.size() > 1 ? words[1] : ""] = steps;
        } else if (key == "part") {
            _read_part(words);
        } else if (key == "section") {
            _read_section(words);
        } else {
            _add_line(key, {words.begin() + 1, words.end()});
        }
    }

    void _read_part(const Words& words) {
        if (words.size() < 3)
            give_up("write: part NAME INSTRUMENT");
        Part part{.name = words[1], .instrument = words[2]};
        for (size_t i = 3; i < words.size(); i++) {
            auto next = [&] { return ++i < words.size() ? words[i] : (give_up(words[i - 1] + " lacks a value"), ""); };
            if (words[i] == "lead")
                part.leads = true;
            else if (words[i] == "db")
                part.db = number(next());
            else if (words[i] == "pan")
                part.pan = number(next());
            else if (words[i] == "room")
                part.room = number(next());
            else if (words[i] == "range") {
                part.low = midi_of(next());
                part.high = midi_of(next());
            } else
                give_up("a part knows no \"" + words[i] + "\"");
        }
        int known = _score.find_part(part.name);
        if (known < 0)
            _score.parts.push_back(part);
        else
            _score.parts[size_t(known)] = part;
    }

    void _read_section(const Words& words) {
        Section section{.name = words.size() > 1 ? words[1] : ""};
        for (size_t i = 2; i + 1 < words.size(); i += 2) {
            if (words[i] == "rit") {
                section.slowing = number(words[i + 1]) / 100;
            } else if (words[i] == "like") {
                auto other = std::find_if(_score.sections.rbegin(), _score.sections.rend(),
                                          [&](auto& s) { return s.name == words[i + 1]; });
                if (other == _score.sections.rend())
                    give_up("there is no section " + words[i + 1] + " before this one");
                section.lines = other->lines;
                section.chords = other->chords;
            } else {
                give_up("a section knows no \"" + words[i] + "\"");
            }
        }
        _own_form = true;
        _rewritten.clear();
        _score.sections.push_back(section);
    }

    // Several lines for the same part continue each other. The first of them replaces the lines
    // inherited through "like".
    void _add_line(const std::string& part, const Words& words) {
        if (_score.sections.empty() || _score.sections.size() == _inherited)
            give_up("unknown word \"" + part + "\" before the first section");
        Section& section = _score.sections.back();
        bool first = _rewritten.insert(part).second;
        if (part == "chords") {
            if (first)
                section.chords = {part, {}, ScorePlace::line};
            section.chords.words.insert(section.chords.words.end(), words.begin(), words.end());
            return;
        }
        if (_score.find_part(part) < 0)
            give_up("there is no part \"" + part + "\"");
        if (first) {
            std::erase_if(section.lines, [&](const Line& line) { return line.part == part; });
            section.lines.push_back({part, {}, ScorePlace::line});
        }
        Words& all = section.lines.back().part == part
                         ? section.lines.back().words
                         : std::find_if(section.lines.begin(), section.lines.end(), [&](const Line& line) {
                               return line.part == part;
                           })->words;
        all.insert(all.end(), words.begin(), words.end());
    }
};

}  // namespace

Score read_score(const std::string& path) {
    Score score = Reader().read(path);
    ScoreWriter(score).write();
    return score;
}

std::string place_in_score() { return ScorePlace::file + ":" + std::to_string(ScorePlace::line); }
