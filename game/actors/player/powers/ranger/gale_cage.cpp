#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/prim_draw.h"

namespace {

// Draws the whirlwind of `GaleCage`. It has no effect on the game.
class Whirl : public Node2D {
public:
    double time = 0, radius = 0;  // s that it lasts, px

private:
    static constexpr Color WIND{0.85, 1, 1};
    void _frame(double delta) override {
        _clock += delta;
        if (_clock >= time)
            return queue_free();
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        constexpr Vec2 FLAT{1, 0.5};
        double a = std::min(_clock / 0.12, 1.0) * std::clamp((time - _clock) / 0.3, 0.0, 1.0);
        double r = radius * (1 - 0.45 * std::min(_clock / 0.3, 1.0));
        PrimDraw::disc(canvas, {}, r, WIND.with_alpha(0.12 * a), FLAT);
        for (int i = 0; i < 5; i++) {
            double from = 7 * _clock + TAU * i / 5;
            PrimDraw::arc(canvas, {}, r, from, from + 1, 10, WIND.with_alpha(0.8 * a), 2, FLAT);
            PrimDraw::arc(canvas, {}, r + 2, from, from + 1, 10, WHITE.with_alpha(0.5 * a), 1, FLAT);
            PrimDraw::arc(canvas, {}, r * 0.6, -from, -from + 1, 8, WIND.with_alpha(0.4 * a), 1, FLAT);
        }
        for (int i = 0; i < 3; i++) {
            Vec2 at = Vec2::from_angle(5 * _clock + TAU * i / 3) * (r * 0.7) * FLAT;
            PrimDraw::seg(canvas, at, at - Vec2(0, 14 + 6 * std::sin(9 * _clock + i)), WIND.with_alpha(0.5 * a), 1);
        }
    }
    double _clock = 0;
};

// When an arrow hits an enemy that survives, a whirlwind can appear there, with a cooldown. It holds the monsters
// around it for a while, and pulls them in unless they are heavy. Bosses are only slowed.
class GaleCage : public Power {
public:
    using Power::Power;
    void on_arrow_hit(Actor* struck) override {
        if (struck->dead || now() < _ready || !Random::shared().chance(val("chance"_id) * strength()))
            return;
        _ready = time_after(val("rest"_id));
        Vec2 at = struck->global_position();
        double r = val("radius"_id), time = val("time"_id);
        auto* whirl = new Whirl;
        whirl->time = time;
        whirl->radius = r;
        Combat::add_ground(whirl, at);
        FxAtmos::swirl(at, r * 0.8, 18, "cold"_id);
        Sfx::play("whirl_whoosh"_id);
        for (Actor* enemy : Combat::in_circle(at, r)) {
            Monster* monster = dynamic_cast<Monster*>(enemy);
            if (!monster || !Combat::awake(monster))
                continue;
            if (monster->is_boss()) {
                monster->apply_slow(val("boss_slow"_id), time);
                continue;
            }
            Vec2 in = at - monster->global_position();
            if (in.length() > 4 && !monster->heavy())
                monster->yank(in, in.length() * val("pull"_id));
            monster->imprison(time);
        }
    }

private:
    double _ready = 0;
};

}  // namespace

std::unique_ptr<Power> make_gale_cage(Player* hero, Id id) { return std::make_unique<GaleCage>(hero, id); }
