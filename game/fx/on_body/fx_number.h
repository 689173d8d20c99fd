#pragma once
#include "engine/canvas/node2d.h"

#include <string>
#include <vector>

// A number or a short word that pops out of a body, rises and falls back.
class FxNumber : public Node2D {
public:
    std::string text = "0";
    bool crit = false;                  // larger, white and shaking at first
    Color color;
    double life = 0.7;                  // s

    // px in the world: where the player reads something at this moment. What is written in the world passes behind it, faint.
    static inline std::vector<Rect> words;
    static float seen(Rect area);       // how much of what is written there
    static inline std::vector<Rect> names;      // px in the world, over heads: a number begins above one, or passes behind it
    static inline Rect hero;            // his body: one begins beside or above it, or passes faintly, and he is seen among many

    ~FxNumber() override;
    static void show(Vec2 at, const std::string& text, bool crit, Color color);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    bool _plain() const;                // the small digits can write it
    Rect _area() const;
    void _make_room();                  // those that are younger have theirs
    static void _make_all_room();
    bool _pops() const;                 // it is drawn larger at first
    static inline std::vector<FxNumber*> _live;        // those that fly now, the oldest first
    Vec2 _room;                         // px that it takes
    Vec2 _began, _velocity;
    double _clock = 0;                  // s
};
