#pragma once
#include "engine/values/geometry.h"

// What the ground is like at a position in the current level: currents, grip, light, obstacles and warmth. Bodies and
// attacks ask `Ground::here()`, so they need not know the special rules of any region.
//
// The ground consists of layers. Each special rule, such as a tide, is a layer: it answers the questions whose
// functions it overrides and passes the others on to the layer below. At the bottom is plain ground.
class Ground {
public:
    enum Light { EVEN, DARK, LIT };  // EVEN: bodies are visible without a light

    static Ground& here();  // the top layer in the current level

    virtual Vec2 flow(Vec2 at) const;          // px/s, a current that carries bodies along
    virtual double grip(Vec2 at) const;        // 1/s, how fast feet find hold; 0: at once
    virtual double knock_fade(Vec2 at) const;  // factor on the rate at which a knockback fades
    virtual Light light(Vec2 at) const;
    virtual Vec2 light_origin() const;    // px, where the light comes from; NOWHERE if it is even
    virtual bool blocked(Vec2 at) const;  // an obstacle stands there, on which flying bones break
    virtual bool deadly(Vec2 at) const;   // entering it is deadly, so nobody is led there automatically
    virtual bool snowy() const;           // steps and hits throw up snow
    virtual bool stormy() const;          // a storm, from which the hero needs shelter
    // Changes the hero's warmth by a share of its maximum; below 0 it chills him.
    virtual void warm(double by);

protected:
    Ground() = default;
    virtual ~Ground() { _remove_layer(); }
    void _add_layer();  // puts this layer on top
    void _remove_layer();

private:
    static inline Ground* _top = nullptr;
    Ground* _below = nullptr;
};

// A node that is a layer of the ground while it is in the tree.
template <class Base>
class GroundNode : public Base, public Ground {
protected:
    void _enter() override {
        Base::_enter();
        _add_layer();
    }
    void _exit() override {
        _remove_layer();
        Base::_exit();
    }
};
