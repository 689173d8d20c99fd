#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/texture.h"

// Draws an anchor that falls from above: first a growing shadow, then the anchor itself. This class does no damage; the
// boss who drops the anchor must do that.
class FallingAnchor : public Node2D {
public:
    explicit FallingAnchor(double seconds);  // `seconds`: until the anchor lands

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double LIE_TIME = 0.6;       // s for which the anchor lies on the ground
    static constexpr double FADE_TIME = 0.5;      // s in which it then fades out
    static constexpr double VISIBLE_TIME = 0.18;  // s: the anchor becomes visible this long before it lands
    void _frame(double delta) override;
    double _fall, _age = 0;  // s
    Texture _image;
};
