#include "game/ui/screens/pause_menu.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"

void PauseMenu::_build() {
    add_child(UiKit::dim(0.55));
    Panel* panel = _middle()->add_child(UiKit::panel({240, 0}));
    auto* column = panel->add_child(new Column(7));
    auto line = [&](const std::string& text, double size, Color color) {
        Label* label = column->add_child(UiKit::label(text, size, color));
        label->align = Align::CENTER;
    };
    SaveManager& saves = SaveManager::get();
    const Dict& hero = saves.current;
    line("已暂停", 16, UiKit::GOLD);
    line(text::format("%s · %s Lv %d · %s",
                      {hero.text("name"_id), ClassDefs::display_name(), hero.whole("level"_id, 1), saves.tier_name()}),
         11, UiKit::TEXT);
    line(text::format("%s · 本次 %d 分钟", {region_title, int(session_time / 60)}), 10, UiKit::DIM);
    column->add_child(UiKit::rule());

    auto button = [&](const std::string& text, std::function<void()> what) {
        Button* made = column->add_child(UiKit::button(text, 13, 200));
        made->min_size.y = 32;
        made->pressed.connect(this, std::move(what));
        return made;
    };
    UiKit::make_main(button("继续", [this] { resumed.emit(); }));
    button("设置", [this] { settings_requested.emit(); });
    button("回到角色选择", [this] {
        std::string town = RegionDefs::get_def(RegionDefs::load_town(SaveManager::get().current)).text("title"_id);
        std::string kept =
            text::format("等级、装备、任务和传送点都会保存。\n这张地图的怪会重新刷，下次从「%s」出发。", {town});
        UiKit::confirm(
            this, SaveManager::get().on_trial ? "试炼场里什么都不保存。" : kept, [this] { _leave(to_char_select); },
            "回到角色选择");
    });
    button("退出游戏", [this] { _leave(quit_game); });
}

void PauseMenu::_leave(Signal<>& signal) {
    if (!question_if_unsaved(this, [&signal] { signal.emit(); }))
        signal.emit();
}

Control* PauseMenu::question_if_unsaved(Node* parent, std::function<void()> leave) {
    SaveManager& saves = SaveManager::get();
    saves.save_current();
    if (saves.flush())
        return nullptr;
    return UiKit::confirm(parent, "进度没存上，" + saves.why_save_failed() + "。\n解决了再离开，不然刚才的进度会丢。",
                          std::move(leave), "仍然离开", "留下");
}
