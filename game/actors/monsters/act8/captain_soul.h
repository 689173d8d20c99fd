#pragma once
#include "game/actors/monsters/act8/ship_captain.h"

class FallingAnchor;

// His ghost, among the lanterns of those he drowned. Nothing touches him but in their light, and he
// blows them out.
class CaptainSoul : public ShipCaptain {
public:
    bool solid() const;
    void start_over();                                      // the hero got up again somewhere else
    double take_damage(Blow blow) override;

protected:
    void _setup() override;
    std::vector<Id> _order() const override { return {"charge", "blow", "crew", "anchor"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _omen(double seconds) override;
    void _death_show() override;
    void _after_move(double delta) override;
    void _on_damaged(double damage, const Blow& blow) override;

private:
    static constexpr double THIN = 0.45;                    // how much one sees of a ghost
    void _charge();
    void _caught_in_light();
    void _blow();
    void _send_crew();
    void _drop_anchor(Vec2 at, double r);

    bool _held = false;                                     // by the light he ran into
    bool _fogged = false;
    double _trail = 0;                                      // s
    Ref<FallingAnchor> _anchor;                             // until it is down
};
