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

// Runs the first minutes of a new hero: the story of his class, a fight against six imps at the village gate
// with hints on walking and attacking, and the arrival of Lia, who talks to him. The node frees itself at the
// end.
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
    void _told();  // called when the story of the hero's class has been shown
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
    Ref<Level> _level;  // the level in which the imps stand
    Ref<TownNpc> _lia;
    int _alive = 0, _walks = 0;
    double _sight = 0;  // px: distance at which an imp notices the hero once it may attack
    Hint _hint = MOVE;
};
