#include <algorithm>

#include "art/pictures/tiles/stages/stage.h"

// The stage of the elder eye: the floor is an eye. Its belly hangs below, where the fight continues for heroes whom
// it swallows.
using namespace stage;

namespace {

constexpr Place EYE{752, 440}, BELLY{752, 1152};
constexpr int GULLET_TOP = 658, GULLET_END = 1010;

Place on_lid(double a, double out = 0) {
    double s = std::sin(a);
    return {std::round(EYE.x + (470 + out) * std::cos(a)), std::round(EYE.y + (226 + out) * s * (.55 + .45 * std::abs(s)))};
}

// Two eyelids that meet in sharp corners, and the belly at the end of a gullet.
Loop outline() {
    Loop belly = round(BELLY.x, BELLY.y, 178, 152, .05, 3), loop;
    for (int i = 0; i < 40; i++) {
        Place p = on_lid(i * M_PI / 20);
        if (i != 10) {
            loop.push_back(p);
            continue;
        }
        loop.push_back({p.x + 24, p.y});
        for (size_t k = 1; k < belly.size(); k++)
            loop.push_back(belly[(k + belly.size() * 3 / 4) % belly.size()]);
        loop.push_back({p.x - 24, p.y});
    }
    return loop;
}

// The eyelash at the angle `a`, bent towards the corner of the eye.
void lash(Sprite& art, double a) {
    constexpr double LONG = 74;
    double c = std::cos(a), down = std::sin(a) > 0 ? 1 : -1, out = c * 1.1;
    Place root = on_lid(a, 36);
    auto at = [&](double far, double bend) { return text("{},{}", 90 + far * (out + bend * c), 90 + far * down * (1 - bend * .6)); };
    Sprite s(180, 180);
    s.form("violet", 2, text("l:{},6 {},4.4 {},2.6 {},.5", at(-8, 0), at(LONG * .35, .1), at(LONG * .7, .35), at(LONG, .7)), 3);
    art.put_under(s.clean().outline(), int(root.x) - 90, int(root.y) - 90);
}

const Loop GULLET = {{700, 650}, {804, 650}, {804, 1016}, {700, 1016}};

// The pupil, a throat with teeth.
Sprite pupil() {
    Sprite s(192, 148);
    s.part("void", 1, "e:96,74,92,70", 0);
    s.part("red", 1, "e:96,74,86,65", 0).tone(0, "e:96,77,70,52").tone(0, "e:96,79,56,40", "ink");
    for (int i = 0; i < 30; i++) {
        double a = i * M_PI / 15, in = i % 2 ? 22 : 15;
        auto at = [&](double turn, double r) { return text("{},{}", 96 + (89 - r) * std::cos(a + turn), 74 + (68 - r * .8) * std::sin(a + turn)); };
        s.part("bone", i > 15 ? 3 : 4, text("p:{} {} {}", at(-.075, 0), at(.075, 0), at(0, in)), 0);
    }
    return s;
}

// A telescope.
Sprite telescope() {
    Sprite s(74, 34);
    s.form("bronze", 4, "p:4,24 26,16 30,26 8,34", 5);
    s.form("bronze", 3, "p:26,14 50,5 55,17 31,27", 6);
    s.form("bronze", 4, "p:50,3 68,-2 73,13 55,19", 6);
    s.part("glass", 4, "p:67,-1 71,-2 75,12 72,13", 0);
    s.part("ink", 0, "k:70,3 72,9", 0);
    return s.clean().outline();
}

}

STAGE(eye_throat, 47, 46) {
    s.floor = {outline(), GULLET};
    s.spots = {{"spawn", {588, 508}}, {"center", {EYE.x, EYE.y + 24}}, {"belly_in", {BELLY.x, BELLY.y + 40}}, {"belly", BELLY}, {"heart_a", {BELLY.x - 104, BELLY.y - 36}}, {"heart_b", {BELLY.x + 104, BELLY.y - 36}}};
    Loop lid;
    for (double a = 0; a < 2 * M_PI; a += M_PI / 20)
        lid.push_back(on_lid(a));
    Area floor = s.area({s.floor[0]}), eye = s.area({lid});
    s.each([&](int x, int y) {
        double in = floor.depth(x, y), dx = x - EYE.x, dy = (y - EYE.y) * 1.3, r = std::hypot(dx, dy), a = std::atan2(dy, dx) * 30 + 200;
        if (in <= 0 && y > EYE.y && y < GULLET_END) {      // the eyelids merge into the gullet without a corner
            double lids = eye.depth(x, y), tube = 24 - std::abs(dx), near = std::max(0.0, 1 - std::abs(lids - tube) / 90);
            in = std::min(0.0, std::max({in, lids, tube}) + near * near * 22);
        }
        if (in < -44)
            return;
        double fold = std::sin((in + drift(x, y, 44, 34, 6) * 12) * .4);
        Tone t = tone("violet", in > -3 ? 0 : in < -41 ? 0 : fold > .55 ? 3 : fold < -.4 ? 1 : 2);
        double down = y + std::min(dx * dx, 3600.0) * .007;        // the upper end of the gullet is round
        if (in > 0 && std::abs(dx) < 30 && down >= GULLET_TOP && down < GULLET_END) {  // the dark inside of the gullet
            double far = std::min(down - GULLET_TOP, GULLET_END - down) / 34, ring = std::fmod(y + dx * dx * .02 + drift(x, y, 20, 20, 9) * 5, 22);
            t = tone("red", ring < 3 ? 2 : ring < 12 ? 1 : 0).darker(int(far + ordered(x, y)));
            if (far + ordered(x, y) * 1.4 > 3.2 || in < 4 + 2 * ordered(x, y))
                t = tone("ink", 0);
        } else if (in > 0 && y >= GULLET_END - 40) {     // the belly, in folds that lead outward
            double turn = std::atan2(y - BELLY.y, x - BELLY.x), ruga = std::sin(turn * 17 + drift(x, y, 46, 46, 7) * 9), flat = std::clamp(1 - in / 140, 0.0, 1.0);
            t = tone("hide", ruga < flat * .5 - 1 ? 1 : ruga < flat * .2 - .6 ? 3 : 2);
            double acid = in - 8 - drift(x, y, 26, 18, 8) * 26;
            if (acid < 0)
                t = acid > -2 ? tone("sick", 2) : tone("poison", drift(x, y, 18, 6, 9) > .66 ? 2 : 1);
        } else if (in > 0) {
            double vein = drift(a * .9 + drift(x, y, 30, 30, 5) * 3, r, 1, 90, 4), fibre = drift(a, r, 1, 60, 3) * .6 + drift(a * 3, r, 1, 30, 9) * .4;
            t = vein > .84 ? tone("red", 1) : tone("pale", vein > .78 ? 1 : 2);
            if (r < 252)
                t = tone("violet", r > 246 ? 0 : r > 236 ? 1 : r < 116 && fibre > .5 ? 3 : fibre > .7 ? 3 : fibre < .26 ? 1 : 2);
            if (in < 12)
                t = t.darker(in < 5 ? 2 : 1);
        }
        s.art.set(x, y, t);
    });
    for (int i = 0; i < 40; i++)
        if (i % 20 > 2 && i % 20 < 18 && std::abs(i - 10) > 2)      // no eyelashes in the corners and at the gullet
            lash(s.art, i * M_PI / 20 + .05 * grain(i, 1));
    s.art.put(pupil(), int(EYE.x) - 96, int(EYE.y) - 74);
    s.stand(telescope(), BELLY.x + 76, BELLY.y + 88, false, 20);
    s.lights = {{EYE.x, EYE.y, 300, "#a070e0", .5}, {BELLY.x, BELLY.y, 240, "#90c060", .7}};
}

// The sky. Some of its stars are half-open eyes.
PICTURE("assets/tiles/eye_throat/under.png", 0, 0) {
    Sprite s = depths(3);
    Dice dice(5);
    for (int i = 0; i < 70; i++)
        s.set(dice.below(256), dice.below(256), tone("void", dice.between(3, 5)));
    for (int i = 0; i < 8; i++) {
        int x = dice.between(10, 226), y = dice.between(10, 244), wide = dice.between(6, 11);
        s.part("void", 4, text("{},{}! {},{} {},{}! {},{}", x, y, x + wide, y - wide * .6, x + 2 * wide, y, x + wide, y + wide * .6), 0)
            .tone(4, text("e:{},{},{},{}", x + wide, y, wide * .4, wide * .45), "fire").tone(0, text("r:{},{},1.4,{}", x + wide - .6, y - wide * .4, wide * .8), "ink");
    }
    return s;
}
