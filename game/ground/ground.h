#pragma once
#include "engine/values/geometry.h"

// What the ground is like at a position in the current level: currents, grip, light, obstacles and warmth. Bodies and
// attacks ask `Ground::here()`, so they need not know the special rules of any region.
//
// The ground consists of layers. Each special rule, such as a tide, is a layer: it overrides the functions that concern
// it, and the others ask the layer below. At the bottom is plain ground. To add such a rule, derive from `GroundNode`.
class Ground {
public:
    // EVEN: light plays no role here. On maps with a lighthouse, monsters in its beam or near a lamp are LIT: they are
    // slower and take more damage. Elsewhere on these maps it is DARK, and monsters can't be targeted.
    enum Light { EVEN, DARK, LIT };

    static Ground& here();  // the top layer in the current level

    virtual Vec2 flow(Vec2 at) const;          // px/s, a current that carries actors along
    virtual double grip(Vec2 at) const;        // 1/s, how fast the hero speeds up and slows down on ice; 0: at once
    virtual double knock_fade(Vec2 at) const;  // factor on the rate at which a knockback fades; below 1 on ice
    virtual Light light(Vec2 at) const;
    virtual Vec2 light_origin() const;    // px, position of the lighthouse; NOWHERE if there is none
    virtual bool blocked(Vec2 at) const;  // true if there is an obstacle on which flying bones break
    virtual bool deadly(Vec2 at) const;   // true if the ground can kill the hero, so automatic attacks avoid it
    virtual bool snowy() const;           // true if the dust here is white, as on snow or salt
    virtual bool stormy() const;          // true while a storm blows or is about to, and the hero needs shelter
    // Adds this share of the maximum to the hero's warmth, in lands where he can freeze. A negative value chills him.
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
