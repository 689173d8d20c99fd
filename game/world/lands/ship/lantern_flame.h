#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class SoftGlow;
class Sprite;

// The flame in one of the ship's lanterns. It is a child of the post, which is grey while the flame is out.
class LanternFlame : public Node2D {
public:
    // Creates an unlit flame; `radius`: px that it lights.
    LanternFlame(Sprite* post, Color tint, Color shine, double radius);
    void light(bool quiet = false);
    void put_out();
    bool lit() const { return _lit; }
    void set_radius(double px);
    void waver(double alpha);  // sets the opacity of post and glow; 1: it burns steadily

private:
    Ref<Sprite> _post;
    Color _tint;
    LightSource* _light;
    SoftGlow* _glow;
    bool _lit = false;
};
