#include "game/world/lands/ship/curse_map.h"

#include "engine/files/files.h"
#include "engine/values/text.h"

namespace {

struct LetterGround {
    MapGrid::Kind kind;
    bool sea, marked;
};

// Returns what a letter of the file stands for. `sea`: the cell is under water. `marked`: the letter is a mark.
LetterGround ground_of(char letter) {
    switch (letter) {
    case '#': return {MapGrid::WALL, false, false};
    case '.': return {MapGrid::GROUND_A, false, false};
    case ',': return {MapGrid::GROUND_B, false, false};
    case 'o': return {MapGrid::LOW, false, false};
    case '=': return {MapGrid::VOID, true, false};
    case '~': return {MapGrid::GROUND_B, true, false};
    case '$': return {MapGrid::GROUND_B, true, true};
    default: return {MapGrid::GROUND_A, false, true};
    }
}

int number(const std::string& word) { return int(text::to_number(word)); }

}  // namespace

std::shared_ptr<CurseMap> CurseMap::load(const std::string& name) {
    std::string file = "data/maps/" + name + ".txt", content;
    return files::read(file, content) ? read(content, file) : nullptr;
}

std::shared_ptr<CurseMap> CurseMap::read(const std::string& content, const std::string& file) {
    auto map = std::make_shared<CurseMap>();
    map->_read(content, file);
    return map->grid ? map : nullptr;
}

void CurseMap::_read(const std::string& content, const std::string& file) {
    std::vector<std::string> lines = text::split(content, "\n");
    bool inside = false;
    for (size_t i = 0; i < lines.size(); i++) {
        const std::string& line = lines[i];
        auto expect = [&](bool well, const std::string& otherwise) {
            if (!well)
                faults.push_back(file + ":" + std::to_string(i + 1) + ": " + otherwise);
            return well;
        };
        if (inside) {
            inside = line != "end";
            if (!inside)
                continue;
            Zone& zone = zones.back();
            _read_row(line, zone.at + Cell{0, zone.size.y});
            zone.size = {std::max(zone.size.x, int(line.size())), zone.size.y + 1};
            expect(grid->inside(zone.at + zone.size - Cell{1, 1}), "this row leaves the map");
            continue;
        }
        std::vector<std::string> words = text::split(line, " ", false);
        if (words.empty() || line[0] == '#')
            continue;
        if (words[0] == "size" && expect(words.size() == 3, "expected \"size WIDTH HEIGHT\"")) {
            grid = std::make_shared<MapGrid>(number(words[1]), number(words[2]));
            grid->outdoor = false;
        } else if (words[0] == "block") {
            if (!expect(grid != nullptr, "the size must stand before the first block") ||
                !expect(words.size() > 3, "expected \"block TILES X Y NAME\""))
                return;
            zones.push_back(
                {words[1], words.size() > 4 ? words[4] : "", {number(words[2]), number(words[3])}, {}, int(i) + 2});
            inside = true;
        } else if (words[0] != "size") {
            bool letter = words.size() == 3 && words[0].size() == 1 && words[1] == "Prop",
                 place = words.size() == 5 && words[0] == "at" && words[3] == "Prop";
            if (expect(grid && (letter || place), "expected \"LETTER Prop NAME\" or \"at X Y Prop NAME\""))
                _add_prop(words);
        }
    }
    if (inside) {
        faults.push_back(file + ": the last block has no \"end\"");
        zones.pop_back();
    }
    for (Cell cell : all('d'))
        grid->markers.push_back({"Deco", cell, "small"});
}

void CurseMap::_read_row(const std::string& row, Cell from) {
    for (int i = 0; i < int(row.size()); i++) {
        if (row[size_t(i)] == ' ')
            continue;
        Cell cell = from + Cell{i, 0};
        LetterGround ground = ground_of(row[size_t(i)]);
        grid->put(cell, ground.kind);
        if (ground.sea)
            grid->extra_water.insert(cell);
        if (ground.sea && ground.kind != MapGrid::VOID) {
            near_sea.insert(cell);
            grid->block(cell);
        }
        if (ground.marked)
            marks[row[size_t(i)]].push_back(cell);
    }
}

// Places a prop on every cell with this letter, or on a single cell ("at X Y").
void CurseMap::_add_prop(const std::vector<std::string>& words) {
    if (words[0] == "at")
        return grid->markers.push_back({"Prop", {number(words[1]), number(words[2])}, words[4]});
    for (Cell cell : all(words[0][0]))
        grid->markers.push_back({"Prop", cell, words[2]});
}

const std::vector<Cell>& CurseMap::all(char mark) const {
    static const std::vector<Cell> NONE;
    auto found = marks.find(mark);
    return found == marks.end() ? NONE : found->second;
}

Cell CurseMap::first(char mark) const { return all(mark).empty() ? Cell{-1, -1} : all(mark).front(); }

Cell CurseMap::landing(Cell beside) const {
    for (Cell step : {Cell{0, 1}, {1, 0}, {-1, 0}, {0, -1}, {1, 1}, {-1, 1}})
        if (grid->walkable(beside + step))
            return beside + step;
    return grid->nearest_walkable_cell(beside, 8);
}

int CurseMap::zone_of(Cell c) const {
    for (size_t i = 0; i < zones.size(); i++)
        if (zones[i].has(c))
            return int(i);
    return -1;
}

int CurseMap::zone_named(const std::string& name) const {
    for (size_t i = 0; i < zones.size(); i++)
        if (zones[i].name == name)
            return int(i);
    return -1;
}

int CurseMap::wall_end(const Zone& zone) const {
    int end = zone.at.x;
    for (int x = zone.at.x; x < zone.at.x + zone.size.x; x++)
        for (int y = zone.at.y; y < zone.at.y + zone.size.y; y++)
            if (MapGrid::is_ground(grid->at({x, y})))
                end = x + 2;
    return end;
}
