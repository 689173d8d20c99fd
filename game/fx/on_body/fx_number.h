#pragma once
#include "engine/canvas/node2d.h"

#include <string>
#include <vector>

// A damage number or a short word that pops out of a body, rises and falls.
class FxNumber : public Node2D {
public:
    std::string text = "0";
    bool crit = false;  // larger, shaking and white at first
    Color color;
    double life = 0.7;  // s

    // Areas with text that the player is reading at the moment, in world px. Damage numbers and
    // other texts in the world are drawn almost transparent where they touch one.
    static inline std::vector<Rect> words;
    static float seen(Rect area);  // opacity of a text in this area, given `words`
    // Areas of the name labels above monsters, in world px. A new number starts above a label; an
    // older one that touches a label is drawn almost transparent.
    static inline std::vector<Rect> names;
    // Area of the hero's body, in world px. A new number starts beside or above it; an older one that
    // touches it is drawn almost transparent.
    static inline Rect hero;

    ~FxNumber() override;
    static void show(Vec2 at, const std::string& text, bool crit, Color color);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    bool _plain() const;  // the text has only characters of the pixel font
    Rect _area() const;
    void _make_room();  // moves overlapping numbers apart and fades the older ones
    static void _make_all_room();
    bool _pops() const;                          // true if it is drawn larger, which happens only at first
    static inline std::vector<FxNumber*> _live;  // all numbers, the oldest first
    Vec2 _room;                                  // px, its size with the free space around it
    Vec2 _began, _velocity;
    double _clock = 0;  // s
};
