#include "game/world/map/block_template.h"

#include "engine/app/log.h"
#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/world/map/map_props.h"

#include <map>
#include <optional>

namespace {

constexpr int MARKED = -2;  // result of `kind_of` for the letter of a marker; `_under` finds the ground below it

int kind_of(char c) {
    switch (c) {
    case '-': return BlockTemplate::NOTHING;
    case '_': return MapGrid::VOID;
    case '.': return MapGrid::GROUND_A;
    case ',': return MapGrid::GROUND_B;
    case '#': return MapGrid::WALL;
    case '"': return MapGrid::LOW;
    default: return MARKED;
    }
}

struct Meaning {
    Id type;
    std::string arg;
};

// clang-format off
// Letters that every block may use without defining them.
const std::map<char, Meaning> COMMON{
    {'S', {"Spawn", ""}}, {'E', {"Elite", ""}}, {'C', {"Chest", ""}},     {'W', {"Waypoint", ""}}, {'X', {"Exit", ""}},
    {'Q', {"Quest", ""}}, {'B', {"Boss", ""}},  {'T', {"Deco", "large"}}, {'t', {"Deco", "small"}},
};
// clang-format on

std::vector<std::string> words_of(const std::string& line, size_t most) {
    std::vector<std::string> words = text::split(line, " ", false);
    while (words.size() > most) {  // surplus words belong to the last one
        words[words.size() - 2] += " " + words.back();
        words.pop_back();
    }
    return words;
}

class Reader {
public:
    BlockTemplate& block;
    std::string fault;

    bool read(const std::string& content) {
        std::vector<std::string> lines = text::split(content, "\n");
        enum { HEAD, MAP, MARKERS } part = HEAD;
        for (size_t i = 0; i < lines.size() && fault.empty(); i++) {
            std::string line = text::strip(lines[i]);
            _line = int(i) + 1;
            if (line.empty()) {  // ends the settings, and later the map
                if (part == HEAD && _has_settings)
                    part = MAP;
                else if (part == MAP && !_rows.empty())
                    part = MARKERS;
            } else if (line.starts_with("//")) {
                continue;
            } else if (part == HEAD) {
                _head(line);
            } else if (part == MAP) {
                _rows.push_back({line, _line});
            } else {
                _read_marker(line);
            }
        }
        if (fault.empty())
            _build();
        return fault.empty();
    }

    explicit Reader(BlockTemplate& block) : block(block) {}

private:
    struct Row {
        std::string cells;
        int line;
    };
    std::vector<Row> _rows;
    std::map<char, Meaning> _letters = COMMON;
    struct Placed {
        MapMarker marker;
        int line;
    };
    std::vector<Placed> _placed;
    int _line = 0;
    bool _has_settings = false;

    void _fail(const std::string& what) { fault = "line " + std::to_string(_line) + ": " + what; }

    void _head(const std::string& line) {
        std::vector<std::string> words = words_of(line, 2);
        _has_settings = true;
        if (words.size() < 2)
            _fail("\"" + line + "\" has no value");
        else if (words[0] == "role")
            block.role = words[1];
        else if (words[0] == "weight")
            block.weight = int(text::to_number(words[1]));
        else if (words[0] == "side")
            block.seal_dir = words[1];
        else if (words[0] == "tag")
            block.tag = words[1];
        else
            _fail("\"" + words[0] + "\" is none of role, weight, side, tag");
        static const std::vector<Id> ROLES{"normal", "entry", "exit", "boss", "quest", "seal", "town", "scene"};
        if (fault.empty() && std::find(ROLES.begin(), ROLES.end(), block.role) == ROLES.end())
            _fail("there is no role \"" + block.role.text() + "\"");
    }

    // Reads a line below the map. "L Npc lia" defines the letter L; "at 3 4 Prop lily" places a marker on cell {3, 4}.
    void _read_marker(const std::string& line) {
        if (line.starts_with("at ")) {
            std::vector<std::string> words = words_of(line, 5);
            if (words.size() < 4)
                return _fail("expected \"at COLUMN ROW TYPE [ARGUMENT]\"");
            Cell cell{int(text::to_number(words[1], -1)), int(text::to_number(words[2], -1))};
            _placed.push_back({{words[3], cell, words.size() > 4 ? words[4] : ""}, _line});
            return;
        }
        std::vector<std::string> words = words_of(line, 3);
        if (words.size() < 2 || words[0].size() != 1 || kind_of(words[0][0]) != MARKED)
            return _fail("expected \"LETTER TYPE [ARGUMENT]\"");
        _letters[words[0][0]] = {words[1], words.size() > 2 ? words[2] : ""};
    }

    void _build() {
        if (_rows.empty())
            return _fail("there is no map");
        int width = int(_rows[0].cells.size()), height = int(_rows.size());
        bool scene = block.role == "scene"_id, free = scene || block.role == "town"_id;
        for (const Row& row : _rows) {
            _line = row.line;
            if (int(row.cells.size()) != width || (!free && width != MapGrid::BLOCK))
                return _fail("this row has " + std::to_string(row.cells.size()) + " cells, not " +
                             std::to_string(free ? width : MapGrid::BLOCK));
        }
        bool fits = height == MapGrid::BLOCK;
        if (scene)
            fits = height < MapGrid::BLOCK;
        else if (free)
            fits = width >= MapGrid::BLOCK && height >= MapGrid::BLOCK;
        if (!fits)
            return _fail("the map has " + std::to_string(height) + " rows, a block has " +
                         std::to_string(MapGrid::BLOCK));
        block.size = {width, height};
        block.cells.clear();
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                _line = _rows[size_t(y)].line;
                char letter = _rows[size_t(y)].cells[size_t(x)];
                int kind = kind_of(letter);
                if (kind == MARKED) {
                    auto meaning = _letters.find(letter);
                    if (meaning == _letters.end())
                        return _fail(std::string("nobody tells what \"") + letter + "\" means");
                    block.markers.push_back({meaning->second.type, {x, y}, meaning->second.arg});
                    kind = _under(x, _rows[size_t(y)].cells);
                }
                block.cells.push_back(int8_t(kind));
            }
        for (const Placed& placed : _placed) {
            _line = placed.line;
            Cell c = placed.marker.cell;
            if (c.x < 0 || c.y < 0 || c.x >= width || c.y >= height)
                return _fail("this marker lies outside the map");
            block.markers.push_back(placed.marker);
        }
    }

    // Returns the ground under a marker in column `x`. That is the ground on its left or, if there is none, on its
    // right, skipping other markers; otherwise `GROUND_A`. For a scene, the function can return `NOTHING`: the map then
    // keeps its own ground under the marker.
    int _under(int x, const std::string& row) const {
        for (int step : {-1, 1})
            for (int i = x + step; i >= 0 && i < int(row.size()); i += step) {
                int kind = kind_of(row[size_t(i)]);
                if (kind != MARKED) {
                    if (kind >= 0 ? MapGrid::is_ground(MapGrid::Kind(kind)) : block.role == "scene"_id)
                        return kind;
                    break;
                }
            }
        return block.role == "scene"_id ? BlockTemplate::NOTHING : int(MapGrid::GROUND_A);
    }
};

// Returns the mirror image of a block, with left and right exchanged.
BlockTemplate mirrored(const BlockTemplate& block) {
    BlockTemplate twin = block;
    for (int y = 0; y < block.size.y; y++)
        std::reverse(twin.cells.begin() + y * block.size.x, twin.cells.begin() + (y + 1) * block.size.x);
    for (MapMarker& marker : twin.markers) {
        int width = marker.type == "Prop"_id ? std::max(1, MapProps::catalog("shared").find(marker.arg).base.x) : 1;
        marker.cell.x = block.size.x - width - marker.cell.x;
    }
    return twin;
}

struct Library {
    std::map<std::string, std::vector<BlockTemplate>> sets;
    std::vector<std::string> faults;
} library;

}  // namespace

bool BlockTemplate::parse(const std::string& text, BlockTemplate& block, std::string& fault) {
    Reader reader(block);
    bool well = reader.read(text);
    fault = reader.fault;
    return well;
}

const std::vector<BlockTemplate>& BlockTemplate::set(const std::string& folder) {
    auto known = library.sets.find(folder);
    if (known != library.sets.end())
        return known->second;
    std::vector<BlockTemplate>& blocks = library.sets[folder];
    std::string path = "data/blocks/" + folder + "/";
    for (const std::string& file : files::list(path)) {
        if (!file.ends_with(".txt"))
            continue;
        BlockTemplate block;
        block.name = file.substr(0, file.size() - 4);
        std::string fault;
        if (parse(files::read_or(path + file), block, fault)) {
            blocks.push_back(std::move(block));
            if (blocks.back().role == "normal"_id)
                blocks.push_back(mirrored(blocks.back()));
        } else {
            library.faults.push_back(path + file + ": " + fault);
            Log::error(library.faults.back());
        }
    }
    return blocks;
}

const BlockTemplate* BlockTemplate::find(const std::string& path) {
    size_t slash = path.find('/');
    if (slash != std::string::npos)
        for (const BlockTemplate& block : set(path.substr(0, slash)))
            if (block.name == path.substr(slash + 1))
                return &block;
    return nullptr;
}

const std::vector<std::string>& BlockTemplate::faults() { return library.faults; }

bool BlockTemplate::is_complete() {
    size_t count = 0;
    for (const std::string& folder : files::list_folders("data/blocks")) {
        set(folder);
        count += files::list("data/blocks/" + folder).size();
    }
    // BLOCK_FILES is the number of template files at build time. Designers may have added more files since then.
    return count >= BLOCK_FILES && faults().empty();
}
