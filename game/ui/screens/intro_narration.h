#pragma once
#include "engine/controls/drawn.h"
#include "game/ui/screens/overlay.h"

#include <utility>

// Lines on black, one after another, and under them what they speak of, by the light of a small
// lamp. A press hurries them on.
class IntroNarration : public Overlay {
public:
    static constexpr double FADE_IN = 0.6, HOLD = 2, FADE_OUT = 0.5;       // s; a long line is held longer
    static constexpr double READING = 9;                                   // characters a second
    std::vector<std::pair<std::string, std::string>> lines;                // speaker, line
    Id scene;                                                              // whose pictures: told_berserker.png has six for each line
    Signal<> finished;

protected:
    void _build() override;
    void _pressed() override;
    void _back() override { _finish(); }

private:
    void _frame(double delta) override;
    void _next();
    void _finish();
    void _draw_scene(Canvas& canvas, Vec2 room);
    Label *_speaker = nullptr, *_line = nullptr;
    Drawn* _shown = nullptr;
    int _at = -1;
    double _t = 0, _clock = 0, _hold = HOLD;
    bool _over = false;
};
