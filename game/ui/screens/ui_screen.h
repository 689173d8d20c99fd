#pragma once
#include "game/ui/drag_scroll.h"
#include "game/ui/ui_kit.h"

// Base class of most full-screen menus: a dark background and a panel. At the top of the panel is a bar with the title,
// the hero's gold and a close button. Below it is `body`, which each menu fills in `_build`. The menu works while the
// game is paused. The code that opens the menu frees it after the signal `closed`.
class UiScreen : public Control {
public:
    static constexpr double MARGIN = 6;  // distance of the panel from the edges of the screen, px
    // Distance from the top of the screen to the gap between the bar and `body`, px. `flash` shows its messages
    // there, because they cover no text.
    static constexpr double UNDER_BAR = 43;

    std::string title;  // set it before adding the screen to the tree
    bool show_gold = true;
    Signal<> closed;

    Row *top_bar = nullptr, *tabs_box = nullptr, *actions_box = nullptr;
    Label* gold_label = nullptr;
    Margin* body = nullptr;  // the area below the bar
    Panel* panel = nullptr;

    virtual void close();
    void refresh_gold();
    void flash(const std::string& text, double seconds = 1.8);  // shows a message
    void flash_error(const std::string& text);                  // shows a message and plays the error sound
    bool pay(double price);  // takes the gold; if the hero has too little, shows how much is missing and returns false

    static int hero_level();

    // Opens a small panel above the screen, with `text` as its heading. Returns the panel's column, which the caller
    // fills. A tap outside the panel closes it.
    Column* popup(const std::string& text, double min_width = 280);
    static Column* popup_on(Node* parent, const std::string& text, double min_width = 280);
    static void close_popup(Column* column);

    struct ScrollList {
        DragScroll* scroll;
        Column* column;
    };
    static ScrollList scroll_list(double spacing = 4);
    // Returns a column for a row of several columns, whose widths are proportional to their `ratio`.
    static Column* column(double ratio, double spacing = 6);
    static void clear(Node* node);  // removes all children and frees them

protected:
    virtual void _build() {}
    void _enter() override;
};
