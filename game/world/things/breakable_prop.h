#pragma once
#include "engine/canvas/sprite.h"
#include "game/ground/breakable.h"
#include "game/world/map/prop_entry.h"

struct BreakableKind;

// A crate, a jar, a tree: it opens where it stands, or shatters.
class BreakableProp : public Breakable {
public:
    explicit BreakableProp(Id kind = {}, const PropEntry& look = {}, const PropEntry& open = {});

    const BreakableKind* def = nullptr;     // none for a kind that is in no table
    bool fade = false, flip = false;

    bool special() const override;
    bool hit(Vec2 dir) override;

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
