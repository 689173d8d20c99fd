#include <algorithm>
#include <cmath>

#include "art/painter/bake.h"

using namespace painter;

// Items that are carried but not worn: gold, potions, runes, gems, essences, keys.
namespace {

constexpr int SIZE = 16;

std::string item(std::string_view name) { return text("assets/icons/items/{}.png", name); }

Picture gold() {
    Sprite s(SIZE, SIZE);
    for (auto [x, y] : {std::pair(5.0, 12.6), std::pair(10.8, 12.8), std::pair(8.0, 10.6), std::pair(4.6, 9.8), std::pair(11.4, 9.6), std::pair(8.0, 7.0)})
        s.form("gold", 4, text("e:{},{},2.9,1.7", x, y), 2).tone(5, text("d:{},{}", int(x - 1), int(y - 1))).tone(2, text("r:{},{},3,1", x - 1, y + 0.7));
    return s.outline();
}

Picture potion() {
    return figure(R"(
.....kll......
.....kmm......
....pppqp.....
.....pq.......
.....pq.......
....pq.qp.....
...pq...pp....
..pccbbccbp...
.pqdeccddcbp..
.pdeedddddcb..
.pdeddddddcb..
.pcddddddccb..
..pcccccccb...
...pbbbbbp....
)", {"glowr", "", "wood", "glass"}).fit(16, 16);
}

// Ten rune stones with their signs, from the least to the most valuable.
constexpr struct Rune {
    const char *id, *light, *sign;
} RUNES[] = {
    {"rune_ember", "fire", "k:8,4 8,11|k:8,6 5,9|k:8,6 11,9"},   {"rune_frost", "cold", "k:8,4 8,11|k:5,6 11,10|k:11,6 5,10"},
    {"rune_thunder", "spark", "k:9,4 6,8 10,8 7,12"},            {"rune_blight", "poison", "k:6,4 6,11|k:6,4 10,7 6,9"},
    {"rune_edge", "white", "k:8,4 8,12|k:6,6 8,4 10,6"},         {"rune_haste", "glass", "k:5,5 8,8 5,11|k:8,5 11,8 8,11"},
    {"rune_gnaw", "glowr", "k:5,5 8,11 11,5|k:8,5 8,7"},         {"rune_rage", "ember", "k:5,11 5,5 8,8 11,5 11,11"},
    {"rune_luck", "glowg", "k:8,4 11,8 8,12 5,8 8,4"},           {"rune_king", "gold", "k:5,5 5,10 11,10 11,5|k:8,4 8,10|k:5,12 11,12"},
};

Picture rune(const char* light, const char* sign) {
    Sprite s(SIZE, SIZE);
    Part p = s.form("stone", 4, "p:5,1.4 11,1.2 14,4.6 14.4,11 11.4,14.6 5,14.8 1.8,11.4 1.6,5", 5);
    p.tone(3, sign, light).tone(2, "d:3,11 12,3 4,13");
    return s.outline();
}

// Each kind of gem has its own cut. There are three grades: chipped, whole, and flawless with a gleam.
struct Gem {
    const char *id, *ramp;
    std::vector<std::pair<double, double>> corners;
};
const std::vector<Gem>& gems() {
    static const std::vector<Gem> LIST = {
        {"ruby",     "glowr",  {{5, 2}, {11, 2}, {14, 5}, {14, 11}, {11, 14}, {5, 14}, {2, 11}, {2, 5}}},
        {"sapphire", "spark",  {{8, 1}, {13, 5}, {13, 11}, {8, 15}, {3, 11}, {3, 5}}},
        {"topaz",    "gold",   {{8, 1}, {15, 8}, {8, 15}, {1, 8}}},
        {"emerald",  "poison", {{4, 3}, {12, 3}, {14, 5}, {14, 11}, {12, 13}, {4, 13}, {2, 11}, {2, 5}}},
        {"obsidian", "void",   {{9, 1}, {14, 6}, {12, 13}, {5, 15}, {2, 10}}},
    };
    return LIST;
}

Picture gem(const Gem& kind, int grade) {
    Sprite s(SIZE, SIZE);
    // A flat facet in the middle and one for each side, lit according to its direction.
    std::string whole = "p:", table = "p:";
    auto inner = [](double v) { return 8 + (v - 8) * 0.52; };
    for (auto [x, y] : kind.corners) {
        whole += text("{},{} ", x, y);
        table += text("{},{} ", inner(x), inner(y));
    }
    s.part(kind.ramp, 3, whole, 0);
    for (size_t i = 0; i < kind.corners.size(); i++) {
        auto [x, y] = kind.corners[i];
        auto [u, v] = kind.corners[(i + 1) % kind.corners.size()];
        double mx = (x + u) / 2 - 8, my = (y + v) / 2 - 8, light = -(0.6 * mx + 0.8 * my) / std::hypot(mx, my);
        s.part(kind.ramp, std::clamp(int(std::lround(2.8 + light * 1.8)), 1, 5), text("p:{},{} {},{} {},{} {},{}", x, y, u, v, inner(u), inner(v), inner(x), inner(y)), 0);
    }
    s.part(kind.ramp, 4, table, 0).tone(5, "p:0,0 10,0 0,13").tone(3, "p:12,7 12,12 7,12");
    if (grade == 1) {
        s.erase("p:9,0 16,0 16,9 12,10 9,8 10,5");
        s.part(kind.ramp, 4, "p:12,11 14.6,12 13,14.4 11,13.4", 1).tone(2, "d:13,13 12,13");
    }
    s.outline();
    if (grade == 3)
        s.dots("white", 5, "2,1 2,2 2,3 1,2 3,2 13,12 13,13 13,14 12,13 14,13");
    return s;
}

Picture essence(const char* ramp, int size) {
    Sprite s(SIZE, SIZE);
    double r = 2.6 + size * 0.7;
    s.part(ramp, 2, text("8,{} {},8 {},{} 8,{} {},{} {},8", 8 - r * 2.1, 8 + r, 8 + r * 0.8, 8 + r * 0.9, 8 + r * 1.3, 8 - r * 0.8, 8 + r * 0.9, 8 - r), 0);
    s.part(ramp, 3, text("8,{} {},9 8,{} {},9", 8 - r * 1.4, 8 + r * 0.7, 8 + r, 8 - r * 0.7), 0);
    s.part(ramp, 4, text("e:7.6,9.4,{},{}", r * 0.5, r * 0.5), 0).tone(5, "d:7,9 7,8");
    s.dots(ramp, 4, size > 1 ? "3,4 12,3 13,10" : "4,5 11,4");
    return s.outline();
}

Picture key(const char* metal, const char* stone, int kind) {
    Sprite s(SIZE, SIZE);
    if (kind == 2) {                        // the heart of an echo
        s.form(stone, 3, "8,14! 2,8 2.4,3.4 6,2.6 8,5! 10,2.6 13.6,3.4 14,8", 5);
        s.part(metal, 4, "k:8,5 8,8 6,10|k:8,8 10,9", 0);
        return s.outline();
    }
    if (kind == 0)                          // a broken piece
        return figure(R"(
..dddd....
.deeddcb..
deeppddcb.
ddpsspcbb.
ddpsrpcbb.
.ddppccbb.
..ddccbbdc
...bbb.edd
......edd.
.....d.dcb
......d...
)", {metal, "", "", stone}).fit(SIZE, SIZE, 1);
    s.turn(-45, 0, 0, 5.4, 10.6);
    s.part(metal, 3, "p:1,-.9 11,-.9 11,.9 1,.9", 0).tone(4, "p:1,-1 11,-1 11,0 1,0");
    s.part(metal, 3, "p:7,.6 8.4,.6 8.4,4 7,4|p:9.6,.6 11,.6 11,3.4 9.6,3.4", 0);
    s.part(metal, 4, "e:-.6,0,3.3,3.3|-e:-.6,0,1.6,1.6", 0);
    s.part(stone, 4, "e:-.6,0,1.5,1.5", 0);
    s.straight();
    return s.outline();
}

}

PICTURES {
    add_picture(item("gold"), SIZE, SIZE, gold);
    add_picture(item("potion"), SIZE, SIZE, potion);
    for (const Rune& r : RUNES)
        add_picture(item(r.id), SIZE, SIZE, [&r] { return rune(r.light, r.sign); });
    add_picture(item("rune"), SIZE, SIZE, [] { return rune("fire", RUNES[0].sign); });
    for (const Gem& kind : gems())
        for (int grade = 1; grade <= 3; grade++)
            add_picture(item(text("gem_{}_{}", kind.id, grade)), SIZE, SIZE, [&kind, grade] { return gem(kind, grade); });
    add_picture(item("gem"), SIZE, SIZE, [] { return gem(gems()[0], 2); });
    add_picture(item("ess_magic"), SIZE, SIZE, [] { return essence("spark", 1); });
    add_picture(item("ess_rare"), SIZE, SIZE, [] { return essence("gold", 2); });
    add_picture(item("ess_legend"), SIZE, SIZE, [] { return essence("fire", 3); });
    add_picture(item("essence"), SIZE, SIZE, [] { return essence("spark", 2); });
    struct Lock {
        const char *name, *metal, *stone;
    };
    static const Lock LOCKS[] = {{"blood", "bronze", "glowr"}, {"bone", "bone", "glowg"}, {"fire", "iron", "fire"}, {"gate", "steel", "shadow"}};
    for (const Lock& lock : LOCKS) {
        add_picture(item(text("key_frag_{}", lock.name)), SIZE, SIZE, [&lock] { return key(lock.metal, lock.stone, 0); });
        add_picture(item(text("key_{}", lock.name)), SIZE, SIZE, [&lock] { return key(lock.metal, lock.stone, 1); });
        add_picture(item(text("key_heart_{}", lock.name)), SIZE, SIZE, [&lock] { return key(lock.metal, lock.stone, 2); });
    }
    add_picture(item("key_beyond"), SIZE, SIZE, [] { return key("gold", "holy", 1); });
    add_picture(item("key"), SIZE, SIZE, [] { return key("bronze", "glowr", 1); });
    // The morning star that becomes stronger together with its owner.
    add_picture(item("artifact_morning_star"), SIZE, SIZE, [] {
        Sprite s(SIZE, SIZE);
        s.turn(-45, 0, 0, 3, 13);
        s.part("violet", 4, "p:-1,-.9 8,-.9 8,.9 -1,.9", 0);
        s.straight();
        s.part("gold", 3, "p:11,.6 12,3.6 15.4,4.6 12.4,6.4 13,10 10.4,7.4 7,9 8.4,5.6 6.4,2.6 9.6,3.6", 0).tone(4, "p:11,.6 12,3.6 10,6 6,3");
        s.part("holy", 5, "e:10.6,5.2,1.8,1.8", 0);
        return Picture(s.outline());
    });
}
