#pragma once
#include "engine/canvas/node2d.h"

#include <string>
#include <vector>

// A damage number or a short word that jumps out of a body and rises.
class FxNumber : public Node2D {
public:
    std::string text = "0";
    bool crit = false;  // for a critical hit: the text is larger, and at first white and shaking
    Color color;
    double life = 0.7;  // s

    // Areas of the world that are below panels or texts of the HUD, in world px. Damage numbers and some other texts in
    // the world are drawn almost transparent there. `Hud` updates this list.
    static inline std::vector<Rect> covered_areas;
    static float opacity_in(Rect area);  // opacity for a text in this area: below 1 if the HUD covers a part of it
    // Areas of the names above monsters, in world px. A number that would start on a name starts above it instead. One
    // that comes there later is drawn almost transparent. `MonsterLabels` updates this list.
    static inline std::vector<Rect> name_areas;
    // Area of the hero's body, in world px. A number that would start on him starts beside or above him instead. One
    // that comes there later is drawn almost transparent. `Player` updates this area.
    static inline Rect hero_area;

    ~FxNumber() override;
    static void show(Vec2 at, const std::string& text, bool crit, Color color);

protected:
    void _ready() override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    bool _is_ascii() const;  // if so, the text is drawn with `PixelFont`
    Rect _area() const;      // the text with the free space around it, px, relative to the layer
    bool _avoid_hero_and_names();
    void _avoid_overlaps();  // moves this number and younger ones apart, and sets its opacity
    static void _avoid_all_overlaps();
    bool _is_enlarged() const;                   // true for a moment at first, if no other number is near
    static inline std::vector<FxNumber*> _live;  // all numbers, the oldest first
    Vec2 _size;                                  // of `_area`, px
    Vec2 _start, _velocity;                      // position where it started, px; px/s
    double _clock = 0;                           // s
};
