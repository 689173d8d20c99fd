#pragma once
#include "engine/controls/scroll.h"

// A fade-out with a hint at the lower end of a scrollable text. It is shown while more text follows.
class MoreHint : public Control {
public:
    static constexpr double HEIGHT = 22;  // px
    explicit MoreHint(Scroll* text);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _look();
    Ref<Scroll> _text;
};
