#pragma once
#include "game/ui/screens/overlay.h"

// The credits: lines that scroll up over a dark sky, faster while the screen is touched.
class CreditsScreen : public Overlay {
public:
    static constexpr double SPEED = 10;   // px/s
    static constexpr double FAST = 6;     // factor on SPEED while the screen is touched
    static constexpr double LINE_H = 26;  // px
    std::vector<std::string> lines;       // a line that begins with "～" is golden; an empty line is a gap
    Signal<> finished;

protected:
    void _build() override;
    void _pressed() override { _held = true; }
    void _released() override { _held = false; }
    void _back() override { finished.emit(); }

private:
    void _frame(double delta) override;
    Column* _column = nullptr;
    double _risen = 0;
    bool _held = false, _over = false;
};
