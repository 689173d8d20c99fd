#pragma once
#include "game/actors/monsters/boss.h"
#include "game/ground/map_grid.h"

class Campfire;
class IcePillar;
class LightSource;
class Sprite;
class StandingSprite;
class ThrownAxe;

// Boss of act 6: a mountain guide in a dark shelter, where children sit. In the second phase he carries the children
// out into the storm, one after the other. If he takes enough damage on the way, he drops the child. It freezes, and
// the hero saves it by lighting a fire beside the ice. In the third phase the boss goes out into the storm himself and
// breaks ice pillars that shelter the hero from the wind.
//
// vasily.cpp has the fight, vasily_children.cpp the part about the children.
class Vasily : public Boss {
public:
    int phase = 1;
    void setup_arena(Level& level) override;
    void reset_fight() override;
    double take_damage(Hit hit) override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _update_awareness(Player* hero) override;
    void _on_notice() override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _lose_life(double damage) override;
    void _on_died() override;
    bool _is_unstoppable() const override { return state == "gone"_id || state == "leave"_id; }

private:
    // Shares of his life at which phases 2 and 3 can begin. Phase 3 also waits until each child is saved or taken.
    static constexpr double PHASE_LIMITS[] = {0.7, 0.35};
    static constexpr double SWEEP_HALF = 0.95;
    // s. RECOVER: pause after an attack. FEED: to put wood on the fire. FETCH_GAP: until he can fetch the next child.
    static constexpr double RECOVER = 0.5, FEED = 1.6, FETCH_GAP = 3;
    // px within which he can pick up a child. It is long, so that nothing between them can keep him from it.
    static constexpr double PICK_UP_DISTANCE = 48;
    static constexpr double SPLINTER_RADIUS = 1.3 * TILE;  // px from a broken ice pillar within which its splinters hit
    static constexpr int PILLARS_LEFT = 3;                 // he breaks no more ice pillars if only so many are left
    static constexpr Color WARM{1.0, 0.78, 0.5}, WINTRY{0.75, 0.88, 1.0};

    // --- the fight

    Vec2 _choose_move(Actor* target);
    bool _feed_hearth();
    void _sweep(Vec2 toward);
    void _throw_axe(Vec2 toward);
    void _go_into_storm();
    Vec2 _walk_out();
    void _start_storm();
    bool _pick_pillar();
    Vec2 _run_to_pillar();
    void _smash(IcePillar* pillar);
    void _let_child_pull();
    void _clean_up();
    void _say(const std::string& text, Color color) const;

    // --- the children

    struct Child {
        // ICE: frozen, because the boss has dropped it. TAKEN: he has carried it out into the storm.
        enum State : uint8_t { SITS, CARRIED, ICE, SAVED, TAKEN };
        Cell cell;  // where it sits at first
        State state = SITS;
        Ref<StandingSprite> sitting;   // image of the sitting child
        Ref<StandingSprite> standing;  // image of the child in the ice, and later of the saved child
        Ref<Campfire> fire;            // the fire beside the ice, which the hero must light
    };
    void _furnish_shelter();
    StandingSprite* _add_figure(const std::string& name, Cell cell, bool solid);
    bool _begin_fetch();
    Vec2 _errand_direction(Vec2 there);
    Vec2 _fetch();
    Vec2 _carry();
    void _carry_out();
    void _come_back();
    void _drop_child();
    void _point_to_ice(const std::string& text);  // shows a text that tells the player to thaw the frozen child
    void _save_child(Child& child);
    void _remove_fire(Child& child);
    void _lead_saved_children(double delta);
    int _saved() const { return int(std::ranges::count(_children, Child::SAVED, &Child::state)); }
    bool _all_saved_or_taken() const;

    Ref<Node2D> _actors;  // `Level::actors`: the parent of people and objects in the level
    Ref<MapGrid> _grid;
    Rect _room;  // cells: the inside of the shelter
    // `_storm_cell`: the point outside to which he goes in the third phase.
    Cell _door{-1, -1}, _storm_cell{-1, -1}, _hearth{-1, -1};
    std::vector<Child> _children;
    int _child_to_fetch = -1;           // index in `_children`; -1: none
    int _carried_child = -1;            // index of the child on his back; -1: none
    double _damage_while_carrying = 0;  // damage that he has taken since he picked up the child
    Ref<LightSource> _lamp;
    Ref<Sprite> _carried_image;  // image of the child on his back
    RefSet<ThrownAxe> _axes;
    Ref<IcePillar> _pillar;             // the ice pillar that he is going to break
    Ref<FxTelegraph> _pillar_warning;   // warning on the ground around that pillar
    bool _must_smash = false;           // a storm has been announced, so he tries to break an ice pillar
    bool _storm_was_announced = false;  // the warning of a storm was under way at the last tick
};
