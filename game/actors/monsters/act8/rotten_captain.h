#pragma once
#include "game/actors/monsters/act8/ship_captain.h"

class HookChain;

// The first form of the ghost ship's captain: his rotten body, on the upper deck. He fights with a hook, two pistols,
// the ship's cannons and rats, and he makes the deck tilt. At half of his life, the sea floods a further part of the
// deck.
class RottenCaptain : public ShipCaptain {
protected:
    std::vector<Id> _skill_order() const override { return {"hook", "pistols", "barrage", "tilt", "rats"}; }
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _entrance() override;
    void _death_show() override;
    void _on_damaged(double damage, const Hit& hit) override;

private:
    // Tiles. KEG_REACH: distance within which a shell makes powder kegs explode.
    static constexpr double HOOK_WIDTH = 1, PISTOL_WIDTH = 0.8, SHELL_RADIUS = 0.9, KEG_REACH = 1.2;

    void _catch_with_hook(Vec2 dir);
    void _slash_caught(Actor* caught);
    void _shoot(Vec2 dir);
    void _plan_barrage();
    void _fire_row(const std::vector<Vec2>& shells);
    void _call_rats();

    // A row of shells that the ship's cannons fire at the same time.
    struct Row {
        double at;  // s from the beginning of the skill to the explosion of these shells
        std::vector<Vec2> shells;
    };
    std::vector<Row> _rows;
    size_t _next_row = 0;  // index of the row that explodes next
    Ref<HookChain> _chain;
    bool _deck_sank = false;  // he has let the sea flood a part of the deck
};
