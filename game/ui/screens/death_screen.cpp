#include "game/ui/screens/death_screen.h"

#include "engine/controls/layout.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"
#include "game/defs/skill_defs.h"

namespace {

struct Tip {
    std::string text;
    Id skill;  // shown only to classes that can learn this skill; empty: shown to all
};
const std::vector<Tip> TIPS = {
    {"战吼能降低敌人的护甲", "warcry"},
    {"跳斩落地时会把周围的怪震开", "leap"},
    {"红圈出现后就不会再跟着你走，往外走就能躲开"},
    {"腐尸死后会爆炸，杀完快走开"},
    {"先打掉施法者，后面会轻松很多"},
    {DeathScreen::POTION_TIP},
    {"旋风斩可以一边转一边走", "whirlwind"},
};

std::string random_tip() {
    std::vector<std::string> fitting;
    for (const Tip& tip : TIPS)
        if (!tip.skill || SkillDefs::owns(tip.skill, ClassDefs::id_of()))
            fitting.push_back(tip.text);
    return Random::shared().pick(fitting);
}

}  // namespace

// Returns a dark image for the whole screen. Its centre is more transparent, so that the fallen hero stays visible.
static Texture death_vignette() {
    constexpr int WIDE = 64, HIGH = 36;
    constexpr double MIDDLE = 0.42, EDGE = 0.9;  // opacity at the centre and at the edge
    Image picture(WIDE, HIGH);
    for (int y = 0; y < HIGH; y++)
        for (int x = 0; x < WIDE; x++) {
            Vec2 out((x + 0.5) / WIDE * 2 - 1, (y + 0.5) / HIGH * 2 - 1);
            picture.set(x, y,
                        Color(0.03, 0.01, 0.03, lerp(MIDDLE, EDGE, std::min(out.length() * out.length() / 1.3, 1.0))));
        }
    return Texture::make(picture, true);
}

void DeathScreen::_build() {
    Sfx::play("player_death"_id, -2);
    auto* red = add_child(new ColorBox({0.25, 0.02, 0.02}));
    red->ignores_container = true;
    red->filter = IGNORE;
    red->fill_parent();
    red->tween().run_in_pause().to(0.8, [red](double t) { red->modulate.a = float(0.55 * t); });
    auto* dark = add_child(new TextureBox(death_vignette(), TextureBox::STRETCHED));
    dark->ignores_container = true;
    dark->filter = IGNORE;
    dark->fill_parent();
    dark->tween().run_in_pause().to(1.6, [dark](double t) { dark->modulate.a = float(t); });
    modulate.a = 0;  // start invisible, because the first frame is drawn before the tween's first step
    tween().run_in_pause().to(0.5, [this](double t) { modulate.a = float(t); });

    Column* column = _middle();
    auto line = [&](const std::string& text, double size, Color color) {
        Label* label = column->add_child(UiKit::label(text, size, color));
        label->align = Align::CENTER;
        label->outline = size > 20 ? 3 : 2;
    };
    line("你倒下了", 34, UiKit::RED);
    if (!cause.empty())
        line("死亡原因：" + cause, 12, UiKit::TEXT);
    line(gold_lost > 0 ? text::format("损失了 %d 金币（身上的 10%%）", {gold_lost}) : "身上没有金币可以损失", 12,
         UiKit::GOLD);
    auto button = [&](Button* made) {
        made->fit_h = CENTER;
        return column->add_child(made);
    };
    if (can_revive_here) {
        _revive_here_button = button(UiKit::ad_button("看广告 · 原地复活（金币不损失）", 13, 260));
        _revive_here_button->pressed.connect(this, [this] {
            if (_wait() <= 0)
                revive_here_pressed.emit();
        });
        line(text::format("这趟出城还能原地复活 %d 次 · 回城重置", {revives_left}), 10, UiKit::TEXT);
    } else if (!revive_note.empty()) {
        line(revive_note, 10, UiKit::TEXT);
    }
    int act = SaveManager::get().current.whole("act"_id, 1) - 1;
    std::string town = RegionDefs::get_def(RegionDefs::act_town(act)).text("title"_id);
    button(UiKit::button(revive_text.empty() ? text::format("在%s复活", {town}) : revive_text, 14, 200))
        ->pressed.connect(this, [this] { revive_pressed.emit(); });
    line("提示：" + (tip.empty() ? random_tip() : tip), 12, UiKit::TEXT);
}

void DeathScreen::_frame(double) {
    if (modulate.a < 1)
        // Ignores touches until the screen has faded in, because the player may still be tapping from the fight.
        Layout::start_guard();
    if (!_revive_here_button)
        return;
    double wait = _wait();
    _revive_here_button->set_disabled(wait > 0);
    _revive_here_button->set_text(wait > 0 ? text::format("◆ %s（还有 %d 秒）· 原地复活", {wait_text, std::ceil(wait)})
                                           : "◆ 看广告 · 原地复活（金币不损失）");
}
