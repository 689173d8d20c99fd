#include "game/fx/strips/fx_sheet.h"

#include "game/fx/fx_layers.h"

FxSheet* FxSheet::spawn(const Texture& strip, int frame_count, Vec2 pos, bool ground, double fps, bool additive,
                        double delay) {
    auto* sheet = new FxSheet;
    sheet->texture = strip;
    sheet->frames = frame_count;
    sheet->fps = fps;
    sheet->additive = additive;
    sheet->delay = delay;
    return ground ? FxLayers::add_ground(sheet, pos) : FxLayers::add_air(sheet, pos);
}

void FxSheet::_draw(Canvas& canvas) {
    if (!texture)
        return;
    int cell = loop ? frame % frames : std::min(frame, frames - 1);
    canvas.set_transform({}, angle, {flip_x ? -1 : 1, flip_y ? -1 : 1});
    draw_cell(canvas, texture, frames, reverse ? frames - 1 - cell : cell, tint);
}
