#pragma once
#include "game/world/lands/cold/ice_pillar.h"
#include "game/world/lands/ground_part.h"

class Frost;

// A storm that comes and goes over the mountain: a long calm, four seconds in which one sees whither
// it will blow, and a gust that freezes whoever stands in the open. Behind a pillar of ice, where the
// ground is lit, or beside a fire it can't reach one.
class Blizzard : public SolePart<Blizzard, GroundPart> {
public:
    enum State : uint8_t { CALM, WARNING, GUST };
    static constexpr double FIRST_CALM = 16;               // s

    bool off = false;                                      // there is none, for now
    double pace = 1;                                       // how long its calms are
    std::vector<Ref<IcePillar>> pillars;

    State state() const { return _state; }
    Vec2 wind() const { return _wind; }                    // whither it blows
    void rest(double seconds);                             // it is calm, for so long
    bool reaches(Vec2 point) const;                        // no ice is in its way
    Vec2 shelter_near(Vec2 point) const;                   // behind the nearest ice; NOWHERE: there is none
    void shatter(IcePillar* pillar);
    void mend();                                           // all that were
    IcePillar* add_pillar(Cell near, int reach = 2);       // none when there is no room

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
    static constexpr double PERIOD = 24, WARN = 4, FIRST_WARN = 8, BLOW = 3.5;       // s
    static constexpr double GRACE = 0.3, STEPPED_OUT = 0.8, THROWN_OUT = 2;          // s in the open wind

    // blizzard.cpp: its clock, and what it does to the hero
    bool _waits_for_pupil(Vec2 hero);
    void _warn(Vec2 hero, bool again);
    void _blow();
    void _calm();
    bool _has(Player* hero, double delta);
    void _strike(Player* hero);
    void _freeze(Player* hero);
    void _show();

    // blizzard_pillars.cpp
    void _place_pillars(const Dict& record);
    void _scatter(int gap);
    IcePillar* _put(Cell cell);
    int _look_for(Cell cell) const;

    Ref<Level> _level;
    Ref<Frost> _frost;
    Random _random;
    State _state = CALM;
    double _left = FIRST_CALM;                             // s
    double _spared = GRACE;                                  // s until it has him
    double _lee = 0;                                       // how bright it shows, 0 to 1
    Texture _drift;                                        // what shows there
    Vec2 _wind{1, 0};
    int _storms = 0;                                       // that were announced here
    double _again = 0;                                     // how likely one follows at once
    bool _teaching = false, _struck = false;               // its first gust only hurts, once
};
