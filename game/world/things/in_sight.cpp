#include "game/world/things/in_sight.h"

#include "engine/canvas/sprite.h"
#include "game/bodies/actor.h"

#include <algorithm>

bool InSight::covered(Vec2 foot, const Node2D* things, double behind) {
    const Rect middle(foot - Vec2(3, 18), {6, 6});  // middle of the image of a chest, a letter or a corpse
    return std::ranges::any_of(things->children(), [&](Node* node) {
        auto* thing = dynamic_cast<Node2D*>(node);
        // Actors are ignored, because most of them move about.
        if (!thing || thing->position().y <= behind || dynamic_cast<Actor*>(node))
            return false;
        auto covers = [middle, at = thing->position()](Node* part) {
            auto* picture = dynamic_cast<Sprite*>(part);
            return picture && picture->texture &&
                   Rect(at + picture->rect().position, picture->rect().size).overlaps(middle);
        };
        return covers(thing) || std::ranges::any_of(thing->children(), covers);
    });
}
