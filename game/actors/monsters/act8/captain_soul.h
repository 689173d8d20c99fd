#pragma once
#include "game/actors/monsters/act8/ship_captain.h"

class FallingAnchor;

// The second form of the ghost ship's captain: his soul, which fights the hero on the beach. It can only be hurt in the
// light of the lanterns there (`SoulLanterns`), and it blows them out. At half of its life it calls a fog, in which the
// lanterns light smaller circles.
class CaptainSoul : public ShipCaptain {
public:
    bool solid() const;  // true while the soul can be hurt: in the light, or stunned by a lantern
    void start_over();   // restores the soul's life and begins the fight anew, after the hero has died and revived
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
    static constexpr double GHOST_ALPHA = 0.45;  // opacity of the soul's body outside the light
    void _charge();
    void _get_stuck();
    void _blow_out_lantern();
    void _send_crew();
    void _hit_with_anchor(Vec2 at, double r);

    bool _is_stuck = false;      // the soul has charged into the light of a lantern, which stuns it
    bool _fogged = false;        // the soul has called the fog
    double _motes_in = 0;        // s until the charging soul leaves the next glowing specks
    Ref<FallingAnchor> _anchor;  // the anchor that is falling now; null if there is none
};
