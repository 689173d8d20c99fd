#include "game/ui/skill_tile.h"

#include "game/actors/player/skills/skill.h"
#include "game/defs/skill_defs.h"
#include "game/ui/ui_kit.h"

namespace {
constexpr Color BORDER = Color::hex(0x5a3a2a), GROUND = Color::hex(0x100c0b), SEL = Color::hex(0xd8b060);
constexpr Color BADGE_RED = Color::hex(0x7a2a20), RED_LINE = Color::hex(0xc0473a), PLUS = Color::hex(0x70d070);
constexpr Color DIMMED{0.68, 0.64, 0.62};
}  // namespace

SkillTile* SkillTile::setup(Mode mode, Id skill) {
    _mode = mode;
    filter = mode == GHOST_TILE ? IGNORE : STOP;
    double d = slot == 0 ? ATTACK_KEY : KEY;
    if (mode == CELL)
        min_size = {48, 56};
    else if (mode == KEY_TILE)
        min_size = {d, d + 12};
    else
        min_size = {GHOST, GHOST};
    set_size(min_size);
    set_skill(skill);
    return this;
}

void SkillTile::set_skill(Id skill) {
    skill_id = skill;
    _icon = skill ? Skill::icon_for(skill) : Texture();
    const Dict& record = SkillDefs::info(skill);
    short_name = skill ? record.text("short"_id) : "";
    passive = skill && record.flag("passive"_id);
    queue_redraw();
}

void SkillTile::flash() {
    _flash = 0.5;
    queue_redraw();
}

void SkillTile::_pointer(PointerEvent& event) {
    if (event.kind == PointerEvent::DOWN) {
        _held = true;
        _dragging = false;
        _press = event.screen;
        queue_redraw();
    } else if (event.kind == PointerEvent::MOVE && _held) {
        if (!_dragging && skill_id && !passive && event.screen.distance_to(_press) > DRAG_START)
            _dragging = true;
        if (_dragging)
            drag_moved.emit(this, event.screen);
    } else if ((event.kind == PointerEvent::UP || event.kind == PointerEvent::CANCEL) && _held) {
        bool dragged = _dragging;
        _held = _dragging = false;
        queue_redraw();
        if (dragged)  // a drag that is cancelled, for example by a phone call, ends where it began
            drag_ended.emit(this, event.kind == PointerEvent::UP ? event.screen : _press);
        else if (event.kind == PointerEvent::UP)
            tapped.emit(this);
    }
    if (event.kind != PointerEvent::WHEEL)
        event.take();
}

void SkillTile::_frame(double delta) {
    if (_mode != CELL && _flash <= 0)
        return;
    // Redraw only when the "+" mark or the blinking frame appears or disappears.
    bool mark = int(_clock * 1.6) % 2 == 0, lit = _flashing();
    _clock += delta;
    _flash = std::max(0.0, _flash - delta);
    if (lit != _flashing() || (can_learn && mark != (int(_clock * 1.6) % 2 == 0)))
        queue_redraw();
}

void SkillTile::_draw(Canvas& canvas) {
    if (_mode == CELL)
        _draw_cell(canvas);
    else if (_mode == KEY_TILE)
        _draw_key(canvas);
    else
        _draw_ghost(canvas);
}

void SkillTile::_draw_icon(Canvas& canvas, Vec2 center, bool dimmed) {
    Color tint = dimmed ? DIMMED : WHITE;
    if (_icon)
        canvas.texture(_icon, (center - _icon.size() * 0.5).floor(), tint);
    else if (!short_name.empty())
        canvas.text(center + Vec2(-8, 6), 16, Align::CENTER, short_name, 15, Color(0.85, 0.69, 0.38) * tint);
}

void SkillTile::_draw_cell(Canvas& canvas) {
    Rect r{std::floor((size().x - TILE) / 2), 0, TILE, TILE};
    Vec2 c = r.center();
    if (passive) {
        canvas.circle(c, 20, GROUND);
        Color edge = learned ? BORDER : Color::hex(0x3a2a22);
        canvas.ring(c, 20, selected ? SEL : edge, selected ? 2 : 1);
        if (selected)
            canvas.ring(c, 22, Color(SEL, 0.25));
    } else {
        canvas.rect(r.grow(-2), GROUND);
        UiKit::frame_box().draw(canvas, r);
        if (selected) {
            canvas.frame(r.grow(-2), SEL, 2);
            canvas.frame(r.grow(2), Color(SEL, 0.45), 1);
        }
    }
    _draw_icon(canvas, c, !learned);
    if (_held && passive)
        canvas.circle(c, 19, Color(SEL, 0.22));
    else if (_held)
        canvas.rect(r.grow(-2), Color(SEL, 0.22));
    if (_flashing()) {
        if (passive)
            canvas.ring(c, 22, SEL, 2);
        else
            canvas.frame(r.grow(3), SEL, 2);
    }
    if (level >= 0) {
        std::string digits = std::to_string(level);
        double width = 6 + 5 * double(digits.size());
        Rect box{r.end().x + 3 - width, r.end().y - 9, width, 11};
        canvas.rect(box, BLACK);
        canvas.frame(box, Color::hex(0x8a5a3a), 1);
        canvas.text(box.position + Vec2(0, 9), width, Align::CENTER, digits, 9, WHITE);
    }
    if (!slot_badge.empty()) {
        Vec2 at = r.position + Vec2(2, 2);
        canvas.circle(at, 6.5, BADGE_RED);
        canvas.ring(at, 6.5, RED_LINE);
        canvas.text(at + Vec2(-6, 3.5), 12, Align::CENTER, slot_badge, 8, WHITE);
    }
    if (can_learn && int(_clock * 1.6) % 2 == 0) {
        Rect box{r.end().x - 7, r.position.y - 3, 10, 10};
        canvas.rect(box, Color::hex(0x1e4a1e));
        canvas.frame(box, Color::hex(0x60c060), 1);
        canvas.text(box.position + Vec2(0, 8.5), 10, Align::CENTER, "+", 10, PLUS);
    }
    canvas.text({0, TILE + 12}, size().x, Align::CENTER, caption, 10,
                learned ? Color::hex(0xd8ccb0) : Color::hex(0x8a7f6c));
}

void SkillTile::_draw_key(Canvas& canvas) {
    double d = slot == 0 ? ATTACK_KEY : KEY;
    Vec2 c{size().x / 2, d / 2};
    bool lit = hot || _held || _flashing();
    Texture ring = UiKit::tex(std::string(slot == 0 ? "ring_skill" : "ring_small") + (selected || lit ? "_down" : ""));
    double r = ring ? ring.width() / 2.0 : d / 2 - 3;
    canvas.circle(c, r - 3, Color::hex(0x1a120e));
    if (skill_id)
        _draw_icon(canvas, c, dragging_out);
    else
        canvas.text(c + Vec2(-10, 4), 20, Align::CENTER, "空", 10, Color::hex(0x5a4a3a));
    canvas.texture(ring, (c - ring.size() * 0.5).floor());
    if (lit)
        canvas.ring(c, r + 1.5, WHITE, 1.5);
    else if (selected)
        canvas.ring(c, r + 1.5, Color(SEL, 0.5));
    canvas.text({0, d + 10}, size().x, Align::CENTER, caption, 9, Color::hex(0x8a7f6c));
}

void SkillTile::_draw_ghost(Canvas& canvas) {
    Rect all{Vec2(), size()};
    canvas.rect(all, Color(GROUND, 0.85));
    canvas.frame(all, remove ? RED_LINE : SEL, 1);
    _draw_icon(canvas, all.center(), remove);
    if (!remove)
        return;
    Vec2 at{all.size.x - 2, 2};
    canvas.circle(at, 6, RED_LINE);
    canvas.line(at - Vec2(3, 3), at + Vec2(3, 3), WHITE);
    canvas.line(at + Vec2(-3, 3), at + Vec2(3, -3), WHITE);
}
