#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class SoftGlow;
class Sprite;

// The flame of a lantern on the ship, with its light. It is a child of the lantern's post, whose image is grey while
// the flame is out.
class LanternFlame : public Node2D {
public:
    // Creates a flame that doesn't burn yet. `radius`: px that it lights; `tint`: colour of the post while the flame
    // burns; `shine`: colour of its light.
    LanternFlame(Sprite* post, Color tint, Color shine, double radius);
    void light(bool quiet = false);  // `quiet`: without a sound and an effect
    void put_out();
    bool lit() const { return _lit; }
    void set_radius(double px);
    void set_opacity(double alpha);  // sets the opacity of the post and the flame, 0 to 1

private:
    Ref<Sprite> _post;
    Color _tint;
    LightSource* _light;
    SoftGlow* _glow;
    bool _lit = false;
};
