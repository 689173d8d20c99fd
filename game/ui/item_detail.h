#pragma once
#include "game/core/stat_block.h"
#include "game/items/item.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/hint_panel.h"

#include <functional>

// How the stats would change if an item were worn instead of the present gear.
struct CompareEntry {
    std::string label = "换上以后";
    std::string pick;        // text of the button that selects this comparison, if there are several
    ItemList items;          // the worn items that would be taken off
    StatBlock::Table delta;  // stats with the item minus the present stats
    Id head;                 // row of `delta` that is shown first and larger; empty: none
    bool merc = false;       // the mercenary would wear the item, not the hero
};

// A button below the description of an item, such as "wear" or "sell".
struct ItemButton {
    std::string text;
    std::function<void()> action;
    // False: the button is dimmed. It can still be pressed, and `action` then tells the player why nothing happens.
    bool enabled = true;
};

// Describes the selected item: its type, gear effects and affixes, and how it compares with the worn items. While the
// mouse is over another item on the screen, that item is described instead.
class ItemDetail : public Column {
public:
    ItemDetail();
    void show_item(const ItemRef& item, const std::vector<CompareEntry>& compares = {},
                   const std::vector<ItemButton>& buttons = {}, const std::vector<std::string>& hints = {},
                   int active = 0);
    void show_hint(const std::string& text);
    Button* add_button(const std::string& text, std::function<void()> on_press);

    // A button that is shown below each description, and above the hint. Without a text there is no button.
    ItemButton extra_button;
    // Returns the comparisons for an item under the mouse. If this function is null, such items are described without
    // comparisons.
    std::function<std::vector<CompareEntry>(const ItemRef&)> compares_of;
    HintPanel* hint_panel;       // shows the hint while no item is described
    Signal<int> compare_picked;  // index of a comparison; the receiver calls `show_item` with it as `active`
    // Emitted when the heading of a set is tapped: the set's id, and whether the mercenary wears the item.
    Signal<Id, bool> set_tapped;

private:
    void _frame(double delta) override;
    void _describe(const ItemRef& item, const std::vector<CompareEntry>& compares,
                   const std::vector<ItemButton>& buttons, const std::vector<std::string>& hints, int active);
    enum class Tag { NONE, NEW, UP, DOWN, SAME };
    void _clear(const ItemRef& next);
    Label* _add_line(const std::string& text, double size = 11, Color color = UiKit::TEXT);
    void _add_extra_button(Node* into);
    void _add_heading(const std::string& title, std::vector<RichText::Run> note, Color color = UiKit::GOLD);
    static std::vector<std::string> _effect_lines(const Item& item);  // the lines that describe gear effects
    static bool _is_useful(Id stat, bool on_merc);                    // true if the wearer benefits from the stat
    // Returns the text of an affix, with a remark if the wearer doesn't benefit from it.
    static std::string _affix_text(const Item& item, size_t mod, bool on_merc);
    void _add_sockets(const Item& item);
    void _add_comparison(const Item& item, const std::vector<CompareEntry>& compares, int active);
    void _add_compare_buttons(const std::vector<CompareEntry>& compares, int active);
    void _add_changes(const CompareEntry& compared, int columns);
    void _add_affixes(const Item& item, const CompareEntry& compared);
    void _add_affix_row(const std::string& text, Color color, Tag tag, const std::string& before = "");
    void _add_runewords(const Item& item);
    void _add_set(const Item& item, Id set, bool on_merc);

    ItemRef _shown, _chosen, _under_mouse;
    // Describes the selected item, or shows the hint. Called again after the mouse has left another item.
    std::function<void()> _describe_chosen;
    Control* _description;  // parent of the description, without the buttons
    Column* _above_hint;    // holds `extra_button` above the hint
    DragScroll* _scroll;
    Column* _lines;  // column to which the `_add_` functions add their lines
    Control* _buttons;
};
