#pragma once
#include "engine/controls/scroll.h"

// Lies over the lower end of a long text and says that it goes on.
class MoreHint : public Control {
public:
    static constexpr double HEIGHT = 22;          // px
    explicit MoreHint(Scroll* text);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _look();
    Ref<Scroll> _text;
};
