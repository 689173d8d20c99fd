#pragma once
#include "game/items/items.h"
#include "game/ui/screens/ui_screen.h"

class ItemSlot;

// Something that is worth finding: a unique, a piece of a set, a runeword.
struct CodexEntry {
    Id id;
    std::string name;
    Id icon;                                         // of its slot, for want of a picture of its own
    std::string kind;                                // what it is, in words
    int level = 1;                                   // needed to wear it
    std::string source;                              // where it drops; of a runeword: its runes
    Id base;                                         // none for runewords
    Id set;                                          // of a set piece
};

// The book of all finds. What nobody has found yet is an outline; where to look for it is written
// down all the same.
class CodexScreen : public UiScreen {
public:
    enum Tab : uint8_t { UNIQUES, SET_PIECES, RUNEWORDS, TABS };
    static std::vector<CodexEntry> entries(Tab tab);
    static std::string earliest(int level);          // the first tier that drops it
    static Dict record(Id id);                       // who found it first, and when; empty: nobody yet
    static bool found(Id id) { return !record(id).empty(); }

    struct Line {
        std::string text;
        Color color;
    };
    static std::vector<Line> fixed_lines(Tab tab, const CodexEntry& entry);      // what every copy has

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
    int _at = 0;
    ScrollList _cells{}, _detail{};
    Grid* _grid = nullptr;
    std::vector<ItemSlot*> _slots;
};
