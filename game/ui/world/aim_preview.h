#pragma once
#include "engine/canvas/node2d.h"
#include "game/actors/player/skills/skill_aim.h"

#include <map>

class Player;
class Skill;

// Shows on the ground where a skill will hit, for example while its button is dragged, and for a moment after a tap
// that let the skill choose its own target.
class AimPreview : public Node2D {
public:
    // s; how long an area is shown after a tap, fades out at the end, and grows at the beginning.
    static constexpr double LINGER = 0.4, FADE = 0.1, POP = 0.08;
    static constexpr Color LINE{0.6, 1.0, 0.45, 0.9}, GLOW{0.6, 1.0, 0.45, 0.32}, FILL{0.5, 1.0, 0.38, 0.13};

    Ref<Player> player;
    void clear();

protected:
    void _draw(Canvas& canvas) override;

private:
    struct Mark {
        AimShape shape;
        double left = 0, age = 0;  // time until the mark disappears, and since it appeared, s
        bool held = false;         // shown at full strength, because the skill's button is held
    };
    struct Look {  // drawing options of one shape
        double alpha, grown;
        Color operator()(Color color) const { return color.with_alpha(color.a * alpha); }
    };
    void _frame(double delta) override;
    void _on_started(Skill* skill, SkillAim aim);
    void _draw_shape(Canvas& canvas, const AimShape& shape, double alpha, double pop);
    void _draw_disc(Canvas& canvas, Vec2 at, double r, bool cross, const Look& look);
    void _draw_dashes(Canvas& canvas, Vec2 to, double short_of, const Look& look);

    std::map<Id, Mark> _marks;  // key: skill id
    Ref<Player> _connected;     // the player whose signals are connected
    double _clock = 0;          // s
    bool _drawn = false;
};
