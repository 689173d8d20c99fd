#pragma once
#include "game/actors/monsters/act8/ship_captain.h"

class FallingAnchor;

// The captain's ghost. He can only be hurt in the light of the ship's lanterns, and he blows them out.
class CaptainSoul : public ShipCaptain {
public:
    bool solid() const;  // true while he is in the light and can be hurt
    void start_over();   // call it when the hero has revived somewhere else
    double take_damage(Hit hit) override;

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override { return {"charge", "blow", "crew", "anchor"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _death_show() override;
    void _after_move(double delta) override;
    void _on_damaged(double damage, const Hit& hit) override;

private:
    static constexpr double THIN = 0.45;  // alpha of the ghost outside the light
    void _charge();
    void _caught_in_light();
    void _blow();
    void _send_crew();
    void _drop_anchor(Vec2 at, double r);

    bool _held = false;  // he charged into the light of a lantern, which holds him
    bool _fogged = false;
    double _trail = 0;           // s
    Ref<FallingAnchor> _anchor;  // null once it has landed
};
