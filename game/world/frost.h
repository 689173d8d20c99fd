#pragma once
#include "engine/canvas/node2d.h"

class Campfire;

// The cold of a level: ice underfoot, warmth, storms. None: a level without it.
class Frost : public Node2D {
public:
    static inline Ref<Frost> current;
    static constexpr double ICE_KNOCK = 0.35;                 // of the rate at which a knock fades
    virtual bool on_ice(Vec2 point) const { return false; }
    virtual bool ice_lake() const { return false; }
    virtual double grip(Vec2 point) const { return -1; }      // how fast feet find hold there, 1/s; less than 0: no ice
    virtual void on_fire_cast() {}                            // a little warmth
    static constexpr double LIT_K = 0.8;                      // so much of the hero's light really lights
    static constexpr double LIGHT_NEAR = 1.6 * 32;            // px from a fire at which one reaches it
    virtual std::vector<Campfire*> fires() const { return {}; }
    virtual double light_radius() const { return 0; }         // px, of the hero's light
    virtual bool lit_by_fire(Vec2 point) const { return false; }
    virtual bool wolf_night() const { return false; }         // the wolves stay outside the light
    virtual bool wolves_bold() const { return false; }        // but not now
    virtual void mark_eyes(Vec2 point, double width) {}       // eyes that glow there in this frame, if it is dark
    virtual void say(const std::string& text, double seconds, Color color) {}       // to the player
    virtual void chill(double warmth) {}                      // takes that much from the hero
};
