#pragma once
#include "engine/canvas/canvas.h"
#include "engine/values/id.h"

#include <string>
#include <utility>
#include <vector>

// Names beside their marks on a map, none over another or over a mark. All marks are told first; then each
// name takes the nearest free room, and one that had to go farther is tied to its mark by a line.
class MapNames {
public:
    void keep_free(Rect area) { _taken.push_back(area); }
    void add(Vec2 mark, const std::string& name, Color color, const std::string& role = "", Id place = {});
    void draw(Canvas& canvas);                     // the first ones have the choice
    Id pick(Vec2 at) const;                        // the place whose name is there; none

private:
    struct Name {
        Vec2 mark;
        std::string text, role;
        Color color;
        Id place;
    };
    bool _free(Rect area) const;
    bool _put(Canvas& canvas, const Name& name, double gap, bool with_role);
    std::vector<Name> _names;
    std::vector<Rect> _taken;                      // px
    std::vector<std::pair<Id, Rect>> _drawn;       // names of places
};
