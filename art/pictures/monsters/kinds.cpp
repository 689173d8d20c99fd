#include "art/pictures/monsters/kinds.h"

#include <cmath>

namespace painter {

Sprite skeleton(const Bones& k, const Extra& behind, const Extra& front) {
    Sprite s(44, 56);
    Biped b(s, k.build, k.pose);
    if (behind)
        behind(s, b);
    double grow = k.build.height / 28;
    for (bool right : {true, false}) {
        b.leg(right, k.bone, k.bone, 4, 0.1);
        Spot foot = right ? b.right_foot : b.left_foot;
        s.part(k.bone, right ? 3 : 4, text("e:{},{},{},{}", b.x((foot.x + b.hip.x + (right ? 1.3 : -1.3)) / 2 + 0.4), b.y((foot.y + b.hip.y) / 2), 1.2 * grow, 1.1 * grow), 0);
    }
    b.arm(true, k.bone, "", 1, 4);
    // spine, separate ribs, hips
    double top = b.neck.y + 0.4, n = b.neck.x, w = k.build.shoulder;
    s.part(k.bone, 3, text("p:{},{} {},{} {},{} {},{}", b.x(n - 0.6), b.y(top), b.x(n + 0.6), b.y(top), b.x(b.hip.x + 0.6), b.y(b.hip.y), b.x(b.hip.x - 0.6), b.y(b.hip.y)), 0);
    s.part(k.bone, 4, text("l:{},{},{} {},{},{} {},{},{}", b.x(n - w), b.y(top + 1), 0.9 * grow, b.x(n), b.y(top + 0.3), 0.7 * grow, b.x(n + w), b.y(top + 1), 0.8 * grow), 0);
    for (int i = 0; i < 3; i++) {
        double y = top + 2.6 * grow + i * 1.9 * grow, half = (3.3 - i * 0.6) * grow;
        s.part(k.bone, 4, text("l:{},{},.5 {},{},.55", b.x(n - half), b.y(y + 0.3), b.x(n - 0.4), b.y(y - 0.2)), 0);
        s.part(k.bone, 3, text("l:{},{},.5 {},{},.5", b.x(n + 0.4), b.y(y - 0.2), b.x(n + half), b.y(y + 0.3)), 0);
    }
    s.part(k.bone, 4, text("p:{},{} {},{} {},{} {},{}", b.x(b.hip.x - 2.6 * grow), b.y(b.hip.y - 0.8), b.x(b.hip.x + 2.6 * grow), b.y(b.hip.y - 0.8), b.x(b.hip.x + 1.4), b.y(b.hip.y + 1.2), b.x(b.hip.x - 1.4), b.y(b.hip.y + 1.2)), 0);
    if (*k.cloth) {
        Part rag = s.part(k.cloth, 3, text("p:{},{} {},{} {},{} {},{} {},{}", b.x(b.hip.x - 2.4 * grow), b.y(b.hip.y), b.x(b.hip.x + 2.6 * grow), b.y(b.hip.y), b.x(b.hip.x + 1.6 * grow), b.y(b.hip.y + 4.6 * grow),
                                             b.x(b.hip.x), b.y(b.hip.y + 3 * grow), b.x(b.hip.x - 1.2 * grow), b.y(b.hip.y + 5.4 * grow)), 1);
        rag.tone(2, text("r:{},{},5,9", b.x(b.hip.x + 0.6), b.y(b.hip.y))).tone(4, text("r:{},{},1,3", b.x(b.hip.x - 2.2 * grow), b.y(b.hip.y)));
    }
    b.arm(false, k.bone, "", 1, 4);
    Sprite skull = grid(R"(
..ddddc..
.deeeeddc
ceeeeeedd
deeeeeeee
cee###e##
cde#g#d#g
.cdddc#dd
..deeeddc
..c#e#e#d
...cdcdc.
)", {k.bone, k.eyes});
    b.head(k.build.height > 34 ? skull.doubled().crop(0, 0, 18, 20) : skull, 0.6);
    if (front)
        front(s, b);
    return standing(s.clean().outline());
}

Sprite bone_archer(Bones bones, const Extra& behind, const Extra& front) {
    bones.pose = {.hand = {10, -16}, .other = {0, -16.4}, .body = {-0.8, 0}, .stride = 1.4, .draws = true};
    return skeleton(bones, behind, [&](Sprite& s, const Biped& b) {
        s.part("wood", 4, text("k:{},{} {},{}", int(b.x(0)), int(b.y(-17)), int(b.x(12)), int(b.y(-17))), 0);
        s.dots("steel", 5, text("{},{} {},{}", int(b.x(13)), int(b.y(-17)), int(b.x(14)), int(b.y(-17))));
        front(s, b);
    });
}

void four_legs(Sprite& legs, int hind, int middle, int fore) {
    int w = legs.width(), h = legs.height();
    legs.limb(Limb::LEFT_LEG, text("r:0,0,{},{}|r:{},0,{},{}", hind, h, middle, fore - middle, h));
    legs.limb(Limb::RIGHT_LEG, text("r:{},0,{},{}|r:{},0,{},{}", hind, middle - hind, h, fore, w - fore, h));
}

void claws(Sprite& s, const char* ramp, int level, double x, double y, double direction, double length, double thick, int fingers) {
    for (int i = 0; i < fingers; i++) {
        double a = (direction + (i - (fingers - 1) / 2.0) * 24) * M_PI / 180;
        s.form(ramp, level, text("l:{},{},{} {},{},{} {},{},.4", x, y, thick, x + length * 0.55 * std::cos(a), y + length * 0.55 * std::sin(a), thick * 0.85, x + length * std::cos(a + 0.12), y + length * std::sin(a + 0.12)), 1);
    }
}

Sprite hound(const char* hide, const char* mane, const char* teeth, bool runs) {
    Sprite body = grid(R"(
........h..i......b..b....
....h..hi.hi.h...cb.cb....
i...ghgijhijhih..cdbcdb...
hi..bghhijiihijhhcdddddb..
ghc.bcghghhgghhghcded#dcb.
.gcbcdddeeddcghgbdd#*#dddc
..bbcdeeddeeddcghcdd#ddddd#
..bcddecdecdeddcbcdddk#k#k.
..bcdedcdecdedddcbcb#ihh#..
..bcddbcdbcdcdddcbcb#k#k...
..bcddccbbcbccdddcbccccdb..
)", {hide, mane, teeth});
    Sprite legs = grid(runs ? R"(
..bccdcb......bbccddcb.....
.bccbccb........bcbbccdb...
bcdb.bcb..........bcb.bcdcb
cb..bcb............bcb..bb.
...bcb..............bccb...
)" : R"(
.bccdcb......bbcddcbbbb....
.bcbbcb.......bccbbc.......
..cb.bc........cdb.cb......
..bcb.bc......bcdb.bcb.....
.bccb.bccb...bcecb..bccb...
)", {hide, mane, teeth});
    four_legs(legs, 5, 12, 19);
    Sprite s(29, 18);
    s.put(body, 1, 1);
    s.put(legs, 1, 12);
    return s.outline();
}

void add_hound(const char* kind, std::function<Sprite(bool)> paint) {
    add_picture(monster(kind), 0, 0, [=] { return Picture(paint(false)); });
    add_picture(monster(text("{}_crouch", kind)), 0, 0, [=] { Sprite s = paint(false); return Picture(sunk(s, s.height() - 5, 3)); });
    add_picture(monster(text("{}_charge", kind)), 0, 0, [=] { return Picture(paint(true)); });
}

Sprite imp(const char* hide, const char* horn, const char* wings, const char* eyes) {
    // Imps come in large packs, so the figure is simple: a clear face, and small wings close to the body.
    return figure(R"(
...h.........h...
..hi.........ih..
..hih.ddddd.hih..
...ghcdeeedchg...
....gdeeeeeedg...
.m..deeeeeeeed.m.
.nm.d##eee##ed.mn
.mnmdd##d##ddcmnm
.lmmdd#qd#qddcmml
..lmcdddddddccml.
...lcd#j#j#jdcl..
....cd######dc...
....ccdddddcc....
...dc.deeed.cd...
..cd..deeed..dc..
..d...cdddc...d..
.....ddc.cdd.....
....bddc.cddb....
)", {hide, horn, wings, eyes}).limb(Limb::WING, "r:0,6,4,5|r:15,6,4,5").limb(Limb::ARM, "r:0,14,6,3").limb(Limb::LEFT_LEG, "r:0,17,9,3").limb(Limb::RIGHT_LEG, "r:9,17,10,3");
}

}
