#pragma once
#include "game/items/items.h"
#include "game/ui/screens/ui_screen.h"

// On this screen, the player pays gold to reroll a unique: either the values of its stats, or one of the sets to
// which it belongs.
class ReforgeScreen : public UiScreen {
public:
    struct Candidate {
        ItemRef item;
        bool worn = false;
    };
    static std::vector<Candidate> oranges();  // the hero's uniques; those that he wears come first

    ReforgeScreen() { title = "洗炼"; }

protected:
    void _build() override;

private:
    void _refresh();
    void _start(bool sets);
    void _choose_set();
    void _reroll(bool sets, Id replaced);

    ItemRef _item;
    Column *_list = nullptr, *_page = nullptr, *_foot = nullptr;
};
