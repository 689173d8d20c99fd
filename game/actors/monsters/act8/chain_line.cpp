#include "game/actors/monsters/act8/chain_line.h"

void draw_chain(Canvas& canvas, Vec2 from, Vec2 to, bool hook) {
    int links = int(from.distance_to(to) / 5);
    for (int i = 0; i < links; i++)
        canvas.rect({from.lerp(to, double(i) / links).round(), {3, 2}},
                    i % 2 ? Color(0.34, 0.34, 0.38) : Color(0.62, 0.62, 0.66));
    if (!hook || from == to)
        return;
    Vec2 dir = from.direction_to(to), side = dir.orthogonal(), tip = to + dir * 5;
    canvas.line(to, tip, {0.8, 0.82, 0.86}, 2);
    canvas.line(tip, to + side * 5, {0.8, 0.82, 0.86});
    canvas.line(to + side * 5, to + side * 4 - dir * 3, {0.95, 0.96, 1.0});
}
