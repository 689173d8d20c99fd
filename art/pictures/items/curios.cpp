#include "art/pictures/items/curios.h"

#include <cctype>

#include "art/painter/bake.h"
#include "art/pictures/items/gear.h"

using namespace painter;

namespace {

struct Stamp {
    const char* name;
    const char* ramp;      // ramp of the letters abcde, unless the stroke names another one
    const char* second;    // ramp of the letters fghij
    const char* rows;
};

const Stamp STAMPS[] = {
    {"bead",     "steel",  "",      "ed\ndc"},
    {"coin",     "gold",   "",      ".de.\ndedc\neddb\n.cb."},
    {"flame",    "fire",   "",      "..c..\n.cd..\n.ddc.\ncdedc\nceedc\n.cdc."},
    {"eye",      "white",  "glowr", ".dddd.\ned#ijd\neei#id\n.dddc."},
    {"drop",     "glowr",  "",      ".c.\n.d.\nedc\nddb\n.b."},
    {"skull",    "bone",   "",      ".ddd.\ndeedc\nd#d#c\n.ddc.\n.d.c."},
    {"tooth",    "bone",   "",      "ed\ned\nd.\nc."},
    {"star",     "holy",   "",      "..c..\n..d..\ncdedc\n..d..\n..c.."},
    {"bolt",     "spark",  "",      "..dd\n.dd.\ndeee\n..ed\n.ed.\nd..."},
    {"note",     "gold",   "",      "..e..\n..ed.\n..e.d\n..e..\nede..\ndd..."},
    {"bell",     "gold",   "",      "..d..\n.edc.\n.edc.\n.edc.\nedccb\n..d.."},
    {"page",     "bone",   "",      "eeeed\ne~~~d\neeeed\ne~~ed\neeeed\nddddc"},
    {"key",      "gold",   "",      ".d.\ne.c\n.d.\n.d.\n.dc\n.d.\n.dc"},
    {"heart",    "glowr",  "",      "dd.dc\nedddc\nddddb\n.dcb.\n..b.."},
    {"leaf",     "green",  "",      "..de\n.dec\nddc.\nc..."},
    {"hook",     "iron",   "",      "...e.\n...d.\n...d.\ne..d.\ndd.c.\n.ddc."},
    {"snow",     "cold",   "",      "..e..\n.ded.\neddde\n.ded.\n..e.."},
    {"clock",    "gold",   "white", ".dddc.\ndjj#jc\ndjj#jc\ndjj##b\ncjjjjb\n.ccbb."},
    {"lamp",     "bronze", "glow",  ".ddc.\ndcccb\ndijhb\ndjjib\ndhihb\nccbbb"},
    {"mushroom", "red",    "bone",  ".ddd.\ndjdjc\nddddb\n.ji..\n.jh.."},
    {"lock",     "gold",   "",      ".dd..\nd..c.\neddcb\ned#cb\neddcb\ncccbb"},
    {"man",      "canvas", "",      ".e.\nded\n.d.\nd.c"},
};

const Stamp* stamp_of(std::string_view name) {
    for (const Stamp& stamp : STAMPS)
        if (name == stamp.name)
            return &stamp;
    fault(text("no stamp is called '{}'", name));
    return nullptr;
}

void press(Sprite& s, std::string_view name, std::string_view places) {
    size_t colon = name.find(':');
    const Stamp* stamp = stamp_of(name.substr(0, colon));
    if (!stamp)
        return;
    Sprite drawn = grid(stamp->rows, {colon == name.npos ? stamp->ramp : name.substr(colon + 1), stamp->second});
    Mask at = draw_shapes(ICON, ICON, text("d:{}", places));
    for (int y = 0; y < ICON; y++)
        for (int x = 0; x < ICON; x++)
            if (at.at(x, y))
                s.put_over(drawn, x, y);
}

void dye(Sprite& s, std::string_view name, std::string_view shapes) {
    int level = std::isdigit(name.back()) ? name.back() - '0' : -1;
    if (level >= 0)
        name.remove_suffix(1);
    Mask area = s.mask(shapes);
    for (int y = 0; y < ICON; y++)
        for (int x = 0; x < ICON; x++)
            if (Tone old = s.get(x, y); area.at(x, y) && !old.clear())
                s.set(x, y, tone(name, level >= 0 ? level : old.level));
}

void stroke(Sprite& s, std::string_view t) {
    while (!t.empty() && (t.front() == ' ' || t.front() == '\n'))
        t.remove_prefix(1);
    if (t.empty())
        return;
    size_t gap = t.find(' ');
    std::string_view name = t.substr(0, gap), shapes = gap == t.npos ? std::string_view() : t.substr(gap + 1);
    if (name == "x")
        return s.erase(shapes);
    if (name.starts_with('@'))
        return press(s, name.substr(1), shapes);
    if (name.starts_with('/')) {
        name.remove_prefix(1);
        s.turn(-45, 0, 0, 2.5, 13.5);
    }
    char way = name.empty() ? ' ' : name.front();
    if (way == '~' || way == '+' || way == '=')
        name.remove_prefix(1);
    if (way == '=')
        return dye(s, name, shapes);
    int level = name.empty() ? -1 : name.back() - '0';
    if (level < 0 || level >= LEVELS)
        return fault(text("'{}' needs a ramp with its level", t));
    name.remove_suffix(1);
    if (way == '~')
        s.form(name, level, shapes, 3);
    else
        s.part(name, level, shapes, way == '+');
    s.straight();
}

Picture paint(const Curio& curio) {
    std::string_view base = curio.base, strokes = curio.strokes;
    Sprite s = base.empty() ? Sprite(ICON, ICON) : draw_gear(base, curio.ramps);
    while (!strokes.empty()) {
        size_t end = strokes.find(';');
        stroke(s, strokes.substr(0, end));
        strokes = end == strokes.npos ? std::string_view() : strokes.substr(end + 1);
    }
    s.erase("r:0,0,16,1|r:0,15,16,1|r:0,0,1,16|r:15,0,1,16");      // leave room for the outline
    return s.outline();
}

}

PICTURES {
    for (const auto* list : {&uniques(), &set_pieces()})
        for (const Curio& curio : *list)
            add_picture(text("assets/icons/items/{}.png", curio.id), ICON, ICON, [&curio] { return paint(curio); });
}
