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

// A new hero's first minutes: who he is, six imps at the village gate, how to walk and strike, and
// Lia, who comes running and talks to him. It frees itself.
class Intro : public Node {
public:
    static constexpr int IMPS = 6;
    Intro(Scene& scene, Popups& popups, Population& people, Visits& visits)
        : _scene(scene), _popups(popups), _people(people), _visits(visits) {}
    Signal<> won;
    void start();

private:
    enum Hint : uint8_t { MOVE, ATTACK, NONE };
    void _frame(double delta) override;
    void _place_hero();
    void _told();                                   // the story of his class is over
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
    Population& _people;
    Visits& _visits;
    std::vector<Ref<Monster>> _imps;
    Ref<Level> _level;                              // where they stand
    Ref<TownNpc> _lia;
    int _alive = 0, _walks = 0;
    double _sight = 0;                              // px: how far an imp sees that is awake
    Hint _hint = MOVE;
};
