#pragma once
#include "game/core/stat_block.h"
#include "game/items/item.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/hint_panel.h"

#include <functional>

// A comparison of an item with the gear that is worn now: how the stats would change if the item were worn instead.
struct CompareEntry {
    std::string label = "换上以后";
    std::string pick;  // text of the button that selects this comparison, if there are several
    // The worn items that it would replace; empty if the slot is free.
    ItemList items;
    StatBlock::Table delta;  // stats with the item minus stats without it
    Id head;                 // row of `delta` that is shown first and larger; empty: none
    bool merc = false;       // the mercenary would wear it, not the hero
};

// A button below the description of an item, such as "wear" or "sell".
struct ItemButton {
    std::string text;
    std::function<void()> action;
    // A disabled button is dimmed but can still be pressed; it then tells why the action isn't possible.
    bool enabled = true;
};

// The description of an item: its type, effects and affixes, and the comparison with the worn
// items. All numbers come from `Items` and `StatBlock`; this class adds texts and colours. While
// the mouse is over another item on the screen, that item is described instead.
class ItemDetail : public Column {
public:
    ItemDetail();
    void show_item(const ItemRef& item, const std::vector<CompareEntry>& compares = {},
                   const std::vector<ItemButton>& buttons = {}, const std::vector<std::string>& hints = {},
                   int active = 0);
    void show_hint(const std::string& text);
    Button* add_button(const std::string& text, std::function<void()> on_press);

    // A button shown above the hint, or below the description of an item. There is none if its text is empty.
    ItemButton extra_button;
    // Returns the comparisons for the item under the mouse; may be null.
    std::function<std::vector<CompareEntry>(const ItemRef&)> compares_of;
    // Shown with the hint while no item is selected. The screen decides which picture it contains.
    HintPanel* hint_panel;
    Signal<int> compare_picked;  // the receiver calls `show_item` again with this index
    // A set's heading was tapped: the set's id, and whether the mercenary wears the item.
    Signal<Id, bool> set_tapped;

private:
    void _frame(double delta) override;
    void _describe(const ItemRef& item, const std::vector<CompareEntry>& compares,
                   const std::vector<ItemButton>& buttons, const std::vector<std::string>& hints, int active);
    enum class Tag { NONE, NEW, UP, DOWN, SAME };
    void _clear(const ItemRef& next);
    Label* _line(const std::string& text, double size = 11, Color color = UiKit::TEXT);
    void _add_extra_button(Node* into);
    void _head(const std::string& title, std::vector<RichText::Run> note, Color color = UiKit::GOLD);
    static std::vector<std::string> _powers(const Item& item);  // lines that describe its special powers
    static bool _is_useful(Id stat, bool on_merc);              // whether the wearer benefits from the stat
    // The affix as text, with a remark if the wearer doesn't benefit from it.
    static std::string _bonus(const Item& item, size_t mod, bool on_merc);
    void _sockets(const Item& item);
    void _compare(const Item& item, const std::vector<CompareEntry>& compares, int active);
    void _add_compare_buttons(const std::vector<CompareEntry>& compares, int active);
    void _add_changes(const CompareEntry& compared, int columns);
    void _add_affixes(const Item& item, const CompareEntry& compared);
    void _affix_row(const std::string& text, Color color, Tag tag, const std::string& before = "");
    void _runewords(const Item& item);
    void _set(const Item& item, Id set, bool on_merc);

    ItemRef _shown, _chosen, _under_mouse;
    // Describes the selected item again, or shows the hint, after the mouse has left another item.
    std::function<void()> _describe_chosen;
    Control* _description;  // parent of the whole description
    Column* _above_hint;    // holds `extra_button` above the hint
    DragScroll* _scroll;
    Column* _lines;  // new lines are added here
    Control* _buttons;
};
