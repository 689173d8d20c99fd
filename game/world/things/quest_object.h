#pragma once
#include "engine/canvas/sprite.h"

class LightSource;
class PropSprite;
class SoftGlow;

// A thing from the story that stands somewhere and is used by walking up to it, once: a corpse to
// search, a wheel to turn. It glows until then. What happens is the world's business.
class QuestObject : public Node2D {
public:
    static constexpr double RANGE = 26;             // px, to the hero
    explicit QuestObject(Id kind);
    static QuestObject* stand(Node2D* actors, Id kind, Vec2 at, bool used = false);      // on a level, among them
    const Id kind;
    bool used = false;
    void use();                                     // only once it stands in the level
    void set_look(Id look);                         // the picture of another kind, when there is one

protected:
    void _ready() override;

private:
    void _frame(double delta) override;
    void _show(const std::string& name);
    SoftGlow* _glow;
    Ref<LightSource> _light;                        // the night would swallow the glow alone
    PropSprite* _picture;
    double _age = 0;
};
