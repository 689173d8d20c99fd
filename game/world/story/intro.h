#pragma once
#include "engine/tree/node.h"

#include <string>
#include <vector>

class Level;
class Monster;
class Population;
class Popups;
class TownNpc;
class Visits;
struct Scene;

// Runs the first minutes of a new hero. First, the story of his class is told. Then he fights six imps at the village
// gate, with hints on walking and attacking. At last Lia comes to talk to him, and this node frees itself.
class Intro : public Node {
public:
    static constexpr int IMPS = 6;
    Intro(Scene& scene, Popups& popups, Population& people, Visits& visits)
        : _scene(scene),
          _popups(popups),
          _population(people),
          _visits(visits) {}
    Signal<> won;  // emitted when all imps are dead
    void start();

private:
    enum Hint : uint8_t { MOVE, ATTACK, NONE };
    void _frame(double delta) override;
    void _place_hero();
    void _begin_fight();
    void _spawn();
    void _wake_later(double seconds);
    void _show_hint();
    void _restart();
    void _on_died();
    void _lia_comes();
    void _lia_is_here();
    void _end();

    Scene& _scene;
    Popups& _popups;
    Population& _population;
    Visits& _visits;
    std::vector<Ref<Monster>> _imps;
    Ref<Level> _level;  // the level in which the imps were placed
    Ref<TownNpc> _lia;
    int _alive = 0;      // number of living imps
    int _lia_tries = 0;  // how often Lia has set out to the hero
    double _sight = 0;   // px: distance from which an awake imp notices the hero
    Hint _hint = MOVE;
};
