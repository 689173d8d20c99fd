#pragma once
#include "engine/controls/drawn_box.h"
#include "game/ui/screens/overlay.h"

#include <utility>

// Tells a story line by line on a black screen. There can be an animated image below each line (`scene`). A tap ends
// the current line early.
class IntroNarration : public Overlay {
public:
    static constexpr double FADE_IN = 0.6, HOLD = 2, FADE_OUT = 0.5;  // s; a long line stays longer than HOLD
    static constexpr double READING = 9;  // characters per second; decides how long a long line stays
    std::vector<std::pair<std::string, std::string>> lines;  // speaker, line
    // Selects the images. For "berserker", they are in assets/ui/told_berserker.png, which has six frames for each
    // line. If this is empty, there are no images.
    Id scene;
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
    DrawnBox* _image = nullptr;
    int _line_index = -1;
    double _line_time = 0, _clock = 0, _hold = HOLD;
    bool _over = false;
};
