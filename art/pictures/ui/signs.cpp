// The small pictures over the words of the HUD's menu.

#include "art/painter/bake.h"
#include "art/painter/grid.h"

using namespace painter;

namespace {

constexpr int SIZE = 14;

struct Sign {
    const char *name, *rows;
    std::vector<std::string_view> ramps;
};
const std::vector<Sign>& signs() {
    static const std::vector<Sign> LIST = {
        {"skills", R"(
.....ee.....
.....ed.....
....eedc....
.eeeeedddcc.
eeeddddddccc
.ddddccccbb.
...dddccb...
..eddc.ccb..
..dd....cb..
.dc......bb.
)", {"gold"}},
        {"home", R"(
.....dd..jj.
....eddc.ih.
...eddcccih.
..eddccccbh.
.eddccccccb.
eddccccccccb
.jiiiiiiihh.
.jinniihffh.
.jinniihffh.
.jiiiiihffg.
)", {"red", "wood", "gold"}},
        {"bag", R"(
....dc.cd...
.....dccb...
....nnnnm...
....dccbb...
..eedddccbb.
.eeddddcccbb
.eddnnddccbb
.edddnmdccbb
.dddccccccbb
..ccccbbbbb.
)", {"leath", "", "gold"}},
        {"menu", R"(
eeeeeeeeeedc
dccccccccccb
............
............
eeeeeeeeeedc
dccccccccccb
............
............
eeeeeeeeeedc
dccccccccccb
)", {"gold"}},
    };
    return LIST;
}

}  // namespace

PICTURES {
    for (const Sign& sign : signs())
        add_picture(text("assets/ui/gothic/sign_{}.png", sign.name), SIZE, SIZE, [&sign] { return figure(sign.rows, sign.ramps).fit(SIZE, SIZE); });
}
