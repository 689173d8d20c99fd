#pragma once
#include "engine/canvas/sprite.h"
#include "game/ground/breakable.h"
#include "game/world/map/prop_entry.h"

struct BreakableKind;

// An object of the map that breaks after one or more hits: a crate, a jar, a small tree. Special kinds, such as chests,
// open and stay where they are. The others shatter and disappear.
class BreakableProp : public Breakable {
public:
    explicit BreakableProp(Id kind = {}, const PropEntry& look = {}, const PropEntry& open = {});

    const BreakableKind* def = nullptr;  // null if the kind isn't in data/breakables.json
    bool fade = false, flip = false;

    bool special() const override;
    bool hit(Vec2 dir) override;

protected:
    static constexpr double SHAKE_TIME = 0.18;
    void _ready() override;
    // Offset that puts the middle of the image's lower edge on the node's position, px.
    static Vec2 _origin(const Texture& image);
    void _show(const Texture& image);

    Texture _closed, _open;
    Ref<Sprite> _sprite;
    int _hits_left = 1;
    double _shake = 0;  // s that the object still shakes

private:
    void _frame(double delta) override;
};
