#pragma once
#include "game/ui/drag_scroll.h"
#include "game/ui/ui_kit.h"

// The base of every menu: a dark veil, a panel that fills the screen, a bar with the title, the
// gold and a close button, and a body that each screen fills in _build(). It runs while the game
// is paused. Whoever opened it frees it after `closed`.
class UiScreen : public Control {
public:
    static constexpr double MARGIN = 6;                       // px to the edges of the screen
    static constexpr double UNDER_BAR = 43;                   // px down to the gap over the body: a line there hides no word
    static const std::vector<std::string> ERROR_WORDS;        // a toast with one of them sounds like a refusal

    std::string title;                                        // set before it enters the tree
    bool show_gold = true;
    Signal<> closed;

    Row *top_bar = nullptr, *tabs_box = nullptr, *actions_box = nullptr;
    Label* gold_label = nullptr;
    Margin* body = nullptr;                                   // all the room below the bar
    Panel* panel = nullptr;

    virtual void close();
    void refresh_gold();
    void flash(const std::string& text, double seconds = 1.8);
    bool pay(double price);                                   // false: too little gold, and says how much is missing

    static int hero_level();

    // A small panel over the screen; a tap beside it closes it. Fill the column.
    Column* popup(const std::string& text, double least_width = 280);
    static Column* popup_on(Node* parent, const std::string& text, double least_width = 280);
    static void close_popup(Column* column);

    struct ScrollList {
        DragScroll* scroll;
        Column* column;
    };
    static ScrollList scroll_list(double spacing = 4);
    static Column* column(double ratio, double spacing = 6);  // for columns side by side
    static void clear(Node* node);                            // its children are gone at once

protected:
    virtual void _build() {}
    void _enter() override;
};
