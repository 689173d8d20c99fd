// What stands in the echoes: pieces of what happened, as thick as ice, with those in them who ended as lords, and what
// became of it.

#include "art/bodies/face.h"
#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// Where the face's middle comes to lie in the picture.
constexpr int FACE_X = 61, FACE_Y = 47;

// The facets catch the light, and behind them it goes on happening. The scene stands as in a portrait: the middle of
// the face comes to 33, 33; one sees from -12 to 76 and from -8 to 86.
Picture memory(const char* ramp, const char* rim, void (*scene)(Sprite&)) {
    constexpr int W = 128, H = 112;
    constexpr double X = 62, Y = 56, GLASS = .9;
    const std::vector<std::pair<double, double>> edge = {{58, 1}, {78, 8}, {97, 4}, {112, 24}, {107, 46}, {120, 68}, {112, 92}, {94, 98}, {84, 111}, {62, 106}, {42, 111}, {30, 98}, {12, 92}, {5, 70}, {16, 47}, {7, 31}, {22, 11}, {41, 8}};
    Sprite s(W, H);
    std::string inner = "p:";
    for (size_t i = 0; i < edge.size(); i++) {
        auto [ax, ay] = edge[i];
        auto [bx, by] = edge[(i + 1) % edge.size()];
        auto in = [&](double from, double middle) { return middle + (from - middle) * GLASS; };
        double lit = (-.55 * (by - ay) + .83 * (bx - ax)) / std::hypot(bx - ax, by - ay);
        s.part(rim, int(std::lround(2.6 + 1.9 * lit)), text("p:{},{} {},{} {},{} {},{}", ax, ay, bx, by, in(bx, X), in(by, Y), in(ax, X), in(ay, Y)), 0).tone(int(std::lround(3.4 + 1.9 * lit)), text("k:{},{} {},{}", ax, ay, in(ax, X), in(ay, Y)));
        inner += text("{},{} ", in(ax, X), in(ay, Y));
    }
    inner.pop_back();
    Part glass = s.part(ramp, 1, inner);
    texture(s, glass, [ramp](int x, int y) {
        double far = std::hypot((x - 58) / 48.0, (y - 44) / 50.0);
        return tone(ramp, std::clamp(int(3.4 - 3 * far + (ordered(x, y) - .5) * .8), 0, 2));
    });
    Sprite told(W, H);
    told.turn(0, 33, 33, FACE_X, FACE_Y);
    scene(told);
    for (int y = 0; y < H; y++)
        for (int x = 0; x < W; x++)
            if (glass.mask().at(x, y) && !told.get(x, y).clear())
                s.set(x, y, told.get(x, y));
    glass.rim(0, "ul").light(1, "p:14,74 32,16 38,14 18,84|p:22,88 40,28 42,27 25,89");
    for (auto splinter : {"p:5,16 12,7 11,25", "p:116,18 123,26 114,35", "p:1,88 7,96 4,106", "p:120,98 126,88 123,109"})
        s.form(rim, 3, splinter, 2);
    boulder(s, 22, 97, 32, 15, "basalt", 4);
    boulder(s, 74, 98, 34, 14, "basalt", 7);
    boulder(s, 48, 100, 30, 12, "basalt", 2);
    return finished(s);
}

// A fist round something upright; in the scene its middle lies at x, y.
void grip(Sprite& s, const char* skin, int x, int y) {
    s.put_over(grid(R"(
..bcccccb...
.bcdeedddcb.
bcdeeeddddcb
bbbbbbbccdcb
.cdeeeedcdcb
bccddddbbdcb
bbbbbbbccdcb
.cdeeeedcdcb
bccdddbbcdcb
.bbbbbcccdcb
..cdeeddcccb
..bccddccbb.
...bbbbbb...
)", {skin}), FACE_X - 33 + x - 6, FACE_Y - 33 + y - 6);
}

// She lifts the cup. That night she still had a choice.
void queen(Sprite& s) {
    for (int side : {-1, 1})
        s.form("red", side < 0 ? 3 : 2, text("{},62! {},34 {},2! {},10 {},30 {},56!", 33 + side * 10, 33 + side * 34, 33 + side * 37, 33 + side * 24, 33 + side * 15, 33 + side * 8), 5).tone(4, text("l:{},4,.7 {},33,.8 {},54,.7", 33 + side * 36, 33 + side * 32.6, 33 + side * 16), "gold");
    s.form("black", 3, "33,10 46,15 52,30 53,50 58,70! 8,70! 13,50 14,30 20,15", 8);
    Part gown = s.form("red", 3, "2,74! 8,61 22,54 44,54 58,61 64,74! 56,88 53,96 64,112! 2,112! 13,96 10,88", 14);
    gown.tone(1, "l:17,70,.8 20,92,1.2 12,110,1.6|l:49,70,.8 46,92,1.2 54,110,1.6|l:9,64,.6 12,78,.9").tone(4, "l:10,66,.8 14,82,.8|l:24,104,.8 22,111,.8");
    s.form("pale", 3, "p:27,42 39,42 42,54 47,57 33,72 19,57 24,54", 6).tone(2, "p:28,47 39,47 38,52 32,54");
    s.form("ink", 4, "p:20,60 33,74 46,60 45,92 33,100 21,92", 6);
    for (int y : {76, 82, 88})
        s.part("gold", 4, text("k:27,{} 39,{}|k:39,{} 27,{}", y, y + 4, y, y + 4), 0);
    s.part("gold", 4, "l:20,57,1.3 27,65,1.2 33,69,1.2 39,65,1.2 46,57,1.3", 1).tone(5, "d:21,57 26,63 33,68");
    s.form("glowr", 3, "p:33,68 36,73 33,79 30,73", 2);
    paint_face(s, {.skin = "pale", .hair = "black", .iris = "glowr", .wide = 11.6, .tall = 17.5, .jaw = .6, .neck = 4.6, .brow = 1.5, .lids = 1, .mouth = .5, .lips = true});
    Part hair = s.form("black", 3, "33,12 45,15 49,26 48,42 51,58! 45,52 44,34 41,24 33,18 25,24 22,34 21,52 15,58! 18,42 17,26 21,15", 6);
    hair.tone(5, "l:20,20,.6 26,15,.8 30,14,.4").tone(4, "k:18,30 18,44|k:47,30 48,46");
    Part crown = s.form("gold", 4, "p:18,20 13,1 21,10 25,-3 30,7 33,-6 36,7 41,-3 45,10 53,1 48,20 33,15", 5);
    crown.tone(3, "p:18,20 18,16 33,11 48,16 48,20 33,15").tone(5, "k:15,4 18,15|k:25,-1 26,9|k:33,-4 32,9");
    s.form("glowr", 3, "e:33,9,2.4,3|e:22,13,1.7,2|e:44,13,1.7,2", 1);
    s.form("red", 3, "l:57,68,7 68,84,6.4 71,72,5", 6).tone(1, "l:62,82,.8 70,86,.8");
    s.form("gold", 4, "p:65,66 77,66 77,70 65,70", 2);
    s.form("gold", 4, "p:69,44 73,44 72.6,62 75,65 67,65 69.4,62", 2);
    s.form("gold", 4, "61,30! 81,30! 79,40 74,45 68,45 63,40", 5).tone(5, "l:64,33,.6 66,40,.6").tone(2, "k:63,36 79,36");
    s.part("glowr", 2, "e:71,30,9.6,2.4", 0).tone(4, "e:69,29.6,5,1.2");
    s.part("glowr", 3, "l:63,31,1 62.4,38,1 62.6,43,1.4", 0);
    grip(s, "pale", 71, 55);
}

// He has sat down to wait for an answer.
void king(Sprite& s) {
    s.form("gold", 3, "-5,112! -5,10 6,-4 33,-12 60,-4 71,10 71,112!", 4);
    Part back = s.part("violet", 2, "0,112! 0,13 9,1 33,-7 57,1 66,13 66,112!");
    for (int y = 4; y < 70; y += 13)                               // buttoned leather
        for (int x = 7 + y / 13 % 2 * 7; x < 64; x += 14)
            back.tone(3, text("e:{},{},4.6,4.2", x - 1, y - 1)).tone(4, text("d:{},{}", x, y), "gold");
    Part robe = s.form("blue", 3, "-4,112! -2,78 8,62 24,54 42,54 58,62 68,78 70,112!", 14);
    robe.tone(1, "l:14,74,.8 12,110,1.4|l:52,74,.8 55,110,1.4").tone(4, "l:6,72,.6 4,108,.8");
    s.form("white", 4, "6,68! 14,55 26,50 33,54 40,50 52,55 60,68! 50,74 40,70 33,78 26,70 16,74", 7);
    s.dots("ink", 1, "14,62 14,63 15,63 21,67 21,68 24,58 24,59 30,65 30,66 37,63 37,64 43,58 43,59 46,67 46,68 53,62 53,63");
    s.form("bone", 3, "l:33,46,4 33,56,4.4", 3);
    // a brow, cheekbones, and a jaw that has long stopped asking
    Part skull = s.form("bone", 4, "33,12 44,15 50,24 49,34 46,39! 43,43 42,52 38,57 28,57 24,52 23,43 20,39! 17,34 16,24 22,15", 14);
    skull.tone(2, "p:20,40 26,43 25,54 22,50|p:46,40 40,43 41,54 44,50").tone(1, "p:22,42 25,44 24.6,50|p:44,42 41,44 41.4,50").tone(3, "p:42,20 49,26 48,36 44,40");
    s.part("ink", 0, "p:19,29 23,28 31,32 30,37 27,39 22,38 19,35|p:47,29 43,28 35,32 36,37 39,39 44,38 47,35", 1);
    s.part("glowb", 2, "e:26,34,2.4,2|e:41,34,2.4,2", 0).tone(4, "e:26,34,1.4,1.2|e:41,34,1.4,1.2");
    skull.tone(5, "l:18,27,1 23,26,1.2 31,30,1|l:48,27,.7 43,26,.9 35,30,.8|l:18,38,.8 25,41,1.1").tone(1, "k:29,22 26,17 28,14|k:44,18 42,23");
    s.part("ink", 0, "p:33,35 36,42 33.6,41 32.4,41 30,42", 0);
    s.part("bone", 1, "p:25,46 41,46 40,52 26,52", 0);
    for (int x = 26; x < 40; x += 3)
        s.part("bone", x < 35 ? 5 : 4, text("r:{},46,2,2.4|r:{},50,2,2.4", x, x), 0);
    Part crown = s.form("gold", 4, "p:16,23 9,3 19,12 22,-4 29,8 33,-7 37,8 44,-4 47,12 57,3 50,23 33,18", 5);
    crown.tone(3, "p:16,23 16,18 33,13 50,18 50,23 33,18").tone(5, "k:12,6 16,18|k:23,-1 24,11|k:33,-4 32,10");
    s.form("glowb", 3, "p:33,8 35.4,12 33,16 30.6,12|e:22,15.6,1.7,1.9|e:44,15.6,1.7,1.9", 1);
    // both hands lie on the sword
    s.form("steel", 4, "p:29,84 37,84 37,106 29,106", 2).tone(5, "k:31,84 31,102").tone(2, "k:33,86 33,102");
    s.form("gold", 4, "p:14,81 52,81 54,85 12,85", 2);
    s.form("blue", 4, "l:4,74,8 8,87,7 19,81,5", 7);
    s.form("blue", 3, "l:62,74,8 58,87,7 47,80,5", 7);
    s.part("leath", 2, "r:31,65,5,17").tone(4, "r:31,65,1,17");
    s.form("gold", 5, "e:33.5,63,4.4,4", 3);
    s.form("gold", 4, "l:16,82,5.6 22,78,5", 3).tone(2, "k:21,74 24,82");
    s.form("gold", 3, "l:50,81,5.6 45,73,5", 3).tone(1, "k:42,70 45,78");
    grip(s, "bone", 31, 78);
    grip(s, "bone", 36, 71);
}

// The master himself, before the last blow.
void smith(Sprite& s) {
    s.form("dark", 3, "l:6,70,9 0,86,8 8,100,6.6", 8);
    s.form("dark", 4, "2,72! 8,58 22,52 44,52 58,58 64,72! 58,92 56,112! 10,112! 8,92", 14).tone(2, "k:33,62 33,72|k:18,70 30,74|k:48,70 36,74");
    s.form("dark", 3, "p:25,42 41,42 45,56 33,61 21,56", 7);
    s.form("leath", 4, "p:17,70 49,70 55,114 11,114", 6).tone(2, "k:19,84 48,84").tone(5, "k:18,71 46,71");
    s.part("leath", 3, "l:18,71,1.6 21,54,1.4|l:48,71,1.6 45,54,1.4", 1);
    paint_face(s, {.skin = "dark", .hair = "hair", .iris = "fire", .wide = 13.4, .tall = 18, .jaw = .86, .neck = 7, .brow = 1.6, .nose = 1.2, .old = true});
    Part beard = s.form("hair", 4, "19,33! 23,40 28,43 33,42 38,43 43,40 47,33! 48,47 44,57 38,64 33,67! 28,64 22,57 18,47", 8);
    beard.tone(2, "k:27,50 29,63|k:33,52 33,67|k:39,50 37,63").tone(5, "l:21,42,.6 24,54,.8|l:30,48,.5 31,58,.6");
    s.part("ink", 0, "l:29,46.6,.8 33,46,.8 37,46.6,.8", 0);
    s.form("leath", 3, "p:19,22 33,18 47,22 47,27 33,23 19,27", 2).tone(5, "k:21,23 31,20");
    s.form("hair", 3, "19,23! 20,15 26,10 33,8.6 40,10 46,15 47,23! 33,18", 6).tone(5, "l:23,15,.6 29,11.6,.8");
    // the arm that strikes, and the hammer above it
    s.form("dark", 4, "e:59,66,10,9", 8);
    s.form("dark", 4, "l:62,68,8 72,64,7", 7);
    s.form("dark", 4, "l:73,64,6.6 70,50,5.4 68,42,4", 6).tone(5, "l:69,60,.8 67,50,.8");
    s.form("leath", 3, "p:63,46 74,44 75,50 65,52", 2);
    s.form("wood", 4, "l:69,48,2 63,6,1.8", 2);
    s.turn(-13, 0, 0, 89, 20);
    s.form("iron", 4, "p:-14,-7 12,-7 14,-4 14,4 12,7 -14,7", 4).tone(5, "r:-13,-6,22,1.6").tone(2, "r:-9,-7,1.4,14|r:8,-7,1.4,14");
    s.turn(0, 33, 33, FACE_X, FACE_Y);
    grip(s, "dark", 67, 38);
    // what lies on the anvil lights him from below
    s.form("iron", 2, "p:10,84 38,84 42,102 6,102", 4);
    s.form("iron", 3, "p:-12,77 44,77 71,75 60,82 48,84 48,92 -12,92", 4).tone(5, "k:-11,78 46,78").tone(4, "k:2,79 40,79", "ember");
    s.form("fire", 4, "p:2,72 42,72 44,78 0,78", 2).tone(5, "r:4,73,36,2.4");
    s.dots("glow", 4, "-4,66 -3,66 10,64 11,68 46,67 47,67 52,70 6,58 56,62");
}

// His first night. He has just been told that somebody will relieve him in the morning.
void keeper(Sprite& s) {
    s.part("gloom", 1, "r:-30,-30,130,150", 0).tone(2, "r:-8,-30,2,150|r:8,-30,2,150|r:58,-30,2,150|r:74,-30,2,150").tone(0, "r:-30,10,130,3|r:-30,74,130,3");
    s.part("gold", 3, "r:18,-30,31,150", 0).tone(4, "r:21,-30,25,150").tone(5, "r:25,-30,17,150");         // the day, between the leaves
    s.form("wood", 4, "l:0,114,2 0,14,1.8", 2);
    s.form("steel", 4, "p:0,-12 6,4 1.6,16 -1.6,16 -6,4", 3).tone(2, "k:0,-8 0,12");
    s.form("red", 3, "-6,112! 0,76 9,60 24,53 42,53 57,60 66,76 72,112!", 12).tone(1, "l:10,70,.8 6,108,1.4|l:56,70,.8 60,108,1.4").tone(5, "l:3,76,.6 -1,104,.8");
    s.form("blue", 4, "p:18,56 48,56 51,112 15,112", 8).tone(2, "k:24,74 22,110|k:42,74 44,110");
    s.form("skin", 3, "p:27,42 39,42 41,54 33,59 25,54", 6);
    s.form("red", 4, "14,62! 22,51 33,57 44,51 52,62! 42,68 33,65 24,68", 5);
    s.form("gold", 4, "e:33,64,4,4", 3).tone(2, "e:33,64,1.8,1.8");
    for (int i = 0; i < 8; i++)
        s.part("gold", 4, text("l:{},{},.9 {},{},.6", 33 + std::cos(i * M_PI / 4) * 5, 77 + std::sin(i * M_PI / 4) * 5, 33 + std::cos(i * M_PI / 4) * 8, 77 + std::sin(i * M_PI / 4) * 8), 0);
    s.part("gold", 4, "e:33,77,3.6,3.6", 0).tone(5, "e:32,76,1.8,1.8");
    paint_face(s, {.skin = "skin", .hair = "hair", .iris = "blue", .wide = 12.4, .tall = 16.6, .jaw = .72, .neck = 5, .brow = -1.2, .mouth = .8, .nose = .95});
    s.form("hair", 4, "18,36! 18,24 22,18 33,16 44,18 48,24 48,36! 45,30 42,25 36,26 31,23 27,27 22,26 21,31", 4).tone(5, "l:22,22,.6 28,19,.8").tone(2, "k:36,19 38,24|k:43,21 44,27");
    Part helm = s.form("iron", 3, "18,20! 18.6,10 25,4 33,2 41,4 47.4,10 48,20!", 9);
    helm.tone(5, "l:23,10,.8 28,6,1").tone(4, "r:32,2,2,14").tone(1, "k:34,3 34,15");
    s.form("iron", 3, "10,23! 18,16 33,14.6 48,16 56,23! 48,23.4 33,21.6 18,23.4", 3).tone(5, "k:14,19 30,16").tone(1, "d:20,19 26,18 33,18 40,18 46,19");
    // the lamp that he was given with the post
    s.form("blue", 4, "l:55,68,7 67,84,6.2 71,70,5", 6).tone(2, "k:62,80 70,80");
    s.form("leath", 4, "p:65,63 77,63 77,69 65,69", 2);
    s.part("iron", 3, "l:64,36,.9 65,28,.9 71,25,.9 77,28,.9 78,36,.9|l:71,25,.9 71,20,.9", 0);
    s.form("iron", 3, "p:62,34 80,34 78,30 64,30|p:62,52 80,52 80,55 62,55", 2);
    s.part("fire", 4, "r:64,35,14,17", 0).tone(5, "r:66,37,9,14").tone(5, "e:70.6,45,3,5", "glow");
    s.part("iron", 2, "r:63,35,1.4,17|r:78,35,1.4,17|r:70.4,35,1,17", 0);
    grip(s, "skin", 71, 60);
}

}

PROP(memory_blood) { return memory("violet", "pale", queen); }
PROP(memory_bone) { return memory("blue", "white", king); }
PROP(memory_gate) { return memory("gloom", "gold", keeper); }
PROP(memory_fire) { return memory("rust", "bronze", smith); }

// It was built for rain. On the night of the cup it began to fill by itself.
PROP(weeping_font) {
    constexpr int W = 124, H = 112;
    Sprite s(W, H);
    const char* stone = "white";
    s.part("red", 1, "2,104! 14,97 40,100 62,96 88,100 110,97 122,104! 106,111 70,109 46,112 18,110", 0).tone(2, "10,104 40,102 62,99 92,102 112,104 92,108 50,109 20,108").tone(4, "k:24,104 38,103|k:78,104 96,103");
    s.form(stone, 2, "p:44,84 80,84 88,106 36,106", 6).tone(4, "k:45,86 38,104");
    // an angel who weeps into it
    for (int side : {-1, 1}) {
        for (int i = 0; i < 8; i++) {                              // long feathers behind, short ones before them
            double turn = (8 + i * 10.5) * M_PI / 180, far = 51 - i * 2.6;
            double x = 62 + side * (12 + std::sin(turn) * far), y = 50 - std::cos(turn) * far * .92 + i * 1.2;
            s.form(stone, side < 0 ? 3 : 2, text("l:{},48,3 {},{},4.6 {},{},2", 62 + side * 10, 62 + side * (14 + std::sin(turn) * far * .6), 49 - std::cos(turn) * far * .6, x, y), 3);
        }
        for (int i = 0; i < 5; i++) {
            double turn = (14 + i * 17) * M_PI / 180, far = 30 - i * 2.4;
            s.form(stone, side < 0 ? 4 : 3, text("l:{},50,3 {},{},3.4", 62 + side * 8, 62 + side * (10 + std::sin(turn) * far), 50 - std::cos(turn) * far), 3);
        }
    }
    s.form(stone, 3, "46,74! 48,48 52,39 62,36 72,39 76,48 78,74!", 9).tone(1, "k:56,56 54,73|k:68,56 70,73");
    s.form(stone, 3, "50,42! 50,20 55,11 62,9 69,11 74,20 74,42! 68,36 56,36", 6).tone(5, "l:52,22,.6 57,13,.8");
    sleeping_face(s, stone, 54, 15);
    s.form(stone, 4, "52,30! 52,19 57,13 62,12 67,13 72,19 72,30! 69,21 62,17 55,21", 3);
    s.part("glowr", 1, "l:59,23,.7 58.4,34,.9 57,48,1 56,70,1.4|l:66,23,.7 66.4,34,.9 68,48,1 69,70,1.4", 0).tone(3, "k:58,26 57,40 56,62|k:66,26 67,40 69,62");
    for (int side : {-1, 1})
        s.form(stone, side < 0 ? 4 : 3, text("l:{},46,4.2 {},62,4 {},60,3", 62 + side * 12, 62 + side * 13, 62 + side * 5), 4);
    s.form(stone, 5, "p:57,64 59,48 61.6,43 62,64", 2);           // she prays
    s.form(stone, 4, "p:62.4,64 62.6,43 65,48 67,64", 2);
    Part bowl = s.form(stone, 3, "10,70! 114,70! 108,82 94,90 62,94 30,90 16,82", 9);
    bowl.tone(2, "k:24,84 40,89 62,91 84,89 100,84").tone(5, "l:17,78,.7 30,86,.7");
    s.form(stone, 4, "e:62,70,53,8", 3).tone(1, "e:62,70,48,5.6", "red").tone(2, "e:62,70.6,46,4.6", "glowr").tone(3, "e:58,70,30,2.6", "glowr").tone(4, "k:34,69 52,68|k:70,71 82,71", "glowr");
    for (auto [x, to] : {std::pair(24, 92), std::pair(36, 103), std::pair(58, 99), std::pair(76, 104), std::pair(98, 94)})
        s.part("glowr", 1, text("l:{},75,1.8 {},{},1.2", x, x, to), 0).tone(2, text("l:{},75,.9 {},{},.6", x - .4, x - .4, to - 2)).tone(4, text("k:{},77 {},82", x - 1, x - 1));
    for (int x : {15, 108})
        candle(s, x, 60, 8);
    return finished(s);
}

// Who didn't answer was told to lie down. The king himself lay down last, to show them how.
PROP(laid_king) {
    const char* stone = "lime";
    Sprite s(104, 88);
    s.form(stone, 3, "p:3,80 101,80 103,87 1,87", 2).tone(5, "r:4,80,70,1");
    s.form(stone, 3, "r:8,54,88,27", 3);
    for (int i = 0; i < 5; i++) {                                  // those who carried him
        double x = 18 + i * 17;
        s.part(stone, 0, text("{},80! {},64 {},58 {},64 {},80!", x - 6.4, x - 6.4, x, x + 6.4, x + 6.4), 0);
        s.form(stone, i < 3 ? 4 : 3, text("{},80! {},71 {},67 {},71 {},80!", x - 4.4, x - 3.6, x, x + 3.6, x + 4.4), 3).tone(1, text("k:{},72 {},79", x, x));
        s.form(stone, i < 3 ? 4 : 3, text("e:{},66,2.6,3", x), 2).tone(0, text("e:{},67,1.3,1.6", x));
    }
    s.part(stone, 1, "p:8,44 96,44 102,52 2,52");
    s.part(stone, 3, "r:2,52,100,4").tone(5, "r:2,52,84,1").tone(1, "r:2,55,100,1");
    s.part("royal", 3, "p:20,46 86,46 90,52 90,61 16,61 16,52").tone(2, "r:16,53,74,8").tone(4, "r:16,52,74,1").tone(4, "r:16,60,74,1", "gold");
    carved_sleeper(s, stone, 10, 20, true);
    s.part("gold", 3, "p:28,40 28,48 21,49 24,46 20,44 24,42 21,39", 1).tone(5, "k:22,40 25,40|k:21,44 24,44").tone(2, "r:26,40,1,9");
    s.form(stone, 4, "78,50! 79,43 84,40 90,43 92,50!", 4);                           // his hound has stayed
    s.form(stone, 4, "e:82,41,4.4,3.8|p:83,38 87,37 86,43", 2).tone(0, "d:80,41|k:78,44 80,44");
    for (int x : {7, 96})
        candle(s, x, 38, 12);
    for (int x : {4, 98})
        candle(s, x, 70, 10);
    for (int x : {9, 93})
        candle(s, x, 73, 7);
    return finished(s);
}
