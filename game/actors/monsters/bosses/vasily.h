#pragma once
#include "game/actors/monsters/boss.h"
#include "game/ground/map_grid.h"

class Campfire;
class IcePillar;
class LightSource;
class Sprite;
class Standing;
class ThrownAxe;

// The end of act 6: the guide who promised to be back at dawn. His lamp is the only warm thing in the
// dark shelter. Then he takes the children on his back, one after the other, and carries them into the
// storm: whom he drops freezes, and a fire lit beside the ice saves it. At last he goes out himself,
// and breaks the ice one hides behind.
//
// vasily.cpp is his fight, vasily_children.cpp whom he carries.
class Vasily : public Boss {
public:
    int phase = 1;
    void setup_arena(Level& level) override;
    void reset_fight() override;
    double take_damage(Blow blow) override;

protected:
    void _setup() override;
    Vec2 _fight(double delta, Actor* target) override;
    void _update_awareness(Player* hero) override;
    void _on_notice() override;
    void _after_move(double delta) override;
    void _reset_ai() override;
    void _lose_life(double damage) override;
    void _on_died() override;
    bool _unshaken() const override { return state == "gone"_id || state == "leave"_id; }

private:
    static constexpr double SWEEP_HALF = 0.95;
    static constexpr double RECOVER = 0.5, FEED = 1.6, FETCH_GAP = 3;           // s
    static constexpr double ARM = 48;                   // px that he reaches for a child: over a fire, past the hero
    static constexpr double SPLINTERS = 1.3 * TILE;     // px round the ice that he breaks
    static constexpr int PILLARS_LEFT = 3;              // he leaves so many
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
        Ref<Standing> seat, body;                        // body: in ice, and once it stands
        Ref<Campfire> fire;
    };
    void _furnish();
    Standing* _figure(const std::string& name, Cell cell, bool solid);
    bool _begin_fetch();
    Vec2 _stride(Vec2 there);
    Vec2 _fetch();
    Vec2 _carry();
    void _take_away();
    void _come_back();
    void _drop();
    void _point_to_ice(const std::string& text);        // and again, when nobody thaws it
    void _save(Child& child);
    void _put_out(Child& child);
    void _lead_saved(double delta);
    int _saved() const { return int(std::ranges::count(_children, Child::SAVED, &Child::state)); }
    bool _all_settled() const;

    Ref<Node2D> _ground;                                // the level's layer of actors
    Ref<MapGrid> _grid;
    Rect _room;                                         // cells
    Cell _door{-1, -1}, _out{-1, -1}, _hearth{-1, -1};
    std::vector<Child> _children;
    int _wanted = -1, _carried = -1;                    // which of them
    double _carry_hurt = 0;                             // damage since he picked it up
    Ref<LightSource> _lamp;
    Ref<Sprite> _load;                                  // on his back
    RefSet<ThrownAxe> _axes;
    Ref<IcePillar> _pillar;                             // that he runs to
    Ref<FxTelegraph> _red;                              // round it
    bool _smash_due = false, _storm_warned = false;
};
