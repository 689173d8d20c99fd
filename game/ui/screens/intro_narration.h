#pragma once
#include "game/ui/screens/overlay.h"

#include <utility>

// Lines on black, one after another. A press hurries them on.
class IntroNarration : public Overlay {
public:
    static constexpr double FADE_IN = 0.6, HOLD = 2, FADE_OUT = 0.5;       // s
    std::vector<std::pair<std::string, std::string>> lines;                // speaker, line
    Signal<> finished;

protected:
    void _build() override;
    void _pressed() override;

private:
    void _frame(double delta) override;
    void _next();
    void _finish();
    Label *_speaker = nullptr, *_line = nullptr;
    int _at = -1;
    double _t = 0;
    bool _over = false;
};
