#pragma once
#include "engine/canvas/node2d.h"

class LightSource;
class SoftGlow;
class Sprite;

// What burns in one of the ship's lanterns. It hangs on the post, which is grey and dull without it.
class LanternFlame : public Node2D {
public:
    LanternFlame(Sprite* post, Color tint, Color shine, double radius);      // px; unlit
    void light(bool quiet = false);
    void put_out();
    bool lit() const { return _lit; }
    void set_radius(double px);
    void waver(double alpha);                              // 1: it burns well

private:
    Ref<Sprite> _post;
    Color _tint;
    LightSource* _light;
    SoftGlow* _glow;
    bool _lit = false;
};
