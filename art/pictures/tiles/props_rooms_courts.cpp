// Large props in the middle of the lands of act 1: the houses and tombs of their lords.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// The hall of Tusk: hides stretched over poles, with the teeth of a very large animal at its entrance.
PROP(tusk_hall) {
    constexpr int W = 156, MIDDLE = W / 2;
    Sprite s(W, 124);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.form("tree", 2, both("l:50,40,2.2 66,4,1.4|l:62,34,2 84,2,1.2"), 2);                          // the poles
    Part roof = s.form("rust", 3, "3,117! 10,84 26,56 48,34 68,24 88,24 108,34 130,56 146,84 153,117!", 20);
    texture(s, roof, [&](int x, int y) {  // hides, sewn together
        const Tone t = s.get(x, y);
        const double worn = hills(x / 11.0, y / 8.0, 64, 4);
        return worn < .3 ? t.darker(1) : t;
    });
    s.part("leath", 1, both("k:66,26 44,58 30,114|k:50,34 24,74 12,114|k:20,72 40,66|k:12,94 34,90"), 0);
    s.part("leath", 4, both("d:62,31 58,36 54,42 50,48 46,54 43,61 40,69 38,77 36,85 34,93 32,101"), 0);  // stitches
    s.form("red", 2, "p:112,50 126,58 122,74 108,66", 2).tone(4, "d:113,52 118,55 123,58 121,66 119,72 113,68 109,64");
    s.part("ink", 0, "44,117! 45,88 56,66 78,52 100,66 111,88 112,117!", 2);
    // Firelight inside.
    texture(s, s.part("ink", 0, "48,117! 49,90 59,70 78,57 97,70 107,90 108,117!", 0), [](int x, int y) {
        const double far = std::hypot((x + .5 - MIDDLE) / 30, (y - 112) / 46.0) + .16 * (hills(x / 7.0, y / 5.0, 64, 3) - .5);
        return far > .95 ? tone("ink", 0) : tone("ember", far + ordered(x, y) * .1 > .62 ? 0 : far + ordered(x, y) * .1 > .36 ? 1 : 2);
    });
    // Imps around the fire.
    s.form("hair", 0, "56,117! 57,104 61,97 66,104 68,117!|88,117! 90,101 95,95 99,102 101,117!", 2);
    s.part("ink", 0, "l:59,99,1 56,92,.5|l:63,99,1 66,92,.5|l:92,97,1 89,90,.5|l:98,97,1 101,90,.5", 0);
    s.form("tree", 3, "l:66,116,2 90,112,1.8|l:67,112,1.8 90,117,2", 1);
    for (auto [x, y, size] : {std::tuple(71, 112, 1.1), std::tuple(86, 112, 1.0), std::tuple(78, 113, 1.9)})
        flame(s, x, y, size, x % 2);
    for (auto [x, y] : {std::pair(66, 78), std::pair(88, 74)})
        s.dots("fire", 5, text("{},{} {},{}", x, y, x + 5, y));
    // The upper teeth.
    for (auto [x, y, high] : {std::tuple(50, 76, 9), std::tuple(57, 66, 11), std::tuple(66, 58, 10)})
        s.form("bone", 4, both(text("{},{}! {},{} {},{}!", x - 3.4, y + 1.5, x + .6, y + high, x + 3.4, y - 2)), 2);
    s.form("bone", 3, both("l:36,120,8.4 24,100,8.6 23,76,7.6 34,50,6 54,28,4.2 82,8,1.2"), 7);  // two very large tusks
    s.part("bone", 1, both("k:17,108 30,103|k:16,101 30,97|k:27,60 39,65|k:30,55 42,60"), 0);
    s.part("iron", 3, both("l:17,88,1.7 32,87,1.7|l:37,45,1.5 46,52,1.5"), 1).tone(4, both("k:17,87 25,87"));
    s.form("bone", 4, both("l:70,30,3.2 56,31,2.8 47,24,2 45,14,.7"), 2);  // the horns of the skull
    s.form("bone", 4, "63,30! 66,22 78,19 90,22 93,30! 88,38 86,50 78,55 70,50 68,38", 6);
    s.part("ink", 0, both("p:66,31 75,35 73,40 67,37|p:75,45 77,50 74,49"), 0).tone(4, both("r:70,35,2,2"), "fire");
    for (auto [x, y] : {std::pair(10, 112), std::pair(146, 112), std::pair(134, 117)}) {  // smaller imps in front
        s.form("bone", 3, text("e:{},{},5.4,5|r:{},{},6,5", x, y, x - 3, y + 1), 3);
        s.part("ink", 0, text("e:{},{},1.4,1.6|e:{},{},1.4,1.6", x - 2.2, y + .8, x + 2.2, y + .8), 0);
    }
    return on_ground(finished(s), MIDDLE, 118, 76, 7);
}

// A cloister whose corridors form a cross.
PROP(cross_walk) {
    constexpr int W = 178, FOOT = 118, BAY = 38, FIRST = 32;
    Sprite s(W, 122);
    Part roof = s.part("slate", 3, "p:4,50 24,20 154,20 174,50");
    shingles(s, roof, "slate", 3, 5, 7);
    roof.light(-1, "p:140,20 154,20 174,50 158,50");
    s.form("lime", 4, "r:22,17,134,4", 2);
    s.part("lime", 3, "r:10,50,158,64");
    Part wall = s.part("lime", 3, "r:10,50,158,64", 0);
    courses(s, wall, "lime", 3, 7, 13);
    wall.light(-1, "r:10,50,158,4");
    for (int bay = 0; bay < 4; bay++) {
        const double x = FIRST + bay * BAY;
        auto arch = [x](double in) { return text("{},113! {},{} {},{} {},{} {},{} {},113!", x - 16 + in, x - 16 + in, 76.0, x - 11 + in * .7, 64 + in * .7, x, 55 + in, x + 11 - in * .7, 64 + in * .7, x + 16 - in, 76.0) ; };
        s.form("lime", 5, arch(-1.5), 3);
        s.part("ink", 0, arch(2), 1).tone(1, text("e:{},92,17,26", x), "tree").tone(2, text("e:{},96,13,18", x), "tree");
        if (bay == 0 || bay == 3) {                                                       // a person who walks there
            s.form("ink", 3, text("{},113! {},92 {},80 {},74 {},80 {},92 {},113!", x - 8, x - 7, x - 4, x, x + 4, x + 7, x + 8), 5);
            s.part("ink", 0, text("e:{},82,2.6,3.4", x), 0);
            s.part("fire", 4, text("e:{},94,1.8,2.2", x + (bay ? -4 : 4)), 0).tone(5, text("d:{},93", int(x) + (bay ? -4 : 4)));
        } else {
            s.part("iron", 3, text("k:{},60 {},72", x, x), 0);
            great_lantern(s, x, 74);
        }
        if (bay == 0 || bay == 3)
            s.form("lime", 4, text("r:{},101,30,12", x - 15), 2).tone(2, text("k:{},106 {},106|k:{},101 {},106|k:{},106 {},112", x - 14, x + 14, x - 4, x - 4, x + 5, x + 5));
    }
    for (int i = 0; i < 5; i++) {                                                           // slender pillars in pairs
        const double x = FIRST - BAY / 2.0 + i * BAY;
        s.form("lime", 5, text("r:{},78,4,32|r:{},78,4,32", x - 4.5, x + .5), 2);
        s.form("lime", 5, text("p:{},72 {},72 {},79 {},79", x - 7, x + 7, x + 5, x - 5), 2);
        s.form("lime", 4, text("r:{},108,14,6", x - 7), 2);
    }
    s.form("lime", 5, "r:6,49,166,4", 2);
    s.form("lime", 4, "p:61,50 89,6 117,50", 3);  // the gable, with an eye carved in it
    s.part("lime", 2, "p:67,47 89,13 111,47", 0);
    s.form("lime", 5, "e:89,36,10.5,10.5", 2);
    s.part("ink", 0, "e:89,36,8,8", 0).tone(3, "e:89,36,7,7", "glowr").tone(4, "e:88,35,4,4", "glowr");
    for (int i = 0; i < 4; i++)
        s.part("ink", 0, text("k:{},{} {},{}", 89 + 7 * std::cos(i * M_PI / 4), 36 + 7 * std::sin(i * M_PI / 4), 89 - 7 * std::cos(i * M_PI / 4), 36 - 7 * std::sin(i * M_PI / 4)), 0);
    s.form("gold", 4, "r:88,0,2,9|r:85,2,8,2", 1);
    s.form("lime", 4, "r:4,113,170,6", 2);
    stamp(s, 4, 100, land.a.growth, "..e.... .dee... deede.. cddede. ccddcde bccdcdd");
    stamp(s, 160, 56, land.a.growth, "..e.e.. deedde. cddedde .cddcd. ..cddc. ...cd.. ...dc.. ....d..");
    stamp(s, 12, 48, land.a.growth, "..ee.e... deeddede. cddecdded .cd..cdd. .d...cd.. ......d..");
    return on_ground(finished(s), W / 2.0, FOOT, 88, 7);
}

// A calendar of twelve moons on the floor.
PROP(moon_floor) {
    constexpr int W = 204, H = 124;
    constexpr double CX = W / 2.0, CY = H / 2.0;
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = (x + .5 - CX) / (CX - 1), dy = (y + .5 - CY) / (CY - 1), far = std::hypot(dx, dy), turn = std::atan2(dy, dx) / (2 * M_PI) + .5;
            if (far > 1)
                continue;
            const bool ray = std::abs(std::fmod(turn * 16 + .5, 1.0) - .5) < .5 * (1 - (far - .3) / .4);
            s.set(x, y, far > .965 ? tone("ink", 1) : far > .93 ? tone("bronze", 3) : far > .7 ? tone("ooze", 1) : far > .67 ? tone("bronze", 3) : far > .3 && ray ? tone("ooze", 4) : tone("ooze", 2));
        }
    for (int i = 0; i < 12; i++) {  // from new moon to full moon and back
        const double a = i * M_PI / 6 - M_PI / 2, x = CX + std::cos(a) * .815 * CX, y = CY + std::sin(a) * .815 * CY, gone = (i < 6 ? i : i - 12) * 2.6;
        s.part("ooze", 3, text("e:{},{},7.6,5.4", x, y), 0);
        if (i != 11)
            s.part("bone", 3, i == 0 ? text("e:{},{},7,5", x, y) : text("e:{},{},7,5|-e:{},{},7,5.6", x, y, x + (gone > 0 ? 15.6 - gone : -15.6 - gone), y), 0);
    }
    s.part("bronze", 3, text("e:{},{},30,19", CX, CY), 0).tone(1, text("e:{},{},27.6,17", CX, CY), "ooze");
    s.part("bone", 3, text("e:{},{},13,9.6|r:{},{},13,7", CX, CY - 3, CX - 6.5, CY + 4), 0);  // a skull in the middle
    s.part("ink", 0, text("e:{},{},3.6,3|e:{},{},3.6,3|p:{},{} {},{} {},{}", CX - 5.4, CY - 1, CX + 5.4, CY - 1, CX, CY + 2, CX + 2, CY + 5, CX - 2, CY + 5), 0);
    s.part("ink", 0, text("k:{},{} {},{}|k:{},{} {},{}|k:{},{} {},{}", CX - 3, CY + 8, CX - 3, CY + 10, CX, CY + 8, CX, CY + 10, CX + 3, CY + 8, CX + 3, CY + 10), 0);
    for (int y = 0; y < H; y++)  // a mosaic of small worn stones
        for (int x = 0; x < W; x++)
            if (Tone t = s.get(x, y); !t.clear() && (x % 4 == 3 || y % 4 == 3 || grain(x / 4, y / 4, 6) < .14))
                s.set(x, y, t.darker(t.level > 1));
    return s;
}

// A ring of skulls around a light, with arm and leg bones in front.
PROP(bone_rose) {
    constexpr int W = 228, H = 144;
    constexpr double CX = W / 2.0, CY = H / 2.0, BACK = -.42;                               // a wall stands behind it
    Sprite s(W, H);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++) {
            const double dx = x + .5 - CX, dy = y + .5 - CY, far = std::hypot(dx / CX, dy / CY), near = std::hypot(dx / 62, dy / 35);
            const bool fan = far < 1 && dy / CY > BACK * far;
            if (!fan && near > 1)
                continue;
            s.set(x, y, tone("crypt", (fan && far > .96) || (!fan && near > .93) ? 4 : near < 1 ? 1 : 2));
        }
    auto at = [&](double turn, double wide, double high) { return std::pair(CX + std::cos(turn) * wide, CY + std::sin(turn) * high); };
    for (int i = 0; i <= 34; i++) {
        const double turn = -.36 + i * (M_PI + .72) / 34;
        auto [x0, y0] = at(turn, 71, 44);
        auto [x1, y1] = at(turn, 102, 64);
        s.form("bone", i % 2 ? 2 : 3, text("l:{},{},1.5 {},{},1.5|e:{},{},2.6,2|e:{},{},2.8,2.2", x0, y0, x1, y1, x0, y0, x1, y1), 2);
    }
    for (int i = 0; i < 22; i++) {
        auto [x, y] = at((i * 7 % 22 + .5) * M_PI / 11, 51, 29.5);
        s.form("bone", 3, text("e:{},{},5,4.2|r:{},{},5,4", x, y, x - 2.5, y + 1), 3);
        s.part("ink", 0, text("e:{},{},1.4,1.4|e:{},{},1.4,1.4", x - 2, y + .8, x + 2, y + .8), 0);
    }
    s.erase(text("e:{},{},33,22", CX, CY));
    return s;
}

// The head of a very large statue of a king, half sunk in the marsh.
PROP(drowned_king) {
    constexpr int W = 104, MIDDLE = W / 2, LINE = 78;
    Sprite s(W, 94);
    const char* stone = "lime";
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    Part head = s.form(stone, 3, "18,80! 17,58 20,40 34,32 52,30 70,32 84,40 87,58 86,80!", 18);
    texture(s, head, [&](int x, int y) {                                                          // traces of rain
        const Tone t = s.get(x, y);
        return hills(x / 9.0, y / 13.0, 64, 6) < .3 ? t.darker(1) : t;
    });
    s.part(stone, 1, both("k:22,50 20,64 21,78|k:26,48 24,66 26,78"), 0);  // his hair
    s.form(stone, 4, both("e:38,62,9,5.6"), 4);
    s.part(stone, 0, both("k:29,64 32,66 38,67 44,66 47,64"), 0);  // closed eyes
    s.form(stone, 4, both("l:27,54,2.6 36,50,3.4 47,55,2.8"), 3);
    s.form(stone, 5, "52,50! 48,62 44,73 47,77 57,77 60,73 56,62!", 5);
    s.part(stone, 1, both("d:47,75 48,76"), 0);
    s.form(stone, 4, both("l:50,80,2.6 40,79,3 30,83,2"), 2);  // his moustache, on the water
    s.part("marsh", 3, both("l:35,68,1.4 34,79,1.8"), 0);
    // The crown, with one broken point.
    s.form(stone, 4, "p:15,30 12,12 22,25|p:30,32 31,7 41,27|p:45,32 52,2 59,32|p:63,28 70,18 74,32|p:82,25 92,12 89,30", 3);
    s.form(stone, 4, "13,43! 30,47 52,48 74,47 91,43! 91,28! 74,32 52,33 30,32 13,28!", 4);
    s.part(stone, 2, "k:14,40 30,44 52,45 74,44 90,40|k:14,31 30,35 52,36 74,35 90,31", 0);
    for (int x : {22, 36, 52, 68, 82})
        s.form(x % 4 ? "teal" : "gold", 4, text("e:{},{},3.4,3.6", x, 40 - std::abs(x - MIDDLE) * .08), 2);
    for (auto [x, top] : {std::pair(25, 21), std::pair(41, 22), std::pair(61, 21), std::pair(67, 18), std::pair(77, 22)})
        candle(s, x, top, 9);
    stamp(s, 13, 26, "marsh", "..e.e... deeddee. cddeddcd .cd.cd.. .d...d..");
    stamp(s, 74, 40, "marsh", "..ee.e.. deeddeed cddecddc .cd..cd. .d......");
    Picture p = finished(s);
    for (int y = LINE + 1; y < p.height(); y++)
        for (int x = 0; x < W; x++)
            if (y > LINE + 4 * (1 - std::pow((x + .5 - MIDDLE) / 36, 2)))
                p.set(x, y, {});
    water_round(p, MIDDLE, LINE, 36, 4);
    return p;
}

// A statue of a saint with a blindfold.
PROP(blind_saint) {
    constexpr int W = 108, MIDDLE = W / 2;
    Sprite s(W, 130);
    const char* stone = stone_of(land);
    auto both = [](const std::string& shapes) { return shapes + "|" + mirrored(shapes, W); };
    s.form(stone, 3, "r:26,98,56,22", 3);
    s.part("ink", 0, "44,118! 44,108 54,101 64,108 64,118!", 0).tone(1, "e:54,116,9,10", "fire").tone(2, "e:54,117,6,6", "fire");
    s.form(stone, 5, "r:21,93,66,6", 2);
    s.form(stone, 4, "r:14,118,80,8", 2);
    s.form("gold", 4, "l:87,94,1.5 87,16,1.5|l:87,17,1.5 87,8,1.6 92,4,1.6 97,8,1.5 95,13,1.3 92,12,1", 1);
    s.form(stone, 4, "34,94! 36,70 38,52 44,40 64,40 70,52 72,70 74,94!", 10);
    s.part(stone, 2, "k:46,62 44,93|k:62,62 64,93|k:50,72 49,93|k:58,72 59,93", 0);
    s.form("red", 3, both("46,39! 36,43 31,56 27,76 23,94! 36,93 38,74 42,56 50,42!"), 6);  // a red coat
    s.part("gold", 4, both("l:49,42,1 41,57,1 37,75,1 35,93,1"), 0);
    s.part("red", 1, both("k:34,56 30,92"), 0);
    s.part("gold", 3, "r:52,48,4,44|r:47,56,14,4", 1).tone(5, "k:52,48 52,91");
    s.form(stone, 4, "l:38,48,4.4 24,44,3.8 22,30,3", 3);  // two raised fingers
    s.form(stone, 5, "e:22,24,3.8,4.2|l:20.6,22,1.4 20,12,1.2|l:24,22,1.4 24.4,11,1.2", 2);
    s.form(stone, 4, "l:70,48,4.4 80,56,3.8 86,52,3|e:87,51,3.6,3.4", 3);
    s.form(stone, 5, "e:54,30,7.6,9.4", 5);
    s.part(stone, 1, "k:52,36 56,36|d:54,32 54,33", 0);
    s.form("white", 3, "p:46,26 62,26 62,31 46,31|p:61,28 69,33 66,38 61,31", 1);
    s.part("red", 3, "l:51,31,1 51,39,.8|l:57,31,1 57,36,.8", 0);
    s.form(stone, 5, "44,25! 42,13 54,0 66,13 64,25!", 5);
    s.part("gold", 4, "r:43,21,22,3|r:53,5,2,16|r:49,11,10,2", 0);
    for (auto [x, top, high] : {std::tuple(17, 108, 10), std::tuple(22, 111, 7), std::tuple(84, 110, 8), std::tuple(89, 107, 11), std::tuple(25, 84, 9), std::tuple(80, 85, 8)})
        candle(s, x, top, high);
    stamp(s, 28, 112, land.a.growth, "..e.... .dee... deede.. cddede.");
    return on_ground(finished(s), MIDDLE, 124, 52, 6);
}

}
