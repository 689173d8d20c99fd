#pragma once
#include "engine/controls/scroll.h"

// Covers the lower end of a scrollable text with a shadow and a hint while there is more text below.
class MoreHint : public Control {
public:
    static constexpr double HEIGHT = 22;  // px
    explicit MoreHint(Scroll* text);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _update();
    Ref<Scroll> _text;
};
