#include "game/world/lands/cold/wolf_night.h"

#include "game/ground/lighting.h"
#include "game/world/lands/cold/blizzard.h"
#include "game/world/lands/cold/frost.h"

void WolfNight::build(Level&) { z = Lighting::OVERLAY_Z + 1; }

bool WolfNight::wolves_dare() const {
    return Frost::current->warmth < 0.5 || Blizzard::current->state() != Blizzard::CALM;
}

void WolfNight::mark_eyes(Vec2 point, double width) {
    if (!Frost::current->in_light(point))
        _marked.push_back({point, width});
}

void WolfNight::run(double delta) {
    _clock += delta;
    _shown = std::exchange(_marked, {});
    queue_redraw();
}

// Draws the eyes. Each pair blinks at its own time.
void WolfNight::_draw(Canvas& canvas) {
    for (size_t i = 0; i < _shown.size(); i++)
        if (std::fmod(0.7 * _clock + 0.37 * double(i), 3) >= 0.12)
            for (int side : {-1, 1})
                canvas.rect({(_shown[i].at + Vec2(side * _shown[i].width / 2, 0)).round(), {1, 1}},
                            {0.75, 1.0, 0.92, 0.95});
}
