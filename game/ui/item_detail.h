#pragma once
#include "game/core/stat_block.h"
#include "game/items/item.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/niche.h"

#include <functional>

// What would change if the item were worn instead of others.
struct CompareEntry {
    std::string label = "换上以后";
    std::string pick;                             // its button, when there are several
    ItemList items;                               // worn now in its place; none: the place is free
    StatBlock::Table delta;                       // with it less without it
    std::string head;                             // the stat that counts most
    bool merc = false;                            // the mercenary would wear it
};

struct ItemButton {
    std::string text;
    std::function<void()> action;
    bool enabled = true;                          // otherwise dim; it still acts, to say why not
};

// Describes one item in words: what it is and does, and how it compares with what is worn. All
// numbers come from the rules of items and stats; here they only get their words and colours. While
// the mouse is over another item anywhere on the screen, it tells of that one.
class ItemDetail : public Column {
public:
    ItemDetail();
    void show_item(const ItemRef& item, const std::vector<CompareEntry>& compares = {}, const std::vector<ItemButton>& buttons = {},
                   const std::vector<std::string>& hints = {}, int active = 0);
    void show_hint(const std::string& text);
    Button* add_button(const std::string& text, std::function<void()> on_press);

    ItemButton aside;                             // over the hint, below all that is told of an item; none without a text
    std::function<std::vector<CompareEntry>(const ItemRef&)> compares_of;      // for what the mouse is over; may be none
    Niche* niche;                                 // with the hint; who stands in it, the screen says
    Signal<int> compare_picked;                   // call show_item again with that one
    Signal<Id, bool> set_tapped;                  // set, and whether the mercenary wears it

private:
    void _frame(double delta) override;
    void _tell(const ItemRef& item, const std::vector<CompareEntry>& compares, const std::vector<ItemButton>& buttons,
               const std::vector<std::string>& hints, int active);
    enum class Tag { NONE, NEW, UP, DOWN, SAME };
    void _clear(const ItemRef& next);
    Label* _line(const std::string& text, double size = 11, Color color = UiKit::TEXT);
    void _add_aside(Node* into);
    void _head(const std::string& title, std::vector<RichText::Run> note, Color color = UiKit::GOLD);
    static std::vector<std::string> _powers(const Item& item);      // the lines of what it does in a fight
    static bool _counts(Id stat, bool on_merc);                     // does he who wears it gain by it?
    static std::string _bonus(const Item& item, size_t mod, bool on_merc);      // its line, which says so if not
    void _sockets(const Item& item);
    void _compare(const Item& item, const std::vector<CompareEntry>& compares, int active);
    void _picks(const std::vector<CompareEntry>& compares, int active);
    void _deltas(const CompareEntry& compared, int columns);
    void _affixes_beside(const Item& item, const CompareEntry& compared);
    void _affix_row(const std::string& text, Color color, Tag tag, const std::string& before = "");
    void _runewords(const Item& item);
    void _set(const Item& item, Id set, bool on_merc);

    ItemRef _shown, _chosen, _under_mouse;
    std::function<void()> _tell_chosen;           // again, or the hint
    Control* _told;                               // all that is said of an item
    Column* _above;                               // the niche
    DragScroll* _scroll;
    Column* _lines;                               // where the next line goes
    Control* _buttons;
};
