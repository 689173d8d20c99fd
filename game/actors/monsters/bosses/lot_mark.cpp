#include "game/actors/monsters/bosses/lot_mark.h"

#include "game/combat/delayed_blast.h"

void LotMark::_frame(double delta) {
    if (!lord || lord->dead || !holder || holder->dead)
        return queue_free();
    if (!dynamic_cast<const Monster*>(holder.get()))
        _pass_on();
    set_position(holder->global_position() - Vec2(0, holder->body_height + 14));
    left -= delta;
    if (left <= 0)
        return _burst();
    queue_redraw();
}

void LotMark::_pass_on() {
    for (Actor* enemy : Combat::in_circle(holder->global_position(), TOUCH))
        if (auto* drowned = dynamic_cast<Monster*>(enemy); drowned && drowned->kind == "tide_drowned"_id) {
            holder = drowned;
            return Combat::damage_text(drowned->global_position() - Vec2(0, drowned->body_height + 10), "签转给它了",
                                       {0.7, 1.0, 0.7});
        }
}

void LotMark::_burst() {
    Vec2 at = holder->global_position();
    if (auto* drowned = dynamic_cast<Monster*>(holder.get()))
        drowned->die();
    auto* blast = new DelayedBlast;
    blast->style = "geyser";
    blast->radius = 1.3 * Monster::TILE;
    blast->delay = 0.35;
    blast->damage_ratio = damage_ratio;
    blast->level = lord->level;
    Combat::add_ground(blast, at);
    queue_free();
}

void LotMark::_draw(Canvas& canvas) {
    canvas.rect({-1, -9, 3, 9}, {0.85, 0.75, 0.5});
    canvas.rect({-1, -11, 3, 2}, {0.9, 0.25, 0.2});
    canvas.text({-20, -14}, 40, Align::CENTER, std::to_string(int(std::ceil(left))), 10, {1.0, 0.75, 0.4}, 3, BLACK);
}
