#pragma once
#include "game/world/lands/cold/ice_pillar.h"
#include "game/world/lands/ground_part.h"

// The storms on the mountain. Usually after a long calm, a warning of some seconds shows the direction of the next
// gust. Except in the tutorial, a gust can kill a hero who is in the open. He is safe beside a burning fire and behind
// a pillar of ice, where the sheltered ground is drawn brightly.
class Blizzard : public SolePart<Blizzard, GroundPart> {
public:
    enum State : uint8_t { CALM, WARNING, GUST };
    static constexpr double FIRST_CALM = 16;  // s: usual calm before the first warning

    bool off = false;  // true while no storms come
    double pace = 1;   // factor on the length of the calm after a gust
    std::vector<Ref<IcePillar>> pillars;

    State state() const { return _state; }
    Vec2 wind() const { return _wind; }   // direction in which the wind blows, length 1
    void rest(double seconds);            // ends the storm; the next warning comes after that time
    bool reaches(Vec2 point) const;       // true if no pillar shelters that point from the wind
    Vec2 shelter_near(Vec2 point) const;  // a sheltered position near that point; NOWHERE: there is no shelter
    void shatter(IcePillar* pillar);
    void restore_pillars();                           // restores the pillars that were shattered
    IcePillar* add_pillar(Cell near, int reach = 2);  // adds a pillar; null if there is no room

    void settle(Level& level, Random& affixes) override;
    void run(double delta) override;
    void live(double delta, Player* hero) override;
    StatusLine line() const override;
    std::string trail() const override;
    double revive_wait(Vec2) const override { return _state == GUST ? _left : 0; }
    std::string wait_text() const override { return "等风停"; }
    bool deadly(Vec2 at) const override;

protected:
    void _enter() override;
    void _draw(Canvas& canvas) override;

private:
    // s: calm after a gust, if `pace` is 1; warning; warning in the tutorial; gust.
    static constexpr double PERIOD = 24, WARN = 4, FIRST_WARN = 8, BLOW = 3.5;
    // s that the hero survives in the open during a gust
    static constexpr double GRACE = 0.3;        // if he had no shelter
    static constexpr double STEPPED_OUT = 0.8;  // after stepping out of a shelter
    static constexpr double THROWN_OUT = 2;     // after being thrown out of a shelter, or leaving it on ice

    // --- blizzard.cpp: the storm's phases, and effects on the hero

    bool _waits_for_tutorial(Vec2 hero);
    void _warn(Vec2 hero, bool again);
    void _blow();
    void _calm();
    bool _harms(Player* hero, double delta);
    void _hurt(Player* hero);
    void _freeze(Player* hero);
    void _show();

    // --- blizzard_pillars.cpp: placing the pillars

    void _place_pillars(const Dict& record);
    void _scatter(int gap);
    IcePillar* _put_pillar(Cell cell);
    int _choose_image(Cell cell) const;

    // --- state

    Ref<Level> _level;
    Random _random;
    State _state = CALM;
    double _left = FIRST_CALM;  // s until the next state begins
    double _spared = GRACE;     // s that the hero still survives in the open during this gust
    double _lee = 0;            // brightness at which the sheltered ground is drawn, 0 to 1
    Texture _drift;             // image of the sheltered ground
    Vec2 _wind{1, 0};
    int _storms = 0;    // number of storms announced so far, except those that the hero escaped by leaving
    double _again = 0;  // chance that another storm follows a gust at once
    // In one level, the first storm is a tutorial: its gust only takes half of the hero's maximum life, and only once.
    bool _has_tutorial = false;
    bool _has_hurt = false;  // that gust has hurt him
};
