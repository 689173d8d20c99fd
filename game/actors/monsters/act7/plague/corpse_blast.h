#pragma once
#include "engine/canvas/node2d.h"

class FxTelegraph;
class SoftGlow;
class Sprite;

// A body so full of plague that it bursts. It swells while the ground shows how far it will reach.
class CorpseBlast : public Node2D {
public:
    double fuse = 1, radius = 42;               // s, px
    double share = 0.3;                         // of a whole life that it takes
    int facing = 1;

    void cancel();                              // it falls in, and hurts nobody

protected:
    void _enter() override;
    void _exit() override;

private:
    void _tick(double delta) override;
    void _blow();
    void _show(int others) const;
    double _age = 0, _mote = 0;                 // s
    Sprite* _body = nullptr;
    SoftGlow* _glow = nullptr;
    Ref<FxTelegraph> _warning;
};
