#pragma once
#include "engine/tree/signal.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/ground_part.h"

class Campfire;
class FireSeed;
class LightSource;
class Monster;
class Snowfall;

// The cold of the mountain. The hero's warmth is the reach of his light: away from fire it shrinks,
// below half he grows slow, and when none is left he freezes. Fires, embers and fighting warm him.
// The last fire that he has won is where he gets up when he has fallen.
class Frost : public SolePart<Frost, GroundPart> {
public:
    double warmth = 1;                                     // 0 to 1
    double light_scale = 1;                                // of his light; a boss darkens it
    std::vector<Ref<Campfire>> fires;                      // of the whole level; bosses add theirs and take them away
    Ref<LightSource> lamp;                                 // one that warms as far as it shines
    std::vector<Vec2> houses;                              // px; no pillar stands in their way
    Snowfall* snow = nullptr;
    Signal<Campfire*> fire_lit, taker_wanted, fire_won;

    void put_fire(Campfire* fire, Cell cell);
    Campfire* add_fire(Vec2 near);                         // one that nobody guards; none when there is no room
    void remove_fire(Campfire* fire);

    bool snowy() const override { return true; }
    bool stormy() const override;
    void warm(double by) override { warmth = std::clamp(warmth + by, 0.0, 1.0); }
    void chill(double by) { warm(-by); }
    bool by_fire() const { return _by_fire; }              // the hero is
    double light_radius() const;                           // px, of his light
    bool in_light(Vec2 point) const;                       // his or a fire's
    bool lit_by_fire(Vec2 point) const;
    void say(const std::string& text, double seconds, Color color) const;

    static constexpr double LIT = 0.8;                     // so much of his light really lights

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    Color sky(Color ambient) const override;
    Vec2 revive_spot(Vec2) const override { return _refuge; }
    std::string revive_text() const override { return "在守住的火堆边站起来"; }
    void revived(bool at_spot) override;

private:
    void _place_fires(const Dict& record);
    void _tend(Campfire* fire, double delta, Vec2 hero);
    void _on_lit(Campfire* fire);
    void _on_won(Campfire* fire);
    void _change_warmth(double delta, Vec2 hero);
    void _pick_seeds(Vec2 hero);
    void _freeze(double delta, Player* hero);
    void _breathe(double delta, Player* hero);
    void _on_died(Monster* monster);

    Ref<Level> _level;
    std::vector<Ref<FireSeed>> _seeds;
    Vec2 _refuge = NOWHERE;                                // px
    double _ramp = 0;                                      // how much worse it gets along the way
    bool _by_fire = false;
    bool _tells = false;                                   // it still has to be explained
    double _freeze_in = 0, _breath_in = 0;                 // s
};
