#include "game/ui/hud/cast_bar.h"

#include "game/actors/player/player.h"

CastBar::CastBar() {
    filter = IGNORE;
    hide();
}

void CastBar::_draw(Canvas& canvas) {
    if (!player || !world_viewport)
        return;
    Vec2 at = (world_viewport->to_screen(player->global_position()) + Vec2(-W / 2, -48)).round();
    canvas.rect(Rect(at, Vec2(W, H)).grow(1), Color(BLACK, 0.75));
    canvas.rect({at, Vec2(W * std::clamp(progress, 0.0, 1.0), H)}, {0.85, 0.2, 0.15});
    canvas.text(at - Vec2(0, 3), W, Align::CENTER, "回城", 10, {1, 0.9, 0.8}, 1);
}
