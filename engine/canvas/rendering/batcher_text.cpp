#include "engine/canvas/rendering/batcher.h"
#include "engine/canvas/rendering/glyph_sheet.h"
#include "engine/canvas/rendering/view_target.h"

// Chooses the glyphs for a line, unless it still has the right ones from its last drawing. Returns false if a glyph
// isn't rendered yet.
static bool find_glyphs(const TextLine& line, int pixels, int outline) {
    if (line.glyph_size == pixels && line.outline_width == outline && line.generation == glyph_sheet::generation())
        return true;
    line.outline_width = outline;
    line.generation = glyph_sheet::generation();
    line.glyphs.clear();
    line.outline_glyphs.clear();
    bool complete = true;
    for (const TextLine::Letter& letter : line.letters) {
        line.glyphs.push_back(glyph_sheet::find(letter.character, pixels, 0));
        complete = complete && line.glyphs.back();
        if (outline) {
            line.outline_glyphs.push_back(glyph_sheet::find(letter.character, pixels, outline));
            complete = complete && line.outline_glyphs.back();
        }
    }
    line.glyph_size = complete ? pixels : 0;
    return complete;
}

void Batcher::_add_text(const TextLine& line, const Transform& transform, Color tint, Blend blend, const Rect* clip) {
    Transform to_px = transform * line.transform;
    double scale = to_px.y.length();
    double size = line.size * scale;  // font size in px
    Vec2 low(-line.outline, -line.size - line.outline), high(line.width + line.outline, line.size / 2);
    if (size < 1 || tint.a <= 0 || !_is_visible(to_px, low, high))
        return;
    if (texts) {
        Vec2 start = to_px * Vec2(0, -line.size * 0.9f), end = to_px * Vec2(line.width, line.size * 0.2f);
        texts->push_back({line.text, {start, end - start}});
    }
    // Large glyphs come in steps of 4 px, so that a growing text doesn't fill the sheet with glyphs of all sizes.
    int pixels = std::min(size <= 40 ? int(size + 0.5) : int(size / 4 + 0.5) * 4, 240);
    int outline = line.outline > 0 ? std::max(1, int(line.outline * scale * 2 + 0.5)) : 0;
    if (!find_glyphs(line, pixels, outline))
        return;
    // Glyphs stay sharp if they are upright, are drawn in the size in which they were rendered, and begin at whole px.
    bool sharp = _is_upright(to_px) && to_px.x.x > 0 && to_px.y.y > 0 &&
                 std::fabs(to_px.x.x - to_px.y.y) < 0.01f * to_px.y.y && std::fabs(size - pixels) < 0.8;
    Brush brush;
    brush.tint = tint;
    brush.blend = blend;
    brush.clip = clip;
    if (!sharp)
        brush.transform = to_px;
    _choose_batch(nullptr, brush, uint32_t(line.glyphs.size() + line.outline_glyphs.size()), false, true);
    _add_glyphs(line, line.outline_glyphs, line.outline_color, brush, sharp ? &to_px : nullptr);
    _add_glyphs(line, line.glyphs, line.color, brush, sharp ? &to_px : nullptr);
}

// Adds a quad for each glyph. If the glyphs must stay sharp, `sharp` is the transform from the line to px, and only
// their positions are transformed. Otherwise `sharp` is null, and the brush transforms the glyphs.
void Batcher::_add_glyphs(const TextLine& line, const std::vector<const Glyph*>& glyphs, Color color,
                          const Brush& brush, const Transform* sharp) {
    float scale = sharp ? 1 : line.size / float(line.glyph_size);
    float u_per_px = glyph_sheet::u_per_px(), v_per_px = glyph_sheet::v_per_px();
    for (size_t i = 0; i < glyphs.size(); i++) {
        const Glyph& glyph = *glyphs[i];
        glyph.last_frame = glyph_sheet::frame();
        if (glyph.width == 0)
            continue;
        Vec2 pen(line.letters[i].x, 0);  // where the glyph begins on the baseline
        if (sharp)
            pen = _rounded(*sharp * pen);
        Vec2 low = pen + Vec2(glyph.left, -glyph.top) * scale, high = low + Vec2(glyph.width, glyph.height) * scale;
        auto left = uint16_t(float(glyph.x) * u_per_px), right = uint16_t((float(glyph.x) + glyph.width) * u_per_px);
        auto top = uint16_t(float(glyph.y) * v_per_px), bottom = uint16_t((float(glyph.y) + glyph.height) * v_per_px);
        constexpr uint16_t PAGE = glyph_sheet::PAGE;
        QuadCorner quad[4] = {{low, {left, top, PAGE}, color},
                              {{high.x, low.y}, {right, top, PAGE}, color},
                              {high, {right, bottom, PAGE}, color},
                              {{low.x, high.y}, {left, bottom, PAGE}, color}};
        _add_quad(quad, brush, false);
    }
}

// The quad shows a view, whose texture is `texture`. Draws the texts of that view over it.
void Batcher::_add_texts_of_view(const Texture::Data& texture, const QuadCorner* quad, const Brush& brush) {
    Vec2 enlarged = (quad[2].position - quad[0].position) / Vec2(texture.width, texture.height);
    Transform to_px = brush.transform * Transform::make(quad[0].position, 0, enlarged);
    for (const ViewText& text : texture.view->target().texts)
        _add_text(*text.line, to_px * text.transform, text.tint * brush.tint, text.blend, brush.clip);
}
