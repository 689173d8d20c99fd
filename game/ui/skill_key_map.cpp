#include "game/ui/skill_key_map.h"

#include "game/core/skill_slots.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/ui_kit.h"

void SkillKeyMap::_draw(Canvas& canvas) {
    constexpr double ARC = 26, SHRINK = ARC / ButtonLayout::SKILL_ARC;
    UiKit::frame_box().draw(canvas, {Vec2(), size()});
    Vec2 middle{66, 38};
    for (int key = 0; key < SkillSlots::COUNT; key++) {
        Vec2 at = key == 0 ? middle : middle + Vec2::from_angle(radians(ButtonLayout::SKILL_ANGLES[key - 1])) * ARC;
        at = ButtonLayout::mirror(at, size());
        double r = (key == 0 ? ButtonLayout::ATTACK_R : ButtonLayout::SKILL_R) * SHRINK;
        canvas.circle(at, r, key == lit ? Color::hex(0x6a4a1c) : Color::hex(0x1a120e));
        canvas.ring(at, r, key == lit ? UiKit::GOLD : UiKit::BORDER);
        canvas.text(at + Vec2(-10, 3), 20, Align::CENTER, SkillSlots::NAMES[size_t(key)], 8,
                    key == lit ? WHITE : UiKit::DIM);
    }
    canvas.text({4, size().y - 4}, size().x - 8, Align::LEFT, ButtonLayout::mirror_words("战斗界面右下"), 8,
                UiKit::DIM);
}
