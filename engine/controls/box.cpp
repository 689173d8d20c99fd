#include "engine/controls/box.h"

#include "engine/canvas/canvas.h"

Box Box::plain(Color fill, Color line, double line_width, double radius, Sides inset) {
    Box box;
    box.fill = fill;
    box.line = line;
    box.line_width = line_width;
    box.radius = radius;
    box.inset = inset;
    return box;
}

Box Box::textured(const std::string& path, double border, Sides inset, Color tint) {
    Box box;
    box.texture = Texture::load(path);
    box.border = border;
    box.inset = inset;
    box.tint = tint;
    return box;
}

static std::vector<Vec2> rounded(Rect area, double radius) {
    constexpr int STEPS = 3;  // straight edges for each round corner
    double r = std::min({radius, area.size.x / 2.0, area.size.y / 2.0});
    std::vector<Vec2> points;
    const Vec2 centers[4] = {area.position + Vec2(r, r), Vec2(area.end().x - r, area.position.y + r),
                             area.end() - Vec2(r, r), Vec2(area.position.x + r, area.end().y - r)};
    for (int corner = 0; corner < 4; corner++)
        for (int i = 0; i <= STEPS; i++)
            points.push_back(centers[corner] + Vec2::from_angle(PI + corner * PI / 2 + i * PI / 2 / STEPS) * r);
    return points;
}

void Box::draw(Canvas& canvas, Rect area) const {
    area = {area.position - Vec2(outset.left, outset.top),
            area.size + Vec2(outset.left + outset.right, outset.top + outset.bottom)};
    if (area.size.x <= 0 || area.size.y <= 0)
        return;
    bool round = radius > 0;
    if (fill.a > 0) {
        if (round)
            canvas.polygon(rounded(area, radius), fill);
        else
            canvas.rect(area, fill);
    }
    if (texture)
        canvas.nine_patch(texture, area, border, tint);
    if (line.a > 0 && line_width > 0) {
        if (round)
            canvas.polyline(rounded(area.grow(-line_width / 2), radius - line_width / 2), line, line_width, true);
        else
            canvas.frame(area, line, line_width);
    }
}
