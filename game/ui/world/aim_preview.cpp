#include "game/ui/world/aim_preview.h"

#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/fx/prim_draw.h"
#include "game/ui/hud/hud.h"

namespace {
constexpr double DASH = 4, GAP = 3, MARCH = 16;  // length of a dash and gap between two, px; their speed, px/s
constexpr double FROM_HERO = 5;                  // px; a dashed line begins this far from the hero
}  // namespace

void AimPreview::clear() {
    _marks.clear();
    queue_redraw();
}

// Called when the hero begins to use a skill. If the player hasn't aimed, the skill has chosen its target itself. The
// skill's area is then shown for a moment, except for the basic attack and for skills that hit around the hero.
void AimPreview::_on_started(Skill* skill, SkillAim aim) {
    if (aim || skill == player->basic) {
        _marks.erase(skill->id);
        return;
    }
    AimShape shape = skill->aim_shape();
    if (shape.kind == AimShape::SELF)
        _marks.erase(skill->id);
    else if (shape.kind != AimShape::NONE)
        _marks[skill->id] = {shape, LINGER};
}

void AimPreview::_frame(double delta) {
    _clock += delta;
    if (!player)
        return;
    if (_connected.get() != player.get()) {
        _connected = player;
        player->skill_started.connect(this, &AimPreview::_on_started);
    }
    std::map<Id, Mark> before = std::exchange(_marks, {});
    for (auto& [id, mark] : before) {
        mark.age += delta;
        mark.left -= delta;
        if (mark.left > 0)
            _marks[id] = mark;
    }
    if (!player->dead)
        for (Id id : player->held) {
            Skill* skill = player->skill(id);
            if (!skill || id == player->aim_preview.skill || skill == player->basic)
                continue;
            bool shows =
                skill->aim == Skill::HOLD ? skill->active : skill->aim == Skill::TAP && skill->current_cooldown() <= 0;
            AimShape shape = shows ? skill->aim_shape() : AimShape();
            double age = before.contains(id) ? before[id].age : 0;
            if (shape.kind == AimShape::SELF) {
                if (skill->active && skill->time >= Hud::LONG_PRESS)
                    _marks[id] = {shape, 0, age, true};
            } else if (shape.kind != AimShape::NONE) {
                _marks[id] = {shape, LINGER, age};
            }
        }
    if (_drawn || !_marks.empty() || player->aim_preview)
        queue_redraw();
}

void AimPreview::_draw(Canvas& canvas) {
    _drawn = false;
    if (!player || player->dead)
        return;
    const AimPreviewState& aimed = player->aim_preview;
    for (auto& [id, mark] : _marks)
        if (id != aimed.skill)
            _draw_shape(canvas, mark.shape, mark.held ? 1 : std::clamp(mark.left / FADE, 0.0, 1.0),
                        std::clamp(mark.age / POP, 0.0, 1.0));
    if (Skill* skill = player->skill(aimed.skill); aimed && skill) {
        bool far_enough = aimed.vec.length() * Hud::AIM_DRAG_MAX >= Hud::AIM_DEADZONE;
        _draw_shape(canvas, skill->aim_shape(far_enough ? SkillAim(aimed.vec) : SkillAim()), 1, 1);
    }
}

void AimPreview::_draw_shape(Canvas& canvas, const AimShape& shape, double alpha, double pop) {
    Look look{alpha, 0.8 + 0.2 * (1 - (1 - pop) * (1 - pop))};
    Vec2 hero = player->global_position();
    double r = shape.r * look.grown;
    _drawn = true;
    if (shape.kind == AimShape::RING) {
        _draw_disc(canvas, shape.at, r, true, look);
        _draw_dashes(canvas, shape.at, r, look);
    } else if (shape.kind == AimShape::SELF) {
        _draw_disc(canvas, hero, r, false, look);
    } else if (shape.kind == AimShape::CONE) {
        std::vector<Vec2> sector{hero};
        for (int i = 0; i <= 16; i++)
            sector.push_back(hero + Vec2::from_angle(shape.dir.angle() + shape.half * (i / 8.0 - 1)) * r);
        canvas.polygon(sector, look(FILL));
        canvas.polyline(sector, look(LINE), 1, true);
        _draw_dashes(canvas, hero + shape.dir * r, 0, look);
    } else if (shape.kind == AimShape::LANE) {
        double length = shape.len * look.grown;
        for (Vec2 dir : shape.dirs) {
            Vec2 near = hero + dir * 4, far = hero + dir * length, side = dir.orthogonal() * (shape.w / 2);
            std::vector<Vec2> strip{near + side, far + side, far - side, near - side};
            canvas.polygon(strip, look(FILL));
            canvas.polyline(strip, look(LINE), 1, true);
            _draw_dashes(canvas, hero + dir * (length - 3), 0, look);
            for (double turn : {0.55, -0.55})
                canvas.line(far, far - dir.rotated(turn) * 6, look(LINE));
        }
    }
}

void AimPreview::_draw_disc(Canvas& canvas, Vec2 at, double r, bool cross, const Look& look) {
    int points = std::clamp(int(0.6 * r), 16, 64);
    canvas.circle(at, r, look(FILL));
    canvas.ring(at, r, look(LINE), 1, points);
    if (r > 8)
        canvas.ring(at, r - 2, look(GLOW), 1, points);
    if (cross) {
        Vec2 c = at.round();
        canvas.rect({c - Vec2(2, 0), Vec2(5, 1)}, look(LINE));
        canvas.rect({c - Vec2(0, 2), Vec2(1, 5)}, look(LINE));
    }
}

// Draws a dashed line whose dashes move away from the hero.
void AimPreview::_draw_dashes(Canvas& canvas, Vec2 to, double short_of, const Look& look) {
    Vec2 hero = player->global_position(), dir = hero.direction_to(to);
    double length = hero.distance_to(to);
    if (length < 6)
        return;
    double end = length > short_of + 6 ? length - short_of : length;
    for (double at = std::fmod(_clock * MARCH, DASH + GAP) - DASH - GAP; at < end; at += DASH + GAP) {
        double from = std::max(at, FROM_HERO), till = std::min(at + DASH, end);
        if (till > from)
            canvas.line(hero + dir * from, hero + dir * till, look(LINE));
    }
}
