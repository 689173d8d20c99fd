#include "game/trial/trial_panel.h"

#include "engine/values/text.h"
#include "game/core/tuning.h"
#include "game/defs/class_defs.h"
#include "game/trial/trial.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/ui_screen.h"
#include "game/world/popups.h"
#include "game/world/scene.h"

TrialPanel::TrialPanel(Scene& scene, Popups& popups) : Column(6), _scene(scene), _popups(popups) { filter = IGNORE; }

void TrialPanel::_update_side() {
    constexpr double EDGE = 6, TOP = 118, WIDTH = 64;  // px
    if (Tuning::b("left_hand"_id))
        anchor({1, 0, 1, 0}, {-EDGE - WIDTH, TOP, -EDGE, TOP});
    else
        anchor({0, 0, 0, 0}, {EDGE, TOP, EDGE + WIDTH, TOP});
}

void TrialPanel::_ready() {
    _scene.hud->blockers.push_back(this);  // a touch on this panel mustn't move the joystick
    _update_side();
    Tuning::changed.connect(this, [this](Id) { _update_side(); });
    add_child(UiKit::label("试炼场", 12, UiKit::GOLD))->outline = 1.5;
    auto button = [this](const char* words, std::function<void()> press) {
        add_child(UiKit::button(words, 12))->pressed.connect(this, std::move(press));
    };
    button("出怪", [this] { _scene.hud->show_toast(text::format("来了 %d 只", {Trial::spawn_pack(_scene)}), 1.2); });
    button("清怪", [this] {
        int gone = Trial::clear_mobs();
        _scene.hud->show_toast(gone ? text::format("清掉 %d 只", {gone}) : "没有出的怪", 1.2);
    });
    button("换职业", [this] { _choose_class(); });
}

void TrialPanel::_choose_class() {
    Column* box = UiScreen::popup_on(&_popups, "换成哪个职业（满级、技能点满、全套暗金套装）");
    // The game isn't paused, so `Hud` would react to touches on the popup otherwise.
    _scene.hud->blockers.push_back(static_cast<Control*>(_popups.children().back()));
    for (Id cls : ClassDefs::ids()) {
        bool now = cls == Trial::cls;
        Button* pick = box->add_child(UiKit::button(ClassDefs::display_name(cls) + (now ? "（现在）" : ""), 12, 160));
        pick->set_disabled(now);
        pick->pressed.connect(box, [box, cls] {
            UiScreen::close_popup(box);
            if (Trial::restart)
                Trial::restart(cls);
        });
    }
}
