#pragma once
#include "engine/canvas/node2d.h"
#include "engine/canvas/texture.h"
#include "game/actors/monsters/monster.h"

// An attack of the boss `CaptainSoul`: ghosts of his crew who stand side by side, in a row from north to south. The row
// walks to the east and hits the hero and his allies on its way, each at most once. One place is empty, so that the
// hero can let the row pass.
class CrewRow : public Node2D {
public:
    // `speed`: px/s; `ratio`: damage, see `Monster::hit_player`.
    CrewRow(Monster* boss, int count, double speed, double ratio);
    Vec2 gap() const { return global_position() + _member(_gap); }  // position of the place without a ghost

protected:
    void _draw(Canvas& canvas) override;

private:
    static constexpr double SPACING = 30;                   // px between two ghosts
    static constexpr double FADE_TIME = 0.8;                // s in which the row appears, before it walks
    static constexpr double DISTANCE = 12 * Monster::TILE;  // px that the row walks
    static constexpr double REACH = 10;                     // px from a ghost to the body of an actor that it hits
    void _frame(double delta) override;
    double _walked() const { return std::max(_age - FADE_TIME, 0.0) * _speed; }
    Vec2 _member(int i) const { return {_walked(), (i - _count / 2.0 + 0.5) * SPACING}; }

    Ref<Monster> _boss;
    int _count, _gap;
    double _speed, _ratio, _age = 0;
    RefSet<Actor> _already_hit;
    Texture _image;
};
