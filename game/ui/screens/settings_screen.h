#pragma once
#include "game/core/settings.h"
#include "game/ui/screens/ui_screen.h"

// The player's options. The static side keeps them for the whole program and in settings.cfg; an
// option that was never changed isn't stored and follows the table. The screen shows the table
// page by page; every change counts and is saved at once.
class SettingsScreen : public UiScreen, public Settings {
public:

    SettingsScreen();

protected:
    void _build() override;

private:
    void _refresh();
    void _add_row(const SettingRow& row);
    void _add_about();
    void _change(Id key, int value);
    void _press(Id key);
    void _reset_page();
    std::string _page = "操作";
    Column *_pages = nullptr, *_rows = nullptr;
    DragScroll* _scroll = nullptr;
    Ref<Control> _preview;
};
