#include "art/bodies/face.h"
#include "art/bodies/outfit.h"
#include "art/painter/bake.h"

using namespace painter;

// The five heroes at the camp fire, where the player chooses one. They are four times as large as in the game, and
// their soles are 132 px below the upper edge. Each has three pictures: looking into the fire, looking at the player,
// and blinking.
namespace {

constexpr int WIDTH = 132, HEIGHT = 132;
constexpr Build TALL{.height = 108, .shoulder = 18, .waist = 13, .hip = 13, .arm = 5.8, .leg = 6.6, .legs = 0.38, .trunk = 0.3, .reach = 0.29, .head_x = 2};

enum Gaze { INTO_FIRE, AT_US, BLINKING };

Spot bowed(Gaze gaze) {
    return {0, gaze == INTO_FIRE ? 2.0 : 0.0};
}

// Paints head and hair at their position in a portrait, then moves them to the figure's neck.
void set_head(Sprite& s, const Biped& b, Gaze gaze, const Face& face, const Layer& behind, const Layer& over) {
    Sprite head(66, 72);
    if (behind)
        behind(head);
    paint_face(head, face);
    int lid = int(31 + face.lids * 0.5);
    for (int x : {25, 36})
        if (gaze != AT_US)
            head.part(face.skin, 3, text("r:{},{},5,1", x, lid), 0).tone(4, text("r:{},{},2,1", x, lid));
    for (int x : {25, 36})
        if (gaze != AT_US)
            head.part(face.skin, 0, text("r:{},{},5,1", x, lid + 1), 0);
    over(head);
    s.put_over(head, int(b.x(b.neck.x + b.pose.head.x + 2)) - 33, int(b.y(b.neck.y + b.pose.head.y)) - 46);
}

void boots(Sprite& s, const Biped& b, const char* hide, const char* cuff) {
    for (bool right : {true, false}) {
        Spot f = right ? b.right_foot : b.left_foot;
        int l = right ? 3 : 4;
        s.form(hide, l, text("p:{},{} {},{} {},{} {},{} {},{} {},{}", b.x(f.x - 6.6), b.y(-22), b.x(f.x + 6.4), b.y(-22), b.x(f.x + 6.4), b.y(-9), b.x(f.x + 13), b.y(-6), b.x(f.x + 13), b.y(-1), b.x(f.x - 7), b.y(-1)), 5);
        s.part("ink", 2, text("p:{},{} {},{} {},{} {},{}", b.x(f.x - 7), b.y(-2.6), b.x(f.x + 13), b.y(-2.6), b.x(f.x + 13), b.y(-1), b.x(f.x - 7), b.y(-1)), 0);
        if (*cuff)
            s.form(cuff, l, text("l:{},{},3 {},{},3.2 {},{},3", b.x(f.x - 5), b.y(-23), b.x(f.x), b.y(-22), b.x(f.x + 5), b.y(-23)), 3);
    }
}

void fist(Sprite& s, const char* skin, double x, double y, int level = 4) {
    s.form(skin, level, text("e:{},{},5.4,5", x, y), 5);
    s.part(skin, level - 2, text("l:{},{},.4 {},{},.5|l:{},{},.4 {},{},.5", x - 1, y - 3.4, x - 1.4, y + 1.4, x + 2, y - 3, x + 1.8, y + 1.6), 0);
}

Sprite berserker(Gaze gaze) {
    Sprite s(WIDTH, HEIGHT);
    Build build = TALL;
    build.shoulder = 22;
    build.waist = 14.4;
    build.arm = 7.4;
    build.leg = 7.2;
    Biped b(s, build, {.hand = {34, -57}, .other = {-29, -42}, .head = bowed(gaze), .stride = 3});
    // The pelt down his back.
    s.form("fur", 2, b.on_body("-18,-74 18,-74 24,-44 20,-28! 12,-36 6,-24! -2,-34 -10,-24! -14,-34 -22,-28! -24,-46"), 12);
    b.leg(true, "earth", "", 5);
    b.leg(false, "earth", "", 5);
    boots(s, b, "leath", "fur");
    b.arm(true, "skin", "", 1, 4);
    Part chest = b.trunk("skin", 4);
    chest.tone(3, b.on_body("l:-13,-59,.7 -7,-57,1.1 -1,-59,.8|l:13,-59,.7 7,-57,1.1 1,-59,.8|k:0,-68 0,-44|l:-9,-52,.5 -3,-51,.7|l:9,-52,.5 3,-51,.7|l:-8,-47,.5 -3,-46,.7|l:8,-47,.5 3,-46,.7"));
    chest.tone(3, b.on_body("l:-12,-68,.8 -6,-62,.8 -3,-56,.6"), "glowr");
    s.form("red", 3, b.on_body("-14,-43! 14,-43! 16,-24! 9,-28 4,-18! -2,-27 -8,-19! -12,-28 -17,-25!"), 8).tone(2, b.on_body("l:-6,-40,.5 -8,-26,1|l:4,-40,.5 4,-24,1|l:10,-40,.5 12,-28,.9"));
    s.form("leath", 4, b.on_body("p:-15,-46 15,-46 15.6,-39.6 -15.6,-39.6"), 3).tone(2, b.on_body("d:-12,-43 -8,-43 8,-43 12,-43"));
    s.form("gold", 4, b.on_body("e:0,-42.6,5.4,5"), 4).tone(2, b.on_body("l:-3,-44,.6 0,-41,.7 3,-44,.6"));
    b.arm(false, "skin", "", 1, 4);
    for (auto [x, y, l] : {std::tuple(-28.6, -49.0, 4), std::tuple(34.0, -64.0, 3)}) {
        s.form("leath", l, b.on_body(text("p:{},{} {},{} {},{} {},{}", x - 7.4, y - 5, x + 7.4, y - 5, x + 6.4, y + 5, x - 6.4, y + 5)), 4);
        s.part("iron", 4, b.on_body(text("d:{},{} {},{} {},{}", x - 4, y, x, y, x + 4, y)), 0);
    }
    // His first sword and a small shield.
    s.turn(86, 0, 0, b.x(34), b.y(-57));
    s.form("leath", 4, "p:-9,-2.2 8,-2.2 8,2.2 -9,2.2", 2).tone(2, "p:-5,-3 -4,-3 -3,3 -4,3|p:0,-3 1,-3 2,3 1,3");
    s.form("gold", 4, "e:-11,0,3.2,3.2", 2);
    Part blade = s.part("steel", 4, "p:10,-5.4 48,-4.6 56,0 48,4.6 10,5.4", 1);
    blade.tone(3, "p:10,-6 56,-5 56,-.4 10,-.4").tone(5, "l:12,4.4,.6 47,3.8,.7").tone(2, "l:12,0,.7 42,0,.6");
    s.form("gold", 4, "p:7,-11 11,-10 11,10 7,11", 2).tone(3, "e:9,0,2,2", "red");
    s.straight();
    fist(s, "skin", b.x(34), b.y(-57), 3);
    Part shield = s.form("wood", 4, b.on_body("e:-31,-42,15,16"), 9);
    shield.tone(2, b.on_body("k:-38,-57 -38,-27|k:-31,-58 -31,-26|k:-24,-57 -24,-27"));
    s.form("iron", 4, b.on_body("e:-31,-42,16,17|-e:-31,-42,13,14"), 3, 0).tone(5, b.on_body("d:-44,-42 -31,-58 -19,-42 -31,-27 -40,-53 -22,-53 -40,-31 -22,-31"));
    s.form("iron", 4, b.on_body("e:-31,-42,5,5"), 5);
    s.form("fur", 4, b.on_body("-4,-76! -14,-80 -30,-78! -26,-72 -36,-66! -28,-64 -31,-55! -22,-60 -16,-55! -14,-63 -7,-64!"), 6).tone(5, b.on_body("k:-26,-74 -18,-76|k:-30,-66 -22,-70|k:-24,-60 -18,-66"));
    s.form("fur", 3, b.on_body("8,-76! 18,-80 32,-78! 28,-72 37,-66! 30,-64 31,-56! 23,-60 17,-56! 15,-63 9,-64!"), 6);
    set_head(s, b, gaze, {.hair = "hair", .iris = "blue", .wide = 12.6, .tall = 15.5, .jaw = 0.9, .neck = 7, .brow = 1.4, .nose = 1.05},
             [](Sprite& h) { h.form("hair", 3, "33,11 46,15 52,26 50,42 46,56! 20,56! 16,42 14,26 20,15", 9); },
             [](Sprite& h) {
                 Part beard = h.form("hair", 4, "20,33! 23,40 28,43 33,41.4 38,43 43,40 46,33! 48,44 44,53 38,58 35,66! 32,58 27,60! 21,52 18,44", 8);
                 beard.tone(2, "k:28,46 30,57|k:38,46 37,57|k:33,50 34,60").tone(5, "l:23,42,.6 26,50,.8|l:34,46,.5 35,52,.6").tone(0, "l:29.6,44.6,.7 36.4,44.6,.7", "ink");
                 h.form("gold", 4, "r:33,59,4,2.6", 1);
                 Part top = h.form("hair", 4, "33,10 38,6! 41,11 47,12! 47,17 52,23! 48,27 48,34! 44,26 39,20! 34,22 28,19! 25,24 21,26 19,35! 15,26 18,18 17,12! 23,13 27,7! 30,11", 6);
                 top.tone(5, "l:22,19,.8 27,14,1.1 33,13,.5").tone(2, "k:37,12 41,18|k:42,15 46,22|k:31,12 28,17");
             });
    return s.clean().outline();
}

Sprite mage(Gaze gaze) {
    Sprite s(WIDTH, HEIGHT);
    Build build = TALL;
    build.height = 94;
    build.shoulder = 16;
    Biped b(s, build, {.hand = {27, -50}, .other = {-30, -50}, .head = bowed(gaze)});
    boots(s, b, "leath", "");
    b.arm(true, "skin", "blue", 0.85, 3);
    Part coat = s.form("blue", 3, b.on_body("-13,-44! 13,-44! 18,-26 25,-5! 12,-8 4,-4 -6,-8 -14,-4 -25,-6! -18,-26"), 16);
    for (const char* fold : {"l:-8,-40,.6 -13,-24,1.2 -17,-8,1.4", "l:8,-40,.6 12,-24,1.2 16,-9,1.4"})
        coat.tone(2, b.on_body(fold));
    for (auto [x, y] : {std::pair(-19, -12), std::pair(-11, -18), std::pair(13, -14), std::pair(19, -11), std::pair(-15, -26), std::pair(15, -25)})
        s.part("gold", 4, b.on_body(text("p:{},{} {},{} {},{} {},{}", x, y - 2.4, x + 1.4, y, x, y + 2.4, x - 1.4, y)), 0);
    b.trunk("blue", 3);
    s.form("red", 3, b.on_body("p:-5,-64 6,-64 8,-7 -6,-7"), 5).tone(4, b.on_body("r:-3,-58,7,1.4|r:-3,-30,8,1.4|r:-4,-12,11,1.4"), "gold");
    s.form("leath", 4, b.on_body("p:-14,-43 14,-43 14.6,-37.6 -14.6,-37.6"), 3);
    s.form("gold", 4, b.on_body("r:-4,-44,8,7"), 2);
    s.form("leath", 4, b.on_body("p:10,-38 18,-37 17,-26 9,-27"), 3).tone(5, b.on_body("r:11,-34,5,1"), "bone");
    // His first wand, and an orb that floats above his palm.
    s.form("wood", 4, b.on_body("l:26,-40,1.8 33,-71,1.5"), 2);
    s.form("gold", 4, b.on_body("l:26.6,-57,1.6 31,-56,1.6|l:30,-71,1.6 35,-70,1.6"), 1);
    s.part("cold", 4, b.on_body("p:31,-73 36,-72 37.4,-77 34.6,-83 31,-78"), 1).tone(5, b.on_body("p:31,-73 33,-73 34,-82 31,-78")).tone(3, b.on_body("p:35.4,-72 37.4,-77 36,-80"));
    fist(s, "skin", b.x(27), b.y(-49), 3);
    b.arm(false, "skin", "blue", 0.85, 4);
    s.form("skin", 4, b.on_body("l:-31,-50,4 -36,-54,1.6|l:-31,-50,4 -33,-56,1.5|l:-31,-50,4 -29,-56,1.5|l:-31,-50,4 -25,-53,1.6"), 3);
    s.form("cold", 3, b.on_body("e:-31,-66,8,8"), 9).tone(5, b.on_body("e:-34,-69,2.4,2")).tone(4, b.on_body("l:-27,-61,.6 -25,-65,.5"), "white");
    set_head(s, b, gaze, {.hair = "grey", .iris = "blue", .wide = 11.8, .tall = 15, .jaw = 0.7, .brow = -0.4, .nose = 1.1, .old = true}, {}, [](Sprite& h) {
        h.form("grey", 4, "21,33! 24,40 29,43 33,41.4 37,43 42,40 45,33! 46,45 42,54 37,60 33,68! 29,60 24,54 20,45", 7).tone(2, "k:28,47 30,59|k:38,47 36,58").tone(0, "l:30,44.4,.6 36,44.4,.6", "ink");
    });
    // The very large hat.
    double x = b.x(b.neck.x + 2), y = b.y(b.neck.y + b.pose.head.y) - 46 + 24;
    Part hat = s.form("blue", 4, text("{},{}! {},{} {},{} {},{}! {},{} {},{} {},{}!", x - 15, y, x - 10, y - 14, x - 12, y - 25, x - 20, y - 31, x - 4, y - 32, x + 8, y - 16, x + 16, y), 9);
    hat.tone(2, text("l:{},{},.7 {},{},1 {},{},.6", x - 2, y - 27, x - 4, y - 19, x - 9, y - 16));
    s.form("gold", 4, text("p:{},{} {},{} {},{} {},{}", x - 14.4, y - 5, x + 14.4, y - 5, x + 16, y, x - 15.6, y), 2).tone(3, text("e:{},{},2.4,2.2", x, y - 2.4), "red");
    s.form("blue", 4, text("{},{}! {},{} {},{} {},{} {},{}! {},{} {},{} {},{}", x - 32, y + 2, x - 16, y - 2.6, x, y - 1.6, x + 17, y - 2.6, x + 32, y + 3, x + 16, y + 4.4, x, y + 4, x - 16, y + 4.4), 4);
    return s.clean().outline();
}

Sprite necro(Gaze gaze) {
    Sprite s(WIDTH, HEIGHT);
    Build build = TALL;
    build.shoulder = 16;
    build.arm = 5.2;
    Biped b(s, build, {.hand = {28, -58}, .other = {-23, -40}, .head = bowed(gaze)});
    s.form("teal", 2, b.on_body("-16,-72 16,-72 22,-40 28,-6! 14,-10 2,-4 -12,-10 -28,-5! -22,-40"), 12);
    boots(s, b, "ink", "");
    b.arm(true, "pale", "teal", 0.8, 3);
    Part robe = s.form("dusk", 5, b.on_body("-13,-46! 13,-46! 17,-26 21,-5! 10,-9 0,-4 -10,-9 -21,-5! -17,-26"), 14);
    for (const char* fold : {"l:-7,-42,.6 -11,-24,1.2 -14,-8,1.3", "l:7,-42,.6 10,-24,1.2 13,-8,1.3", "l:0,-42,.5 0,-24,1 0,-8,1.2"})
        robe.tone(3, b.on_body(fold));
    b.trunk("dusk", 5);
    // A belt made of a spine and a collar made of ribs.
    for (int i = -4; i <= 4; i++)
        s.form("bone", i < 1 ? 4 : 3, b.on_body(text("e:{},{},2,2.6", i * 3.5, -44 + i * i * 0.12)), 2);
    for (double y : {-64.0, -58.0, -52.0})
        for (int side : {-1, 1})
            s.form("bone", side < 0 ? 4 : 3, b.on_body(text("l:{},{},1 {},{},1.4 {},{},.7", side * 1.5, y - 1, side * 8, y, side * 12, y + 4)), 2);
    s.part("bone", 4, b.on_body("r:-1.2,-68,2.4,20"), 0);
    // The bone bell at his belt.
    s.part("canvas", 4, b.on_body("k:9,-42 10,-32"), 0);
    s.form("bone", 4, b.on_body("p:7,-33 13,-33 16,-23 4,-23"), 3);
    s.dots("glowg", 4, text("{},{} {},{}", int(b.x(8)), int(b.y(-28)), int(b.x(12)), int(b.y(-28))));
    b.arm(false, "pale", "teal", 0.8, 4);
    // A floating skull with green eyes.
    s.put_over(grid(R"(
....ddeeedd...
..ddeeeeeeddd.
.ddeeeeeeeeddd
.deeeeeeeeeedd
.deeeeeeeeeddd
.de####ee####d
.d##g##ed#g##d
.d#ghg#d#ghg#d
.dd###e##e##dc
..dddee##eddc.
...ddeeeeedc..
...e#e#d#d#c..
...d#d#d#d#c..
....ddddccc...
)", {"bone", "glowg"}), int(b.x(-31)), int(b.y(-56)));
    s.form("pale", 4, b.on_body("l:-28,-41,2.4 -24,-39,3.6 -18,-41,2.2"), 3).tone(2, b.on_body("k:-25,-42 -25,-38|k:-22,-42 -22,-38"));
    s.form("wood", 4, b.on_body("l:27,-46,1.7 32,-76,1.4"), 2);
    s.form("bone", 4, b.on_body("l:29,-75,1.7 35,-74,1.7"), 1);
    s.part("glowg", 2, b.on_body("p:28,-77 28,-84 33,-95 37,-84 37,-77"), 0).tone(3, b.on_body("p:30,-77 30,-83 33,-91 35,-83 35,-77")).tone(5, b.on_body("e:33,-80,1.6,2.8"));
    fist(s, "pale", b.x(28), b.y(-57), 3);
    for (int side : {-1, 1})
        for (auto [x0, y0, x1, y1, r] : {std::tuple(12, -70, 27, -86, 3.0), std::tuple(15, -66, 34, -77, 2.6), std::tuple(16, -61, 34, -66, 2.2)})
            s.form("bone", side < 0 ? 4 : 3, b.on_body(text("l:{},{},{} {},{},{} {},{},.5", side * x0, y0, r, side * (x0 + x1) * 0.54, (y0 + y1) * 0.5 + 4, r * 0.9, side * x1, y1)), 3);
    set_head(s, b, gaze, {.skin = "pale", .hair = "ink", .iris = "glowg", .wide = 11, .tall = 15.5, .jaw = 0.6, .brow = 0.6, .lids = 0.8, .mouth = 0.4}, {}, [](Sprite& h) {
        Part hood = h.form("teal", 4, "28,1! 40,5 49,14 53,27 51,41! 56,54! 44,60 33,66! 22,60 10,54! 15,41 13,27 17,14 22,8|- 32,17 40,21 44,30 43,40 38,47 33,50.6! 28,47 23,40 22,30 25,21", 9);
        hood.tone(5, "l:16,28,.7 20,16,1.1 28,6,.7").tone(2, "l:48,20,.6 49,36,1 43,50,.6|l:20,46,.5 28,56,.9 33,58,.5|l:33,4,.4 40,12,.7 42,18,.4");
        // The hood shades his eyes.
        h.part("ink", 1, "l:22.6,31,.9 26,21.4,1.4 32,18,1.8 40,21.6,1.4 44,31,.8", 0);
        h.part("pale", 3, "l:26,23.6,.9 33,21.4,1.2 39,23.6,.9", 0);
    });
    return s.clean().outline();
}

Sprite demon(Gaze gaze) {
    Sprite s(WIDTH, HEIGHT);
    Build build = TALL;
    build.shoulder = 16.6;
    build.waist = 11;
    build.hip = 12;
    build.arm = 5.2;
    build.leg = 6;
    Biped b(s, build, {.hand = {27, -44}, .other = {-27, -45}, .head = bowed(gaze), .stride = 4});
    // The scarf, which always flutters.
    s.form("red", 4, b.on_body("-6,-74! -20,-80 -34,-70 -52,-78! -44,-62 -30,-56 -16,-62 -6,-64!"), 7).tone(2, b.on_body("l:-12,-72,.6 -28,-66,1 -44,-70,.7"));
    s.form("red", 3, b.on_body("-8,-68! -22,-60 -34,-50 -47,-52! -38,-42 -24,-46 -10,-58!"), 6);
    b.leg(true, "black", "", 4);
    b.leg(false, "black", "", 4);
    boots(s, b, "black", "");
    for (Spot f : {b.left_foot, b.right_foot})
        s.form("iron", 4, text("p:{},{} {},{} {},{} {},{}", b.x(f.x - 5), b.y(-28), b.x(f.x + 5), b.y(-28), b.x(f.x + 4.4), b.y(-16), b.x(f.x - 4.4), b.y(-16)), 3);
    b.arm(true, "pale", "", 1, 4);
    b.trunk("black", 4).tone(2, b.on_body("k:0,-72 0,-42")).tone(4, b.on_body("l:-10,-68,.9 0,-60,1 10,-68,.9|l:-9,-56,.7 9,-56,.7"), "iron");
    s.form("black", 4, b.on_body("-13,-42! 13,-42! 15,-26! 8,-30 4,-24! 0,-32 -5,-24! -9,-30 -15,-26!"), 6);
    s.form("red", 4, b.on_body("p:-13.6,-45 13.6,-45 14,-40 -14,-40"), 3);
    s.form("iron", 4, b.on_body("p:-3,-46 4,-46 3,-38 -2,-38"), 2);
    b.arm(false, "pale", "", 1, 4);
    for (auto [x, y, l] : {std::tuple(-26.0, -52.0, 4), std::tuple(26.0, -51.0, 3)})
        s.form("black", l, b.on_body(text("p:{},{} {},{} {},{} {},{}", x - 6, y - 7, x + 6, y - 7, x + 5, y + 4, x - 5, y + 4)), 4).tone(4, b.on_body(text("r:{},{},12,1", x - 6, y - 3)), "glowr");
    for (auto [x, y, turn] : {std::tuple(27.0, -42.0, 62.0), std::tuple(-27.0, -43.0, 118.0)}) {
        s.turn(turn, 0, 0, b.x(x), b.y(y));
        s.part("steel", 4, "6,-3! 22,-4.4 38,2! 24,4 6,3!", 1).tone(3, "p:6,.6 38,1.6 24,5 6,4").tone(3, "l:9,0,.5 24,-.4,.8 33,1,.4", "glowr");
        s.form("gold", 4, "p:4,-5 7,-5 7,5 4,5", 1);
        s.form("leath", 4, "p:-7,-1.7 4,-1.7 4,1.7 -7,1.7", 1);
        s.straight();
    }
    fist(s, "pale", b.x(27), b.y(-42), 3);
    fist(s, "pale", b.x(-27), b.y(-43));
    s.form("iron", 4, b.on_body("-10,-74! -20,-78 -30,-84! -29,-72 -24,-62 -14,-62!"), 5).tone(5, b.on_body("l:-26,-80,.6 -20,-74,.9"));
    s.form("red", 4, b.on_body("-12,-73! -4,-78 6,-78 14,-73! 10,-66 0,-63 -9,-66"), 5).tone(2, b.on_body("l:-8,-71,.5 1,-68,.8 10,-71,.5"));
    set_head(s, b, gaze, {.skin = "pale", .hair = "black", .iris = "glowr", .wide = 11, .tall = 15.5, .jaw = 0.58, .brow = 1.2, .lips = true},
             [](Sprite& h) { h.form("black", 3, "33,9 46,13 52,25 51,38 54,47! 47,45 44,49! 22,49! 19,45 12,48! 15,38 14,25 20,13", 9); }, [](Sprite& h) {
                 h.form("black", 4, "33,10 44,13 50,22 49,36! 45,28 42,20! 36,24 28,28! 30,21 24,26 21,34 18,43! 16,30 17,19 23,12", 7).tone(5, "l:20,22,.8 25,15,1.2 32,13,.5").tone(2, "k:38,13 43,20|k:34,12 32,20");
                 // Her single demon's horn.
                 h.form("imp", 4, "l:42,14,3.4 49,8,2.6 51,0.6,.6", 3).tone(2, "k:43,10 46,13|k:47,6 50,8");
                 h.part("glowr", 3, "l:40,33,.5 42,38,.7 40,43,.4", 0);
             });
    return s.clean().outline();
}

Sprite ranger(Gaze gaze) {
    Sprite s(WIDTH, HEIGHT);
    Build build = TALL;
    build.shoulder = 15.6;
    build.waist = 11;
    build.hip = 12;
    build.arm = 5;
    build.leg = 6;
    Biped b(s, build, {.hand = {28, -52}, .other = {-20, -44}, .head = bowed(gaze), .stride = 2});
    s.form("green", 3, b.on_body("-14,-74 14,-74 22,-44 26,-12! 14,-18 4,-8! -8,-18 -18,-9! -26,-16! -22,-44"), 12);
    s.form("leath", 4, b.on_body("l:-26,-78,6 -15,-50,5.6"), 5).tone(4, b.on_body("l:-31,-76,1 -21,-80,1"), "gold");
    for (auto [x, y, c] : {std::tuple(-34, -96, "red"), std::tuple(-29, -99, "white"), std::tuple(-24, -97, "red"), std::tuple(-31, -92, "white")}) {
        s.part("wood", 5, b.on_body(text("l:{},{},.7 -26,-80,.7", x, y)), 0);
        s.form(c, 4, b.on_body(text("l:{},{},1.9 {},{},1.5", x, y, x + 1.4, y + 5)), 1);
    }
    b.leg(true, "fur", "", 4);
    b.leg(false, "fur", "", 4);
    boots(s, b, "leath", "leath");
    b.arm(true, "skin", "canvas", 0.6, 4);
    b.trunk("leath", 4).tone(2, b.on_body("k:0,-72 0,-42")).tone(5, b.on_body("d:-2,-66 2,-62 -2,-58 2,-54 -2,-50"), "canvas");
    s.form("green", 4, b.on_body("-12.6,-43! 12.6,-43! 16,-24! 8,-28 3,-22! -3,-28 -9,-22! -16,-25!"), 7);
    s.form("wood", 4, b.on_body("p:-13,-46 13,-46 13.6,-41 -13.6,-41"), 3);
    s.form("gold", 4, b.on_body("e:0,-43.4,3.6,3.4"), 2);
    s.part("leath", 3, b.on_body("l:-14,-68,1.5 12,-46,1.5"), 1);
    // The bow and its string.
    s.part("white", 4, b.on_body("l:24,-94,.5 20,-52,.5 24,-8,.5"), 0);
    s.form("wood", 4, b.on_body("l:24,-95,.9 33,-82,2 32,-66,2.2 29,-52,2.4 32,-36,2.2 33,-20,2 24,-7,.9"), 4);
    s.part("leath", 3, b.on_body("l:29.6,-58,2.6 29.6,-46,2.6"), 0);
    fist(s, "skin", b.x(28), b.y(-51), 3);
    b.arm(false, "skin", "canvas", 0.6, 4);
    s.form("leath", 4, b.on_body("p:-25,-56 -14,-54 -14.6,-45 -24,-47"), 4).tone(2, b.on_body("k:-23,-52 -16,-50"));
    fist(s, "skin", b.x(-19), b.y(-42));
    s.form("green", 4, b.on_body("-18,-70! -8,-77 8,-77 18,-70! 13,-60 2,-55! -12,-60"), 7).tone(3, b.on_body("l:-10,-68,.6 1,-60,.9 11,-68,.6"));
    s.form("gold", 4, b.on_body("e:1,-66,2.8,2.8"), 2);
    set_head(s, b, gaze, {.hair = "blond", .iris = "green", .wide = 11, .tall = 15.5, .jaw = 0.6, .brow = -0.2, .mouth = 0.6, .lips = true}, {}, [](Sprite& h) {
        h.form("blond", 4, "22,22! 33,17 44,22! 46,32! 41,24 32,22 26,25 23,34! 20,44! 19,30", 5).tone(5, "k:26,21 22,27");
        for (int i = 0; i < 4; i++)
            h.form("blond", i % 2 ? 4 : 3, text("e:{},{},3,3.2", 21 - i % 2, 40 + i * 5), 3);
        Part hood = h.form("green", 4, "31,4! 45,9 52,21 52,36 47,48! 45,42 46.4,30 43,21 33,16 23,21 20,31 20,44 17,52! 12,38 13,22 20,11", 7);
        hood.tone(5, "l:16,26,.8 20,15,1.3 28,9,.7").tone(2, "k:38,9 45,17|l:49,24,.6 49,38,.9");
        h.form("red", 4, "l:17,17,1.4 8,8,2.2 3,-1,.6", 3).tone(5, "l:15,15,.5 8,7,.6");
    });
    return s.clean().outline();
}

}

PICTURES {
    static const std::pair<const char*, Sprite (*)(Gaze)> FIVE[] = {{"berserker", berserker}, {"mage", mage}, {"necro", necro}, {"demon", demon}, {"ranger", ranger}};
    for (auto& [cls, paint] : FIVE)
        add_strip(text("assets/ui/standee_{}.png", cls), WIDTH, HEIGHT, 3, [paint = paint](int frame) { return Picture(paint(Gaze(frame))); });
}
