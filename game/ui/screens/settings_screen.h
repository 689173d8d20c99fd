#pragma once
#include "game/ui/screens/ui_screen.h"

struct SettingRow;

// Shows the options of `Settings` on several pages. Every change is saved at once.
class SettingsScreen : public UiScreen {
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
    Id _page = "controls";  // id of the open page; see `SettingPage`
    Column *_pages = nullptr, *_rows = nullptr;
    DragScroll* _scroll = nullptr;
    Ref<Control> _preview;
};
