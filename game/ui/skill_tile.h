#pragma once
#include "engine/controls/control.h"

// The icon of a skill on the skill screen. It is a cell of the skill grid (`CELL`), a button to which a skill can be
// assigned (`KEY_TILE`), or the copy that follows the finger during a drag (`GHOST_TILE`). The screen decides what taps
// and drags do. Call `queue_redraw` after changing the fields.
class SkillTile : public Control {
public:
    enum Mode : uint8_t { CELL, KEY_TILE, GHOST_TILE };
    static constexpr double DRAG_START = 8;                                    // px
    static constexpr double TILE = 40, KEY = 46, ATTACK_KEY = 60, GHOST = 36;  // sizes of the icons and buttons, px

    int slot = -1;  // for KEY_TILE: 0 attack, 1 to 5 skills; set it before `setup`
    SkillTile* setup(Mode mode, Id skill = {});
    void set_skill(Id skill);
    void flash();  // blinks for half a second

    Id skill_id;  // empty: no skill assigned
    bool passive = false;
    bool learned = true;
    int level = 0;           // -1: no level badge
    std::string slot_badge;  // name of the button that the skill is assigned to
    bool can_learn = false;  // shows a blinking "+"
    bool selected = false;
    bool hot = false;           // KEY_TILE: the player is dragging a skill over this button
    bool dragging_out = false;  // KEY_TILE: the player is dragging the skill away from this button
    bool remove = false;        // GHOST_TILE: a release at this position would remove the skill from its button
    std::string caption;
    std::string short_name;  // shown if there is no icon

    Signal<SkillTile*> tapped;
    Signal<SkillTile*, Vec2> drag_moved, drag_ended;  // positions on the screen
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
