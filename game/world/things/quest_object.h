#pragma once
#include "engine/canvas/sprite.h"

class LightSource;
class PropSprite;
class SoftGlow;

// An object of a quest that the hero uses by walking up to it, such as a corpse that he searches or a wheel that he
// turns. It glows until he has used it. `QuestFinds` decides what happens then.
class QuestObject : public Node2D {
public:
    static constexpr double RANGE = 26;  // px from the object within which the hero uses it
    explicit QuestObject(Id kind);
    // Creates an object and adds it to `actors`, which is `Level::actors`.
    static QuestObject* stand(Node2D* actors, Id kind, Vec2 at, bool used = false);
    const Id kind;
    bool used = false;
    void use();              // call it after the object was added to a level
    void set_look(Id look);  // shows the image assets/quest/`look`.png, if that exists

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _show(const std::string& name);
    SoftGlow* _glow;
    Ref<LightSource> _light;  // makes the object visible at night
    PropSprite* _picture;
    double _age = 0;
};
