#pragma once
#include "engine/values/geometry.h"

// The ground under one's feet, as bodies and blows feel it: what flows there and how it grips, what light
// falls on it, what stands in the way, what warms. They ask `Ground::here()` and know no land by name.
//
// It lies in layers. Whatever a land has of its own is one (GroundPart), answers what it knows, and leaves the
// rest to those beneath it; at the bottom the ground is plain.
class Ground {
public:
    enum Light { EVEN, DARK, LIT };                 // EVEN: one is seen without a light

    static Ground& here();                          // of the level in play

    virtual Vec2 flow(Vec2 at) const;               // px/s, takes along whoever stands there
    virtual double grip(Vec2 at) const;             // how fast feet find hold, 1/s; 0: at once
    virtual double knock_fade(Vec2 at) const;       // of the rate at which a knock fades
    virtual Light light(Vec2 at) const;
    virtual Vec2 light_from() const;                // px, where it shines from; NOWHERE when it is even
    virtual bool blocked(Vec2 at) const;            // by something that flying bones break on
    virtual bool deadly(Vec2 at) const;             // whoever goes there now is lost: nobody is led there by himself
    virtual bool snowy() const;                     // what feet and blows throw up there is snow
    virtual bool stormy() const;                    // whoever is out there looks for shelter
    virtual void warm(double by);                   // the hero, by a share of his full warmth; below 0 it chills him

protected:
    Ground() = default;
    virtual ~Ground() { _lift(); }
    void _lay();                                    // over all that is there
    void _lift();

private:
    static inline Ground* _top = nullptr;
    Ground* _below = nullptr;
};

// A node that is such a layer for as long as it is in play.
template <class Base>
class GroundNode : public Base, public Ground {
protected:
    void _enter() override {
        Base::_enter();
        _lay();
    }
    void _exit() override {
        _lift();
        Base::_exit();
    }
};
