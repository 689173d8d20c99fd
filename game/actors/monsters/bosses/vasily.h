#pragma once
#include "game/actors/monsters/boss.h"
#include "game/ground/map_grid.h"

class Campfire;
class IcePillar;
class LightSource;
class Sprite;
class StandingSprite;
class ThrownAxe;

// Boss of act 6: the mountain guide. In the first phase his lamp is the only source of warmth in a dark
// shelter. In the second phase he carries the children out into the storm, one after the other. If the hero
// makes him drop a child, it freezes, and the hero saves it by lighting a fire beside the ice. In the third
// phase the boss goes out into the storm himself and breaks the ice pillars that shelter the hero.
//
// vasily.cpp has his fight, vasily_children.cpp the children.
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
    static constexpr double SWEEP_HALF = 0.95;
    static constexpr double RECOVER = 0.5, FEED = 1.6, FETCH_GAP = 3;  // s
    // px within which he can pick up a child, even if a fire or the hero is in between.
    static constexpr double ARM = 48;
    static constexpr double SPLINTERS = 1.3 * TILE;  // px from a broken ice pillar within which its splinters hit
    static constexpr int PILLARS_LEFT = 3;           // number of ice pillars that he leaves standing
    static constexpr Color WARM{1.0, 0.78, 0.5}, WINTRY{0.75, 0.88, 1.0};

    // his fight
    Vec2 _choose(Actor* target);
    bool _feed_hearth();
    void _sweep(Vec2 toward);
    void _throw_axe(Vec2 toward);
    void _leave();
    Vec2 _walk_out();
    void _start_storm();
    bool _pick_pillar();
    Vec2 _run_to_pillar();
    void _smash(IcePillar* pillar);
    void _tug();
    void _calm();
    void _say(const std::string& text, Color color) const;

    // the children
    struct Child {
        enum State : uint8_t { SITS, CARRIED, ICE, SAVED, TAKEN };
        Cell cell;
        State state = SITS;
        Ref<StandingSprite> seat, body;  // `body`: the child in the ice, then standing
        Ref<Campfire> fire;
    };
    void _furnish();
    StandingSprite* _figure(const std::string& name, Cell cell, bool solid);
    bool _begin_fetch();
    Vec2 _stride(Vec2 there);
    Vec2 _fetch();
    Vec2 _carry();
    void _take_away();
    void _come_back();
    void _drop();
    void _point_to_ice(const std::string& text);  // tells the player to thaw the child; repeated until done
    void _save(Child& child);
    void _put_out(Child& child);
    void _lead_saved(double delta);
    int _saved() const { return int(std::ranges::count(_children, Child::SAVED, &Child::state)); }
    bool _all_settled() const;

    Ref<Node2D> _ground;  // the level's layer for actors
    Ref<MapGrid> _grid;
    Rect _room;  // cells
    Cell _door{-1, -1}, _out{-1, -1}, _hearth{-1, -1};
    std::vector<Child> _children;
    int _wanted = -1, _carried = -1;  // indices of children, or -1
    double _carry_hurt = 0;           // damage taken since he picked up the child
    Ref<LightSource> _lamp;
    Ref<Sprite> _load;  // the child on his back
    RefSet<ThrownAxe> _axes;
    Ref<IcePillar> _pillar;  // ice pillar that he runs to
    Ref<FxTelegraph> _red;   // warning around that pillar
    bool _smash_due = false, _storm_warned = false;
};
