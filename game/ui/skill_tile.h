#pragma once
#include "engine/controls/control.h"

// The picture of a skill on the skill screen: a cell of the grid, a key it can sit on, or the ghost
// that follows the finger. It tells a tap from a drag; what they mean is for the screen to say.
// After changing fields of a key or a ghost, call queue_redraw().
class SkillTile : public Control {
public:
    enum Mode : uint8_t { CELL, KEY_TILE, GHOST_TILE };
    static constexpr double DRAG_START = 8;                   // px
    static constexpr double TILE = 40, KEY = 46, ATTACK_KEY = 60, GHOST = 36;      // px

    int slot = -1;                                            // of a key: 0 attack, 1 to 5; before setup()
    SkillTile* setup(Mode mode, Id skill = {});
    void set_skill(Id skill);
    void flash();                                             // three short blinks

    Id skill_id;                                              // empty: a free key
    bool passive = false;
    bool learned = true;
    int level = 0;                                            // -1: no badge
    std::string slot_badge;                                   // the key it sits on
    bool can_learn = false;                                   // a blinking "+"
    bool selected = false;
    bool hot = false;                                         // a dragged skill is over this key
    bool dragging_out = false;                                // this key's skill is being dragged away
    bool remove = false;                                      // ghost: letting go takes the skill off
    std::string caption;
    std::string short_name;                                   // instead of an icon

    Signal<SkillTile*> tapped;
    Signal<SkillTile*, Vec2> drag_moved, drag_ended;          // places on the screen
    bool touchable() const override { return true; }

protected:
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _draw_cell(Canvas& canvas);
    void _draw_key(Canvas& canvas);
    void _draw_ghost(Canvas& canvas);
    void _draw_icon(Canvas& canvas, Vec2 center, bool dimmed);
    bool _flashing() const { return _flash > 0 && int(_flash * 12) % 2 == 0; }

    Mode _mode = CELL;
    Texture _icon;
    bool _held = false, _dragging = false;
    Vec2 _press;
    double _flash = 0, _clock = 0;
};
