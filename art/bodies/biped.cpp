#include "art/bodies/biped.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "art/painter/text.h"

namespace painter {

std::string shifted(std::string_view shapes, double dx, double dy) {
    std::string out, word;
    std::string all(shapes);
    size_t i = 0;
    while (i < all.size()) {
        // A point begins with a number after a blank, a colon or a bar.
        bool begins = (std::isdigit(static_cast<unsigned char>(all[i])) || all[i] == '.' ||
                       (all[i] == '-' && i + 1 < all.size() &&
                        (std::isdigit(static_cast<unsigned char>(all[i + 1])) || all[i + 1] == '.'))) &&
                      (i == 0 || all[i - 1] == ' ' || all[i - 1] == ':' || all[i - 1] == '|' || all[i - 1] == '\n');
        if (!begins) {
            out += all[i++];
            continue;
        }
        char* rest = nullptr;
        double x = std::strtod(all.c_str() + i, &rest);
        double y = *rest == ',' ? std::strtod(rest + 1, &rest) : 0;
        out += as_text(x + dx) + "," + as_text(y + dy);
        i = size_t(rest - all.c_str());
        while (i < all.size() && all[i] != ' ' && all[i] != '|')
            out += all[i++];
    }
    return out;
}

Biped::Biped(Sprite& sprite, const Build& b, const Pose& p)
    : build(b),
      pose(p),
      _s(sprite),
      _x(sprite.width() / 2),
      _y(sprite.height()) {
    double tall = b.height - 1;
    hip = {p.body.x * 0.5, -1 - tall * b.legs + p.body.y * 0.6};
    neck = {p.body.x, hip.y - tall * b.trunk + p.body.y * 0.4};
    left_shoulder = {neck.x - b.shoulder, neck.y + b.arm * 0.9};
    right_shoulder = {neck.x + b.shoulder, neck.y + b.arm * 0.9};
    left_foot = {-b.hip * 0.72 - 0.6 - p.stride, -1};
    right_foot = {b.hip * 0.72 + 0.6 + p.stride, -1};
}

std::string Biped::on_body(std::string_view shapes) const {
    return shifted(shapes, _x + pose.body.x, _y + pose.body.y);
}

Spot Biped::_elbow(Spot shoulder, Spot hand, bool right) const {
    double half = build.height * build.reach / 2;
    double dx = hand.x - shoulder.x, dy = hand.y - shoulder.y, d = std::max(std::hypot(dx, dy), 0.1);
    double bend = std::sqrt(std::max(half * half - d * d / 4, 0.2));
    Spot a{shoulder.x + dx / 2 - dy / d * bend, shoulder.y + dy / 2 + dx / d * bend};
    Spot c{shoulder.x + dx / 2 + dy / d * bend, shoulder.y + dy / 2 - dx / d * bend};
    // Of the two possible elbows, take the one further outward and down (up for the arm that draws a bow).
    double out = right ? 1 : -1, down = pose.draws && !right ? -2 : 0.8;
    return a.x * out + a.y * down > c.x * out + c.y * down ? a : c;
}

void Biped::leg(bool right, std::string_view trousers, std::string_view boots, int level, double boot) {
    Spot foot = right ? right_foot : left_foot;
    double hx = hip.x + (right ? 1 : -1) * build.hip * 0.5, r = build.leg;
    double kx = (hx + foot.x) / 2 + 0.5, ky = (hip.y + foot.y) / 2;
    int dim = right ? 1 : 0;
    Limb limb = painter::leg(!right);
    _s.form(trousers, level - dim,
            text("l:{},{},{} {},{},{} {},{},{}", x(hx), y(hip.y), r * 1.08, x(kx), y(ky), r, x(foot.x),
                 y(foot.y - r * 0.8), r * 0.8),
            2, right ? 0 : 1)
        .as(limb);
    double top = foot.y + (hip.y - foot.y) * boot;
    if (boots.empty())
        return;
    double f = r * 0.95;
    _s.form(boots, level - dim,
            text("p:{},{} {},{} {},{} {},{} {},{} {},{}", x(foot.x - f), y(top), x(foot.x + f), y(top), x(foot.x + f),
                 y(foot.y - 1.8), x(foot.x + f + 1.3), y(foot.y - 1.2), x(foot.x + f + 1.3), y(foot.y), x(foot.x - f),
                 y(foot.y)),
            2, 0)
        .as(limb);
}

void Biped::arm(bool right, std::string_view skin, std::string_view sleeve, double share, int level,
                std::string_view glove) {
    Spot a = right ? right_shoulder : left_shoulder, h = right ? pose.hand : pose.other, e = _elbow(a, h, right);
    double r = build.arm;
    int dim = right ? 1 : 0;
    Limb limb = right ? Limb::BODY : Limb::ARM;  // the right arm holds the weapon, so it moves with the body
    _s.form(skin, level - dim,
            text("l:{},{},{} {},{},{} {},{},{}", x(a.x), y(a.y), r * 1.15, x(e.x), y(e.y), r, x(h.x), y(h.y), r * 0.85),
            2)
        .as(limb);
    if (!sleeve.empty()) {
        double k = std::min(share * 2, 1.0), m = std::max(share * 2 - 1, 0.0);
        Spot f{a.x + (e.x - a.x) * k, a.y + (e.y - a.y) * k}, g{e.x + (h.x - e.x) * m, e.y + (h.y - e.y) * m};
        _s.form(sleeve, level - dim,
                m > 0 ? text("l:{},{},{} {},{},{} {},{},{}", x(a.x), y(a.y), r * 1.25, x(e.x), y(e.y), r * 1.12, x(g.x),
                             y(g.y), r * 1.05)
                      : text("l:{},{},{} {},{},{}", x(a.x), y(a.y), r * 1.25, x(f.x), y(f.y), r * 1.15),
                2, 0)
            .as(limb);
    }
    if (!glove.empty())
        _s.form(glove, level - dim,
                text("l:{},{},{} {},{},{}", x((e.x + h.x) / 2), y((e.y + h.y) / 2), r * 1.1, x((e.x + h.x * 4) / 5),
                     y((e.y + h.y * 4) / 5), r * 1.05),
                2, 0)
            .as(limb);
}

Part Biped::trunk(std::string_view ramp, int level) {
    return _s
        .form(ramp, level,
              text("{},{} {},{}! {},{} {},{} {},{}! {},{}! {},{} {},{}", x(neck.x - build.shoulder - 0.3),
                   y(neck.y + 1.2), x(neck.x - 2), y(neck.y - 0.4), x(neck.x + 2), y(neck.y - 0.4),
                   x(neck.x + build.shoulder + 0.3), y(neck.y + 1.2), x(hip.x + build.hip), y(hip.y + 0.8),
                   x(hip.x - build.hip), y(hip.y + 0.8), x((hip.x + neck.x) / 2 - build.waist - 0.2),
                   y((hip.y * 1.4 + neck.y) / 2.4), x(neck.x - build.shoulder), y(neck.y + 3)),
              4)
        .as(Limb::BODY);
}

Part Biped::skirt(std::string_view ramp, double hem, double wide, int level) {
    double w = build.hip + 0.2;
    return _s
        .form(ramp, level,
              text("p:{},{} {},{} {},{} {},{}", x(hip.x - w), y(hip.y - 1), x(hip.x + w), y(hip.y - 1),
                   x(hip.x * 0.5 + wide), y(-hem), x(hip.x * 0.5 - wide), y(-hem)),
              4)
        .as(Limb::CLOTH);
}

Part Biped::belt(std::string_view ramp, int level) {
    double w = build.hip + 0.4;
    Part p = _s.part(ramp, level,
                     text("p:{},{} {},{} {},{} {},{}", x(hip.x - w), y(hip.y - 0.9), x(hip.x + w), y(hip.y - 0.9),
                          x(hip.x + w), y(hip.y + 0.9), x(hip.x - w), y(hip.y + 0.9)),
                     0)
                 .as(Limb::BODY);
    return p.tone(level - 1, text("r:{},{},{},4", x(hip.x + w * 0.3), y(hip.y - 2), w));
}

void Biped::head(const Sprite& head, double chin) {
    double hx = x(neck.x + pose.head.x + build.head_x) - head.width() / 2.0,
           hy = y(neck.y + pose.head.y + chin) - head.height();
    _s.put_over(head, int(std::lround(hx)), int(std::lround(hy)));
}

}  // namespace painter
