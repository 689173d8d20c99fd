#pragma once
#include "engine/canvas/sprite.h"

class LightSource;
class PropSprite;
class SoftGlow;

// An object of a quest that the hero uses once by walking up to it, such as a corpse to search or a wheel to
// turn. It glows until it is used. `QuestFinds` decides what happens then.
class QuestObject : public Node2D {
public:
    static constexpr double RANGE = 26;  // px from the hero within which he uses it
    explicit QuestObject(Id kind);
    // Creates an object and adds it to `actors`, the node of that name in a `Level`.
    static QuestObject* stand(Node2D* actors, Id kind, Vec2 at, bool used = false);
    const Id kind;
    bool used = false;
    void use();              // the object must already be in a level
    void set_look(Id look);  // shows the picture of another kind, if there is one

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _show(const std::string& name);
    SoftGlow* _glow;
    Ref<LightSource> _light;  // the glow alone would be too dark at night
    PropSprite* _picture;
    double _age = 0;
};
