#pragma once
#include "engine/tree/signal.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/ground_part.h"

class Campfire;
class FireSeed;
class LightSource;
class Monster;
class Snowfall;

// The cold of the mountain. The hero has a warmth from 0 to 1, which the radius of his light shows. It falls while
// nothing warms him. Below 0.5 he becomes slow, and at 0 he loses life again and again. Fires, embers and kills warm
// him. After dying he can revive at the fire that he won last (see `Campfire`).
class Frost : public SolePart<Frost, GroundPart> {
public:
    double warmth = 1;                 // the hero's warmth, 0 to 1
    double light_scale = 1;            // factor on the radius of the hero's light; bosses lower it
    std::vector<Ref<Campfire>> fires;  // fires that the hero can use; bosses add and remove some
    Ref<LightSource> lamp;             // light source of a boss fight that also warms the hero; null without one
    std::vector<Vec2> houses;          // px: houses and frozen people, from which most ice pillars keep away
    Snowfall* snow = nullptr;
    Signal<Campfire*> fire_lit, taker_wanted, fire_won;

    void put_fire(Campfire* fire, Cell cell);
    Campfire* add_fire(Vec2 near);  // adds a fire without monsters around it; null if there is no room
    void remove_fire(Campfire* fire);

    bool snowy() const override { return true; }
    bool stormy() const override;
    void warm(double by) override { warmth = std::clamp(warmth + by, 0.0, 1.0); }
    void chill(double by) { warm(-by); }
    bool by_fire() const { return _by_fire; }  // true while a fire warms the hero
    double light_radius() const;               // px: radius of the hero's light
    bool in_light(Vec2 point) const;           // true if the hero's light or a fire lights that point
    bool lit_by_fire(Vec2 point) const;
    void say(const std::string& text, double seconds, Color color) const;

    static constexpr double LIT = 0.8;  // share of the hero's light's radius that counts as lit

    void build(Level& level) override;
    void settle(Level& level, Random& affixes) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    Color sky(Color ambient) const override;
    Vec2 revive_spot(Vec2) const override { return _revive_at; }
    std::string revive_text() const override { return "在守住的火堆边站起来"; }
    void revived(bool at_spot) override;

private:
    void _place_fires(const Dict& record);
    void _tend_fire(Campfire* fire, double delta, Vec2 hero);
    void _on_lit(Campfire* fire);
    void _on_won(Campfire* fire);
    void _change_warmth(double delta, Vec2 hero);
    void _pick_embers(Vec2 hero);
    void _freeze(double delta, Player* hero);
    void _breathe(double delta, Player* hero);
    void _on_died(Monster* monster);

    Ref<Level> _level;
    std::vector<Ref<FireSeed>> _embers;
    Vec2 _revive_at = NOWHERE;  // px: beside the fire that the hero won last; NOWHERE: none
    double _ramp = 0;           // at the end of the route, the hero cools faster by this share
    bool _by_fire = false;
    bool _explains_cold = false;            // the player must still be told how the cold works
    double _freeze_in = 0, _breath_in = 0;  // s until the next loss of life, and until the next breath
};
