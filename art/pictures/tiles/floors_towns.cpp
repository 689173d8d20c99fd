// Pictures laid into the squares of the towns.

#include "art/pictures/tiles/laid_floors.h"

using namespace land;

// A large sun laid into the village square.
PROP(village_sun) {
    const Round round{130, 97, 128};
    Sprite s(260, 194);
    round.rings(s, {{1, "lime", 2}, {.985, "lime", 3}, {.94, "slate", 1}, {.925, "slate", 2}});
    for (int i = 0; i < 48; i++)                        // stars
        s.part("lime", i % 4 ? 3 : 4, "l:" + round.at(i * M_PI / 24 + .065, .87) + (i % 4 ? ",.9" : ",1.6") + round.at(i * M_PI / 24 + .07, .872) + ",.9", 0);
    for (int i = 0; i < 16; i++) {
        const double turn = i * M_PI / 8;
        if (i % 2) {
            std::string left, right;
            for (int k = 0; k <= 8; k++) {              // every second ray is a flame
                const double far = .46 + k * .042, sway = .05 * std::sin(k * .9), half = .115 * (1 - k / 8.0);
                left += round.at(turn + sway - half, far);
                right = round.at(turn + sway + half, far) + right;
            }
            s.part("rust", 3, "p:" + left + right, 0);
        } else {
            s.part("bronze", 3, "p:" + round.at(turn - .14, .46) + round.at(turn, .83) + round.at(turn + .14, .46), 0);
            s.part("bronze", 4, "p:" + round.at(turn - .14, .46) + round.at(turn, .83) + round.at(turn, .46), 0);
        }
    }
    round.rings(s, {{.5, "rust", 2}, {.48, "bronze", 4}, {.4, "bronze", 3}, {.37, "lime", 3}, {.3, "slate", 2}});
    return laid(s, 3, .9);
}

// A large snowflake.
PROP(frost_star, NO_CAP | NO_DRIFT) {
    const Round round{102, 76, 100};
    Sprite s(204, 152);
    round.rings(s, {{1, "lime", 2}, {.98, "lime", 3}, {.92, "ice", 1}, {.9, "royal", 2}});
    for (int i = 0; i < 6; i++) {
        const double turn = i * M_PI / 3 + M_PI / 6;
        auto at = [&](double along, double off) { return round.at(turn + std::atan2(off, along), std::hypot(along, off)); };
        s.part("ice", 4, "l:" + at(0, 0) + ",3" + at(.84, 0) + ",2", 0);
        for (auto [along, out] : {std::pair(.3, .13), std::pair(.48, .2), std::pair(.66, .14)})
            for (int side : {-1, 1})
                s.part("ice", 4, "l:" + at(along, 0) + ",2" + at(along + out * .75, side * out) + ",1.5", 0);
        s.part("rime", 4, "l:" + at(.1, 0) + ",1.1" + at(.8, 0) + ",.9", 0);
        s.part("rime", 4, "p:" + at(.78, 0) + at(.83, .05) + at(.89, 0) + at(.83, -.05), 0);
        s.part("ice", 3, "p:" + round.at(turn + M_PI / 6, .62) + round.at(turn + M_PI / 6 + .09, .73) + round.at(turn + M_PI / 6, .84) + round.at(turn + M_PI / 6 - .09, .73), 0);
    }
    round.rings(s, {{.2, "ice", 2}, {.17, "rime", 4}, {.1, "ice", 3}});
    return laid(s, 4, .92);
}

// A clock of lamps, one for each hour of the watch. The lamp that stands for the gate is out.
PROP(watch_round) {
    constexpr int HOURS = 12;
    const Round round{130, 97, 128};
    Sprite s(260, 194);
    round.rings(s, {{1, "lime", 2}, {.985, "lime", 4}, {.945, "dusk", 2}, {.925, "royal", 1}, {.61, "lime", 3}, {.59, "dusk", 2}, {.57, "slate", 2}});
    for (int i = 0; i < 4 * HOURS; i++)                 // footsteps
        if (i % 4)
            s.part("lime", 3, "l:" + round.at((i / 4.0) * 2 * M_PI / HOURS, .7) + ",.8" + round.at((i / 4.0) * 2 * M_PI / HOURS, i % 2 ? .77 : .84) + ",.8", 0);
    for (int i = 0; i < HOURS; i++) {
        const double turn = i * 2 * M_PI / HOURS - M_PI / 2, x = round.x + round.r * .77 * std::cos(turn), y = round.y + round.r * .77 * Round::SLANT * std::sin(turn);
        s.part("bronze", i ? 3 : 1, text("p:{},{} {},{} {},{} {},{} {},{}", x - 8, y - 5, x, y - 12, x + 8, y - 5, x + 6, y + 9, x - 6, y + 9), 0);
        s.part(i ? "bone" : "dusk", i ? 4 : 1, text("r:{},{},8,9", x - 4, y - 3), 0);
        s.part("bronze", i ? 2 : 1, text("r:{},{},1.4,9", x - .7, y - 3), 0);
    }
    for (int i = 0; i < 16; i++) {                      // rays of light from the keeper's lamp
        const double turn = i * M_PI / 8 + M_PI / 16;
        s.part("bronze", i % 2 ? 2 : 3, "p:" + round.at(turn - .12, .24) + round.at(turn, i % 2 ? .42 : .55) + round.at(turn + .12, .24), 0);
    }
    round.rings(s, {{.27, "bronze", 2}, {.25, "bone", 4}, {.19, "bronze", 3}, {.17, "royal", 1}});
    s.part("bone", 4, text("p:{},{} {},{} {},{} {},{}", round.x - 8, round.y, round.x, round.y - 10, round.x + 8, round.y, round.x, round.y + 10), 0);
    return laid(s, 6, .9);
}

// Ten places around a fire, connected by lines.
PROP(tellers_ring) {
    constexpr const char* OWN[] = {"sea", "violet", "ice", "toad", "brine", "royal", "red", "teal", "bronze", "iron"};
    constexpr int PLACES = 10;
    const Round round{134, 100, 132};
    Sprite s(268, 200);
    round.rings(s, {{1, "lime", 2}, {.985, "lime", 4}, {.945, "ink", 1}, {.925, "dusk", 2}});
    auto place = [&](int i) { return round.at((i + .5) * 2 * M_PI / PLACES, .79); };
    for (auto [ramp, level, half] : {std::tuple("ink", 1, 3.6), std::tuple("lime", 3, 2.2)})
        for (int i = 0; i < PLACES; i++)
            s.part(ramp, level, "l:" + place(i) + text(",{}", half) + place(i + 3) + text(",{}", half), 0);
    for (int i = 0; i < PLACES; i++) {
        const double turn = (i + .5) * 2 * M_PI / PLACES;
        const Round seat{round.x + round.r * .79 * std::cos(turn), round.y + round.r * .79 * Round::SLANT * std::sin(turn), 15};
        seat.rings(s, {{1, "ink", 1}, {.87, "lime", 4}, {.66, OWN[i], 2}, {.4, OWN[i], 4}});
        for (double side : {-.11, 0.0, .11})
            s.part("lime", 3, "l:" + round.at(turn + M_PI / PLACES + side, .8) + ",1" + round.at(turn + M_PI / PLACES + side, side == 0 ? .88 : .85) + ",.8", 0);
    }
    round.rings(s, {{.4, "ink", 1}, {.385, "lime", 4}, {.35, "ink", 1}});
    return aside(laid(s, 8, .93), 16, -10);
}

// The tavern's emblem, laid into the ground.
PROP(tavern_moon) {
    const Round round{122, 91, 120};
    Sprite s(244, 182);
    round.rings(s, {{1, "lime", 2}, {.985, "lime", 3}, {.94, "ink", 1}, {.925, "royal", 1}});
    for (auto [turn, far, size] : {std::tuple(-.1, .74, .13), std::tuple(.55, .8, .06), std::tuple(-.75, .78, .08), std::tuple(1.15, .72, .09), std::tuple(-1.35, .8, .06), std::tuple(.25, .56, .05), std::tuple(-.42, .57, .05)}) {
        std::string star;
        const double x = round.x + round.r * far * std::cos(turn), y = round.y + round.r * far * Round::SLANT * std::sin(turn);
        for (int i = 0; i < 8; i++)
            star += Round{x, y, round.r * size * (i % 2 ? .34 : 1)}.at(i * M_PI / 4, 1);
        s.part("lime", 4, "p:" + star, 0);
    }
    const Round moon{round.x - 14, round.y, round.r * .76}, night{round.x + 8, round.y, round.r * .6};
    s.part("bone", 3, moon.disc(1) + "|-" + night.disc(1), 0)
        .tone(4, moon.disc(.95) + "|-" + Round{round.x + 2, round.y + 2, round.r * .68}.disc(1)).tone(2, "e:26,76,5,4|e:34,112,7,5|e:52,138,4,3|e:48,50,4,3");
    return laid(s, 12, .93);
}
