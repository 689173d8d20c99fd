#include "game/world/lands/stages/lake_wind.h"

#include "game/world/lands/cold/snowfall.h"

// Frost at the edges of the screen: strength when a gust begins, 0 to 1, and how much of it melts per second.
static constexpr double COLD = 0.6, THAWS = 0.4;

void LakeWind::build(Level&) {
    _snow = add_child(new Snowfall);
    _calm();
}

void LakeWind::_calm() {
    _snow->wind = Snowfall::CALM;
    _snow->toward = Vec2(1, 0.3).normalized();
    _snow->cold = 0;
}

void LakeWind::gust(Vec2 toward, double seconds) {
    _snow->wind = Snowfall::STORM;
    _snow->toward = toward.length() < 0.01 ? Vec2(1, 0) : toward.normalized();
    _snow->cold = COLD;
    _left = seconds;
}

void LakeWind::run(double delta) {
    _snow->drift(delta);
    if (_left <= 0)
        return;
    _left -= delta;
    _snow->cold = std::max(_snow->cold - THAWS * delta, 0.0);
    if (_left <= 0)
        _calm();
}
