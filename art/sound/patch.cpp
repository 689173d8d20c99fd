#include "art/sound/patch.h"

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <set>
#include <sstream>

namespace {

std::vector<double> plate() {
    std::vector<double> partials;
    for (int a = 1; a < 8; a++)
        for (int b = 1; b < 8; b++)
            partials.push_back((a * a + b * b * 1.877) / 2.877);
    std::sort(partials.begin(), partials.end());
    partials.resize(28);
    return partials;
}

// The partials of a long flat piece of steel: it bends flat, bends on edge, and twists.
std::vector<double> blade() {
    const std::vector<double> bends = {1, 2.756, 5.404, 8.933, 13.34, 18.64, 24.8};
    std::vector<double> partials = bends;
    for (int i = 0; i < 2; i++)
        partials.push_back(bends[size_t(i)] * 6.2);
    for (int twist = 1; twist < 7; twist++)
        partials.push_back(twist * 3.7);
    std::sort(partials.begin(), partials.end());
    return partials;
}

const std::map<std::string, Layer::Kind> KINDS = {
    {"noise", Layer::NOISE}, {"tone", Layer::TONE}, {"struck", Layer::STRUCK}, {"voice", Layer::VOICE}};

// Settings that all layers have, then those of each kind.
const std::set<std::string> COMMON = {"gain", "f",  "d",  "a",  "ap", "h",  "e",  "at", "x",  "sp", "sw", "fx",
                                      "gx",   "gd", "ch", "st", "fl", "am", "cm", "cf", "dr", "hp", "lp", "in"};
const std::set<std::string> OWN[] = {
    {"q", "den"},
    {"i", "r", "u"},
    {"p", "s", "k", "nz", "nw", "det", "bt"},
    {"f1", "f2", "f3", "q", "j", "sub", "oq", "br", "sc"},
};
const std::set<std::string> COLOURS = {"white", "pink", "brown", "crackle"};
const std::set<std::string> PASSES = {"band", "low", "high"};

class Reader {
public:
    explicit Reader(const std::string& path) : _path(path) {
        _family.name = path.substr(path.rfind('/') + 1);
        _family.name = _family.name.substr(0, _family.name.rfind('.'));
    }

    Family read() {
        std::ifstream file(_path);
        if (!file)
            _fail("can't be read");
        for (std::string text; std::getline(file, text);) {
            _line++;
            text = text.substr(0, text.find('#'));
            std::istringstream words(text);
            std::vector<std::string> line;
            for (std::string word; words >> word;)
                line.push_back(word);
            if (!line.empty())
                _read_line(line);
        }
        _finish();
        return std::move(_family);
    }

private:
    std::string _path;
    Family _family;
    std::vector<Patch> _borrowed;
    Patch _patch;
    bool _open = false, _broken = false;
    int _line = 0;

    void _fail(const std::string& reason, int line = 0) {
        _family.problems.push_back(_path + ":" + std::to_string(line ? line : _line) + ": " + reason);
        _broken = true;
    }

    bool _number(const std::string& text, double& number) {
        char* end = nullptr;
        number = std::strtod(text.c_str(), &end);
        if (text.empty() || *end)
            _fail("\"" + text + "\" is no number");
        return !_broken;
    }

    void _finish() {
        if (_open && !_broken && _patch.layers.empty())
            _fail(_patch.name + " has no layers", _patch.line);
        if (_open && !_broken)
            _family.patches.push_back(_patch);
        _open = false;
        _broken = false;
    }

    void _read_line(const std::vector<std::string>& line) {
        if (line[0] == "family") {
            _read_head(line);
        } else if (line[0] == "use" && line.size() == 2) {
            std::string path = _path.substr(0, _path.rfind('/') + 1) + line[1] + ".txt";
            Family other = read_family(path);
            _borrowed.insert(_borrowed.end(), other.patches.begin(), other.patches.end());
            _family.used.push_back(path);
            _family.used.insert(_family.used.end(), other.used.begin(), other.used.end());
        } else if (line[0] == "sound" || line[0] == "shape") {
            _finish();
            _open = true;
            _read_sound(line);
        } else if (KINDS.count(line[0])) {
            if (!_open)
                _fail("a layer stands before the first sound");
            _read_layer(line);
        } else {
            _fail("unknown word \"" + line[0] + "\"");
        }
    }

    void _read_head(const std::vector<std::string>& line) {
        if (line.size() < 2 || !_number(line[1], _family.loudness))
            return _fail("family needs its loudness");
        _family.quick = line.size() > 2 && line[2] == "quick";
    }

    // sound NAME LOUDNESS ROOM key=value. The loudness is relative to that of the family. A shape
    // is written the same way.
    void _read_sound(const std::vector<std::string>& line) {
        _patch = {};
        if (line.size() < 4 || line[3].size() != 1)
            return _fail("write: sound NAME LOUDNESS ROOM");
        std::map<std::string, std::string> keys;
        for (size_t i = 4; i < line.size(); i++) {
            size_t is = line[i].find('=');
            if (is == std::string::npos)
                return _fail("\"" + line[i] + "\" is no key=value");
            keys[line[i].substr(0, is)] = line[i].substr(is + 1);
        }
        if (keys.count("like") && !_copy(keys["like"]))
            return _fail("no sound \"" + keys["like"] + "\" before this one to be like");
        keys.erase("like");
        _patch.name = line[1];
        _patch.line = _line;
        _patch.shape = line[0] == "shape";
        _patch.room = line[3][0];
        if (std::string("abcde-").find(_patch.room) == std::string::npos)
            return _fail("room is a to e, or -");
        double offset = 0, time = 1, size = 1;
        if (!_number(line[2], offset))
            return;
        _patch.loudness = _family.loudness + offset;
        for (auto& [key, text] : keys) {
            double value = 0;
            if (!_number(text, value))
                return;
            if (key == "n")
                _patch.variants = int(value);
            else if (key == "var")
                _patch.pitch_spread = value;
            else if (key == "dr")
                _patch.drive = value;
            else if (key == "tilt")
                _patch.tilt = value;
            else if (key == "wav")
                _patch.as_wav = value > 0;
            else if (key == "pi")
                _patch.pitch *= value;
            else if (key == "ti")
                time = value;
            else if (key == "sz")
                size = value;
            else
                return _fail("a sound knows no \"" + key + "\"");
        }
        if (_patch.variants < 1 || _patch.variants > 8)
            return _fail("a sound has 1 to 8 variants");
        for (Layer& layer : _patch.layers)
            layer.stretch(time, size);
    }

    bool _copy(const std::string& name) {
        for (const std::vector<Patch>* list : {&_family.patches, &_borrowed})
            for (const Patch& patch : *list)
                if (patch.name == name) {
                    _patch = patch;
                    _patch.variants = 1;
                    return true;
                }
        return false;
    }

    // Reads "noise GAIN F D", "tone GAIN F D", "voice GAIN F D" or "struck GAIN MATERIAL F D", followed by key=value.
    void _read_layer(const std::vector<std::string>& line) {
        Layer layer;
        layer.kind = KINDS.at(line[0]);
        std::vector<std::string> places = {"gain", "f", "d"};
        if (layer.kind == Layer::STRUCK)
            places.insert(places.begin() + 1, "material");
        size_t place = 0;
        for (size_t i = 1; i < line.size(); i++) {
            size_t is = line[i].find('=');
            if (is == std::string::npos && place >= places.size())
                return _fail("\"" + line[i] + "\" is one value too many");
            std::string key = is == std::string::npos ? places[place++] : line[i].substr(0, is);
            std::string text = is == std::string::npos ? line[i] : line[i].substr(is + 1);
            if (!_set(layer, key, text))
                return;
        }
        if (place < places.size())
            return _fail(line[0] + " lacks its " + places[place]);
        if (!_broken)
            _patch.layers.push_back(layer);
    }

    bool _set(Layer& layer, const std::string& key, const std::string& text) {
        auto word = [&](const std::set<std::string>& known, std::string& to) {
            to = text;
            if (!known.count(text))
                _fail(key + " can't be \"" + text + "\"");
            return !_broken;
        };
        if (key == "c" && layer.kind == Layer::NOISE)
            return word(COLOURS, layer.colour);
        if (key == "t" && layer.kind == Layer::NOISE)
            return word(PASSES, layer.pass);
        if (key == "material") {
            layer.material = text;
            if (!MATERIALS.count(text))
                _fail("there is no material \"" + text + "\"");
            return !_broken;
        }
        if (!COMMON.count(key) && !OWN[layer.kind].count(key))
            _fail("this layer knows no \"" + key + "\"");
        else if (!Curve::read(text, layer.settings[key]))
            _fail("\"" + text + "\" is neither a number nor a curve");
        return !_broken;
    }
};

}  // namespace

// clang-format off
const std::map<std::string, std::vector<double>> MATERIALS = {
    {"bar",   {1, 2.756, 5.404, 8.933, 13.34, 18.64}},
    {"disc",  {1, 1.68, 2.32, 3.83, 4.08, 6.18, 6.57, 7.18, 8.6, 9.3}},
    {"bone",  {1, 1.47, 2.38, 3.35, 4.15, 5.6, 6.9, 8.3}},
    {"wood",  {1, 1.42, 2.11, 2.57, 3.24, 4.1, 4.78, 5.9, 7.3, 8.8, 10.4}},
    {"glass", {1, 1.53, 2.32, 2.95, 4.25, 5.2, 6.63, 9.38}},
    {"skin",  {1, 1.594, 2.136, 2.296, 2.653, 2.918, 3.156, 3.501, 3.6, 4.06}},
    {"chime", {1, 2, 3, 4.16, 5.43, 6.8}},
    {"bell",  {0.5, 1, 1.2, 1.5, 2, 2.5, 2.67, 3.01, 4.17, 5.43, 6.8, 8.2}},
    {"plate", plate()},
    {"blade", blade()},
};
// clang-format on

bool Curve::read(const std::string& text, Curve& curve) {
    curve.points.clear();
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) {
        size_t colon = part.find(':');
        char *end = nullptr, *middle = nullptr;
        double first = std::strtod(part.c_str(), &middle);
        if (colon == std::string::npos) {
            if (part.empty() || *middle)
                return false;
            curve.points.push_back({0, first});
            continue;
        }
        double value = std::strtod(part.c_str() + colon + 1, &end);
        if (middle != part.c_str() + colon || end == middle + 1 || *end)
            return false;
        curve.points.push_back({first, value});
    }
    return !curve.points.empty();
}

double Curve::at(double seconds) const {
    if (seconds <= points[0].first)
        return points[0].second;
    for (size_t i = 1; i < points.size(); i++) {
        if (seconds >= points[i].first)
            continue;
        double from = points[i - 1].second, to = points[i].second;
        double part = (seconds - points[i - 1].first) / (points[i].first - points[i - 1].first);
        return from > 0 && to > 0 ? from * std::pow(to / from, part) : from + (to - from) * part;
    }
    return points.back().second;
}

double Layer::num(const std::string& key, double fallback) const {
    auto found = settings.find(key);
    return found == settings.end() ? fallback : found->second.points[0].second;
}

Curve Layer::curve(const std::string& key, double fallback) const {
    auto found = settings.find(key);
    return found == settings.end() ? Curve{{{0, fallback}}} : found->second;
}

std::vector<double> Layer::list(const std::string& key, std::vector<double> fallback) const {
    auto found = settings.find(key);
    if (found == settings.end())
        return fallback;
    std::vector<double> values;
    for (auto& [seconds, value] : found->second.points)
        values.push_back(value);
    return values;
}

void Layer::stretch(double time, double size) {
    static const std::set<std::string> LENGTHS = {"a", "h", "d", "at", "st"};
    for (auto& [key, curve] : settings) {
        if (key == "a" && curve.points[0].second <= 0.005)
            continue;
        for (auto& [seconds, value] : curve.points) {
            seconds *= time;
            if (LENGTHS.count(key) || key == "sp")
                value *= time;
        }
    }
    if (kind == VOICE)
        settings["sc"] = {{{0, num("sc", 1) / size}}};
}

Family read_family(const std::string& path) { return Reader(path).read(); }
