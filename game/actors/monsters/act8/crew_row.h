#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/texture.h"
#include "game/actors/monsters/monster.h"

// A row of the captain's drowned crew. They stand side by side from north to south and walk east, hitting the
// hero and his allies on their way. One place in the row is empty.
class CrewRow : public Node2D {
public:
    CrewRow(Monster* lord, int count, double speed, double ratio);  // `speed`: px/s
    Vec2 gap() const { return global_position() + _member(_gap); }  // the empty place

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double SPACING = 30, FADE = 0.8, WAY = 12 * Monster::TILE, REACH = 10;  // px; FADE: s
    void _frame(double delta) override;
    double _walked() const { return std::max(_age - FADE, 0.0) * _speed; }
    Vec2 _member(int i) const { return {_walked(), (i - _count / 2.0 + 0.5) * SPACING}; }

    Ref<Monster> _lord;
    int _count, _gap;
    double _speed, _ratio, _age = 0;
    RefSet<Actor> _struck;
    Texture _picture;
};
