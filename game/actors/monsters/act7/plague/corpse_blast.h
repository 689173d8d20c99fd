#pragma once
#include "engine/canvas/node2d.h"

class FxTelegraph;
class SoftGlow;
class Sprite;

// A corpse full of plague that swells and explodes. A warning on the ground shows how far the explosion reaches.
class CorpseBlast : public Node2D {
public:
    double fuse = 1, radius = 42;  // s until the explosion; px that it reaches
    double share = 0.3;            // damage as a share of the target's full life
    int facing = 1;

    void cancel();  // removes it without an explosion

protected:
    void _enter() override;
    void _exit() override;

private:
    void _tick(double delta) override;
    void _blow();
    void _show(int others) const;
    double _age = 0, _mote = 0;  // s; `_mote`: until the next motes rise
    Sprite* _body = nullptr;
    SoftGlow* _glow = nullptr;
    Ref<FxTelegraph> _warning;
};
