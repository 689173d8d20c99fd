#pragma once
#include "game/items/items.h"
#include "game/ui/screens/ui_screen.h"

class ItemSlot;

// An item that can be collected: a unique, a set piece or a runeword.
struct CodexEntry {
    Id id;
    std::string name;
    Id icon;             // name of the icon, which shows the kind of item
    std::string kind;    // type of item, as text
    int level = 1;       // level needed to wear the item
    std::string source;  // where it drops; for a runeword its runes
    Id base;             // base item; empty for runewords
    Id set;              // the set of a set piece; empty for other items
};

// Lists the uniques, set pieces and runewords that can be collected. Items that no hero of the player has found yet are
// shown as dark shapes without a name.
class CodexScreen : public UiScreen {
public:
    enum Tab : uint8_t { UNIQUES, SET_PIECES, RUNEWORDS, TABS };
    static std::vector<CodexEntry> entries(Tab tab);
    static std::string earliest(int level);  // name of the lowest difficulty at which items of this level can drop
    static Dict record(Id id);               // which hero found the item first, and when; empty if none has found it
    static bool found(Id id) { return !record(id).empty(); }

    struct Line {
        std::string text;
        Color color;
    };
    // The text about an item: the properties that every copy of it has, and which ones are random.
    static std::vector<Line> fixed_lines(Tab tab, const CodexEntry& entry);

    CodexScreen();
    Signal<> back_requested;

protected:
    void _build() override;

private:
    void _open_tab(int tab);
    void _choose(int entry);
    void _show_detail();

    std::vector<CodexEntry> _entries[TABS];
    Tab _tab = UNIQUES;
    int _selected = 0;
    ScrollList _cells{}, _detail{};
    Grid* _grid = nullptr;
    std::vector<ItemSlot*> _slots;
};
