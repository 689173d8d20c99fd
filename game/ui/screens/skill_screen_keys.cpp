// The part of `SkillScreen` for dragging: a skill can be put on a button, moved to another button, or taken off.
#include "engine/values/text.h"
#include "game/core/sfx.h"
#include "game/core/skill_slots.h"
#include "game/defs/skill_defs.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/skill_tile.h"

using text::format;

int SkillScreen::_key_at(Vec2 at) const {
    for (SkillTile* tile : _keys)
        if (tile->screen_rect().grow(4).has(at))
            return tile->slot;
    return -1;
}

void SkillScreen::_drag(SkillTile* tile, Vec2 at) {
    Id skill = tile->skill_id;
    int from = tile->slot, over = _key_at(at);
    if (SkillDefs::is_basic(skill))
        return _explain(format("「%s」拖不走\n把别的技能拖到攻击键上就换掉它", {_basic_name()}), UiKit::GOLD);
    if (!_ghost) {
        _ghost = add_child(new SkillTile)->setup(SkillTile::GHOST_TILE, skill);
        if (from < 0)
            _explain(_level_of(skill) > 0 ? "拖到一个键上松手" : "还没学会，放不上去", UiKit::GOLD);
        else
            _explain("拖到别的键上：两个对调\n拖到外面松手：取下" +
                         (from == 0 ? format("\n攻击键变回「%s」", {_basic_name()}) : ""),
                     UiKit::GOLD);
        tile->dragging_out = from == 0;
        tile->queue_redraw();
    }
    _ghost->set_position((at - screen_rect().position - _ghost->size() * 0.5).round());
    _ghost->remove = from >= 0 && over < 0;
    _ghost->queue_redraw();
    for (SkillTile* key : _keys)
        if (bool hot = key->slot == over && over != from; key->hot != hot) {
            key->hot = hot;
            key->queue_redraw();
        }
}

void SkillScreen::_drop(SkillTile* tile, Vec2 at) {
    if (_ghost)
        _ghost->queue_free();
    _ghost = nullptr;
    Id skill = tile->skill_id;
    int from = tile->slot, over = _key_at(at);
    if (SkillDefs::is_basic(skill)) {
        if (over != from)
            flash(format("「%s」拖不走：把别的技能拖到攻击键上就换掉它", {_basic_name()}));
    } else if (over >= 0 && over != from) {
        _assign(over, skill);
    } else if (over < 0 && from >= 0) {
        _take_off(from);
    }
    defer([this] { _refresh(); });
}

void SkillScreen::_assign(int key, Id skill) {
    if (SkillDefs::is_passive(skill) || SkillDefs::is_basic(skill))
        return;
    if (_level_of(skill) <= 0)
        return flash("还没学会，放不上去");
    Id there = SkillSlots::at(key);
    int from = SkillSlots::slot_of(skill);
    SkillSlots::assign(key, skill);
    _selected = skill;
    _flash_key = key;
    Sfx::play("item_equip"_id, -8, 0.05);
    if (SkillDefs::is_basic(there))
        flash(format("放到攻击键上了 · 拖走就变回「%s」", {_basic_name()}));
    else if (from == 0 && !there)
        flash(format("攻击键变回「%s」了", {_basic_name()}));
    else if (there && there != skill)
        flash(format(from >= 0 ? "和「%s」对调了" : "「%s」换下来了", {SkillDefs::display_name(there)}));
}

void SkillScreen::_take_off(int key) {
    Id skill = SkillSlots::at(key);
    SkillSlots::clear(key);
    Sfx::play("ui_close"_id, -10, 0.05);
    std::string name = SkillDefs::display_name(skill);
    if (key > 0)
        return flash(format("「%s」取下了", {name}));
    _selected = SkillDefs::basic_id();
    _flash_key = 0;
    flash(format("「%s」取下了 · 攻击键变回「%s」", {name, _basic_name()}));
}
