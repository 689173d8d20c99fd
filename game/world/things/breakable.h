#pragma once
#include "engine/canvas/sprite.h"
#include "engine/tree/signal.h"
#include "game/world/map/prop_entry.h"

struct BreakableKind;

// Something on the map that breaks under blows: it opens where it stands, or shatters. Combat counts
// it as hit within its radius. What was in it is the listener's business.
class Breakable : public Node2D {
public:
    explicit Breakable(Id kind = {}, const PropEntry& look = {}, const PropEntry& open = {});

    Id kind;
    const BreakableKind* def = nullptr;     // none for a kind that is in no table
    double radius = 9;                      // px
    bool done = false;                      // broken
    bool fade = false, flip = false;
    Signal<Breakable*, Vec2> opened;        // with the direction of the breaking blow

    virtual bool special() const;           // opens in place instead of shattering
    virtual bool hit(Vec2 dir);             // true when this blow broke it

protected:
    static constexpr double SHAKE_TIME = 0.18;
    void _ready() override;
    static Vec2 _origin(const Texture& image);       // its bottom middle on the node's place
    void _show(const Texture& image);

    Texture _closed, _open;
    Ref<Sprite> _sprite;
    int _hits_left = 1;
    double _shake = 0;                               // s left

private:
    void _frame(double delta) override;
};
